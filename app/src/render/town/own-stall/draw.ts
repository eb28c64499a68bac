import { townsfolk5 } from '../../../art/market';
import type { Ctx } from '../../../art/surface';
import { seenAtEdge } from '../../page/box';
import { acPerson } from '../../shared/figures/people';
import { OTHER } from '../../traces';
import type { TownFigure } from '../wide/people';
import { TWN } from '../wide/town';
import type { CustomerFigure, FoundFigure, StallFigure } from './entries';
import { foundDraw14 } from './found';
import { stallDraw14 } from './stall';

const pose = { anim: '', t: 0, dir: -1, z: 0, id: 'cust14', moving: false, al: 1 };

function customer(ctx: Ctx, { kind, look, key, anim, dir, x, wy, z, speaks, al }: CustomerFigure, t: number): void {
  pose.id = kind;
  pose.anim = anim;
  pose.t = t;
  pose.dir = dir;
  pose.z = z ?? 0;
  pose.moving = anim === 'walk';
  // He comes from the end of the street, which in a wide window lies amid the picture.
  pose.al = (al ?? 1) * seenAtEdge(x);
  const box = acPerson(ctx, x, wy, look ?? key ?? 'cust14', pose);
  if (!box) ctx.drawImage(townsfolk5(TWN.id, 3, Math.floor(6 * t) % 4), x - 6, wy - 19);
  if (speaks) Object.assign(OTHER, { speaks, x, y: box?.y ?? wy - 19 });
}

/** The robot's own stall, its customer or a found thing. */
export function draw14(ctx: Ctx, figure: TownFigure, t: number): void {
  if (figure.kind === 'st14') stallDraw14(ctx, figure as StallFigure, t);
  else if (figure.kind === 'fd14') foundDraw14(ctx, figure as FoundFigure, t);
  else if (figure.kind === 'cu14' || figure.kind === 'caller') customer(ctx, figure as CustomerFigure, t);
}
