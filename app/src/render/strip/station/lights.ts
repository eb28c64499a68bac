// The station's own light after dark: windows that go out one by one as the night grows late, the lamps that the robot has lit, and
// the cool front of the vending machine. Where they are, the build of the still layers has noted. Windows are lit right after their
// layer, so that whatever comes before them hides their light too; the rest lies over the finished picture.
import { clamp, get, hash, hex, mix3, type Triple } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import { prop } from '../../../art/station/props';
import type { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { addDots, layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { type Glass, mirrorRect, shineGlass, shineOnGround, shineRect, whiteGround } from '../../light/shine';
import { WM } from '../../shared/metrics';
import { behindBoard } from '../../shared/station/board/board';
import { WSL } from '../../shared/station/still-layers';
import { buf, wc } from '../../surface';
import { frame, hidden, type Rect, WSTB } from '../../traces';
import { fogHalo } from '../../weather/air';
import { wetness } from '../../weather/wet';
import { floodlight, isStone } from './floodlight';

/** From this darkness on people have their lamps lit. */
const DUSK = 0.25;
const PANES = ['#c88a3a', '#d89a48', '#b87838'].map(hex);
const [SPILL] = PANES;
const FLAME = hex('#ffb050');
const GLOBE = hex('#ffc870');
const HEART = hex('#fff0c0');
const CORNER = hex('#ffe0a0');
const WARM_CORNER = hex('#ffd090');
const GLASS = hex('#3a6688');
const DRINKS = ['#c86a5a', '#6ab0c8', '#d8c070', '#7ac08a'].map(hex);

interface Pane {
  area: Rect;
  /** The glass between its bars. */
  glass: readonly Rect[];
  /** It belongs to the village behind the line. */
  far: boolean;
  colour: Triple;
  /** Who has a low one goes to bed early. */
  v: number;
}
interface Glow {
  x: number;
  y: number;
  far: boolean;
  picture: Surface;
  /** Its own flicker. */
  i: number;
}
/** An open front, or a door of glass, that one looks into. */
interface Room extends Glow {
  area: Rect;
  glass: readonly Rect[];
}
interface Lantern extends Glow {
  /** One sees the flame through its small window only. */
  stone: boolean;
  /** Of its light, and of the paper through which it comes. */
  tone: Triple;
  paper: Triple;
  /** Its light on the paving below it. */
  pool: Surface;
}
/** A lantern's image in the stream. */
interface Mirror {
  x: number;
  y: number;
  deep: number;
  tone: Triple;
}
/** The build's lights, made ready for drawing once. */
const ready = {
  key: '',
  panes: [] as Pane[],
  lamps: [] as Glow[],
  lanterns: [] as Lantern[],
  rooms: [] as Room[],
  others: [] as Glow[],
  mirrors: [] as Mirror[],
};

/** Nothing on the platform's side of the line covers this pixel. */
function isFar(x: number, y: number): boolean {
  const front = WSL.props?.c;
  return !front || front.px[y * front.width + x] >>> 24 < 128;
}

/** Red paper stays red; through white paper one sees the flame. */
const paperOf = (tone: Triple): Triple => mix3(tone, FLAME, tone[2] / 330);

/** A window's four panes; a small one has no bars. */
function betweenBars([X, Y, w, h]: Rect): Rect[] {
  if (w < 7 || h < 4) return [[X, Y, w, h]];
  const [bar, rail] = [w >> 1, h >> 1];
  const columns = [
    [X, bar],
    [X + bar + 1, w - bar - 1],
  ];
  return columns.flatMap(([x, wide]): Rect[] => [
    [x, Y, wide, rail],
    [x, Y + rail + 1, wide, h - rail - 1],
  ]);
}

const ROOM_ROWS = 9;
/** What is no wider has bars. */
const DOOR = 16;
/** Windows so near to an open door belong to the same house, where nobody has gone to bed. */
const SAME_HOUSE = 30;
const isOpen = ([x, y]: Rect): boolean =>
  WSTB.lights.some(
    ([X, Y, , , kind]) => kind === 'room' && Math.abs(X - x) < SAME_HOUSE && Math.abs(Y - y) < ROOM_ROWS + 3,
  );

function prepare(): void {
  ready.key = WSTB.key;
  ready.panes = WSTB.wins.map((area) => {
    const [x, y, w, h] = area;
    const v = isOpen(area) ? 0.9 : hash(0.37 * x + 1.3 * y);
    // A window before the line is itself part of the front layer.
    const far = Array.from({ length: w * h }, (_, k) => isFar(x + (k % w), y + Math.floor(k / w))).includes(true);
    return { area, glass: betweenBars(area), far, v, colour: PANES[Math.floor(31 * v) % 3] };
  });
  const inWater = WSTB.lights.filter(([, , , , kind]) => kind === 'water');
  ready.mirrors = inWater.map(([x, y, deep, colour]) => ({ x, y, deep, tone: hex(colour) }));
  const shining = WSTB.lights.filter((light) => !inWater.includes(light));
  const glows = shining.map((light, i) => {
    const [x, y, r, colour, kind] = light;
    const far = kind !== 'lamp' && isFar(x, y);
    return {
      x: x - r,
      y: y - r,
      far,
      picture: glow(r, colour, 4),
      i,
      kind,
      tone: hex(colour),
      paper: paperOf(hex(colour)),
      stone: isStone(light),
    };
  });
  ready.lamps = glows.filter(({ kind }) => kind === 'lamp');
  ready.lanterns = glows
    .filter(({ kind }) => kind === 'lantern')
    .map((one) => ({ ...one, pool: onGround(shining[one.i][3]) }));
  ready.rooms = glows
    .filter(({ kind }) => kind === 'room')
    .map((one) => {
      const r = one.picture.width >> 1;
      const area: Rect = [one.x, one.y + r - (ROOM_ROWS >> 1), 2 * r, ROOM_ROWS];
      return { ...one, area, glass: 2 * r > DOOR ? [area] : betweenBars(area) };
    });
  ready.others = glows.filter(({ kind, x, y, picture: { width } }) => {
    const [X, Y] = [x + (width >> 1), y + (width >> 1)];
    return !kind && hash(0.71 * X + 2.3 * Y) <= 0.28;
  });
}

/** The vending machine's front; the machine lies in the dynamic layer itself, with its corner this far from it. */
const machine: Glass = { x: 0, y: 0, w: 0, h: 0, seen: new Uint8Array(0) };
const FRONT = { x: 1, y: 2 };

function coverMachine([X, Y, w, h]: Rect): void {
  Object.assign(machine, { x: X, y: Y, w, h });
  if (machine.seen.length !== w * h) machine.seen = new Uint8Array(w * h);
  const whole = prop('vending');
  for (let y = 0, k = 0; y < h; y++) {
    const [drawn, own] = [(Y + y) * wc.width + X, (FRONT.y + y) * whole.width + FRONT.x];
    for (let x = 0; x < w; x++, k++) machine.seen[k] = wc.px[drawn + x] === whole.px[own + x] ? 1 : 0;
  }
}

/** It doesn't shine through whoever stands before it; while their layer isn't laid onto the frame yet. */
export function hideBehindFigures(): void {
  if (WSTB.vend && env.dark > 0) coverMachine(WSTB.vend);
}

/** How far the night has come to the hours in which people sleep: 0 before 23:00. From five on they get up, one after another. */
function lateness(hour: number): number {
  if (hour >= 23) return (hour - 23) / 3;
  return hour < 5 ? (hour + 1) / 3 : Math.max(0, 6 - hour);
}

const dusk = () => clamp((env.dark - DUSK) * 2.6, 0, 1);

const SHADOW = hex('#5a2c18');
/** In a smaller window nobody would be made out. */
const FOR_SOMEBODY = 9;

/** Somebody's shadow, who is up and about in the room. */
function somebody([X, Y, w, h]: Rect, v: number, t: number, strength: number): void {
  const head = h > 5 ? 3 : 2;
  const at = X + Math.round((w - head - 2) * (0.5 + 0.5 * Math.sin(0.08 * t + 40 * v)));
  mirrorRect(at + 1, Y + h - 2 - head, head, head, SHADOW, 0.85 * strength);
  mirrorRect(at, Y + h - 2, head + 2, 2, SHADOW, 0.85 * strength);
}

function panes(far: boolean, t: number, strength: number): void {
  const late = Math.min(1, lateness(env.hour));
  for (const pane of ready.panes) {
    const { area, glass, colour, v } = pane;
    if (pane.far !== far || v < 0.35 * late || hidden(area[0] - 2, area[2] + 4)) continue;
    const [X, Y, w, h] = area;
    const bright = strength * (0.62 + 0.25 * v);
    for (const [x, y, wide, high] of glass) {
      mirrorRect(x, y, wide, high, FLAME, 0.5 * bright);
      shineRect(x, y, wide, high, colour, 0.7 * bright);
    }
    shineRect(X, Y, Math.min(2, w), Math.min(3, h), v > 0.8 ? WARM_CORNER : CORNER, 0.5 * bright);
    if (w >= FOR_SOMEBODY && v > 0.45) somebody(area, v, t, strength);
    // Light spills on the wall below the sill.
    shineRect(X - 1, Y + h, w + 2, 1, SPILL, 0.16 * strength);
    shineRect(X - 2, Y + h + 1, w + 4, 2, SPILL, 0.08 * strength);
  }
}

/** What is inside stays to be seen in the warm light, some of which falls out onto the ground. */
function rooms(far: boolean, strength: number): void {
  for (const { area, glass, far: behind, x, y, picture } of ready.rooms) {
    const [X, Y, w, h] = area;
    if (behind !== far || hidden(X, w)) continue;
    for (const [left, top, wide, high] of glass) {
      mirrorRect(left, top, wide, high, FLAME, 0.34 * strength);
      shineRect(left, top, wide, high, SPILL, 0.3 * strength);
    }
    shineRect(X - 1, Y + h, w + 2, 3, SPILL, 0.2 * strength);
    addDots(picture, x, y, 0.2 * strength);
  }
}

/** The light of a lamp on the paving: bright below it, thinning out to both sides. */
const pool = () =>
  get('lamp-pool', 88, 24, (x) => {
    x.globalCompositeOperation = 'lighter';
    x.globalAlpha = 0.5;
    x.drawImage(glow(16, '#ff9a40', 4), 22, 5, 44, 14);
    x.drawImage(glow(16, '#ff9a40', 8), 0, 0, 88, 24);
  });

function lamps(t: number, strength: number): void {
  const ground = pool();
  for (const { x, y, picture, i } of ready.lamps) {
    if (hidden(x - 8, 48)) continue;
    const flicker = strength * (0.92 + 0.08 * Math.sin(9 * t + i) * Math.sin(3.3 * t));
    const [X, Y] = [x + (picture.width >> 1), y + (picture.height >> 1)];
    shineOnGround(ground, X - 44, WM.f0 - 11, 0.4 * flicker);
    if (behindBoard(X, Y)) continue;
    addDots(picture, x, y, 0.5 * flicker);
    fogHalo(X, Y, flicker);
    // The glass itself: in the light of the night it would look as dead as an unlit one.
    mirrorRect(X - 3, Y - 3, 6, 5, GLOBE, 0.9 * flicker);
    mirrorRect(X - 2, Y - 2, 4, 3, HEART, 0.8 * flicker);
  }
}

/** A lantern whose light is wider is large itself, and so is its image on wet stone. */
const LARGE = 20;

/** Paper lanterns: the light comes through the whole of them, and most in the middle. */
function lanterns(far: boolean, t: number, strength: number): void {
  for (const one of ready.lanterns) {
    const { x, y, picture, i, tone, paper } = one;
    if (one.far !== far || hidden(x, picture.width)) continue;
    const bright = strength * (0.94 + 0.06 * Math.sin(1.7 * t + 2.1 * i));
    const [X, Y] = [x + (picture.width >> 1), y + (picture.height >> 1)];
    addDots(picture, x, y, 0.4 * bright);
    fogHalo(X, Y, 0.5 * bright);
    if (one.stone) {
      mirrorRect(X - 1, Y, 3, 2, HEART, 0.9 * bright);
      continue;
    }
    const half = picture.width > LARGE ? 4 : 2;
    mirrorRect(X - half, Y - half, 2 * half + 1, 2 * half + 1, paper, 0.75 * bright);
    shineRect(X - 1, Y - 1, 3, 3, tone, 0.25 * bright);
  }
}

/** The light of a lantern, or on snow of a window, on the paving below it. */
function onGround(colour: string): Surface {
  return get(`ground-light|${colour}`, 40, 12, (x) => {
    x.drawImage(glow(12, colour, 5), 0, 0, 40, 12);
  });
}
const underWindow = () => onGround('#ffb050');

const STREAK = 18;

/** Water draws a light out towards the viewer, broken by waves, drops and joints. */
function streak(X: number, top: number, w: number, h: number, colour: Triple, strength: number): void {
  for (let r = 0; r < h; r++) {
    const v = hash(1.9 * r + 0.7 * X);
    if (v < 0.22) continue;
    const narrow = Math.floor((r / STREAK) * (w - 1));
    const aside = v > 0.8 ? 1 : v < 0.4 ? -1 : 0;
    mirrorRect(X + aside + (narrow >> 1), top + r, w - narrow, 1, colour, strength * (1 - r / STREAK));
  }
}

/** Red paper on wet stone: a few pale lines, the longer the darker the evening. */
function lanternInWet(X: number, tone: Triple, strength: number, wide: number): void {
  const [, top, , h] = WSTB.plat!;
  const colour = mix3(tone, GLOBE, 0.35);
  const dim = (0.34 + 0.3 * env.dark + (wide > 5 ? 0.4 : 0.2) * (1 - env.dark)) * strength;
  for (let r = 1; r < Math.min(STREAK - 4, h); r++) {
    if (r % 3 === 2) continue;
    const w = wide - 2 * Math.floor(3 * hash(2.3 * r + X)) * (r > 2 ? 1 : 0);
    if (w > 0) mirrorRect(X - (w >> 1), top + r, w, 1, colour, dim * (1 - r / STREAK));
  }
}

function mirrored(X: number, w: number, colour: Triple, strength: number): void {
  const [, top, , h] = WSTB.plat!;
  streak(X, top, w, Math.min(STREAK, h), colour, strength);
}

/** The food cart stands right beside the paving. */
const BESIDE = 40;

/** What the lights of the platform's own houses and its canopy do to the paving before them. */
function onPaving(strength: number): void {
  if (!WSTB.plat) return;
  const wet = wetness();
  const [left, , w] = WSTB.plat;
  for (const { x, picture, pool, far, tone } of ready.lanterns) {
    const X = x + (picture.width >> 1);
    if (far || X < left || X >= left + w + BESIDE || hidden(X - 20, 40)) continue;
    shineOnGround(pool, X - 20, WM.f0 - 6, 0.3 * strength);
    if (wet) lanternInWet(X, tone, wet * strength, picture.width > LARGE ? 11 : 5);
  }
  const white = whiteGround();
  if (!wet && !white) return;
  for (const { area, far, colour } of ready.panes) {
    const [X, , wide] = area;
    if (far || hidden(X, wide)) continue;
    if (wet) mirrored(X, wide, colour, 0.4 * wet * strength);
    else layDots(underWindow(), X + (wide >> 1) - 20, WM.f0 - 6, 0.5 * white * strength);
  }
}

function otherLights(far: boolean, t: number, strength: number): void {
  for (const one of ready.others) {
    const { x, y, picture, i } = one;
    if (one.far === far && !hidden(x, picture.width))
      addDots(picture, x, y, 0.22 * strength * (0.9 + 0.1 * Math.sin(2 * t + i)));
  }
}

/** Lanterns need no night: they draw the eye as soon as a lamp is lit. */
const early = (strength: number) => Math.min(1, 2 * strength);

/** Lights the layer that has just been laid onto the frame: the village, or the houses on the platform. */
export function lightWindows(far: boolean, t: number): void {
  const strength = dusk();
  if (!strength) return;
  if (ready.key !== WSTB.key) prepare();
  floodlight(far, frame.season, strength);
  panes(far, t, strength);
  rooms(far, strength);
  lanterns(far, t, early(strength));
  if (far) otherLights(true, t, strength);
  else {
    onPaving(early(strength));
    for (const { x, y, deep, tone } of ready.mirrors) streak(x - 1, y, 3, deep, tone, 0.55 * early(strength));
  }
  buf.touch();
}

function vending([X, Y, w, h]: Rect, strength: number): void {
  shineGlass(machine, GLASS, 0.45 * strength);
  for (let y = Y + 1; y < Y + h - 1; y += 3) {
    for (let x = X + 1; x < X + w - 1; x += 2) {
      if (!machine.seen[(y - Y) * w + x - X]) continue;
      shineRect(x, y, 1, 1, DRINKS[Math.floor((7 * x + 3 * y) / 2) & 3], 0.55 * strength);
    }
  }
  addDots(glow(10, '#6aa8e0', 4), X + (w >> 1) - 10, Y + h - 6, 0.18 * strength);
}

/** Lights the frame; the lamp row shines only when the robot has lit it. */
export function wStationLights({ station }: Pick<View, 'station'>, t: number): void {
  if (ready.key !== WSTB.key) prepare();
  const strength = dusk();
  const lit = station ? (station.lit ? Math.max(0.55, strength) : 0) : strength;
  if (strength > 0) otherLights(false, t, strength);
  if (lit > 0) lamps(t, lit);
  const front = 0.8 * env.dark;
  if (WSTB.vend && front > 0.03) vending(WSTB.vend, front);
  buf.touch();
}
