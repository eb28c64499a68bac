// A portrait's shoulders and neck, the collar of each outfit, and what is worn around the neck or over the shoulder.
import { line, P, R, seg } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lt, mix } from '../tones';
import { type Bust, ellipse } from './bust';

type Detail = (b: Bust) => void;

/** Columns by which the upper rows of the arms stay back, so that the shoulders are round. */
const ROUNDING = [3, 1, 1, 0, 0, 0, 0, 0];

/**
 * The ellipse gives the round top from row 37 on, and rows 40 to 47 lay the arms over it. Sailor
 * dress takes fixed whites in place of the person's three tones.
 */
export function shoulders({ s }: Bust): void {
  const [top, light, dark] = s.sailor ? ['#f4f2ec', '#ffffff', '#d0d0d8'] : [s.top, s.topL, s.topD];
  ellipse(24, 46, 18, 9, top);
  ROUNDING.forEach((n, r) => {
    // Each row loses n columns at both ends: row 40, with n = 3, runs from column 9 to 38, and
    // from row 43 on it is 6 to 41. The light and dark strips shift by the same n, which keeps
    // them on the edges.
    R(6 + n, 40 + r, 36 - 2 * n, 1, top);
    R(6 + n, 40 + r, 3, 1, light);
    R(38 - n, 40 + r, 4, 1, dark);
  });
  R(13, 38, 3, 1, light);
  R(10, 39, 3, 1, light);
  line(12, 44, 12, 47, dark);
  line(35, 43, 34, 47, dark);
}

/**
 * It ends at row 40 for every body: an adult's starts at row 33, a child's at 35. Painted after
 * the collar, it would cover the collar's middle.
 */
export function neck({ s, fy, ry }: Bust): void {
  const top = fy + ry - 2;
  R(21, top, 6, 41 - top, s.skinD);
  R(21, top, 6, 2, mix(s.skinD, '#7a4a4a', 0.2));
}

const dots = (places: readonly (readonly [number, number])[], colour: string) => {
  for (const [x, y] of places) P(x, y, colour);
};

/**
 * The flaps mirror each other about the line between columns 23 and 24, and close in by one column
 * a row until they meet in row 39.
 */
const collarFlaps = (colour: string) => {
  for (let r = 0; r < 3; r++) {
    R(18 + r, 37 + r, 4, 1, colour);
    R(26 - r, 37 + r, 4, 1, colour);
  }
};

/** The skin that a round collar leaves open. */
function neckline({ skinD }: PersonSpec): void {
  // Shirts start at row 37, so this skin has to be painted after them.
  R(21, 36, 6, 2, skinD);
  R(22, 38, 4, 1, skinD);
}

function suit({ s }: Bust): void {
  // The shirt narrows from seven columns in row 38 to one in row 41; the tie, painted later, runs
  // down over its tip.
  for (let r = 0; r < 4; r++) R(21 + r, 38 + r, 7 - 2 * r, 1, '#f4f4f8');
  R(20, 37, 2, 2, '#f4f4f8');
  R(27, 37, 2, 2, '#f4f4f8');
  line(19, 38, 22, 47, s.topD);
  line(29, 38, 26, 47, s.topD);
  R(23, 40, 2, 8, '#c8343e');
  P(23, 41, '#e8606a');
  R(31, 43, 4, 1, '#f4f4f8');
  P(32, 42, '#f4f4f8');
}

const YUKATA_MOTIFS = [
  [10, 42],
  [15, 40],
  [13, 44],
  [31, 39],
  [35, 42],
  [30, 43],
  [38, 40],
] as const;
const KIMONO_DOTS = [
  [10, 42],
  [14, 40],
  [15, 44],
  [33, 41],
  [37, 43],
] as const;

/** The wearer's left side lies over the right one. */
function crossedCollar({ s }: Bust): void {
  // The order of painting makes the overlap: the band from the viewer's right comes second and so
  // lies on top.
  seg(19, 37, 24, 43, 2, '#f6eee2');
  line(18, 37, 24, 44, s.cD);
  seg(28, 37, 20, 47, 2, '#f6eee2');
  line(30, 37, 22, 47, s.cD);
}

/**
 * The jacket fronts of a haori go under the crossed collar, all else over it. A monk and a haori
 * get no sash; any `out` not named here gets the motifs and the sash of a yukata.
 */
function robe(b: Bust): void {
  const { out, lc, c, obi } = b.s;
  if (out === 'haori') {
    R(16, 40, 8, 8, lc);
    R(25, 40, 8, 8, lc);
  }
  crossedCollar(b);
  if (out === 'monk') {
    for (let x = 11; x < 34; x++) {
      // The band falls two rows in five columns, from row 39 at column 11 to row 47 at column 33.
      const y = 39 + Math.floor((x - 11) * 0.4);
      R(x, y, 1, 3, '#c8a050');
      P(x, y + 3, '#a88038');
    }
  } else if (out === 'haori') {
    R(20, 44, 9, 1, '#f4f0e6');
    R(23, 45, 3, 2, '#f4f0e6');
    R(17, 41, 2, 2, '#f4f0e6');
  } else {
    if (out === 'kimono') dots(KIMONO_DOTS, '#eabc4c');
    else {
      for (const [x, y] of YUKATA_MOTIFS) {
        dots(
          [
            [x - 1, y],
            [x + 1, y],
            [x, y + 1],
          ],
          lt(c, 0.4),
        );
        P(x, y, '#ffffff');
      }
    }
    // Painted after the motifs, the sash cuts off what reaches row 45, such as the lowest pixel of
    // the motif at [13, 44].
    R(6, 45, 36, 3, obi);
    R(6, 45, 36, 1, lt(obi, 0.3));
  }
}

function sailor(): void {
  for (let r = 0; r < 10; r++) {
    // The flap narrows from columns 13–20 in row 37 to 19–23 in row 46. Its mirror image takes
    // column 47 − x for x, so the two meet at the bottom.
    const [from, to] = [13 + Math.round(0.7 * r), 20 + Math.round(0.35 * r)];
    R(from, 37 + r, to - from + 1, 1, '#283a72');
    R(47 - to, 37 + r, to - from + 1, 1, '#283a72');
  }
  line(14, 39, 19, 46, '#f4f4f4');
  line(33, 39, 28, 46, '#f4f4f4');
  R(21, 44, 6, 2, '#e0303c');
  R(20, 46, 3, 2, '#c8202c');
  R(25, 46, 3, 2, '#c8202c');
  P(22, 44, '#ff7a80');
}

function standCollar(): void {
  R(19, 37, 10, 3, '#0e0e16');
  for (const y of [41, 44, 47]) P(24, y, '#d4af37');
}

function primary(): void {
  collarFlaps('#ffffff');
  R(20, 41, 3, 3, '#c8343e');
  R(25, 41, 3, 3, '#c8343e');
  R(23, 42, 2, 1, '#c8343e');
}

function work({ s }: Bust): void {
  collarFlaps('#f4f0e6');
  R(24, 40, 1, 8, '#b8b8c4');
  R(30, 42, 6, 6, dk(s.top, 0.25));
  R(30, 42, 6, 1, s.topL);
}

function apron({ s }: Bust): void {
  line(19, 37, 23, 40, s.topD);
  line(28, 37, 24, 40, s.topD);
  R(14, 40, 20, 8, '#f4f0e6');
  R(14, 40, 20, 1, '#d8d8e0');
  R(19, 44, 10, 1, '#d8d8e0');
  seg(17, 37, 15, 40, 2, '#f4f0e6');
  seg(29, 37, 31, 40, 2, '#f4f0e6');
}

function coat({ s }: Bust): void {
  R(18, 37, 4, 2, s.topL);
  R(26, 37, 4, 2, s.topL);
  line(18, 39, 23, 46, s.topD);
  line(29, 39, 24, 46, s.topD);
  dots(
    [
      [20, 44],
      [27, 44],
      [20, 47],
      [27, 47],
    ],
    '#d4af37',
  );
}

function hanten({ s }: Bust): void {
  for (let i = 0; i < 10; i++) {
    // Columns 18 to 30 are left out for the shirt and the bands. Rows alternate between 41 and 44:
    // i = 1 gives [10, 44], i = 6 gives [34, 41].
    const [x, y] = [i < 5 ? 8 + 2 * i : 22 + 2 * i, 41 + ((i * 3) % 6)];
    P(x, y, i % 2 ? s.topD : lt(s.top, 0.35));
  }
  R(21, 40, 6, 8, '#e8e0cc');
  seg(18, 37, 20, 47, 3, '#2a2226');
  seg(27, 37, 25, 47, 3, '#2a2226');
}

function cardigan({ s }: Bust): void {
  // The lighter shirt is one column narrower on each side, which leaves this tone as an edge.
  R(20, 37, 8, 11, s.topD);
  R(21, 37, 6, 11, '#f4f0e6');
  neckline(s);
  for (const y of [40, 43, 46]) P(29, y, lt(s.top, 0.5));
}

const WOVEN = [
  [9, 42],
  [13, 40],
  [12, 45],
  [17, 43],
  [31, 40],
  [33, 44],
  [37, 41],
  [30, 46],
] as const;

function farm({ s }: Bust): void {
  collarFlaps('#f4f0e6');
  dots(WOVEN, lt(s.top, 0.5));
}

function openJacket({ s }: Bust): void {
  // The seed decides, so a person keeps the same shirt in every drawing.
  const shirt = s.seed % 2 ? '#f2eee6' : lt(s.c, 0.55);
  R(20, 37, 8, 11, shirt);
  R(20, 37, 8, 1, dk(shirt, 0.15));
  neckline(s);
}

const OUTFITS: Partial<Record<string, Detail>> = { suit, work, apron, coat, hanten, cardigan, farm };

/**
 * The flags outrank `out`: a robe is tested first, and OUTFITS is asked only when no flag is set.
 * An outfit without an entry there gets the open jacket.
 */
export function collar(b: Bust): void {
  const { s } = b;
  if (s.robe) robe(b);
  else if (s.sailor) sailor();
  else if (s.gak) standCollar();
  else if (s.elem) primary();
  else (OUTFITS[s.out] ?? openJacket)(b);
}

/**
 * The keys are the names looked up in `acc`, and their order is the order of painting: what comes
 * later lies on top.
 */
const WORN: Record<string, Detail> = {
  scarf({ s: { scarf } }) {
    R(14, 35, 20, 4, scarf);
    R(13, 36, 22, 3, scarf);
    R(13, 38, 22, 1, dk(scarf, 0.25));
    R(29, 39, 4, 8, scarf);
    R(32, 39, 1, 8, dk(scarf, 0.25));
    R(29, 46, 4, 1, lt(scarf, 0.4));
  },
  towel() {
    seg(15, 39, 20, 37, 3, '#f4f4f0');
    seg(27, 37, 32, 39, 3, '#f4f4f0');
    R(19, 37, 10, 3, '#f4f4f0');
    R(19, 39, 10, 1, '#d8d8e0');
    R(29, 40, 4, 7, '#f4f4f0');
    P(17, 37, '#4a6fa5');
    P(30, 43, '#4a6fa5');
  },
  camera() {
    line(15, 38, 20, 43, '#2a2a30');
    line(33, 38, 28, 43, '#2a2a30');
    R(20, 42, 9, 5, '#2a2a30');
    R(23, 43, 3, 3, '#5a6a7a');
    P(23, 43, '#8ac8f0');
    P(27, 43, '#8a8a94');
  },
  backpack: () => strap('#3a5e26', '#4e7a34'),
  bag: ({ s }) => strap(s.bagc, lt(s.bagc, 0.25)),
  beads() {
    for (let i = 0; i < 9; i++) {
      // Half a sine wave hangs the string: both ends lie in row 38 and the middle bead, i = 4, at
      // [24, 42]. The places are not rounded here, so P is also given fractions.
      P(18 + 1.5 * i, 38 + 4 * Math.sin((Math.PI * i) / 8), i % 2 ? '#7a5a3a' : '#5a3a22');
    }
  },
};

function strap(dark: string, light: string): void {
  line(30, 37, 36, 47, dark);
  line(31, 37, 37, 47, light);
}

export function worn(b: Bust): void {
  const { acc } = b.s;
  for (const [thing, paint] of Object.entries(WORN)) {
    // Both straps run over the same pixels, and the bag's, painted later, would hide that of the
    // backpack.
    if (acc.has(thing) && !(thing === 'bag' && acc.has('backpack'))) paint(b);
  }
}

const COVERS = ['#c8343e', '#3a6ab0', '#4e8a3a'];

/** What is held up beside the face. */
export function heldUp({ s, look }: Bust): void {
  const { acc, patt, umb } = s;
  if (acc.has('fan')) {
    // Seven ribs spread from one point at the handle to every second column from 34 to 46.
    for (let i = 0; i < 7; i++) line(40, 46, 34 + 2 * i, 35, i % 2 ? '#c8343e' : '#f4e9d8');
  }
  if (acc.get('book') === 1) {
    // `patt` must be 0, 1 or 2, the indices of COVERS.
    R(35, 37, 9, 10, COVERS[patt]);
    R(43, 38, 1, 8, '#f4ece0');
    R(37, 39, 4, 1, lt(COVERS[patt], 0.4));
  }
  if (acc.has('staff')) {
    R(41, 6, 2, 42, '#8a5a30');
    R(40, 4, 4, 3, '#c8a050');
  }
  if (acc.has('umbrella') || look.umbrella) {
    // "clear" is no colour that `dk` and `lt` could mix, so a pale blue stands for it.
    const canopy = umb === 'clear' ? '#d8e8f0' : umb;
    R(40, 8, 1, 34, '#3a2a3a');
    ellipse(40, 8, 10, 4, canopy);
    R(31, 10, 17, 1, dk(canopy, 0.25));
    R(34, 5, 4, 1, lt(canopy, 0.4));
    line(40, 4, 37, 10, dk(canopy, 0.15));
    line(40, 4, 44, 10, dk(canopy, 0.15));
  }
}
