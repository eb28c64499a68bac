// The fast ways onto the frame give what the context gives, also under a shake and at the edges of what the camera shows.
import { afterEach, describe, expect, it } from 'vitest';
import { glow } from '../../art/pixels';
import { type BlendMode, Surface } from '../../art/surface';
import { B, H, W } from '../surface';
import { frame, VR } from '../traces';
import { addDots, layDots, layFaded, layStill } from './onto-frame';

const SHOWN = { on: true, x: 20, y: 10, w: 120, h: 60 };

afterEach(() => {
  VR.on = false;
  frame.shake.fill(0);
});

/** The channels of what the camera shows after a drawing on a dark and a bright half. */
function shownAfter(draw: () => void): Uint8ClampedArray {
  Object.assign(VR, SHOWN);
  B.fillStyle = '#203040';
  B.fillRect(0, 0, W, H);
  B.fillStyle = '#f0e0a0';
  B.fillRect(0, 30, W, H);
  draw();
  return B.getImageData(SHOWN.x, SHOWN.y, SHOWN.w, SHOWN.h).data;
}
const apart = (a: Uint8ClampedArray, b: Uint8ClampedArray) => Math.max(...a.map((v, i) => Math.abs(v - b[i])));

const lamp = glow(30, '#ffb050', 4);
/** Long solid rows, single pixels and a glow. */
const layer = new Surface(W, H);
layer.getContext().fillStyle = '#508030';
layer.getContext().fillRect(0, 50, 100, 40);
layer.getContext().fillRect(110, 5, 3, 40);
layer.getContext().drawImage(lamp, 90, 0);

describe.each([
  [0, 0],
  [3, -2],
])('shaken by %i, %i', (dx, dy) => {
  it.each<[string, () => void, Surface, number, BlendMode]>([
    ['dots', () => layDots(lamp, 0, 0, 0.6), lamp, 0.6, 'source-over'],
    ['dots in a colour', () => layDots(glow(30, '#ffffff', 4), 0, 0, 1, '#ffb050'), lamp, 1, 'source-over'],
    ['light', () => addDots(lamp, 0, 0, 0.8), lamp, 0.8, 'lighter'],
    ['a still layer', () => layStill(layer), layer, 1, 'source-over'],
    ['a fading layer', () => layFaded(layer, 0.4), layer, 0.4, 'source-over'],
  ])('%s', (_, fast, picture, alpha, mode) => {
    [frame.shake[0], frame.shake[1]] = [dx, dy];
    const wanted = shownAfter(() => {
      B.save();
      B.globalAlpha = alpha;
      B.globalCompositeOperation = mode;
      B.drawImage(picture, dx, dy);
      B.restore();
    });
    expect(apart(shownAfter(fast), wanted)).toBeLessThan(4);
  });
});
