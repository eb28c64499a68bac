// What stands on distant hills and plains: pagodas, the great Buddha, shrines, lighthouses, small houses, the blocks of a town.
import { hash } from '../kit';
import { line, P, R } from '../pixels';
import { dk, floor, oval, pick, round } from './brush';
import { roofShape } from './houses';
import type { Stretch } from './stretch';
import { torii } from './things';

/** Flats or offices of a town on the plain. */
export function townBlock(L: Stretch, sx: number, ground: number, r: number, r2: number): void {
  const w = 6 + floor(8 * r2);
  // Squaring r favours low blocks: r = 0.3 gives 4 + floor(1.26) = 5 rows, and r = 0.69, just
  // under the slot's limit for a block, gives 4 + floor(6.67) = 10.
  const h = 4 + floor(14 * r * r);
  const top = ground - h;
  R(L.x, sx, top, w, h + 2, r2 < 0.5 ? '#c8c4bc' : '#b4b8c0');
  R(L.x, sx, top, w, 1, '#e4e2dc');
  for (let y = top + 2; y < top + h; y += 2) {
    for (let X = sx + 1; X < sx + w - 1; X += 2) {
      P(L.x, X, y, '#6a7a8a');
      // The hash takes the window's own place, so the same windows are lit when a neighbouring
      // stretch paints this block again in its margin.
      if (hash(1.3 * X + y) < 0.25) L.lights.push([X, y, 1, 1, 'apt']);
    }
  }
  L.roofs.push([sx, top, w]);
}

const STEEL = '#8a8e98';

export function pylon({ x }: Stretch, sx: number, foot: number): void {
  line(x, sx, foot, sx + 3, foot - 22, STEEL);
  line(x, sx + 6, foot, sx + 3, foot - 22, STEEL);
  // Both arms are centred on `sx + 3`, where the legs meet; the upper one reaches a column farther
  // on either side.
  R(x, sx - 1, foot - 18, 9, 1, STEEL);
  R(x, sx, foot - 12, 7, 1, STEEL);
}

/**
 * `midBuild` paints these houses before its mist, so the veils lie over them, while what `slot`
 * places comes after and stays clear.
 */
export function slopeHouse(L: Stretch, sx: number, foot: number, r: number, r2: number): void {
  const w = 6 + floor(6 * r);
  R(L.x, sx, foot - 3, w, 3, '#e4d8bc');
  P(L.x, sx + 2, foot - 2, '#6a5a4a');
  L.lights.push([sx + 2, foot - 2, 1, 1, 'win']);
  roofShape(L.x, sx, w, foot - 5, 2, 1, pick(L.land.roof, r2), { L });
  if (L.sp.snow) R(L.x, sx + 1, foot - 6, w - 2, 1, '#ffffff');
}

/** The great Buddha of the coast, in bronze on its stone. */
export function bigBuddha(L: Stretch, cx: number, foot: number): void {
  const { x } = L;
  const [bronze, light, shadow] = ['#5a7468', '#7a948a', '#3e544a'];
  R(x, cx - 7, foot - 2, 15, 2, '#9a968c');
  // Crossed legs, the robe's folds, hands in the lap.
  oval(x, cx, foot - 4, 6, 2, shadow);
  // One row higher than the dark oval, so that a rim of shadow is left below it.
  oval(x, cx, foot - 5, 6, 1, bronze);
  oval(x, cx, foot - 9, 4, 4, bronze);
  R(x, cx + 3, foot - 12, 2, 6, shadow);
  R(x, cx - 4, foot - 11, 1, 4, light);
  R(x, cx - 1, foot - 11, 1, 5, shadow);
  R(x, cx - 2, foot - 6, 4, 1, light);
  oval(x, cx, foot - 14, 2, 2, bronze);
  R(x, cx - 1, foot - 17, 3, 1, shadow);
  P(x, cx, foot - 18, shadow);
  P(x, cx - 2, foot - 14, light);
  P(x, cx - 1, foot - 15, light);
  R(x, cx + 2, foot - 15, 1, 3, shadow);
  L.roofs.push([cx - 6, foot - 18, 13]);
}

export function pagoda(L: Stretch, cx: number, foot: number, q: number): void {
  const { x } = L;
  const storeys = q < 0.6 ? 5 : 3;
  const wood = q < 0.35 ? '#c8542e' : q < 0.7 ? '#6a4632' : '#a8482a';
  const widest = storeys === 5 ? 6 : 7;
  for (let t = 0; t < storeys; t++) {
    // Each storey is a column narrower on either side and four rows higher: for t = 1 the wall's
    // rows `foot - 6` to `foot - 4` end right on the first roof at `foot - 3`.
    const half = widest - t;
    const y = foot - 4 * t;
    // Each storey stands on the roof below it.
    R(x, cx - half + 1, y - 2, 2 * half - 1, t ? 3 : 2, wood);
    R(x, cx - half + 1, y - 2, 1, t ? 3 : 2, dk(wood, 0.3));
    R(x, cx - half - 1, y - 3, 2 * half + 3, 1, '#3a3a44');
    P(x, cx - half - 2, y - 4, '#3a3a44');
    P(x, cx + half + 2, y - 4, '#3a3a44');
  }
  // The spire's six rows end just above the top roof: with five storeys `foot - 25` to `foot -
  // 20`, over the roof at `foot - 19`.
  R(x, cx, foot - 4 * storeys - 5, 1, 6, '#c8a040');
  L.roofs.push([cx - widest, foot - 3, 2 * widest + 1]);
}

/** A hall on the slope, the steps up to it, and the gate at their foot. */
export function hillShrine(L: Stretch, sx: number, foot: number, top: number): void {
  const { x } = L;
  for (let y = foot; y >= top; y -= 2) {
    const X = sx + round(0.35 * (foot - y));
    R(x, X, y, 3, 1, '#a8a49a');
    P(x, X, y + 1, '#7a766c');
  }
  // Twenty rows of climb shift the steps by 7 columns. Set three columns back, the hall's nine lie
  // centred on a step's three.
  const hall = sx + round(0.35 * (foot - top)) - 3;
  R(x, hall, top - 3, 9, 3, '#7a4a2e');
  roofShape(x, hall, 9, top - 7, 4, 2, '#5a6470', { L, snow: L.sp.snow });
  torii(x, sx + 1, foot + 2, 7, '#e0482a');
}

export function lighthouse(L: Stretch, cx: number, foot: number): void {
  const { x } = L;
  R(x, cx - 1, foot - 9, 3, 9, '#f4f4f0');
  R(x, cx - 1, foot - 6, 3, 2, '#d84a3a');
  R(x, cx - 2, foot - 11, 5, 2, '#3a3a44');
  // The light covers the middle three of the lantern's five columns, and its upper row alone.
  L.lights.push([cx - 1, foot - 11, 3, 1, 'beacon']);
}
