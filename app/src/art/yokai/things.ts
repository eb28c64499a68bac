// The yokai that once were things: paper umbrella, straw sandal and paper lantern. Four key poses each.
import { ell, eyes, INK, lifted, line, M, MP, P, type Painter, R, round, SWAY, TEAR, WHITE } from './brush';

/** The one big eye of umbrella and lantern: 5 × 4 with its upper left at (x, y). Nobody has seen it blink. */
function bigEye(x: Parameters<Painter>[0], left: number, top: number, e: string, lid: string): void {
  if (e === 'joy') {
    R(x, left, top, 5, 4, lid);
    R(x, left + 1, top + 1, 3, 1, INK);
    P(x, left, top + 2, INK);
    P(x, left + 4, top + 2, INK);
    return;
  }
  R(x, left, top, 5, 4, '#fffaf0');
  if (e === 'sad') {
    R(x, left, top, 5, 1, lid);
    P(x, left, top + 1, lid);
    P(x, left + 4, top + 1, lid);
    R(x, left + 1, top + 4, 1, 2, TEAR);
  }
  R(x, left + 2, top + 1 + (e === 'sad' ? 1 : 0), 2, 2, INK);
  P(x, left + 2, top + 1 + (e === 'sad' ? 1 : 0), WHITE);
}

const HOP = [0, 2, 4, 2];

const karakasa: Painter = (x, f, e) => {
  // Between two hops he crouches; in the air he pulls up his leg, as there is no room above his tip.
  const b = f === 0 ? 1 : 0;
  const sole = 21 - HOP[f];
  R(x, 11, 14 + b, 3, sole - 15 - b, '#f2cba4');
  R(x, 13, 14 + b, 1, sole - 15 - b, '#c8986e');
  R(x, 9, sole - 1, 7, 1, '#c8955a');
  P(x, 12, sole - 1, '#d8343e');
  R(x, 10, sole, 1, 1, '#6e4a26');
  R(x, 14, sole, 1, 1, '#6e4a26');
  for (let r = 0; r < 13; r++) {
    const half = Math.min(10, round(0.85 * r));
    for (let c = -half; c <= half; c++) {
      const panel = half ? Math.floor((c / (half + 0.01)) * 3.5 + 4) : 0;
      const end = Math.abs(c) === half && half > 0;
      P(x, 12 + c, 1 + r + b, end ? '#5a2a7a' : panel % 2 ? '#b07ad8' : '#8a4ab0');
    }
  }
  for (let c = 3; c <= 21; c += 2) P(x, c, 14 + b, '#5a2a7a');
  P(x, 12, b, '#2a1a2a');
  bigEye(x, 10, 5 + b, e, '#d4b0f0');
  R(x, 10, 11 + b, 5, 1, '#3a1020');
  if (e === 'sad') return;
  R(x, 11, 12 + b, 3, 2, '#ff7a9a');
  R(x, 11 + SWAY[f], 14 + b, 3, 2, '#ff7a9a');
  R(x, 11 + SWAY[f], 16 + b, 2, 1, '#e85a7a');
};

const bakezori: Painter = (x, f, e) => {
  const b = f % 2;
  const [l, r] = lifted(f);
  for (const [column, up, out] of [
    [9, l, -1],
    [15, r, 1],
  ]) {
    R(x, column, 18, 1, 3 - up, '#7a5a26');
    R(x, column + Math.min(0, out), 21 - up, 2, 1, '#5a3e1a');
  }
  // The arm on the side of the lifted foot goes up with it.
  line(x, 6, 12 + b, 3, 14 + b - 4 * l, '#7a5a26');
  line(x, 18, 12 + b, 21, 14 + b - 4 * r, '#7a5a26');
  P(x, 2, 14 + b - 4 * l, '#a8803a');
  P(x, 22, 14 + b - 4 * r, '#a8803a');
  const cy = 10 + b;
  ell(x, 12, cy, 6, 8, '#a8782e');
  ell(x, 12, cy, 5, 7, '#ecca6e');
  for (let y = -5; y <= 5; y += 2) {
    const half = round(5 * Math.sqrt(1 - (y * y) / 56));
    for (let c = -half; c <= half; c++) if ((12 + c + Math.floor(y / 2)) % 3 === 0) P(x, 12 + c, cy + y, '#d0a048');
  }
  R(x, 8, cy - 4, 1, 8, '#fbe6a0');
  // The thong.
  for (let i = 0; i < 4; i++) M(x, 10 - i, cy - 5 + i, 2, 1, '#d8343e');
  R(x, 11, cy - 6, 3, 2, '#f05a5a');
  P(x, 12, cy - 7, '#d8343e');
  eyes(x, 9, 14, cy - 1, e);
  if (e === 'sad') R(x, 11, cy + 4, 3, 1, '#5a2a1a');
  else {
    R(x, 10, cy + 3, 5, 2, '#5a1a24');
    R(x, 11, cy + 4, 3, 1, '#ff7a9a');
  }
  MP(x, 8, cy + 2, '#f0a070');
};

const FLOAT = [0, 1, 2, 1];

const chochin: Painter = (x, f, e) => {
  const up = FLOAT[f];
  const s = SWAY[f];
  for (let r = 0; r < 14; r++) {
    const y = 4 + r - up;
    const half = r > 1 && r < 12 ? 6 : 5;
    const rib = r % 3 === 2;
    R(x, 12 - half, y, 2 * half + 1, 1, rib ? '#d0502a' : '#f06a38');
    if (r > 1 && r < 12) R(x, 10, y, 5, 1, rib ? '#f08048' : '#ffa060');
    if (r > 2 && r < 10 && !rib) R(x, 11, y, 3, 1, '#ffd890');
    MP(x, 12 - half, y, '#a8381e');
  }
  R(x, 8, 2 - up, 9, 2, '#2a1a22');
  R(x, 8, 18 - up, 9, 2, '#2a1a22');
  R(x, 9, 2 - up, 6, 1, '#5a3e4a');
  // At the top of his way the handle lies flat on the cap.
  R(x, 11, Math.max(0, 1 - up), 3, 1, '#8a6a52');
  bigEye(x, 10, 6 - up, e, '#ffc898');
  // The torn paper is his mouth.
  for (let c = 7; c <= 17; c++) R(x, c, 13 - up + (c % 2), 1, 2 - (c % 2), '#4a1418');
  R(x, 9, 14 - up, 7, 1, '#4a1418');
  if (e === 'sad') return;
  R(x, 11, 15 - up, 3, 3, '#ff7a9a');
  R(x, 11 + s, 18 - up, 3, 3, '#ff7a9a');
  R(x, 11 + s, 21 - up, 2, 1, '#e85a7a');
};

export const THINGS = { karakasa, bakezori, chochin };
