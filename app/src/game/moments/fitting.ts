// Which big moments fit now: by where the robot is and what he does, by the hour, the season and the weather. How each begins is in big.ts.
import type { Activity, SeasonId } from '../../core/records/state';
import type { SpotId } from '../../data/ids';
import { keys, own } from '../../data/lookup';
import { RIDE_EVENTS } from '../../data/ride-events';
import { WEATHER_MOMENTS, type WeatherMoment } from '../../data/weather-moments';
import { season, seasonKey } from '../clock/season';
import { hour } from '../clock/time';
import { v11On } from '../intro/settled';
import { rideScene } from '../passengers/ride-scenes';
import { R, state } from '../records';
import { rev21S } from '../revival/stages';
import { noStop, segAt } from '../ride/landscape';
import { rideProg, rideStops } from '../ride/progress';
import { actProgress, everyday } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { placeOf } from '../trips/places';
import { railsFree } from './gate';
import { d20Guests } from './guest';
import { TALES } from './tales';

/** Ids of big moments by their kind. */
export type BigKinds = Record<string, string[]>;

/** From so much of an activity on, nothing new begins with it. */
const NEARLY_OVER = 0.8;
const PASSING = ['pass:express', 'pass:freight'];

const merchantMayCome = () => !state.today?.m11 && !state.v11.rare.cur && hour() >= 8 && hour() < 15;

function atStation(kinds: BigKinds): void {
  if (!robotHere() || !everyday()) return;
  if (!R.passengers.length && railsFree() && actProgress() < NEARLY_OVER) {
    kinds.guest = d20Guests();
    kinds.pass = PASSING;
  }
  if (!R.robot.talk) kinds.tale = TALES;
  if (!v11On()) return;
  kinds.find = ['find'];
  if (merchantMayCome()) kinds.rare = ['rare:merchant'];
}

/** So much further on the train would stop. */
export const STOP_AHEAD = 0.04;
const APART = 0.12;
const MOST_STOPS = 4;

function stopsAhead(a: Activity, p: number): string[] {
  const { STOP_AT } = RIDE_EVENTS;
  const at = p + STOP_AHEAD;
  const seg = segAt(a.data.segs, at);
  const stops = rideStops(a);
  if (!seg || noStop(seg) || stops.length >= MOST_STOPS) return [];
  if (stops.some((stop) => Math.abs(stop.p - at) < APART)) return [];
  const fits = (kind: 'view' | 'deer' | 'halt') => (own(STOP_AT[kind], seg.id) ?? 0) > 0;
  const kinds = ['signal', ...(['view', 'deer', 'halt'] as const).filter(fits)];
  const hidden = (kind: string) => kind === 'view' && state.today?.weather === 'fog';
  return kinds
    .filter((kind) => !hidden(kind) && !stops.some((stop) => stop.kind === kind))
    .map((kind) => `stop:${kind}`);
}

function onRide(kinds: BigKinds, a: Activity): void {
  const { p, stop } = rideProg(a);
  if (!a.data.segs?.length || stop || rideScene(a)) return;
  if (p > 0.08 && p < 0.78) kinds.stop = stopsAhead(a, p);
  const lineShows = R.paxSay && R.t < R.paxSay.until;
  if (!R.robot.talk && !lineShows) kinds.tale = TALES;
}

/** The first snow is the first: none lies yet, and it has not been seen this winter. */
const snowedBefore = () => state.v7.cover > 0 || rev21S().wx.firstsnow === seasonKey();

function skyFits({ when }: WeatherMoment, h: number, s: SeasonId): boolean {
  if (!when || h < when.h[0] || h >= when.h[1] || (when.se && !when.se.includes(s))) return false;
  return !(when.wx && state.today?.weather !== when.wx) && !(when.firstSnow && snowedBefore());
}

/** One a day, out of a quiet sky. */
function inTheSky(): string[] {
  const { today } = state;
  if (R.d20?.wx || !today || today.wx20 || today.wplan?.force) return [];
  if (today.weather !== 'clear' && today.weather !== 'cloudy') return [];
  const [h, s] = [hour(), season()];
  return keys(WEATHER_MOMENTS)
    .filter((id) => skyFits(WEATHER_MOMENTS[id], h, s))
    .map((id) => `wx:${WEATHER_MOMENTS[id].called ?? id}`);
}

const CITY: SpotId[] = ['landmark', 'street', 'nature'];

function inTown(a: Activity): string[] {
  const progress = actProgress(a);
  const waits = a.data.walk && !a.data.walk.started;
  if (a.walk || a.guest || waits || R.st14?.t0 === a.t0 || progress <= 0.08 || progress >= 0.7) return [];
  const place = placeOf(a.town);
  const spots = place?.big ? CITY : place?.spots?.length ? place.spots : ['street'];
  return spots.map((spot) => `walk:${a.town}.${spot}`);
}

/** The kinds that fit now, each with its ids. */
export function d20BigKinds(): BigKinds {
  const kinds: BigKinds = {};
  const { act } = state;
  if (R.scene === 'station') atStation(kinds);
  else if (R.scene === 'ride' && act?.id === 'ride') onRide(kinds, act);
  else if (R.scene === 'town' && act?.id === 'town') kinds.walk = inTown(act);
  kinds.wx = inTheSky();
  for (const kind in kinds) if (!kinds[kind].length) delete kinds[kind];
  return kinds;
}
