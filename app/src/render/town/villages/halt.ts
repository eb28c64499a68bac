// The halt with which every village begins: an open waiting shed with its bench and timetable, the name board, and what only this village
// has there.
import { jpDraw, jpName, jpW } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { roofBand } from '../landmarks';
import { forestPal } from '../pieces';
import { lampOver } from '../street/floodlight';
import { overLights } from '../street/kit';
import { treesBack } from '../street/precinct';
import { pick } from '../street/rows';
import type { DistrictSpan, StreetKit, StreetRows } from '../street/types';
import { snowOnRidge } from './houses';
import { vAnimal } from './seasons';
import { thatch } from './thatch';

const { floor, max, min } = Math;

const PALE = '#f4f0e6';
const INK = '#2a2420';

/** Villages under the big hills: thatch on the shed, dark woods behind, and nobody who fills a vending machine. */
const THATCHED = new Set(['shirakawa', 'miyama']);
const DARK_WOODS = new Set(['kurama', 'shirakawa', 'miyama']);
const BY_THE_SEA = new Set(['ine', 'enoshima']);
const NO_MACHINE = new Set(['miyama', 'shirakawa', 'asuka']);
const TAXIS = new Set(['enoshima', 'kawagoe', 'odawara']);
const TIN = ['#2a4a6a', '#3a6a8a', '#5a8aaa', '#1e3a5a'] as const;

/** The waiting shed: left edge, width, middle, wood. */
interface Shed {
  x0: number;
  w: number;
  cx: number;
  wood: string;
}

function planks({ fx, emx }: StreetKit, { x0, w, wood }: Shed): void {
  const [seam, knot] = [darker(wood, 0.22), lighter(wood, 0.22)];
  R(fx, x0, 172, w, 28, wood);
  for (let j = x0 + 2; j < x0 + w - 2; j += 3) {
    R(fx, j, 172, 1, 28, seam);
    if (hash(0.7 * j) < 0.3) P(fx, j + 1, 176 + floor(18 * hash(j)), knot);
  }
  R(fx, x0 + 3, 174, w - 6, 20, lighter(wood, 0.12));
  R(emx, x0 + 4, 175, w - 8, 18, '#ffe0a0');
  for (let x = x0 + 4; x < x0 + w - 4; x += 4) R(fx, x, 174, 1, 20, wood);
  R(fx, x0 + 3, 174, w - 6, 2, darker(wood, 0.5));
  R(fx, x0 + 3, 176, w - 6, 1, darker(wood, 0.3));
  for (const post of [x0, x0 + w - 3]) R(fx, post, 172, 3, 28, darker(wood, 0.35));
  R(fx, x0 + 1, 172, 1, 28, lighter(wood, 0.22));
  R(fx, x0 + w - 2, 172, 1, 28, lighter(wood, 0.05));
}

function timetable(ctx: Ctx, x: number): void {
  R(ctx, x, 178, 9, 10, PALE);
  R(ctx, x, 178, 9, 2, '#2a5ab0');
  for (let j = 0; j < 4; j++) {
    R(ctx, x + 1, 181 + 2 * j, 3, 1, '#5a5a64');
    R(ctx, x + 5, 181 + 2 * j, 3, 1, j % 2 ? '#c8343e' : '#5a5a64');
  }
}

function clock(ctx: Ctx, cx: number): void {
  oval(ctx, cx, 178, 3, 3, PALE);
  P(ctx, cx, 177, INK);
  P(ctx, cx + 1, 178, INK);
  P(ctx, cx - 3, 178, '#8a6a4a');
}

function posters(ctx: Ctx, end: number, paper: string, picture: string): void {
  R(ctx, end - 17, 178, 8, 10, paper);
  R(ctx, end - 16, 183, 6, 4, picture);
  P(ctx, end - 13, 180, '#c8343e');
  R(ctx, end - 8, 180, 5, 7, '#f4ead8');
  R(ctx, end - 7, 182, 3, 2, '#3a6a8a');
}

const CUSHIONS = ['#8a2a3a', '#2a3a6a', '#3a6a4a'];

function bench(ctx: Ctx, { x0, w }: Shed): void {
  R(ctx, x0 + 4, 189, w - 8, 2, '#b8864e');
  R(ctx, x0 + 4, 189, w - 8, 1, '#d8a46a');
  CUSHIONS.forEach((colour, j) => {
    R(ctx, x0 + 7 + j * floor((w - 18) / 2), 188, 6, 1, colour);
  });
}

function besideTheShed({ fx, Sn, season }: StreetKit, { x0, w }: Shed): void {
  R(fx, x0 - 2, 198, w + 4, 2, '#8a8a90');
  R(fx, x0 - 2, 198, w + 4, 1, '#b0b0b4');
  R(fx, x0 - 7, 194, 5, 6, '#8a5a3a');
  R(fx, x0 - 7, 194, 5, 1, '#a8744a');
  oval(fx, x0 - 5, 191, 3, 3, Sn.snow ? '#d8e2ec' : '#4e8a3a');
  P(fx, x0 - 6, 190, season === 'autumn' ? '#e86a2a' : '#7ab858');
  R(fx, x0 + w + 2, 186, 1, 6, '#c8452c');
  R(fx, x0 + w + 3, 187, 1, 5, '#2a3a6a');
  R(fx, x0 + w + 1, 192, 4, 8, '#3a5a7a');
}

function roof(kit: StreetKit, { x0, w, cx }: Shed, colour: string): void {
  const { fx, id, Sn } = kit;
  if (THATCHED.has(id)) {
    thatch(kit, fx, cx, 172, w + 10, 9, 'kaya');
    return;
  }
  if (BY_THE_SEA.has(id)) stn.roof(fx, cx, 166, 7, w - 10, w + 8, TIN, 'tin');
  else roofBand(fx, cx, 165, 8, w - 12, w + 10, colour);
  if (Sn.snow) snowOnRidge(fx, x0 + w / 2, 164, w - 12);
}

function waitingShed(kit: StreetKit, shed: Shed, roofColour: string): void {
  const { fx, emx, r } = kit;
  const { x0, w, cx, wood } = shed;
  planks(kit, shed);
  const paper = pick(r, ['#e8a0b0', '#9ac8e8', '#f0d070']);
  const picture = pick(r, ['#5a8a4a', '#3a62b0', '#c8452c']);
  // What hangs and stands inside is lit with the wall behind it.
  for (const layer of [fx, emx]) {
    timetable(layer, x0 + 6);
    clock(layer, cx);
    posters(layer, x0 + w, paper, picture);
    bench(layer, shed);
  }
  R(fx, x0 + 4, 191, w - 8, 1, darker(wood, 0.5));
  emx.clearRect(x0 + 4, 191, w - 8, 2);
  for (const leg of [x0 + 5, cx, x0 + w - 6]) R(fx, leg, 192, 1, 6, '#5a3a22');
  besideTheShed(kit, shed);
  roof(kit, shed, roofColour);
  R(fx, cx - 1, 174, 2, 2, '#fff2c0');
  R(emx, cx - 2, 174, 4, 3, '#fff8d8');
  kit.lights.push([cx, 176, 9, '#ffe0a0']);
}

function nameBoard(kit: StreetKit, nx: number, rule: string): void {
  const { fx, id } = kit;
  for (const post of [nx, nx + 23]) R(fx, post, 184, 1, 16, '#5a5e66');
  R(fx, nx - 1, 176, 26, 10, PALE);
  R(fx, nx - 1, 176, 26, 1, '#c8ccd4');
  R(fx, nx - 1, 185, 26, 1, rule);
  const name = jpName(id) || '駅';
  jpDraw(fx, name, nx + 12 - floor(jpW(name, 7) / 2), 177, '#1a1a24', 7);
  P(fx, nx + 1, 184, '#1a1a24');
  P(fx, nx + 22, 184, '#1a1a24');
  lampOver(kit, nx - 1, 176, 26, 10);
}

/** The giant head of a tengu, who lives on the mountain above Kurama. */
function tengu({ fx, lights }: StreetKit, tx: number): void {
  R(fx, tx - 9, 195, 18, 5, '#8a867c');
  R(fx, tx - 9, 195, 18, 1, '#a8a49a');
  R(fx, tx - 8, 199, 16, 1, '#6a665e');
  oval(fx, tx, 183, 7, 10, '#5a5a62');
  oval(fx, tx - 1, 182, 6, 9, '#c8302a');
  oval(fx, tx - 2, 180, 4, 5, '#e04a3a');
  for (let j = 0; j < 7; j++) R(fx, tx - 8 + j, 178 + 2 * j, 2, 3, '#f0ece4');
  R(fx, tx - 5, 191, 9, 3, '#f0ece4');
  R(fx, tx - 4, 193, 7, 2, '#d8d4cc');
  R(fx, tx - 4, 179, 4, 1, PALE);
  R(fx, tx + 1, 179, 3, 1, PALE);
  for (const eye of [tx - 3, tx + 2]) {
    P(fx, eye, 181, '#1a1a24');
    P(fx, eye + 1, 181, '#f4dc80');
  }
  for (let j = 0; j < 11; j++) {
    const droop = floor(j / 4);
    R(fx, tx + 1 + j, 183 + droop, 2, max(1, 3 - droop), j > 8 ? '#e85a48' : '#c8302a');
  }
  R(fx, tx - 3, 173, 5, 3, '#1a1a24');
  R(fx, tx - 2, 172, 3, 1, '#2a2a30');
  P(fx, tx + 1, 186, '#7a1a14');
  lights.push([tx, 184, 8, '#ff9a6a']);
}

function vendingMachine({ fx, emx, vend }: StreetKit, px: number): void {
  R(fx, px, 182, 9, 18, '#e8ecf0');
  R(fx, px + 1, 184, 7, 6, '#c8e0f0');
  R(emx, px + 1, 184, 7, 6, '#e8f6ff');
  ['#e8604a', '#4e9a3a', '#3a62b0'].forEach((can, j) => {
    P(fx, px + 2 + 2 * j, 186, can);
  });
  R(fx, px + 2, 196, 5, 2, '#2a2a30');
  vend.push([px + 4, 186]);
}

function furniture(kit: StreetKit, from: number, end: number): void {
  let px = from;
  if (px + 30 >= end) return;
  if (!NO_MACHINE.has(kit.id)) {
    vendingMachine(kit, px);
    px += 14;
  }
  for (let j = 0; j < (kit.id === 'asuka' ? 4 : 2); j++) stn.bicycle(kit.fx, px + 7 * j, 200);
}

function postBox({ fx }: StreetKit, mx: number): void {
  R(fx, mx, 186, 6, 10, '#c8343e');
  R(fx, mx, 186, 6, 1, '#e8605a');
  R(fx, mx + 1, 188, 4, 1, '#2a2226');
  R(fx, mx + 2, 196, 2, 4, '#5a5a64');
}

/** Asuka is seen from a rented bicycle. */
function bicycleRental({ fx }: StreetKit, rx: number): void {
  R(fx, rx, 178, 30, 22, '#e8e0cc');
  roofBand(fx, rx + 15, 172, 6, 20, 36, '#4a4a54');
  R(fx, rx + 3, 179, 24, 3, '#c8343e');
  jpDraw(fx, '駅', rx + 11, 183, '#2a2226', 7);
  for (const dx of [-2, 7, 16]) stn.bicycle(fx, rx + dx, 200);
}

/** All that stands beside the shed. Nothing is put before its name, nor before what only this halt has. */
function besideTheHalt(kit: StreetKit, from: number, end: number, rule: string): void {
  const { id, sights } = kit;
  const nx = from + 10;
  nameBoard(kit, nx, rule);
  sights.push([nx - 1, nx + 25]);
  if (id === 'kurama') {
    tengu(kit, nx + 40);
    sights.push([nx + 30, nx + 53]);
  }
  furniture(kit, nx + (id === 'kurama' ? 56 : 32), end);
  if (id === 'miyama' || id === 'ohara') {
    postBox(kit, end - 18);
    sights.push([end - 18, end - 12]);
  }
  if (id !== 'asuka') return;
  bicycleRental(kit, end - 40);
  sights.push([end - 40, end - 10]);
}

function* buildHalt(kit: StreetKit, span: DistrictSpan, rows: StreetRows) {
  const { id, Sn, r } = kit;
  const { x0: from, x1: end, st } = span;
  const w = min(54, end - from - 50);
  const shed = { x0: from + 6, w, cx: from + 6 + floor(w / 2), wood: st.wood[0] };
  // Where the woods are dark they stay so all year.
  treesBack(kit, from, end, 3, DARK_WOODS.has(id) ? forestPal('summer', '#24483a') : Sn.tree, 184);
  yield;
  waitingShed(kit, shed, st.roofs[0]);
  kit.sights.push([shed.x0, shed.x0 + w]);
  besideTheHalt(kit, shed.x0 + w, end, st.lant === '#e8402a' ? '#c8343e' : '#2a5ab0');
  kit.taxi = TAXIS.has(id) ? [from + 20 + floor(20 * r()), rows.road0 + 2] : null;
  vAnimal(kit, id === 'miyajima_town' ? 'sparrow' : 'cat', from + 6, end - 6, 0.9, 'sit');
}

/** Its trees stand before whatever far town the village has. */
export const vstation = overLights(buildHalt);
