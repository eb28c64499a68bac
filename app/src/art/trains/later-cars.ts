// The carriages that joined the train later, drawn at every tier: library, tea car, sleeper and garden car.
import { hash, mix } from '../kit';
import { ell, map, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { dreamColours, trainPaint } from './paints';
import { type CarState, carShell, flowerBox, lampsOn, wear } from './parts';
import { type CarKind, OWN_META } from './records';
import { gilded, modern, shell5 } from './tiered-cars';

/** What the four painters share. */
interface Room {
  ctx: Ctx;
  o: CarState;
  tier: number;
  frame: string;
  trim: string;
  /** The darkest part of the shell, for roof fittings; null where the roof is grey. */
  lacquerDark: string | null;
}

const SPINE = ['#c8343e', '#2a5ab0', '#e8c040', '#3e8a4a', '#8a4ab0', '#e8782a', '#f4f0e6', '#5a3a2a'];

function shelf(ctx: Ctx, i: number, s: number, x: number, r: number, w: number): void {
  R(ctx, x, r + 3, w, 1, '#5a3a22');
  for (let j = x; j < x + w; j++) {
    if (hash(1.7 * j + 5 * s + i) >= 0.82) continue;
    const short = hash(j + s) < 0.3 ? 1 : 0;
    R(ctx, j, r + short, 1, 3 - short, SPINE[(3 * j + 5 * s + i) % 8]);
  }
}

function library({ ctx, o, tier, frame, trim, lacquerDark }: Room): void {
  R(ctx, 12, 2, 32, 3, lacquerDark ?? '#5a5a64');
  R(ctx, 12, 2, 32, 1, lacquerDark ? trim : '#8a8a94');
  for (let x = 14; x < 42; x += 5) R(ctx, x, 3, 3, 1, o.lit ? '#ffe2a0' : '#9ab8d0');
  OWN_META.library.windows.forEach(([x, y, w, h], i) => {
    R(ctx, x - 1, y - 1, w + 2, h + 2, modern(tier) ? frame : '#4a3020');
    R(ctx, x, y, w, h, o.lit ? '#f0c878' : '#6a5a4a');
    for (const s of [0, 1]) shelf(ctx, i, s, x, y + 1 + 4 * s, w);
    if (!o.lit) {
      R(ctx, x, y, w, 1, '#b8d0e8');
      P(ctx, x, y + 1, '#d8e8f8');
    }
    P(ctx, x + w - 3, y + 1, o.lit ? '#fff6c0' : '#c8a050');
  });
  R(ctx, 4, 25, 48, 1, trim);
  ell(ctx, 28, 29, 5, 2, trim);
  ell(ctx, 28, 29, 4, 1, lacquerDark ?? '#3a2a20');
  for (const x of [26, 28, 30]) P(ctx, x, 29, trim);
}

function shoji(ctx: Ctx, lit: boolean, x: number, y: number, w: number, h: number): void {
  R(ctx, x - 1, y - 1, w + 2, h + 2, '#5a3a22');
  R(ctx, x, y, w, h, lit ? '#ffe8b8' : '#f2ead6');
  for (let j = x + 2; j < x + w; j += 3) R(ctx, j, y, 1, h, '#a88a60');
  R(ctx, x, y + 4, w, 1, '#a88a60');
}

function teaCar({ ctx, o, tier, trim }: Room): void {
  for (let x = 6; x <= 48; x += 2) P(ctx, x, 3, '#4a4e5a');
  R(ctx, 5, 4, 46, 1, '#5a5e6a');
  for (const x of [4, 49]) R(ctx, x, 2, 3, 2, '#3a3e48');
  const { windows, door } = OWN_META.tea_car;
  for (const [x, y, w, h] of windows) shoji(ctx, o.lit, x, y, w, h);
  const [bx, by, bw] = windows[1];
  for (let i = 0; i < 4; i++) R(ctx, bx, by + i, bw, 1, i % 2 ? '#a88a50' : '#c8a868');
  const [x, y, w, h] = door!;
  R(ctx, x - 1, y - 1, w + 2, h + 1, '#3a2a22');
  R(ctx, x, y, w, h, o.lit ? '#d8a860' : '#6a4a32');
  for (let i = 0; i < 3; i++) {
    R(ctx, x + 1 + 3 * i, y, 2, 7, '#2a4a7a');
    if (i === 1) R(ctx, x + 4, y + 3, 2, 1, '#f4f0e6');
  }
  R(ctx, 33, 11, 1, 2, '#2a2226');
  R(ctx, 32, 13, 3, 4, '#e8402a');
  P(ctx, 33, 15, '#ffb070');
  R(ctx, 3, 25, 18, 1, tier === 4 ? trim : '#4e7a3a');
  R(ctx, 32, 25, 21, 1, tier === 4 ? trim : '#4e7a3a');
}

const MOON = ['.mm..', 'mm...', 'mmm..', '.mmmm', '..mm.'];
const BERTH_CURTAINS = ['#3a5a9a', '#4a7aa8', '#2e4a7a'];

function sleeper({ ctx, o, tier, frame, trim, lacquerDark }: Room): void {
  for (let x = 8; x < 49; x += 10) {
    R(ctx, x, 3, 4, 2, lacquerDark ?? '#5a5a64');
    P(ctx, x, 3, '#8a8a94');
  }
  OWN_META.sleeper.windows.forEach(([x, y, w, h], i) => {
    R(ctx, x - 1, y - 1, w + 2, h + 2, modern(tier) ? frame : '#3a3a3a');
    R(ctx, x, y, w, h, o.lit ? '#ffe2a0' : '#7aa0c8');
    const drawn = (7 * i) % 5 < 2 ? w : ((3 * i) % 4) + 1;
    const cloth = BERTH_CURTAINS[i % 3];
    R(ctx, x, y, drawn, h, cloth);
    if (drawn === w) return;
    R(ctx, x + drawn, y, 1, h, mix(cloth, '#000000', 0.25));
    if (!o.lit) P(ctx, x + w - 1, y, '#d8e8f8');
  });
  R(ctx, 2, 24, 52, 1, tier === 4 ? trim : '#f4f0e6');
  R(ctx, 2, 26, 52, 1, tier === 4 ? dreamColours(o.paint)[4] : '#f4f0e6');
  map(ctx, MOON, { m: '#f2d870' }, 26, 28);
  P(ctx, 29, 29, trainPaint(o.paint)[0]);
  P(ctx, 31, 29, '#fff2b0');
  P(ctx, 25, 31, '#fff2b0');
}

function glassRoof({ ctx, o, tier }: Room): void {
  ctx.clearRect(1, 2, 54, 6);
  for (let j = 2; j <= 53; j++) {
    const top = 2 + Math.floor((Math.abs(j - 28) / 26) ** 2 * 4 + 0.5);
    const bar = modern(tier) ? '#a8acb4' : '#5a6a5a';
    R(ctx, j, top, 1, 8 - top, j % 6 === 2 ? bar : o.lit ? '#f4e8b0' : '#bfe0f0');
    P(ctx, j, top, '#e8f4fc');
  }
  for (let j = 4; j < 52; j += 3) {
    const p = hash(2.3 * j);
    ell(ctx, j, p < 0.4 ? 6 : 7, 1, 1, p < 0.5 ? '#4e9a3a' : '#6ab84a');
    if (p > 0.85) P(ctx, j, 5, '#ff8aa8');
  }
}

function greenery(ctx: Ctx, i: number, x: number, y: number, w: number, h: number): void {
  // Leaves grow behind the glass: none reaches over the frame.
  ctx.save();
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
  for (let k = 0; k < 9; k++) {
    const lx = x + Math.floor(hash(3.1 * k + i) * w);
    const ly = y + 3 + Math.floor(hash(5.7 * k + i) * (h - 3));
    ell(ctx, lx, ly, 1 + (k % 2), 1, k % 3 ? '#3e8a34' : '#5aae44');
  }
  R(ctx, x + 1, y + h - 3, 4, 3, '#c0603a');
  ell(ctx, x + 2, y + h - 5, 2, 2, '#3e7a30');
  if (i === 1) {
    const middle = x + Math.floor(w / 2);
    R(ctx, middle, y, 1, 2, '#5a4a3a');
    R(ctx, middle - 1, y + 2, 3, 2, '#c0603a');
    for (const dx of [-2, 0, 2]) P(ctx, middle + dx, y + 4, '#4e9a3a');
  }
  ctx.restore();
}

function gardenCar(room: Room): void {
  const { ctx, o, tier, frame } = room;
  glassRoof(room);
  OWN_META.garden_car.windows.forEach(([x, y, w, h], i) => {
    R(ctx, x - 1, y - 1, w + 2, h + 2, modern(tier) ? frame : '#4a5a4a');
    R(ctx, x, y, w, h, o.lit ? '#e8e0a0' : '#9ac8d8');
    greenery(ctx, i, x, y, w, h);
    if (!o.lit) P(ctx, x, y, '#e8f4fc');
  });
  flowerBox(ctx, 4, 26, 14);
  flowerBox(ctx, 21, 26, 14);
  flowerBox(ctx, 38, 26, 15);
  for (let k = 0; k < 7; k++) {
    R(ctx, 2 + 8 * k, 9, 1, 2 + (k % 3), '#4e8a3a');
    P(ctx, 3 + 8 * k, 11 + (k % 3), '#6ab84a');
  }
}

const ROOMS: Partial<Record<CarKind, (room: Room) => void>> = {
  library,
  tea_car: teaCar,
  sleeper,
  garden_car: gardenCar,
};

/** The library, tea, sleeping and garden carriages at a tier. */
export function drawCar13(ctx: Ctx, kind: CarKind, o: CarState, tier: number): void {
  const dream = dreamColours(o.paint);
  let frame = '#3a3a3a';
  // Plates, doors, flowers and the moon take the crest's place.
  if (modern(tier)) frame = shell5(ctx, o, tier, false);
  else carShell(ctx, o, trainPaint(o.paint));
  if (tier === 2) gilded(ctx);
  const trim = tier === 4 ? dream[3] : tier === 3 ? '#a8acb4' : '#c8a050';
  ROOMS[kind]?.({ ctx, o, tier, frame, trim, lacquerDark: tier === 4 ? dream[2] : null });
  if (!modern(tier)) wear(ctx, kind, o, 2, 54, 9, 35);
  if (o.lamps) lampsOn(ctx, OWN_META[kind].lamps);
  if (o.flowers && kind !== 'garden_car') for (const x of [4, 40]) flowerBox(ctx, x, 33, 12);
}
