// The station's own light after dark, laid over the finished picture: windows that go out one by one as the night grows late, the
// lamps that the robot has lit, and the cool front of the vending machine. Where they are, the build of the still layers has noted.
import { clamp, get, hash, hex, type Triple } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light';
import { buf, wc } from '../../surface';
import { type Rect, VR, WSTB } from '../../traces';
import { WM } from '../metrics';
import { WSL } from './build';
import { shinePicture, shineRect } from './shine';

/** From this darkness on people have their lamps lit. */
const DUSK = 0.25;
const PANES = ['#c88a3a', '#d89a48', '#b87838'].map(hex);
const [SPILL] = PANES;
const CORNER = hex('#ffe0a0');
const WARM_CORNER = hex('#ffd090');
const GLASS = hex('#3a6688');
const DRINKS = ['#c86a5a', '#6ab0c8', '#d8c070', '#7ac08a'].map(hex);

interface Pane {
  at: Rect;
  /** It belongs to the village behind the line. */
  far: boolean;
  /** First column and width of what no train hides. */
  x: number;
  w: number;
  colour: Triple;
  /** Who has a low one goes to bed early. */
  v: number;
}
interface Glow {
  x: number;
  y: number;
  far: boolean;
  hidden: boolean;
  picture: Surface;
  /** Its own flicker. */
  i: number;
}
/** The build's lights, made ready for drawing once. */
const ready = { key: '', panes: [] as Pane[], lamps: [] as Glow[], others: [] as Glow[] };

/** Nothing on the platform's side of the line covers this pixel. */
function isFar(x: number, y: number): boolean {
  const front = WSL.props?.c;
  return !front || front.px[y * front.width + x] >>> 24 < 128;
}

function prepare(): void {
  ready.key = WSTB.key;
  ready.panes = WSTB.wins.map((at) => {
    const v = hash(0.37 * at[0] + 1.3 * at[1]);
    const [x, y, w, h] = at;
    return { at, x, w, far: isFar(x + (w >> 1), y + (h >> 1)), v, colour: PANES[Math.floor(31 * v) % 3] };
  });
  const glows = WSTB.lights.map(([x, y, r, colour, kind], i) => {
    const shown = kind === 'lamp' || hash(0.71 * x + 2.3 * y) <= 0.28;
    if (!shown) return null;
    const lamp = kind === 'lamp';
    return { x: x - r, y: y - r, far: !lamp && isFar(x, y), hidden: false, picture: glow(r, colour, 4), i, lamp };
  });
  ready.lamps = glows.filter((g) => g?.lamp) as Glow[];
  ready.others = glows.filter((g) => g && !g.lamp) as Glow[];
}

/** The dynamic layer holds something at this pixel that light can't pass. */
const covered = (x: number, y: number) => wc.px[y * wc.width + x] >>> 24 > 127;

/** Lights of the village that the train on the line hides; while its layer isn't laid onto the frame yet. */
export function hideBehindTrain(): void {
  if (env.dark <= DUSK) return;
  if (ready.key !== WSTB.key) prepare();
  for (const pane of ready.panes) {
    if (!pane.far) continue;
    const [x, y, w, h] = pane.at;
    const row = y + (h >> 1);
    let from = x;
    let to = x + w;
    while (from < to && covered(from, row)) from++;
    while (to > from && covered(to - 1, row)) to--;
    pane.x = from;
    pane.w = to - from;
  }
  for (const one of ready.others) {
    const r = one.picture.width >> 1;
    one.hidden = one.far && covered(one.x + r, one.y + r);
  }
}

/** How far the night has come to the hours in which people sleep: 0 before 23:00. From five on they get up, one after another. */
function lateness(hour: number): number {
  if (hour >= 23) return (hour - 23) / 3;
  return hour < 5 ? (hour + 1) / 3 : Math.max(0, 6 - hour);
}

const hidden = (x: number, w: number) => VR.on && (x + w < VR.x || x > VR.x + VR.w);

function panes(strength: number, late: number): void {
  for (const { at, x: X, w, colour, v } of ready.panes) {
    const [, Y, , h] = at;
    if (!w || v < 0.35 * late || hidden(X - 2, w + 4)) continue;
    const bright = strength * (0.62 + 0.25 * v);
    shineRect(X, Y, w, h, colour, bright);
    shineRect(X, Y, Math.min(2, w), Math.min(3, h), v > 0.8 ? WARM_CORNER : CORNER, 0.5 * bright);
    shineRect(X - 1, Y + h, w + 2, 1, SPILL, 0.16 * strength);
    shineRect(X - 2, Y + h + 1, w + 4, 2, SPILL, 0.08 * strength);
  }
}

const FLAME = hex('#ffb050');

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
    shinePicture(picture, x, y, 0.5 * flicker);
    // The glass itself: in the light of the night it would look as dead as an unlit one.
    shineRect(X - 3, Y - 3, 6, 5, FLAME, 0.7 * flicker);
    shinePicture(ground, X - 44, WM.f0 - 11, 0.4 * flicker);
  }
}

function otherLights(t: number, strength: number): void {
  for (const { x, y, picture, i, hidden: behind } of ready.others) {
    if (!behind && !hidden(x, picture.width))
      shinePicture(picture, x, y, 0.22 * strength * (0.9 + 0.1 * Math.sin(2 * t + i)));
  }
}

function vending([X, Y, w, h]: Rect, strength: number): void {
  shineRect(X, Y, w, h, GLASS, 0.45 * strength);
  for (let y = Y + 1; y < Y + h - 1; y += 3) {
    for (let x = X + 1; x < X + w - 1; x += 2) {
      shineRect(x, y, 1, 1, DRINKS[Math.floor((7 * x + 3 * y) / 2) & 3], 0.55 * strength);
    }
  }
  shinePicture(glow(10, '#6aa8e0', 4), X + (w >> 1) - 10, Y + h - 6, 0.18 * strength);
}

/** Lights the frame; the lamp row shines only when the robot has lit it. */
export function wStationLights(_x: Ctx, { station }: Pick<View, 'station'>, t: number): void {
  if (ready.key !== WSTB.key) prepare();
  const dusk = clamp((env.dark - DUSK) * 1.6, 0, 1);
  const lit = station ? (station.lit ? Math.max(0.55, dusk) : 0) : dusk;
  if (dusk > 0) {
    panes(dusk, Math.min(1, lateness(env.hour)));
    otherLights(t, dusk);
  }
  if (lit > 0) lamps(t, lit);
  const front = 0.8 * env.dark;
  if (WSTB.vend && front > 0.03) vending(WSTB.vend, front);
  buf.touch();
}
