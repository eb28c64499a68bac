// "npm start" in a folder that holds nothing but its scripts, with dummies for Electron and for the game in Chromium.
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';

const folder = mkdtempSync(join(tmpdir(), 'start-'));
afterAll(() => rmSync(folder, { recursive: true }));

function put(path: string, text = ''): void {
  const file = join(folder, path);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text, { mode: 0o755 });
}

beforeAll(() => {
  cpSync(resolve(import.meta.dirname, '../scripts'), join(folder, 'scripts'), { recursive: true });
  for (const path of ['package-lock.json', 'node_modules/.package-lock.json']) put(path, '{"packages":{}}');
  for (const path of ['package.json', 'app/index.html', 'vite.config.ts', 'vite.shell.config.ts']) put(path);
  put('node_modules/electron/path.txt', 'electron');
  for (const path of ['dist/page/index.html', 'dist/shell/main.cjs', 'dist/shell/standin.cjs']) {
    put(path, "console.log('> chromium')");
    // Built after the sources were written.
    const later = Date.now() / 1000 + 60;
    utimesSync(join(folder, path), later, later);
  }
});

it.runIf(process.platform === 'linux').each([
  ['in Electron', 'exit 0', 0, ['> electron']],
  ['without a sandbox where the kernel denies it', 'exit 0', 1, ['> electron --no-sandbox']],
  ['in Chromium when Electron fails', 'exit 1', 0, ['> electron', '> chromium']],
  ['in Chromium when Electron kills itself', 'kill -TRAP $$', 0, ['> electron', '> chromium']],
  ['only once when the player ends it', 'kill -TERM $$', 0, ['> electron']],
])('opens the game %s', (_, end, denied, opened) => {
  put('node_modules/electron/dist/electron', `#!/bin/sh\necho "> electron $*"\n${end}\n`);
  put('bin/unshare', `#!/bin/sh\nexit ${denied}\n`);
  // Whoever runs the tests, the player isn't root.
  const asPlayer = ['--import', 'data:text/javascript,process.getuid=()=>1000'];
  const { stdout } = spawnSync(process.execPath, [...asPlayer, 'scripts/start.mjs'], {
    cwd: folder,
    encoding: 'utf8',
    env: { PATH: `${join(folder, 'bin')}:${process.env.PATH}`, DISPLAY: ':0', CHROMIUM: process.execPath },
  });
  const lines = stdout.split('\n').filter((line) => line.startsWith('>'));
  expect(lines.map((line) => line.replace(' --ozone-platform=x11', '').replace(/ \.$/, ''))).toEqual(opened);
});
