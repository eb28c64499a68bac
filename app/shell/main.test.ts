/*
 * Runs the whole shell against the host without a screen and checks what the window, the tray, the
 * files and the page's messages do. The shell is started once, before all tests, so they share one
 * window, one configuration and one temporary folder, and the remembered places pass from test to
 * test. `tell` speaks as the page and `choose` as the player in the tray menu; the results are
 * read from `seen`, the window and the stored file. Before each test the strip goes back to its
 * default place, but changed monitors, clocks and settings must be put back by the test that
 * changed them.
 */
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Bounds } from '../src/core/bridge';
import { host, monitor, plugIn, screenArea, seen } from './fake-host';
import { LOGIN_LABEL, starterText } from './login';
import { programFile } from './program';
import { needsX11 } from './wayland';

// Vitest moves this above the imports, so login.ts, which takes `app` from the host as it loads,
// already gets the fake one. Files that are loaded again later must meet the same `seen`, or the
// counts and flags read here would miss them.
vi.mock('./host', () => import('./fake-host'));

/**
 * The default strip on the 1600 by 900 screen: 200 rows high, so its top is at 900 - 200 = 700.
 */
const strip = { x: 0, y: 700, width: 1600, height: 200 };
/**
 * The default full window: 0.9 * 900 = 810 high and 9/16 of that, 455.6, rounded to 456 wide.
 * Centred, it starts at (1600 - 456) / 2 = 572 and (900 - 810) / 2 = 45.
 */
const portrait = { x: 572, y: 45, width: 456, height: 810 };
/**
 * Asked anew at each use, because there is no window before beforeAll and each new FakeWindow puts
 * itself into `seen`.
 */
const win = () => seen.window;
/**
 * Gives promises and the delayed end of full screen time to run. It needs the real clock: under
 * faked timers it would wait until somebody advances them.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));
const stored = () => JSON.parse(readFileSync(join(seen.folder, 'window.json'), 'utf8'));

/** Sends a message as the game's page does, or as somebody else. */
function tell(channel: string, argument?: unknown, from: object = {}): unknown {
  const page = win().webContents;
  // `from` comes last, so it can replace the sender or its frame. The text 'none' stays when no
  // listener answers, which tells silence from an answer of null or false.
  const event = { sender: page, senderFrame: page.mainFrame, returnValue: 'none', ...from };
  seen.heard.get(channel)?.(event, argument);
  return event.returnValue;
}

/** Loads the shell's files once more, as they are on another system. */
async function on<T>(platform: string, load: () => Promise<T>): Promise<T> {
  const here = Object.getOwnPropertyDescriptor(process, 'platform')!;
  Object.defineProperty(process, 'platform', { ...here, value: platform });
  // login.ts reads the platform once, as it loads, so a file loaded earlier would keep the real
  // one.
  vi.resetModules();
  try {
    // Without the await, the finally block would put the real platform back before the files have
    // loaded.
    return await load();
  } finally {
    Object.defineProperty(process, 'platform', here);
  }
}

/**
 * Clicks a menu item by the labels that lead to it, such as 'Opacity (mini)', '55%'. A missing
 * submenu becomes an empty list, so a wrong path fails at the check below with its labels in the
 * message.
 */
function choose(...labels: string[]): void {
  let items = seen.menu;
  for (const label of labels.slice(0, -1)) items = items.find((item) => item.label === label)?.submenu ?? [];
  const item = items.find((candidate) => candidate.label === labels.at(-1));
  expect(item, labels.join(' > ')).toBeDefined();
  // The system flips a tick before it reports the click, so the handler gets the opposite of what
  // the menu shows.
  item?.click?.({ checked: !item.checked });
}

// The stubbed folder keeps the Linux starter out of the real autostart folder. Importing main
// starts the shell, but the window comes only after whenReady has resolved, hence the pause; the
// fake window never says by itself that it is ready to show.
beforeAll(async () => {
  vi.stubEnv('XDG_CONFIG_HOME', seen.folder);
  await import('./main');
  await settled();
  win().emit('ready-to-show');
});
// Brings the shell back to the strip, whatever mode the last test ended in. The lists are emptied
// after the pause, so that messages caused by the reset itself don't count.
beforeEach(async () => {
  choose('Reset strip to bottom');
  await settled();
  win().webContents.told.length = 0;
  seen.opened.length = 0;
});
afterAll(() => rmSync(seen.folder, { recursive: true, force: true }));

describe('the window', () => {
  it('opens as the strip, above others, and tells the page its mode once that is there', () => {
    // With faked time, whatever the shell delays for up to 600 ms after the page has loaded is
    // done before the checks.
    vi.useFakeTimers();
    win().webContents.emit('did-finish-load');
    vi.advanceTimersByTime(600);
    vi.useRealTimers();
    // `layered` is false only as long as setOpacity was never called, even with 1, and nothing
    // resets it; so this has to run before the tests that change the opacity.
    expect([win().shown, win().onTop, win().layered, win().getBounds()]).toEqual([true, true, false, strip]);
    expect(win().webContents.told).toEqual([['mode', 'mini']]);
  });

  it('remembers a place for each mode and snaps the strip to the edge', () => {
    // 676.6 is rounded to 677, which is 23 from the flush top of 700 and so just under the snap
    // distance of 24. The width of 100 is raised to the strip's least width, 300.
    tell('qm-bounds-set', { x: 50, y: 676.6, width: 100, height: 200 });
    expect(tell('qm-bounds-get')).toEqual({ x: 50, y: 700, width: 300, height: 200 });
    tell('qm-mode', 'full');
    expect([win().getBounds(), win().onTop, tell('qm-mode-get')]).toEqual([portrait, false, 'full']);
    tell('qm-bounds-set', { ...portrait, x: 10, y: 80 });
    tell('qm-mode', 'mini');
    expect(win().getBounds()).toEqual({ x: 50, y: 700, width: 300, height: 200 });
    // The full window was not on top, yet the stored onTop is still true: it is the strip's
    // setting and outlasts the change of mode.
    expect(stored()).toMatchObject({ mode: 'mini', full: { ...portrait, x: 10, y: 80 }, onTop: true });
  });

  it('knows full screen in the portrait window only, and leaves it before it becomes the strip', async () => {
    const press = () =>
      win().webContents.emit('before-input-event', { preventDefault() {} }, { type: 'keyDown', key: 'F11' });
    press();
    expect(win().isFullScreen()).toBe(false);
    tell('qm-mode', 'full');
    const before = win().getBounds();
    press();
    expect(win().getBounds()).toEqual(screenArea);
    // A place asked for during full screen must not become the portrait window's own; the stored
    // one is still `before` at the end.
    tell('qm-bounds-set', strip);
    tell('qm-mode', 'mini');
    // The fake window leaves full screen only in a later turn, and ignores setBounds until then.
    await settled();
    expect([win().isFullScreen(), win().getBounds(), stored().full]).toEqual([false, strip, before]);
  });

  it('brings a page back that has died, but not one that dies again at once', () => {
    const load = vi.spyOn(win(), 'loadURL');
    // Three deaths in a row may cause one load only, or a page that fails at its start would be
    // loaded without end.
    for (let death = 0; death < 3; death++) win().webContents.emit('render-process-gone');
    expect(load.mock.calls).toEqual([[win().webContents.mainFrame.url]]);
  });

  it.each([
    ['a second start', 'second-instance'],
    ['a click in the Dock', 'activate'],
  ])('comes to the front at %s', (_, event) => {
    tell('qm-minimize');
    win().focused = false;
    seen.app.emit(event);
    expect([win().isMinimized(), win().focused]).toEqual([false, true]);
    // One false for the minimising, then three times true: restoring, showing and focusing each
    // raise an event of their own in the fake window.
    expect(win().webContents.told).toEqual([
      ['qm-vis', false],
      ['qm-vis', true],
      ['qm-vis', true],
      ['qm-vis', true],
    ]);
  });

  it('tells the page that it can be seen when it comes back from the taskbar to full screen', () => {
    tell('qm-mode', 'full');
    win().setFullScreen(true);
    tell('qm-minimize');
    expect(win().webContents.told.at(-1)).toEqual(['qm-vis', false]);
    // Coming back this way raises enter-full-screen but no restore, so a shell that waited for
    // restore alone would leave the page believing that it is hidden.
    win().clickInTaskbar();
    expect(win().webContents.told.at(-1)).toEqual(['qm-vis', true]);
  });

  it('keeps its sizes through changes to a monitor with another scaling', () => {
    plugIn(monitor(screenArea), monitor({ x: 1600, y: 0, width: 1280, height: 720 }, 1.5));
    // On the way to the second monitor, a size of 360 by 640 is scaled by 1.5 to 540 by 960, and
    // on the way back by the inverse. One setBounds is thus not enough, and an uncorrected size
    // would drift with each round.
    const [left, right] = [strip, { x: 1900, y: 60, width: 360, height: 640 }];
    for (let i = 0; i < 3; i++) {
      tell('qm-mode', 'full');
      // Only the first round sets the place; the later ones have to find it by memory.
      if (i === 0) tell('qm-bounds-set', right);
      expect([win().getBounds(), stored().full]).toEqual([right, right]);
      tell('qm-mode', 'mini');
      expect([win().getBounds(), stored().mini]).toEqual([left, left]);
    }
    plugIn(monitor(screenArea));
  });

  it('remembers the full window as it was before it was maximised', () => {
    tell('qm-mode', 'full');
    const before = win().getBounds();
    // The fake window now reports the whole screen as its bounds and raises resize, and neither
    // may overwrite the remembered place.
    win().maximize();
    tell('qm-mode', 'mini');
    tell('qm-mode', 'full');
    expect(win().getBounds()).toEqual(before);
  });

  it('keeps the strip along the edge of whatever screen there is, and no window where none is any more', () => {
    const laptop = { x: 0, y: 0, width: 1366, height: 768 };
    const beamer = { x: 0, y: 0, width: 1024, height: 600 };
    const along = ({ width, height }: Bounds) => ({ x: 0, y: height - 200, width, height: 200 });
    // Smaller and then larger again: the strip must also widen from 1024 back to 1366, not just
    // shrink to fit.
    for (const area of [laptop, beamer, laptop]) {
      plugIn(monitor(area));
      expect(win().getBounds()).toEqual(along(area));
    }
    // While it is out of sight it can't be moved, so it follows as it comes back.
    tell('qm-minimize');
    // A minimised fake window drops every setBounds, so the strip can't take its new place before
    // 'Show'.
    plugIn(monitor(beamer));
    choose('Show');
    expect(win().getBounds()).toEqual(along(beamer));
    // One that the player has put elsewhere stays there, as long as that can be seen.
    const own = { x: 500, y: 100, width: 400, height: 150 };
    tell('qm-bounds-set', own);
    plugIn(monitor(laptop));
    expect(win().getBounds()).toEqual(own);
    // The screen now begins at 3000 while the strip ends at 500 + 400 = 900, so nothing of it
    // could be seen and it goes to the default place there.
    plugIn(monitor({ ...laptop, x: 3000 }));
    expect(win().getBounds()).toEqual({ ...along(laptop), x: 3000 });
    plugIn(monitor(laptop));
    // A place that is on no screen does not replace the remembered one, to which 'Show' returns.
    tell('qm-bounds-set', { ...own, x: 5000 });
    choose('Show');
    expect(win().getBounds()).toEqual(own);
    plugIn(monitor(screenArea));
  });

  it('keeps its sizes where scaling rounds them, and lies along the edge there too', () => {
    const desk = { x: 0, y: 0, width: 1537, height: 821 };
    plugIn(monitor(desk, 1.25));
    tell('qm-mode', 'full');
    // At a scaling of 1.25, a top of 31 starts at pixel 38 and is reported as 30. If the reported
    // value were stored and asked for again, it would become 29, so the place as chosen is what
    // must be kept.
    const chosen = { x: 333, y: 31, width: 407, height: 701 };
    tell('qm-bounds-set', chosen);
    const told = win().getBounds();
    for (let i = 0; i < 5; i++) {
      tell('qm-mode', 'mini');
      tell('qm-mode', 'full');
    }
    expect([win().getBounds(), stored().full]).toEqual([told, chosen]);
    // Rounded outwards, the strip is reported with top 620 and width 1538 instead of 621 and 1537.
    // It must still count as lying along the edge, or it would not follow to the next screen.
    tell('qm-mode', 'mini');
    plugIn(monitor(screenArea));
    expect(win().getBounds()).toEqual(strip);
    tell('qm-mode', 'full');
    // Leaves the default place in the memory for the tests that follow.
    tell('qm-bounds-set', portrait);
  });

  it('takes its place as it comes back from the taskbar, when that changed meanwhile', () => {
    tell('qm-mode', 'full');
    tell('qm-minimize');
    // The window is still minimised and takes no bounds, so the strip's place can only be applied
    // once it is back.
    choose('Bottom strip');
    win().clickInTaskbar();
    expect(win().getBounds()).toEqual(strip);
  });

  describe('in time', () => {
    // The outer beforeEach has already run on the real clock, which its pause needs.
    // performance.now is tied to the faked Date, so that both clocks advance together, and the
    // minute puts times noted by earlier tests well behind.
    beforeEach(() => {
      const [began, date] = [performance.now(), Date.now()];
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
      vi.spyOn(performance, 'now').mockImplementation(() => began + Date.now() - date);
      vi.advanceTimersByTime(60_000);
    });
    // The next test's reset waits on a real timer and would hang if the faked ones stayed.
    afterEach(() => {
      vi.restoreAllMocks();
      vi.useRealTimers();
    });

    it('shows itself once, and no later where it never hears that it is ready', async () => {
      const first = win();
      // Fresh modules allow a second window beside the first. Their configuration starts from the
      // defaults, so it has to be loaded again before `create`.
      vi.resetModules();
      (await import('./config')).loadCfg(seen.folder);
      const { create } = await import('./window');
      const onShown = vi.fn();
      create(false, onShown);
      const late = win();
      // The new window has put itself into `seen`; the first goes back, since the later tests talk
      // to that one.
      seen.window = first;
      late.webContents.emit('did-finish-load');
      // The window is still hidden after 2900 ms and shown after 3100. The ready-to-show that
      // comes too late must not call onShown a second time.
      vi.advanceTimersByTime(2900);
      expect([late.shown, onShown.mock.calls.length]).toEqual([false, 0]);
      vi.advanceTimersByTime(200);
      expect(late.shown).toBe(true);
      late.emit('ready-to-show');
      expect(onShown).toHaveBeenCalledOnce();
    });

    it('lets the page save as the session ends, and play on should it not end', () => {
      win().emit('query-session-end');
      expect(win().webContents.told).toEqual([['qm-vis', false]]);
      // No event says that the session goes on after all, so the page is told by the passing of
      // time.
      vi.advanceTimersByTime(1000);
      expect(win().webContents.told.at(-1)).toEqual(['qm-vis', true]);
    });

    it('snaps where the player lets go of it, and remembers that', () => {
      // A top of 685 is 15 rows from 700 and so within reach of the snap. The shell gets only a
      // move event, and 1500 ms without another stand for letting go.
      win().bePutTo({ x: 40, y: 685, width: 500, height: 200 });
      vi.advanceTimersByTime(1500);
      const here = { x: 40, y: 700, width: 500, height: 200 };
      expect([win().getBounds(), stored().mini]).toEqual([here, here]);
    });

    it('leaves the last word to a window manager that wants it elsewhere', () => {
      // 30 ms after each setBounds the fake window is put to 900 - 12 - 200 = 688. That is near
      // enough to 700 to snap again, so a shell that insisted would go on forever; fewer than six
      // placings in 20 seconds show that it gives in.
      win().panel = 12;
      const before = win().placed;
      choose('Reset strip to bottom');
      vi.advanceTimersByTime(20_000);
      win().panel = 0;
      expect(win().placed - before).toBeLessThan(6);
      expect(win().getBounds()).toEqual({ ...strip, y: 688 });
    });

    it('returns to a monitor that was away, whatever the system did with it meanwhile', () => {
      const second = monitor({ x: 1600, y: 0, width: 1280, height: 720 });
      plugIn(monitor(screenArea), second);
      const places = {
        mini: { x: 1600, y: 520, width: 1280, height: 200 },
        full: { x: 1900, y: 60, width: 360, height: 640 },
      };
      for (const mode of ['mini', 'full'] as const) {
        tell('qm-mode', mode);
        tell('qm-bounds-set', places[mode]);
        plugIn(monitor(screenArea));
        vi.advanceTimersByTime(200);
        const shelter = { x: 300, y: 300, width: 500, height: 500 };
        // The system moves the homeless window by itself. This move must not be stored as the
        // player's choice, or the way back to the second monitor would be lost.
        win().bePutTo(shelter);
        vi.advanceTimersByTime(10_000);
        // The strip goes to the lower edge of the screen that is left, while the full window stays
        // where the system put it.
        expect(win().getBounds()).toEqual({ mini: strip, full: shelter }[mode]);
        plugIn(monitor(screenArea), second);
        expect(win().getBounds()).toEqual(places[mode]);
      }
      plugIn(monitor(screenArea));
    });
  });

  it.each([
    ['quenmoor://game/index.html', false, []],
    ['https://example.org/a', true, ['https://example.org/a']],
    ['file:///etc/passwd', true, []],
    ['quenmoor://game/other.html', true, []],
  ])('on the way to %s stops the page: %s', (address, stopped, opened) => {
    const preventDefault = vi.fn();
    win().webContents.emit('will-navigate', { preventDefault }, address);
    expect([preventDefault.mock.calls.length > 0, seen.opened]).toEqual([stopped, opened]);
    // The same address now comes as a request for a new window, which is always denied but may
    // open the browser just as a navigation does.
    seen.opened.length = 0;
    expect(win().webContents.openWindow({ url: address })).toEqual({ action: 'deny' });
    expect(seen.opened).toEqual(opened);
  });
});

it('opens at a click on any notification that is still there', async () => {
  // V8 gives `gc` only to contexts made after the flag is set, hence the new context.
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  tell('qm-notify', 'The train is here');
  await settled();
  collect();
  win().focused = false;
  // Windows says so when it moves to the list, and passes on a click there.
  seen.notes.at(-1)?.deref()?.emit('close');
  // deref() keeps its object alive until the current job ends, so a pause must come before the
  // next collection. If the shell dropped the notification at 'close', the click below would reach
  // nobody and the focus would stay false.
  await settled();
  collect();
  seen.notes.at(-1)?.deref()?.emit('click');
  expect(win().focused).toBe(true);
});

describe('the tray', () => {
  it('switches the window and tells the page, and its ticks follow', () => {
    win().minimize();
    choose('Full window');
    expect([win().isMinimized(), win().onTop, win().getBounds().height]).toEqual([false, false, 810]);
    // This and the later checks go by position in the menu, so an item added further up shifts
    // their numbers.
    expect(seen.menu[2].label).toBe('Bottom strip');
    // The opacity belongs to the strip: chosen in the full window, it is only kept, and applied
    // with the change of mode.
    choose('Opacity (mini)', '55%');
    expect(win().opacity).toBe(1);
    choose('Bottom strip');
    expect(win().opacity).toBe(0.55);
    expect(win().webContents.told).toContainEqual(['mode', 'mini']);
    expect(seen.menu[5].submenu?.map((item) => item.checked)).toEqual([false, false, false, true, false]);
    // 0 says nothing about opacity, so opacityOf turns it into 1 and not into the lower limit of
    // 0.4.
    tell('qm-opacity', 0);
    choose('Always on top (mini)');
    expect([win().onTop, seen.menu[4].checked, win().opacity]).toEqual([false, false, 1]);
    choose('Always on top (mini)');
    choose(LOGIN_LABEL);
    expect(tell('qm-autostart-get')).toBe(true);
    expect([tell('qm-autostart-set', false), tell('qm-autostart-get')]).toEqual([true, false]);
    choose('Quit');
    expect(seen.quits).toBe(1);
  });
});

it.each([
  ['linux', { XDG_SESSION_TYPE: 'wayland', DISPLAY: ':0' }, ['--autostart'], true],
  ['linux', { XDG_SESSION_TYPE: 'wayland', DISPLAY: ':0' }, ['--ozone-platform=x11'], false],
  ['linux', { XDG_SESSION_TYPE: 'wayland' }, [], false],
  ['linux', { XDG_SESSION_TYPE: 'wayland', DISPLAY: ':1' }, [], false],
  ['linux', { XDG_SESSION_TYPE: 'x11', DISPLAY: ':0' }, [], false],
  ['win32', { XDG_SESSION_TYPE: 'wayland', DISPLAY: ':0' }, [], false],
])('on %s with %o and %j starts once more on X11: %s', (platform, env, words, again) => {
  // Only display 0 has a file in the folder, so the row with ':1' has no X server to go to. The
  // row with the x11 switch must give false, or the program would restart itself again and again.
  writeFileSync(join(seen.folder, 'X0'), '');
  expect(needsX11(words, env, platform, seen.folder)).toBe(again);
});

it('is started again by the one file that it came in, and never by the file of another program', () => {
  const env = { APPIMAGE: '/games/q.AppImage', APPDIR: seen.folder };
  // APPIMAGE counts only when the running program lies inside APPDIR. The variables can be
  // inherited from another program, as in the next line, and then the program's own path holds; an
  // APPDIR that does not exist must not throw.
  expect(programFile(env, join(seen.folder, 'quenmoor'))).toBe('/games/q.AppImage');
  expect(programFile(env, '/opt/quenmoor')).toBe('/opt/quenmoor');
  expect(programFile({ ...env, APPDIR: '/gone' }, '/opt/quenmoor')).toBe('/opt/quenmoor');
});

it.each([
  ['darwin', 0],
  ['win32', 1],
])('comes forward at a click on the tray only where that opens no menu: %s', async (platform, listeners) => {
  // The shell's own tray already listens on the same emitter, so only the difference counts.
  const before = seen.tray.listenerCount('click');
  await on(platform, async () => (await import('./tray')).buildTray());
  expect(seen.tray.listenerCount('click') - before).toBe(listeners);
});

it('is said to start with Windows, also from a folder with a space, until the Task Manager turns that off', async () => {
  // The loaded file keeps 'win32' although the real platform is back by now; execPath, however, is
  // read at each call and can be changed afterwards.
  const { getAutostart } = await on('win32', () => import('./login'));
  const { execPath } = process;
  // Without quotes, the fake host would cut this path at its space, and it would no longer match
  // the running program.
  process.execPath = 'C:\\Users\\Jo Ann\\Quenmoor.exe';
  seen.login = true;
  const before = getAutostart();
  seen.loginRefused = true;
  expect([before, getAutostart()]).toEqual([true, false]);
  process.execPath = execPath;
});

it.runIf(process.platform === 'linux')('ends by itself as Linux shuts down, so that the page can save', () => {
  const before = seen.quits;
  const preventDefault = vi.fn();
  // Preventing the default holds the shutdown back while the shell quits in its usual way.
  seen.power.emit('shutdown', { preventDefault });
  expect([preventDefault.mock.calls.length, seen.quits - before]).toEqual([1, 1]);
});

it('is started at login by its own path, whatever that holds', () => {
  // A quote first gets a backslash, which is then doubled, so two stand before it; the dollar sign
  // fares the same and the percent sign is doubled. Doubling the backslashes first would leave
  // just one.
  expect(starterText('/games/100% "my" $way/q')).toContain(
    '\nExec="/games/100%% \\\\"my\\\\" \\\\$way/q" --autostart\n',
  );
});

describe('messages', () => {
  // A function, because the window does not exist yet when describe runs. The inner frame has the
  // page's own address but is another object, so comparing addresses alone would let it through.
  const foreign = () => ({
    'another window': { sender: {} },
    'a frame inside the page': { senderFrame: { url: win().webContents.mainFrame.url } },
    'a frame that has gone': { senderFrame: null },
  });

  it('are answered to the game’s own page', async () => {
    expect(tell('qm-info')).toEqual({ autostarted: false, fades: true, steam: false, steamAppId: 0, version: '1.2.3' });
    // The entries run in order, so the load reads what the first save wrote; the 5 is refused
    // because it is no text.
    expect([tell('qm-save', '{"n":1}'), tell('qm-load'), tell('qm-save', 5)]).toEqual([true, '{"n":1}', false]);
    const page = win().webContents;
    const picked = seen.answered.get('qm-music-pick')?.({ sender: page, senderFrame: page.mainFrame });
    expect(await picked).toEqual({ folder: '', files: [], canceled: true });
  });

  it.each([
    ['it is there', true, async () => {}],
    ['that has failed', false, () => Promise.reject('full')],
  ])('about a picture for the clipboard are answered once %s: %s', async (_, reply, write) => {
    vi.spyOn(host.clipboard, 'write').mockImplementationOnce(write);
    const page = win().webContents;
    // The event is made by hand because the answer comes later than the listener's return, when
    // `tell` would already have read 'none'.
    const event = { sender: page, senderFrame: page.mainFrame, returnValue: 'none' };
    seen.heard.get('qm-copy-image')?.(event, 'data:image/png;base64,AA==');
    expect(event.returnValue).toBe('none');
    await settled();
    expect(event.returnValue).toBe(reply);
  });

  it('tell the launch facts to the window on its way to the page, and to no other', () => {
    // A page that is still loading may have no frame yet, so for this channel the right window is
    // enough.
    expect(tell('qm-info', undefined, { senderFrame: null })).toMatchObject({ version: '1.2.3' });
    expect(tell('qm-info', undefined, { sender: {} })).toBeNull();
  });

  it('from anybody else change nothing and learn nothing', () => {
    // An earlier test has saved a game; without its removal, the check at the end could not tell
    // whether a foreign message wrote the file.
    rmSync(join(seen.folder, 'save.json'), { force: true });
    const before = [stored(), seen.notes.length, seen.quits];
    // qm-info is left out because it does answer a message without a frame.
    const guarded = [...seen.heard.keys()].filter((channel) => channel !== 'qm-info');
    const attack = (from: object) => {
      // The argument 'full' is a valid mode, so a channel that forgot to check its sender would
      // change the window and show up below.
      for (const channel of guarded) expect(['none', null], channel).toContain(tell(channel, 'full', from));
      for (const [channel, answer] of seen.answered) {
        const page = win().webContents;
        // The handlers have to throw at once; a promise that rejects later would not pass this
        // check.
        expect(() => answer({ sender: page, senderFrame: page.mainFrame, ...from }), channel).toThrow();
      }
    };
    for (const from of Object.values(foreign())) attack(from);
    const { mainFrame } = win().webContents;
    const home = mainFrame.url;
    // Now the sender and the frame are the right ones, but the page has gone to another address,
    // which must be refused as well.
    mainFrame.url = 'https://example.org/';
    attack({});
    mainFrame.url = home;
    expect([stored(), seen.notes.length, seen.quits]).toEqual(before);
    expect([existsSync(join(seen.folder, 'save.json')), existsSync(join(seen.folder, 'backups'))]).toEqual([
      false,
      false,
    ]);
    // qm-minimize was among the channels tried, so a window that is still up and a page that heard
    // nothing show that the refusals had no side effects.
    expect([win().isMinimized(), win().webContents.told]).toEqual([false, []]);
  });
});
