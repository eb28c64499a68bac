// The pose record: where hips, feet, hands and head go, what the face shows and what is held; and the limbs' arithmetic.
import type { ActorState } from '../state';
import { clamp } from '../tones';
import type { HabitId, PersonClip } from './vocabulary';

export type Eyes = 'open' | 'closed' | 'happy' | 'wide' | 'sad' | 'half' | 'up' | 'down' | 'blink';
export type Mouth = 'n' | 'smile' | 'laugh' | 'o' | 'frown' | 'side' | 'flat' | 'open' | 'yawn' | 'chew';
export type Brow = 'up' | 'sad' | 'think' | 'angry';
export type HandProp = 'phone' | 'camera' | 'book' | 'fan' | 'watch' | 'coin' | 'bento' | 'knit' | 'cup' | 'cloth';
export type Point = [x: number, y: number];
/** Place, lift (negative is up) and shoe: 0 flat, 1 heel up, 2 toe up. */
export type Foot = [x: number, lift: number, shoe: number];

export interface Pose {
  /** Lowers the hips. */
  by: number;
  /** Shoulders forward, in pixels. */
  lean: number;
  hx: number;
  /** Torso bent forward, in 1.05 radians. */
  bend: number;
  breath: number;
  /** The near hand is busy: nothing else is drawn in it. */
  nb: boolean;
  /** Seat height when seated. */
  sit: number | null;
  fN: Foot;
  fF: Foot;
  /** Hands, from their shoulder joints. */
  hN: Point;
  hF: Point;
  /** Which way each hand turns: 1 forward, −1 back. */
  eN: number;
  eF: number;
  hd: Point;
  eyes: Eyes;
  mouth: Mouth;
  brow: Brow | null;
  blush: number;
  hold: 'box' | 'umb' | null;
  /** How far a held umbrella is open: 0 furled, 1 open, a little more while it snaps open. */
  uk: number;
  /** Swing of hair and hems. */
  sway: number;
  /** −1: looks back. */
  look: number;
  /** Crank angle while cycling. */
  bike: { a: number } | null;
  shop: { k: number } | null;
  broom: { tx: number; k: number } | null;
  /** A parcel in the near hand. */
  item: 'goods' | null;
  prop: HandProp | null;
  /** The prop's own frame. */
  pf: number;
  /** Letters of sleep above the head. */
  zz: number;
  blinkF: boolean;
}

/** What the drawing state knows of the moment; everything in it changes the picture. */
export interface PoseFlags {
  blink: boolean;
  /** Looks back now. */
  look: boolean;
  /** Carries something and stands. */
  still: boolean;
  seat: number | null;
  beh: HabitId | null;
  /** A seated or a shopkeeper's act, or the greeting of somebody who stands under his umbrella. */
  act: string | null;
  expr: ExprId | null;
  tr: PersonClip | null;
  trf: number;
  /** What the person reacts to is behind. */
  rb: boolean;
  watch: boolean;
}

/** Of somebody who just stands there. */
export const newFlags = (): PoseFlags => ({
  blink: false,
  look: false,
  still: false,
  seat: null,
  beh: null,
  act: null,
  expr: null,
  tr: null,
  trf: 0,
  rb: false,
  watch: false,
});

export const newPose = (): Pose => ({
  by: 0,
  lean: 0,
  hx: 0,
  bend: 0,
  breath: 0,
  nb: false,
  sit: null,
  fN: [0, 0, 0],
  fF: [-2, 0, 0],
  hN: [0, 0],
  hF: [0, 0],
  eN: 1,
  eF: 1,
  hd: [0, 0],
  eyes: 'open',
  mouth: 'n',
  brow: null,
  blush: 0,
  hold: null,
  uk: 1,
  sway: 0,
  look: 0,
  bike: null,
  shop: null,
  broom: null,
  item: null,
  prop: null,
  pf: 0,
  zz: 0,
  blinkF: false,
});

const FACES = {
  neutral: {},
  smile: { mouth: 'smile', blush: 1 },
  laugh: { eyes: 'happy', mouth: 'laugh', blush: 1 },
  surprised: { eyes: 'wide', brow: 'up', mouth: 'o' },
  sad: { eyes: 'sad', brow: 'sad', mouth: 'frown' },
  sleepy: { eyes: 'half', mouth: 'n' },
  thinking: { eyes: 'up', brow: 'think', mouth: 'side' },
  shy: { eyes: 'down', mouth: 'smile', blush: 2 },
  angry: { brow: 'angry', mouth: 'flat' },
} as const satisfies Record<string, Partial<Pose>>;

export type ExprId = keyof typeof FACES;
export const EXPRS = Object.keys(FACES) as ExprId[];

const ALIASES: Record<string, readonly string[]> = {
  smile: ['happy', 'proud', 'nod'],
  laugh: ['joy', 'lol'],
  surprised: ['wow', 'surprise', 'startle'],
  sad: ['cry', 'worry'],
  sleepy: ['tired', 'yawn', 'sleep'],
  thinking: ['think', 'hmm'],
  shy: ['blush'],
  angry: ['mad'],
  neutral: ['none', 'calm'],
};
const byName = new Map(EXPRS.flatMap((id) => [id, ...ALIASES[id]].map((name): [string, ExprId] => [name, id])));

/** The expression that a caller means: an id, an alias, or a record with such an id. */
export function exprOf(value: ActorState['expr']): ExprId | null {
  const name = value && typeof value === 'object' ? value.id : value;
  return byName.get(name ?? '') ?? null;
}

export function faceOf(pose: Pose, expr: ExprId | null): void {
  if (expr) Object.assign(pose, FACES[expr]);
}

const joint: Point = [0, 0];

/** The joint of a limb with bones a and b. `bend` 1 puts it forward of the line, −1 behind. One record for all calls. */
export function ik(x0: number, y0: number, x1: number, y1: number, a: number, b: number, bend: number): Point {
  const dx = x1 - x0;
  const dy = y1 - y0;
  const d = Math.sqrt(dx * dx + dy * dy);
  if (d < 0.01 || d >= a + b - 0.01) {
    const k = d < 0.01 ? 0.5 : a / (a + b);
    joint[0] = x0 + dx * k;
    joint[1] = y0 + dy * k;
  } else {
    const angle = Math.atan2(dy, dx) - bend * Math.acos(clamp((a * a + d * d - b * b) / (2 * a * d), -1, 1));
    joint[0] = x0 + a * Math.cos(angle);
    joint[1] = y0 + a * Math.sin(angle);
  }
  return joint;
}

const step = { x: 0, y: 0, k: 0 };

/** A foot at frame k, or between frames, of an n-frame cycle with S frames on the ground. One record for all calls. */
export function gait(k: number, n: number, v: number, S: number): Readonly<typeof step> {
  const reach = (v * (S - 1)) / 2;
  if (k <= S - 1) {
    step.x = reach - v * k;
    step.y = 0;
    step.k = k === 0 ? 2 : k === S - 1 ? 1 : 0;
  } else {
    const u = (k - S + 1) / (n - S + 1);
    step.x = -reach + 2 * reach * u;
    step.y = Math.sin(Math.PI * u);
    step.k = u < 0.4 ? 1 : 0;
  }
  return step;
}
