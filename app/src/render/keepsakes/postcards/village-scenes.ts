// The prints of villages among hills: tea, moss, cedars, thatch, storehouses and old stones.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { roofBand } from '../../town/landmarks';
import { passerBy } from './figures';
import {
  BARK,
  flakes,
  kasumi,
  MIST,
  pcLantern,
  ridge,
  type Scene,
  scattered,
  UK,
  ukMaple,
  ukMount,
  ukPine,
  ukSky,
} from './strokes';

const { abs, floor, max, round } = Math;
const TILES = '#3e4250';

/**
 * Mirrored about column 75: the wings are centred on 53 and 97, the end towers on 42 and 108.
 * Walls of different heights share one foot, since 34 + 10, 38 + 6 and 36 + 8 are all 44, the
 * first row of the shore.
 */
function phoenixHall(x: Ctx): void {
  const roof = '#4a5a4a';
  R(x, 66, 34, 18, 10, UK.ver);
  R(x, 68, 36, 14, 7, '#f4e0b0');
  roofBand(x, 75, 26, 8, 14, 30, roof);
  R(x, 74, 22, 2, 4, '#d8b040');
  for (const s of [-1, 1]) {
    R(x, 75 + 22 * s - 6, 38, 12, 6, UK.ver);
    roofBand(x, 75 + 22 * s, 33, 5, 10, 18, roof);
    R(x, 75 + 33 * s - 2, 36, 4, 8, UK.ver);
    roofBand(x, 75 + 33 * s, 31, 5, 4, 10, roof);
  }
}

export const uji: Scene = (x, w, h) => {
  ukSky(x, w, 0.62 * h, UK.ai, '#f2e6cc', 0.12);
  ukMount(x, w, 46, 30, 18, 60, '#6a8a6a', '#7a9a7a');
  ukMount(x, w, 46, 128, 14, 50, '#5a7a5a');
  kasumi(x, 6, 70, 30, 3, UK.pink);
  // The garden's shore, on which the hall stands.
  R(x, 34, 44, 82, 2, '#6a7a5a');
  R(x, 0, 46, w, 22, UK.aiL);
  scattered(26, [2.3, 1.9], [w, 48, 18], (X, y) => R(x, X, y, 5, 1, '#8aaac8'));
  phoenixHall(x);
  // The hall's reflection: faint strips in every other row from 47 to 57, so that water shows
  // between them. They shorten by two columns for each row down, besides a hashed amount, and turn
  // cream where i is 0, 4 or 8. The alpha has to return to 1 before the opaque bank follows.
  x.globalAlpha = 0.28;
  for (let i = 0; i <= 10; i += 2) {
    const length = 60 - floor(10 * hash(i)) - 2 * i;
    R(x, 45 + floor(6 * hash(3.1 * i)), 47 + i, length, 1, i % 4 ? UK.ver : '#f4e0b0');
  }
  x.globalAlpha = 1;
  // Overlaps the last two rows of the water, which was filled down to row 67, so the bank has to
  // come second.
  R(x, 0, 66, w, h - 66, '#5a7a3a');
  for (let y = 68; y <= 88; y += 5) {
    for (let X = 0; X < w; X += 12) {
      oval(x, X + 5, y, 5, 2, '#3e6a2e');
      R(x, X + 2, y - 1, 6, 1, '#7aa84a');
    }
  }
  // Wisteria, beside the card's label, which would cover the corner itself.
  for (let i = 0; i < 6; i++) oval(x, 115 + 4 * i, 1 + (i % 2), 3, 2, i % 2 ? '#4e7a44' : '#3e6a3a');
  // Strands sway by one column from step to step. The rightmost reaches column 117 + 12 + 1 = 130;
  // on the postcard the print is shifted by 5 and the label starts at 139, which is column 134
  // here.
  for (let i = 0; i < 5; i++) {
    for (let k = 0; k < 8; k++) R(x, 117 + 3 * i + (k % 2), 4 + 2 * k + (i % 2), 1, 2, k % 2 ? '#b89ad8' : '#9a7ac8');
  }
};

/**
 * (X, y) lies at the neck: the figure reaches from y - 5 to the moss at y + 5. The red bib goes
 * over the stone body and the head over the bib's upper edge, so the order matters.
 */
function jizo(x: Ctx, X: number, y: number): void {
  oval(x, X, y + 3, 5, 2, '#3e5a2e');
  R(x, X - 3, y + 1, 7, 2, '#7e7e78');
  R(x, X - 2, y + 1, 5, 2, UK.ver);
  oval(x, X, y - 2, 3, 3, '#9a9a94');
  R(x, X - 1, y - 5, 2, 1, '#b4b4ac');
  P(x, X - 1, y - 2, '#54544e');
  P(x, X + 1, y - 2, '#54544e');
  P(x, X, y - 1, '#84847e');
}

export const ohara: Scene = (x, w, h) => {
  ukSky(x, w, 0.5 * h, UK.ai, '#f0e4cc', 0.14);
  ukMount(x, w, 40, 60, 16, 90, '#5a7a5a');
  R(x, 70, 40, 60, 12, '#5a3e28');
  for (let X = 74; X <= 122; X += 8) R(x, X, 42, 5, 8, '#f4e8c8');
  roofBand(x, 100, 30, 10, 50, 80, TILES);
  R(x, 0, 52, w, h - 52, '#4a6a3a');
  // Starts at the moss's first row, and the span of 38 takes it to row 89, the print's last.
  scattered(160, [1.3, 2.9], [w, 52, 38], (X, y, i) => P(x, X, y, hash(i) < 0.5 ? '#5e8a44' : '#3e5a2e'));
  // Odd figures stand six rows lower and six columns further right, which breaks the line into two
  // depths: (20, 74), (48, 80), (64, 74) and so on.
  for (let i = 0; i < 5; i++) jizo(x, 20 + 22 * i + 6 * (i % 2), 74 + 6 * (i % 2));
  R(x, 28, 22, 2, 34, BARK);
  R(x, 140, 18, 2, 38, BARK);
  ukMaple(x, 28, 18, 46, 4);
  ukMaple(x, 140, 14, 44, 7);
  line(x, 56, 0, 70, 7, BARK);
  ukMaple(x, 64, 4, 20, 9);
};

function cedar(x: Ctx, cx: number, i: number, h: number): void {
  R(x, cx, 0, 3, h, BARK);
  // The index shifts the foliage by 0, 1 or 2 rows, so that neighbouring trees don't line up.
  for (let k = 0; k < 6; k++) {
    oval(x, cx + 1, 6 + 8 * k + (i % 3), 6 - floor(k / 4), 3, k % 2 ? '#24483a' : '#2e5444');
  }
}

export const kurama: Scene = (x, w, h) => {
  ukSky(x, w, 0.4 * h, '#2a3a4a', '#d8dccc', 0.1);
  for (let i = 0; i < 12; i++) cedar(x, 4 + 13 * i + floor(6 * hash(i)), i, h);
  // Fourteen steps seen from below, the farthest first. Each takes five rows with its shadow and
  // meets the next without a gap, from 21 columns wide at row 21 to 60 columns at row 86. The
  // lowest step's shadow would be row 90, just off the print.
  for (let r = 13; r >= 0; r--) {
    const [y, wide] = [86 - 5 * r, 60 - 3 * r];
    const left = 75 - floor(wide / 2);
    R(x, left, y, wide, 4, '#9a9488');
    R(x, left, y, wide, 1, '#c8c4b8');
    R(x, left, y + 3, wide, 1, '#6a665e');
    R(x, left, y + 4, wide, 1, '#4e4a44');
  }
  // From far to near, spreading with the stairs: the posts stand 14 columns from the middle at s =
  // 5 and 34 at s = 0. A lantern is set one column left of its post, since it is three wide and
  // the post two, and its lower cap in row y - 11 sits right on the post's top.
  for (let s = 5; s >= 0; s--) {
    const y = 82 - 11 * s;
    for (const side of [-1, 1]) {
      const X = 75 + side * (34 - 4 * s);
      R(x, X, y - 10, 2, 12, '#c8302a');
      pcLantern(x, X - 1, y - 16);
    }
  }
  kasumi(x, 10, 140, 28, 3, '#e8ece4');
};

/**
 * `by` is the row just below the walls. The roof's lowest row overhangs them by four columns on
 * both sides, and it narrows by two a row until it is six wide, where the ridge beam of the same
 * width covers it.
 */
function farmhouse(x: Ctx, hx: number, by: number): void {
  R(x, hx - 10, by - 6, 20, 6, '#e8dcc0');
  for (let k = 0; k < 12; k++) R(x, hx - 14 + k, by - 6 - k, 28 - 2 * k, 1, k % 3 ? '#8a7448' : '#a68c58');
  R(x, hx - 3, by - 18, 6, 2, '#5a4a32');
  R(x, hx - 2, by - 4, 4, 4, '#3a2a22');
}

export const miyama: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#eef0ec', 0.12);
  ukMount(x, w, 46, 40, 26, 70, '#5a6a8a', '#6a7a9a');
  ukMount(x, w, 50, 120, 22, 60, '#3e5a4a', '#4e6a5a');
  kasumi(x, 40, 140, 36, 3, MIST);
  R(x, 0, 52, w, 18, '#c8b880');
  for (let i = 0; i < 4; i++) farmhouse(x, 18 + 36 * i, 64 - 4 * (i % 2));
  R(x, 0, 70, w, h - 70, UK.aiL);
  scattered(30, [1.7, 3.3], [w, 72, 16], (X, y) => R(x, X, y, 5, 1, '#c8dcec'));
  // A spit of land for the pine, painted over the water; the tree leans left, into the picture.
  oval(x, 143, 74, 13, 3, '#b0a268');
  ukPine(x, 140, 74, 26, -1);
};

/** A farmhouse with its steep thatched end to the viewer; `s` is its size. */
function pcGassho(x: Ctx, cx: number, by: number, s: number, snow: boolean, lit: boolean): void {
  // The roof's height in rows. Dividing `s` by it below makes the last row about 0.62 * s to
  // either side, whatever the rounding: for s = 34 there are 37 rows, and the lowest has a half of
  // 21. Snow covers the left slope only, and its width is held at 0 near the tip, where half - 3
  // would be negative.
  const rows = round(1.1 * s);
  for (let i = 0; i < rows; i++) {
    const half = round((i + 1) * (s / rows) * 0.62);
    const y = by - rows + i;
    R(x, cx - half, y, 2 * half, 1, i % 3 ? '#8a7448' : '#a68c58');
    // The thatch's edge stays free of it: else the white slope is lost in a white field.
    if (snow) R(x, cx - half + 1, y, max(0, half - 3), 1, i % 2 ? '#f4f8fc' : '#e0e8f2');
  }
  // The end wall goes over the lower thatch and leaves a rim of it. For s = 34 it is 17 wide and
  // 23 high, and its nine windows lie 4 columns and 6 rows apart; when lit, those with an even r +
  // c glow, five of the nine.
  const [gw, gh] = [round(0.5 * s), round(0.62 * rows)];
  const left = cx - floor(gw / 2);
  R(x, left, by - gh, gw, gh, '#5a4030');
  for (let r = 0; r < 3; r++) {
    for (let c = 0; c < 3; c++) {
      const [X, y] = [left + 2 + c * floor((gw - 4) / 3), by - gh + 2 + r * floor((gh - 3) / 3)];
      R(x, X, y, 2, 2, lit && (r + c) % 2 === 0 ? '#ffd890' : '#e8dcc0');
    }
  }
  R(x, cx - floor(s / 2) - 1, by, s + 2, 2, BARK);
}

export const shirakawa: Scene = (x, w, h) => {
  ukSky(x, w, 0.66 * h, '#2a3456', '#c8c8dc', 0.1);
  // The flakes go before the mountain and the field, which cover those that fall in front of them,
  // so snow is seen against the sky alone.
  flakes(x, 50, w, 60);
  ukMount(x, w, 50, 70, 30, 90, '#5a6a8a', '#6a7a9a');
  // The mountain's half width is 90, so ridge has a value in all columns within 45 of the peak.
  for (let X = 0; X < w; X++) if (abs(X - 70) < 45) R(x, X, ridge(X, 50, 70, 30, 90)!, 1, 5, '#e8eef6');
  R(x, 0, 60, w, h - 60, '#e8eef6');
  scattered(30, [1.1, 4.3], [w, 64, 24], (X, y) => R(x, X, y, 6, 1, '#c8d4e4'));
  pcGassho(x, 34, 66, 34, true, true);
  pcGassho(x, 100, 62, 26, true, true);
  pcGassho(x, 136, 70, 30, true, true);
  // Half-clear pools of window light on the snow before the houses; the alpha goes back to 1
  // afterwards.
  x.globalAlpha = 0.5;
  for (const X of [34, 100, 136]) oval(x, X, 76, 8, 2, '#ffd890');
  x.globalAlpha = 1;
};

function storehouse(x: Ctx, left: number, noren: string): void {
  R(x, left, 40, 46, 34, '#2a2a30');
  R(x, left + 4, 48, 38, 4, '#f0ece4');
  roofBand(x, left + 23, 30, 10, 42, 56, '#1e1e26');
  R(x, left + 6, 58, 12, 16, '#3a2a22');
  R(x, left + 24, 58, 16, 10, '#e8dcc0');
  R(x, left + 24, 58, 16, 3, noren);
}

function bellTower(x: Ctx): void {
  R(x, 68, 22, 14, 52, '#5a4030');
  for (let k = 0; k < 3; k++) {
    R(x, 70, 22 + 14 * k, 10, 8, k === 1 ? UK.sumi : '#6a5040');
    roofBand(x, 75, 16 + 14 * k, 5, 6, 22 - 2 * k, '#3a3a44');
  }
  // The bell hangs in the dark middle opening, rows 36 to 43, and has to come after the loop that
  // paints it.
  oval(x, 75, 37, 3, 3, '#a87a3a');
}

export const kawagoe: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#f0e2c8', 0.12);
  kasumi(x, 10, 80, 30, 4, UK.pink);
  storehouse(x, 0, '#7a2a2a');
  storehouse(x, 104, '#2a3a6a');
  bellTower(x);
  R(x, 0, 74, w, h - 74, '#9a968e');
  // The people fill the street between the storehouses, which end at column 45 and begin again at
  // 104: the last one covers 100 to 102. At a width of 3, passerBy gives them its smaller head.
  for (let i = 0; i < 5; i++) passerBy(x, 52 + 12 * i, 66, 3, 8, [UK.ver, '#2a3a6a', '#e8c040'][i % 3]);
};

export const asuka: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#f4e6cc', 0.14);
  // Peaks 40 apart with a half width of 26 overlap, so the hills join into one chain of
  // alternating heights.
  for (let i = 0; i < 4; i++) ukMount(x, w, 50, 20 + 40 * i, i % 2 ? 16 : 10, 26, i % 2 ? '#6a8a5a' : '#5a7a4a');
  R(x, 0, 50, w, h - 50, '#c8b060');
  for (let r = 0; r < 6; r++) {
    R(x, 0, 52 + 6 * r, w, 1, '#8a7a48');
    for (let X = 2 * (r % 2); X < w; X += 4) P(x, X, 54 + 6 * r, '#e8d078');
  }
  oval(x, 78, 52, 30, 8, '#7a9a5a');
  R(x, 62, 46, 6, 8, '#7a7a78');
  R(x, 86, 46, 6, 8, '#6a6a68');
  // The capstone reaches down to row 49 and so covers the tops of the two uprights, which start at
  // 46; the paler oval above it is the lit upper side.
  oval(x, 76, 40, 18, 9, '#8a8a8a');
  oval(x, 74, 38, 14, 6, '#a8a8a4');
  // (X, y) is the top of the stem, with the petals one and two rows above. Starting at row 64
  // keeps them clear of the mound, which ends at row 60.
  scattered(26, [2.7, 1.3], [w, 64, 22], (X, y) => {
    R(x, X, y, 1, 3, '#4a7a3a');
    P(x, X - 1, y - 1, '#d8302a');
    P(x, X + 1, y - 1, '#d8302a');
    P(x, X, y - 2, '#e84a3a');
  });
};
