// Heads of those on four legs, seen from the side or turned to the viewer, with their ears.
import { oval, P, R } from '../kit';
import { dk, INK } from '../tones';
import { type Coat, type Quadruped, type QuadrupedId, shades } from './quadrupeds';

/** Who is being painted. */
export interface Beast {
  id: QuadrupedId;
  q: Quadruped;
  coat: Coat;
}

export interface Face {
  shut?: boolean;
  /** Looks at the viewer. */
  front?: boolean;
  mouth?: boolean;
  /** An ear moves. */
  twitch?: boolean;
}

const PINK = '#f4a0a0';
const TONGUE = '#8a3a3a';

/** A pointed ear: its tip, folded down by a twitch, and the hollow toward `inside`. */
function point({ id, coat }: Beast, x: number, y: number, inside: number, rows: number, twitch: boolean): void {
  const hollow = id === 'cat' || id === 'fox' ? PINK : dk(coat.base, 0.15);
  P(x, y - 1, coat.base);
  P(x + inside, y - 1, hollow);
  if (twitch) P(x - inside, y - 1, coat.dark);
  else P(x, y - rows, coat.dark);
}

/** Two ears for the head box at (x, y), `w` wide. */
function earsOf(beast: Beast, x: number, y: number, w: number, { front, twitch = false }: Face): void {
  const { q, coat } = beast;
  const right = x + w - 1;
  switch (q.ears) {
    case 'tall':
    case 'cat':
      if (front) {
        point(beast, right, y, -1, 2, false);
        point(beast, x, y, 1, 2, twitch);
      } else {
        point(beast, x + 2, y, 1, q.ears === 'cat' ? 1 : 2, false);
        point(beast, x, y, 1, 2, twitch);
      }
      break;
    case 'round':
      P(right - (front ? 0 : 1), y, coat.dark);
      P(x, y, coat.dark);
      if (front) P(x + (twitch ? -1 : 0), y - (twitch ? 0 : 1), coat.dark);
      else P(x + (twitch ? 0 : 1), y - 1, coat.dark);
      if (front) P(right, y - 1, coat.dark);
      break;
    case 'deer':
      P(x - 1, y, '#e8c8b0');
      P(x - 2, y - (twitch ? 1 : 0), coat.dark);
      if (front) {
        P(right + 1, y, '#e8c8b0');
        P(right + 2, y, coat.dark);
      }
      break;
    case 'small':
      P(x + 1 - (twitch ? 1 : 0), y - 1, coat.dark);
      P(right - 1, y - 1, coat.dark);
  }
}

/** Antlers over the back corner of the head. */
function antlers(x: number, y: number): void {
  P(x + 1, y - 1, '#d8c8a0');
  P(x + 1, y - 2, '#d8c8a0');
  P(x, y - 3, '#e8dcb8');
  P(x + 2, y - 3, '#e8dcb8');
  P(x, y - 4, '#e8dcb8');
}

const WHITE_MUZZLE = new Set<QuadrupedId>(['fox', 'dog', 'cat']);

function facing(beast: Beast, x: number, y: number, face: Face): void {
  const { id, q, coat } = beast;
  const w = q.hw + 1;
  const bottom = y + q.hh - 1;
  // In a flat head the eyes sit over the nose, not beside it.
  const eyes = y + Math.min(2, q.hh - 2);
  const middle = x + (w >> 1);
  earsOf(beast, x, y, w, face);
  oval(x, y, w, q.hh, shades(coat));
  if (coat.antlers) {
    antlers(x + 1, y);
    antlers(x + w - 1, y);
  }
  if (coat.mask) R(x + 1, eyes - 1, w - 2, 2, coat.mask);
  if (coat.face) oval(x + 1, y + 1, w - 2, q.hh - 1, coat.face);
  if (WHITE_MUZZLE.has(id)) R(middle - 1, bottom - 1, 3, 2, coat.belly);
  const left = w > 5 ? middle - 2 : middle - 1;
  const right = middle + 1;
  P(left, eyes, INK);
  P(right, eyes, INK);
  if (coat.mask && !face.shut) P(left, eyes - 1, '#ffffff');
  if (id === 'boar') R(middle - 1, bottom, 2, 1, '#3a2a2a');
  else P(w > 5 ? middle - 1 : middle, bottom, INK);
}

/** What stands out in front of the head; (x, y) is its front corner. */
function muzzle({ id, coat }: Beast, x: number, y: number, mouth: boolean): void {
  const { base, belly, dark } = coat;
  switch (id) {
    case 'fox':
      R(x, y, 2, 1, base);
      P(x + 2, y, INK);
      R(x - 1, y + 1, 3, 1, belly);
      P(x - 2, y + 1, belly);
      break;
    case 'deer':
      R(x, y, 2, 2, base);
      P(x + 1, y, INK);
      P(x, y + 1, belly);
      break;
    case 'dog':
      R(x, y, 2, 2, belly);
      P(x + 1, y, INK);
      break;
    case 'cat':
      P(x, y, '#e88a9a');
      R(x - 1, y + 1, 2, 1, belly);
      if (mouth) P(x - 1, y + 1, '#c84a5a');
      break;
    case 'tanuki':
      R(x, y, 2, 2, belly);
      P(x + 1, y, INK);
      break;
    case 'boar':
      R(x, y - 1, 2, 3, dark);
      R(x + 2, y - 1, 1, 3, '#c89a8a');
      P(x + 2, y, '#4a2a2a');
      P(x, y + 1, '#f4ecd8');
      P(x + 1, y, '#f4ecd8');
      break;
    case 'monkey':
      P(x, y, '#c8605a');
  }
  if (mouth && id !== 'cat') P(x, y + 1, TONGUE);
}

/** The head with its box's upper left corner at (x, y). */
export function quadHead(beast: Beast, x: number, y: number, face: Face = {}): void {
  if (face.front) {
    facing(beast, x, y, face);
    return;
  }
  const { id, q, coat } = beast;
  earsOf(beast, x, y, q.hw, face);
  oval(x, y, q.hw, q.hh, shades(coat));
  if (coat.antlers) antlers(x, y);
  if (coat.mask) R(x + 2, y + 1, q.hw - 2, 2, coat.mask);
  if (coat.face) oval(x + 2, y + 1, q.hw - 2, q.hh - 1, coat.face);
  muzzle(beast, x + q.hw - 1, y + q.hh - 2, !!face.mouth);
  const [ex, ey] = [x + q.hw - 2, y + (id === 'monkey' ? 2 : 1)];
  if (face.shut) {
    P(ex, ey + 1, dk(coat.base, 0.55));
    return;
  }
  if (q.hh > 3) P(ex, ey + 1, id === 'tanuki' ? INK : dk(coat.base, 0.2));
  P(ex, ey, id === 'cat' ? '#3a5a2a' : INK);
}
