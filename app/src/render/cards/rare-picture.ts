// The pictures of the five rare moments: each sight over the home station's postcard, at night over a landscape like a woodblock print.
import { hash, mk } from '../../art/kit';
import { glow, P, R, sparkle } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { kasumi, ukMount } from '../keepsakes/postcards/strokes';
import { acPerson } from '../shared/figures/people';
import { ykDraw } from '../yokai/draw';
import { round } from './context';
import { gradient } from './paper';
import { starrySky } from './picture-card';
import { printOf } from './pictures';
import { RBW, RLOOK, traderArt } from './rare-visitors';

/**
 * Builds the picture for an id in layers, back to front: the sky, then a print of the station or a
 * drawn landscape, then the sight that belongs to the id. One Scene carries the context, the size
 * and the two rows b and p, so that the layers agree on where the horizon and the platform lie.
 * All of them paint on that one context; whoever changes its alpha or blending puts them back to 1
 * and source-over, because the next layer counts on it.
 */
const { floor, sin, cos, PI } = Math;

/** What a sight may ask of the picture under it. */
interface Scene {
  ctx: Ctx;
  w: number;
  h: number;
  /** The horizon, and the row of the platform. */
  b: number;
  p: number;
}

/**
 * By day a print may be laid over the whole of this, so the day colours matter mainly when the
 * landscape is drawn instead.
 */
function sky({ ctx, w, h }: Scene, night: boolean): void {
  const colours = night ? ['#10163a', '#3a3a6a', '#4a4060'] : ['#7ab0d8', '#f0e2c8', '#f4e6cc'];
  gradient(ctx, 0, 0, w, h, [
    [0, colours[0]],
    [0.65, colours[1]],
    [1, colours[2]],
  ]);
  if (night) starrySky(ctx, 70, w, 0.6 * h, [3.3, 7.1], '#c8d0f0');
}

function littleStation({ ctx, w, p }: Scene, night: boolean): void {
  const [left, long] = [round(0.08 * w), round(0.46 * w)];
  R(ctx, left, p, long, 4, night ? '#5a5464' : '#b8b0a0');
  R(ctx, left, p, long, 1, night ? '#7a7488' : '#d8d0c0');
  const [post, roof] = [night ? '#564c66' : '#6a4a34', night ? '#453a58' : '#7a4a3a'];
  R(ctx, left + 5, p - 12, 1, 12, post);
  R(ctx, left + 29, p - 12, 1, 12, post);
  R(ctx, left + 2, p - 14, 31, 2, roof);
  R(ctx, left + 36, p - 8, 1, 8, post);
  R(ctx, left + 46, p - 8, 1, 8, post);
  R(ctx, left + 35, p - 9, 13, 6, '#f4f0e4');
  R(ctx, left + 35, p - 5, 13, 1, '#2a8a4a');
  const lamp = left + long - 4;
  R(ctx, lamp, p - 16, 1, 16, post);
  // The glow goes down before the lamp's head; added afterwards, it would brighten the head as
  // well.
  if (night) light(ctx, 7, '#ffb860', lamp, p - 16, 0.6);
  R(ctx, lamp - 1, p - 17, 3, 3, night ? '#ffd890' : '#e8e4d8');
  R(ctx, 0, p + 5, w, 1, '#5a5a62');
  R(ctx, 0, p + 7, w, 1, '#5a5a62');
}

function landscape(scene: Scene, night: boolean): void {
  const { ctx, w, h, b } = scene;
  const [far, farLit, near, nearLit] = night
    ? ['#2a2c50', '#343a62', '#22243e', '#2a2e4a']
    : ['#5a7a9a', '#7a98b4', '#4a6a5a', '#5a7e6a'];
  ukMount(ctx, w, b, 0.3 * w, 0.34 * h, 0.42 * w, far, farLit);
  ukMount(ctx, w, b, 0.78 * w, 0.24 * h, 0.36 * w, near, nearLit);
  const mist = night ? 'rgba(200,190,230,0.25)' : 'rgba(255,250,240,0.7)';
  kasumi(ctx, round(0.05 * w), round(0.55 * w), round(0.55 * h), 3, mist);
  // Painted after the mountains and the mist, so that it covers whatever of them reaches below row
  // b.
  R(ctx, 0, b, w, h - b, night ? '#3a3448' : '#a8b878');
  R(ctx, 0, b, w, 1, night ? '#4a4460' : '#c8d898');
  littleStation(scene, night);
}

/**
 * Adds a glow to the colours already there instead of covering them. It leaves alpha at 1 and the
 * blending at source-over whatever they were before, so a caller has to set its own alpha again
 * afterwards.
 */
function light(ctx: Ctx, radius: number, colour: string, x: number, y: number, alpha: number, steps = 5): void {
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  ctx.drawImage(glow(radius, colour, steps), x - radius, y - radius);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Every pixel of an arc once, however close its steps lie. */
function arc(ctx: Ctx, cx: number, cy: number, r: number, from: number, to: number, colour: string): void {
  // Steps of about half a pixel leave no gaps: with r = 50 from 1.03 π to 1.97 π it takes 296
  // steps for an arc some 148 pixels long.
  const steps = Math.ceil(2 * r * (to - from));
  let last = '';
  for (let i = 0; i <= steps; i++) {
    const angle = from + ((to - from) * i) / steps;
    const [x, y] = [round(cx + r * cos(angle)), round(cy + r * sin(angle))];
    // Neighbouring steps often round to the same pixel. The bows are painted half transparent, so
    // laying a pixel twice would make it stronger than the rest of its arc.
    if (last !== `${x},${y}`) P(ctx, x, y, colour);
    last = `${x},${y}`;
  }
}

/** The second bow has its colours the other way round. */
function rainbows({ ctx, w, b }: Scene): void {
  // Rows count downwards, so angles between π and 2 π lie above the centre. Starting at 1.03 π
  // lifts the ends by about 0.094 r, which for r = 50 is 4.7 and makes up for the centre lying 4
  // below the horizon.
  const [cx, cy, r] = [0.6 * w, b + 4, 0.42 * w];
  ctx.globalAlpha = 0.45;
  RBW.forEach((colour, i) => void arc(ctx, cx, cy, r - 1.1 * i, 1.03 * PI, 1.97 * PI, colour));
  ctx.globalAlpha = 0.16;
  // Adding 1.5 * i, where the first bow takes away 1.1 * i, is what turns the order round: the
  // seven radii run from r + 12 out to r + 21, against r in to r - 6.6.
  RBW.forEach((colour, i) => void arc(ctx, cx, cy, r + 12 + 1.5 * i, 1.05 * PI, 1.95 * PI, colour));
  ctx.globalAlpha = 1;
}

function shootingStars({ ctx, w, h }: Scene): void {
  for (let i = 0; i < 6; i++) {
    const [x, y] = [round(w * (0.2 + 0.7 * hash(4.4 * i))), round(h * (0.06 + 0.3 * hash(2.2 * i)))];
    const long = 8 + floor(10 * hash(i));
    for (let q = 0; q < long; q++) {
      // The head is at x, y and the tail runs left, one row down for every two pixels. With long =
      // 10 the last pixel is 9 to the left and 4 down, at alpha 0.1.
      ctx.globalAlpha = 1 - q / long;
      P(ctx, x - q, y + floor(q / 2), q < 2 ? '#ffffff' : '#c8d8ff');
    }
  }
  ctx.globalAlpha = 1;
}

function goldenYokai({ ctx, w, h, b }: Scene): void {
  for (let i = 0; i < 4; i++) {
    const [x, y] = [round(w * (0.55 + 0.09 * i)), round(h * (0.3 + 0.08 * sin(1.7 * i)))];
    // Must come before the bright pixel, which would otherwise be lit over; it also hands back
    // alpha 1, so that pixel is opaque.
    light(ctx, 7, '#ffc040', x, y, 0.7, 4);
    P(ctx, x, y, '#fff6c0');
  }
  try {
    // If the figure cannot be drawn, the error is logged and the card still gets its landscape and
    // the four lights.
    ykDraw(ctx, 'kitsune', round(0.72 * w), b + 4, { st: 'garden', t: 0.4, gold: true });
  } catch (error) {
    console.warn('[card] the golden yokai', error);
  }
}

function merchant({ ctx, w, p }: Scene): void {
  const x = round(0.56 * w);
  // The wheel of the cart ends in row 24 + 5 = 29 of its picture, so p - 29 sets it on the
  // platform's row. The cart is 40 wide, which leaves the merchant at x + 46 just clear of it.
  ctx.drawImage(traderArt(), x, p - 29);
  acPerson(ctx, x + 46, p + 1, RLOOK.trader, { anim: 'wave', t: 0.3, dir: -1, id: 'card|trader' });
}

function famous({ ctx, w, p }: Scene): void {
  const x = round(0.66 * w);
  acPerson(ctx, x, p + 1, RLOOK.celeb, { anim: 'wave', t: 0.2, dir: -1, id: 'card|celeb' });
  // The fans stand one row lower than the celebrity and are painted later, so they come out in
  // front where they overlap.
  acPerson(ctx, x - 18, p + 2, RLOOK.fan1, { anim: 'idle', t: 0.5, dir: 1, id: 'card|f1' });
  acPerson(ctx, x + 16, p + 2, RLOOK.fan2, { anim: 'idle', t: 0.9, dir: -1, id: 'card|f2' });
  // The flash of her camera.
  ctx.drawImage(sparkle('#ffffff', true), x - 17, p - 15);
}

/** Under the ids of the game and those of the renderer. */
const SIGHT = new Map<string, (scene: Scene) => void>([
  ['rainbow2', rainbows],
  ['rainbow', rainbows],
  ['stars', shootingStars],
  ['meteors', shootingStars],
  ['gold_yokai', goldenYokai],
  ['merchant', merchant],
  ['trader', merchant],
  ['famous', famous],
  ['celeb', famous],
]);

export function rareArt(id: string, w: number, h: number): Surface {
  const picture = mk(w, h);
  const b = round(0.74 * h);
  // For a height of 80 the horizon is row 59 and the platform row 65; the platform thus lies on
  // the ground, below the horizon.
  const scene: Scene = { ctx: picture.getContext(), w, h, b, p: b + 6 };
  // A sight that belongs to the night needs its id here as well as in SIGHT; otherwise it is
  // painted over the day's picture.
  const night = /stars|meteors|gold_yokai/.test(id);
  sky(scene, night);
  // Night sights skip the print, and a day without one falls back to the drawn landscape.
  const print = night ? null : printOf('station');
  if (print) scene.ctx.drawImage(print, 0, 0, w, h);
  else landscape(scene, night);
  // An id that SIGHT does not know leaves the plain background, without an error.
  SIGHT.get(id)?.(scene);
  return picture;
}
