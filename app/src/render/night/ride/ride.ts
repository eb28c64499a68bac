// The night run's ride: mist along the line, the yokai beside the rails and on the roof, the lights that guard the train.
import { clamp, get, round } from '../../../art/kit';
import { glow, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { ownMeta } from '../../../art/trains/records';
import { YOKAI_GLOW, yokaiBox } from '../../../art/yokai';
import { onNewGame } from '../../../core/new-game';
import type { RideYokai, View } from '../../../core/records/view';
import { burstAt } from '../../fx/bursts';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { type Coming, coming, watchedSince } from '../../shared/coming';
import { hitAdd } from '../../shared/metrics';
import { ownLayout } from '../../shared/trains/layout';
import { H, inWide, W } from '../../surface';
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
/** Rows from the rail up to the feet of whoever stands on a carriage. */
const ROOF = 41;
const GANGWAY = 10;
const train = {
  ...{ loco: 0, x0: 0, nose: 0, top: 0, back: false, tier: 0 },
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

/** Between two who ride up there; every other one of the list does. */
const RIDERS_APART = 16;

/** Riders stand on the carriage behind the engine, which both windows show, not over a gangway or on the lower engine. */
function roofColumn(i: number, len: number): number {
  const first = ownLayout(train.of).list.findLast(({ kind }) => kind !== 'loco');
  return (first ? first.x + first.w : len) - GANGWAY - RIDERS_APART * (i >> 1);
}

const onRoof = ({ y, anim }: RideYokai) => y === 'roof' || anim === 'roof';

/** Rows of the largest who climbs up there. */
const RIDER = 34;
/** The row that shows whoever stands on the roof whole; null while nobody does. */
export const roofRiders = ({ ride }: View): number | null =>
  V8.ride && ride?.yokai?.some(onRoof) ? V8.ride.rw - ROOF - RIDER : null;

/**
 * The game's column for whoever is the first at the engine, how far behind him each next one waits, and the room between the nose, before which
 * the robot stands, and him.
 */
const FIRST = 160;
const APART = 16;
const FROM_NOSE = 26;
/** Whoever waits sways by so many columns, however wide the picture is: farther he would slide, and into the robot. */
const SWAYS = 3;

function besideTrain(x: number, i: number): number {
  const waits = FIRST - APART * i;
  const sways = clamp(x - waits, -SWAYS, SWAYS);
  return round(train.nose - FROM_NOSE + ((x - sways - FIRST) / 180) * W + sways);
}

const place: [x: number, y: number] = [0, 0];
function placeOf(yokai: RideYokai, i: number, rw: number, len: number): typeof place {
  if (onRoof(yokai)) {
    place[0] = train.mx(train.x0 + roofColumn(i, len));
    place[1] = rw - ROOF;
  } else {
    place[0] = train.mx(besideTrain(yokai.x, i));
    place[1] = inWide ? min(H - 2, rw + 4 + 2 * (i % 3)) : rw + 8 + 5 * (i % 3);
  }
  return place;
}

/** Who is seen beside the train, by his place in the list. */
interface Seen extends Coming {
  id: string;
  x: number;
  y: number;
  anim: string;
}
const seen: Seen[] = [];
/** When they were last drawn. */
let drawn = Number.NaN;
function forget(): void {
  RNFX.length = seen.length = 0;
  drawn = Number.NaN;
}
onNewGame(forget);
/** Whoever is farther off than this from where another was has only just come. */
const STEP = 12;
const COMES = 0.8;
const HALF = 13;

/** Whoever is no longer there fades where he was, and only then the next one comes. */
function leaves(it: Seen, one: RideYokai | undefined, X: number, Y: number, t: number): boolean {
  const another = !one || it.id !== one.id || abs(it.x - X) > STEP || abs(it.y - Y) > STEP;
  if (another && it.k > 0 && (t === it.t || watchedSince(it.t, t))) return true;
  if (another) it.k = 0;
  return false;
}

/** Nobody stands half outside the picture, and whoever isn't on the roof stays behind when the train goes on. */
function follow(i: number, one: RideYokai | undefined, t: number): Seen {
  seen[i] ??= { id: '', x: 0, y: 0, anim: '', k: 0, t: drawn };
  const it = seen[i];
  const { rw, len } = V8.ride!;
  const [X, Y] = one ? placeOf(one, i, rw, len) : [it.x, it.y];
  if (leaves(it, one, X, Y, t) || !one) {
    coming(it, false, t, COMES);
    return it;
  }
  const passes = onRoof(one) || one.anim === 'walk' || train.of?.moving === false;
  it.id = one.id;
  it.x = X;
  it.y = Y;
  it.anim = one.anim;
  coming(it, passes && X >= HALF && X <= W - HALF, t, COMES);
  return it;
}

function flees(id: string, i: number, X: number, Y: number): void {
  if (RNFX[i]) return;
  RNFX[i] = true;
  burstAt('barrier', X, Y - 10);
  v8YkFx(id, X, Y);
}

const options: YokaiDrawOptions = { dim: 0.22 };

function yokaiAlong(x: Ctx, list: readonly RideYokai[], t: number): void {
  const { len, X0 } = V8.ride!;
  const middle = train.mx(X0 + len / 2);
  for (let i = 0; i < max(list.length, seen.length); i++) {
    const { id, anim, x: X, y: Y, k } = follow(i, list[i], t);
    const st = RYS.get(anim) ?? 'come';
    if (st === 'flee') flees(id, i, X, Y);
    else RNFX[i] = false;
    options.st = st;
    options.t = t;
    options.i = i;
    options.al = k;
    options.dir = X > middle ? -1 : 1;
    options.lift = anim === 'hop' ? floor(abs(sin(7 * t + 1.3 * i)) * 5) : 0;
    options.gold = anim === 'gold';
    ykDraw(x, id || 'kodama', X, Y, options);
    const { w, h, cx, fy } = yokaiBox(ykType(id));
    if (k) hitAdd('yokai', id, X - cx, Y - fy, w, h);
  }
  drawn = t;
}

function yokaiLights(t: number): void {
  const { rw } = V8.ride!;
  for (let g = 0; g < seen.length; g++) {
    const { id, x, y, k } = seen[g];
    const row = min(y, rw) - (yokaiBox(ykType(id)).h >> 1);
    addDots(glow(12, YOKAI_GLOW[id] ?? '#ffffff', 5), x - 12, row - 12, k * 0.3 * (0.8 + 0.2 * sin(4 * t + g)));
  }
}

/** All that the night run adds to a ride. */
export function v8RideNight(ctx: Ctx, view: View, t: number): void {
  const ride = V8.ride;
  if (!ride) return;
  const dark = max(0.6, env.dark);
  Object.assign(train, {
    of: view.trainState,
    loco: ride.X0 + ride.lpx,
    x0: ride.X0,
    nose: ride.X0 + ride.len,
    top: ride.rw - 45,
    back: ride.back,
  });
  ctx.globalAlpha = 0.18;
  ctx.drawImage(mist(), 0, ride.rw - 10, W, 14);
  ctx.globalAlpha = 1;
  // In the rhythm night they are its notes; afterwards they stand there at once.
  if (view.night) forget();
  else yokaiAlong(ctx, view.ride?.yokai ?? [], t);
  const { tier, upgrades } = view.trainState;
  const strength = dark * (0.9 + 0.1 * sin(8 * t) * sin(2.7 * t));
  const { cab } = ownMeta('loco', max(0, min(4, tier)));
  if (cab) cabLantern(ctx, train, cab, strength);
  train.tier = tier;
  trainWards(ctx, train, upgrades, t, strength, dark);
  yokaiLights(t);
}
