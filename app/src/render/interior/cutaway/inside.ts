// What stands in a cut carriage: the back wall with ceiling and floor, and the furniture of the older kinds. The later ones have theirs in
// later.ts, the engine in cab.ts.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { canopy } from '../../scenery';
import { chLantern } from '../../strip/station/hill';
import { crate } from '../carriages/crate';
import { GREENS } from '../carriages/garden';
import { cseatH, facing } from '../seats';
import { cutCab15 } from './cab';
import { coloursOf, goldOf } from './colours';
import { border, type Car, darker, dots, hole, lighter, round } from './kit';
import { gardenCar, library, sleeper, teaRoom } from './later';
import { cutPoster, cutRack, cutSeat } from './props';
import { paintWindows, windowsOf } from './windows';

/** Where people sit, as shares of the carriage's width; they look to the right and left by turns. */
const CSEAT: Readonly<Record<string, readonly number[] | undefined>> = {
  passenger: [0.18, 0.36, 0.64, 0.82],
  observation: [0.18, 0.36, 0.64, 0.82],
  lounge: [0.2, 0.4, 0.6, 0.8],
  dining: [0.12, 0.42, 0.72, 0.28, 0.58],
  cargo: [0.45],
  loco: [0.4],
  library: [0.17, 0.83, 0.5],
  tea_car: [0.24, 0.4, 0.62, 0.78],
  sleeper: [0.3, 0.72],
  garden_car: [0.3, 0.52, 0.76],
};
export const cseatsOf = (kind: string): readonly number[] => CSEAT[kind] ?? CSEAT.passenger!;

const seatX = ({ X, w }: Car, share: number) => X + round(share * w);

function shell(x: Ctx, { kind, X, w, y0, y1, cH, wainY, colours }: Car): void {
  const { wall, ceiling, wainscot, floor } = colours;
  R(x, X, y0, w, y1 - y0, wall);
  for (let i = 0; i < cH; i++) R(x, X, y0 + i, w, 1, lighter(ceiling, (0.12 * (cH - i)) / cH));
  R(x, X, y0 + cH, w, 1, darker(ceiling, 0.2));
  if (kind !== 'cargo' && kind !== 'loco') dots(x, X + 10, X + w - 4, 22, y0, darker(ceiling, 0.12), cH);
  R(x, X, wainY, w, y1 - wainY, wainscot);
  R(x, X, wainY, w, 1, lighter(wainscot, 0.25));
  R(x, X, y1 - 2, w, 1, floor);
  R(x, X, y1 - 1, w, 1, darker(floor, 0.25));
}

function barrel(x: Ctx, X: number, y1: number): void {
  R(x, X, y1 - 15, 11, 13, '#8a5a34');
  R(x, X, y1 - 14, 1, 12, '#5a3a22');
  R(x, X + 2, y1 - 14, 2, 12, '#a8743e');
  R(x, X + 8, y1 - 14, 3, 12, '#6a4226');
  R(x, X + 10, y1 - 14, 1, 12, '#4a2e1a');
  R(x, X, y1 - 12, 11, 1, '#5a5a64');
  R(x, X, y1 - 6, 11, 1, '#5a5a64');
  ell(x, X + 5, y1 - 15, 5, 1, '#a8743e');
  ell(x, X + 5, y1 - 15, 4, 0, '#5a3a22');
}

function cargo(x: Ctx, car: Car): void {
  const { X, w, y0, y1, cx, cH, wTop, wH, wainY } = car;
  dots(x, X + 3, X + w, 5, y0 + cH + 1, '#7a5a3e', wainY - y0 - cH - 1);
  for (const left of [X + 8, X + w - 20]) {
    const vent = [left, wTop, 12, Math.min(8, wH)] as const;
    border(x, vent, 1, '#5a3a22');
    hole(x, vent);
    dots(x, left + 3, left + 12, 4, wTop, '#3a3a42', vent[3]);
    car.windows.push(vent);
  }
  crate(x, X + 6, y1 - 16, 16, 14);
  crate(x, X + 8, y1 - 28, 12, 12);
  crate(x, X + 24, y1 - 12, 12, 10);
  barrel(x, X + w - 31, y1);
  barrel(x, X + w - 19, y1);
  for (const [sx, colour] of [
    [cx - 2, '#d8c8a0'],
    [cx + 6, '#e8dcbc'],
  ] as const) {
    ell(x, sx, y1 - 5, 5, 3, colour);
    R(x, sx - 1, y1 - 10, 3, 2, colour);
    R(x, sx - 1, y1 - 8, 3, 1, '#a8986a');
  }
  R(x, cx - 14, y0 + cH, 1, 6, '#3a2a22');
  chLantern(x, cx - 15, y0 + cH + 6);
  car.lamps.push([cx - 14, y0 + cH + 9]);
}

function passenger(x: Ctx, car: Car): void {
  const { X, w, y0, y1, b, cH, wBot, rackY, windows, colours, sh } = car;
  windows.slice(0, -1).forEach(([wx, wy, ww, wh], i) => {
    cutPoster(x, wx + ww + 1, wy + 2, 5, Math.min(8, wh - 4), 3 * b + i);
  });
  const high = Math.max(3, Math.min(6, rackY - y0 - cH - 6));
  for (let i = 0; i < 3; i++) cutPoster(x, X + 8 + round((i * (w - 22)) / 2), y0 + cH + 2, 7, high, b + 2 * i);
  R(x, X + 4, y0 + cH + 1, w - 8, 1, '#b8bec6');
  const seats = cseatsOf('passenger').map((share) => seatX(car, share));
  seats.forEach((sx, p) => {
    cutSeat(x, sx, y1, facing(p), colours.seat, sh);
  });
  for (const p of [0, 2]) {
    const middle = (seats[p] + seats[p + 1]) >> 1;
    R(x, middle - 3, wBot + 1, 7, 1, '#a8743e');
    R(x, middle - 2, wBot, 2, 1, '#e8e4dc');
    R(x, middle + 2, wBot - 1, 1, 2, '#7aa060');
  }
}

function swivelSeat(x: Ctx, cx: number, y1: number, dir: number, sh: number, colour: string): void {
  R(x, cx - 1, y1 - sh + 2, 2, sh - 2, '#8a9098');
  R(x, cx - 4, y1 - 2, 8, 1, '#8a9098');
  R(x, cx - 6, y1 - sh - 1, 12, 3, colour);
  R(x, cx - 6, y1 - sh - 1, 12, 1, lighter(colour, 0.3));
  const back = dir > 0 ? cx - 8 : cx + 5;
  R(x, back, y1 - sh - 12, 3, 13, colour);
  R(x, back, y1 - sh - 12, 3, 1, lighter(colour, 0.3));
}

function observation(x: Ctx, car: Car): void {
  const { X, w, y1, b, wBot, colours, sh, dream } = car;
  R(x, X + 2, wBot + 2, w - 4, 1, dream ? '#ffe27a' : '#e8ecf0');
  cseatsOf('observation').forEach((share, p) => {
    swivelSeat(x, seatX(car, share), y1, facing(p), sh, colours.seat);
  });
  for (const pot of [X + 4, X + w - 9]) {
    canopy(x, pot + 2, y1 - 11, 4, GREENS, pot + b);
    R(x, pot, y1 - 6, 5, 5, '#c0603a');
    R(x, pot, y1 - 6, 5, 1, '#d87a4a');
  }
}

function lounge(x: Ctx, car: Car): void {
  const { X, w, y1, cx, windows, sh, colours } = car;
  for (const [wx, wy, ww] of windows) {
    R(x, wx - 3, wy - 5, ww + 6, 3, '#7a1e34');
    dots(x, wx - 3, wx + ww + 3, 3, wy - 2, '#e8c060');
  }
  for (const sofa of [X + 6, X + w - 40]) {
    R(x, sofa + 2, y1 - 3, 2, 2, '#3a2418');
    R(x, sofa + 30, y1 - 3, 2, 2, '#3a2418');
    R(x, sofa, y1 - sh - 13, 34, 12, '#8a2a3a');
    R(x, sofa, y1 - sh - 13, 34, 1, '#a8344a');
    dots(x, sofa + 5, sofa + 32, 8, y1 - sh - 8, '#c8a050');
    R(x, sofa, y1 - sh - 1, 34, 4, colours.seat);
    R(x, sofa, y1 - sh - 1, 34, 1, '#c8546a');
    for (const arm of [sofa, sofa + 31]) {
      R(x, arm, y1 - sh - 5, 3, 8, '#7a1e2e');
      R(x, arm, y1 - sh - 5, 3, 1, '#a8344a');
    }
  }
  R(x, cx - 1, y1 - 7, 2, 6, '#4a3020');
  R(x, cx - 6, y1 - 9, 12, 2, '#6a4630');
  R(x, cx, y1 - 12, 1, 3, '#c8a050');
  R(x, cx - 3, y1 - 17, 6, 4, '#c8a050');
  R(x, cx - 2, y1 - 17, 4, 1, '#e8c878');
  R(x, cx - 1, y1 - 13, 2, 1, '#fff2c0');
  P(x, cx, y1 - 15, '#fff2c0');
  car.lamps.push([cx, y1 - 15]);
}

function diningTable(x: Ctx, { y0, y1, cH, wTop, gold, lamps }: Car, cx: number): void {
  R(x, cx - 1, y1 - 13, 2, 12, '#3a2418');
  R(x, cx - 4, y1 - 2, 8, 1, '#3a2418');
  R(x, cx - 9, y1 - 16, 18, 6, '#f4efe2');
  R(x, cx - 9, y1 - 16, 18, 2, '#fbf8f0');
  dots(x, cx - 8, cx + 9, 3, y1 - 11, '#d8d0c0');
  R(x, cx - 1, y1 - 20, 1, 4, gold);
  P(x, cx - 1, y1 - 21, '#fff2c0');
  R(x, cx + 2, y1 - 19, 2, 3, '#7fb0d8');
  P(x, cx + 2, y1 - 20, '#e8604a');
  R(x, cx - 8, y1 - 17, 5, 1, '#ffffff');
  R(x, cx - 7, y1 - 18, 3, 1, '#c8843a');
  const top = y0 + cH + 1;
  R(x, cx, top, 1, Math.max(2, wTop - 4 - top + 1), gold);
  R(x, cx - 2, wTop - 3, 5, 1, gold);
  R(x, cx - 2, wTop - 2, 5, 1, '#fff2c0');
  lamps.push([cx, wTop - 2]);
}

const BOTTLES = ['#3a6a4a', '#c8a050', '#8a2a2a', '#e8e4dc'];

function dining(x: Ctx, car: Car): void {
  const { X, w, y1, wTop, windows, gold, sh } = car;
  R(x, X + w - 13, wTop, 9, 9, '#2a3a2a');
  for (const y of [2, 4, 6]) R(x, X + w - 11, wTop + y, y === 4 ? 5 : 4, 1, '#f4f0e6');
  R(x, X + w - 15, y1 - 18, 10, 16, '#6a3a22');
  R(x, X + w - 16, y1 - 18, 12, 1, gold);
  BOTTLES.forEach((colour, i) => {
    R(x, X + w - 14 + 2 * i, y1 - 22 + (i % 2), 1, 4 - (i % 2), colour);
  });
  cseatsOf('dining').forEach((share, p) => {
    const cx = seatX(car, share);
    const back = facing(p) > 0 ? cx - 6 : cx + 4;
    R(x, cx - 4, y1 - sh + 1, 1, sh - 2, '#4a2a18');
    R(x, cx + 3, y1 - sh + 1, 1, sh - 2, '#4a2a18');
    R(x, cx - 5, y1 - sh - 1, 10, 2, '#8a2a3a');
    R(x, back, y1 - sh - 12, 2, 13, '#6a3a22');
    R(x, back, y1 - sh - 12, 2, 3, '#8a2a3a');
  });
  for (const [wx, , ww] of windows) diningTable(x, car, wx + (ww >> 1));
}

const FURNITURE: Readonly<Record<string, ((x: Ctx, car: Car) => void) | undefined>> = {
  passenger,
  observation,
  lounge,
  dining,
  library,
  tea_car: teaRoom,
  sleeper,
  garden_car: gardenCar,
};
const RACKS = new Set(['passenger', 'lounge', 'dining']);
const GRILLES = new Set(['passenger', 'observation']);
const GLOBES = new Set(['lounge', 'library']);
const ONE_LAMP = new Set(['garden_car', 'tea_car']);

function wallProps(x: Ctx, { kind, b, X, w, y1, rackY, colours }: Car): void {
  if (RACKS.has(kind)) cutRack(x, X + 3, X + w - 3, rackY, 7 * b + 1);
  if (!GRILLES.has(kind)) return;
  for (let g = X + 6; g < X + w - 10; g += 30) {
    R(x, g, y1 - 9, 10, 4, darker(colours.wainscot, 0.3));
    dots(x, g + 1, g + 9, 2, y1 - 8, lighter(colours.wainscot, 0.15), 2);
  }
}

function ceilingLamps(x: Ctx, { kind, X, w, y0, cH, gold, lamps }: Car): void {
  const n = ONE_LAMP.has(kind) ? 1 : Math.max(2, round(w / 50));
  const edge = y0 + cH;
  for (let i = 0; i < n; i++) {
    const lx = X + round((w * (i + 1)) / (n + 1));
    if (GLOBES.has(kind)) {
      ell(x, lx, edge + 3, 2, 1, '#fff2c0');
      R(x, lx, edge, 1, 2, gold);
    } else {
      R(x, lx - 4, edge, 9, 2, '#fff6dc');
      R(x, lx - 4, edge + 2, 9, 1, '#b8b0a0');
    }
    lamps.push([lx, edge + 2]);
  }
}

function endDoors(x: Ctx, { X, w, y1, wTop, colours }: Car): void {
  for (const door of [X + 1, X + w - 5]) {
    R(x, door, wTop - 2, 4, y1 - wTop, darker(colours.trim, 0.2));
    R(x, door + 1, wTop, 2, 6, '#7a9ab4');
  }
}

function measure(
  kind: string,
  X: number,
  w: number,
  y0: number,
  y1: number,
  tier: number,
  season: string,
  b: number,
): Car {
  const ih = y1 - y0;
  const dream = tier === 4;
  const wTop = y0 + Math.max(9, round(0.24 * ih));
  const wBot = Math.min(y1 - 16, y0 + round(0.62 * ih));
  const car: Car = {
    ...{ kind, b, X, w, y0, y1, ih, wTop, wBot, season, dream },
    cx: X + (w >> 1),
    cH: Math.max(3, round(0.08 * ih)),
    wH: Math.max(5, wBot - wTop),
    rackY: wTop - Math.max(3, round(0.06 * ih)),
    wainY: wBot + 2,
    gold: goldOf(dream),
    colours: coloursOf(kind, dream),
    sh: cseatH(kind),
    windows: [],
    lamps: [],
  };
  return car;
}

/** Paints the inside of one carriage; the answer tells where its windows and lamps are. */
export function cutIn15(x: Ctx, ...box: Parameters<typeof measure>): Car {
  const car = measure(...box);
  const { kind } = car;
  shell(x, car);
  if (kind === 'loco') cutCab15(x, car);
  else if (kind === 'cargo') cargo(x, car);
  else {
    car.windows = windowsOf(car);
    paintWindows(x, car);
    wallProps(x, car);
    FURNITURE[kind]?.(x, car);
    ceilingLamps(x, car);
    if (RACKS.has(kind)) endDoors(x, car);
  }
  return car;
}
