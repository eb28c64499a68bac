// The robot as one small sprite, for the share cards and wherever the jointed robot can't be drawn, and its crayon doodle.
import { QM } from '../core/qm';
import { get, mix, mk } from './kit';
import { line, map, outlined, P, R } from './pixels';
import { accessory, paintBadge, paintHeadItem, paintNeckItem } from './small-robot-wear';
import type { Ctx } from './surface';

/**
 * Every field may be left out. A word that no painter knows falls through to a plain look: walking
 * legs, lowered arms, a flat mouth, a lit antenna. An unknown eyes value draws no eyes at all.
 */
export interface RobotSpriteOptions {
  arms?: string;
  legs?: string;
  /** How many patches of rust, 0 to 9. */
  rn?: number;
  /**
   * Rows that body and head move down together. The legs ignore it, so the feet stay on the
   * ground.
   */
  bob?: number;
  /**
   * Further rows that the head alone sinks, added to bob.
   */
  sag?: number;
  head?: number;
  /**
   * Frame of the leg cycle. Walking legs lift only on 1 and 3 and don't wrap it, springs take it
   * modulo 2, wheels modulo 4.
   */
  legF?: number;
  armPose?: string;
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

export interface Worn {
  head?: string | null;
  neck?: string | null;
  back?: string | null;
  badge?: string | null;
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
interface Shades {
  b: string;
  L: string;
  D: string;
  DD: string;
}

/**
 * Body, arms and head all take their colours from these four shades, so one paint name recolours
 * them together. A missing paint table, an unknown name and 'rust' all end at RC.body. The
 * own-property test keeps an inherited name such as 'toString' from passing as a paint.
 */
function bodyShades(paint: string | null | undefined): Shades {
  const paints = (QM.DATA as { paints?: Record<string, string> } | undefined)?.paints;
  const painted = paint && paint !== 'rust' && paints && Object.hasOwn(paints, paint);
  const b = painted ? paints[paint] : RC.body;
  return { b, L: mix(b, '#ffffff', 0.3), D: mix(b, '#10141c', 0.32), DD: mix(b, '#10141c', 0.52) };
}

/** Everything that the steps of one drawing share. */
interface Stage {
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
 * Two crossed ink bars make a 5 × 5 tyre without corners. One bright pixel beside the hub shows
 * the turn: phase 5 gives 5 % 4 = 1, the pixel to the right. The phase must be a whole number from
 * 0 up, since a negative one finds no entry to take apart.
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
 * Uses fixed rows and not y0, so a bobbing body moves while the feet keep to rows 32 and 33. It
 * runs before paintBody, which covers the tops of the legs.
 */
function paintLegs({ ctx, o }: Stage): void {
  const f = o.legF ?? 0;
  if (o.legs === 'wheels') {
    R(ctx, 8, 28, 8, 2, RC.metalD);
    R(ctx, 8, 28, 8, 1, RC.metal);
    wheel(ctx, 9, 31, f);
    // One phase ahead, so the two wheels don't show their bright pixel at the same spot.
    wheel(ctx, 15, 31, f + 1);
    return;
  }
  if (o.legs === 'springs') {
    const squash = f % 2;
    for (const x of [9, 14]) {
      // At rest the coils fill rows 29, 30 and 31. Squashed, only two are drawn, on rows 30 and
      // 31, which leaves row 29 to be filled below.
      for (let i = 0; i < 3 - squash; i++) R(ctx, x, 29 + squash + i, 3, 1, i % 2 ? RC.metalD : RC.metalL);
      // Squashed coils must not let go of a body that stays up.
      if (squash) R(ctx, x, 29, 3, 1, RC.metalD);
      R(ctx, x - 1, 32, 5, 2, RC.ink);
      R(ctx, x - 1, 32, 5, 1, RC.metalD);
    }
    return;
  }
  // Frame 1 lifts the back leg and frame 3 the front one; 0 and 2 stand on both. A lifted leg
  // shrinks from three rows to one, and its foot goes up two rows and forward one column: the back
  // foot moves from column 8, row 32 to column 9, row 30.
  for (const [x, foot, lifted] of [
    [9, 8, f === 1],
    [13, 13, f === 3],
  ] as const) {
    const lift = lifted ? 2 : 0;
    const step = lifted ? 1 : 0;
    R(ctx, x, 29, 2, 3 - lift, RC.metalD);
    P(ctx, x, 29, RC.metal);
    R(ctx, foot + step, 32 - lift, 4, 2, RC.ink);
    R(ctx, foot + step + 1, 32 - lift, 2, 1, RC.faceL);
  }
}

/**
 * Later strokes cover earlier ones: the dark belt on row y0 + 7 runs over both side edges, and the
 * buckle goes on the belt.
 */
function paintBody({ ctx, col, y0 }: Stage): void {
  R(ctx, 7, y0, 10, 9, col.b);
  R(ctx, 7, y0, 10, 1, col.L);
  R(ctx, 7, y0, 1, 8, col.L);
  R(ctx, 16, y0 + 1, 1, 7, col.D);
  R(ctx, 7, y0 + 8, 10, 1, col.DD);
  R(ctx, 9, y0 + 2, 5, 4, RC.cream);
  R(ctx, 9, y0 + 5, 5, 1, RC.creamD);
  P(ctx, 10, y0 + 3, RC.red);
  P(ctx, 12, y0 + 3, '#5fd38a');
  R(ctx, 10, y0 + 4, 3, 1, RC.creamD);
  R(ctx, 14, y0 + 2, 2, 2, RC.gold);
  R(ctx, 7, y0 + 7, 10, 1, col.DD);
  R(ctx, 11, y0 + 7, 2, 1, RC.gold);
}

/** Place, position from the body's top or the head's corner, and whether a light grain sits above. */
const RUST: readonly (readonly ['body' | 'head', number, number, boolean])[] = [
  ['body', 15, 6, false],
  ['head', 11, 7, true],
  ['body', 12, 2, false],
  ['head', 0, 1, true],
  ['body', 9, 1, false],
  ['body', 16, 6, true],
  ['body', 9, 4, false],
  ['body', 10, 6, true],
  ['head', 0, 0, false],
];

/**
 * Takes the first rn entries of the list, so a higher count adds patches and never moves those
 * already there. With rn 2 these are the body patch at 15, 6 and the head patch at 11, 7.
 */
function paintRust({ ctx, o, y0, hx, hy }: Stage): void {
  for (const [place, dx, dy, grain] of RUST.slice(0, o.rn ?? 0)) {
    const [x, y] = place === 'body' ? [dx, y0 + dy] : [hx + dx, hy + dy];
    R(ctx, x, y, 2, 1, RC.rust);
    P(ctx, x, y, RC.rustD);
    if (grain) P(ctx, x + 1, y - 1, RC.rustL);
  }
}

function hand(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y, 2, 2, RC.metal);
  P(ctx, x + 1, y + 1, RC.metalD);
}

type Side = 'back' | 'front';

/**
 * Here by moves the arm down, and shorter takes rows off the sleeve so that the hand comes up with
 * it. Unmoved, with y0 20, the sleeve fills rows 21 to 25 and the hand 26 and 27. With holds set
 * the hand is left to paintHeld, which draws it over the broomstick.
 */
function lowered({ ctx, y0 }: Stage, col: Shades, side: Side, by = 0, shorter = 0, holds = false): void {
  const x = side === 'back' ? 5 : 17;
  const top = y0 + 1 + by;
  R(ctx, x, top, 2, 5 - shorter, side === 'back' ? col.b : col.D);
  P(ctx, x, top, col.L);
  if (!holds) hand(ctx, x, top + 5 - shorter);
}

/**
 * Unlike in lowered, by is a sideways shift here; it makes the wave.
 */
function raised({ ctx, y0 }: Stage, col: Shades, side: Side, by = 0): void {
  const x = (side === 'back' ? 4 : 18) + by;
  R(ctx, x, y0 - 5, 2, 6, side === 'back' ? col.b : col.D);
  P(ctx, x, y0 - 5, col.L);
  hand(ctx, x, y0 - 7);
  P(ctx, x, y0 - 7, RC.metalL);
}

/**
 * Two pictures: armF 0 or unset draws both fists pulled in, any other value the front arm
 * stretched out. The stretched fist fills columns 21 to 23, the last of the sprite, so it can't
 * reach further.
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
  // Each entry is a half width: 3 gives 2 × 3 + 1 = 7 straws around cx.
  rows.forEach((half, i) => {
    for (let x = cx - half; x <= cx + half; x++) {
      // Compared with 0 and not 1, because a remainder keeps its sign: -1 % 2 is -1, and the tips
      // left of the middle would be missed.
      const tip = i === rows.length - 1 && (x - cx) % 2 !== 0;
      P(ctx, x, top + i, i === 0 ? RC.woodD : tip || (x - cx) % 3 === 2 ? RC.strawD : RC.straw);
    }
  });
}

function sweep(s: Stage, col: Shades): void {
  const { ctx, y0 } = s;
  // The broom's foot stands at column 14, 18 or 22 for armF 0, 1 and 2, then starts again.
  const foot = 14 + 4 * ((s.o.armF ?? 0) % 3);
  lowered(s, col, 'back');
  line(ctx, 20, y0 - 4, foot, 29, RC.wood);
  straws(ctx, foot, 29, [1, 2, 3, 3]);
  R(ctx, 17, y0 + 1, 2, 3, col.D);
  // The hand follows the stick sideways: three tenths of the way from column 20 to the foot,
  // rounded, then one column back because a hand is two wide. The three frames give columns 17, 18
  // and 20.
  hand(ctx, Math.floor(20 + 0.3 * (foot - 20) + 0.5) - 1, y0 + 2);
}

function paintArms(s: Stage) {
  const { o } = s;
  // A copy with the coat's colours for the sleeves. Changing s.col itself would also turn the head
  // red, as paintHead reads it later.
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
  // The arms swing in turn: the back one is shortened on frame 3, the front one on frame 1.
  lowered(s, col, 'back', by, pose === 'swing' && f === 3 ? 1 : 0);
  if (pose === 'wave') return raised(s, col, 'front', f ? 1 : 0);
  lowered(s, col, 'front', by, pose === 'swing' && f === 1 ? 1 : 0, o.arms === 'broom');
}

/**
 * Goes over the arms, so the stick passes in front of the sleeve and the gripping hand in front of
 * the stick. The sweeping broom belongs to sweep, and raised or punching arms hold nothing.
 */
function paintHeld({ ctx, o, y0 }: Stage): void {
  const pose = o.armPose;
  if (pose === 'up' || pose === 'punch') return;
  const by = pose === 'limp' ? 1 : 0;
  if (o.arms === 'broom' && pose !== 'sweep') {
    R(ctx, 20, y0 - 6, 1, 19, RC.wood);
    // The broom's head rests on fixed rows 28 to 32, while the stick moves with the body.
    straws(ctx, 20, 28, [1, 2, 2, 3, 3]);
    // A waving hand has let go of it.
    if (pose !== 'wave') hand(ctx, 19, y0 + 5 + by);
  } else if (o.arms === 'lantern') {
    // The hook on the row above meets the lower row of the lowered hand, and by sinks both alike
    // when the arms hang limp.
    const y = y0 + 8 + by;
    R(ctx, 19, y - 1, 2, 1, RC.ink);
    R(ctx, 18, y, 4, 5, RC.metalD);
    R(ctx, 18, y + 1, 4, 3, RC.glass);
    P(ctx, 18, y + 1, '#ffffff');
    P(ctx, 20, y + 2, RC.eye);
    P(ctx, 20, y + 3, RC.eyeD);
  }
}

/**
 * Two overlapping rectangles give a 12 × 9 block without its corners. It is painted after the
 * arms, so it covers what they share with it.
 */
function paintHead({ ctx, col, hx, hy }: Stage): void {
  R(ctx, hx + 1, hy, 10, 9, col.b);
  R(ctx, hx, hy + 1, 12, 7, col.b);
  R(ctx, hx + 1, hy, 10, 1, col.L);
  R(ctx, hx, hy + 1, 1, 7, col.L);
  R(ctx, hx + 11, hy + 1, 1, 7, col.D);
  R(ctx, hx + 1, hy + 8, 10, 1, col.D);
  for (const x of [hx - 1, hx + 12]) {
    R(ctx, x, hy + 3, 1, 3, RC.metalD);
    P(ctx, x, hy + 4, RC.metal);
  }
  R(ctx, hx + 1, hy + 1, 10, 7, RC.face);
  R(ctx, hx + 1, hy + 1, 10, 1, RC.faceL);
  P(ctx, hx + 1, hy + 7, RC.ink);
  P(ctx, hx + 10, hy + 7, RC.ink);
}

/** Eye cells as the back eye sees them; the front eye is the mirror picture. e eye, l light, d dark, o off, x cross. */
const EYES: Readonly<Record<string, readonly string[]>> = {
  open: ['led', 'eee', 'ded'],
  angry: ['ld.', 'eee', 'ded'],
  blink: ['...', 'ddd', '...'],
  closed: ['...', 'd.d', '.d.'],
  happy: ['.l.', 'e.e', 'd.d'],
  sad: ['...', '.ee', 'ede'],
  off: ['xox', 'oxo', 'xox'],
};
const EYE_COLOURS = { e: RC.eye, l: RC.eyeL, d: RC.eyeD, o: RC.eyeOff, x: '#8a3a2a' };

function paintFace({ ctx, o, hx, hy }: Stage): void {
  const kind = o.eyes ?? 'open';
  // An unknown kind becomes an empty picture, which leaves the dark face without eyes.
  const cell = Object.hasOwn(EYES, kind) ? EYES[kind] : [];
  map(ctx, cell, EYE_COLOURS, hx + 2, hy + 2);
  // The light falls from one side: only shapes that look at each other are mirrored.
  const mirrored = kind === 'angry' ? ['.dd', 'eee', 'ded'] : kind === 'sad' ? ['...', 'ee.', 'ede'] : cell;
  map(ctx, mirrored, EYE_COLOURS, hx + 7, hy + 2);

  const two = (y: number, col: string) => R(ctx, hx + 5, hy + y, 2, 1, col);
  const ends = (y: number, left: number, right: number, col: string) => {
    P(ctx, hx + left, hy + y, col);
    P(ctx, hx + right, hy + y, col);
  };
  // The bend of the mouth comes from one row: a smile has its ends on row 5 above a middle on row
  // 6, a sad mouth the reverse.
  if (o.mouth === 'smile') {
    two(6, RC.eye);
    ends(5, 4, 7, RC.eyeD);
    ends(5, 2, 9, RC.blush);
  } else if (o.mouth === 'sad') {
    two(5, RC.eye);
    ends(6, 4, 7, RC.eyeD);
  } else if (o.mouth === 'o') R(ctx, hx + 5, hy + 5, 2, 2, RC.eyeD);
  else if (o.mouth === 'grit') {
    R(ctx, hx + 4, hy + 6, 4, 1, RC.metalL);
    P(ctx, hx + 5, hy + 6, RC.metalD);
  } else two(6, '#4a5a72');
  // From the third patch on, rust also runs down below the back eye.
  if ((o.rn ?? 0) < 3) return;
  P(ctx, hx + 3, hy + 5, RC.rust);
  P(ctx, hx + 3, hy + 6, RC.rustD);
}

function paintCap({ ctx, hx, hy }: Stage): void {
  R(ctx, hx + 2, hy - 5, 8, 1, RC.cap);
  R(ctx, hx + 1, hy - 4, 10, 2, RC.cap);
  R(ctx, hx + 2, hy - 5, 4, 1, RC.capL);
  P(ctx, hx + 1, hy - 4, RC.capL);
  R(ctx, hx + 1, hy - 2, 10, 1, RC.capD);
  P(ctx, hx + 1, hy - 2, RC.goldD);
  P(ctx, hx + 10, hy - 2, RC.goldD);
  R(ctx, hx + 5, hy - 4, 2, 2, RC.gold);
  // Thirteen columns against the head's twelve, so the peak sticks out by one on the side he
  // faces.
  R(ctx, hx, hy - 1, 13, 1, RC.brim);
  R(ctx, hx + 8, hy - 1, 5, 1, '#2a3050');
}

/**
 * The stalk stands on the cap, whose top is row hy - 5. With bob and sag 0 the ball starts on row
 * 0, the sprite's upper edge. A bent antenna is tested first, so it looks the same with or without
 * the neon one.
 */
function paintAntenna({ ctx, o, hx, hy }: Stage) {
  const x = hx + 8;
  if (o.antenna === 'bent') {
    R(ctx, x, hy - 7, 1, 2, RC.metalD);
    R(ctx, x + 1, hy - 8, 2, 1, RC.metalD);
    return R(ctx, x + 3, hy - 8, 2, 2, '#6a3a3a');
  }
  const dim = o.antenna === 'dim';
  if (o.wh === 'neon_antenna') {
    const [cyan, ball, glint] = dim ? ['#2a6a7a', '#6a2a5a', '#8a4a7a'] : ['#5af0ff', '#ff5ad8', '#ffe0ff'];
    R(ctx, x, hy - 8, 1, 3, cyan);
    R(ctx, x - 1, hy - 10, 3, 3, ball);
    P(ctx, x - 1, hy - 10, glint);
    P(ctx, x - 3, hy - 9, cyan);
    P(ctx, x + 3, hy - 10, cyan);
    return P(ctx, x + 3, hy - 7, ball);
  }
  R(ctx, x, hy - 8, 1, 3, RC.metalD);
  R(ctx, x, hy - 10, 2, 2, dim ? '#7a3a40' : RC.red);
  if (!dim) P(ctx, x, hy - 10, RC.redL);
}

/**
 * Paints from back to front, so the order of the calls decides what covers what. Body and head get
 * their places once, here: bob 1 and sag 1 give y0 21 and hy 12.
 */
function paintRobot(ctx: Ctx, o: RobotSpriteOptions): void {
  const bob = o.bob ?? 0;
  const s: Stage = {
    ctx,
    o,
    col: bodyShades(o.paint),
    y0: 20 + bob,
    hx: 6 + (o.head ?? 0),
    hy: 10 + bob + (o.sag ?? 0),
  };
  // A null wn still lets the scarf flag decide.
  const neck = o.wn ?? (o.scarf ? 'red_scarf' : null);
  paintLegs(s);
  paintBody(s);
  if (o.wb === 'happi') accessory.happi(ctx, s.y0);
  // What is wrapped around the neck hides it.
  if (!neck) R(ctx, 10, s.y0 - 1, 4, 1, RC.metalD);
  else paintNeckItem(ctx, neck, s.y0);
  paintBadge(ctx, o.wg, s.y0);
  paintRust(s);
  paintArms(s);
  paintHeld(s);
  paintHead(s);
  paintFace(s);
  if (o.wh !== 'straw_hat') paintCap(s);
  paintHeadItem(ctx, o.wh, s.hx, s.hy);
  paintAntenna(s);
  if (o.wh === 'fox_mask') accessory.foxMask(ctx, s.hx, s.hy);
}

/** The robot, 24 × 34, facing right, its feet on the last row and its middle on column 12. */
export function robot(o: RobotSpriteOptions) {
  // The key must hold every option that changes the picture; one left out would let two different
  // robots share a sprite. Unset and null both join as nothing, but an unset bob and a bob of 0
  // make two keys for the same picture.
  const parts = [o.arms, o.legs, o.rn, o.bob, o.sag, o.head, o.legF, o.armPose, o.armF, o.eyes, o.mouth, o.paint];
  const worn = [o.scarf ? 1 : 0, o.antenna, o.wh, o.wn, o.wb, o.wg];
  return get(`rb|${parts.join('|')}|${worn.join('|')}`, 24, 34, (ctx) => paintRobot(ctx, o));
}

/** Puts what the robot wears into its drawing options. */
export function wearOpts<T extends RobotSpriteOptions>(o: T, wear?: Worn | null, scarf?: boolean): T & RobotSpriteOptions {
  // Writes into the object it was given and sets all four fields, so calling it without wear takes
  // off what was worn before.
  o.wh = wear?.head || null;
  o.wn = wear?.neck || (scarf ? 'red_scarf' : null);
  o.wb = wear?.back || null;
  o.wg = wear?.badge || null;
  return o;
}

const CRAYONS = [
  [70, 58, 52, 74],
  [130, 120, 112, 128],
  [190, 196, 186, 176],
  [256, 252, 246, 232],
] as const;

/**
 * Strong yellows and reds keep a crayon of their own; everything else goes by brightness. The body
 * colour 95, 157, 141 has a light of about 137, which is below 190 but not below 130, so it
 * becomes 196, 186, 176.
 */
function crayon(r: number, g: number, b: number): readonly number[] {
  if (r > 200 && g > 150 && b < 120) return [242, 188, 60];
  if (r > 200 && g < 110) return [222, 80, 74];
  const light = 0.3 * r + 0.59 * g + 0.11 * b;
  // The rows must stay in rising order, as the first limit above the light wins. White gives 255,
  // just below the last limit of 256, so a row is always found.
  return CRAYONS.find(([below]) => light < below)!.slice(1);
}

/** The robot as a child drew it, 26 × 36. */
export const robotDoodle = () =>
  get('rdoodle', 26, 36, (ctx) => {
    // A canvas of its own, because the recolouring below must not change the sprite that robot
    // hands out.
    const drawing = mk(24, 34);
    const page = drawing.getContext();
    const pose = { rn: 0, bob: 0, sag: 0, head: 0, legF: 0, armPose: 'wave', armF: 1, eyes: 'happy', mouth: 'smile' };
    page.drawImage(robot({ arms: 'none', legs: 'none', ...pose, antenna: 'ok' }), 0, 0);
    const picture = page.getImageData(0, 0, 24, 34);
    const { data } = picture;
    for (let i = 0; i < data.length; i += 4) {
      // Transparent pixels are left alone. The crayon has three numbers, so the fourth, the alpha,
      // keeps its value.
      if (data[i + 3]) data.set(crayon(data[i], data[i + 1], data[i + 2]), i);
    }
    page.putImageData(picture, 0, 0);
    ctx.drawImage(outlined(drawing, 'rdoodleS', '#3a344a'), 0, 0);
  });
