// The find that is a cloud: over station and towns it drifts in the open sky, and behind all that stands before that.
import { clamp, round } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { hidesSky } from '../../layers/before-sky';
import { H, TALL_W, W, wc } from '../../surface';
import { CAM, frame } from '../../traces';
import { WIDE } from '../metrics';
import { stationHidesSky } from '../station/still-layers';

export const isCloud = ({ id }: { id: string }): boolean => id === 'kujiragumo';

interface Place {
  x: number;
  y: number;
}

/** Boards, stalls and flags are painted with all that moves. */
const stands = (x: number, y: number): boolean => x >= 0 && x < W && y >= 0 && y < H && wc.px[y * W + x] >>> 24 > 127;
const isHidden = (x: number, y: number): boolean =>
  stands(x, y) || (frame.scene === 'station' ? stationHidesSky(x, y) : hidesSky(x, y));

/** Half its size, with air to drift in, and every how many columns one sees whether anything stands before it. */
const [HALF_W, HALF_H, APART] = [10, 3, 4];
/** In so many of the places something stands before it, and little of it is left. */
const MOST = 12;

/** In how many places something stands before it: 0 in the open sky, 18 where it is gone. */
function hiddenAt(x: number, y: number): number {
  let n = 0;
  for (let dx = -HALF_W; dx <= HALF_W; dx += APART) {
    for (let dy = -HALF_H; dy <= HALF_H; dy += HALF_H) if (isHidden(x + dx, y + dy)) n++;
  }
  return n;
}

/** In the full window it is over the highest roofs, and no edge cuts it as it drifts to and fro. */
const [TALL_ROW, TALL_EDGE] = [52, 26];

export function overRoofs(place: Place): void {
  place.x = clamp(place.x, TALL_EDGE, TALL_W - TALL_EDGE);
  place.y = TALL_ROW;
}

/** Shares of the strip's width on the left and right in which signs and buttons hide it, and in which the status line does when it is long. */
const [SIGNS, BUTTONS, LINE] = [0.12, 0.14, 0.34];
const UNDER_LINE = 6;
const STEP = 4;

/** Where it was put, for which find, in which place and at which zoom. */
const kept = { key: '', x: 0 };

/** The nearest of the columns in the strip's sky in which one sees most of it. */
function openest({ x: wanted, y }: Place, left: number, across: number): number {
  const [from, to] = [SIGNS, 1 - BUTTONS].map((share) => round(left + share * across));
  const line = round(left + LINE * across);
  const start = clamp(wanted, line, to);
  let [best, least] = [start, hiddenAt(start, y)];
  for (let aside = STEP; aside < across && least; aside += STEP) {
    for (const x of [start - aside, start + aside]) {
      if (x < from || x > to) continue;
      const hidden = hiddenAt(x, y) + (x < line ? UNDER_LINE : 0);
      if (hidden < least) [best, least] = [x, hidden];
    }
  }
  return best;
}

/** There it stays until the camera has left it behind, or something hides most of it: a train, or a street that is painted little by little. */
export function toOpenSky(place: Place, seed: number): void {
  const [left, across] = [CAM.ox / CAM.k, WIDE.bw / CAM.k];
  const key = `${seed}|${frame.place}|${CAM.step}`;
  const stays = kept.key === key && kept.x > left && kept.x < left + across;
  if (!stays || hiddenAt(kept.x, place.y) >= MOST) {
    const x = openest(place, left, across);
    if (!stays || hiddenAt(x, place.y) < MOST) Object.assign(kept, { key, x });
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
