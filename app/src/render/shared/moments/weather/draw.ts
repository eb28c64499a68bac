// Rare moments of the weather over the finished scene, in the full window and in the strip: each rises and fades by its strength and
// looks the same whenever it is drawn with the same times. When one comes is the game's matter.
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import type { MomentId } from '../../../../data/ids';
import { own } from '../../../../data/lookup';
import { RARE } from '../../../traces';
import { rareK } from '../rare/state';
import { firstsnow, petalCarpet, petals } from './falling';
import { fireflies, frost } from './glitter';
import { findPlace } from './place';
import { meteors, mistrays, redsun } from './sky';

/** Null: the sky itself shows it. */
const MOMENTS: Readonly<Record<MomentId, ((ctx: Ctx, t: number) => void) | null>> = {
  rainbow: null,
  sunshower: null,
  mistrays,
  firstsnow,
  meteors,
  redsun,
  frost,
  petals,
  fireflies,
};

/** The strip's sky shows these by itself. */
const announced: NonNullable<View['wx21']> = { id: 'meteors', k: 0, t: 0 };

function shootingStars(wide: boolean): typeof announced | null {
  if (wide || RARE.id !== 'meteors') return null;
  announced.k = rareK();
  announced.t = RARE.t;
  return announced;
}

/** What falls goes on beside the scene, too. */
const FALLING = new Set<MomentId>(['firstsnow', 'petals']);
export const momentFalls = ({ scene, wx21 }: View): boolean =>
  !!wx21 && wx21.k > 0 && FALLING.has(wx21.id) && scene !== 'car' && scene !== 'night';

/** What of a moment lies on the home station's ground, before anybody stands there. */
export function momentOnGround(ctx: Ctx, view: View, wide: boolean): void {
  const { scene, wx21 } = view;
  if (scene !== 'station' || wx21?.id !== 'petals' || wx21.k <= 0) return;
  findPlace(view, wide, wx21);
  petalCarpet(ctx);
  ctx.globalAlpha = 1;
}

/** The rare moment of the weather that is on now, if any. */
export function wx21Draw(ctx: Ctx, view: View, t: number, wide: boolean): void {
  const { scene } = view;
  const now = view.wx21 ?? shootingStars(wide);
  const moment = now && now.k > 0 && scene !== 'car' && scene !== 'night' ? own(MOMENTS, now.id) : undefined;
  if (!moment) return;
  findPlace(view, wide, now!);
  moment(ctx, t);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
