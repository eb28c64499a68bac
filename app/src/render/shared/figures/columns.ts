// On which columns of the full window's platform figures are shown. The game lets them stop closer together than they are wide, and the
// robot among what stands at the platform's left end; here everybody has his own place. Painters and taps ask here.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { AnimalView, PropView, RobotBody, SiteHelper, View, YokaiFriendView } from '../../../core/records/view';
import { mode } from '../../page/fit';
import { TALL_W } from '../../surface';
import { frame, RARE, robotDraw } from '../../traces';
import type { RobotLike, XY } from '../../types';
import { unmapX, WM } from '../metrics';
import { holidayColumn, merchantColumn } from '../moments/holidays/tall-column';
import { SLAY } from '../station/layout';
import { s16List, s16TallOn } from '../station/site-things';
import { stepTo } from './aside';
import { beforeLine, feetRow, outside, pickupRow, shareAcross, shownRowAt } from './footing';
import { cheapest, Ground } from './ground';

type Figure = { x: number; anim?: string | null };

/** Half a figure's width, and the columns between which all are seen in a narrow window too. */
const ROBOT = 16;
const OTHERS = 9;
const [FIRST, LAST] = [14, 166];

/** Before the line he stops right of this column's left neighbours: post box, bird house and beds. */
const USUAL = { free: 70, share: 0.4 };
/** On a holiday its things stand there, too, or on the right, and he stops beside them. */
const HOLIDAY = { free: 100, share: 0.34 };

let columns = new WeakMap<object, number>();
let atHome = false;
export const shownColumn = (who: { x: number }): number => columns.get(who) ?? who.x;

export const celebrates = ({ station, fest13 }: View): boolean => !!(station?.fest13 ?? fest13);

/**
 * From `free` on he takes shorter steps, so that a narrow window shows him whole at the platform's end; past it he catches up. The door of
 * his engine is nearer.
 */
const END = { free: 21, platform: 8, whole: 18, beyond: -10 };
function fromEnd(x: number): number {
  const { free, platform, whole, beyond } = END;
  if (x >= free || x <= beyond) return x;
  if (x >= platform) return whole + ((x - platform) / (free - platform)) * (free - whole);
  return beyond + ((x - beyond) / (platform - beyond)) * (whole - beyond);
}
const inWindow = (x: number) => (x < TALL_W / 2 ? fromEnd(x) : TALL_W - fromEnd(TALL_W - x));

/** Nearer the taken end he takes shorter steps, and so never leaps. */
function besideThings(x: number, robot: RobotBody, view: View): number {
  const things = celebrates(view) ? holidayColumn(view) : 0;
  // The post box is one of those neighbours, and he opens it.
  if (!things && robot.target?.id === 'postbox') return x;
  const { free, share } = things ? HOLIDAY : USUAL;
  const shorter = (1 - share) * shareAcross(robot);
  if (things > TALL_W / 2) return x - Math.max(0, x - TALL_W + free) * shorter;
  return x + Math.max(0, free - x) * shorter;
}

/** The same at a building site. He works at its very ends, too, and there the door of his engine is far. */
export const siteColumn = (x: number): number => inWindow(clamp(x, END.platform, TALL_W - END.platform));

/** Where the robot is shown when the game has him at `x`. */
export const robotColumn = (x: number, robot: RobotBody, view: View): number =>
  s16TallOn(view) ? siteColumn(x) : inWindow(besideThings(x, robot, view));

/** What he does, and a train, may move him aside at once: he walks there, so many columns a second. */
const ASIDE = 18;
/** The most columns by which his own steps and the way over the line move him aside in a frame, and in a second. */
const STEADY = [2, 30] as const;
/** He is simply somewhere else. */
const JUMP = 6;
const turn = { x: 0, aside: 0, left: 0, shown: 0, way: 0, t: Number.NaN };

/** Until he is there he walks, the way that he is seen to go: his own steps may lead him back. */
export function walkThere(him: RobotLike): void {
  if (Math.abs(turn.left) <= 1) return;
  if (!WALKS.test(him.anim ?? '')) him.anim = 'walk';
  him.dir = turn.way;
}
const WALKS = /^(walk|run|carry|b16_climb)/;

function walkAside(x: number, at: number, t: number): number {
  const passed = t - turn.t;
  const aside = at - x;
  const leap = aside - turn.aside;
  if (!(passed >= 0 && passed <= 1) || Math.abs(x - turn.x) > JUMP) turn.left = 0;
  else if (Math.abs(leap) > STEADY[0] + STEADY[1] * passed) turn.left -= leap;
  else if (!QM.Robot?.rooted().left) turn.left -= clamp(turn.left, -ASIDE * passed, ASIDE * passed);
  turn.x = x;
  turn.aside = aside;
  turn.t = t;
  const shown = at + turn.left;
  turn.way = Math.sign(shown - turn.shown || -turn.left);
  turn.shown = shown;
  return shown;
}

/** Who has stopped in this frame, on either side of the line, and what is being raised: there people stand only where it is crowded. */
const ground = new Ground();
const raised = new Ground();
/** As rows, far apart. */
const BEFORE = 100;
const sideOf = (before: boolean) => (before ? BEFORE : 0);

/**
 * Who sits or sleeps on the platform. The game itself keeps a passenger apart from passengers, and a neighbour from neighbours: of his own
 * people he only comes no closer.
 */
const seats = { others: new Ground(), own: new Ground() };

/** Where there is no room left, one stands least in others; so far one goes for each column of them. */
const FROM_OTHERS = 6;

/** The nearest free column, which is his for this frame. Whoever has come to what is being raised stands there, too. */
function freeColumn(x: number, before: boolean, half = OTHERS, atSite = false): number {
  const row = sideOf(before);
  const most = LAST - FIRST;
  const seen = (at: number) => at === x || (at >= FIRST && at <= LAST);
  const isFree = (at: number) => ground.isFree(at, half, row) && seats.others.isFree(at, half, row);
  const closer = (at: number) => Math.max(0, seats.own.covered(at, half, row) - seats.own.covered(x, half, row));
  const cost = (at: number) => {
    if (!seen(at) || !isFree(at)) return Number.POSITIVE_INFINITY;
    return (!before || atSite || raised.isFree(at, half) ? 0 : LAST) + FROM_OTHERS * closer(at);
  };
  const covered = (at: number) => ground.covered(at, half, row) + seats.others.covered(at, half, row) + closer(at);
  const free = cheapest(x, most, cost);
  const at = isFree(free)
    ? free
    : cheapest(x, most, (one) => (seen(one) ? FROM_OTHERS * covered(one) : Number.POSITIVE_INFINITY));
  ground.take(at, half, row);
  return at;
}

/** He alone, while he stands: of him the night's yokai keep clearer than of all others. */
const him = new Ground();
const FROM_HIM = 4;

/** How much a yokai would stand in somebody there, or in what is being raised. In a narrow window, too, each is seen whole. */
export const crowdedColumn = (x: number, half: number, before: boolean): number =>
  x - half < FIRST - OTHERS || x + half > LAST + OTHERS
    ? Number.POSITIVE_INFINITY
    : ground.covered(x, half, sideOf(before)) +
      seats.others.covered(x, half, sideOf(before)) +
      FROM_HIM * him.covered(x, half, sideOf(before)) +
      (before ? raised.covered(x, half) : 0);

const MOVES = /^(walk|run|fly)/;
/** Before the line there is no bench, and they stand. */
const SEATED = /^(sit|read|sleep)/;

/** Half the width of a holiday's things: nobody stands behind them. */
const THINGS = 18;
/** Half of what is being raised: where there is room, nobody stands before it. */
const SITE = 22;
/** The same of the merchant with his cart, from its left end; on a holiday people stand nearer than it, and only he needs room. */
const CART = [26, 26] as const;
const MERCHANT = [44, 7] as const;

/** On the platform whoever sits or sleeps keeps his column. */
const keepsSeat = (who: Figure) => !beforeLine(who) && SEATED.test(who.anim ?? '');

/** Before those of `own` look for their places; without it, for whoever belongs to none of these. */
function findSeats(all: readonly (readonly Figure[])[], own?: readonly Figure[]): void {
  seats.others.clear();
  seats.own.clear();
  for (const people of all) {
    const taken = people === own ? seats.own : seats.others;
    for (const who of people) if (keepsSeat(who)) taken.take(who.x, OTHERS, sideOf(false));
  }
}

function place(key: string | number, who: Figure, t: number, seated = keepsSeat(who)): void {
  // Who has left the picture doesn't come back to make room for others there.
  const stops = !seated && !MOVES.test(who.anim ?? '') && !outside(who.x);
  const at = stops ? freeColumn(who.x, beforeLine(who)) : who.x;
  columns.set(who, stepTo(key, who.x, at - who.x, t));
}

/** Who lends a hand at a site or watches; the others have their hands full, and go on with it. */
const BUSY = /^(carry|hold|deliver)$/;
/** Those who are at a site in this frame, and their columns. */
const atSites = new Map<string, number>();
/** By this one of them is known here: the same as on the way there. */
export const siteKey = ({ id, key }: { id: string; key?: string }): string =>
  key ? `spirit ${key}` : `resident ${id}`;

function placeHelper(helper: SiteHelper, t: number): void {
  const { act, anim, x } = helper;
  const key = siteKey(helper);
  const stays = BUSY.test(act ?? '');
  const stops = !stays && !MOVES.test(anim ?? '');
  if (stays) ground.take(x, OTHERS, BEFORE);
  const at = stops ? freeColumn(x, true, OTHERS, true) : x;
  const shown = stepTo(key, x, at - x, t);
  columns.set(helper, shown);
  atSites.set(key, shown);
}

/** A tame yokai of the full window, which always is before the line; at the platform's ends each is seen whole. */
const SPIRIT = 11;
function placeSpirit(friend: YokaiFriendView, t: number): void {
  const key = siteKey(friend);
  if (atSites.has(key)) return;
  const x = clamp(friend.x, FIRST, LAST);
  const at = friend.moving ? x : freeColumn(x, true, SPIRIT);
  columns.set(friend, stepTo(key, x, at - x, t));
}

/** The station's own small animals come last: they rest beside people, unless he turns to one. From its place to its middle, and half its width. */
const PETS: Readonly<Record<string, readonly [from: number, half: number] | undefined>> = {
  cat: [0, OTHERS],
  dog: [0, OTHERS],
  sparrows: [-6, 18],
};

function placePet(pet: PropView, { robot }: View, t: number): void {
  const own = PETS[pet.id];
  if (!own || pet.roof) return;
  const [from, half] = own;
  const before = beforeLine(pet);
  const at = pet.x + from;
  const stays = robot?.target?.id === pet.id;
  if (stays) ground.take(at, half, sideOf(before));
  const wanted = stays ? at : freeColumn(at, before, half);
  columns.set(pet, stepTo(`beside people ${pet.id}`, pet.x, wanted - at, t));
}

/** An animal waits for him where it is, and stays on its own side of him: he strokes it, not the air. */
const WITH_HIM = { near: 22, apart: 15 };
function staysForHim(animal: AnimalView, robot: RobotBody | null, t: number): boolean {
  if (!robot || robot.target?.key !== animal.key || MOVES.test(animal.anim)) return false;
  const way = animal.x - robot.x;
  const comes = MOVES.test(robot.anim);
  if (!comes && Math.abs(way) > WITH_HIM.near) return false;
  const beside = shownColumn(robot) + (way < 0 ? -1 : 1) * Math.max(WITH_HIM.apart, Math.abs(way));
  const at = comes ? animal.x : beside;
  ground.take(at, OTHERS, sideOf(beforeLine(animal)));
  columns.set(animal, stepTo(animal.key, animal.x, at - animal.x, t));
  return true;
}

/** Once a frame, after the footing. */
export function findColumns(view: View, t: number, scene: string): void {
  const { robot, passengers, station, animals, pickups } = view;
  ground.clear();
  him.clear();
  raised.clear();
  if (scene !== 'station') {
    if (atHome) columns = new WeakMap();
    atHome = false;
    return;
  }
  atHome = true;
  const sites = s16List(view) ?? [];
  if (robot) {
    const at = walkAside(robot.x, robotColumn(robot.x, robot, view), t);
    columns.set(robot, at);
    const side = sideOf(s16TallOn(view) || beforeLine(robot));
    if (!robot.anim.startsWith('walk')) for (const one of [ground, him]) one.take(at, ROBOT, side);
  }
  const holiday = celebrates(view);
  if (holiday) ground.take(holidayColumn(view), THINGS, BEFORE);
  for (const { x, done } of sites) if (!done) raised.take(x, SITE);
  if (RARE.id === 'trader') {
    const [from, half] = holiday ? MERCHANT : CART;
    ground.take(merchantColumn(view) + from, half, BEFORE);
  }
  const episode = view.arc13?.person;
  const residents = station?.residents ?? [];
  const guests = station?.matsuri?.guests ?? [];
  const people = [passengers, residents, guests, episode ? [episode] : []];
  findSeats(people);
  if (episode) place('episode', episode, t);
  // A cogwheel behind a head would be its hair.
  for (const thing of pickups) if (pickupRow(thing, view) > thing.y) ground.take(thing.x, OTHERS, BEFORE);
  atSites.clear();
  for (const { helpers } of sites) for (const helper of helpers) placeHelper(helper, t);
  findSeats(people, passengers);
  for (const p of passengers) place(`passenger ${p.id}`, p, t);
  findSeats(people, residents);
  for (const r of residents) {
    const there = atSites.get(siteKey(r));
    if (there === undefined) place(siteKey(r), r, t);
    else columns.set(r, there);
  }
  findSeats(people, guests);
  for (const guest of guests) place(`guest ${guest.id}`, guest, t);
  findSeats(people);
  for (const friend of station?.yokaiFriends ?? []) placeSpirit(friend, t);
  for (const animal of animals ?? []) {
    if (animal.y == null) {
      if (!staysForHim(animal, robot, t)) place(animal.key, animal, t, false);
    }
    // On its way up it leaves the column that it was given on the ground.
    else columns.set(animal, stepTo(animal.key, animal.x, 0, t, true));
  }
  for (const prop of station?.props ?? []) placePet(prop, view, t);
}

/** Rows above someone's feet, and columns to his sides, in which a burst or a word belongs to him. */
const OVERHEAD = 40;
const BESIDE = 12;
/** The same over a thing that is picked up. */
const OVER_THING = 8;

/** Where the picture shows what happens at a point of the game: it goes with the figure or find that it happens to. */
export function shownAt(x: number, y: number): XY {
  const { view } = frame;
  if (!view) return [x, y];
  const at = (who?: { x: number; y: number } | null) =>
    who && Math.abs(who.x - x) <= BESIDE && y <= who.y && y >= who.y - OVERHEAD;
  // The strip has more room: he often stands far from the game's column.
  if (mode === 'wide') {
    // In his cab he has no feet, only the box around him.
    const column = robotDraw.fx ?? (robotDraw.x === null ? null : robotDraw.x + 12);
    if (at(view.robot) && column !== null) return [x + unmapX(column) - view.robot!.x, y];
    // The rock garden lies past the platform's end.
    const { garden } = SLAY.anchors;
    return [garden && WM.sc === 'station' && y >= CONFIG.LAYOUT.gardenRect.y ? unmapX(garden) : x, y];
  }
  const thing = view.pickups.find((one) => one.x === x && y <= one.y && y >= one.y - OVER_THING);
  if (thing) return [x, y + pickupRow(thing, view) - thing.y];
  const { fx, fy } = robotDraw;
  if (view.robot && fx !== null && fy !== null && at(view.robot)) return [x + fx - view.robot.x, y + fy - view.robot.y];
  const who = at(view.robot) ? view.robot : view.passengers.find(at);
  return who ? [x + shownColumn(who) - who.x, y + feetRow(who) - who.y] : [x, shownRowAt(x, y)];
}
