// Which animals there are, what they can do, and what each shows when asked for something it can't.
import type { BirdId } from './birds';
import type { QuadrupedId } from './quadrupeds';

/** Kinds with a painter of their own. */
type SmallId = 'frog' | 'butterfly' | 'koi' | 'dragonfly' | 'firefly';
export type AnimalKind = QuadrupedId | BirdId | SmallId;

/**
 * `satisfies` rejects a name that is no AnimalKind, but it doesn't notice a kind that is left out
 * of the list.
 */
export const ANIMALS = [
  'dragonfly',
  'firefly',
  'deer',
  'fox',
  'tanuki',
  'boar',
  'cat',
  'dog',
  'monkey',
  'crane',
  'heron',
  'crow',
  'sparrow',
  'kite',
  'owl',
  'frog',
  'butterfly',
  'koi',
] as const satisfies readonly AnimalKind[];

/** Frames and frames a second. */
type Clip = readonly [frames: number, fps: number];
/**
 * The order of the keys matters: ANIMAL_ANIMS takes the first twelve, so a clip put in above
 * `startle` pushes that one out. `walk` at [8, 8] lasts one second, `run` at [6, 13] just under
 * half.
 */
const CLIPS = {
  idle: [8, 2.4],
  walk: [8, 8],
  run: [6, 13],
  eat: [8, 3],
  fly: [8, 9],
  sit: [4, 1.4],
  sleep: [4, 0.8],
  look: [8, 2],
  groom: [8, 5],
  scratch: [6, 12],
  stretch: [8, 3.4],
  startle: [4, 8],
  pet: [4, 3],
  pet2: [8, 5],
  wag: [8, 8],
  pounce: [8, 7],
  drum: [8, 6],
  caw: [8, 4],
  stalk: [8, 2.4],
} satisfies Record<string, Clip>;

/** What a caller can ask for. */
export type AnimalAnim = keyof typeof CLIPS;
/** With what only an animal's own memory chooses: purring, braking wings, and lying with the head up. */
export type ShownAnim = AnimalAnim | 'purr' | 'land' | 'sleep2';

/**
 * Keyed by plain strings, so that animalAnim can test whatever name it is given.
 */
export const ANF: ReadonlyMap<string, Clip> = new Map(Object.entries(CLIPS));
/**
 * `purr`, `land` and `sleep2` have no entry of their own and get idle's 8 frames at 2.4 a second.
 */
export const clipOf = (anim: ShownAnim): Clip => ANF.get(anim) ?? CLIPS.idle;

/**
 * Ends with `startle`: petting and the clips listed in SPECIAL stay out.
 */
export const ANIMAL_ANIMS = Object.keys(CLIPS).slice(0, 12) as AnimalAnim[];

/** Rows by which a startled animal jumps. */
export const START = [0, 2, 1, 0];

/**
 * Resolved before the animal's own rules, which still apply: `wash` becomes `groom`, and a deer
 * then shows `look`.
 */
const ALIAS: ReadonlyMap<string, AnimalAnim> = new Map([
  ['stand', 'idle'],
  ['graze', 'eat'],
  ['perch', 'sit'],
  ['swim', 'walk'],
  ['hop', 'walk'],
  ['rest', 'sit'],
  ['wash', 'groom'],
  ['lick', 'groom'],
  ['itch', 'scratch'],
  ['alert', 'startle'],
]);

type Kinds = ReadonlySet<AnimalKind>;
const INSECTS: Kinds = new Set(['butterfly', 'dragonfly', 'firefly']);
const PETTED: Kinds = new Set(['cat', 'dog', 'fox', 'tanuki']);
const STRETCHING: Kinds = new Set(['cat', 'dog', 'fox']);
const SPECIAL: Partial<Record<AnimalAnim, Kinds>> = {
  wag: new Set(['dog']),
  pounce: new Set(['fox']),
  drum: new Set(['tanuki']),
  caw: new Set(['crow']),
  stalk: new Set(['heron', 'crane']),
};
/**
 * The types don't check that this is complete: a bird missing here would be treated as a
 * quadruped, and `fly` would become `run`.
 */
const BIRDS: Kinds = new Set(['crane', 'heron', 'crow', 'sparrow', 'kite', 'owl']);

function asKoi(anim: AnimalAnim): AnimalAnim {
  if (anim === 'eat' || anim === 'run') return anim;
  return anim === 'walk' || anim === 'fly' ? 'walk' : 'idle';
}

function asFrog(anim: AnimalAnim): AnimalAnim {
  if (anim === 'fly') return 'run';
  return anim === 'run' || anim === 'walk' || anim === 'eat' || anim === 'sleep' || anim === 'look' ? anim : 'idle';
}

/**
 * A kite has no gait on the ground, so walking and running turn into flight.
 */
function asBird(id: AnimalKind, anim: AnimalAnim): AnimalAnim {
  if (anim === 'scratch') return 'groom';
  return id === 'kite' && (anim === 'walk' || anim === 'run') ? 'fly' : anim;
}

function asQuadruped(id: AnimalKind, anim: AnimalAnim): AnimalAnim {
  if (anim === 'fly') return 'run';
  if (id !== 'deer' && id !== 'boar') return anim;
  return anim === 'groom' ? 'look' : anim === 'scratch' ? 'idle' : anim;
}

/** What an animal shows when it is asked for `asked`. */
export function animalAnim(id: AnimalKind, asked: string | null | undefined): AnimalAnim {
  const name = asked ?? 'idle';
  // A name that is neither an alias nor a clip becomes idle instead of failing.
  const anim = ALIAS.get(name) ?? (ANF.has(name) ? (name as AnimalAnim) : 'idle');
  // Insects come first, so no later rule reaches them: a startled butterfly flies.
  if (INSECTS.has(id)) return anim === 'sit' || anim === 'sleep' || anim === 'eat' ? 'sit' : 'fly';
  const small = id === 'frog' || id === 'koi';
  if (anim === 'pet' || anim === 'pet2') return PETTED.has(id) ? anim : small ? 'idle' : 'look';
  // This must come before the rules by kind, as asBird and asQuadruped pass on names they don't
  // handle: a cat asked to `wag` would otherwise get `wag` and not `idle`.
  const only = SPECIAL[anim];
  if (only) return only.has(id) ? anim : 'idle';
  if (anim === 'startle') return anim;
  if (anim === 'stretch') return STRETCHING.has(id) ? anim : 'idle';
  if (id === 'koi') return asKoi(anim);
  if (id === 'frog') return asFrog(anim);
  return BIRDS.has(id) ? asBird(id, anim) : asQuadruped(id, anim);
}
