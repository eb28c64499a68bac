// How all yokai move: for a state and a frame, how the body bobs and squashes, how the feet step, where the arms go, and which eyes and
// mouth they wear.
import type { YokaiId } from '../../data/ids';
import { round } from '../tones';

/** What scenes may ask for, beside `idle`: walk, hop or float along; a joyful hop; droop; dash off; sway happily; rejoice in gold. */
export const YOKAI_STATES = ['come', 'hit', 'miss', 'flee', 'garden', 'gold'] as const;
export type YokaiState = (typeof YOKAI_STATES)[number] | 'idle' | 'idle2' | 'react';
export const YOKAI_FRAMES = 8;

/** Pixels by which those who never touch the ground are painted higher. */
export const Y_FLOAT: Partial<Record<YokaiId, number>> = {
  chochin: 3,
  ittan_momen: 7,
  yuki_onna: 2,
  tsurube_otoshi: 9,
};
export const Y_BIG: ReadonlySet<YokaiId> = new Set<YokaiId>(['tengu', 'nurikabe', 'oni']);

export type EyeMood = 'open' | 'joy' | 'calm' | 'blink' | 'sad' | 'scared';
export type Mouth = 'smile' | 'open' | 'sad' | 'o';

export interface YokaiMotion {
  /** Rows by which the whole body is lower; negative is up. */
  bob: number;
  /** 1 squashes, −1 stretches. */
  sq: number;
  /** The walking phase from 0 to 7; −1 while the feet stand still. */
  step: number;
  e: EyeMood;
  mo: Mouth;
  /** 0 hanging, 1 raised, 2 flailing, −1 drooping. */
  arm: number;
  x: number;
  k: number;
  st: YokaiState;
  /** Tails, tongues, sleeves and hair swing with it. */
  tw: number;
}

const SWAY = [0, 1, 1, 0, 0, -1, -1, 0];
/** 1.4 · sin in whole rows. */
const FLOATING = [0, 1, 1, 1, 0, -1, -1, -1];
const FLOATERS_HOP = [0, 1, 2, 3, 3, 2, 1, 0];

const HIT_BOB = [0, -2, -4, -5, -5, -4, -2, 0];
const HIT_SQ = [1, 0, -1, 0, 0, -1, 0, 1];
const COME_BOB = [0, -1, -1, 0, 0, -1, -1, 0];
const MISS_X = [0, 0, 0, -1, -1, 0, 0, 0];
const FLEE_BOB = [0, -2, -1, 0, -2, -1, 0, -1];
const IDLE_BOB = [0, 0, -1, -1, -1, 0, 0, 0];
const IDLE_X = [0, 0, 0, 1, 1, 1, 0, 0];
const YAWN_BOB = [0, 0, -1, -2, -2, -1, 0, 0];
const YAWN_SQ = [1, 0, 0, -1, -1, 0, 0, 0];
const FRIGHT_BOB = [0, -3, -4, -2, 0, 0, -1, 0];
const FRIGHT_SQ = [1, -1, -1, 0, 1, 0, 0, 0];
const FRIGHT_EYES: readonly EyeMood[] = ['scared', 'scared', 'scared', 'scared', 'open', 'blink', 'open', 'open'];
const FRIGHT_ARMS = [0, 2, 2, 2, 0, 0, 1, 1];
const GARDEN_BOB = [0, 0, -1, -1, 0, 0, 0, 0];
const GARDEN_X = [0, 0, 1, 1, 1, 0, 0, 0];
const GOLD_BOB = [0, -1, -1, -2, -2, -1, -1, 0];

const MOVES: Readonly<Record<YokaiState, (k: number) => Partial<YokaiMotion>>> = {
  come: (k) => ({ bob: COME_BOB[k], step: k, e: k === 7 ? 'blink' : 'open', mo: k === 3 ? 'open' : 'smile' }),
  hit: (k) => ({ bob: HIT_BOB[k], sq: HIT_SQ[k], e: 'joy', mo: 'open', arm: 1 }),
  miss: (k) => ({ sq: 1, e: 'sad', mo: 'sad', arm: -1, x: MISS_X[k] }),
  flee: (k) => ({ bob: FLEE_BOB[k], step: (2 * k) % 8, e: 'scared', mo: 'o', arm: 2 }),
  idle: (k) => ({ bob: IDLE_BOB[k], e: k === 2 || k === 6 ? 'blink' : 'open', x: IDLE_X[k] }),
  idle2(k) {
    const yawning = k > 1 && k < 6;
    const face: Partial<YokaiMotion> = yawning ? { e: 'calm', mo: 'open', arm: 1 } : {};
    return { bob: YAWN_BOB[k], sq: YAWN_SQ[k], ...face };
  },
  react: (k) => ({
    bob: FRIGHT_BOB[k],
    sq: FRIGHT_SQ[k],
    e: FRIGHT_EYES[k],
    mo: k < 5 ? 'o' : 'smile',
    arm: FRIGHT_ARMS[k],
  }),
  garden: (k) => ({ bob: GARDEN_BOB[k], e: k === 4 || k === 5 ? 'open' : 'calm', x: GARDEN_X[k] }),
  gold: (k) => ({ bob: GOLD_BOB[k], e: 'joy', arm: k > 2 && k < 6 ? 1 : 0 }),
};

export function yMotion(st: YokaiState, k: number, id: YokaiId): YokaiMotion {
  const rest = { bob: 0, sq: 0, step: -1, e: 'open', mo: 'smile', arm: 0, x: 0 } as const;
  const m: YokaiMotion = { ...rest, k, st, tw: SWAY[k], ...MOVES[st](k) };
  if (Y_FLOAT[id]) m.bob = FLOATING[k] + (st === 'hit' ? -FLOATERS_HOP[k] : st === 'miss' ? 2 : 0);
  return m;
}

/** The body's size: wider and flatter, or narrower and longer. */
export function sq({ sq: way }: YokaiMotion, w: number, h: number): readonly [w: number, h: number] {
  if (way === 1) return [w + 2, h - 2];
  return way === -1 ? [w - 1, h + 1] : [w, h];
}

/** Rows and columns by which a stepping foot is off its place: 0 the near one, 1 the far one, half a cycle apart. */
export function stepOf({ step }: YokaiMotion, foot: 0 | 1): readonly [up: number, aside: number] {
  if (step < 0) return [0, 0];
  const p = (step + 4 * foot) % 8;
  return [p < 3 ? 1 : 0, SWAY[p]];
}

/** In a hop the legs first stretch by up to two rows, so that they stay with the body; then they leave the ground. */
export function hopOf({ bob }: YokaiMotion): readonly [up: number, longer: number] {
  const up = Math.max(0, -bob - 2);
  return [up, Math.max(0, -bob - up)];
}

export const wholeSway = (k: number, shift: number, size = 1) => round(size * Math.sin((2 * Math.PI * k) / 8 + shift));
