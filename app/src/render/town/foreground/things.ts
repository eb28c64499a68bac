// The things that stand nearer than the people along a street: lamps, planters, bicycles, signs, machines. Trees are in trees.ts. They
// are painted once into the street's foreground canvas; their lights go into its own glowing layer.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { bicycle, sign, stoneLantern } from '../../../art/station/pieces';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { photoThings } from '../details/things/photo';
import { villageThings } from '../details/things/village';
import { pick } from '../street/rows';
import type { StreetKit, StreetRows, StreetStyle } from '../street/types';
import { cityThings } from './city-things';
import { lamp } from './lamps';
import { trees } from './trees';

/** Paints a thing at column X whose lowest row is `by` − 1. */
export type StreetThing = (kit: StreetKit, x: Ctx, X: number, by: number, style: StreetStyle, rows: StreetRows) => void;

const planter: StreetThing = ({ r, Sn }, x, X, by) => {
  R(x, X, by - 5, 12, 5, '#8a8478');
  R(x, X, by - 5, 12, 1, '#a8a49a');
  const leaves = Sn.snow ? ['#e8eef6', '#c8d4e0'] : ['#3e7a3e', '#5a9a4a', '#2e6a3a'];
  for (let j = 0; j < 9; j++) {
    oval(x, X + 2 + j, by - 7 - Math.floor(3 * hash(j + X)), 1, 1, leaves[j % leaves.length]);
  }
  if (!Sn.snow && r() < 0.6) for (let j = 0; j < 3; j++) P(x, X + 2 + 4 * j, by - 8, pick(r, Sn.flower));
};

const bikes: StreetThing = (_kit, x, X, by) => {
  for (const dx of [0, 6, 12]) bicycle(x, X + dx, by);
};

const post: StreetThing = (_kit, x, X, by) => {
  R(x, X, by - 13, 6, 10, '#c8343e');
  R(x, X, by - 13, 6, 1, '#e8605a');
  R(x, X + 1, by - 11, 4, 1, '#2a2226');
  R(x, X + 2, by - 3, 2, 3, '#5a5a64');
};

const aframe: StreetThing = ({ r }, x, X, by) => {
  line(x, X, by, X + 3, by - 10, '#5a4030');
  line(x, X + 7, by, X + 4, by - 10, '#5a4030');
  const board = pick(r, ['#2a2a30', '#f0e6cc', '#3e5a3a']);
  sign(x, X + 1, by - 10, 6, 8, board, pick(r, ['#f4ecd8', '#2a2420']));
};

const CLOTHS = ['#c8343e', '#2a3a6a', '#e8c040', '#3e7a4a', '#f4f0e6'];
/** The pole only: the frame waves the cloth. */
const nobori: StreetThing = ({ r, flags }, x, X, by) => {
  R(x, X, by - 34, 1, 34, '#8a8e96');
  flags.push([X + 1, by - 33, pick(r, CLOTHS), 0.13 * X]);
};

const bamboo: StreetThing = (_kit, x, X, by) => {
  for (let j = 0; j < 14; j++) {
    const h = 6 - Math.round(Math.abs(j - 7) / 2);
    R(x, X + j, by - h, 1, h, j % 2 ? '#9a8a52' : '#7a6a3e');
  }
};

const stone: StreetThing = ({ gem, flights }, x, X, by) => {
  stoneLantern(x, X, by, 14);
  R(gem, X - 1, by - 10, 3, 2, '#ffd890');
  flights.push([X, by - 9, 6]);
};

const bollard: StreetThing = (_kit, x, X, by) => {
  for (const dx of [0, 6, 12]) {
    R(x, X + dx, by - 5, 2, 5, '#a8acb4');
    P(x, X + dx, by - 5, '#e8ecf0');
  }
};

const reeds: StreetThing = ({ season }, x, X, by) => {
  const [dark, light] = season === 'winter' || season === 'autumn' ? ['#a88a58', '#d8bc84'] : ['#7a8a4a', '#9aa85a'];
  for (let j = 0; j < 10; j++) {
    line(x, X + j, by, X + j + (j % 3) - 1, by - 6 - ((7 * j) % 5), j % 2 ? dark : light);
  }
};

const BOTTLES = [
  ['#e8604a', '#4e9a3a', '#e8c040'],
  ['#3a62b0', '#f4f0e6', '#c84a8a'],
];
const vending: StreetThing = ({ r, gem, vend }, x, X, by) => {
  const body = pick(r, ['#e8ecf0', '#2a5ab0', '#c8343e']);
  R(x, X, by - 22, 11, 22, body);
  R(x, X, by - 22, 11, 1, lighter(body, 0.3));
  R(x, X + 1, by - 20, 9, 9, '#c8e0f0');
  BOTTLES.forEach((row, i) => {
    row.forEach((colour, j) => {
      R(x, X + 2 + 3 * j, by - 19 + 4 * i, 2, 3, colour);
    });
  });
  R(x, X + 2, by - 9, 7, 2, '#3a3a42');
  R(x, X + 3, by - 5, 5, 3, '#1a1a22');
  R(gem, X + 1, by - 20, 9, 9, '#e8f4ff');
  vend.push([X + 5, by - 15]);
};

/** By name. */
export const streetThings = {
  planter,
  bikes,
  post,
  aframe,
  nobori,
  bamboo,
  stone,
  bollard,
  reeds,
  vending,
  lamp,
  ...cityThings,
  ...trees,
  ...villageThings,
  ...photoThings,
} satisfies Readonly<Record<string, StreetThing>>;

const byName: Readonly<Record<string, StreetThing | undefined>> = streetThings;

/** One thing at column X; a name that nobody knows is the place's street lamp. */
export function fgItem(kit: StreetKit, X: number, kind: string, style: StreetStyle, rows: StreetRows): void {
  const thing = byName[kind] ?? lamp;
  thing(kit, kit.gx, X, 200 + rows.D - 1, style, rows);
}
