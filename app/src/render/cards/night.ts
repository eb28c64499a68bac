// The card of a rhythm night: its guests on the platform under paper lanterns with the robot among them, and what he played.
import { mk } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import { ukMount } from '../keepsakes/postcards/strokes';
import { type Card, cT, grp, round } from './context';
import { NIGHT_LABELS } from './labels';
import { dots, PAL } from './palette';
import { band, E, gradient, hanko, paperFill } from './paper';
import { type Box, enlarged, footer, half, pictureFrame, starrySky } from './picture-card';
import { cardRobot } from './pictures';
import { signs } from './signs';

/**
 * More guests than this are dropped from the end of the list. The limit keeps the row from
 * crowding, as placesOf narrows the step with each guest beyond three.
 */
const MOST_GUESTS = 5;

function lantern(ctx: Ctx, x: number): void {
  R(ctx, x, 6, 1, 6, '#3a2a2a');
  E(ctx, x, 15, 3, 4, '#e8603a');
  R(ctx, x - 1, 14, 2, 3, '#ffb060');
  P(ctx, x, 14, '#fff0c0');
}

/**
 * Neighbours differ in pose and moment: even places idle, odd ones hit, and t grows by 0.7 from
 * 0.3. Those left of the middle face the other way from those on the right. A guest that fails to
 * draw becomes a pale oval, and the others still appear.
 */
function guest(ctx: Ctx, id: string, i: number, x: number, feet: number, w: number): void {
  ctx.globalAlpha = 0.35;
  E(ctx, x, feet, 6, 1, '#0a0612');
  ctx.globalAlpha = 1;
  const anim = i % 2 ? 'hit' : 'idle';
  const pose = { anim, t: 0.3 + 0.7 * i, dir: x < w / 2 ? 1 : -1, id: `card12n${i}`, fx: false, shadow: false };
  try {
    QM.Actors?.drawYokai(ctx, x, feet, id, pose);
  } catch (error) {
    console.warn('[card] a guest', id, error);
    E(ctx, x, feet - 6, 4, 6, '#c8c0e0');
  }
}

/** Where the guests stand, as shares of the width: the middle of the row stays free for the robot. */
function placesOf(guests: number): number[] {
  // Counting at least three avoids dividing by zero when nobody came and keeps one or two guests
  // left of the middle.
  const step = 0.8 / Math.max(3, guests);
  // From the third guest on, one step is skipped. Five guests have a step of 0.16 and stand at
  // 0.1, 0.26, 0.58, 0.74 and 0.9; the place at 0.42 is the gap. With three or more, the last is
  // at 0.9.
  return Array.from({ length: guests }, (_, i) => 0.1 + (i < 2 ? i : i + 1) * step);
}

function nightArt(w: number, h: number, yokai: readonly string[]): Surface {
  const picture = mk(w, h);
  const ctx = picture.getContext();
  const base = round(0.78 * h);
  gradient(ctx, 0, 0, w, h, [
    [0, '#10163a'],
    [0.7, '#3a3264'],
    [1, '#4a3a5a'],
  ]);
  starrySky(ctx, 50, w, h / 2, [3.7, 5.3], '#a8b0e0');
  ukMount(ctx, w, base, 0.3 * w, 0.3 * h, 0.5 * w, '#22244a', '#2a2e56');
  R(ctx, 0, base, w, h - base, '#2a2438');
  R(ctx, 0, base, w, 2, '#6a6478');
  dots(ctx, 0, w, base + 1, PAL.gold);
  for (let i = 0; i < 4; i++) lantern(ctx, round(w * (0.12 + 0.25 * i)));
  const came = yokai.slice(0, MOST_GUESTS);
  const places = placesOf(came.length);
  // Guests come last, over the platform and its dots, with their feet just below its edge.
  came.forEach((id, i) => void guest(ctx, id, i, round(places[i] * w), base + 1, w));
  return picture;
}

function column(card: Card, left: number, top: number, width: number): void {
  const { x, d, lg, sq } = card;
  const L = NIGHT_LABELS[lg];
  const right = left + width;
  cT(card, L.score, left, top, { size: 4.8, col: PAL.red, bold: true, spacing: 0.5 });
  // A missing score prints a dash, while a score of 0 is printed as a number.
  const score = d.score == null ? '—' : grp(d.score);
  cT(card, score, left, top + 15, { f: 'serif', bold: true, size: sq ? 18 : 16 });
  if (d.rank) hanko(card, right - 14, top + 12, 11, signs(d.rank).slice(0, 2).join(''), PAL.red);
  let y = top + 32;
  // The rows keep this order. A missing count takes no room, but a count of 0 does get its row.
  for (const key of ['combo', 'perfect', 'great', 'miss'] as const) {
    const count = d[key];
    if (count == null) continue;
    cT(card, L[key], left, y, { size: 5.6, col: PAL.ink2 });
    const colour = key === 'miss' ? PAL.ink2 : PAL.indigo;
    cT(card, grp(count), right, y, { f: 'serif', bold: true, size: 6, col: colour, align: 'right' });
    dots(x, left, right, y + 4, PAL.edge);
    y += 11;
  }
  if (d.day == null) return;
  // The day label here is a suffix in Japanese and Chinese, unlike the one that dayText expects;
  // passing these labels to dayText would print 日目 twice.
  const day = lg === 'ja' ? `${d.day}${L.day}` : lg === 'zh' ? `第${d.day}${L.day}` : `${L.day} ${d.day}`;
  const name = d.robotName || d.name;
  cT(card, name ? `${day} · ${name}` : day, left, y + 4, { f: 'hand', size: 5.2, maxW: width });
}

/** Paints the card of a rhythm night. */
export function cardNight12(card: Card): void {
  const { x, W, H, d, lg, sq } = card;
  paperFill(x, 0, 0, W, H, PAL.paper, 19.1);
  const title = NIGHT_LABELS[lg].t;
  band(card, lg === 'ja' || lg === 'zh' ? title : `${title} · 夜`, d.dateText || d.date);
  const frame: Box = sq ? [18, 34, W - 36, 170] : [16, 34, 236, 160];
  pictureFrame(x, frame);
  const [fx, fy, fw, fh] = frame;
  // The same field is a single name on the friend's card, so anything but a list means a night
  // without guests.
  enlarged(x, nightArt(half(fw), half(fh), Array.isArray(d.yokai) ? d.yokai : []), frame);
  // The robot is painted straight onto the card, after the enlarged picture that would otherwise
  // hide him. Half of his 40 pixels is subtracted to centre him, and his box of 66 ends 6 above
  // the frame's bottom. The happy pose comes after the spread so that it wins over one in the
  // data.
  x.drawImage(cardRobot({ ...d, anim: 'happy' }, 40, 66), fx + half(fw) - 20, fy + fh - 72);
  if (sq) column(card, 22, 222, W - 44);
  else column(card, 266, 44, W - 280);
  footer(card);
}
