// The robot's own stall in a town of the strip, with its customer, and the small things that lie on the ground there and at the station.
import { itemSpr } from '../../../art/goods';
import { townsfolk5 } from '../../../art/market';
import type { Ctx } from '../../../art/surface';
import { offer, register, type TownFigure } from '../../painters';
import { acPerson } from '../../strip/figures/people';
import { TWN } from '../wide/town';
import { type CustomerFigure, type FoundFigure, type StallFigure, stall14Push } from './entries';
import { foundDraw14 } from './found';
import { townStall } from './spot';
import { stallDraw14 } from './stall';

const pose = { anim: '', t: 0, dir: -1, z: 0, id: 'cust14', moving: false };

function customer(ctx: Ctx, { look, key, anim, dir, x, wy, z }: CustomerFigure, t: number): void {
  pose.anim = anim;
  pose.t = t;
  pose.dir = dir;
  pose.z = z ?? 0;
  pose.moving = anim === 'walk';
  if (!acPerson(ctx, x, wy, look ?? key ?? 'cust14', pose))
    ctx.drawImage(townsfolk5(TWN.id, 3, Math.floor(6 * t) % 4), x - 6, wy - 19);
}

function draw14(ctx: Ctx, figure: TownFigure, t: number): void {
  if (figure.kind === 'st14') stallDraw14(ctx, figure as StallFigure, t);
  else if (figure.kind === 'fd14') foundDraw14(ctx, figure as FoundFigure, t);
  else if (figure.kind === 'cu14') customer(ctx, figure as CustomerFigure, t);
}

register({
  stall14Push: (view, list, mapX) => stall14Push(view, list as TownFigure[], mapX),
  foundDraw14: (ctx, item, t) => foundDraw14(ctx, item as FoundFigure, t),
  draw14,
});
offer({ itemSprite: itemSpr, townStall });
