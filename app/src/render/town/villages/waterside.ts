// The landmarks by the water: Uji's Phoenix Hall beyond its long bridge, Miyama's thatched village across the river, Ine's bay of
// boathouses, the island of Enoshima.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { trunkTree } from '../../scenery/trees';
import { roofBand, torii } from '../landmarks';
import { forestPal, gardenTree } from '../pieces';
import { wtHill } from '../street/hill';
import { unlit } from '../street/kit';
import { lampOnWater } from '../street/on-water';
import { wtWater } from '../street/precinct';
import { WILLOW } from '../street/scenery';
import { belowSky, lower, lowered, lowerOverWater, showsWater, topOf, upFront } from '../street/sight';
import type { DistrictBuilder, DistrictSpan, StreetKit } from '../street/types';
import { funayaRow } from './boathouses';
import { hill } from './farms';
import { shoji } from './houses';
import { quayside } from './quay';
import { course, vAnimal } from './seasons';
import { thatch } from './thatch';

const { floor, max, min, round, sin } = Math;

const VERMILION = '#c8402a';
const WHITE = '#f0eadc';
const TILES = '#3a3a44';
const GOLD = '#d4af37';

const bankColour = ({ Sn }: StreetKit) => (Sn.snow ? '#e8eef6' : Sn.grassD || '#5a7a44');

/** A corridor with a little tower at its outer end. */
function wing({ bx }: StreetKit, wx: number, tx: number): void {
  R(bx, wx, 160, 28, 6, WHITE);
  for (let x = wx; x <= wx + 28; x += 4) R(bx, x, 160, 1, 6, VERMILION);
  R(bx, wx, 163, 28, 1, VERMILION);
  roofBand(bx, wx + 14, 157, 3, 26, 32, TILES, true);
  R(bx, tx, 154, 6, 12, WHITE);
  for (const edge of [tx, tx + 5]) R(bx, edge, 154, 1, 12, VERMILION);
  roofBand(bx, tx + 3, 151, 3, 3, 10, TILES);
  roofBand(bx, tx + 3, 146, 3, 1, 7, TILES);
  // The upper roof sits on its own short storey.
  R(bx, tx + 2, 149, 2, 2, WHITE);
  P(bx, tx + 3, 145, GOLD);
}

function phoenixHall(kit: StreetKit, hx: number): void {
  const { bx, behind } = kit;
  wing(kit, hx - 40, hx - 42);
  wing(kit, hx + 12, hx + 36);
  R(bx, hx - 12, 152, 24, 14, WHITE);
  for (let x = hx - 12; x <= hx + 12; x += 4) R(bx, min(x, hx + 11), 152, 1, 14, VERMILION);
  R(bx, hx - 3, 157, 6, 9, '#2a1e18');
  R(behind.emx, hx - 2, 158, 4, 7, '#ffcf80');
  P(bx, hx, 159, GOLD);
  roofBand(bx, hx, 149, 4, 24, 36, TILES);
  R(bx, hx - 9, 145, 18, 4, WHITE);
  for (let x = hx - 9; x < hx + 9; x += 3) R(bx, x, 145, 1, 4, VERMILION);
  roofBand(bx, hx, 139, 6, 10, 30, TILES);
  R(bx, hx - 5, 138, 10, 1, darker(TILES, 0.3));
  for (const [x, tail] of [
    [hx - 6, hx - 7],
    [hx + 5, hx + 6],
  ]) {
    R(bx, x, 135, 1, 3, GOLD);
    P(bx, tail, 135, GOLD);
  }
  behind.lights.push([hx, 158, 10, '#ffb860']);
}

/** Broken rows of its colours on the water, upside down. */
function reflection({ bx }: StreetKit, hx: number): void {
  bx.globalAlpha = 0.32;
  for (let j = 1; j <= 13; j += 2) {
    const wide = j < 7 ? 80 : 36;
    R(bx, hx - wide / 2 - 1, 168 + j, wide, 1, j < 4 ? WHITE : j < 8 ? VERMILION : TILES);
  }
  bx.globalAlpha = 1;
}

/** Columns from one lantern on the long bridge to the next, and where the water shows it. */
const LANTERNS = 36;
const SHOWN = [184, 187, 190];

/** By night the bridge is seen by its lanterns. */
function bridgeLanterns({ fx, emx, lights }: StreetKit, x0: number, x1: number, foot: number): void {
  for (let x = x0 + 12; x < x1 - 6; x += LANTERNS) {
    R(fx, x - 1, 168, 3, 5, '#f4ecd8');
    R(fx, x - 1, 167, 3, 1, '#2a2226');
    R(emx, x - 1, 168, 3, 5, '#ffe0a0');
    emx.globalAlpha = 0.45;
    SHOWN.forEach((y, i) => {
      if (y < foot) R(emx, x - 2 + (i % 2), y, 4 - i, 1, '#ffb860');
    });
    emx.globalAlpha = 1;
    lights.push([x, 170, 9, '#ffb860']);
  }
}

function longBridge(kit: StreetKit, x0: number, x1: number, cx: number, foot: number): void {
  const { fx } = kit;
  R(fx, x0, 178, x1 - x0, 3, '#7a5a40');
  R(fx, x0, 178, x1 - x0, 1, '#a8845e');
  for (let x = x0; x < x1; x += 3) P(fx, x, 180, '#5a3e2a');
  for (let x = x0 + 6; x < x1 - 2; x += 22) R(fx, x, 181, 3, foot - 181, '#5a4030');
  R(fx, x0, 173, x1 - x0, 1, '#9a7a56');
  for (let x = x0; x < x1; x += 6) {
    R(fx, x, 173, 1, 5, '#7a5a40');
    P(fx, x, 172, GOLD);
  }
  R(fx, cx - 8, 176, 16, 2, '#7a5a40');
  bridgeLanterns(kit, x0, x1, foot);
}

export const uji: DistrictBuilder = function* (kit, span) {
  const { bx, season, Sn } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 132 + 10 * sin(0.03 * X + 1) + 4 * sin(0.13 * X);
  yield* hill(kit, span, ridge, 180, forestPal(season, '#2e5a3a'), 6);
  const down = lowerOverWater(kit, 135, 14);
  const river = showsWater(kit);
  wtWater(kit, x0, x1, 168 + down, river ? 196 : 199);
  R(bx, x0, 162 + down, x1 - x0, 6, bankColour(kit));
  const hx = min(x1 - 44, cx + 56);
  for (let X = x0 + 10; X < x1 - 10; X += 54) {
    R(bx, X, 150 + down, 1, 14, '#5a4030');
    const leaves = Sn.snow ? WILLOW.winter : (WILLOW[season] ?? '#6aa048');
    for (let k = 0; k < 7; k++) line(bx, X, 150 + down, X - 5 + 1.6 * k, 160 + down + 2 * (k % 3), leaves as string);
  }
  lowered(kit, down, () => {
    phoenixHall(upFront(kit), hx);
    reflection(kit, hx);
    if (river) longBridge(kit, x0 + 6, x1 - 6, cx, 196 - down);
  });
  if (river) kit.boatsX.push([x0, x1, 188]);
  // The long bridge belongs to it as much as the hall.
  kit.lm = [x0, 135 + down, x1 - x0, 55 - down];
  vAnimal(kit, 'heron', x0 + 10, x1 - 10, 1, 'sit');
  vAnimal(kit, 'kite', x0, x1, 0, 'fly');
};

/** Column from the middle, top row of the walls, width, height of the roof. */
const HAMLET = [
  [-60, 158, 30, 12],
  [-24, 153, 36, 15],
  [16, 156, 32, 14],
  [52, 151, 38, 17],
  [-92, 161, 26, 10],
  [88, 159, 28, 11],
] as const;

/** In the houses burns an open fire. */
const HEARTH = '#ffae4c';

function hamlet(kit: StreetKit, { x0, x1, cx }: DistrictSpan): void {
  const { bx, behind } = kit;
  for (const [dx, top, w, roofH] of HAMLET) {
    const hx = cx + dx;
    if (hx < x0 + 4 || hx + w > x1 - 4) continue;
    behind.emx.clearRect(hx - 4, top - roofH, w + 8, 174 - top + roofH);
    R(bx, hx, top, w, 174 - top, '#d8c8a4');
    for (let x = hx; x < hx + w; x += 8) R(bx, x, top, min(2, hx + w - x), 174 - top, '#4a3426');
    // Between the posts, down to the floor: in a low strip one sees little of them under the eaves.
    for (let x = hx + 2; x < hx + w - 6; x += 8)
      if (hash(1.3 * x) < 0.85) shoji(kit, bx, [x, top + 2, 6, 171 - top], [x + 3], undefined, HEARTH);
    thatch(kit, bx, hx + w / 2, top + 1, w + 8, roofH, 'kaya');
  }
}

function footbridge({ fx }: StreetKit, x0: number, top: number): void {
  for (let X = x0; X <= x0 + 60; X += 10) R(fx, min(X, x0 + 59), top, 1, 194 - top, '#6a4a32');
  R(fx, x0, top, 60, 1, '#a88a60');
  R(fx, x0, top + 2, 60, 2, '#8a6a48');
}

export const miyama: DistrictBuilder = function* (kit, span) {
  const { bx, fx, season } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 118 + 12 * sin(0.03 * X + 2) + 5 * sin(0.12 * X);
  yield* hill(kit, span, ridge, 196, forestPal(season, '#24482e'), 9);
  const down = lowerOverWater(kit, 130, 18);
  const river = showsWater(kit);
  lowered(kit, down, () => {
    for (const dx of [-66, -27, 51, 90]) {
      if (cx + dx > x0 + 16 && cx + dx < x1 - 16) gardenTree(fx, cx + dx, 150, 11, season, dx, 176);
    }
    hamlet(upFront(kit), span);
  });
  unlit(kit, x0, 194, x1 - x0, kit.D);
  const sunk = min(down, 8);
  if (river) {
    // The houses stand on the bank, not before it.
    const bank = 172 + sunk;
    fx.clearRect(x0, bank, x1 - x0, 194 - bank);
    unlit(kit, x0, bank, x1 - x0, 194 - bank);
    wtWater(kit, x0, x1, bank + 4, 194);
    R(bx, x0, bank, x1 - x0, 4, bankColour(kit));
    kit.boatsX.push([x0, x1, 186]);
  }
  // Bank and river would end as if cut.
  for (const end of [x0, x1]) yield* wtHill(bx, end, 26, 44 - belowSky(kit, 156), 200, forestPal(season, '#24482e'), 5);
  R(fx, x0, 194, x1 - x0, 6, '#8a867c');
  for (let X = x0; X < x1; X += 5) R(fx, X, 194 + course(X, 5, 2), min(4, x1 - X), 2, '#a8a49a');
  if (river) footbridge(kit, cx - 30, 180 + (sunk >> 1));
  kit.lm = [max(x0, cx - 96), 134 + down, min(x1, cx + 120) - max(x0, cx - 96), 40];
  vAnimal(kit, 'heron', x0 + 10, x1 - 10, 1, 'sit');
};

/** Groups of small boathouses round the bay, trees between them. */
function farShore(kit: StreetKit, x0: number, x1: number, foot: number): void {
  const { bx, r, season, Sn } = kit;
  // Crowns this small take one colour each season.
  const palette = season === 'autumn' || season === 'spring' ? Sn.tree : forestPal(season, '#2e5a3a');
  for (let X = x0 - 6; X < x1 + 6; ) {
    const g = 50 + floor(50 * r());
    funayaRow(kit, bx, X, min(x1 + 6, X + g), foot, 0.6);
    X += g;
    const t = 10 + floor(18 * r());
    for (let k = 0; k < t; k += 6) trunkTree(bx, X + k + 3, foot, 6, 5, palette, X + k, Sn.snow);
    X += t;
  }
}

export const ine: DistrictBuilder = function* (kit, span) {
  const { fx, season } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 124 + 10 * sin(0.03 * X) + 4 * sin(0.17 * X);
  const shore = 158 + lower(kit, 133, 18);
  yield* hill(kit, span, ridge, shore + 2, forestPal(season, '#2e5a3a'), 7);
  wtWater(kit, x0, x1, shore, 194);
  farShore(kit, x0, x1, shore);
  for (let X = x0 + 6; X < x1; X += 9 + floor(9 * hash(X))) {
    lampOnWater(kit.behind.emx, X, shore + 1, shore + 8 + floor(8 * hash(3 * X)), '#f0a858', 3);
  }
  yield;
  const down = lower(kit, 162, 6);
  funayaRow(kit, fx, x0 + 2, cx - 10, 194 + down, 1);
  // Round the bay the row goes on.
  if (x1 - x0 > 190) funayaRow(kit, fx, x1 - 62, x1 - 2, 194 + down, 1);
  R(fx, cx - 6, 190, x1 - cx + 6, 4, '#8a867c');
  R(fx, cx - 6, 190, x1 - cx + 6, 1, '#a8a49a');
  for (let X = cx; X < x1 - 10; X += 30) R(fx, X, 186, 1, 4, '#5a5e66');
  quayside(kit, x0, x1);
  kit.boatsX.push([x0, x1, shore + 9]);
  kit.lm = [x0, 162 + down, x1 - x0, 38 - down];
  vAnimal(kit, 'kite', x0, x1, 0, 'fly');
  vAnimal(kit, 'heron', cx, x1 - 10, 1, 'sit');
  vAnimal(kit, 'cat', x0 + 10, cx - 20, 1, 'sit');
};

/** The pale tower on the island, with its red light; `shaft` rows of it rise over the trees. */
function lookout({ bx, behind }: StreetKit, tx: number, shaft: number): void {
  R(bx, tx - 2, 130, 5, shaft, '#e8ecf0');
  R(bx, tx + 2, 130, 1, shaft, '#b8bcc4');
  oval(bx, tx, 131, 6, 1, '#c8ccd4');
  R(bx, tx - 2, 125, 5, 5, '#bfe0f0');
  R(bx, tx - 3, 124, 7, 1, '#5a5e66');
  R(bx, tx, 122, 1, 2, '#5a5e66');
  R(behind.emx, tx - 2, 126, 5, 3, '#fff8d0');
  behind.lights.push([tx, 127, 14, '#fff2c0']);
  behind.blink.push([tx, 121]);
}

/** Two among the trees; `crest` answers the island's top row at a column. */
function shrines(kit: StreetKit, ix: number, crest: (x: number) => number): void {
  const { bx, behind } = kit;
  for (const [x, w, h, roof] of [
    [ix - 26, 15, 6, 4],
    [ix - 50, 9, 5, 3],
  ]) {
    const foot = crest(x) + 8;
    const left = x - floor(w / 2);
    R(bx, left, foot - h, w, h, WHITE);
    for (let at = left; at < left + w; at += 2) R(bx, at, foot - h, 1, h, VERMILION);
    for (let at = left + 1; at < left + w; at += 2) R(behind.emx, at, foot - h + 1, 1, h - 2, '#ffd890');
    R(bx, left - 1, foot - 1, w + 2, 1, VERMILION);
    R(bx, left - 1, foot, w + 2, 2, '#b8b0a0');
    roofBand(bx, x, foot - h - roof, roof, w - 2, w + 8, '#3e4a3e');
    behind.lights.push([x, foot - 3, 9, '#ffb860']);
  }
}

/** Steps from the bridge up past the shrines to the tower, a lantern at every turn. */
function pilgrimsWay({ bx, behind }: StreetKit, ix: number, foot: number, crest: (x: number) => number): void {
  for (let x = ix - 64; x <= ix + 4; x++) {
    const climb = (x - ix + 64) / 68;
    const y = round(foot - 3 + (crest(x) + 9 - foot + 3) * min(1, 1.6 * climb));
    R(bx, x, y, 1, 2, x % 2 ? '#c8c0ae' : '#a8a090');
    if ((x - ix + 64) % 6) continue;
    R(bx, x, y - 2, 1, 2, '#d8402a');
    R(behind.emx, x, y - 3, 2, 2, '#ffe0a0');
  }
}

function bridgeToTheIsland({ bx, behind }: StreetKit, x0: number, end: number): void {
  for (let X = x0; X < end; X++) {
    const deck = 174 - round((4 * (X - x0)) / max(1, end - x0));
    R(bx, X, deck, 1, 2, '#c8c4bc');
    if (X % 14) continue;
    R(bx, X, deck + 2, 1, 22, '#8a8478');
    R(bx, X, deck - 6, 1, 6, '#5a5e66');
    R(behind.emx, X - 1, deck - 7, 3, 2, '#fff4d0');
  }
}

export const enoshima: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { fx, Sn } = kit;
  const ix = cx + 30;
  wtWater(kit, x0, x1, 160, 196);
  const woods = Sn.snow ? forestPal('winter') : ['#2e5a3a', '#3e6a44', '#4e7a4a', '#24482e', '#5a8a4e'];
  const down = lower(kit, 121);
  // In a low strip the island lies near: in fog its shrines would float before nothing.
  const near = upFront(kit);
  const { bx } = down ? near : kit;
  const foot = 170 + min(down, 20);
  const high = max(14, foot - 144 - down);
  yield* wtHill(bx, ix, 80, high, foot, woods, 4);
  for (let X = ix - 78; X < ix + 78; X += 3) {
    if (hash(0.7 * X) < 0.6) R(bx, X, foot - 4 + floor(3 * hash(X)), 2, 3, '#8a7a62');
  }
  lowered(kit, down, () => lookout(near, ix + 8, foot - high + 2 - 130 - down));
  const crest = (x: number) => round(foot - (1 - ((x - ix) / 80) ** 2) * high);
  pilgrimsWay(near, ix, foot, crest);
  shrines(near, ix, crest);
  lowered(kit, foot - 170, () => bridgeToTheIsland(down ? near : kit, x0, ix - 50));
  torii(fx, x0 + 30, 200, 22, 30, '#4e7a6a', '#2e4a3e');
  R(fx, x0, 194, x1 - x0, 6, '#a8a49a');
  R(fx, x0, 194, x1 - x0, 1, '#c8c4bc');
  kit.boatsX.push([x0, x1, 182]);
  kit.lm = [ix - 80, topOf(kit, 121), 160, foot + 2 - topOf(kit, 121)];
  vAnimal(kit, 'cat', x0 + 6, x1 - 10, 1, 'sit', 2);
  vAnimal(kit, 'kite', x0, x1, 0, 'fly', 2);
};
