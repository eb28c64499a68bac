// The districts of water, trees, temples and walls.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { house, pine } from '../../scenery/trees';
import { wCedar } from '../../scenery/woods';
import { castle, pagoda, roofBand } from '../landmarks';
import { forestPal, hillSlices, sakuraOrMomiji, toro } from '../pieces';
import { JOINT } from '../wide/layout';
import { wtHill } from './hill';
import { treesBack, walls, wtWater } from './precinct';
import { pick } from './rows';
import { inView, lower, lowered, topOf, underSky, upFront } from './sight';
import type { DistrictBuilder, DistrictSpan, StreetKit } from './types';

/** A lit pane on the far bank, and its light in broken rows on the water. */
function paperWindow({ bx, behind }: StreetKit, x: number): void {
  R(bx, x, 158, 5, 4, '#f2ead6');
  R(bx, x + 2, 158, 1, 4, '#8a6a4a');
  for (const half of [x, x + 3]) R(behind.emx, half, 158, 2, 4, '#ffd8a0');
  for (const y of [169, 171, 174]) R(behind.emx, x + (y % 2), y, 4, 1, '#a87a40');
}

/** The far bank: a verge of grass over stones, and small houses on it. */
function farBank(kit: StreetKit, { x0, x1, st }: DistrictSpan): void {
  const { bx, Sn, r } = kit;
  const [verge, stones] = Sn.snow ? ['#e8eef6', '#c8d0d8'] : [Sn.grassD, '#8a867c'];
  const shaded = darker(stones, 0.12);
  for (let x = x0; x < x1; x++) {
    const y = 155 + Math.round(0.8 * Math.sin(0.05 * x));
    R(bx, x, y, 1, 3, verge);
    R(bx, x, y + 3, 1, 165 - y, Math.floor(x / 4) % 3 ? stones : shaded);
  }
  R(bx, x0, 167, x1 - x0, 1, darker(stones, 0.3));
  for (let x = x0; x < x1; ) {
    const w = 18 + Math.floor(r() * 10);
    const [wall, roof] = [pick(r, st.walls), pick(r, st.roofs)];
    if (x + w <= x1) {
      house(bx, x, 156, w, 10, wall, roof);
      for (const pane of [x + 3, x + w - 8]) paperWindow(kit, pane);
    }
    x += 36 + Math.floor(r() * 20);
  }
}

export const WILLOW: Readonly<Record<string, string | undefined>> = { winter: '#a8b4a0', autumn: '#b8a84a' };

function willow({ bx, season }: StreetKit, x: number): void {
  R(bx, x, 150, 1, 18, '#5a4030');
  const leaves = WILLOW[season] ?? '#6aa048';
  for (let k = 0; k < 9; k++) line(bx, x, 150, x - 6 + 1.5 * k, 160 + 3 * (k % 3), leaves);
}

/** The paved bank on the street's side, with its railing. */
export function bank({ fx }: StreetKit, x0: number, x1: number): void {
  R(fx, x0, 192, x1 - x0, 8, '#a8a49a');
  R(fx, x0, 192, x1 - x0, 1, '#c8c4bc');
  for (let x = x0; x < x1; x += 4) R(fx, x, 188, 2, 4, '#8a8478');
  R(fx, x0, 187, x1 - x0, 1, '#b8b4ac');
}

export const river: DistrictBuilder = function* (kit, span) {
  const { r } = kit;
  const { x0, x1 } = span;
  // In a low strip the far bank lies nearer: one would see its walls without their roofs, and pale.
  const down = lower(kit, 149, 12);
  const far = down ? upFront(kit) : kit;
  wtWater(kit, x0, x1, 168 + down, 196);
  lowered(kit, down, () => farBank(far, span));
  if (kit.id === 'onsen') kit.steam.push([x0 + 30, 184], [x1 - 34, 184]);
  yield;
  // Bank and water would end in the air, but for where the street is cut and a house of the scene hides their end.
  const gone = kit.cut ? kit.dis.find(({ lm }) => lm) : undefined;
  const ends = [x0, x1].filter((end) => !gone || end < gone.x0 - JOINT || end > gone.x1 + JOINT);
  for (const end of ends) yield* wtHill(kit.bx, end, 28, 62, 200, forestPal(kit.season), 5);
  lowered(kit, down, () => {
    for (let x = x0 + 14; x < x1 - 6; x += 48) willow(far, x + Math.floor(r() * 10));
  });
  bank(kit, x0, x1);
  if (r() < 0.7) kit.boatsX.push([x0, x1, 186]);
};

export const beach: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { fx, r } = kit;
  wtWater(kit, x0, x1, 160, 192);
  for (let x = x0; x < x1; x++) {
    const top = 186 + Math.round(2 * Math.sin(0.07 * x));
    R(fx, x, top, 1, 200 - top, '#e8d8b0');
    if (hash(2.3 * x) < 0.15) P(fx, x, top + 3 + Math.floor(hash(x) * 8), '#c8b890');
  }
  yield;
  for (let x = x0 + 20; x < x1 - 10; x += 70) {
    R(fx, x, 178, 1, 12, '#8a6a4a');
    oval(fx, x, 177, 6, 2, pick(r, ['#c8343e', '#2f6e8e', '#e8c040']));
  }
  for (let x = x0 + 40; x < x1 - 10; x += 90) {
    R(fx, x, 181, 2, 6, '#f4f0e6');
    R(fx, x + 3, 183, 2, 4, '#7fa7d9');
  }
  kit.boatsX.push([x0, x1, 172]);
};

export const pagodaPrecinct: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, fx, season } = kit;
  const cx = Math.round((x0 + x1) / 2);
  const crest = (x: number) => 150 + 8 * Math.sin(0.05 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, crest), 200, forestPal(season, '#2e5a3a'), 4);
  const [high, wood] = kit.id === 'hiroshima' ? [64, '#e0452b'] : [76, '#3a2a22'];
  pagoda(bx, cx, 186, 186 - topOf(kit, 186 - high), wood, '#4a4a54');
  if (season === 'spring' || season === 'autumn') {
    for (let j = 0; j < 3; j++) sakuraOrMomiji(bx, x0 + 16 + (j * (x1 - x0 - 30)) / 2, 168, 10, season, 3 + j);
  }
  walls(kit, x0, cx - 26, '#e6d9b8', '#4a4a54', true);
  walls(kit, cx + 26, x1, '#e6d9b8', '#4a4a54', true);
  toro(kit, fx, cx - 18, 200, 14);
  toro(kit, fx, cx + 18, 200, 14);
};

export const castlePrecinct: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, fx, Sn } = kit;
  const cx = Math.round((x0 + x1) / 2);
  const crest = (x: number) => 150 + 30 * ((x - cx) / (0.6 * (x1 - x0))) ** 2;
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, crest), 200, forestPal(kit.season, '#2e5a3a'), 2);
  // In a low strip it stands on the near side of its hill, whole.
  const foot = 160 + lower(kit, 95, 28);
  castle(bx, cx, foot, foot - 5 - topOf(kit, 95), '#f4f2ec', '#3e8e7e', '#e8c040', '#9a948a');
  R(fx, x0, 190, x1 - x0, 10, '#8a8478');
  for (let x = x0; x < x1; x += 6) {
    R(fx, x, Math.round(190 + 3 * ((x / 6) % 2)), Math.min(5, x1 - x), 2, '#a8a49a');
  }
  treesBack(kit, x0, x1, 3, Sn.tree, 190);
};

/** Cedar hills, here and around the lake. */
export const cedars = ({ Sn }: StreetKit): readonly string[] =>
  Sn.snow ? ['#2a4a3e', '#d8e2ec', '#1e3e30'] : ['#24483a', '#2e5e4e', '#1e3e30'];

/** In a row they leave each other room. */
export const SLIM = 0.6;

export const forest: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, fx, r, Sn } = kit;
  const crest = (x: number) => 138 + 10 * Math.sin(0.04 * x) + 5 * Math.sin(0.2 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, crest), 200, cedars(kit), 9);
  for (let x = x0 + 6; x < x1; ) {
    wCedar(fx, x, 200, inView(kit, 46 + Math.floor(r() * 24)), Sn, SLIM);
    x += 9 + Math.floor(r() * 8);
  }
  for (let x = x0 + 30; x < x1 - 10; x += 80) toro(kit, fx, x, 200, 14);
};

/** A gate in a samurai house's wall, a pine behind it. */
function wallGate({ bx, fx }: StreetKit, gx: number): void {
  R(fx, gx, 168, 20, 32, '#4a3426');
  roofBand(fx, gx + 10, 162, 6, 14, 26, '#3a4650');
  R(fx, gx + 3, 176, 14, 24, '#2a1e18');
  R(fx, gx + 9, 176, 2, 24, '#5a4030');
  pine(bx, gx + 30, 176, 26);
}

export const samurai: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { fx, r } = kit;
  treesBack(kit, x0, x1, 3, forestPal(kit.season, '#2e5a3a'), 176);
  for (let x = x0; x < x1 - 20; ) {
    const w = Math.min(x1 - x, 50 + Math.floor(r() * 30));
    walls(kit, x, x + w, '#c8a868', '#3a4650');
    for (let k = x; k < x + w; k += 3) R(fx, k, 190, Math.min(2, x + w - k), 10, '#5a4030');
    wallGate(kit, x + 10 + Math.floor(r() * (w - 30)));
    x += w + 2;
    yield;
  }
};
