// The light house front beside a town's landmark: paper doors, white plaster or a shop's shutter, lit by night. At its left one sees who is at
// home; before the quiet rest the robot stands out at any hour, so nothing else is put there.
import { clamp, mix } from '../../../art/kit';
import { ell, line, map, P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { beforeHouses } from '../details/lit';
import { roofBand } from '../landmarks';
import { type LeafCloud, leafClouds, leafTones } from '../pieces';
import { thatch } from '../villages/thatch';
import { curtain } from './cloths';
import { type DoorScene, doorScenes, paintScene, paintShadow, SCENE, type SceneId } from './door-scenes';
import { lampOver } from './floodlight';
import { unlit } from './kit';
import { strSeed } from './rows';
import type { LayoutDistrict, StreetKit, StreetStyle } from './types';

/** Columns of the garden wall. */
const WALL = 48;
/** Narrower districts need all their room for stalls. */
const NARROWEST = 84;
/** Columns from the district's end, where its ground runs into the next one's. */
const FROM_JOINT = 11;
const EAVES = 165;

type Front = (kit: StreetKit, x0: number, w: number, wood: string, scene: DoorScene) => void;
type Box = readonly [x: number, y: number, w: number, h: number];

/** Rings so fine that one sees none. */
const RINGS = 14;

/** Soft light on a wall: from the first tone, about a point at these shares of its width and height, to the last at its far corners. */
function glowing(em: Ctx, [x0, y0, w, h]: Box, [u, v]: readonly [number, number], tones: readonly string[]): void {
  const [cx, cy] = [x0 + u * w, y0 + v * h];
  const rings = Array.from({ length: RINGS + 1 }, (_, i) => {
    const at = (i / RINGS) * (tones.length - 1);
    return mix(tones[Math.floor(at)], tones[Math.ceil(at)], at % 1);
  });
  for (let y = y0; y < y0 + h; y++) {
    for (let x = x0; x < x0 + w; x++) {
      const far = Math.hypot((x - cx) / (0.72 * w), (y - cy) / (1.1 * h));
      P(em, x, y, rings[Math.round(clamp(far, 0, 1) * RINGS)]);
    }
  }
}

/** Leaves before or behind the paper throw their shadow on it. */
function bambooShadow(ctx: Ctx, x: number, y: number, colour: string): void {
  for (const [dx, lean] of [
    [0, 0.12],
    [7, -0.1],
  ]) {
    for (let k = 0; k < 24; k++) P(ctx, Math.round(x + dx + lean * k), y + 23 - k, colour);
    for (let k = 3; k < 22; k += 5) {
      const at = Math.round(x + dx + lean * (24 - k));
      const way = (k + dx) % 2 ? 1 : -1;
      for (let leaf = 1; leaf < 5; leaf++) P(ctx, at + way * leaf, y + k + (leaf >> 1), colour);
    }
  }
}

/** Columns of the open door with its posts, and where it stands in the front. */
const DOOR = SCENE.w + 4;
const FROM_CORNER = 3;

/** By day one looks in: the room is light, so that whoever sits there stands out. */
function openDoor(ctx: Ctx, [x, y, w, h]: Box, wood: string, scene: DoorScene): void {
  R(ctx, x, y, w, h, darker(wood, 0.2));
  R(ctx, x + 1, y + 1, w - 2, h - 1, '#d2a468');
  R(ctx, x + 1, y + 1, w - 2, 3, '#a87a4a');
  R(ctx, x + 1, y + 1, 1, h - 1, '#b4864f');
  R(ctx, x + 1, y + h - 3, w - 2, 3, '#b8b070');
  paintScene(ctx, scene, x + 2, y + h);
}

const PAPER = ['#fff0c0', '#ffe4a8', '#ffd48c', '#f8bc6c', '#e49a50', '#c87c40'];

const paperDoors: Front = ({ fx, emS: [em] }, x0, w, wood, scene) => {
  const [top, left, wide] = [EAVES + 4, x0 + FROM_CORNER, w - 6];
  R(fx, x0, EAVES, w, 35, wood);
  R(fx, left, top, wide, 23, '#f4e8d0');
  glowing(em, [left, top, wide, 23], [0.42, 0.5], PAPER);
  bambooShadow(fx, x0 + w - 15, top, '#e2d4b8');
  for (let y = top + 7; y < top + 23; y += 8) {
    R(fx, left, y, wide, 1, '#e6d6b8');
    em.globalAlpha = 0.3;
    R(em, left, y, wide, 1, '#b87838');
    em.globalAlpha = 1;
  }
  paintShadow(em, scene, left + 2, top + 23);
  openDoor(fx, [left, top, DOOR, 23], wood, scene);
  for (const x of [left + DOOR, Math.round((left + DOOR + x0 + w - 3) / 2)]) {
    R(fx, x, top, 1, 26, '#b89468');
    R(em, x, top, 1, 23, '#c88848');
  }
  R(fx, left + DOOR, top, wide - DOOR, 1, '#cbb890');
  R(fx, left, top + 23, wide, 4, '#c09060');
  R(fx, left, top + 23, wide, 1, '#d8ac78');
  R(fx, x0 - 1, 197, w + 2, 3, '#a87a50');
  R(fx, x0 - 1, 197, w + 2, 1, '#cca070');
};

const ON_PLASTER = ['#f4d49c', '#e6bc80', '#cc9a62', '#a87a50', '#806048', '#5c4a48'];

const plaster: Front = ({ fx, emS: [em] }, x0, w, wood, scene) => {
  const [top, left] = [EAVES + 4, x0 + FROM_CORNER];
  R(fx, x0, EAVES, w, 35, '#eee6d4');
  R(fx, x0, EAVES + 1, w, 2, '#cfc6b4');
  for (const x of [x0, x0 + w - 2]) R(fx, x, EAVES, 2, 35, wood);
  R(fx, x0, 192, w, 8, '#5e5e68');
  for (let x = x0 + 2; x < x0 + w; x += 8) {
    for (let k = 0; k < 6; k++) {
      P(fx, x + k, 193 + k, '#d8d6d0');
      P(fx, x + 7 - k, 193 + k, '#d8d6d0');
    }
  }
  R(fx, x0, 192, w, 1, '#e4e0d8');
  bambooShadow(fx, x0 + w - 16, EAVES + 4, '#dcd2bc');
  glowing(em, [x0 + 2, EAVES + 3, w - 4, 24], [0.72, 0.4], ON_PLASTER);
  const door: Box = [left, top, DOOR, 24];
  openDoor(fx, door, wood, scene);
  R(em, ...door, darker(wood, 0.3));
  glowing(em, [left + 1, top + 1, DOOR - 2, 22], [0.5, 0.5], PAPER);
  paintShadow(em, scene, left + 2, top + 23);
};

/** A shop whose shutter is still half down. */
const shop: Front = ({ fx, emS: [em] }, x0, w, wood, scene) => {
  const [left, wide] = [x0 + FROM_CORNER, w - 6];
  R(fx, x0, EAVES, w, 35, '#3e4650');
  R(fx, left, EAVES + 4, wide, 26, '#e8e2d0');
  glowing(em, [left, EAVES + 4, wide, 26], [0.3, 0.6], PAPER);
  for (let y = EAVES + 7; y < 194; y += 3) {
    R(fx, left, y, wide, 1, '#d6cfba');
    em.globalAlpha = 0.25;
    R(em, left, y, wide, 1, '#b87838');
    em.globalAlpha = 1;
  }
  openDoor(fx, [left, EAVES + 4, DOOR, 27], wood, scene);
  R(em, left, EAVES + 4, DOOR, 27, '#5a4030');
  glowing(em, [left + 1, EAVES + 5, DOOR - 2, 26], [0.5, 0.3], PAPER);
  paintScene(em, scene, left + 2, 196);
  R(fx, x0, 196, w, 4, '#6a727c');
  R(fx, x0, 196, w, 1, '#98a0a8');
};

/** A pine's, with a little snow. */
const IN_SNOW = ['#3a5a4a', '#e8f0f8', '#ffffff'] as const;
const tonesOf = (season: SeasonId) => (season === 'winter' ? IN_SNOW : leafTones(season));

const ON_BRANCH: readonly LeafCloud[] = [
  [-1, -1, 6, 3],
  [7, 1, 5, 2],
  [13, 5, 4, 2],
  [3, 5, 3, 1],
];

function branch(ctx: Ctx, x: number, y: number, season: SeasonId): void {
  for (let k = 0; k < 15; k++) P(ctx, x + k, y + Math.round(k * 0.4), '#5a3e2e');
  leafClouds(ctx, x, y, ON_BRANCH, tonesOf(season));
}

/** A large red lantern at the corner. */
function lantern({ fx, emS: [em], lanterns }: StreetKit, x: number, y: number): void {
  R(fx, x + 1, y, 5, 1, '#2a2226');
  R(em, x + 1, y, 5, 1, '#4a2a22');
  R(fx, x, y + 1, 7, 8, '#d8342a');
  R(fx, x + 1, y + 1, 3, 8, '#f05a40');
  R(fx, x + 2, y + 3, 3, 4, '#fff0d8');
  R(em, x, y + 1, 7, 8, '#ff6a38');
  R(em, x + 1, y + 2, 5, 6, '#ff9a50');
  R(em, x + 2, y + 3, 3, 4, '#fff2c8');
  R(fx, x + 1, y + 9, 5, 1, '#2a2226');
  lanterns.push([x + 3, y + 5, '#ff8a3a']);
}

const IN_CROWN: readonly LeafCloud[] = [
  [7, 2, 7, 4],
  [-8, 1, 7, 4],
  [0, -4, 9, 6],
];

const EARTH = ['#f4efe2', '#ecd8b0', '#f0e6d4'];

/** Half the width of each row of the parasol, from its tip. */
const PARASOL = [1, 4, 7, 9, 11, 12, 13];

/** A red parasol over a bench: tea is served here, and the cat has the bench. */
function teaBench(ctx: Ctx, x: number, foot: number): void {
  const cx = x + 13;
  const top = foot - 31;
  R(ctx, cx, top - 2, 1, foot - top + 2, '#4a3226');
  PARASOL.forEach((half, row) => {
    for (let dx = -half; dx <= half; dx++) {
      const rib = Math.round((4 * dx) / half);
      P(ctx, cx + dx, top + row, row === 5 ? '#fff0dc' : rib % 2 ? '#c42a26' : '#ea4a38');
    }
  });
  for (let dx = -12; dx <= 12; dx += 4) P(ctx, cx + dx, top + PARASOL.length, '#a82420');
  R(ctx, x + 2, foot - 8, 21, 4, '#d8342a');
  R(ctx, x + 2, foot - 8, 21, 1, '#f46a50');
  for (const leg of [x + 4, x + 20]) R(ctx, leg, foot - 4, 2, 4, '#5a3a26');
  map(ctx, SLEEPS, { C: '#f0963a', D: '#c8702a', W: '#fff4e4' }, x + 3, foot - 13);
}
const SLEEPS = ['.C.C.....', '.CCC.CCC.', 'CCCCCCDCC', 'CWCCDCCCC', '.WWCCCCCW'];

/** Somebody's bicycle; `wall` shows between its spokes. */
function bicycle(ctx: Ctx, x: number, foot: number, wall: string): void {
  for (const hub of [x + 4, x + 17]) {
    ell(ctx, hub, foot - 5, 4, 4, '#26262c');
    ell(ctx, hub, foot - 5, 3, 3, wall);
    P(ctx, hub, foot - 5, '#5a5a64');
  }
  for (const [x0, y0, x1, y1] of FRAME) line(ctx, x + x0, foot - y0, x + x1, foot - y1, '#d8342a');
  R(ctx, x + 5, foot - 14, 5, 2, '#3a2a22');
  R(ctx, x + 13, foot - 15, 4, 1, '#5a5a64');
  R(ctx, x + 16, foot - 13, 6, 5, '#b8844e');
  R(ctx, x + 16, foot - 13, 6, 1, '#e0b070');
}
const FRAME = [
  [4, 5, 10, 5],
  [4, 5, 7, 11],
  [7, 12, 10, 5],
  [7, 11, 14, 11],
  [10, 5, 15, 11],
  [15, 14, 17, 5],
] as const;

/** A low white garden wall: over it the sky, beside him the tree of the season, and what somebody has leant against it, under a lamp. */
const gardenWall = (kit: StreetKit, x0: number, w: number, st: StreetStyle): void => {
  const {
    fx,
    emS: [em],
    season,
    Sn,
  } = kit;
  const tree = x0 + w - 11;
  R(fx, tree, 166, 2, 14, '#5a4030');
  leafClouds(fx, tree, 165, IN_CROWN, tonesOf(season));
  const seed = strSeed(kit.id);
  const wall = EARTH[seed % EARTH.length];
  R(fx, x0, 175, w, 25, wall);
  R(fx, x0, 175, w, 2, darker(wall, 0.16));
  R(fx, x0, 195, w, 5, '#8a867c');
  for (let x = x0 + 3; x < x0 + w; x += 9) R(fx, x, 196, 1, 4, '#6e6a62');
  R(fx, x0, 195, w, 1, '#b4b0a6');
  glowing(em, [x0, 176, w, 19], [0.4, 0.3], ON_PLASTER);
  roofBand(fx, x0 + w / 2, 171, 4, w, w + 2, '#46505e', true);
  if (Sn.snow) R(fx, x0, 170, w, 2, '#ffffff');
  for (const ctx of [fx, em]) {
    if (st.wires) bicycle(ctx, x0 + 2, 200, ctx === fx ? wall : ON_PLASTER[1]);
    else teaBench(ctx, x0 - 1, 200);
  }
};

/** What each town has there; without a curtain the season's branch hangs over the eaves. */
interface Look {
  front: Front;
  scene: SceneId;
  w: number;
  /** Columns from the district's end, where its joint needs more of them. */
  from?: number;
  roof?: 'thatch' | 'tin' | 'awning';
  /** The colour of curtain or awning, and the curtain's mark. */
  cloth?: string;
  mark?: string;
}

const USUAL: Look = { front: paperDoors, scene: 'tea', w: 48 };
const LOOKS: Readonly<Record<string, Look | undefined>> = {
  harbor: { front: plaster, scene: 'fishmonger', w: 52, roof: 'tin', cloth: '#2f6e8e', mark: 'circle' },
  onsen: { front: paperDoors, scene: 'bather', w: 54, cloth: '#2a3a6a', mark: 'yu' },
  kanazawa: { front: plaster, scene: 'shamisen', w: 46, cloth: '#9a3a30', mark: 'circle' },
  tokyo: { front: shop, scene: 'florist', w: 50, roof: 'awning', cloth: '#c8343e' },
  kamakura: { front: paperDoors, scene: 'cat', w: 44 },
  hakone: { front: paperDoors, scene: 'bather', w: 52, cloth: '#5a3a7a', mark: 'yu' },
  kyoto: { front: paperDoors, scene: 'shamisen', w: 46, from: 26, cloth: '#8a2a3a', mark: 'tea' },
  osaka: { front: shop, scene: 'luckyCat', w: 46, roof: 'awning', cloth: '#e8902a' },
  nara: { front: paperDoors, scene: 'tea', w: 54 },
  hiroshima: { front: shop, scene: 'cook', w: 48, roof: 'awning', cloth: '#2f7e8e' },
  uji: { front: paperDoors, scene: 'tea', w: 50, cloth: '#3e6a2e', mark: 'tea' },
  ohara: { front: paperDoors, scene: 'hearth', w: 50, roof: 'thatch' },
  kurama: { front: paperDoors, scene: 'cat', w: 46, cloth: '#b0302a' },
  miyama: { front: plaster, scene: 'hearth', w: 52, roof: 'thatch' },
  ine: { front: plaster, scene: 'fishmonger', w: 46, roof: 'tin', cloth: '#2a5a8a' },
  enoshima: { front: plaster, scene: 'fishmonger', w: 54, roof: 'tin' },
  shirakawa: { front: plaster, scene: 'hearth', w: 54, roof: 'thatch' },
  kawagoe: { front: plaster, scene: 'lanternMaker', w: 48, cloth: '#2a3a6a', mark: 'shop' },
  odawara: { front: plaster, scene: 'lanternMaker', w: 50 },
  miyajima_town: { front: paperDoors, scene: 'cat', w: 52, cloth: '#d9722b' },
  asuka: { front: paperDoors, scene: 'tea', w: 46, roof: 'thatch' },
};

/** Whatever stood, hung or shone in these columns is gone; the trees of a park rise behind the wall instead of being cut beside it. */
function clear(kit: StreetKit, x0: number, w: number, inPark: boolean): void {
  if (!inPark) kit.fx.clearRect(x0, 0, w, 200);
  unlit(kit, x0, 0, w, 200);
  const lists: readonly (readonly [number, ...unknown[]])[][] = [
    kit.steam,
    kit.traders,
    kit.cats,
    kit.swing,
    kit.lights,
    kit.lanterns,
    kit.neon,
    kit.blink,
    kit.nor21,
    kit.lau21,
    kit.smk21,
    kit.vane21,
    kit.nobori,
    kit.vend,
  ];
  for (const list of lists) {
    const left = list.filter(([x]) => x < x0 - 6 || x > x0 + w + 3);
    list.length = 0;
    list.push(...left);
  }
}

const TIN = ['#2a4a6a', '#3a6a8a', '#5a8aaa', '#1e3a5a'] as const;

function awning({ fx, emS: [em] }: StreetKit, x0: number, w: number, cloth: string): void {
  R(fx, x0 - 1, EAVES - 7, w + 2, 7, '#d8d4ca');
  R(fx, x0 - 1, EAVES - 7, w + 2, 1, '#f2f0ea');
  for (let x = x0 - 2; x < x0 + w + 2; x += 4) {
    R(fx, x, EAVES - 1, Math.min(4, x0 + w + 2 - x), 5, (x - x0 + 2) % 8 ? '#f6f2e8' : cloth);
    P(fx, x + 1, EAVES + 4, (x - x0 + 2) % 8 ? '#f6f2e8' : cloth);
  }
  em.clearRect(x0 - 2, EAVES - 1, w + 4, 6);
}

function eaves(kit: StreetKit, x0: number, { w, roof, cloth }: Look, tiles: string): void {
  const { fx, Sn } = kit;
  const cx = x0 + w / 2;
  if (roof === 'thatch') {
    thatch(kit, fx, cx, EAVES + 1, w + 8, 13, 'kaya');
    return;
  }
  if (roof === 'awning') awning(kit, x0, w, cloth ?? tiles);
  else if (roof === 'tin') stn.roof(fx, cx, EAVES - 7, 7, w - 8, w + 6, TIN, 'tin');
  else roofBand(fx, cx, EAVES - 7, 7, w - 10, w + 4, tiles);
  if (roof !== 'awning') R(fx, x0, EAVES, w, 1, darker(tiles, 0.45));
  if (!Sn.snow) return;
  R(fx, x0 + 5, EAVES - 8, w - 10, 2, '#ffffff');
  R(fx, x0 + 3, EAVES - 6, w - 6, 2, '#e6eef8');
}

/** Between the wall's left end and the lantern; the light behind it shows its colour. */
function shopCurtain(kit: StreetKit, x0: number, w: number, cloth: string, mark?: string): void {
  const { fx, emS } = kit;
  const [left, wide, high] = [x0 + 3, w - 14, 7];
  curtain(kit, fx, left, EAVES + 3, wide, high, cloth, mark);
  for (const em of emS) em.clearRect(left - 1, EAVES + 2, wide + 2, high + 1);
  lampOver(kit, left, EAVES + 3, wide, high);
}

/** Columns that bicycle and tea bench take. */
const BENCH = 25;
const MOST = 2;
const BUILT = new Set(['shops', 'homes', 'onsen']);

/** In the first two districts after the landmark that have houses; where there are none, a house stands alone in the last district. */
export function calmFront(kit: StreetKit, d: LayoutDistrict, st: StreetStyle): void {
  const { calm, fx, dis } = kit;
  const alone = d === dis.findLast(({ lm }) => !lm) && !dis.some(({ type, lm }) => !lm && BUILT.has(type));
  // Beyond a city's last shops a garden wall stands in the park.
  const last = !st.vil && !dis.slice(dis.indexOf(d)).some(({ type }) => BUILT.has(type));
  const suits = alone || BUILT.has(d.type) || (calm.length === 1 && last && d.type === 'park');
  if (calm.length >= MOST || d.lm || !suits || d.x1 - d.x0 < NARROWEST) return;
  const look = LOOKS[kit.id] ?? USUAL;
  const x0 = d.x0 + (calm.length ? FROM_JOINT : (look.from ?? FROM_JOINT));
  const w = calm.length ? WALL : look.w;
  clear(kit, x0, w, d.type === 'park');
  if (calm.length) gardenWall(kit, x0, w, st);
  else {
    look.front(kit, x0, w, st.wood[0], doorScenes[look.scene]);
    eaves(kit, x0, look, st.roofs[0]);
    if (look.cloth && look.roof !== 'awning') shopCurtain(kit, x0, w, look.cloth, look.mark);
    else if (!look.cloth) beforeHouses(kit, x0 - 8, x0 + 24, () => branch(fx, x0 - 1, EAVES - 1, kit.season));
    lantern(kit, x0 + w - 8, EAVES + 2);
  }
  calm.push([x0, x0 + w, x0 + (calm.length ? BENCH : FROM_CORNER + DOOR)]);
  kit.sights.push([x0 - 2, x0 + w + 2]);
}
