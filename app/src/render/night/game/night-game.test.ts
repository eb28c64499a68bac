// What the rhythm night's picture must tell: who stands where, which ropes are tied, and when the words have gone.
import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { NightNote, NightView } from '../../../core/records/view-night';
import { quietView } from '../../testing';
import { drawNote, laneColumn } from './note';
import { nightOverlay } from './overlay';
import { gradeAlpha } from './words';

/**
 * Checks the night by the pixels that it leaves on a 180 by 320 surface. `quiet` and `kodama` are
 * plain base records, and each test overrides just the fields that it is about. `overlay` paints
 * the whole scene at time 1, while notes are also drawn alone, so that nothing else can supply the
 * colour that `count` looks for.
 */
const quiet: NightView = {
  notes: [],
  combo: 0,
  charge: 0,
  beat: 0.9,
  lanePress: [0, 0, 0],
  holding: [false, false, false],
  skill: null,
  judge: null,
  place: 'station',
};
const kodama: NightNote = {
  n: 0,
  lane: 1,
  y: 240,
  y2: 240,
  alpha: 1,
  type: 'kodama',
  cls: 'kind',
  state: 'come',
  gold: false,
  kind: 'tap',
  lane2: null,
  holdProgress: 0,
};

/** Painted pixels of a colour between two columns. */
function count({ px, width }: Surface, colour: string, from = 0, to = width): number {
  const [r, g, b] = [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16));
  // Pixels hold alpha, blue, green, red from the top byte down, so '#e8402a' is 0xff2a40e8.
  // Without `>>> 0` the number would be negative. Half transparent pixels don't count.
  const wanted = ((255 << 24) | (b << 16) | (g << 8) | r) >>> 0;
  return px.filter((pixel, i) => pixel === wanted && i % width >= from && i % width < to).length;
}

function overlay(night: Partial<NightView> | null, robotX: number | null): Surface {
  const picture = new Surface(180, 320);
  const robot = robotX === null ? null : { x: robotX, y: 274 };
  // A null night stays null here and takes the overlay's way without lanes or words.
  nightOverlay(picture.getContext(), quietView({ night: night && { ...quiet, ...night }, robot }), 1);
  return picture;
}

const LANTERN = '#e8402a';

it('leaves out the lantern where the robot stands', () => {
  expect(count(overlay({}, null), LANTERN, 150, 162)).toBeGreaterThan(0);
  const picture = overlay({}, 166);
  expect([18, 63, 105, 150].map((x) => count(picture, LANTERN, x, x + 12) > 0)).toEqual([true, true, true, false]);
});

it('leaves the scene’s outermost columns in the light that the land beside them has', () => {
  const row = overlay({}, null).px.subarray(230 * 180, 231 * 180);
  expect([0, 11, 30, 149, 168, 179].map((x) => row[x] !== 0)).toEqual([false, false, true, true, false, false]);
});

it('is empty outside a rhythm night, and shows a combo from two hits on', () => {
  expect(overlay(null, null).toX).toBe(0);
  // Rows 28 to 49, where the combo's digits stand.
  const rows = (combo: number) =>
    overlay({ combo }, null)
      .px.subarray(28 * 180, 50 * 180)
      .some(Boolean);
  expect([rows(1), rows(2)]).toEqual([false, true]);
});

// The colours are the dark strands of the straw and the golden rope. The settled note keeps `y2`
// at 240, below the rope's lower end at 234, so no rope is drawn.
it.each([
  ['walks', { state: 'come', y2: 190 }, true, false],
  ['is held', { state: 'hold', y2: 190 }, false, true],
  ['is settled', { state: 'hit' }, false, false],
] as const)('a long note that %s has its rope', (_what, more, straw, gold) => {
  const picture = new Surface(180, 320);
  drawNote(picture.getContext(), { ...kodama, kind: 'hold', cls: 'heavy', ...more }, 1, 0, null, 0);
  expect([count(picture, '#c8b070') > 0, count(picture, '#ffc848') > 0]).toEqual([straw, gold]);
});

it('draws a double as two under one cord, and keeps everybody on the lanes', () => {
  const picture = new Surface(180, 320);
  drawNote(picture.getContext(), { ...kodama, kind: 'double', lane: 0, lane2: 2 }, 1, 0, null, 0);
  const alone = new Surface(180, 320);
  drawNote(alone.getContext(), { ...kodama, lane: 0 }, 1, 0, null, 0);
  const body = (from: number) => picture.px.filter((_, i) => i % 180 >= from && i % 180 < from + 24).some(Boolean);
  expect([body(36), body(120), count(picture, '#ff6a7a') > 0, count(alone, '#ff6a7a')]).toEqual([true, true, true, 0]);
  // Lanes outside 0 to 2 are clamped, and 0.5 falls halfway between 48 and 90.
  expect([-0.5, 0.5, 2.5].map(laneColumn)).toEqual([48, 69, 132]);
});

it('lets the words fade in their last quarter of a second', () => {
  // At 0.5 the words are still full; at 0.625 half of the last quarter is left.
  expect([0.2, 0.5, 0.625].map(gradeAlpha)).toEqual([1, 1, 0.5]);
});
