// Those who ride with him, at the doors of his train at home: a few are seen to get on as he leaves, and to get off when he is back.
// They only come and go; those who want to talk with him are in platform.ts.
import { CONFIG } from '../../core/config';
import type { Passenger } from '../../core/records/view';
import { own } from '../../data/lookup';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { R, state } from '../records';
import { toward, xStep } from '../station/depth';
import { getsOn, ownTrain } from '../station/own-train';
import { door22 } from './boarding';

/** So many of them are seen: the doors don't stay open for ever. */
const SEEN = 3;
/** The way in and out leads through the station house, whose door is at the platform's edge. */
const PAST_EDGE = -14;
const NEAR_HOUSE = 12;
const BY_THE_TRAIN = 0.02;
const PACE = { walk: 12, board: 32 };
/** How far one keeps behind another on the way to the train, where they wait while it comes in, and when the next one may follow. */
const BEHIND = 10;
const WAITS = 60;
const HALF_IN = 0.5;
/** Seconds from one who gets off to the next: by then he is out of the way. */
const GET_OFF = 1.1;

/** He is at the station already, or about to get off a train there. */
export const isHere = (id: string): boolean =>
  [...R.passengers, ...R.company, ...R.resL, ...R.mats].some((one) => one.id === id) ||
  !!R.train?.carry.includes(id, R.train.spawned);

/** Whom one sees of all who ride with him. */
export const seenOf = (riders: readonly string[] = []): string[] => [...new Set(riders)].slice(0, SEEN);

function add(id: string, where: Pick<Passenger, 'x' | 'tx' | 'tz' | 'dir' | 'state' | 'ent' | 'brd'>): void {
  const { feetY: y } = CONFIG.LAYOUT;
  R.company.push({
    id,
    look: own(PASSENGER_LOOK, id),
    y,
    z: BY_THE_TRAIN,
    anim: 'walk',
    timer: 0,
    scene: '',
    ...where,
  });
}

/** They come for his train as he gets into it. */
function come(): void {
  const train = ownTrain();
  const riders = state.act?.id === 'ride' && state.act.data.pax;
  if (train?.mode !== 'depart' || train.called || !riders) return;
  train.called = true;
  const here = seenOf(riders).filter((id) => !isHere(id));
  here.forEach((id, i) => {
    add(id, { x: PAST_EDGE - BEHIND * i, tx: WAITS, tz: 0.3, dir: 1, state: 'leave', ent: 0, brd: WAITS });
  });
}

/** How many stand before him at the door. */
function ahead(i: number): number {
  let n = 0;
  for (let j = 0; j < i; j++) if (getsOn(R.company[j]) && R.company[j].ent < HALF_IN) n++;
  return n;
}

/** One frame of getting in, one after the other by the first door; true once he is inside. */
function getOn(p: Passenger, i: number, dt: number): boolean {
  const train = ownTrain();
  if (!p.ent) {
    if (train?.mode !== 'depart' || train.state === 'close' || train.state === 'out') {
      p.tx = PAST_EDGE;
      return false;
    }
    const before = ahead(i);
    p.brd = train.state === 'stop' ? door22(train, 0) : WAITS;
    p.tx = p.brd - BEHIND * before;
    const there = xStep(p, p.tx, PACE.board * dt, 1);
    p.anim = there ? 'idle' : 'walk';
    if (!there || before || train.doors < 1) return false;
  }
  p.anim = 'walk';
  p.ent += dt / CONFIG.BOARDING.boardSec;
  return p.ent >= 1;
}

/** Whoever has ridden home with him gets off, one after the other. */
function getOff(): void {
  const train = ownTrain();
  if (train?.mode !== 'arrive' || train.state !== 'stop' || train.doors < 1) return;
  const { carry, spawned: i } = train;
  if (i >= carry.length || train.timer < GET_OFF * (i + 1)) return;
  train.spawned++;
  if (isHere(carry[i])) return;
  const brd = door22(train, i % 2 ? 120 : 80);
  add(carry[i], { x: brd, tx: PAST_EDGE, tz: 0.25 + 0.1 * i, dir: -1, state: 'arrive', ent: 1, brd });
}

/** One frame of going his way; true once he is out of sight. */
function goAway(p: Passenger, dt: number): boolean {
  p.anim = 'walk';
  if (p.state === 'arrive') {
    p.ent = Math.max(0, p.ent - dt / CONFIG.BOARDING.boardSec);
    if (!p.ent) p.state = 'leave';
    return false;
  }
  p.z = toward(p.z, p.x < NEAR_HOUSE ? 0 : p.tz, 0.3 * dt);
  return xStep(p, PAST_EDGE, PACE.walk * dt, 1);
}

export function ridersUpdate(dt: number): void {
  come();
  getOff();
  for (let i = R.company.length - 1; i >= 0; i--) {
    const p = R.company[i];
    if (getsOn(p) ? getOn(p, i, dt) : goAway(p, dt)) R.company.splice(i, 1);
  }
}

const seen: Passenger[] = [];
/** Everybody on the platform; one list, refilled for each frame. */
export function onPlatform(): Passenger[] {
  seen.length = 0;
  seen.push(...R.passengers, ...R.company);
  return seen;
}
