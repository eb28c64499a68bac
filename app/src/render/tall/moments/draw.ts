// Rare moments of the weather over the finished scene, in the full window and in the strip: each rises and fades by its strength and
// looks the same whenever it is drawn with the same times. When one comes is the game's matter.
import type { Ctx } from '../../../art/surface';
import { byId } from '../../../core/config/shapes';
import type { View } from '../../../core/records/view';
import { firstsnow, petals } from './falling';
import { fireflies, frost } from './glitter';
import { findPlace } from './place';
import { meteors, mistrays, redsun } from './sky';

const MOMENTS = byId<string, (ctx: Ctx, t: number) => void>({
  mistrays,
  firstsnow,
  meteors,
  redsun,
  frost,
  petals,
  fireflies,
});

/** The rare moment of the weather that is on now, if any. */
export function wx21Draw(ctx: Ctx, view: View, t: number, wide: boolean): void {
  const { wx21, scene } = view;
  const moment = wx21 && wx21.k > 0 && scene !== 'car' && scene !== 'night' ? MOMENTS[wx21.id] : undefined;
  if (!moment) return;
  findPlace(view, wide);
  moment(ctx, t);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
