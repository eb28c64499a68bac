// Streets that one goes to for the food: Osaka's giant octopus, crab and puffer fish, and Hiroshima's row of hot plates.
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { RR } from '../landmarks';
import { neon } from '../pieces';
import { facadeRow } from '../street/facades';
import { cover } from '../street/precinct';
import { pick } from '../street/rows';
import type { DistrictBuilder } from '../street/types';

/** Paints a sign in its day colours, or as it shines. */
type GiantSign = (x: Ctx, X: number, cy: number, tone: (colour: string) => string, shines: boolean) => void;

const octopus: GiantSign = (x, X, cy, tone, shines) => {
  oval(x, X, cy, 9, 7, tone('#e8604a'));
  for (let t = 0; t < 4; t++) RR(x, X - 8 + 5 * t, cy + 5, 3, 7, tone('#c8402a'));
  for (const eye of [X - 3, X + 3]) {
    oval(x, eye, cy - 1, 2, 2, '#ffffff');
    P(x, eye, cy - 1, '#1a1a22');
  }
  for (let k = 0; shines && k < 9; k++) {
    const a = (2 * Math.PI * k) / 9;
    P(x, X + Math.round(10 * Math.cos(a)), cy + Math.round(8 * Math.sin(a)) - 1, '#fff4c0');
  }
};

const crab: GiantSign = (x, X, cy, tone) => {
  oval(x, X, cy + 2, 10, 5, tone('#d8402a'));
  for (const side of [-1, 1]) {
    for (let l = 0; l < 3; l++) line(x, X + 9 * side, cy + 2 + 2 * l, X + 15 * side, cy + 3 * l, tone('#b8301e'));
    line(x, X + 6 * side, cy - 2, X + 10 * side, cy - 8, tone('#b8301e'));
    P(x, X + 3 * side, cy, '#1a1a22');
  }
};

const puffer: GiantSign = (x, X, cy, tone) => {
  oval(x, X, cy, 8, 7, tone('#f0d8a0'));
  for (let s = 0; s < 6; s++) P(x, X - 6 + 2 * s, cy - 7 + (s % 2), tone('#c8a050'));
  P(x, X + 4, cy - 1, '#1a1a22');
  R(x, X + 7, cy, 3, 2, tone('#e8604a'));
};

const CREATURES = [octopus, crab, puffer];

export const takoyaki: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { r, fx, emx } = kit;
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'neon', 'shop']);
  const cy = 146;
  for (let X = x0 + 18; X < x1 - 16; X += 46) {
    const creature = CREATURES[Math.floor(X / 46) % 3];
    // Over low shops the bracket is a mast, so that no sign hangs in the air.
    let foot = cy + 15;
    while (foot < 200 && kit.front.px[foot * kit.front.width + X] === 0) foot++;
    R(fx, X - 1, cy + 9, 2, foot - cy - 9, '#3a3a42');
    creature(fx, X, cy, (colour) => colour, false);
    creature(emx, X, cy, (colour) => lighter(colour, 0.28), true);
  }
  for (let X = x0 + 6; X < x1 - 8; X += 22) {
    emx.clearRect(X, 164, 5, 12);
    neon(kit, fx, X, 164, 5, 12, pick(r, ['#ff4a8a', '#ffd23f', '#4ae0ff']), X, '#2a2232');
  }
};

export const okonomi: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx } = kit;
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'shop', 'home']);
  for (let X = x0 + 10; X < x1 - 20; X += 38) {
    cover(kit, X, 168, 22, 8, '#c8343e');
    for (let j = 0; j < 4; j++) R(fx, X + 6 * j, 168, 1, 8, '#a8202e');
    R(fx, X + 6, 170, 10, 3, '#f4ecd8');
    oval(fx, X + 11, 171, 3, 1, '#c8843a');
    kit.steam.push([X + 11, 162]);
    cover(kit, X + 24, 192, 8, 6, '#b8844e');
    for (let l = 0; l < 3; l++) oval(fx, X + 26 + 2 * l, 191, 1, 1, '#f8e040');
  }
};
