// Hair and headwear: what falls behind the body, and what sits on the head.
import { P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lt, lum } from '../tones';
import type { Pose } from './pose';
import { isElder } from './stance';

/** Under these no resting brows show, and no headphones sit on them. */
export const HAT: readonly string[] = ['cap', 'hat', 'kasa', 'ajiro', 'towel', 'ekiin'];

const TIES = ['#e0303c', '#3a6ab0', '#e8b040', '#f4f0e6'];
/**
 * The seed fixes the colour, so both kinds of tied hair keep the same tie in each frame. Seed 6
 * gives 6 % 4 = 2, the third colour.
 */
const tieOf = (s: PersonSpec) => TIES[s.seed % 4];

/** Hair that hangs behind the body; x and y are the head's top left. */
export function drawBackHair(s: PersonSpec, x: number, y: number, sway: number): void {
  const { hh } = s.B;
  // A forward sway throws the loose ends one cell back; the roots stay where they are.
  const back = sway > 0 ? 1 : 0;
  if (s.hs === 'long') {
    // With y = 0 and hh = 8, the hair fills rows 1 to 8, the part over the back rows 7 to 10, and
    // the tip rows 10 and 11. The overlaps keep the strand whole when the tip swings.
    const tip = y + hh + 4;
    R(x - 1, y + 1, 3, hh, s.hc);
    // Below the chin it lies over the back.
    R(x - 2, y + hh - 1, 3, 4, s.hc);
    R(x, y + 2, 1, hh + 1, s.hcD);
    R(x - 2 - back, tip - 2, 2, 2, s.hcD);
  } else if (s.hs === 'bob') {
    // Drawn wholly in the dark tone, as the lit part of this cut is painted later by bob in front.
    R(x - 1, y + 1, 2, hh - 1, s.hcD);
  } else if (s.hs === 'ponytail') {
    // A backward sway lowers the tail and its tie by one row together, so they do not come apart.
    const top = y + 1 + (sway < 0 ? 1 : 0);
    const left = x - 2 - back;
    R(left, top + 1, 2, 5, s.hc);
    P(left, top + 5, s.hcD);
    P(left + 1, top + 2, s.hcL);
    R(x - 1, top, 1, 2, tieOf(s));
  } else if (s.hs === 'pigtails') {
    const left = x - 2 - back;
    R(left, y + 3, 2, 4, s.hc);
    P(left, y + 6, s.hcD);
    P(x - 1, y + 3, tieOf(s));
  }
}

/**
 * What a style needs to draw itself, bundled so that all entries of STYLES share one signature. x
 * and y are the head's top left, w and h its size, and hair may reach outside that box.
 */
interface Head {
  s: PersonSpec;
  x: number;
  y: number;
  w: number;
  h: number;
  sway: number;
  shine: string;
}

/** Hair at the back of the head. It narrows beside the eye, which would drown in it. */
function nape({ s, x, y }: Head, row = 2): void {
  // Two cells, then one. Hats that come down low pass a smaller row to start it higher.
  R(x, y + row, 2, 1, s.hc);
  P(x, y + row + 1, s.hc);
}

/** A gap in hair that falls beside the face, for the same reason. */
const temple = (s: PersonSpec, x: number, y: number, h: number) => R(x + 1, y + h - 4, 1, 2, s.skinD);

/** Close hair: over the crown, and down the back of the head. */
function neat(head: Head): void {
  const { s, x, y, w, shine } = head;
  // The top row is one cell shorter at each end, which rounds the crown.
  R(x + 1, y - 1, w - 2, 1, s.hc);
  R(x, y, w, 2, s.hc);
  nape(head);
  // Darkens the very cell that nape has just painted, so it must follow that call.
  P(x, y + 3, s.hcD);
  R(x + 2, y, 2, 1, shine);
}

function short(head: Head): void {
  const { s, x, y, w, shine } = head;
  // Elders have their own drawing below; the rest share neat, and a child gets one extra tuft on
  // top.
  if (!isElder(s)) {
    neat(head);
    if (s.body === 'child') P(x + 3, y - 2, s.hc);
    return;
  }
  // The hairline recedes.
  R(x + 2, y - 1, 2, 1, s.hc);
  // Each row ends further back than the one above or covers less of the brow: the full width, then
  // three cells, then two.
  R(x, y, w, 1, s.hc);
  R(x, y + 1, 3, 1, s.hc);
  R(x, y + 2, 2, 2, s.hc);
  P(x + 2, y, shine);
}

function long({ s, x, y, w, h, shine }: Head): void {
  R(x + 1, y - 1, w - 2, 1, s.hc);
  R(x, y, w, 2, s.hc);
  R(x - 1, y + 1, 3, h - 1, s.hc);
  R(x + 1, y + 2, 1, h - 2, s.hcD);
  // Cuts into the strip painted above, so it must come after it. The gap covers rows h - 4 and h -
  // 3, beginning on the eye row that drawHead uses.
  temple(s, x, y, h);
  R(x + 2, y, 3, 1, shine);
}

function bob({ s, x, y, w, h, shine }: Head): void {
  R(x + 1, y - 1, w - 2, 1, s.hc);
  R(x, y, w, 2, s.hc);
  R(x - 1, y + 1, 3, h - 2, s.hc);
  // Repaints the last row of the side strip in the dark tone to give the cut a firm lower edge.
  R(x - 1, y + h - 2, 3, 1, s.hcD);
  temple(s, x, y, h);
  R(x + 2, y, 3, 1, shine);
}

function bun(head: Head): void {
  const { s, x, y } = head;
  // The crown goes down first, because the knot and its dark outline overlap it.
  neat(head);
  R(x - 1, y - 3, 2, 1, s.hc);
  R(x - 2, y - 2, 4, 2, s.hc);
  P(x - 1, y - 3, s.hcL);
  P(x - 2, y - 1, s.hcD);
  // The knot stands off from the crown.
  R(x, y, 2, 1, s.hcD);
  P(x + 1, y - 1, s.hcD);
  // An elder's knot gets one plain pin, and the return skips the gold and flower colours.
  if (isElder(s)) {
    P(x + 2, y - 1, '#a8784a');
    return;
  }
  P(x + 2, y - 2, '#d4af37');
  P(x + 2, y - 1, s.seed % 2 ? '#e8607a' : '#c8343e');
  P(x + 3, y - 1, '#f4a8c0');
}

function spiky({ s, x, y, w, shine }: Head): void {
  R(x, y - 1, w, 2, s.hc);
  R(x + 1, y - 2, w - 2, 1, s.hc);
  // Two single cells on top of a shorter row make the spikes; they stand at fixed columns,
  // whatever the head's width.
  for (const dx of [2, 4]) P(x + dx, y - 3, s.hc);
  P(x + w - 1, y + 1, s.hc);
  R(x, y + 1, 2, 3, s.hc);
  P(x - 1, y + 1, s.hc);
  R(x + 2, y - 1, 2, 1, shine);
}

function curly({ s, x, y, w, shine }: Head): void {
  R(x - 1, y - 1, w + 2, 3, s.hc);
  // Cells on alternate columns break the top edge into curls, while dark ones on each third column
  // below keep the two rhythms from lining up.
  for (let i = 0; i < w; i += 2) P(x + i, y - 2, s.hc);
  for (let i = 1; i < w; i += 3) P(x + i, y, s.hcD);
  R(x - 1, y + 2, 3, 3, s.hc);
  P(x, y + 3, s.hcD);
  P(x + 1, y - 1, shine);
  P(x + 4, y - 1, shine);
}

function bald({ s, x, y, w }: Head): void {
  R(x + 2, y, 2, 1, '#fff6e8');
  P(x + w - 3, y, s.skinL);
  // Without this fringe at the back, an elder would look the same as a younger bald person.
  if (isElder(s)) R(x, y + 2, 1, 3, s.hc);
}

function cap(head: Head): void {
  const { s, x, y, w } = head;
  // The school outfit has a fixed dark cap; others take the person's own cloth colour.
  const cloth = s.out === 'school' ? '#1c1c28' : s.c;
  R(x + 1, y - 2, w - 2, 1, cloth);
  R(x, y - 1, w, 2, cloth);
  R(x + 2, y - 1, 2, 1, lt(cloth, 0.3));
  P(x + 3, y - 3, dk(cloth, 0.2));
  // The peak begins on the head's last column and reaches two cells beyond the face. stationCap
  // repaints exactly these three cells.
  R(x + w - 1, y + 1, 3, 1, dk(cloth, 0.4));
  P(x + w + 1, y + 1, dk(cloth, 0.55));
  R(x, y + 1, 2, 1, s.hc);
  nape(head);
}

function straw(head: Head): void {
  const { x, y, w } = head;
  nape(head);
  R(x + 1, y - 2, w - 2, 1, '#dcc088');
  R(x, y - 1, w, 1, '#dcc088');
  R(x, y, w, 1, '#8a5a3a');
  // The brim reaches two cells past the head on both sides, on the row just above where nape
  // begins, so the hair shows under it.
  R(x - 2, y + 1, w + 4, 1, '#c8a868');
  R(x + 2, y - 2, 2, 1, '#f0d8a0');
  P(x, y + 1, '#f0d8a0');
}

/**
 * Builds a drawing function from its colours, so two hats share one shape. wider adds to the two
 * lower rows on each side.
 */
const cone =
  (base: string, dark: string, light: string, wider: number) =>
  (head: Head): void => {
    const { x, y, w, h } = head;
    // One row higher than usual, since this hat ends at row y and would leave a bare strip above
    // the hair.
    nape(head, 1);
    const middle = x + Math.floor(w / 2);
    const half = [0, 2, 4, 5];
    for (let r = 0; r < 4; r++) {
      const reach = half[r] + (r >= 2 ? wider : 0);
      // With wider = 0 the rows are 2, 5, 9 and 11 cells across; with wider = 1 the last two
      // become 11 and 13. The tip is two cells because a reach of 0 would leave a single one.
      R(middle - reach, y - 3 + r, 2 * reach + (r === 0 ? 2 : 1), 1, r === 3 ? dark : base);
      P(middle - reach + (r ? 1 : 0), y - 3 + r, light);
    }
    // Partly transparent, so the face stays visible through the strip that hangs from the front.
    R(x + w - 1, y + 1, 1, h - 2, 'rgba(240,232,210,0.7)');
  };

function towel(head: Head): void {
  const { s, x, y, w } = head;
  R(x + 1, y - 2, w - 2, 1, s.hc);
  R(x, y - 1, w, 2, '#f4f4f0');
  P(x + 2, y - 1, '#4a6fa5');
  P(x + 5, y, '#4a6fa5');
  R(x - 1, y, 1, 2, '#f4f4f0');
  P(x - 2, y + 2, '#dcdce0');
  R(x, y + 1, 2, 3, s.hc);
}

/** A twisted headband over short hair. */
function headband(head: Head): void {
  const { x, y, w, sway } = head;
  // The hair must be down before the band, which crosses its second row.
  short(head);
  R(x, y + 1, w, 1, '#f6f4ee');
  P(x + 2, y + 1, '#d8d8e0');
  P(x + 5, y + 1, '#d8d8e0');
  R(x - 1, y + 1, 1, 2, '#f6f4ee');
  // The loose end swings one cell back on a forward sway, like the ends of long hair.
  P(x - 1 - (sway > 0 ? 1 : 0), y + 3, '#f6f4ee');
}

function stationCap(head: Head): void {
  const { x, y, w } = head;
  // Reuses the whole cap and then paints over its lower crown row and its peak, so a change to the
  // shape of cap moves the ground under these lines.
  cap(head);
  R(x, y, w, 1, '#c8a040');
  P(x + w - 1, y, '#f4e080');
  R(x + w - 1, y + 1, 3, 1, '#16161e');
}

/**
 * The two tied styles map to neat because drawBackHair has already drawn their tails behind the
 * body. A style missing here is drawn as short hair.
 */
const STYLES = new Map<string, (head: Head) => void>([
  ['long', long],
  ['bob', bob],
  ['ponytail', neat],
  ['pigtails', neat],
  ['bun', bun],
  ['spiky', spiky],
  ['curly', curly],
  ['bald', bald],
  ['cap', cap],
  ['ekiin', stationCap],
  ['hat', straw],
  ['kasa', cone('#dcc488', '#b09858', '#f0dca8', 0)],
  ['ajiro', cone('#a8905a', '#7a6640', '#c8b07a', 1)],
  ['towel', towel],
  ['hachimaki', headband],
]);

export function hairFront(s: PersonSpec, x: number, y: number, pose: Pose): void {
  // Light hair needs a stronger lift for its shine to stand out, so above a brightness of 150 the
  // share rises from 0.38 to 0.5.
  const shine = lt(s.hc, lum(s.hc) > 150 ? 0.5 : 0.38);
  (STYLES.get(s.hs) ?? short)({ s, x, y, w: s.B.hw, h: s.B.hh, sway: pose.sway, shine });
}
