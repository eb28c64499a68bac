// The little railcar of his dream, seen from far: two cars with lit windows against the evening.
import { block, dot } from './brush';
import { cglow } from './glow';

const { max } = Math;
const BODY = '#2a1e2c';
const UNDER = '#1a121c';

/** Draws it with its front at `front` and its wheels on a row. */
export function c19train(front: number, rail: number, length: number, height: number, sc: number): void {
  const top = rail - height;
  for (let c = 0; c < 2; c++) {
    const x = front - (c + 1) * (length + sc) + sc;
    block(x, top, length, height, BODY);
    block(x + sc, top - sc, length - 2 * sc, sc, BODY);
    block(x + sc, top - sc, length - 2 * sc, 1, '#f0a070');
    for (let at = x + 2 * sc; at < x + length - 3 * sc; at += 3 * sc)
      block(at, top + max(1, sc), 2 * sc, max(1, sc), '#ffd890');
    block(x, rail - max(1, sc), length, max(1, sc), UNDER);
    dot(x + sc, rail, UNDER);
    dot(x + length - 2 * sc, rail, UNDER);
  }
  block(front - sc, top + sc, sc, height - 2 * sc, '#3a2a36');
  dot(front - 1, rail - 0.45 * height, '#fff0c0');
  cglow(front + 2 * sc, rail - 0.45 * height, 7 * sc, '#ffd890', 0.5, 4);
}
