// The landscape garden's landmarks: the two-legged stone lantern by the pond, and the pine whose branches hang in ropes against snow.
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { centred, RR, thick } from './brush';

const { round, max, abs } = Math;

/** Answers where its fire box is; the caller decides whether it glows. */
export function kotoji(x: Ctx, cx: number, by: number, h: number, snowy: boolean): [x: number, y: number] {
  const [stone, light, shade] = ['#7a786e', '#9a988c', '#5a584e'];
  const top = round(by - h);
  const roofW = round(0.95 * h);
  const leg = max(1, round(h / 24));
  const legTop = top + round(0.44 * h);
  const left = round(cx - 0.2 * h);
  const right = round(cx + 0.18 * h);
  thick(x, left, legTop, left - round(0.1 * h), by, leg, stone);
  oval(x, right + 0.12 * h, by - 0.22 * h, 0.16 * h, 0.08 * h, '#6a6a62');
  oval(x, right + 0.1 * h, by - 0.25 * h, 0.1 * h, 0.04 * h, snowy ? '#ffffff' : '#7a8a5a');
  thick(x, right, legTop, right + round(0.06 * h), round(by - 0.27 * h), leg, shade);
  RR(x, cx - 0.26 * h, legTop - 1, 0.52 * h, max(1, 0.05 * h), shade);
  RR(x, cx - 0.13 * h, top + 0.22 * h, 0.26 * h, 0.2 * h, stone);
  RR(x, cx - 0.07 * h, top + 0.26 * h, 0.14 * h, 0.1 * h, '#2a2420');

  const rows = max(2, round(0.15 * h));
  const roofTop = top + round(0.06 * h);
  for (let k = 0; k < rows; k++) {
    const w = round(roofW * (0.35 + (0.65 * (k + 1)) / rows));
    centred(x, cx, roofTop + k, w, k === 0 ? light : k === rows - 1 ? shade : stone);
  }
  P(x, round(cx - roofW / 2) - 1, roofTop + rows - 2, shade);
  P(x, round(cx + roofW / 2), roofTop + rows - 2, shade);
  oval(x, cx, top + 0.03 * h, max(1, 0.05 * h), max(1, 0.05 * h), light);
  for (let s = 0; snowy && s < max(1, rows >> 1); s++) {
    centred(x, cx, roofTop + s - 1, round(roofW * (0.35 + (0.5 * (s + 1)) / rows)), '#ffffff');
  }
  return [round(cx), round(top + 0.31 * h)];
}

/** Right of the trunk, above the foot, and radius, in heights of the tree. */
const PADS = [
  [0, 0.47, 0.44],
  [-0.28, 0.44, 0.24],
  [0.3, 0.49, 0.22],
  [-0.05, 0.33, 0.32],
  [0.12, 0.22, 0.24],
  [0, 0.12, 0.15],
] as const;

/** A pine with a pole above its crown and ropes fanned down to the branches. */
export function yukitsuri(x: Ctx, cx: number, by: number, h: number, snowy: boolean): void {
  const bark = '#5a3e2e';
  const axis = round(cx);
  const trunk = max(1, round(h / 30));
  const crown = round(by - 0.62 * h);
  thick(x, axis - trunk, by, round(cx + 0.04 * h), crown, 2 * trunk, bark);
  line(x, axis, round(by - 0.35 * h), round(cx - 0.3 * h), round(by - 0.44 * h), bark);
  line(x, axis, round(by - 0.42 * h), round(cx + 0.32 * h), round(by - 0.48 * h), bark);
  for (const [dx, dy, r] of PADS) needles(x, cx + dx * h, by - (dy + 0.15) * h, r * h, snowy);
  const top = round(by - h);
  R(x, axis, top, 1, crown - top, '#a8845a');
  R(x, axis - 1, top, 3, 2, '#e8d8a0');
  P(x, axis, top - 1, '#e8d8a0');
  const ropes = max(7, round(h / 6));
  for (let r = 0; r < ropes; r++) {
    const u = (2 * r) / (ropes - 1) - 1;
    const end = round(by - 0.62 * h + 0.1 * h * abs(u) + 0.12 * h);
    line(x, axis, top + 1, round(cx + 0.5 * h * u), end, r % 2 ? '#e8d8a0' : '#d8c890');
  }
}

function needles(x: Ctx, cx: number, cy: number, rx: number, snowy: boolean): void {
  const ry = max(1, 0.28 * rx);
  oval(x, cx, cy + 1, rx, ry, '#1e4a2e');
  oval(x, cx, cy, rx - 1, ry - 1, '#2e5a3a');
  oval(x, cx - 0.2 * rx, cy - 0.4 * ry, 0.6 * rx, 0.45 * ry, '#3e7a4a');
  if (snowy) oval(x, cx, cy - ry + 1, 0.8 * rx, max(0, 0.35 * ry), '#ffffff');
}
