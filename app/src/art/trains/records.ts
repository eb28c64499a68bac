// What others need to know of the own train's carriages: widths, windows, lamps, doors, headlight, smoke and cab.
// Painters and records agree to the pixel, because light, riders and smoke are placed by these numbers every frame.

export type Rect = readonly [x: number, y: number, w: number, h: number];
export type Point = readonly [x: number, y: number];
/** 0 railcar, 1 and 2 diesel, 3 express, 4 dream; null the classic steam train. */
export type Tier = number | null;

export interface CarMeta {
  w: number;
  windows: readonly Rect[];
  lamps: readonly Point[];
  head?: Point;
  chimney?: Point | null;
  cab?: Rect;
  /** Middle column of the door by which the driver gets in. */
  cabDoor?: number;
  door: Rect | null;
}

export const CAR_KINDS = [
  'loco',
  'passenger',
  'cargo',
  'lounge',
  'dining',
  'observation',
  'library',
  'tea_car',
  'sleeper',
  'garden_car',
] as const;
export type CarKind = (typeof CAR_KINDS)[number];

/** Every carriage sprite's height; its last row lies on the rail. */
export const TRAIN_H = 46;
/** The carriages that came later. */
export const CAR13: readonly CarKind[] = ['library', 'tea_car', 'sleeper', 'garden_car'];

export const trainCarW = (kind: string) => (kind === 'loco' ? 48 : 56);

const car = (windows: Rect[], lamps: Point[], door: Rect | null = null): CarMeta => ({ w: 56, windows, lamps, door });
const loco = (
  windows: Rect[],
  lamp: Point,
  head: Point,
  chimney: Point | null,
  cab: Rect,
  cabDoor = cab[0] + (cab[2] >> 1),
): CarMeta => ({
  w: 48,
  windows,
  lamps: [lamp],
  head,
  chimney,
  cab,
  cabDoor,
  door: null,
});

const BERTHS = [4, 15, 26, 37, 47];

export const OWN_META: Readonly<Record<CarKind, CarMeta>> = {
  loco: loco([[6, 12, 8, 9]], [16, 9], [44, 15], [40, 6], [6, 12, 8, 9]),
  passenger: car(
    [5, 15, 36, 46].map((x): Rect => [x, 11, 7, 8]),
    [
      [10, 9],
      [28, 9],
      [46, 9],
    ],
    [26, 10, 8, 26],
  ),
  cargo: car(
    [[45, 12, 5, 4]],
    [
      [8, 8],
      [48, 8],
    ],
  ),
  lounge: car(
    [
      [5, 11, 20, 11],
      [31, 11, 20, 11],
    ],
    [
      [15, 9],
      [41, 9],
    ],
  ),
  dining: car(
    [4, 17, 30].map((x): Rect => [x, 11, 10, 9]),
    [
      [9, 8],
      [35, 8],
    ],
  ),
  observation: car(
    [
      [3, 10, 16, 13],
      [21, 10, 16, 13],
      [39, 10, 14, 13],
    ],
    [
      [11, 7],
      [29, 7],
      [46, 7],
    ],
  ),
  library: car(
    [
      [4, 12, 11, 9],
      [22, 12, 12, 9],
      [41, 12, 11, 9],
    ],
    [
      [9, 8],
      [28, 8],
      [46, 8],
    ],
  ),
  tea_car: car(
    [
      [4, 12, 13, 9],
      [37, 12, 15, 9],
    ],
    [
      [10, 8],
      [44, 8],
    ],
    [21, 10, 10, 26],
  ),
  sleeper: car(
    [...BERTHS.map((x): Rect => [x, 10, 6, 5]), ...BERTHS.map((x): Rect => [x, 17, 6, 6])],
    [
      [9, 7],
      [29, 7],
      [49, 7],
    ],
  ),
  garden_car: car(
    [
      [3, 11, 15, 13],
      [21, 11, 14, 13],
      [38, 11, 15, 13],
    ],
    [
      [10, 9],
      [28, 9],
      [46, 9],
    ],
  ),
};

const diesel = loco([[29, 12, 8, 8]], [10, 13], [46, 22], [14, 13], [29, 12, 8, 9]);

/** The locomotive of each tier. */
export const LOCO5: readonly CarMeta[] = [
  loco(
    [5, 14, 23].map((x): Rect => [x, 15, 7, 7]),
    [16, 9],
    [46, 19],
    [8, 4],
    [37, 14, 8, 9],
    34,
  ),
  diesel,
  diesel,
  loco([[3, 13, 26, 6]], [14, 7], [45, 28], null, [32, 12, 8, 8], 24),
  loco(
    [
      [4, 13, 8, 8],
      [14, 13, 8, 8],
    ],
    [10, 8],
    [46, 26],
    null,
    [30, 12, 8, 9],
    28,
  ),
];

const isCarKind = (kind: string): kind is CarKind => Object.hasOwn(OWN_META, kind);
/** Anything that is no carriage counts as the passenger car. */
export const knownKind = (kind: string): CarKind => (isCarKind(kind) ? kind : 'passenger');

export const ownMeta = (kind: string, tier?: Tier): CarMeta =>
  (kind === 'loco' && tier != null && LOCO5[tier]) || OWN_META[knownKind(kind)];

/** The running train's tier, kept here for everybody by the renderer. */
export let curTier: Tier = null;
export const setCurTier = (tier: Tier) => {
  curTier = tier;
};
