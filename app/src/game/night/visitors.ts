// Who comes tonight, and to which song: the yokai that may come, the one who leads them, the boss of every seventh night, and
// the kinds of notes they bring. The same day and place always give the same lead and song.
import { hash, rng } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { isKey, keys, own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { yokai } from '../../data/yokai';
import type { BossId, NightPlace, NoteKinds } from '../../night/api';
import { season } from '../clock/season';
import { nowMs } from '../clock/time';
import { R, state } from '../records';
import { weighted } from '../shared/maths';

const { TRACK } = V8;
const { bossEvery } = CONFIG.BAL;
/** Played when the songs of the day are missing. */
const OTHERS = ['tanuki_juku', 'kitsunebi', 'kappa_river', 'hyakki_yako'];

function yokaiOk(id: string, place: NightPlace): boolean {
  const kind = own(yokai, id);
  if (!kind || (kind.season && kind.season !== season())) return false;
  return kind.where === 'both' || kind.where === place;
}

export function yokaiPool(place: NightPlace = 'station'): string[] {
  const { nights } = state.stats;
  const pool: string[] = keys(yokai).filter(
    (id) => yokai[id].cls !== 'boss' && yokai[id].nights <= nights && yokaiOk(id, place),
  );
  const wanted = R.v8f?.yokai;
  const kind = own(yokai, wanted);
  if (wanted && kind && kind.cls !== 'boss' && !pool.includes(wanted)) pool.push(wanted);
  return pool;
}

/** One of the pool by its weight; `draw` 0..1. */
export function weightedYokai(pool: readonly string[], draw: number): string | null {
  return (
    weighted(
      pool,
      (id) => own(yokai, id)?.w || 1,
      () => draw,
    ) ?? null
  );
}

const comingNight = () => state.stats.nights + 1;

export const bossNight = () => comingNight() >= bossEvery && comingNight() % bossEvery === 0;

/** The tengu and, once he dares, the oni take turns. */
export function bossKind(): BossId {
  const turn = Math.floor(comingNight() / bossEvery);
  return state.stats.nights >= yokai.oni.nights && turn % 2 === 0 ? 'oni' : 'tengu';
}

/** Long notes come with the stone wall, double ones with the flying cloth. */
export function v8Kinds(): NoteKinds {
  const { nights } = state.stats;
  const kinds = { hold: nights >= yokai.nurikabe.nights, double: nights >= yokai.ittan_momen.nights };
  return R.v8f?.kinds ?? kinds;
}

/** The yokai that leads tonight's. */
export function v8Lead(pool: readonly string[], place: NightPlace): string | null {
  const wanted = R.v8f?.yokai;
  if (isKey(yokai, wanted)) return wanted;
  const who = pool.filter((id) => own(yokai, id)?.cls !== 'boss');
  return weightedYokai(who, rng(hash(`lead8:${state.day}:${place}:${state.created}`))());
}

const exists = (track: string | undefined): track is string => !!track && !!own(QM.TRACKS ?? {}, track);

/** The song of a night. */
export function v8Track(place: NightPlace, lead: string | null, boss: BossId | false): string {
  const wanted = R.v8f?.track;
  if (exists(wanted)) return wanted;
  const draw = rng(hash(`trk8:${state.day}:${place}`));
  const week = TRACK.week[new Date(nowMs()).getDay()];
  const ofLead = own(TRACK.by, lead);
  let track = week;
  if (boss) track = TRACK.boss;
  else if (place === 'train' && draw() < 0.6) track = TRACK.train;
  else if (draw() < 0.7 && ofLead) track = ofLead;
  return [track, week, ...OTHERS].find(exists) ?? TRACK.fallback;
}
