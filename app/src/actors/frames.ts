// Painted frames: each is painted once under a key, outlined, measured and kept. Placing them is blit.ts's work.
import { mk } from '../art/kit';
import { mirrorInto } from '../art/pixels';
import { Surface } from '../art/surface';
import { withPen } from './kit';

export type Box = readonly [x: number, y: number, w: number, h: number];

export interface Frame {
  /** What is painted of the picture; the empty margins around it are not kept. */
  c: Surface;
  /** The column and row of the picture where that lies. */
  x: number;
  y: number;
  /** The whole picture's size. */
  w: number;
  h: number;
  /** The column and row of the point between the feet. */
  ax: number;
  ay: number;
  /** The mirrored picture, made when the figure first faces left. */
  m: Surface | null;
  /** Copies for far rows and for figures far away, made when first seen. */
  z: Map<string, Frame> | null;
  /** The pixels that are really covered. */
  bb: Box;
}

/**
 * A crowd shows some fifty new frames a second, so only those in use are kept: whatever is asked for stays among the recent ones, and when
 * these are many, those that nobody has asked for since the last time go.
 */
const RECENT = 1500;
let recent = new Map<string, Frame>();
let older = new Map<string, Frame>();

export const cacheSize = () => recent.size + older.size;
export function clearCache(): void {
  recent.clear();
  older.clear();
}

function remember(key: string, made: Frame): Frame {
  if (recent.size >= RECENT) {
    const crowdHasGone = spare > MOST_SPARE;
    if (crowdHasGone) forgetPieces();
    else if (!scattered) older.forEach(giveBack);
    scattered = crowdHasGone;
    older = recent;
    recent = new Map();
  }
  recent.set(key, made);
  return made;
}

function recall(key: string): Frame | undefined {
  const known = recent.get(key);
  if (known) return known;
  const found = older.get(key);
  if (!found) return undefined;
  older.delete(key);
  if (scattered) moveTogether(found);
  return remember(key, found);
}

const FAINT = 20;

/** The box around everything visible, or around all that is more opaque than `least`. */
function tightBox({ px, width, height, fromX, fromY, toX, toY }: Surface, least = FAINT): Box {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = fromY; y < toY; y++) {
    for (let x = fromX; x < toX; x++) {
      if (px[y * width + x] >>> 24 <= least) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  return right < 0 ? [0, 0, 0, 0] : [left, top, right - left + 1, bottom - top + 1];
}

export const COVERED = 40;
const EDGE = [28, 20, 48];
const RIM = [255, 246, 224];

/** Moves a premultiplied pixel toward a tone; its alpha stays. */
function toward(pixel: number, tone: readonly number[], share: number): number {
  const alpha = pixel >>> 24;
  let mixed = alpha << 24;
  for (let n = 0; n < 3; n++) {
    const channel = (pixel >>> (8 * n)) & 255;
    mixed |= Math.round(channel + ((tone[n] * alpha) / 255 - channel) * share) << (8 * n);
  }
  return mixed >>> 0;
}

/** Darkens a figure's sides and soles and warms its upper edge, so that it stands out from any ground. */
export function selout(c: Surface, k: number): void {
  const { px, width: w, height: h } = c;
  const covered = (x: number, y: number) => x >= 0 && y >= 0 && x < w && y < h && px[y * w + x] >>> 24 > COVERED;
  const { fromX, fromY, toX, toY } = c;
  for (let y = fromY; y < toY; y++) {
    for (let x = fromX; x < toX; x++) {
      if (!covered(x, y)) continue;
      const i = y * w + x;
      if (!covered(x, y + 1) || !covered(x - 1, y) || !covered(x + 1, y)) px[i] = toward(px[i], EDGE, k);
      else if (!covered(x, y - 1)) px[i] = toward(px[i], RIM, 0.35 * k);
    }
  }
  // Nothing was painted outside of what is marked.
  c.version++;
}

/** Pixels of a dozen pictures: asking for memory for each by itself would take longer than filling it. */
const SHARED = 4096;
let shared = new Uint32Array(0);
let taken = 0;
/** Pixels are handed out in pieces of so many or a multiple of that, so that what one picture leaves fits another. */
const PIECE = 64;
/** Pieces of pictures that are gone, by their length: the system takes longer to find new memory than a figure to be painted. */
const free = new Map<number, Uint32Array[]>();
/** Pixels in them, and how many may be left when the next pictures have taken theirs. */
let spare = 0;
const MOST_SPARE = 400_000;
/** The older frames lie among pictures of a crowd that has gone: whichever is asked for again moves, the others take that memory along. */
let scattered = false;

function carve(length: number): Uint32Array {
  if (taken + length > shared.length) {
    shared = new Uint32Array(SHARED);
    taken = 0;
  }
  taken += length;
  return shared.subarray(taken - length, taken);
}

/** A new picture of a figure, to be filled as a whole: it may still hold what was painted there before. */
function small(w: number, h: number): Surface {
  const [width, height] = [Math.max(1, w), Math.max(1, h)];
  const length = Math.ceil((width * height) / PIECE) * PIECE;
  if (length > SHARED / 4) return new Surface(width, height);
  const piece = free.get(length)?.pop();
  if (piece) spare -= length;
  return new Surface(width, height, piece ?? carve(length));
}

/** Nobody draws this frame any more: its memory goes to the next ones. */
function giveBack({ c, m, z }: Frame): void {
  for (const picture of [c, m]) {
    if (!picture || picture.px.length > SHARED / 4) continue;
    const { px } = picture;
    spare += px.length;
    const pieces = free.get(px.length);
    if (pieces) pieces.push(px);
    else free.set(px.length, [px]);
  }
  z?.forEach(giveBack);
}

function forgetPieces(): void {
  free.clear();
  spare = taken = 0;
  shared = new Uint32Array(0);
}

/** Leaves the memory that a frame shares with pictures that are gone: a single one of them would keep all of it. */
function moveTogether(f: Frame): void {
  f.c = moved(f.c);
  f.m &&= moved(f.m);
  f.z?.forEach(moveTogether);
}

function moved(picture: Surface): Surface {
  if (picture.px.length > SHARED / 4) return picture;
  const copy = small(picture.width, picture.height);
  copyPart(copy, picture, 0, 0);
  return copy;
}

/** A whole picture's size, and where in it lies what was painted of it. */
export interface Whole {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Fills a picture from another one, whose pixel at (x, y) comes first. */
function copyPart({ px, width, height }: Surface, from: Surface, x: number, y: number): void {
  for (let row = 0, at = 0; row < height; row++) {
    const start = (y + row) * from.width + x;
    for (let i = start; i < start + width; i++) px[at++] = from.px[i];
  }
}

/** A frame made of a picture, or of the part of it where something is: people cover a ninth of theirs. */
export function framed(part: Surface, ax: number, ay: number, of?: Whole, box?: Box): Frame {
  const { x: x0, y: y0, w: width, h: height } = of ?? { x: 0, y: 0, w: part.width, h: part.height };
  const [x, y, w, h] = tightBox(part, 0);
  const c = small(w, h);
  copyPart(c, part, x, y);
  let bb = box;
  if (!bb) {
    const [left, top, across, high] = tightBox(part);
    bb = [x0 + left, y0 + top, across, high];
  }
  return { c, x: x0 + x, y: y0 + y, w: width, h: height, ax, ay, m: null, z: null, bb };
}

/** Whole pictures to paint on: memory for a new one each time would be the dearest part of a small figure. */
const sheets: Surface[] = [];

function freeSheet(w: number, h: number): Surface {
  const at = sheets.findIndex((sheet) => sheet.width === w && sheet.height === h);
  return at < 0 ? mk(w, h) : sheets.splice(at, 1)[0];
}

/** The frame of a key. A painter that fails leaves nothing behind. */
export function frame(
  key: string,
  w: number,
  h: number,
  ax: number,
  ay: number,
  paint: () => void,
  outline = 0,
): Frame {
  const known = recall(key);
  if (known) return known;
  const sheet = freeSheet(w, h);
  const ctx = sheet.getContext();
  ctx.save();
  withPen(ctx, ax, ay, paint);
  ctx.restore();
  if (outline > 0) selout(sheet, outline);
  const made = framed(sheet, ax, ay);
  sheet.px.fill(0);
  sheet.emptied();
  sheets.push(sheet);
  return remember(key, made);
}

/** The left-right mirrored picture of a frame. */
export function mirrorOf(f: Frame): Surface {
  if (!f.m) {
    f.m = small(f.c.width, f.c.height);
    mirrorInto(f.m, f.c);
  }
  return f.m;
}
