// What every chore is painted with: what of it stands still is painted once, reduced to the size of its depth once, and copied.
import { round } from '../../../../art/kit';
import { R } from '../../../../art/pixels';
import { recent } from '../../../../art/recent';
import { type Ctx, Surface } from '../../../../art/surface';
import { beginScale, endDepth } from '../../figures/depth';
import { zS, zY } from '../../metrics';
import type { ChoreEntry } from './entries';

type Draw = (ctx: Ctx, entry: ChoreEntry, X: number, Y: number, t: number) => void;

/** All are given the foot: the world column and row on which the chore stands. */
export interface ChorePainter {
  /** Lays its pictures down with `layStill`. */
  still?: Draw;
  /** At full size; it is reduced about the foot. */
  moving?: Draw;
  /** What is not reduced: places beside the foot are found with `near`. */
  figures?: Draw;
  /** Over the finished picture, in its own colours. */
  light?: (entry: ChoreEntry, X: number, Y: number, t: number) => void;
}

/** A picture and the pixel of it that stands on the foot. */
interface Still {
  c: Surface;
  ax: number;
  ay: number;
}

const LIMIT = 60;
const stills = recent<Still>(LIMIT);

function reduced(still: Still, s: number): Still {
  const c = new Surface(still.c.width, still.c.height);
  const onto = beginScale(c.getContext(), still.ax, still.ay, s);
  onto.drawImage(still.c, 0, 0);
  endDepth();
  return { ...still, c };
}

/**
 * Lays a still part with its top left corner at (left, top) from the foot. The key says all that changes it; corners and size belong to it.
 */
export function layStill(
  ctx: Ctx,
  { X, z }: ChoreEntry,
  key: string,
  [left, top, w, h]: readonly [number, number, number, number],
  paint: (x: Ctx) => void,
): void {
  const s = zS(z);
  const { c } = stills.get(`${key}|${s}`, () => {
    const picture = new Surface(w, h);
    paint(picture.getContext());
    const still = { c: picture, ax: -left, ay: -top };
    return s < 1 ? reduced(still, s) : still;
  });
  ctx.drawImage(c, X + left, zY(z) + top);
}

/** Where a place beside the foot lies once the chore is reduced. */
export const near = ({ z }: ChoreEntry, foot: number, beside: number): number => foot + round(beside * zS(z));

/** The soft shadow under every chore. */
export function chShadow(ctx: Ctx, X: number, Y: number, w: number): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.22 * before;
  R(ctx, X - Math.floor(w / 2), Y, w, 1, '#1a1428');
  ctx.globalAlpha = before;
}
