// Upgrades of older saves, one version at a time, and the few fields that came without a version. Features since version 7
// fill their own records when the game loads.
import { now } from '../chance';
import { CONFIG } from '../config';
import { isRecord } from '../is-record';
import type { GameState } from '../records/state';
import type { Stored } from './copies';

/** What the steps read and write of a game from any earlier version. */
interface OldSave {
  v: number;
  day?: number;
  gt?: number;
  lastSeen?: number;
  coins?: number;
  rep?: number;
  phrase?: unknown;
  cStreak?: unknown;
  settings?: { speed?: unknown; latency?: unknown; assist?: unknown };
  tut?: { step: number; done: boolean };
  res?: Record<string, number>;
  exp?: { hours?: number; route?: string } | null;
  robot?: {
    name?: string | null;
    awake?: boolean;
    scarf?: boolean;
    own?: Record<string, boolean>;
    mood?: number;
    energy?: number;
    xp?: number;
    lvl?: number;
    wear?: Record<string, string | null>;
    wearOwn?: string[];
    wearLock?: Record<string, number>;
  };
  train?: { cars?: string[]; tier?: number; decor?: unknown[][] };
  stats?: Record<string, number>;
  flags?: Record<string, unknown>;
  stamps?: Record<string, unknown>;
  today?: { day?: number } | null;
  act?: { id?: string; data?: Record<string, unknown> } | null;
  met?: Record<string, { first?: number }>;
  home?: object;
  visits?: object;
  recent?: string[];
  lastTown?: string | null;
  migratedFrom?: string;
  migratedFrom04?: string;
  migratedFrom05?: string;
}
type Step = (save: OldSave) => OldSave;

const isNumber = (value: unknown): value is number => typeof value === 'number';

/** An expedition on the old map comes home at once with a share of its finds. */
function bringExpeditionHome(save: OldSave): void {
  if (!save.exp) return;
  const res = save.res!;
  const hours = save.exp.hours || 1;
  const finds =
    save.exp.route === 'tracks'
      ? { herb: 0, part: Math.ceil(1.5 * hours), wood: Math.ceil(hours) }
      : { herb: 2 * hours, part: Math.ceil(0.3 * hours), wood: Math.ceil(0.5 * hours) };
  for (const [kind, n] of Object.entries(finds)) res[kind] = (res[kind] || 0) + n;
  save.exp = null;
}

/** The game clock starts at the hour of the day at which the player last saw the station. */
function clockFromLastSeen(save: OldSave): number {
  const seen = new Date(save.lastSeen || now());
  const hour = seen.getHours() + seen.getMinutes() / 60;
  return (Math.max(1, save.day || 0) - 1) * 1440 + Math.round(60 * ((hour + 24 - 5) % 24));
}

/** The robot begins to live on his own clock, with coins, a train and fish. */
function toOwnLife(save: OldSave): OldSave {
  save.v = 2;
  save.settings ||= {};
  save.settings.speed ??= CONFIG.TIME.speedDefault;
  save.res ||= {};
  if (!isNumber(save.res.fish)) save.res.fish = 0;
  if (!isNumber(save.coins)) save.coins = CONFIG.ECON.startCoins + Math.min(40, Math.round(2 * (save.rep || 0)));
  save.tut ||= { step: 0, done: false };
  if (save.robot?.awake) save.tut.done = true;
  save.tut.step = save.tut.done ? 3 : Math.min(save.tut.step, 2);
  bringExpeditionHome(save);
  save.gt = clockFromLastSeen(save);
  save.lastSeen ||= now();
  if (save.robot) Object.assign(save.robot, { mood: 0, energy: 1 });
  if (save.today) save.today.day = save.day;
  save.migratedFrom = '0.2.0';
  return save;
}

/** What he owned and visited becomes souvenirs to wear and stamps. */
function keepsakesOfTheOldWorld(save: OldSave): void {
  const robot = save.robot!;
  const flags = save.flags!;
  robot.wear ||= { head: null, neck: null, back: null, badge: null };
  if (!Array.isArray(robot.wearOwn)) robot.wearOwn = [];
  robot.wearLock ||= {};
  const own = (id: string) => robot.wearOwn!.includes(id) || robot.wearOwn!.push(id);
  if (robot.own?.scarf) own('red_scarf');
  if (robot.scarf) robot.wear.neck = 'red_scarf';
  if (flags.visit_market) own('straw_hat');
  save.stamps ||= {};
  for (const town of ['market', 'harbor', 'onsen']) {
    const visited = flags[`visit_${town}`];
    if (visited) save.stamps[town] = visited;
  }
}

/** The world becomes Japan; nothing is lost. */
function toJapan(save: OldSave): OldSave {
  save.v = 3;
  save.robot ||= {};
  save.train ||= {};
  save.stats ||= {};
  save.flags ||= {};
  keepsakesOfTheOldWorld(save);
  const { robot, train, stats } = save;
  if (!isNumber(train.tier)) train.tier = (Array.isArray(train.cars) ? train.cars.length : 2) >= 4 ? 1 : 0;
  const count = (name: string) => stats[name] || 0;
  if (!isNumber(robot.xp)) {
    robot.xp = Math.round(4 * count('trips') + 3 * count('nights') + 2 * count('scenes') + 2 * count('bought'));
    robot.lvl = 0;
  }
  if (!isNumber(stats.pax)) stats.pax = Math.round(1.5 * count('trips'));
  if (!isNumber(stats.fixes)) stats.fixes = count('breaks');
  const ride = save.act?.id === 'ride' ? save.act.data : undefined;
  if (ride && !ride.stops) {
    const broke = isNumber(ride.brk) && ride.brk >= 0;
    ride.stops = broke ? [{ p: ride.brk, kind: 'brk', on: !!ride.fixed, dur: ride.delay || 0 }] : [];
  }
  save.migratedFrom04 = '0.4.0';
  return save;
}

const NEW_IDS = new Map([
  ['orizuru', 'momiji_pin'],
  ['orizuru_string', 'shamoji'],
]);

/** Two keepsakes have new ids, wherever they stand: as a value or as a name. */
function renamed(value: unknown): unknown {
  if (typeof value === 'string') return NEW_IDS.get(value) ?? value;
  if (Array.isArray(value)) return value.map(renamed);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, inner]) => [NEW_IDS.get(name) ?? name, renamed(inner)]));
}

/** The home station, the invitation ticket and free rides. */
function toHomeStation(save: OldSave): OldSave {
  save.v = 5;
  save.home ||= {};
  save.visits ||= {};
  save.flags ||= {};
  // This meeting could not be marked before, so a save that had it gets its mark.
  const met = save.met?.p_hakone_2;
  if (met && !save.flags.ichigo) save.flags.ichigo = met.first || save.day || 1;
  if (!save.migratedFrom04) save.migratedFrom05 = '0.5.1';
  return save;
}

/** The strip becomes the main view; every car may be decorated. */
function toStrip(save: OldSave): OldSave {
  save.v = 6;
  if (!Array.isArray(save.recent)) save.recent = save.lastTown ? [save.lastTown] : [];
  if (Array.isArray(save.train?.cars)) {
    if (!Array.isArray(save.train.decor)) save.train.decor = [];
    while (save.train.decor.length < save.train.cars.length) save.train.decor.push([]);
  }
  return save;
}

const withVersion =
  (v: number): Step =>
  (save) =>
    Object.assign(save, { v });

/** The step at index n takes a save of version n to n + 1. */
const steps: readonly Step[] = [
  withVersion(1),
  toOwnLife,
  toJapan,
  (save) => ({ ...(renamed(save) as OldSave), v: 4 }),
  toHomeStation,
  toStrip,
  withVersion(7),
];

export function normalize<T extends object>(record: T): T {
  const save = record as unknown as OldSave;
  if (isRecord(save.robot) && !('name' in save.robot)) Object.assign(save.robot, { name: null });
  if (typeof save.phrase !== 'string') save.phrase = '';
  if (isRecord(save.settings)) {
    if (!Number.isFinite(save.settings.latency)) save.settings.latency = 0;
    if (typeof save.settings.assist !== 'boolean') save.settings.assist = false;
    const speeds: readonly unknown[] = CONFIG.TIME.speeds;
    if (!speeds.includes(save.settings.speed)) save.settings.speed = CONFIG.TIME.speedDefault;
  }
  if (!isNumber(save.cStreak)) save.cStreak = 0;
  if (!Number.isFinite(save.coins)) save.coins = 0;
  // A clock far beyond any life of play would stand still: its minutes get lost in the number.
  if (!(Math.abs(save.gt!) < 1e9)) save.gt = ((save.day || 1) - 1) * 1440;
  return record;
}

/** The record in today's form, or undefined when no step leads there. A newer save keeps all that this version can't read. */
export function migrate(record: unknown): GameState | undefined {
  if (!isRecord(record)) return undefined;
  let save = record as unknown as OldSave;
  if (!isNumber(save.v)) save.v = 0;
  while (save.v < CONFIG.SAVE_V) {
    const step = steps[save.v];
    if (!step) return undefined;
    save = step(save);
  }
  return normalize(save) as unknown as GameState;
}

const RECORDS = ['settings', 'tut', 'res', 'robot', 'train', 'repairs', 'stats', 'flags', 'garden', 'met', 'home'];
const LISTS = ['journal', 'pending', 'photos', 'memories', 'recent'];

/** A game whose big parts have the wrong shape would load and then fall over, after the good one is gone. */
function hasSoundParts(game: object): boolean {
  const save = game as Stored;
  const fits = (name: string, test: (value: unknown) => boolean) => save[name] === undefined || test(save[name]);
  return RECORDS.every((n) => fits(n, isRecord)) && LISTS.every((n) => fits(n, Array.isArray));
}

/** An upgrade that can't be trusted is no upgrade, unless the game is the last one left: then loading mends it. Never throws. */
export function upgraded(record: unknown, lastOne = false): GameState | undefined {
  try {
    const game = migrate(record);
    return game && (lastOne ? isNumber(game.created) : hasSoundParts(game)) ? game : undefined;
  } catch {
    return undefined;
  }
}
