// The concourse before a town's platform: worn slabs, a bench with somebody's bag, the place's poster and the timetable, the stamp desk, luggage
// and what the season leaves there.
import { jpDraw } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { lighter } from '../../scenery/shades';
import { paintAmid } from '../street/amid';
import { onConcourse, strSeed } from '../street/rows';
import { TSTY } from '../street/tables';
import type { StreetKit } from '../street/types';
import { w21Motif } from './motifs';

const { floor, max } = Math;
const PALE = '#f4f0e6';
const INK = '#5a5a64';
const RED = '#c8343e';
const STEEL = '#5a5e6a';

/** The concourse in work: its length, the street's height, and a number from 0 up to 1 for each choice. */
interface Floor {
  x: Ctx;
  pl: number;
  K: number;
  /** What stands on a row of a deep street stands here. */
  on(row: number): number;
  seed: number;
  h(n: number): number;
}

function slabs({ x, pl, K, h }: Floor, pave: string): void {
  x.globalAlpha = 0.22;
  R(x, 0, 215, pl, K - 215, pave);
  x.globalAlpha = 1;
  for (let j = 0; j < 7; j++) {
    const at = 6 + floor(h(j) * (pl - 14));
    R(x, at, 216 + floor(h(j + 9) * max(1, K - 222)), 3 + floor(5 * h(j + 20)), 1, j % 2 ? '#9a9282' : '#c4bcac');
  }
  R(x, pl + 1, 210, 6, K - 210, '#9a9282');
  for (let y = 212; y < K; y += 3) R(x, pl + 1, y, 6, 1, '#8a8272');
}

function bench({ x, h, seed }: Floor): void {
  const bx = 40 + floor(30 * h(1));
  R(x, bx, 192, 16, 1, '#7a5a3e');
  R(x, bx, 195, 16, 1, '#8a6a4a');
  for (const leg of [1, 14]) R(x, bx + leg, 196, 1, 4, STEEL);
  R(x, bx + 10, 191, 4, 4, [RED, '#3a6aa8', '#e8c040'][seed % 3]);
  R(x, bx + 11, 190, 2, 1, '#2a2a30');
}

function stopMarks({ x, pl }: Floor): void {
  for (let at = 30; at < pl - 20; at += 58) {
    R(x, at, 204, 5, 3, PALE);
    R(x, at + 1, 205, 3, 1, '#2a5ab0');
  }
}

function poster(x: Ctx, px: number, top: number, id: string, winter: boolean): void {
  for (const leg of [2, 14]) R(x, px + leg, top + 15, 1, 5, STEEL);
  R(x, px, top - 3, 18, 18, '#3a3028');
  R(x, px + 1, top - 2, 16, 16, PALE);
  w21Motif(x, id, px + 2, top - 1);
  R(x, px + 3, top + 11, 12, 1, RED);
  R(x, px + 5, top + 13, 8, 1, INK);
  if (winter) R(x, px, top - 4, 18, 1, '#ffffff');
}

/** Its paper is lit at dusk. */
function timetable(x: Ctx, em: Ctx, tx: number, top: number, seed: number): void {
  for (const leg of [2, 15]) R(x, tx + leg, top + 14, 1, 6, STEEL);
  R(x, tx, top - 2, 18, 16, '#2a3a6a');
  jpDraw(x, '時刻', tx + 2, top - 1, PALE, 7);
  for (const [layer, paper] of [
    [x, PALE],
    [em, '#f4ecd8'],
  ] as const) {
    R(layer, tx + 1, top + 7, 16, 6, paper);
    for (let k = 0; k < 2; k++) {
      for (let j = 0; j < 4; j++) {
        R(layer, tx + 2 + 4 * j, top + 8 + 3 * k, 3, 1, (j + k + seed) % 3 ? INK : RED);
      }
    }
  }
}

/** They stand left of the vending machines; on a short platform there is room for one, or none. */
function boards(kit: StreetKit, { x, pl, on, h, seed }: Floor, id: string): void {
  const machines = max(70, pl - 44);
  let px = 78 + floor(14 * h(2));
  let both = true;
  if (px + 42 > machines) px = machines - 43;
  if (px < 64) {
    px = machines - 21;
    both = false;
  }
  if (px < 64) return;
  const top = on(214);
  poster(x, px, top, id, kit.season === 'winter');
  if (both) timetable(x, kit.emx, px + 23, top, seed);
}

/** A pine no wider than its pot allows. */
function pottedPine(x: Ctx, cx: number, by: number): void {
  R(x, cx, by - 9, 1, 9, '#5a4030');
  for (const [dx, dy, r] of [
    [-2, 5, 3],
    [2, 8, 3],
    [0, 11, 2],
  ]) {
    ell(x, cx + dx, by - dy, r, 1, '#2e5a3a');
    R(x, cx + dx - r + 1, by - dy - 1, 2 * r - 1, 1, '#3e7a4a');
  }
}

function bins({ x, pl, on, h }: Floor, winter: boolean): void {
  const [qx, qy] = [6 + floor(8 * h(3)), on(252)];
  ['#3a6aa8', '#c8a030', '#5a8a5a'].forEach((colour, j) => {
    const left = qx + 62 + 7 * j;
    R(x, left, qy - 9, 6, 9, colour);
    R(x, left, qy - 9, 6, 1, lighter(colour, 0.3));
    R(x, left + 1, qy - 7, 4, 1, '#1a1a22');
  });
  // On a short platform the stamp desk stands there.
  if (winter || qx + 100 > deskX(pl)) return;
  R(x, qx + 92, qy - 5, 6, 5, '#8a5a34');
  R(x, qx + 91, qy - 5, 8, 1, '#a87a4a');
  pottedPine(x, qx + 95, qy - 5);
}

const deskX = (pl: number) => max(96, pl - 40);

function stampDesk({ x, pl, on }: Floor): void {
  const [sx, sy] = [deskX(pl), on(262)];
  R(x, sx + 8, sy - 13, 1, 5, '#6a4a32');
  R(x, sx + 5, sy - 20, 7, 7, PALE);
  jpDraw(x, '印', sx + 5, sy - 19, RED, 7);
  R(x, sx + 5, sy - 20, 7, 1, RED);
  for (const leg of [1, 14]) R(x, sx + leg, sy - 6, 1, 6, '#6a4a32');
  R(x, sx, sy - 8, 16, 2, '#8a6a4a');
  R(x, sx, sy - 8, 16, 1, '#a88a62');
  R(x, sx + 3, sy - 11, 4, 3, RED);
  P(x, sx + 4, sy - 12, '#5a4030');
  R(x, sx + 9, sy - 9, 5, 1, PALE);
  R(x, sx + 10, sy - 9, 3, 1, RED);
}

function trolley({ x, on, h }: Floor): void {
  const [cx, cy] = [20 + floor(30 * h(6)), on(268)];
  R(x, cx + 13, cy - 12, 1, 10, '#8a8e96');
  R(x, cx + 1, cy - 9, 6, 6, '#8a5a34');
  R(x, cx + 1, cy - 9, 6, 1, '#a87a4a');
  R(x, cx + 7, cy - 7, 5, 4, '#3a6aa8');
  R(x, cx + 3, cy - 12, 3, 3, '#e8dcc0');
  R(x, cx, cy - 3, 14, 2, '#8a8e96');
  for (const wheel of [2, 11]) ell(x, cx + wheel, cy, 1, 1, '#2a2a30');
}

/** Bicycles and vending machines stand there already; their feet are on row 232. */
const taken = (pl: number, cx: number) => cx < 70 || (cx > max(70, pl - 44) - 8 && cx < max(70, pl - 44) + 27);

/** Swept leaves, shovelled snow, a puddle, petals. */
function inSeason({ x, pl, K, on, h }: Floor, season: string): void {
  if (season === 'autumn') {
    for (let j = 0; j < 2; j++) {
      const [cx, cy] = [30 + floor(h(7 + j) * (pl - 70)), on(238 + 18 * j)];
      if (cy >= K - 2) continue;
      ell(x, cx, cy, 5, 2, '#b8502a');
      ell(x, cx - 1, cy - 1, 3, 1, '#e88a34');
      P(x, cx + 2, cy - 2, '#e8b040');
      P(x, cx - 4, cy, '#c22c26');
    }
  } else if (season === 'winter') {
    for (let j = 0; j < 3; j++) {
      const cx = 10 + floor(h(7 + j) * (pl - 40));
      const cy = on(j === 0 && taken(pl, cx) ? 235 : 222 + 16 * j);
      if (cy >= K - 2) continue;
      ell(x, cx, cy, 7, 2, '#eef4fa');
      ell(x, cx - 1, cy - 1, 4, 1, '#ffffff');
      P(x, cx + 5, cy, '#c8d4e0');
    }
  } else if (season === 'rainy' && on(240) < K - 2) {
    const [cx, cy] = [30 + floor(h(8) * (pl - 80)), on(240)];
    ell(x, cx, cy, 9, 2, '#8a9aa8');
    ell(x, cx - 1, cy, 6, 1, '#b4c8d8');
    P(x, cx + 2, cy - 1, '#e8f4ff');
  } else if (season === 'spring') {
    for (let j = 0; j < 24; j++) {
      const y = 216 + floor(h(60 + j) * max(1, K - 218));
      P(x, floor(h(30 + j) * pl), y, j % 3 ? '#fbd0dc' : '#f6a8c0');
    }
  }
}

/** The concourse over its bare paving. */
export function w21Platform(kit: StreetKit, pl: number, season: string, id: string): void {
  const seed = strSeed(id);
  const { room } = kit.G;
  const on = (row: number) => onConcourse(kit.G, row);
  const place: Floor = { x: kit.fx, pl, K: kit.th, on, seed, h: (n) => hash(0.13 * seed + 1.7 * n) };
  slabs(place, (TSTY[id] ?? TSTY.market)?.pave ?? '#b4ac9c');
  stopMarks(place);
  // What lies on the floor comes before all that stands on it.
  if (room >= 36) inSeason(place, season);
  if (pl > 120) bench(place);
  if (room < 36) return;
  const amid = (paint: (place: Floor) => void) => paintAmid(kit, (x) => paint({ ...place, x }));
  amid((at) => boards(kit, at, id));
  if (room > 54) amid((at) => bins(at, season === 'winter'));
  if (room > 64) amid(stampDesk);
  if (place.h(5) < 0.5 && room > 68) amid(trolley);
}
