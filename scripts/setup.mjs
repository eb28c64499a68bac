// What a fresh checkout needs before anything else runs: the packages of the lock file, and a Chromium where the machine
// lets us install one. Plain Node, because nothing is installed yet.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';

export const root = resolve(import.meta.dirname, '..');
export const say = (text) => console.log(`· ${text}`);

function fail(text) {
  console.error(text);
  process.exit(1);
}

/** Runs one of the installed tools and answers whether it went well; its output shows only when it didn't. */
export function quietly(command, args, timeout) {
  const run = spawnSync(command, args, { cwd: root, encoding: 'utf8', maxBuffer: 1 << 28, timeout });
  if (run.status !== 0) console.error(`${run.stdout ?? ''}${run.stderr ?? ''}${run.error?.message ?? ''}`.trim());
  return run.status === 0;
}

/** Whether npm's own note of what it installed says the same as the lock file. */
function packagesFit() {
  try {
    const read = (path) => JSON.parse(readFileSync(join(root, path), 'utf8')).packages;
    const installed = read('node_modules/.package-lock.json');
    return Object.entries(read('package-lock.json')).every(
      ([path, wanted]) =>
        !path || (installed[path] ? installed[path].version === wanted.version : wanted.optional || wanted.devOptional),
    );
  } catch {
    return false;
  }
}

export function ensurePackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    fail(`Quenmoor needs Node 20.19 or newer; this is ${process.version}.`);
  if (packagesFit()) return;
  say('Installing packages (npm ci), once');
  const npm = process.env.npm_execpath;
  const done = npm
    ? quietly(process.execPath, [npm, 'ci', '--include=dev'])
    : quietly(process.platform === 'win32' ? 'npm.cmd' : 'npm', ['ci', '--include=dev']);
  if (!done) fail('The packages could not be installed. Is the network there? "npm ci" shows it again.');
}

export function chromium() {
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  const paths = [process.env.CHROMIUM ?? '', ...names.flatMap((name) => folders.map((folder) => join(folder, name)))];
  return paths.find((path) => path && existsSync(path)) ?? null;
}

/** Installs Chromium from the system's packages where that is ours to do; answers whether one is there. */
export function ensureChromium() {
  if (chromium()) return true;
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return false;
  say('Installing Chromium from the system’s packages, once');
  return (
    quietly('apt-get', ['update', '-q']) &&
    quietly('apt-get', ['install', '-q', '-y', '--no-install-recommends', 'chromium']) &&
    !!chromium()
  );
}
