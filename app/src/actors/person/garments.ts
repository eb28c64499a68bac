// What people wear on the body: the torso with each outfit's cut and pattern, and skirts, robes and tails below it.
import { P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lerp, lt, mix, round } from '../tones';
import type { Figure } from './figure';
import { skirtColour } from './limbs';

/** One cell of the torso: column c from the back, row r from the shoulders. */
interface Cell {
  s: PersonSpec;
  c: number;
  r: number;
  tw: number;
  /**
   * Rows run from 0 at the shoulders to T - 1 at the hips. Cuts compare r with T - 2 or T - 3
   * exactly, so T has to be a whole number for sashes and hems to appear.
   */
  T: number;
  /** The middle column and the last row. */
  mid: number;
  last: number;
}
/** The colour where an outfit differs from its plain cloth. */
type Cut = (cell: Cell) => string | undefined;

/** Plain cloth, lit from behind the back, with a fold under the near arm and one at the waist. */
function plain({ s, c, r, tw, T, last }: Cell): string {
  // The tests run from the edges inward and the first match wins, so an edge column keeps its
  // light or dark tone on all rows.
  if (c === 0) return s.topL;
  if (c === tw - 1) return s.topD;
  if (c === tw - 2 && r > 1) return mix(s.top, s.topD, 0.4);
  // The waist fold needs a torso at least five columns wide: at tw = 4, column 2 is also tw - 2
  // and the line above has already answered.
  if (c === 2 && r === last - 1 && T > 5) return mix(s.top, s.topD, 0.3);
  return s.top;
}

/**
 * The shading of plain, but in the robe's colours and without the waist fold. Robe cuts end in it
 * because falling through to plain would paint them in s.top.
 */
function robeCloth({ s, c, r, tw }: Cell): string {
  if (c === 0) return s.cL;
  if (c === tw - 1) return s.cD;
  return c === tw - 2 && r > 1 ? mix(s.c, s.cD, 0.4) : s.c;
}

const standCollar: Cut = ({ c, r, mid, last }) => {
  if (r === 0 && Math.abs(c - mid) <= 1) return '#2e2e3e';
  if (r === last) return '#14141c';
  // Buttons sit on odd rows. With T = 6 the last row is 5, also odd, but the dark bottom row is
  // tested earlier and stays unbroken.
  if (c === mid + 1 && r % 2) return '#e8c860';
  return c === mid ? '#262634' : undefined;
};

const sailor: Cut = ({ c, r, tw, last }) => {
  // These two white cells form a diagonal stripe inside the blue collar, so they must be tested
  // before the blue that would swallow them.
  if ((c === 1 && r === 1) || (c === 2 && r === 0)) return '#f4f4f4';
  if (r === 0 || (r === 1 && c < 2)) return '#283a72';
  return r === last ? (c === tw - 1 ? '#d8d8e0' : '#e8e8f0') : undefined;
};

const primary: Cut = ({ c, r, T, mid }) => {
  if (r === 0 && (c === mid - 1 || c === mid)) return '#e8e8f0';
  // The last two rows take the blue that skirtColour gives to s.elem, so the torso runs into the
  // skirt without a seam. Torsos of four rows or fewer go without it.
  return T > 4 && r >= T - 2 ? (c === 0 ? '#3e4e7e' : '#2e3e6e') : undefined;
};

const suit: Cut = ({ s: { top }, c, r, T, mid, last }) => {
  // With tw = 6 and T = 7, mid is 3: column 4 is white on rows 0 to 2, red on rows 3 to 5, and
  // plain on row 6. The order of the tests makes that split, since the red test alone would match
  // rows 0 to 2 as well.
  if (c === mid + 1 && r < 3) return '#f2f2f6';
  if (c === mid + 2 && r < 2) return r ? dk(top, 0.25) : '#f2f2f6';
  if (c === mid + 1 && r <= T - 2) return r === 3 ? '#a82a36' : '#c8343e';
  if (c === mid && r < 4) return dk(top, 0.4);
  if (c === mid + 2 && (r === 4 || r === 5)) return dk(top, 0.5);
  if (c === 1 && r === 2) return lt(top, 0.5);
  return c === 1 && r === last - 1 ? dk(top, 0.25) : undefined;
};

const jacket: Cut = ({ s, c, r, mid, last }) => {
  // An odd seed gives the cream shirt and an even one a pale tint of s.c, so the choice stays the
  // same for a person from frame to frame.
  const tee = s.seed % 2 ? '#f2eee6' : lt(s.c, 0.55);
  if (c === mid + 1) return r === 0 ? dk(tee, 0.2) : r === 2 && s.patt === 2 ? s.c : tee;
  if (c === mid + 2) return dk(tee, r === 0 ? 0.25 : 0.12);
  if (c === mid && r > 0) return dk(s.top, 0.2);
  if (r === last) return dk(s.top, 0.15);
  return c === 1 && r === 2 ? lt(s.top, 0.15) : undefined;
};

const work: Cut = ({ s, c, r, mid, last }) => {
  if (r === 0 && (c === mid || c === mid + 1)) return '#f4f0e6';
  // This row comes before the centre column below, or that column would cut through it and hide
  // its lighter cell.
  if (r === last - 1) return c === mid + 1 ? '#d4c070' : '#3a2a22';
  if (c === mid + 1) return '#b8b8c4';
  return r === 2 && (c === mid + 2 || c === mid + 3) ? dk(s.top, 0.3) : undefined;
};

const apron: Cut = ({ c, r, tw }) => {
  // The two straps stand at columns 2 and tw - 3, which are the same column when tw is 5. From row
  // 2 down, the outermost columns return undefined and keep the plain cloth.
  if (r < 2) return c === 2 || c === tw - 3 ? '#f6f2ea' : undefined;
  if (c < 1 || c > tw - 2) return undefined;
  return r === 2 ? '#e8e4dc' : c === tw - 2 ? '#dcd8d0' : '#f6f2ea';
};

const coat: Cut = ({ s, c, r, mid, last }) => {
  if (r === 0) return lt(s.top, 0.15);
  if (r === last - 1) return c === mid + 2 ? '#c8a050' : dk(s.top, 0.3);
  if ((c === mid || c === mid + 2) && (r === 2 || r === 4)) return '#d4af37';
  return c === mid + 1 ? s.topD : undefined;
};

const hanten: Cut = ({ s, c, r, mid, last }) => {
  if (c === mid || c === mid + 1) return r === 0 ? '#3a3236' : '#2a2226';
  if (r === last) return dk(s.top, 0.25);
  // The sum is a multiple of 5 when c and r leave the same remainder by 5, so the light cells run
  // diagonally: (0, 0), (1, 1), (2, 2). The middle columns and last row were settled above and
  // interrupt it.
  if ((3 * c + 2 * r) % 5 === 0) return lt(s.top, 0.3);
  return (c + r) % 4 === 1 ? mix(s.top, s.topD, 0.25) : undefined;
};

const cardigan: Cut = ({ s, c, r, mid, last }) => {
  if (c === mid + 1) return r === 0 ? '#e8e4dc' : '#f4f0e6';
  if (c === mid + 2 && r % 2) return lt(s.top, 0.5);
  if (r === last) return dk(s.top, c % 2 ? 0.12 : 0.25);
  return c < mid && r % 2 ? mix(s.top, s.topD, 0.25) : undefined;
};

const WHITE_COLLAR = '#f4ece0';

/** Sash and crossed collar of the two robes that have them. */
const wrapped: Cut = ({ s, c, r, T, mid }) => {
  // The sash is counted from the hips, so it stays put there when breathing changes T. With T = 7
  // it fills rows 4 and 5.
  if (r === T - 3) return c === mid + 1 ? lt(s.obi, 0.3) : s.obi;
  if (r === T - 2) return dk(s.obi, 0.22);
  const open = Math.floor(r / 2);
  // The collar is one column on rows 0 and 1, then parts to both sides on row 2. The T - 3 limit
  // keeps it above the sash on a short torso.
  return r < Math.min(3, T - 3) && Math.abs(c - mid - 1) === open ? WHITE_COLLAR : undefined;
};

const yukata: Cut = (cell) => {
  const cut = wrapped(cell);
  if (cut) return cut;
  const { s, c, r } = cell;
  // s.patt picks one of three repeats, so 0 to 2 are meaningful; another index gives undefined,
  // which matches neither test and leaves plain robe cloth. With patt 0, the cell c = 0, r = 3
  // gives 9 % 7 = 2, a cream dot.
  const m = [(5 * c + 3 * r) % 7, (2 * c + 3 * r) % 5, (c + 2 * r) % 4][s.patt];
  if (m === 2) return '#f4f0e6';
  return m === 0 ? (s.patt === 2 ? '#e86a8a' : lt(s.c, 0.35)) : robeCloth(cell);
};

const kimono: Cut = (cell) => {
  const cut = wrapped(cell);
  if (cut) return cut;
  const m = (3 * cell.c + 5 * cell.r) % 9;
  // Gold just above the golden sash would make a crown of it.
  if (m === 1 && cell.r !== cell.T - 4) return '#eabc4c';
  return m === 4 ? lt(cell.s.c, 0.3) : robeCloth(cell);
};

const farm: Cut = ({ s, c, r, mid, last }) => {
  if (r === 0 && (c === mid || c === mid + 1)) return '#f4f0e6';
  if (r === last) return dk(s.top, 0.3);
  return (3 * c + 5 * r) % 7 === 0 ? lt(s.top, 0.55) : undefined;
};

const haori: Cut = (cell) => {
  const { s, c, r, mid, last } = cell;
  if (r === 3 && (c === mid || c === mid + 2)) return '#f4f0e6';
  // Without s.lc this column returns undefined from row 2 down, so torso fills it with plain cloth
  // in s.top and the garment seems to hang open.
  if (c === mid + 1) return r < 2 ? WHITE_COLLAR : (s.lc ?? undefined);
  if (c === 1 && r === 1) return '#f4f0e6';
  return r === last ? dk(s.c, 0.25) : robeCloth(cell);
};

const monk: Cut = ({ s, c, r, tw, mid }) => {
  if (c === mid + 1 && r === 0) return WHITE_COLLAR;
  // The band moves 0.7 of a column forward per row. On row 0 it covers columns 1 and 2; on row 3,
  // d is c - 2.1, so it covers columns 3 and 4.
  const d = c - 0.7 * r;
  if (d >= 0.5 && d <= 2.4) return d < 1.5 ? '#c8a050' : '#a88038';
  return c === 0 ? s.cL : c === tw - 1 ? s.cD : s.c;
};

/**
 * The shorthand makes each function's name its key, and s.out is looked up by that key. Renaming a
 * function here therefore detaches its outfit.
 */
const CUTS = new Map<string, Cut>(
  Object.entries({ suit, jacket, work, apron, coat, hanten, cardigan, yukata, kimono, farm, haori, monk }),
);
/**
 * The three uniform flags win over s.out. An outfit without an entry gives undefined, which torso
 * takes as plain cloth throughout.
 */
const cutOf = (s: PersonSpec) => (s.gak ? standCollar : s.sailor ? sailor : s.elem ? primary : CUTS.get(s.out));

/** The torso: a strip of cloth turned by the bend and sheared by the lean. */
export function torso({ s, tw, T, cx, hipY, up, across, lean }: Figure): void {
  const cut = cutOf(s);
  // One cell object is reused for the whole torso and changed in place, so a cut must read it at
  // once and not keep it.
  const cell: Cell = { s, c: 0, r: 0, tw, T, mid: Math.floor(tw / 2), last: T - 1 };
  const reach = T + tw;
  for (let y = hipY - reach; y <= hipY + tw; y++) {
    for (let x = Math.floor(cx) - reach; x <= cx + reach; x++) {
      const dx = x + 0.5 - cx;
      const dy = y + 0.5 - hipY;
      // Works backwards from each pixel centre to its place in the cloth, which leaves no holes
      // however the torso is turned. v is the height along the axis, 0 at the hips and 1 at the
      // shoulders.
      const v = (dx * up[0] + dy * up[1]) / T;
      if (!(v > 0 && v <= 1)) continue;
      // The lean is taken off in proportion to height, so the hips stay put while the shoulders
      // move by the full amount.
      cell.c = Math.floor(dx * across[0] + dy * across[1] - lean * v + tw / 2);
      cell.r = Math.floor((1 - v) * T);
      if (cell.c < 0 || cell.c >= tw) continue;
      // Shoulders are rounded.
      if (cell.r === 0 && (cell.c === 0 || cell.c === tw - 1)) continue;
      P(x, y, cut?.(cell) ?? plain(cell));
    }
  }
}

function robeSkirt({ s, p, B, x0, tw, hipY }: Figure): void {
  const cloth = s.lc ?? s.c;
  // The hem spans both feet, so the robe widens with the stride.
  const rear = Math.min(p.fN[0], p.fF[0]) - 1;
  const front = Math.max(p.fN[0], p.fF[0]) + B.lw;
  // Rows end at -2, leaving the ankle and shoe visible below. With hipY = -8 there are 7 rows,
  // from -8 to -2.
  const rows = -1 - hipY;
  const back = s.out === 'monk' ? s.cD : s.out === 'haori' ? lt(cloth, 0.2) : s.cL;
  const hem = s.lcD ?? s.cD;
  for (let r = 0; r < rows; r++) {
    // The lower bound of 1 avoids dividing by zero when the robe has a single row.
    const u = r / Math.max(1, rows - 1);
    const y = hipY + r;
    const left = round(lerp(x0, rear, u));
    const right = round(lerp(x0 + tw - 1, front, u));
    const light = s.out === 'kimono' && r === rows - 2;
    R(left, y, right - left + 1, 1, light ? lt(s.c, 0.18) : cloth);
    P(round(lerp(x0 + tw - 3, right - 2, u)), y, dk(cloth, 0.18));
    if (s.out === 'yukata' && (7 * r + left) % 5 === 1) P(left + 2 + (r % 3), y, '#f4f0e6');
    // The edges come after the cloth, fold and dots, so nothing drawn inside the robe breaks its
    // outline.
    P(left, y, back);
    P(right, y, hem);
  }
  R(rear, -2, front - rear + 1, 1, hem);
}

function skirt({ s, p, x0, tw, hipY }: Figure): void {
  const cloth = skirtColour(s);
  const rows = s.body === 'child' ? 3 : 4;
  for (let q = 0; q < rows; q++) {
    const half = Math.floor(q / 2);
    const x = x0 - half + (q === rows - 1 && p.sway > 0 ? 1 : 0);
    // The skirt grows toward the back, while its front stays one column ahead of the torso. With
    // tw = 5 the four rows are 6, 6, 7 and 7 wide.
    const w = tw + half + 1;
    R(x, hipY + q, w, 1, cloth);
    for (let i = 1; i < w; i += 2) P(x + i, hipY + q, dk(cloth, 0.22));
  }
}

function coatTails({ s, x0, tw, hipY }: Figure): void {
  for (let q = 0; q < 4; q++) {
    const wider = q >= 2 ? 1 : 0;
    R(x0 - wider, hipY + q, tw + wider, 1, q === 3 ? s.cD : s.c);
    P(x0 - wider, hipY + q, s.cL);
    // This slit continues the dark middle column that coat draws on the torso, so both must use
    // the same column.
    if (q === 1 || q === 2) P(x0 + Math.floor(tw / 2) + 1, hipY + q, s.cD);
  }
}

/** What hangs from the waist of a standing person. */
export function lowerGarment(f: Figure): void {
  const { s, x0, tw, hipY } = f;
  // One garment is drawn at most: a robe hides the rest, a skirt comes next, and s.out decides
  // last.
  if (s.robe) robeSkirt(f);
  else if (s.skirt) skirt(f);
  else if (s.out === 'coat') coatTails(f);
  else if (s.out === 'apron') {
    const rows = s.body === 'child' ? 2 : 4;
    R(x0 + 1, hipY, tw - 1, rows, '#f4f0e6');
    R(x0 + 1, hipY + rows - 1, tw - 1, 1, '#d8d4cc');
  }
}
