// Cars stand among the people of the strip's street. Machines and boards are on its picture before them, and take from whoever is beyond them what
// they hide of him.
import type { Ctx } from '../../../art/surface';
import { yZ } from '../../shared/metrics';
import { Ax } from '../../surface';
import { VR } from '../../traces';
import type { Standing, StreetKit } from '../street/types';
import type { Figure } from './people';
import { TWN } from './town';

const things: Figure[] = [];

const inView = ({ x, shape }: Standing) => !VR.on || (x < VR.x + VR.w && x + shape.width > VR.x);

/** Who shares the row on which it stands is before it: along the taxi he walks on that row and on the next. */
const SHARED = 0.5;

/** The kit's row 0 lies on row `dy`. */
export function pushAmid(list: Figure[], { amid }: Pick<StreetKit, 'amid'>, dy: number): void {
  for (let k = 0; k < amid.length; k++) {
    if (!inView(amid[k])) continue;
    const { shape, x, y } = amid[k];
    things[k] ??= { kind: 'amid', k, x: 0, wy: 0, z: 0, v: 0, f: 0, dir: 1, al: 1 };
    things[k].x = x + (shape.width >> 1);
    things[k].wy = y + dy + shape.height - 1 - SHARED;
    things[k].z = yZ(things[k].wy);
    list.push(things[k]);
  }
}

/** Half of somebody who walks. */
const HALF = 4;
/** Whoever stands at column `at` is right before or behind it. */
export const isBeside = ({ k, x }: Figure, at: number): boolean =>
  Math.abs(at - x) < TWN.T!.amid[k].shape.width / 2 + HALF;

/** From the hazed sheet a car, too, only takes away what it hides. */
export function drawAmid(ctx: Ctx, { k, x, wy }: Figure): void {
  const { shape, car } = TWN.T!.amid[k];
  if (!car || ctx === Ax) ctx.globalCompositeOperation = 'destination-out';
  ctx.drawImage(shape, x - (shape.width >> 1), wy + SHARED - shape.height + 1);
  ctx.globalCompositeOperation = 'source-over';
}
