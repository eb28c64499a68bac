/*
 * Runs whole frames of the dressed-up station and a single string, then checks what they leave
 * behind: recorded passengers, tap areas, the items in S16, glow points and the painted pixel
 * rows. The helper `rows` sets up either layout, clears `seen` and the tap areas, moves the shared
 * clock on and paints once. S16.n and `frame.view` are outside its care, so a test that depends on
 * them sets them itself before painting. In these tests `wide` true is the strip and `wide` false
 * the full window.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../../art/surface';
import type { Passenger, StationTrain } from '../../../../core/records/view';
import { box } from '../../../page/box';
import { enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { frame, S16 } from '../../../traces';
import { findFooting } from '../../figures/footing';
import { drawPassenger } from '../../figures/people';
import { clearHits, HITS, hitCount, WIDE, WM } from '../../metrics';
import { wLay } from '../../station/layout';
import { v7Station } from './dressed-up';
import { guestsBefore } from './evening';
import { V7S, v7Glow } from './lanterns';
import { v7String } from './strings';

// With `spy` the module keeps its real functions, and just `drawPassenger` gets a substitute
// below.
vi.mock('../../figures/people', { spy: true });

const guests = Array.from({ length: 8 }, (_, i) => ({ id: `guest${i}`, x: 20 * i + 10, anim: 'idle', dir: 1 }));
const fest = { stage: false, lanterns: 30, guests };
const seen: Partial<Passenger>[] = [];

/** From one picture to the next nobody looks on: all is put up at once. */
let now = 0;

/** Rows of the picture that hold anything, after one frame of this station. */
function rows(station: object, wide: boolean): [first: number, last: number] {
  const sheet = new Surface(640, 320);
  const view = quietView({ season: 'summer', station });
  Object.assign(WM, wide ? { ax0: 212, aw: 273.5 } : { ax0: 0, aw: 180 });
  // Without this the assertions would also count guests from the frame before.
  seen.length = 0;
  clearHits();
  if (wide) enterWide(640, 100);
  now += 10;
  v7Station(sheet.getContext(), view, now, wide);
  leaveWide();
  // A row counts as used when at least one of its 640 pixels is not zero.
  const used = Array.from({ length: 320 }, (_, y) => y).filter((y) =>
    sheet.px.subarray(640 * y, 640 * y + 640).some(Boolean),
  );
  return [used[0], used.at(-1)!];
}

beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  // The copy is needed: guestAt fills the same record again for the same place in the list, so a
  // kept reference would change with the next frame.
  vi.mocked(drawPassenger).mockImplementation((_x, who) => void seen.push({ ...who }));
});
afterEach(() => {
  vi.mocked(drawPassenger).mockReset();
});

it('things hang at even steps from the first column, whatever fraction the string begins at', () => {
  const at: number[] = [];
  const line = { span: 60, sag: 4, step: 7, cord: '#fff', sways: (_x: unknown, X: number) => void at.push(X) };
  v7String(new Surface(200, 40).getContext(), 10.4, 100, 5, line, 0);
  // The first column is round(10.4) = 10 and half of step 7, rounded down, is 3, so things hang at
  // 13, 20, 27 and so on.
  expect(at[0]).toBe(13);
  expect(new Set(at.map((X) => (X - 10) % 7))).toEqual(new Set([3]));
});

it('in the full window guests and debris keep to the platform; in the strip guests can be tapped', () => {
  rows({ matsuri: fest }, false);
  // someRow gives the tall layout the four rows that end at its front row: 176 + 1 - 4 = 173 up to
  // 176.
  expect(seen.every(({ y = 0 }) => y >= 173 && y <= 176)).toBe(true);
  expect([seen.length, hitCount]).toEqual([8, 0]);
  expect(rows({ debris: 1 }, false)[1]).toBeLessThanOrEqual(176);
  S16.n = 0;
  rows({ matsuri: fest }, true);
  const { f0, f1 } = wLay();
  // In the strip guests are handed to standsAmong instead of being painted at once, so the count
  // is found in S16 and `seen` stays empty.
  expect([seen.length, S16.n]).toEqual([0, 8]);
  expect(S16.items.slice(0, 8).every(({ wy }) => wy >= f0 + 2 && wy < f1)).toBe(true);
  expect(HITS.slice(0, hitCount).map(({ kind, id }) => `${kind} ${id}`)).toContain('passenger guest3');
});

it('in the full window guests whom a train would hide stand before it', () => {
  const train = { kind: 'local', x: 40, state: 'stop' } as unknown as StationTrain;
  const station = { matsuri: fest };
  frame.view = quietView({ train, station });
  // The view that `rows` builds has no train, so the footing is worked out beforehand from one
  // that has.
  findFooting(frame.view, 1, 'station');
  rows(station, false);
  expect(seen.map(({ id }) => id)).toEqual(['guest0']);
  seen.length = 0;
  guestsBefore(new Surface(180, 320).getContext(), frame.view, 2, 'before');
  // One guest behind and seven before make eight: each is painted on one side only.
  expect(seen).toHaveLength(7);
  expect(seen.every(({ y = 0 }) => y > 190)).toBe(true);
  frame.view = null;
});

it('in a wide window guests who come or go are gone before the scene’s edge would cut them', () => {
  const at = (x: number) => ({ ...guests[0], id: `at ${x}`, x });
  Object.assign(box, { on: true, beside: 470 });
  rows({ matsuri: { ...fest, guests: [at(4), at(90), at(176)] } }, false);
  // Put back ahead of the assertion, so that a failure here does not leave the box on for later
  // tests.
  Object.assign(box, { on: false, beside: 0 });
  expect(seen.map(({ id }) => id)).toEqual(['at 90']);
});

it("the season's string hangs above the lanterns", () => {
  const alone = rows({ deco: 'spring' }, true)[0];
  // Seven is OVER_LANTERNS in season.ts.
  expect(rows({ deco: 'spring', matsuri: fest }, true)[0]).toBe(alone - 7);
});

it('a borrowed stage shines with the lanterns, and nothing shines on after the festival', () => {
  rows({ matsuri: fest }, true);
  const borrowed = V7S.glow.length / 2;
  rows({ matsuri: { ...fest, stage: true } }, true);
  // The borrowed stage adds one point for each of its lights, and the expected difference is four.
  expect(V7S.glow.length / 2).toBe(borrowed - 4);
  v7Glow(new Surface(640, 100).getContext(), 0);
  expect(V7S.glow).toEqual([]);
});
