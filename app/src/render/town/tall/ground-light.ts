// The light that lamps and booths of the full window's streets throw on the ground: an oval that fades outward in dithered steps.
import { BAYER } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';

const STEPS = 12;
/** Fainter steps are not seen, but they would be most of the oval's pixels, each laid anew in every frame. */
const FAINTEST = 2;

/** Paints it into a picture of `2 * rx + 1` × `2 * ry + 1` pixels. */
export function groundLight(ctx: Ctx, rx: number, ry: number, colour: string): void {
  ctx.fillStyle = colour;
  for (let y = -ry; y <= ry; y++) {
    for (let x = -rx; x <= rx; x++) {
      const away = Math.hypot(x / rx, y / ry);
      if (away >= 1) continue;
      const grain = (BAYER[4 * ((y + ry) % 4) + ((x + rx) % 4)] + 0.5) / 16;
      const step = Math.floor(STEPS * (1 - away) ** 1.5 + grain);
      if (step < FAINTEST) continue;
      ctx.globalAlpha = step / STEPS;
      ctx.fillRect(x + rx, y + ry, 1, 1);
    }
  }
}
