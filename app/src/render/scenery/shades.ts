// The colours of the land: grass by season, and wooded hills as the air between makes them paler. `hillAir` itself is in light/hour-light.ts.
import { mix } from '../../art/kit';
import { hillAir } from '../light/hour-light';

export const darker = (colour: string, k: number) => mix(colour, '#10141c', k);
export const lighter = (colour: string, k: number) => mix(colour, '#ffffff', k);

export interface HillShades {
  base: string;
  /** The palette's colours in the haze, in its order; the same in shade and in light. */
  m: readonly string[];
  d: readonly string[];
  l: readonly string[];
}

const known = new Map<string, HillShades>();

export function hillShades(palette: readonly string[]): HillShades {
  const key = palette.join(',');
  let shades = known.get(key);
  if (!shades) {
    const m = palette.map((colour) => hillAir(colour));
    shades = { base: darker(m[0], 0.12), m, d: m.map((c) => darker(c, 0.16)), l: m.map((c) => lighter(c, 0.14)) };
    known.set(key, shades);
  }
  return shades;
}

export type Grass = readonly [middle: string, dark: string, light: string];

export function grassPal(season: string): Grass {
  if (season === 'winter') return ['#e6eef6', '#d0dae6', '#f4f8fc'];
  if (season === 'autumn') return ['#a2a85c', '#8a8e4a', '#b8b46a'];
  return ['#6aa048', '#5a8e3e', '#7cb456'];
}
