// The watch as drawing sees it, and what the robot thinks about by night.
import { CONFIG } from '../../../core/config';
import type { WatchView } from '../../../core/records/view';
import { season } from '../../clock/season';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import { robotHere } from '../../robot/body/presence';
import { n20Lit } from './tasks';

/**
 * Keeps one lasting record of the watch for drawing, and lists the weighted topics of his night
 * thoughts. n20View makes the record in R.n20v on first use and overwrites it in place afterwards,
 * with watchFields filling in the current step. Callers get the same object each time, so whoever
 * wants to compare two moments must copy the values.
 */
const { NIGHT20 } = CONFIG;
/** Seconds for which an offering stays at the shrine. */
const OFFERED = 600;

/**
 * The lantern places and dream lengths are taken from the configuration once, here; n20View
 * doesn't refresh them.
 */
const fresh = (): WatchView => ({
  on: false,
  occ: null,
  part: null,
  stage: null,
  el: 0,
  step: 0,
  tx: 0,
  sleep: -1,
  andon: 0,
  xs: NIGHT20.andon,
  az: NIGHT20.andonZ,
  dreamSec: NIGHT20.dreamSec,
  dreamFade: NIGHT20.dreamFade,
  far: null,
  seed: 0,
  offer: false,
});

function watchFields(v: WatchView): void {
  const w = R.n20;
  // R.n20 can outlive its activity, and its steps are null between two occupations, so both are
  // checked before a step is read.
  const shown = w?.steps && state.act?.id === 'vigil' && R.scene === 'station' && !R.night && robotHere();
  const step = shown ? w.steps![w.i] : null;
  v.occ = step ? w!.id : null;
  v.part = step ? w!.part : null;
  v.stage = step ? w!.stage : null;
  v.el = step ? w!.el : 0;
  v.step = step ? w!.i : 0;
  // At a lantern this is the lantern's own x, not his place 7 to its left.
  v.tx = step ? (step.tgt?.x ?? step.x) : 0;
}

/** The watch as drawing sees it. */
export function n20View(): WatchView {
  R.n20v ??= fresh();
  const v = R.n20v;
  v.on = !R.cold && !R.carMode && (R.scene === 'station' || !!R.night);
  // When the watch is off the other fields keep their old values, so `on` has to be read first.
  if (!v.on) return v;
  watchFields(v);
  const h = hour();
  v.sleep = R.n20sl && !R.night ? R.n20sl : -1;
  v.andon = n20Lit();
  v.far = R.n20far && R.n20far.p >= 0 ? R.n20far : null;
  // Stays the same for a whole day of one game: day 4 with a remainder of 12 gives 16.
  v.seed = state.day + (state.created % 97);
  // Compared with undefined, because an offering at time 0 counts too.
  v.offer = R.n20offer !== undefined && R.t - R.n20offer < OFFERED && (h >= 21 || h < 6);
  return v;
}

const BY_WEATHER: Partial<Record<string, [string, number]>> = {
  rain: ['nrain', 1.6],
  heavy_rain: ['nrain', 1.6],
  snow: ['nsnow', 1.6],
  fog: ['nfog', 1.4],
  clear: ['nstar', 1.5],
  cloudy: ['nstar', 1.5],
};

/** Topics of his thoughts with their weights; asleep he has none. */
export function n20Ctx(): [topic: string, weight: number][] {
  if (state.act?.id === 'sleep') return [['n20none', 1]];
  const topics: [string, number][] = [
    ['night', 1.1],
    ['nday', 1],
    ['nyk', 0.9],
  ];
  const sky = BY_WEATHER[state.today?.weather ?? 'clear'];
  // A storm has no entry in the table and adds no topic.
  if (sky) topics.push(sky);
  const now = season();
  // The rainy season shares the topic of summer.
  topics.push([`n${now === 'rainy' ? 'summer' : now}`, 0.8]);
  return topics;
}
