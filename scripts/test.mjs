// "npm test": sets up what is missing, then checks types, style, the tests and the build.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { ensurePackages, ensureTestPrograms, root, say } from './setup.mjs';

const BIN = {
  types: ['node_modules/typescript/bin/tsc', '--noEmit'],
  style: ['node_modules/@biomejs/biome/bin/biome', 'check'],
  page: ['node_modules/vite/bin/vite.js', 'build', '--logLevel', 'warn'],
  shell: ['node_modules/vite/bin/vite.js', 'build', '--config', 'vite.shell.config.ts', '--logLevel', 'warn'],
  standin: [
    ...['node_modules/vite/bin/vite.js', 'build', '--config', 'vite.shell.config.ts'],
    ...['--mode', 'standin', '--logLevel', 'warn'],
  ],
  tests: ['node_modules/vitest/vitest.mjs', 'run', ...process.argv.slice(2)],
};

/** Runs one step; shows its output when it fails, or as it comes when `live`. */
function step(name, live = false) {
  const started = Date.now();
  return new Promise((resolve) => {
    let output = '';
    const run = spawn(process.execPath, BIN[name], { cwd: root, stdio: live ? 'inherit' : ['ignore', 'pipe', 'pipe'] });
    for (const stream of [run.stdout, run.stderr]) stream?.on('data', (data) => (output += data));
    run.on('close', (code) => {
      if (code) console.error(output);
      say(`${name} ${code ? 'FAILED' : 'fine'} (${((Date.now() - started) / 1000).toFixed(1)} s)`);
      resolve(code === 0);
    });
  });
}

ensurePackages();
const missing = ensureTestPrograms();
if (missing.length) {
  say(
    `Not installed here: ${missing.join(', ')}. The tests that need ${missing.includes('chromium') ? 'a browser' : 'a window'} are left out.`,
  );
  if (process.env.CI) process.exit(1);
}

const build = async () => (await step('page')) && (await step('shell')) && (await step('standin'));
const checks = await Promise.all([step('types'), step('style'), build()]);
// Tests that play in a browser all take the page that has just been built.
if (checks.every(Boolean)) process.env.BUILT_PAGE = join(root, 'dist/page');
const tests = await step('tests', true);
process.exit(tests && checks.every(Boolean) ? 0 : 1);
