// "npm start": sets up what is missing, builds what has changed, and opens the game: in Electron where its program can be
// had, else in an installed Chromium, else, without a screen, as a page whose address it prints.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, ensureChromium, ensurePackages, quietly, root, say } from './setup.mjs';

const args = process.argv.slice(2);
const linux = process.platform === 'linux';
const WEEK = 7 * 24 * 3600_000;

function newest(path) {
  const facts = statSync(path);
  if (!facts.isDirectory()) return facts.mtimeMs;
  return Math.max(0, ...readdirSync(path).map((name) => newest(join(path, name))));
}

function buildIfChanged() {
  const built = ['dist/page/index.html', 'dist/shell/main.cjs', 'dist/shell/standin.cjs'].map((path) =>
    join(root, path),
  );
  const sources = ['app', 'package.json', 'vite.config.ts', 'vite.shell.config.ts'].map((path) => join(root, path));
  if (built.every(existsSync) && Math.min(...built.map(newest)) > Math.max(...sources.map(newest))) return;
  say('Building the game');
  const vite = [join(root, 'node_modules/vite/bin/vite.js'), 'build', '--logLevel', 'warn'];
  const shell = [...vite, '--config', 'vite.shell.config.ts'];
  const done = [vite, shell, [...shell, '--mode', 'standin']].every((step) => quietly(process.execPath, step));
  if (!done) {
    console.error('The game could not be built.');
    process.exit(1);
  }
}

function electronProgram() {
  const home = join(root, 'node_modules/electron');
  try {
    const path = join(home, 'dist', readFileSync(join(home, 'path.txt'), 'utf8'));
    return existsSync(path) ? path : null;
  } catch {
    return null;
  }
}

/** Whether Electron's own downloader gets at least the small list of checksums, within a few seconds. */
function electronInReach(version) {
  const fetchList = `const { downloadArtifact, ElectronDownloadCacheMode } = require('@electron/get');
  downloadArtifact({
    version: '${version}', artifactName: 'SHASUMS256.txt', isGeneric: true, downloadOptions: { quiet: true },
    cacheMode: ElectronDownloadCacheMode.WriteOnly,
  }).catch(() => process.exit(1))`;
  return spawnSync(process.execPath, ['-e', fetchList], { cwd: root, stdio: 'ignore', timeout: 8000 }).status === 0;
}

/** Electron's program comes by a download of its own, which some networks refuse: a refusal is remembered for a week. */
function ensureElectron() {
  if (electronProgram() || process.env.ELECTRON_SKIP_BINARY_DOWNLOAD) return electronProgram();
  const { version } = JSON.parse(readFileSync(join(root, 'node_modules/electron/package.json'), 'utf8'));
  const note = join(root, 'node_modules/.cache/quenmoor/electron-refused');
  const refused = existsSync(note) && readFileSync(note, 'utf8') === version;
  if (refused && Date.now() - statSync(note).mtimeMs < WEEK) return null;
  if (electronInReach(version)) {
    say('Fetching Electron (about 110 MB), once');
    quietly(process.execPath, [join(root, 'node_modules/electron/install.js')], 10 * 60_000);
  }
  if (!electronProgram()) {
    mkdirSync(join(note, '..'), { recursive: true });
    writeFileSync(note, version);
    say('Electron can’t be fetched here; an installed Chromium takes its place');
  }
  return electronProgram();
}

/** Runs the game until it ends; answers false when it never came up. */
function play(program, words) {
  const started = Date.now();
  return new Promise((resolve) => {
    const game = spawn(program, words, { cwd: root, stdio: 'inherit' });
    let stopped = false;
    for (const signal of ['SIGINT', 'SIGTERM'])
      process.on(signal, () => {
        stopped = true;
        game.kill(signal);
      });
    game.on('error', () => resolve(false));
    game.on('exit', (code, signal) => {
      // A player's own way to end it; any other signal is a crash.
      const wanted = signal ? signal === 'SIGINT' || signal === 'SIGTERM' : !code;
      resolve(stopped || wanted || Date.now() - started > 10_000);
    });
  });
}

/** Electron refuses to run sandboxed as root, and kills itself where Linux denies unknown programs the sandbox. */
const sandboxed = () =>
  process.getuid?.() !== 0 && (!linux || spawnSync('unshare', ['-Ur', 'true'], { stdio: 'ignore' }).status === 0);

async function playInElectron() {
  const electron = ensureElectron();
  if (!electron) return false;
  say('The station opens along the bottom of the screen');
  const words = ['.', ...args];
  if (!sandboxed()) words.unshift('--no-sandbox');
  // Wayland lets no program choose its own place on the screen.
  if (linux && process.env.DISPLAY) words.unshift('--ozone-platform=x11');
  return play(electron, words);
}

async function playInChromium() {
  if (!linux || !process.env.DISPLAY) return false;
  if (!ensureChromium()) {
    say('To see the station in its own window, install Chromium (the package "chromium") and start again');
    return false;
  }
  say('The station opens along the bottom of the screen');
  process.env.CHROMIUM = chromium();
  return play(process.execPath, ['dist/shell/standin.cjs', ...args]);
}

ensurePackages();
buildIfChanged();
const screen = !linux || process.env.DISPLAY || process.env.WAYLAND_DISPLAY;
let played = screen && ((await playInElectron()) || (await playInChromium()));
if (!played) {
  say('No window can be opened here. The game runs in any browser, at this address:');
  played = await play(process.execPath, ['node_modules/vite/bin/vite.js', 'preview']);
}
process.exit(played ? 0 : 1);
