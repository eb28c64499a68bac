// The robot's own colours: a colour setting resolved to a colour, and the shades made from his three paints.
import { mix } from '../../art/kit';
import type { PaintId } from '../../data/ids';
import { PAINTS } from '../../data/robot-colors';

export { hex, mix } from '../../art/kit';

export interface RigPalette {
  /** Names the palette in the keys of painted sprites. */
  k: string;
  m: string;
  mL: string;
  mLL: string;
  mD: string;
  mDD: string;
  a: string;
  aL: string;
  aD: string;
  e: string;
  eL: string;
  eD: string;
  /** A lamp that is off, and one that is dimmed. */
  eOff: string;
  eDim: string;
  /** The lantern head's paper: plain, light, dark, and lit from inside. */
  wp: string;
  wpL: string;
  wpD: string;
  wpG: string;
}

const HEX = /^#([0-9a-f]{3}|[0-9a-f]{6})$/i;

/** The unpainted robot carries the paint `rust`, which stands for his default colour. */
const UNPAINTED = 'rust';

/** A colour setting, which is a colour or the id of a paint, as a colour; anything else gives the fallback. */
export function resolveCol(value: unknown, fallback: string): string {
  if (typeof value !== 'string' || !value) return fallback;
  if (value.startsWith('#')) return HEX.test(value) ? value : fallback;
  return value !== UNPAINTED && Object.hasOwn(PAINTS, value) ? PAINTS[value as PaintId] : fallback;
}

const DARK = '#10141c';
const palettes = new Map<string, RigPalette>();

export function palette(main: string, accent: string, eye: string): RigPalette {
  const k = main + accent + eye;
  const known = palettes.get(k);
  if (known) return known;
  const wp = mix('#f6e2b2', main, 0.16);
  const made: RigPalette = {
    k,
    m: main,
    mL: mix(main, '#ffffff', 0.3),
    mLL: mix(main, '#fff4dc', 0.62),
    mD: mix(main, DARK, 0.32),
    mDD: mix(main, DARK, 0.52),
    a: accent,
    aL: mix(accent, '#ffffff', 0.45),
    aD: mix(accent, DARK, 0.35),
    e: eye,
    eL: mix(eye, '#ffffff', 0.72),
    eD: mix(eye, '#b0401a', 0.38),
    eOff: mix(eye, '#202a38', 0.8),
    eDim: mix(eye, '#202a38', 0.55),
    wp,
    wpL: mix(wp, '#ffffff', 0.45),
    wpD: mix(wp, '#8a5a2a', 0.32),
    wpG: mix(wp, '#ffc878', 0.22),
  };
  palettes.set(k, made);
  return made;
}

const flames = new Map<string, RigPalette>();

/** The palette of the lantern head's face, whose eyes are flames behind paper. */
export function flameP(p: RigPalette): RigPalette {
  const known = flames.get(p.k);
  if (known) return known;
  const e = mix(p.e, '#f04a10', 0.62);
  const made: RigPalette = {
    ...p,
    k: `${p.k}F`,
    e,
    eL: mix(p.e, '#fff6c0', 0.65),
    eD: mix(e, '#6a1206', 0.6),
    eDim: mix(e, p.wp, 0.45),
    eOff: mix('#6a4a30', p.wp, 0.4),
  };
  flames.set(p.k, made);
  return made;
}
