// A building site from the cart to the ribbon: its plan and piles, the robot's work, the neighbours, and what an absence leaves.
import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { forgetFormerGame } from '../../../core/new-game';
import { QM } from '../../../core/qm';
import type { SiteRecord } from '../../../core/records/state';
import { phaseAt, V16 } from '../../../data/sites';
import { holidayX } from '../../holidays/place';
import { Game } from '../../index';
import { R, state } from '../../records';
import { chance, minuteAt, playedGame } from '../../testing';
import { live, play } from '../../testing-live';
import { site16, site22 } from './active';
import { open16, phase16 } from './phases';
import { pileB16, piles16, take16 } from './piles';
import { type SiteKind, sd16 } from './plan';
import { plan16 } from './steps';

const tools = () => Game.debug;
const site = () => Game.view().station!.site;

// The expected places can be worked out by hand: piles stand 7 apart, stepping toward the middle,
// and the cart comes 9 beyond the place after the last pile. For house1 that is 112 - 5 * 7 - 9 =
// 68. A kind with a count of 0 takes no place, so the water_tower, which has neither planks nor
// logs, begins with stone.
test.each<[SiteKind, string, string, number, number]>([
  ['building', 'platform', 'plank 3@74, log 1@67, stone 2@60, paint 2@53', 81, 37],
  ['building', 'house1', 'plank 4@112, log 2@105, stone 2@98, tile 4@91, paint 2@84', 119, 68],
  ['building', 'water_tower', 'stone 3@150, tile 3@143, paint 2@136', 157, 120],
  ['ward', 'stone_lantern', 'stone 5@100, paint 1@93', 107, 77],
  ['ward', 'shrine_big', 'plank 4@54, log 2@61, stone 3@68, tile 8@75, paper 3@82, paint 1@89', 47, 105],
])('the site of the %s %s has its piles in their places', (kind, id, piles, saw, cart) => {
  const plan = sd16(kind, id)!;
  expect(plan.kinds.map((k) => `${k} ${plan.base[k]}@${plan.piles[k]!.x}`).join(', ')).toBe(piles);
  expect([plan.saw.x, plan.cart.x]).toEqual([saw, cart]);
});

// The answer depends on the calls before it: with no building under way, the place is 27 in one
// case and 138 in the other, whichever it was last. So the three calls must stay in this order.
test.each([
  ['platform', 'garden', 27, 138],
  ['garden', 'depot', 138, 27],
])('a holiday’s things stay clear of the %s, and make room for the %s', (first, next, x, then) => {
  playedGame();
  forgetFormerGame();
  state.station!.cur = first;
  const before = holidayX();
  state.station!.cur = null;
  const between = holidayX();
  state.station!.cur = next;
  expect([before, between, holidayX()]).toEqual([x, x, then]);
});

test('a pile grows with the delivery, is filled at its end, and is spared for later phases', () => {
  const house = sd16('building', 'house1')!;
  // Half way through the walls the house's plank pile may hold 0 to 2 of its 4.
  expect({ ...pileB16(house, 'plank', { phase: 'walls', i: 4, inner: 0.5 }) }).toMatchObject({ lo: 0, hi: 2 });
  const o: SiteRecord = { st: 'build', p: 0.04 };
  piles16(o, house);
  expect(o.pl).toMatchObject({ plank: 2, stone: 1 });
  o.p = 0.08;
  piles16(o, house);
  expect(o.pl).toMatchObject({ plank: 4, stone: 2, tile: 4 });
  // The record still holds the full piles of 0.08. At 0.17 only two of the four planks may go, the
  // tiles are all kept for the roof, and a house without paper has none to give.
  o.p = 0.17;
  const here = { kind: 'building', id: 'house1', o, sd: house, done: false, second: false } as const;
  expect(Array.from({ length: 4 }, () => take16(here, 'plank', 'pile'))).toEqual([true, true, false, false]);
  expect([take16(here, 'tile', 'pile'), take16(here, 'paper', 'pile')]).toEqual([false, false]);
});

describe('what he plans', () => {
  const steps = (id: string, p: number, nature: object = {}) => {
    playedGame();
    // A draw of 0.9 misses both the 0.5 for tea and the 0.35 for a closing look, so the plan holds
    // nothing but the steps of the phase itself.
    chance(0.9);
    Object.assign(state.robot, { brave: 0, kind: 0 }, nature);
    state.station!.cur = id;
    const o: SiteRecord = { st: 'build', p };
    state.station!.b[id] = o;
    piles16(o, sd16('building', id)!);
    return plan16(site16('building')!).map(({ s, item, high }) => `${s} ${item ?? ''}${high ? ` ${high}` : ''}`.trim());
  };
  // A height of 0 is left out of the text, which is why the second brush at 0.9 has no number.
  // Above 30, brave raises the hammering of the frame from 0.4 to 1 and the first brush from 0 to
  // 0.5; below -30 each measuring comes twice. At 0.95 the phase is already open but the site
  // isn't done, hence flags and no ribbon.
  it.each([
    ['house1', 0, {}, 'fetch plank, carry plank, fetch plank, carry plank'],
    [
      'house1',
      0.1,
      { brave: -40 },
      /^measure tape, measure tape, hammer stake, .*fetch stone, carry stone, hammer stone$/,
    ],
    ['house1', 0.2, {}, 'fetch plank, carry plank, measure tape, saw saw, carry plank'],
    ['water_tower', 0.2, {}, 'fetch stone, carry stone, measure tape, hammer chisel, carry stone'],
    ['house1', 0.35, { brave: 40 }, 'fetch log, carry log, lift log, hammer hammer 1, hammer hammer 1'],
    ['water_tower', 0.5, {}, 'fetch stone, carry stone, hammer hammer, hammer hammer'],
    ['house1', 0.7, {}, 'fetch tile, carry tile, tile tile 0.7, fetch tile, carry tile, tile tile 0.7'],
    ['bridge', 0.7, {}, 'measure tape, hammer top 0.6'],
    ['house1', 0.9, { brave: 40 }, 'fetch paint, carry paint, brush paint 0.5, brush paint'],
    ['house1', 0.95, {}, 'hammer flag, hammer flag, admire'],
  ])('at %s, %d done, as %o', (id, p, nature, wanted) => {
    expect(steps(id, p, nature).join(', ')).toEqual(wanted instanceof RegExp ? expect.stringMatching(wanted) : wanted);
  });
});

describe('while the player watches', () => {
  let heard: string[] = [];
  beforeEach(() => {
    play({ settled: true });
    for (let i = 0; i < 5; i++) tools().resident();
    Object.assign(state, { day: 12, gt: minuteAt(12, 12), pending: [] });
    // These seconds pass before the recorder is put in place below, so their sounds don't get into
    // the list.
    live(20);
    heard = [];
    // A sound with an argument is kept as id:arg, such as hammer:1, and one without as the bare
    // id, such as ribbon.
    QM.Audio = { sfx: (id: string, arg?: unknown) => heard.push(arg === undefined ? id : `${id}:${arg}`) } as never;
  });
  afterEach(() => {
    QM.Audio = undefined;
  });

  it('he works through all phases, every blow is heard as it lands, and the neighbours cheer at the ribbon', () => {
    tools().siteDemo('tea_house', 0);
    // Journal entries up to this id are older than the work that is watched, and are left out
    // below.
    const first = state.jid;
    expect(site()).toMatchObject({ phase: 'deliver', cart: { left: 13 }, helpers: [], saw: null });
    const saved = state.station!.b.tea_house;
    const counts = new Map<string, number[]>();
    for (const phase of V16.PHASES) {
      const p = saved.p;
      const unheard = () => {
        // The clock may run; this phase still lasts.
        saved.p = p;
        const { job } = R.robot;
        return job?.step === 'hammer' && job.struck === 0 && !heard.at(-1)?.startsWith('hammer:');
      };
      expect(live(40, unheard, 0.1)).toBe(false);
      expect(site()!.phase).toBe(phase);
      for (const { kind, n } of site()!.piles) counts.set(kind, [...(counts.get(kind) ?? []), n]);
      // The carter is there exactly as long as something is left on the cart.
      if (phase === 'deliver') expect(site()!.helpers.some(({ id }) => id === 'carter')).toBe(site()!.cart!.left > 0);
      // The last phase isn't pushed on here: the step out of it finishes the site, and that is
      // tested on its own below.
      if (phase !== 'open') tools().siteNext();
    }
    for (const left of counts.values()) {
      // The first count is from the delivery, when piles still grow. From then on a pile may only
      // stay or shrink, and it has to be used up by the open phase.
      expect(left.slice(1)).toEqual(left.slice(1).sort((a, b) => b - a));
      expect(left.at(-1)).toBe(0);
    }
    const sounds = heard.map((id) => id.split(':')[0]);
    expect(sounds).toEqual(expect.arrayContaining(['plank', 'saw', 'hammer', 'tile', 'brush']));
    // The newest entry comes first, so the roof stands before the frame. While the player watches,
    // just these two phases are told, unlike in an absence.
    expect(state.journal.filter(({ id, key }) => id > first && key.startsWith('j16.')).map(({ key }) => key)).toEqual([
      'j16.roof',
      'j16.frame',
    ]);

    // The site is finished in the middle of a hammer step, so he has to leave his old work before
    // he can cut the ribbon.
    expect(live(60, () => R.robot.job?.step === 'hammer')).toBe(true);
    expect(tools().siteNext()).toBe('done');
    expect(heard).not.toContain('ribbon');
    // The snip is heard 0.62 of the way through a step of 3 seconds, so 1.86 seconds after he
    // begins it, and not at the moment when the site is finished.
    expect(live(14, () => heard.includes('ribbon'))).toBe(true);
    expect(site()).toMatchObject({ phase: 'open', done: true, pt: 1, piles: [], cart: null, saw: null });
    expect(site()!.helpers.map(({ act }) => act)).toEqual(['cheer', 'cheer', 'cheer', 'cheer']);
    // Once the opening is over the site leaves the view. The ribbon must have sounded once only,
    // although he may plan several rounds meanwhile: the rib flag keeps it out of the later ones.
    live(17);
    expect([site(), heard.filter((id) => id === 'ribbon')]).toEqual([null, ['ribbon']]);
  });

  it('he comes down from the scaffold before he walks away', () => {
    tools().siteDemo('tea_house', 0.7);
    state.robot.brave = 60;
    let top = 0;
    let at = R.robot.x;
    // True when he has moved sideways since the last look while more than 0.2 up. It also keeps
    // the greatest height seen, so it has to be called on every look.
    const slides = () => {
      const high = R.robot.hy ?? 0;
      const moved = Math.abs(R.robot.x - at) > 0.01;
      top = Math.max(top, high);
      at = R.robot.x;
      return moved && high > 0.2;
    };
    // He may have something else in mind first.
    expect(live(300, () => slides() || top === 1)).toBe(true);
    // A slide would have ended the wait above as well, so the height itself must be checked. Being
    // brave, he lays tiles at 1 instead of 0.7.
    expect(top).toBe(1);
    expect(live(40, slides)).toBe(false);
  });

  it('a second site is the neighbours’ own, and nobody helps at both', () => {
    tools().siteDemo('tea_house', 0.5);
    const { b } = state.station!;
    b.bathhouse = { st: 'build', p: 0.35 };
    state.station!.cur2 = 'bathhouse';
    const seen = new Set<string | null>();
    // Both sites are set back to their progress on each look, or they would grow out of their
    // phases during the 900 seconds. The second site may have two helpers at most, and none who is
    // also in the first list.
    const tooMany = () => {
      b.tea_house.p = 0.5;
      b.bathhouse.p = 0.35;
      const [ours = [], theirs = []] = [R.h16, R.h22].map((all) => all?.list.map(({ id }) => id));
      for (const { act, hold } of R.h22?.list ?? []) seen.add(act).add(hold);
      return theirs.length > 2 || theirs.some((id) => ours.includes(id));
    };
    expect(live(900, tooMany, 0.1)).toBe(false);
    const { sites } = Game.view().station!;
    expect(sites.map(({ id, second }) => [id, second])).toEqual([
      ['tea_house', false],
      ['bathhouse', true],
    ]);
    expect([...seen]).toEqual(expect.arrayContaining(['carry', 'hold', 'log']));
    expect(site22()!.second).toBe(true);
  });

  it('a ward has its site too, and it is the one he works at', () => {
    tools().siteDemo('torii_small', 0.2);
    expect(live(60, () => R.robot.job?.step === 'saw')).toBe(true);
    expect(site()).toMatchObject({ kind: 'ward', id: 'torii_small', phase: 'cut' });
  });
});

// Progress jumps from 0.2 to 0.7 to 0.99, yet the phases in between are told too. Those that a
// site doesn't have are passed over: the platform has no walls and no roof, the lantern also no
// cut and no frame.
test.each<[SiteKind, string, string]>([
  ['building', 'house1', 'deliver layout cut frame walls roof paint'],
  ['building', 'platform', 'deliver layout cut frame paint'],
  ['ward', 'stone_lantern', 'deliver layout paint'],
])('in an absence every phase that the %s %s has is told, in order, and no ribbon waits', (kind, id, phases) => {
  playedGame();
  const o: SiteRecord = { st: 'build', p: 0 };
  phase16(kind, id, o);
  // The flag is shared by all tests, so it is taken back before the first expectation that could
  // fail.
  R.catching = true;
  for (const p of [0.2, 0.7, 0.99]) phase16(kind, id, Object.assign(o, { p }));
  const opened = open16(kind, id);
  R.catching = false;
  expect(opened).toBe(false);
  const told = state.journal.map(({ key }) => key.slice(4)).reverse();
  expect(told.join(' ')).toBe(phases);
  expect(phaseAt(o.p).phase).toBe('open');
});

// A phase is told when it is over: 0.7 lies in the roof phase, so the walls are the last entry.
// Unlike in the absence above, a ribbon can wait here, but only if the scene is the station.
test('what a site comes to while he is away is told, and the neighbours cut its ribbon', () => {
  playedGame();
  state.act = { id: 'ride', t0: state.gt, dur: 60, town: 'kyoto', data: {} };
  const o: SiteRecord = { st: 'build', p: 0 };
  for (const p of [0, 0.2, 0.7]) phase16('building', 'house1', Object.assign(o, { p }));
  expect(state.journal.map(({ key }) => key).reverse()).toEqual(
    ['deliver', 'layout', 'cut', 'frame', 'walls'].map((phase) => `j16.${phase}`),
  );
  const opens = (scene: typeof R.scene) => {
    R.scene = scene;
    return open16('building', 'house1');
  };
  expect([opens('station'), opens('ride')]).toEqual([true, false]);
});
