// Where the places of the game lie on the week card's map, in degrees of longitude and latitude, and the coasts around them. The
// generic towns, the home station and the branch line's halt stand where they might be, in the middle of Honshu.
export type Point = readonly [longitude: number, latitude: number];

const HOME: Point = [138.2, 35.9];

const GEO = new Map<string, Point>([
  ['tokyo', [139.7, 35.7]],
  ['kamakura', [139.55, 35.32]],
  ['hakone', [139.02, 35.23]],
  ['kyoto', [135.77, 35.01]],
  ['nara', [135.83, 34.68]],
  ['osaka', [135.5, 34.69]],
  ['hiroshima', [132.46, 34.39]],
  ['kanazawa', [136.65, 36.56]],
  ['market', [137.97, 36.23]],
  ['harbor', [138.38, 34.97]],
  ['onsen', [138.6, 36.62]],
  ['station', HOME],
  ['dovurodi', HOME],
  ['kirino', [138.35, 36]],
  ['ohara', [135.83, 35.12]],
  ['kurama', [135.77, 35.12]],
  ['miyama', [135.55, 35.28]],
  ['uji', [135.8, 34.88]],
  ['ine', [135.29, 35.67]],
  ['enoshima', [139.48, 35.3]],
  ['shirakawa', [136.9, 36.26]],
  ['hakone_yumoto', [139.1, 35.23]],
  ['odawara', [139.16, 35.26]],
  ['miyajima_town', [132.32, 34.3]],
  ['asuka', [135.82, 34.47]],
  ['kawagoe', [139.49, 35.92]],
]);

/** A place that the map doesn't know lies at home. */
export const whereIs = (id: string): Point => GEO.get(id) ?? HOME;

// biome-ignore format: one list of longitude, latitude pairs for each coast
const HONSHU = [
  130.9, 34, 131.4, 34.4, 132.2, 35, 133, 35.5, 134.2, 35.6, 135.3, 35.7, 135.9, 35.6, 136.1, 35.9, 136, 36.3, 136.6, 37,
  136.9, 37.4, 137.3, 37.5, 137.1, 36.9, 137.6, 36.95, 138.5, 37.4, 139.2, 38, 139.6, 38.9, 140, 39.9, 141.5, 39.9, 142, 39.6,
  141.7, 38.6, 141, 38.3, 140.9, 37.5, 141, 36.8, 140.6, 36.3, 140.9, 35.7, 140.4, 35.2, 139.9, 34.9, 139.8, 35.3, 139.65, 35.15,
  139.15, 35.2, 138.8, 34.6, 138.3, 34.6, 137.6, 34.65, 136.9, 34.6, 136.8, 34.25, 136.3, 34.1, 135.8, 33.45, 135.1, 33.9,
  135.4, 34.6, 134.5, 34.75, 133.5, 34.45, 132.4, 34.25, 131.8, 34, 130.9, 34,
] as const;
// biome-ignore format: as above
const SHIKOKU = [
  132, 33, 132.6, 33.9, 133.6, 34.25, 134.6, 34.2, 134.7, 33.8, 134.2, 33.25, 133, 32.75, 132.5, 32.8,
] as const;
// biome-ignore format: as above
const KYUSHU = [
  129.9, 33.5, 130.9, 33.9, 131.6, 33.6, 131.9, 32.8, 131.4, 31.4, 130.7, 31, 130.2, 31.4, 130.2, 32.6, 129.7, 32.8,
] as const;

/** The islands in the order in which they are drawn. */
export const ISLANDS: readonly (readonly number[])[] = [HONSHU, SHIKOKU, KYUSHU];
