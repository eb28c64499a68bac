// Shrine, garden and footbridge in the tall frame.
import { ell, map, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp } from '../lights';
import { boards, leafy, type Painter, shade, tiledRoof, wallShade } from '../painter';
import { STONE, TILE } from '../palettes';
import { stoneLantern, tree } from '../pieces';
import { round } from '../walls';

/**
 * Paints a shrine, a garden and a footbridge from the ground line `G` upwards, starting at column
 * `X`. Each painter puts the rear parts down first and lets later ones cover them, so the order of
 * the calls decides what stands in front. Smaller pieces such as rope, gate, fence and rock take
 * their own position and are combined by the larger painters. Pieces that shine also pass a place
 * to `lamp` through `L`.
 */
const [RED, RED_L, RED_D, BLACK] = ['#d8482a', '#f07850', '#a03020', '#2a2228'];

/** A sacred rope sagging by a pixel, with white paper folded in zigzags. */
export function paperRope(x: Ctx, X: number, Y: number, w: number): void {
  for (let c = 0; c < w; c++) {
    // The middle three fifths hang a pixel lower: of 12 columns, 3 to 9. The loop for the paper
    // repeats this test, so that the strips stay attached to the rope; change both together.
    const sag = c > w * 0.2 && c < w * 0.8 ? 1 : 0;
    P(x, X + c, Y + sag, c % 2 ? '#d8c47c' : '#f0e2a8');
  }
  // A strip is two columns wide, so the loop stops before the last column to keep it on the rope.
  for (let c = 2; c < w - 1; c += 4) {
    const sag = c > w * 0.2 && c < w * 0.8 ? 1 : 0;
    P(x, X + c, Y + 1 + sag, '#ffffff');
    P(x, X + c + 1, Y + 2 + sag, '#e8e8f0');
  }
}

/** A vermilion gate from `X` to `X` + w − 1 with two pillars `post` pixels from its ends. */
export function gate(x: Ctx, X: number, G: number, w: number, post: number, wide: number, h: number): void {
  // The second pillar mirrors the first. In the shrine `w` = 19, `post` = 3 and `wide` = 2 leave
  // nine columns between them, exactly the length of the rope hung there.
  const pillars = [X + post, X + w - post - wide];
  for (const p of pillars) {
    R(x, p, G - h, wide, h, RED);
    R(x, p, G - h, 1, h, RED_L);
    R(x, p + wide - 1, G - h, 1, h, RED_D);
    R(x, p, G - 2, wide, 2, BLACK);
  }
  const tie = G - h + 5;
  R(x, X + post - 2, tie, w - 2 * post + 4, 2, RED);
  R(x, X + post - 2, tie, w - 2 * post + 4, 1, RED_L);
  R(x, X + 1, G - h, w - 2, 2, RED);
  R(x, X + 1, G - h, w - 2, 1, RED_L);
  R(x, X, G - h - 2, w, 2, BLACK);
  R(x, X + 1, G - h - 2, w - 2, 1, '#4a3e46');
  P(x, X, G - h - 3, BLACK);
  P(x, X + w - 1, G - h - 3, BLACK);
  // With an odd `w` the tablet, three wide, sits exactly in the middle; an even one puts it half a
  // pixel to the right.
  const c = X + (w >> 1);
  R(x, c - 1, G - h + 1, 3, 4, BLACK);
  R(x, c, G - h + 2, 1, 2, '#e8c860');
  shade(x, X + post, tie + 2, w - 2 * post, 1, 0.25);
}

const GUARDIAN = { l: '#d0cabe', s: '#b4aea2', k: '#2a2420', r: '#c8343e', d: STONE.d };
function guardian(x: Ctx, X: number, G: number): void {
  map(x, ['ll..', 'lks.', 'rrs.', 'lsss', 'dddd', 'dddd'], GUARDIAN, X, G - 6);
}

export const shrine: Painter = (x, X, G, _S, L) => {
  R(x, X + 16, G - 6, 20, 6, STONE.m);
  R(x, X + 16, G - 6, 20, 1, STONE.l);
  R(x, X + 22, G - 4, 8, 4, STONE.l);
  for (let r = G - 3; r < G; r += 2) R(x, X + 22, r, 8, 1, STONE.d);
  boards(x, X + 19, G - 17, 14, 11, '#8a5a3a', 2);
  wallShade(x, X + 19, G - 17, 14, 11);
  R(x, X + 23, G - 14, 6, 8, '#2a1e1e');
  R(x, X + 23, G - 14, 6, 1, '#d8b050');
  P(x, X + 26, G - 10, '#e8c860');
  tiledRoof(x, X + 26, G - 24, 5, 12, 22, TILE.green);
  paperRope(x, X + 20, G - 17, 12);
  gate(x, X - 1, G, 19, 3, 2, 22);
  paperRope(x, X + 4, G - 14, 9);
  stoneLantern(x, X + 38, G, 10);
  lamp(L, X + 38, G - 6, 5, '#ffc870');
  guardian(x, X + 17, G);
  guardian(x, X + 32, G);
};

function fence(x: Ctx, X: number, G: number, w: number): void {
  for (let c = 0; c < w; c += 2) {
    R(x, X + c, G - 7, 1, 7, c % 4 ? '#a89048' : '#c8b068');
    P(x, X + c, G - 4, '#7a6a34');
  }
  for (const r of [G - 6, G - 3]) R(x, X, r, w, 1, '#8a7a3e');
}

function rock(x: Ctx, X: number, G: number, w: number, h: number): void {
  // Odd sizes fit exactly: a rock of 7 by 5 has its centre at X + 3, G − 3 and radii 3 and 2, and
  // so fills rows G − 5 to G − 1.
  ell(x, X + (w >> 1), G - (h >> 1) - 1, w >> 1, h >> 1, '#7e8a96');
  R(x, X + 1, G - h, w >> 1, 1, '#b8c4d0');
  R(x, X, G - 1, w, 1, '#5e6a76');
}

function bamboo(x: Ctx, X: number, G: number): void {
  [15, 20, 17, 12].forEach((h, i) => {
    const c = X - 1 + 2 * i;
    R(x, c, G - h, 1, h, i % 2 ? '#7ab456' : '#5e9a42');
    for (let r = G - h + 4; r < G; r += 5) P(x, c, r, '#c8e08a');
    // Leaves hang in pairs from the upper joints, away from the clump.
    const side = i < 2 ? -1 : 1;
    for (const joint of [1, 6]) {
      P(x, c + side, G - h + joint, '#5e9a42');
      P(x, c + 2 * side, G - h + joint + 1, '#447a34');
    }
  });
}

export const garden: Painter = (x, X, G, { sn }, L) => {
  // Snow only swaps the colours of gravel and moss here; the shapes stay, and `tree` is handed the
  // season itself.
  const [gravel, rake, moss, mossL] = sn.snow
    ? ['#f0f4fa', '#d0d8e4', '#e8eef6', '#ffffff']
    : ['#e0d6be', '#bcae8e', '#5e8a3e', '#7aaa4e'];
  fence(x, X, G, 70);
  R(x, X + 6, G - 3, 50, 3, gravel);
  // Leaving out each seventh column breaks the raked lines. The rocks follow and cover the lines
  // where they lie.
  for (const r of [G - 3, G - 1]) for (let c = 0; c < 50; c++) if (c % 7 !== 3) P(x, X + 6 + c, r, rake);
  rock(x, X + 20, G, 7, 5);
  rock(x, X + 29, G, 5, 3);
  for (const left of [X + 4, X + 58]) {
    ell(x, left + 3, G - 2, 4, 1, moss);
    R(x, left + 1, G - 3, 3, 1, mossL);
  }
  tree(x, X + 62, G, 8, sn, 3.3);
  leafy(x, X + 62, G - 11, 9);
  stoneLantern(x, X + 48, G, 11);
  lamp(L, X + 48, G - 7, 5, '#ffc870');
  bamboo(x, X, G);
};

export const bridge: Painter = (x, X, G) => {
  // Dividing by 53, the last column's index, brings both ends to G − 6, while the middle rises to
  // G − 13.
  const deck = (i: number) => round(G - 6 - 7 * Math.sin((Math.PI * i) / 53));
  // The deck over the piers lies at G − 8 or G − 9 and is three rows thick, so it meets their tops
  // at G − 6 without a gap. A flatter arch would cover more of them.
  for (const pier of [X + 6, X + 46]) {
    R(x, pier, G - 6, 2, 6, STONE.m);
    R(x, pier, G - 6, 1, 6, STONE.l);
  }
  for (let i = 0; i < 54; i++) {
    const y = deck(i);
    if (i % 6 === 0) R(x, X + i, y - 6, 1, 6, RED_D);
    P(x, X + i, y - 3, '#8a2a1e');
    P(x, X + i, y - 6, i < 27 ? RED_L : RED);
    R(x, X + i, y, 1, 3, RED);
    P(x, X + i, y, i < 27 ? '#f0a070' : RED_L);
    P(x, X + i, y + 2, RED_D);
  }
  // The end posts begin at G − 12, the height of the handrail there, and are painted last to close
  // it off.
  for (const end of [X, X + 53]) {
    R(x, end, G - 12, 1, 12, RED_D);
    P(x, end, G - 13, '#e8c050');
  }
};
