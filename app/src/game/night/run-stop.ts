// Yokai on the rails: on its way home the night run's train stops for them. The player may play the battle; otherwise the robot
// handles it. Either way this is the day's only night, and the station meanwhile has just its barrier.
import { rnd } from '../../core/chance';
import type { Activity, RideStop } from '../../core/records/state';
import { V8 } from '../../data/wards';
import type { NightRank } from '../../night/api';
import { R, state } from '../records';
import { rideProg, rideStops } from '../ride/progress';
import { hasSkill } from '../robot/level/skills';
import { robotName } from '../robot/name';
import { live, sfx, toast, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp, pick, rint } from '../shared/maths';
import { T } from '../shared/texts';
import { scratch } from '../train/damage';
import { upFx, upOwned } from '../train/effects';
import { endNight } from './end';
import { canPlay, type NightWish, playNight } from './play';
import { rankOf } from './robots-night';
import type { NightOutcome, NightResult } from './types';
import { v8Kinds, v8Lead, v8Track, yokaiPool } from './visitors';

const { at: STOP_AT, stopMin } = V8.run;
/** No other stop so near, as a share of the way. */
const APART = 0.12;
/** Real seconds that the train waits for the player. */
const WAIT = 30;
/** Game minutes for which the yokai are seen to make way; their pranks take longer, and cost the ride time. */
const FAREWELL = 8;
const PRANKS = 12;
const PRANKS_COST = 6;
const ICON: Record<NightOutcome, string> = { repelled: '🧧', mischief: '🙃', calm: '🌙' };

/** How well the train itself keeps yokai off. */
export const trainWard = () => clamp(V8.trainWard.base + upFx('ward'), 0, 1);

/** On the way home of a night run they wait on the rails, and nothing else stops the train near them. */
export function v8RidePlan(a: Activity): void {
  if (!state.trip?.night) return;
  a.data.night = true;
  if (a.data.to !== 'station') return;
  const others = rideStops(a).filter(({ kind, p }) => kind !== 'view' && Math.abs(p - STOP_AT) >= APART);
  a.data.stops = [...others, { p: STOP_AT, kind: 'yokai', on: false, dur: 0 }].sort((x, y) => x.p - y.p);
}

export function trainOutcome(rank: NightRank | undefined, manual: boolean): NightOutcome {
  if (R.v8f?.outcome) return R.v8f.outcome;
  const ward = trainWard();
  if ((rank === 'S' || rank === 'A') && (ward >= 0.3 || manual)) return 'repelled';
  if (ward >= 0.6) return rank === 'C' ? 'calm' : 'repelled';
  return rank === 'C' ? 'mischief' : 'calm';
}

function success(): number {
  const { arms, brave, kind, parts } = state.robot;
  let p = 0.42 + 0.35 * trainWard() + 0.1 * Math.abs(brave / 100) + 0.06 * Math.max(0, kind / 100);
  if (arms === 'lantern' || parts?.head === 'lantern') p += 0.06;
  if (hasSkill('yokai')) p += 0.06;
  return p + (rnd() - 0.5) * 0.3;
}

function onTheRails(): string[] {
  const pool = yokaiPool('train');
  const lead = v8Lead(pool, 'train');
  const met = lead ? [lead] : [];
  for (let tries = 0; tries < 4 && met.length < rint(2, 4); tries++) {
    const id = pick(pool);
    if (id && !met.includes(id)) met.push(id);
  }
  return met;
}

function rideAutoResult(): NightResult {
  const rank = rankOf(success());
  const outcome = trainOutcome(rank, false);
  return { rank, yokai: onTheRails(), auto: true, gold: 0, place: 'train', outcome };
}

/** The strip's message opens the battle. */
function tellPlayer(): void {
  const text = () => T('strip.runYokai', { name: robotName() });
  if (ui('isMini')) ui('toast', text, '👹', () => ui('nightPlay'), undefined, runStopWaits);
  else toast('toast.runYokai', { name: robotName() }, '👹', runStopWaits);
}

/** The train has come to them. */
export function rideNightStop(a: Activity, stop: RideStop): boolean {
  stop.dur = stopMin;
  a.dur += stopMin;
  if (state.trip) state.trip.stops++;
  sfx('brake');
  sfx('yokaiAppear');
  const res = rideAutoResult();
  R.v8r = { res, wait: 0, dur: 0 };
  journal('j.runYokai', { name: robotName() }, '👹', 'trip', { run: true });
  if (!live()) {
    rideNightEnd(res, true);
    return true;
  }
  R.v8r.wait = R.v8r.dur = WAIT;
  tellPlayer();
  return true;
}

/** The train stands at least so many more game minutes, if it still stands at the yokai's stop. */
function holdTrain(minutes: number, more = 0): void {
  const a = state.act;
  const at = a?.id === 'ride' ? rideProg(a) : null;
  if (!a || !at?.stop || at.kind !== 'yokai') return;
  const stop = rideStops(a).find((one) => one.kind === 'yokai' && one.p === at.p);
  if (!stop) return;
  const left = (1 - at.t) * Math.max(1, stop.dur);
  const longer = Math.max(0, minutes - left) + more;
  stop.dur += longer;
  a.dur += longer;
}

/** The battle is fought where the train stands: it goes on only afterwards. */
export const holdBattle = () => holdTrain(FAREWELL);

function battle(): NightWish {
  const pool = yokaiPool('train');
  const shown = R.v8f?.yokai ? null : R.v8r?.res.yokai[0];
  const lead = shown ?? v8Lead(pool, 'train');
  return {
    difficulty: state.settings.diff,
    tutorial: false,
    place: 'train',
    lantern: upOwned('chochin_lamp') || state.robot.arms === 'lantern',
    nightType: 'normal',
    track: v8Track('train', lead, false),
    lead,
    kinds: v8Kinds(),
    pool,
    boss: false,
  };
}

/** The player takes over; false when nobody waits or nothing can be played. */
export function rideNightBattle(): boolean {
  if (!R.v8r || R.night || !canPlay()) return false;
  if (playNight(battle(), rideNightEnd, true)) return true;
  rideNightEnd(R.v8r.res, true);
  return false;
}

function effects(outcome: NightOutcome): void {
  if (outcome === 'repelled') state.v8.runOk++;
  const pranks = outcome === 'mischief';
  if (pranks) scratch(0.03, 0.01);
  holdTrain(pranks ? PRANKS : FAREWELL, pranks ? PRANKS_COST : 0);
}

/** `auto`: the robot handled it. */
export function rideNightEnd(given: NightResult | null, auto: boolean): void {
  const stop = R.v8r;
  if (!stop && !R.night) return;
  R.v8r = null;
  const res = given ?? stop?.res ?? rideAutoResult();
  const outcome = (auto && res.outcome) || trainOutcome(res.rank, !auto);
  res.outcome = outcome;
  res.place = 'train';
  effects(outcome);
  R.v8out = { outcome, yokai: res.yokai.slice(0, 6) };
  journal(`j.run.${outcome}`, { name: robotName() }, ICON[outcome], 'trip', { run: true, outcome });
  R.v8place = 'train';
  try {
    endNight(res, auto);
  } finally {
    R.v8place = null;
  }
}

/** The night run stands before its yokai and waits for the player. */
export const runStopWaits = () => !!R.v8r && R.v8r.wait > 0 && !R.night;
