// Which columns of the full window's street are taken by those who stand there, so that nobody rests in somebody else and a find lies on free
// ground.
import type { Surface } from '../../../art/surface';
import { TALL_W } from '../../surface';

const taken: { x: number; half: number }[] = [];
let count = 0;

export const nobodyStandsYet = (): void => {
  count = 0;
};

/** Somebody stands there, so many columns to each side. */
export function takeRoom(x: number, half: number): void {
  taken[count] ??= { x: 0, half: 0 };
  taken[count].x = x;
  taken[count++].half = half;
}

const FARTHEST = 60;
const FROM_EDGE = 10;

/** How many columns lie between somebody there and his nearest neighbours. */
function roomAt(x: number): number {
  if (x < FROM_EDGE || x > TALL_W - FROM_EDGE) return Number.NEGATIVE_INFINITY;
  let room = Number.POSITIVE_INFINITY;
  for (let i = 0; i < count; i++) room = Math.min(room, Math.abs(taken[i].x - x) - taken[i].half);
  return room;
}

const anywhere = () => true;

/** The column nearest to x with room for somebody so wide, else the one with most; `clear` says where nothing stands before him. */
export function freeFor(x: number, half: number, clear: (x: number) => boolean = anywhere): number {
  const X = Math.round(x);
  let [best, most] = [X, Number.NEGATIVE_INFINITY];
  for (let step = 0; step <= 2 * FARTHEST; step++) {
    const at = X + (step % 2 ? -1 : 1) * Math.ceil(step / 2);
    const room = roomAt(at);
    if (room <= most || !clear(at)) continue;
    if (room >= half) return at;
    [best, most] = [at, room];
  }
  return best;
}

const FIND = 7;
const HIGH = 10;

/** The free ground for a find nearest to x. */
export function freeGround({ px, width }: Surface, x: number, row: number): number {
  return freeFor(x, FIND, (at) => {
    for (let y = Math.round(row) - HIGH; y <= row; y++) {
      for (let i = at - FIND; i <= at + FIND; i++) if (px[y * width + i] >>> 24 > 127) return false;
    }
    return true;
  });
}
