// The ground between the strip's ballast and its lower edge.
import { floor } from '../brush';
import type { Stretch } from '../stretch';
import { underGeo } from './geo';
import { groundOf, underCol } from './ground';
import { underSeam, underSlot } from './objects';

/** What stands so far beyond an edge is painted too, and cut. */
const MARGIN = 40;

export function* underBuild(L: Stretch): Generator<void> {
  const { ox, w, h, segW } = L;
  const ground = groundOf(L, underGeo(h));
  for (let X = ox; X < ox + w; X++) {
    underCol(L, X, ground);
    if (X % 32 === 0) yield;
  }
  const [X0, X1] = [ox - MARGIN, ox + w + MARGIN];
  for (let S = floor(X0 / 6); 6 * S < X1; S++) {
    underSlot(L, S, ground);
    if (S % 8 === 0) yield;
  }
  for (let s = Math.ceil(X0 / segW); s * segW <= X1 && ground.py + 3 < h; s++) {
    if (L.kindAt(s * segW - 1) !== L.kindAt(s * segW)) underSeam(L, s, ground);
  }
}
