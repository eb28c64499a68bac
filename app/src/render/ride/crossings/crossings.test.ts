// The crossing's states by distance: bells, horn and barriers go by them, in both layouts.
import { beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { forgetFormerGame } from '../../../core/new-game';
import { H, leaveWide } from '../../surface';
import { tallBox } from '../../tall/extension/box';
import { quietView } from '../../testing';
import { fromBeyond } from './draw';
import { crossingState, rideCrossing, XING } from './state';

const view = quietView({ ride: {} });
const LENGTH = 100;
/** The crossing `dist` pixels before the train's front. */
const seenAt = (dist: number, home = false, of = view) => crossingState(of, 60 + LENGTH + dist, 60, LENGTH, home);

beforeEach(() => {
  forgetFormerGame();
  vi.spyOn(performance, 'now').mockReturnValue(1000);
});

it.each([
  [262, null, 0, 0],
  [261, 'open', 0, 0],
  [260, 'approach', 0, 0],
  [205, 'approach', 0.5, 0],
  [150, 'closed', 1, 0],
  [0.5, 'closed', 1, 0],
  [0, 'passing', 1, 0],
  [-100, 'passing', 1, 0],
  [-130, 'open', 0.5, 0],
  [-236, 'open', 0, 0.5],
])('%d pixels before the front it is %s', (dist, state, g, u) => {
  // Far left in the picture, it is still there until it has left it.
  crossingState(view, 600, 600 - LENGTH - dist, LENGTH, false);
  expect([XING.state, XING.g, XING.u]).toEqual([state, g, u]);
  expect(rideCrossing()?.state ?? null).toBe(state);
  expect(XING.flash).toBe(!!state && state !== 'open');
});

it('a fast train is announced sooner, with the time that is left', () => {
  XING.v = 100;
  seenAt(269);
  expect(rideCrossing()).toMatchObject({ state: 'approach', gate: 0, dist: 269, eta: 2.69 });
  XING.v = 2;
  seenAt(200);
  expect(rideCrossing()?.eta).toBeUndefined();
  seenAt(-1);
  expect(rideCrossing()?.eta).toBe(0);
});

it('measures how fast it comes nearer, but no jump', () => {
  const now = vi.spyOn(performance, 'now');
  seenAt(200);
  now.mockReturnValue(1100);
  seenAt(190);
  expect(XING.v).toBeCloseTo(15);
  now.mockReturnValue(1200);
  seenAt(250);
  expect(XING.v).toBeCloseTo(15);
});

it('is where it is seen on the way home, and the game may hold it closed', () => {
  seenAt(10, true);
  expect(rideCrossing()).toMatchObject({ x: 180 - 170, dist: 10 });
  const held = quietView({ ride: { crossing: { state: 'closed', dist: 0, x: null } } });
  crossingState(held, 60, 200, LENGTH, false);
  expect([XING.state, XING.g, XING.u]).toEqual(['closed', 1, 0]);
  crossingState(view, null, 60, LENGTH, false);
  expect(rideCrossing()).toBeNull();
});

it('beside the full window’s scene it stays closed until the train’s last car is past', () => {
  leaveWide();
  const left = (beside: number) => {
    tallBox(180 + 2 * beside, 300, 1, beside);
    crossingState(view, -100, -200, 360, false);
    return XING.state;
  };
  expect([left(200), left(0)]).toEqual(['passing', null]);
});

it('a car that comes over a crossing drives out of the picture and doesn’t vanish in it', () => {
  const rowAt = (u: number) => {
    const picture = new Surface(100, H);
    XING.u = u;
    fromBeyond(picture.getContext(), 50, H - 18, 2);
    return Math.floor(picture.px.findIndex((p) => p !== 0) / 100);
  };
  expect([0, 0.5, 0.9].map(rowAt)).toEqual([H - 33, H - 16, H - 2]);
  expect(rowAt(1)).toBe(-1);
});
