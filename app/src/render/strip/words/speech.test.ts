/*
 * Checks where overTrain puts the words of somebody on a train: over his head, or beside his face
 * where the strip is too low or a message takes the space. The tests fill the shared page object
 * by hand instead of calling measurePage. Each case lays the common strip over it first, or a
 * corner or top from the case before would carry over.
 */
import { expect, it } from 'vitest';
import { overlap, page } from './page';
import { overTrain } from './speech';

const W = 1280;
const strip = { k: 3, u: 1, dpr: 1, edge: W, top: 30, besideGlance: 0, corner: 130 };
const [DRIVER, SEAT] = [
  [640, 65],
  [480, 62],
] as const;

it.each<[string, readonly [number, number], object, number]>([
  ['out', DRIVER, {}, 200],
  ['out, a long line beside what the radio plays', SEAT, { corner: 280 }, 480],
  ['out under a long status line', SEAT, { corner: 680 }, 340],
  ['home', [W - 640, 65], {}, 200],
  ['home beside a status line that reaches him', [W - 640, 65], { corner: 630 }, 330],
  ['home, a passenger', [W - 480, 62], {}, 700],
])('words on a ride %s hang over their speaker', (ride, [hx, hy], corner, w) => {
  Object.assign(page, strip, corner);
  const [x, y] = overTrain({ w, h: 25 }, [hx, hy], { toTheLeft: ride.startsWith('home'), roof: 27 });
  expect(hx).toBeGreaterThan(x);
  expect(hx).toBeLessThan(x + w);
  expect(y + 25).toBeLessThan(hy);
  // Words clear the status line sideways or from below. With the corner at 680 and the speaker at
  // 480 only the second is possible, which leaves y from 30 to under 37.
  expect(x > page.corner || y >= page.top).toBe(true);
});

it.each([
  ['in a low strip', 28, {}],
  ['under a message', 65, { top: 50, besideGlance: 50 }],
])('%s they stand beside his face, on the side of the carriages', (_, hy, message) => {
  Object.assign(page, strip, message);
  for (const toTheLeft of [false, true]) {
    const words = overTrain({ w: 300, h: 45 }, [640, hy], { toTheLeft, roof: 20 });
    expect(overlap(words, [620, hy, 40, 40])).toBe(false);
    expect(toTheLeft ? words[0] - 640 : 640 - words[0] - 300).toBeLessThan(40);
    expect(words[1]).toBeGreaterThan(page.besideGlance);
  }
});

it('a long line in a low strip is not hidden by the status line', () => {
  Object.assign(page, strip, { corner: 414 });
  const [x, y] = overTrain({ w: 520, h: 26 }, [490, 30], { toTheLeft: false, roof: 20 });
  expect(x > page.corner || y >= page.top).toBe(true);
});
