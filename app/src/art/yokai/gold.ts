// Turns a painted yokai to gold. Sprites and rigs share it.
import { clamp } from '../kit';
import type { Surface } from '../surface';

/**
 * Recolours a surface in place by brightness, giving each pixel that isn't fully transparent one
 * of seven golds and leaving its alpha as it was.
 */
const DEEP = [70, 30, 8] as const;
/** From dark to light. */
const GR = [
  [110, 58, 12],
  [176, 110, 26],
  [222, 160, 40],
  [246, 204, 80],
  [255, 232, 150],
  [255, 250, 220],
] as const;

export function goldify(picture: Surface): void {
  const ctx = picture.getContext();
  const pixels = ctx.getImageData(0, 0, picture.width, picture.height);
  const { data } = pixels;
  for (let i = 0; i < data.length; i += 4) {
    if (!data[i + 3]) continue;
    const luminance = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2];
    // Luminance 48 gives step 0 and 150 gives step 3; white would give 6, hence the clamp to the
    // last tone.
    const step = Math.floor(((luminance - 48) / 207) * 5.6 + 0.5);
    data.set(luminance < 48 ? DEEP : GR[clamp(step, 0, 5)], i);
  }
  ctx.putImageData(pixels, 0, 0);
}
