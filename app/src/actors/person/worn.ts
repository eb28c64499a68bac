// What people wear over their clothes: things on the back, sashes and bows, scarves, a camera, the shoulder bag.
import { line, P, R } from '../kit';
import { dk, lt, round } from '../tones';
import type { Figure } from './figure';

const BOARD_LENGTH = 21;

/** A surfboard, standing on the ground behind the back. */
export function surfboard({ s, p, neckX }: Figure): void {
  if (!s.acc.has('board') || p.bike) return;
  const [x, y] = [neckX - 6, 1 - BOARD_LENGTH];
  R(x + 1, y, 1, 1, '#f4f0e6');
  R(x, y + 1, 3, BOARD_LENGTH - 1, '#f4f0e6');
  R(x + 1, y + 2, 1, BOARD_LENGTH - 4, '#7fa7d9');
  R(x, 0, 3, 1, '#c8c0b0');
}

/**
 * The place of a pack w × h on the back. It hangs from the shoulders; on a back that is bent low it lies, and its sides
 * change places.
 */
function packBox(f: Figure, w: number, h: number, behind: number, below: number): [number, number, number, number] {
  const { p, tw, T, cx, hipY, up, across, neckX, neckY, bending } = f;
  if (p.bend <= 0.5) {
    const x = neckX - Math.floor(tw / 2) - behind - (bending ? 1 : 0);
    return [x, neckY + below + (bending ? round(2 * p.bend) : 0), w, h];
  }
  const x = cx + up[0] * T * 0.55 - across[0] * (tw / 2 + 1);
  const y = hipY + up[1] * T * 0.55 - across[1] * (tw / 2 + 1);
  return [round(x - h / 2), round(y - w / 2), h, w];
}

function farmBasket(f: Figure): void {
  const [x, y, w, h] = packBox(f, 4, f.B.torso + 1, 3, 0);
  for (let r = 0; r < h; r++) R(x, y + r, w, 1, r % 2 ? '#8a6a3a' : '#b08a50');
  R(x - 1, y, w + 2, 1, '#c8a060');
  if (f.s.seed % 2 === 0) return;
  P(x + 1, y - 1, '#6aa84a');
  P(x + 2, y - 1, '#8ac860');
}

/** A basket, a satchel or a backpack. */
export function onBack(f: Figure): void {
  const { s, B } = f;
  if (s.acc.has('kago')) farmBasket(f);
  if (s.elem) {
    const leather = s.seed % 2 ? '#c8343e' : '#2a2430';
    const [x, y, w, h] = packBox(f, 4, 5, 2, 1);
    R(x, y, w, h, leather);
    R(x, y, w, 1, lt(leather, 0.3));
    R(x, y + h - 1, w, 1, dk(leather, 0.3));
    P(x + 1, y + 2, '#e8c860');
  } else if (s.acc.has('backpack')) {
    const [x, y, w, h] = packBox(f, 3, B.torso - 1, 2, 1);
    R(x, y, w, h, '#4e7a34');
    R(x, y, w, 1, '#6a9a48');
    R(x, y + 2, 2, 2, '#3a5e26');
  }
}

function sashKnot({ s, p, x0, hipY }: Figure): void {
  const x = p.lean > 1 ? x0 : x0 - 1;
  P(x, hipY - 4, lt(s.obi, 0.25));
  P(x, hipY - 3, s.obi);
  P(x, hipY - 2, dk(s.obi, 0.3));
  if (s.out === 'kimono') P(x, hipY - 1, dk(s.obi, 0.4));
}

/** Sash knots, ties and bows. They would tear off a bending torso, so they show only upright. */
export function garmentExtras(f: Figure): void {
  const { s, tw, x0, hipY, neckX, neckY: ny } = f;
  if (f.bending) return;
  const nx = neckX - Math.floor(tw / 2);
  const middle = nx + Math.floor(tw / 2);
  if (s.out === 'yukata' || s.out === 'kimono') sashKnot(f);
  if (s.out === 'haori') {
    P(middle + 1, ny + 3, '#f4f0e6');
    P(middle + 2, ny + 3, '#f4f0e6');
    P(middle + 2, ny + 4, '#e8e0cc');
    P(nx + 1, ny + 1, '#f4f0e6');
  }
  if (s.sailor) {
    R(middle, ny + 1, 3, 1, '#e0303c');
    R(middle, ny + 2, 2, 1, '#e0303c');
    P(middle + 1, ny + 3, '#e0303c');
  }
  if (s.elem) R(middle, ny + 1, 2, 1, '#c8343e');
  if (s.out === 'work') {
    R(nx + tw - 3, ny + 2, 2, 1, dk(s.top, 0.35));
    P(x0 + 1, hipY - 2, s.topL);
  }
}

export function aroundNeck(f: Figure): void {
  const { s, p, tw, neckX, neckY: ny } = f;
  const nx = neckX - Math.floor(tw / 2);
  if (s.acc.has('scarf')) {
    R(nx, ny, tw, 1, s.scarf);
    R(nx, ny + 1, tw, 1, dk(s.scarf, 0.25));
    P(nx + 2, ny, lt(s.scarf, 0.35));
    P(nx + tw - 2, ny + 1, dk(s.scarf, 0.45));
    const x = nx - (p.sway > 0 ? 2 : 1);
    R(x, ny + 1, 1, 3, s.scarf);
    P(x, ny + 3, dk(s.scarf, 0.3));
    P(x, ny + 4, lt(s.scarf, 0.3));
  }
  if (s.acc.has('towel')) {
    R(nx + 1, ny, tw - 1, 2, '#f4f4f0');
    P(nx + 2, ny + 1, '#4a6fa5');
    P(nx + tw - 2, ny, '#4a6fa5');
    R(nx + tw - 2, ny + 2, 1, 3, '#f4f4f0');
  }
  if (s.acc.has('beads')) {
    const n = tw - 1;
    for (let i = 0; i < n; i++) {
      P(nx + 1 + i, ny + Math.sin((Math.PI * i) / (n - 1)) * 2, i % 2 ? '#8a5a3a' : '#5a3a22');
    }
    P(nx + 1 + Math.floor(n / 2), ny + 3, '#c8a050');
  }
  if (s.acc.has('camera') && p.prop !== 'camera') {
    const x = nx + Math.floor(tw / 2);
    line(nx + 1, ny, x, ny + 3, '#2a2a30');
    R(x, ny + 3, 3, 2, '#2a2a30');
    P(x + 1, ny + 3, '#8ac8f0');
  }
}

export function shoulderBag({ s, p, hipX, hipY, shF }: Figure): void {
  if (!s.acc.has('bag') || s.out === 'suit' || p.bike || p.shop) return;
  const seated = p.sit != null;
  const x = seated ? hipX - 4 : hipX + 1 + (p.sway > 0 ? 1 : 0);
  const y = hipY - (seated ? 3 : 2);
  line(shF[0], shF[1], x + 1, y, dk(s.bagc, 0.2));
  R(x, y, 4, 3, s.bagc);
  R(x, y, 4, 1, lt(s.bagc, 0.25));
  P(x + 3, y + 1, dk(s.bagc, 0.25));
  P(x + 3, y + 2, dk(s.bagc, 0.25));
}
