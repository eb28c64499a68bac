// What stands about a building site: the hand cart that brings the materials, the saw horse with its sawdust; and what helpers carry.
import { clamp, mix, mk } from '../../kit';
import { ell, line, P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import { round } from '../walls';
import { keep, W } from './kit';
import { type SiteProp, SLATE } from './piles';

/**
 * Paints small props for a building site out of rectangles, lines and single pixels. Cart, horse
 * and dust first squeeze a loose number into a few whole steps, then hand `keep` a key naming
 * those steps and a closure that paints them on a new surface. The closure reads no input that the
 * key leaves out, so the key tells the pictures apart; a new input has to go into both.
 */
const CART_W = 40;
const CART_H = 22;
const LOAD = [W.raw, SLATE[1], W.stone, '#f6f2e6', W.rawL, '#d8432e'];

function cartLoad(x: Ctx, g: number, steps: number): void {
  for (let i = 0; i < steps; i++) {
    // Slabs go in pairs, left then right, and each pair lies two rows higher: `i` = 3 gives left
    // 15, top g − 14, width 10. `LOAD` has six colours, so `steps` may not exceed 6.
    const [left, top, wide] = [4 + 11 * (i % 2), g - 12 - 2 * (i >> 1), i % 2 ? 10 : 11];
    R(x, left, top, wide, 2, LOAD[i]);
    R(x, left, top, wide, 1, mix(LOAD[i], '#ffffff', 0.3));
  }
  // Halving `steps` counts the full pairs, which puts the rope's right end level with the top of
  // the right-hand stack: five steps make two pairs, hence row g − 14.
  if (steps > 2) line(x, 4, g - 11, 26, g - 10 - 2 * (steps >> 1), W.rope);
}

function wheel(x: Ctx, cx: number, cy: number): void {
  ell(x, cx, cy, 5, 5, '#4e3626');
  // Clearing turns the disc into a rim and also wipes the rails behind it, so the gaps between the
  // spokes are transparent. The wheel must therefore come after the cart's bed.
  x.clearRect(cx - 3, cy - 3, 7, 7);
  for (const degrees of [0, 45, 90, 135]) {
    const a = (degrees * Math.PI) / 180;
    const [dx, dy] = [round(4 * Math.cos(a)), round(4 * Math.sin(a))];
    line(x, cx - dx, cy - dy, cx + dx, cy + dy, '#8e6844');
  }
  R(x, cx - 1, cy - 1, 3, 3, '#3a2a20');
  P(x, cx, cy, '#c09060');
}

function paintCart(x: Ctx, steps: number): void {
  const g = CART_H - 1;
  R(x, 4, g - 8, 34, 1, '#6e4c30');
  R(x, 36, g - 8, 2, 1, '#4e3626');
  R(x, 4, g - 7, 26, 1, '#8e6844');
  R(x, 37, g - 7, 1, 7, '#6e4c30');
  R(x, 3, g - 10, 25, 3, '#9a7048');
  R(x, 3, g - 10, 25, 1, '#c09060');
  for (let c = 5; c <= 25; c += 4) P(x, c, g - 8, '#6e4c30');
  cartLoad(x, g, steps);
  wheel(x, 15, g - 5);
}

function mirrored(c: Surface): Surface {
  const turned = mk(c.width, c.height);
  const x = turned.getContext();
  x.save();
  // Scaling by −1 alone would throw the picture to negative columns; the shift by its width brings
  // it back.
  x.translate(c.width, 0);
  x.scale(-1, 1);
  x.drawImage(c, 0, 0);
  x.restore();
  return turned;
}

/** `load` is the share that is still on it; its handles point to `dir`. */
export function cart(load: number, dir = 1): SiteProp {
  const steps = round(clamp(load || 0, 0, 1) * 6);
  return keep(`cart|${steps}|${dir < 0 ? 'l' : 'r'}`, () => {
    const c = mk(CART_W, CART_H);
    paintCart(c.getContext(), steps);
    // Mirroring sends x to 40 − x, so the anchor moves from 18 to 22 and stays on the same spot of
    // the cart.
    return dir < 0 ? { c: mirrored(c), ax: CART_W - 18 } : { c, ax: 18 };
  });
}

function choppingBlock(x: Ctx, g: number, steps: number): void {
  R(x, 6, g - 4, 14, 5, '#8a6444');
  R(x, 6, g - 4, 14, 1, '#a87c54');
  R(x, 8, g - 8, 9, 4, W.stone);
  R(x, 8, g - 8, 9, 1, W.stoneL);
  if (steps > 0) R(x, 12, g - 8, 1, steps, W.stoneD);
}

function plankOnHorse(x: Ctx, g: number, steps: number): void {
  R(x, 1, g - 10, 24, 2, W.raw);
  R(x, 1, g - 10, 24, 1, W.rawL);
  P(x, 24, g - 9, W.rawD);
  P(x, 13, g - 11, W.chalk);
  // The plank is two rows thick, so two steps already cut it through; a third changes nothing, and
  // the fourth drops the end.
  if (steps > 0) R(x, 15, g - 10, 1, Math.min(2, steps), '#4e3626');
  if (steps < 4) return;
  // The end is off, and lies a little lower.
  x.clearRect(16, g - 10, 9, 2);
  R(x, 17, g - 9, 8, 2, W.raw);
  R(x, 17, g - 9, 8, 1, W.rawL);
}

/** `what` lies on it: a `plank`, a `stone` on a block of its own, or nothing; `cut` is how far it is sawn through. */
export function horse(what: string, cut = 0): SiteProp {
  const steps = round(clamp(cut || 0, 0, 1) * 4);
  return keep(`horse|${what}|${steps}`, () => {
    const c = mk(26, 14);
    const x = c.getContext();
    const g = c.height - 1;
    if (what === 'stone') choppingBlock(x, g, steps);
    else {
      for (const leg of [6, 19]) {
        line(x, leg - 2, g, leg, g - 7, W.rawD);
        line(x, leg + 2, g, leg, g - 7, W.rawDD);
      }
      R(x, 3, g - 8, 20, 2, W.rawD);
      R(x, 3, g - 8, 20, 1, W.raw);
      if (what === 'plank') plankOnHorse(x, g, steps);
    }
    return { c, ax: 13 };
  });
}

/** A heap of sawdust in four sizes. */
export function dust(size: number): Surface {
  const n = clamp(Math.trunc(size) || 0, 0, 4);
  return keep(`dust|${n}`, () => {
    const c = mk(14, 4);
    const x = c.getContext();
    if (!n) return c;
    const wide = 3 * n + 1;
    // The heap is centred on 7.5, where an even width cannot fill whole pixels. For n = 1 it is 4
    // wide and starts at 5.5: full pixels at 6 to 8, half-opaque ones at 5 and 9. For n = 2 it
    // starts at 4 and needs none.
    const left = 7.5 - wide / 2;
    const whole = Math.ceil(left);
    R(x, whole, 3, wide - 2 * (whole - left), 1, '#e8d0a0');
    if (whole !== left) {
      x.globalAlpha = 0.5;
      P(x, whole - 1, 3, '#e8d0a0');
      P(x, whole + wide - 1, 3, '#e8d0a0');
      x.globalAlpha = 1;
    }
    if (n > 1) R(x, 7 - n, 2, 2 * n, 1, '#f2dcae');
    if (n === 4) R(x, 6, 1, 2, 1, '#f8e8c0');
    P(x, 4, 3, '#d8bc88');
    return c;
  });
}

const HELD: ReadonlyMap<string, (x: Ctx) => void> = new Map([
  [
    'plank',
    (x) => {
      R(x, 0, 3, 20, 2, W.raw);
      R(x, 0, 3, 20, 1, W.rawL);
      P(x, 19, 4, W.rawD);
    },
  ],
  [
    'log',
    (x) => {
      R(x, 1, 2, 18, 4, '#7a5634');
      R(x, 1, 2, 18, 1, '#9a7048');
      R(x, 18, 2, 2, 4, W.rawL);
      P(x, 19, 3, W.rawD);
      for (const bark of [4, 9, 14]) P(x, bark, 4, '#5a3e28');
    },
  ],
  [
    'tile',
    (x) => {
      R(x, 7, 2, 6, 5, SLATE[1]);
      for (const row of [2, 4, 6]) R(x, 7, row, 6, 1, SLATE[2]);
    },
  ],
  [
    'cup',
    (x) => {
      R(x, 9, 4, 3, 3, '#e8e0d0');
      R(x, 9, 4, 3, 1, '#6a8a5a');
      P(x, 12, 5, '#e8e0d0');
    },
  ],
  [
    'stone',
    (x) => {
      R(x, 7, 2, 6, 4, W.stone);
      R(x, 7, 2, 6, 1, W.stoneL);
    },
  ],
  [
    'paper',
    (x) => {
      R(x, 6, 3, 8, 3, '#f6f2e6');
      R(x, 6, 3, 8, 1, '#ffffff');
      P(x, 13, 4, '#c8c0ac');
    },
  ],
]);

/** A thing in somebody's arms; his hands are at the anchor. */
export const held = (kind: string): SiteProp & { ay: number } =>
  keep(`hd|${kind}`, () => {
    const c = mk(20, 8);
    // An unknown kind finds no painter and yields a blank picture with the usual anchor.
    HELD.get(kind)?.(c.getContext());
    return { c, ax: 10, ay: 4 };
  });
