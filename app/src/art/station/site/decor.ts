// What tame yokai leave on the platform over the days: moss, a sapling, a water jar, flags … each kind its own.
import { hash, mix, mk } from '../../kit';
import { ell, line, P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import { round } from '../walls';
import { keep, W } from './kit';

/** A light in a picture, in its own coordinates. */
type GlowPoint = readonly [x: number, y: number, r: number, colour: string];
export interface LitProp {
  c: Surface;
  ax: number;
  glow: readonly GlowPoint[];
}

/**
 * All pictures are 22 × 22 and `G` is the bottom row, 21. The painters count upwards from it, so G
 * - 10 is ten rows above the ground; their columns are fixed numbers made for this width.
 */
const SIZE = 22;
const G = SIZE - 1;

/** Paints one frame on the last row, and answers what glows. */
type Decor = (x: Ctx, f: number, snow: boolean, season: string) => GlowPoint[] | undefined | undefined;

const { trunc } = Math;

const moss: Decor = (x, f, snow) => {
  const [dark, light] = snow ? ['#c8d8c0', '#e8f0e8'] : ['#5e8a3a', '#7aa84a'];
  // hash gets only the index, never the frame, so the clumps stay put while the picture moves.
  for (let i = 0; i < 7; i++) {
    const [left, row] = [3 + 2 * i + trunc(2 * hash(i)), G - trunc(2 * hash(3.3 * i))];
    R(x, left, row, 3, 1, dark);
    P(x, left + 1, row - 1, light);
  }
  P(x, 8, G - 2, '#a8e070');
  P(x, 13, G - 2, '#a8e070');
  // This one pixel, shown on odd frames, is the whole animation.
  if (f % 2) P(x, 11, G - 3, '#e8ffd0');
};

function leaves(season: string): readonly [dark: string, light: string] {
  // Only autumn and winter are named, so spring, summer and any other season share the green
  // leaves.
  if (season === 'autumn') return ['#e8743a', '#f0a040'];
  return season === 'winter' ? ['#e8eef4', '#ffffff'] : ['#5aa83a', '#8ad860'];
}

const sapling: Decor = (x, f, _snow, season) => {
  const [dark, light] = leaves(season);
  R(x, 10, G - 10, 1, 11, '#6a4a2e');
  // The shorter post beside the trunk is a stake, and the two rope pixels bridge the gap between
  // them.
  R(x, 13, G - 7, 1, 8, W.raw);
  P(x, 11, G - 6, W.rope);
  P(x, 12, G - 6, W.rope);
  ell(x, 10, G - 13, 4, 3, dark);
  ell(x, 9, G - 14, 2, 2, light);
  P(x, 12 + (f % 2), G - 12, light);
  R(x, 6, G, 9, 1, '#6a5238');
  R(x, 7, G - 1, 7, 1, '#8a6e4e');
};

const waterJar: Decor = (x, _f, snow) => {
  R(x, 7, G - 9, 9, 9, '#5a6a7a');
  R(x, 6, G - 7, 11, 6, '#5a6a7a');
  R(x, 7, G - 9, 9, 1, '#8a9aaa');
  R(x, 8, G - 10, 7, 1, '#3e4a56');
  // The surface is one column narrower than the dark mouth on each side, which leaves a rim. Its
  // colour is all that winter changes on the jar.
  R(x, 9, G - 10, 5, 1, snow ? '#e8f4ff' : '#6ac0f0');
  P(x, 8, G - 6, '#a8b8c8');
  R(x, 7, G, 9, 1, '#3e4a56');
  line(x, 14, G - 11, 18, G - 15, '#a8743e');
  R(x, 12, G - 11, 3, 1, '#a8743e');
};

const reeds: Decor = (x, f, snow) => {
  for (let i = 0; i < 6; i++) {
    // The odd stems move one column to the right, which gives columns 5, 8, 9, 12, 13 and 16
    // instead of an even row.
    const [column, tall] = [5 + 2 * i + (i % 2), 8 + trunc(6 * hash(2.1 * i))];
    R(x, column, G - tall + 1, 1, tall, snow ? '#c8c0a0' : '#6a8a3a');
    // Only even stems carry a head, so `(f + i) % 2` depends on the frame alone and all heads sway
    // together. A head ends right above its stem.
    if (i % 2 === 0) R(x, column + ((f + i) % 2), G - tall - 2, 1, 3, '#8a6a3e');
  }
};

const paperLantern: Decor = (x) => {
  R(x, 10, G - 14, 1, 15, '#4e3626');
  R(x, 8, G - 15, 5, 1, '#4e3626');
  R(x, 7, G - 13, 7, 7, '#f4e2b0');
  R(x, 8, G - 14, 5, 1, '#3a2a20');
  R(x, 8, G - 6, 5, 1, '#3a2a20');
  for (const row of [12, 10, 8]) R(x, 7, G - row, 7, 1, '#e8b060');
  P(x, 10, G - 10, '#d8402a');
  // The light sits on the red mark in the middle of the paper, and is reported for every season
  // and frame.
  return [[10, G - 10, 7, '#ffcf70']];
};

const FALLEN = ['#e8743a', '#f0a040', '#c8502a', '#a8643a'];

const leafPile: Decor = (x) => {
  ell(x, 11, G - 2, 7, 3, '#a8643a');
  // Different factors for column and row keep the leaves from lining up along a diagonal.
  for (let i = 0; i < 14; i++) P(x, 5 + trunc(13 * hash(1.9 * i)), G - trunc(5 * hash(3.1 * i)), FALLEN[i % 4]);
  ell(x, 16, G - 1, 1, 1, '#ffd24a');
};

const umbrella: Decor = (x) => {
  R(x, 11, G - 9, 1, 10, '#6e4c30');
  // Each row starts one column further left and is two wider, so the canopy stays centred on the
  // pole at column 11: widths 7, 9, 11 and 13, then the edge with 15.
  for (let r = 0; r < 4; r++) R(x, 8 - r, G - 12 + r, 7 + 2 * r, 1, r % 2 ? '#c8343e' : '#e8484a');
  R(x, 4, G - 9, 15, 1, '#a8282e');
  P(x, 11, G - 13, '#4e3626');
  R(x, 4, G, 4, 1, '#8a6444');
  R(x, 15, G, 4, 1, '#8a6444');
};

const catCushion: Decor = (x) => {
  R(x, 5, G - 3, 13, 4, '#8a3a5a');
  R(x, 5, G - 3, 13, 1, '#b85a7a');
  P(x, 11, G - 2, '#ffd24a');
  for (const column of [6, 10, 14]) P(x, column, G, '#5a2a3a');
  R(x, 16, G - 6, 2, 3, '#f4f0e4');
  P(x, 17, G - 7, '#e8a0a0');
};

const BLADES = ['#e8343e', '#ffd24a', '#3a6ab8', '#5aa83a'];

const pinwheel: Decor = (x, f) => {
  R(x, 11, G - 10, 1, 11, '#6e4c30');
  BLADES.forEach((colour, i) => {
    // Upper right, lower right, lower left, upper left.
    const quadrant = (i + f) % 4;
    // Every frame moves each blade on by one quadrant, clockwise, so four frames are a full turn
    // and the loop closes without a jump. The blades leave column 11 and row G - 12 free for the
    // hub.
    const [right, below] = [quadrant < 2, quadrant === 1 || quadrant === 2];
    R(x, right ? 12 : 9, below ? G - 11 : G - 14, 2, 2, colour);
  });
  P(x, 11, G - 12, '#ffffff');
};

const temari: Decor = (x) => {
  ell(x, 11, G - 3, 3, 3, '#e8343e');
  R(x, 8, G - 3, 7, 1, '#ffd24a');
  R(x, 11, G - 6, 1, 7, '#3a6ab8');
  P(x, 10, G - 5, '#ffffff');
};

const sandals: Decor = (x) => {
  for (const left of [4, 9, 14]) {
    R(x, left, G - 1, 4, 2, '#d8c088');
    R(x, left, G - 1, 4, 1, '#ecd8a0');
    R(x, left + 1, G - 2, 2, 1, '#c8343e');
  }
};

const banner: Decor = (x, f) => {
  R(x, 3, G - 20, 1, 21, '#4e3626');
  R(x, 3, G - 20, 10, 1, '#4e3626');
  for (let row = G - 19; row <= G - 5; row++) {
    // 1.57 is about a quarter of a sine wave, so the ripple also closes after four frames.
    // Rounding leaves a shift of -1, 0 or 1 column for each row.
    const w = round(0.7 * Math.sin(0.4 * row + 1.57 * f));
    R(x, 4 + w, row, 7, 1, row < G - 16 ? '#2a4a8a' : '#f4f0e4');
  }
  R(x, 6, G - 13, 3, 1, '#2a4a8a');
  R(x, 6, G - 10, 3, 1, '#2a4a8a');
};

const FLAGS = ['#f4f0e4', '#e8343e', '#f4f0e4', '#2a4a8a'];

const flags: Decor = (x, f) => {
  // The string hangs from column 2 to 20 and is lowest in the middle, at column 11, two rows below
  // its ends.
  const string = (column: number) => G - 15 + round(2 * Math.sin(((column - 2) / 18) * Math.PI));
  R(x, 1, G - 16, 1, 17, '#6a4a2e');
  R(x, 20, G - 16, 1, 17, '#6a4a2e');
  for (let column = 2; column < 20; column++) P(x, column, string(column), '#e8dcc0');
  FLAGS.forEach((colour, i) => {
    const left = 3 + 4 * i + ((f + i) % 2);
    // The height is taken at the shifted column, so a flag stays on the string as it sways. On
    // frame 0 the second flag has left = 8, where the string is on G - 13, and starts on G - 12.
    const top = string(left) + 1;
    R(x, left, top, 3, 5, colour);
    P(x, left + 2, top + 4, mix(colour, '#000000', 0.2));
  });
};

const stoneWall: Decor = (x, _f, snow) => {
  for (let r = 0; r < 3; r++) {
    // The middle course starts two columns further in, so its joints fall over the middles of the
    // stones below.
    for (let left = 1 + 2 * (r % 2); left <= 18; left += 4) {
      const top = G - 3 - 3 * r;
      R(x, left, top, 4, 3, W.stone);
      R(x, left, top, 4, 1, W.stoneL);
      P(x, left + 3, top + 2, W.stoneD);
    }
  }
  R(x, 2, G - 9, 6, 1, snow ? '#ffffff' : '#6a9a4a');
  P(x, 12, G - 9, snow ? '#ffffff' : '#7aa84a');
};

const foxfire: Decor = (x, f) =>
  [5, 11, 17].map((column, i): GlowPoint => {
    // The three flames stand at different heights and change places with the frame. The glow is
    // worked out from the same row, so the light follows its flame.
    const row = G - 9 - 2 * ((i + f) % 3);
    R(x, column, row, 2, 3, '#7ad8ff');
    P(x, column, row - 1, '#ffffff');
    return [column + 1, row + 1, 5, '#7ad8ff'];
  });

/** For whoever makes nothing else. */
const offerings: Decor = (x) => {
  R(x, 6, G - 2, 3, 2, W.stone);
  R(x, 8, G - 4, 3, 2, W.stone);
  R(x, 10, G - 2, 3, 2, W.stoneL);
  R(x, 14, G - 5, 1, 5, '#5aa83a');
  P(x, 15, G - 6, '#8ad860');
};

/**
 * In a Map an id such as 'constructor' finds nothing and so gets the offerings, which a plain
 * object would not ensure.
 */
const DECOR: ReadonlyMap<string, Decor> = new Map([
  ['moss', moss],
  ['sapling', sapling],
  ['water_jar', waterJar],
  ['reeds', reeds],
  ['paper_lantern', paperLantern],
  ['leaf_pile', leafPile],
  ['umbrella', umbrella],
  ['cat_cushion', catCushion],
  ['pinwheel', pinwheel],
  ['temari', temari],
  ['sandals', sandals],
  ['banner', banner],
  ['flags', flags],
  ['stone_wall', stoneWall],
  ['foxfire', foxfire],
]);

export function decor(id: string, season: string, frame: number): LitProp {
  // The mask keeps the last two bits, so frame 4 becomes 0 and -1 becomes 3. It has to come before
  // the key is built, so that equal frames share one kept picture.
  const f = frame & 3;
  return keep(`dec|${id}|${season}|${f}`, () => {
    const c = mk(SIZE, SIZE);
    // Painters that return nothing have no light, and become an empty list that callers can loop
    // over.
    const glow = (DECOR.get(id) ?? offerings)(c.getContext(), f, season === 'winter', season) ?? [];
    return { c, ax: 11, glow };
  });
}
