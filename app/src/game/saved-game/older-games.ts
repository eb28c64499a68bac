// What older saves need beyond missing fields: their version, their level on today's curve, the old wear, and a station for
// games played before there was one. Steps between save formats belong to the save store.
import { CONFIG } from '../../core/config';
import type { GameState, PartSlot, SavedRobot } from '../../core/records/state';
import { own } from '../../data/lookup';
import { FIRST } from '../../data/new-days';
import { ST_MIG } from '../../data/old-saves';
import { PART_DEF } from '../../data/robot-parts';
import { BIG } from '../../data/towns';
import { TIER_NEED } from '../../data/train-tiers';
import { stCount, stLevel } from '../buildings/buildings';
import { state } from '../records';
import { migFriends } from '../residents/candidates';
import { migResidents } from '../residents/moving-in';
import { lvlOf, xpAt } from '../robot/level/curve';
import { MODULE_PARTS } from '../robot/parts/old-modules';
import { partsInit } from '../robot/parts/parts';
import { journal } from '../shared/journal';
import { inviteGive } from '../trips/invitation';
import { stFresh } from './fresh';

/** The version whose news an older save has seen, told by what it already holds. */
export function versionOf(s: Partial<GameState>): string {
  if (s.v8) return 'vary' in s.v8 || 'visitDay' in s.v8 ? '0.9.0' : '0.8.0';
  if (s.v7) return '0.7.0';
  if (s.station) return '0.6.0';
  return (s.v ?? 0) >= 3 ? '0.5.0' : '0.4.0';
}

/** Experience on today's curve that gives the level, and the way to the next, that it gave on the older one. */
export function convertXp(xp: number): number {
  const { LVL, LVL_OLD } = CONFIG;
  const lv = lvlOf(xp, LVL_OLD);
  const from = xpAt(lv, LVL_OLD);
  const way = lv >= LVL.max ? 0 : (xp - from) / (xpAt(lv + 1, LVL_OLD) - from);
  const start = xpAt(lv, LVL);
  return Math.round(start + way * (xpAt(lv + 1, LVL) - start));
}

export function migrateWear(robot: SavedRobot): void {
  if (!Array.isArray(robot.wearOwn)) robot.wearOwn = [];
  if (robot.own.scarf && !robot.wearOwn.includes('red_scarf')) robot.wearOwn.push('red_scarf');
  if (robot.scarf && !robot.wear.neck) robot.wear.neck = 'red_scarf';
}

function moduleParts(robot: SavedRobot): void {
  const defaults = PART_DEF;
  const parts: Record<PartSlot, string> = { ...defaults };
  const owned = Object.fromEntries(Object.entries(defaults).map(([slot, id]) => [slot, [id]])) as Record<
    PartSlot,
    string[]
  >;
  for (const [module, [slot, id]] of Object.entries(MODULE_PARTS)) {
    const worn = robot.arms === module || robot.legs === module;
    if (robot.own[module] || worn) owned[slot].push(id);
    if (worn) parts[slot] = id;
  }
  robot.parts = parts;
  robot.partsOwn = owned;
  robot.colors = null;
  partsInit(robot);
}

function standingBuildings(): Set<string> {
  const ids = new Set(['platform', 'depot']);
  const add = (id: string | null | undefined) => id && ids.add(id);
  for (const [repair, made] of Object.entries(state.repairs)) if (made) add(own(ST_MIG, repair));
  for (const [upgrade, owned] of Object.entries(state.home)) if (owned) add(own(ST_MIG, upgrade));
  for (let tier = 1; tier <= state.train.tier; tier++) add((TIER_NEED as Record<number, string> | undefined)?.[tier]);
  if (state.stats.trips > 10) ids.add('garden');
  return ids;
}

/** Builds the station that a game from before the station has earned, and moves old friends into it. */
export function migrate6(): void {
  const station = stFresh();
  state.station = station;
  const finish = (id: string) => {
    station.b[id] = { ...station.b[id], st: 'done', p: 1, day: state.day };
  };
  for (const id of standingBuildings()) finish(id);
  station.lvl = stLevel();
  station.dirt = 0.3;
  moduleParts(state.robot);
  state.train.vines = 0;
  state.ob = { step: 'done' };
  const news = new Set(['first_build', 'first_station', 'first_resident', 'first_part']);
  for (const id of FIRST) if (!news.has(id)) state.ft[id] = state.day;

  const houses = Math.min(state.train.tier, migFriends().length, 4);
  for (let i = 1; i <= houses; i++) finish(`house${i}`);
  station.lvl = stLevel();
  migResidents();
  const n = stCount();
  state.pending.push({ type: 'mig06', n });
  journal('j.mig06', { n }, '🏯', 'station');
}

const MOMENT_NOW: Record<string, string> = { mist: 'mistrays', snow: 'firstsnow' };
const momentNow = (id: string) => id.replace(/^wx:(mist|snow)$/, (_, was) => `wx:${MOMENT_NOW[was]}`);

/** Two weather moments had other names among those that he has seen. */
export function renameMoments(): void {
  const seen = state.dir20?.seen ?? {};
  const shown = own(seen, 'big:wx');
  if (!shown) return;
  seen['big:wx'] = Object.fromEntries(
    Object.entries(shown).map(([id, mark]) => [momentNow(id), typeof mark === 'string' ? momentNow(mark) : mark]),
  );
}

/** Greets saves of older versions once, and gives those that missed it the invitation to the big city. */
export function greetMigrated(): void {
  const { flags, train } = state;
  if (state.migratedFrom && !flags.migrated03) {
    flags.migrated03 = 1;
    state.pending.unshift({ type: 'migrated' });
  }
  if (state.migratedFrom04 && !flags.migrated05) {
    flags.migrated05 = 1;
    const big = train.tier >= 1;
    if (!state.invite) inviteGive(big ? { mig: true, big: true } : { mig: true, card: false });
    state.pending.push({ type: 'mig05', big });
  }
  if (state.migratedFrom05 && !flags.migrated052) {
    flags.migrated052 = 1;
    const seenCity = BIG.some((id) => Object.hasOwn(state.stamps, id));
    if (!state.invite && train.tier === 0 && !seenCity) inviteGive({ mig: true });
  }
}
