// The yokai along the rails, as the night run's ride shows them: walking ahead of the train, waiting beside it, and going their
// ways as it was decided.
import type { Activity } from '../../core/records/state';
import type { RideView, RideYokai } from '../../core/records/view';
import { R } from '../records';
import { rideStops } from '../ride/progress';
import type { RideProgress } from '../shared/things';
import type { NightOutcome } from './types';

const AHEAD = ['tanuki', 'kodama'];
/** Shares of the way at which they come into view, and leave it. */
const SEEN_FROM = 0.05;
const SEEN_UNTIL = 0.04;

const pool: RideYokai[] = [];

function put(list: RideYokai[], id: string, x: number, anim: string, y: RideYokai['y'] = null): void {
  const i = list.length;
  pool[i] ??= { id, x, y, anim };
  const one = pool[i];
  one.id = id;
  one.x = x;
  one.y = y;
  one.anim = anim;
  list.push(one);
}

/** `k`: how far the stop has gone, 0..1. */
function leaving(list: RideYokai[], id: string, i: number, x: number, k: number, outcome: NightOutcome): void {
  if (outcome === 'repelled') put(list, id, x + Math.max(0, k - 0.5) * 140, 'flee');
  else if (outcome === 'calm') put(list, id, x + Math.max(0, k - 0.6) * 90, 'wave');
  else if (i % 2) put(list, id, x, 'roof', 'roof');
  else put(list, id, x, 'hop');
}

export function rideYokaiView(v: RideView, a: Activity, rp: RideProgress): void {
  const list = R.rvy;
  list.length = 0;
  v.night = !!a.data.night;
  v.yokai = list;
  const stop = v.night ? rideStops(a).find(({ kind }) => kind === 'yokai') : undefined;
  if (!stop) return;
  const there = rp.stop && rp.kind === 'yokai';
  const decided = R.v8r ? null : R.v8out;
  const who = R.v8r?.res.yokai ?? decided?.yokai;
  if (!who) {
    const away = stop.p - rp.p;
    if (rp.stop || away <= 0 || away >= SEEN_FROM) return;
    for (let i = 0; i < AHEAD.length; i++) put(list, AHEAD[i], 178 - away * 900 + 10 * i, 'walk');
    return;
  }
  if (!there && (!decided || rp.p >= stop.p + SEEN_UNTIL)) return;
  const k = there ? rp.t : 0;
  for (let i = 0; i < who.length; i++) {
    const x = 160 - 16 * i + 3 * Math.sin(0.8 * R.t + i);
    if (decided) leaving(list, who[i], i, x, k, decided.outcome);
    else put(list, who[i], x, R.v8r!.wait > 0 && i % 2 === 0 ? 'walk' : 'idle');
  }
}
