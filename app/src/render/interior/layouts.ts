// The ten carriages as one stands inside them in the full window: where each has its windows, lamps, floor and seats. All places are
// pixels of that picture.

/** Left, top, width, height. */
export type Box = readonly [x: number, y: number, w: number, h: number];

export interface CarLayout {
  /** Holes in the picture through which the land is seen. */
  win: readonly Box[];
  lamps: readonly number[];
  lampY: number;
  /** The row on which the robot walks the aisle. */
  floorY: number;
  /** As many passengers are drawn as there are seats. Those without a rig take these places. */
  seats: readonly number[];
  /** Top row of a seated passenger without a rig. */
  seatY: number;
  sit: boolean;
}

/** Windows of one size side by side, or one above the other. */
const panes = (y: number, w: number, h: number, ...xs: readonly number[]): Box[] => xs.map((x) => [x, y, w, h]);

export const CAR_L = {
  passenger: {
    win: panes(74, 44, 50, 8, 68, 128),
    lamps: [30, 90, 150],
    lampY: 25,
    floorY: 240,
    seats: [44, 68, 112, 136],
    seatY: 129,
    sit: true,
  },
  lounge: {
    win: panes(66, 76, 58, 8, 96),
    lamps: [46, 134],
    lampY: 26,
    floorY: 248,
    seats: [44, 68, 112, 136],
    seatY: 127,
    sit: true,
  },
  cargo: {
    win: panes(58, 26, 18, 22, 132),
    lamps: [90],
    lampY: 38,
    floorY: 248,
    seats: [74, 108],
    seatY: 0,
    sit: false,
  },
  loco: {
    win: [...panes(46, 66, 68, 22, 92), ...panes(52, 12, 44, 4, 164)],
    lamps: [90],
    lampY: 30,
    floorY: 266,
    seats: [156],
    seatY: 0,
    sit: false,
  },
  dining: {
    win: panes(70, 40, 50, 10, 70, 130),
    lamps: [30, 90, 150],
    lampY: 24,
    floorY: 240,
    seats: [17, 49, 71, 109, 131],
    seatY: 129,
    sit: true,
  },
  observation: {
    win: [...panes(6, 52, 22, 4, 64, 124), [4, 40, 172, 86]],
    lamps: [60, 120],
    lampY: 33,
    floorY: 240,
    seats: [28, 64, 116, 152],
    seatY: 131,
    sit: true,
  },
  library: {
    win: panes(70, 34, 40, 10, 136),
    lamps: [40, 140],
    lampY: 26,
    floorY: 240,
    seats: [30, 150],
    seatY: 131,
    sit: true,
  },
  tea_car: {
    win: panes(66, 60, 54, 8, 112),
    lamps: [90],
    lampY: 30,
    floorY: 240,
    seats: [36, 64, 116, 144],
    seatY: 140,
    sit: true,
  },
  sleeper: {
    win: [...panes(56, 26, 18, 18, 106), ...panes(132, 26, 18, 18, 106)],
    lamps: [45, 135],
    lampY: 24,
    floorY: 248,
    seats: [56, 136],
    seatY: 160,
    sit: true,
  },
  garden_car: {
    win: [
      [4, 4, 172, 36],
      [4, 60, 172, 70],
    ],
    lamps: [90],
    lampY: 50,
    floorY: 240,
    seats: [46, 90, 134],
    seatY: 140,
    sit: true,
  },
} as const satisfies Record<string, CarLayout>;

export type CarriageKind = keyof typeof CAR_L;

/** Whatever else stands in the train is shown as a passenger car. */
export const kindOf = (id: string | undefined): CarriageKind =>
  id !== undefined && Object.hasOwn(CAR_L, id) ? (id as CarriageKind) : 'passenger';
