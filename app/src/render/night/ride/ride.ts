// The night run's ride: mist along the line, the yokai beside the rails and on the roof, the lights that guard the train.
import { get, round } from '../../../art/kit';
import { glow, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { ownMeta } from '../../../art/trains/records';
import { YOKAI_GLOW, yokaiBox } from '../../../art/yokai';
import { onNewGame } from '../../../core/new-game';
import type { RideYokai, View } from '../../../core/records/view';
import { burstAt } from '../../fx/bursts';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { hitAdd } from '../../shared/metrics';
import { ownLayout } from '../../shared/trains/layout';
import { H, W } from '../../surface';
import { V8 } from '../../traces';
import { type YokaiDrawOptions, ykDraw, ykType } from '../../yokai/draw';
import { v8YkFx } from '../visit/plan';
import { cabLantern, type NightTrain, trainWards } from './wards';

const { abs, floor, max, min, PI, sin } = Math;

/** What a yokai does on the ride, as its figure knows it. */
const RYS: ReadonlyMap<string, string> = new Map([
  ...['hit', 'happy', 'bow'].map((anim) => [anim, 'hit'] as const),
  ...['flee', 'scared', 'run'].map((anim) => [anim, 'flee'] as const),
  ...['miss', 'sad'].map((anim) => [anim, 'miss'] as const),
  ...['wave', 'garden'].map((anim) => [anim, 'garden'] as const),
]);

/** Whose burst has fired since it began to flee, by its place in the list. */
const RNFX: boolean[] = [];
onNewGame(() => {
  RNFX.length = 0;
});

/** Rows from the rail up to the feet of whoever stands on a carriage. */
const ROOF = 41;
const GANGWAY = 10;
const train = {
  ...{ loco: 0, x0: 0, top: 0, back: false, tier: 0 },
  of: null as View['trainState'] | null,
  mx: (x: number): number => (train.back ? W - x : x),
} satisfies NightTrain & { of: unknown };

const mist = () =>
  get('v8mist', 64, 12, (x) => {
    for (let y = 0; y < 12; y++) {
      x.globalAlpha = 0.6 * sin((PI * y) / 11);
      R(x, 0, y, 64, 1, '#8a9ad8');
    }
    x.globalAlpha = 1;
  });

/** Riders stand on the carriages, not over a gangway or on the lower engine. */
function roofColumn(i: number, len: number): number {
  const cars = ownLayout(train.of).list.filter(({ kind }) => kind !== 'loco');
  if (!cars.length) return 24 + ((47 * i) % max(24, len - 48));
  const { x, w } = cars[i % cars.length];
  return x + GANGWAY + ((47 * i) % max(1, w - 2 * GANGWAY));
}

const onRoof = ({ y, anim }: RideYokai) => y === 'roof' || anim === 'roof';

/** Rows of the largest who climbs up there. */
const RIDER = 34;
/** The row that shows whoever stands on the roof whole; null while nobody does. */
export const roofRiders = ({ ride }: View): number | null =>
  V8.ride && ride?.yokai?.some(onRoof) ? V8.ride.rw - ROOF - RIDER : null;

const place: [x: number, y: number] = [0, 0];
function placeOf(yokai: RideYokai, i: number, rw: number, len: number, tall: boolean): typeof place {
  if (onRoof(yokai)) {
    place[0] = train.mx(train.x0 + roofColumn(i, len));
    place[1] = rw - ROOF;
  } else {
    place[0] = train.mx(round((yokai.x / 180) * W));
    place[1] = tall ? rw + 8 + 5 * (i % 3) : min(H - 2, rw + 4 + 2 * (i % 3));
  }
  return place;
}

function flees(id: string, i: number, X: number, Y: number): void {
  if (RNFX[i]) return;
  RNFX[i] = true;
  burstAt('barrier', X, Y - 10);
  v8YkFx(id, X, Y);
}

const options: YokaiDrawOptions = { dim: 0.22 };

function yokaiAlong(x: Ctx, list: readonly RideYokai[], t: number, tall: boolean): void {
  const { rw, len, X0 } = V8.ride!;
  const middle = train.mx(X0 + len / 2);
  RNFX.length = list.length;
  for (let i = 0; i < list.length; i++) {
    const { id, anim } = list[i];
    const [X, Y] = placeOf(list[i], i, rw, len, tall);
    const st = RYS.get(anim) ?? 'come';
    if (st === 'flee') flees(id, i, X, Y);
    else RNFX[i] = false;
    options.st = st;
    options.t = t;
    options.i = i;
    options.dir = X > middle ? -1 : 1;
    options.lift = anim === 'hop' ? floor(abs(sin(7 * t + 1.3 * i)) * 5) : 0;
    options.gold = anim === 'gold';
    ykDraw(x, id || 'kodama', X, Y, options);
    const { w, h, cx, fy } = yokaiBox(ykType(id));
    hitAdd('yokai', id, X - cx, Y - fy, w, h);
  }
}

function yokaiLights(list: readonly RideYokai[], t: number): void {
  const { rw, len } = V8.ride!;
  for (let g = 0; g < list.length; g++) {
    const [X] = placeOf(list[g], g, rw, len, true);
    const row = (onRoof(list[g]) ? rw - ROOF : rw) - (yokaiBox(ykType(list[g].id)).h >> 1);
    const strength = 0.3 * (0.8 + 0.2 * sin(4 * t + g));
    addDots(glow(12, YOKAI_GLOW[list[g].id] ?? '#ffffff', 5), X - 12, row - 12, strength);
  }
}

/** All that the night run adds to a ride. */
export function v8RideNight(ctx: Ctx, view: View, t: number, tall: boolean): void {
  const ride = V8.ride;
  if (!ride) return;
  const dark = max(0.6, env.night);
  Object.assign(train, {
    of: view.trainState,
    loco: ride.X0 + ride.lpx,
    x0: ride.X0,
    top: ride.rw - 45,
    back: ride.back,
  });
  ctx.globalAlpha = 0.18;
  ctx.drawImage(mist(), 0, ride.rw - 10, W, 14);
  ctx.globalAlpha = 1;
  const list = view.ride?.yokai ?? [];
  yokaiAlong(ctx, list, t, tall);
  const { tier, upgrades } = view.trainState;
  const strength = dark * (0.9 + 0.1 * sin(8 * t) * sin(2.7 * t));
  const { cab } = ownMeta('loco', max(0, min(4, tier)));
  if (cab) cabLantern(ctx, train, cab, strength);
  train.tier = tier;
  trainWards(ctx, train, upgrades, t, strength, dark);
  yokaiLights(list, t);
}
