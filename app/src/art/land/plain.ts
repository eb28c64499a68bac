// The pale farmland between the distant mountains and the hills.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Surface } from '../surface';
import { dk, floor, mx } from './brush';
import { pal } from './palette';

const WIDTH = 512;

function paint(season: string, h: number): Surface {
  const picture = mk(WIDTH, h);
  const x = picture.getContext();
  const { g, f } = pal(season);
  const ground = mx(g, '#7a90a8', 0.4);
  const light = season === 'autumn' ? mx('#c8b060', '#8a98a8', 0.4) : mx(ground, '#ffffff', 0.12);
  const dark = dk(ground, 0.12);
  const hedge = mx(f[0], '#6a7e98', 0.45);
  R(x, 0, 0, WIDTH, h, ground);
  // Fields widen toward the viewer, and their rows lie farther apart.
  for (let y = 0; y < h; y += 1 + floor(y / 8)) {
    const cell = 12 + 2 * y;
    for (let c = 0; c * cell < WIDTH; c++) {
      const hv = hash(3.1 * c + 7.3 * y);
      if (hv < 0.35) R(x, c * cell, y, cell, 1, hv < 0.15 ? light : dark);
    }
  }
  for (let i = 0; i < 70; i++) {
    const [X, y] = [floor(hash(1.9 * i) * WIDTH), floor(hash(4.3 * i) * h)];
    R(x, X, y, 3 + floor(10 * hash(7.1 * i)), 1, hedge);
    if (hash(2.2 * i) >= 0.4) continue;
    R(x, X + 1, y - 1, 2, 1, '#b8bcc4');
    P(x, X + 1, y - 2, '#7a8090');
  }
  return picture;
}

const tiles = recent<Surface>(3);

/** A tile of farmland `h` rows high. */
export const plain = (season: string, h: number): Surface => tiles.get(`${season}|${h}`, () => paint(season, h));
