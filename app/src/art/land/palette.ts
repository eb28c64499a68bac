// The colours of the countryside in each season.
import { mix } from '../kit';

export interface LandPalette {
  /** Grass, its shade and its light. */
  g: string;
  gD: string;
  gL: string;
  /** Leaves of trees; the first is the cedars'. */
  f: readonly string[];
  /** Crowns in the season's own dress. */
  dec: readonly string[];
  soil: string;
  path: string;
  rice: 'water' | 'young' | 'green' | 'gold' | 'snow';
  /** Wild flowers; none in winter. */
  fl: readonly string[];
  snow: boolean;
}

const list = (colours: string) => colours.split(' ').filter(Boolean);
const palette = (
  [g, gD, gL]: string[],
  f: string,
  dec: string,
  [soil, path]: string[],
  rice: LandPalette['rice'],
  fl: string,
): LandPalette => ({ g, gD, gL, f: list(f), dec: list(dec), soil, path, rice, fl: list(fl), snow: rice === 'snow' });

const landPalette: Readonly<Record<string, LandPalette | undefined>> = {
  spring: palette(
    ['#80b85c', '#5e9646', '#a2d074'],
    '#4a8a44 #3a7438 #62a04e #2e6232',
    '#f8c4d4 #f0a6be #fde4ec #e48aa6',
    ['#8a6a4a', '#c8b88a'],
    'water',
    '#fff6a0 #ffffff #f8b0c8 #ffd84a',
  ),
  rainy: palette(
    ['#5ea04c', '#3e7636', '#7ebe5e'],
    '#2e6a30 #24582a #4a8a42 #3a7a3a',
    '#4e9440 #3a7a32 #6aae4e #2e6428',
    ['#6a5640', '#a89a76'],
    'young',
    '#6a8ae8 #9a7ad8 #5ab4e4 #c48ae0',
  ),
  summer: palette(
    ['#6cae3e', '#4a862c', '#92ce56'],
    '#2c7024 #22581c #4a9434 #367c2a',
    '#3e9030 #2c7024 #5cac3c #22581c',
    ['#7a5e40', '#c8b480'],
    'green',
    '#ffd23a #ff8a3a #ffffff #f86a8a',
  ),
  autumn: palette(
    ['#aaa85c', '#7e7c44', '#c8c272'],
    '#3e5a34 #c2462e #e88a34 #7a7a32 #d8a03a #a83228',
    '#e2482a #f07a2c #c22c26 #f6aa3a',
    ['#7a5a3a', '#c8aa78'],
    'gold',
    '#e8323a #f6a6c6 #ffffff #f0d040',
  ),
  winter: palette(
    ['#e8eef6', '#bccada', '#ffffff'],
    '#3e5248 #32443c #56685c #e8eef6',
    '#6a5a52 #5a4a44',
    ['#8a8a94', '#d0d8e4'],
    'snow',
    '',
  ),
};

/** Open land beyond the line lies in full light: between dark woods and the bank before the line it is the bright part of the picture. */
export const inFullLight = (sp: LandPalette): LandPalette =>
  sp.snow
    ? sp
    : { ...sp, g: mix(sp.g, '#f8f0a0', 0.2), gD: mix(sp.gD, '#e8f0a0', 0.14), gL: mix(sp.gL, '#fffcc8', 0.2) };

/** A season's colours; summer's for any other word. */
export const pal = (season: string): LandPalette => landPalette[season] ?? landPalette.summer!;
