// What a person's look means in colours and words, wherever the person is drawn: small sprites, moving figures, portraits.
import type { BodyId, Look } from '../../actors/look';
import { isOneOf, own } from '../../data/lookup';
import { FAMOUS_LOOK, PASSENGER_LOOK } from '../../data/passenger-looks';
import { hash, mix } from '../kit';

/** The colour names that looks use. */
export const NAMED = {
  red: '#c8463a',
  crimson: '#c8102e',
  blue: '#3a62b0',
  navy: '#2a3a6a',
  green: '#4e9a3a',
  teal: '#2b6e6e',
  pink: '#e88aa0',
  orange: '#e8782a',
  brown: '#7a4a2a',
  grey: '#6a6a74',
  gray: '#6a6a74',
  yellow: '#e8c040',
  white: '#f4f0e6',
  black: '#2a2a30',
  beige: '#d8c8a0',
  purple: '#8a4ab0',
  khaki: '#a89a6a',
  indigo: '#2a3a7a',
  plum: '#7e2244',
  olive: '#6a7a3a',
  sky: '#7ab8e8',
  gold: '#d4af37',
  maroon: '#7a1e2a',
};

export const OUTFITS = [
  'jacket',
  'suit',
  'yukata',
  'kimono',
  'monk',
  'school',
  'work',
  'apron',
  'coat',
  'hanten',
  'cardigan',
  'farm',
  'haori',
] as const;
type OutfitId = (typeof OUTFITS)[number];

const OUT_ALIAS: Record<string, OutfitId> = {
  robe: 'monk',
  casual: 'jacket',
  tshirt: 'jacket',
  uniform: 'school',
  farmer: 'farm',
  mompe: 'farm',
};
const isOutfit = (word: string): word is OutfitId => isOneOf(OUTFITS, word);

const BODIES: readonly string[] = ['adult', 'elder', 'child', 'teen'] satisfies BodyId[];
const isBody = (word: string | null | undefined): word is BodyId => word != null && BODIES.includes(word);

type Maybe<T> = T | null | undefined;

/** A colour given by name or as "#" text; anything else gives the fallback. */
export function col(value: Maybe<string>, fallback: string): string {
  if (!value || typeof value !== 'string') return fallback;
  return value.startsWith('#') ? value : (own(NAMED, value) ?? fallback);
}

export const dk = (colour: string, k = 0.28) => mix(colour, '#10141c', k);
export const lt = (colour: string, k = 0.25) => mix(colour, '#ffffff', k);

/** The accessory words as a list. */
function accList(acc: Look['acc']): readonly string[] {
  if (acc == null) return [];
  return typeof acc === 'string' ? acc.split(/[\s,+]+/).filter(Boolean) : acc;
}

/** A number from 0 to 9972 that decides whatever a look leaves open. The order of its members counts. */
function lookSeed(look: Look): number {
  const text = JSON.stringify(look);
  let v = 7;
  for (let i = 0; i < text.length; i++) v = (v * 31 + text.charCodeAt(i)) % 9973;
  return v;
}

const GREYS = ['gray', 'grey', 'white'];
const DARKEST_HAIR = '#22202e';

function hairStyle(look: Look): string {
  const hair = look.hair || 'short';
  const colon = hair.indexOf(':');
  const style = colon > 0 ? hair.slice(0, colon) : hair;
  return GREYS.includes(style) ? 'short' : style;
}

function hairCol(look: Look, seed: number): string {
  const hair = look.hair ?? '';
  if (look.hairColor) return col(look.hairColor, DARKEST_HAIR);
  if (hair.indexOf(':') > 0) return col(hair.split(':')[1], DARKEST_HAIR);
  if (hair === 'gray' || hair === 'grey') return ['#c8c8d2', '#b0b0bc'][seed % 2];
  if (hair === 'white') return '#eeeef4';
  if (look.body === 'elder') return ['#c8c8d2', '#e0e0e8', '#9a9aa8'][seed % 3];
  return [DARKEST_HAIR, '#2a2230', '#3a2a22', '#5a3a2a', '#1c1c26'][seed % 5];
}

const GARMENTS = ['#3a62b0', '#c8463a', '#4e9a3a', '#8a4ab0', '#e8782a'];
const SKINS = ['#f2cba4', '#f6d8b8', '#e8b890', '#f2cba4'];

/** A look with every open question answered. */
export function lookParts(given?: Look | null) {
  const look = given ?? {};
  const seed = lookSeed(look);
  const word = look.outfit || 'jacket';
  const named = own(OUT_ALIAS, word) ?? word;
  const c = col(look.color, GARMENTS[seed % 5]);
  const skin = look.skin ? col(look.skin, SKINS[0]) : SKINS[seed % 4];
  return {
    seed,
    out: isOutfit(named) ? named : ('jacket' as const),
    c,
    cD: dk(c),
    cL: lt(c),
    hc: hairCol(look, seed),
    /** Hair style: any word; painters draw those they don't know as short hair. */
    hs: hairStyle(look),
    acc: accList(look.acc),
    skin,
    skinD: mix(skin, '#a86a4a', 0.3),
    body: isBody(look.body) ? look.body : ('adult' as const),
  };
}
export type ResolvedLook = ReturnType<typeof lookParts>;

/** The text under which sprites of a look are kept. */
export function lookKey(look: Look): string {
  const { body, hair, outfit, color, acc, hairColor, skin } = look;
  return [body, hair, outfit, color, accList(acc).join('+'), hairColor, skin].map((v) => v || '').join(',');
}

/** The look of a passenger from the cities or of a famous one, or null. */
export const lookOf = (id: string): Look | null => own(PASSENGER_LOOK, id) ?? own(FAMOUS_LOOK, id) ?? null;

const RANDOM = {
  body: ['adult', 'adult', 'elder', 'child', 'teen'],
  outfit: ['suit', 'yukata', 'school', 'work', 'jacket', 'kimono', 'coat', 'apron', 'monk', 'hanten', 'cardigan'],
  hair: [
    'short',
    'long',
    'bob',
    'bun',
    'ponytail',
    'bald',
    'cap',
    'spiky',
    'hat',
    'towel',
    'curly',
    'pigtails',
    'gray',
  ],
  color: ['red', 'blue', 'green', 'navy', 'pink', 'orange', 'purple', 'teal', 'khaki', 'indigo', 'plum', 'yellow'],
  acc: [
    null,
    'glasses',
    'bag',
    'umbrella',
    'camera',
    'backpack',
    'glasses+bag',
    'cane',
    'fan',
    'scarf',
    'camera+backpack',
    'box',
    'staff',
    'towel',
    'paper',
  ],
};

/** Somebody or other: the same number always gives the same person. */
export function randomLook(seed: number): Look {
  const draw = (k: number) => hash(seed * 13.7 + k * 3.1);
  const pick = <T>(list: readonly T[], k: number) => list[Math.floor(draw(k) * list.length)];
  const body = pick(RANDOM.body, 1);
  const young = body === 'child' || body === 'teen';
  const outfit = young && draw(6) > 0.4 ? 'school' : pick(RANDOM.outfit, 2);
  return { body, hair: pick(RANDOM.hair, 3), outfit, color: pick(RANDOM.color, 4), acc: pick(RANDOM.acc, 5) };
}
