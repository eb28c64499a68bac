// The light of the robot's own train, added to the lit picture, and its smoke. Both take the train's left edge and its rail row.
import { BAYER, clamp, get, hash, hex } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { type CarMeta, ownMeta, type Tier } from '../../../art/trains/records';
import { rnd } from '../../../core/chance';
import { puff } from '../../fx/pool';
import { env } from '../../light/env';
import { pool } from '../../light/pool';
import { W } from '../../surface';
import { WXS } from '../../weather/state';
import { cabLight } from './cab';
import { overgrown, ownLayout, type TrainLike, tierOf, upMap } from './layout';
import { type Light, throughContext } from './light';
import { ridersIn } from './riders';

const FAR_OUT = 10;
const LENS = hex('#fff6d8');
const MARKER = hex('#ffe0a0');
const WINDOW = '#ffd890';
const WARM_WINDOW = '#ffb868';
const LAMPLIGHT = '#ffa434';

/** The head lamp's beam: a short soft cone that widens and fades. */
const cone = () =>
  get('ownCone', 70, 24, (x) => {
    const data = new Uint8ClampedArray(70 * 24 * 4);
    for (let col = 0; col < 70; col++) {
      const u = col / 70;
      const half = 1.5 + 9 * u;
      for (let row = 0; row < 24; row++) {
        const dy = Math.abs(row - 12);
        if (dy > half) continue;
        const a = Math.round(5 * (1 - u) ** 1.5 * (1 - (0.6 * dy) / (half + 1))) / 5;
        if (a > 0) data.set([255, 240, 200, 110 * a], (row * 70 + col) * 4);
      }
    }
    x.putImageData({ data, width: 70, height: 24 }, 0, 0);
  });

/** The glass itself, which the evening has dimmed with the whole train, and its shine around it. */
function windows(
  light: Light,
  { windows: list }: CarMeta,
  x: number,
  top: number,
  dark: number,
  colour: string,
  riders: readonly string[],
): void {
  const small = glow(5, colour, 3);
  // They are warm as soon as they are lit, in the rain by day too.
  const strength = Math.min(0.7, 2 * (dark - 0.3));
  for (let i = 0; i < list.length; i++) {
    const pane = list[i];
    const [left, up, w, h] = [x + pane[0], top + pane[1], pane[2], pane[3]];
    if (riders[list.length - 1 - i]) {
      // Enough for the face behind it.
      light.rect(left, up, w, h, hex(colour), 0.4 * strength);
      continue;
    }
    const shine = w > 12 ? glow(8, colour, 3) : small;
    light.rect(left, up, w, h, hex(colour), 0.6 * strength);
    light.picture(shine, left + (w >> 1) - (shine.width >> 1), up + (h >> 1) - (shine.width >> 1), 0.42 * strength);
  }
}

/** By day the marker lamps are lit pixels; their shine comes with the dusk. */
function markers(light: Light, { lamps }: CarMeta, x: number, top: number, t: number, i: number, dark: number): void {
  for (let l = 0; l < lamps.length; l++) {
    const flicker = 0.85 + 0.15 * Math.sin(7 * t + 2 * l + i);
    const halo = (0.18 + 0.4 * dark) * flicker * clamp((dark - 0.15) / 0.3, 0, 1);
    const lx = x + lamps[l][0] + 1;
    const ly = top + lamps[l][1] + 2;
    if (halo > 0.01) light.picture(glow(5, '#ff8a3a', 3), lx - 5, ly - 5, halo);
    light.rect(lx, ly, 1, 1, MARKER, 0.5 + 0.4 * dark);
  }
}

function headLamp(light: Light, x: number, y: number, dark: number, led: boolean): void {
  light.rect(x, y, 1, 1, LENS, 0.6);
  const k = clamp((dark - 0.15) / 0.3, 0, 1);
  if (k > 0.01) {
    const halo = Math.min(1, (0.35 + 0.6 * dark) * k);
    if (led) light.picture(glow(9, '#f4fbff', 3), x - 9, y - 8, halo);
    else light.picture(glow(7, '#fff2c0', 3), x - 7, y - 6, halo);
  }
  if (dark > 0.3) light.picture(cone(), x + 1, y - 12, Math.min(1, (dark - 0.3) * 1.2));
}

/** The last carriage's red lamp; its shine comes with the dusk, too. */
const tailLamp = () => get('tail-lamp', 1, 3, (ctx) => R(ctx, 0, 0, 1, 3, '#f0382c'));

function tail(light: Light, x: number, top: number, dark: number): void {
  light.cover(tailLamp(), x + 2, top + 27, 1);
  const halo = 0.8 * clamp((dark - 0.15) / 0.3, 0, 1);
  if (halo > 0.01) light.picture(glow(6, '#ff3a2a', 3), x - 4, top + 22, halo);
}

/** A polished train gleams by day, now here, now there. */
function gleam(light: Light, x: number, top: number, w: number, t: number, i: number): void {
  const n = 0.6 * t + 0.29 * i;
  const g = n % 1;
  if (g >= 0.25) return;
  const at = x + 6 + Math.floor(hash(i + Math.floor(n)) * (w - 14));
  const row = top + 14 + Math.floor(hash(3 * i + Math.floor(0.6 * t)) * 10);
  const strength = Math.sin((Math.PI * g) / 0.25) * (1 - env.dark);
  light.picture(sparkle('#ffffff', g > 0.08 && g < 0.17), at, row, strength);
}

const inside = (train: TrainLike) => train?.interiorLight ?? 0;
/** On a ride its windows are lit in the dark, from the early evening on and in the rain. */
export const ownLit = (train: TrainLike): boolean => env.dark > 0.45 || inside(train) > (WXS.rainK > 0.5 ? 0.3 : 0.6);
/** How dark it is for its lamps and windows there. */
export const ownDark = (train: TrainLike): number => Math.max(env.dark, 0.5 * inside(train));

/** Where it stands, at home or in a town, its windows are lit in the dark alone. */
export const standingLit = (): boolean => env.dark > 0.45;

const seen = (x: number, w: number) => x <= W + FAR_OUT && x + w >= -FAR_OUT;

/** What shines through the windows after dark; those at which somebody sits only light him. */
export function windowLight(light: Light, train: TrainLike, x0: number, rail: number, dark: number): void {
  if (dark <= 0.3) return;
  const { list } = ownLayout(train);
  const colour = upMap(train)?.lamps_warm ? WARM_WINDOW : WINDOW;
  for (let i = 0; i < list.length; i++) {
    const { kind, x, w } = list[i];
    if (!seen(x0 + x, w)) continue;
    const riders = ridersIn(train, i, list.length);
    windows(light, ownMeta(kind, tierOf(train)), x0 + x, rail - 45, dark, colour, riders);
  }
}

/** Rows below the rails that its windows still light, and columns by which their light is broader there. */
const REACH = 18;
const SPREAD = 14;
const ON_SNOW = 0.9;
/** The row on which each window's pool has its middle. */
const POOL_ROW = 8;

/** The windows of a carriage as they lie on the ground before it. */
const onTheGround = (kind: string, tier: Tier, w: number, colour: string): Surface =>
  get(`track-light|${kind}|${tier}|${w}|${colour}`, w + 2 * SPREAD, REACH, (ctx) => {
    const [width, height] = [w + 2 * SPREAD, REACH];
    const data = new Uint8ClampedArray(width * height * 4);
    const { windows: panes } = ownMeta(kind, tier);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const lit = panes.map(([left, , pane]) => {
          const aside = (x - SPREAD - left - pane / 2) / (pane / 2 + 6);
          return Math.max(0, 1 - Math.hypot(aside, (y - POOL_ROW) / (POOL_ROW + 1)));
        });
        // Where two pools meet they are one light.
        const share =
          0.64 *
          clamp(
            lit.reduce((sum, one) => sum + one, 0),
            0,
            1,
          );
        const threshold = (BAYER[4 * (y & 3) + (x & 3)] + 0.5) / 16;
        data.set([...hex(colour), (255 * Math.floor(share * 8 + threshold)) / 8], (y * width + x) * 4);
      }
    }
    ctx.putImageData({ data, width, height }, 0, 0);
  });

/** The head lamp's light on the line and its bank, so far ahead of the engine. */
const AHEAD = { x: 54, y: 15 };

/** What falls from windows and head lamp on the embankment and whatever lies before it, or a share of that. */
export function trackLight(light: Light, train: TrainLike, x0: number, rail: number, dark: number, share = 1): void {
  if (dark <= 0.3) return;
  const strength = share * Math.min(0.85, 1.7 * (dark - 0.3));
  const { list, len } = ownLayout(train);
  if (seen(x0 + len, 2 * AHEAD.x)) {
    light.picture(pool(AHEAD.x, AHEAD.y, LAMPLIGHT), x0 + len - 8, rail + 2 - AHEAD.y, 0.6 * strength);
  }
  for (const { kind, x, w } of list) {
    if (seen(x0 + x, w)) {
      const picture = onTheGround(kind, tierOf(train), w, WARM_WINDOW);
      // Added to blue snow it would be pink: there it colours it.
      if (env.snow) light.cover(picture, x0 + x - SPREAD, rail + 1, ON_SNOW * strength);
      else light.picture(picture, x0 + x - SPREAD, rail + 1, strength);
    }
  }
}

/** The lamps outside, and the gleam of a polished train. */
export function lampLight(light: Light, train: TrainLike, x0: number, rail: number, t: number, dark: number): void {
  const { list } = ownLayout(train);
  const top = rail - 45;
  if (!overgrown(train) && seen(x0, 0)) tail(light, x0, top, dark);
  for (let i = 0; i < list.length; i++) {
    const { kind, w } = list[i];
    const x = x0 + list[i].x;
    if (!seen(x, w)) continue;
    const meta = ownMeta(kind, tierOf(train));
    if (train?.lamps) markers(light, meta, x, top, t, i, dark);
    if (meta.head) headLamp(light, x + meta.head[0], top + meta.head[1], dark, !!upMap(train)?.headlight_led);
    if (kind === 'loco' && meta.cab) cabLight(light, x + meta.cab[0], top + meta.cab[1], t, dark);
    if ((train?.condition ?? 0.6) > 0.8 && env.dark < 0.75) gleam(light, x, top, w, t, i);
  }
}

export function ownTrainLights(ctx: Ctx, train: TrainLike, x0: number, rail: number, t: number, dark: number): void {
  throughContext(ctx, (light) => {
    windowLight(light, train, x0, rail, dark);
    lampLight(light, train, x0, rail, t, dark);
  });
}

/** The same wherever it stands. */
export function standingLights(light: Light, train: TrainLike, x0: number, rail: number, t: number): void {
  windowLight(light, train, x0, rail, env.dark);
  lampLight(light, train, x0, rail, t, env.dark);
}

let nextPuff = 0;

/** Puffs from the chimney, on a clock of its own; once a frame. */
export function trainSmoke(
  train: TrainLike,
  x0: number,
  rail: number,
  dt: number,
  moving: boolean,
  wind: number,
): void {
  nextPuff -= dt;
  if (nextPuff > 0) return;
  const { list } = ownLayout(train);
  const loco = list[list.length - 1];
  const chimney = ownMeta(loco.kind, tierOf(train)).chimney;
  if (!chimney) {
    nextPuff = 0.5;
    return;
  }
  const x = x0 + loco.x + chimney[0];
  if (x < -FAR_OUT || x > W + FAR_OUT) {
    nextPuff = 0.3;
    return;
  }
  const worn = (train?.condition ?? 0.6) < 0.35;
  const colour = worn ? (rnd() < 0.5 ? '#3a3438' : '#4a4248') : '#f4f4f8';
  const drift = wind + 6 * rnd() - 3;
  const y = rail - 45 + chimney[1];
  puff(x + Math.round(2 * rnd() - 1), y, drift, -14 - 8 * rnd(), colour, worn ? 2 : 1.5, moving ? 2 : 1, 0.6);
  nextPuff = moving ? (worn ? 0.09 : 0.13) : 0.55;
}
