// The two-car local train that passes on the far track while ours waits at a signal.
import { clamp, get } from '../../../art/kit';
import { flipped, glow, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { localCar } from '../../../art/trains';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { columnsBeside } from '../../page/box';
import { doorLeaves } from '../../shared/trains/tall';
import { inWide, TALL_W, W } from '../../surface';
import { between, seenPast } from '../between';

const LENGTH = 160;
/** It is in sight over this part of the stop. */
const [FROM, TO] = [0.4, 0.8];
const inSight = (progress: number) => progress >= FROM && progress <= TO;

export const oncomingInSight = ({ ride }: View): boolean => ride?.stop === 'signal' && inSight(ride.stopT);

/** From here on its lamps are lit. */
const DARK = 0.45;

const DOOR = 34;

/** Nobody gets on between stations: its doors are closed. */
const closedCar = (lit: boolean): Surface => {
  const car = localCar('L', lit);
  return get(`oncoming|${lit}`, car.width, car.height, (x) => {
    x.drawImage(car, 0, 0);
    doorLeaves(x, DOOR, 8, 0, lit);
  });
};

/** Where it is in this frame. */
const seen = { on: false, x: 0, top: 0 };

/** How much of a lamp in this column is seen past it, 0 to 1; to be asked before its own light is laid. */
export const pastOncoming = (x: number): number => (seen.on ? seenPast(x, [seen.x, seen.x + LENGTH]) : 1);

/** Over this share of the stop the far track comes out of the grass or snow before the train, and goes after it. */
const UNCOVERS = 0.15;
const SLEEPER = 9;

function farTrack(ctx: Ctx, progress: number, rail: number, from: number): void {
  ctx.globalAlpha = clamp(Math.min(progress - FROM + UNCOVERS, TO + UNCOVERS - progress) / UNCOVERS, 0, 1);
  R(ctx, 0, rail - 3, W, 2, '#8a7a6c');
  for (let x = (from % SLEEPER) - SLEEPER; x < W; x += SLEEPER) R(ctx, x, rail - 3, 4, 1, '#5a4636');
  R(ctx, 0, rail - 4, W, 1, '#5a5a64');
  ctx.globalAlpha = 1;
}

/** Behind our own train; `progress` is the stop's, and the scene begins at column `from`. It crosses the whole window. */
export function v7Oncoming(ctx: Ctx, progress: number, rail: number, from = 0): void {
  farTrack(ctx, progress, rail, from);
  if (!inSight(progress)) return;
  const u = (progress - FROM) / (TO - FROM);
  const [across, beside] = [inWide ? W : TALL_W, columnsBeside()];
  const x = from + Math.round(across + beside + 20 - u * (across + 2 * beside + 200));
  const top = rail - 49;
  const car = closedCar(env.dark > DARK);
  Object.assign(seen, { on: true, x, top });
  ctx.drawImage(car, x, top);
  ctx.drawImage(flipped(car), x + LENGTH - car.width, top);
  R(ctx, x + 77, top + 30, 6, 3, '#2a2a30');
}

/** What of a car shines: all that its lamps change. */
const panes = (): Surface => {
  const [lit, dark] = [closedCar(true), closedCar(false)];
  return get('oncoming panes', lit.width, lit.height, (x) => {
    const { px } = (x as Ctx & { canvas: Surface }).canvas;
    lit.px.forEach((p, i) => {
      if (p !== dark.px[i]) px[i] = p;
    });
  });
};

/** Added to the lit picture; our own train, from `x0` to `nose`, hides what is behind it. */
export function oncomingLight(ctx: Ctx, x0: number, nose: number): void {
  const { on, x, top } = seen;
  seen.on = false;
  if (!on || env.dark <= DARK) return;
  const picture = panes();
  const shine = () => {
    ctx.globalAlpha = 0.75 * env.dark;
    ctx.drawImage(picture, x, top);
    ctx.drawImage(flipped(picture), x + LENGTH - picture.width, top);
    ctx.globalAlpha = 0.9 * env.dark;
    ctx.drawImage(glow(10, '#fff2c0', 4), x - 10, top + 19);
  };
  between(ctx, [0, x0], shine);
  between(ctx, [nose, W], shine);
}
