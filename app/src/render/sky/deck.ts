// The closed sky of clouds, rain, storm and snow: layers of cloud that hang one before the other, small over the horizon and large
// overhead. It lies within the sky's own picture, so that it costs nothing once that is painted. What drifts below it is in clouds.ts.
import { BAYER, clamp, hash, mix3, type Triple } from '../../art/kit';
import { goldAt, type SkyEnv } from '../../art/sky';

/** After so many columns it comes again. */
const SPAN = 512;
/** Its rows, and how many of them lie below the clouds, where rain hangs down from them. */
const ROWS = 240;
const BELOW = 40;

/** Open sky, then from a layer's dark foot to the light that falls on the next one behind it. */
export const DECK_TONES = 8;
const VEIL = 6;
/** A shower before the full window's gap, and its place between a cloud's dark foot and its light. */
const SHOWER = 7;
const SHOWER_LIT = 0.5;
const SHADES = 5;

/** A bank of clouds: the row over the horizon of its foot, how high its heaps rise, and half their width. */
type Bank = readonly [foot: number, high: number, half: number];
const BANKS: readonly Bank[] = [
  [9, 9, 11],
  [18, 12, 15],
  [29, 17, 21],
  [44, 24, 28],
  [65, 30, 36],
  [92, 36, 46],
];

/** For each column the height of round heaps of uneven size side by side. */
function heaps(high: number, half: number, seed: number): Float32Array {
  const rows = new Float32Array(SPAN);
  for (let at = 0, i = 0; at < SPAN; i++) {
    const r = half * (0.5 + 0.8 * hash(3.7 * i + seed));
    const top = high * (0.3 + 0.7 * hash(1.9 * i + 2 * seed));
    for (let dx = -Math.floor(r); dx <= r; dx++) {
      const x = (Math.round(at + dx) + SPAN) % SPAN;
      rows[x] = Math.max(rows[x], top * Math.sqrt(1 - (dx / r) ** 2));
    }
    at += r * (0.8 + 0.5 * hash(5.3 * i + seed));
  }
  return rows;
}

/** Shades of 0 to 1 as tones; where one turns into the next, they are dithered. */
function tone(shade: number, x: number, row: number): number {
  const at = 1 + clamp(shade, 0, 0.999) * SHADES;
  return clamp(Math.floor(at + 0.4 * (BAYER[(x & 3) + 4 * (row & 3)] / 16 - 0.5)), 1, SHADES);
}

const wave = (x: number, times: number, from: number) => Math.sin((2 * Math.PI * times * x) / SPAN + from);

/** A cloud doesn't run out into a line, nor into a crumb beside it. */
const [THINNEST, SHORTEST] = [3, 9];

/** `there` tells for each column whether a cloud is; those too short are taken out. */
function dropCrumbs(there: boolean[]): void {
  for (let x = 0; x < SPAN; x++) {
    if (there.at(x - 1)) continue;
    let n = 0;
    while (n < SHORTEST && there[(x + n) % SPAN]) n++;
    if (n < SHORTEST) while (n-- > 0) there[(x + n) % SPAN] = false;
  }
}

/** Lays a bank before what is there; `thereAt` tells for each column how much of it there is. */
function layBank(map: Uint8Array, [foot, high, half]: Bank, k: number, thereAt: (x: number) => number): void {
  const large = heaps(high, half, 5.1 * k + 1);
  const small = heaps(0.3 * high, 0.3 * half, 7.7 * k + 4);
  const hang = heaps(0.16 * high, 0.5 * half, 2.3 * k + 9);
  const columns = Array.from(large, (_, x) => {
    const there = thereAt(x);
    return { top: foot + (large[x] + small[x]) * there - 0.1 * high, bottom: foot - hang[x] * there };
  });
  const there = columns.map(({ top, bottom }) => top - bottom >= THINNEST);
  dropCrumbs(there);
  for (let x = 0; x < SPAN; x++) {
    if (!there[x]) continue;
    const { top, bottom } = columns[x];
    for (let row = Math.ceil(bottom); row < Math.min(top, ROWS - BELOW); row++) {
      const shade = (row - bottom) / (0.45 * high + 0.55 * (top - bottom));
      map[(row + BELOW) * SPAN + x] = tone(shade, x, row);
    }
  }
}

/** The banks, the farther before the nearer; between them lies the open sky, or what is closed to it. */
function paintDeck(closed: boolean): Uint8Array {
  const map = new Uint8Array(SPAN * ROWS);
  if (closed) {
    for (let x = 0; x < SPAN; x++) {
      const foot = BANKS[0][0] - 2 + 1.5 * wave(x, 5, 0) + wave(x, 13, 2);
      for (let row = Math.ceil(foot); row < ROWS - BELOW; row++) map[(row + BELOW) * SPAN + x] = 2;
      for (let row = -BELOW; row < foot; row++) {
        // Showers far off, slanting with the wind.
        const at = x + 0.45 * row;
        const dense = wave(at, 6, 1) + 0.7 * wave(at, 11, 4) + 0.4 * wave(at, 31, 2);
        const falls = 16 * 0.42 * dense * (1 + row / BELOW) > BAYER[(x & 3) + 4 * (row & 3)];
        if (falls) map[(row + BELOW) * SPAN + x] = VEIL;
      }
    }
  }
  BANKS.forEach((bank, k) => {
    layBank(map, bank, k, (x) => clamp(1 + 0.5 * wave(x, 2, 2.6 * k) + 0.35 * wave(x, 5, 1.3 * k), 0, 1));
  });
  return map;
}

/** The full window shows all of the sky: a ceiling and a few large clouds that come and go, with a pale gap over the hills. */
const GREAT: readonly Bank[] = [
  [12, 12, 18],
  [34, 26, 30],
  [72, 44, 52],
  [112, 44, 64],
];
/** How much of a great cloud's way it is there. */
const THERE = [0.2, 0.1, 0.45, 1.3];

/** The gap, and the showers that fall through it and slant with the wind. */
function showers(map: Uint8Array): void {
  for (let x = 0; x < SPAN; x++) {
    for (let row = -BELOW; row < ROWS - BELOW; row++) {
      const at = x + 0.5 * row;
      const dense = wave(at, 3, 1) + 0.6 * wave(at, 7, 4) + 0.35 * wave(at, 41, 2) - 0.35;
      const falls = 10 * dense * Math.max(0, 1 - row / 62) > BAYER[(x & 3) + 4 * (row & 3)];
      map[(row + BELOW) * SPAN + x] = falls ? SHOWER : tone(1.05 - row / 90, x, row);
    }
  }
}

function paintGreat(closed: boolean): Uint8Array {
  const map = new Uint8Array(SPAN * ROWS);
  if (closed) showers(map);
  GREAT.forEach((bank, k) => {
    // With the root its ends are round.
    const thereAt = (x: number) => clamp(THERE[k] + 0.9 * wave(x, 2, 2.1 * k) + 0.4 * wave(x, 3, 4.3 * k), 0, 1) ** 0.5;
    layBank(map, bank, k + 7, thereAt);
  });
  return map;
}

const PAINTERS = {
  closed: () => paintDeck(true),
  open: () => paintDeck(false),
  greatClosed: () => paintGreat(true),
  greatOpen: () => paintGreat(false),
};
const painted = new Map<keyof typeof PAINTERS, Uint8Array>();
function deckOf(name: keyof typeof PAINTERS): Uint8Array {
  let map = painted.get(name);
  if (!map) {
    map = PAINTERS[name]();
    painted.set(name, map);
  }
  return map;
}

/** How much of each weather's sky is cloud, and in which shades its layers hang there by day. */
interface Look {
  closed: boolean;
  /** Their feet, and the light that falls between them: colours and how far the sky takes them on. */
  dark: string;
  darkK: number;
  light: string;
  lightK: number;
}
const LOOKS: Readonly<Record<string, Look | undefined>> = {
  cloudy: { closed: false, dark: '#8890aa', darkK: 0.55, light: '#fbfaf4', lightK: 0.75 },
  fog: { closed: false, dark: '#9fb2c4', darkK: 0.3, light: '#eef0ee', lightK: 0.5 },
  snow: { closed: true, dark: '#8c9ab4', darkK: 0.5, light: '#f4f6fa', lightK: 0.55 },
  rain: { closed: true, dark: '#48566a', darkK: 0.6, light: '#b4c0c8', lightK: 0.55 },
  heavy_rain: { closed: true, dark: '#2c3848', darkK: 0.7, light: '#8494a2', lightK: 0.5 },
  storm: { closed: true, dark: '#1c2130', darkK: 0.8, light: '#7c828c', lightK: 0.5 },
  typhoon: { closed: true, dark: '#1c2130', darkK: 0.8, light: '#7c828c', lightK: 0.5 },
};
const lookOf = (e: SkyEnv): Look | undefined => (Object.hasOwn(LOOKS, e.weather) ? LOOKS[e.weather] : undefined);

/** In a day the closed sky of the full window goes by once, in whole patterns of its dither. */
export const passed = (hour: number): number => 4 * Math.floor((SPAN / 4) * (hour / 24));

type Tones = (x: number, row: number) => number;
const tonesOn =
  (map: Uint8Array, from: number): Tones =>
  (x, row) =>
    row < -BELOW ? 0 : map[Math.min(ROWS - 1, row + BELOW) * SPAN + ((((x + from) % SPAN) + SPAN) % SPAN)];

/** Tells for each column and row over the horizon which tone of the strip's closed sky lies there; null under an open one. */
export function deckAt(e: SkyEnv): Tones | null {
  const look = lookOf(e);
  return look ? tonesOn(deckOf(look.closed ? 'closed' : 'open'), 0) : null;
}

/** The same for the full window. */
export function tallDeckAt(e: SkyEnv): Tones | null {
  const look = lookOf(e);
  return look ? tonesOn(deckOf(look.closed ? 'greatClosed' : 'greatOpen'), passed(e.hour)) : null;
}

/** The sky's colour at some height as a tone of the clouds takes it on. */
export function deckColour(e: SkyEnv, sky: Triple, tone: number): Triple {
  const look = lookOf(e);
  if (!look || !tone) return sky;
  if (tone === VEIL) return mix3(sky, mix3(look.dark, e.top, 0.75 * e.dark), 0.2);
  const lit = tone === SHOWER ? SHOWER_LIT : (tone - 1) / (SHADES - 1);
  const dark = mix3(sky, mix3(look.dark, mix3(e.top, '#04081c', 0.35), e.dark), look.darkK);
  const light = mix3(
    sky,
    mix3(mix3(look.light, e.rim, 0.85 * goldAt(e.hour)), mix3(e.hor, '#8c9cd8', 0.3), e.dark),
    look.lightK,
  );
  return mix3(dark, light, lit);
}
