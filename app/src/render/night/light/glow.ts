// All of the night scene that lies over the finished picture and keeps its own colours.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { frame } from '../../traces';
import { n20Dream } from '../dream/bubble';
import { lanternPaper } from '../watch/lanterns';
import { darkOutside, isNight, n20Nk } from '../watch/places';
import { wildGlow } from '../watch/wild';
import { flames, glows, owlEyes } from './flames';
import { inLamplight, platformLamps } from './in-lamplight';
import { puddles } from './puddles';
import { rising } from './rising';
import { n21Light } from './work';

/** All lights of the station's night. */
export function n20Glow(ctx: Ctx, view: View, t: number, wide: boolean): void {
  if (!isNight(view)) return;
  const night = n20Nk(view);
  const dark = darkOutside(view);
  n21Light(view, t, wide);
  lanternPaper(ctx, view.n20!, t, dark);
  flames(ctx, view, t, dark);
  glows(t, dark);
  wildGlow();
  owlEyes(ctx, night);
  if (!frame.low && night > 0.1) {
    if (wide) platformLamps(view);
    inLamplight(ctx, view, t, night);
    rising(ctx, view, t, dark, night);
    puddles(t, wide, night);
  }
  n20Dream(ctx, view, t);
}
