// A house of the old world's towns at night: its roof, its lit windows, and in the large ones whoever is at home.
import { hash } from '../../art/kit';
import { block, round } from './brush';

const { floor, max, sin } = Math;

export interface House {
  /** Left edge and ground. */
  x: number;
  base: number;
  w: number;
  h: number;
  roof: string;
  seed: number;
  /** Near enough to look into its windows. */
  big?: boolean;
}

function steppedGable({ x, base, w, h, roof }: House): void {
  const rows = max(2, round(0.35 * w));
  for (let q = 0; q < rows; q++) block(x - 1 + (q * w) / (2 * rows), base - h - 1 - q, w + 2 - (q * w) / rows, 1, roof);
}

function hippedRoof({ x, base, w, h, roof }: House): void {
  block(x - 2, base - h - 1, w + 4, 1, roof);
  block(x - 1, base - h - 2, w + 2, 1, roof);
  block(x + 1, base - h - 3, w - 2, 1, roof);
}

function merchantsRoof({ x, base, w, h, roof }: House): void {
  block(x - 1, base - h - 1, w + 2, 1, roof);
  block(x + 1, base - h - 2, w - 2, 1, roof);
  block(x - 1, base - round(h / 2), w + 2, 1, roof);
}

const ROOFS = [steppedGable, hippedRoof, merchantsRoof];

const PANE = { w: 5, h: 4 };
const PERSON = '#3a2a30';
const CAT = '#2a2026';

/** Who is seen in a large window: somebody swaying, two of whom one waves, a cat on the sill, or nobody. */
function someoneAtHome(x: number, y: number, who: number, c: number, restless: number, t: number): void {
  const part = (px: number, py: number, pw: number, ph: number, colour = PERSON) =>
    block(x + px * PANE.w, y + py * PANE.h, pw * PANE.w, ph * PANE.h, colour);
  if (who === 0) {
    const sway = (0.5 * sin(t * (1.1 + restless) + c)) / PANE.w;
    part(0.35 + sway, 0.35, 0.3, 0.65);
    part(0.3 + sway, 0.62, 0.42, 0.38);
  } else if (who === 1) {
    part(0.15, 0.4, 0.25, 0.6);
    part(0.6, 0.5, 0.22, 0.5);
    if (sin(3 * t + c) > 0.2) part(0.82, 0.25, 0.12, 0.3);
  } else if (who === 2) {
    part(0.55, 0.72, 0.3, 0.28, CAT);
    part(0.6, 0.6, 0.1, 0.14, CAT);
    part(0.75, 0.6, 0.1, 0.14, CAT);
  }
}

function windows({ x, base, w, h, seed, big }: House, t: number): void {
  const pane = big ? PANE : { w: 2, h: 2 };
  const columns = max(1, floor((w - 2) / (pane.w + 2)));
  const rows = big ? 1 : max(1, floor((h - 3) / 4));
  for (let c = 0; c < columns; c++) {
    for (let r = 0; r < rows; r++) {
      const lit = hash(7.1 * seed + 3.3 * c + 9.7 * r);
      if (lit < 0.25) continue;
      const [left, top] = [x + 2 + c * (pane.w + 2), base - h + 2 + 4 * r];
      block(left, top, pane.w, pane.h, lit > 0.5 ? '#ffc870' : '#ffe0a0');
      if (big) someoneAtHome(left, top, (seed + c) % 4, c, lit, t);
    }
  }
}

export function house(it: House, t: number): void {
  const { x, base, w, h, seed, big } = it;
  block(x, base - h, w, h, big ? '#2e2840' : '#1e1c34');
  ROOFS[floor(3 * hash(2.3 * seed + 0.7))](it);
  if (big) block(x - 1, base - h - 1, w + 2, 1, '#8a7a8a');
  windows(it, t);
}
