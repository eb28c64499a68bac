// Which columns of the strip's platform are taken, so that nobody stops in somebody else, on a bench that others sit on or with a post
// growing out of his hat. Who comes first keeps his place: the robot, then residents, passengers and animals.

import { clamp, round } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import type { Target } from '../../../core/records/view-figures';
import { V8N } from '../../night/wards/record';
import { lanternColumns } from '../../night/watch/lanterns';
import { S16 } from '../../traces';
import { boxColumn } from '../finds/room';
import { mapX } from '../metrics';
import { F13 } from '../moments/holidays/set';
import { BRD } from '../station/board/picture';
import { choreColumn, NAPS_BESIDE } from '../station/chores/table';
import { eachCosyColumn } from '../station/decorations';
import { SLAY, teaColumn } from '../station/layout';
import { propX, s16List, s16X } from '../station/site-things';
import { POLES } from '../station/small-props';
import { hasProp } from '../station/station-state';
import { Ground } from './ground';
import { benchAt } from './roofs';

const STANDS = /^(?!walk|run|fly|sit)/;
export const MOVES = /^(walk|run|fly)/;

/** Half the width of each. */
const HIM = 10;
/** From his middle to that of him and another who talk. */
const PAIR = 9;
export const PERSON = 7;
const TABLE = 18;
const BENCH = 12;
const GUEST = 12;
/** A post takes its own column alone. */
const POST = 0;
const LETTERS = 5;
const PET = 8;
/** The dog walks so far to the right and back; this is half the way. */
const STROLL = 9;
/** The sparrows peck so far left of their place. */
const [PECK, FLOCK] = [18, 15];
/** From a lamp's column to its post. */
const LAMP_POST = 5;

/** What is being raised, and what lies and stands around it: so wide that nobody waits between two piles. */
const RAISED = 24;
const PILE = 9;
/** The person there is the carter, who waits by his cart. */
const AROUND_SITE = new Set(['pile', 'horse', 'cart', 'person']);
/** The paper lantern in which the tame yokai live stands before whoever is at the back of the platform. */
const LANTERN = new Set(['shelter']);

/** Half of a holiday's things, and of the shelf of keepsakes: both stand at the platform's edge, before everybody. */
const HOLIDAY = 20;
const SHELF = 16;

/** A paper lantern of the night. */
const PAPER = 3;

const ROPE = 'shimenawa';

function takeThere(by: Ground, kinds: ReadonlySet<string>): void {
  for (let i = 0; i < S16.n; i++) if (kinds.has(S16.items[i].kind)) by.take(S16.items[i].X, PILE);
}

/** A building site, the sacred rope between its posts, and what is put up to celebrate the day or the season. */
function takePutUp(by: Ground, view: View): void {
  if (F13.f) by.take(choreColumn(F13.id), HOLIDAY);
  if (view.station?.gifts13?.length) by.take(choreColumn('gifts13'), SHELF);
  for (const { id, X, o } of V8N.wards) if (id === ROPE) by.take(X, o.c.width / 2);
  eachCosyColumn(view, (x, half) => by.take(x, half));
  for (const { x, done } of s16List(view) ?? []) if (!done) by.take(s16X(x, true), RAISED);
  takeThere(by, AROUND_SITE);
}

/** Half of the workbench, of the washing, of the vending machine, and of the noodle stand past the platform's end. */
const WORKBENCH = 18;
const WASHING = 13;
const VENDING = 6;
const STAND = 17;

/** What is as high as people are, and may be behind them where it is crowded; `but` for what he has come to. */
function takeBig(by: Ground, { station }: View, but?: unknown): void {
  for (const { id, x } of station?.props ?? []) {
    if (id === but) continue;
    if (id === 'workbench') by.take(choreColumn(id, x), WORKBENCH);
    else if (id === 'laundry') by.take(choreColumn(id, x), WASHING);
    else if (id === 'vending') by.take(propX(id, x), VENDING);
  }
  if (BRD.shown) by.take(BRD.x + BRD.ax, BRD.ax);
  if (but !== 'ramen_stand') by.take(SLAY.anchors.ramen_stand ?? 0, STAND);
}

const forHim = new Ground();
const posts = new Ground();
const big = new Ground();

/** The post box stands before everybody. */
function takeBox(by: Ground, { f22 }: View): void {
  if (f22?.mail) by.take(boxColumn(f22.mail.x) + LETTERS, LETTERS);
}

/** Somebody on the platform to whom he turns, or who bows to him after a talk. */
function partner(
  { passengers, station, animals }: View,
  target: Target | null,
): { x: number; anim?: string } | undefined {
  if (!target) return passengers.find(({ state }) => state === 'bow');
  if (target.kind === 'passenger') return passengers.find(({ id }) => id === target.id);
  if (target.kind === 'animal') return animals?.find(({ key }) => key === target.key);
  return target.kind === 'resident' ? station?.residents.find(({ id }) => id === target.id) : undefined;
}

/** The longer the platform, the farther apart are two columns of the game: he and a passenger talk from so near in each picture. */
const TALKS_FROM = 32;
function wayTo(other: { x: number }, target: Target | null, x: number): number {
  const way = mapX(other.x) - x;
  return !target || target.kind === 'passenger' ? clamp(way, -TALKS_FROM, TALKS_FROM) : way;
}

/** Half of the station's name under the canopy. */
const NAME = 14;

/** He goes so far aside at most, alone and with somebody, and so far for not having a post behind him, or a column of something bigger. */
const HIS_STEP = 52;
const THEIR_STEP = 40;
const FROM_POST = 30;
const FROM_BIG = 2;

function takePosts(by: Ground): void {
  for (const lamp of SLAY.lamps) by.take(lamp + LAMP_POST, POST);
  for (const post of SLAY.posts) by.take(post, POST);
}

/** Those of the wires are high enough to grow out of his hat. Beside somebody to whom he talks there is no room for that as well. */
function takePoles(by: Ground): void {
  const { first, gap } = POLES.station;
  for (let X = first; X < SLAY.pc1; X += gap) by.take(X, POST);
}

/** Where he stops who would like to stop at a column. Whoever he talks to goes with him. */
export function hisRoom(view: View, x: number, target: Target | null): number {
  forHim.clear();
  takeBox(forHim, view);
  if (hasProp(view.station, 'tea_table')) forHim.take(teaColumn(), TABLE);
  for (const lantern of lanternColumns(view)) forHim.take(mapX(lantern), PAPER);
  takeThere(forHim, LANTERN);
  // Of a holiday's things he takes care from beside them.
  if (target?.kind === 'prop' && target.id !== F13.id) return forHim.near(x, HIM, { most: HIS_STEP });
  takePutUp(forHim, view);
  const other = partner(view, target);
  // Between a lamp and a post there is room on one column alone.
  const from = round(other ? mapX(other.x) - wayTo(other, target, x) : x);
  // An animal sits down, gets up and strolls round him: he doesn't step aside for that each time. Whom he has asked to tea comes to him;
  // everybody else gets up to talk, if he sat.
  const comesAlong = other && target?.kind !== 'animal' && view.robot?.holding !== 'cup';
  const side = comesAlong ? Math.sign(mapX(other.x) - from) * PAIR : 0;
  const [middle, half] = [from + side, HIM + Math.abs(side)];
  posts.clear();
  takePosts(posts);
  if (!other) takePoles(posts);
  big.clear();
  takeBig(big, view, target?.id);
  big.take(SLAY.name, NAME);
  const bench = benchAt(view);
  if (bench) big.take(bench[0], BENCH);
  // Where it is crowded, better one of these behind him than that he stands in something.
  const costFor = (wide: number) => (at: number) =>
    (posts.isFree(at, wide) ? 0 : FROM_POST) + FROM_BIG * big.covered(at, wide);
  const at = forHim.near(middle, half, { most: other ? THEIR_STEP : HIS_STEP, cost: costFor(half) });
  if (forHim.isFree(at, half)) return at - side;
  return forHim.near(from, HIM, { most: other ? THEIR_STEP : 2 * HIS_STEP, cost: costFor(HIM) });
}

/** What is taken in this frame, and was in the last one, when everybody had found his place. */
let [taken, before] = [new Ground(), new Ground()];
/** What is behind people only where it is crowded: they go so far for not standing before it. */
const dear = new Ground();
const FROM_DEAR = 45;
/** His column while he stands. */
let himAt: number | null = null;

/** Whoever he talks to, and that one's column. */
const listener = { of: null as Target | null, at: 0 };

/** He stands at the bench, or before it: whoever sat there would be hidden. */
export let atBench = false;

/** From his middle to that of the pet that he strokes or feeds. */
export const AT_HAND = 15;
/** Where the cat rests: at his hand when he has come to it. */
function catColumn(x: number, { robot }: View): number {
  const at = propX('cat', x);
  return himAt === null || robot?.target?.id !== 'cat' ? at : himAt + (at < himAt ? -AT_HAND : AT_HAND);
}

/** Where small animals rest or feed: one would hide them. */
function besidePets(view: View): void {
  const { station } = view;
  for (const { id, x, anim, roof } of station?.props ?? []) {
    if (id === 'dog') taken.take(propX(id, x) + STROLL, PET + STROLL);
    else if (id === 'cat' && !roof && !MOVES.test(anim ?? '')) taken.take(catColumn(x, view), PET);
    else if (id === 'sparrows') taken.take(propX(id, x) - PECK, FLOCK);
    else if (id === 'feeder') taken.take(choreColumn(id, x), PET);
  }
  if (station?.gifts13?.includes('tanuki_friend')) {
    taken.take(choreColumn('gifts13') + NAPS_BESIDE, PET);
  }
}

/** Once a frame, before anybody is given a place: what stands there, and the robot with whoever he talks to, if he has stopped. */
export function beginRoom(view: View, him: number | null): void {
  [taken, before] = [before, taken];
  taken.clear();
  dear.clear();
  takeBig(dear, view);
  listener.of = null;
  const bench = benchAt(view)?.[0];
  atBench = him !== null && bench !== undefined && Math.abs(him - bench) < HIM + BENCH;
  if (hasProp(view.station, 'tea_table')) taken.take(teaColumn(), TABLE);
  if (bench !== undefined) taken.take(bench, BENCH);
  takePosts(taken);
  takePutUp(taken, view);
  takeBox(taken, view);
  takeThere(taken, LANTERN);
  himAt = him;
  if (him !== null) bringHim(view, him);
  besidePets(view);
  for (const thing of view.pickups) taken.take(mapX(thing.x), LETTERS);
}

/** Whoever he talks to goes so many columns at most for standing free. */
const STEPS_FREE = 16;

/** Where it is crowded they stand close together, and before things. */
function bringHim(view: View, him: number): void {
  taken.take(him, HIM + 2);
  const target = view.robot?.target ?? null;
  const other = target && partner(view, target);
  if (!other || !STANDS.test(other.anim ?? 'idle')) return;
  listener.of = target;
  const way = wayTo(other, target, mapX(view.robot!.x));
  const free = taken.near(him + way, PERSON, { most: STEPS_FREE });
  listener.at = taken.isFree(free, PERSON) ? free : him + 2 * PAIR * Math.sign(way);
  taken.take(listener.at, PERSON);
}

/** A yokai of the night stands there. */
export const keepsRoom = (x: number): void => taken.take(x, GUEST);

/** The nearest free column for somebody so wide, who keeps it for this frame. */
export function takeRoom(x: number, half: number, who?: string | number, most?: number): number {
  const { of } = listener;
  if (of && who !== undefined && (of.id === who || of.key === who)) return listener.at;
  return taken.place(x, half, { most, cost: (at) => (dear.isFree(at, half) ? 0 : FROM_DEAR) });
}

/** Of him they keep clearer than of all others. */
const FROM_HIM = 4;
const inHim = (x: number, half: number) => (himAt === null ? 0 : Math.max(0, half + HIM - Math.abs(x - himAt)));

/** How much a yokai would stand in somebody or something there. Past the platform's ends none stands. */
export function crowdedAt(x: number, half: number): number {
  return x - half < SLAY.pc0 - 2 * HIM || x + half > SLAY.pc1
    ? Number.POSITIVE_INFINITY
    : before.covered(x, half) + dear.covered(x, half) + FROM_HIM * inHim(x, half);
}
