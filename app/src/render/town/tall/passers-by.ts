// The people of the full window's streets: fourteen who go round and round. The same ones stay in a street for as long as they are in the picture,
// dressed for the place, and with an umbrella when it rains.
import { clamp, hash } from '../../../art/kit';
import { flipped } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { PersonLook } from '../../../core/records/look';
import type { View, WalkerView } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { seenAtEdge, widerThanScene } from '../../page/box';
import { oval } from '../../scenery/oval';
import { acPerson } from '../../shared/figures/people';
import { TALL_W } from '../../surface';
import { onHisWay } from '../on-foot';
import { inStreet, nobodyYet, seenOf, umbrella } from '../pieces';

export interface Walker {
  kind: 'walker';
  /** His place among the fourteen: face and clothes are his own for as long as he is here. */
  i: number;
  /** Look. */
  v: number;
  /** Pixels a second, and the way. */
  sp: number;
  way: number;
  /** Where he set out. */
  x0: number;
  /** Share of the street's depth. */
  ly: number;
  /** So many seconds he is ahead of the clock, since he has hurried. */
  ahead: number;
  x: number;
  y: number;
  dir: number;
  /** How much of him is seen. */
  alpha: number;
  /** Whom of the game's own people he is, and how he looks; empty for somebody else. */
  who: string;
  look: PersonLook | null;
}

const CROWD: readonly Walker[] = Array.from({ length: 14 }, (_, i) => ({
  kind: 'walker',
  i,
  v: i % 8,
  sp: 6 + 7 * hash(1.7 * i),
  way: hash(3.1 * i) > 0.5 ? 1 : -1,
  x0: 260 * hash(9.1 * i),
  ly: hash(5.7 * i),
  ahead: 0,
  x: 0,
  y: 0,
  dir: 1,
  alpha: 1,
  who: '',
  look: null,
}));

/** How many of at most `most` are about. */
export const crowdSize = (share: number | undefined, usual: number, most: number, extra: number): number =>
  Math.min(CROWD.length, Math.round(clamp(share ?? usual, 0, 1) * most + extra));

/** They come in on one side and leave on the other, forty pixels outside the picture. */
const LOOP = 260;
const OUTSIDE = 40;
const HALF = 9;

/** In a wide window the street goes on beside the scene, and people only in it: so many columns before its end each of them turns round. */
const turnsAt = ({ i }: Walker) => 15 + 24 * hash(3.1 * i + 2);

/** Puts him where he is at this time of his own. */
function walkTo(who: Walker, t: number): void {
  const { way, sp, x0 } = who;
  if (!widerThanScene()) {
    who.dir = way;
    who.x = wrap(x0 + way * sp * t, LOOP) - OUTSIDE;
    return;
  }
  const end = turnsAt(who);
  const length = TALL_W - 2 * end;
  const gone = wrap((2 * length * x0) / LOOP + sp * t, 2 * length);
  who.dir = gone < length ? 1 : -1;
  who.x = end + (gone < length ? gone : 2 * length - gone);
}

/** Who is about. */
const seen: Walker[] = [];

/** Nobody loiters behind the robot's back: within so many columns of him they are up to so much faster. */
const HURRY = { columns: 22, by: 2.6 };

interface Him {
  x: number;
  anim?: string;
}
const hurries = ({ x }: Walker, him: Him | null): number =>
  him && !onHisWay(him.anim) ? HURRY.by * clamp(1 - Math.abs(x - him.x) / HURRY.columns, 0, 1) : 0;

/** The street and the moment in which they were last seen. */
const last = { place: '', t: Number.NaN };
const LONG_AGO = 1;

function becomesKnown(who: Walker, known: readonly WalkerView[]): void {
  const one = known[who.i];
  who.who = one?.id ?? '';
  who.look = one?.look ?? null;
}

const present = nobodyYet(CROWD.length);

interface Street {
  id: string;
  band: readonly [top: number, bottom: number];
  quay: boolean;
  /** How many are about. */
  people: number;
}
/** A quay ends in the picture: nobody is seen beyond this column, and over so many before it they fade. */
const QUAY = { end: 104, fade: 12 };

/** Who is about, each on the row on which he would walk alone; the list is refilled by the next call. */
export function passersBy(
  { town }: Pick<View, 'town'>,
  { id, band: [top, bottom], quay, people }: Street,
  t: number,
  him: Him | null,
): readonly Walker[] {
  const gap = t - last.t;
  const goesOn = last.place === id && gap >= 0 && gap < LONG_AGO;
  Object.assign(last, { place: id, t });
  // Elsewhere some of them are always on their way outside the picture.
  const here = widerThanScene() ? Math.round((people * TALL_W) / LOOP) : people;
  // A landmark is seen in a view of its own.
  inStreet(present, `${id} ${top}`);
  if (goesOn) for (const who of seen) who.ahead += gap * hurries(who, him);
  seen.length = 0;
  for (const who of CROWD) {
    // Those whom the strip shows in this street: whoever changes the window finds them again.
    if (!goesOn || who.x < -HALF || who.x > TALL_W + HALF) becomesKnown(who, town?.walkers ?? []);
    walkTo(who, t + who.ahead);
    who.y = Math.round(top + who.ly * (bottom - top));
    who.alpha = seenOf(present, who.i, here, t) * seenAtEdge(who.x);
    if (quay) who.alpha *= clamp((QUAY.end - who.x) / QUAY.fade, 0, 1);
    if (who.alpha > 0) seen.push(who);
  }
  return seen;
}

/** For each place, the look of each of the fourteen. */
const looks = new Map<string, readonly string[]>();
function looksOf(place: string): readonly string[] {
  let all = looks.get(place);
  if (!all) {
    all = CROWD.map(({ v, i }) => `tf|${place}|${v}|${i}`);
    looks.set(place, all);
  }
  return all;
}
const RIGS = CROWD.map(({ i }) => `ctf${i}`);

const options = { anim: 'walk', t: 0, dir: 1, id: '', moving: true, alpha: 1 };

/** `sprite` is the plain picture for where people have no rig; its feet are two rows above its lower edge. */
export function drawWalker(
  ctx: Ctx,
  who: Walker,
  place: string,
  t: number,
  rain: boolean,
  sprite: (who: Walker) => Surface,
): void {
  options.anim = rain ? 'umbrella' : 'walk';
  options.t = t;
  options.dir = who.dir;
  options.id = RIGS[who.i];
  options.alpha = who.alpha;
  if (acPerson(ctx, who.x, who.y, who.look ?? (who.who || looksOf(place)[who.i]), options)) return;
  const picture = sprite(who);
  const x = Math.round(who.x);
  const top = who.y + 2 - picture.height;
  ctx.globalAlpha = 0.25 * who.alpha;
  oval(ctx, x, who.y, 4, 1, '#1a1428');
  ctx.globalAlpha = who.alpha;
  ctx.drawImage(who.dir < 0 ? flipped(picture) : picture, x - picture.width / 2, top);
  if (rain) umbrella(ctx, x, top - (picture.width > 10 ? 5 : 6), who.v);
  ctx.globalAlpha = 1;
}
