/*
 * Paints single moments of the film into the frame and compares them pixel by pixel. `picture`
 * switches to a layout, floods the frame with a colour, develops the moment and hands back its
 * pixels. The tests ask that nothing of the flood shows through, that shots join without a jump,
 * and that `turned` gives known shares.
 */
import { expect, test } from 'vitest';
import '../../robot/index';
import { buf, enterWide, leaveWide } from '../surface';
import { CUTSHOTS, develop, turned } from './frame';

const LAYOUTS = [
  ['the full window', 0, 0],
  ['a strip', 960, 100],
  ['a low strip', 640, 60],
] as const;

/** The frame at a moment, painted over whatever colour was there before. */
function picture(w: number, h: number, shot: number, t: number, clock: number, before = 0xff000000): Buffer {
  if (w) enterWide(w, h);
  buf.px.fill(before);
  develop(shot, t, clock);
  // `slice` copies the pixels first; a Buffer laid over the frame's own memory would change with
  // the next picture.
  const copy = Buffer.from(buf.px.slice().buffer);
  leaveWide();
  return copy;
}

test.each(LAYOUTS)('in %s every shot covers all that was there, and each ends as the next begins', (_, w, h) => {
  for (let shot = 0; shot < CUTSHOTS.length; shot++) {
    for (const t of [0.1, 0.5, 0.75]) {
      expect(picture(w, h, shot, t, 7, 0xffff00ff).equals(picture(w, h, shot, t, 7)), `shot ${shot} at ${t}`).toBe(
        true,
      );
    }
    if (shot === 0) continue;
    expect(picture(w, h, shot - 1, 1, 7).equals(picture(w, h, shot, 0, 7)), `into shot ${shot}`).toBe(true);
  }
});

test('the film comes out of the night and goes dark in the end', () => {
  const colours = (from: Buffer) => new Set(new Uint32Array(from.buffer));
  expect(colours(picture(0, 0, 0, 0, 1))).toEqual(new Set([0xff0f0405]));
  expect(colours(picture(0, 0, 5, 1, 20))).toEqual(new Set([0xff06080c]));
});

test.each([
  [1, 0.85, 0.36],
  [1, 0.9, 0.58],
  [2, 1 - 0.6 / 4.6, 0],
  [2, 1, 1],
  [5, 1, 0],
])('shot %i at %f has turned by %f', (shot, t, k) => expect(turned(shot, t)).toBeCloseTo(k, 2));
