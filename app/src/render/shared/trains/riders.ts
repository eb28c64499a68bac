// Who rides in the robot's own train, each behind the glass of a window of his own: the same place from getting in to getting off, on the
// way as at a platform. Whoever speaks on a ride leans out of it (render/ride/speaker.ts).
import { flipped } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { type CarMeta, ownMeta } from '../../../art/trains/records';
import { frame } from '../../traces';
import { acPerson, idSeed } from '../figures/people';
import { drawCabRobot } from './cab';
import { ownLayout, type TrainLike, tierOf } from './layout';

/** Middles of the windows at which somebody sits, and who; filled while `on`. Whoever speaks isn't drawn behind his glass. */
export const PAXW = {
  on: false,
  n: 0,
  x: [] as number[],
  y: [] as number[],
  who: [] as string[],
  speaks: null as string | null,
};

/** Of a figure one sees so much, hat and all. */
const BUST_W = 13;
const BUST_H = 14;
const FEET = 44;
const NONE: readonly string[] = [];
const MOST_KNOWN = 60;
const busts = new Map<string, Surface>();

function paintBust(id: string): Surface {
  const whole = new Surface(BUST_W, FEET + 2);
  acPerson(whole.getContext(), BUST_W >> 1, FEET, id, { shadow: false, fx: false });
  const top = Math.floor(whole.px.findIndex((p) => p !== 0) / BUST_W);
  const bust = new Surface(BUST_W, BUST_H);
  if (top >= 0) bust.getContext().drawImage(whole, 0, -top);
  return bust;
}

/** Everybody is painted once: a full train would cost too much otherwise. */
function bustOf(id: string): Surface {
  let bust = busts.get(id);
  if (!bust) {
    if (busts.size > MOST_KNOWN) busts.clear();
    bust = paintBust(id);
    busts.set(id, bust);
  }
  return bust;
}

/** A carriage of the picture, as far as it matters to them. */
interface Seats {
  ctx: Ctx;
  train: TrainLike;
  i: number;
  n: number;
  x: number;
  y: number;
  meta: CarMeta;
  look: { lit: boolean };
  drawing: { t: number };
}

/** Those in a carriage of the picture, which begins at the tail; the train's own list begins at the engine. */
export const ridersIn = (train: TrainLike, i: number, n: number): readonly string[] =>
  train?.riders?.[n - 1 - i] ?? NONE;

/** In a wide window two have room. */
const WIDE = 13;

function rider(c: Seats, who: string, w: number, second: boolean): void {
  const { ctx, x, y, meta, look, drawing } = c;
  const [wx, wy, ww, wh] = meta.windows[w];
  const middle = ww < WIDE ? ww >> 1 : second ? ww - 4 : 4;
  if (PAXW.on) {
    PAXW.x[PAXW.n] = x + wx + middle;
    PAXW.y[PAXW.n] = wy;
    PAXW.who[PAXW.n++] = who;
    if (who === PAXW.speaks) return;
  }
  const seed = idSeed(who);
  const nods = (1.3 * drawing.t + seed) % 4 < 0.3 ? 1 : 0;
  const bust = bustOf(who);
  // The bust's columns that the window shows.
  const from = Math.max(0, (BUST_W >> 1) - middle);
  const to = Math.min(BUST_W, (BUST_W >> 1) - middle + ww);
  const rows = Math.min(BUST_H, wh - nods);
  const left = x + wx + middle - (BUST_W >> 1) + from;
  const before = ctx.globalAlpha;
  if (!look.lit) ctx.globalAlpha = 0.85 * before;
  const facing = (0.4 * drawing.t + seed) % 6 < 3 ? bust : flipped(bust);
  ctx.drawImage(facing, from, 0, to - from, rows, left, y + wy + nods, to - from, rows);
  ctx.globalAlpha = before;
}

/** Each has a window of his own, the first the nearest to the engine; where there are fewer windows than seats, two share a wide one. */
export function riders(c: Seats): void {
  const { windows } = c.meta;
  const aboard = ridersIn(c.train, c.i, c.n);
  for (let k = 0; k < aboard.length && k < 2 * windows.length; k++) {
    const w = windows.length - 1 - (k % windows.length);
    const second = k >= windows.length;
    if (aboard[k] && (!second || windows[w][2] >= WIDE)) rider(c, aboard[k], w, second);
  }
}

/** Those between two columns once more, over panes that the light in the train has filled: the robot in his cab, too, while it moves. */
export function ridersInLight(
  ctx: Ctx,
  train: TrainLike,
  x0: number,
  rail: number,
  from: number,
  to: number,
  t: number,
): void {
  const { list } = ownLayout(train);
  ctx.save();
  ctx.beginPath();
  ctx.rect(from, rail - 45, to - from, 45);
  ctx.clip();
  const { view } = frame;
  for (const [i, { kind, x }] of list.entries()) {
    if (kind === 'cargo') continue;
    const meta = ownMeta(kind, tierOf(train));
    const { cab } = meta;
    if (cab) {
      const mood = view?.robot?.mood ?? 0;
      if (view?.trainState.moving) drawCabRobot(ctx, x0 + x + cab[0], rail - 45 + cab[1], tierOf(train), t, mood, true);
      continue;
    }
    riders({ ctx, train, i, n: list.length, x: x0 + x, y: rail - 45, meta, look: { lit: true }, drawing: { t } });
  }
  ctx.restore();
}
