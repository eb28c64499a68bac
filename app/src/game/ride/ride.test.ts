/*
 * Plays rides against the real motion, crossing, horn and sound code and checks what the train
 * does and what is heard. A ride's progress is set by hand through a shared record, while repeated
 * small updates let speed and distance follow from it. Calls to a substitute sound module are
 * collected in order. The game's records are shared by all tests, so setup and cleanup put back
 * the ones that would leak from one test into the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AudioApi } from '../../audio/api';
import { QM } from '../../core/qm';
import type { Activity, JournalEntry } from '../../core/records/state';
import { paxLine, playOnRide, talkChangesWindow } from '../passengers/strip-talk';
import { R, state } from '../records';
import { tenths } from '../shared/maths';
import { playedGame } from '../testing';
import { rideLen } from '../trips/lengths';
import { activityInfo } from '../view/activity';
import { crossingCalc } from './crossing';
import { rideTick } from './minute';
import { rideUpdate, speedShare } from './motion';
import { beginRide, RD } from './record';
import { trainSound } from './sound';
import { inTunnel, rideAnchors, rideVisScn } from './structures';

const heard: unknown[][] = [];
const segments = [
  { id: 'rice', p0: 0, p1: 0.2 },
  { id: 'tunnel', p0: 0.2, p1: 0.4 },
  { id: 'bridge', p0: 0.4, p1: 0.6 },
  { id: 'tunnel', p0: 0.6, p1: 1 },
];
let place = { p: 0.1, stop: false, kind: null as string | null, t: 0 };
// Only rideProg is replaced; rideStops and the rest stay real. The function reads the variable at
// each call, so a test may change the record or assign a new one in mid-ride.
vi.mock('./progress', async (original) => ({ ...(await original<object>()), rideProg: () => place }));

/**
 * The given data comes last and so overrides the defaults. It is copied only at the top level: a
 * stops or events array stays the test's own and shows what the game changed in it.
 */
function ride(data: Activity['data'] = {}): Activity {
  const act = { id: 'ride', t0: state.gt, dur: 90, town: 'harbor', data: { to: 'harbor', segs: segments, ...data } };
  state.act = act;
  R.scene = 'ride';
  return act;
}
/**
 * Steps of 0.1 s stay below the 0.25 s at which rideUpdate caps the distance of one step.
 */
const roll = (seconds: number) => {
  for (let t = 0; t < seconds; t += 0.1) rideUpdate(0.1);
};

beforeEach(() => {
  playedGame();
  heard.length = 0;
  place = { p: 0.1, stop: false, kind: null, t: 0 };
  const told = (name: string) => (value: unknown) => void heard.push([name, value]);
  QM.Audio = {
    sfx: told('sfx'),
    trainSpeed: told('speed'),
    tunnel: told('tunnel'),
    // With the last horn so long ago, only the game's own gap between soft horns can hold one
    // back.
    hornAgo: () => 1e9,
  } as Partial<AudioApi> as AudioApi;
  Object.assign(R, { t: 0, hornT11: undefined, carMode: false, train: null, depHold: 0, rStop11: false });
});
afterEach(() => {
  delete QM.Audio;
  delete QM.Render;
  state.act = null;
  R.scene = 'station';
});

test('the train pulls away, runs and brakes by its way', () => {
  const share = (p: number, stop = false) => tenths(speedShare({ p, stop, kind: null, t: 0 }));
  // At 0.04 he is pulling away: 0.2 + 0.04 / 0.08 = 0.7. At 0.95 he is braking: 0.1 + 0.05 / 0.1 =
  // 0.6.
  expect([0, 0.04, 0.064, 0.91, 0.95, 0.99, 1].map((p) => share(p))).toEqual([0.2, 0.7, 1, 1, 0.6, 0.2, 0]);
  expect(share(0.5, true)).toBe(0);
});

test('speed follows condition, and a halt holds the train for its bell', () => {
  ride();
  state.train.condition = 1;
  roll(12);
  // Full condition gives a top speed of 46 + 30 = 76.
  expect(RD.v).toBeCloseTo(76, 0);
  place = { p: 0.5, stop: true, kind: 'halt', t: 0 };
  roll(12);
  expect(RD.v).toBeLessThan(1);
  place = { p: 0.5, stop: false, kind: null, t: 0 };
  // The bell holds the train for 2.4 s, so after 2.3 s it must still stand.
  roll(2.3);
  expect(heard.filter((h) => h[1] === 'departBell')).toHaveLength(1);
  expect(RD.v).toBeLessThan(1);
  roll(2);
  expect(RD.v).toBeGreaterThan(30);
});

test('in a town the train waits for him, and pulls away before the player’s eyes', () => {
  ride();
  R.scene = 'town';
  roll(12);
  expect(RD.v).toBeLessThan(1);
  R.scene = 'ride';
  roll(0.5);
  expect(RD.v).toBeLessThan(40);
  roll(8);
  expect(RD.v).toBeGreaterThan(40);
});

test('a tunnel and a bridge wait beyond the screen, apart from each other, and one follows another only when it is passed', () => {
  const a = ride();
  beginRide(a.t0);
  place.p = 0.3;
  expect(rideAnchors(a)).toEqual({ br: null, tn: 122 + 260 + 84 });
  place.p = 0.45;
  expect(rideAnchors(a).br).toBe(466 + 268 + 80);
  place.p = 0.7;
  expect(rideAnchors(a).tn).toBe(466);
  // The window is now at 444 + 122 = 566, which is 100 past the portal at 466. With an offset of
  // 21 it is at 465, one unit short of it.
  RD.d = 466 - 122 + 100;
  expect([rideVisScn(), inTunnel(RD.d, 122), inTunnel(RD.d, 21)]).toEqual(['tunnel', true, false]);
  RD.d = 3000;
  expect(rideAnchors(a)).toEqual({ br: null, tn: null });
});

test('the picture is asked first, and a failing one is done without', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const crossing = { state: 'closed' as const, dist: 90, x: 40, eta: 2 };
  QM.Render = { rideCrossing: () => crossing, inTunnel: () => true } as unknown as typeof QM.Render;
  beginRide(1);
  expect([crossingCalc(), R.xingOwn, inTunnel(0, 0)]).toEqual([crossing, false, true]);
  QM.Render!.rideCrossing = () => {
    throw new Error('no picture');
  };
  // The question that throws counts as unanswered, so the fixed layout steps in. The array is
  // evaluated from left to right: xingOwn is read after crossingCalc has set it.
  expect([crossingCalc()?.state, R.xingOwn]).toEqual(['closed', true]);
  // A failing question is logged once and then remembered for as long as the module lives. Another
  // test here that made rideCrossing fail first would break this count.
  expect(error).toHaveBeenCalledTimes(1);
  error.mockRestore();
});

// Each distance is the crossing's place, less the window's offset of 122, less what is still to
// go. 459 lies just inside the 460 from which it is seen, and 260 already counts as closed. The
// last row has none, because odd periods carry no crossing.
test.each([
  [4800 + 300 - 122 - 459, 'approach'],
  [4800 + 300 - 122 - 260, 'closed'],
  [4800 + 300 - 122 + 20, 'passing'],
  [4800 + 300 - 122 + 250, 'open'],
  [2400 + 300 - 122, undefined],
])('at %i the crossing is %s', (d, seen) => {
  RD.d = d;
  expect(crossingCalc()?.state).toBe(seen);
});

test('horns: once before a tunnel, once for the station ahead, and one for a deer by the rails', () => {
  const a = ride({ to: 'station' });
  const horns = () => heard.filter((h) => h[0] === 'sfx' && `${h[1]}`.startsWith('horn')).map((h) => h[1]);
  roll(8);
  heard.length = 0;
  // 200 ahead of the window lies between 120 and 320, where the horn is due. It stays in that
  // range for the whole half second, so only the remembered portal prevents a second horn.
  RD.anch = { br: null, tn: Math.round(RD.d) + 122 + 200 };
  roll(0.5);
  expect(horns()).toEqual(['horn']);
  // On the way home an animal counts between 24 and 96; on the way out 60 would be too near.
  R.an.list = [{ id: 'deer', x: 60 } as (typeof R.an.list)[0]];
  roll(0.5);
  expect([horns(), R.hornWhy]).toEqual([['horn', 'hornSoft'], 'animal']);
  R.an.list = [];
  R.t = 100;
  place.p = 0.85;
  roll(0.5);
  // By now the gap between soft horns has run out again, so it is the ride's mark in horn11 that
  // keeps the arrival from being horned twice.
  R.t = 200;
  roll(0.5);
  expect([horns().length, R.hornWhy, a.data.horn11]).toEqual([3, 'arrive', a.t0]);
});

test('a talk waits until the panel before it is closed, and the status names its passenger', () => {
  const event = { kind: 'window', pid: 'granny', at: 0.3, len: 0.2, act: 'talk', state: 'wait', line: 'rs.window.1' };
  const a = ride({ pax: ['granny'], events: [event as never], talked: true });
  let open = true;
  const window = { dialogOpen: false, isOpen: () => open, isMini: () => false, playScene: () => true };
  QM.UI = window as never;
  Object.assign(QM, { t: (key: string, vars?: { who?: string }) => vars?.who ?? key });
  const told = (p: number) => {
    place.p = p;
    rideTick(a);
    return [event.state, activityInfo().id];
  };
  expect(told(0.6)).toEqual(['wait', 'ride']);
  open = false;
  window.dialogOpen = true;
  expect(told(0.65)).toEqual(['wait', 'ride']);
  window.dialogOpen = false;
  // Nobody looks out of the window in a tunnel.
  RD.anch = { br: null, tn: RD.d + 300 };
  expect(told(0.68)).toEqual(['wait', 'ride']);
  RD.anch = null;
  expect(told(0.7)).toEqual(['on', 'rideScene']);
  expect(activityInfo().label).toBe('p.granny.name');
  Object.assign(QM, { t: undefined });
  delete QM.UI;
});

test('a talk begins anew in the other window, until it was heard out', () => {
  ride();
  let strip = false;
  // The dialog takes a scene only while the strip is not in use; a refused call still counts for
  // the spy.
  const window = { dialogOpen: false, isWide: () => strip, playScene: () => !strip };
  const playScene = vi.spyOn(window, 'playScene');
  QM.UI = window as never;
  const change = (to: boolean) => {
    strip = to;
    window.dialogOpen = !to;
    R.t += 1;
    talkChangesWindow();
    return [paxLine()?.text, R.paxReply?.key, playScene.mock.calls.length];
  };
  window.dialogOpen = true;
  playOnRide({ x: { pid: 'granny', lines: ['line'], rr: 'answer' } } as Partial<JournalEntry> as JournalEntry);
  expect(change(false)).toEqual([undefined, undefined, 1]);
  change(true);
  expect(change(true)).toEqual(['line', 'answer', 2]);
  expect(change(false)).toEqual([undefined, undefined, 3]);
  window.dialogOpen = false;
  talkChangesWindow();
  expect(change(true)).toEqual([undefined, undefined, 3]);
  delete QM.UI;
});

test.each(['view', 'brk'])('he gets out where the land is open, or not at all: %s', (kind) => {
  const stops = [0.3, 0.5].map((p) => ({ p, kind, on: false, dur: 0 }));
  const a = ride({ stops, talked: true });
  beginRide(a.t0);
  RD.d = 1000;
  const at = (p: number, tunnel: number | null) => {
    RD.anch = { br: null, tn: tunnel };
    // beginStops reckons the way from the clock, not from the replaced rideProg, so the clock has
    // to move here.
    state.gt = a.t0 + p * rideLen(a);
    rideTick(a);
    // A stop given up is marked on as well, but keeps its length of 0; one that really began has a
    // length.
    return stops.map(({ on, dur }) => on && dur > 0);
  };
  expect(at(0.31, 1250)).toEqual([false, false]);
  // The first stop has waited up to the place of the second, 0.5, and is given up. The second now
  // waits in its turn and moves along to 0.51.
  expect(at(0.51, 1250)).toEqual([false, false]);
  expect(at(0.52, null)).toEqual([false, true]);
  expect(stops[1].p).toBeCloseTo(0.51);
});

test('the running sound hears only what has changed', () => {
  const reports: unknown[] = [];
  QM.Audio = { train: (report) => void reports.push(report) } as AudioApi;
  ride();
  R.xing = { state: 'approach', dist: 200, x: null };
  R.xingEta = 4.04;
  trainSound(50, true);
  // Speed is compared in steps of four: 50 and 51 both round to 13, so the second call reports
  // nothing.
  trainSound(51, true);
  expect(reports).toEqual([expect.objectContaining({ speed: 50, crossing: 'approach', crossingEta: 4 })]);
  trainSound(0, false);
  trainSound(0, false);
  expect(reports).toHaveLength(2);
  expect(reports[1]).toMatchObject({ scenery: null, crossing: null, progress: null });
});
