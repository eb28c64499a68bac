// The robot as one small sprite, for the share cards and wherever the jointed robot can't be drawn, and its crayon doodle.
import type { PaintId } from '../../data/ids';
import { PAINTS } from '../../data/robot-colors';
import { get, mix, mk } from '../kit';
import { map, outlined, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { paintArms, paintHeld, paintLegs, RC, type RobotSpriteOptions, type Shades, type Stage } from './limbs';
import { accessory, paintBadge, paintHeadItem, paintNeckItem } from './wear';

export { RC, type RobotSpriteOptions };

export interface Worn {
  head?: string | null;
  neck?: string | null;
  back?: string | null;
  badge?: string | null;
}

/**
 * Returns the four shades that paintBody and paintHead read and that paintArms starts from. The
 * lit edge leans towards white, the two darker ones towards a near black, so a new paint needs
 * only its base colour.
 */
function bodyShades(paint: string | null | undefined): Shades {
  const painted = paint && paint !== 'rust' && Object.hasOwn(PAINTS, paint);
  // The cast holds because the line above has found the name among the table's own keys.
  const b = painted ? PAINTS[paint as PaintId] : RC.body;
  return { b, L: mix(b, '#ffffff', 0.3), D: mix(b, '#10141c', 0.32), DD: mix(b, '#10141c', 0.52) };
}

/**
 * Nine rows from y0, all moving with bob. With bob 0 they are rows 20 to 28, and the last one
 * covers the upper row of the wheels' axle.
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
 * A body patch is placed with fixed columns and a row from y0, a head patch from the head's
 * corner, so each follows the part it belongs to. A count above the length of the list simply
 * takes the whole list.
 */
function paintRust({ ctx, o, y0, hx, hy }: Stage): void {
  for (const [place, dx, dy, grain] of RUST.slice(0, o.rn ?? 0)) {
    const [x, y] = place === 'body' ? [dx, y0 + dy] : [hx + dx, hy + dy];
    R(ctx, x, y, 2, 1, RC.rust);
    P(ctx, x, y, RC.rustD);
    if (grain) P(ctx, x + 1, y - 1, RC.rustL);
  }
}

/**
 * Fills the block first, then the edges, the ears just outside it and the dark face inset by one.
 * With bob and sag 0 it ends on row 18, which leaves row 19 for the neck.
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
  const cell = Object.hasOwn(EYES, kind) ? EYES[kind] : [];
  // Each eye is three cells wide. Starting at hx + 2 and hx + 7, they leave one free column at
  // either side of the face and two between them, where the mouth is centred.
  map(ctx, cell, EYE_COLOURS, hx + 2, hy + 2);
  // The light falls from one side: only shapes that look at each other are mirrored.
  const mirrored = kind === 'angry' ? ['.dd', 'eee', 'ded'] : kind === 'sad' ? ['...', 'ee.', 'ede'] : cell;
  map(ctx, mirrored, EYE_COLOURS, hx + 7, hy + 2);

  const two = (y: number, col: string) => R(ctx, hx + 5, hy + y, 2, 1, col);
  const ends = (y: number, left: number, right: number, col: string) => {
    P(ctx, hx + left, hy + y, col);
    P(ctx, hx + right, hy + y, col);
  };
  // Both rows lie below the eyes, which end at hy + 4, so no mouth touches them.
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
  // Counts the same rn as the patches, but these two pixels are extra and not part of the list.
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
  // The badge covers the two middle rows of the crown, above the band.
  R(ctx, hx + 5, hy - 4, 2, 2, RC.gold);
  R(ctx, hx, hy - 1, 13, 1, RC.brim);
  R(ctx, hx + 8, hy - 1, 5, 1, '#2a3050');
}

function paintAntenna({ ctx, o, hx, hy }: Stage) {
  const x = hx + 8;
  // Bent wins over everything else, then the neon look, and only then the plain stalk. Dim just
  // changes the colours of the latter two and takes the glint off the plain ball.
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
 * The only place where the options become positions; the steps read them from the record. Head
 * things come after arms and held things, and the face must follow paintHead, which would fill
 * over it.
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
  const neck = o.wn ?? (o.scarf ? 'red_scarf' : null);
  paintLegs(s);
  paintBody(s);
  // The coat lies on the body but under neck item, badge and arms. Its sleeves are coloured in
  // paintArms, so both places test for the same word.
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
  // The straw hat takes the cap's place, while other headwear is painted over the cap.
  if (o.wh !== 'straw_hat') paintCap(s);
  paintHeadItem(ctx, o.wh, s.hx, s.hy);
  paintAntenna(s);
  // Last of all, so the mask lies over the face and the antenna.
  if (o.wh === 'fox_mask') accessory.foxMask(ctx, s.hx, s.hy);
}

/** The robot, 24 × 34, facing right, its feet on the last row and its middle on column 12. */
export function robot(o: RobotSpriteOptions) {
  // A new option that changes the drawing has to be added to one of these two lists. Their order
  // is part of the key.
  const parts = [o.arms, o.legs, o.rn, o.bob, o.sag, o.head, o.legF, o.armPose, o.armF, o.eyes, o.mouth, o.paint];
  const worn = [o.scarf ? 1 : 0, o.antenna, o.wh, o.wn, o.wb, o.wg];
  return get(`rb|${parts.join('|')}|${worn.join('|')}`, 24, 34, (ctx) => paintRobot(ctx, o));
}

/** Puts what the robot wears into its drawing options. */
export function wearOpts<T extends RobotSpriteOptions>(
  o: T,
  wear?: Worn | null,
  scarf?: boolean,
): T & RobotSpriteOptions {
  // An empty string becomes null here, so the painters see one value for nothing worn.
  o.wh = wear?.head || null;
  // A chosen neck item wins over the plain scarf. If the options carry scarf themselves,
  // paintRobot still falls back to it when this is null.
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
 * The two colour tests can't both match, since one needs g above 150 and the other below 110. The
 * gold 242, 196, 80 goes to yellow, the red 232, 72, 74 to red. Cream has too much blue for yellow
 * and ends in the lightest row.
 */
function crayon(r: number, g: number, b: number): readonly number[] {
  if (r > 200 && g > 150 && b < 120) return [242, 188, 60];
  if (r > 200 && g < 110) return [222, 80, 74];
  const light = 0.3 * r + 0.59 * g + 0.11 * b;
  // Drops the limit and keeps the three colour numbers.
  return CRAYONS.find(([below]) => light < below)!.slice(1);
}

/** The robot as a child drew it, 26 × 36. */
export const robotDoodle = () =>
  get('rdoodle', 26, 36, (ctx) => {
    const drawing = mk(24, 34);
    const page = drawing.getContext();
    // Frame 1 of the wave shifts the raised arm one column outwards.
    const pose = { rn: 0, bob: 0, sag: 0, head: 0, legF: 0, armPose: 'wave', armF: 1, eyes: 'happy', mouth: 'smile' };
    // The word 'none' matches no tool and no special legs: the hands stay empty and he stands on
    // his walking legs.
    page.drawImage(robot({ arms: 'none', legs: 'none', ...pose, antenna: 'ok' }), 0, 0);
    const picture = page.getImageData(0, 0, 24, 34);
    const { data } = picture;
    // Four bytes for each pixel: red, green, blue, alpha.
    for (let i = 0; i < data.length; i += 4) {
      if (data[i + 3]) data.set(crayon(data[i], data[i + 1], data[i + 2]), i);
    }
    page.putImageData(picture, 0, 0);
    // The page is two columns and two rows larger than the drawing, which leaves room for the
    // outline.
    ctx.drawImage(outlined(drawing, 'rdoodleS', '#3a344a'), 0, 0);
  });
