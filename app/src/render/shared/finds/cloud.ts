// The find that is a cloud: over station and towns it drifts in the open sky, and behind all that stands before that.
import { clamp, round } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { hidesSky } from '../../layers/before-sky';
import { TALL_W } from '../../surface';
import { CAM, frame } from '../../traces';
import { WIDE } from '../metrics';
import { stationHidesSky } from '../station/still-layers';

export const isCloud = ({ id }: { id: string }): boolean => id === 'kujiragumo';

interface Place {
  x: number;
  y: number;
}

const isHidden = (x: number, y: number): boolean =>
  frame.scene === 'station' ? stationHidesSky(x, y) : hidesSky(x, y);

/** Half its size, with air to drift in; at its ends and in its middle one sees whether anything stands before it. */
const [HALF_W, HALF_H] = [14, 3];
const ACROSS = [-HALF_W, 0, HALF_W];
const isOpen = (x: number, y: number) =>
  ACROSS.every((dx) => !isHidden(x + dx, y - HALF_H) && !isHidden(x + dx, y + HALF_H));
const isGone = (x: number, y: number) =>
  ACROSS.every((dx) => isHidden(x + dx, y - HALF_H) && isHidden(x + dx, y + HALF_H));

/** In the full window it is over the highest roofs, and no edge cuts it as it drifts to and fro. */
const [TALL_ROW, TALL_EDGE] = [52, 26];

export function overRoofs(place: Place): void {
  place.x = clamp(place.x, TALL_EDGE, TALL_W - TALL_EDGE);
  place.y = TALL_ROW;
}

/** Shares of the strip's width on the left and right in which status line and buttons hide it. */
const [LINE, BUTTONS] = [0.34, 0.14];
const STEP = 4;

/** Where it was put, for which find, in which place and at which zoom. */
const kept = { key: '', x: 0 };

/** To the open place in the strip's sky that is nearest. There it stays until the camera has left it behind, or a train hides it. */
export function toOpenSky(place: Place, seed: number): void {
  const [left, across] = [CAM.ox / CAM.k, WIDE.bw / CAM.k];
  const { y } = place;
  const key = `${seed}|${frame.place}|${CAM.step}`;
  if (kept.key !== key || kept.x < left || kept.x > left + across || isGone(kept.x, y)) {
    const [from, to] = [Math.ceil(left + LINE * across), Math.floor(left + (1 - BUTTONS) * across)];
    const start = clamp(place.x, from, to);
    let x: number | undefined;
    for (let aside = 0; aside < across && x === undefined; aside += STEP) {
      x = [start - aside, start + aside].find((at) => at >= from && at <= to && isOpen(at, y));
    }
    Object.assign(kept, { key, x: x ?? start });
  }
  place.x = kept.x;
}

/** Room for it as it drifts to and fro. */
const around = new Surface(80, 40);

/** Runs a painter of what lies around a point, and leaves out what stands before the sky there. */
export function behindRoofs<T>(ctx: Ctx, at: Place, draw: (ctx: Ctx) => T): T {
  const { width, height, px } = around;
  const [left, top] = [round(at.x - width / 2), round(at.y - height / 2)];
  const own = around.getContext();
  own.clearRect(0, 0, width, height);
  own.save();
  own.translate(-left, -top);
  const drawn = draw(own);
  own.restore();
  for (let i = 0; i < px.length; i++) {
    if (px[i] && isHidden(left + (i % width), top + Math.floor(i / width))) px[i] = 0;
  }
  around.touch();
  ctx.drawImage(around, left, top);
  return drawn;
}
