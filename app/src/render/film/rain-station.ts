// The second shot: a station in the mountains that everybody has forgotten, in the rain. Its lamp still burns.
import { hash } from '../../art/kit';
import { polygon } from '../../art/pixels';
import { wrap } from '../../core/wrap';
import { B, H, W } from '../surface';
import { fogTinted, newFogMask } from '../weather/fog-masks';
import { block, cutWide, dot, faint, gradient, rain, ridge, round, vineDrop } from './brush';
import { cglow } from './glow';
import { keep } from './kept';
import { pixText } from './title';

/**
 * Paints a mountain station in the rain, layer over layer from the sky to the rails, so the order
 * of the calls decides what hides what. `place` works out the shared measures for the frame, and
 * the painters take from it what they need. `clock` moves mist, vines, lamp, rain and splashes;
 * the shot's progress `t` only times the lightning. Planks, plants and trees take their variety
 * from `hash` of a position or number, so they hold still between frames.
 */
const { abs, floor, max, min, sin } = Math;
const SKY = ['#2a3246', '#3a4458', '#4c566a', '#5e6878', '#707888'];
/** Where the camera stands on its way along the platform. */
const CAMERA = 0.3;

/**
 * Measures in whole frame pixels, except `pan`, which stays a fraction so that each layer can take
 * its own share of it.
 */
interface Place {
  /**
   * How far the platform is shifted to the left. Farther layers move by less: the cedars by 0.55
   * of it, the ridges by 0.3 and 0.12, which gives the depth.
   */
  pan: number;
  /**
   * The foot of the far ridge, and the row where the lightning stops.
   */
  hor: number;
  /** The platform's top, its face's height and its ends. */
  pl: number;
  ph: number;
  p0: number;
  p1: number;
  rail: number;
}

/**
 * The ends may lie outside the frame. Wide and 320 across, `pan` is 33 and the platform runs from
 * 18 to 293; upright and 120 across, `pan` is 12 and it runs from -12 to 168.
 */
function place(): Place {
  const wide = cutWide();
  const pan = CAMERA * (wide ? 110 : 40);
  return {
    pan,
    hor: round(0.36 * H),
    pl: round((wide ? 0.7 : 0.72) * H),
    ph: round(max(5, 0.08 * H)),
    p0: round(wide ? 0.16 * W - pan : -pan),
    p1: round((wide ? 1.02 : 1.5) * W - pan),
    rail: round(H - max(2, 0.04 * H)),
  };
}

function mist(w: number, h: number, colour: string, y: number, drifted: number, alpha: number): void {
  const wisps = fogTinted(
    keep(`mist|${w}`, () => newFogMask(w, h)),
    colour,
  );
  faint(alpha, () => {
    // The first tile starts at or left of the edge and the others follow without a gap. A drift of
    // 600 with tiles of 512 starts at -88.
    for (let x = -floor(wrap(drifted, w)); x < W; x += w) B.drawImage(wisps, x, round(y));
  });
}

function mountains({ pan, hor }: Place, t: number): void {
  gradient('c3sky', H, SKY);
  mist(512, 24, 'rgb(150,156,170)', 0.04 * H, 5 * t, 0.3);
  const far = { seed: 51, w: W + 400, h: H, base: hor, amp: 0.24 * H };
  ridge({ ...far, colour: '#4a5868', top: '#5c6a78', snow: '#c8d0d8' }, -0.12 * pan);
  // Between the two ridges on purpose: it veils the foot of the far one and is itself hidden by
  // the near one.
  mist(384, 18, 'rgb(130,140,150)', hor - 4, 9 * t + 0.3 * pan, 0.45);
  const near = { seed: 52, w: W + 400, h: H, base: hor + 0.16 * H, amp: 0.14 * H };
  ridge({ ...near, colour: '#2e3e3c', top: '#3e5046' }, -0.3 * pan);
}

function cedars({ pan, pl, rail }: Place): void {
  const foot = round(pl - 0.08 * H);
  const moved = 0.55 * pan;
  // Starting left of the frame and running past its right edge leaves no bare strip once the trees
  // are shifted by up to eight pixels.
  for (let at = -10; at < W + 40; at += 8) {
    const i = floor((at + moved) / 8);
    const x = round(at - wrap(moved, 8));
    const h = round(0.1 * H + floor(0.14 * H * hash(2.3 * i)));
    for (let q = 0; q < h; q++) {
      // From the tip down the half width grows from 0 to 3, so a tree is at most seven pixels wide
      // and a gap stays between neighbours eight apart.
      const half = round((3.4 * q) / h);
      block(x - half, foot - h + q, 2 * half + 1, 1, q % 3 ? '#1e2e2c' : '#24363a');
    }
  }
  block(0, foot, W, pl - foot, '#1a2624');
  block(0, pl, W, rail - pl, '#141a1e');
}

function platform({ pl, ph, p0, p1 }: Place): void {
  const length = p1 - p0;
  block(p0, pl, length, ph, '#5e6268');
  block(p0, pl, length, 1, '#9a9ea4');
  block(p0, pl + 1, length, 1, '#c8aa40');
  block(p0, pl + ph - 1, length, 1, '#30343a');
  for (let x = p0 + 7; x < p1; x += 23) {
    if (ph > 3) block(x, pl + 2, 1, ph - 3, '#4a4e54');
    if (hash(x) > 0.5) dot(x + 1, pl + 2, '#3e6a32');
  }
  for (let x = p0 + 2; x < p1; x += 6) {
    // A few posts are broken off at 3 pixels and no longer reach the handrail, which runs 6 above
    // the platform.
    const h = hash(0.7 * x) > 0.85 ? 3 : 7;
    block(x, pl - h, 1, h, '#3a3a40');
  }
  block(p0, pl - 6, length, 1, '#3a3a40');
  for (let x = p0; x < p1; x += 4) {
    if (hash(1.7 * x) <= 0.5) continue;
    const h = 1 + floor(3 * hash(3.1 * x));
    block(x, pl - h, 1, h, '#3e6a32');
    dot(x, pl - h - 1, '#5a8a3a');
  }
}

/** The name swings on its two wires. */
function nameBoard(middle: number, top: number, t: number): void {
  const name = pixText('山里', max(10, min(14, 0.12 * H)), '#1e1a22');
  const [w, h] = [name.width + 6, name.height + 5];
  // The swing is rounded by itself, so the board steps one pixel to either side at most; wires,
  // frame and text all hang on this `x` and move together.
  const x = round(middle - w / 2) + round(0.8 * sin(1.7 * t));
  const y = top + 4;
  block(x + 2, top, 1, 3, '#2a2428');
  block(x + w - 3, top, 1, 3, '#2a2428');
  block(x - 1, y - 1, w + 2, h + 2, '#2a2428');
  block(x, y, w, h, '#ece6da');
  block(x, y + h - 2, w, 2, '#2a5a9a');
  B.drawImage(name, x + 3, y + 1);
  dot(x, y, '#5a7a3a');
  dot(x + 1, y, '#4a7a34');
  vineDrop(x + w - 1, y, 6, t);
}

function shelter({ pl, p0, p1 }: Place, t: number): void {
  const s0 = round(p0 + 0.3 * (p1 - p0));
  const w = round(min(150, 0.3 * (p1 - p0)));
  const h = round(max(20, 0.42 * H));
  const roof = pl - h;
  block(s0 + 2, roof + 3, w - 4, h - 3, '#2a2a2e');
  for (let x = s0 + 2; x < s0 + w - 2; x += 4) block(x, roof + 3, 1, h - 3, '#323238');
  // Four posts share three gaps, hence the division by 3; the last one stands at `s0 + w - 5`.
  for (let post = 0; post < 4; post++) block(s0 + 3 + (post * (w - 8)) / 3, roof, 2, h, '#5a4430');
  block(s0 - 4, roof - 3, w + 8, 3, '#4a4248');
  block(s0 - 6, roof, w + 12, 1, '#2a2428');
  block(s0 - 2, roof - 4, w + 4, 1, '#6a6068');
  // The vines come before the bench and the name board, which would otherwise be overgrown.
  for (let x = s0 - 5; x <= s0 + w + 5; x += 2) vineDrop(x, roof + 1, 2 + floor(0.75 * h * hash(0.9 * x)), t);
  for (let x = s0 - 4; x < s0 + w + 4; x += 2) {
    if (hash(2.1 * x) <= 0.25) continue;
    block(x, roof - 4 - floor(3 * hash(1.3 * x)), 2, 1, hash(4.7 * x) > 0.5 ? '#4a7a3a' : '#2e5228');
  }
  block(s0 + 10, pl - 7, 22, 2, '#6a5236');
  block(s0 + 10, pl - 12, 22, 1, '#5a4430');
  // Each leg is drawn in two pieces, from the back to the seat and from the seat to the ground,
  // leaving the seat itself uncovered.
  for (const leg of [11, 30]) {
    block(s0 + leg, pl - 11, 1, 4, '#3a2e22');
    block(s0 + leg, pl - 5, 1, 5, '#3a2e22');
  }
  nameBoard(s0 + 0.64 * w, roof + 2, t);
}

/** It fails in about one moment of five. */
function lamp({ pl, ph, p0, p1 }: Place, t: number): void {
  const x = round(p0 + 0.68 * (p1 - p0));
  const h = round(max(24, 0.5 * H));
  const top = pl - h;
  // The hash changes nine times per unit of the clock, so a failure lasts a ninth. With the ripple
  // the light lies between 0.7 and 1 when burning and at 0.25 or less when failing, which the test
  // against 0.5 below relies on.
  const light = (hash(floor(9 * t)) > 0.18 ? 1 : 0.25) * (0.85 + 0.15 * sin(23 * t));
  block(x, top, 1, h, '#2a2a30');
  block(x - 3, top - 1, 7, 2, '#2a2a30');
  block(x - 1, top + 1, 3, 1, light > 0.5 ? '#fff0c0' : '#8a8070');
  vineDrop(x, top + 4, round(0.5 * h), t);
  // Three pixels wide under the lamp and as wide as the lamp is high where it meets the platform.
  const cone = [x - 1, top + 2, x + 2, top + 2, x + 0.5 * h, pl, x - 0.5 * h, pl];
  faint(0.18 * light, () => polygon(B, cone, '#ffe8b0'), 'lighter');
  cglow(x, top + 1, 10, '#ffd890', 0.5 * light, 4);
  faint(0.5 * light, () => block(x - 8, pl + 1, 16, 1, '#ffe0a0'), 'lighter');
  faint(0.3 * light, () => block(x - 1 + round(sin(3 * t)), pl + 2, 3, ph - 3, '#ffe0a0'), 'lighter');
}

function below({ pl, ph, p0, p1, rail }: Place): void {
  const top = pl + ph;
  // In a very low frame the platform's face can reach the rail; then there is no hollow to paint
  // and its height would be negative.
  if (rail > top) {
    block(p0, top, p1 - p0, rail - top, '#0a0e12');
    for (let x = p0 + 30; x < p1; x += 60) block(x, top, 3, rail - top, '#181e24');
  }
  block(0, rail - 1, W, 1, '#7a8088');
  block(0, rail, W, H - rail, '#1e2226');
}

function splashes({ pl, p0, p1 }: Place, t: number): void {
  for (let i = 0; i < W / 24; i++) {
    const cycle = 2.2 * t + hash(3.1 * i);
    // The whole part of `cycle` counts the landings and the fraction is the splash's age. At 5.15
    // the age is 0.15 and it is half faded; from 5.3 it is gone, and at 6 it lands somewhere new.
    const u = wrap(cycle, 1);
    if (u > 0.3) continue;
    const x = round(p0 + hash(7.7 * i + floor(cycle)) * (p1 - p0));
    faint(1 - u / 0.3, () => {
      dot(x - 1, pl - 1, '#d8e4f0');
      dot(x + 1, pl - 1, '#d8e4f0');
      dot(x, pl - 2, '#d8e4f0');
    });
  }
}

function lightning({ pan, hor }: Place): void {
  const start = round(0.78 * W - 0.12 * pan);
  faint(
    1,
    () => {
      // `y` grows inside the loop by at least 2, so it ends. The hashes depend on the row and the
      // start, not on time, so the bolt keeps its shape through both flashes.
      for (let x = start, y = 0; y < hor; ) {
        const down = 2 + floor(3 * hash(y + start));
        block(x, y, 1, down, '#e8f0ff');
        const aside = round(6 * (hash(3.3 * y + start) - 0.5));
        y += down;
        // Lies on the last row of the downstroke and spans old and new column, so the bolt stays
        // in one piece: from 246 with -2 aside it covers 244 to 246.
        block(min(x, x + aside), y - 1, abs(aside) + 1, 1, '#e8f0ff');
        x += aside;
      }
    },
    'lighter',
  );
  faint(0.3, () => block(0, 0, W, H, '#e8f0ff'));
}

/** The second shot, the forgotten station. */
export function cut14s3(t: number, clock: number): void {
  const at = place();
  mountains(at, clock);
  cedars(at);
  platform(at);
  shelter(at, clock);
  lamp(at, clock);
  below(at);
  const far = { alpha: 0.35, slant: 0.25, seed: 3, count: W / 6, colour: '#a8b4c4', length: 4 };
  const near = { alpha: 0.5, slant: 0.3, seed: 9, count: W / 14, colour: '#c8d4e4', length: max(6, 0.07 * H) };
  rain(clock, far);
  // The near rain runs on a faster clock, with fewer, longer and stronger streaks than the far
  // one.
  rain(1.2 * clock, near);
  splashes(at, clock);
  // Two flashes, from 0.482 to 0.518 and from 0.525 to 0.545. They come last so that the pale
  // flash lies over the whole picture.
  if (abs(t - 0.5) < 0.018 || abs(t - 0.535) < 0.01) lightning(at);
}
