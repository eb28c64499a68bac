// A page of the robot's diary on a wooden desk: his writing on ruled paper, a pencil drawing of himself, and small things of the day.
import { hash } from '../../art/kit';
import { label } from '../../art/label';
import { P, R, line as stroke } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, cWrap, round } from './context';
import { doodle } from './doodles';
import { type Doodle, dayText, diaryEvents } from './facts';
import { washi } from './palette';
import { CAPTION, E, LOGO_ROWS, paperFill } from './paper';
import { cardRobot, stamps } from './pictures';
import { brokenOff } from './signs';
import { sketch } from './sketch';

const { floor, cos, sin, PI } = Math;

type Box = readonly [x: number, y: number, w: number, h: number];

/**
 * A new `Doodle` needs a colour here as well as a mask in doodles.ts. Weather signs don't use this
 * table, since `head` gives them a colour of its own.
 */
const COLOUR: Readonly<Record<Doodle, string>> = {
  cup: '#8a6a4a',
  radish: '#7aa860',
  sunset: '#e0884a',
  train: '#5a6a9a',
  fish: '#5a8ab0',
  leaf: '#c8452c',
  box: '#a8845e',
  heart: '#e06a7a',
  rain: '#8a9ab8',
};
const event = (ctx: Ctx, kind: Doodle, x: number, y: number, scale: number) =>
  doodle(ctx, kind, x, y, COLOUR[kind], scale);

const SIGNATURE = '#4a3a5a';

function desk({ x, W, H }: Card): void {
  R(x, 0, 0, W, H, '#4a3222');
  // The grain and the streaks are thin layers over the base colour. The opacity has to be back at
  // 1 before the pages are painted.
  x.globalAlpha = 0.25;
  for (let row = 0; row < H; row += 3) R(x, 0, row, W, 1, hash(1.3 * row) < 0.5 ? '#5a3e2a' : '#3e2a1c');
  x.globalAlpha = 0.18;
  for (let i = 0; i < 12; i++) E(x, hash(3.1 * i) * W, hash(7.2 * i) * H, 10 + 20 * hash(i), 1, '#6a4a32');
  x.globalAlpha = 1;
}

/**
 * Darkens six columns on each side of x = 200, where the two pages meet, fading from 0.2 at the
 * crease to 0.05. The position and height repeat those of the pages in `cardDiary` and have to
 * change with them.
 */
function fold({ x, H }: Card): void {
  for (let i = 0; i < 6; i++) {
    x.globalAlpha = 0.2 - 0.03 * i;
    R(x, 199 - i, 12, 1, H - 26, '#5a4a3a');
    R(x, 200 + i, 12, 1, H - 26, '#5a4a3a');
  }
  x.globalAlpha = 1;
}

/** Where he writes on the first page. */
interface Writing {
  page: Box;
  left: number;
  /**
   * The y of the first row. The baseline of the writing lies 3 below it and the rule 4 below.
   */
  top: number;
  width: number;
  pitch: number;
  size: number;
  /** How many rows there are. */
  rows: number;
}

function writingOn({ sq }: Card, page: Box): Writing {
  const [x, y, w, h] = page;
  const pitch = sq ? 15 : 12;
  const top = y + 26;
  // The wide card's page gives floor(148 / 12) = 12 rows. The square card's gives floor(290 / 15)
  // = 19, of which 6 are held back for the drawing, stamp and signature that share the page.
  const rows = floor((y + h - 10 - top) / pitch) - (sq ? 6 : 0);
  return { page, left: x + 14, top, width: w - (sq ? 30 : 34), pitch, size: sq ? 8 : 6.6, rows };
}

function ruled(ctx: Ctx, { page: [x, y, w, h], left, top, pitch }: Writing): void {
  // The rules run on to the foot of the page, past the last row that may be written on.
  for (let row = top; row < y + h - 8; row += pitch) R(ctx, x + 4, row + 4, w - 8, 1, '#c8d6ea');
  R(ctx, left - 4, y + 4, 1, h - 8, '#eab0a8');
}

function head(card: Card, { page: [x, y, w], left }: Writing): void {
  const { d, sq } = card;
  // Empty parts are dropped before joining, so a lone date or day has no stray dot beside it. Day
  // 0 still counts as a day.
  const when = [d.date, d.day == null ? '' : dayText(card, d.day)].filter(Boolean).join('  ·  ');
  cT(card, when, left, y + 13, { f: 'hand', bold: true, size: sq ? 7 : 6.4, col: '#3a3450' });
  // "clear" has no mask of its own and is drawn as the sun; weather without a mask draws nothing.
  if (d.weather) doodle(card.x, d.weather === 'clear' ? 'sun' : d.weather, x + w - 24, y + 6, '#d89a3a', 2);
}

/** Writes the entries in a slightly uneven hand; answers how many rows they took. */
function write(card: Card, entries: readonly string[], { left, top, width, pitch, size, rows }: Writing): number {
  // Each entry is held to six lines of its own before the page's limit applies to all of them
  // together.
  const all = entries.flatMap((entry) => cWrap(card, entry, width, size, 'hand', 6));
  const written = all.slice(0, rows);
  // When lines are left over, the last one that fits is rewritten to show that the text breaks
  // off. `rows` must be at least 1 here, or there would be no line to take.
  if (all.length > rows) written.push(brokenOff(written.pop()!));
  written.forEach((text, i) => {
    // The shift and the tilt take different multiples of the row number, so that they don't follow
    // each other from line to line.
    const x = left + 1.2 * (hash(3.7 * i) - 0.5);
    const rot = 0.012 * (hash(9.1 * i) - 0.5);
    cT(card, text, x, top + i * pitch + 3, { f: 'hand', size, col: '#33304a', base: 'alphabetic', rot });
  });
  return written.length;
}

function drawing({ x, d }: Card, [left, top, w]: Box, events: readonly Doodle[]): void {
  // Multiplying lets the paper show through the light parts of the sketch, so it looks drawn on
  // the page. The mode is reset before the small things are added.
  x.globalCompositeOperation = 'multiply';
  x.globalAlpha = 0.92;
  x.drawImage(sketch(cardRobot(d, 72, 120, true)), left + floor((w - 72) / 2), top + 2);
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
  for (let i = 0; i < 30; i++) P(x, left + 16 + 3 * i, top + 122 + (i % 2), '#8a8090');
  // `events` must hold at least one entry. The second is optional, and a train stands in for a
  // missing third.
  event(x, events[0], left + 2, top + 12, 2);
  if (events[1]) event(x, events[1], left + w - 18, top + 52, 2);
  event(x, events[2] ?? 'train', left - 4, top + 100, 2);
}

/** A short entry leaves room for the day in pictures. */
function pencilRow(ctx: Ctx, x: number, y: number, events: readonly Doodle[]): void {
  events.forEach((kind, i) => {
    event(ctx, kind, x + 40 * i, y, 3);
    // Dots lead from one drawing to the next, so the first has none before it. Masks are up to 8
    // wide, 24 at this scale, and the dots fall at 26 to 35 in the gap before the next drawing at
    // 40.
    if (i) for (let k = 0; k < 4; k++) P(ctx, x + 40 * i - 14 + 3 * k, y + 10, '#a8a0b0');
  });
}

function mapleLeaf(ctx: Ctx, cx: number, cy: number): void {
  // Seven strokes fan out around straight up. The middle one is longest at 15, and its neighbours
  // alternate between 10 and 12.
  for (let i = 0; i < 7; i++) {
    const angle = -PI / 2 + 0.45 * (i - 3);
    const long = i === 3 ? 15 : 10 + 2 * (i % 2);
    stroke(ctx, cx, cy, round(cx + long * cos(angle)), round(cy + long * sin(angle)), i % 2 ? '#d86a3a' : '#c8452c');
  }
  stroke(ctx, cx, cy, cx + 1, cy + 6, '#8a4a2a');
}

/**
 * `x` is the right end of the text. Without a name `cT` gets an empty value and queues nothing.
 */
const signature = (card: Card, x: number, y: number, size: number) =>
  cT(card, card.d.name && `— ${card.d.name}`, x, y, {
    f: 'hand',
    bold: true,
    size,
    col: SIGNATURE,
    align: 'right',
    maxW: 150,
  });

function rightPage(card: Card, [x, y, w, h]: Box, events: readonly Doodle[]): void {
  const { x: ctx, d } = card;
  drawing(card, [x + 30, y + 24, 122, 120], events);
  washi(ctx, x + 50, y - 3, 34, '#e8a0b0', false);
  washi(ctx, x + w - 40, y + h - 6, 28, '#a8d0b0', true);
  mapleLeaf(ctx, x + 14, y + h - 34);
  if (d.city) stamps(card, x + w - 54, y + 8, [d.city], 1);
  signature(card, x + w - 14, y + h - 16, 7);
}

function onlyPage(card: Card, [x, y, w, h]: Box, events: readonly Doodle[]): void {
  const margin: Box = [x + w - 150, y + h - 128, 130, 116];
  drawing(card, margin, events);
  washi(card.x, x + 40, y - 3, 40, '#e8a0b0', false);
  if (card.d.city) stamps(card, x + 10, y + h - 60, [card.d.city], 1);
  // Ends 6 pixels left of the drawing, so that the name doesn't run into it.
  signature(card, margin[0] - 6, y + h - 14, 8);
}

function onTheDesk(card: Card): void {
  const { x, W, H, sq } = card;
  // The pages end 14 pixels above the card's lower edge, or 18 on the square one, which leaves
  // this strip of desk free.
  x.drawImage(label('QUENMOOR', { rows: LOGO_ROWS, out: '#120a20' }), sq ? 22 : 18, H - 10);
  cT(card, CAPTION, W - 18, H - 6.5, { size: 4.4, col: '#e8d8c0', align: 'right' });
}

export function cardDiary(card: Card): void {
  const { x, W, H, d, sq } = card;
  const pages: Box[] = sq
    ? [[22, 16, W - 44, H - 34]]
    : [
        [18, 12, 182, H - 26],
        [200, 12, 182, H - 26],
      ];
  desk(card);
  pages.forEach(([left, top, w, h], i) => {
    R(x, left + 3, top + 4, w, h, 'rgba(10,6,2,0.45)');
    paperFill(x, left, top, w, h, '#f6efdc', 9.1 + i);
  });
  if (!sq) fold(card);
  const writing = writingOn(card, pages[0]);
  ruled(x, writing);
  head(card, writing);
  // `lines` wins over `text` even when it is empty. A plain `text` is a single entry, so `write`
  // gives it six lines at most.
  const entries = d.lines ?? (d.text ? [d.text] : []);
  const events = diaryEvents(entries);
  const rows = write(card, entries, writing);
  if (sq) onlyPage(card, pages[0], events);
  else {
    // With 12 rows this applies to entries of up to 8. After 8 rows the drawings start at 38 + 9 ×
    // 12 + 4 = 150 and, at most 24 high, end well above the page's foot at 196.
    if (rows < writing.rows - 3) pencilRow(x, writing.left + 4, writing.top + (rows + 1) * writing.pitch + 4, events);
    rightPage(card, pages[1], events);
  }
  onTheDesk(card);
}
