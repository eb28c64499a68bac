// The five passengers who are drawn by hand: wherever a person is shown without joints, these board, sit and stand.
// Everybody else is drawn from a look; whoever paints looks says so through `onOtherPassengers`.
import { get, INK, SKIN, SKIN_SHADOW } from './kit';
import { map, P, R } from './pixels';
import type { Ctx, Surface } from './surface';

export interface PassengerPose {
  bob?: number;
  legF?: number;
  /**
   * A non-empty string raises the front arm, and 'up2' also shifts its hand a pixel to the right;
   * null lets it hang.
   */
  arm?: string | null;
  sit?: boolean;
  /** 0 upright, 1 and 2 leaning forward. */
  bow?: number;
  tail?: number;
  wink?: boolean;
  /**
   * Swings the arms, and slides the foxlady's feet; the other legs follow `legF` alone, walking or
   * not.
   */
  walk?: boolean;
}

/** One drawing: the pose and how far it moves everything but the legs. */
interface Figure {
  ctx: Ctx;
  p: PassengerPose;
  dx: number;
  dy: number;
}

const BOW = [
  [0, 0],
  [1, 1],
  [2, 3],
] as const;

/** Two striding legs of n rows from row ly; light and dark take turns in front. */
function stride({ ctx, p }: Figure, ly: number, n: number, light: string, dark: string, shoe: string): void {
  // Three leg positions make six frames: from the fourth on they repeat with the two tones
  // swapped, so the legs seem to have passed each other. With n = 6, frame 0 spreads the feet to
  // columns 5 and 10, and frame 5 lifts the back shoe from row ly + 6 to ly + 5.
  const f = (p.legF ?? 0) % 6;
  const phase = f % 3;
  const reach = phase === 0 && n >= 3 ? 1 : 0;
  const lift = phase === 2 ? 1 : 0;
  const upper = Math.max(1, Math.floor(n / 2));
  const [back, front] = f >= 3 ? [dark, light] : [light, dark];
  R(ctx, 9, ly, 3, upper, front);
  R(ctx, 9 + reach, ly + upper, 3, n - upper, front);
  R(ctx, 6, ly, 3, upper, back);
  R(ctx, 6 - reach, ly + upper, 3, n - upper - lift, back);
  R(ctx, 9 + reach, ly + n, 4, 1, shoe);
  R(ctx, 6 - reach, ly + n - lift, 4, 1, shoe);
}

/**
 * Takes neither `dx` nor `dy`, so the legs rest on the seat while the body leans above them.
 */
function seated({ ctx }: Figure, ly: number, light: string, dark: string, shoe: string): void {
  R(ctx, 6, ly, 8, 2, light);
  R(ctx, 6, ly + 1, 8, 1, dark);
  R(ctx, 12, ly + 2, 2, 2, dark);
  R(ctx, 12, ly + 4, 3, 1, shoe);
}

/**
 * Columns the back arm moves in each frame; the front arm takes the negative, and a raised one
 * ignores it.
 */
const SWING = [1, 1, 0, -1, -1, 0];

/** Two arms from the shoulder row t, swinging against each other; a raised front arm waves. */
function arms({ ctx, p, dx }: Figure, t: number, n: number, light: string, dark: string) {
  const swing = p.walk ? SWING[(p.legF ?? 0) % 6] : 0;
  // The arm bends at the elbow: with n = 8, rows t + 1 to t + 3 stay in the shoulder's column, t +
  // 4 to t + 7 shift by the swing, and the hand lands on t + 8.
  const upper = Math.floor((n - 1) / 2);
  const hang = (x: number, s: number, col: string) => {
    R(ctx, x, t + 1, 1, upper, col);
    R(ctx, x + s, t + 1 + upper, 1, n - 1 - upper, col);
    P(ctx, x + s, t + n, SKIN);
  };
  hang(4 + dx, swing, light);
  if (!p.arm) return hang(13 + dx, -swing, dark);
  R(ctx, 13 + dx, t - 3, 1, 4, dark);
  R(ctx, 13 + dx + (p.arm === 'up2' ? 1 : 0), t - 5, 2, 2, SKIN);
}

/** A head of six by six pixels below its hair, without eyes. */
function face({ ctx, dx, dy }: Figure, top: number): void {
  const y = top + dy;
  R(ctx, 6 + dx, y, 6, 6, SKIN);
  R(ctx, 6 + dx, y + 5, 6, 1, SKIN_SHADOW);
  R(ctx, 6 + dx, y + 1, 1, 4, SKIN_SHADOW);
}

function granny(ctx: Ctx, p: PassengerPose, at: Figure): void {
  // She stoops, one column forward and two rows down from the others. The copy passes this on to
  // `face`, while the legs stay put because `stride` and `seated` read no offset.
  const f = { ...at, dx: at.dx + 1, dy: at.dy + 2 };
  const { dx, dy } = f;
  if (p.sit) seated(f, 25, '#3c4a7c', '#2c3860', '#6a4a32');
  else stride(f, 25, 3, '#3c4a7c', '#2c3860', '#6a4a32');
  const pack = ['.ggg', 'gGgg', 'ggGd', 'gggd', '.gdd'];
  map(ctx, pack, { g: '#5a9a5a', G: '#e8f0c8', d: '#3e7444' }, 1 + dx, 15 + dy);
  R(ctx, 5 + dx, 15 + dy, 8, 8, '#9a6292');
  R(ctx, 5 + dx, 15 + dy, 8, 1, '#b87eb0');
  R(ctx, 12 + dx, 16 + dy, 1, 7, '#7a4a74');
  R(ctx, 8 + dx, 15 + dy, 3, 8, '#f2e8d2');
  P(ctx, 9 + dx, 17 + dy, '#b08a5a');
  P(ctx, 9 + dx, 20 + dy, '#b08a5a');
  R(ctx, 5 + dx, 16 + dy, 1, 5, '#b87eb0');
  P(ctx, 5 + dx, 21 + dy, SKIN);
  face(f, 9);
  const hair = ['..gGG...', '..ggg...', '.gGGGGg.', 'ggGGGggg', 'gg....gg', 'gg......', '.g......'];
  map(ctx, hair, { g: '#b0b0ba', G: '#d8d8e0' }, 5 + dx, 6 + dy);
  P(ctx, 7 + dx, 12 + dy, INK);
  P(ctx, 10 + dx, 12 + dy, INK);
  P(ctx, 7 + dx, 13 + dy, '#f0a090');
  P(ctx, 11 + dx, 13 + dy, '#f0a090');
  R(ctx, 9 + dx, 13 + dy, 1, 1, '#c87a6a');
  R(ctx, 12 + dx, 17 + dy, 2, 2, '#7a4a74');
  P(ctx, 14 + dx, 19 + dy, SKIN);
  if (p.sit) return;
  // The stick's column leaves out `dx`, so it stays planted when she leans.
  const x = 15 + (p.legF === 1 ? 1 : 0);
  // The height makes up for `dy`: upright it is 2 and the stick covers rows 22 to 28, in the
  // deepest bow 5 and rows 25 to 28.
  R(ctx, x, 20 + dy, 1, 9 - dy, '#8a5a3a');
  R(ctx, x - 1, 19 + dy, 2, 1, '#a8743e');
}

function student(ctx: Ctx, p: PassengerPose, f: Figure): void {
  const { dx, dy } = f;
  if (p.sit) seated(f, 24, SKIN, SKIN_SHADOW, '#3a2a2a');
  else {
    stride(f, 24, 4, '#f4f4f4', '#c8c8d6', '#3a2a2a');
    // Bare skin above the socks: this has to follow `stride`, which paints the same row in the
    // sock colours.
    R(ctx, 6, 24, 6, 1, SKIN);
    P(ctx, 11, 24, SKIN_SHADOW);
  }
  map(ctx, ['.bb', 'bBb', 'bbb', 'bBd', 'bdd'], { b: '#8a5a3a', B: '#d8a85a', d: '#6a4228' }, 2 + dx, 16 + dy);
  R(ctx, 5 + dx, 15 + dy, 8, 6, '#f8f6f0');
  R(ctx, 12 + dx, 16 + dy, 1, 5, '#d4d0d8');
  const collar = ['nnnnnnnn', 'nNNrrNNn', '.nnrrnn.', '...rr...'];
  map(ctx, collar, { n: '#283a72', N: '#4a5e9a', r: '#e0303c' }, 5 + dx, 15 + dy);
  R(ctx, 5 + dx, 21 + dy, 8, 1, '#3a4e8a');
  R(ctx, 4 + dx, 22 + dy, 10, 2, '#283a72');
  for (const x of [6, 9, 12]) R(ctx, x + dx, 22 + dy, 1, 2, '#1c2a58');
  arms(f, 15 + dy, 6, '#f8f6f0', '#d4d0d8');
  face(f, 9);
  // The dots in the middle of the hair are holes that show the face, so the face comes first and
  // the eyes after both.
  const hair = ['.hHHHhh.', 'hHHHhhhh', 'hhhhhhrh', 'hh....hh', 'hh.....h', 'hh.....h', 'hh......', '.h......'];
  map(ctx, hair, { h: '#241e2c', H: '#4a4058', r: '#e8484a' }, 5 + dx, 7 + dy);
  eyes(f, 11, true);
  P(ctx, 7 + dx, 13 + dy, '#f4a898');
  P(ctx, 11 + dx, 13 + dy, '#f4a898');
}

/** Tall eyes shrink to a smile. */
function eyes({ ctx, p, dx, dy }: Figure, y: number, tall: boolean): void {
  for (const x of [7, 10]) {
    // With y = 11 open eyes fill rows 11 and 12, and a wink leaves row 12. Low eyes are a single
    // pixel that a wink doesn't change.
    if (tall && !p.wink) R(ctx, x + dx, y + dy, 1, 2, INK);
    else P(ctx, x + dx, y + dy + (tall ? 1 : 0), INK);
  }
}

function salaryman(ctx: Ctx, p: PassengerPose, f: Figure): void {
  const { dx, dy } = f;
  if (p.sit) seated(f, 24, '#3a3e4c', '#2a2e3a', '#16141c');
  else stride(f, 22, 6, '#3a3e4c', '#2a2e3a', '#16141c');
  R(ctx, 5 + dx, 13 + dy, 8, 9, '#5c6272');
  R(ctx, 5 + dx, 13 + dy, 7, 1, '#787e90');
  R(ctx, 12 + dx, 14 + dy, 1, 8, '#444a58');
  map(ctx, ['wwbw', 'lwbl', 'lwbl', '.lb.', '.ll.'], { w: '#f4f4f8', b: '#3a6ac0', l: '#444a58' }, 7 + dx, 13 + dy);
  P(ctx, 9 + dx, 19 + dy, '#2a2e3a');
  arms(f, 13 + dy, 8, '#6a7082', '#444a58');
  face(f, 7);
  const hair = ['.hhHHhh.', 'hhHHHhhh', 'hhhhhhhh', 'hh.....h', 'h.......'];
  map(ctx, hair, { h: '#221e28', H: '#4a4654' }, 5 + dx, 5 + dy);
  R(ctx, 7 + dx, 9 + dy, 2, 2, '#bcdcf0');
  R(ctx, 10 + dx, 9 + dy, 2, 2, '#bcdcf0');
  P(ctx, 9 + dx, 9 + dy, '#4a4e5c');
  P(ctx, 6 + dx, 9 + dy, '#4a4e5c');
  eyes(f, 10, false);
  R(ctx, 9 + dx, 12 + dy, 2, 1, '#b87a62');
  // The case hangs from the front hand, so it goes when that arm is raised, and when he sits.
  if (p.sit || p.arm) return;
  // Same swing as the front arm in `arms`, which keeps the handle at x + 1 under the hand.
  const x = 12 + dx - (p.walk ? SWING[(p.legF ?? 0) % 6] : 0);
  // Capped at 2, so the case's lowest row is 28, level with the shoes; the deepest bow, with `dy`
  // 3, would push it to 29.
  const y = 22 + Math.min(dy, 2);
  P(ctx, x + 1, y, '#3a2a20');
  R(ctx, x - 1, y + 1, 5, 4, '#7a4e30');
  R(ctx, x - 1, y + 1, 5, 1, '#9a6a44');
  P(ctx, x + 1, y + 2, '#d8b050');
}

function traveler(ctx: Ctx, p: PassengerPose, f: Figure): void {
  const { dx, dy } = f;
  if (p.sit) seated(f, 24, '#3e5e92', '#2e4a76', '#6a4228');
  else stride(f, 22, 6, '#3e5e92', '#2e4a76', '#6a4228');
  const pack = ['rRrr', 'dddd', 'gGGg', 'gGgg', 'gggg', 'dggd', 'gGgg', 'gggd', '.ddd'];
  map(ctx, pack, { r: '#c8343e', R: '#f06a5a', g: '#4e7a34', G: '#74a04e', d: '#365a26' }, 1 + dx, 11 + dy);
  R(ctx, 5 + dx, 13 + dy, 8, 9, '#ee8236');
  R(ctx, 5 + dx, 13 + dy, 7, 1, '#ffa85a');
  R(ctx, 12 + dx, 14 + dy, 1, 8, '#c45e20');
  R(ctx, 9 + dx, 14 + dy, 1, 8, '#c45e20');
  R(ctx, 5 + dx, 21 + dy, 8, 1, '#c45e20');
  map(
    ctx,
    ['s..s', '.ss.', 'kkkk', 'kbwk'],
    { s: '#4a3a2a', k: '#2a2a34', b: '#7ac0e8', w: '#d8f0ff' },
    7 + dx,
    14 + dy,
  );
  arms(f, 13 + dy, 8, '#ee8236', '#c45e20');
  face(f, 7);
  map(ctx, ['hhhhhhh', 'hh.h.hh', 'h......', 'h......'], { h: '#7a4a2a' }, 5 + dx, 7 + dy);
  const hat = ['...sSSs...', '..sSSSss..', '..rrrrrr..', 'sSSSSsssdd'];
  map(ctx, hat, { s: '#e0bc62', S: '#f6dc94', r: '#b0503a', d: '#b08a3a' }, 4 + dx, 4 + dy);
  eyes(f, 9, true);
  P(ctx, 9 + dx, 12 + dy, '#b87a62');
}

const FOX_TAIL = ['.ww.', 'wwwo', 'owoo', 'oooo', '.ooo', '.ddo', '..dd'];

function foxlady(ctx: Ctx, p: PassengerPose, f: Figure): void {
  const { dx, dy } = f;
  // Comes before the rest, so that the back arm and its sleeve lie over the tail.
  map(ctx, FOX_TAIL, { o: '#ee8a3a', w: '#fff4e4', d: '#c4622a' }, 1 + dx, 17 + dy - (p.tail ?? 0));
  const [robe, shade, light] = ['#7e2244', '#5c1632', '#a03a60'];
  if (p.sit) seated(f, 24, robe, shade, '#f4f0e6');
  else {
    const frame = (p.legF ?? 0) % 6;
    // The list covers frames 0 to 2; for 3 to 5 the lookup is undefined, and without `|| 0` the
    // feet's columns would be NaN.
    const step = p.walk ? [1, 0, -1][frame] || 0 : 0;
    R(ctx, 6 - step, 28, 3, 1, '#f4f0e6');
    R(ctx, 10 + step, 28, 3, 1, '#f4f0e6');
    if (p.walk && frame % 2) P(ctx, 6 - step, 28, robe);
    // The skirt of the robe stands in for legs and, like them, ignores `dx` and `dy`; only the
    // feet on row 28 show below it.
    R(ctx, 5, 21, 8, 7, robe);
    R(ctx, 12, 21, 1, 7, shade);
    R(ctx, 9, 23, 1, 5, shade);
    R(ctx, 5, 27, 8, 1, shade);
    map(ctx, ['o...o', '..y..', '.o..y'], { o: '#f07a2c', y: '#f6c04a' }, 6, 23);
  }
  R(ctx, 5 + dx, 13 + dy, 8, 9, robe);
  R(ctx, 5 + dx, 13 + dy, 1, 9, light);
  R(ctx, 12 + dx, 13 + dy, 1, 9, shade);
  map(ctx, ['w..w', '.ww.', '.w..'], { w: '#f6eee2' }, 7 + dx, 13 + dy);
  R(ctx, 5 + dx, 17 + dy, 8, 3, '#eabc4c');
  R(ctx, 5 + dx, 18 + dy, 8, 1, '#d8343e');
  R(ctx, 5 + dx, 19 + dy, 8, 1, '#b8862a');
  arms(f, 13 + dy, 8, light, shade);
  // Wide sleeves hang from the arms.
  R(ctx, 3 + dx, 16 + dy, 2, 4, robe);
  P(ctx, 3 + dx, 19 + dy, '#f6c04a');
  if (!p.arm) {
    R(ctx, 13 + dx, 16 + dy, 2, 4, shade);
    P(ctx, 14 + dx, 19 + dy, '#f07a2c');
  }
  face(f, 7);
  const hair = [
    'o......o',
    'ohhHHhho',
    'hhHHHhhh',
    'hhhhhhhg',
    'hh....hr',
    'hh.....h',
    'hh......',
    'hh......',
    'hh......',
  ];
  const tones = { h: '#2a1a28', H: '#523a50', o: '#ee8a3a', g: '#f2c450', r: '#e0303c' };
  map(ctx, hair, tones, 5 + dx, 4 + dy);
  if (p.wink) map(ctx, ['.k.k', 'k.k.'], { k: INK }, 7 + dx, 9 + dy);
  else {
    map(ctx, ['kl.kl'], { k: INK, l: '#8a5a4e' }, 7 + dx, 10 + dy);
  }
  P(ctx, 6 + dx, 9 + dy, '#d8343e');
  P(ctx, 9 + dx, 12 + dy, '#d8343e');
  if (p.sit || p.arm) return;
  // Ten rows: starting no lower than 19, they end on row 28 at the latest, hence the cap of 1 on
  // `dy` below.
  const umbrella = ['.w', '.k', 'rR', 'rR', 'rR', 'rR', 'rR', 'dr', '.r', '.k'];
  map(
    ctx,
    umbrella,
    { w: '#a8743e', k: '#3a2a20', r: '#c8202e', R: '#f0584a', d: '#8a1420' },
    14 + dx,
    18 + Math.min(dy, 1),
  );
}

const PEOPLE = new Map([
  ['granny', granny],
  ['student', student],
  ['salaryman', salaryman],
  ['traveler', traveler],
  ['foxlady', foxlady],
]);

/** Paints a person from a look, or answers null for an id without one. */
type OtherPassenger = (id: string, pose: PassengerPose) => Surface | null;
/**
 * Until a painter is set, an id without a drawing by hand falls through to the traveler.
 */
let paintOther: OtherPassenger = () => null;
export const onOtherPassengers = (paint: OtherPassenger) => {
  paintOther = paint;
};

/**
 * Whatever field a painter reads has to appear here, or two different poses would share one cached
 * sprite. An empty pose gives 00d0000.
 */
const poseKey = (p: PassengerPose) =>
  `${p.bob ?? 0}${p.legF ?? 0}${p.arm || 'd'}${p.sit ? 1 : 0}${p.bow ?? 0}${p.tail ?? 0}${p.wink ? 1 : 0}${p.walk ? 'w' : ''}`;

/** A person, 18 × 30, facing right, standing on row 29 with the middle on column 9. */
export function passenger(id: string, pose: PassengerPose = {}): Surface {
  const byHand = PEOPLE.get(id);
  // Asked ahead of the cache, so a person first shown as the traveler changes once a painter
  // answers.
  const other = byHand ? null : paintOther(id, pose);
  if (other) return other;
  return get(`ps|${id}|${poseKey(pose)}`, 18, 30, (ctx) => {
    const [lean, drop] = BOW[pose.bow ?? 0] ?? BOW[0];
    // Sitting lowers the body by 3: with `bow` 1 and no bob that makes 4.
    const dy = (pose.bob ?? 0) + drop + (pose.sit ? 3 : 0);
    (byHand ?? traveler)(ctx, pose, { ctx, p: pose, dx: lean, dy });
  });
}
