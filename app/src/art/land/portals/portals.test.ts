// What the ride relies on: where a portal's lights are, that a train shows between the two layers, and plaques that read right.
import { expect, it } from 'vitest';
import { flipped } from '../../pixels';
import { Surface } from '../../surface';
import { type LightAt, plate, portal, TYPES } from '.';

/**
 * Checks the portals by painting them on small surfaces and reading pixels and lights back. The
 * helper starts from two fresh surfaces and an empty light list, with the mouth at columns 70 to
 * 90 and the rails on row 90; the limits expected below follow from these numbers. A pixel of
 * value zero counts as unpainted.
 */
function painted(kind: string, sd: 0 | 1, season = 'summer') {
  const [behind, near] = [new Surface(170, 92), new Surface(170, 92)];
  const lights: LightAt[] = [];
  portal(behind.getContext(), near.getContext(), kind, sd, 70, 90, 90, season, { num: 7, back: false, lights });
  return { behind, near, lights };
}
const columns = ({ width, px }: Surface) => {
  const inked = [...px].flatMap((p, i) => (p ? [i % width] : []));
  return [Math.min(...inked), Math.max(...inked)];
};

it.each([
  ['snowshed', 0, 0],
  ['stone_arch', 1, 1],
  ['brick_meiji', 1, 1],
  ['coastal_rock', 1, 1],
  ['shrine_portal', 4, 2],
  ['timber', 1, 1],
  ['concrete_modern', 2, 2],
])('%s has %i lights at its entry and %i at its exit, and only its near jamb before the train', (kind, entry, exit) => {
  for (const sd of [0, 1] as const) {
    const { behind, near, lights } = painted(kind, sd);
    expect(lights).toHaveLength(sd ? exit : entry);
    expect(behind.px.some(Boolean)).toBe(kind !== 'snowshed');
    // With no painted pixel `columns` would answer Infinity and -Infinity, so the empty kind
    // leaves here.
    if (kind === 'snowshed') continue;
    const [from, to] = columns(near);
    expect(to - from).toBeLessThan(5);
    // The stone jamb is the widest, five columns: 68 to 72 at the entry, 88 to 92 at the exit.
    expect(sd ? from >= 88 : to <= 73).toBe(true);
  }
});

it('paints each kind in its own way', () => {
  const pictures = TYPES.slice(1).map((kind) => painted(kind, 0).behind.px.join());
  expect(new Set(pictures).size).toBe(6);
  expect(painted('timber', 0, 'winter').behind.px).not.toEqual(painted('timber', 0).behind.px);
});

// One digit: two signs of 7, two gaps of 2, 3 for the digit and 4 for the margins make 25. A
// further digit adds 4.
it.each([
  [7, 25],
  [24, 29],
])('the plaque of number %i is %i wide, and turned beforehand on the way home', (num, width) => {
  const draw = (back: boolean) => {
    const picture = new Surface(60, 12);
    const at = plate(picture.getContext(), 30, 2, num, back, { rim: '#000000', bg: '#102030', ink: '#ffffff' });
    const words = new Surface(width, 9);
    // Cuts out the face without its rim, so that the flipped copy can be compared pixel by pixel.
    words.getContext().drawImage(picture, -at[0], -at[1]);
    return { at, words };
  };
  expect(draw(false).at).toEqual([Math.round(30 - width / 2), 2, width, 9]);
  expect(flipped(draw(true).words).px).toEqual(draw(false).words.px);
});
