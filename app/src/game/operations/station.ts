// Public operations on the station, its garden, and the night.
import { QM } from '../../core/qm';
import type { Cost } from '../../core/records/state';
import { STB } from '../../data/buildings';
import { own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import type { BuildingInfo, GameNight, GameStation, WardInfo } from '../api';
import { freeHomes, stDone, stLevel, stUnlocked, stWard } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { stEarly20, v20H } from '../clock/play-hours';
import { classify, classifyLine } from '../garden/patterns';
import { gardenAllowed, gardenOpen } from '../garden/raking';
import { barrier } from '../night/barrier';
import { runToday } from '../night/run-schedule';
import { runStopWaits, trainWard } from '../night/run-stop';
import { wardNext, wardOpen } from '../night/wards';
import { R, state } from '../records';
import { react, robotHere } from '../robot/body/presence';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { ask, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { EMPTY } from '../shared/maths';
import { K, T } from '../shared/texts';
import { yk16Bye, yk16Free, yk16Rename } from '../yokai/home';
import { yk16Card, yk16Info } from '../yokai/info';

/** Game minutes that an hour of play stands for, to tell on which day a building will open. */
const MINUTES_PER_PLAY_HOUR = 240;

function missing(m: Cost): Cost {
  const miss: Cost = {};
  for (const [id, n] of Object.entries(m)) if (n > (state.res[id] ?? 0)) miss[id] = n - (state.res[id] ?? 0);
  return miss;
}

function stInfo(id: string): BuildingInfo | null {
  const content = own(STB, id);
  if (!content) return null;
  const { station } = state;
  const saved = own(station?.b, id);
  const st = saved?.st ?? 'ruin';
  const early = stEarly20(content);
  const unlocked = stUnlocked(id);
  const hoursLeft = (content.h20 ?? 0) - v20H();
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
    next: stNext() === id,
    locked: st === 'ruin' && !unlocked ? (notYet ? 'day' : 'need') : null,
    w: saved?.w ?? 0,
  };
}

/** The player wishes for a ruin; the same again takes the wish back. */
function stWish(id: string | null): boolean {
  const { station } = state;
  if (!station) return false;
  if (id !== null && (!own(STB, id) || (own(station.b, id)?.st ?? 'ruin') !== 'ruin')) return false;
  station.wish = station.wish === id ? null : id;
  station.next = null;
  if (station.wish) {
    journal('j.stWish', { b: K(`st.${id}`) }, '⭐', 'wish');
    if (robotHere() && state.robot.awake) {
      say('st.say.wish', { b: T(`st.${id}`) }, 3.5);
      react(true);
    }
  }
  sfx('ui');
  save();
  return true;
}

function stIncome() {
  const level = stLevel();
  const yields: Cost = {};
  let coins = 0;
  for (const [id, b] of Object.entries(state.station?.b ?? {})) {
    const fx = b.st === 'done' ? own(STB, id)?.fx : undefined;
    if (!fx) continue;
    coins += Math.round((fx.coins ?? 0) * (1 + 0.1 * level));
    for (const [res, n] of Object.entries(fx.yield ?? {})) yields[res] = (yields[res] ?? 0) + n;
  }
  return { coins, yield: yields, last: state.station?.inc ?? 0 };
}

export const stationOperations: GameStation = {
  station: () => state.station ?? null,
  stLevel: () => (state.station ? stLevel() : 0),
  stNext: () => stNext() ?? null,
  stWard,
  stDone,
  freeHomes: () => (state.station ? freeHomes() : 0),
  stInfo,
  stWish,
  stIncome,
  gardenOpen,
  gardenAllowed,
  classify,
  classifyLine,
};

function wardInfo(id: string): WardInfo | null {
  const content = own(V8.WARDS, id);
  if (!content) return null;
  const { cur, w } = state.v8;
  const saved = own(w, id);
  const st = saved?.st ?? 'ruin';
  const open = wardOpen(id);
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
    next: !cur && wardNext() === id,
    locked: st === 'ruin' && !open ? (state.day < day ? 'day' : 'need') : null,
  };
}

const yokaiTrainWaits = () => R.train?.kind === 'yokai' && !R.night && !state.today?.nightDone;

export const nightOperations: GameNight = {
  isNight: () => !!R.night,
  nightOffer: () => (R.nightWait > 0 && yokaiTrainWaits()) || runStopWaits(),
  nightWaitS: () => Math.ceil(runStopWaits() ? R.v8r!.wait : Math.max(0, R.nightWait)),
  paradeOn: () => (!!R.nightAuto && yokaiTrainWaits()) || (!!R.v8r && !R.night),
  release(src) {
    if (R.night) ask('release in the night', () => QM.Night?.release(src));
  },
  barrier: () => (state.station ? barrier() : 0),
  trainWard,
  wardInfo,
  v8: () => state.v8,
  runToday,
  yk16: yk16Info,
  yk16Free: (key) => yk16Free(key, false),
  yk16Bye,
  yk16Rename: (key, name) => yk16Rename(key, name) ?? null,
  yk16Card,
};
