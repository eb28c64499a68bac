// The colours of the open sky: fourteen bands from the zenith to the horizon that run into each other through ordered dither, and the
// glow of a low sun in the tall view.
import { BAYER, clamp, mix3, type Triple } from '../../art/kit';
import type { SkyEnv } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import { opaque } from '../layers/onto-frame';
import { TALL_W } from '../surface';
import { tallSun } from './bodies';
import { DECK_TONES, deckColour, tallDeckAt } from './deck';

export const BANDS = 14;
/** From this row on, the tall sky has its horizon's colour. */
const HORIZON = 142;
const EIGHTHS = 9;
/** Above this row of the tall sky clouds close it; at home mountains and roofs begin below, and elsewhere the land is lower. */
const cloudsFrom = ({ scene }: SkyEnv) => (scene === 'station' || scene === 'night' ? 106 : 134);

export const skyBand = (e: SkyEnv, band: number): Triple => {
  const u = band / (BANDS - 1);
  return u < 0.6 ? mix3(e.top, e.mid, u / 0.6) : mix3(e.mid, e.hor, (u - 0.6) / 0.4);
};

const threshold = (x: number, y: number) => BAYER[(x & 3) + 4 * (y & 3)];

/** The band that shows at a pixel of a sky this many rows high. */
export function bandAt(x: number, y: number, rows: number): number {
  const f = (BANDS - 1) * Math.min(1, y / rows);
  const band = Math.floor(f);
  return 16 * (f - band) > threshold(x, y) ? Math.min(BANDS - 1, band + 1) : band;
}

/** Eighths of the rim's colour that the low sun lays over a pixel. */
function glowAt(x: number, y: number, sun: readonly [number, number], gold: number): number {
  const k = 1 - Math.hypot((x - sun[0]) / 1.6, y - sun[1]) / 95;
  return k > 0 ? Math.floor(8 * 0.75 * gold * k * k + threshold(x, y) / 16) : 0;
}

/** The sky without what moves in it; the picture's first pixel is the tall scene's in column `from` and row `top`. */
export function skyBands({ px, width }: Surface, from: number, e: SkyEnv, rows: number, top = 0): void {
  const sun = tallSun(e.hour);
  const glows = sun && e.gold > 0.05 && e.sunA > 0;
  const deck = tallDeckAt(e);
  const foot = cloudsFrom(e);
  const colours = new Uint32Array(DECK_TONES * BANDS * EIGHTHS);
  for (let i = 0; i < (deck ? DECK_TONES : 1) * BANDS; i++) {
    const colour = deckColour(e, skyBand(e, i % BANDS), Math.floor(i / BANDS));
    for (let k = 0; k < EIGHTHS; k++) colours[i * EIGHTHS + k] = opaque(mix3(colour, e.rim, k / 8));
  }
  for (let y = top, i = 0; y < top + rows; y++) {
    for (let x = from; x < from + width; x++, i++) {
      const lit = glows ? clamp(glowAt(x, y, sun, e.gold), 0, 8) : 0;
      const tone = deck ? deck(x, foot - y) : 0;
      px[i] = colours[(tone * BANDS + bandAt(x, Math.max(0, y), HORIZON)) * EIGHTHS + lit];
    }
  }
}

let scratch = new Surface(TALL_W, 1);

/** The tall sky without what moves in it, `rows` high. */
export function drawSkyTo(ctx: Ctx, e: SkyEnv, rows: number): void {
  if (scratch.height !== rows) scratch = new Surface(TALL_W, rows);
  skyBands(scratch, 0, e, rows);
  scratch.touch();
  ctx.drawImage(scratch, 0, 0);
}
