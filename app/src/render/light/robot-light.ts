// The robot can be found at a glance on the darkest night: a little light of his own falls on him, and a rim of it sets him off from the
// road and the houses behind him. What lamps add to the picture would bleach him; so his pixels are noted as he is drawn, and lit from
// their own colours once all lamps have shone.
import { clamp } from '../../art/kit';
import { shownPart } from '../layers/onto-frame';
import { buf, H, W, wc } from '../surface';
import { frame, robotDraw } from '../traces';
import { env } from './env';
import { newSpot, noteSpot } from './seen';

/** Around his feet: as far as he reaches with what he holds. */
const SIDE = 22;
const UP = 52;
const DOWN = 3;
const WIDTH = 2 * SIDE + 1;
const HEIGHT = UP + DOWN + 1;

const spot = newSpot();
const at = { x: 0, y: 0, watched: false };
const behind = new Uint32Array(WIDTH * HEIGHT);

/** From this darkness on. */
const DUSK = 0.35;
const strengthNow = () => clamp(3 * (env.dark - DUSK), 0, 1);

/** Right before he is drawn with his feet here: remembers what the dynamic layer shows around them. */
export function watchRobot(x: number, y: number): void {
  spot.live = false;
  at.watched = strengthNow() > 0;
  if (!at.watched) return;
  at.x = Math.round(x) - SIDE;
  at.y = Math.round(y) - UP;
  for (let row = 0, k = 0; row < HEIGHT; row++) {
    const Y = at.y + row;
    for (let col = 0; col < WIDTH; col++, k++) {
      const X = at.x + col;
      behind[k] = X >= 0 && Y >= 0 && X < W && Y < H ? wc.px[Y * W + X] : 0;
    }
  }
}

/** Once he is on the dynamic layer: what has changed there is he. */
export function noteRobot(): void {
  if (!at.watched) return;
  at.watched = false;
  noteSpot(spot, at.x, at.y, WIDTH, HEIGHT);
  // His shadow is sheer, he isn't.
  for (let k = 0; k < behind.length; k++) behind[k] = spot.own[k] !== behind[k] && spot.own[k] >>> 24 === 255 ? 1 : 0;
}

/** The lamplight on him in 256ths, and how much of it there is while he is awake, and in his sleep. */
const LAMP = [246, 222, 196] as const;
const AWAKE = 0.62;
const ASLEEP = 0.46;
/** The rim: how far its pixels go toward this colour. */
const RIM = [255, 226, 178] as const;
const RIM_AWAKE = 0.42;
const RIM_ASLEEP = 0.34;

const light = [0, 0, 0];
const shine = { rim: 0, strength: 0 };

function setLight(): void {
  const asleep = robotDraw.anim === 'sleep';
  const share = asleep ? ASLEEP : AWAKE;
  for (let c = 0; c < 3; c++) light[c] = ((env.tint[c] * 256) / 255) * (1 - share) + LAMP[c] * share;
  shine.rim = asleep ? RIM_ASLEEP : RIM_AWAKE;
  shine.strength = strengthNow();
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

/** A channel of his own colour in his light. */
function channel(own: number, c: number, lit: number, edge: boolean): number {
  const v = (own * lit) >> 8;
  return edge ? v + (RIM[c] - v) * shine.rim : v;
}

function lightPixel(i: number, own: number, edge: boolean, burning: boolean): void {
  const p = buf.px[i];
  let out = 0xff000000;
  for (let c = 0; c < 3; c++) {
    const shift = 8 * c;
    const was = (p >>> shift) & 255;
    const wanted = channel((own >>> shift) & 255, c, burning ? 256 : light[c], edge && !burning);
    out |= Math.round(was + (wanted - was) * shine.strength) << shift;
  }
  buf.px[i] = out;
}

/** Whether this frame has noted him: elsewhere only his eyes shine. */
export const isNoted = (): boolean => spot.live;

/** After all lamps, wherever nobody stands before him. */
export function lightRobot(): void {
  if (!spot.live) return;
  spot.live = false;
  setLight();
  const { left, top, right, bottom } = shownPart();
  const [X, Y] = [spot.x + frame.shake[0], spot.y + frame.shake[1]];
  for (let row = 1; row < HEIGHT; row++) {
    if (Y + row < top || Y + row >= bottom) continue;
    for (let col = 1; col < WIDTH - 1; col++) {
      const k = row * WIDTH + col;
      if (!behind[k] || !spot.seen[k] || X + col < left || X + col >= right) continue;
      const own = spot.own[k];
      const edge = !behind[k - 1] || !behind[k + 1] || !behind[k - WIDTH];
      const bright = Math.max(own & 255, (own >>> 8) & 255, (own >>> 16) & 255) >= BRIGHT;
      lightPixel((Y + row) * W + X + col, own, edge, bright && burns(spot.x + col, spot.y + row));
    }
  }
  buf.touch();
}
