// The umbrella held up, from furled to open. The one that hangs from the hand is among the hand's things.
import { line, P, R } from '../kit';
import type { PersonSpec } from '../look';
import { dk, lt } from '../tones';
import type { Figure } from './figure';

/** The colours of a canopy; a clear one lets the rain be seen through it. */
function canopy(s: PersonSpec) {
  if (s.umb !== 'clear') return { cloth: s.umb, rim: dk(s.umb, 0.3), light: lt(s.umb, 0.3) };
  return { cloth: 'rgba(226,240,248,0.55)', rim: 'rgba(200,220,236,0.75)', light: 'rgba(255,255,255,0.85)' };
}

function furled(s: PersonSpec, cx: number, top: number): void {
  const clear = s.umb === 'clear';
  const cloth = clear ? '#c8dce8' : s.umb;
  const shade = clear ? '#a8c0d0' : dk(s.umb, 0.3);
  R(cx - 1, top + 1, 3, 7, cloth);
  R(cx + 1, top + 1, 1, 7, shade);
  P(cx - 1, top + 2, lt(cloth, 0.4));
  R(cx - 1, top + 5, 3, 1, shade);
}

const HALF_OPEN = [1, 1, 2, 2, 4, 4];

function halfOpen(s: PersonSpec, cx: number, top: number): void {
  const { cloth, rim, light } = canopy(s);
  HALF_OPEN.forEach((half, r) => {
    R(cx - half, top + r, 2 * half + 1, 1, r === 5 ? rim : cloth);
    P(cx - half, top + r, light);
  });
}

function open(s: PersonSpec, cx: number, top: number, widest: number): void {
  const { cloth, rim, light } = canopy(s);
  for (let r = 0; r < 4; r++) {
    const half = Math.min(widest, 2 + 2 * r);
    R(cx - half, top + r, 2 * half + 1, 1, r === 3 ? rim : cloth);
  }
  if (s.umb === 'clear') {
    P(cx - widest, top + 3, 'rgba(255,255,255,0.9)');
    P(cx + widest, top + 3, 'rgba(255,255,255,0.9)');
  } else {
    line(cx - 1, top, cx - widest + 2, top + 3, rim);
    line(cx + 1, top, cx + widest - 2, top + 3, rim);
  }
  P(cx - 2, top + 1, light);
  P(cx - 4, top + 2, light);
}

const TALL = ['cap', 'hat', 'kasa', 'ajiro', 'ekiin', 'spiky', 'bun'];

/** The canopy's top row. An open umbrella arches over hair and hat instead of sitting on them. */
function topOf(s: PersonSpec, hy: number, u: number): number {
  if (u <= 0) return hy - 9;
  const above = s.elem ? 8 : TALL.includes(s.hs) ? 7 : 5;
  return hy - s.B.hh - above - (u > 1 ? 1 : 0);
}

/** The hand holds it before the face, and the canopy leans back over the head. */
const LEANS = 4;

/** Shaft and handle, behind the head and in the hand: hair and hat may reach over them. */
export function umbrellaShaft({ s, p, handN: [x, y] }: Figure): void {
  if (p.hold !== 'umb') return;
  const top = topOf(s, y, p.uk);
  R(x + 1, top + 3, 1, y - top - 2, '#4a3a3a');
  R(x + 1, y - 1, 1, 2, '#2a2226');
}

/** The umbrella held up, as far open as the moment has it. */
export function umbrella({ s, p, handN: [x, y] }: Figure): void {
  const u = p.uk;
  const cx = x + 1 - Math.min(1, u) * LEANS;
  const top = topOf(s, y, u);
  if (u <= 0) furled(s, cx, top);
  else if (u < 1) halfOpen(s, cx, top);
  else open(s, cx, top, (s.body === 'child' ? 6 : 7) + (u > 1 ? 1 : 0));
  P(cx, u >= 1 ? top - 1 : top, '#3a2a2a');
}
