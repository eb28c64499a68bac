// The built program in a real window, on a screen of its own. Left out where the machine has no such screen to offer.
import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { chromium } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import { chromiumPath } from '../../../tools/chromium';
import { Desktop } from './desktop';

const program = resolve(import.meta.dirname, '../../../dist/shell/standin.cjs');
const installed = (name: string) => !spawnSync(name, ['--version']).error;
const possible = existsSync(program) && !!chromiumPath() && ['Xvfb', 'openbox'].every(installed);

describe.runIf(possible)('the game in an installed Chromium', () => {
  const folder = mkdtempSync(join(tmpdir(), 'window-'));
  const running: ChildProcess[] = [];
  let desktop: Desktop;

  const run = (name: string, ...words: string[]) => {
    const child = spawn(name, words, { stdio: ['ignore', 'pipe', 'ignore'] });
    running.push(child);
    return child;
  };
  const play = () => run(process.execPath, program, `--user-data-dir=${folder}`);
  const ended = (child: ChildProcess) => new Promise((done) => child.on('exit', done));
  const choose = (item: string) =>
    new Promise((done) => {
      const socket = connect(join(folder, 'instance'), () => socket.write(`menu ${item}\n`));
      socket.on('close', done).resume();
    });
  const stands = (bounds: object) =>
    vi.waitFor(
      async () => {
        const [window] = await desktop.titled('Quenmoor');
        expect((await desktop.facts(window)).bounds).toEqual(bounds);
      },
      { timeout: 30_000, interval: 100 },
    );

  beforeAll(async () => {
    const screen = run('Xvfb', '-displayfd', '1', '-screen', '0', '1200x800x24');
    const number = await new Promise((found) => screen.stdout?.once('data', found));
    vi.stubEnv('DISPLAY', `:${String(number).trim()}`);
    const manager = run('openbox', '--startup', 'echo ready');
    await new Promise((ready) => manager.stdout?.once('data', ready));
    desktop = await Desktop.connect();
  });
  afterAll(async () => {
    desktop.close();
    for (const child of running.reverse()) {
      if (child.exitCode !== null) continue;
      const over = ended(child);
      child.kill();
      await over;
    }
    rmSync(folder, { recursive: true, force: true });
  });

  it('lies along the lower edge, becomes the full window and back, starts once, and saves as it closes', async () => {
    const game = play();
    const strip = { x: 0, y: 600, width: 1200, height: 200 };
    await stands(strip);
    await choose('Full window');
    await stands({ x: 398, y: 40, width: 405, height: 720 });
    expect(await ended(play())).toBe(0);
    await choose('Bottom strip');
    await stands(strip);
    // Minimised, the page saves, as soon as it runs at all.
    const save = join(folder, 'save.json');
    const [window] = await desktop.titled('Quenmoor');
    await vi.waitFor(
      async () => {
        desktop.minimize(window);
        await new Promise((wait) => setTimeout(wait, 500));
        await choose('Show');
        expect(existsSync(save)).toBe(true);
      },
      { timeout: 30_000, interval: 500 },
    );
    rmSync(save);
    const over = ended(game);
    await choose('Quit');
    expect(await over).toBe(0);
    expect(JSON.parse(readFileSync(save, 'utf8'))).toBeTypeOf('object');
  });

  it('sets out on a trip with its sound on, is moved by its bar, and saves', async () => {
    // The same browser with a second door, through which the test looks in.
    const browser = join(folder, 'browser.sh');
    writeFileSync(browser, `#!/bin/sh\nexec "${chromiumPath()}" --remote-debugging-port=0 "$@"\n`, { mode: 0o755 });
    vi.stubEnv('CHROMIUM', browser);
    vi.stubEnv('LANGUAGE', 'de_AT:en');
    const door = join(folder, 'browser', 'DevToolsActivePort');
    rmSync(door, { force: true });
    const game = play();
    await vi.waitFor(() => expect(existsSync(door)).toBe(true), { timeout: 30_000 });
    const inside = await chromium.connectOverCDP(`http://127.0.0.1:${readFileSync(door, 'utf8').split('\n')[0]}`);
    const page = inside.contexts()[0].pages()[0];
    // The page lets no text become code, so the test asks again and again instead of waiting inside it.
    const until = (question: string) =>
      vi.waitFor(async () => expect(await page.evaluate(question)).toBe(true), { timeout: 60_000, interval: 300 });
    await until('!!globalThis.QM?.Game?.state');
    expect(await page.evaluate('navigator.language')).toBe('de-AT');
    await page.evaluate('QM.Game.debug.skipTutorial(); QM.Game.debug.ride("market")');
    await page.mouse.click(600, 100);
    await until('QM.Game.view().scene === "ride"');
    const before = await page.evaluate<number>('QM.Audio.now()');
    await until(`QM.Audio.now() > ${before} + 0.5`);

    await choose('Full window');
    await stands({ x: 398, y: 40, width: 405, height: 720 });
    // The window is there before the page has laid its bar.
    await until('innerHeight === 720 && !!document.elementFromPoint(100, 12)?.closest("#deskBar")');
    await page.mouse.move(100, 12);
    await page.mouse.down();
    await page.mouse.move(60, 42);
    await page.mouse.up();
    await stands({ x: 358, y: 70, width: 405, height: 720 });
    await inside.close();
    const over = ended(game);
    await choose('Quit');
    await over;
    expect(JSON.parse(readFileSync(join(folder, 'save.json'), 'utf8')).act).toMatchObject({ id: 'ride' });
  });

  it('says so when the browser ends before its window comes up', async () => {
    const browser = join(folder, 'broken.sh');
    writeFileSync(browser, '#!/bin/sh\nexit 1\n', { mode: 0o755 });
    vi.stubEnv('CHROMIUM', browser);
    expect(await ended(play())).toBe(1);
  });
});
