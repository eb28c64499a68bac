// The landmark districts of the cities: the sight by which one knows the place, and what surrounds it.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { pine } from '../../scenery/trees';
import {
  bigGate,
  bigHall,
  buddha,
  kotoji,
  kzCastle,
  pagoda,
  torii,
  toriiRefl,
  waterRect,
  yukitsuri,
} from '../landmarks';
import { forestPal, hillSlices, toro } from '../pieces';
import { kanbanDraw } from './boards';
import { facadeRow } from './facades';
import { lightAround, mirrorGate } from './floodlight';
import { wtHill } from './hill';
import { inFront } from './kit';
import { lampOnWater } from './on-water';
import { drain, treesBack, walls, wtWater } from './precinct';
import { cedars } from './scenery';
import { lower, lowerOverWater, topOf, underSky } from './sight';
import type { DistrictBuilder, NameBoard, StreetKit } from './types';

/** The garden's first row. */
const LAWN = 186;

export const kanazawa: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx, season } = kit;
  const snow = season === 'winter';
  const woods = snow ? ['#d8e2ec', '#b8c6d6', '#eef4fa'] : forestPal(season);
  // A wooded hill as high as the strip would be one dark lump behind the white castle.
  yield* wtHill(bx, cx + 30, 70, Math.min(26, 174 - underSky(kit, () => 152)(0)), 178, woods, 1);
  // The garden's trees: without them the hill would float over the lawn, which begins lower than its foot.
  yield* hillSlices(bx, x0 - 10, x1 + 10, (x) => 175 + 2 * Math.sin(0.07 * x), 187, woods, 2);
  const down = lower(kit, 115);
  const castle = cx + (down ? 10 : 30);
  // Down at the lawn it stands in the street's own row; on its hill fog hides both alike.
  const foot = 160 + down;
  kzCastle(foot < LAWN - 1 ? bx : fx, castle, foot, 96, snow);
  R(fx, x0, LAWN, x1 - x0, 200 - LAWN, snow ? '#eef2f8' : '#6a8a4a');
  waterRect(fx, cx + 8, 194, 24, 4, '#5a8aa0');
  const [lx, ly] = kotoji(fx, cx - 6, 198, 22, snow);
  kit.lights.push([lx, ly, 6, '#ffc870']);
  // The castle's lamps light the lawn below its wall, and it lies in the pond.
  for (let i = 0; i < 14; i++) {
    const y = 191 + (i % 6);
    const half = 24 * Math.sqrt(1 - ((y - 194) / 4.5) ** 2) - 5;
    R(kit.emx, Math.round(cx + 6 + (2 * hash(1.7 * i) - 1) * half), y, 3 + (i % 3), 1, '#d8b888');
  }
  lightAround(kit, castle, 187, 60, 7);
  lightAround(kit, cx - 8, 197, 22, 6);
  // Where the castle stands behind the lawn itself, the great pine would hide it.
  yukitsuri(fx, down ? x1 - 20 : cx + 34, 198, 44, snow);
  yukitsuri(fx, x0 + 24, 198, 34, snow);
  kit.lm = [castle - 50, 115 + down, 100, 71 - down];
};

const WARES = ['#f8d040', '#f4f0e6', '#3a8ac0', '#f08a3a', '#e87aa8'];

/** The temple's shopping street, seen through the gate: stalls on both sides that grow smaller, and its hall at the end. */
function throughTheGate({ fx, emx }: StreetKit, cx: number, top: number): void {
  const half = 22;
  R(fx, cx - half, top, 2 * half, 200 - top, '#a8c4dc');
  R(fx, cx - half, 192, 2 * half, 8, '#c8bca8');
  R(fx, cx - 7, 186, 14, 6, '#a83a2e');
  for (let d = 0; d < 15; d++) {
    const roof = top + 5 + Math.round(0.5 * d);
    const foot = 198 - Math.round(0.45 * d);
    for (const x of [cx - half + d, cx + half - 1 - d]) {
      R(fx, x, roof, 1, 3, (d >> 1) % 2 ? '#f4ecdc' : '#d8342a');
      R(fx, x, roof + 3, 1, foot - roof - 3, '#6a3a28');
      R(fx, x, foot - 5, 1, 2, WARES[(d >> 1) % WARES.length]);
      R(fx, x, foot - 3, 1, 3, '#b0703c');
      R(emx, x, roof + 3, 1, foot - roof - 6, d % 5 ? '#f0a050' : '#fff0c0');
    }
  }
}

/** Rows of sky over the gate's roof. */
const OVER_GATE = 3;

export const tokyo: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  pagoda(kit.fx, cx + 50, 186, 186 - topOf(kit, 116), '#c8102e', '#3a3e4a');
  treesBack(kit, x0, x1, 2, kit.Sn.tree, 186);
  yield;
  walls(kit, x0, cx - 36, '#c8102e', '#3a3e4a');
  walls(kit, cx + 36, x1, '#c8102e', '#3a3e4a');
  const top = topOf(kit, 142) + (kit.vis ? OVER_GATE : 0);
  throughTheGate(kit, cx, top + 10);
  bigGate(kit, kit.fx, cx, 200, 70, 200 - top);
  kit.lm = [cx - 36, top - 1, 72, 201 - top];
};

export const kamakura: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx } = kit;
  const W = x1 - x0;
  // The woods part behind the statue: bronze would be lost among the leaves.
  const crest = (x: number) => 176 - 30 * Math.min(1, ((x - cx) / (0.36 * W)) ** 2) + 3 * Math.sin(0.1 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, crest), 182, forestPal(kit.season, '#2e5a3a'), 3);
  pine(bx, cx - 46, 182, 30, kit.Sn.snow);
  pine(bx, cx + 40, 182, 26, kit.Sn.snow);
  R(fx, x0, 184, W, 16, '#c8bca0');
  for (let i = 0; i < 30; i++) {
    P(fx, x0 + Math.floor(hash(2.7 * i) * W), 186 + Math.floor(hash(3.3 * i) * 12), '#b8ac8e');
  }
  walls(kit, x0, cx - 40, '#d8ccb0', '#4a5a5a');
  walls(kit, cx + 40, x1, '#d8ccb0', '#4a5a5a');
  const foot = 176 + lower(kit, 126, 18);
  const top = topOf(kit, 126);
  R(fx, cx - 34, foot + 2, 68, Math.min(6, 198 - foot), '#8a8478');
  R(fx, cx - 30, foot - 2, 60, 4, '#9a968c');
  buddha(fx, cx, foot, foot - top);
  for (const x of [cx - 31, cx + 31]) toro(kit, fx, x, 200, 14);
  kit.lights.push([cx, foot - 10, 17, '#d8c8a0']);
  kit.lm = [cx - 26, top, 52, foot + 2 - top];
};

/** By how many rows the lake lies lower, so that the mountain over it has room in a low strip. */
export const lakeDown = (kit: StreetKit): number => Math.round(0.35 * lowerOverWater(kit, 86, 49));

/** Inns on the lake's far shore: by night their windows lie on the water. */
function lakeInns({ bx, behind, Sn }: StreetKit, x0: number, x1: number, shore: number): void {
  for (let x = x0 + 8, i = 0; x < x1 - 16; x += 17 + Math.floor(14 * hash(x)), i++) {
    const [w, h] = [9 + 3 * (i % 3), 6 + 2 * (i % 2)];
    R(bx, x, shore - h, w, h, i % 2 ? '#e8dcc0' : '#8a5a3a');
    R(bx, x - 1, shore - h - 2, w + 2, 2, Sn.snow ? '#f4f8fc' : '#3a3a48');
    R(bx, x + 1, shore - h - 3, w - 2, 1, Sn.snow ? '#ffffff' : '#4a4a58');
    for (let pane = x + 1; pane < x + w - 1; pane += 3) {
      R(bx, pane, shore - h + 2, 2, 2, '#5a4a40');
      R(behind.emx, pane, shore - h + 2, 2, 2, '#ffd890');
    }
    lampOnWater(behind.emx, x + (w >> 1), shore + 1, shore + 12, '#f0b060', 4);
  }
}

export const hakone: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx } = kit;
  const down = lakeDown(kit);
  const quay = 192 + Math.min(4, Math.floor(down / 5));
  wtWater(kit, x0, x1, 166 + down, quay);
  yield* hillSlices(bx, x0 - 10, cx - 40, (x) => 140 + down + 4 * Math.sin(0.2 * x), 168 + down, cedars(kit), 4);
  lakeInns(kit, x0, x1, 166 + down);
  const gate = Math.min(184 + down, quay - 3);
  torii(fx, cx + 20, gate, 16, 18, '#c94c3c');
  toriiRefl(bx, cx + 20, gate + 1, 16, 5, '#c94c3c');
  mirrorGate(kit, cx + 20, gate, 24, 18, quay);
  R(fx, x0, quay, x1 - x0, 200 - quay, '#a8a49a');
  R(fx, x0, quay, x1 - x0, 1, '#c8c4bc');
  for (let x = x0; x < x1; x += 4) R(fx, x, quay - 4, 2, 4, '#8a8478');
  for (const x of [cx - 3, cx + 43]) toro(kit, fx, x, 200, 14);
  kit.boatsX.push([x0, x1, Math.min(180 + down, quay - 4)]);
  const top = topOf(kit, 86);
  kit.lm = [cx - 40, top, 100, 190 - top];
};

/** The giant sign over the canal, with its head about the row `y`; it glows in its own shape. */
function octopus(x: Ctx, cx: number, y: number, tone: (colour: string) => string): void {
  oval(x, cx, y, 12, 9, tone('#e8604a'));
  oval(x, cx - 3, y - 4, 5, 3, tone('#ff8a6a'));
  for (let i = 0; i < 5; i++) R(x, cx - 12 + 5 * i, y + 6, 3, 9, tone(i % 2 ? '#c8402a' : '#e8604a'));
  for (const eye of [cx - 4, cx + 4]) {
    oval(x, eye, y, 2, 2, '#ffffff');
    P(x, eye, y, '#1a1a24');
  }
}

/** On the water the shops' light lies broken and dim; the quay before it has none. */
function onTheWater(em: Ctx, x0: number, W: number): void {
  em.clearRect(x0, 194, W, 6);
  for (let y = 178; y < 194; y += 2) em.clearRect(x0, y, W, 1);
  em.globalCompositeOperation = 'destination-out';
  em.globalAlpha = 0.6;
  R(em, x0, 177, W, 17, '#000000');
  em.globalAlpha = 1;
  em.globalCompositeOperation = 'source-over';
}

/** Red and white paper lanterns along the quay's railing, and their light on the water. */
function lanternRow({ fx, emx }: StreetKit, x0: number, x1: number): void {
  for (let x = x0 + 5, i = 0; x < x1 - 4; x += 10, i++) {
    const [paper, light, glow] = i % 3 ? ['#e8402a', '#ff7a5a', '#ff8a4a'] : ['#f4ecd8', '#ffffff', '#fff0c0'];
    R(fx, x, 184, 4, 1, '#2a2226');
    R(fx, x - 1, 185, 6, 5, paper);
    R(fx, x, 185, 2, 5, light);
    R(fx, x, 190, 4, 1, '#2a2226');
    R(emx, x - 1, 185, 6, 5, glow);
    R(emx, x + 1, 186, 2, 3, '#fff2c8');
    for (let y = 179; y < 184; y += 2) R(emx, x - (y % 4), y, 5, 1, i % 3 ? '#a8502e' : '#a88a58');
  }
}

export const osaka: DistrictBuilder = function* (kit, { x0, x1, cx, st }) {
  const { fx } = kit;
  const W = x1 - x0;
  kit.canalX = [x0, x1, 177, 196];
  const boards: NameBoard[] = [];
  for (const _ of facadeRow(kit, x0, x1, 'neon', st, ['neon'])) {
    if (kit.kbLast) boards.push(kit.kbLast);
    yield;
  }
  fx.clearRect(x0, 177, W, 9);
  fx.clearRect(x0, 187, W, 7);
  for (const em of kit.emS) onTheWater(em, x0, W);
  // The canal would cut the shops' words in half, so they hang right above it.
  for (const [x, , w, board, ink, word] of boards) kanbanDraw(kit, fx, [x, 167, w, board, ink, word]);
  // As low as the canal allows: close up one still sees who hangs there.
  const down = lower(kit, 111);
  const head = 111 + Math.max(down, Math.min(41, Math.round(1.2 * down)));
  inFront(kit, cx - 13, cx + 14, () => octopus(fx, cx, head + 9, (colour) => colour));
  octopus(kit.emx, cx, head + 9, (colour) => lighter(colour, 0.28));
  // The far hills would stand before the water.
  drain(kit, x0, x1, 177, 196);
  R(fx, x0, 194, W, 6, '#6a6a72');
  R(fx, x0, 194, W, 1, '#8a8a92');
  R(fx, x0, 186, W, 1, '#3a3a42');
  for (let x = x0 + 2; x < x1; x += 10) R(fx, x, 186, 1, 8, '#3a3a42');
  lanternRow(kit, x0, x1);
  kit.lm = [cx - 16, head - 1, 32, 28];
};

/** The lawns of Nara, dry in the cold half of the year. */
export const lawn = (season: string): readonly string[] =>
  season === 'winter' || season === 'autumn' ? ['#b8a868', '#a8985a', '#c8b878'] : ['#8aa860', '#7a9852', '#9ab870'];

/** Rows of the golden horns on the great hall's ridge. */
const HORNS = 4;
/** How many times as wide as high the hall may become where it has little room. */
const FLAT = 3;

export const nara: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx, emx, season } = kit;
  const W = x1 - x0;
  const grass = lawn(season);
  const crest = (x: number) => 134 + 8 * Math.sin(0.03 * x + 2) + 3 * Math.sin(0.2 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, crest), 176, forestPal(season, '#24482e'), 4);
  const foot = 186 + lower(kit, 112, 10);
  const top = topOf(kit, 112);
  const room = foot - top - HORNS;
  const w = Math.min(132, W - 16, FLAT * room);
  const high = Math.round(Math.min(0.56 * w, room));
  bigHall(fx, cx, foot, w, high);
  const door = Math.round(0.2 * high);
  R(emx, Math.round(cx - 0.05 * w), foot - 2 - door, Math.round(0.1 * w), door - 1, '#ffcf80');
  kit.lights.push([cx, foot - 6, 18, '#ffcf80']);
  const lawnTop = foot - 3;
  R(fx, x0, lawnTop, W, 200 - lawnTop, grass[1]);
  for (let i = 0; i < W / 3; i++) {
    P(fx, x0 + Math.floor(hash(2.9 * i) * W), lawnTop + Math.floor(hash(1.3 * i) * (200 - lawnTop)), grass[i % 3]);
  }
  toro(kit, fx, x0 + 14, 200, 16);
  toro(kit, fx, x1 - 14, 200, 16);
  kit.deer = 7;
  kit.deerX = [x0 - 20, x1 + 60];
  kit.lm = [Math.round(cx - 0.42 * w), foot - high, Math.round(0.84 * w), high - 3];
};

/** The bay's horizon, the row where its quay begins, and the woods round it. */
const HORIZON = 154;
export const QUAY = 195;
const BAY = ['#3e6a5a', '#2e5a4a', '#4e7a6a'];

/** The rows on which pines stand on the left and the right bank, from the edge inwards. */
const PINES = [
  [165, 162],
  [172, 171],
  [180, 180],
];

/** Both banks of the bay, wider the nearer they come. */
function shores({ bx, Sn }: StreetKit, x0: number, x1: number): void {
  const [dark, light] = Sn.snow ? ['#b8c4d2', '#d8e2ec'] : ['#4e6a4a', '#5e7a52'];
  for (let y = HORIZON; y < 192; y++) {
    const s = (y - HORIZON) / (192 - HORIZON);
    const left = Math.round(6 + 22 * s * s);
    const right = Math.round(4 + 26 * s);
    R(bx, x0, y, left, 1, y % 3 ? dark : light);
    P(bx, x0 + left, y, '#c8c0a8');
    R(bx, x1 - right, y, right, 1, y % 3 ? dark : light);
    P(bx, x1 - right - 1, y, '#c8c0a8');
  }
  for (const [k, [left, right]] of PINES.entries()) {
    pine(bx, x0 + 6 + 7 * k, left, 14 + 3 * k, Sn.snow);
    pine(bx, x1 - 8 - 8 * k, right, 13 + 3 * k, Sn.snow);
  }
}

/** Hiroshima's bay with the gate that stands in the sea. */
export const p20Hiro: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx, behind } = kit;
  const W = x1 - x0;
  wtWater(kit, x0, x1, HORIZON, QUAY);
  // Headlands: beside the street's sky the bay would end as if cut.
  const woods = kit.Sn.snow ? forestPal('winter') : BAY;
  for (const end of [x0, x1]) yield* wtHill(bx, end, 32, 46, 200, woods, 5);
  yield* wtHill(bx, cx + 60, 70, 30, 168, woods, 3);
  shores(kit, x0, x1);
  behind.lights.push([cx, 160, 12, '#ff7a4a']);
  R(fx, x0, QUAY, W, 200 - QUAY, '#c8bca0');
  R(fx, x0, QUAY, W, 1, '#e4dccc');
  oval(fx, cx + 30, 176, 2, 3, '#e8c890');
  R(fx, cx + 29, 180, 3, 20, '#c8a060');
  kit.boatsX.push([x0 + 24, x1 - 30, 170]);
  kit.lm = [cx - 20, 146, 40, 40];
};
