// Autograph cards: a famous passenger in a round window, and beside it a line from their brush with their seal.
import { jpDraw, jpImg } from '../../../art/japanese';
import { hash, mk } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { own } from '../../../data/lookup';
import { FAMOUS_LOOK } from '../../../data/passenger-looks';
import { oval } from '../../scenery/oval';
import { acPerson } from '../../shared/figures/people';
import { drawInOval, kept } from '../picture';
import { cardEdge, CARD_H as H, CARD_W as W } from './paper';

const { floor, round, sin } = Math;
const WINDOW = { x: 48, y: 50, r: 32 };

const WAVING = new Set(['rakugo', 'actress']);

/**
 * The seed, kept below 997, moves only the columns of the flecks; their rows, lengths and tints
 * are the same on each card. For 'ab' it is 31 * 97 + 98 = 3105, and 3105 % 997 = 114.
 */
function washi(ctx: Ctx, id: string): void {
  let seed = 0;
  for (const char of id) seed = (31 * seed + char.charCodeAt(0)) % 997;
  R(ctx, 0, 0, W, H, '#f4ecd8');
  for (let i = 0; i < 400; i++) {
    const [x, y] = [floor(hash(1.37 * i + seed) * W), floor(hash(2.91 * i) * H)];
    R(ctx, x, y, 1 + floor(3 * hash(i)), 1, hash(4.4 * i) < 0.5 ? '#e8dcc0' : '#fbf6e8');
  }
  cardEdge(ctx);
}

function bamboo(ctx: Ctx): void {
  for (let i = 0; i < 6; i++) {
    const x = 24 + 9 * i;
    R(ctx, x, 20, 2, 62, '#b8c0b0');
    for (let y = 26; y <= 71; y += 9) R(ctx, x - 1, y, 4, 1, '#a8b0a0');
  }
}

function person(id: string): Surface {
  const figure = mk(40, 48);
  const ctx = figure.getContext();
  // An id without a look of its own gets the poet's, while acPerson still receives the id that was
  // asked for.
  const look = own(FAMOUS_LOOK, id) ?? FAMOUS_LOOK.poet;
  const anim = WAVING.has(id) ? 'wave' : 'idle';
  const drawn = acPerson(ctx, 20, 46, look, { anim, t: 1.3, dir: 1, id: `famous|${id}`, shadow: false });
  if (!drawn) R(ctx, 16, 18, 8, 28, '#5a4a3a');
  return figure;
}

/**
 * The view is painted on a surface as large as the card, so both share coordinates. The figure,
 * doubled to 80 × 96 at (8, -10), has its middle at 8 + 2 * 20 = 48 and its foot at -10 + 2 * 46 =
 * 82: the window's centre column and its lower edge.
 */
function throughWindow(ctx: Ctx, id: string): void {
  const { x, y, r } = WINDOW;
  const view = mk(W, H);
  const inside = view.getContext();
  R(inside, 0, 0, W, H, '#d8d4c8');
  bamboo(inside);
  inside.drawImage(person(id), 8, -10, 80, 96);
  oval(ctx, x, y, r + 2, r + 2, '#5a4a3a');
  drawInOval(ctx, view, x, y, r, r);
}

function signature(ctx: Ctx): void {
  const words = jpImg('一期一会', 7, '#1e1a1a', { vert: true });
  ctx.drawImage(words, 100, 10, 2 * words.width, 2 * words.height);
  for (let i = 0; i < 40; i++) {
    const u = i / 40;
    const [x, y] = [round(122 + 6 * sin(9 * u) + 10 * u), round(70 + 18 * u)];
    P(ctx, x, y, '#1e1a1a');
    P(ctx, x + 1, y, '#2a2420');
  }
  // The seal comes after the stroke and covers its tail: at i = 35 the stroke marks columns 137
  // and 138 in row 86, and the seal begins at column 138.
  R(ctx, 138, 78, 12, 12, '#c8343e');
  R(ctx, 139, 79, 10, 10, '#e05a4a');
  jpDraw(ctx, '印', 140, 80, '#f4ead8', 7);
}

export const famousArt = (id: string): Surface =>
  kept(`pcf|${id}`, W, H, (ctx) => {
    washi(ctx, id);
    throughWindow(ctx, id);
    signature(ctx);
  });
