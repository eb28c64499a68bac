// Birds on the ground and on their perches: hopping, wading, feeding, preening, asleep; startled and landing with raised wings.
import { lift, line, oval, P, R, seg } from '../kit';
import { gait, ik } from '../person/pose';
import { dk, INK, lt, round } from '../tones';
import { BIRD, type Bird, type BirdId } from './birds';
import { flying } from './flight';
import { drawOwl } from './owl';
import { type ShownAnim, START } from './vocabulary';

interface Doing {
  anim: ShownAnim;
  /**
   * The frame within a cycle of eight; poses built from the resting one keep it at 0.
   */
  k: number;
  /** How far the wings are thrown up: 2, 1 or 0. */
  flare: number;
  /** How far the head reaches forward in a stalk. */
  reach: number;
  caws: boolean;
}

/** The body's box and what the bird does with it. */
interface Body extends Doing {
  id: BirdId;
  b: Bird;
  /**
   * Left edge and top edge of the body. Height is negative, since the ground lies at 0 and y grows
   * downwards.
   */
  x0: number;
  bt: number;
  w: number;
  h: number;
  perched: boolean;
  turned: boolean;
  shut: boolean;
}

/**
 * Offsets from the bird's own origin. The head's corner uses the same pair.
 */
type Foot = [x: number, y: number];

/**
 * A hopper lifts both feet together in two of every four frames. The body then rises 2 and the
 * feet only 1, so the legs are drawn one pixel longer in the air. Any bird that isn't walking or
 * running keeps its feet on the ground.
 */
function feetOf({ kind, v }: Bird, anim: ShownAnim, k: number): { near: Foot; far: Foot; rise: number } {
  const goes = anim === 'walk' || anim === 'run';
  if (goes && kind === 'hopper') {
    const up = k % 4 === 1 || k % 4 === 2;
    return { near: [0, up ? -1 : 0], far: [-2, up ? -1 : 0], rise: up ? 2 : 0 };
  }
  if (!goes) return { near: [0, 0], far: [-2, 0], rise: 0 };
  const foot = (phase: number, x: number): Foot => {
    const step = gait((k + phase) % 8, 8, v, 5);
    return [x + round(step.x), -round(2 * step.y)];
  };
  // The far foot runs half a cycle, four frames, apart from the near one and two pixels further
  // back.
  return { near: foot(0, 0), far: foot(4, -2), rise: 0 };
}

function leg({ kind, leg }: Bird, near: boolean, hip: number, [x, y]: Foot, colour: string): void {
  if (kind !== 'wader') {
    R(x, hip, 1, y - hip, colour);
    R(x, y, 2, 1, colour);
    return;
  }
  // A wader's leg has two equal halves that meet at the point ik answers. It ends at y - 1,
  // because the foot itself fills the row at y.
  const from = near ? -1 : 0;
  const [kx, ky] = ik(from, hip, x, y - 1, leg / 2, leg / 2, -1).map(round);
  line(from, hip, kx, ky, colour);
  line(kx, ky, x, y - 1, colour);
  R(x - 1, y, 3, 1, colour);
}

function tail({ id, b, x0, bt, h, perched }: Body): void {
  if (id === 'crane') {
    oval(x0 - 3, bt + 1, 5, h, [b.tail, lt(b.tail, 0.2), dk(b.tail)]);
    return;
  }
  const long = id === 'kite' ? 4 : id === 'sparrow' ? 2 : 3;
  // The tip sinks one pixel on a perch. A sparrow with x0 at -3 has its tip at -4, a kite at -6.
  const [x, y] = [x0 - long + 1, bt + h - 1 + (perched ? 1 : 0)];
  seg(x0 + 1, bt + h - 3, x, y, 2, b.tail);
  P(x, y + 1, dk(b.tail));
}

function trunk({ id, b, x0, bt, w, h, anim, k }: Body): void {
  // Gives a lighter or browner breast to two birds; undefined means no colour of its own for that
  // spot.
  const breast = (nx: number, ny: number) => {
    if (id === 'sparrow' && ny > 0.3) return '#e8dcc8';
    return id === 'kite' && ny > 0.3 && nx > -0.2 ? '#a88a6a' : undefined;
  };
  oval(x0, bt, w, h, [b.base, lt(b.base, 0.25), b.dark], breast);
  // A preening bird raises its wing by a pixel in the same frames in which grounded turns its
  // head.
  const y = bt + 1 - (anim === 'groom' && k % 4 < 2 ? 1 : 0);
  oval(x0 + 1, y, w - 2, h - 1, [b.wing, lt(b.wing, 0.15), dk(b.wing, 0.25)]);
  R(x0 + 1, y + h - 2, b.w > 5 ? 2 : 1, 1, b.tip);
}

/** Both wings over the back. */
function flared({ b, x0, bt, w, flare }: Body): void {
  if (!flare) return;
  const x = x0 + (w >> 1);
  const y = bt + 1;
  // A full flare goes higher and more upright than a half one: with W at 10 the tips stand 5 above
  // the shoulder and 2 back, against 3 above and 4 back.
  const up = y - round(b.W * (flare === 2 ? 0.5 : 0.3));
  const back = x - (flare === 2 ? 2 : 4);
  // The far wing comes first, darker and one pixel ahead, so that the near one covers it. Each
  // wing is a fan of lines meeting at the tip, and the near one ends with its light edge on top.
  for (let i = 0; i < 3; i++) line(x - i + 1, y + 1, back + 1, up + 1, dk(b.wing, 0.35));
  for (let i = 3; i >= 0; i--) line(x - i, y, back, up, i ? b.wing : lt(b.wing, 0.15));
  P(back, up, b.tip);
  P(back - 1, up, b.tip);
  P(back - 1, up + 1, dk(b.wing));
}

function markings({ id, x0, bt }: Body): void {
  if (id === 'crow') {
    P(x0 + 2, bt + 1, '#4a4a6e');
    P(x0 + 3, bt + 2, '#3a3a5a');
  } else if (id === 'sparrow') {
    P(x0 + 1, bt + 1, '#4a3426');
    P(x0 + 2, bt + 1, '#d8c8b0');
  }
}

/** The head's upper left corner. */
function headAt({ b, x0, bt, w, anim, k, reach, caws }: Body): Foot {
  // A sleeping bird draws its head in close to the body. A feeding one puts it at -2 for two
  // frames of four, where the head's two rows just reach the ground. A stalking head goes forward
  // by 2 at most but sinks by the whole reach: 3 moves it 2 ahead and 3 down.
  const { neck, kind } = b;
  if (anim === 'sleep') return kind === 'wader' ? [x0 + w - 3, bt - 2] : [x0 + w - 2, bt - 1];
  if (anim === 'eat' && k % 4 < 2) return [x0 + w, -2];
  return [x0 + w - 1 + Math.min(2, reach), bt - neck - 1 + reach - (caws ? 1 : 0)];
}

function neck({ id, b, x0, bt, w, anim }: Body, [x, y]: Foot): void {
  const base = x0 + w - 2;
  // The height alone marks a feeding head here; it must stay equal to the one headAt gives.
  if (y === -2) {
    // Without a neck the whole breast leans down.
    seg(base, bt + 1, x, y, b.neck ? 1 : 3, b.head);
    return;
  }
  if (!b.neck || anim === 'sleep') return;
  const colour = id === 'crane' ? b.head : b.base;
  // The neck bends back by one pixel halfway up, then runs forward to the head.
  const middle = Math.floor((bt + y + 2) / 2);
  line(base, bt + 1, base - 1, middle, colour);
  line(base - 1, middle, x - 1, y + 2, colour);
  // Its front: on water the grey of a heron would be lost.
  line(base + 1, bt + 1, base, middle, id === 'crane' ? '#3a3640' : b.head);
}

/**
 * The beak starts just outside the two pixels of the head, on either side, and grows away from it.
 */
function beak({ id, b, anim, k, caws, turned }: Body, x: number, y: number): void {
  const way = turned ? -1 : 1;
  const from = turned ? x - 1 : x + 2;
  const long = b.kind === 'wader' ? 3 : id === 'crow' ? 2 : 1;
  const end = from + way * (long - 1);
  for (let i = 0; i < long; i++) P(from + way * i, y + 1, b.beak);
  if (id === 'kite') P(end, y + 2, b.beak);
  if (id !== 'crow') return;
  P(from, y, dk(b.beak, 0.2));
  if (caws) {
    P(end, y + 2, b.beak);
    // The open beak shows its throat between the two halves. A resting crow also parts it for a
    // single frame in eight.
    P(from, y + 2, '#8a3a3a');
  } else if (anim === 'idle' && k === 3) P(end, y + 2, '#8a3a3a');
}

function head(body: Body, [x, y]: Foot): void {
  const { id, b, anim, turned, shut } = body;
  if (!b.neck) {
    // A crown above the eye and a nape: else the eye is a hole in the bird's outline, and the head a snout.
    R(x, y - 1, 2, 1, b.crown);
    R(x - 1, y, 1, 3, b.head);
  }
  // All further spots of the head are mirrored by hand when it is turned; the body keeps facing
  // right.
  R(x, y, 2, 2, b.head);
  P(turned ? x - 1 : x + 2, y, b.head);
  if (id === 'crane') {
    P(x, y, b.crown);
    P(turned ? x + 2 : x - 1, y, '#f4f0ea');
  } else if (id === 'heron') {
    P(turned ? x + 2 : x - 1, y, b.crown);
    P(turned ? x + 3 : x - 2, y + 1, b.crown);
  } else if (id === 'kite') P(x, y, b.crown);
  else if (id === 'sparrow') {
    P(x, y + 1, '#f4ecd8');
    P(x, y + 2, INK);
  }
  // A sleeping bird hides its beak, except a wader.
  if (anim !== 'sleep' || b.kind === 'wader') beak(body, x, y);
  const eye = turned ? x : x + 1;
  // A closed eye is a darker spot one row lower.
  if (shut) P(eye, y + 1, dk(b.head, 0.4));
  else P(eye, y, id === 'crow' ? '#8a8aa8' : INK);
}

function grounded(id: BirdId, doing: Doing): void {
  const b = BIRD[id];
  const { anim, k } = doing;
  const perched = anim === 'sit' || anim === 'sleep';
  // A perched bird is one pixel wider and taller and sits one lower, so its top stays where it
  // was: with legs of 3 and a height of 5, the top is at -8 both standing and perched. The extra
  // width goes to the front.
  const grown = perched ? 1 : 0;
  const feet = feetOf(b, anim, k);
  const bottom = -b.leg - feet.rise + grown;
  const body: Body = {
    ...doing,
    id,
    b,
    w: b.w + grown,
    h: b.h + grown,
    x0: -(b.w >> 1) - (b.kind === 'wader' ? 1 : 0),
    bt: bottom - b.h - grown,
    perched,
    turned: (anim === 'look' && k >= 2 && k <= 5) || (anim === 'groom' && k % 4 < 2),
    shut: anim === 'sleep' || (anim === 'idle' && k === 6),
  };
  if (perched && b.kind !== 'wader') {
    R(-1, bottom, 1, -bottom, b.legs);
    R(1, bottom, 1, -bottom, b.legs);
    R(-1, 0, 3, 1, b.legs);
  } else {
    // Painting goes from back to front: the far leg, shaded, before the near one, and both before
    // the body that covers their upper ends.
    leg(b, false, bottom, feet.far, dk(b.legs, 0.25));
    leg(b, true, bottom, feet.near, b.legs);
  }
  tail(body);
  trunk(body);
  flared(body);
  markings(body);
  // Worked out once, since neck and head must meet at the same corner; the head is painted over
  // the neck's end.
  const at = headAt(body);
  neck(body, at);
  head(body, at);
}

/**
 * One flare for each of four frames: a startled bird throws its wings up and lowers them again,
 * while a landing one starts with them high.
 */
const STARTLED = [1, 2, 2, 1];
const BRAKING = [2, 2, 1, 1];
/**
 * The neck stretches out over three frames, holds, and draws back, once in eight frames.
 */
const REACH = [0, 1, 2, 3, 3, 3, 1, 0];
/**
 * Two calls in each cycle, with a closed beak between them.
 */
const CAWS = new Set([2, 3, 5, 6]);

export function drawBird(id: BirdId, anim: ShownAnim, f: number): void {
  const k = f % 8;
  // Special poses start from this rest at frame 0, so the blink and the parted beak of the idle
  // frames don't show in them.
  const still: Doing = { anim: 'idle', k: 0, flare: 0, reach: 0, caws: false };
  const { kind } = BIRD[id];
  // Owls and birds in flight get the uncut frame number, not the one within eight. A soaring bird
  // has no run on the ground: it flies instead.
  if (kind === 'owl') drawOwl(BIRD[id], anim, f);
  else if (anim === 'fly' || (anim === 'run' && kind === 'soaring')) flying(id, f);
  else if (anim === 'startle') {
    lift(START[k % 4]);
    grounded(id, { ...still, flare: STARTLED[k % 4] });
  } else if (anim === 'land') grounded(id, { ...still, flare: BRAKING[k % 4] });
  else if (anim === 'caw') grounded(id, { ...still, caws: CAWS.has(k) });
  else if (anim === 'stalk') grounded(id, { ...still, reach: REACH[k] });
  else grounded(id, { ...still, anim, k });
}
