// A portrait's hair, behind the head and over it, and everything worn on the head.
import { line, P, R } from '../kit';
import { dk, lt, lum, round } from '../tones';
import { type Bust, dome, ellipse } from './bust';

const TIE = '#e0303c';
/**
 * Over these styles `hairOver` paints neither strands nor headphones.
 */
const HATS = ['cap', 'hat', 'kasa', 'ajiro', 'towel', 'ekiin'];
type Style = (b: Bust) => void;

/**
 * Light hair needs a stronger mix towards white for the shine to stand out.
 */
const shineOf = ({ s }: Bust) => lt(s.hc, lum(s.hc) > 150 ? 0.55 : 0.4);

/**
 * What shows around the head. The same key in FRONT paints the rest of the style, so a ponytail
 * needs both tables.
 */
const BEHIND: Partial<Record<string, Style>> = {
  long({ s, fy }) {
    R(13, fy - 4, 22, 22, s.hc);
    R(13, fy + 14, 4, 4, s.hcD);
    R(31, fy + 14, 4, 4, s.hcD);
  },
  bob({ s, fy }) {
    ellipse(24, fy + 1, 13, 12, s.hc);
    R(11, fy + 8, 26, 3, s.hc);
    R(11, fy + 10, 4, 1, s.hcD);
    R(33, fy + 10, 4, 1, s.hcD);
  },
  ponytail({ s, fy }) {
    R(34, fy - 6, 5, 15, s.hc);
    R(35, fy + 9, 3, 2, s.hcD);
    R(37, fy - 3, 1, 11, s.hcL);
    R(35, fy - 6, 3, 2, TIE);
  },
  pigtails({ s, fy }) {
    for (const x of [10, 38]) {
      ellipse(x, fy + 5, 3, 7, s.hc);
      P(x - 1, fy + 2, s.hcL);
      R(x - 1, fy - 2, 2, 2, TIE);
    }
  },
  curly({ s, fy, ht }) {
    // Nine curls from column 12 to 36. Every second one sits two rows lower, the two outermost
    // three: with `ht` at 12 the first three have their middles in rows 18, 17 and 15.
    for (let i = 0; i < 9; i++) ellipse(12 + 3 * i, ht + 3 + 2 * (i % 2) + (i % 8 ? 0 : 3), 4, 4, s.hc);
    ellipse(12, fy, 4, 6, s.hc);
    ellipse(36, fy, 4, 6, s.hc);
  },
};

/**
 * Has to be painted before the head, since long hair also fills the columns of the face. Styles
 * without an entry add nothing.
 */
export const hairBehind: Style = (b) => BEHIND[b.s.hs]?.(b);

/** The full head of hair down to the brow. */
function fullCap({ s, rx, ht }: Bust, ry = 7): void {
  // The dome ends in row ht + 5, and `fringe` goes on in the next one without a gap.
  dome(24, ht + 5, rx + 2, ry, s.hc);
}

/** Locks of hair into the brow: their lengths from the left, ending at the temples. */
function fringe({ s, rx, ht }: Bust, lengths: string): void {
  // The digits are spread over the width of the face, so one text serves all bodies: eleven digits
  // give about 1.9 columns each on an adult's 21 and 2.1 on a child's 23.
  const step = (2 * rx + 1) / lengths.length;
  for (let i = 0; i < 2 * rx + 1; i++) {
    const n = Number(lengths[Math.floor(i / step)]);
    R(24 - rx + i, ht + 6, 1, n, s.hc);
    // Darkens the tip of a lock where the next column is shorter: "32…" shades column 15 of an
    // adult, the last of length 3. Past the end of the text the number is NaN and the test fails,
    // so the last column gets no shade.
    if (n > 1 && Number(lengths[Math.floor((i + 1) / step)]) < n) P(24 - rx + i, ht + 5 + n, s.hcD);
  }
}

/**
 * Each lock covers one column of the face and two beside it.
 */
function sideLocks({ s, rx, ht }: Bust, n: number): void {
  R(24 - rx - 2, ht + 5, 3, n, s.hc);
  R(24 + rx, ht + 5, 3, n, s.hc);
  R(24 + rx + 2, ht + 5, 1, n, s.hcD);
}

/** Long locks that frame the face. */
function curtains({ s, rx, ht }: Bust): void {
  for (const x of [24 - rx - 2, 24 + rx - 1]) {
    R(x, ht + 5, 4, 14, s.hc);
    R(x, ht + 18, 4, 1, s.hcD);
  }
  R(24 - rx - 1, ht + 7, 1, 10, s.hcL);
}

/** The lock that shows under a hat on the left. */
function lockUnderHat({ s, rx, ht }: Bust): void {
  R(24 - rx - 1, ht + 6, 3, 5, s.hc);
  P(24 - rx + 1, ht + 10, s.hcD);
}

function shortHair(b: Bust): void {
  const { s, rx, ht } = b;
  if (s.body === 'elder') {
    dome(24, ht + 4, rx + 1, 5, s.hc);
    sideLocks(b, 7);
    // Skin over the dome makes the hairline recede, so it must follow the dome; an elder gets no
    // fringe.
    ellipse(25, ht + 5, rx - 3, 2, s.skin);
    return;
  }
  fullCap(b);
  fringe(b, '32122121123');
  sideLocks(b, 6);
}

const cone = (colour: string, dark: string): Style => {
  return (b) => {
    const { ht } = b;
    lockUnderHat(b);
    for (let r = 0; r < 9; r++) {
      // The cone widens by 2.6 columns a row on each side: half is 2 at the tip, 5 in the next row
      // and 23 in the last. Every third row is dark, as a ring.
      const half = round(2 + 2.6 * r);
      R(24 - half, ht - 4 + r, 2 * half, 1, r % 3 === 2 ? dark : colour);
    }
    R(4, ht + 5, 40, 1, dark);
  };
};

const FRONT: Partial<Record<string, Style>> = {
  bald({ s, fy, rx, ht }) {
    // The skull rises one row above the face. The dome reaches down to row fy − 4, where level
    // brows lie, so brows painted earlier would be lost under it.
    dome(24, ht + 8, rx, 8, s.skin);
    R(18, ht + 3, 4, 2, '#fff6e8');
    P(17, ht + 5, '#fff6e8');
    if (s.body !== 'elder') return;
    R(24 - rx - 1, fy - 4, 3, 4, s.hc);
    R(24 + rx - 1, fy - 4, 3, 4, s.hc);
  },
  cap(b) {
    const { s, rx, ht } = b;
    const colour = s.out === 'school' ? '#1c1c28' : s.c;
    // The lock goes first, so that the hat covers whatever of it lies under the brim.
    lockUnderHat(b);
    dome(24, ht + 4, rx + 2, 6, colour);
    R(11, ht + 4, 26, 3, colour);
    R(11, ht + 6, 26, 1, dk(colour, 0.2));
    R(26, ht + 7, 15, 2, dk(colour, 0.4));
    R(16, ht, 5, 1, lt(colour, 0.35));
    R(14, ht + 1, 3, 1, lt(colour, 0.35));
    P(24, ht - 2, lt(colour, 0.25));
  },
  hat(b) {
    const { ht } = b;
    lockUnderHat(b);
    dome(24, ht + 3, 11, 5, '#d8c08a');
    R(13, ht + 2, 23, 2, '#8a5a3a');
    R(17, ht - 1, 5, 1, '#f0d8a0');
    R(5, ht + 4, 38, 2, '#c8b078');
    R(5, ht + 4, 38, 1, '#e0c890');
  },
  kasa: cone('#dcc488', '#b09858'),
  ajiro: cone('#a8905a', '#7a6640'),
  towel(b) {
    const { s, rx, ht } = b;
    dome(24, ht + 4, rx + 2, 6, s.hc);
    sideLocks(b, 6);
    R(12, ht + 3, 24, 4, '#f4f4f0');
    R(12, ht + 6, 24, 1, '#d8d8e0');
    for (const x of [17, 24, 31]) P(x, ht + 4, '#4a6fa5');
    R(9, ht + 3, 3, 2, '#f4f4f0');
    R(8, ht + 5, 3, 3, '#f4f4f0');
    P(10, ht + 7, '#d8d8e0');
  },
  spiky(b) {
    const { s, ht } = b;
    fullCap(b, 6);
    for (let i = 0; i < 6; i++) {
      // Spikes start in rows ht − 3 and ht − 1 by turns, and their five rows reach down into the
      // dome, so no gap shows.
      const y = ht - 3 + 2 * (i % 2);
      R(14 + 4 * i, y, 2, 5, s.hc);
      P(14 + 4 * i, y, shineOf(b));
    }
    fringe(b, '3212121213');
    sideLocks(b, 5);
  },
  curly(b) {
    const { s, ht } = b;
    for (let i = 0; i < 7; i++) {
      // Half a sine wave lifts the curls over the crown: the outer ones have their middle in row
      // ht + 4, the one at column 24 in row ht + 1.
      const rise = 3 * Math.sin((Math.PI * i) / 6);
      ellipse(14 + round(3.4 * i), ht + 4 - round(rise), 3, 3, i % 2 ? s.hcL : s.hc);
    }
    P(18, ht, shineOf(b));
    P(24, ht - 1, shineOf(b));
  },
  bun(b) {
    const { s, ht } = b;
    // The knot comes before the cap of hair, which covers its lower rows.
    ellipse(24, ht - 4, 5, 4, s.hc);
    R(21, ht - 6, 3, 1, shineOf(b));
    R(21, ht - 1, 7, 1, s.hcD);
    fullCap(b);
    fringe(b, '31122111113');
    sideLocks(b, 8);
    if (s.body === 'elder') return;
    line(28, ht - 2, 33, ht - 5, '#d4af37');
    R(31, ht - 1, 3, 3, '#e8607a');
    P(32, ht, '#f4a8c0');
  },
  long(b) {
    fullCap(b);
    fringe(b, '32211112223');
    curtains(b);
  },
  bob(b) {
    fullCap(b);
    fringe(b, '2');
    // With a single digit all columns of the fringe are equally long and `fringe` shades none, so
    // the edge is drawn here.
    R(24 - b.rx + 2, b.ht + 7, 2 * b.rx - 3, 1, b.s.hcD);
    curtains(b);
  },
  ponytail(b) {
    fullCap(b);
    fringe(b, '32211111223');
    sideLocks(b, 6);
  },
  pigtails(b) {
    fullCap(b);
    fringe(b, '32121112123');
    sideLocks(b, 6);
  },
};

function strands(b: Bust): void {
  const { s, ht } = b;
  line(16, ht + 3, 19, ht, shineOf(b));
  line(18, ht + 4, 21, ht + 1, s.hcL);
  P(29, ht, shineOf(b));
  line(31, ht + 1, 33, ht + 4, s.hcD);
}

function schoolCap({ rx, ht }: Bust): void {
  dome(24, ht + 3, rx + 2, 6, '#f2c832');
  R(10, ht + 4, 29, 2, '#e8b81a');
  R(16, ht - 1, 5, 1, '#fff0a0');
  R(14, ht, 3, 1, '#fff0a0');
}

function headphones({ s, fy, rx, ry }: Bust): void {
  const colour = s.seed % 2 ? '#e8e4dc' : '#2a2a34';
  const at = (i: number) => {
    // The angle runs from π to 2π, over the top because rows count downwards: for an adult from
    // [12, 21] by [24, 9] to [36, 21]. The cups are painted later and cover the ends.
    const a = Math.PI * (1 + i / 14);
    return [24 + Math.cos(a) * (rx + 2), fy - 3 + Math.sin(a) * (ry + 1)] as const;
  };
  for (let i = 0; i < 14; i++) line(...at(i), ...at(i + 1), colour);
  R(11, fy - 3, 4, 7, colour);
  R(33, fy - 3, 4, 7, colour);
  R(11, fy - 3, 1, 7, lt(colour, 0.4));
}

/** Whether hair or hat leave the brow free. */
export const bareBrow = ({ s }: Bust) => s.hs === 'bald' || s.hs === 'ekiin' || !FRONT[s.hs];

/**
 * Layers from below: hair, strands, the school cap, headphones. A style without an entry in FRONT
 * becomes short hair, and a pupil who already wears a cap gets no second one.
 */
export function hairOver(b: Bust): void {
  const { hs, elem, acc } = b.s;
  const hat = HATS.includes(hs);
  (FRONT[hs] ?? shortHair)(b);
  if (!hat && hs !== 'bald') strands(b);
  if (elem && hs !== 'cap') schoolCap(b);
  if (acc.has('headphones') && !hat) headphones(b);
}
