// What grows over ruins lives with the year: creepers burn red in autumn over yellow grass, and in winter only dry stems are left.
import { pixelOf } from '../blend';
import type { Surface } from '../surface';
import { VINE } from './palettes';

/** The greens of summer in another season, darkest first. */
type Greens = readonly [string, string, string, string];
interface Turned {
  vines: Greens;
  grass: Greens;
}
const TURNED: Readonly<Record<string, Turned | undefined>> = {
  autumn: {
    vines: ['#5e302c', '#8c4032', '#b25e3a', '#d08e4e'],
    grass: ['#6e6a34', '#94843e', '#b89c4a', '#d8bc62'],
  },
  winter: {
    vines: ['#44383a', '#5c4c48', '#786a62', '#a69a92'],
    grass: ['#6a6258', '#8c8272', '#b4ac9c', '#dfe8f2'],
  },
};

/** Grass at a building's foot is no higher. */
const GRASS_ROWS = 5;
const SUMMER = VINE.map(pixelOf);
const pixels = new Map<Greens, number[]>();
const pixelsOf = (greens: Greens): number[] => {
  let known = pixels.get(greens);
  if (!known) {
    known = greens.map(pixelOf);
    pixels.set(greens, known);
  }
  return known;
};

/** The colours of weeds in a season, darkest first. */
export const weedsIn = (season: string): Greens => TURNED[season]?.grass ?? VINE;

/** Gives an overgrown picture its season's leaves, in place. */
export function turnLeaves(picture: Surface, season: string): void {
  const turned = TURNED[season];
  if (!turned) return;
  const { px, width, height } = picture;
  const [vines, grass] = [pixelsOf(turned.vines), pixelsOf(turned.grass)];
  for (let i = 0; i < px.length; i++) {
    const shade = SUMMER.indexOf(px[i]);
    if (shade < 0) continue;
    const y = Math.floor(i / width);
    px[i] = (y >= height - GRASS_ROWS ? grass : vines)[shade];
  }
  picture.touch();
}
