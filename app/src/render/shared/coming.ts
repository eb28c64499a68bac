// What is put up or taken away in the player's sight comes and goes little by little; after a pause that has happened unseen.
import { clamp } from '../../art/kit';
import { onNewGame } from '../../core/new-game';
import { inWide } from '../surface';
import { frame } from '../traces';

/** How much of it is seen, and when that was worked out. */
export interface Coming {
  k: number;
  t: number;
}
const PAUSE = 1;

/** When another game's last picture was shown: nothing in this one comes or goes since then. */
let otherGame = Number.NEGATIVE_INFINITY;

/** The player has seen the picture go on since then. */
export const watchedSince = (last: number, t: number): boolean => last > otherGame && t > last && t - last < PAUSE;

export function coming(it: Coming, there: boolean, t: number, seconds: number): number {
  // The same moment may be drawn twice, for a new size or a photo.
  if (t === it.t) return it.k;
  const passed = t - it.t;
  const step = watchedSince(it.t, t) ? passed / seconds : 1;
  it.t = t;
  it.k = clamp(it.k + (there ? step : -step), 0, 1);
  return it.k;
}

/** When and in which window the station was last in the picture, and whether the player goes on watching it there. */
const station = { t: Number.NaN, wide: false, watched: false };

/** Once a frame, before anything of the station is drawn; elsewhere with no time. */
export function watchStation(t: number): boolean {
  if (t === station.t && inWide === station.wide) return station.watched;
  station.watched = inWide === station.wide && watchedSince(station.t, t);
  station.t = t;
  station.wide = inWide;
  return station.watched;
}

const things = new Map<string, Coming>();
onNewGame(() => {
  otherGame = frame.view?.t ?? otherGame;
  things.clear();
  station.t = Number.NaN;
});

/** How much is seen of a thing that stands at the station, by its name. Asked in every frame in which it stands there. */
export function comesIn(name: string, t: number, seconds = 1.5): number {
  const it = things.get(name) ?? { k: 0, t: Number.NaN };
  things.set(name, it);
  if (t === it.t) return it.k;
  if (watchedSince(it.t, t)) it.k = Math.min(1, it.k + (t - it.t) / seconds);
  else it.k = station.watched ? 0 : 1;
  it.t = t;
  return it.k;
}

/** The same for one that has just been taken away; 0 once nothing of it is left. */
export function goesOut(name: string, t: number, seconds = 1.5): number {
  const it = things.get(name);
  if (!it || !station.watched) return 0;
  it.k = Math.max(0, it.k - (t - it.t) / seconds);
  it.t = t;
  return it.k;
}
