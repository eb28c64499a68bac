// Where the robot stops in a town's street he is seen at once: a few steps from where the game has him he stands clear of trees, lamps and
// banners along its near edge, and before no shopkeeper's face.
import { clamp } from '../../../art/kit';
import type { RobotBody } from '../../../core/records/view';
import { own } from '../../../data/lookup';
import { TOWN_Z } from '../../../data/station-scene';
import { cheapest } from '../../shared/figures/ground';
import { mapX, zY } from '../../shared/metrics';
import { W } from '../../surface';
import { TQB } from '../../traces';
import { goOnFoot, onHisWay } from '../on-foot';
import type { StreetKit } from '../street/types';
import type { StreetPicture } from './picture';
import { FROM_END, HIS_WAY, PACE, type RobotFigure } from './robot';
import { BOOTH, STLB, STLW, STLX } from './stalls';
import { TRAM_LENGTH } from './tram';

/** From above his feet to his hat. */
const HALF = 9;
const TOP = 32;
const BOTTOM = 3;
/** Over this row are his head and shoulders. */
const SHOULDERS = 13;
/** A banner's cloth is waved over the picture: its width and height. */
const CLOTH = { w: 6, h: 20 };
/** A post this near to him catches the eye before he does; lower things don't. */
const NEAR = 20;
const POST = 14;
const FARTHEST = 60;
/** Still nearer to the street's end he would be under the strip's buttons. */
const BUTTONS = 71;

/** What speaks against a column. */
const COST = {
  /** Each pixel over him, and as much more over his head and shoulders. */
  hidden: 2,
  head: 12,
  /** Each column of what moves before him, and a post beside him. */
  moving: 20,
  post: 50,
  /** Each column that he hides of a booth, a car or the like, of a shop's goods, of the landmark, and of somebody's home. */
  booth: 20,
  goods: 3,
  sight: 3,
  home: 8,
  /** A shopkeeper who looks over his shoulder. */
  keeper: 160,
  /** The darkest and most restless ground behind him. */
  ground: 260,
  /** Each column nearer to the street's end, and each under the buttons. */
  end: 3,
  buttons: 25,
  /** The place that he has just left. */
  again: 70,
  /** Each step to it. */
  step: 0.45,
};

/** From this brightness on a ground is light; he is darker himself. */
const LIGHT = 190;
const RESTLESS = 40;
/** Columns on each side of him that are his ground. */
const AROUND = 16;
const brightness = (p: number) => 0.3 * (p & 255) + 0.59 * ((p >>> 8) & 255) + 0.11 * ((p >>> 16) & 255);

/** For each column the sum, up to there, of how dark and restless the ground behind him is. */
function groundOf({ front, back }: StreetPicture, feet: number): Float32Array {
  const [near, far] = [front.c, back.c];
  const { width } = near;
  const at = (x: number, y: number) => {
    const p = near.px[y * width + x];
    return p >>> 24 > 127 ? p : far.px[y * width + x];
  };
  const sums = new Float32Array(width + 1);
  const rows = TOP - BOTTOM;
  for (let x = 0; x < width; x++) {
    let worse = 0;
    let above = -1;
    for (let y = Math.max(0, feet - TOP); y < feet - BOTTOM; y++) {
      const p = at(x, y);
      // Sky and water are painted by the frame.
      const tone = p >>> 24 > 127 ? brightness(p) : LIGHT;
      const beside = x > 0 ? brightness(at(x - 1, y) || 0xffffff) : tone;
      worse += clamp((LIGHT - tone) / LIGHT, 0, 1);
      worse += clamp(Math.abs(tone - beside) / RESTLESS, 0, 1) / 2;
      if (above >= 0) worse += clamp(Math.abs(tone - above) / RESTLESS, 0, 1) / 4;
      above = tone;
    }
    sums[x + 1] = sums[x] + worse / rows;
  }
  return sums;
}

const overlap = (X: number, from: number, to: number) => Math.max(0, Math.min(X + HALF, to) - Math.max(X - HALF, from));

/** How much of him is hidden at column X, and how many posts stand beside him. */
export function behindThings({ fg, kit, dy }: StreetPicture, X: number, feet: number): number {
  const { px, width } = fg.c;
  let cost = 0;
  for (let x = Math.max(0, X - NEAR); x <= Math.min(width - 1, X + NEAR); x++) {
    let n = 0;
    let head = 0;
    for (let y = Math.max(0, feet - TOP); y < feet - BOTTOM; y++) {
      if (px[y * width + x] >>> 24 <= 127) continue;
      n++;
      if (y < feet - SHOULDERS) head++;
    }
    cost += Math.abs(x - X) <= HALF ? COST.hidden * n + COST.head * head : n > POST ? COST.post : 0;
  }
  for (const { x0, x1 } of kit.dyn21) cost += COST.moving * overlap(X, x0, x1);
  for (const [x, y] of kit.flags) {
    if (x + CLOTH.w < X - HALF || x > X + HALF) continue;
    const over = (from: number, to: number) => Math.max(0, Math.min(y + dy + CLOTH.h, to) - Math.max(y + dy, from));
    const [all, head] = [over(feet - TOP, feet - BOTTOM), over(feet - TOP, feet - SHOULDERS)];
    cost += CLOTH.w * (COST.hidden * all + COST.head * head);
  }
  return cost;
}

/** Of a landmark so slim he would hide all. */
const SLIM = 100;
const BESIDE_CAR = 4;

const boardX = () => (TQB.on ? TQB.x : null);

/** What lies behind him: between which columns, and what each of them that he hides costs. */
type Behind = readonly [from: number, to: number, cost: number];
function thingsBehind({ lm: [left, , wide], calm, amid, tram }: StreetKit): Behind[] {
  const board = boardX();
  return [
    ...STLX.map((x, i): Behind => [x, x + STLW[i], STLB[i] ? COST.booth : COST.goods]),
    ...(board === null ? [] : [[board, board + TQB.w, COST.booth] as const]),
    [left, left + wide, COST.sight * Math.max(1, SLIM / (wide || SLIM))],
    ...calm.map(([from, , to]): Behind => [from, to, COST.home]),
    ...(tram ? [[tram.a, tram.a + TRAM_LENGTH, COST.booth] as const] : []),
    ...amid.map(({ x, shape }): Behind => [x - BESIDE_CAR, x + shape.width + BESIDE_CAR, COST.booth]),
  ];
}

const facesBehind = ({ traders }: StreetKit): number[] => [
  ...traders.map(([x]) => x),
  ...STLX.filter((_, i) => STLB[i]).map((x) => x + BOOTH / 2),
];

/** What speaks against each column of the street while his feet are on this row; a column is judged when it is first asked for. */
const judged = {
  key: '',
  at: new Map<number, number>(),
  ground: new Float32Array(0),
  behind: [] as Behind[],
  faces: [] as number[],
};

function lookAt(street: StreetPicture, feet: number): void {
  const key = `${street.key} ${feet} ${STLX} ${boardX()}`;
  if (judged.key === key) return;
  const { kit } = street;
  Object.assign(judged, { key, ground: groundOf(street, feet), behind: thingsBehind(kit), faces: facesBehind(kit) });
  judged.at.clear();
}

function judge(street: StreetPicture, X: number, feet: number): number {
  const { ground, behind, faces } = judged;
  let cost = behindThings(street, X, feet);
  for (const [from, to, each] of behind) cost += each * overlap(X, from, to);
  for (const x of faces) if (Math.abs(x - X) < 2 * HALF) cost += COST.keeper;
  cost += COST.end * Math.max(0, FROM_END - (W - X)) + COST.buttons * Math.max(0, BUTTONS - (W - X));
  const [from, to] = [Math.max(0, X - AROUND), Math.min(ground.length - 1, X + AROUND + 1)];
  return cost + (COST.ground * (ground[to] - ground[from])) / (to - from);
}

function costAt(street: StreetPicture, X: number, feet: number): number {
  const known = judged.at.get(X) ?? judge(street, X, feet);
  judged.at.set(X, known);
  return known;
}

/** What he has come for lies elsewhere when it is so far from the last: then he is seen to go there, and not to stand on. */
const ELSEWHERE = 20;
/** So near to the place that he has left he would still seem to be there. */
const SAME_PLACE = 44;
/** What he has come for last, where he is seen there, and where he was before. */
const aim = { street: '', X: Number.NaN, free: Number.NaN, left: Number.NaN };

function goesTo(street: string, X: number): void {
  if (aim.street !== street) Object.assign(aim, { street, X, left: Number.NaN });
  else if (Math.abs(X - aim.X) > ELSEWHERE) Object.assign(aim, { X, left: aim.free });
}

type Stretch = readonly [from: number, to: number];

/**
 * The column at which he can be seen, near the one where the game has him; `ahead` 1 or −1 looks to that side only. `within`: what he does there
 * needs him between these columns.
 */
export function clearView(
  street: StreetPicture,
  X: number,
  feet: number,
  ahead = 0,
  within: Stretch | null = null,
): number {
  lookAt(street, feet);
  if (!ahead) goesTo(street.key, X);
  const [from, to] = within ?? [0, W];
  const free = cheapest(X, FARTHEST, (at) => {
    const outside = at < Math.max(from, street.kit.x0 + HALF) || at > Math.min(to, W - HALF - 1);
    if (outside || (at - X) * ahead < 0) return Number.POSITIVE_INFINITY;
    const again = Math.abs(at - aim.left) < SAME_PLACE ? COST.again : 0;
    return (costAt(street, at, feet) + again) / COST.step;
  });
  if (!ahead) aim.free = free;
  return free;
}

/** The row on which he will stand. */
function feetOf({ target, z }: RobotBody): number {
  const place = target?.kind === 'stall' ? 'stall' : target?.kind === 'landmark' ? target.id : null;
  return zY((own(TOWN_Z, place) as number | undefined) ?? z ?? TOWN_Z.street);
}

/** Farther from shops' goods, or from a booth with its counter, nobody would take him for a customer. */
const [BESIDE_GOODS, BESIDE_BOOTH] = [6, 3];
const BESIDE_SIGHT = 30;
const beside = (left: number, width: number, room: number): Stretch => [left - room, left + width + room];

/** The number of the stall for which he has come to X, −1 where it is something else. */
const stallAt = ({ target }: RobotBody, X: number): number =>
  target?.kind === 'stall' ? STLX.findIndex((left, i) => X >= left && X <= left + STLW[i]) : -1;

/** Between which columns he stands at the stall that is at X, or at the landmark; null where it doesn't matter. */
function atWhat(robot: RobotBody, { lm }: StreetKit, X: number): Stretch | null {
  const { target } = robot;
  if (target?.kind === 'landmark' && target.id === 'landmark') return beside(lm[0], lm[2], BESIDE_SIGHT);
  const i = stallAt(robot, X);
  return i < 0 ? null : beside(STLX[i], STLW[i], STLB[i] ? BESIDE_BOOTH : BESIDE_GOODS);
}

/** Beyond so many steps he turns to what he came for. */
const TURNS = 8;
/** Of the game's own columns: how near he is there. */
const ARRIVES = 5;

/** Lets him walk there. `held`: where the game has him is where he has to be; `slip`: he takes one off the notice board at this column. */
export function standClear(
  street: StreetPicture,
  figure: RobotFigure,
  robot: RobotBody,
  dt: number,
  { held, slip = null, atOnce }: { held: boolean; slip?: number | null; atOnce: boolean },
): void {
  const { x: X, anim } = figure;
  const to = robot.goal == null ? null : Math.round(mapX(robot.goal));
  const near = mapX(ARRIVES) - mapX(0);
  const feet = feetOf(robot);
  const inView = (at: number, ahead: number) => {
    const column = Math.round(at);
    return clearView(street, column, feet, ahead, ahead ? null : atWhat(robot, street.kit, column));
  };
  const free = slip !== null ? () => slip : held ? null : inView;
  goOnFoot(figure, HIS_WAY, { to, near, pace: PACE, free }, dt, atOnce);
  figure.x = Math.round(figure.x);
  const there =
    free === inView && !onHisWay(figure.anim) && (onHisWay(anim) || to === null || Math.abs(to - X) <= near);
  if (!there) return;
  const stands = to ?? X;
  const stall = stallAt(robot, Math.round(stands));
  // Who sells stands in the middle of the stall.
  const faces = stall < 0 ? stands : STLX[stall] + STLW[stall] / 2;
  if (Math.abs(figure.x - faces) > TURNS) figure.dir = figure.x < faces ? 1 : -1;
}
