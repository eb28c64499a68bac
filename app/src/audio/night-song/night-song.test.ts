// The player of the night's songs, on a context without a browser.
import { beforeEach, expect, it, vi } from 'vitest';
import type { NightTrack, ScoreEvent } from '../../night/track';
import { FakeContext } from '../fake-context';

const played: string[] = [];
// Vitest lifts this call above the imports. The factory may still name `played`, which is touched
// only once an event plays.
vi.mock('./voices', () => ({
  playEvent: (_E: unknown, _bus: unknown, { i }: ScoreEvent, t: number) => played.push(`${i} ${t.toFixed(2)}`),
}));
let seconds = 100;
/**
 * A real event target, so that listeners for visibility can be attached.
 */
const page = Object.assign(new EventTarget(), { hidden: false });
vi.stubGlobal('document', page);
vi.stubGlobal('AudioContext', FakeContext);
vi.spyOn(performance, 'now').mockImplementation(() => seconds * 1000);
// Only the timers are faked here; the time of day comes from `seconds` through the spy above.
vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

// Imported dynamically, since static imports would run before the globals above are replaced.
await import('..');
const { QM } = await import('../../core/qm');
const state = await import('../state');
const sound = QM.Audio!;
const engine = () => state.live!;

/**
 * Each entry is voice, step and note; every event is 4 steps long at full strength, and a step
 * lasts 0.1 seconds unless `more` says otherwise.
 */
const song = (score: [string, number, number?][], more: Partial<NightTrack> = {}) =>
  ({
    ...{ stepDur: 0.1, duration: 2, ...more },
    score: score.map(([i, s, n = 0]) => ({ s, i, n, v: 1, d: 4 })),
  }) as unknown as NightTrack;
QM.TRACKS = {
  drums: song([0, 1, 2, 3, 4, 5, 6].map((s) => ['taiko', s])),
  fog: song(
    [
      ['lp', 0, 4500],
      ['taiko', 5],
    ],
    { lp0: 1200 },
  ),
};

/** Both clocks go on; the schedulers run as often as on the page, unless the page is stuck. */
function pass(time: number, stuck = false): void {
  // The small margin keeps rounding errors of the summed steps from adding one turn too many.
  for (let t = 0; t < time - 1e-9; t += 0.005) {
    seconds += 0.005;
    FakeContext.made[0].currentTime += 0.005;
    if (!stuck) vi.advanceTimersByTime(5);
  }
}

// Before the first press there is no engine.
const unheard = sound.playTrack!('drums').t0 - sound.now!();

beforeEach(() => {
  sound.unlock!();
  // Takes down what the test before left playing; the list is emptied last, so nothing of it is
  // counted.
  sound.stopTrack!();
  pass(0.1);
  played.length = 0;
});
const duck = () => engine().amb.duck;
const ended = () => {
  const end = vi.fn();
  engine().onTrackEnd = end;
  return end;
};

it('answers a start also where nothing can be heard', () => {
  expect(unheard).toBeCloseTo(0.25, 5);
});

it('plays each event at its time on the clock that the notes are judged by, and ends by itself', () => {
  const end = ended();
  const { t0 } = sound.playTrack!('drums');
  // Carries the start over from the clock of `now` to that of the context, on which the events are
  // scheduled.
  const start = engine().ctx.currentTime + t0 - sound.now!();
  pass(1);
  expect(played.map((hit) => Number(hit.split(' ')[1]) - start)).toEqual(
    [0, 1, 2, 3, 4, 5, 6].map((s) => expect.closeTo(s / 10, 1)),
  );
  expect([duck(), end.mock.calls.length]).toEqual([0.3, 0]);
  // With the second before, 3.5 seconds have passed: more than the lead-in of 0.25, the song's 2
  // and the grace of 1.
  pass(2.5);
  expect([duck(), end.mock.calls.length, engine().track]).toEqual([1, 1, null]);
});

it('leaves out what it missed while the page was stuck', () => {
  sound.playTrack!('drums');
  pass(0.25);
  const before = played.length;
  // The clocks go on without the scheduler. Whatever falls due here unscheduled and is over 0.05
  // seconds late is dropped; later steps still play.
  pass(0.3, true);
  pass(0.6);
  expect(played.length).toBeLessThan(7);
  expect(played.length).toBeGreaterThan(before);
});

it('opens the filter of a song also when it comes late', () => {
  sound.playTrack!('fog');
  pass(0.6, true);
  const filter = (engine().track as unknown as { lp: BiquadFilterNode }).lp;
  // Watched only from here on: the glide was due at 0.25 seconds and is some 0.35 late when the
  // scheduler runs again.
  const glide = vi.spyOn(filter.frequency, 'exponentialRampToValueAtTime');
  pass(0.05);
  expect(glide).toHaveBeenCalledWith(4500, expect.any(Number));
});

it('hands over to the next song, and takes everything down once the last note has rung out', () => {
  const end = ended();
  // Collects the listeners for the end of the silent source that times the teardown, so the test
  // can fire them by hand.
  const over: (() => void)[] = [];
  const cut = vi.fn();
  Object.assign(engine().ctx, {
    createConstantSource: () =>
      Object.assign(engine().ctx.createOscillator(), {
        addEventListener: (_: string, run: () => void) => over.push(run),
      }),
    createDelay: () => Object.assign(engine().ctx.createGain(), { disconnect: cut }),
  });
  sound.playTrack!('drums');
  pass(0.5);
  sound.playTrack!('drums');
  // After the handover one teardown is pending but nothing is cut yet, and the end isn't reported,
  // as another song has taken over.
  expect([duck(), end.mock.calls.length, over.length, cut.mock.calls.length]).toEqual([0.3, 0, 1, 0]);
  over[0]();
  expect(cut).toHaveBeenCalledTimes(1);
  // An unknown song still ends the one before it, and this time the end is reported.
  sound.playTrack!('unknown');
  expect([duck(), end.mock.calls.length, engine().track]).toEqual([1, 1, null]);
  // With no song left this does nothing, so the end isn't reported twice.
  sound.stopTrack!();
  expect(end).toHaveBeenCalledTimes(1);
});
