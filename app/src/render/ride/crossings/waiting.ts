// Who waits at a level crossing: children on their way to school and small cars, seen from behind and from the front.
import { get, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const COATS = ['#283a72', '#f4f2ec', '#3a3a42'];
const BAGS = ['#c8343e', '#2a2a30', '#7a4a2a', '#e88ab0'];
const HAIR = '#2a2024';

// Their feet or wheels stand on row Y; x is their left column.

/** A child `v`, with `back` turned toward the viewer. */
export function kidBack(ctx: Ctx, X: number, Y: number, v: number, back: boolean): void {
  const kid = get(`crossing-kid|${v % 12}|${back}`, 7, 12, (x) => {
    const coat = COATS[v % 3];
    R(x, 2, 9, 1, 3, '#e8c8a0');
    R(x, 4, 9, 1, 3, '#e8c8a0');
    P(x, 2, 11, HAIR);
    P(x, 4, 11, HAIR);
    R(x, 1, 4, 5, 5, coat);
    R(x, 1, 8, 5, 1, mix(coat, '#141020', 0.25));
    // All in white it would be a ghost: a school's dark skirt or trousers, and a scarf.
    if (v % 3 === 1) R(x, 1, 7, 5, 2, COATS[0]);
    if (!back) R(x, 2, 4, 3, 1, '#c8343e');
    R(x, 2, 1, 3, 3, back ? HAIR : '#f2cba4');
    if (back) {
      R(x, 1, 4, 5, 4, BAGS[v % 4]);
      R(x, 1, 4, 5, 1, mix(BAGS[v % 4], '#141020', 0.35));
    } else {
      R(x, 2, 1, 3, 1, HAIR);
      P(x, 4, 2, '#2a2024');
    }
    if (v % 2) {
      R(x, 2, 0, 3, 1, '#f8d840');
      R(x, 1, 1, 5, 1, '#e8c030');
    }
  });
  ctx.drawImage(kid, X, Y - 11);
}

export function carRear(ctx: Ctx, X: number, Y: number, colour: string): void {
  const car = get(`crossing-rear|${colour}`, 13, 12, (x) => {
    const roof = mix(colour, '#141020', 0.25);
    R(x, 2, 0, 9, 4, roof);
    R(x, 3, 1, 7, 3, '#4a5a6a');
    R(x, 3, 1, 7, 1, '#8aa0b0');
    R(x, 0, 4, 13, 7, colour);
    R(x, 0, 4, 13, 1, mix(colour, '#ffffff', 0.25));
    R(x, 0, 10, 13, 1, roof);
    R(x, 0, 5, 2, 2, '#d82a2a');
    R(x, 11, 5, 2, 2, '#d82a2a');
    R(x, 5, 7, 3, 2, '#f4f4f0');
    R(x, 1, 10, 2, 2, '#1e1e26');
    R(x, 10, 10, 2, 2, '#1e1e26');
  });
  ctx.drawImage(car, X, Y - 11);
}

export function carFront(ctx: Ctx, X: number, Y: number, colour: string): void {
  const car = get(`crossing-front|${colour}`, 11, 10, (x) => {
    R(x, 2, 0, 7, 1, colour);
    R(x, 1, 1, 9, 3, '#5a7080');
    R(x, 2, 1, 7, 1, '#9ab4c4');
    R(x, 0, 4, 11, 5, colour);
    R(x, 0, 8, 11, 1, mix(colour, '#141020', 0.35));
    R(x, 1, 5, 2, 1, '#fff4d0');
    R(x, 8, 5, 2, 1, '#fff4d0');
    R(x, 1, 8, 2, 2, '#1e1e26');
    R(x, 8, 8, 2, 2, '#1e1e26');
  });
  ctx.drawImage(car, X, Y - 9);
}

export function cyclist(ctx: Ctx, X: number, Y: number): void {
  R(ctx, X, Y - 6, 1, 7, '#2a2a30');
  R(ctx, X - 1, Y - 11, 3, 6, '#3a5a8a');
  R(ctx, X - 1, Y - 14, 3, 3, HAIR);
}
