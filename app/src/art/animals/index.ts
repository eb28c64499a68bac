// Small animals as cached sprites of a few frames, for whoever can't use their rigs. All face right and stand on their lowest row.
import { get } from '../kit';
import type { Surface } from '../surface';
import { BEASTS } from './beasts';
import { BIRDS } from './birds';
import type { Painter } from './brush';
import { SMALL } from './small';

export { deer } from './sika';

type Size = readonly [w: number, h: number];
const SIZES = {
  deer: [18, 15],
  monkey: [12, 11],
  tanuki: [13, 9],
  fox: [15, 9],
  boar: [16, 10],
  crane: [14, 18],
  heron: [12, 15],
  crow: [9, 7],
  sparrow: [6, 5],
  kite: [17, 9],
  cat: [11, 8],
  dog: [13, 10],
  frog: [6, 4],
  butterfly: [7, 6],
} as const satisfies Record<string, Size>;
type SmallAnimal = keyof typeof SIZES;

const DRAW: Readonly<Record<SmallAnimal, Painter>> = { ...BEASTS, ...BIRDS, ...SMALL };

export const ANIMALS = Object.keys(SIZES) as SmallAnimal[];
const isSmallAnimal = (id: string): id is SmallAnimal => Object.hasOwn(SIZES, id);

const NO_SIZE: Size = [10, 8];
export const animalSize = (id: string): Size => (isSmallAnimal(id) ? SIZES[id] : NO_SIZE);

const CLIPS: ReadonlyMap<string, readonly [frames: number, perSecond: number]> = new Map([
  ['walk', [4, 7]],
  ['run', [4, 12]],
  ['fly', [4, 8]],
  ['idle', [4, 2.2]],
  ['eat', [4, 3]],
  ['look', [2, 2.2]],
  ['sit', [2, 2.2]],
  ['sleep', [2, 0.7]],
]);
const OTHER = [2, 2.2] as const;

/** The frame at a time in seconds; neighbours with other seeds move out of step. */
export function animalFrame(anim: string, t: number, seed = 0): number {
  const [frames, perSecond] = CLIPS.get(anim) ?? OTHER;
  const f = Math.floor(t * perSecond + seed * 7.3) % frames;
  return f < 0 ? f + frames : f;
}

export function animal(id: string, anim?: string | null, t?: number | null, seed?: number): Surface {
  const kind = isSmallAnimal(id) ? id : 'cat';
  const clip = anim && CLIPS.has(anim) ? anim : 'idle';
  const f = animalFrame(clip, t || 0, seed);
  const [w, h] = SIZES[kind];
  return get(`ani|${kind}|${clip}|${f}`, w, h, (ctx) => DRAW[kind](ctx, clip, f, w, h));
}
