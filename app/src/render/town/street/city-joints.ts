// The joints between districts that belong to single cities.
import { jpDraw } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { roofBand } from '../landmarks';
import { toro, winGrid } from '../pieces';
import { towerTop } from './sight';
import type { JointPainter } from './types';

const POLE = '#8a8e96';
const GREEN = '#4eb87a';
const GREEN_LIT = '#8affb8';

/** A pedestrian light: housing with its lamps at their rows below its top. */
function signal(ctx: Ctx, em: Ctx, x: number, top: number, green: number, red: number): void {
  R(ctx, x, top, 5, 8, '#2a2e36');
  R(ctx, x + 1, top + green, 3, 2, GREEN);
  R(em, x + 1, top + green, 3, 2, GREEN_LIT);
  R(ctx, x + 1, top + red, 3, 2, '#5a1a1a');
}

/** Tokyo: a zebra crossing with its lights, a slim tower behind. */
export const crossing: JointPainter = (kit, X, _st, { road0, road1 }) => {
  const { bx, fx, gx } = kit;
  for (let y = road0 + 1; y < road1 - 1; y += 2) R(fx, X - 9, y, 18, 1, '#f0f0ec');
  R(fx, X - 13, 166, 1, 34, POLE);
  signal(fx, kit.emx, X - 15, 166, 1, 4);
  const by = kit.th - 1;
  R(gx, X + 12, by - 34, 1, 34, POLE);
  signal(gx, kit.gem, X + 10, by - 34, 4, 1);
  kit.flights.push([X + 12, by - 29, 4]);
  const top = towerTop(kit, 140, 0.2);
  R(bx, X - 8, top, 16, 200 - top, '#9cb0cc');
  R(bx, X + 3, top, 5, 200 - top, '#6c829e');
  R(bx, X - 8, top, 11, 1, '#dce6f2');
  kit.behind.emx.clearRect(X - 8, top, 16, 200 - top);
  winGrid(kit.behind, bx, X - 6, top + 3, 13, 190 - top, 2, 2, 1, 2, 0.45, '#f2d48a', X, '#5a7290');
};

/** Kyoto: a temple gate under two roofs. */
export const sanmon: JointPainter = (kit, X) => {
  const { fx } = kit;
  R(fx, X - 14, 160, 3, 40, '#8a2a1e');
  R(fx, X + 11, 160, 3, 40, '#8a2a1e');
  R(fx, X - 14, 172, 28, 2, '#8a2a1e');
  roofBand(fx, X, 152, 8, 22, 40, '#3a3a44');
  roofBand(fx, X, 142, 6, 14, 30, '#3a3a44');
  R(fx, X - 9, 160, 18, 9, '#4a3426');
  R(fx, X - 6, 162, 12, 4, '#2a1e18');
  toro(kit, fx, X - 20, 200, 14);
  toro(kit, fx, X + 20, 200, 14);
};

/** Nara: stone lanterns on mossy ground. */
export const lanterns: JointPainter = (kit, X) => {
  const { fx, gx, gem, th } = kit;
  toro(kit, fx, X - 9, 200, 22);
  toro(kit, fx, X + 9, 200, 22);
  toro({ ...kit, emx: gem }, gx, X + 2, th - 1, 18);
  for (let j = 0; j < 5; j++) oval(fx, X - 12 + 6 * j, 199, 3, 1, j % 2 ? '#6a8a4a' : '#8a867c');
};

/** Hiroshima: a tram stop on an island in the road. */
export const tram: JointPainter = ({ fx, emx }, X, _st, { road0, rd }) => {
  // It ends before the first rail.
  const deep = Math.max(3, Math.round(0.45 * rd) - 3);
  R(fx, X - 16, road0 + 2, 32, deep, '#a8a49a');
  R(fx, X - 16, road0 + 2, 32, 1, '#c8c4bc');
  R(fx, X - 12, road0 - 16, 1, 18, '#6a6e76');
  R(fx, X + 11, road0 - 16, 1, 18, '#6a6e76');
  R(fx, X - 14, road0 - 18, 28, 3, '#2f6e4e');
  R(fx, X - 14, road0 - 18, 28, 1, '#4e9a6e');
  R(fx, X - 5, road0 - 15, 11, 9, '#f4f0e6');
  jpDraw(fx, '駅', X - 3, road0 - 14, '#1a1a24', 7);
  R(emx, X - 13, road0 - 15, 26, 1, '#fff4d0');
};

/** Kamakura: a bamboo grove behind a low fence. */
export const bamboo: JointPainter = ({ bx, fx }, X) => {
  for (let j = -14; j <= 14; j += 2) {
    const high = 70 + Math.floor(hash(3.3 * j + X) * 30);
    const top = 200 - high;
    R(bx, X + j, top, 1, high, j % 4 ? '#6aa84a' : '#4e8a3a');
    for (let y = top; y < 200; y += 9) P(bx, X + j, y, '#a8d878');
    oval(bx, X + j + 2, top + 2, 3, 2, '#5a9a3e');
  }
  for (let x = X - 16; x < X + 16; x += 3) R(fx, x, 192, 2, 8, '#9a8a52');
  R(fx, X - 16, 194, 32, 1, '#7a6a3e');
};

/** Hakone: a hot spring's vent between yellow rocks. */
export const steam: JointPainter = (kit, X) => {
  const { fx } = kit;
  oval(fx, X, 196, 12, 5, '#c8b860');
  oval(fx, X - 6, 194, 5, 3, '#a89a50');
  oval(fx, X + 7, 195, 4, 3, '#d8cc80');
  oval(fx, X, 193, 3, 2, '#5a5040');
  kit.steam.push([X, 190], [X - 6, 188]);
  R(fx, X + 14, 176, 1, 24, '#5a4030');
  R(fx, X + 10, 170, 9, 9, '#f4f0e6');
  R(fx, X + 10, 170, 9, 1, '#3a3a42');
  jpDraw(fx, 'ゆ', X + 11, 171, '#c8343e', 7);
};
