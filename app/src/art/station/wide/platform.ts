// What stands on the platform itself in the wide strip: canopy bays, lamps and flower beds.
import { jpDraw, jpW } from '../../japanese/font';
import { mix } from '../../kit';
import { line, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp, lantern } from '../lights';
import type { Painter } from '../painter';
import { DARK } from '../palettes';
import { chochin, flowersOf, furin, wallClock } from './pieces';

/** Dark and slender, so that the train behind them stays one shape. */
const STEEL = { face: '#35474a', lit: '#6d8a88', dark: '#243335', foot: '#3c4248', step: '#6a7278' };
/** Its ribs are close in tone: from afar the roof is one calm band. */
const TIN = { lit: '#74a290', face: '#528272', rib: '#487666', eave: '#2e5248' };

function frame(x: Ctx, X: number, G: number): void {
  for (const post of [X + 4, X + 57]) {
    R(x, post, G - 33, 3, 33, STEEL.face);
    R(x, post, G - 33, 1, 33, STEEL.lit);
    R(x, post + 2, G - 33, 1, 33, STEEL.dark);
    R(x, post - 1, G - 3, 5, 3, STEEL.foot);
    R(x, post - 1, G - 3, 5, 1, STEEL.step);
    line(x, post - 1, G - 29, post - 4, G - 32, STEEL.face);
    line(x, post + 3, G - 29, post + 6, G - 32, STEEL.face);
  }
  R(x, X, G - 34, 64, 2, STEEL.face);
  R(x, X, G - 33, 64, 1, STEEL.dark);
  for (let r = 0; r < 4; r++) {
    const [left, w] = [X - 2 + r, 68 - 2 * r];
    R(x, left, G - 38 + r, w, 1, [TIN.lit, TIN.face, TIN.face, TIN.eave][r]);
    if (r === 1 || r === 2) for (let c = 2; c < w; c += 4) P(x, left + c + 1 - r, G - 38 + r, TIN.rib);
  }
  R(x, X - 3, G - 39, 70, 1, '#2a3a38');
  for (const cap of [X - 3, X + 65]) R(x, cap, G - 39, 2, 2, '#9aa4a8');
  R(x, X + 26, G - 32, 12, 1, '#8a9298');
  R(x, X + 26, G - 31, 12, 1, '#fffbe8');
}

function stationSign(x: Ctx, X: number, G: number): void {
  for (const rod of [X + 20, X + 43]) R(x, rod, G - 32, 1, 2, DARK);
  R(x, X + 17, G - 30, 30, 15, '#3a3a40');
  R(x, X + 18, G - 29, 28, 13, '#fbfaf4');
  // The roof's shade lies on it.
  R(x, X + 18, G - 29, 28, 2, '#dddcd6');
  R(x, X + 45, G - 27, 1, 9, '#e6e4dc');
  jpDraw(x, '山里', X + 18 + ((28 - jpW('山里', 9)) >> 1), G - 28, '#1e1a1c', 9);
  R(x, X + 18, G - 18, 28, 2, '#2a8a4a');
  // Arrows toward the neighbouring stations, below a row of green that parts them from the white face.
  for (const left of [X + 20, X + 41]) R(x, left, G - 17, 3, 1, '#ffffff');
}

function fernAndNotice(x: Ctx, X: number, G: number): void {
  // Between the lanterns, which would otherwise hang behind them.
  R(x, X + 22, G - 32, 1, 3, DARK);
  R(x, X + 19, G - 29, 7, 3, '#8a6038');
  R(x, X + 19, G - 29, 7, 1, '#b08450');
  for (const [c, r] of [
    [18, 29],
    [17, 28],
    [20, 30],
    [22, 30],
    [24, 30],
    [26, 29],
    [27, 28],
  ]) {
    P(x, X + c, G - r, c % 2 ? '#5e9a42' : '#7ab456');
  }
  R(x, X + 37, G - 31, 10, 7, '#f4e8c8');
  R(x, X + 37, G - 31, 10, 1, '#e8c040');
  for (const r of [G - 29, G - 27]) R(x, X + 39, r, 6, 1, '#4a3a34');
}

/** One bay of the canopy; the first carries the station's sign, the second its clock. */
export const canopy: Painter = (x, X, G, _S, L, v) => {
  frame(x, X, G);
  lamp(L, X + 32, G - 29, 13, '#fff0d0');
  for (const at of [12, 30, 48]) {
    const middle = at === 30;
    // There the clock hangs.
    if (middle && v === 1) continue;
    if (middle) chochin(x, X + at, G - 30);
    else chochin(x, X + at, G - 30, '#e8503a', DARK);
    // Behind the sign one sees its glow alone.
    if (middle && v === 0) lamp(L, X + 32, G - 27, 7, '#ffe2a8');
    else lantern(L, X + at, G - 30, 7, middle ? '#ffe2a8' : '#ff5626');
  }
  if (v === 0) stationSign(x, X, G);
  else if (v === 1) {
    R(x, X + 31, G - 31, 1, 2, DARK);
    wallClock(x, X + 31, G - 25, 4);
    furin(x, X + 42, G - 32);
  } else fernAndNotice(x, X, G);
};

export const platformLamp: Painter = (x, X, G, _S, L) => {
  R(x, X + 4, G - 28, 2, 28, '#2e3642');
  R(x, X + 4, G - 28, 1, 28, '#5a6678');
  R(x, X + 3, G - 3, 4, 3, '#2e3642');
  R(x, X + 3, G - 3, 4, 1, '#5a6678');
  R(x, X + 2, G - 27, 6, 1, '#2e3642');
  R(x, X + 1, G - 35, 8, 7, '#2e3642');
  R(x, X + 2, G - 34, 6, 5, '#f8f0d4');
  R(x, X + 6, G - 34, 2, 5, '#dcd2b8');
  R(x, X, G - 36, 10, 1, '#4a5668');
  R(x, X + 2, G - 37, 6, 1, '#2e3642');
  R(x, X + 4, G - 38, 2, 1, '#6a7688');
  R(x, X + 6, G - 20, 4, 6, '#f8f6ee');
  R(x, X + 6, G - 20, 4, 1, '#2a8a4a');
  R(x, X + 7, G - 18, 2, 1, '#3a3a44');
  R(x, X + 7, G - 16, 2, 1, '#3a3a44');
  lamp(L, X + 5, G - 31, 15, '#ffc060');
};

/** Leaves that join the plants of a bed; in winter snow lies on them. */
function cushion(x: Ctx, X: number, G: number, [face, edge]: readonly [string, string]): void {
  for (let c = 1; c < 27; c++) {
    const high = 1 + (c > 2 && c < 25 ? 1 : 0) + (c % 6 > 2 ? 1 : 0);
    R(x, X + c, G - 5 - high, 1, high, face);
    P(x, X + c, G - 5 - high, edge);
  }
}

export const flowerBed: Painter = (x, X, G, { sn }) => {
  const list = flowersOf(sn);
  cushion(x, X, G, sn.snow ? ['#6e8478', '#f4f8fc'] : ['#3a6c32', '#4c8a3c']);
  for (let c = 1; c <= 25; c += 2) {
    const h = 2 + (c % 3);
    const top = G - 5 - h;
    R(x, X + c, top, 1, h, sn.snow ? '#7a8a7a' : '#3e7a34');
    if (c % 4 === 3) {
      P(x, X + c, top - 1, sn.snow ? '#7a8a7a' : '#5e9a42');
      continue;
    }
    // Every second entry, but of winter's two both.
    const colour = list[(sn.snow ? c >> 2 : c >> 1) % list.length];
    P(x, X + c, top - 1, colour);
    P(x, X + c - 1, top, colour);
    P(x, X + c + 1, top, mix(colour, '#000000', 0.15));
  }
  R(x, X, G - 5, 28, 5, '#8a6038');
  R(x, X, G - 5, 28, 1, sn.snow ? '#f4f8fc' : '#b08450');
  R(x, X, G - 1, 28, 1, '#6a4628');
  for (let c = 6; c < 28; c += 7) R(x, X + c, G - 4, 1, 4, '#6a4628');
};
