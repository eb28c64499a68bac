// The closed sky of clouds, rain, storm and snow: layers of cloud that hang one before the other, small over the horizon and large
// overhead. It lies within the sky's own picture, so that it costs nothing once that is painted. What drifts below it is in clouds.ts.
import { BAYER, clamp, hash, mix3, type Triple } from '../../art/kit';
import { goldAt, type SkyEnv } from '../../art/sky';

/** After so many columns it comes again. */
const SPAN = 512;
/** Its rows, and how many of them lie below the clouds, where rain hangs down from them. */
const ROWS = 190;
const BELOW = 40;

/** Open sky, then from a layer's dark foot to the light that falls on the next one behind it. */
export const DECK_TONES = 7;
const VEIL = 6;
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
  BANKS.forEach(([foot, high, half], k) => {
    const large = heaps(high, half, 5.1 * k + 1);
    const small = heaps(0.3 * high, 0.3 * half, 7.7 * k + 4);
    const hang = heaps(0.16 * high, 0.5 * half, 2.3 * k + 9);
    for (let x = 0; x < SPAN; x++) {
      const there = clamp(1 + 0.5 * wave(x, 2, 2.6 * k) + 0.35 * wave(x, 5, 1.3 * k), 0, 1);
      const top = foot + (large[x] + small[x]) * there - 0.1 * high;
      const bottom = foot - hang[x] * there;
      for (let row = Math.ceil(bottom); row < Math.min(top, ROWS - BELOW); row++) {
        const shade = (row - bottom) / (0.45 * high + 0.55 * (top - bottom));
        map[(row + BELOW) * SPAN + x] = tone(shade, x, row);
      }
    }
  });
  return map;
}

const painted = new Map<boolean, Uint8Array>();
function deckOf(closed: boolean): Uint8Array {
  let map = painted.get(closed);
  if (!map) {
    map = paintDeck(closed);
    painted.set(closed, map);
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
const lookOf = ({ weather }: SkyEnv): Look | undefined => (Object.hasOwn(LOOKS, weather) ? LOOKS[weather] : undefined);

/** Tells for each column and row over the horizon which tone of the closed sky lies there; null under an open one. */
export function deckAt(e: SkyEnv): ((x: number, row: number) => number) | null {
  const look = lookOf(e);
  if (!look) return null;
  const map = deckOf(look.closed);
  return (x, row) => (row < -BELOW ? 0 : map[Math.min(ROWS - 1, row + BELOW) * SPAN + (((x % SPAN) + SPAN) % SPAN)]);
}

/** The sky's colour at some height as a tone of the clouds takes it on. */
export function deckColour(e: SkyEnv, sky: Triple, tone: number): Triple {
  const look = lookOf(e);
  if (!look || !tone) return sky;
  if (tone === VEIL) return mix3(sky, mix3(look.dark, e.top, 0.75 * e.night), 0.2);
  const lit = (tone - 1) / (SHADES - 1);
  const dark = mix3(sky, mix3(look.dark, mix3(e.top, '#04081c', 0.35), e.night), look.darkK);
  const light = mix3(
    sky,
    mix3(mix3(look.light, e.rim, 0.85 * goldAt(e.hour)), mix3(e.hor, '#8c9cd8', 0.3), e.night),
    look.lightK,
  );
  return mix3(dark, light, lit);
}
