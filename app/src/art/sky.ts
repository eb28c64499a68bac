// How the world is lit: sky colours, tint and darkness of an hour in a season, a weather and a scene; the colours of the
// seasons' ground and foliage, and the small picture of each season.
import { wrap } from '../core/wrap';
import { type Colour, clamp, css, get, mix3, smooth, type Triple } from './kit';
import { ell, map, P } from './pixels';

export type SeasonId = 'spring' | 'rainy' | 'summer' | 'autumn' | 'winter';
export type WeatherId = 'clear' | 'cloudy' | 'rain' | 'heavy_rain' | 'storm' | 'typhoon' | 'fog' | 'snow';

/** Hour, zenith, middle, horizon, world tint, rim light. The last row equals the first, so a day has no seam. */
const KEYS: readonly (readonly [number, string, string, string, string, string])[] = [
  [0, '#0b1138', '#16205c', '#2a3674', '#4c5aa0', '#8aa0ff'],
  [4.3, '#0e143e', '#1a2462', '#323c78', '#505ca2', '#8aa0ff'],
  [5.2, '#1c2356', '#463d7e', '#bc6c88', '#8a78a8', '#ff9a8a'],
  [6, '#3b58a6', '#9a88c0', '#ffb08a', '#e6c0bc', '#ffc08a'],
  [7, '#5a8ed8', '#9cc4ec', '#ffe0b6', '#fff0de', '#ffe0a0'],
  [9, '#4b90e2', '#8cc6f0', '#d2effa', '#ffffff', '#ffffff'],
  [13, '#3d88e6', '#7fc0f2', '#cdeefc', '#ffffff', '#ffffff'],
  [16, '#4c88d6', '#90c0e6', '#f6e4bc', '#fff4e2', '#fff0c0'],
  [17.3, '#5670c2', '#d49aa6', '#ffc078', '#ffe4c0', '#ffc070'],
  [18.3, '#3b388c', '#c2587a', '#ff8848', '#ffcca2', '#ff9050'],
  [19.1, '#232468', '#4a4486', '#c86a78', '#a0a6d8', '#ff7a8a'],
  [20, '#131946', '#25306a', '#3e4a86', '#7078b4', '#a08aff'],
  [21, '#0d1440', '#1a2260', '#303a76', '#5462a6', '#8aa0ff'],
  [24, '#0b1138', '#16205c', '#2a3674', '#4c5aa0', '#8aa0ff'],
];

export interface SkyEnv {
  hour: number;
  top: Triple;
  mid: Triple;
  hor: Triple;
  /** Multiplied over every layer that is painted in daylight colours. */
  tint: Triple;
  tintCss: string;
  /** The tint changes nothing worth a pass. */
  white: boolean;
  /** Sunlight on edges, the sun itself and light paths. */
  rim: Triple;
  /** 0 day, 1 deep night, by the hour alone; lamps switch by it. */
  dark: number;
  stars: number;
  gold: number;
  /** Snow lies: it takes its colour from the whole sky, not from the sun alone. */
  snow: boolean;
  /** How visible the sun is. */
  sunA: number;
  fog: Triple;
  scene: string;
  weather: string;
}

function darknessAt(h: number): number {
  if (h >= 21 || h < 4.3) return 1;
  if (h < 7) return clamp(1 - (h - 4.3) / 2.4, 0, 1);
  return h < 17.3 ? 0 : clamp((h - 17.3) / 3.4, 0, 1);
}

export function goldAt(h: number): number {
  if (h > 16.2 && h < 19.6) return Math.sin((Math.PI * (h - 16.2)) / 3.4);
  return h > 5 && h < 7.4 ? 0.6 * Math.sin((Math.PI * (h - 5)) / 2.4) : 0;
}

/** In winter, and through a gap below morning clouds, a low sun lies on the home valley until nine. */
const lateMorning = (h: number) => 0.6 * clamp((h - 5.6) / 0.6, 0, 1) * clamp((9 - h) / 0.6, 0, 1);
const sunStaysLow = (season: string, weather: string, scene: string) =>
  scene === 'station' && (weather === 'cloudy' || (season === 'winter' && weather === 'clear'));

type ColourField = 'top' | 'mid' | 'hor' | 'tint';
const toward = (e: SkyEnv, field: ColourField, c: Colour, by: number) => {
  e[field] = mix3(e[field], c, by);
};

/** In the warm half of the year it is broad day soon after sunrise; green under a red light would be mud. */
const earlyDay = (h: number) => (h < 9 ? clamp((h - 5) / 0.9, 0, 1) : 0);

/** Seasons colour the day only; the night sky is the same all year, but for winter's cold tint. */
function applySeason(e: SkyEnv, season: string, day: number): void {
  if (season !== 'winter' && season !== 'autumn') toward(e, 'tint', '#fff2e4', 0.6 * earlyDay(e.hour));
  if (season === 'winter') {
    toward(e, 'top', '#9ab4d8', 0.25 * day);
    toward(e, 'mid', '#dce6f2', 0.3 * day);
    toward(e, 'hor', '#f0f4fa', 0.3 * day);
    toward(e, 'tint', '#e4ecff', 0.25);
    // Under a yellow light all snow would be sand: it blushes instead.
    toward(e, 'tint', '#ccc4fc', clamp((e.tint[1] - e.tint[2]) / 36, 0, 0.66));
  } else if (season === 'spring') {
    toward(e, 'hor', '#ffd8e4', 0.25 * day);
  } else if (season === 'summer') {
    toward(e, 'top', '#2a7ae6', 0.25 * day);
  } else if (season === 'rainy') {
    toward(e, 'top', '#7a8aa0', 0.3 * day);
    toward(e, 'mid', '#a8b4c0', 0.3 * day);
  }
}

/** How far it is dusk under clouds: it falls sooner there, and lifts later. */
const cloudedDusk = (h: number) => (h > 12 ? clamp(h - 16.4, 0, 1) : clamp(0.7 * (7.4 - h), 0, 1));

function applyClouds(e: SkyEnv, d: number, snow: boolean): void {
  const dusk = cloudedDusk(e.hour);
  const grey = snow ? mix3('#c8d0dc', '#262c44', d) : mix3('#a8b0bc', '#262e52', d);
  toward(e, 'top', grey, snow ? 0.6 : 0.45);
  toward(e, 'mid', grey, 0.42);
  // A low sun finds its gap below the clouds; what lies under them keeps its own colours.
  toward(e, 'hor', mix3(grey, '#ffffff', 0.25), 0.4 * (1 - 0.8 * e.gold));
  toward(e, 'tint', mix3(snow ? '#e8ecf6' : '#e0e4ee', '#4a5078', d), 0.32 + 0.3 * e.gold);
  // The land lies in blue shade, and the sky's gap is what is warm.
  const gap = e.scene === 'station' && !snow ? e.gold : 0;
  const shade = 0.5 * dusk * (1 - d) * (1 - 0.8 * gap);
  toward(e, 'tint', snow ? '#5a68b0' : '#8c9ad4', snow ? 0.72 * dusk * (1 - 0.6 * d) : shade);
  if (snow) for (const field of ['top', 'mid'] as const) toward(e, field, '#4c568e', 0.5 * dusk * (1 - d));
  if (gap && e.hour < 12) toward(e, 'hor', '#ffcf94', 0.9 * e.gold);
  // At home it reaches platform, roofs and train through that gap.
  e.gold *= gap ? 0.75 : 0.15;
  e.sunA = snow ? 0.1 : 0.3;
  e.stars *= snow ? 0.05 : 0.3;
}

/** Slate clouds over a strip of open sky at the horizon; below them the land keeps its colours. */
function applyRain(e: SkyEnv, d: number, heavy: boolean, storm = false): void {
  toward(e, 'top', mix3('#4e6080', '#121a42', d), 0.82);
  toward(e, 'mid', mix3('#8a9cb2', '#222e62', d), 0.8);
  toward(e, 'hor', mix3('#b0bcc0', '#7682bc', d), 0.82);
  toward(e, 'tint', mix3('#aebee2', '#5a66a6', d), 0.62);
  if (heavy) toward(e, 'hor', mix3(storm ? '#b4b484' : '#8c9ca6', '#5c68a0', d), storm ? 0.7 : 0.5);
  // A low sun shows under the clouds alone, and the land lies in blue shade.
  toward(e, 'hor', '#ffa070', (heavy ? 0.45 : 0.6) * e.gold);
  toward(e, 'tint', '#b4bcff', 0.4 * e.gold);
  e.gold *= 0.25;
  e.stars *= 0.1;
  e.sunA = 0;
  if (!heavy) return;
  toward(e, 'top', mix3('#222c46', '#0e1436', d), 0.6);
  toward(e, 'mid', mix3('#4e6078', '#1c2650', d), 0.55);
  toward(e, 'tint', mix3(storm ? '#7484b0' : '#8292bc', '#5c70b0', d), 0.52);
  e.gold = 0;
}

/** The whole sky lies in it, and a low sun colours it. */
function applyFog(e: SkyEnv, d: number): void {
  const thick = 1 - 0.45 * e.gold;
  const dusk = cloudedDusk(e.hour);
  toward(e, 'top', mix3('#93aabf', '#1a2650', d), 0.8 * thick);
  toward(e, 'mid', mix3('#b4c6d0', '#2a3e6c', d), 0.88 * thick);
  toward(e, 'hor', mix3('#dcdfd8', '#4a6492', d), 0.9 * thick);
  toward(e, 'tint', mix3('#e4eaf4', '#56689e', d), 0.3 + 0.35 * e.gold);
  toward(e, 'tint', '#98a2d0', 0.45 * dusk * (1 - d));
  e.stars *= 0.15;
  e.gold *= 0.2;
  e.sunA = 0.35;
}

function applyWeather(e: SkyEnv, weather: string, d: number): void {
  if (weather === 'cloudy' || weather === 'snow') applyClouds(e, d, weather === 'snow');
  else if (weather === 'rain') applyRain(e, d, false);
  else if (weather === 'heavy_rain') applyRain(e, d, true);
  else if (weather === 'storm' || weather === 'typhoon') applyRain(e, d, true, true);
  else if (weather === 'fog') applyFog(e, d);
}

/** Away from lamps the night is lit by the sky: pale above the hills, and deep blue over them. */
function applyMoonlight(e: SkyEnv, d: number, weather: string): void {
  // Snow is the lighter one of the two.
  if (e.snow) return;
  const clouded = weather === 'clear' ? 0 : weather === 'fog' ? 0.7 : 0.35;
  const k = clamp((d - 0.6) / 0.4, 0, 1) * (1 - clouded);
  toward(e, 'hor', '#7090e0', 0.52 * k);
  toward(e, 'mid', '#2c429c', 0.5 * k);
}

/** The light of an hour. A new record each time: callers keep it until hour, season, weather or scene change. */
export function env(hour: number, season: string, weather: string, scene: string): SkyEnv {
  const h = wrap(hour, 24);
  const i = KEYS.findIndex((key, n) => n > 0 && h <= key[0]);
  const [a, b] = [KEYS[i - 1], KEYS[i]];
  const t = smooth((h - a[0]) / (b[0] - a[0]));
  const d = darknessAt(h);
  const e: SkyEnv = {
    hour: h,
    top: mix3(a[1], b[1], t),
    mid: mix3(a[2], b[2], t),
    hor: mix3(a[3], b[3], t),
    tint: mix3(a[4], b[4], t),
    tintCss: '',
    white: false,
    rim: mix3(a[5], b[5], t),
    dark: d,
    stars: clamp((d - 0.45) / 0.5, 0, 1),
    gold: Math.max(goldAt(h), sunStaysLow(season, weather, scene) ? lateMorning(h) : 0),
    snow: season === 'winter',
    sunA: 1,
    fog: [0, 0, 0],
    scene,
    weather,
  };
  applySeason(e, season, 1 - d);
  applyWeather(e, weather, d);
  if (scene === 'ride' && !weather.match(/rain|storm|typhoon/)) applyMoonlight(e, d, weather);
  if (scene === 'night') {
    toward(e, 'top', '#0c0628', 0.5);
    toward(e, 'mid', '#2a1250', 0.5);
    toward(e, 'hor', '#4a1e6a', 0.55);
    e.tint = [90, 88, 176];
    e.dark = 1;
    e.stars = Math.max(e.stars, 0.9);
  }
  e.fog = mix3(e.hor, '#ffffff', 0.6 * (1 - d));
  e.tintCss = css(e.tint);
  e.white = e.tint.every((channel) => channel > 250);
  return e;
}

export interface SeasonPalette {
  grass: string;
  grassL: string;
  grassD: string;
  tree: readonly string[];
  flower: readonly string[];
  /** The near band of foliage. */
  near: readonly string[];
  /** Petals, leaves or flakes in the air. */
  fall: readonly string[];
  /** Snow lies on roofs, ground and branches. */
  snow?: true;
}

export const SEASON: Readonly<Record<SeasonId, SeasonPalette>> = {
  spring: {
    grass: '#86bc5c',
    grassL: '#a8d676',
    grassD: '#5e9042',
    tree: ['#f8c4d4', '#f0a0b8', '#fde2ea', '#e48aa6'],
    flower: ['#fff6a0', '#ffffff', '#f8b0c8'],
    near: ['#7aa860', '#f0b4c8', '#5e8a4e'],
    fall: ['#fbd0dc', '#f6a8c0', '#ffffff'],
  },
  rainy: {
    grass: '#5e9e4c',
    grassL: '#7ebc5e',
    grassD: '#3e7434',
    tree: ['#4e9440', '#3a7a32', '#6aae4e', '#2e6428'],
    flower: ['#6a8ae8', '#9a7ad8', '#5ab4e4', '#c48ae0'],
    near: ['#3e7a3e', '#4e8c48', '#2e5e30'],
    fall: ['#6aae4e'],
  },
  summer: {
    grass: '#6cae3e',
    grassL: '#90cc54',
    grassD: '#4a862c',
    tree: ['#3e9030', '#2c7024', '#5cac3c', '#22581c'],
    flower: ['#ffd23a', '#ff8a3a', '#ffffff'],
    near: ['#3a7e2e', '#2a6424', '#4e9636'],
    fall: ['#5cac3c'],
  },
  autumn: {
    grass: '#a2a85c',
    grassL: '#c2c070',
    grassD: '#7a7a42',
    tree: ['#e2482a', '#f07a2c', '#c22c26', '#f6aa3a', '#9e2222'],
    flower: ['#e8323a', '#f6a6c6', '#ffffff', '#f0d040'],
    near: ['#c2462e', '#e88a34', '#7e8a3e', '#a8302a', '#e8b040'],
    fall: ['#e2482a', '#f07a2c', '#c22c26', '#f6aa3a'],
  },
  winter: {
    grass: '#e6eef6',
    grassL: '#ffffff',
    grassD: '#b8c6d6',
    tree: ['#6a5048', '#5a4038'],
    flower: [],
    near: ['#d8e2ee', '#8a96a8', '#eef4fa'],
    fall: ['#ffffff'],
    snow: true,
  },
};

const isSeason = (id: string): id is SeasonId => Object.hasOwn(SEASON, id);
/** A season's colours; anything that is no season is autumn. */
export const season = (id: string): SeasonPalette => SEASON[isSeason(id) ? id : 'autumn'];

const LEAF = [
  '....L....',
  '.R..R..R.',
  '.RR.R.RR.',
  '..RRRRR..',
  'RRRLRRRRR',
  '.RRRRRRR.',
  '..RRSRR..',
  '..R.S.R..',
  '....S....',
];
const BLOSSOM = [
  '...P.P...',
  '...PPP...',
  '.PPPPPPP.',
  'PPPPYPPPP',
  '.PPYYYPP.',
  '..PPYPP..',
  '.PPPPPPP.',
  '.PPP.PPP.',
  '..P...P..',
];
const FLAKE = [
  'F..FFF..F',
  '.F..F..F.',
  '..F.F.F..',
  'F..FFF..F',
  'FFFFWFFFF',
  'F..FFF..F',
  '..F.F.F..',
  '.F..F..F.',
  'F..FFF..F',
];

/** The 9 × 9 picture of a season on cards. */
export const seasonIcon = (id: string) =>
  get(`sic|${id}`, 9, 9, (ctx) => {
    if (id === 'spring') return map(ctx, BLOSSOM, { P: '#f6a8c0', Y: '#fff6a0' });
    if (id === 'winter') return map(ctx, FLAKE, { F: '#cfe4ff', W: '#ffffff' });
    if (id === 'rainy') {
      ell(ctx, 4, 5, 3, 3, '#7a8ae8');
      map(ctx, ['..v.', 'w..b', '.v..', 'b.wv', '.v..'], { v: '#a87ae0', b: '#5ab4e4', w: '#e8ecff' }, 2, 3);
      return map(ctx, ['.b', 'bw'], { b: '#5ab4e4', w: '#d8f0ff' }, 7, 0);
    }
    if (id === 'summer') {
      ell(ctx, 4, 4, 2, 2, '#ffd23a');
      P(ctx, 3, 3, '#fff6c0');
      const rays = ['d...a...d', '', '', '', 'a.......a', '', '', '', 'd...a...d'];
      return map(ctx, rays, { a: '#ff8a3a', d: '#ffb43a' });
    }
    map(ctx, LEAF, { R: '#e2482a', S: '#8a2a1a', L: '#f6aa3a' });
  });
