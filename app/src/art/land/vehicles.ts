// The traffic of the farm road, seen from the side: every vehicle faces right, its wheels on the sprite's lowest row.
import { get } from '../kit';
import { ell, P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { dk, lt, max } from './brush';

/**
 * Width and height of each sprite. The painters place many parts at fixed columns and rows, so a
 * new size means moving those as well: the bus's front window, for one, ends exactly on its 48th
 * column.
 */
export const VEH = {
  kei: [22, 13],
  ktruck: [24, 13],
  van: [28, 14],
  sedan: [26, 11],
  bus: [48, 19],
  taxi: [26, 13],
  post: [22, 13],
  truck: [38, 17],
  tractor: [17, 13],
} as const satisfies Readonly<Record<string, readonly [w: number, h: number]>>;
/**
 * Taken from the table, so that a new kind in it won't compile until PAINTERS has an entry for it.
 */
type VehicleKind = keyof typeof VEH;

interface Body {
  x: Ctx;
  w: number;
  h: number;
  c: string;
  light: string;
  dark: string;
  cargo: number;
}

const GLASS = '#7a9ab4';
const SHINE = '#b8d4e4';
const METAL = '#3a3a42';

function pane(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, GLASS);
  P(x, X, Y, SHINE);
}

/**
 * With `arch` a dark strip lies just over the tyre, 2r + 3 wide: seven columns on row 8 for a kei
 * wagon. Painters call this after the body, so that the tyres cover sill and frame.
 */
function wheel({ x, h, dark }: Body, cx: number, r: number, arch = true): void {
  const cy = h - r;
  if (arch) R(x, cx - r - 1, h - 1 - 2 * r, 2 * r + 3, 1, dark);
  ell(x, cx, cy, r, r, '#24242a');
  ell(x, cx, cy, max(1, r - 1), max(1, r - 1), METAL);
  P(x, cx, cy, '#a0a4ac');
}

function lamps({ x, w }: Body, y: number, front = w - 1): void {
  P(x, front, y, '#fff4c0');
  P(x, 0, y, '#e8402a');
}

/** A tall box with a short nose: kei wagons and the post's van. */
function box(b: Body): void {
  const { x, w, h, c, light, dark } = b;
  R(x, 1, 0, w - 5, 1, light);
  // The nose is made of columns that begin ever lower, on rows 1, 3, 5 and 6, and all end on row
  // `h - 4`. Sill and frame follow; the two rows below stay empty but for the wheels.
  R(x, 0, 1, w - 3, h - 4, c);
  R(x, w - 3, 3, 1, h - 6, c);
  R(x, w - 2, 5, 1, h - 8, c);
  R(x, w - 1, 6, 1, h - 9, c);
  R(x, 0, 6, w - 1, 1, light);
  R(x, 0, h - 4, w, 1, dark);
  R(x, 0, h - 3, w, 1, METAL);
  lamps(b, 7);
}

function wagonWindows({ x, w, dark }: Body): void {
  pane(x, 2, 2, 4, 3);
  pane(x, 7, 2, 4, 3);
  pane(x, 12, 2, 4, 3);
  pane(x, w - 5, 2, 2, 3);
  R(x, 11, 6, 1, 3, dark);
}

/** A low body with a raised cabin, its top on row `y`. */
function saloon(b: Body, y: number): void {
  // Cabin and body need eleven rows from `y` down: the sedan has 11 and starts on 0, the taxi has
  // 13 and starts on 2. Only so do the body's three rows end on the sill.
  const { x, w, h, c, light, dark } = b;
  R(x, 7, y, 10, 1, light);
  R(x, 6, y + 1, 12, 1, c);
  R(x, 5, y + 2, 14, 2, c);
  R(x, 1, y + 4, w - 2, 1, light);
  R(x, 0, y + 5, w, h - y - 8, c);
  R(x, 0, h - 4, w, 1, dark);
  R(x, 0, h - 3, w, 1, METAL);
  pane(x, 7, y + 1, 4, 3);
  pane(x, 13, y + 1, 4, 3);
  P(x, 17, y + 3, GLASS);
  P(x, 6, y + 3, GLASS);
  R(x, 12, y + 5, 1, 2, dark);
  lamps(b, y + 5);
}

function straw(x: Ctx): void {
  R(x, 1, 2, 13, 5, '#d8b860');
  R(x, 3, 1, 9, 1, '#e8cc78');
  for (let X = 2; X < 14; X += 3) R(x, X, 3 + (X % 2), 1, 3, '#a8883a');
  R(x, 5, 1, 1, 6, '#8a5a3a');
  R(x, 10, 1, 1, 6, '#8a5a3a');
}

function crates(x: Ctx): void {
  ['#3a7ac8', '#e8a040', '#3a9a5a'].forEach((colour, i) => {
    R(x, 1 + 4 * i, 3, 4, 4, colour);
    R(x, 1 + 4 * i, 3, 4, 1, lt(colour, 0.3));
    R(x, 2 + 4 * i, 5, 2, 1, dk(colour, 0.3));
  });
}

function poles(x: Ctx): void {
  for (let k = 0; k < 5; k++) {
    // Poles are 23 to 25 long and start on column 0 or 1, so that their ends don't line up; the
    // knots move two columns with each.
    R(x, k % 2, 5 + k, 25 - (k % 3), 1, k % 2 ? '#7aa850' : '#8ab85e');
    for (let X = 3 + 2 * k; X < 24; X += 8) P(x, X, 5 + k, '#4a7a36');
  }
  for (const rope of [6, 17]) R(x, rope, 4, 1, 6, '#e8dcc0');
}

function logs(x: Ctx): void {
  // Each log takes three rows, two of bark and one of shade, so that 2, 5 and 8 fill the space
  // down to row 10, right above the truck's bed on 11. All end short of the guard on column 25.
  for (const [X, y] of [
    [4, 2],
    [2, 5],
    [2, 8],
  ]) {
    R(x, X, y, 25 - X - (y === 2 ? 2 : 0), 2, '#8a6444');
    R(x, X, y + 2, 25 - X - (y === 2 ? 2 : 0), 1, '#5a3e2a');
    R(x, X - 1, y, 2, 3, '#d8b888');
    P(x, X - 1, y + 1, '#a8845a');
  }
}

function cargoBox(x: Ctx): void {
  R(x, 0, 1, 25, 10, '#f0f0ec');
  R(x, 0, 1, 25, 1, '#ffffff');
  R(x, 0, 10, 25, 1, '#b8b8b4');
  R(x, 0, 6, 25, 2, '#3a7ac8');
  R(x, 24, 2, 1, 8, '#c8c8c4');
}

const PAINTERS: Readonly<Record<VehicleKind, (b: Body) => void>> = {
  kei(b) {
    box(b);
    wagonWindows(b);
    wheel(b, 5, 2);
    wheel(b, b.w - 6, 2);
  },
  ktruck(b) {
    const { x, w, h, c, light, dark, cargo } = b;
    // Both loads end on row 6, right above the bed. Any other number, 0 included, leaves it empty.
    if (cargo === 1) straw(x);
    else if (cargo === 2) crates(x);
    // The bed with its ribs, the guard behind the cab, the cab.
    R(x, 0, 7, 15, 2, c);
    R(x, 0, 7, 15, 1, light);
    for (let X = 2; X < 14; X += 3) P(x, X, 8, dark);
    R(x, 14, 2, 1, 6, METAL);
    R(x, 16, 1, 5, 1, light);
    R(x, 15, 2, 7, 7, c);
    R(x, 22, 4, 1, 5, c);
    R(x, 23, 6, 1, 3, c);
    pane(x, 17, 2, 3, 3);
    R(x, 21, 2, 1, 3, GLASS);
    R(x, 16, 6, 1, 2, dark);
    R(x, 0, h - 4, w, 1, dark);
    R(x, 0, h - 3, w, 1, METAL);
    lamps(b, 7);
    // Without arches: on row 8 they would hide some of the bed's ribs.
    wheel(b, 5, 2, false);
    wheel(b, w - 5, 2, false);
  },
  van(b) {
    const { x, w, h, c, light, dark } = b;
    R(x, 1, 0, w - 7, 1, light);
    R(x, 0, 1, w - 5, h - 4, c);
    R(x, w - 5, 2, 1, h - 5, c);
    R(x, w - 4, 3, 1, h - 6, c);
    R(x, w - 3, 5, 2, h - 8, c);
    R(x, w - 1, 7, 1, h - 10, c);
    for (const X of [2, 7, 12]) pane(x, X, 2, 4, 3);
    pane(x, 18, 2, 4, 3);
    R(x, w - 5, 3, 1, 2, GLASS);
    R(x, 0, 6, w - 2, 1, light);
    R(x, 11, 2, 1, h - 6, dark);
    R(x, 17, 2, 1, h - 6, dark);
    R(x, 0, h - 4, w, 1, dark);
    R(x, 0, h - 3, w, 1, METAL);
    lamps(b, 7);
    wheel(b, 6, 2);
    wheel(b, w - 6, 2);
  },
  sedan(b) {
    saloon(b, 0);
    wheel(b, 6, 2);
    wheel(b, b.w - 7, 2);
  },
  bus(b) {
    const { x, w, h, c } = b;
    R(x, 1, 0, w - 2, 1, '#ffffff');
    R(x, 0, 1, w, h - 4, '#f2ecdc');
    R(x, 0, 10, w, 3, c);
    R(x, 0, 10, w, 1, lt(c, 0.28));
    for (let X = 2; X < 36; X += 6) pane(x, X, 3, 5, 5);
    // The door, the driver's window, and where the bus goes.
    R(x, 38, 3, 5, 12, '#8a8478');
    pane(x, 39, 4, 3, 9);
    R(x, 40, 4, 1, 9, '#8a8478');
    pane(x, 44, 3, 4, 6);
    R(x, 26, 1, 10, 2, METAL);
    for (const X of [27, 30, 33]) R(x, X, 1, 2, 1, '#f8d060');
    R(x, 0, h - 4, w, 1, '#c8bea8');
    R(x, 0, h - 3, w, 1, METAL);
    lamps(b, 13);
    wheel(b, 9, 3);
    wheel(b, w - 10, 3);
  },
  taxi(b) {
    const { x, w, c } = b;
    // Two rows lower than the sedan, which leaves rows 0 and 1 for the roof sign.
    saloon(b, 2);
    R(x, 10, 0, 5, 2, '#f4ecc8');
    R(x, 10, 1, 5, 1, '#d8a040');
    R(x, 1, 8, w - 2, 1, c === '#2a2a30' ? '#c8a040' : '#f4f0e6');
    wheel(b, 6, 2);
    wheel(b, w - 7, 2);
  },
  post(b) {
    const { x, w } = b;
    box(b);
    // No wagonWindows here: its side panes would lie where the white mark goes, on columns 5 to 9.
    pane(x, w - 5, 2, 2, 3);
    pane(x, 13, 2, 3, 3);
    R(x, 0, 8, w - 1, 1, '#ffffff');
    // 〒
    R(x, 5, 2, 5, 1, '#ffffff');
    R(x, 5, 4, 5, 1, '#ffffff');
    R(x, 7, 4, 1, 3, '#ffffff');
    wheel(b, 5, 2);
    wheel(b, w - 6, 2);
  },
  truck(b) {
    const { x, w, h, c, light, dark, cargo } = b;
    // Unlike the small truck this one is never empty: 0 is poles, 1 logs, 2 the box, and other
    // numbers fall back to poles.
    const load = [poles, logs, cargoBox][cargo] ?? poles;
    load(x);
    R(x, 0, 11, 27, 2, '#5a5a64');
    R(x, 0, 11, 27, 1, '#7a7a84');
    R(x, 25, 4, 1, 8, METAL);
    R(x, 28, 3, 7, 1, light);
    R(x, 27, 4, 9, 9, c);
    R(x, 36, 6, 1, 7, c);
    R(x, 37, 9, 1, 4, c);
    pane(x, 29, 5, 4, 4);
    R(x, 35, 5, 1, 4, GLASS);
    R(x, 28, 10, 1, 2, dark);
    R(x, 0, h - 4, w, 1, METAL);
    lamps(b, 11);
    for (const cx of [6, 11, w - 6]) wheel(b, cx, 2, false);
  },
  tractor(b) {
    const { x, h, c, light, dark } = b;
    R(x, 6, 6, 9, 4, c);
    R(x, 6, 6, 9, 1, light);
    R(x, 13, 7, 2, 2, dark);
    R(x, 5, 9, 8, 1, dark);
    R(x, 12, 2, 1, 4, METAL);
    // The farmer in his straw hat, both hands on the wheel.
    R(x, 3, 4, 3, 4, '#4a6a9a');
    R(x, 6, 5, 2, 1, '#e8c8a0');
    R(x, 8, 4, 1, 2, METAL);
    R(x, 4, 2, 2, 2, '#e8c8a0');
    R(x, 2, 1, 6, 1, '#d8b44a');
    R(x, 4, 0, 2, 1, '#e8cc78');
    // The big wheel follows the farmer and the hull because it lies in front of both. It is put
    // together here for its coloured hub, which `wheel` doesn't offer.
    ell(x, 4, h - 4, 4, 4, '#24242a');
    ell(x, 4, h - 4, 2, 2, c);
    P(x, 4, h - 4, '#a0a4ac');
    wheel(b, 14, 2, false);
    P(x, 15, 8, '#fff4c0');
  },
};

/** Painted in a colour of their own, whatever is asked for. */
const ALWAYS: Partial<Record<VehicleKind, string>> = { post: '#c8343e', tractor: '#e8762a' };

/** A vehicle's sprite; an unknown kind is a kei wagon. */
export function vehicle(kind: string, colour: string, cargo = 0): Surface {
  // `hasOwn` looks at the table's own entries only, so that names such as `toString` become a kei
  // wagon too.
  const known = (Object.hasOwn(VEH, kind) ? kind : 'kei') as VehicleKind;
  const [width, height] = VEH[known];
  return get(`veh|${kind}|${colour}|${cargo}`, width, height, (x, w, h) => {
    const c = ALWAYS[known] ?? colour;
    // Light and dark are mixed from the colour in use, so the post van and the tractor are shaded
    // from their fixed one.
    PAINTERS[known]({ x, w, h, c, light: lt(c, 0.28), dark: dk(c, 0.3), cargo });
  });
}
