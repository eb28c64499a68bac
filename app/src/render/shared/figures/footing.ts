// Where people and the robot stand in the full window. The platform lies behind the line, so a train that stops would hide them all:
// whoever it would hide steps across to the side of its doors, and goes back when it has gone by. Those who live here do so before his own
// train alone. Painters and taps ask here.
import { hash } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import type { AnimalView, Pickup, ResidentView, RobotBody, StationTrain, View } from '../../../core/records/view';
import { V16 } from '../../../data/sites';
import { TRAIN_DUE, VISITOR_LENGTH } from '../../../data/station-scene';
import { TALL_W } from '../../surface';
import { s16List, s16TallOn, TG } from '../station/site-things';
import { ownLayout } from '../trains/layout';
import { isOwn } from '../trains/whose';

const FEET = CONFIG.LAYOUT.feetY;
const RAIL = CONFIG.LAYOUT.railY;
/** Rows from the platform down to the grass before the line, clear of the rails, and how many of them are walked in a second. */
const ACROSS = 33;
const STRIDE = 18;
/** The row past the rails. Whoever finds a train before him comes out at its foot. */
const FOOT = RAIL + 3 - FEET;
/** Behind a train one after another sets out within so many seconds. */
const LINGER = 1.4;
/** Half a figure's width, and how far from a train that stands people set out: whoever walks toward it is past the rails in time. */
const HALF = 10;
const CLEAR = 22;
/** The same of whoever hurries to a door. */
const HURRIES = 50;
/** Wards hide who stands behind them: how far to each side of theirs people step down to the row before them, and how many steps that is. */
const WARD_HALF: Readonly<Record<string, number | undefined>> = { shrine_big: 30, torii_small: 30 };
const OTHER_HALF = 20;
/** The same for a building that grows there, and for each of its piles. */
const SITE_HALF = 34;
const PILE_HALF = 14;
const BEFORE_WARDS = 45;
/** From the platform's row to that on which the wards stand. */
const WARDS = 38;
/** Farther from the platform's row he is on a roof or in the garden. */
const DEPTH = 4;

/** Who has no row of his own stands on the platform. */
interface Figure {
  x: number;
  y?: number | null;
  /** The door to which he goes. */
  brd?: number | null;
  /** Whether he is up on a roof or on his way there, where that is known. */
  up?: boolean;
}
interface Step {
  /** Rows that are behind him of the way across. */
  down: number;
  /** 1 on the way there, −1 on the way back, else 0. */
  way: number;
  /** Seconds for which he could have gone back. */
  free: number;
  /** He comes from behind a train that stands, or goes there: he hasn't set out beside it. */
  behind: boolean;
  /** He lends a hand at a building site, or is on his way back from there. */
  atSite: boolean;
}
const steps = new WeakMap<Figure, Step>();

/** The train of this frame, the column after its last, and the scene. */
const line = { train: null as StationTrain | null, end: 0, t: Number.NaN, passed: 0, scene: '' };

/** The ridge of the station house, and how many rows he climbs in a second. */
const RIDGE = { from: 14, to: 52, row: 107 };
const CLIMBS = 46;
/** The rows of it that he has climbed. */
const roof = { who: null as Figure | null, up: 0 };

function climb({ robot }: View): void {
  const { from, to, row } = RIDGE;
  const most = CLIMBS * line.passed;
  // Up on a scaffold he is as high as the game says.
  roof.who = HOME.has(line.scene) && !robot?.job?.high ? robot : null;
  const atHouse = roof.who?.up && roof.who.x >= from && roof.who.x <= to;
  // From before the line he first goes back to the platform.
  const free = most === Number.POSITIVE_INFINITY || !steps.get(robot!)?.down;
  const wanted = atHouse && free ? FEET - row : 0;
  roof.up += Math.max(-most, Math.min(most, wanted - roof.up));
}

const onHouse = (who: Figure | null): boolean => who === roof.who && roof.up > 0;
/** He is on his way up the house or down. */
export const climbsHouse = (who: Figure): boolean => onHouse(who) && roof.up < (FEET - RIDGE.row) * CLIMBED;
const CLIMBED = 0.9;

const stands = ({ state }: StationTrain) => state !== 'in' && state !== 'out' && state !== 'pass';
const standsBefore = (x: number) =>
  !!line.train && stands(line.train) && x > line.train.x - HALF && x < line.end + HALF;

/** Until then there is time to walk across before a train that the bell has announced. */
const LAST_MOMENT = TRAIN_DUE - ACROSS / STRIDE;

/** Whoever stands there for a while does so before his own parked train. */
export const beforeParked = (x: number): boolean =>
  line.train?.state === 'park' && x > line.train.x - CLEAR && x < line.end + CLEAR;

/** Out of the picture, where one is on either side of the line unseen. */
export const outside = (x: number): boolean => x < -OUT || x > TALL_W + OUT;
const OUT = 8;

/** Nobody crosses before a train that rolls; where the picture begins with one that stops here, they have done so by then. */
function wantsAcross(who: Figure, down: number): boolean {
  const { x, y, brd } = who;
  const { train, end, passed } = line;
  if (!train || onHouse(who)) return false;
  if (who.up ?? (y ?? FEET) < FEET - DEPTH) return down > 0 && !stands(train) && passed !== Number.POSITIVE_INFINITY;
  if (passed === Number.POSITIVE_INFINITY && train.state !== 'pass' && !stands(train)) return true;
  if (train.state === 'in') return down > 0 || train.timer < LAST_MOMENT || outside(x);
  // Often the next one follows at once: they stay until the last car has gone.
  const clear = brd ? HURRIES : CLEAR;
  return stands(train) ? x > train.x - clear && x < end + clear : down > 0;
}

function walk(who: Figure, most: number, around = 0, talks = false, comes = true): void {
  const known = steps.get(who);
  const step = known ?? { down: 0, way: 0, free: 0, behind: false, atSite: false };
  if (!known) steps.set(who, step);
  const wanted = comes ? around || (wantsAcross(who, step.down) ? ACROSS : 0) : 0;
  const rest = wanted - step.down;
  const back = rest < 0;
  // Nobody runs back in the middle of a talk.
  step.free = back && !talks ? step.free + line.passed : 0;
  const arrives = !known || outside(who.x) || Math.abs(rest) <= most;
  if (!step.down || back) step.behind = standsBefore(who.x);
  // Whoever has set out beside the train hurries past the rails before it.
  if (!arrives && !back && standsBefore(who.x) && step.down < FOOT)
    step.down = step.down ? Math.min(FOOT, step.down + most) : FOOT;
  const waits = back && !step.atSite && step.way === 0 && (talks || step.free < LINGER * hash(1.7 * who.x));
  step.way = arrives || waits ? 0 : Math.sign(rest);
  if (!waits) step.down += arrives ? rest : step.way * most;
  if (back && step.down < FOOT && standsBefore(who.x)) step.down = 0;
}

/** Something stands before the line to celebrate the day or the season. */
const celebrates = ({ station, fest13 }: View) => !!(station?.fest13 ?? fest13) || !!station?.cosy?.length;

/** What he works at comes across with him, and is higher than he is: there the train's number is seen over it. */
const worksAt = (who: Figure, { robot }: View) => who === robot && robot.target?.kind === 'prop';

/** What is being built hides the place at `x`, or one of its piles does. */
function behindSite(x: number, view: View): boolean {
  const near = (half: number) => (one: { x: number }) => Math.abs(x - one.x) < half;
  return !!s16List(view)?.some((site) => near(SITE_HALF)(site) || site.piles.some(near(PILE_HALF)));
}

/** A ward or a site hides the place right past the rails at `x`. */
export function behindWards(x: number, view: View): boolean {
  const wards = view.station?.wards?.items ?? [];
  return wards.some((ward) => Math.abs(x - ward.x) < (WARD_HALF[ward.id] ?? OTHER_HALF)) || behindSite(x, view);
}

/** The steps across where someone stands, if it isn't the usual way. */
function aroundWards(who: Figure, view: View): number {
  const nearer = celebrates(view) || worksAt(who, view);
  if ((!view.station?.wards && !s16List(view) && !nearer) || !wantsAcross(who, steps.get(who)?.down ?? 0)) return 0;
  return nearer || behindWards(who.x, view) ? BEFORE_WARDS : 0;
}

/**
 * A visiting train soon leaves: of those who live here only the one comes across to whom he turns, and who is there already stays until it has
 * gone.
 */
function comesAlong(who: Figure & { id: string; key?: number }, { robot }: View): boolean {
  const { train, passed } = line;
  if (!train || isOwn(train)) return true;
  const target = robot?.target;
  const his = target?.id === who.id && (who.key === undefined || target.key === who.key);
  return his || (passed !== Number.POSITIVE_INFINITY && !!steps.get(who)?.down);
}

/** The steps across to the ground of a building site for a neighbour who lends a hand there; else 0. */
function downToSite(who: ResidentView, view: View): number {
  const helps = s16List(view)?.some(({ helpers }) => helpers.some(({ id, resident }) => resident && id === who.id));
  const { train } = line;
  const free = !train || stands(train) || (train.state === 'in' && train.timer < LAST_MOMENT);
  return helps && (free || (steps.get(who)?.down ?? 0) > 0) ? TG(who.z) - FEET : 0;
}

/** Beside a train he stands nearer than what is being raised, but works at the very foot of it. */
function walkRobot(robot: RobotBody, most: number, view: View): void {
  const works = worksAtSite(view) && wantsAcross(robot, steps.get(robot)?.down ?? 0);
  const talks = view.passengers.some(({ state }) => state === 'talk');
  walk(robot, most, works ? TG(robot.z) - FEET : aroundWards(robot, view), talks);
  steps.get(robot)!.atSite = works;
}

function walkNeighbour(who: ResidentView, most: number, view: View): void {
  const toSite = downToSite(who, view);
  walk(who, most, toSite || aroundWards(who, view), false, toSite > 0 || comesAlong(who, view));
  const step = steps.get(who)!;
  step.atSite = toSite > 0 || (step.atSite && step.way !== 0);
}

/** The row on which a site's building stands: whoever is farther away passes behind it. */
const SITE = TG(V16.Z.site);
/** He is seen among what stands at the site. */
export const atSite = (who: ResidentView): boolean => !!steps.get(who)?.atSite && feetRow(who) >= SITE;

/** By the animal's key: the view's records are handed on from one to the next. */
const paths = new Map<number, Step>();
const MOST_PATHS = 60;
onNewGame(() => paths.clear());

function walkAnimal(animal: AnimalView, most: number, view: View): void {
  const path = paths.get(animal.key);
  if (path) steps.set(animal, path);
  else steps.delete(animal);
  if (animal.anim !== 'fly') walk(animal, most, aroundWards(animal, view), false, comesAlong(animal, view));
  const walked = steps.get(animal);
  if (path || !walked) return;
  if (paths.size >= MOST_PATHS) paths.clear();
  paths.set(animal.key, walked);
}

const HOME = new Set(['station', 'night']);

/** Once a frame, before anybody is drawn. Where the picture begins anew, or a train is simply there, all stand in their places at once. */
export function findFooting(view: View, t: number, scene: string): void {
  const train = HOME.has(scene) ? (view.train ?? null) : null;
  const passed = t - line.t;
  const came = line.scene !== scene && !(HOME.has(scene) && HOME.has(line.scene));
  const anew = came || !(passed >= 0 && passed <= 1) || (train ? !line.train && stands(train) : scene !== 'station');
  line.scene = scene;
  line.passed = anew ? Number.POSITIVE_INFINITY : passed;
  const most = STRIDE * line.passed;
  line.t = t;
  line.train = train;
  if (train) line.end = train.x + ((isOwn(train) && ownLayout(view.trainState).len) || VISITOR_LENGTH);
  climb(view);
  if (view.robot) walkRobot(view.robot, most, view);
  for (const p of view.passengers) walk(p, most, aroundWards(p, view), p.state === 'talk');
  for (const resident of view.station?.residents ?? []) walkNeighbour(resident, most, view);
  for (const prop of view.station?.props ?? [])
    walk(prop, most, aroundWards(prop, view), false, comesAlong(prop, view));
  for (const guest of view.station?.matsuri?.guests ?? []) walk(guest, most, aroundWards(guest, view));
  if (view.arc13?.person) walk(view.arc13.person, most);
  for (const animal of view.animals ?? []) walkAnimal(animal, most, view);
}

/** The row of someone's feet in the picture. */
export function feetRow(who: Figure, row = who.y ?? FEET): number {
  const down = Math.round(steps.get(who)?.down ?? 0);
  // The game lifts him to a roof by a few rows, whatever its height.
  const ground = who === roof.who ? Math.max(row, FEET) - Math.round(roof.up) : row;
  return down ? Math.max(ground, Math.min(ground, FEET) + down) : ground;
}

/** How much of the way across someone has behind him. */
export const shareAcross = (who: Figure): number => Math.min(1, (steps.get(who)?.down ?? 0) / ACROSS);

export const beforeLine = (who: Figure): boolean => (who.y ?? FEET) > FEET + DEPTH || (steps.get(who)?.down ?? 0) > 0;

/** He is seen at a building site before the line; from the roof of the house he first climbs down. */
export const worksAtSite = (view: View): boolean => s16TallOn(view) && !onHouse(view.robot);

/** Nothing of the station stands nearer to the viewer, wards least of all. */
const beforeWards = (who: Figure): boolean => Math.round(feetRow(who)) > FEET + WARDS;

/** How deep he stands: on the platform, between the line and the wards, or nearer than these. Each is painted after what it hides. */
export type Side = 'behind' | 'before' | 'nearest';
export function sideOf(who: Figure): Side {
  if (!beforeLine(who)) return 'behind';
  return beforeWards(who) ? 'nearest' : 'before';
}

/** Rows on which whoever comes out at the foot of a train that stands, or goes back there, is seen more and more, or less. */
const COMES_OUT = 6;
export function seenAtFoot(who: Figure): number {
  const { way = 0, down = 0, behind = false } = steps.get(who) ?? {};
  return way && down && behind ? Math.min(1, Math.max(0, (down - FOOT + 1) / COMES_OUT)) : 1;
}

/** 1 while someone crosses the line toward the viewer, −1 on the way back, else 0. */
export const crossing = (who: Figure): number => ((who.y ?? FEET) > FEET + ACROSS ? 0 : (steps.get(who)?.way ?? 0));

/** The train is seen at this point, unless something stands before it. */
export const onTrain = (x: number, y: number): boolean =>
  !!line.train && x >= line.train.x && x < line.end && y > RAIL - 46 && y <= RAIL + 2;

/** The row on the grass before the line that answers one on the platform. */
const rowBeforeLine = (y: number): number => FEET + ACROSS + Math.round((y - FEET) / 3);
/** His own train is parked for hours: what would lie behind it all that time lies before it. */
export const rowBeforeTrain = (x: number, y: number): number =>
  line.train?.state === 'park' && onTrain(x, y) ? rowBeforeLine(y) : y;
/** What may be picked up lies on the grass clear of wards and building sites: on a pile it would look like a part of it. */
export const liesNearest = (x: number, view: View): boolean => celebrates(view) || behindWards(x, view);
export const pickupOnGrass = ({ x, y }: Pickup, view: View): number =>
  rowBeforeLine(y) + (liesNearest(x, view) ? BEFORE_WARDS - ACROSS : 0);
export const pickupRow = (thing: Pickup, view: View): number =>
  rowBeforeTrain(thing.x, thing.y) > thing.y ? pickupOnGrass(thing, view) : thing.y;

/** The row of what happens there to nobody. */
export const shownRowAt = (x: number, y: number): number =>
  line.train?.state === 'park' && onTrain(x, y) ? y + ACROSS : y;
