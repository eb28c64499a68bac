// What a fresh checkout needs before anything else runs: the packages of the lock file, and a Chromium where the machine
// lets us install one. Plain Node, because nothing is installed yet.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

// An older Node must come as far as being told that it is too old, and it knows no `import.meta.dirname`.
export const root = resolve(fileURLToPath(import.meta.url), '../..');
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

const onPath = (names, first = '') => {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return [first, ...names.flatMap((name) => folders.map((folder) => join(folder, name)))].find(
    (path) => path && existsSync(path),
  );
};

export const chromium = () =>
  onPath(['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'], process.env.CHROMIUM) ?? null;

/** Installs system packages where that is ours to do. */
function installFromSystem(packages) {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return;
  say(`Installing ${packages.join(', ')} from the system’s packages, once`);
  const install = ['install', '-q', '-y', '--no-install-recommends', ...packages];
  if (quietly('apt-get', ['update', '-q'])) quietly('apt-get', install);
}

/** Answers whether a Chromium is there, installed just now if need be. */
export function ensureChromium() {
  if (!chromium()) installFromSystem(['chromium']);
  return !!chromium();
}

/** What some tests need beside Node: a browser, and for the game's real window a screen with a window manager. */
const FOR_TESTS = { chromium, xvfb: () => onPath(['Xvfb']), openbox: () => onPath(['openbox']) };

/** Installs what the tests need and answers what is still missing. */
export function ensureTestPrograms() {
  const missing = () => Object.keys(FOR_TESTS).filter((name) => !FOR_TESTS[name]());
  if (missing().length) installFromSystem(missing());
  return missing();
}
