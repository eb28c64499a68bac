// Birds in the air.
import { line, oval, P, R, seg } from '../kit';
import { dk, INK, lt, round } from '../tones';
import { BIRD, type Bird, type BirdId, wingPose } from './birds';

type Point = readonly [x: number, y: number];

/** A wing from its root at the shoulder to its tip. */
function wing({ w, tip }: Bird, [rx, ry]: Point, [tx, ty]: Point, colour: string, dark: string): void {
  for (let i = 3; i > 0; i--) line(rx - i, ry, tx, ty, colour);
  line(rx - 4, ry, tx, ty, dark);
  line(rx, ry, tx, ty, lt(colour, 0.15));
  const rise = Math.abs(ty - ry);
  const s = ty < ry ? 1 : -1;
  P(tx, ty, tip);
  if (rise > 2) P(tx, ty + s, tip);
  if (w <= 5) return;
  if (rise > 3) {
    P(tx - 1, ty + s, tip);
    P(tx - 1, ty, tip);
    P(tx - 2, ty + 2 * s, tip);
    // Where it would touch the body it would close a hole.
    if (rise > 4) P(tx - 3, ty + 3 * s, dark);
    const [mx, my] = [round((rx + tx) / 2), round((ry + ty) / 2)];
    P(mx - 1, my, lt(colour, 0.28));
    P(mx - 2, my + s, dark);
  } else if (rise < 2) {
    P(tx + 1, ty + 1, tip);
    P(tx + 3, ty + 1, dark);
  }
}

/** A wing seen from below: broad, a pale patch before its fingered tip. */
function spreadWing({ tip }: Bird, [rx, ry]: Point, way: number, span: number, colour: string): void {
  const hand = span - 2;
  for (let i = 0; i < span; i++) {
    const x = rx - 3 - (i >> 2);
    const y = ry + way * i;
    R(x, y, 4, 1, i < hand ? colour : tip);
    P(x, y, i < hand ? dk(colour, 0.35) : tip);
    P(x + 3, y, i < hand ? lt(colour, 0.15) : tip);
    if (i === hand - 1 || i === hand - 2) R(x + 1, y, 2, 1, '#c8a880');
  }
  const [x, y] = [rx - 5, ry + way * span];
  P(x, y, tip);
  P(x + 2, y, tip);
}

/** A small bird's wings are narrow, one ahead and one behind: broad ones would close to a lump with the body. */
function narrowWing({ tip }: Bird, [rx, ry]: Point, rise: number, reach: number, colour: string): void {
  const [x, y] = [rx + reach, ry + rise];
  seg(rx, ry, x, y, 2, colour);
  R(x, y, 2, 1, tip);
}

/** Where the tip of a beating wing is, seen from its root. */
function tipOf({ W, kind }: Bird, pose: number): Point {
  const span = round(W * (kind === 'hopper' ? 0.65 : 0.55));
  if (pose === 0) return [-2, -span];
  if (pose === 1) return [-4, -round(span * 0.6)];
  return pose === 2 ? [-4, -1] : [-1, round(span * 0.8)];
}

function head(id: BirdId, b: Bird, x: number, y: number): void {
  R(x, y, 2, 2, b.head);
  P(x + 2, y + 1, b.beak);
  if (b.kind === 'wader') P(x + 3, y + 1, b.beak);
  P(x + 1, y, id === 'crane' || id === 'crow' ? b.crown : b.head);
  P(x + 1, y + 1, id === 'crow' ? '#6a6a8a' : INK);
  if (id === 'sparrow') P(x, y + 1, '#f4ecd8');
}

export function flying(id: BirdId, f: number): void {
  const b = BIRD[id];
  const { w, h, base, dark, tail, wing: feathers } = b;
  const pose = wingPose(b, f);
  const middle = pose === 3 ? -3 : -4;
  const left = -(w >> 1);
  if (b.kind === 'wader') line(left - 3, middle + 1, left - 6, middle + 1, b.legs);
  const root: Point = [left + (w >> 1) + 1, middle - 1];
  const [dx, dy] = tipOf(b, pose);
  const tip: Point = [root[0] + dx, root[1] + dy];
  // One who soars is seen from below, a wing to each side; all others beat both together.
  const soars = b.kind === 'soaring';
  const narrow = b.kind === 'hopper';
  const span = 9 - Math.abs(pose - 2);
  if (soars) spreadWing(b, root, -1, span, dk(feathers, 0.12));
  else if (narrow) narrowWing(b, root, dy, w >> 1, dk(feathers));
  else wing(b, [root[0] + 1, root[1]], [tip[0] + 1, tip[1]], dk(feathers), dk(feathers, 0.45));
  R(left - 2, middle - 1, 3, 2, tail);
  if (id === 'kite') {
    P(left - 3, middle - 2, tail);
    P(left - 3, middle + 1, tail);
  }
  oval(left, middle - (h >> 1), w, h - 1, [base, lt(base, 0.25), dark]);
  const push = id === 'crane' ? 3 : id === 'heron' ? 1 : 0;
  if (id === 'crane') line(left + w - 1, middle - 1, left + w + 1, middle - 1, b.head);
  head(id, b, left + w - 1 + push, middle - 2);
  if (soars) spreadWing(b, [root[0], root[1] + 1], 1, span - 1, feathers);
  else if (narrow) narrowWing(b, [root[0] - 2, root[1]], dy, 1 - w, lt(feathers, 0.12));
  else wing(b, root, tip, feathers, dk(feathers, 0.25));
}
