// One of the album's collections as a sheet: every piece he holds, a faint shape of each that is missing, and a small train that shows how
// far the collection has come.
import { mk } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { SOUV_IDS } from '../keepsakes/ids';
import { ekiben } from '../keepsakes/lunch/box';
import { EKIBEN_IDS } from '../keepsakes/lunch/recipes';
import { postcard } from '../keepsakes/postcards/card';
import { stamp } from '../keepsakes/stamps/stamp';
import { type Card, cT, fmt, round } from './context';
import type { CardData, Piece } from './data';
import { dots, PAL } from './palette';
import { band, CAPTION, E, paperFill } from './paper';
import { type Painter, painted, souvInk } from './pictures';
import { placeName } from './place-names';

/**
 * One kind of collectable. The grid steps by `cell`, while `w` and `h` bound only the picture
 * inside it, so a cell must stay larger than its picture or the names run into the next row.
 */
interface Collection {
  /** The size of a piece's picture, and of the cell that it has with its name. */
  w: number;
  h: number;
  cell: readonly [w: number, h: number];
  ids: readonly string[];
  paint(piece: Piece): Painter;
}

/**
 * Each key is also the name of the label that `cardCollection` puts in the heading. Every cell is
 * 8 wider than its picture, which matches the inset of 4 in `gridOf` and centres picture and name
 * in the cell. `paint` only returns a painter; the drawing happens later in `held` or `missing`.
 */
const SETS = {
  stamps: {
    w: 48,
    h: 48,
    cell: [56, 60],
    ids: SOUV_IDS,
    paint:
      ({ id, season }) =>
      (canvas) =>
        stamp(season ? `${id}:${season}` : id, canvas),
  },
  ekiben: {
    w: 56,
    h: 44,
    cell: [64, 56],
    ids: EKIBEN_IDS,
    paint:
      ({ id }) =>
      (canvas) =>
        ekiben(id, canvas),
  },
  postcards: {
    w: 80,
    h: 50,
    cell: [88, 64],
    ids: SOUV_IDS,
    paint:
      ({ id }) =>
      (canvas) =>
        postcard(id, canvas),
  },
} satisfies Record<string, Collection>;
type SetId = keyof typeof SETS;

/**
 * The first of `what`, `tab` and `set` that isn't null decides, even if its value is unknown.
 * Anything unrecognised, or nothing at all, shows the stamps.
 */
function setOf({ what, tab, set }: CardData): SetId {
  const id = what ?? tab ?? set;
  if (id === 'postcards' || id === 'postcard') return 'postcards';
  return id === 'ekiben' ? 'ekiben' : 'stamps';
}

/**
 * Ready-made `items` win and bring their own `got`. Otherwise the pieces are built from `ids`, or
 * from the whole set, in that order.
 */
function piecesOf({ items, ids, got }: CardData, set: SetId): readonly Piece[] {
  if (items) return items;
  // `got` may be a list of ids or a record keyed by id. With neither, no piece counts as held.
  const held = (id: string) => (Array.isArray(got) ? got.includes(id) : !!(got as Record<string, unknown>)?.[id]);
  return (ids ?? SETS[set].ids).map((id) => ({ id, got: held(id) }));
}

/** Columns, rows and the top left corner of the first picture. */
export function gridOf({ W, H }: Pick<Card, 'W' | 'H'>, [cw, ch]: readonly [number, number], pieces: number) {
  // The margins are 16 at each side, 34 above and 42 below, where the progress rail runs. On the
  // wide card (400 × 210) this leaves 368 × 134, so stamps get 6 columns and 2 rows, 12 pieces at
  // most, with the first picture at 36, 43.
  const [w, h] = [W - 32, H - 76];
  const columns = Math.max(1, Math.floor(w / cw));
  const rows = Math.max(1, Math.floor(h / ch));
  const shown = Math.min(pieces, columns * rows);
  // Only the rows in use are centred vertically, so a short collection sits in the middle of the
  // space.
  const used = Math.ceil(shown / columns);
  const left = 16 + Math.floor((w - columns * cw) / 2) + 4;
  return { columns, shown, left, top: 34 + Math.floor((h - used * ch) / 2) + 2 };
}

const FAINT = '#b8a888';

function missing(card: Card, { w, h }: Collection, paint: Painter, x: number, y: number): void {
  const { x: ctx } = card;
  const shape = mk(w, h);
  const mask = shape.getContext();
  const picture = painted(paint, w, h);
  if (picture) {
    mask.drawImage(picture, 0, 0);
    // Fills only where the picture has already left pixels, which turns it into a flat silhouette.
    // Without a picture, just the frame and the question mark appear.
    mask.globalCompositeOperation = 'source-in';
    R(mask, 0, 0, w, h, '#c8b898');
  }
  ctx.globalAlpha = 0.35;
  ctx.drawImage(shape, x, y);
  // The frame must be drawn at full strength, so the fading ends here.
  ctx.globalAlpha = 1;
  dots(ctx, x, x + w, y, PAL.edge);
  dots(ctx, x, x + w, y + h - 1, PAL.edge);
  for (let row = 0; row < h; row += 3) {
    R(ctx, x, y + row, 1, 1, PAL.edge);
    R(ctx, x + w - 1, y + row, 1, 1, PAL.edge);
  }
  cT(card, '?', x + w / 2, y + h / 2, { f: 'serif', size: 9, align: 'center', col: FAINT });
}

function held(ctx: Ctx, set: SetId, paint: Painter, x: number, y: number): void {
  const { w, h } = SETS[set];
  // Stamps return before the shadow is drawn, because they are inked on the sheet and don't lie on
  // it as cards do.
  if (set === 'stamps') {
    souvInk(ctx, paint, x, y, w, h, 0.92, true);
    return;
  }
  R(ctx, x + 1, y + 2, w, h, 'rgba(40,24,10,0.25)');
  souvInk(ctx, paint, x, y, w, h);
}

function pieceIn(card: Card, set: SetId, piece: Piece, x: number, y: number): void {
  const kind: Collection = SETS[set];
  const paint = kind.paint(piece);
  if (piece.got) held(card.x, set, paint, x, y);
  else missing(card, kind, paint, x, y);
  // An id can carry a season after a colon; only the part before it is looked up as a place.
  const name = piece.got ? placeName(card.lg, piece.id.split(':')[0], piece.name) : '— — —';
  const look = { size: 4.2, align: 'center', maxW: kind.cell[0] - 2, col: piece.got ? PAL.ink2 : FAINT } as const;
  cT(card, name, x + kind.w / 2, y + kind.h + 5, look);
}

function train(ctx: Ctx, x: number, rail: number): void {
  const y = rail - 9;
  R(ctx, x, y, 22, 7, PAL.indigo);
  R(ctx, x, y, 22, 1, PAL.indigo2);
  for (const window of [2, 7, 12]) R(ctx, x + window, y + 2, 3, 3, '#ffe6a0');
  R(ctx, x + 18, y + 2, 3, 5, '#ffe6a0');
  R(ctx, x, rail - 4, 22, 1, PAL.red);
  for (const wheel of [4, 17]) E(ctx, x + wheel, rail - 1, 1, 1, PAL.ink);
}

function progress(card: Card, got: number, total: number): void {
  const { x, W, H, L } = card;
  const rail = H - 16;
  const [left, right] = [20, W - 20];
  const long = right - left;
  // Clamped, so a count above the total can't push the train off the rail, though the text still
  // prints the numbers as given. The caller keeps `total` at 1 or more, which avoids 0 / 0.
  const u = Math.max(0, Math.min(1, got / total));
  const bold = { f: 'serif', bold: true, size: 6 } as const;
  cT(card, fmt(L.got, { a: got, b: total }), left, rail - 12, bold);
  cT(card, `${round(100 * u)}%`, right, rail - 12, { ...bold, col: PAL.red, align: 'right' });
  for (let i = left; i < right; i += 4) R(x, i, rail - 1, 2, 5, '#b8a080');
  R(x, left, rail, long, 1, '#5a5058');
  R(x, left, rail + 2, long, 1, '#5a5058');
  R(x, left, rail, round(long * u), 1, PAL.red);
  // The train is 22 wide, so it travels that much less than the rail. On the wide card 6 of 12
  // gives a red line of 180 out of 360 and a train at 20 + 338 × 0.5 = 189.
  train(x, round(left + (long - 22) * u), rail);
}

export function cardCollection(card: Card): void {
  const { x, W, H, d, L } = card;
  paperFill(x, 0, 0, W, H, PAL.paper, 7.7);
  const set = setOf(d);
  band(card, L.collection, L[set]);
  const pieces = piecesOf(d, set);
  const [cw, ch] = SETS[set].cell;
  const { columns, shown, left, top } = gridOf(card, [cw, ch], pieces.length);
  // Pieces that don't fit the grid are not drawn, but they still count in the progress below.
  pieces.slice(0, shown).forEach((piece, i) => {
    pieceIn(card, set, piece, left + cw * (i % columns), top + ch * Math.floor(i / columns));
  });
  progress(card, d.count ?? pieces.filter(({ got }) => got).length, Math.max(1, d.total ?? pieces.length));
  cT(card, CAPTION, W - 10, H - 4.5, { size: 3.8, col: PAL.ink2, align: 'right' });
}
