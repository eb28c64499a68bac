// What the painters of the small animal sprites share: whole-pixel ovals, and legs that walk and gallop.
import { round } from '../kit';
import { ell, R } from '../pixels';
import type { Ctx } from '../surface';

export { round } from '../kit';
export { P, R } from '../pixels';

/** Paints one frame of an animal into an empty sprite of `w` × `h`. */
export type Painter = (ctx: Ctx, anim: string, f: number, w: number, h: number) => void;

export const E = (ctx: Ctx, cx: number, cy: number, rx: number, ry: number, col: string) =>
  ell(ctx, round(cx), round(cy), Math.max(0, round(rx)), Math.max(0, round(ry)), col);

/** Eyes and claws. */
export const INK = '#1c1624';

/** Rows by which a galloping body is lifted. */
export const bob = (anim: string, f: number) => (anim === 'run' ? f % 2 : 0);

const STEPS: Readonly<Record<string, readonly number[]>> = { walk: [0, 1, 0, -1], run: [1, 2, -1, -2] };

interface Legs {
  /** Two hind legs, then two front legs. */
  columns: readonly [number, number, number, number];
  top: number;
  length: number;
  main: string;
  dark: string;
  hoof?: string;
}

export function legs4(ctx: Ctx, f: number, anim: string, { columns, top, length, main, dark, hoof }: Legs): void {
  const gait = STEPS[anim]?.[f] ?? 0;
  columns.forEach((column, i) => {
    const phase = i % 2 ? gait : -gait;
    const far = Math.abs(phase) > 1;
    const x = round(column + Math.sign(phase) * (far ? 2 : 1) * (anim === 'run' ? 1 : 0.5));
    const rows = anim === 'run' && far ? length - 1 : length;
    // They reach up to a lifted body.
    const up = bob(anim, f);
    R(ctx, x, top - up, 1, rows + up, i < 2 ? dark : main);
    if (hoof) R(ctx, x, top + rows - 1, 1, 1, hoof);
  });
}
