// What stands behind each village's whole street: its mountains, its plain, its bay.

import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { grassPal } from '../../scenery/shades';
import { fuji } from '../landmarks';
import { forestPal, hillSlices, winGrid } from '../pieces';
import { HORIZON } from '../shrines/miyajima';
import { wtHill } from '../street/hill';
import { underSky } from '../street/sight';
import type { StreetKit } from '../street/types';
import type { FarPainter } from '../wide/far';
import { paddies, SLOPES } from './fields';

const { floor, max, min, sin } = Math;

/** Columns that the joint before the landmark takes from it. */
const JOINT = 9;

/** A range from the street's first column to its end. */
const range =
  (
    ridge: (X: number) => number,
    foot: number,
    palette: (season: string) => readonly string[],
    seed: number,
  ): FarPainter =>
  (kit, season, ww) =>
    hillSlices(kit.bx, kit.x0, ww, underSky(kit, ridge), foot, palette(season), seed);

const woods = (base: string) => (season: string) => forestPal(season, base);
/** Woods that stay green in autumn. */
const evergreen = (base: string) => (season: string) => forestPal(season === 'autumn' ? 'summer' : season, base);

const CEDARS = ['#2a4a3e', '#24483a', '#34584a'];
const SNOWY_CEDARS = ['#3a5a4e', '#d8e2ec', '#2a4a3e'];
const ALPS = ['#e8eef6', '#b8c6d6', '#f4f8fc', '#6a7a8a'];

/**
 * Open sea behind the street up to its landmark, which brings its own. The region's far land goes: it would stand in the water.
 */
function openSea(kit: StreetKit, from: number, y0: number, y1: number): void {
  const landmark = kit.dis.find(({ lm }) => lm);
  kit.bx.clearRect(from, 0, kit.back.width - from, 200);
  kit.waterX.push([from, (landmark?.x0 ?? kit.back.width) + JOINT, y0, y1]);
}

const enoshima: FarPainter = function* (kit, season, ww) {
  openSea(kit, 0, 160, 196);
  fuji(kit.bx, kit.x0 + 70, 160, 56, 16, season === 'summer' ? 0.1 : 0.42, '#9aaccc', ww);
  yield;
};

const ISLANDS = ['#9db8c7', '#a8c2d0'];

/** Columns by which the headland reaches back behind the platform: there it hides where the sea begins. */
const HEADLAND = 90;

/** Islands in the haze beyond the headland that the station lies under. */
const miyajima: FarPainter = function* (kit, season, ww) {
  const { bx, x0 } = kit;
  openSea(kit, x0, HORIZON, 192);
  for (let i = 0; x0 + 70 * i < ww; i++) {
    yield* wtHill(bx, x0 + 30 + 70 * i, 26 + 8 * (i % 3), 7 + ((5 * i) % 6), HORIZON + 2, ISLANDS, i);
  }
  const ridge = (X: number) =>
    120 + 10 * sin(0.03 * X) + 50 * max(0, (X - x0) / 260) ** 3 + 40 * max(0, (x0 - X) / HEADLAND) ** 2;
  yield* hillSlices(bx, max(0, x0 - HEADLAND), min(ww, x0 + 260), ridge, 176, forestPal(season, '#2e5a4a'), 28);
  // Behind the platform, too, it stands on land.
  meadow({ ...kit, x0: 0 }, x0, 176);
};

/** High hills, on whose feet lie terraces between the small wooded mounds of old graves. */
const asuka: FarPainter = function* (kit, season, ww) {
  const { bx, x0 } = kit;
  const palette = forestPal(season, '#3a6a44');
  const ridge = (X: number) => 144 + 10 * sin(0.021 * X + 1.2) + 4 * sin(0.09 * X);
  yield* hillSlices(bx, x0, ww, underSky(kit, ridge), 182, palette, 8);
  // At the picture's end they go on.
  paddies(kit, bx, x0 + 24, ww + SLOPES, 166, 183, 6);
  yield;
  for (let i = 0; x0 + 110 * i < ww; i++) {
    yield* wtHill(bx, x0 + 50 + 110 * i, 34 + 10 * (i % 2), 16 + 4 * (i % 3), 183, palette, i + 3);
  }
};

const TOWN = ['#a8b0bc', '#9aa4b4', '#b4bcc6'];

/** The distant town; no house before it lets its windows through. */
const kawagoe: FarPainter = function* ({ bx, x0, behind }, _season, ww) {
  for (let X = x0, i = 0; X < ww; i++) {
    const w = 10 + floor(14 * hash(2.1 * i));
    const top = 150 + floor(14 * hash(3.3 * i));
    R(bx, X, top, w, 186 - top, TOWN[i % 3]);
    winGrid(behind, bx, X + 2, top + 3, w - 4, 180 - top, 1, 1, 1, 2, 0.3, '#f2d48a', 7 * i, '#7a8698');
    X += w + 10 + floor(30 * hash(5.1 * i));
    if (i % 4 === 3) yield;
  }
};

/** The meadow between the hills and the houses; without it far mountains would stand in the street. */
function meadow({ bx, x0, season }: StreetKit, ww: number, foot: number): void {
  const [grass, shade, light] = grassPal(season).map((colour) =>
    mix(colour, season === 'winter' ? '#b8c6d6' : '#4a6048', 0.3),
  );
  for (let X = x0; X < ww; X++) {
    const h = hash(0.83 * X);
    const top = foot - (h < 0.4 ? 1 : 0);
    R(bx, X, top, 1, 200 - top, shade);
    if (h < 0.5) P(bx, X, foot + 1 + floor(38 * h), h < 0.2 ? light : grass);
  }
}

const withMeadow = (far: FarPainter, foot = 180): FarPainter =>
  function* (kit, season, ww) {
    yield* far(kit, season, ww);
    meadow(kit, ww, foot);
  };

/** Where the hills by the sea end higher up. */
const FEET: Readonly<Record<string, number | undefined>> = { ine: 176, miyajima_town: 176 };

const FARS: Readonly<Record<string, FarPainter>> = {
  ohara: range((X) => 138 + 8 * sin(0.02 * X + 1) + 4 * sin(0.09 * X), 182, evergreen('#3a6a4a'), 21),
  kurama: range(
    (X) => 104 + 14 * sin(0.03 * X + 0.4) + 6 * sin(0.11 * X),
    186,
    (season) => (season === 'winter' ? SNOWY_CEDARS : CEDARS),
    22,
  ),
  miyama: range((X) => 112 + 12 * sin(0.022 * X + 2) + 5 * sin(0.1 * X), 184, woods('#2e5a3e'), 23),
  uji: range((X) => 134 + 8 * sin(0.025 * X) + 4 * sin(0.12 * X), 182, evergreen('#3a6a4a'), 24),
  ine: range((X) => 128 + 9 * sin(0.03 * X + 1) + 4 * sin(0.13 * X), 176, woods('#2e5a3e'), 25),
  enoshima,
  shirakawa: range(
    (X) => 96 + 16 * sin(0.02 * X + 0.8) + 6 * sin(0.09 * X),
    184,
    (season) => (season === 'winter' ? ALPS : forestPal(season, '#2a5040')),
    26,
  ),
  odawara: range((X) => 128 + 10 * sin(0.02 * X + 1.5) + 4 * sin(0.1 * X), 182, evergreen('#3a5a5a'), 27),
  miyajima_town: miyajima,
  asuka,
  kawagoe,
  hakone_yumoto: range((X) => 112 + 12 * sin(0.03 * X) + 5 * sin(0.12 * X), 186, woods('#24483a'), 29),
};

export const VFAR: Readonly<Record<string, FarPainter>> = Object.fromEntries(
  Object.entries(FARS).map(([id, far]) => [id, withMeadow(far, FEET[id])]),
);
