// The weather on the carriages' windows: drops that run down the panes, and the sun's patches on floor and seats.
import { clamp, hash, mix, round } from '../../../art/kit';
import { polygon, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { widerThanScene } from '../../page/box';
import { TALL_W } from '../../surface';
import { frame, SUN } from '../../traces';
import type { Box } from '../layouts';

/** Under way the drops slant back. */
export function glassRain(x: Ctx, win: readonly Box[], t: number, moving: boolean, home: boolean): void {
  const back = moving ? (home ? 6 : -6) : 0;
  const drops = frame.low ? 3 : 10;
  x.globalAlpha = 0.55;
  win.forEach(([X, Y, w, h], i) => {
    for (let k = 0; k < drops; k++) {
      const s = 17 * i + k;
      const phase = (t * (0.3 + 0.5 * hash(2 * s)) + hash(3 * s)) % 1;
      R(x, X + Math.floor(hash(s) * w) + round(back * phase), round(Y + phase * h), 1, 2, '#d8e8ff');
    }
  });
  x.globalAlpha = 1;
}

const FLOOR = 172;

/** In a wide window the next carriage is alike: what reaches out of this one comes in at its other end. */
export function sunPatches(x: Ctx, win: readonly Box[]): void {
  const { shade, elev, dir, len } = SUN;
  const shift = round(dir * clamp(6 + 12 * len, 8, 42));
  const colour = mix(env.rim, '#fff4d8', 0.4);
  x.globalCompositeOperation = 'screen';
  x.globalAlpha = shade * (0.12 + 0.18 * (1 - elev));
  const ends = widerThanScene() ? [0, shift > 0 ? -TALL_W : TALL_W] : [0];
  for (const [X, , w, h] of win) {
    const end = FLOOR + round(0.6 * h);
    for (const from of ends) {
      const [near, far] = [from + X + shift, from + X + 2 * shift];
      polygon(x, [near, FLOOR, near + w, FLOOR, far + w, end, far, end], colour);
    }
  }
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}
