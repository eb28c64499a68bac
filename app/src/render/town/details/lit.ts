// Where the light of a thing at the street goes, whichever side of the people it stands on, and what it hides.
import type { Ctx, Surface } from '../../../art/surface';
import type { StreetKit } from '../street/types';

/** The layer that shines with the one that is painted. */
export const p20Em = (kit: StreetKit, layer: Ctx): Ctx => (layer === kit.gx ? kit.gem : kit.emx);

/** Notes a glow on the side of the street to which the layer belongs. */
export function p20Light(kit: StreetKit, layer: Ctx, x: number, y: number, r: number): void {
  if (layer === kit.gx) kit.flights.push([x, y, r]);
  else kit.lights.push([x, y, Math.max(5, r - 2), '#ffc870']);
}

/** Rows in which things stand before houses. */
const TOP = 120;
const FOOT = 200;

/** Paints something before the houses between two columns: the windows that it covers go out, its own lights stay. */
export function beforeHouses(kit: StreetKit, from: number, to: number, paint: () => void): void {
  const { front } = kit;
  const { width } = front;
  const [x0, x1] = [Math.max(0, Math.floor(from)), Math.min(width, Math.ceil(to))];
  if (x1 <= x0) return;
  const layers = kit.emS.map(({ canvas }) => canvas as Surface);
  const take = ({ px }: Surface) => {
    const rows: Uint32Array[] = [];
    for (let y = TOP; y < FOOT; y++) rows.push(px.slice(y * width + x0, y * width + x1));
    return rows;
  };
  const before = take(front);
  const windows = layers.map(take);
  for (const layer of layers) layer.getContext().clearRect(x0, TOP, x1 - x0, FOOT - TOP);
  paint();
  before.forEach((row, r) => {
    const start = (TOP + r) * width + x0;
    for (let i = 0; i < row.length; i++) {
      if (front.px[start + i] !== row[i]) continue;
      layers.forEach(({ px }, k) => {
        if (px[start + i] === 0) px[start + i] = windows[k][r][i];
      });
    }
  });
  for (const layer of layers) layer.version++;
}
