// The landmark districts of the three first towns: the market's shrine, the harbour's lighthouse, the great inn of the hot springs.
import { map, P, R } from '../../../art/pixels';
import { trunkTree } from '../../scenery/trees';
import { roofBand, torii } from '../landmarks';
import { chochin, forestPal, toro } from '../pieces';
import { facadeRow } from './facades';
import { wtHill } from './hill';
import { beam, glitter, lampOnWater } from './on-water';
import { openAirBath } from './open-air-bath';
import { cover, hallBehind, walls, wtWater } from './precinct';
import { topOf, upFront } from './sight';
import type { DistrictBuilder, StreetKit } from './types';

/** A rope that sags between points 60 apart, with paper lanterns on it. */
function garland(kit: StreetKit, x0: number, x1: number): void {
  for (let x = x0; x < x1; x++) {
    const y = 160 + Math.round(4 * Math.sin((Math.PI * ((x - x0) % 60)) / 60));
    P(kit.fx, x, y, '#2a2226');
    if ((x - x0) % 15 === 7) chochin(kit, kit.fx, x - 1, y + 1, Math.floor(x / 15) % 2 ? '#f4ecd8' : '#e8402a');
  }
}

/** The trees round the temple: column from its middle, height and crown. */
const GROVE = [
  [-70, 24, 12],
  [-38, 30, 13],
  [37, 27, 12],
  [62, 32, 15],
] as const;

/** The old temple that one sees through the gate: paper doors under a deep eave, steps, and the rope of its bell. */
function oldTemple(kit: StreetKit, cx: number): void {
  const { bx, fx, emx, Sn } = kit;
  for (const [dx, high, crown] of GROVE) trunkTree(bx, cx + dx, 192, high, crown, Sn.tree, dx, Sn.snow);
  hallBehind(upFront(kit), cx, 70, 194, '#46506a');
  for (const x of [-29, -19, 11, 21]) {
    R(fx, cx + x, 182, 8, 10, '#f0e2c4');
    R(fx, cx + x + 4, 182, 1, 10, '#8a6a4a');
    R(fx, cx + x, 187, 8, 1, '#8a6a4a');
    R(emx, cx + x, 182, 8, 10, '#ffd8a0');
  }
  R(fx, cx - 8, 181, 16, 13, '#2e201a');
  R(fx, cx, 179, 1, 9, '#f4ecd8');
  R(fx, cx - 1, 186, 3, 4, '#d8402a');
  R(fx, cx - 40, 194, 80, 6, Sn.snow ? '#eef2f8' : '#b8a684');
  for (let step = 0; step < 3; step++)
    R(fx, cx - 9 - step, 193 + step, 18 + 2 * step, 1, step % 2 ? '#9a958a' : '#c4beb0');
  R(fx, cx - 8, 196, 16, 4, '#d8ccb0');
}

export const market: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  walls(kit, x0, cx - 40, '#e8dcc0', '#4e5872');
  walls(kit, cx + 40, x1, '#e8dcc0', '#4e5872');
  oldTemple(kit, cx);
  const top = topOf(kit, 160);
  torii(kit.fx, cx, 200, 34, 200 - top, '#d8402a');
  yield;
  toro(kit, kit.fx, cx - 14, 200, 14);
  toro(kit, kit.fx, cx + 15, 200, 14);
  garland(kit, x0, x1);
  kit.lm = [cx - 22, top - 1, 44, 201 - top];
};

function lighthouse({ bx, behind }: StreetKit, x: number, top: number, foot: number): void {
  R(bx, x, top + 5, 9, foot - top - 5, '#f4f2ec');
  R(bx, x, top + 9, 9, 3, '#d8402a');
  R(bx, x, top + 19, 9, 3, '#d8402a');
  R(bx, x - 1, top, 11, 5, '#3a3a42');
  R(bx, x + 1, top + 1, 7, 3, '#fff2c0');
  R(behind.emx, x + 1, top + 1, 7, 3, '#fff2c0');
  behind.lights.push([x + 4, top + 2, 10, '#fff2c0']);
}

/** The stone mole on which the lighthouse stands, its wet foot in the sea. */
function mole({ fx, Sn }: StreetKit, x0: number, x1: number, top: number): void {
  for (let y = top; y < 192; y++) {
    const out = Math.round((y - top) / 2);
    R(fx, x0 - out, y, x1 - x0 + 2 * out, 1, y < top + 2 ? (Sn.snow ? '#f4f8ff' : '#b4aea2') : '#6e6a68');
    for (let x = x0 - out + ((5 * y) % 9); x < x1 + out; x += 9) P(fx, x, y, '#4a4a52');
  }
  R(fx, x0 - 12, 190, x1 - x0 + 24, 2, '#32404a');
}

const WOODS = ['#4e7a4a', '#3e6a44', '#5e8a54'];

export const harbor: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx } = kit;
  wtWater(kit, x0, x1, 150, 196);
  // Headlands: beside the street's sky the sea would end as if cut.
  const woods = kit.Sn.snow ? forestPal('winter') : WOODS;
  for (const end of [x0, x1]) yield* wtHill(bx, end, 34, 66, 200, woods, 5);
  const top = topOf(kit, 131);
  const foot = Math.min(top + 31, 183);
  yield* wtHill(bx, cx + 20, 60, 202 - foot, 196, woods, 2);
  mole(kit, cx - 10, cx + 48, foot);
  lighthouse(upFront(kit), cx + 14, top, foot);
  const { emx: em } = kit;
  beam(em, cx + 18, top + 2, Math.min(120, cx - x0), -1);
  beam(em, cx + 18, top + 2, Math.min(120, x1 - cx), 1);
  glitter(em, x0 + 26, cx - 34, top + 14, 190, cx - 20);
  R(fx, x0, 192, x1 - x0, 8, '#9a6a44');
  R(fx, x0, 192, x1 - x0, 1, '#b8844e');
  for (let x = x0; x < x1; x += 5) R(fx, x, 192, 1, 8, '#74502e');
  for (let k = 0; k < 3; k++) {
    const x = Math.trunc(x0 + 20 + (k * (x1 - x0 - 40)) / 3);
    R(fx, x, 186, 18, 3, '#f4f0e6');
    R(fx, x + 1, 189, 16, 1, '#2f6e8e');
    R(fx, x + 5, 182, 7, 4, '#e8e8e0');
    R(fx, x + 8, 174, 1, 8, '#5a4a3a');
    R(em, x + 6, 183, 5, 2, '#ffd890');
    R(em, x + 8, 175, 1, 1, '#fff2c0');
    kit.lights.push([x + 8, 182, 9, '#ffb860']);
    lampOnWater(em, x + 8, 190, 192, '#ffc878');
  }
  kit.boatsX.push([x0, x1, 178]);
  kit.lm = [cx, top - 1, 40, 199 - top];
};

/** The map's sign for a hot spring. */
export const HOT_SPRING = ['.X..X..X.', 'X..X..X..', '.X..X..X.', '.........', '.XXXXXXX.', 'X.......X', '.XXXXXXX.'];

/** One storey of the great inn: a wall of paper screens over a balcony with the next eaves below it. */
function screens(kit: StreetKit, rx: number, y: number, storey: number): void {
  const { fx, emx, Sn } = kit;
  R(fx, rx + 3, y, 74, 12, '#f6ead0');
  R(emx, rx + 4, y + 1, 72, 10, '#ffd8a0');
  for (let x = rx + 3; x < rx + 76; x += 6) cover(kit, x, y, 1, 12, '#8a6a4a');
  R(fx, rx + 3, y + 6, 74, 1, '#8a6a4a');
  R(fx, rx, y + 13, 80, 2, '#3a2418');
  for (let x = rx + 2; x < rx + 80; x += 4) R(fx, x, y + 15, 1, storey - 20, '#3a2418');
  R(fx, rx - 2, y - 4, 84, 3, '#3a3a48');
  if (Sn.snow) R(fx, rx - 2, y - 5, 84, 1, '#ffffff');
}

const WIDEST_BATH = 120;

export const onsen: DistrictBuilder = function* (kit, { x0, x1, cx: middle, st }) {
  const { fx } = kit;
  // The bath comes first: one sees it steam from the station.
  const bathEnd = Math.min(x0 + WIDEST_BATH, x1 - 98);
  const hasBath = bathEnd - x0 > 40;
  const rx = hasBath ? bathEnd + 13 : Math.max(x0 + 4, middle - 62);
  const cx = rx + 40;
  const top = topOf(kit, 110);
  const storeys = Math.max(1, Math.floor((186 - top) / 20));
  const high = Math.min(24, Math.floor((186 - top) / storeys));
  R(fx, rx, top + 8, 80, 192 - top, '#5a3a26');
  R(fx, rx + 79, top + 8, 1, 192 - top, '#3a2418');
  for (let k = 0; k < storeys; k++) screens(kit, rx, top + 14 + high * k, high);
  roofBand(fx, cx, top, 6, 72, 90, '#3a3a48');
  cover(kit, cx - 12, 186, 24, 14, '#2a3a6a');
  map(fx, HOT_SPRING, { X: '#f4f0e6' }, cx - 4, 189);
  kit.steam.push([cx - 20, top - 4], [cx + 22, top - 2]);
  toro(kit, fx, rx - 10, 200, 14);
  toro(kit, fx, rx + 89, 200, 14);
  yield;
  if (hasBath) {
    yield* wtHill(kit.bx, x0 + 30, 70, 30, 196, forestPal(kit.season, '#2e5a3a'), 6);
    openAirBath(kit, x0, bathEnd);
  }
  yield* facadeRow(kit, rx + 96, x1, 'onsen', st);
  const left = hasBath ? x0 : rx;
  kit.lm = [left, top, rx + 80 - left, 200 - top];
};
