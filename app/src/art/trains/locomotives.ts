// The locomotives of the growing train: railcar, hood diesel (plain, then polished), white express, lacquered dream train.
import { mix, round } from '../kit';
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { dreamColours, expressColours, trainPaint } from './paints';
import { bogie, type CarState, cabGlass, flowerBox, lampsOn, leavesOnRoof, rundown, wear, win } from './parts';
import { LOCO5, type Tier } from './records';

function fade(o: CarState, colour: string, by: number): string {
  return rundown(o) ? mix(colour, '#8a7e70', by) : colour;
}

function finish(ctx: Ctx, o: CarState, tier: number, box: readonly number[], flowers: readonly number[]): void {
  wear(ctx, 'loco', o, box[0], box[1], box[2], box[3]);
  if (o.lamps) lampsOn(ctx, LOCO5[tier].lamps);
  if (o.flowers) flowerBox(ctx, flowers[0], flowers[1], flowers[2]);
}

function drawRailcar(ctx: Ctx, o: CarState): void {
  const paint = trainPaint(o.paint);
  const [base, light] = [fade(o, paint[0], 0.4), fade(o, paint[1], 0.4)];
  const [dark, upper] = [fade(o, paint[2], 0.3), fade(o, paint[3], 0.35)];
  R(ctx, 2, 35, 44, 2, '#2a2a30');
  bogie(ctx, 4, o.wf);
  bogie(ctx, 29, o.wf);
  R(ctx, 7, 3, 3, 7, '#4a4a54');
  R(ctx, 7, 3, 1, 7, '#7a7a84');
  R(ctx, 6, 3, 5, 1, '#34343c');
  R(ctx, 41, 7, 4, 3, '#4a4a54');
  R(ctx, 43, 7, 2, 2, '#fff2c0');
  R(ctx, 4, 9, 40, 1, '#9a9aa4');
  R(ctx, 2, 10, 44, 1, '#7a7a84');
  R(ctx, 2, 11, 44, 1, '#5a5a64');
  R(ctx, 2, 12, 44, 23, base);
  R(ctx, 2, 12, 44, 11, upper);
  R(ctx, 2, 12, 44, 1, mix(upper, '#ffffff', 0.4));
  R(ctx, 2, 23, 44, 1, light);
  R(ctx, 1, 12, 1, 23, dark);
  R(ctx, 46, 13, 1, 22, dark);
  R(ctx, 2, 34, 44, 1, dark);
  LOCO5[0].windows.forEach((at, i) => {
    win(ctx, at, o.lit, i === 1 && rundown(o));
  });
  R(ctx, 30, 13, 8, 22, '#3a3a3a');
  R(ctx, 31, 14, 6, 20, base);
  R(ctx, 31, 14, 6, 9, upper);
  R(ctx, 32, 16, 4, 5, o.lit ? '#ffe2a0' : '#7aa0c8');
  P(ctx, 32, 25, '#d8c070');
  R(ctx, 38, 13, 8, 10, '#2a2a30');
  cabGlass(ctx, [39, 14, 6, 8], o.lit);
  line(ctx, 41, 21, 44, 17, '#2a2a30');
  R(ctx, 39, 26, 6, 3, '#f4f0e6');
  P(ctx, 40, 27, '#2a2a30');
  P(ctx, 43, 27, '#2a2a30');
  R(ctx, 44, 31, 2, 2, '#fff8d0');
  finish(ctx, o, 0, [3, 45, 13, 33], [5, 23, 24]);
  leavesOnRoof(ctx, o, 4, 44, 9);
}

function dieselBody(ctx: Ctx, o: CarState, shiny: boolean, [base, light, dark]: readonly string[]): void {
  R(ctx, 1, 33, 46, 3, '#2a2a30');
  R(ctx, 1, 33, 46, 1, '#5a5a64');
  R(ctx, 0, 34, 1, 2, '#6a6a74');
  R(ctx, 47, 34, 1, 2, '#6a6a74');
  bogie(ctx, 3, o.wf);
  bogie(ctx, 30, o.wf);
  R(ctx, 2, 18, 24, 15, base);
  R(ctx, 2, 18, 24, 1, light);
  for (let x = 4; x < 24; x += 3) {
    R(ctx, x, 20, 2, 5, dark);
    R(ctx, x, 20, 2, 1, light);
  }
  const rail = shiny ? '#f0f2f6' : '#9aa0a8';
  for (let x = 2; x < 26; x += 7) R(ctx, x, 16, 1, 2, '#7a7e88');
  R(ctx, 2, 16, 24, 1, rail);
  R(ctx, 13, 13, 3, 5, '#4a4a54');
  R(ctx, 13, 13, 1, 5, '#7a7a84');
  R(ctx, 26, 9, 13, 24, base);
  R(ctx, 26, 9, 1, 24, light);
  R(ctx, 38, 9, 1, 24, dark);
  R(ctx, 25, 8, 15, 2, '#34343c');
  R(ctx, 25, 8, 15, 1, '#5a5a64');
  R(ctx, 28, 11, 10, 11, '#3a3a3a');
  cabGlass(ctx, LOCO5[1].cab!, o.lit);
  R(ctx, 39, 20, 7, 13, base);
  R(ctx, 39, 20, 7, 1, light);
  R(ctx, 45, 21, 1, 12, dark);
  R(ctx, 44, 21, 3, 3, '#2a2a30');
  R(ctx, 45, 21, 2, 2, '#f2f2e8');
  R(ctx, 45, 30, 1, 2, '#e84848');
}

/** Gold, chrome and cream: what care has done for the plain diesel. */
function dieselPolish(ctx: Ctx, light: string): void {
  R(ctx, 2, 27, 44, 1, '#d4af37');
  R(ctx, 3, 19, 22, 1, mix(light, '#ffffff', 0.45));
  R(ctx, 27, 11, 1, 16, mix(light, '#ffffff', 0.35));
  P(ctx, 30, 24, '#ffffff');
  R(ctx, 40, 21, 1, 12, '#f0f2f6');
  R(ctx, 25, 18, 1, 15, '#f0f2f6');
  R(ctx, 25, 8, 15, 1, '#f4f0e6');
  R(ctx, 26, 7, 13, 1, '#f4f0e6');
  R(ctx, 28, 11, 11, 1, '#1a1a20');
  for (const x of [30, 33]) {
    R(ctx, x, 5, 2, 2, '#c8ccd2');
    P(ctx, x + 1, 5, '#ffffff');
  }
  for (let y = 25; y < 32; y += 2) P(ctx, 45, y, '#f0f2f6');
  R(ctx, 45, 23, 2, 2, '#fffbe0');
  R(ctx, 0, 32, 48, 1, '#c8ccd2');
  R(ctx, 9, 23, 9, 1, '#d4af37');
  for (const x of [9, 13, 17]) P(ctx, x, 22, '#d4af37');
  P(ctx, 13, 24, '#fff2b0');
}

function drawDiesel(ctx: Ctx, o: CarState, shiny: boolean): void {
  const paint = trainPaint(o.paint);
  const colours = [fade(o, paint[0], 0.35), fade(o, paint[1], 0.35), fade(o, paint[2], 0.3)];
  dieselBody(ctx, o, shiny, colours);
  R(ctx, 2, 28, 44, 2, shiny ? '#f4f0e6' : mix(paint[3], '#9a9080', 0.2));
  R(ctx, 2, 30, 44, 1, colours[2]);
  R(ctx, 29, 23, 8, 3, shiny ? '#d4af37' : '#c8ccd2');
  for (const x of [31, 33, 35]) P(ctx, x, 24, '#3a3a42');
  if (shiny) dieselPolish(ctx, colours[1]);
  finish(ctx, o, shiny ? 2 : 1, [3, 45, 18, 32], [4, 32, 18]);
  leavesOnRoof(ctx, o, 3, 25, 17);
}

/** Paints a streamlined body column by column: `colourOf` answers for each row below the sloping top. */
function streamline(
  ctx: Ctx,
  topOf: (x: number) => number,
  bottomOf: (x: number) => number,
  colourOf: (row: number, below: number) => string,
): void {
  for (let x = 0; x < 48; x++) {
    const top = topOf(x);
    for (let y = top; y < bottomOf(x); y++) P(ctx, x, y, colourOf(y, y - top));
  }
}

/** Dark glass five rows high along the nose, with a reflection at its rear. */
function windscreen(
  ctx: Ctx,
  from: number,
  to: number,
  topOf: (x: number) => number,
  glass: string,
  glint: string,
): void {
  for (let x = from; x <= to; x++) {
    R(ctx, x, topOf(x), 1, 5, glass);
    if (x < from + 3) P(ctx, x, topOf(x) + 1, glint);
  }
}

/** The top row of a streamlined engine in a column: it slopes down to its nose. */
const expressTop = (x: number) => (x < 27 ? 10 : 10 + round(((x - 27) / 20) ** 1.7 * 17));
const dreamTop = (x: number) => (x < 30 ? 9 : 9 + round(((x - 30) / 17) ** 2 * 13));
export const slopeOf = (tier: Tier): ((x: number) => number) | null =>
  tier === 3 ? expressTop : tier === 4 ? dreamTop : null;

function drawExpress(ctx: Ctx, o: CarState): void {
  const [body, shadow, highlight, stripe, stripeShadow] = expressColours(o.paint);
  bogie(ctx, 4, o.wf);
  bogie(ctx, 29, o.wf);
  const colourOf = (y: number, below: number) => {
    if (below === 0) return highlight;
    if (y >= 24 && y <= 26) return stripe;
    return y === 27 ? stripeShadow : y >= 33 ? shadow : body;
  };
  streamline(ctx, expressTop, (x) => (x <= 43 ? 36 : 36 - (x - 43)), colourOf);
  windscreen(ctx, 30, 41, (x) => expressTop(x) + 1, '#1a2030', '#5a7898');
  R(ctx, 3, 13, 26, 6, '#24304a');
  R(ctx, 3, 13, 26, 1, '#5a7898');
  if (o.lit) R(ctx, 4, 14, 24, 4, '#ffe2a0');
  for (let x = 3; x < 29; x += 6) R(ctx, x, 13, 1, 6, '#5a6070');
  for (const x of [22, 26]) R(ctx, x, 12, 1, 22, shadow);
  R(ctx, 10, 9, 10, 1, '#5a5a64');
  line(ctx, 11, 8, 15, 4, '#4a4a54');
  line(ctx, 18, 8, 15, 4, '#7a7e88');
  R(ctx, 12, 3, 7, 1, '#34343c');
  R(ctx, 42, 28, 3, 1, '#fffbe0');
  R(ctx, 0, 33, 46, 1, mix(shadow, '#000000', 0.15));
  finish(ctx, o, 3, [2, 40, 12, 32], [4, 32, 16]);
}

function drawDream(ctx: Ctx, o: CarState): void {
  const [lacquer, light, dark, trim, trimShadow] = dreamColours(o.paint);
  bogie(ctx, 4, o.wf);
  bogie(ctx, 29, o.wf);
  const colourOf = (y: number, below: number) => (below === 0 ? trim : below === 1 ? light : y >= 32 ? dark : lacquer);
  streamline(ctx, dreamTop, (x) => (x <= 44 ? 36 : 36 - (x - 44)), colourOf);
  R(ctx, 0, 22, 46, 1, trim);
  R(ctx, 0, 31, 46, 1, trimShadow);
  windscreen(ctx, 33, 42, (x) => dreamTop(x) + 2, '#120a12', '#6a5a7a');
  for (const [x, y, w, h] of LOCO5[4].windows) {
    R(ctx, x - 1, y - 1, w + 2, h + 2, trimShadow);
    R(ctx, x - 1, y - 1, w + 2, 1, trim);
    R(ctx, x, y, w, h, o.lit ? '#ffd890' : '#2a2a40');
    if (o.lit) R(ctx, x, y + h - 2, w, 2, '#f0b060');
    else P(ctx, x + 1, y + 1, '#6a6a8a');
  }
  ell(ctx, 27, 26, 3, 3, trim);
  ell(ctx, 27, 26, 2, 2, lacquer);
  P(ctx, 27, 26, trim);
  P(ctx, 27, 24, '#fff2b0');
  R(ctx, 43, 25, 3, 2, '#fffbe0');
  R(ctx, 0, 34, 46, 1, trimShadow);
  finish(ctx, o, 4, [2, 40, 12, 32], [4, 31, 18]);
}

/** The painter of each tier. */
export const LOCO_DRAW: readonly ((ctx: Ctx, o: CarState) => void)[] = [
  drawRailcar,
  (ctx, o) => drawDiesel(ctx, o, false),
  (ctx, o) => drawDiesel(ctx, o, true),
  drawExpress,
  drawDream,
];
