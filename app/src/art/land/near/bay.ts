// The lake or bay around a landmark that stands in the water where the land is dry: with a wooded far shore and a bank before
// the line. The sea has bays of its own.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { abs, dk, drift, floor, max, min, round, sin } from '../brush';
import { rippled, type Stretch } from '../stretch';
import { rock } from '../things';
import { cedar, seasonTree, shrub } from '../trees';
import { type Band, isLowBand } from './band';
import { openingsIn } from './openings';

/** Half its width. It never reaches the next kind of land. */
const HALF = 74;

export const BAY = 'bay';

interface Bay {
  at: number;
  half: number;
}

/** Which openings have one, by the sights that stand there. */
export function baysOf({ sight, kindAt, ox, w }: Stretch, margin: number): Bay[] {
  return openingsIn(ox - margin - HALF, ox + w + margin + HALF)
    .filter(({ at, sight: n }) => {
      if (kindAt(at) === 'coast') return false;
      const given = sight?.(n);
      return !!given?.afloat && !given.bridge;
    })
    .map(({ at }) => ({ at, half: HALF }));
}

/** 1 in its middle, 0 at its ends. */
function wide(X: number, { at, half }: Bay): number {
  const u = min(1, abs(X - at) / half);
  return (1 - u ** 2.6) ** 0.6;
}

/** Its first row and the row after its last one at a place. */
function waterRows(X: number, bay: Bay, { yb, yf }: Band): readonly [far: number, near: number] {
  const [top, bottom] = [yb + 2, yf - 1];
  // It ends nearer to the line than its middle is.
  const end = top + 0.62 * (bottom - top);
  const q = wide(X, bay);
  const deep = bottom - top > 30;
  const far = end - (end - top) * q + (deep ? 2 : 0.8) * sin(0.11 * X) * q;
  const near = end + (bottom - end) * q - (deep ? 2.5 : 0.6) * (1 + sin(0.07 * X + 2)) * q;
  return [max(top, round(far)), min(bottom, round(near))];
}

/** A clearing in a wood, for the water to lie in. */
export function meadowCol({ x, sp }: Stretch, X: number, { yb, yf }: Band): void {
  R(x, X, yb, 1, yf - yb, sp.snow ? '#eef4fa' : sp.g);
  for (let y = yb + 1; y < yf; y++) if (drift(X, 2 * y, 4.3) > 0.62) P(x, X, y, sp.snow ? '#d6e2ee' : sp.gL);
}

/** Rows of grass around it in a high band: fields never reach down to the water. */
export const SHORE = 7;

/** A column of the water in its meadow, over the land that is there already. */
export function bayCol(L: Stretch, X: number, bay: Bay, band: Band, shore: number): void {
  const { x, sp } = L;
  const [far, near] = waterRows(X, bay, band);
  if (near <= far) return;
  const [bank, sand] = sp.snow ? ['#a9bed4', '#ffffff'] : [dk(sp.g, 0.28), '#cdbf97'];
  if (shore) {
    const grass = isLowBand(L.h) ? 3 : shore + round(1.5 * sin(0.23 * X) + 2 * hash(0.7 * floor(X / 2)));
    const top = max(band.yb, far - (grass >> 1));
    R(x, X, top, 1, min(band.yf, near + grass) - top, sp.snow ? '#eef4fa' : sp.g);
    if (X % 3) P(x, X, min(band.yf - 1, near + grass - 1), sp.snow ? '#c4d4e4' : sp.gL);
  }
  P(x, X, far - 1, bank);
  rippled(L, X, far, near - far, '#4a86ac');
  R(x, X, near, 1, 1 + floor(1.6 * hash(0.31 * floor(X / 3))), sand);
}

/** Trees along the far shore, stones and reeds before the near one. */
export function bayShores(L: Stretch, bay: Bay, band: Band, wooded: boolean): void {
  const { x, sp, season } = L;
  const low = isLowBand(L.h);
  // So little water would be full of trees.
  if (low) L.ponds.push([bay.at - bay.half, bay.at + bay.half]);
  for (let X = bay.at - bay.half + 6; X < bay.at + bay.half - 5; X += 5) {
    const [far, near] = waterRows(X, bay, band);
    const own = hash(1.9 * X);
    // In groups, with open shore between them.
    const group = drift(2.2 * X, 3, 5.7);
    if (group > (wooded ? 0.34 : 0.55)) {
      if (wooded || own < 0.35)
        cedar(x, X, far, 8 + floor(5 * own + 6 * group), sp.snow ? '#3e6070' : sp.f[0], sp.snow);
      else seasonTree(x, X, far, 3 + floor(2 * own), season, X, 'any');
    } else if (own < 0.3) shrub(x, X, far, sp.snow);
    if (own > 0.86 && !low) rock(x, X, near, 1 + floor(2 * hash(X)), '#8e8a84');
    else if (own > (low ? 0.85 : 0.6) && !sp.snow) {
      for (let k = 0; k < 4; k++)
        R(x, X + k, near - 2 - ((X + k) % 3), 1, 3, season === 'autumn' ? '#c8b070' : '#5f9438');
    }
  }
}
