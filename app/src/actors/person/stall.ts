// The tools of a day's work that stand on the ground: the bamboo broom and the shop counter.
import { line, P, R } from '../kit';
import type { Figure } from './figure';

export function drawBroom({ p, handN: [hx, hy] }: Figure): void {
  if (!p.broom) return;
  const { tx, k } = p.broom;
  const length = Math.hypot(hx - tx, hy + 3) || 1;
  const beyond = 1 + 4 / length;
  line(tx + (hx - tx) * beyond, -3 + (hy + 3) * beyond, tx, -3, '#c8a060');
  R(tx - 1, -3, 4, 2, '#d8b860');
  R(tx - 2, -1, 6, 1, '#b8983e');
  P(tx - 2, -1, '#8a7030');
  P(tx + 3, -1, '#8a7030');
  if (k >= 2 && k <= 4) {
    R(tx + 2 + k, 1 - k, 2, 1, 'rgba(216,204,176,0.85)');
    P(tx + 4 + k, k === 4 ? -3 : -2, 'rgba(216,204,176,0.6)');
  }
  if (k === 3) P(tx + 5, -3, '#d8783a');
}

const TOP = -9;
const LEFT = -6;
const WIDTH = 16;

function goods(glint: boolean): void {
  R(-4, TOP - 2, 3, 2, '#f4ecd8');
  R(-4, TOP - 2, 3, 1, '#c8343e');
  if (glint) P(-3, TOP - 2, '#ffffff');
  R(0, TOP - 1, 5, 1, '#c8a060');
  P(1, TOP - 1, '#f4a8c0');
  P(2, TOP - 1, '#f4f4ec');
  P(3, TOP - 1, '#8ac860');
  R(6, TOP - 3, 3, 3, '#5a6a7a');
  R(6, TOP - 3, 3, 1, '#7a8a9a');
  P(7, TOP - 4, '#7a8a9a');
}

/** The hand that wipes, and its cloth, lie on the counter and never slip off it. */
function wipe({ s, handN: [hx] }: Figure): void {
  const x = Math.min(hx, LEFT + WIDTH - 4);
  R(x, TOP - 1, 4, 2, '#f4f0e6');
  R(x, TOP, 4, 1, '#d8d4cc');
  P(x + 2, TOP - 1, '#4a6fa5');
  R(x, TOP - 2, 2, 1, s.skin);
}

/** The counter covers the keeper's legs. */
export function drawCounter(f: Figure): void {
  const { p } = f;
  if (!p.shop) return;
  R(LEFT, TOP, WIDTH, 1, '#c89a62');
  R(LEFT, TOP + 1, WIDTH, 1, '#8a5a36');
  R(LEFT, TOP + 2, WIDTH, 7, '#a87444');
  for (let x = LEFT + 3; x < LEFT + WIDTH; x += 3) R(x, TOP + 2, 1, 7, '#8a5a36');
  R(LEFT, TOP + 2, 1, 7, '#c08a58');
  R(LEFT, -1, WIDTH, 1, '#6a4428');
  R(LEFT + 1, 0, WIDTH - 2, 1, '#4a2e1c');
  R(LEFT + 2, TOP + 2, 12, 2, '#2a4a7a');
  P(LEFT + 5, TOP + 2, '#f4f0e6');
  P(LEFT + 10, TOP + 3, '#f4f0e6');
  goods(p.shop.k === 2);
  if (p.prop === 'cloth') wipe(f);
}
