/*
 * Passes small views through the per-frame station and town code and checks what it leaves in the
 * shared records CHORE, F13 and ARC13. These records, and the clocks that time the fades, outlive
 * a single test, so the hooks reset the chore list and the darkness while a helper moves time
 * forward. Moments close together count as watched and show gradual change; after a long gap the
 * change is complete at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../../art/surface';
import { CONFIG } from '../../../../core/config';
import { env } from '../../../light/env';
import { enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import type { TownFigure } from '../../../town/wide/people';
import { CHORE } from '../../../traces';
import { depthSet, mapX, WIDE, WM } from '../../metrics';
import { choreDraw } from '../../station/chores/draw';
import { stationLayout } from '../../station/layout';
import { ARC13, arcAnim, arcTownPush } from './person';
import { v13StationAdd } from './platform';
import { F13 } from './set';

const { dark } = env;
// The darkness is zeroed because takeHoliday lights the things above 0.45 whatever the view says.
beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  stationLayout(quietView());
  Object.assign(WM, { sc: 'station', ax0: 212, aw: 300, f0: 79, f1: 97 });
  enterWide(640, 100);
  depthSet(97, 79);
  CHORE.n = 0;
  env.dark = 0;
});
afterEach(() => {
  leaveWide();
  env.dark = dark;
});

const episode = (anim: string, t: number, at = 'station') => ({ arc: 'aoi', at, anim, t, look: null });
/** From one picture to the next nobody looks on, unless a time is given. */
let now = 100;
/**
 * The jump of ten seconds makes setOut finish at once, so a holiday is fully there after one call.
 * A time in `more` wins, as it is spread last. Only the first CHORE.n entries belong to the frame.
 */
const station = (more: object) => {
  now += 10;
  const view = quietView({ t: now, scene: 'station', season: 'autumn', station: {}, ...more });
  v13StationAdd(view, 0.03);
  return CHORE.list.slice(0, CHORE.n).map(({ p, i }) => `${p.id} ${i}`);
};

it('every holiday is painted, lit and unlit, and moves or stands', () => {
  const complain = vi.spyOn(console, 'error');
  for (const fest13 of ['setsubun', 'hanami', 'tanabata', 'obon', 'tsukimi', 'shichigosan', 'omisoka']) {
    for (const lit of [false, true]) {
      CHORE.n = 0;
      // The holiday's name comes from the station's record; the view's own fest13 gives only the
      // light here.
      expect(station({ station: { fest13 }, fest13: { lit } })).toEqual(['fest13 90']);
      const x = new Surface(640, 100).getContext();
      choreDraw(x, CHORE.list[0], 2);
      expect((x.canvas as Surface).px.filter(Boolean).length, fest13).toBeGreaterThan(100);
    }
  }
  expect(complain).not.toHaveBeenCalled();
});

it('its things are set out and cleared away little by little in the player’s sight, else at once', () => {
  const shown = (t: number, fest13: string | null) => {
    station({ t, station: { fest13 } });
    return `${F13.f} ${F13.k}`;
  };
  // Setting out starts at -1.5 / 2 = -0.75 and gains 0.5 / 2 = 0.25 in each half second. Up to 0
  // nothing is seen yet.
  expect([shown(10, null), shown(10.5, 'obon'), shown(11, 'obon')]).toEqual([' 1', 'obon -0.75', 'obon -0.5']);
  // Clearing away has no such wait: half a second takes 1 to 0.75. The name stays until k reaches
  // 0, then k returns to 1 for the empty day.
  expect([shown(20, 'obon'), shown(20.5, null), shown(30, null)]).toEqual(['obon 1', 'obon 0.75', ' 1']);
});

it('its things hide him neither at the cab nor while he sleeps', () => {
  for (const cars of [['loco'], ['loco', 'passenger'], ['loco', 'passenger', 'lounge', 'cargo']]) {
    // Emptied for each train, so that the first entry is the one just added.
    CHORE.n = 0;
    station({ station: { fest13: 'obon' }, trainState: { cars, upgrades: [] } });
    expect(Math.abs(CHORE.list[0].X - mapX(CONFIG.LAYOUT.hutX))).toBeGreaterThan(30);
  }
});

it('its lights come on with the evening, or with the dark', () => {
  station({ station: { fest13: 'obon' }, fest13: { lit: false } });
  expect(F13.lit).toBe(false);
  env.dark = 0.5;
  station({ station: { fest13: 'obon' }, fest13: { lit: false } });
  expect(F13.lit).toBe(true);
});

// At 0.95 the two kinds part: a talker goes on talking, while a listener has passed 0.94 and
// waves.
it.each([
  ['talk', 0.04, 'bow'],
  ['talk', 0.95, 'talk'],
  ['listen', 0.05, 'bow'],
  ['listen', 0.5, 'idle'],
  ['listen', 0.95, 'wave'],
] as const)('who comes to %s is seen, at %s, to %s', (anim, t, seen) => {
  expect(arcAnim({ anim, t })).toBe(seen);
});

it('the person of a story stands where the game says, on the platform or in the street of that town', () => {
  const person = { x: 90, z: 0.44, dir: -1, walks: false };
  expect(station({ arc13: { ...episode('talk', 0.5), person } })).toEqual(['arc13 92']);
  expect(ARC13).toMatchObject({ x: 90, z: 0.44, dir: -1, anim: 'talk' });
  // An episode without a person adds nothing, which shows only if the earlier entry is gone.
  CHORE.n = 0;
  expect(station({ arc13: { ...episode('talk', 0.5), person: null } })).toEqual([]);
  const arc13 = { ...episode('listen', 0.5, 'kyoto'), person: { ...person, walks: true } };
  expect(station({ arc13 })).toEqual([]);
  const push = (id: string) => {
    const list: TownFigure[] = [];
    arcTownPush(quietView({ arc13, town: { id } }), list);
    return list;
  };
  // Only the town named by the episode gets the figure. Its walking overrides the listener's pose,
  // and column 90 becomes 362 through mapX.
  expect([push('nara'), push('kyoto')]).toMatchObject([[], [{ kind: 'arc13', x: 362, z: 0.44, anim: 'walk' }]]);
});

it('the person of a story joins him little by little in the street, and takes leave before the episode is over', () => {
  const person = { x: 90, z: 0.44, dir: -1, walks: false };
  const seenAt = (t: number, part: number | null) => {
    const list: (TownFigure & { al?: number })[] = [];
    const arc13 = part === null ? null : { ...episode('talk', part, 'kyoto'), person };
    arcTownPush(quietView({ arc13, town: { id: 'kyoto' }, t }), list);
    return list[0]?.al;
  };
  // A first frame without an episode sets the clock to 40 with nobody there; the fade is 0.8
  // seconds long, so 0.4 seconds later half is seen.
  seenAt(40, null);
  expect(seenAt(40.4, 0)).toBeCloseTo(0.5);
  expect(seenAt(41, 0.5)).toBe(1);
  // At 0.99 the leave has begun: 0.6 of 0.8 seconds are gone, and a quarter is left.
  expect(seenAt(41.6, 0.99)).toBeCloseTo(0.25);
});
