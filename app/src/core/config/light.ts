// Light over the scenes: golden hour, sun direction and shafts, the strip's night light, and the tone of dreams.
import { byId, type Range, range } from './shapes';

/** The tones of the golden hour: where the sun meets things, where it doesn't, the bright rim, and what the shade adds to the darkest. */
export interface GoldenTones {
  warm: string;
  warmK: number;
  cool: string;
  coolK: number;
  rim: number;
  shade: string;
}
const NONE = '#000000';
export const GOLDEN_HOUR: GoldenTones = {
  warm: '#ffe0b0',
  warmK: 0.7,
  cool: '#8c9ae6',
  coolK: 0.6,
  rim: 0.04,
  shade: NONE,
};
/** The same over snow: it blushes on the sun's side and stays blue on the other. */
export const GOLDEN_SNOW: GoldenTones = {
  warm: '#ffc8b4',
  warmK: 0.5,
  cool: '#7c8cf0',
  coolK: 0.8,
  rim: 0.03,
  shade: NONE,
};
/** In the strip, where one sees far to both sides, one lies in the sun and the other in blue shade; what is dark stays so. */
export const GOLDEN_STRIP: GoldenTones = {
  warm: '#ffdca4',
  warmK: 0.75,
  cool: '#6a7cd8',
  coolK: 0.72,
  rim: 0,
  shade: '#060614',
};

/** Degrees at sunrise and at noon, and the length of shadows. */
export const sunAngle = { low: 28, high: 72, shadowK: 1 };

/** Where shafts start (`y`) and end (`gy`), in rows or, up to 1.5, in shares of the height; by number or by distance. */
export interface ShaftEmitter {
  y: number;
  gy: number;
  n?: number;
  every?: number;
  w?: Range;
  seed?: number;
}

/** Shafts of light in the scenes, and what casts them. */
export const SHAFTS = {
  step: 0.2,
  alpha: [0.25, 0.17, 0.1],
  core: 0.05,
  breathe: range(4, 8),
  wDef: range(4, 8),
  warm: '#fff0c8',
  mixK: 0.45,
  mote: 0.025,
  em: byId<string, ShaftEmitter[]>({
    def: [{ y: 150, gy: 230, n: 4 }],
    station: [{ y: 117, gy: 176, n: 4, w: range(4, 7), seed: 3 }],
    fields: [{ y: 178, gy: 256, n: 4, seed: 5 }],
    ride: [{ y: 160, gy: 250, n: 4, seed: 7 }],
    city: [{ y: 182, gy: 250, n: 4, seed: 9 }],
    city_tokyo: [{ y: 200, gy: 266, n: 4, seed: 9 }],
    town: [{ y: 176, gy: 246, n: 4, seed: 11 }],
    wride: [{ y: 0.4, gy: 0.76, every: 110, w: range(4, 8), seed: 13 }],
    wfields: [{ y: 0.4, gy: 0.8, every: 110, w: range(4, 8), seed: 15 }],
    wst: [{ y: 0.3, gy: 0.84, every: 120, w: range(4, 8), seed: 17 }],
    wtown: [{ y: 0.32, gy: 0.86, every: 120, w: range(4, 8), seed: 19 }],
  }),
};

/** The night in the strip stays readable: light around the robot, his things and the platform. */
export const STRIP_NIGHT = {
  on: true,
  pool: 0.6,
  poolR: 30,
  poolCol: '#b8a07e',
  floor: 0.55,
  warm: 0.2,
  prop: 0.5,
  plat: 0.5,
  platCol: '#34384c',
};

/** The dream of the old days in the opening: which shots, and their sepia, vignette and fade. */
export const DREAM = {
  on: true,
  shots: [3, 4, 5],
  sat: 0.5,
  sepia: '#c8955a',
  sepA: 0.36,
  vig: 0.8,
  vigCol: '#24160c',
  out: 0.22,
  outCol: '#0c0806',
};
