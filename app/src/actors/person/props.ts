// What the hands take up for a habit or an act: phone, book, camera, cup, fan … and what lies on the lap.
import { line, P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk } from '../tones';
import type { Figure } from './figure';
import type { HandProp, Point } from './pose';

/** The covers of books, by pattern. */
export const COVERS = ['#c8343e', '#3a6ab0', '#4e8a3a'];
export const lunchCloth = (s: PersonSpec) => (s.patt === 1 ? '#3a6ab0' : '#c8608a');

/**
 * Every painter gets both hands, but only the watch uses the far one; `pf` is the prop's own
 * frame.
 */
type Painter = (s: PersonSpec, pf: number, hand: Point, farHand: Point) => void;

/**
 * The type demands a painter for each prop but these two; knitting is drawn by `lapProp` instead.
 */
const PROPS: Record<Exclude<HandProp, 'knit' | 'cloth'>, Painter> = {
  phone: (s, pf, [x, y]) => {
    R(x + 1, y - 3, 2, 3, '#2a2a34');
    // The screen lights up in frames 1 and 4, and a thumb shows in the frame after each.
    P(x + 1, y - 3, pf % 3 === 1 ? '#e8f8ff' : '#8ad0f8');
    P(x + 1, y - 2, '#5aa0d8');
    if (pf === 2 || pf === 5) P(x + 1, y - 1, s.skin);
  },
  book: (s, pf, [x, y]) => {
    const left = x - 1;
    R(left, y - 3, 5, 3, '#f4ece0');
    R(left + 2, y - 3, 1, 3, '#d8ccb8');
    // `patt` is used as an index here and for the yarn, and both lists have three entries, so it
    // has to stay within 0 to 2.
    R(left, y, 5, 1, COVERS[s.patt]);
    for (const [dx, dy] of [
      [0, 3],
      [1, 2],
      [3, 3],
      [4, 2],
    ])
      P(left + dx, y - dy, '#a8a0b0');
    // Only in frame 6 does a turning page stand up above the book's top edge, y - 3.
    if (pf !== 6) return;
    P(left + 2, y - 4, '#ffffff');
    P(left + 3, y - 4, '#f4ece0');
    P(left + 2, y - 5, '#f4ece0');
  },
  camera: (_s, pf, [x, y]) => {
    R(x, y - 2, 4, 3, '#2a2a30');
    R(x + 1, y - 3, 2, 1, '#8a8a94');
    P(x + 3, y - 1, '#5a6a7a');
    // The flash lasts for frame 4 alone, just in front of the lens.
    if (pf !== 4) return;
    P(x + 4, y - 1, '#ffffff');
    for (const [dx, dy] of [
      [5, -1],
      [4, -2],
      [4, 0],
    ])
      P(x + dx, y + dy, '#fff6c0');
  },
  cup: (s, _pf, [x, y]) => {
    // The seed decides the kind of cup, so a person keeps the same one in every frame.
    if (s.seed % 2) {
      R(x + 1, y - 2, 2, 3, '#e8e4dc');
      R(x + 1, y - 2, 2, 1, '#8ab858');
    } else {
      R(x + 1, y - 3, 2, 4, '#c8343e');
      R(x + 1, y - 3, 2, 1, '#e8e8f0');
    }
  },
  fan: (_s, pf, [x, y]) => {
    // Odd frames lower the whole fan by a pixel, handle included, since all its parts hang on
    // `top`.
    const top = y - 4 + (pf % 2);
    R(x, top, 4, 3, '#f4e9d8');
    P(x + 1, top + 1, '#c8343e');
    P(x + 2, top, '#3a6ab0');
    P(x + 1, top + 3, '#8a5a30');
  },
  bento: (_s, pf, [x, y]) => {
    line(x + 1, y, x + 4, y - 2, '#c8a060');
    line(x + 1, y + 1, x + 4, y - 1, '#a88048');
    // The morsel sits on the tip of the upper chopstick, so the two must move together.
    if (pf === 3 || pf === 4) P(x + 4, y - 2, '#f8f6ee');
  },
  watch: (_s, _pf, _hand, [x, y]) => {
    P(x, y - 1, '#d4af37');
    P(x + 1, y - 1, '#e8e8f0');
  },
  coin: (_s, _pf, [x, y]) => {
    R(x, y - 2, 2, 2, '#e8c040');
    P(x, y - 2, '#fff0a0');
    P(x + 1, y - 1, '#b88a20');
  },
};

export function handProp({ s, p, handN, handF }: Figure): void {
  if (p.prop && p.prop !== 'knit' && p.prop !== 'cloth') PROPS[p.prop](s, p.pf, handN, handF);
}

function lunchBox(s: PersonSpec, x: number, y: number): void {
  R(x - 1, y + 2, 8, 1, lunchCloth(s));
  R(x, y, 6, 2, '#2a1e1a');
  R(x, y, 6, 1, '#c8343e');
  R(x + 1, y - 1, 2, 1, '#f8f6ee');
  P(x + 2, y - 1, '#e8604a');
  P(x + 3, y - 1, '#f2c84a');
  P(x + 4, y - 1, '#6aa84a');
}

function knitting(s: PersonSpec, pf: number, x: number, y: number, [hx, hy]: Point): void {
  const yarn = ['#e8a0b0', '#a8c8e8', '#f2d070'][s.patt];
  // The piece grows a pixel every second frame: 3 wide at frame 0, 6 at frame 6.
  const length = 3 + Math.floor(pf / 2);
  R(x, y, length, 2, yarn);
  for (let i = 0; i < length; i += 2) P(x + i, y + (i % 4 ? 0 : 1), dk(yarn, 0.2));
  R(x - 3, y + 1, 2, 2, yarn);
  P(x - 2, y + 2, dk(yarn, 0.25));
  // In even frames both needle tips meet at hy - 2; in odd ones the second stays a pixel lower.
  const apart = pf % 2;
  line(hx, hy, hx + 3, hy - 2, '#c8a060');
  line(hx, hy + 1, hx + 3, hy - 1 - (apart ? 0 : 1), '#d8b878');
}

/**
 * Placed from the hips, so the lunch box stays still while the hand moves. A bento is drawn in two
 * parts: the box here, the chopsticks by `handProp`.
 */
export function lapProp({ s, p, hipX, hipY, handN }: Figure): void {
  if (p.prop === 'bento') lunchBox(s, hipX + 1, hipY - 1);
  if (p.prop === 'knit') knitting(s, p.pf, hipX + 1, hipY - 1, handN);
}
