// Yokai who keep the robot company through the night: one or two at a time stand near him on the platform, by a lantern where there is
// one, each with room around it. The clock says who comes when; here they find their places. What shines of them is laid over the finished
// picture, so that nobody takes them for a shadow.
import { clamp, get, hash } from '../../../art/kit';
import { ell, flipped, glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox } from '../../../art/yokai';
import { onNewGame } from '../../../core/new-game';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { laySeen, newSpot, noteSpot, type Spot } from '../../light/seen';
import { rowBeforeLine } from '../../shared/figures/footing';
import { hitAdd } from '../../shared/metrics';
import { inWide } from '../../surface';
import { frame } from '../../traces';
import { v8Visiting } from '../visit/plan';
import { freePlace, robotColumn, staysFree } from './free-place';
import { isNight, itStorms, n20Nk, n20XY, round, rowBehindBeds } from './places';

/** Who shows himself about the station at night. */
export const WILD = ['kodama', 'karakasa', 'chochin', 'tanuki', 'kitsune', 'kappa'] as const;
/** Seconds from one guest to the next, and the share of them for which he stays: somebody is always there, and mostly two. */
const PERIODS = [140, 93, 117];
const STAYS = [1, 0.7, 1];
/** In the full window one more is out on the grass, nearer to the viewer than the raked garden. */
const IN_GARDEN = 2;
const GRASS = { from: 58, to: 122, row: 281 };
/** Seconds in which they come like mist, and in which they go: faster than a train that would hide them. */
const APPEARS = 2;
const GOES = 0.5;
/** They follow the robot, or make room for him, on foot: so many columns a second. */
const PACE = { strip: 40, tall: 22 };
/** In a crowd they look for room again and again, but not in every picture. */
const LOOKS = 0.25;
/** As deep on the platform as the robot likes to stand: all of them is in the picture. */
const DEPTH = { strip: 0.62, tall: 0.9 };
const { floor, sin } = Math;

interface Guest {
  id: string;
  cycle: number;
  /** Its column, and the one to which it walks. */
  X: number;
  to: number;
  /** When it last looked for room. */
  looked: number;
  /** 0 while nobody is there. */
  shown: number;
  /** In the full window he stands before the line. */
  before: boolean;
  /** Its body, as far as nobody hides it. */
  spot: Spot;
  picture: Surface | null;
}
const guests: Guest[] = PERIODS.map(() => ({
  ...{ id: '', cycle: Number.NaN, X: 0, to: 0, looked: 0, shown: 0, before: false, picture: null },
  spot: newSpot(),
}));
/** The last picture: when it was, and in which layout. */
const last = { t: Number.NaN, wide: false };
onNewGame(() => {
  last.t = Number.NaN;
});

/** Those who are elsewhere along the strip tonight. */
export const ELSEWHERE: string[] = [];

/** They come in turns, other ones at every turn of the night; no two are of a kind, and none of a tame friend's. */
function kindOf(slot: number, cycle: number, { n20, station }: View): string {
  const first = wrap(cycle + 2 * slot + floor(7 * env.hour) + n20!.seed, WILD.length);
  const free = (id: string) =>
    !ELSEWHERE.includes(id) &&
    guests.every((one) => !one.shown || one.id !== id) &&
    !station?.yokaiFriends?.some((friend) => friend.id === id);
  return [...WILD.slice(first), ...WILD].find(free) ?? WILD[first];
}

/**
 * From nightfall to dawn, once there is a robot to keep company; in a storm nobody does, and whoever comes by the yokai train has the platform
 * to himself.
 */
const theyCome = (view: View) => view.robotFound && n20Nk(view) >= 0.4 && !itStorms() && !v8Visiting(view);

/** Where one would like to stand; `cycle` and hour give each a taste of its own. */
function placeFor(slot: number, cycle: number, view: View, from?: number): number {
  if (slot === IN_GARDEN) return round(GRASS.from + (GRASS.to - GRASS.from) * hash(1.93 * cycle + 5));
  const other = guests[1 - slot];
  return freePlace(view, other.shown ? other.to : null, hash(5.7 * cycle + slot + floor(7 * env.hour)), from);
}

function walk(slot: number, view: View, t: number, passed: number): void {
  const guest = guests[slot];
  if (slot !== IN_GARDEN && Math.abs(t - guest.looked) >= LOOKS && !staysFree(view, guest.to)) {
    guest.looked = t;
    guest.to = placeFor(slot, guest.cycle, view, guest.X);
  }
  const far = (inWide ? PACE.strip : PACE.tall) * passed;
  guest.X += clamp(guest.to - guest.X, -far, far);
}

/** In the full window a train would hide them: they vanish from the platform, and are there again before the line. */
const trainHides = ({ train }: View, slot: number) =>
  !inWide && slot !== IN_GARDEN && !!train && train.state !== 'pass';

function live(slot: number, view: View, t: number, passed: number): void {
  const guest = guests[slot];
  const q = (t + 41 * slot + 13 * view.n20!.seed) / PERIODS[slot];
  const cycle = floor(q);
  const here = q - cycle <= STAYS[slot] && theyCome(view);
  const step = passed / APPEARS;
  const before = trainHides(view, slot);
  if (here && guest.cycle === cycle && guest.before === before && guest.shown) {
    guest.shown = Math.min(1, guest.shown + step);
    walk(slot, view, t, passed);
    return;
  }
  guest.shown = Math.max(0, guest.shown - passed / GOES);
  if (guest.shown || !here) return;
  guest.cycle = cycle;
  guest.before = before;
  guest.id = kindOf(slot, cycle, view);
  guest.X = guest.to = placeFor(slot, cycle, view);
  guest.shown = clamp(step, 0.01, 1);
}

/** The platform's ground below a guest, as far as his light falls on it. */
const pool = (colour: string) =>
  get(`guest-pool|${colour}`, 53, 13, (x, w, h) => {
    x.drawImage(glow(22, colour, 6), 0, 14, 45, 17, 0, 0, w, h);
  });

function draw(ctx: Ctx, slot: number, him: number, view: View, t: number, before: boolean): void {
  const guest = guests[slot];
  const X = round(guest.X);
  const row = slot === IN_GARDEN ? GRASS.row : n20XY(0, inWide ? DEPTH.strip : DEPTH.tall)[1];
  if (before !== (guest.before && !!view.train)) return;
  const Y = inWide ? rowBehindBeds(X, row) : guest.before ? rowBeforeLine(row) : row;
  const { w, h, cx, fy } = yokaiBox(guest.id);
  const blinks = (t + 2 * slot) % 5 < 0.15;
  const way = guest.to - guest.X;
  const right = (way || him - guest.X) >= 0;
  const sprite = yokai(guest.id, way ? floor(9 * t) % 8 : floor(1.6 * t + slot) % 2, blinks ? 'blink' : '');
  guest.picture = right ? sprite : flipped(sprite);
  const left = X - (right ? cx : w - 1 - cx);
  const top = Y - fy - (sin(0.9 * t + 2.4 * slot) > 0.97 ? 2 : 0);
  ctx.globalAlpha = 0.35 * guest.shown;
  ell(ctx, X, Y, 8, 1, '#140c24');
  ctx.globalAlpha = guest.shown;
  ctx.drawImage(guest.picture, left, top);
  ctx.globalAlpha = 1;
  noteSpot(guest.spot, left, top, w, h);
  hitAdd('yokai', guest.id, left, top, w, h);
}

/** The same ones, each at a place of the other window. */
function moveOver(view: View): void {
  const shown = guests.map((guest) => guest.shown);
  for (const guest of guests) guest.shown = 0;
  guests.forEach((guest, slot) => {
    if (!shown[slot]) return;
    guest.X = guest.to = placeFor(slot, guest.cycle, view);
    guest.shown = shown[slot];
    guest.before = trainHides(view, slot);
  });
}

/** Seconds until the other window's picture is whole, at the most. */
const MOVING = 10;

/** Once a frame, before anybody on the platform is drawn. */
function findGuests(view: View, t: number): void {
  for (const guest of guests) guest.picture = null;
  const passed = t - last.t;
  const moved = last.wide !== inWide;
  const atOnce = !(passed >= 0 && passed < (moved ? MOVING : 1));
  if (frame.stateless) return;
  last.t = t;
  last.wide = inWide;
  if (atOnce) for (const guest of guests) guest.shown = 0;
  else if (moved) moveOver(view);
  for (let slot = 0; slot < guests.length; slot++) live(slot, view, t, atOnce ? APPEARS : passed);
}

/** Half the robot and half a guest: he walks past before them. */
const PASSES = 26;

/**
 * Draws them, those whom the robot passes before the people of the platform, the others after them; in the full window those who stand
 * before a train in passes of their own.
 */
export function nightGuests(ctx: Ctx, view: View, t: number, people: 'before' | 'after', train = false): void {
  const first = people === 'before' && !train;
  if (!isNight(view) || frame.low) {
    for (const guest of guests) guest.picture = null;
    return;
  }
  if (first) findGuests(view, t);
  if (last.wide !== inWide || !guests.some(({ shown }) => shown)) return;
  const him = robotColumn(view);
  for (let slot = 0; slot < (inWide ? IN_GARDEN : guests.length); slot++) {
    const passed = slot !== IN_GARDEN && Math.abs(guests[slot].X - him) < PASSES;
    if (guests[slot].shown && passed === (people === 'before')) draw(ctx, slot, him, view, t, train);
  }
}

/** Tells of those on the strip's platform, also before they are drawn. */
export function eachGuestColumn(view: View, tell: (X: number) => void): void {
  if (!isNight(view)) return;
  for (let slot = 0; slot < IN_GARDEN; slot++) if (guests[slot].shown) tell(guests[slot].X);
}

/** The columns of those who are on the platform now. */
export const guestColumns = (): number[] =>
  guests
    .slice(0, IN_GARDEN)
    .filter(({ picture }) => picture)
    .map(({ X }) => X);

/** Who of them stands at this point of the full window's scene. */
export const guestAt = (x: number, y: number): string | undefined =>
  guests.findLast(
    ({ picture, spot }) => picture && x >= spot.x && x < spot.x + spot.w && y >= spot.y && y < spot.y + spot.h,
  )?.id;

export const guestKinds = (): string[] => guests.filter(({ picture }) => picture).map(({ id }) => id);

/** A yokai's light on the ground and around it, and it itself, brighter than the night. */
export function shineSpirit(id: string, X: number, spot: Spot, picture: Surface, strength: number): void {
  const colour = YOKAI_GLOW[id] ?? '#7affe0';
  const feet = spot.y + yokaiBox(id).fy;
  addDots(pool(colour), X - 26, feet - 6, 0.5 * strength);
  addDots(glow(20, colour, 6), X - 20, feet - 32, 0.4 * strength);
  laySeen(spot, picture, 0.6 * strength, false);
}

export function guestsGlow(night: number): void {
  for (const { id, X, shown, spot, picture } of guests) {
    if (picture) shineSpirit(id, round(X), spot, picture, shown * night);
  }
}
