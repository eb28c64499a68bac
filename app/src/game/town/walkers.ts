// The people in the street of the town where the robot stays: they stroll through, stop at the stalls, cross over and chat.
// Some are passengers whom he knows, each shown once; the others have a look of that place and season. Some have come with his
// train, or leave with it (riders.ts). Lives while the street is on screen; nothing of it is saved.
import { rnd } from '../../core/chance';
import { onNewGame } from '../../core/new-game';
import type { Activity } from '../../core/records/state';
import type { WalkerView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { LOCAL_FOLK } from '../../data/passengers';
import { TOWN_Z } from '../../data/station-scene';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { season } from '../clock/season';
import { R, state } from '../records';
import { clamp, hundredths, pick, rint, tenths } from '../shared/maths';
import { xStep, zStep } from '../station/depth';
import { callAboard, comesOff, getsOff, getsOn, ridesAlong, ridesHere } from './riders';
import { stallColumns } from './stalls';

export interface TownWalker extends WalkerView {
  tx: number;
  tz: number;
  mode: 'stroll' | 'shop' | 'cross' | 'chat' | 'off' | 'on';
  /** Units a second. */
  speed: number;
  /** He stands at his goal, for so many seconds more. */
  waits: boolean;
  t: number;
}

interface Street {
  town: string | null;
  t0: number;
  walkers: TownWalker[];
  shown: WalkerView[];
  lastNumber: number;
}
const street: Street = { town: null, t0: 0, walkers: [], shown: [], lastNumber: 0 };

/** Beyond these places nobody is seen any more. */
const [LEFT_END, RIGHT_END] = [-12, 192];
const DEPTH_SPEED = 0.3;

function empty(): void {
  street.town = null;
  street.walkers.length = street.shown.length = 0;
}
onNewGame(empty);

const lookOf = (id: string) => own(PASSENGER_LOOK, id) ?? null;
/** Somebody whom he doesn't know, dressed for the place and the season. */
export const passerBy = (number: number) => `tf|${state.act?.town ?? 'market'}|${season()}|${60 + ((number * 7) % 40)}`;

export const isPasserBy = (id: string) => id.startsWith('tf|');

/** Whoever goes for a walk with the robot during this stay will be beside him, and so nowhere else in the street. */
const isCompanion = (id: string) => id === state.act?.data.walk?.pid;

/** A passenger where one is free and due, else a passer-by. */
function someone(town: Town, i: number, number: number): Pick<TownWalker, 'id' | 'look'> {
  const known = [...(town.pass ?? []), ...LOCAL_FOLK];
  const free = known.filter((id) => !isCompanion(id) && !street.walkers.some((walker) => walker.id === id));
  if (!free.length || (i >= 2 && number % 3))
    return { id: known[(3 * i + number) % known.length], look: passerBy(number) };
  const id = free[(i + number) % free.length];
  return { id, look: lookOf(id) };
}

function newWalker(town: Town, i: number): TownWalker {
  const number = ++street.lastNumber;
  const [near, far] = TOWN_Z.walker;
  return {
    ...someone(town, i, number),
    key: `wk${number}`,
    x: rint(-10, 190),
    z: near + (far - near) * rnd(),
    tx: 90,
    tz: 0.4,
    dir: 1,
    anim: 'walk',
    ent: 0,
    rides: false,
    t: 4 * rnd(),
    mode: 'stroll',
    speed: 10 + 8 * rnd(),
    waits: false,
  };
}

function goTo(walker: TownWalker, mode: TownWalker['mode'], tx: number, tz: number, t: number): void {
  Object.assign(walker, { mode, tx, tz, t, waits: false });
}

function nextGoal(walker: TownWalker): void {
  walker.rides = false;
  const x = rnd();
  if (x < 0.4) goTo(walker, 'stroll', rnd() < 0.5 ? -16 : 196, 0.2 + 0.35 * rnd(), 0);
  else if (x < 0.7) {
    const stall = pick(stallColumns()) ?? 90;
    goTo(walker, 'shop', stall + rint(-6, 6), TOWN_Z.stall, 4 + 6 * rnd());
  } else if (x < 0.88) {
    const over = walker.z > 0.5 ? 0.08 + 0.12 * rnd() : 0.85 + 0.1 * rnd();
    goTo(walker, 'cross', clamp(walker.x + rint(-20, 20), 8, 172), over, 0);
  } else goTo(walker, 'chat', walker.x, walker.z, 5 + 6 * rnd());
}

function fill(stay: Activity, town: Town): void {
  empty();
  street.town = stay.town ?? null;
  street.t0 = stay.t0;
  const count = town.big ? 8 : 5;
  const riders = ridesHere(isCompanion);
  for (let i = 0; i < count; i++) {
    const walker = newWalker(town, i);
    street.walkers.push(walker);
    if (i < riders.length) comesOff(Object.assign(walker, { id: riders[i], look: lookOf(riders[i]) }), i);
    else nextGoal(walker);
  }
}

function wait(walker: TownWalker, dt: number): void {
  walker.t -= dt;
  const talks = walker.mode === 'chat' || (walker.mode === 'shop' && (R.t + walker.x) % 4 < 2);
  walker.anim = talks ? 'talk' : 'idle';
  if (walker.t <= 0) nextGoal(walker);
}

/** Takes the place of one who has left, from the end that is nearer to where chance put him. */
function newcomer(town: Town): TownWalker {
  const walker = newWalker(town, rint(0, 9));
  walker.x = walker.x < 90 ? -14 : 194;
  nextGoal(walker);
  return walker;
}

/** Whoever has somebody so close before him who goes the same way lets him get ahead. */
const CLOSE = 6;
const follows = ({ x, dir, key }: TownWalker): boolean =>
  street.walkers.some((other) => {
    const ahead = (other.x - x) * dir;
    return !other.waits && other.dir === dir && ahead < CLOSE && (ahead > 0 || (ahead === 0 && other.key < key));
  });

function step(i: number, town: Town, dt: number): void {
  const walker = street.walkers[i];
  if (walker.mode === 'off') {
    if (getsOff(walker, dt)) goTo(walker, 'cross', rint(40, 160), 0.2 + 0.5 * rnd(), 0);
    return;
  }
  if (walker.waits) {
    wait(walker, dt);
    return;
  }
  const deep = zStep(walker, walker.tx, walker.tz, dt, DEPTH_SPEED);
  const pace = follows(walker) ? walker.speed / 2 : walker.speed;
  const there = xStep(walker, walker.tx, pace * dt, 1);
  if (!there || !deep) walker.anim = 'walk';
  else if (walker.x < LEFT_END || walker.x > RIGHT_END) street.walkers[i] = newcomer(town);
  else {
    walker.waits = true;
    if (walker.mode === 'stroll') nextGoal(walker);
  }
}

function show(): void {
  const { walkers, shown } = street;
  shown.length = walkers.length;
  for (let i = 0; i < walkers.length; i++) {
    const { id, key, look, x, z, dir, anim, ent, rides } = walkers[i];
    shown[i] ??= { id, key, look, x, z, dir, anim, ent, rides };
    const view = shown[i];
    view.id = id;
    view.key = key;
    view.look = look;
    view.x = tenths(x);
    view.z = hundredths(z);
    view.dir = dir;
    view.anim = anim;
    view.ent = ent;
    view.rides = rides;
  }
}

export function townWalkers(dt: number): void {
  const { act } = state;
  if (act?.id === 'ride') ridesAlong(act);
  const town = own(TOWNS, act?.town);
  if (!act || !town || R.scene !== 'town' || (act.id !== 'town' && !R.exit)) {
    if (street.town !== null) empty();
    return;
  }
  if (act.id !== 'town') {
    // He is on his way back to the train: the street lives on, and nobody sets out anew but for the train.
    callAboard(street.walkers, act);
    getsOn(dt);
    for (const walker of street.walkers) {
      if (walker.mode === 'on' || walker.waits) continue;
      if (xStep(walker, walker.tx, walker.speed * dt, 1)) walker.anim = 'idle';
    }
  } else {
    if (street.town !== act.town || street.t0 !== act.t0) fill(act, town);
    for (let i = 0; i < street.walkers.length; i++) step(i, town, dt);
  }
  show();
}

export const walkersView = () => street.shown;
