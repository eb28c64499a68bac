// What shines of the finds and around the post box. Their pictures take the light of the hour like everything on the platform, so after dark
// this light is laid over the finished picture once more.
import { clamp } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { inWide } from '../../surface';
import { onTrain } from '../figures/footing';

interface Shining {
  x: number;
  y: number;
  r: number;
  colour: string;
  /** It stands before the train. */
  before: boolean;
}
const lights: Shining[] = [];
let count = 0;

const forgetLights = (): void => {
  count = 0;
};

export function shine(x: number, y: number, r: number, colour: string, before = false): void {
  lights[count] ??= {} as Shining;
  const light = lights[count++];
  light.x = x;
  light.y = y;
  light.r = r;
  light.colour = colour;
  light.before = before;
}

/** Takes the lights of this frame along. */
export function f22Glow(ctx: Ctx, t: number): void {
  const strength = clamp(env.dark, 0, 1);
  if (strength > 0) {
    ctx.globalCompositeOperation = 'lighter';
    for (let i = 0; i < count; i++) {
      const { x, y, r, colour, before } = lights[i];
      if (!inWide && !before && onTrain(x, y)) continue;
      ctx.globalAlpha = strength * (0.85 + 0.1 * Math.sin(3 * t + i));
      ctx.drawImage(glow(r, colour, 3), x - r, y - r);
    }
    ctx.globalAlpha = 1;
    ctx.globalCompositeOperation = 'source-over';
  }
  forgetLights();
}
