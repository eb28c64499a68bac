// Tiny passers-by: the four steps of the old market towns' people, and the cities' own, who also stand and talk. All face right.
import { wrap } from '../../core/wrap';
import { get, mix, SKIN } from '../kit';
import { dk } from '../looks/resolve';
import { line, P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { TF, TF5, type Townsperson } from './townsfolk-table';

/**
 * Figures are lit from the left: their right-hand columns take this tone for skin and a darker mix
 * for cloth.
 */
const SHADE = '#d9a882';
const EYE = '#1a1622';
const SHOE = '#2a2226';
const lighter = (colour: string) => mix(colour, '#ffffff', 0.25);

/**
 * `y` is the brim's row; the crown sits one row above, with the band showing at its right end.
 */
function straw(x: Ctx, y: number, band: string): void {
  R(x, 1, y, 8, 1, '#e8c66a');
  R(x, 3, y - 1, 4, 1, '#e8c66a');
  P(x, 6, y - 1, band);
}

function headwear(x: Ctx, kind: string, b: number): void {
  if (kind === 'straw') straw(x, 2 + b, '#b08a3a');
  else if (kind === 'cap') {
    R(x, 3, 1 + b, 4, 2, '#2a3866');
    R(x, 6, 2 + b, 3, 1, '#10162c');
  } else if (kind === 'scarf') {
    R(x, 3, 1 + b, 4, 2, '#e8e0d0');
    // The scarf's tail hangs in column 2, behind the head, as the figures face right.
    R(x, 2, 2 + b, 1, 4, '#e8e0d0');
  }
}

/** One of the eight people of the old towns, 10 × 18, at one of four steps. */
export function townsfolk(variant: number, frame: number): Surface {
  const v = wrap(variant, TF.length);
  // The mask keeps four steps for negative frames too: −1 becomes 3.
  const f = frame & 3;
  return get(`tf|${v}|${f}`, 10, 18, (x) => {
    const [hair, clothes, trousers, wear] = TF[v];
    const shade = mix(clothes, '#000000', 0.25);
    // On odd steps the body drops one row while the feet stay on row 17.
    const b = f & 1;
    // On frames 0 and 2 the legs stand apart at columns 3 and 6. Frame 1 brings the rear one
    // forward to 4, frame 3 the front one back to 5.
    const rear = f === 1 ? 4 : 3;
    const front = f === 3 ? 5 : 6;
    R(x, rear, 13, 2, 4, trousers);
    R(x, front, 13, 2, 4, mix(trousers, '#000000', 0.25));
    R(x, rear, 17, 2, 1, SHOE);
    R(x, front, 17, 3, 1, SHOE);
    R(x, 1, 8 + b, 1, 4, clothes);
    P(x, 1, 12 + b, SKIN);
    // Covers the top of the legs on row 13, so no gap opens between body and trousers whether the
    // body is up or down.
    R(x, 2, 7 + b, 6, 7, clothes);
    R(x, 2, 7 + b, 6, 1, lighter(clothes));
    R(x, 7, 7 + b, 1, 7, shade);
    R(x, 8, 8 + b, 1, 4, shade);
    P(x, 8, 12 + b, SHADE);
    R(x, 3, 2 + b, 4, 5, SKIN);
    R(x, 6, 3 + b, 1, 4, SHADE);
    P(x, 5, 4 + b, EYE);
    R(x, 3, 1 + b, 4, 2, hair);
    R(x, 3, 3 + b, 1, 2, hair);
    headwear(x, wear, b);
  });
}

/**
 * STEP, BOB and SWING are read together by walking frame 0 to 5, so they must keep the same
 * length.
 */
const STEP = [0, 1, 1, 0, -1, -1];
const BOB = [0, 1, 0, 0, 1, 0];
const SWING = [1, 1, 0, -1, -1, 0];
const ROBES = new Set(['kimono', 'yukata', 'monk']);

/** What one frame does with the figure: `g` is the gesture of someone who stands, −1 while walking. */
interface Pose {
  /**
   * 1 moves the rear leg a column forward, −1 the front leg a column back, 0 leaves them apart.
   */
  step: number;
  b: number;
  /**
   * Above zero, the rear hand goes back and the front hand forward and up; for other values both
   * hang straight.
   */
  swing: number;
  g: number;
  /** Rows by which a child's body and head are lower. */
  small: number;
}
/**
 * These four follow the order of frames 6 to 9, because `poseOf` gets the gesture by subtracting
 * 6.
 */
const TALK = 0;
const GESTURE = 1;
const NOD = 2;
const LAUGH = 3;

function legs(x: Ctx, [style, , bottom, , extra]: Townsperson, { step, b }: Pose): void {
  const rear = 3 + (step > 0 ? 1 : 0);
  const front = 6 - (step < 0 ? 1 : 0);
  if (ROBES.has(style)) {
    // The height shrinks by as much as the top drops, so the hem stays on row 15 while the body
    // bobs.
    R(x, 2, 12 + b, 6, 4 - b, bottom);
    R(x, 7, 12 + b, 1, 4 - b, dk(bottom));
    R(x, rear, 16, 2, 1, '#f4f0e6');
    R(x, front, 16, 2, 1, '#f4f0e6');
    P(x, rear, 16, '#8a5a3a');
    return;
  }
  const skirt = style === 'school' && extra === 'sailor';
  // Under a sailor skirt the legs are bare. The skirt is painted over them afterwards and, unlike
  // the legs, moves with the bob.
  R(x, rear, 13, 2, 4, skirt ? SKIN : bottom);
  R(x, front, 13, 2, 4, skirt ? SHADE : dk(bottom));
  if (skirt) {
    R(x, 2, 12 + b, 6, 3, bottom);
    R(x, 7, 12 + b, 1, 3, dk(bottom));
  }
  R(x, rear, 16, 2, 1, SHOE);
  R(x, front, 16, 3, 1, SHOE);
}

function arms(x: Ctx, top: string, { b, swing, g, small }: Pose): void {
  // Sleeves begin one row below the torso's top, which is at 6 + b + small.
  const y = 7 + b + small;
  const long = small ? 3 : 4;
  const shade = dk(top);
  R(x, 1, y, 1, long, top);
  P(x, swing > 0 ? 0 : 1, y + long, SKIN);
  // Talking lifts the hand above the shoulder and gesturing stretches it out to column 10.
  // Nodding, laughing and walking use the hanging arm below.
  if (g === TALK) {
    R(x, 8, y - 1, 1, 2, shade);
    P(x, 8, y - 2, SKIN);
  } else if (g === GESTURE) {
    R(x, 8, y + 1, 2, 1, shade);
    P(x, 10, y + 1, SKIN);
  } else {
    const forward = swing > 0 ? 1 : 0;
    R(x, 8, y, 1, long, shade);
    // A forward swing puts the hand one column ahead and one row higher, beside the sleeve's last
    // row instead of under it.
    P(x, 8 + forward, y + long - forward, SHADE);
  }
}

/** What marks a style on the chest; `y` is the torso's top row. */
function marks(x: Ctx, [style, top, , , extra]: Townsperson, y: number): void {
  if (style === 'suit') {
    P(x, 6, y, '#f4f0e6');
    R(x, 6, y + 1, 1, 3, '#c8343e');
  } else if (style === 'kimono' || style === 'yukata') {
    R(x, 2, y + 3, 6, 2, style === 'kimono' ? '#d4af37' : '#e8c040');
    P(x, 6, y, '#f4f0e6');
    if (style === 'yukata') {
      P(x, 3, y + 2, '#f4f0e6');
      P(x, 5, y + 6, '#f4f0e6');
    }
  } else if (style === 'monk') line(x, 2, y + 5, 7, y, '#c8a050');
  else if (style === 'happi') {
    R(x, 6, y, 1, 6, '#f4f0e6');
    R(x, 2, y + 6, 6, 1, '#f4f0e6');
  } else if (style === 'school' && extra === 'gakuran') {
    P(x, 6, y + 2, '#d4af37');
    P(x, 6, y + 4, '#d4af37');
  } else if (style === 'school') {
    R(x, 3, y, 5, 2, '#283a72');
    P(x, 6, y + 2, '#e0303c');
  } else if (style === 'coat' && extra === 'scarf') {
    R(x, 2, y, 6, 1, '#c8343e');
    R(x, 6, y + 1, 1, 3, '#c8343e');
  } else if (style === 'work') R(x, 2, y + 6, 6, 1, '#8a6a3a');
  else if (style === 'surfer') {
    // The suit covers the whole torso, and the person's own colour returns as a band of two rows.
    R(x, 2, y, 6, 7, '#2a2a30');
    R(x, 2, y + 2, 6, 2, top);
  }
}

function head(x: Ctx, person: Townsperson, { g }: Pose, y: number): void {
  const [style, , , hair, extra] = person;
  R(x, 3, y, 4, 5, SKIN);
  R(x, 6, y + 1, 1, 4, SHADE);
  if (g === LAUGH) {
    // Squeezed shut, clear of the hair and softer than an open eye, or it would look like dark glasses.
    R(x, 5, y + 2, 2, 1, '#8a5a48');
    R(x, 5, y + 4, 2, 1, '#c84a4a');
  } else P(x, 5, y + 2, g === NOD ? SHADE : EYE);
  if (g === TALK || g === GESTURE) P(x, 5, y + 4, '#a84a4a');
  if (extra === 'bald') {
    // Skin in the row where hair would be; returning here keeps the hair below from being drawn.
    R(x, 3, y - 1, 4, 1, '#e8c8a8');
    return;
  }
  if (extra === 'perm') {
    R(x, 2, y - 2, 6, 3, hair);
    R(x, 1, y - 1, 2, 4, hair);
    P(x, 7, y + 1, hair);
    P(x, 4, y - 2, lighter(hair));
    return;
  }
  R(x, 3, y - 1, 4, 2, hair);
  R(x, 3, y + 1, 1, 2, hair);
  // Long hair falls down column 2, at the back of the head.
  if (style === 'kimono' || extra === 'sailor') R(x, 2, y, 1, 5, hair);
}

function worn(x: Ctx, extra: string, y: number): void {
  // Runs after `head`, since these cover hair. Extras with no branch here are handled in `marks`
  // or `carried`, or draw nothing.
  if (extra === 'cap') {
    R(x, 3, y - 1, 4, 2, '#2a3866');
    R(x, 6, y, 3, 1, '#10162c');
  } else if (extra === 'hat') straw(x, y, '#b08a3a');
  else if (extra === 'hachimaki') {
    R(x, 3, y, 4, 1, '#f4f0e6');
    R(x, 2, y, 1, 2, '#f4f0e6');
  } else if (extra === 'towel') {
    R(x, 3, y - 1, 4, 1, '#f8f6f0');
    P(x, 4, y - 1, '#4a6fa5');
  } else if (extra === 'gakuran') {
    R(x, 3, y - 1, 4, 1, '#1c1c26');
    R(x, 6, y, 2, 1, '#1c1c26');
  }
}

function parasol(x: Ctx, top: string): void {
  // An orange kimono gets a cream canopy, others an orange one, so that the two stay distinct.
  const canopy = top === '#d9480f' ? '#f4e9d8' : '#d9480f';
  R(x, 8, 0, 1, 9, '#5a3a22');
  // Negative rows are intended: `townsfolk5` shifts the origin down by two, which makes −2 the
  // picture's top row.
  R(x, 3, -2, 5, 1, canopy);
  R(x, 1, -1, 9, 1, canopy);
  R(x, 0, 0, 11, 1, dk(canopy));
}

/** Things in the hands, on the back and on the chest; `y` is the torso's top row. */
function carried(x: Ctx, [, top, , , extra]: Townsperson, y: number): void {
  if (extra === 'bag') R(x, 8, y + 5, 2, 3, '#2a1e18');
  else if (extra === 'phone') R(x, 9, y + 3, 1, 2, '#9ad0ff');
  else if (extra === 'camera') {
    R(x, 5, y + 2, 3, 2, '#2a2a30');
    P(x, 7, y + 2, '#8ac8f0');
  } else if (extra === 'backpack') {
    R(x, 0, y + 1, 2, 5, '#4e7a34');
    P(x, 0, y + 1, lighter('#4e7a34'));
  } else if (extra === 'parasol') parasol(x, top);
  else if (extra === 'umbrella') {
    R(x, 9, y + 3, 1, 6, '#2a2a30');
    P(x, 9, y + 9, '#5a5a64');
  } else if (extra === 'board') {
    // Board, net and parasol stand at fixed rows and don't bob, while the things placed from `y`
    // move with the body.
    R(x, 0, 1, 2, 14, '#f4f0e6');
    P(x, 0, 0, '#f4f0e6');
    R(x, 1, 2, 1, 12, '#7fa7d9');
  } else if (extra === 'net') {
    R(x, 9, 1, 1, 12, '#c8a060');
    R(x, 7, -2, 4, 3, '#d8e8f0');
    P(x, 7, -2, '#c8a060');
  }
}

function poseOf(f: number, style: string): Pose {
  const walks = f < 6;
  const small = style === 'child' ? 3 : 0;
  if (walks) return { step: STEP[f], b: BOB[f], swing: SWING[f], g: -1, small };
  // Frame 8, for example, gives 8 − 6 = 2, a nod. Someone standing has no step, bob or swing.
  return { step: 0, b: 0, swing: 0, g: f - 6, small };
}

/** One of a city's people, 12 × 20: frames 0 to 5 walk, 6 talks, 7 gestures, 8 nods, 9 laughs. */
export function townsfolk5(city: string, variant: number, frame: number): Surface {
  const rows = Object.hasOwn(TF5, city) ? TF5[city] : null;
  // An unknown city gets the old towns' people, in a picture of 10 × 18 instead of 12 × 20. Their
  // four steps also replace the gestures: frame 6 shows step 2.
  if (!rows) return townsfolk(variant, frame);
  const v = wrap(variant, rows.length);
  const f = wrap(frame, 10);
  return get(`tf5|${city}|${v}|${f}`, 12, 20, (x) => {
    const person = rows[v];
    const pose = poseOf(f, person[0]);
    const y = 6 + pose.b + pose.small;
    // A child's head drops four rows but its body three, which shortens the neck. A nod lowers the
    // head by one row, a laugh raises it by one.
    const headY = pose.b + (pose.small ? 4 : 0) + (pose.g === NOD ? 1 : pose.g === LAUGH ? -1 : 0);
    x.save();
    // Leaves room for what reaches above or behind the figure, such as a canopy; the restore at
    // the end undoes the shift.
    x.translate(1, 2);
    legs(x, person, pose);
    arms(x, person[1], pose);
    // Both sizes end on the same row above the legs: an adult's torso covers rows 6 to 12, a
    // child's 9 to 12.
    const rows7 = pose.small ? 4 : 7;
    R(x, 2, y, 6, rows7, person[1]);
    R(x, 2, y, 6, 1, lighter(person[1]));
    R(x, 7, y, 1, rows7, dk(person[1]));
    marks(x, person, y);
    // The neck fills what lies between the head's five rows and the torso: one row for a standing
    // adult, two in a laugh, none in a nod or for a child. The clamp rules out a negative height.
    R(x, 4, headY + 5, 2, Math.max(0, y - headY - 5), SHADE);
    head(x, person, pose, headY);
    worn(x, person[4], headY);
    carried(x, person, y);
    x.restore();
  });
}
