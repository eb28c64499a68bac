// The director of moments: what he shows in hours of watching, when his clocks stand still, and that nothing comes again too soon.
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity, DirectorState, RideBeat } from '../../core/records/state';
import type { SideCard } from '../../ui/api';
import { catchUp } from '../clock/away';
import { rate } from '../clock/pace';
import { seasonKey } from '../clock/season';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { rev21S } from '../revival/stages';
import { setAct } from '../robot/activity/begin';
import { d20S } from '../robot/speech';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { startRide } from '../trips/departure';
import { d20BigKinds } from './fitting';
import { d20Quiet } from './quiet';
import { d20Pick } from './record';
import { d20Beats } from './ride-beats';
import { setSky } from './sky';
import { bubbles, tellTale } from './tales';

/**
 * Day 3 at noon, which keeps the hour clear of the late evening that one of the tests below sets
 * on purpose.
 */
const NOON = minuteAt(3, 12);

/** He rests at the station, his train behind him. */
function noonAtHome(): void {
  // Nearly every test leans on this start: an empty queue for today, a long rest and the station
  // in view. Tests that need another hour, scene or sky change it after this has run.
  Object.assign(state, { day: 3, gt: NOON, invite: { st: 'done', d: 1 } });
  state.today!.queue = [];
  setScene('station');
  setAct('rest', 1200);
  live(60, () => R.train?.state === 'park');
}

// A fresh game for each test, so counters, logs and the marks of what was seen begin anew and no
// test depends on the one before.
beforeEach(() => {
  play({ settled: true });
  noonAtHome();
});
// QM is one object shared by the whole module graph, so a window or main object that a test puts
// there would still answer in the next one.
afterEach(() => {
  QM.UI = QM.Main = undefined;
});

it('a card names the story that he begins, for as long as one is where he tells it', () => {
  let card: SideCard | undefined;
  QM.UI = { sideCard: (shown: SideCard) => (card = shown) } as never;
  tellTale('fields.0');
  // Only a card of kind v11 carries `during`. With any other kind, or with no card, this stays
  // undefined and the check for true below fails.
  const during = card?.kind === 'v11' ? card.during : undefined;
  const announced = () => during?.();
  // The queue is sorted by time, so its first entry is the first bubble; it is due half a second
  // after the tale begins.
  expect(R.d20!.q[0].at - R.t).toBeCloseTo(0.5);
  expect(announced()).toBe(true);
  // Only the scene changes here, while the bubbles still wait in the queue. The card has to notice
  // by itself that the story is no longer told where he is.
  setScene('ride');
  expect(announced()).toBe(false);
});

it('two hours of watching bring big moments, and quiet ones in between', () => {
  state.settings.speed = 60;
  for (let minute = 0; minute < 120; minute++) {
    // The condition is never true, so each round runs its full time instead of ending early.
    live(60, () => false, 0.1);
    state.pending = [];
  }
  // These are the saved counts, which d20Log raises by one for each moment shown. The log itself
  // drops its oldest entry beyond 200, so it would be no reliable count.
  const { big, quiet } = d20S().n;
  expect(big).toBeGreaterThanOrEqual(3);
  expect(quiet).toBeGreaterThanOrEqual(15);
  // The log holds times rounded down to whole seconds, so a difference between two entries can
  // come out up to a second off the real gap.
  const at = R.d20!.log.filter(({ layer }) => layer === 'big').map(({ t }) => t);
  for (let i = 1; i < at.length; i++) expect(at[i] - at[i - 1]).toBeGreaterThanOrEqual(839);
});

// Each row brings about one single reason to pause, and any one of them has to be enough.
it.each<[string, () => void]>([
  ['a panel is open', () => Object.assign(QM, { UI: { isOpen: () => true } })],
  ['the window is hidden', () => Object.assign(QM, { Main: { hidden: () => true } })],
  ['he sleeps', () => setAct('sleep', 600)],
  ['it is late', () => Object.assign(state, { gt: minuteAt(3, 20.6) })],
  ['the player looks into the train', () => Object.assign(R, { carMode: true })],
])('his clocks stand still while %s', (_, stop) => {
  // The two numbers are copied out before the pause begins; the same record is read again after 20
  // seconds and must show exactly these values.
  const { bt, qt } = d20S();
  // A missing clock fails here, because undefined is not greater than 100. Without this check two
  // missing clocks would count as standing still.
  expect([bt, qt].every((t) => t! > 100)).toBe(true);
  stop();
  live(20);
  expect(d20S()).toMatchObject({ bt, qt });
});

it('shows each once before any comes again, and never the last one twice in a row', () => {
  const ids = ['a', 'b', 'c', 'd'];
  for (let round = 0, last = ''; round < 20; round++) {
    // Four picks from four ids use up the pool, so each round must show all of them, in whatever
    // order.
    const shown = ids.map(() => d20Pick('test', ids)!);
    expect([...shown].sort()).toEqual(ids);
    // The first pick of a new round finds every id marked, wipes the marks and leaves out the last
    // one shown. If a round ended with c, the next begins with a, b or d.
    expect(shown[0]).not.toBe(last);
    last = shown[3];
  }
  // An empty pool gives null. A pool of one has nothing else to offer, so there the rule against
  // repeating gives way.
  expect([d20Pick('test', []), d20Pick('one', ['x']), d20Pick('one', ['x'])]).toEqual([null, 'x', 'x']);
});

it('completes an older record in place', () => {
  // An older record has bags but neither `seen` nor `n`. Both are filled in with empty values,
  // while the bag keeps its count and its queue.
  state.dir20 = { bags: { x: { n: 2, q: [1], l: 0 } } } as unknown as DirectorState;
  expect(d20S()).toEqual({ bags: { x: { n: 2, q: [1], l: 0 } }, seen: {}, n: { big: 0, quiet: 0 } });
});

describe('what fits', () => {
  // The kinds are sorted, so the lists below say what is possible and nothing about order or
  // weight.
  const kinds = () => Object.keys(d20BigKinds()).sort();

  // Each row changes one thing against the quiet hour of the first row. Somebody on the platform
  // rules out both guest and pass, since these two need it empty; his speaking rules out only the
  // tale.
  it.each<[string, () => void, string[]]>([
    ['in a quiet hour at home', () => {}, ['find', 'guest', 'pass', 'rare', 'tale', 'wx']],
    [
      'with somebody on the platform',
      () => R.passengers.push({ id: 'granny' } as never),
      ['find', 'rare', 'tale', 'wx'],
    ],
    ['while he speaks', () => Object.assign(R.robot, { talk: '…' }), ['find', 'guest', 'pass', 'rare', 'wx']],
    ['without any city seen', () => Object.assign(state, { stamps: {} }), ['find', 'pass', 'rare', 'tale', 'wx']],
    [
      'once the merchant and the weather have been',
      () => Object.assign(state.today!, { m11: 1, wx20: 1 }),
      ['find', 'guest', 'pass', 'tale'],
    ],
    [
      'under a wet sky',
      () => Object.assign(state.today!, { weather: 'rain' }),
      ['find', 'guest', 'pass', 'rare', 'tale'],
    ],
  ])('%s', (_, change, expected) => {
    // This common ground is laid before the row's change, so a row that sets the weather, the
    // stamps or his speech has the last word.
    state.stamps.kyoto = 1;
    state.today!.weather = 'clear';
    R.robot.talk = null;
    change();
    expect(kinds()).toEqual(expected);
  });

  it.each<[string, () => void]>([
    ['once some has fallen', () => Object.assign(state.v7, { cover: 0.2 })],
    ['twice a winter', () => Object.assign(rev21S().wx, { firstsnow: seasonKey() })],
  ])('no first snow %s', (_, change) => {
    state.debugSeason = 'winter';
    state.today!.weather = 'clear';
    state.v7.cover = 0;
    // The whole wx kind may be missing when no weather moment fits, and that counts as no snow.
    const comes = () => d20BigKinds().wx?.includes('wx:snow') ?? false;
    // Snow has to be possible first, otherwise the check after the change would prove nothing.
    expect(comes()).toBe(true);
    change();
    expect(comes()).toBe(false);
  });

  it('no stop for the view in fog, none like one that was, and none near the end', () => {
    const a = startRide('station', 'hakone');
    setScene('ride');
    // One stretch of coast covers the whole way, so the scenery is the same wherever the ride
    // stands.
    a.data.segs = [{ id: 'coast', p0: 0, p1: 1 }];
    // Both names hold the same empty array. The stops get an array of their own further down, so
    // the events stay empty.
    a.data.events = a.data.stops = [];
    // The ride's progress follows from the game clock: 0.3 of its duration after departure, and
    // 0.8 further down.
    state.gt = a.t0 + 0.3 * a.dur;
    const stops = () => d20BigKinds().stop;
    state.today!.weather = 'clear';
    expect(stops()).toEqual(['stop:signal', 'stop:view', 'stop:halt']);
    state.today!.weather = 'fog';
    a.data.stops = [{ p: 0.05, kind: 'halt', on: true, dur: 0 }];
    // Fog takes away the view and the earlier halt takes away another halt, which leaves the
    // signal.
    expect(stops()).toEqual(['stop:signal']);
    state.gt = a.t0 + 0.8 * a.dur;
    // The kind is absent altogether near the end, not present with an empty list.
    expect(stops()).toBeUndefined();
  });
});

it('a crowd of animals keeps others away, but neither leaves nor poses', () => {
  state.today!.weather = 'clear';
  // Six animals are exactly the number at which d20Quiet no longer counts the picture as roomy.
  R.an.list = Array.from({ length: 6 }, () => ({ id: 'deer' }) as never);
  R.robot.talk = R.v12.em = null;
  const seen = new Set<string | null>(
    Array.from({ length: 12 }, () => {
      // A pose leaves its gesture in `em`, and while one is there no further pose is offered, so
      // it is cleared before each call.
      R.v12.em = null;
      // The wish for a critter does not fit, so the call falls back to the usual pick. That shows
      // each kind once before repeating, and twelve calls are more than there are kinds.
      return d20Quiet('critter');
    }),
  );
  for (const kind of ['bird', 'critter', 'butterfly']) expect(seen.has(kind)).toBe(false);
  expect([...seen]).toEqual(expect.arrayContaining(['leaf', 'hum', 'pose:stretch']));
});

it('tells a long tale in several bubbles, by whole sentences', () => {
  // Short sentences share a bubble, and a closing quotation mark stays with the sentence that it
  // ends.
  expect(bubbles('One is short. “So is two!” Three is a good deal longer than either of them was. Four.')).toEqual([
    'One is short. “So is two!”',
    'Three is a good deal longer than either of them was. Four.',
  ]);
  // Japanese sentences end without a space after the mark, so the split cannot rely on one.
  expect(bubbles('田んぼに五分立っていた。トンボがわたしを杭だと思った。直さなかった。')).toEqual([
    '田んぼに五分立っていた。トンボがわたしを杭だと思った。',
    '直さなかった。',
  ]);
  // Text without any end mark must come back whole and not be lost.
  expect(bubbles('no marks')).toEqual(['no marks']);
});

describe('on a long ride', () => {
  it('something happens every few minutes, and it stops once', () => {
    state.settings.speed = 60;
    // The plan is drawn by chance, so one ride would prove little.
    for (let i = 0; i < 20; i++) {
      const a = startRide('station', 'hakone');
      const { beats20 = [], events = [], stops = [], pax = [] } = a.data;
      expect(stops.length).toBeGreaterThanOrEqual(1);
      if (!pax.length) expect(events).toEqual([]);
      // The same marks that d20RidePlan fills the gaps between, now together with what it put
      // there.
      const at = [0.03, ...stops.map(({ p }) => p), ...[...beats20, ...events].map((one) => one.at), 0.97];
      if (pax.length) at.push(CONFIG.CITY_TRIPS.rideTalkAt);
      at.sort((one, other) => one - other);
      const seconds = a.dur / rate();
      // Positions are shares of the ride, so a gap becomes real seconds by way of the ride's
      // length.
      for (let k = 1; k < at.length; k++) expect((at[k] - at[k - 1]) * seconds).toBeLessThan(305);
    }
  });

  it('a moment of his own waits for a scene to end, however long, and a stop ends it', () => {
    const beat: RideBeat = { kind: 'tea', at: 0.3, len: 0.01, state: 'wait' };
    const scene = { state: 'on' };
    const a = { data: { beats20: [beat], events: [scene] } } as unknown as Activity;
    const at = (p: number, stop = false) => d20Beats(a, { p, stop, kind: null, t: 0 });
    // While the scene is on, each time the beat falls due it moves to 0.012 ahead: at 0.3 to
    // 0.312, at 0.315 to 0.327, and so on.
    for (let p = 0.3; p < 0.5; p += 0.005) at(p);
    expect(beat.state).toBe('wait');
    scene.state = 'done';
    // The beat was last put off to about 0.507, so at 0.52 it is only slightly late and still
    // plays. Had it kept its place at 0.3, it would count as missed, since it may be late by 0.05
    // at most.
    at(0.52);
    expect(beat.state).toBe('on');
    at(0.522, true);
    expect(beat.state).toBe('done');
  });
});

it('a weather moment never lasts through an absence', () => {
  setSky('firstsnow');
  expect(state.today!.weather).toBe('snow');
  catchUp(3600000);
  // The live record outlasts the absence, but the sky moment in it must be over.
  expect(R.d20!.wx).toBeNull();
});
