// A person's look as everything that draws people reads it, the key it is known by, and the full description it is expanded into.
// What a look resolves to, the crowds and the making of specs are in looks/.
import type { Look } from '../core/records/look';
import type { HabitId, SeatedActId } from './person/vocabulary';

export type { Look };

export type BodyId = 'adult' | 'teen' | 'elder' | 'child';

const keys = new WeakMap<Look, string>();

function writeKey(look: Look): string {
  const acc = typeof look.acc === 'string' || !look.acc ? look.acc : look.acc.join('+');
  const { body, hair, outfit, color, hairColor, skin, umbrella } = look;
  return [body, hair, outfit, color, acc, hairColor, skin, umbrella].map((v) => v ?? '').join(',');
}

/** The text under which a look's spec and frames are kept. A record keeps its first key, also when it is changed. */
export function lookKey(look: Look): string {
  let key = keys.get(look);
  if (key === undefined) {
    key = writeKey(look);
    keys.set(look, key);
  }
  return key;
}

/** A body's proportions in pixels. */
export interface BodyRow {
  /** Standing, the hip row lies at y = 1 − leg. */
  leg: number;
  torso: number;
  /** Head width and height. */
  hw: number;
  hh: number;
  /** Torso width. */
  tw: number;
  /** Width of a leg. */
  lw: number;
  arm: number;
  /** Pixels per walk frame. */
  v: number;
  /** Seat height when the caller gives none. */
  seat: number;
  /** Where the near and the far foot rest. */
  fN: number;
  fF: number;
  /** Forward lean of the old. */
  stoop: number;
}

/** How a person walks. */
export interface Gait {
  /** How high a foot is lifted. */
  lift: number;
  /** How far the arms swing, as a factor. */
  swing: number;
  bob: 0 | 1;
  hop: 0 | 1;
  lean: 0 | 1;
  pocket: boolean;
  phone: boolean;
}

/** All that the poses and painters know of a person. Every colour is written "#rrggbb". */
export interface PersonSpec {
  B: BodyRow;
  body: BodyId;
  out: string;
  /** Hair style. */
  hs: string;
  seed: number;
  hc: string;
  hcL: string;
  hcD: string;
  c: string;
  cL: string;
  cD: string;
  skin: string;
  skinL: string;
  skinD: string;
  /** 1: shown; 2: carried out of sight, for the habits only. */
  acc: ReadonlyMap<string, 1 | 2>;
  robe: boolean;
  elem: boolean;
  sailor: boolean;
  gak: boolean;
  skirt: boolean;
  top: string;
  topL: string;
  topD: string;
  pants: string;
  pantsD: string;
  shoe: string;
  shoeL: string;
  sock: string | null;
  /** The kimono beneath a haori. */
  lc: string | null;
  lcD: string | null;
  v: number;
  obi: string;
  /** Umbrella colour, or "clear". */
  umb: string;
  iris: string;
  brow: string;
  lip: string;
  patt: number;
  scarf: string;
  bagc: string;
  g: Gait;
  /** Ordered, with repeats: they are the weights. */
  idle: readonly HabitId[];
  sits: readonly SeatedActId[];
}
