// The robot can be found at a glance on the darkest night: a little light of his own falls on him, and a rim of it sets him off from the
// road and the houses behind him. What lamps add to the picture would bleach him; so his pixels are noted as he is drawn, and lit from
// their own colours once all lamps have shone.
import { clamp } from '../../art/kit';
import { opaque, shownPart, veiled, veilOf } from '../layers/onto-frame';
import { buf, inWide, W } from '../surface';
import { frame, robotDraw } from '../traces';
import { env } from './env';
import { lowSun, shaded } from './hour-light';
import { newSpot, noteSpot, readLayer } from './seen';
import { turnedColour, turnedGold } from './turn';

/** Around his feet: as far as he reaches with what he holds. */
const SIDE = 20;
const UP = 46;
const DOWN = 3;
const WIDTH = 2 * SIDE + 1;
const HEIGHT = UP + DOWN + 1;

const spot = newSpot();
const at = { x: 0, y: 0, watched: false, turned: false };
const behind = new Uint32Array(WIDTH * HEIGHT);

/** From this darkness on. */
const DUSK = 0.2;
const IN_GOLD = 0.85;
/** At home in the strip a low sun, too, would make him one with wood, paving and dust. */
const inGold = () => (env.scene === 'station' && inWide ? IN_GOLD * lowSun(turnedGold()) : 0);
const strengthNow = () => Math.max(clamp(3 * (env.dark - DUSK), 0, 1), inGold());

/** While the dynamic layer is one that will be turned. */
export function onTurnedLayer(turned: boolean): void {
  at.turned = turned;
}

/** Right before he is drawn with his feet here: remembers what the dynamic layer shows around them. */
export function watchRobot(x: number, y: number): void {
  spot.live = false;
  at.watched = strengthNow() > 0 || env.scene === 'town';
  if (!at.watched) return;
  at.x = Math.round(x) - SIDE;
  at.y = Math.round(y) - UP;
  readLayer(behind, at.x, at.y, WIDTH, HEIGHT, at.turned);
}

/** Once he is on the dynamic layer: what has changed there is he. */
export function noteRobot(): void {
  if (!at.watched) return;
  at.watched = false;
  noteSpot(spot, at.x, at.y, WIDTH, HEIGHT, at.turned);
  // His shadow is sheer, he isn't.
  for (let k = 0; k < behind.length; k++) behind[k] = spot.own[k] !== behind[k] && spot.own[k] >>> 24 === 255 ? 1 : 0;
}

/** The lamplight on him in 256ths, and how much of it there is while he is awake, and in his sleep. */
const LAMP = [246, 222, 196] as const;
const AWAKE = 0.62;
const ASLEEP = 0.66;
const RIM = opaque('#ffe2b2');
const RIM_AWAKE = 0.42;
const RIM_ASLEEP = 0.42;

/** This frame's light: by channel; what the rim leaves of a pixel and lays on it; and what of him is still as the evening has him. */
const light = { red: 0, green: 0, blue: 0, rimKept: 0, rimVeil: 0, strength: 0 };

function setLight(): void {
  const asleep = robotDraw.anim === 'sleep';
  const share = asleep ? ASLEEP : AWAKE;
  const tint = turnedColour('tint');
  const of = (c: number) => Math.round(((tint[c] * 256) / 255) * (1 - share) + LAMP[c] * share);
  light.red = of(0);
  light.green = of(1);
  light.blue = of(2);
  light.rimKept = Math.round(256 * (1 - (asleep ? RIM_ASLEEP : RIM_AWAKE)));
  light.rimVeil = veilOf(RIM, light.rimKept);
  light.strength = Math.round(256 * strengthNow());
}

/** What burns on him keeps the colour that it has by day: his eyes, and the lantern in his hand. */
function burns(x: number, y: number): boolean {
  const { eye, eyes, lamp } = robotDraw;
  if (lamp && Math.abs(x - Math.round(lamp[0])) < 4 && Math.abs(y - Math.round(lamp[1])) < 5) return true;
  if (!eye || eyes !== 'open') return false;
  const near = (i: number) => Math.abs(x - Math.round(eye[i])) < 2 && Math.abs(y - Math.round(eye[i + 1])) < 2;
  return near(0) || near(2);
}

const BRIGHT = 150;

const brightest = (p: number) => Math.max(p & 255, (p >>> 8) & 255, (p >>> 16) & 255);
const DARK = 64;

/** With closed eyes his face would be a black block: light falls on its frame. */
function framesFace(k: number, x: number, y: number): boolean {
  const { eye, eyes } = robotDraw;
  if (eyes !== 'closed' || !eye || brightest(spot.own[k] | 0) >= DARK) return false;
  const [left, right, row] = [Math.min(eye[0], eye[2]), Math.max(eye[0], eye[2]), eye[1]];
  if (x < left - 4 || x > right + 4 || y < row - 5 || y > row + 6) return false;
  if (x > left - 2 && x < right + 2 && y > row - 2 && y < row + 3) return false;
  const { own } = spot;
  const beside = Math.max(brightest(own[k - 1]), brightest(own[k + 1]));
  return Math.max(beside, brightest(own[k - WIDTH]), brightest(own[k + WIDTH])) >= DARK;
}

function inHisLight(own: number, edge: boolean): number {
  const lit = 0xff000000 | shaded(own, light.red, light.green, light.blue);
  return edge ? veiled(lit, light.rimKept, light.rimVeil) : lit;
}

/** Whether this frame has noted him: elsewhere only his eyes shine. */
export const isNoted = (): boolean => spot.live;

const OUTLINE = opaque('#1c1430');
const OUTLINE_KEPT = 128;

/** A dark line around him tells him from the crowd, and from stalls of his own colours. Before he is lit. */
export function outlineRobot(): void {
  if (!spot.live) return;
  const veil = veilOf(OUTLINE, OUTLINE_KEPT);
  const { left, top, right, bottom } = shownPart();
  const [X, Y] = [spot.x + frame.shake[0], spot.y + frame.shake[1]];
  const shows = (k: number) => behind[k] && spot.seen[k];
  for (let row = Math.max(1, top - Y); row < Math.min(HEIGHT - 1, bottom - Y); row++) {
    for (let col = Math.max(1, left - X); col < Math.min(WIDTH - 1, right - X); col++) {
      const k = row * WIDTH + col;
      if (behind[k] || !(shows(k - 1) || shows(k + 1) || shows(k - WIDTH) || shows(k + WIDTH))) continue;
      const i = (Y + row) * W + X + col;
      buf.px[i] = veiled(buf.px[i] | 0, OUTLINE_KEPT, veil);
    }
  }
  buf.touch();
}

/** After all lamps, wherever nobody stands before him. */
export function lightRobot(): void {
  if (!spot.live) return;
  spot.live = false;
  setLight();
  const { strength } = light;
  const { left, top, right, bottom } = shownPart();
  const [X, Y] = [spot.x + frame.shake[0], spot.y + frame.shake[1]];
  for (let row = 1; row < HEIGHT; row++) {
    if (Y + row < top || Y + row >= bottom) continue;
    for (let col = 1; col < WIDTH - 1; col++) {
      const k = row * WIDTH + col;
      if (!behind[k] || !spot.seen[k] || X + col < left || X + col >= right) continue;
      const own = spot.own[k] | 0;
      const outer = !behind[k - 1] || !behind[k + 1] || !behind[k - WIDTH];
      const edge = outer || framesFace(k, spot.x + col, spot.y + row);
      const bright = brightest(own) >= BRIGHT;
      const lit = bright && burns(spot.x + col, spot.y + row) ? own : inHisLight(own, edge);
      const i = (Y + row) * W + X + col;
      buf.px[i] = strength === 256 ? lit : veiled(lit, strength, veilOf(buf.px[i] | 0, strength));
    }
  }
  buf.touch();
}
