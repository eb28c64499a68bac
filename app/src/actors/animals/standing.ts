// Those on four legs as they stand, walk, gallop, feed and stretch.
import { oval, P, R, seg } from '../kit';
import { gait } from '../person/pose';
import { dk, mix, round } from '../tones';
import { type Beast, type Face, quadHead } from './head';
import { qLeg, quadTail } from './limbs';
import { shades } from './quadrupeds';

export interface Stance {
  anim: 'walk' | 'run' | 'idle' | 'look' | 'eat';
  /** The frame; between two frames a walk has pixels of its own. */
  f: number;
  /**
   * Passed on to the tail: 1 is up, −1 is down.
   */
  swing: number;
  /** How far the chest sinks in a stretch. */
  drop: number;
  panting: boolean;
  /** How much higher the head is held. */
  up: number;
  twitch: boolean;
}

/**
 * An offset in pixels; a lifted foot has a negative y.
 */
type Foot = [x: number, y: number];
/** Where the four feet are, from their hips and shoulders. */
interface Feet {
  nearHind: Foot;
  nearFront: Foot;
  farHind: Foot;
  farFront: Foot;
}

/**
 * Takes the frame unrounded, so a walk can be drawn between two frames.
 */
function walking(f: number, v: number, lift: number): Feet {
  const foot = (phase: number): Foot => {
    const { x, y } = gait((f + phase) % 8, 8, v, 5);
    return [round(x), -round(y * lift)];
  };
  // The feet are two frames apart in the cycle of eight, so they take turns instead of moving in
  // pairs.
  return { nearHind: foot(0), nearFront: foot(6), farHind: foot(4), farFront: foot(2) };
}

/**
 * Offset forward and height of the foot for each of the six gallop steps; the height is positive
 * here and is turned round in `galloping`.
 */
const GALLOP_FRONT: readonly Foot[] = [
  [2, 0],
  [3, 0],
  [4, 1],
  [1, 2],
  [-1, 1],
  [0, 0],
];
const GALLOP_HIND: readonly Foot[] = [
  [-2, 1],
  [-4, 0],
  [-3, 0],
  [0, 0],
  [2, 1],
  [1, 2],
];
const GALLOP_BOB = [0, -1, -1, 0, 1, 0];

function galloping(k: number, g: number): Feet {
  // The far legs are one step ahead of the near ones, so the pairs don't hide each other. At k = 5
  // they wrap to step 0. Short-legged kinds use g = 0.7, which makes a reach of 4 into 3.
  const foot = (way: readonly Foot[], step: number): Foot => {
    const [x, lift] = way[step % 6];
    return [round(x * g), -round(lift * g)];
  };
  return {
    nearHind: foot(GALLOP_HIND, k),
    nearFront: foot(GALLOP_FRONT, k),
    farHind: foot(GALLOP_HIND, k + 1),
    farFront: foot(GALLOP_FRONT, k + 1),
  };
}

/** The body's box, how much lower the head is held than the body, and where the feet are. */
interface Build {
  left: number;
  top: number;
  Lb: number;
  dip: number;
  feet: Feet;
}

function build({ q }: Beast, { anim, f, drop }: Stance): Build {
  const { L, H, leg, v } = q;
  // The tables need whole frames; `walking` gets `f` as it is.
  const whole = Math.floor(f);
  const still = (reach: number): Feet => ({
    nearHind: [0, 0],
    nearFront: [reach, 0],
    farHind: [0, 0],
    farFront: [reach, 0],
  });
  let [bob, longer, dip] = [0, 0, 0];
  let feet: Feet;
  if (anim === 'walk') {
    // The head nods on frames 2 and 6 of a walk. With legs longer than 2 the body sinks too, while
    // tanuki and boar just nod.
    dip = whole % 4 === 2 ? 1 : 0;
    if (leg > 2) bob = dip;
    feet = walking(f, v, leg > 3 ? 2 : 1);
  } else if (anim === 'run') {
    const k = whole % 6;
    bob = GALLOP_BOB[k];
    // In the air the body is a pixel longer, and when it sinks a pixel shorter.
    longer = -bob;
    feet = galloping(k, leg > 3 ? 1 : 0.7);
  } else feet = still(drop > 1 ? 2 : drop);
  const Lb = L + longer;
  // The body ends right above the legs: a fox has its top at −3 − 4 + 1 = −6, fills rows −6 to −3
  // and leaves −2 to 0 for the legs.
  return { left: -(Lb >> 1), top: -leg - H + 1 + bob, Lb, dip, feet };
}

function body({ id, q, coat }: Beast, { left, top, Lb }: Build): void {
  // Over a deer's long legs a pale belly is lost against stone, and half the body with it.
  const under = id === 'deer' ? mix(coat.belly, coat.base, 0.4) : coat.belly;
  // The pale colour stops short of the rump, so the hind quarters keep the coat's own shades.
  const belly = (nx: number, ny: number) => (ny > 0.45 && nx > -0.6 ? under : undefined);
  oval(left, top, Lb, q.H, shades(coat), belly);
}

/** The back of a long stretch: the chest sinks toward the paws, the rump stays up. */
function stretched({ q, coat }: Beast, { left, top, Lb }: Build, drop: number): void {
  for (let i = 0; i < Lb; i++) {
    const nx = ((i + 0.5) / Lb) * 2 - 1;
    // Runs from 0 at the rump to 1 at the chest. Squared below, it keeps the rear nearly level:
    // with a drop of 3 the middle of the back sinks by 0.75 and the chest by the full 3.
    const u = i / (Lb - 1);
    const half = (q.H / 2) * Math.sqrt(Math.max(0.12, 1 - 0.92 * nx * nx));
    const middle = top + q.H / 2 + drop * u * u - (drop === 3 && u < 0.3 ? 1 : 0);
    const y = round(middle - half);
    // At least two rows, so that the light back and the belly don't fall on the same pixel.
    const rows = Math.max(2, round(middle + half) - y);
    R(left + i, y, 1, rows, coat.base);
    P(left + i, y, coat.light);
    P(left + i, y + rows - 1, nx > -0.6 ? coat.belly : coat.dark);
  }
}

const SPOTS = [
  [3, 1],
  [5, 2],
  [7, 1],
  [9, 2],
  [4, 3],
] as const;

/**
 * Placed from the body's left and top, so the markings ride along with each bob. A patch goes
 * before stripes: a coat with both shows the patch here.
 */
function markings({ id, coat }: Beast, { left, top, Lb }: Build): void {
  if (coat.spots) for (const [x, y] of SPOTS) P(left + x, top + y, coat.spots);
  if (coat.patch) {
    R(left + 3, top, 3, 2, coat.patch);
    P(left + 1, top + 1, '#3a3440');
    P(left + 2, top + 1, '#3a3440');
  } else if (coat.stripes) {
    for (const x of [2, 4, 6]) P(left + x, top, coat.stripes);
    P(left + 3, top + 1, coat.stripes);
  }
  if (id !== 'boar') return;
  // Bristles on every second column, one row above the back.
  for (let x = 2; x < Lb - 1; x += 2) P(left + x, top - 1, coat.dark);
  P(left + 4, top + 2, coat.light);
  P(left + 7, top + 2, coat.light);
}

function legs(beast: Beast, { top, feet }: Build, near: boolean): void {
  const { q, coat } = beast;
  // The legs begin inside the body, on its second lowest row. This point moves with the bob but
  // the feet don't, so the knees take up the difference.
  const y = top + q.H - 2;
  // The far legs stand one pixel further back and are darker, so they can be told from the near
  // ones.
  const back = near ? 0 : 1;
  const hip = -(q.L >> 1) + 2 - back;
  const shoulder = (q.L >> 1) - 2 - back;
  const hind = near ? feet.nearHind : feet.farHind;
  const front = near ? feet.nearFront : feet.farFront;
  const foot = near ? (coat.socks ?? coat.feet) : dk(coat.feet, 0.2);
  qLeg(beast, hip, y, hip + hind[0], hind[1], -1, near ? coat.base : coat.dark, foot);
  qLeg(beast, shoulder, y, shoulder + front[0], front[1], 1, near ? coat.light : coat.dark, foot);
  // One more pixel of sock above the foot, on the near legs.
  if (!near || !coat.socks) return;
  P(hip + hind[0], hind[1] - 1, coat.socks);
  P(shoulder + front[0], front[1] - 1, coat.socks);
}

function headOf(beast: Beast, b: Build, s: Stance): void {
  const { id, q, coat } = beast;
  const { anim, drop } = s;
  const k = Math.floor(s.f) % 8;
  const front = anim === 'look' && k >= 2 && k <= 5;
  const face: Face = {
    front,
    twitch: s.twitch || (anim === 'idle' && (k === 5 || (id === 'deer' && k === 2))),
    shut: (anim === 'idle' && k === 7) || drop === 3,
    mouth: s.panting || (drop === 3 && id !== 'cat'),
  };
  let x = b.left + b.Lb - 3;
  let y = b.top - q.neck - q.hh + 2 + b.dip - s.up;
  if (anim === 'run') {
    x++;
    y++;
  } else if (anim === 'eat') {
    // Chews on 1, 3, 4, 5 and 7; on 7 the head comes up for a look around, on the others it is
    // down at the ground.
    face.mouth = k === 7 || k === 4 || k % 2 === 1;
    if (k === 7) {
      x++;
      y = b.top - (q.neck >> 1) - 1;
    } else {
      x += 2;
      // Puts the head's lowest row on the ground: with hh = 3 it starts at −2 and ends at 0.
      y = 1 - q.hh;
      face.shut = k === 2;
    }
  } else if (front) x--;
  // The head goes forward and down with the chest: a drop of 1, 2 or 3 lowers it by 1, 3 or 4.
  if (drop) {
    x += drop > 1 ? 2 : 1;
    y += drop > 1 ? drop + 1 : drop;
  }
  // Where the neck leaves the body; it has to sink with the chest in a deep stretch.
  const [nx, ny] = [b.left + b.Lb - 3, b.top + 1 + (drop > 1 ? drop - 1 : 0)];
  if (anim === 'eat' && k !== 7) {
    // Reaches down before the legs and not along them.
    seg(nx + 1, ny, x + 2, y, 2, coat.base);
    seg(nx, ny + 2, x + 1, y, 1, coat.dark);
  } else if (q.neck > 0 || anim === 'eat') {
    seg(nx, ny, x + 1, y + q.hh - 1, 2, coat.base);
    if (q.neck > 0) P(nx + 2, ny, coat.light);
  }
  quadHead(beast, x, y, face);
}

/**
 * Paints from far to near, as later strokes cover earlier ones: far legs, tail, body, markings,
 * near legs, head. `build` comes first because the other steps share its box, so a bob moves them
 * together.
 */
export function standing(beast: Beast, s: Stance): void {
  const b = build(beast, s);
  legs(beast, b, false);
  quadTail(beast, b.left, b.top, s.swing);
  if (s.drop) stretched(beast, b, s.drop);
  else body(beast, b);
  markings(beast, b);
  legs(beast, b, true);
  headOf(beast, b, s);
}
