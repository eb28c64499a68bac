/*
 * Checks where people stop and finds lie, on small made-up streets of 200 columns with a single
 * thing at the near edge. Each person placed stays in the shared onStreet and pushes the next
 * aside, so the order of calls within a test matters.
 */
import { beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { depthSet } from '../../shared/metrics';
import type { Figure } from './people';
import type { StreetPicture } from './picture';
import { freeGround, hiddenFaces, onStreet, stopAt } from './stops';

const H = 90;
const somebody = (x: number, wy = 75) => ({ kind: 'pax', x, wy }) as Figure;

/** A street with a thing of this height at its near edge. */
function street(x: number, high: number, flag?: number): Uint8Array {
  const c = new Surface(200, H);
  c.getContext().fillRect(x, H - high, 2, high);
  const kit = { flags: flag === undefined ? [] : [[flag, 40, '', 0]], dyn21: [] };
  // The key must differ from street to street, since hiddenFaces hands back its last answer for an
  // equal key.
  return hiddenFaces({ key: `${x} ${high} ${flag}`, fg: { c }, kit } as unknown as StreetPicture);
}

beforeEach(() => {
  // Feet come out midway at row 75, so faces take rows 51 to 61. A post 40 high starts at row 50
  // and hides them; a bed 10 high starts at row 80 and does not.
  depthSet(82, 68);
  onStreet.clear();
});

it.each<[string, [number, number, number?], number, boolean]>([
  ['behind a post', [100, 40], 102, false],
  ['behind a flower bed', [100, 10], 102, true],
  ['behind a banner', [20, 40, 98], 101, false],
  ['beside the robot', [20, 40], 145, false],
])('whoever would stop %s', (_, things, x, stays) => {
  const hidden = street(...things);
  const at = stopAt(somebody(x), hidden, 150, 28);
  expect(at === x).toBe(stays);
  expect(Math.abs(at - x)).toBeLessThan(35);
  expect(hidden[at]).toBe(0);
  expect(Math.abs(at - 150)).toBeGreaterThanOrEqual(28);
});

it('two stop beside each other; one far before the other stays only where there is no room', () => {
  const hidden = street(20, 40);
  const places = [somebody(60), somebody(63), somebody(62, 86)].map((one) => stopAt(one, hidden, 150, 28));
  expect(places[0]).toBe(60);
  expect(Math.abs(places[1] - 60)).toBeGreaterThanOrEqual(10);
  expect(Math.abs(places[2] - 60)).toBeGreaterThanOrEqual(10);
  // Only column 60 is open. Being taken merely costs more, whereas a hidden column is ruled out,
  // so the third person still ends there.
  const narrow = new Uint8Array(200).fill(1);
  narrow[60] = 0;
  expect(stopAt(somebody(62, 97), narrow, 150, 28)).toBe(60);
});

it('a find lies where nothing hides it and nobody stands, and people keep clear of it from then on', () => {
  const c = new Surface(200, H);
  // The box fills columns 90 to 101; with half a find on either side, 82 to 108 are barred.
  c.getContext().fillRect(90, H - 12, 12, 12);
  const street = { fg: { c }, kit: { amid: [] } } as unknown as StreetPicture;
  const hidden = new Uint8Array(200);
  const person = stopAt(somebody(112, 80), hidden, 0, 0);
  const find = freeGround(street, 98, 80, 150, 28);
  expect(find < 84 || find > 108).toBe(true);
  for (const at of [person, stopAt(somebody(find, 80), hidden, 0, 0)]) expect(Math.abs(at - find)).toBeGreaterThan(13);
});
