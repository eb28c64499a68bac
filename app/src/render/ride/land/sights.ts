// The large things along the track that belong to a trip's town: its castle, its pagoda, the gate in the sea, the steep roofs of its
// farms. Between them stand old trees.

import { hash, mix, round } from '../../../art/kit';
import { cedarAt, isTree, pal, type Sight } from '../../../art/land';
import { drift } from '../../../art/land/brush';
import { SIGHT_ROWS } from '../../../art/land/near/sight';
import { accentTree, blob } from '../../../art/land/trees';
import { flipped, P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import type { TownId } from '../../../data/ids';
import { oval } from '../../scenery';
import { bigGate } from '../../town/landmarks/gates';
import { bigHall, roofBand } from '../../town/landmarks/roofs';
import { p20GreatTorii } from '../../town/shrines/great-torii';
import { type Thatch, thatch } from '../../town/villages/thatch';

const ROWS = SIGHT_ROWS;

interface Easel {
  x: Ctx;
  season: string;
  snow: boolean;
  lights: Sight['lights'][number][];
}

interface Painter {
  w: number;
  afloat?: Sight['afloat'];
  bridge?: boolean;
  home?: boolean;
  /** All the world knows that there is only one: on most rides it is seen once. */
  unique?: boolean;
  /** Paints it with its foot on the last row. */
  paint(easel: Easel): void;
}

function window({ x, lights }: Easel, X: number, y: number, w: number, h: number): void {
  R(x, X - 1, y - 1, w + 2, h + 2, '#4a3426');
  R(x, X, y, w, h, '#efe4c4');
  if (w > 3) R(x, X + (w >> 1), y, 1, h, '#b0905e');
  lights.push([X, y, w, h, 'win']);
}

/** Width and rows of a keep's walls, and rows of the roof on them, from the ground up. */
const STOREYS = [
  [29, 5, 3],
  [22, 4, 3],
  [15, 4, 4],
] as const;

/** A broad keep on its stone foot, with the gables that only castles have. */
function keepAt({ x, lights }: Easel, cx: number, by: number, wall: string, roof: string, gold: string): void {
  for (let k = 0; k < 5; k++) R(x, cx - 18 + (4 - k) / 2, by - 5 + k, 37 - (4 - k), 1, k % 2 ? '#8a867c' : '#a5a196');
  let bottom = by - 5;
  for (const [w, rows, roofRows] of STOREYS) {
    const left = cx - (w >> 1);
    R(x, left, bottom - rows, w, rows, wall);
    R(x, left + w - 2, bottom - rows, 2, rows, mix(wall, '#5a6a86', 0.3));
    for (let X = left + 3; X < left + w - 3; X += 4) R(x, X, bottom - rows + 2, 2, 1, '#2e3038');
    lights.push([left + 3, bottom - rows + 2, 2, 1, 'win'], [left + 11, bottom - rows + 2, 2, 1, 'win']);
    bottom -= rows + roofRows - 1;
    roofBand(x, cx + 0.5, bottom, roofRows, w - 6, w + 7, roof);
    if (w > 15) {
      for (let g = 0; g < 4; g++) R(x, cx - g - 1, bottom + g - 1, 2 * g + 3, 1, g === 3 ? '#2e3038' : g ? wall : roof);
    }
  }
  for (const fish of [cx - 5, cx + 5]) R(x, fish, bottom - 2, 1, 2, gold);
}

/** Crowns on a castle's hill: their column, how far up they stand, and their size. */
const WOODS = [
  [7, 3, 4],
  [15, 7, 5],
  [24, 11, 4],
  [64, 11, 4],
  [71, 7, 5],
  [78, 3, 4],
  [30, 2, 2],
  [58, 2, 3],
] as const;
const FROSTED = ['#a9bccf', '#dfe9f2', '#7f98ac'];

/** A keep on its hill: woods grow on the slopes, and a white wall with a turret runs along below the stone foot. */
const keep = (wall: string, roof: string, gold = '#d4af37'): Painter => ({
  w: 86,
  paint(easel) {
    const { x, season, snow } = easel;
    const { g, gD, gL } = pal(season);
    const leaves = snow ? FROSTED : [mix(gD, '#1c3c30', 0.3), mix(gD, g, 0.4), gD];
    for (let X = 0; X < 86; X++) {
      const top = ROWS - round(15 * (1 - ((X - 42.5) / 43.5) ** 2) ** 0.8);
      R(x, X, top, 1, ROWS - top, drift(X, 3 * top, 2.1) > 0.5 ? g : mix(g, gD, 0.5));
      R(x, X, top, 1, 1, gL);
    }
    for (const [X, up, r] of WOODS.slice(0, 6)) blob(x, X, ROWS - up, r, leaves, X);
    for (const [X, up, h] of [
      [10, 3, 12],
      [68, 8, 11],
      [75, 4, 13],
    ])
      cedarAt(x, X, ROWS - up, h, snow);
    keepAt(easel, 44, ROWS - 3, wall, roof, gold);
    R(x, 18, 16, 9, 8, wall);
    R(x, 25, 16, 2, 8, mix(wall, '#5a6a86', 0.3));
    R(x, 21, 19, 2, 1, '#2e3038');
    roofBand(x, 22.5, 13, 3, 6, 14, roof);
    R(x, 17, 24, 11, 3, '#9a968a');
    R(x, 60, 23, 9, 2, '#f0ede4');
    R(x, 60, 22, 10, 1, snow ? '#ffffff' : roof);
    for (const [X, up, r] of WOODS.slice(6)) blob(x, X, ROWS - up, r, leaves, X);
    // Steps lead up to the gate.
    for (let k = 0; k < 4; k++) R(x, 42 - (k >> 1), ROWS - 4 + k, 5 + (k >> 1), 1, k % 2 ? '#b8b2a2' : '#8f8a7c');
  },
});

/** The temple's own cherry or maple: the season shows in it. */
function templeTree(x: Ctx, X: number, season: string, snow: boolean): void {
  if (snow) cedarAt(x, X, ROWS, 13, true);
  else accentTree(x, X, ROWS, 5, season, X);
}

/** Five broad roofs over each other, the topmost under its spire. */
function pagodaAt({ x, lights }: Easel, cx: number, wall: string): void {
  R(x, cx - 9, ROWS - 1, 19, 1, '#a5a196');
  let bottom = ROWS - 1;
  for (let i = 0; i < 5; i++) {
    const half = 6 - i;
    const rows = i ? 2 : 4;
    R(x, cx - half, bottom - rows, 2 * half + 1, rows, wall);
    R(x, cx + half - 1, bottom - rows, 2, rows, mix(wall, '#2a1c28', 0.35));
    if (!i) {
      R(x, cx - 1, bottom - 3, 3, 3, '#ffe0a0');
      lights.push([cx - 1, bottom - 3, 3, 3, 'win']);
    }
    bottom -= rows + 2;
    roofBand(x, cx + 0.5, bottom, 3, 2 * half, 2 * half + 9, '#46505f');
  }
  R(x, cx, bottom - 6, 1, 6, '#c8a040');
  for (const ring of [1, 3]) R(x, cx - 1, bottom - 1 - ring, 3, 1, '#9a7c34');
}

const temple = (wall: string, hall: boolean): Painter => ({
  w: hall ? 64 : 44,
  paint(easel) {
    const { x, season, snow, lights } = easel;
    for (const [X, h] of hall
      ? [
          [4, 15],
          [54, 13],
        ]
      : [
          [5, 16],
          [11, 12],
        ]) {
      cedarAt(x, X, ROWS, h, snow);
    }
    templeTree(x, hall ? 59 : 38, season, snow);
    pagodaAt(easel, hall ? 15 : 22, wall);
    if (!hall) return;
    bigHall(x, 43, ROWS, 30, 18);
    lights.push([41, ROWS - 6, 4, 3, 'win']);
  },
});

const greatHall: Painter = {
  w: 66,
  paint({ x, season, snow, lights }) {
    cedarAt(x, 3, ROWS, 15, snow);
    templeTree(x, 60, season, snow);
    bigHall(x, 33, ROWS, 52, 27);
    lights.push([30, ROWS - 8, 6, 5, 'win']);
  },
};

const gateInTheSea: Painter = {
  w: 52,
  afloat: 'pond',
  unique: true,
  paint: ({ x }) => p20GreatTorii(x, 26, ROWS, 32, 24),
};

/** The far side of a steep roof lies in the shade: without it the roof would be lost in fields of its own colour. */
function shadeRoof(x: Ctx, left: number, w: number, top: number, rows: number, ridge: number, snow: boolean): void {
  const [shade, line, eaves] = snow ? ['#bccde2', '#aec2da', '#54627c'] : ['#6e5a40', '#7c684a', '#3c3026'];
  for (let k = 2; k < rows; k++) {
    const half = (ridge + ((w - ridge) * k) / rows) / 2;
    const wide = Math.round(0.75 * half);
    R(x, Math.round(left + w / 2 + half) - wide, top + k, wide, 1, k % 3 ? shade : line);
  }
  R(x, left - 1, top + rows, w + 2, 1, eaves);
}

type Farm = readonly [left: number, w: number, roofRows: number];
const THREE: readonly Farm[] = [
  [2, 24, 14],
  [57, 25, 15],
  [25, 33, 20],
];
const TWO: readonly Farm[] = [
  [47, 28, 16],
  [8, 36, 21],
];

/** Farms under thatch, those behind first. */
const farms = (kind: Thatch, houses = THREE): Painter => ({
  w: 84,
  home: true,
  paint(easel) {
    const { x, season, snow } = easel;
    const kit = { season, Sn: { snow } } as Parameters<typeof thatch>[0];
    if (houses === TWO) for (const [X, h] of FIRS) cedarAt(x, X, ROWS, h, snow);
    for (const [left, w, rows] of houses) {
      const top = ROWS - 8;
      R(x, left + 2, top, w - 4, 8, '#d8c8a4');
      for (let X = left + 2; X < left + w - 2; X += 7) R(x, X, top, 1, 8, '#4a3426');
      R(x, left + 2, ROWS - 1, w - 4, 1, '#5a4232');
      for (let X = left + 5; X < left + w - 6; X += 9) window(easel, X, top + 3, 4, 3);
      thatch(kit, x, left + w / 2, top + 1, w, rows, kind);
      shadeRoof(x, left, w, top + 1 - rows, rows, kind === 'kaya' ? 0.45 * w : 0, snow);
      if (kind === 'gassho') {
        // Its gable has the windows of the silk lofts.
        window(easel, left + (w >> 1) - 1, top - (rows >> 1) + 2, 3, 2);
      }
    }
  },
});

const FIRS = [
  [4, 22],
  [45, 26],
  [79, 21],
];

const lighthouse: Painter = {
  w: 40,
  afloat: 'rock',
  paint({ x, snow, lights }) {
    oval(x, 20, ROWS, 19, 6, '#6e6a66');
    oval(x, 18, ROWS - 1, 16, 5, '#8c8880');
    oval(x, 17, ROWS - 4, 12, 2, snow ? '#ffffff' : '#5e8e4a');
    for (let y = 12; y < 26; y++) {
      const half = 2 + Math.floor((y - 12) / 7);
      R(x, 20 - half, y, 2 * half + 1, 1, y > 14 && y < 19 ? '#d8402e' : '#fbfaf4');
      R(x, 20 + half - 1, y, 2, 1, y > 14 && y < 19 ? '#a82e24' : '#c4ccd6');
    }
    R(x, 16, 11, 9, 1, '#3a3a44');
    R(x, 18, 7, 5, 4, '#ffe9a0');
    R(x, 17, 6, 7, 1, '#d8402e');
    R(x, 19, 5, 3, 1, '#d8402e');
    lights.push([18, 7, 5, 4, 'beacon']);
    R(x, 26, 21, 9, 5, '#f4f1e6');
    roofBand(x, 30, 18, 3, 8, 13, '#b84a32');
  },
};

/** Boats below, families above, gables to the water. */
const boathouses: Painter = {
  w: 78,
  afloat: 'pond',
  paint(easel) {
    const { x, snow } = easel;
    ['#7a5a42', '#5e4636', '#8a6648', '#6a5040'].forEach((wood, i) => {
      const [left, w, h] = [1 + 19 * i, 18, 14 + ((2 * i) % 3)];
      const top = ROWS - h;
      R(x, left, top, w, h, wood);
      for (let X = left + 1; X < left + w; X += 3) R(x, X, top + 8, 1, h - 8, '#4a382c');
      R(x, left + 3, ROWS - 8, w - 6, 8, '#1c1a1e');
      R(x, left + 4, ROWS - 3, w - 8, 2, i % 2 ? '#3a6ab0' : '#f0ece2');
      window(easel, left + 5, top + 3, 8, 3);
      // A lamp over the boat shines on the water.
      R(x, left + 8, ROWS - 7, 2, 2, '#ffcf80');
      easel.lights.push([left + 8, ROWS - 7, 2, 2, 'lantern']);
      for (let k = 0; k < 7; k++) {
        const half = Math.round((11 * (k + 1)) / 7);
        R(
          x,
          left + 9 - half,
          top - 6 + k,
          2 * half,
          1,
          k === 6 ? '#2e3844' : snow ? '#f4f8fc' : k % 2 ? '#56687a' : '#66788a',
        );
      }
    });
  },
};

/** White storehouses in a row, and the bell tower over them. */
const storehouses: Painter = {
  w: 80,
  paint(easel) {
    const { x, snow } = easel;
    R(x, 35, 8, 10, 22, '#6a4632');
    for (let X = 35; X < 45; X += 3) R(x, X, 8, 1, 22, '#4a3022');
    roofBand(x, 40, 3, 5, 6, 17, '#4a5060');
    roofBand(x, 40, 15, 2, 10, 15, '#4a5060');
    for (const left of [3, 19, 47, 63]) {
      R(x, left, 15, 14, 15, '#f4f1e8');
      R(x, left, 26, 14, 4, '#3a3a42');
      for (let X = left + 1; X < left + 14; X += 3) P(x, X, 27, '#e8e8ec');
      window(easel, left + 5, 19, 4, 3);
      roofBand(x, left + 7, 10, 5, 10, 18, snow ? '#dce6f0' : '#3e434e');
    }
  },
};

const redGate: Painter = {
  w: 60,
  unique: true,
  paint({ x, lights }) {
    // What glows in it is a lantern of the land's.
    const glow = new Surface(60, ROWS).getContext();
    bigGate({ emx: glow, lights: [], lanterns: [], neon: [] }, x, 30, ROWS, 46, 28);
    lights.push([25, 12, 10, 10, 'lantern']);
  },
};

/** The statue's columns from the crown of its head down to its knees. */
const STATUE = [3, 5, 9, 11, 11, 11, 11, 11, 9, 7, 5, 13, 17, 19, 21, 21, 21, 23, 23, 23, 25, 27, 31, 33, 33, 31];
const [DEEP, SHADE, BODY, LIGHT, GLEAM] = ['#2a4540', '#44685e', '#668d7e', '#93b8a4', '#cfe2d0'];

/** Small as it is here, it needs a face, a lap and a sunny side of its own, or it would be a bush. */
function bronzeBuddha(x: Ctx, cx: number): void {
  const top = ROWS - STATUE.length - 2;
  const at = (dx: number, row: number, w: number, rows: number, colour: string) =>
    R(x, cx + dx, top + row, w, rows, colour);
  STATUE.forEach((w, row) => {
    const half = w >> 1;
    at(-half, row, w, 1, BODY);
    at(-half, row, Math.ceil(0.22 * w), 1, LIGHT);
    at(half - Math.floor(0.3 * w), row, Math.floor(0.3 * w) + 1, 1, SHADE);
  });
  // Curls over the forehead, ears, and a face that looks down.
  for (let row = 0; row < 4; row++) {
    const half = STATUE[row] >> 1;
    for (let dx = -half; dx <= half; dx++) at(dx, row, 1, 1, (dx + row) & 1 ? SHADE : DEEP);
  }
  at(-4, 4, 6, 5, LIGHT);
  at(0, 4, 1, 1, GLEAM);
  for (const eye of [-3, 2]) at(eye, 6, 2, 1, DEEP);
  at(0, 6, 1, 2, GLEAM);
  at(-1, 8, 3, 1, DEEP);
  at(-2, 10, 5, 1, DEEP);
  // The robe falls open over the chest; the arms lead to the hands in the lap.
  for (let row = 12; row < 17; row++) at(row - 16, row, 17 - row + 2, 1, LIGHT);
  for (const side of [-1, 1]) for (let row = 14; row < 20; row++) at(side * (row < 18 ? 7 : 6), row, 1, 1, DEEP);
  at(-5, 19, 11, 1, DEEP);
  at(-4, 20, 9, 2, LIGHT);
  at(-2, 20, 4, 1, GLEAM);
  at(-12, 22, 25, 1, DEEP);
  at(-13, 24, 11, 1, SHADE);
  at(3, 24, 11, 1, DEEP);
  R(x, cx - 18, ROWS - 2, 37, 1, '#b8b2a4');
  R(x, cx - 19, ROWS - 1, 39, 1, '#7c766a');
}

const greatBuddha: Painter = {
  w: 56,
  unique: true,
  paint({ x, snow, lights }) {
    for (const [X, h] of [
      [3, 17],
      [52, 15],
    ])
      cedarAt(x, X, ROWS, h, snow);
    bronzeBuddha(x, 28);
    for (const X of [7, 47]) {
      R(x, X, ROWS - 4, 2, 2, '#ffcf80');
      R(x, X, ROWS - 2, 2, 2, '#6a665c');
      lights.push([X, ROWS - 4, 2, 2, 'lantern']);
    }
  },
};

/** A vermilion bridge over the water, with lanterns on its posts. */
const redBridge: Painter = {
  w: 74,
  afloat: 'pond',
  bridge: true,
  paint({ x, lights }) {
    // Its ends rest on stone: where a train hides the rest, they would hang in the air.
    for (const [left, lit] of [
      [0, '#a5a196'],
      [66, '#8a867c'],
    ] as const) {
      R(x, left, ROWS - 6, 8, 6, lit);
      for (let k = 0; k < 3; k++) R(x, left + (k % 2 ? 2 : 5), ROWS - 5 + 2 * k, 1, 2, '#6a665c');
      R(x, left, ROWS - 4, 8, 1, '#6a665c');
      R(x, left, ROWS - 2, 8, 1, '#6a665c');
    }
    for (let X = 0; X < 74; X++) {
      const deck = ROWS - 6 - Math.round(9 * Math.sin((Math.PI * X) / 73));
      R(x, X, deck, 1, 2, '#c83a26');
      P(x, X, deck + 2, '#8a2418');
      P(x, X, deck - 5, '#e8563a');
      if (X % 6 === 1) R(x, X, deck - 6, 1, 6, '#c83a26');
      if (X % 18 === 1) {
        R(x, X, deck - 8, 1, 2, '#e0b040');
        lights.push([X, deck - 8, 1, 2, 'lantern']);
      }
      if (X % 16 === 12) R(x, X, deck + 2, 2, ROWS - deck - 2, '#8a3a28');
    }
  },
};

const WHITE = '#f6f3ea';
const darkPagoda = temple('#7a4632', true);
const redPagoda = temple('#d8482e', false);

const thatched = farms('kaya');
const twoFarms = farms('kaya', TWO);

/** What each town is known for, in turn. */
const BY_TOWN: Readonly<Record<TownId, readonly Painter[]>> = {
  market: [thatched],
  harbor: [lighthouse],
  onsen: [redBridge],
  kanazawa: [keep(WHITE, '#8e9aa4')],
  tokyo: [redGate],
  kamakura: [greatBuddha, lighthouse],
  hakone: [gateInTheSea],
  kyoto: [darkPagoda, greatHall],
  osaka: [keep(WHITE, '#3e8e7e', '#e8c040')],
  nara: [greatHall],
  hiroshima: [keep('#d8c4a4', '#46505f'), gateInTheSea],
  uji: [greatHall],
  ohara: [thatched],
  kurama: [redPagoda],
  miyama: [thatched],
  ine: [boathouses, lighthouse],
  enoshima: [lighthouse],
  shirakawa: [farms('gassho'), farms('gassho', TWO)],
  kawagoe: [storehouses],
  odawara: [keep(WHITE, '#56606e')],
  miyajima_town: [gateInTheSea],
  asuka: [redPagoda],
};

/** From afar one pagoda is like another: in a picture stands one at most. */
const PAGODAS = [redPagoda, darkPagoda];

/** What stands along every line; the first stands for any pagoda. */
const EVERYWHERE = [redPagoda, thatched, redBridge, storehouses, greatHall, twoFarms];

const PAINTERS = [...new Set([...PAGODAS, ...EVERYWHERE, ...Object.values(BY_TOWN).flat()])];

const UNIQUE_EVERY = 4;

/** In turn with an old tree stand one of the town's and two others, each time two different ones: no picture has the same one twice. */
function painterAt(town: TownId, n: number): Painter {
  const [round, place] = [Math.floor(n / 4), wrap(n, 4)];
  const own = BY_TOWN[town];
  const famous = own[wrap(round, own.length)];
  if (!place && !(famous.unique && wrap(Math.floor(round / own.length), UNIQUE_EVERY))) return famous;
  const known = own.some((one) => PAGODAS.includes(one)) ? [...own, ...PAGODAS] : own;
  const others = EVERYWHERE.filter((one) => !known.includes(one));
  const other = others[wrap(2 * round + (place || 3), others.length)];
  return other === redPagoda ? PAGODAS[wrap(round >> 1, 2)] : other;
}

/** Snow on whatever juts out. */
function snowOn(picture: Surface): void {
  const { px, width, height } = picture;
  const open = px.map((p, i) => (i < width || px[i - width] === 0 ? p : 0));
  for (let i = 0; i < width * (height - 3); i++) if (open[i]) px[i] = 0xfffffdfb;
  picture.touch();
}

function paint({ w, afloat, bridge, home, paint: on }: Painter, season: string): Sight {
  const picture = new Surface(w, ROWS);
  const lights: Easel['lights'] = [];
  const snow = season === 'winter';
  on({ x: picture.getContext(), season, snow, lights });
  if (snow) snowOn(picture);
  return { picture, lights, afloat, bridge, home };
}

function turnedRound(sight: Sight): Sight {
  const { picture, lights } = sight;
  const from = (X: number, w: number) => picture.width - X - w;
  return {
    ...sight,
    picture: flipped(picture),
    lights: lights.map(([X, y, w, ...rest]) => [from(X, w), y, w, ...rest]),
  };
}

const kept = recent<Sight>(10);

/** The n-th sight on the way to or from a town; undefined stands for an old tree. */
export function sightOf(town: string, season: string, n: number): Sight | undefined {
  if (!Object.hasOwn(BY_TOWN, town) || isTree(n)) return;
  const painter = painterAt(town as TownId, n);
  // Of the same sight one sees now this side, now that.
  const turned = hash(2.9 * n) < 0.5;
  return kept.get(`${PAINTERS.indexOf(painter)}|${season}|${turned}`, () => {
    const sight = paint(painter, season);
    return turned ? turnedRound(sight) : sight;
  });
}
