// The limbs of the small robot sprite with what his hands hold, and the colours and record that all its steps share.
import { line, P, R } from '../pixels';
import type { Ctx } from '../surface';

export interface RobotSpriteOptions {
  arms?: string;
  legs?: string;
  /** How many patches of rust, 0 to 9. */
  rn?: number;
  bob?: number;
  /**
   * Sinks the head towards the body; from 1 on it covers the row of the neck.
   */
  sag?: number;
  head?: number;
  legF?: number;
  armPose?: string;
  /**
   * Frame of the arms, read differently by each pose: swing looks for 1 and 3, sweep takes it
   * modulo 3, wave and punch only ask whether it is 0.
   */
  armF?: number;
  eyes?: string;
  mouth?: string;
  paint?: string | null;
  scarf?: boolean;
  antenna?: string;
  /** Worn things: on the head, around the neck, on the back, as a badge. */
  wh?: string | null;
  wn?: string | null;
  wb?: string | null;
  wg?: string | null;
}

export const RC = {
  body: '#5f9d8d',
  bodyL: '#8cc5b2',
  bodyD: '#3f6f67',
  bodyDD: '#2c4f4a',
  face: '#202a38',
  faceL: '#303c50',
  cream: '#f0e4c4',
  creamD: '#c8b890',
  wood: '#a8743e',
  woodD: '#6e4a26',
  straw: '#e8c66a',
  strawD: '#b08a3a',
  cap: '#2a3866',
  capL: '#4a5ea6',
  capD: '#1a2244',
  brim: '#10162c',
  gold: '#f2c450',
  goldD: '#b8862a',
  eye: '#ffd45e',
  eyeD: '#e2962c',
  eyeL: '#fffbe0',
  eyeOff: '#4a4436',
  blush: '#ff8a9a',
  rust: '#a8562c',
  rustD: '#6e3418',
  rustL: '#d48c4c',
  red: '#e8484a',
  redL: '#ffa090',
  ink: '#16131e',
  metal: '#9aa0a8',
  metalL: '#d0d4da',
  metalD: '#5e626c',
  glass: '#fff2b0',
  scarf: '#d8343e',
  scarfD: '#9a1e2a',
} as const;

/** Base, lit edge, shaded edge, darkest. */
export interface Shades {
  b: string;
  L: string;
  D: string;
  DD: string;
}

/** Everything that the steps of one drawing share. */
export interface Stage {
  ctx: Ctx;
  o: RobotSpriteOptions;
  col: Shades;
  /** Top of the body. */
  y0: number;
  /** Top left of the head. */
  hx: number;
  hy: number;
}

/**
 * The wheel reaches two pixels from its centre each way. Centred on row 31 it ends on row 33, the
 * ground.
 */
function wheel(ctx: Ctx, cx: number, cy: number, phase: number): void {
  R(ctx, cx - 1, cy - 2, 3, 5, RC.ink);
  R(ctx, cx - 2, cy - 1, 5, 3, RC.ink);
  R(ctx, cx - 1, cy - 1, 3, 3, RC.metalD);
  P(ctx, cx, cy, RC.metalL);
  const [dx, dy] = [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ][phase % 4];
  P(ctx, cx + dx, cy + dy, RC.metal);
}

/**
 * Wheels and springs return early, and any other word gets the walking legs. The legs end on row
 * 33 unless a walking foot is lifted.
 */
export function paintLegs({ ctx, o }: Stage): void {
  const f = o.legF ?? 0;
  if (o.legs === 'wheels') {
    R(ctx, 8, 28, 8, 2, RC.metalD);
    R(ctx, 8, 28, 8, 1, RC.metal);
    wheel(ctx, 9, 31, f);
    wheel(ctx, 15, 31, f + 1);
    return;
  }
  if (o.legs === 'springs') {
    // Odd frames are squashed. The springs' feet stay on rows 32 and 33 in both.
    const squash = f % 2;
    for (const x of [9, 14]) {
      for (let i = 0; i < 3 - squash; i++) R(ctx, x, 29 + squash + i, 3, 1, i % 2 ? RC.metalD : RC.metalL);
      // Squashed coils must not let go of a body that stays up.
      if (squash) R(ctx, x, 29, 3, 1, RC.metalD);
      R(ctx, x - 1, 32, 5, 2, RC.ink);
      R(ctx, x - 1, 32, 5, 1, RC.metalD);
    }
    return;
  }
  for (const [x, foot, lifted] of [
    [9, 8, f === 1],
    [13, 13, f === 3],
  ] as const) {
    const lift = lifted ? 2 : 0;
    const step = lifted ? 1 : 0;
    // Always starts under the body on row 29; only its length changes, 3 rows standing and 1
    // lifted.
    R(ctx, x, 29, 2, 3 - lift, RC.metalD);
    P(ctx, x, 29, RC.metal);
    R(ctx, foot + step, 32 - lift, 4, 2, RC.ink);
    R(ctx, foot + step + 1, 32 - lift, 2, 1, RC.faceL);
  }
}

function hand(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y, 2, 2, RC.metal);
  P(ctx, x + 1, y + 1, RC.metalD);
}

type Side = 'back' | 'front';

/**
 * The back arm hangs at columns 5 and 6, the front one at 17 and 18, right beside the body's 7 to
 * 16. The front sleeve takes the shaded colour.
 */
function lowered({ ctx, y0 }: Stage, col: Shades, side: Side, by = 0, shorter = 0, holds = false): void {
  const x = side === 'back' ? 5 : 17;
  const top = y0 + 1 + by;
  R(ctx, x, top, 2, 5 - shorter, side === 'back' ? col.b : col.D);
  P(ctx, x, top, col.L);
  if (!holds) hand(ctx, x, top + 5 - shorter);
}

/**
 * The sleeve reaches from y0 - 5 down to the shoulder row y0, with the hand on the two rows above
 * it.
 */
function raised({ ctx, y0 }: Stage, col: Shades, side: Side, by = 0): void {
  const x = (side === 'back' ? 4 : 18) + by;
  R(ctx, x, y0 - 5, 2, 6, side === 'back' ? col.b : col.D);
  P(ctx, x, y0 - 5, col.L);
  hand(ctx, x, y0 - 7);
  P(ctx, x, y0 - 7, RC.metalL);
}

/**
 * Draws its own fists instead of calling hand for them, except for the back arm of the stretched
 * picture, which is an ordinary lowered one.
 */
function punch(s: Stage, col: Shades): void {
  const { ctx, o, y0 } = s;
  if (o.armF) {
    lowered(s, col, 'back');
    R(ctx, 17, y0 + 2, 5, 2, col.D);
    R(ctx, 17, y0 + 2, 5, 1, col.b);
    R(ctx, 21, y0 + 1, 3, 3, RC.metalL);
    R(ctx, 21, y0 + 3, 3, 1, RC.metal);
    return;
  }
  R(ctx, 4, y0 - 2, 2, 4, col.b);
  R(ctx, 4, y0 - 4, 3, 2, RC.metalL);
  P(ctx, 6, y0 - 3, RC.metalD);
  R(ctx, 16, y0 + 3, 3, 2, col.D);
  R(ctx, 15, y0 + 1, 3, 3, RC.metalL);
  R(ctx, 15, y0 + 3, 3, 1, RC.metal);
}

/** A broom's head: the binding on its first row, the tips on its last. */
function straws(ctx: Ctx, cx: number, top: number, rows: readonly number[]): void {
  rows.forEach((half, i) => {
    for (let x = cx - half; x <= cx + half; x++) {
      const tip = i === rows.length - 1 && (x - cx) % 2 !== 0;
      // The binding comes first in the test, so its row stays one colour. In the rows between, a
      // remainder of 2 happens only right of the middle: offset 2 is dark, while -1 gives -1 and
      // stays light.
      P(ctx, x, top + i, i === 0 ? RC.woodD : tip || (x - cx) % 3 === 2 ? RC.strawD : RC.straw);
    }
  });
}

/**
 * Draws arms and broom together whatever arms says, so paintHeld has to leave the broom out for
 * this pose. The grip is painted last, over the stick.
 */
function sweep(s: Stage, col: Shades): void {
  const { ctx, y0 } = s;
  const foot = 14 + 4 * ((s.o.armF ?? 0) % 3);
  lowered(s, col, 'back');
  line(ctx, 20, y0 - 4, foot, 29, RC.wood);
  straws(ctx, foot, 29, [1, 2, 3, 3]);
  R(ctx, 17, y0 + 1, 2, 3, col.D);
  // For armF 0 the foot is at 14: 20 - 1.8 + 0.5 is 18.7, floored to 18, less one is 17.
  hand(ctx, Math.floor(20 + 0.3 * (foot - 20) + 0.5) - 1, y0 + 2);
}

/**
 * Punch, sweep and up handle both arms and return. The rest share the lowered back arm, and wave
 * then raises the front one. An unknown pose looks like down.
 */
export function paintArms(s: Stage) {
  const { o } = s;
  // Keeps the darkest shade of the paint and replaces the other three.
  const col = o.wb === 'happi' ? { ...s.col, b: '#d8343e', L: '#ff6a5a', D: '#a8202a' } : s.col;
  const pose = o.armPose ?? 'down';
  const f = o.armF ?? 0;
  if (pose === 'punch') return punch(s, col);
  if (pose === 'sweep') return sweep(s, col);
  if (pose === 'up') {
    raised(s, col, 'back');
    return raised(s, col, 'front');
  }
  const by = pose === 'limp' ? 1 : 0;
  lowered(s, col, 'back', by, pose === 'swing' && f === 3 ? 1 : 0);
  if (pose === 'wave') return raised(s, col, 'front', f ? 1 : 0);
  // Only the broom suppresses the hand here; a lantern hangs below the ordinary one.
  lowered(s, col, 'front', by, pose === 'swing' && f === 1 ? 1 : 0, o.arms === 'broom');
}

/**
 * Must follow paintArms and agree with it on the poses, because the hand left out there for a
 * broom is drawn here. An unset pose counts as lowered.
 */
export function paintHeld({ ctx, o, y0 }: Stage): void {
  const pose = o.armPose;
  if (pose === 'up' || pose === 'punch') return;
  const by = pose === 'limp' ? 1 : 0;
  if (o.arms === 'broom' && pose !== 'sweep') {
    // Nineteen rows from y0 - 6, so with y0 20 the stick ends on row 32, the last row of the
    // straws painted over it.
    R(ctx, 20, y0 - 6, 1, 19, RC.wood);
    straws(ctx, 20, 28, [1, 2, 2, 3, 3]);
    // A waving hand has let go of it.
    if (pose !== 'wave') hand(ctx, 19, y0 + 5 + by);
  } else if (o.arms === 'lantern') {
    const y = y0 + 8 + by;
    R(ctx, 19, y - 1, 2, 1, RC.ink);
    R(ctx, 18, y, 4, 5, RC.metalD);
    // The glass leaves the first and last of the lantern's five rows as its metal frame.
    R(ctx, 18, y + 1, 4, 3, RC.glass);
    P(ctx, 18, y + 1, '#ffffff');
    P(ctx, 20, y + 2, RC.eye);
    P(ctx, 20, y + 3, RC.eyeD);
  }
}
