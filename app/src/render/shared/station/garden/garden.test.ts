/*
 * Checks the garden's layer through its key, its repaint count and single pixels. Most cases build
 * a plain garden record, paint it on a fresh surface and compare colours at chosen points; the
 * repaint case goes through the layer that the module keeps, so it holds on to one surface and
 * watches its version.
 */
import { expect, it } from 'vitest';
import { pixelOf } from '../../../../art/blend';
import { Surface } from '../../../../art/surface';
import type { GardenView } from '../../../../core/records/view';
import { quietView } from '../../../testing';
import { buildGarden, ensureGarden, gardenKey } from './layer';

const point = (x: number, y: number) => ({ x, y });
const garden = (more: Partial<GardenView> = {}): GardenView => ({ lines: [], stones: [], active: false, ...more });
const painted = (g: GardenView, season = 'autumn') => {
  const picture = new Surface(180, 320);
  buildGarden(picture.getContext(), g, season);
  return (x: number, y: number) => picture.px[y * 180 + x];
};

// The empty second line counts in the 2 but adds no part of its own, and 31.7, 250.2 is cut to
// 31,250.
it('names what the player has made', () => {
  expect(gardenKey(null)).toBe('none');
  const lines = [[point(20, 240), point(31.7, 250.2)], []];
  expect(gardenKey(garden({ lines, stones: [{ x: 40, y: 241, kind: 2 }] }))).toBe('2:1|2,31,250/40,241,2');
});

it('is painted anew when the stroke under the rake grows, and not otherwise', () => {
  const view = quietView({ season: 'autumn', garden: garden({ lines: [[point(20, 240), point(23, 240)]] }) });
  const { c } = ensureGarden(view);
  const { version } = c;
  ensureGarden(view);
  expect(c.version).toBe(version);
  view.garden.lines[0].push(point(26.5, 241));
  expect(ensureGarden(view).key).toBe('1:0|3,26,241|autumn');
  expect(c.version).toBeGreaterThan(version);
});

it('lets a later line wipe out the furrow that it crosses', () => {
  const groove = pixelOf('#d6caae');
  const down = [point(60, 235), point(60, 255)];
  const across = [point(40, 245), point(80, 245)];
  const at = painted(garden({ lines: [down, across] }));
  expect(at(60, 240)).toBe(groove);
  // The later line smooths rows 243 to 247 before it draws its own groove on 245, so 243 is bare
  // sand again.
  expect(at(60, 243)).not.toBe(groove);
  expect(at(60, 245)).toBe(groove);
});

it('shows stones that were set while the garden lay higher', () => {
  const body = pixelOf('#7e8a96');
  const at = painted(garden({ stones: [{ x: 60, y: 220, kind: 0 }] }));
  // Column 64 is the stone's right rim, beyond its lighter ellipse.
  expect(at(64, 232)).toBe(body);
  expect(at(64, 220)).toBe(0);
});
