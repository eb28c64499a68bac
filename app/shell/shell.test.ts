import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { areaOf, defaultBounds, levelOnTop, snappedTop, visible, wantedBounds } from './bounds';
import { configOf, opacityOf } from './config';
import { isPage, pageResponse } from './page-files';
import { initSteam, resolveAppId, type SteamLibrary, steam, steamAch, steamCloudLoad, steamCloudSave } from './steam';

const area = { x: 0, y: 30, width: 1920, height: 1010 };
const strip = (more: object) => ({ x: 0, y: 840, width: 1920, height: 200, ...more });

describe('where the window stands', () => {
  it('opens the strip along the lower edge and the full window in the middle', () => {
    expect(defaultBounds('mini', area)).toEqual(strip({}));
    expect(defaultBounds('full', area)).toEqual({ x: 707, y: 85, width: 506, height: 900 });
  });

  it.each([
    [{}, true],
    [{ x: 1879 }, true],
    [{ x: 1880 }, false],
    [{ x: -1879 }, true],
    [{ x: -1880 }, false],
    [{ y: 20 }, true],
    [{ y: 19 }, false],
    [{ y: 1000 }, false],
  ])('finds a strip at %o on the screen: %s', (more, seen) => {
    expect(visible(strip(more), [area])).toBe(seen);
  });

  it.each([
    ['win32', area.height + area.y, 2],
    ['win32', 1080, 0],
    ['darwin', area.height + area.y, 0],
  ])('on %s, on a screen of %i rows, leaves %i free for a taskbar that hides', (platform, height, rows) => {
    const display = { bounds: { x: 0, y: 0, width: 1920, height }, workArea: area };
    expect(areaOf(display, platform)).toEqual({ ...area, height: area.height - rows });
  });

  it.each([
    ['win32', 1040, 'pop-up-menu'],
    ['win32', 1080, 'floating'],
    ['darwin', 1040, 'floating'],
  ])('on %s, with %i of 1080 rows free, stays on top at the level %s', (platform, height, level) => {
    const bounds = { x: 0, y: 0, width: 1920, height: 1080 };
    expect(levelOnTop({ bounds, workArea: { ...bounds, height } }, platform)).toBe(level);
  });

  it('snaps within 24 pixels of the edge', () => {
    expect([820, 816, 840, 863].map((y) => snappedTop(strip({ y }), area))).toEqual([840, null, null, 840]);
  });

  it('keeps the least size and refuses what is no number', () => {
    expect(wantedBounds('mini', { x: 1.6, y: 2, width: 100, height: 150.4 })).toEqual({
      ...{ x: 2, y: 2, width: 300, height: 150 },
    });
    expect(wantedBounds('mini', { x: null, y: 2, width: 100, height: 150 })).toBeNull();
    expect(wantedBounds('mini', null)).toBeNull();
  });
});

describe('the remembered configuration', () => {
  const full = { x: 1, y: 2, width: 300, height: 500 };
  const fresh = { mode: 'mini', full: null, mini: null, onTop: true, opacity: 1, v: 7 };
  it.each([
    ['no json', fresh],
    ['null', fresh],
    [
      JSON.stringify({ v: 5, mode: 'full', full, mini: full, onTop: false, opacity: 0 }),
      { ...fresh, full, onTop: false },
    ],
    [JSON.stringify({ v: 6, mode: 'full', mini: full, musicDir: '/m' }), { ...fresh, mini: full, musicDir: '/m' }],
  ])('reads %s', (text, expected) => {
    expect(configOf(text)).toEqual(expected);
  });
  it('holds the opacity in its bounds', () => {
    expect([0.3, 0, 'x', undefined, 0.7, 3].map(opacityOf)).toEqual([0.4, 1, 1, 1, 0.7, 1]);
  });
});

describe('the page in the window', () => {
  it('is the only page that is heard and may be shown', () => {
    expect(isPage('quenmoor://game/index.html?x#y')).toBe(true);
    expect(isPage('quenmoor://game/index.html.evil')).toBe(false);
    expect(isPage('file:///tmp/index.html')).toBe(false);
  });
  it('gets its own files and no others', async () => {
    const home = mkdtempSync(join(tmpdir(), 'page-'));
    writeFileSync(join(home, 'index.html'), 'hello');
    const ask = (url: string) => pageResponse(home, { url });
    const page = await ask('quenmoor://game/index.html');
    expect(await page.text()).toBe('hello');
    expect(page.headers.get('content-security-policy')).toContain("script-src 'self';");
    for (const url of ['game/..%2F..%2Fetc%2Fpasswd', 'game/', 'game/gone.js', 'elsewhere/index.html']) {
      expect((await ask(`quenmoor://${url}`)).status).toBe(404);
    }
    rmSync(home, { recursive: true });
  });
});

describe('the store', () => {
  it('chooses the app id from the environment, a file, the build, or the kind of run', () => {
    const home = mkdtempSync(join(tmpdir(), 'steam-'));
    const nothing = mkdtempSync(join(tmpdir(), 'steam-'));
    writeFileSync(join(home, 'steam_appid.txt'), '77 \n');
    writeFileSync(join(nothing, 'steam_appid.txt'), 'none');
    expect(resolveAppId({ STEAM_APPID: '12' }, [home], 5, true)).toBe(12);
    expect(resolveAppId({ STEAM_APPID: 'x', SteamAppId: '13' }, [nothing, home], 5, true)).toBe(77);
    expect(resolveAppId({}, [nothing], 5, true)).toBe(5);
    expect(resolveAppId({}, [], 0, true)).toBe(0);
    expect(resolveAppId({}, [], 0, false)).toBe(480);
    for (const folder of [home, nothing]) rmSync(folder, { recursive: true });
  });

  it('unlocks once, keeps to its ids, and answers false where the cloud is off', () => {
    const asked: string[] = [];
    const unlocked = new Set<string>();
    const files = new Map<string, string>();
    let enabled = true;
    const library: SteamLibrary = {
      init: () => ({
        achievement: {
          isActivated: (id) => unlocked.has(id),
          activate: (id) => {
            asked.push(id);
            unlocked.add(id);
            return true;
          },
        },
        stats: {
          store() {
            throw new Error('offline');
          },
        },
        cloud: {
          isEnabledForAccount: () => enabled,
          isEnabledForApp: () => true,
          fileExists: (name) => files.has(name),
          readFile: (name) => files.get(name) ?? '',
          writeFile: (name, text) => !!files.set(name, text),
        },
      }),
      electronEnableSteamOverlay() {
        throw new Error('no overlay');
      },
    };
    expect([steamAch('first_day'), steamCloudSave('{}'), steamCloudLoad()]).toEqual([false, false, null]);
    initSteam(12, () => library, true);
    expect(steam.available).toBe(true);
    expect(['first_day', 'first_day', 'First', 'a-b', 'a'.repeat(65)].map(steamAch)).toEqual([
      ...[true, true, false, false, false],
    ]);
    expect(asked).toEqual(['first_day']);
    expect([steamCloudLoad(), steamCloudSave('{}'), steamCloudLoad()]).toEqual([null, true, '{}']);
    enabled = false;
    expect([steamCloudSave('{"n":2}'), steamCloudLoad()]).toEqual([false, null]);
  });
});
