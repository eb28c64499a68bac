// On which columns of the full window's platform everybody is shown. The game lets them stop closer together than they are wide; here whoever
// stands stays where he is seen until that place is taken, and then walks to the nearest free one. Painters and taps ask here.
import { clamp } from '../../../art/kit';
import type {
  AnimalView,
  EpisodePerson,
  PropView,
  RobotBody,
  SiteHelper,
  SiteView,
  View,
  YokaiFriendView,
} from '../../../core/records/view';
import { TALL_W } from '../../surface';
import { RARE } from '../../traces';
import { strollersAt } from '../moments/day-hundred/strollers';
import { d100On } from '../moments/day-hundred/today';
import { EPISODE } from '../moments/holidays/person';
import { celebrates, holidayColumn, merchantColumn } from '../moments/holidays/tall-column';
import { s16List, s16TallOn } from '../station/site-things';
import { madeRoom } from '../station/sites/cart';
import { isKnown, passengerWithHim, personKey, seenAt, stepTo, type Who } from './aside';
import { beforeLine, outside, pickupRow } from './footing';
import { cheapest, Ground } from './ground';
import { neighbourColumn, robotColumn, walkAside } from './robot-column';

/** Of this frame, by record and by key: who helps at a building site has two records. */
const columns = new Map<Who, number>();
export const shownColumn = (who: { x: number }): number => columns.get(who) ?? who.x;

/** What is taken there, by him alone, and what is being raised. */
const newPlace = () => ({ taken: new Ground(), him: new Ground(), raised: new Ground() });
const platform = newPlace();
/** Before the line. */
const grass = newPlace();

type Figure = { x: number; anim?: string | null };
const placeOf = (who: Figure) => (beforeLine(who) ? grass : platform);

/** Half a figure's width. */
const PERSON = 9;
const ROBOT = 16;

interface Stander {
  /** By this he is known from one frame to the next. */
  key: Who;
  who: Figure;
  /** Who walks is shown where the game has him; who keeps his column has it before anybody who stands looks for one. */
  does: 'walks' | 'keeps' | 'stands';
  place: typeof platform;
  /** The column on which he is seen where nobody is in his way. */
  own: number;
  /** The one that he would like now, half his width, and how far his middle is from where he is. */
  x: number;
  half: number;
  middle: number;
  /** He has come to what is being raised, or with somebody who has, and stands there, too. */
  helps: boolean;
  /** He drifts about his place, as do those beside him. */
  drifts: boolean;
}

const MOVES = /^(walk|run|fly)/;
/** Out of the picture nobody makes room for others. */
const walks = ({ x, anim }: Figure) => MOVES.test(anim ?? '') || outside(x);

function stander(key: Who, who: Figure, but: Partial<Stander> = {}): Stander {
  const { does = walks(who) ? 'walks' : 'stands', own = who.x } = but;
  const x = does === 'stands' ? seenAt(key, own) : own;
  return { key, who, does, place: placeOf(who), own, x, half: PERSON, middle: 0, helps: false, drifts: false, ...but };
}

/** The columns between which people are seen whole in a narrow window, too. */
const [FIRST, LAST] = [14, 166];
const isWhole = (x: number, half: number) => x - half >= FIRST - PERSON && x + half <= LAST + PERSON;
/** So far one goes for not standing before what is being raised, and as far as there is room for standing in nobody. */
const FROM_RAISED = LAST;
const FROM_CROWD = 2 * LAST;
/** Where there is none left, one stands least in others: one goes so far for each column of them, and farther for each that hides one's middle. */
const FROM_OTHERS = 6;
const FROM_HIDDEN = 18;
const ROUNDING = 1e-6;

/** What speaks against a place for his middle, in columns of the way there. */
function against({ place, own, half, middle, helps }: Stander, at: number): number {
  const { taken, raised } = place;
  // At the very edge only he stands whom the game itself has there.
  if (at !== own + middle && !isWhole(at, half)) return Number.POSITIVE_INFINITY;
  const inOthers = taken.covered(at, half);
  if (inOthers > ROUNDING) return FROM_CROWD + FROM_OTHERS * inOthers + FROM_HIDDEN * taken.covered(at, half / 3);
  return helps || raised.isFree(at, half) ? 0 : FROM_RAISED;
}

function keepColumn(one: Stander): void {
  one.does = 'keeps';
  one.place.taken.take(one.x + one.middle, one.half);
}

/**
 * In a picture two who drift come so many columns closer. Whoever has room for that shifts at once, so many columns a second, and lifts no foot; he
 * does so before others look for a place, or one of them might take his, and he would set out for a far one.
 */
const DRIFT = { columns: 2, pace: 36 };

/** Whoever finds his place free keeps it. */
function stay(one: Stander): void {
  const { x, half, middle, drifts, place } = one;
  // For him one walks aside, or he would push one along.
  const shifts = drifts && place.him.isFree(x, half);
  const at = shifts ? cheapest(x + middle, DRIFT.columns, (to) => against(one, to)) : x + middle;
  if (against(one, at)) return;
  one.x = at - middle;
  keepColumn(one);
}

function show(one: Stander, t: number): void {
  const { key, who, does, own, place, half, middle, drifts } = one;
  if (!columns.has(key)) {
    if (does === 'stands') {
      const at = cheapest(one.x + middle, LAST - FIRST, (x) => against(one, x));
      place.taken.take(at, half);
      one.x = at - middle;
    }
    const onFoot = does === 'walks';
    const pace = drifts && does === 'keeps' ? DRIFT.pace : undefined;
    // In whole columns, or on the way back to his own he would tremble.
    columns.set(key, stepTo(key, onFoot ? Math.round(own) : own, one.x - own, t, onFoot, pace));
  }
  columns.set(who, columns.get(key)!);
}

/** Before the line there is no bench, and they stand. */
const SEATED = /^(sit|read|sleep)/;
const sits = (who: Figure) => SEATED.test(who.anim ?? '') && !beforeLine(who);

/** Whoever sits stays where he is; the others make room for him. */
const person = (key: Who, who: Figure, own = who.x): Stander =>
  stander(key, who, { own, ...(sits(who) && { does: 'keeps' }) });

/** By this one of those who help at a site is known here: the same as on the way there. */
export const siteKey = ({ id, key }: { id: string; key?: string }): string =>
  key ? `spirit ${key}` : `resident ${id}`;

/** A tame yokai is always before the line, and at the platform's ends seen whole. */
const SPIRIT = 11;
const spiritColumn = (x: number) => clamp(x, FIRST, LAST);
const spirit = (who: YokaiFriendView): Stander =>
  stander(siteKey(who), who, {
    does: who.moving ? 'walks' : 'stands',
    place: grass,
    own: spiritColumn(who.x),
    half: SPIRIT,
  });

function helperColumn({ id, x, yokai, resident }: SiteHelper, { cart }: SiteView): number {
  if (yokai) return spiritColumn(x);
  if (resident) return neighbourColumn(x);
  return x + (cart && id === 'carter' ? madeRoom(cart.x, false) : 0);
}

/** They have their hands full, and go on with it; the others lend a hand or watch. */
const BUSY = /^(carry|hold|deliver)$/;
const helper = (who: SiteHelper, site: SiteView): Stander =>
  stander(siteKey(who), who, {
    place: grass,
    helps: true,
    own: helperColumn(who, site),
    ...(BUSY.test(who.act ?? '') && { does: 'keeps' }),
  });

/** An animal waits for him where it is, and stays on its own side of him: he strokes it, not the air. */
const WITH_HIM = { near: 22, apart: 15 };
function animal(who: AnimalView, robot: RobotBody | null): Stander {
  // On a wire or a roof it is in nobody's way.
  const one = stander(who.key, who, who.y == null ? {} : { does: 'walks' });
  if (one.does === 'walks' || !robot || robot.target?.key !== who.key) return one;
  if (walks(robot)) return { ...one, does: 'keeps' };
  const way = who.x - robot.x;
  if (Math.abs(way) > WITH_HIM.near) return one;
  const x = shownColumn(robot) + (way < 0 ? -1 : 1) * Math.max(WITH_HIM.apart, Math.abs(way));
  return { ...one, does: 'keeps', x };
}

/** The station's own small animals rest beside people, unless he turns to one. */
const PETS: Readonly<Record<string, Partial<Stander> | undefined>> = {
  cat: {},
  dog: {},
  sparrows: { middle: -6, half: 18 },
};
const pets = (props: readonly PropView[], robot: RobotBody | null): Stander[] =>
  props
    .filter(({ id, roof }) => PETS[id] && !roof)
    .map((who) =>
      stander(`beside people ${who.id}`, who, {
        ...PETS[who.id],
        ...(robot?.target?.id === who.id && { does: 'keeps' }),
      }),
    );

/** So near him the game has the person of a story stop, who goes straight to where there is room beside him. */
const FOLLOWS = 12;
function follower(who: EpisodePerson, robot: RobotBody | null): Stander {
  const one = stander(EPISODE, who, { does: who.walks ? 'walks' : 'stands', helps: true });
  if (!robot || !who.walks) return one;
  const farther = Math.sign(who.x - robot.x) * (ROBOT + PERSON - FOLLOWS);
  return { ...one, x: who.x + shownColumn(robot) - robot.x + farther };
}

/** On the great day visitors only drift about their places, also when they are seen on foot. */
const drifter = (who: Figure & { id: string }): Stander =>
  stander(who.id, who, { does: 'stands', place: grass, drifts: true });

/** The most important first: who comes later makes room. */
function everybody(view: View, sites: readonly SiteView[], t: number): Stander[] {
  const { robot, passengers, station, animals, arc13 } = view;
  const { residents = [], matsuri, yokaiFriends, props = [] } = station ?? {};
  const guests = matsuri?.guests ?? [];
  return [
    ...(arc13?.person ? [follower(arc13.person, robot)] : []),
    ...sites.flatMap((site) => site.helpers.map((who) => helper(who, site))),
    ...passengers.map((one) => person(personKey('passenger', one), one)),
    ...residents.map((one) => person(siteKey(one), one, neighbourColumn(one.x))),
    ...guests.map((one) => person(`guest ${one.id}`, one)),
    ...(d100On(view) ? strollersAt(0, TALL_W, t) : []).map(drifter),
    ...(yokaiFriends ?? []).map(spirit),
    ...(animals ?? []).map((one) => animal(one, robot)),
    ...pets(props, robot),
  ];
}

/** Half the width of a holiday's things, of a cogwheel and of what is being raised. */
const THINGS = 18;
const PICKUP = 9;
const SITE = 22;
/** The same of the merchant with his cart, from its left end; on a holiday people stand nearer than it, and only he needs room. */
const CART = [26, 26] as const;
const MERCHANT = [44, 7] as const;

/** Nobody stands behind what is there before the line. */
function takeThings(view: View, sites: readonly SiteView[]): void {
  const { taken, raised } = grass;
  const holiday = celebrates(view);
  if (holiday) taken.take(holidayColumn(view), THINGS);
  if (RARE.id === 'trader') {
    const [from, half] = holiday ? MERCHANT : CART;
    taken.take(merchantColumn(view) + from, half);
  }
  // A cogwheel behind a head would be its hair.
  for (const thing of view.pickups) if (pickupRow(thing, view) > thing.y) taken.take(thing.x, PICKUP);
  for (const { x, done } of sites) if (!done) raised.take(x, SITE);
}

/** So near the game has him to somebody with whom he talks, and so far apart the two are seen. */
const TALKS = { near: 22, apart: ROBOT + PERSON };
/** The two who talk, or soon will. */
const talk = { him: null as RobotBody | null, listener: null as Figure | null };

/** From when he sets out for somebody they have a place for both: everybody else who stands makes room for them. */
function placeListener(all: readonly Stander[], view: View): void {
  const { robot } = view;
  if (!robot) return;
  const { target } = robot;
  const key = target?.kind === 'resident' ? `resident ${target.id}` : passengerWithHim(view, robot);
  const one = all.find((who) => who.key === key && who.does === 'stands');
  const goal = (walks(robot) ? robot.goal : null) ?? robot.x;
  if (!one || Math.abs(one.who.x - goal) > TALKS.near) return;
  Object.assign(talk, { him: robot, listener: one.who });
  const his = walks(robot) ? robotColumn(goal, robot, view) : shownColumn(robot);
  const sides = [his - TALKS.apart, his + TALKS.apart].filter((x) => isWhole(x, PERSON));
  if (one.x > his) sides.reverse();
  const free = sides.find((x) => !against(one, x));
  one.x = free ?? sides[0];
  if (free !== undefined) keepColumn(one);
}

/** The side on which somebody who stands sees the other one of the two who talk, else 0. */
export function facesOther(who: Figure): number {
  const { him, listener } = talk;
  if (!him || !listener || walks(him) || (who !== him && who !== listener)) return 0;
  return Math.sign(shownColumn(who === him ? listener : him) - shownColumn(who));
}

/** He comes first. */
function showRobot(robot: RobotBody, view: View, t: number): void {
  const x = walkAside(robot, view, t);
  columns.set(robot, x);
  if (walks(robot)) return;
  const { taken, him } = s16TallOn(view) ? grass : placeOf(robot);
  taken.take(x, ROBOT);
  him.take(x, ROBOT);
}

/** Once a frame, after the footing. Elsewhere than at home all are shown where the game has them. */
export function findColumns(view: View, t: number, scene: string): void {
  columns.clear();
  talk.listener = null;
  for (const { taken, him, raised } of [platform, grass]) for (const one of [taken, him, raised]) one.clear();
  if (scene !== 'station') return;
  const sites = s16List(view) ?? [];
  if (view.robot) showRobot(view.robot, view, t);
  takeThings(view, sites);
  const all = everybody(view, sites, t);
  // As the window opens everybody is where the game has him, and only then makes room for whoever sits there.
  for (const one of all) if (one.does === 'keeps' && (isKnown(one.key) || !sits(one.who))) keepColumn(one);
  placeListener(all, view);
  for (const one of all) if (one.does === 'stands') stay(one);
  for (const one of all) show(one, t);
}

/** Of him the night's yokai keep clearer than of all others. */
const FROM_HIM = 4;

/** How much a yokai would stand in somebody there, or in what is being raised. In a narrow window, too, each is seen whole. */
export function crowdedColumn(x: number, half: number, before: boolean): number {
  if (!isWhole(x, half)) return Number.POSITIVE_INFINITY;
  const { taken, him, raised } = before ? grass : platform;
  return taken.covered(x, half) + FROM_HIM * him.covered(x, half) + raised.covered(x, half);
}
