// Kyoto: the old quarter under the eastern hills and their pagoda; near to, the tunnel of a thousand gates.

import { hash, mix } from '../../../../art/kit';
import { line, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { widerThanScene } from '../../../page/box';
import { oval } from '../../../scenery/oval';
import { pagoda, roofBand, torii } from '../../landmarks';
import { chochin, type Slices, sakuraOrMomiji, streetStone, townhouse } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { type CityBuilder, everywhere, H, speckles, W } from './brush';
import { kyoto as country } from './country';

const { ceil, floor, max, min, round, sin } = Math;

const HOUSES = [
  [0, 46, 168, '#2a3a6a'],
  [46, 44, 164, '#d8a848'],
  [90, 46, 170, '#3a2a5a'],
  [136, 44, 166, '#6b8f3e'],
] as const;

function templesInTheHills(x: Ctx): void {
  roofBand(x, 150, 116, 3, 8, 18, '#4a4a54');
  R(x, 144, 119, 12, 4, '#6a4a3a');
  roofBand(x, 70, 122, 3, 6, 14, '#4a4a54');
  R(x, 66, 125, 8, 3, '#6a4a3a');
  for (let i = 0; i < 10; i++) torii(x, 6 + 5 * i, 162 - 5 * i, 5, 6, '#d9480f');
}

function* street(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx } = kit;
  yield* country(bx, season, 0, W);
  floodlit(kit.back, kit.behind.em, () => templesInTheHills(bx));
  floodlit(kit.back, kit.behind.em, () => pagoda(bx, 118, 178, 96, '#6a3a28', '#3a3a44'));
  yield;
  for (const [X, w, top, noren] of HOUSES) {
    const timber = { wall: '#3b2f2a', wood: '#5a4030', roof: '#4a4a54' };
    townhouse(kit, fx, X, top, w, { ...timber, lat: 2, two: true, lantern: '#f4ecd8', noren, inu: true });
  }
  for (let i = 0; i < 4; i++) chochin(kit, fx, 18 + 44 * i, 182, '#f4ecd8');
  if (!widerThanScene() && (season === 'spring' || season === 'autumn')) {
    line(fx, 180, 30, 150, 44, '#4a3022');
    line(fx, 180, 31, 150, 45, '#5a3e2e');
    sakuraOrMomiji(fx, 160, 30, 18, season, 3);
    sakuraOrMomiji(fx, 176, 14, 14, season, 5);
  }
  streetStone(fx, 200, '#9a948a', '#7a766c', season === 'winter', 7);
}

function woods(x: Ctx): void {
  R(x, 0, 0, W, H, '#1e3220');
  speckles(x, 260, [0, W, 2.1], [0, 200, 7.3], (i) => (hash(i) > 0.6 ? '#3e6a34' : '#2a4a28'));
}

const GROUND = '#2a3a22';
function path(x: Ctx, from: number, to: number): void {
  for (let y = 150; y < H; y++) {
    R(x, from, y, to - from, 1, GROUND);
    const half = 3 + 0.6 * (y - 150);
    R(x, round(90 - half), y, round(2 * half), 1, y % 5 ? '#a8a296' : '#8a8478');
  }
}

/** How far leaves hang over an edge, column by column. */
const leafy = (X: number, seed: number) => round(7 * sin(0.11 * X + seed) + 4 * sin(0.37 * X) + 3 * hash(X >> 1));

/** Columns from one trunk to the next, a trunk's breadth, and the row on which it stands: from far to near. */
const CEDARS = [
  [19, 3, 176, '#26301f'],
  [37, 5, 196, '#30291e'],
  [71, 9, 232, '#3a2c21'],
] as const;

/** They stand beside the gates. */
function cedars(x: Ctx, from: number, to: number): void {
  for (let X = from; X < to; X++) R(x, X, 140 + leafy(X, 5), 1, 24, GROUND);
  for (const [step, w, foot, bark] of CEDARS) {
    for (let X = step * ceil(from / step); X < to - w; X += step) {
      R(x, X + floor(0.3 * step * hash(0.7 * X)), 0, w, foot + floor(8 * hash(X)), bark);
    }
  }
  for (let X = from; X < to; X++) R(x, X, 0, 1, 38 + leafy(X, 2), '#1c2a1c');
}

/** One gate of the tunnel; 0 is the nearest. Packed behind each other their pillars make walls and their beams a ceiling. */
function tunnelGate(x: Ctx, k: number): void {
  const scale = 1 / (1 + 0.32 * k);
  const [w, h] = [230 * scale, 330 * scale];
  const foot = round(150 + 180 * scale);
  const top = round(foot - h);
  const fade = min(0.62, (0.75 * k) / 18);
  const colour = mix('#e2501a', '#2a120a', fade);
  const shade = mix(colour, '#1a0a06', 0.45);
  const ink = mix('#2a2226', '#120c0a', fade);
  const pillar = max(2, round(w / 11));
  const left = round(90 - w / 2);
  const black = 3 * max(1, round(h / 40));
  // Before the nearest pillars the ground goes on.
  const end = min(foot, H - 9);
  for (const X of [left, round(90 + w / 2) - pillar]) {
    R(x, X, top, pillar, end - top, colour);
    R(x, X, top, 1, end - top, shade);
    R(x, X + pillar - 1, top, 1, end - top, shade);
    R(x, X, end - black, pillar, black, ink);
  }
  const lintel = max(2, round(h / 22));
  R(x, left - pillar, top, round(w) + 2 * pillar, lintel, ink);
  R(x, left - pillar, top + lintel, round(w) + 2 * pillar, 1, shade);
  const [tie, beam] = [top + round(0.13 * h), max(1, lintel - 1)];
  R(x, left, tie, round(w), beam, colour);
  R(x, left, tie + beam, round(w), 1, shade);
}

function* tunnel(kit: TallKit): Slices {
  const { bx, fx, from, to } = kit;
  everywhere(kit, bx, woods);
  oval(bx, 90, 150, 9, 14, '#e8f0c0');
  oval(bx, 90, 150, 6, 10, '#ffffe8');
  path(fx, from, to);
  // Up to the nearest gate's pillars.
  const beside = [
    [from, -20],
    [W + 20, to],
  ] as const;
  for (const [first, end] of beside) cedars(fx, first, end);
  yield;
  floodlit(kit.front, kit.em, () => {
    for (let k = 17; k >= 0; k--) tunnelGate(fx, k);
  });
  fx.globalAlpha = 0.25;
  for (let i = 0; i < 16; i++) {
    oval(fx, 70 + floor(40 * hash(3.7 * i)), 240 + floor(70 * hash(2.1 * i)), 4, 1, '#fff2c0');
  }
  fx.globalAlpha = 1;
  kit.roofed = true;
  kit.crowdN = 2;
}

export const kyoto: CityBuilder = (kit, season, lm) => (lm ? tunnel(kit) : street(kit, season));
