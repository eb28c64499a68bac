// What a simulated day was like, in one record: progress, money, station, trips and everything that the day's journal tells.
// Running the days is in simulation.ts.
import type { ById, GameState, JournalEntry } from '../../core/records/state';
import { ARC_IDS } from '../../data/arcs';
import { STX_ORDER } from '../../data/buildings';
import { REFIT_CARS } from '../../data/liveries';
import { isOneOf } from '../../data/lookup';
import { VIL_IDS } from '../../data/settlements';
import { TOWNS } from '../../data/towns';
import { stCount, stLevel } from '../buildings/buildings';
import { barrier } from '../night/barrier';
import { trainWard } from '../night/run-stop';
import { state } from '../records';
import { hundredths } from '../shared/maths';
import { townOpen, vilOpen } from '../trips/open-places';

type Data = Record<string, unknown>;
const MATERIALS = ['wood', 'stone', 'part', 'bamboo', 'washi', 'tile', 'cedar'];
const STOPS = new Set(['j.signal', 'j.stopWeather', 'j.tyRide', 'j.branch', 'j.deer', 'j.halt', 'j.haltEmpty']);
const LATE_BUYS = /^(liv_|car_(library|tea|sleeper|garden))/;
const finished = (records: ById<{ st: string }>) => Object.values(records).filter((r) => r.st === 'done').length;

/** The day's entries, oldest last, asked by type or key. */
class Day {
  constructor(readonly entries: JournalEntry[]) {}
  /** Data of the entries of a type. */
  of(type: string): Data[] {
    return this.entries.filter((e) => e.type === type && e.x).map((e) => e.x!);
  }
  has = (key: string) => this.entries.some((e) => e.key === key);
  count = (key: string) => this.entries.filter((e) => e.key === key).length;
}

function trips({ entries }: Day): unknown[] {
  return entries
    .filter((e) => e.type === 'trip' && e.x?.town && !e.x.buys && !e.x.result && !e.key.includes('j.home'))
    .map((e) => e.x!.town);
}

function progress(day: Day) {
  const { robot, train } = state;
  return {
    day: state.day,
    tier: train.tier,
    lvl: robot.lvl,
    xp: Math.round(robot.xp),
    rep: state.rep,
    coins: state.coins,
    parts: day
      .of('part')
      .filter((x) => !x.lv)
      .map((x) => `${x.slot}:${x.id}`),
    open: Object.keys(TOWNS).filter((id) => townOpen(id)),
    stamps: Object.keys(state.stamps).length,
    ach: Object.keys(state.ach).length,
    achIds: Object.keys(state.ach),
    buys: day.of('buy').map((x) => x.id),
    tiers: day.of('tier').map((x) => x.tier),
    newTowns: day.of('town').map((x) => x.town),
    trips: trips(day),
    photos: state.photos.length,
    cosy: state.cosy ? `${Object.keys(state.cosy.own).length}:${state.cosy.spent}` : '',
    pax: state.stats.pax,
    cars: train.cars.join('+'),
    errands: state.stats.errands,
    wear: Object.values(robot.wear).filter(Boolean).join(','),
    goal: state.goal?.id,
  };
}

function home(day: Day) {
  const { station, res } = state;
  const news = day.of('station');
  return {
    st: station ? stCount() : 0,
    stLvl: station ? stLevel() : 0,
    stCur: station?.cur ?? undefined,
    stInc: station?.inc ?? 0,
    res: (station?.residents ?? []).map((r) => `${r.id}:${r.job}`),
    built: news.filter((x) => x.done).map((x) => x.id),
    moved: news.filter((x) => x.resident).map((x) => x.pid),
    earned: day
      .of('trip')
      .filter((x) => x.result)
      .reduce((sum, x) => sum + ((x.coins as number) ?? 0), 0),
    mats: MATERIALS.map((id) => `${id[0]}${res[id] ?? 0}`).join(' '),
  };
}

function weatherAndTrain(day: Day) {
  const { v7, train, station } = state;
  const onRide = (e: JournalEntry) => STOPS.has(e.key) || (e.key === 'j.walk' && !!e.x?.ride);
  return {
    w: (v7.lastW ?? []).join(','),
    ty: day.has('j.tyStart'),
    cancel: day.has('j.tyCancel'),
    ups: train.upgrades.length,
    upNew: day.of('train').map((x) => x.id),
    spx: STX_ORDER.filter((id) => station?.b[id]?.st === 'done').length,
    spent: v7.spent,
    scr: hundredths(train.scratches),
    dents: hundredths(train.dents),
    body: day.count('j.bodywork'),
    matsuri: day.has('j.matsuri'),
    deco: day.has('j.deco'),
    gifts: day.count('j.gift7'),
    stops: day.entries.filter(onRide).map((e) => e.key.slice(2)),
    tripsN: v7.tripsN ?? 0,
    tripsStop: v7.tripsStop ?? 0,
    scTrip: v7.scTrip ?? 0,
  };
}

/** Quests and diary are those of the day that has just ended. */
function soul({ v12, day: today }: GameState) {
  const { q, pantry, beds, diary, weeks } = v12;
  const page = diary[0];
  return {
    q: q.st.days[today - 1] ?? 0,
    act: q.act.length,
    taken: q.st.taken,
    done: q.st.done,
    exp: q.st.exp,
    veg: pantry.veg,
    tea: pantry.tea,
    beds: beds.map((bed) => bed.crop?.[0] ?? '-').join(''),
    diary: page?.d === today - 1 ? page.e.length : 0,
    weeks: weeks.length,
  };
}

function world(day: Day) {
  const { v13, train } = state;
  const isVillage = (id: unknown) => isOneOf(VIL_IDS, String(id));
  return {
    vil: VIL_IDS.filter(vilOpen).length,
    vilT: day.entries.filter((e) => e.key === 'j.ride' && isVillage(e.x?.town)).length,
    liv: v13.liv.own.length,
    cars: train.cars.filter((kind) => isOneOf(REFIT_CARS, kind)).join('+'),
    radio: Object.keys(v13.radio.got).length,
    arcs: ARC_IDS.map((id) => v13.arcs[id]?.ep ?? 0).join(''),
    arcDone: Object.values(v13.arcs).filter((arc) => arc.st === 'done').length,
    fest: Object.keys(v13.fest).length,
    spent13: day
      .of('buy')
      .map((x) => x.id)
      .filter((id) => LATE_BUYS.test(String(id))),
  };
}

function yokai() {
  const { v16y, yokaiFriends = [] } = state;
  if (!v16y) return undefined;
  return {
    lamp: yokaiFriends.filter((friend) => friend.home === 'lantern').length,
    home: yokaiFriends
      .filter((friend) => friend.home === 'station')
      .map((friend) => friend.id)
      .join(','),
    n: v16y.n,
    decor: v16y.decor.length,
    coins: v16y.coins,
  };
}

function nights(day: Day) {
  const { v8, train } = state;
  return {
    b: Math.round(barrier() * 100),
    wards: finished(v8.w),
    cur: v8.cur ?? undefined,
    built: day
      .of('ward')
      .filter((x) => x.done)
      .map((x) => x.id),
    oc: day
      .of('night')
      .filter((x) => x.station)
      .map((x) => (x.place === 'train' ? `T:${x.outcome}/${x.station}` : x.station)),
    mis: day.of('night').some((x) => x.mischief),
    mend: day.has('j.mend'),
    run: day.has('j.runGo'),
    runBonus: day.entries
      .filter((e) => e.key === 'j.runBonus')
      .reduce((sum, e) => sum + ((e.x?.coins as number) ?? 0), 0),
    spirits: v8.spirits.length,
    tw: Math.round(trainWard() * 100),
    ups: train.upgrades.filter((id) => ['ofuda_cab', 'suzu_bell', 'chochin_lamp'].includes(id)).join(','),
  };
}

/** The row of the stretch of time that wrote these entries. */
export function dayRow(entries: JournalEntry[]) {
  const day = new Day(entries);
  return {
    ...progress(day),
    ...home(day),
    v7: weatherAndTrain(day),
    v12: soul(state),
    v13: world(day),
    y16: yokai(),
    v8: nights(day),
  };
}
export type DayRow = ReturnType<typeof dayRow>;
