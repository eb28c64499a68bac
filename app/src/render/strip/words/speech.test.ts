import { expect, it } from 'vitest';
import { overlap, page, type Rect } from './page';
import { overTrain } from './speech';

const [W, NOSE, DRIVER, SEAT] = [1280, 660, [640, 60], [480, 50]] as const;
/** The same on the way home. */
const turned = ([x, y]: readonly [number, number]) => [W - x, y] as const;

const strip = { k: 3, u: 1, dpr: 1, edge: W, top: 30, besideGlance: 0, corner: 130 };

it.each([
  ['what the radio plays', 280, 480],
  ['a long status line', 680, 340],
])('a long line on a ride begins beside %s, over the roofs', (_, corner, w) => {
  Object.assign(page, { ...strip, corner });
  const words = overTrain({ w, h: 25 }, SEAT, DRIVER, { toTheLeft: false, nose: NOSE, roof: 27 });
  expect(words[0]).toBeGreaterThan(corner);
  expect(words[1] + 25).toBeLessThanOrEqual(27);
});

it('in a low strip, where it has to stand behind the driver, it hangs below the status line', () => {
  Object.assign(page, { ...strip, corner: 350 });
  const low = { toTheLeft: false, nose: NOSE, roof: 20 };
  const [x, y] = overTrain({ w: 490, h: 25 }, [640, 28], [640, 28], low);
  expect([x < 350, y > strip.top]).toEqual([true, true]);
});

it.each<[string, boolean, number, number]>([
  ['out', false, 0, 25],
  ['home', true, 0, 25],
  ['out under a message', false, 50, 45],
  ['home under a message', true, 50, 45],
])('words on a ride %s leave the land ahead and the driver free', (_, home, message, h) => {
  Object.assign(page, { ...strip, top: Math.max(30, message), besideGlance: message });
  const [driver, seat] = home ? [turned(DRIVER), turned(SEAT)] : [DRIVER, SEAT];
  const train = { toTheLeft: home, nose: home ? W - NOSE : NOSE, roof: 27 };
  const his = overTrain({ w: 200, h }, driver, driver, train);
  const theirs = overTrain({ w: 300, h }, seat, driver, train, his);
  const face: Rect = [driver[0] - 20, driver[1], 40, 40];
  for (const words of [his, theirs]) {
    expect(home ? words[0] : W - words[0] - words[2]).toBeGreaterThanOrEqual(W - NOSE);
    expect(overlap(words, face)).toBe(false);
    expect(words[1]).toBeGreaterThan(message);
  }
  expect(overlap(his, theirs)).toBe(false);
});
