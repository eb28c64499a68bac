import { expect, it } from 'vitest';
import { squaresChanged } from './changes';

const [width, height, depth] = [400, 60, 3];

/** A landscape without any pattern, and a white box before it. */
function picture(camera: number, box: number): Parameters<typeof squaresChanged>[0] {
  const data = Buffer.alloc(width * height * depth);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const land = 60 + 60 * Math.sin((x + camera) ** 2 + 7 * y ** 2);
      data.fill(x >= box && x < box + 20 ? 255 : land, (y * width + x) * depth, (y * width + x + 1) * depth);
    }
  return { width, height, depth, data };
}

it.each([
  ['nothing that stands still', picture(0, 100), []],
  ['of a moving camera only what comes into the picture', picture(30, 70), [19]],
  ['no box that rocks', picture(0, 102), []],
  ['a box that leaps', picture(0, 40), [2, 5]],
])('sees %s', (_, now, columns) => {
  const [, middle] = squaresChanged(picture(0, 100), now);
  expect(middle.flatMap((change, column) => (change > 30 ? column : []))).toEqual(columns);
});
