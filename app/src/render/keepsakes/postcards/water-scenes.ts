// The prints of places by the water: Hakone's lake, Hiroshima's gate in the sea, Kamakura, Kanazawa's garden and the harbour's wave.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { buddha, kotoji, pagoda, torii, yukitsuri } from '../../town/landmarks';
import {
  flakes,
  kasumi,
  MIST,
  mapleBough,
  ridge,
  type Scene,
  scattered,
  UK,
  ukMount,
  ukPine,
  ukSky,
  ukWaves,
} from './strokes';

const { abs, cos, floor, min, PI, round, sin } = Math;

/**
 * The snow calls ridge with the same 50, 96, 40 and 62 that ukMount gets, so each strip starts on
 * the cone's outline. Change one set of numbers and the other must follow, or the snow floats off
 * or sinks into the rock.
 */
function snowyCone(x: Ctx, w: number): void {
  ukMount(x, w, 50, 96, 40, 62, '#5a6a8a', '#6a7a9a');
  for (let X = 0; X < w; X++) {
    // This is the distance from the summit's column as a share of the half width. Below 0.36 lie
    // columns 74 to 118, where ridge is taken to have a value, hence the bare "!" further down.
    const d = abs(X - 96) / 62;
    if (d >= 0.36) continue;
    const top = ridge(X, 50, 96, 40, 62)!;
    // It runs out on both slopes, not in a wall.
    const fades = min(1, (0.36 - d) / 0.2);
    // At column 96 nothing fades and the snow is 13 rows deep; at column 116 the factor is down to
    // about 0.19 and 3 rows remain. The cap of 50 keeps it above the mountain's foot.
    const bottom = min(50, top + round((16 + 3 * sin(0.7 * X) + 10 * d) * fades));
    R(x, X, top, 1, bottom - top, X < 96 ? UK.snow : '#dcd8d0');
  }
}

export const hakone: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#e8dcc4', 0.12);
  snowyCone(x, w);
  kasumi(x, 10, 80, 38, 4, UK.pink);
  kasumi(x, 100, 150, 44, 3, MIST);
  ukMount(x, w, 58, 20, 18, 40, UK.green, UK.greenL);
  ukMount(x, w, 58, 140, 14, 34, UK.green, UK.greenL);
  R(x, 0, 58, w, h - 58, UK.aiL);
  scattered(40, [2.1, 3.7], [w, 60, 26], (X, y) => R(x, X, y, 4, 1, '#8aaac8'));
  torii(x, 40, 76, 16, 18, UK.ver, UK.sumi);
  // Broken rows just below the gate's foot at 76 read as its reflection, so they come after the
  // lake and its ripples.
  for (const y of [77, 79, 81]) R(x, 33, y, 14, 1, '#c86a5a');
  ukPine(x, 140, 88, 30, -1);
};

export const hiroshima: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#f4dcc0', 0.12);
  ukMount(x, w, 52, 120, 26, 54, '#4a6a5a', '#5a7a6a');
  ukMount(x, w, 52, 30, 14, 40, '#5a7a6a');
  pagoda(x, 112, 52, 26, '#c8452c', '#3a3a44', 5);
  kasumi(x, 50, 150, 40, 3, UK.pink);
  ukWaves(x, w, 52, h);
  // The gate must follow the waves, or the sea would run over its legs.
  torii(x, 60, 84, 34, 36, UK.ver, UK.sumi);
  for (const y of [85, 87, 89]) R(x, 46, y, 28, 1, '#a85a4a');
  mapleBough(x, 14, 8, 30, 9);
  mapleBough(x, 146, 6, 24, 11);
};

export const kamakura: Scene = (x, w, h) => {
  ukSky(x, w, 0.55 * h, UK.ai, '#f0e4d0', 0.14);
  ukWaves(x, w, 50, 60);
  kasumi(x, 90, 152, 34, 4, MIST);
  buddha(x, 76, 80, 50);
  // The grass starts at row 78 and is laid after the statue, whose foot is at 80, so it seems to
  // sit in the ground.
  R(x, 0, 78, w, h - 78, '#8a9a6a');
  for (let i = 0; i < 9; i++) {
    const [X, y] = [8 + 18 * i, 82 + 2 * (i % 2)];
    oval(x, X, y, 6, 4, ['#7a8ae8', '#a87ad8', '#5ab4e4'][i % 3]);
    oval(x, X - 1, y - 1, 3, 2, '#c8d0f8');
  }
  ukPine(x, 14, 76, 28, 1);
};

export const kanazawa: Scene = (x, w, h) => {
  ukSky(x, w, 0.66 * h, '#3a4a6a', '#e8e4dc', 0.1);
  flakes(x, 60, w, 70);
  R(x, 0, 60, w, h - 60, UK.snow);
  oval(x, 70, 76, 60, 10, '#5a7a8a');
  // Smaller and one row higher than the dark oval, this one leaves a rim that is thickest along
  // the near bank.
  oval(x, 70, 75, 54, 8, '#6a8a9a');
  kotoji(x, 52, 78, 30, true);
  yukitsuri(x, 120, 70, 54, true);
  kasumi(x, 0, 60, 40, 3, MIST);
};

/**
 * Both slopes meet in this column: the back ends at 84 - 54 = 30 and the front starts at 30. Alter
 * either height alone and the crest gets a step.
 */
const CREST = 64;

/** The great wave: its back rises to the crest, its front falls away. */
function greatWave(x: Ctx, h: number): void {
  for (let X = 0; X < 104; X++) {
    const back = X <= CREST;
    const top = round(back ? 84 - 54 * sin((PI / 2) * (X / CREST)) ** 1.6 : 30 + 0.09 * (X - CREST) ** 2);
    if (top >= h) continue;
    R(x, X, top, 1, h - top, back ? UK.ai : UK.aiL);
    // The stripes lie four rows apart and shift by one row every four columns, which gives them a
    // stepped, carved look.
    for (let y = top + 3 + (floor(X / 4) % 2); y < h; y += 4) P(x, X, y, UK.aiL);
    P(x, X, top, '#f4f0e6');
    P(x, X, top + 1, X % 2 ? '#e8f0f0' : UK.aiL);
  }
  // The hollow into which the crest is curling.
  oval(x, CREST + 1, 41, 9, 7, '#1e3256');
  // The lighter oval sits three rows lower and covers most of the dark one, so a dark crescent is
  // left at the top.
  oval(x, CREST + 3, 44, 9, 6, UK.aiL);
  for (let i = 0; i < 12; i++) {
    const a = -0.4 + 0.22 * i;
    oval(x, CREST + round(12 * cos(a)), 40 + round(10 * sin(a)), 2, 1, '#f4f0e6');
  }
  for (let i = 0; i < 18; i++) P(x, 68 + floor(30 * hash(2.3 * i)), 26 + floor(10 * hash(4.1 * i)), '#ffffff');
}

function rowingBoat(x: Ctx, X: number, y: number): void {
  R(x, X, y, 18, 3, '#e8dcc0');
  R(x, X + 2, y + 3, 14, 1, '#a88a5a');
  for (let i = 0; i < 4; i++) R(x, X + 4 + 3 * i, y - 2, 1, 2, UK.sumi);
}

export const harbor: Scene = (x, w, h) => {
  ukSky(x, w, 0.5 * h, UK.ai, '#f2e6cc', 0.14);
  ukMount(x, w, 50, 120, 18, 30, '#6a7a9a');
  R(x, 116, 26, 4, 10, '#f4f0e6');
  R(x, 115, 24, 6, 2, '#c8452c');
  ukWaves(x, w, 50, h);
  // The great wave covers the open sea, and the boats come last so that they ride in front of
  // both.
  greatWave(x, h);
  rowingBoat(x, 100, 74);
  rowingBoat(x, 126, 80);
};
