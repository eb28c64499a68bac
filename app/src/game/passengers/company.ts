// Who waits on the platform by day for his next train, local folk and friends from the cities, and who gets off it when he comes home.
// They are only seen, and the ride takes them first; those whom a train brings to talk with him are in platform.ts.
import { hash } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { Passenger } from '../../core/records/view';
import { keys, own } from '../../data/lookup';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { LOCAL_FOLK, PASSENGERS } from '../../data/passengers';
import { onSite, sitesChanged } from '../buildings/site/active';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { bye21 } from '../residents/at-the-station';
import { live, ui } from '../shared/calls';
import { changed } from '../shared/changed';
import { clamp, rint } from '../shared/maths';
import { faceX, toward, xStep, zStep } from '../station/depth';
import { ownTrain } from '../station/own-train';
import { propOn } from '../station/things';
import { tyNow } from '../weather/now';
import { door22 } from './boarding';

/** So many people belong to a day at the station, its neighbours among them; these have their work, and one waits all the same. */
const MOST = 3;
const [FROM, UNTIL] = [6.5, 18.7];
/** On either side of the tea table, under the canopy, and past it. */
const SPOTS: readonly [x: number, z: number][] = [
  [66, 0.45],
  [54, 0.4],
  [101, 0.5],
  [118, 0.35],
  [146, 0.45],
];
const TABLE_ENDS = 72;
/** From one to the next, and to him. */
const APART = 12;
const PAST_EDGE = -14;
const NEAR_HOUSE = 12;
const PACE = { walk: 12, board: 32 };
/** Seconds from one who gets off to the next: by then he is out of the way. */
const GET_OFF = 1.1;
/** Minutes for which one who has left stays away. */
const AWAY = 150;

const left = new Map<string, number>();
const setting: unknown[] = [];
const sites: unknown[] = [];
onNewGame(() => {
  left.clear();
  setting.length = sites.length = R.company.length = 0;
});

const closeTo = (x: number) => (one: { tx: number }) => Math.abs(one.tx - x) < APART;
/** A neighbour or somebody from a train stands there, or is on his way. */
const crowded = (x: number) => R.passengers.some(closeTo(x)) || R.resL.some(closeTo(x));

/** Local folk first. Whoever comes by train today isn't here yet, and the fox lady comes in the evening only. */
function folk(): string[] {
  const { day, met, station, today } = state;
  const byTrain = [...(today?.queue ?? []), ...(R.train?.carry ?? [])];
  const here = new Set([...byTrain, ...(station?.residents ?? []).map(({ id }) => id)]);
  const free = (id: string) => !here.has(id) && (left.get(id) ?? 0) <= state.gt;
  const drawn = (ids: string[]) => ids.filter(free).sort((a, b) => hash(`${day}${a}`) - hash(`${day}${b}`));
  const byDay = LOCAL_FOLK.filter((id) => PASSENGERS[id].phases?.some((phase) => phase !== 'evening'));
  const friends = keys(met).filter((id) => {
    const { city, once } = own(PASSENGERS, id) ?? {};
    return city && !once;
  });
  return [...drawn(byDay), ...drawn(friends)];
}

function wanted(): string[] {
  const { ob, station, train } = state;
  const h = hour();
  if (ob.step !== 'done' || train.vines > 0 || h < FROM || h >= UNTIL || tyNow()) return [];
  return folk().slice(0, clamp(MOST - (station?.residents.length ?? 0), 1, MOST));
}

/** Only the strip's tea table has seats. */
const isSeat = (x: number) => x < TABLE_ENDS && propOn('tea_table') && !!ui('isWide');

/** He is at the table himself, or on his way there. */
const hisSeat = (x: number) =>
  !!R.life && Math.abs(R.life.x - x) < APART && (R.life.id === 'teaRes' || R.life.tgt?.id === 'tea_table');

/** A free seat at tea, or else the free spot nearest to the robot, if there is one. */
function spotFor(p: Passenger | null): readonly [number, number] | undefined {
  const near = (x: number) => Math.abs(x - R.robot.x);
  const taken = (x: number) =>
    (isSeat(x) ? hisSeat(x) : near(x) < APART || onSite(x)) ||
    crowded(x) ||
    R.company.some((one) => one !== p && closeTo(x)(one));
  const free = SPOTS.filter(([x]) => !taken(x));
  return free.find(([x]) => isSeat(x)) ?? free.sort(([a], [b]) => near(a) - near(b))[0];
}

function come(id: string): void {
  const spot = spotFor(null);
  if (!spot) return;
  const [tx, tz] = spot;
  const seen = R.lineSeen && live();
  R.company.push({
    id,
    look: own(PASSENGER_LOOK, id),
    x: seen ? PAST_EDGE : tx,
    y: CONFIG.LAYOUT.feetY,
    z: tz,
    tx,
    tz,
    dir: 1,
    anim: 'idle',
    state: 'wait',
    timer: -rint(30, 90),
    scene: '',
    ent: 0,
  });
}

function followDay(): void {
  for (const { id } of R.passengers) left.set(id, state.gt + AWAY);
  const { day, station } = state;
  const home = R.scene === 'station';
  const departs = ownTrain()?.mode === 'depart';
  const { length } = station?.residents ?? [];
  const begun = sitesChanged(sites);
  if (!changed(setting, home, departs, day, Math.floor(2 * hour()), length, state.train.vines) && !begun) return;
  // Whoever left with him unseen isn't here either.
  if (!home) for (const id of state.act?.data.pax ?? []) left.set(id, state.gt + AWAY);
  const ids = new Set(wanted());
  if (!home || !R.lineSeen) R.company = R.company.filter(({ id }) => ids.has(id));
  for (const p of R.company) {
    // Where a building is begun he looks for another place.
    if (onSite(p.tx)) p.timer = Math.max(p.timer, 0);
    if (ids.delete(p.id) || p.ent) continue;
    p.state = 'leave';
  }
  // Somebody who came now would seem to run for his train, and be left behind.
  if (home && !departs) for (const id of ids) come(id);
}

/** The ride that is about to begin takes him along. */
function boards(p: Passenger): boolean {
  const train = ownTrain();
  return train?.mode === 'depart' && !!state.act?.data.pax?.includes(p.id);
}

/** One frame of getting in; true once he is inside. */
function getIn(p: Passenger, dt: number): boolean {
  const train = ownTrain()!;
  p.state = 'leave';
  p.anim = 'walk';
  if (!p.ent) p.brd = door22(train, p.x);
  p.z = toward(p.z, 0.02, CONFIG.MOVEMENT.zSpeed * dt);
  if (!p.ent && (!xStep(p, p.brd!, PACE.board * dt, 1) || train.state !== 'stop')) return false;
  p.ent += dt / CONFIG.BOARDING.boardSec;
  if (p.ent < 1) return false;
  train.boarding ??= [];
  train.boarding.push(p.id);
  return true;
}

const isHere = (id: string) => [...R.passengers, ...R.company, ...R.resL].some((one) => one.id === id);

/** Whoever has ridden home with him gets off, one after the other, and goes his way. */
function getOff(): void {
  const train = ownTrain();
  if (train?.mode !== 'arrive' || train.state !== 'stop' || train.doors < 1) return;
  const { carry, spawned: i } = train;
  if (i >= carry.length || train.timer < GET_OFF * (i + 1)) return;
  train.spawned++;
  const id = carry[i];
  if (isHere(id)) return;
  const x = door22(train, i % 2 ? 120 : 80);
  const [look, y] = [own(PASSENGER_LOOK, id), CONFIG.LAYOUT.feetY];
  const way = { tx: PAST_EDGE, tz: 0.25 + 0.1 * i, dir: -1, anim: 'walk', state: 'arrive' } as const;
  R.company.push({ id, look, x, y, z: 0.02, ...way, timer: 0, scene: '', ent: 1, brd: x });
}

/** One frame of somebody who goes; true once he is out of sight. */
function goAway(p: Passenger, dt: number): boolean {
  p.anim = 'walk';
  if (p.state === 'arrive') {
    p.ent = Math.max(0, p.ent - dt / CONFIG.BOARDING.boardSec);
    if (!p.ent) p.state = 'leave';
    return false;
  }
  // The way out leads through the station house, whose door is at the platform's edge.
  p.z = toward(p.z, p.x < NEAR_HOUSE ? 0 : p.tz, 0.3 * dt);
  return xStep(p, PAST_EDGE, PACE.walk * dt, 1);
}

function stand(p: Passenger, i: number, dt: number): void {
  p.timer += dt;
  if (p.timer > 0 || crowded(p.tx) || (isSeat(p.tx) && hisSeat(p.tx))) {
    p.timer = -rint(30, 90);
    [p.tx, p.tz] = spotFor(p) ?? [p.tx, p.tz];
  }
  const deep = zStep(p, p.tx, p.tz, dt, 0.3);
  if (!xStep(p, p.tx, PACE.walk * dt, 1) || !deep) {
    p.anim = 'walk';
    return;
  }
  const train = bye21(i);
  faceX(p, train || R.robot.x, 4);
  p.anim = train ? 'wave' : isSeat(p.tx) ? 'sit' : 'idle';
}

export function companyUpdate(dt: number): void {
  followDay();
  getOff();
  for (let i = R.company.length - 1; i >= 0; i--) {
    const p = R.company[i];
    let gone = false;
    if (boards(p)) gone = getIn(p, dt);
    else if (p.state === 'wait') stand(p, i, dt);
    else gone = goAway(p, dt);
    if (!gone) continue;
    left.set(p.id, state.gt + AWAY);
    R.company.splice(i, 1);
  }
}

const seen: Passenger[] = [];
/** Everybody on the platform; one list, refilled for each frame. */
export function onPlatform(): Passenger[] {
  seen.length = 0;
  seen.push(...R.passengers, ...R.company);
  return seen;
}
