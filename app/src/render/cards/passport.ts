// The robot's passport: his photo under a seal, who he is, what he loves and fears, the towns of his journey, and how rare he is.
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, cW, cWrap, fmt, grp, round, type TextOptions } from './context';
import type { CardData, Stop, Trait } from './data';
import { serialOf } from './facts';
import type { CardLang } from './labels';
import { corners, dots, PAL, perf } from './palette';
import { band, CAPTION, E, gradient, hanko, inkFrame, paperFill, qrPix } from './paper';
import { cardRobot, stamps } from './pictures';
import { nameWithin } from './place-names';
import { signs } from './signs';

const SLEEPER = '#b8a080';
const PALE = '#fbf6ea';

type Box = readonly [x: number, y: number, w: number, h: number];

/** A photo's white mount with sky, hills and ground; answers where its picture lies. */
function photoBox(ctx: Ctx, [x, y, w, h]: Box, sky: CardData['sky']): Box {
  // The shadow goes down first and the mount covers it except for a rim of 2 pixels at the right
  // and 3 below. The picture sits 3 pixels inside the mount on each side, so a 90 by 112 box
  // leaves it 84 by 106.
  R(ctx, x + 2, y + 3, w, h, 'rgba(40,24,10,0.25)');
  R(ctx, x, y, w, h, '#fbf8f0');
  R(ctx, x, y + h - 1, w, 1, '#e0d6c0');
  const [px, py, pw, ph] = [x + 3, y + 3, w - 6, h - 6];
  const [top, bottom] = sky ?? ['#bcd8e8', '#f4e6cc'];
  gradient(ctx, px, py, pw, ph, [
    [0, top],
    [1, bottom],
  ]);
  ctx.globalAlpha = 0.35;
  // Two sines of different pitch make the ridge uneven, one column per pixel. For a picture 106
  // high it stands about 19 pixels, give or take 6, so it stays above the 8 rows of ground that
  // cover its foot.
  for (let q = 0; q < pw; q++) {
    const hill = round(0.18 * ph + 4 * Math.sin(0.07 * q + 1) + 2 * Math.sin(0.19 * q));
    R(ctx, px + q, py + ph - hill, 1, hill, '#8aa0a8');
  }
  // Without this the ground would be laid at 35 percent too.
  ctx.globalAlpha = 1;
  R(ctx, px, py + ph - 8, pw, 8, '#c8b898');
  R(ctx, px, py + ph - 8, pw, 1, '#e8dcc0');
  return [px, py, pw, ph];
}

type Ends = readonly [left: string, right: string];
/**
 * The left word of a pair belongs to positive axis values, since traitsOf turns the sign round;
 * swapping a pair reverses its meaning.
 */
const AXES: Readonly<Record<CardLang, Readonly<Record<'kind' | 'brave' | 'dream', Ends>>>> = {
  en: { kind: ['Kind', 'Strict'], brave: ['Brave', 'Careful'], dream: ['Dreamer', 'Practical'] },
  ru: { kind: ['Добрый', 'Строгий'], brave: ['Смелый', 'Осторожный'], dream: ['Мечтатель', 'Практик'] },
  ja: { kind: ['優しい', '厳しい'], brave: ['勇敢', '慎重'], dream: ['夢想家', '現実的'] },
  zh: { kind: ['善良', '严格'], brave: ['勇敢', '谨慎'], dream: ['梦想家', '务实'] },
  de: { kind: ['Gütig', 'Streng'], brave: ['Mutig', 'Vorsichtig'], dream: ['Träumer', 'Praktisch'] },
};

/** His character between two ends each; what he is more of lies to the left. */
export function traitsOf({ d, lg }: Pick<Card, 'd' | 'lg'>): Trait[] {
  // Ready-made traits win over the axes, even as an empty list, which leaves the character without
  // gauges.
  if (d.traits) return d.traits.slice(0, 3);
  const axes = d.axes ?? {};
  // Kind and brave appear even without a value and then rest in the middle; dream needs a value,
  // and 0 counts as one.
  const shown = (['kind', 'brave', 'dream'] as const).filter((axis) => axis !== 'dream' || axes.dream != null);
  return shown.map((axis) => {
    const [l, r] = AXES[lg][axis];
    // An axis of 60 becomes -0.6, which traitBar shows left of the middle.
    return { l, r, v: -(axes[axis] ?? 0) / 100 };
  });
}

/** A gauge on rails. */
function traitBar(card: Card, x: number, y: number, w: number, { l, r, v }: Trait): void {
  const { x: ctx } = card;
  // What is no number goes to the middle, and values past the ends are held at them, so the marker
  // can't leave the rails.
  const at = Math.max(-1, Math.min(1, Number(v) || 0));
  cT(card, l, x, y, { size: 4.8, col: PAL.ink2 });
  cT(card, r, x + w, y, { size: 4.8, col: PAL.ink2, align: 'right' });
  for (let i = 0; i <= w; i += 4) R(ctx, x + i, y + 4, 2, 5, SLEEPER);
  R(ctx, x, y + 5, w + 1, 1, '#5a5058');
  R(ctx, x, y + 7, w + 1, 1, '#5a5058');
  R(ctx, x + Math.floor(w / 2), y + 3, 1, 7, PAL.ink2);
  // Maps -1..1 onto the width: with 168 pixels and -0.6 the marker stands about 34 pixels from the
  // left end, where the middle is 84.
  const mx = round(x + ((at + 1) / 2) * w);
  R(ctx, mx - 2, y + 2, 5, 7, PAL.ink);
  R(ctx, mx - 1, y + 3, 3, 5, PAL.red);
  P(ctx, mx - 1, y + 3, PAL.red2);
}

const SLOTS = ['head', 'body', 'arms', 'legs', 'antenna'] as const;
const joined = (text: string | readonly string[], joint: string) =>
  typeof text === 'string' ? text : text.join(joint);

/** What he is built of. */
function partsLine({ partsText, parts, partNames, robot }: CardData): string {
  if (partsText) return joined(partsText, ' · ');
  // The robot's own parts replace the card's as a whole; the two sets are not merged slot by slot.
  const worn: CardData['parts'] = { ...(robot?.parts ?? parts) };
  // The line follows the order of SLOTS, not that of the data. A slot without a given name shows
  // its part's id with spaces for underscores, and empty slots drop out below.
  const names = SLOTS.map((slot) => worn[slot] && (partNames?.[slot] ?? worn[slot].replaceAll('_', ' ')));
  return names.filter(Boolean).join(' · ');
}

const small: TextOptions = { size: 4.6, col: PAL.ink2, spacing: 0.4 };
const heading: TextOptions = { size: 4.6, col: PAL.red, bold: true, spacing: 0.4 };

/** What he loves and fears, as far as it is told. */
function feelings({ d, L }: Card): string[] {
  // A missing or empty list gives no entry, so the result holds none, one or two lines and the
  // second moves up when the first is absent.
  const line = (sign: string, label: string, list: CardData['likes']) =>
    list?.length ? [`${sign} ${label}: ${joined(list, ', ')}`] : [];
  return [...line('♡', L.likes, d.likes), ...line('!', L.fears, d.fears)];
}

/** Name, build, character and habits; answers the row below. */
function column(card: Card, cx: number, cw: number, top: number): number {
  const { x, d, L, lg, sq } = card;
  // The running row: every block moves it on by its own height, so absent ones leave no gap. The
  // caller sets the feelings of the wide card by its last value.
  let y = top;
  cT(card, lg === 'ja' ? L.name : `${L.name}  ·  名前`, cx, y, small);
  y += 11;
  cT(card, d.name || 'ROBO', cx, y, { f: 'serif', bold: true, size: sq ? 15 : 13.5, maxW: cw });
  y += sq ? 13 : 11;
  const build = partsLine(d);
  for (const line of build ? cWrap(card, `${L.model}: ${build}`, cw, 5, 'sans', 2) : []) {
    cT(card, line, cx, y, { size: 5, col: PAL.ink2 });
    y += 7;
  }
  dots(x, cx, cx + cw, y, PAL.edge);
  y += 7;
  cT(card, L.character, cx, y, heading);
  y += 8;
  for (const trait of traitsOf(card)) {
    traitBar(card, cx, y, cw - 2, trait);
    y += 13;
  }
  const habits = (d.habits ?? []).slice(0, sq ? 4 : 3);
  if (!habits.length) return y;
  cT(card, L.habits, cx, y + 1, heading);
  y += 9;
  for (const habit of habits) {
    R(x, cx, y - 1, 2, 2, PAL.red);
    cT(card, habit, cx + 6, y, { size: 5.2, maxW: cw - 6 });
    y += 8;
  }
  return y;
}

/** "Day 12", "12 日目", "第 12 天". */
function dayLine({ d, L, lg }: Card): string {
  // The count of days goes before the single day; 0 is still printed, and only a missing value
  // leaves the line empty.
  const day = d.days ?? d.day;
  if (day == null) return '';
  return `${L.day ? `${L.day} ` : ''}${day}${lg === 'ja' ? ' 日目' : lg === 'zh' ? ' 天' : ''}`;
}

const journeyTitle = ({ L, lg }: Card) => (lg === 'ja' ? L.path : `${L.path} · 旅路`);
/**
 * Depends only on the name's length and the day: four signs on day 12 give 4 × 97 + 12 = 400. The
 * same card therefore hands qrPix the same seed each time.
 */
const seedOf = ({ d }: Card) => 97 * signs(d.name || 'x').length + (d.days ?? d.day ?? 0);

function dot(ctx: Ctx, x: number, y: number, r: number, last: boolean): void {
  E(ctx, x, y, r, r, PAL.ink);
  E(ctx, x, y, r - 1, r - 1, last ? PAL.red : PALE);
}

/** The wide card's ticket stub: the last towns below each other. */
function stub(card: Card, stops: readonly Stop[]): void {
  const { x, W, H, L } = card;
  perf(x, 304, 32, H - 22, PAL.edge);
  cT(card, journeyTitle(card), 312, 37, heading);
  // Drawn before the dots so that they cover it. Without stops its length would be -13, hence the
  // check.
  if (stops.length) R(x, 315, 46, 1, 13 * (stops.length - 1), PAL.ink2);
  stops.forEach((stop, i) => {
    const { days } = stop;
    const y = 46 + 13 * i;
    dot(x, 315, y, 2, i === stops.length - 1);
    cT(card, nameWithin(card, stop, 5.2, 52), 321, y, { size: 5.2, maxW: 52 });
    if (days != null) cT(card, `${days} ${L.days}`, W - 10, y, { size: 4.4, col: PAL.ink2, align: 'right' });
  });
  // An empty journey still keeps one row, which puts the day at 59; six stops push it down to 124.
  const under = 46 + 13 * Math.max(1, stops.length);
  cT(card, dayLine(card), 312, under, { f: 'serif', bold: true, size: 5.6, col: PAL.indigo });
  qrPix(x, 325, H - 70, seedOf(card), 2);
}

/** The square card's line: the last towns beside each other, and their stamps. */
function railway(card: Card, stops: readonly Stop[], hy: number): void {
  const { x, L } = card;
  const [x0, x1] = [30, 250];
  cT(card, journeyTitle(card), x0 - 6, hy - 16, heading);
  R(x, x0, hy + 2, x1 - x0, 1, PAL.ink2);
  for (let i = x0; i < x1; i += 5) R(x, i, hy - 1, 2, 5, SLEEPER);
  R(x, x0, hy, x1 - x0, 1, PAL.ink2);
  // Six stops stand 44 pixels apart, which keeps names of up to 40 from touching. A single stop
  // gets step 0 and stands at the left end, without a division by zero.
  const step = stops.length > 1 ? (x1 - x0) / (stops.length - 1) : 0;
  stops.forEach((stop, i) => {
    const { days } = stop;
    const at = round(x0 + i * step);
    dot(x, at, hy + 1, 3, i === stops.length - 1);
    const name = nameWithin(card, stop, 5, 40);
    // The first one keeps clear of the frame.
    const middle = Math.max(at, 19 + Math.min(40, cW(card, name, 5)) / 2);
    cT(card, name, middle, hy + 10, { size: 5, align: 'center', maxW: 40 });
    if (days != null) cT(card, `${days} ${L.days}`, at, hy + 17, { size: 4.2, col: PAL.ink2, align: 'center' });
  });
  const day: TextOptions = { f: 'serif', bold: true, size: 6, col: PAL.indigo, align: 'right' };
  cT(card, dayLine(card), x1, hy - 16, day);
  qrPix(x, 284, hy - 26, seedOf(card), 2);
  // A town visited twice gets one stamp, at the place of its first visit among these stops.
  const places = [...new Set(stops.map(({ id }) => id))];
  stamps(card, 26, hy + 26, places.slice(-6), 6);
}

function foot(card: Card): void {
  const { x, W, H, d, L, sq } = card;
  const { rarity } = d;
  R(x, 14, H - 19, W - 20, 1, PAL.edge);
  if (rarity) {
    const n = typeof rarity === 'number' ? grp(rarity) : rarity;
    const line: TextOptions = { f: 'serif', bold: true, size: sq ? 6.4 : 5.8, col: PAL.red, maxW: sq ? 330 : 260 };
    cT(card, `★ ${fmt(L.rarity, { n })}`, 20, H - 12, line);
  }
  // The wide card shares this row with the rarity, which is why that is held to 260 there; on the
  // square one the caption moves above the rule and the rarity may run to 330.
  cT(card, CAPTION, W - 16, H - (sq ? 25 : 12), { size: 4.6, col: PAL.ink2, align: 'right' });
}

function photo(card: Card, box: Box): void {
  const { x, d, sq } = card;
  const [left, top, w, h] = box;
  // The mount comes first because it answers the size the robot is painted in; corners, stamp and
  // seal then lie over him.
  const [px, py, pw, ph] = photoBox(x, box, d.sky);
  x.drawImage(cardRobot(d, pw, ph), px, py);
  corners(x, left, top, w, h);
  stamps(card, left + (sq ? 88 : 48), top + (sq ? 107 : 86), ['station'], 1);
  hanko(card, left + w - (sq ? 12 : 4), top + 14, sq ? 13 : 11, '認', PAL.red);
}

export function cardPassport(card: Card): void {
  const { x, W, H, d, L, sq } = card;
  paperFill(x, 0, 0, W, H, PAL.paper, 3.3);
  band(card, L.passport, d.date ? `${serialOf(d)}  ·  ${d.date}` : serialOf(d));
  R(x, 0, 25, 9, H - 25, PAL.red);
  R(x, 9, 25, 1, H - 25, '#8a2a1e');
  const spine: TextOptions = { f: 'serif', bold: true, size: 5, col: PAL.cream, vert: true };
  cT(card, 'ロボット旅券', 4.5, sq ? 44 : 36, spine);
  inkFrame(x, 14, 29, W - 20, H - 33, PAL.ink2);
  const box: Box = sq ? [24, 38, 124, 150] : [22, 36, 90, 112];
  const [left, top, w, h] = box;
  photo(card, box);

  const cx = left + w + 12;
  // On the wide card the column runs from 124 to 294 and so ends before the perforation that stub
  // draws at 304.
  const cw = sq ? W - cx - 16 : 300 - cx - 6;
  const below = column(card, cx, cw, top + 4);
  // The square card has a fixed place under the photo. On the wide one the lines follow the
  // column, and a line that would come too near the foot is left out.
  feelings(card).forEach((line, i) => {
    if (sq) cT(card, line, left, top + h + 12 + 10 * i, { size: 6, col: PAL.ink2, maxW: W - left - 20 });
    else if (below + 2 + 8 * i < H - 30) cT(card, line, cx, below + 2 + 8 * i, { size: 5.2, col: PAL.ink2, maxW: cw });
  });
  const stops = (d.path ?? []).slice(-6);
  if (sq) railway(card, stops, top + h + 64);
  else stub(card, stops);
  foot(card);
}
