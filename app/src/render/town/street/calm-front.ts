// The light house front beside a town's landmark: paper doors, white plaster or a wide shop window, lit from inside by night. Before it the
// robot stands out at any hour, so nothing else is put there.
import { P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { beforeHouses } from '../details/lit';
import { roofBand } from '../landmarks';
import { type LeafCloud, leafClouds, leafTones } from '../pieces';
import { thatch } from '../villages/thatch';
import { curtain } from './cloths';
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

type Front = (kit: StreetKit, x0: number, w: number, wood: string) => void;

/** Light that is brightest in the middle of the wall and fades to its ends. */
function glowing(em: Ctx, x0: number, y: number, w: number, h: number, [edge, inner, core]: readonly string[]): void {
  R(em, x0, y, w, h, edge);
  R(em, x0 + 4, y + 1, w - 8, h - 3, inner);
  R(em, x0 + 11, y + 2, w - 22, h - 7, core);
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

const paperDoors: Front = ({ fx, emS: [em] }, x0, w, wood) => {
  const [top, left, wide] = [EAVES + 4, x0 + 3, w - 6];
  R(fx, x0, EAVES, w, 35, wood);
  R(fx, left, top, wide, 23, '#f8efdc');
  glowing(em, left, top, wide, 23, ['#f0b464', '#ffd08a', '#ffe2aa']);
  bambooShadow(fx, x0 + w - 15, top, '#eadfc8');
  bambooShadow(em, x0 + w - 15, top, '#f0bc74');
  for (let y = top + 7; y < top + 23; y += 8) {
    R(fx, left, y, wide, 1, '#ecdfc4');
    R(em, left, y, wide, 1, '#f4c480');
  }
  for (let k = 1; k < 3; k++) {
    const x = Math.round(left + (k * wide) / 3);
    R(fx, x, top, 1, 26, '#c8ac84');
    R(em, x, top, 1, 23, '#d89c58');
  }
  R(fx, left, top, wide, 1, '#d8c8a8');
  R(fx, left, top + 23, wide, 4, '#c09060');
  R(fx, left, top + 23, wide, 1, '#d8ac78');
  R(fx, x0 - 1, 197, w + 2, 3, '#a87a50');
  R(fx, x0 - 1, 197, w + 2, 1, '#cca070');
};

const plaster: Front = ({ fx, emS: [em] }, x0, w, wood) => {
  R(fx, x0, EAVES, w, 35, '#f2ede0');
  R(fx, x0, EAVES + 1, w, 2, '#d6cfc0');
  for (const x of [x0, x0 + w - 2]) R(fx, x, EAVES, 2, 35, wood);
  R(fx, x0, 192, w, 8, '#5e5e68');
  for (let x = x0 + 2; x < x0 + w; x += 8) {
    for (let k = 0; k < 6; k++) {
      P(fx, x + k, 193 + k, '#d8d6d0');
      P(fx, x + 7 - k, 193 + k, '#d8d6d0');
    }
  }
  R(fx, x0, 192, w, 1, '#e4e0d8');
  bambooShadow(fx, x0 + w - 16, EAVES + 4, '#e2dccc');
  glowing(em, x0 + 2, EAVES + 3, w - 4, 24, ['#c08c54', '#e6b678', '#f8d8a0']);
};

const window: Front = ({ fx, emS: [em] }, x0, w) => {
  const [left, wide] = [x0 + 3, w - 6];
  R(fx, x0, EAVES, w, 35, '#3e4650');
  R(fx, left, EAVES + 4, wide, 26, '#f6f1e2');
  glowing(em, left, EAVES + 4, wide, 26, ['#f6cc88', '#ffe2ae', '#fff0cc']);
  R(fx, left, EAVES + 4, wide, 1, '#d2ccba');
  for (let y = EAVES + 8; y < 194; y += 4) R(fx, left, y, wide, 1, '#eee8d6');
  for (let k = 1; k < 3; k++) {
    R(fx, Math.round(left + (k * wide) / 3), EAVES + 4, 1, 26, '#b8b4a8');
    R(em, Math.round(left + (k * wide) / 3), EAVES + 4, 1, 26, '#d8a868');
  }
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

/** A low white garden wall: over it the sky, and beside him the tree of the season. */
const gardenWall: Front = (kit, x0, w) => {
  const {
    fx,
    emS: [em],
    season,
    Sn,
  } = kit;
  const tree = x0 + w - 11;
  R(fx, tree, 166, 2, 14, '#5a4030');
  leafClouds(fx, tree, 165, IN_CROWN, tonesOf(season));
  R(fx, x0, 175, w, 25, EARTH[strSeed(kit.id) % EARTH.length]);
  R(fx, x0, 175, w, 1, '#d0c8b8');
  R(fx, x0, 195, w, 5, '#8a867c');
  for (let x = x0 + 3; x < x0 + w; x += 9) R(fx, x, 196, 1, 4, '#6e6a62');
  R(fx, x0, 195, w, 1, '#b4b0a6');
  glowing(em, x0, 176, w, 19, ['#a8804e', '#dcae74', '#f6d49c']);
  roofBand(fx, x0 + w / 2, 171, 4, w, w + 2, '#46505e', true);
  if (Sn.snow) R(fx, x0, 170, w, 2, '#ffffff');
};

/** What each town has there; without a curtain the season's branch hangs over the eaves. */
interface Look {
  front: Front;
  w: number;
  roof?: 'thatch' | 'tin' | 'awning';
  /** The colour of curtain or awning, and the curtain's mark. */
  cloth?: string;
  mark?: string;
}

const USUAL: Look = { front: paperDoors, w: 48 };
const LOOKS: Readonly<Record<string, Look | undefined>> = {
  harbor: { front: plaster, w: 52, roof: 'tin', cloth: '#2f6e8e', mark: 'circle' },
  onsen: { front: paperDoors, w: 54, cloth: '#2a3a6a', mark: 'yu' },
  kanazawa: { front: plaster, w: 46, cloth: '#9a3a30', mark: 'circle' },
  tokyo: { front: window, w: 50, roof: 'awning', cloth: '#c8343e' },
  kamakura: { front: paperDoors, w: 44 },
  hakone: { front: paperDoors, w: 52, cloth: '#5a3a7a', mark: 'yu' },
  kyoto: { front: paperDoors, w: 46, cloth: '#8a2a3a', mark: 'tea' },
  osaka: { front: window, w: 46, roof: 'awning', cloth: '#e8902a' },
  nara: { front: paperDoors, w: 54 },
  hiroshima: { front: window, w: 48, roof: 'awning', cloth: '#2f7e8e' },
  uji: { front: paperDoors, w: 50, cloth: '#3e6a2e', mark: 'tea' },
  ohara: { front: paperDoors, w: 50, roof: 'thatch' },
  kurama: { front: paperDoors, w: 46, cloth: '#b0302a' },
  miyama: { front: plaster, w: 52, roof: 'thatch' },
  ine: { front: plaster, w: 46, roof: 'tin', cloth: '#2a5a8a' },
  enoshima: { front: plaster, w: 54, roof: 'tin' },
  shirakawa: { front: plaster, w: 54, roof: 'thatch' },
  kawagoe: { front: plaster, w: 48, cloth: '#2a3a6a', mark: 'shop' },
  odawara: { front: plaster, w: 50 },
  miyajima_town: { front: paperDoors, w: 52, cloth: '#d9722b' },
  asuka: { front: paperDoors, w: 46, roof: 'thatch' },
};

/** Whatever stood, hung or shone in these columns is gone. */
function clear(kit: StreetKit, x0: number, w: number): void {
  kit.fx.clearRect(x0, 0, w, 200);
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
  const x0 = d.x0 + FROM_JOINT;
  const w = calm.length ? WALL : look.w;
  clear(kit, x0, w);
  if (calm.length) gardenWall(kit, x0, w, st.wood[0]);
  else {
    look.front(kit, x0, w, st.wood[0]);
    eaves(kit, x0, look, st.roofs[0]);
    if (look.cloth && look.roof !== 'awning') shopCurtain(kit, x0, w, look.cloth, look.mark);
    else if (!look.cloth) beforeHouses(kit, x0 - 8, x0 + 24, () => branch(fx, x0 - 1, EAVES - 1, kit.season));
    lantern(kit, x0 + w - 8, EAVES + 2);
  }
  calm.push([x0, x0 + w]);
  kit.sights.push([x0 - 2, x0 + w + 2]);
}
