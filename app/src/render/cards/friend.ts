// The card of a new yokai friend: its picture with a name tag at the frame, what it can do, how close it is, and where it lives.
import { map, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, cW, cWrap, fmt, round } from './context';
import { dayText } from './facts';
import { yk16Art } from './friend-picture';
import { FRIEND_LABELS } from './labels';
import { PAL } from './palette';
import { band, hanko, paperFill } from './paper';
import { type Box, enlarged, footer, half, pictureFrame } from './picture-card';
import { signs } from './signs';

const WOOD = '#f4ead8';
/**
 * Looks at the first character alone: kana, the common Chinese characters and full-width forms
 * count. Chinese names therefore get the upright tablet as well.
 */
const JAPANESE = /^[\u3000-\u9fff\uff00-\uffef]/;

function plate(ctx: Ctx, x: number, y: number, w: number, h: number): void {
  R(ctx, x, y, w, h, WOOD);
  R(ctx, x, y, w, 1, PAL.edge);
  R(ctx, x + w - 1, y, 1, h, PAL.edge);
}

/** An upright tablet for Japanese names, a label across for others. */
function nameTag(card: Card, [x, y, w]: Box, name: string): void {
  const { x: ctx } = card;
  // The tablet is 14 wide and starts 22 pixels from the frame's right side, which leaves a margin
  // of 8.
  const [tx, ty] = [x + w - 22, y + 6];
  R(ctx, tx + 6, ty - 6, 1, 7, PAL.red);
  // An empty name takes this branch too and gets a tablet.
  if (!name || JAPANESE.test(name)) {
    plate(ctx, tx, ty, 14, 34);
    R(ctx, tx + 7, ty + 3, 1, 1, '#8a6a4a');
    const text = signs(name).slice(0, 5).join('');
    cT(card, text, tx + 7, ty + 8, { f: 'serif', bold: true, size: 5.4, vert: true });
    return;
  }
  // The label is the text's width plus 8, at most 64. A name 30.3 wide gives 39; one 80 wide gives
  // 64, and maxW then holds the text to 60.
  const wide = Math.min(64, Math.ceil(cW(card, name, 5.4, 'serif', true) + 8));
  // The right edge stays six pixels inside the frame, so longer names grow to the left.
  const left = x + w - 6 - wide;
  const middle = left + wide / 2;
  R(ctx, round(middle), ty - 6, 1, 7, PAL.red);
  plate(ctx, left, ty, wide, 14);
  R(ctx, left, ty + 13, wide, 1, '#c8b690');
  cT(card, name, middle, ty + 7.5, { f: 'serif', bold: true, size: 5.4, align: 'center', maxW: wide - 4 });
}

const HEART = ['.X.X.', 'XXXXX', 'XXXXX', '.XXX.', '..X..'];

/**
 * Clamps the bond to the range from 0 to 1 and turns it into one to five hearts: 0.6 gives 3, 0
 * still gives 1, and 2 gives 5.
 */
export const heartsOf = (bond: number): number => Math.max(1, round(5 * Math.max(0, Math.min(1, bond))));

function hearts(ctx: Ctx, x: number, y: number, bond: number): void {
  const full = heartsOf(bond);
  for (let i = 0; i < 5; i++) {
    map(ctx, HEART, { X: i < full ? PAL.red : '#d8c8a8' }, x + 9 * i, y);
    if (i < full) R(ctx, x + 9 * i + 1, y + 1, 1, 1, '#f8a090');
  }
}

/**
 * Works downwards with y as a cursor: each block moves it by its own height, so a missing skill
 * pulls the rest up instead of leaving a hole.
 */
function column(card: Card, left: number, top: number, width: number): void {
  const { x, d, lg, sq } = card;
  const L = FRIEND_LABELS[lg];
  // The yokai field holds a list on the night card, hence the check for a string before it is used
  // as the kind.
  const kind = (typeof d.yokai === 'string' && d.yokai) || d.id || 'kodama';
  const small = { size: 4.4, col: PAL.ink2, bold: true } as const;
  cT(card, L.t, left, top, { size: 4.8, col: PAL.red, bold: true, spacing: 0.5, maxW: width });
  const size = sq ? 14 : 12;
  const [name] = cWrap(card, d.who || kind, width, size, 'serif', 1, true);
  cT(card, name, left, top + 13, { f: 'serif', bold: true, size });
  let y = top + 26;
  cT(card, `${kind} · ${L.kind}`, left, y, { f: 'serif', bold: true, size: 5.4, col: PAL.indigo, maxW: width });
  y += 10;
  if (d.skillText) {
    cT(card, L.skill, left, y, small);
    y += 7;
    for (const line of cWrap(card, d.skillText, width, 6, 'hand', sq ? 2 : 3)) {
      cT(card, line, left, y, { f: 'hand', size: 6 });
      y += 9;
    }
    y += 3;
  }
  cT(card, L.bond, left, y + 3, small);
  // The label is measured with the size and weight that small gives it. If one changes, the other
  // must too, or the hearts drift away from the label or run into it.
  hearts(x, round(left + cW(card, L.bond, 4.4, 'sans', true) + 4), y, d.bond ?? 0.1);
  y += 12;
  const home = d.home === 'lantern' ? L.home.lantern : L.home.station;
  // Only a missing day is left out; day 0 would be printed.
  const where = d.day == null ? home : `${dayText(card, d.day)} · ${home}`;
  cT(card, where, left, y, { size: 5, col: PAL.ink2, maxW: width });
  if (d.name) cT(card, fmt(L.who, { who: d.name }), left, y + 9, { f: 'hand', size: 5, maxW: width });
}

/** Paints the card of a new friend. */
export function cardYokai16(card: Card): void {
  const { x, W, H, d, lg, sq } = card;
  paperFill(x, 0, 0, W, H, PAL.paper, 16.7);
  const title = FRIEND_LABELS[lg].t;
  band(card, lg === 'ja' || lg === 'zh' ? title : `${title} · 友`, d.date);
  const frame: Box = sq ? [18, 34, W - 36, 180] : [16, 34, 236, 160];
  pictureFrame(x, frame);
  // The picture is made at half the frame's size and then enlarged into it, which gives its coarse
  // pixels. The name tag comes afterwards at the card's own scale, since the enlarged picture
  // would cover it.
  const art = yk16Art(d.id || 'kodama', half(frame[2]), half(frame[3]), d.season || 'autumn', d.home || 'station');
  enlarged(x, art, frame);
  nameTag(card, frame, d.who ?? '');
  // The square card has its text below the frame, which ends at 214. The wide one has it to the
  // right, where the frame ends at 252, with 14 pixels left free at the card's edge.
  if (sq) column(card, 22, 232, W - 44);
  else column(card, 266, 44, W - 280);
  hanko(card, W - (sq ? 40 : 32), H - (sq ? 40 : 42), 13, '友', PAL.red);
  footer(card);
}
