// Living details around the yokai sprites: snow, wind, dust, a well rope, a drum, the glint of an eye. The rigs bring their own.
import { glow, P, R, sparkle } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { YokaiBox } from '../../art/yokai/kinds';
import { ringPx } from '../fx/shapes';

const { cos, round, sin } = Math;

/** Where the sprite lies, and what it shows. */
interface Shown {
  ox: number;
  /**
   * Already includes any lift, so a detail measured from it, even the dust at the feet, rises with
   * the sprite.
   */
  oy: number;
  box: YokaiBox;
  /**
   * Walk frame 0 to 7; the caller masks it with 7.
   */
  f: number;
  t: number;
  /**
   * Place in the group; added to the phases so neighbours don't move in step.
   */
  i: number;
  al: number;
  st: string;
  flip: boolean;
}
type Detail = (ctx: Ctx, shown: Shown) => void;

/**
 * Four flakes a quarter turn apart (1.57) sway sideways while each sinks 7 pixels per unit of `t`
 * and wraps after 18 rows. Their strength swings between 0.1 and 1 of `al`.
 */
const snow: Detail = (x, { ox, oy, box, t, i, al }) => {
  for (let k = 0; k < 4; k++) {
    const X = round(ox + 12 + 11 * cos(1.3 * t + 1.57 * k + i));
    const Y = round(oy + 6 + ((7 * t + 6 * k + 3 * i) % 18));
    x.globalAlpha = al * (0.55 + 0.45 * sin(4 * t + k));
    if (k % 2) {
      R(x, X - 1, Y, 3, 1, '#cfe8ff');
      R(x, X, Y - 1, 1, 3, '#cfe8ff');
    }
    P(x, X, Y, '#ffffff');
  }
  x.globalAlpha = al * 0.45;
  // Odd steps sit one pixel higher, which gives the frost on the ground a ragged edge.
  for (let k = 0; k < 8; k++) P(x, ox + 5 + 2 * k, oy + box.fy + 2 - (k % 2), '#e8f4ff');
};

const wind: Detail = (x, { ox, oy, box, t, al, flip }) => {
  x.globalAlpha = al * 0.5;
  for (let k = 0; k < 3; k++) {
    // Runs from 0 to just under 10 and starts over; at `t` 0 the three streaks stand at 0, 7 and
    // 4. They drift away behind the sprite, so `flip` moves them to its right.
    const d = (30 * t + 7 * k) % 10;
    const X = round(flip ? ox + box.w + 2 + d : ox - 2 - d) - 2;
    R(x, X, oy + 6 + 3 * k + round(sin(6 * t + k)), 3, 1, '#e8eef8');
  }
};

const stomp: Detail = (x, { ox, oy, box, f, al, st }) => {
  // Dust shows only on frames 0 and 4, twice per round of eight.
  if (f % 4 || st === 'hit') return;
  const ground = oy + box.fy;
  x.globalAlpha = al * 0.7;
  P(x, ox + 7, ground, '#c8bca0');
  P(x, ox + 26, ground, '#c8bca0');
  P(x, ox + 5, ground - 1, '#d8ccb0');
  P(x, ox + 28, ground - 1, '#d8ccb0');
  R(x, ox + 9, ground + 1, 3, 1, '#5a5244');
  R(x, ox + 21, ground + 1, 3, 1, '#5a5244');
};

const rope: Detail = (x, { ox, oy, t, i, al }) => {
  // Fades upward from about 0.76 to 0.04; step 18 would be invisible.
  for (let k = 1; k <= 17; k++) {
    x.globalAlpha = al * 0.8 * (1 - k / 18);
    P(x, ox + 12, oy - k, k % 3 ? '#b8985a' : '#7a5a32');
  }
  // Half of each cycle is a pause: below 1 the green speck falls 20 pixels, from 1 to 2 nothing is
  // drawn. Neighbours whose `i` differs by one take turns.
  const fall = (1.5 * t + i) % 2;
  if (fall >= 1) return;
  x.globalAlpha = al;
  P(x, ox + 6 + round(2 * sin(5 * t)), oy - 4 + round(20 * fall), '#6ab84a');
};

const drum: Detail = (x, { ox, oy, box, f, al, flip }) => {
  const [tx, ty] = [flip ? ox - 8 : ox + box.w - 3, oy + 19];
  x.globalAlpha = al;
  R(x, tx, ty, 9, 8, '#8a4a2a');
  R(x, tx, ty, 9, 1, '#a8603a');
  R(x, tx, ty + 7, 9, 1, '#5a2e1a');
  R(x, flip ? tx + 8 : tx, ty + 1, 1, 6, '#f2e6c8');
  R(x, tx + 2, ty + 3, 5, 1, '#c89a3a');
  P(x, tx + 1, ty + 8, '#5a2e1a');
  P(x, tx + 7, ty + 8, '#5a2e1a');
  // The beat lasts two frames: a strong ring of radius 4, then a fainter one of 8.
  if (f !== 4 && f !== 5) return;
  const [hx, hy] = [flip ? tx + 9 : tx, ty + 4];
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = al * (f === 4 ? 0.8 : 0.45);
  x.fillStyle = '#ffd890';
  ringPx(x, hx, hy, f === 4 ? 4 : 8);
  x.globalAlpha = al * 0.5;
  x.drawImage(glow(6, '#ff9a4a', 3), hx - 6, hy - 6);
};

const glint: Detail = (x, { ox, oy, t, i, al, st, flip }) => {
  // Lights up for 0.4 out of every 6 units of `t`. With `i` 0, 1 and 2 the glints come at 0, 4 and
  // 2, never together.
  if (st !== 'come' || (0.5 * t + i) % 3 >= 0.2) return;
  x.globalAlpha = al;
  x.drawImage(sparkle('#ffffff'), ox + (flip ? 4 : 14), oy + 1);
};

const DETAILS: ReadonlyMap<string, Detail> = new Map([
  ['yuki_onna', snow],
  ['ittan_momen', wind],
  ['nurikabe', stomp],
  ['tsurube_otoshi', rope],
  ['oni', drum],
  ['hitotsume', glint],
]);

/**
 * Refilled by each call of `ykFx`, so a detail must read it at once and not keep it.
 */
const shown = {} as Shown;

/** `ox`, `oy`: the upper left of the sprite. */
export function ykFx(
  ctx: Ctx,
  type: string,
  ox: number,
  oy: number,
  box: YokaiBox,
  f: number,
  t: number,
  i: number,
  al: number,
  st: string,
  flip: boolean,
): void {
  const detail = DETAILS.get(type);
  if (!detail) return;
  Object.assign(shown, { ox, oy, box, f, t, i, al, st, flip });
  detail(ctx, shown);
  // Details leave their own alpha and blending behind, the drum even 'lighter', so both are reset
  // here for all of them.
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
