import { expect, it } from 'vitest';
import { hex } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { bigGate, fuji, type LightKit, latTower, pagoda, roofBand } from '.';

const canvas = (w = 180, h = 200) => new Surface(w, h);
const colourAt = ({ px, width }: Surface, x: number, y: number) => {
  const p = px[y * width + x];
  return [p & 255, (p >> 8) & 255, (p >> 16) & 255];
};
const inkIn = (s: Surface, from: number, to: number) =>
  [...s.px].filter((p, i) => p && i % s.width >= from && i % s.width < to).length;

it.each([
  [66, 60, 17],
  [148, 172, 38],
  [30, 40, 8],
  [20, 20, 8],
])('a gate %i wide and %i high lights one lantern', (w, h, radius) => {
  const shine = canvas();
  const kit: LightKit = { emx: shine.getContext(), lights: [], lanterns: [], neon: [] };
  bigGate(kit, canvas().getContext(), 90, 190, w, h);
  expect(kit.lights).toHaveLength(1);
  expect(kit.lights[0]).toMatchObject([90, expect.any(Number), radius, '#ff7a4a']);
  // Between the name and the paper's edge.
  const [x, y] = kit.lights[0];
  expect(colourAt(shine, x - (radius >> 1) + 3, y)[0]).toBe(255);
});

it('paints no column of a mountain outside its picture, and no snow without a depth', () => {
  const strip = canvas();
  fuji(strip.getContext(), 60, 100, 160, 80, 0.4, '#6a7cb0', 90);
  expect(inkIn(strip, 90, 180)).toBe(0);
  expect(colourAt(strip, 59, 32)[0]).toBeGreaterThan(200);
  const bare = canvas();
  fuji(bare.getContext(), 90, 100, 160, 80, 0, '#6a7cb0', 180);
  expect(Math.max(...Array.from({ length: 68 }, (_, i) => colourAt(bare, 89, 31 + i)[0]))).toBeLessThan(0x90);
});

it('answers the lights of a mast from its ring to its red tip', () => {
  const s = canvas();
  const [ring, mast, tip] = latTower(s.getContext(), 40, 190, 132);
  expect(tip).toEqual([40, 58]);
  expect(ring[1]).toBeGreaterThan(mast[1]);
  expect(colourAt(s, 40, 58)).toEqual(hex('#d8583a'));
});

it('stands a pagoda on its foot row, and flares a roof one row above its eaves', () => {
  const s = canvas();
  pagoda(s.getContext(), 90, 150, 110, '#8a3a2a', '#4a4a54');
  expect(s.toY).toBe(151);
  const roof = canvas();
  roofBand(roof.getContext(), 90, 20, 4, 10, 20, '#4a4a54');
  expect(colourAt(roof, 79, 22)).not.toEqual([0, 0, 0]);
  expect(colourAt(roof, 79, 23)).toEqual([0, 0, 0]);
});
