// The sound module as the game calls it, on a context without a browser.
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { FakeContext } from './fake-context';

let seconds = 100;
const page = Object.assign(new EventTarget(), { hidden: false });
vi.stubGlobal('document', page);
vi.stubGlobal('AudioContext', FakeContext);
vi.spyOn(performance, 'now').mockImplementation(() => seconds * 1000);
// Only these timers are faked, so the spy above stays the sole source of performance.now.
vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

// Loaded dynamically because static imports would run before the stubs above, and the module would
// find no document or AudioContext.
await import('.');
const { QM } = await import('../core/qm');
const { SFX, SFX_DUR } = await import('./effects');
const { want } = await import('./state');
const sound = QM.Audio!;
const context = () => FakeContext.made[0];

/** Time passes on the page; the context's clock follows in steps of 23 ms, as a real one does. */
function pass(time: number): void {
  const ctx = context();
  const from = seconds;
  // Many small additions gather rounding errors; the tolerance prevents an extra millisecond at
  // the end.
  while (seconds < from + time - 1e-9) {
    seconds += 0.001;
    if (ctx?.state === 'running' && Math.floor(seconds / 0.023) !== Math.floor((seconds - 0.001) / 0.023)) {
      ctx.currentTime += 0.023;
    }
    // Timers fire after both clocks have moved, so their callbacks see the new time.
    vi.advanceTimersByTime(1);
  }
}

function show(visible: boolean): void {
  // Set before the event, so that a listener reading document.hidden finds the new value.
  page.hidden = !visible;
  page.dispatchEvent(new Event('visibilitychange'));
}

/** The sound starts only once, whichever test comes first. */
const start = { contexts: 0, leap: 0, state: {} as unknown };
// The wishes are made while muted, before any context exists. No page time passes between the two
// readings of now(), so any difference is a leap caused by switching on. The state is cloned
// because later tests change it.
beforeAll(() => {
  sound.setMuted!(true);
  sound.unlock!();
  start.contexts = FakeContext.made.length;
  sound.ambient!('evening', 'kyoto');
  sound.weather!('rain', { wind: 0.2, rainRate: 0.5, snowRate: 0 });
  sound.train!({ tier: 4, scenery: 'tunnel' });
  const before = sound.now!();
  sound.setMuted!(false);
  start.leap = sound.now!() - before;
  pass(0.05);
  start.state = structuredClone(sound._state!());
});

// Tests may end muted or hidden; each one starts audible and visible again.
beforeEach(() => {
  sound.setMuted!(false);
  show(true);
});

it('makes nothing while the sound is off, and starts in the state that was asked for', () => {
  expect(start.contexts).toBe(0);
  expect(start.leap).toBeLessThan(0.001);
  expect(start.state).toMatchObject({
    ...{ phase: 'evening', place: 'town', town: 'kyoto', weather: 'rain', tunnel: true },
    wx: { rainRate: 0.5 },
    train: { tier: 4 },
  });
});

// Frames last 16 ms, while the context's own clock stands still or moves by 23 ms. Neither step
// fits between 12 and 20, so passing on its raw time would fail.
it('has a clock that never jumps, neither between the steps of the context nor when it sleeps and wakes', () => {
  let last = sound.now!();
  const walk = (time: number, least: number, most: number) => {
    for (let t = 0; t < time; t += 0.016) {
      pass(0.016);
      const next = sound.now!();
      expect(next - last).toBeGreaterThanOrEqual(least);
      expect(next - last).toBeLessThan(most);
      last = next;
    }
  };
  walk(3, 0.012, 0.02);
  sound.setMuted!(true);
  // Muting suspends the context, yet the module's clock must run on at the same pace.
  walk(1, 0.012, 0.02);
  expect(context().state).toBe('suspended');
  sound.setMuted!(false);
  expect(context().state).toBe('running');
  walk(1, 0.012, 0.02);
  show(false);
  // On a hidden page the clock rests, and after waking it must not make up the two seconds missed.
  walk(2, 0, 0.001);
  show(true);
  walk(1, 0.012, 0.02);
});

it('drops effects that come too soon, too late, too many, or not at all', () => {
  const played: string[] = [];
  for (const id of ['a', 'b', 'long', 'whistle']) SFX[id] = () => played.push(id);
  SFX_DUR.long = 2;
  const play = (...ids: string[]) => {
    played.length = 0;
    for (const id of ids) (sound.sfx as (id: string) => void)(id);
    return played.join();
  };
  // The second 'a' comes at the same moment as the first and is dropped. 'toString' checks that
  // names inherited from Object do not count as effects.
  expect(play('a', 'a', 'b', 'unknown', 'toString')).toBe('a,b');
  pass(0.05);
  expect(play('a')).toBe('a');
  // Twenty sounds of 2 s start within one second, so none has ended when 'b' is tried.
  for (let i = 0; i < 20; i++) {
    pass(0.05);
    play('long');
  }
  pass(0.05);
  expect(play('b', 'long'), 'with many voices only long and important ones').toBe('long');
  // Three seconds outlast the last 'long', which frees the voices for 'b'.
  pass(3);
  expect(play('b')).toBe('b');
  sound.setMuted!(true);
  expect(play('a')).toBe('');
  sound.setMuted!(false);
  show(false);
  expect(play('a')).toBe('');
});

it('announces the next station once a leg, inside', () => {
  sound.ambient!('day', 'ride');
  const drive = (report: object) => {
    sound.train!(report);
    return want.train.announced;
  };
  // Without progress, braking decides: 40 is still above 0.55 * 60 = 33, but 30 is below it.
  expect([60, 40, 30].map((speed) => drive({ inside: true, speed }))).toEqual([false, false, true]);
  // Standing still clears the announcement and the highest speed, so 70 begins a new leg.
  expect([0, 70].map((speed) => drive({ speed }))).toEqual([false, false]);
  // With progress given, the step from 0.85 to 0.87 crosses the mark at 0.86.
  expect([0.5, 0.85, 0.87].map((progress) => drive({ progress, speed: 70 }))).toEqual([false, false, true]);
  // Falling back by more than 0.3 means a new leg, which may be announced again.
  expect(drive({ progress: 0.1, speed: 70 })).toBe(false);
  // A bridge is only passed, so it never becomes the land kept in seg; null then clears the
  // scenery.
  sound.train!({ scenery: 'bridge' });
  sound.train!({ scenery: null });
  expect([want.train.scenery, want.train.seg]).toEqual([null, undefined]);
});
