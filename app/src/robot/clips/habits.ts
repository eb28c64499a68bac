// What he does of his own accord while he waits: one small thing in each slot of a few seconds, chosen by his mood,
// the time of day and the weather, never the same twice running, and now and then nothing.
import type { RigConfig } from '../config';
import { fr, hash, lerp, seg01, win } from '../maths';
import type { RigParams } from '../params';
import { bodyMid, eyeO, type HeadPoints, hd, type Pose } from '../pose/pose';
import { layer21 } from './layer';
import { type IdleMemory, moment } from './moment';
import { effect2, towardF, towardN } from './pieces';

const { PI, sin, cos, floor, max } = Math;

/** His habits; a habit's place in the list is its number. */
export const IDLES = [
  'scan',
  'stretch',
  'antscratch',
  'tap',
  'sky',
  'clock',
  'wipe',
  'rock',
  'yawn',
  'cap',
  'glance',
  'hum',
  'hand',
  'dust',
  'ant',
] as const;
/**
 * Derived from the list, so a name added to IDLES also demands an entry in HABITS or the types
 * fail; in `weightOf` it silently falls to the default weight.
 */
export type Habit = (typeof IDLES)[number];

/** What a robot without memory picks from. */
const MICRO: readonly (Habit | null)[] = ['cap', 'glance', 'hum', 'hand', 'tap', 'dust', 'ant', null, 'glance', null];

/**
 * Stands in when the caller gives no env, so destructuring works and each field reads as
 * undefined.
 */
const NO_ENV: NonNullable<RigParams['env']> = {};

/**
 * Seconds per slot. Habits play only between 1.2 s and 4.8 s of a slot, which leaves at least 3.7
 * s of quiet between two of them.
 */
const SLOT = 7.3;
/**
 * The clips in resting.ts pass these modes as bare numbers, 0 or 2 from `idle` and 1 from `sit`,
 * so the values must stay in step with them.
 */
const STANDING = 0;
const SEATED = 1;
const GLOOMY = 2;
type IdleMode = typeof STANDING | typeof SEATED | typeof GLOOMY;

const WET = /rain|snow|fog|storm|typhoon|drizzle|shower/;
/**
 * As WET but without fog, which makes him wipe himself but gives him no reason to hold out a hand.
 * Both match lower case anywhere in the word.
 */
const FALLING = /rain|snow|storm|typhoon|drizzle|shower/;

/**
 * Weights are relative: 2 comes up twice as often as 1, and 0 rules a habit out. The surroundings
 * come from `moment`, so the draw must have been opened with `beginMoment` first.
 */
function weightOf(habit: Habit, c: RigConfig, mode: IdleMode): number {
  const { ph, wx, cx } = moment.params.env ?? NO_ENV;
  const m = c.mood;
  const wet = WET.test(wx ?? '');
  switch (habit) {
    case 'scan':
      return mode === GLOOMY ? 0.5 : 1.2;
    case 'stretch':
      return mode === STANDING ? (ph === 'morning' ? 2 : 0.7) : mode === SEATED ? 0.4 : 0;
    case 'antscratch':
    case 'glance':
      return 1;
    case 'tap':
      return mode === SEATED ? 0 : m < 0 ? 1.6 : 0.6;
    case 'sky':
      return mode === GLOOMY ? 1.5 : wet || ph === 'night' ? 2 : 0.9;
    case 'clock':
      // Tested by type and not by truth, so that a `cx` of 0 still counts.
      return typeof cx === 'number' ? 1.1 : 0.5;
    case 'wipe':
      return wet ? 2.2 : 0.5;
    case 'rock':
      // Rocking shifts the feet from one stance to another, so it needs real legs and a standing
      // robot.
      return mode === STANDING && c.legs === 'legs' ? (m > 0.1 ? 1.3 : 0.5) : 0;
    case 'yawn':
      return ph === 'evening' || ph === 'night' ? 2.2 : m < -0.3 ? 0.6 : 0;
    case 'cap':
      return c.wh === 'straw_hat' ? 0 : 0.7;
    case 'hum':
      return m > 0.3 && mode !== GLOOMY ? 1.4 : 0;
    case 'hand':
      return 0.6;
    default:
      return 0.7;
  }
}

/**
 * Scratch space refilled in full by each pick, so nothing carries over from one robot to the next.
 */
const weights = new Float64Array(IDLES.length);

/** The number of a slot's habit, or −1 for a slot in which he does nothing. */
export function idlePick(last: number, c: RigConfig, slot: number, seed: number, mode: IdleMode): number {
  let sum = 0;
  // The last habit gets weight 0 and so cannot follow itself; a `last` of −1 excludes none.
  for (let i = 0; i < weights.length; i++) {
    weights[i] = i === last ? 0 : weightOf(IDLES[i], c, mode);
    sum += weights[i];
  }
  // Stretching the draw past the sum makes room for doing nothing: 0.16 / 1.16, about 14% of
  // slots, or 0.6 / 1.6 = 37.5% when gloomy. With a sum of 10 and a hash of 0.9, r starts at
  // 10.44, outlasts the weights and ends in −1.
  let r = hash(3.7 * slot + seed) * sum * (mode === GLOOMY ? 1.6 : 1.16);
  for (let i = 0; i < weights.length; i++) {
    r -= weights[i];
    // Strictly below zero, so a habit of weight 0 is never taken, even when r is exactly 0.
    if (r < 0) return i;
  }
  return -1;
}

function remembered(memory: IdleMemory, c: RigConfig, slot: number, seed: number, mode: IdleMode): Habit | null {
  // One pick per slot. Picking again on each frame would exclude the habit now playing and make
  // him jump between two. A change of mood or weather therefore shows only from the next slot.
  if (memory.idK !== slot) {
    memory.idK = slot;
    memory.idI = idlePick(memory.idLast, c, slot, seed, mode);
    // An empty slot leaves `idLast` alone, so the habit before a pause does not return right after
    // it.
    if (memory.idI >= 0) memory.idLast = memory.idI;
  }
  return memory.idI < 0 ? null : IDLES[memory.idI];
}

/** The idle life of a waiting clip. */
export function idle21(P: Pose, c: RigConfig, t: number, seed: number, mode: IdleMode): void {
  const { memory } = moment;
  // Without memory, a gloomy robot just stands there.
  if (!memory && mode === GLOOMY) return;
  // The robot's own shift applies only with memory; without it, the same clip at the same time
  // gives the same habit.
  const s = memory ? seed + moment.idleSeed : seed;
  // With t = 17 and s = 0.3, 17.3 / 7.3 gives slot 2 and u = 2.7, so a habit is playing; at t =
  // 20, u is 5.7 and he rests.
  const slot = floor((t + s) / SLOT);
  const u = t + s - SLOT * slot;
  // The pick comes before the time test below, so memory is already set in the first frame of a
  // slot. MICRO has two nulls among ten entries, so about one slot in five stays empty.
  const habit = memory ? remembered(memory, c, slot, s, mode) : MICRO[floor(hash(3.7 * slot + s) * MICRO.length)];
  if (!habit || u < 1.2 || u > (memory ? 4.8 : 4.6)) return;
  microDo(P, c, t, slot, u, habit, mode === SEATED);
}

/**
 * Filled by `microDo` just before a habit runs and valid only for that call. It holds the head as
 * it was before the habit moved anything.
 */
const H: HeadPoints = { x: 0, top: 0, eye: 0, mouth: 0, hip: 0, mid: 0, btop: 0 };

/** Plays a habit, `u` seconds into its slot. */
export function microDo(
  P: Pose,
  c: RigConfig,
  t: number,
  slot: number,
  u: number,
  habit: Habit,
  seated: boolean,
): void {
  // These three are full emotes with their own fades. Seated, only the upper body follows them and
  // the legs stay with the clip.
  if (habit === 'stretch' || habit === 'yawn' || habit === 'wipe') {
    layer21(P, c, habit, u - 1.3, t, seated);
    return;
  }
  hd(P, c, H);
  HABITS[habit](P, c, u, slot, seated);
}

type Play = (P: Pose, c: RigConfig, u: number, slot: number, seated: boolean) => void;

/**
 * Habits add to the pose the clip has already written, scaled by windows that rise from 0 and
 * return to it. Expressions, grips and effects cannot blend, so they mostly switch once a window
 * is well open.
 */
const HABITS: Record<Exclude<Habit, 'stretch' | 'yawn' | 'wipe'>, Play> = {
  scan(P, _c, u) {
    const a1 = win(u, 1.3, 2.6, 0.22);
    const a2 = win(u, 2.8, 4.2, 0.22);
    P.hdx += 0.7 * a2 - 0.8 * a1;
    P.bx += 0.4 * a2 - 0.4 * a1;
    // Back first, then ahead: the first window pulls the turn to 0.05, the second to 0.7.
    P.turn = lerp(lerp(P.turn, 0.05, a1), 0.7, a2);
    const eye = eyeO(P);
    eye.px = a2 - a1;
    eye.py = -0.2;
    P.ak = 1.3 * win(u, 1.3, 1.6, 0.05);
    if (a1 + a2 > 0.5) P.expr = 'curious';
  },

  antscratch(P, c, u) {
    const a = win(u, 1.3, 3.5, 0.25);
    // The target circles above the head at 15 radians a second, a little over two rounds, which
    // reads as scratching.
    towardN(P, c, H.x + 2.5 + 0.8 * sin(15 * u), H.top - 3 + 0.7 * cos(15 * u), a);
    P.bN = -1;
    P.gripN = 0;
    const eye = eyeO(P);
    eye.py = -0.9 * a;
    eye.px = 0.3 * a;
    if (a <= 0.6) return;
    eye.lidR = 0.6;
    P.ak = 1.4;
    P.expr = 'curious';
    P.hdx -= 0.4;
  },

  sky(P, c, u) {
    const a = win(u, 1.3, 4.3, 0.3);
    P.hdy -= 0.9 * a;
    P.lean -= 0.5 * a;
    const eye = eyeO(P);
    eye.py = -a;
    eye.px = 0.3 * a;
    if (a > 0.5) eye.lid = 0;
    const { ph, wx } = moment.params.env ?? NO_ENV;
    // Falling weather goes before the hour: in daytime rain he holds out a hand instead of shading
    // his eyes. Any other hour than 'day', or none, gets the glimmer.
    if (FALLING.test(wx ?? '')) {
      towardN(P, c, 6, H.mid - 1, a);
      P.bN = -1;
      P.gripN = 0;
      if (a > 0.7) P.expr = 'curious';
    } else if (ph === 'day') {
      towardN(P, c, H.x + 5, H.eye - 2, a);
      P.bN = -1;
      P.gripN = 0;
    } else if (a > 0.6) {
      effect2(P, 'glimmer', u);
    }
  },

  clock(P, _c, u) {
    const a = win(u, 1.3, 3.4, 0.2);
    const n = win(u, 3.4, 4, 0.12);
    // The clock's side is told as the screen shows it, the pose knows only before and behind him.
    const side = moment.params.env?.cd;
    // With `cd` = 3 while he faces left, s is −1 and he looks behind him. A missing or zero side
    // also means behind.
    const s = side ? Math.sign(side) * moment.facing : -1;
    P.hdx += 0.7 * s * a;
    if (s < 0) P.turn = lerp(P.turn, 0.05, a);
    const eye = eyeO(P);
    eye.px = s * a;
    eye.py = -0.7 * a;
    P.ak = 1.2 * win(u, 1.3, 1.55, 0.05);
    P.hdy += 0.9 * n;
    if (n > 0.4) {
      P.expr = 'smile';
      eye.py = 0.5;
    }
  },

  rock(P, c, u) {
    const a = win(u, 1.3, 4.5, 0.3);
    // One swing takes 1.6 s, so the window of 3.2 s holds exactly two and he starts and ends
    // level. At u = 1.7 the sine is 1: the body is highest and the feet are in state 1.
    const r = sin(((u - 1.3) * 2 * PI) / 1.6) * a;
    P.by -= 0.9 * max(0, r);
    P.lean += 0.6 * r;
    P.hdy += 0.3 * r;
    if (r > 0.35) P.fkN = P.fkF = 1;
    else if (r < -0.35) P.fkN = P.fkF = 2;
    P.hNx = lerp(P.hNx, -1.6, a);
    P.hFx = lerp(P.hFx, -0.4, a);
    P.hNy = lerp(P.hNy, 4.2, a);
    P.hFy = lerp(P.hFy, 4.2, a);
    eyeO(P).py = -0.5 * a;
    if (a > 0.6 && c.mood > 0.2) P.expr = 'smile';
  },

  cap(P, c, u) {
    const a = win(u, 1.3, 2.9, 0.3);
    const g = win(u, 1.75, 2.45, 0.12);
    towardN(P, c, H.x + 4, H.top - 0.5, a);
    P.bN = -1;
    P.gripN = 1;
    // 2.1 is the middle of the window of `g`: the cap goes out sideways and up, then snaps back
    // sideways while still lifted and settles.
    P.capx = u < 2.1 ? g : 0;
    P.capy = -g;
    if (g > 0.3) eyeO(P).py = -0.8;
  },

  glance(P, _c, u, slot) {
    const a = win(u, 1.3, 2.6, 0.08);
    // Hashed from the slot, so the side holds for the whole glance instead of changing with each
    // frame.
    const s = hash(slot + 11) < 0.5 ? -1 : 1;
    P.hdx += 0.6 * s * a;
    if (s < 0) P.turn = lerp(P.turn, 0.05, a);
    const eye = eyeO(P);
    eye.px = s * a;
    eye.py = -0.3 * a;
    P.ak = 1.4 * win(u, 1.3, 1.6, 0.05);
    // A short blink as the eyes jump.
    if (a > 0.3 && u < 1.42) eye.lid = 1;
  },

  hum(P, _c, u) {
    const a = win(u, 1.3, 4.4, 0.3);
    P.hdx += 0.6 * sin(2 * PI * u) * a;
    if (a <= 0.5) return;
    P.expr = 'joy';
    P.mouth = 't1';
    effect2(P, 'notes', u);
  },

  hand(P, c, u) {
    const a = win(u, 1.3, 3.2, 0.25);
    towardN(P, c, H.x + 5, H.eye + 2.5, a);
    P.bN = -1;
    P.gripN = u > 2 && u < 2.6 ? 1 : 0;
    const eye = eyeO(P);
    eye.px = 0.8 * a;
    eye.py = 0.6 * a;
    if (a > 0.6) P.expr = 'curious';
  },

  tap(P, c, u, _slot, seated) {
    if (!seated && c.legs === 'legs') {
      // Each beat lasts 0.42 s, of which the foot is up for about 0.15 s. Beats end at 3.6 s,
      // before the foot slides home.
      const down = fr(u / 0.42) < 0.35 && u < 3.6 ? 1 : 0;
      // The foot slides out and back once, instead of jumping to its place.
      const out = win(u, 1.2, 4, 0.15);
      P.fNy -= down;
      P.fNx += 0.8 * out;
      if (down) P.fkN = 2;
      P.hdy += 0.4 * down;
      towardF(P, c, -1, c.hip + P.by - 2, out);
    } else {
      // A seated robot gives tapping no weight, but one without memory can still draw it from
      // MICRO; he then jiggles his body, as do those without legs.
      P.bx += 0.4 * sin(9 * u) * win(u, 1.3, 3.6, 0.2);
    }
    eyeO(P).py = -0.4;
  },

  dust(P, c, u) {
    const a = win(u, 1.3, 2.8, 0.2);
    // The hand brushes between 1 and 4 across the middle of the body.
    towardN(P, c, 2.5 + 1.5 * sin(14 * u), bodyMid(P, c), a);
    P.gripN = 0;
    if (a <= 0.3) return;
    eyeO(P).py = 1;
    // This effect is given its progress as a share from 0 to 1, unlike the notes and the glimmer,
    // which get seconds.
    effect2(P, 'specks', seg01(u, 1.4, 2.8));
  },

  ant(P, _c, u) {
    const w = win(u, 1.3, 2.4, 0.2);
    P.ak = 1.2 * w;
    eyeO(P).py = -w;
  },
};
