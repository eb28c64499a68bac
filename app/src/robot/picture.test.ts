/*
 * Draws the robot into pixel surfaces and reads the pixels back. One test walks him frame by frame
 * with memory on, following his near sole and the reported head position. The other draws without
 * memory and compares the shape of a single colour for both facings.
 */
import { beforeEach, expect, it } from 'vitest';
import { pixelOf } from '../art/blend';
import { Surface } from '../art/surface';
import { draw } from './draw';
import { COLORS } from './paint/colours';
import type { RigParams } from './params';
import { resetState } from './pose/memory';
import { last } from './report';

// Memory outlives a test, so leftover time, place and facing would leak into the next case.
beforeEach(() => resetState());

it.each([
  ['walk', 13, 60, 1, 1],
  ['walk', 13, 60, -1, 3],
  ['walk', 5, 144, 1, 2],
  ['walk', 27, 30, -1, 1],
  ['run', 30, 60, 1, 1],
  ['run', 55, 25, -1, 2],
  ['lantern', 13, 50, 1, 4],
])('%s at %i px/s, %i frames/s: no foot slides and no head hops back (facing %i, scale %i)', (...how) => {
  const [anim, speed, fps, dir, scale] = how;
  const width = 180 * scale;
  const picture = new Surface(width, 40 * scale);
  const ctx = picture.getContext();
  const nearSole = pixelOf(COLORS.ink);
  const lowestRow = 38 * scale - 1;
  let planted = -1;
  let standing = 0;
  let head = Number.NEGATIVE_INFINITY;
  for (let frame = 0; frame < 2.5 * fps; frame++) {
    const way = 20 + (speed * frame) / fps;
    ctx.clearRect(0, 0, width, picture.height);
    draw(ctx, (dir > 0 ? way : 180 - way) * scale, 37 * scale, { anim, dir, scale, t: 1 + frame / fps });
    // The smoothed speed starts at 0; after half a second under 1% of the gap is left.
    if (frame < fps / 2) continue;
    expect(last.x * dir).toBeGreaterThanOrEqual(head);
    head = last.x * dir;
    const row = picture.px.subarray(lowestRow * width, (lowestRow + 1) * width);
    const from = row.indexOf(nearSole);
    // Flat means the ink spans four robot pixels: at scale 3, columns 60 to 71 differ by 11.
    const flat = from >= 0 && row.lastIndexOf(nearSole) - from === 4 * scale - 1;
    if (!flat) planted = -1;
    // A slow machine may not show the foot in the air.
    else if (planted < 0 || Math.abs(from - planted) > 3 * scale) planted = from;
    else {
      // At scale 2 a jump from 40 to 47 is a new step, but 42 fails as a slide.
      expect(from).toBe(planted);
      standing++;
    }
  }
  // Without this, a sole that is never found flat would pass.
  expect(standing).toBeGreaterThan(fps / 4);
});

/** The shape that a colour makes in a picture, wherever it lies. */
function shape(st: RigParams, colour: string): string {
  const picture = new Surface(240, 240);
  draw(picture.getContext(), 120, 220, { noState: true, ...st });
  const wanted = pixelOf(colour);
  const at = [...picture.px.keys()]
    .filter((i) => picture.px[i] === wanted)
    .map((i) => [i % picture.width, Math.floor(i / picture.width)]);
  const left = Math.min(...at.map(([x]) => x));
  const top = Math.min(...at.map(([, y]) => y));
  return at.map(([x, y]) => `${x - left},${y - top}`).join(' ');
}

it('reads the same whichever way he faces: question marks and the name on his plate', () => {
  const asking: RigParams = { emote: { id: 'headscratch', t: 1.3 }, scale: 2 };
  const named: RigParams = { name: 'FR', scale: 6, anim: 'sit', turn: 0 };
  for (const [st, ink] of [
    [asking, '#ffffff'],
    [named, '#4a3a20'],
  ] as const) {
    const right = shape({ ...st, dir: 1 }, ink);
    // A colour that is absent gives an empty string, which splits into one entry and fails here.
    expect(right.split(' ').length).toBeGreaterThan(8);
    expect(shape({ ...st, dir: -1 }, ink)).toBe(right);
  }
});
