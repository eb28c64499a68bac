// Public operations on the station, its garden, and the night.
import { QM } from '../../core/qm';
import type { Cost } from '../../core/records/state';
import type { BuildingInfo, GameNight, GameStation, WardInfo } from '../api';
import { journal } from '../clock/journal';
import { hook } from '../hooks';
import { v8S } from '../later-records';
import { R, state } from '../records';
import { sfx } from '../shared/calls';
import { D, row } from '../shared/content';
import { EMPTY } from '../shared/maths';
import { K, T } from '../shared/texts';
import { save } from '../storage';

/** Game minutes that an hour of play stands for, to tell on which day a building will open. */
const MINUTES_PER_PLAY_HOUR = 240;

function missing(m: Cost): Cost {
  const miss: Cost = {};
  for (const [id, n] of Object.entries(m)) if (n > (state.res[id] ?? 0)) miss[id] = n - (state.res[id] ?? 0);
  return miss;
}

function stInfo(id: string): BuildingInfo | null {
  const content = row(D().STB, id);
  if (!content || !state) return null;
  const { station } = state;
  const saved = row(station?.b, id);
  const st = saved?.st ?? 'ruin';
  const early = hook.stEarly20?.(content) ?? false;
  const unlocked = hook.stUnlocked?.(id) ?? false;
  const hoursLeft = (content.h20 ?? 0) - (hook.v20H?.() ?? 0);
  const day = early ? Math.floor((state.gt + hoursLeft * MINUTES_PER_PLAY_HOUR) / 1440) + 1 : content.day;
  const notYet = early || state.day < content.day;
  return {
    id,
    state: st,
    p: st === 'done' ? 1 : (saved?.p ?? 0),
    day,
    need: content.need ?? EMPTY,
    h: content.h,
    c: content.c,
    m: content.m,
    fx: content.fx,
    unlocked,
    miss: missing(content.m),
    cur: station?.cur === id,
    wish: station?.wish === id,
    next: hook.stNext?.() === id,
    locked: st === 'ruin' && !unlocked ? (notYet ? 'day' : 'need') : null,
    w: saved?.w ?? 0,
  };
}

/** The player wishes for a ruin; the same again takes the wish back. */
function stWish(id: string | null): boolean {
  const { station } = state;
  if (!station) return false;
  if (id !== null && (!row(D().STB, id) || (row(station.b, id)?.st ?? 'ruin') !== 'ruin')) return false;
  station.wish = station.wish === id ? null : id;
  station.next = null;
  if (station.wish) {
    journal('j.stWish', { b: K(`st.${id}`) }, '⭐', 'wish');
    if (hook.robotHere?.() && state.robot.awake) {
      hook.say?.('st.say.wish', { b: T(`st.${id}`) }, 3.5);
      hook.react?.(true);
    }
  }
  sfx('ui');
  save();
  return true;
}

function stIncome() {
  const level = hook.stLevel?.() ?? 0;
  const yields: Cost = {};
  let coins = 0;
  for (const [id, b] of Object.entries(state.station?.b ?? {})) {
    const fx = b.st === 'done' ? row(D().STB, id)?.fx : undefined;
    if (!fx) continue;
    coins += Math.round((fx.coins ?? 0) * (1 + 0.1 * level));
    for (const [res, n] of Object.entries(fx.yield ?? {})) yields[res] = (yields[res] ?? 0) + n;
  }
  return { coins, yield: yields, last: state.station?.inc ?? 0 };
}

export const stationOperations: GameStation = {
  station: () => state?.station ?? null,
  stLevel: () => (state?.station ? (hook.stLevel?.() ?? 0) : 0),
  stNext: () => hook.stNext?.() ?? null,
  stWard: () => hook.stWard?.() ?? 0,
  stDone: (id) => hook.stDone?.(id) ?? false,
  freeHomes: () => (state?.station ? (hook.freeHomes?.() ?? 0) : 0),
  stInfo,
  stWish,
  stIncome,
  gardenOpen: () => hook.gardenOpen?.() ?? false,
  gardenAllowed: () => hook.gardenAllowed?.() ?? false,
  classify: (lines) => hook.classify?.(lines) ?? null,
  classifyLine: (raw) => hook.classifyLine?.(raw) ?? null,
};

function wardInfo(id: string): WardInfo | null {
  const content = row(D().V8?.WARDS, id);
  if (!content || !state) return null;
  const { cur, w } = v8S();
  const saved = row(w, id);
  const st = saved?.st ?? 'ruin';
  const open = hook.wardOpen?.(id) ?? false;
  const { c, m, h, v, day, need = EMPTY, icon } = content;
  return {
    id,
    state: st,
    p: st === 'done' ? 1 : (saved?.p ?? 0),
    c,
    m,
    h,
    v,
    day,
    need,
    icon,
    miss: missing(m),
    cur: cur === id,
    next: !cur && hook.wardNext?.() === id,
    locked: st === 'ruin' && !open ? (state.day < day ? 'day' : 'need') : null,
  };
}

const yokaiTrainWaits = () => R.train?.kind === 'yokai' && !R.night && !state?.today?.nightDone;
const stopWaits = () => !!R.v8r && R.v8r.wait > 0 && !R.night;

export const nightOperations: GameNight = {
  isNight: () => !!R.night,
  nightOffer: () => (R.nightWait > 0 && yokaiTrainWaits()) || stopWaits(),
  nightWaitS: () => Math.ceil(stopWaits() ? R.v8r!.wait : Math.max(0, R.nightWait)),
  paradeOn: () => (!!R.nightAuto && yokaiTrainWaits()) || (!!R.v8r && !R.night),
  release(src) {
    if (!R.night) return;
    try {
      QM.Night?.release?.(src);
    } catch (error) {
      console.error('[night] release', error);
    }
  },
  barrier: () => (state?.station ? (hook.barrier?.() ?? 0) : 0),
  trainWard: () => (state ? (hook.trainWard?.() ?? 0) : 0),
  wardInfo,
  v8: () => (state ? v8S() : null),
  runToday: () => (state && D().V8 ? (hook.runToday?.() ?? false) : false),
  yk16: () => (state && D().V16Y ? (hook.yk16Info?.() ?? null) : null),
  yk16Free: (key) => hook.yk16Free?.(key, false) ?? false,
  yk16Bye: (key) => hook.yk16Bye?.(key) ?? false,
  yk16Rename: (key, name) => hook.yk16Rename?.(key, name) ?? null,
  yk16Card: (key) => (state ? (hook.yk16Card?.(key) ?? null) : null),
};
