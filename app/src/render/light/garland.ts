// The lantern string between the house's eave, the power pole and the hut's roof: where it hangs and where its lanterns are.

/** Two sagging pieces: from, to, and how deep they hang. */
const PIECES = [
  [66, 125, 94, 114, 3],
  [94, 114, 137, 129, 5],
] as const;

export const GARLAND_X = [72, 81, 90, 101, 110, 119, 128] as const;

export function garlandY(x: number): number {
  for (const [x0, y0, x1, y1, sag] of PIECES) {
    if (x < x0 || x > x1) continue;
    const u = (x - x0) / (x1 - x0);
    return y0 + (y1 - y0) * u + 4 * sag * u * (1 - u);
  }
  return 125;
}
