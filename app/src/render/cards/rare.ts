// The card of a rare encounter: its picture in a gold-lined frame, what it was, and when.
import { type Card, cT, cWrap, fmt } from './context';
import { dayText } from './facts';
import { PAL } from './palette';
import { band, hanko, paperFill } from './paper';
import { type Box, enlarged, footer, half, pictureFrame } from './picture-card';
import { drawPhoto } from './pictures';
import { rareArt } from './rare-picture';

/**
 * Lays out the card of one encounter: paper, heading band, framed picture, a column of text, then
 * the seal and the footer on top. The square card has the column below the picture, the wide one
 * beside it. The column is written downwards from a running y, so a part that is missing leaves no
 * gap.
 */
function column(card: Card, id: string, left: number, top: number, width: number): void {
  const { d, L, sq } = card;
  cT(card, L.rare, left, top, { size: 4.8, col: PAL.red, bold: true, spacing: 0.5, maxW: width });
  let y = top + 13;
  const size = sq ? 13 : 11;
  for (const line of cWrap(card, d.title || L.rareN[id] || id, width, size, 'serif', 2, true)) {
    cT(card, line, left, y, { f: 'serif', bold: true, size });
    y += sq ? 14 : 12;
  }
  if (d.text) {
    // Wide card: y starts at 57, a two-line title takes it to 81, three lines of text to 114, and
    // the odds to 123, where the day goes.
    y += 2;
    for (const line of cWrap(card, d.text, width, 6, 'hand', sq ? 3 : 5)) {
      cT(card, line, left, y, { f: 'hand', size: 6 });
      y += 9;
    }
    y += 4;
  }
  if (d.odds) {
    const odds = `✦ ${fmt(L.odds, { n: d.odds })}`;
    cT(card, odds, left, y, { f: 'serif', bold: true, size: 5.2, col: PAL.indigo, maxW: width });
    y += 9;
  }
  // Day 0 is still written, whereas empty text and odds of 0 are left out.
  if (d.day != null) cT(card, dayText(card, d.day), left, y, { size: 5, col: PAL.ink2 });
}

export function cardRare(card: Card): void {
  const { x, W, H, d, L, lg, sq } = card;
  // Picture and title share this id, so the default serves both.
  const id = d.id || 'rainbow2';
  paperFill(x, 0, 0, W, H, PAL.paper, 11.3);
  // The day on which the card is made is not the day of the encounter.
  band(card, lg === 'ja' ? L.rare : `${L.rare} · 珍`);
  const frame: Box = sq ? [18, 34, W - 36, 190] : [16, 34, 236, 160];
  pictureFrame(x, frame);
  const photo = d.photo ?? d.img;
  if (photo) drawPhoto(x, photo, ...frame);
  else enlarged(x, rareArt(id, half(frame[2]), half(frame[3])), frame);
  if (sq) column(card, id, 22, 240, W - 44);
  else column(card, id, 266, 44, W - 280);
  hanko(card, W - (sq ? 40 : 32), H - (sq ? 44 : 42), 13, '珍', '#b8862a');
  footer(card);
}
