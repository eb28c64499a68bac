// The last shot: a little railcar comes to rest on a viaduct at sunset, and the game's name stands in the sky.
import { clamp, hash } from '../../art/kit';
import { ell } from '../../art/pixels';
import { wrap } from '../../core/wrap';
import { B, H, W } from '../surface';
import { cutDur } from './beats';
import { block, cutWide, disc, dot, ease, faint, gradient, ridge, round } from './brush';
import { cglow } from './glow';
import { c19train } from './railcar';
import { title } from './title';

const { floor, max, min, sin, sqrt } = Math;
const SHOT = 5;
const SKY = ['#2c2a58', '#4a366a', '#8a4e78', '#d07070', '#f4a070', '#ffd49a'];
const FAR = '#3a2a46';
/** The river far below the viaduct gives back the light. */
const VALLEY = [FAR, FAR, FAR, FAR, FAR, FAR, '#7a5a7a', '#b0787e', '#7a5a7a', '#4a3656', FAR];
const STONE = '#24182a';
const SLOPE = '#2a1e30';
const SUNLIT = '#e8a070';

/**
 * The gradient ends at the horizon and leaves the rows below to `valley`. The sun's column is
 * returned because the glitter on the river has to lie under it.
 */
function sky(hz: number, sc: number, t: number, clock: number): number {
  gradient('c19fs', hz, SKY);
  const [sx, sy] = [0.7 * W, hz - 0.1 * H + 3 * sc * t];
  cglow(sx, sy, 0.45 * H, '#ffb070', 0.35 + 0.15 * t, 10);
  cglow(sx, sy, 0.08 * H, '#fff0c0', 0.6, 5);
  disc(sx, sy, max(4, 5 * sc), '#fff2d0');
  for (let b = 0; b < 5; b++) {
    const w = (0.08 + 0.12 * hash(3.3 * b)) * W;
    // A cloud wraps over the frame plus its own width and is then shifted left by that width, so
    // it jumps back only while it is out of sight.
    const x = wrap(hash(7.1 * b) * (W + w) + clock * (1.5 + 0.4 * b), W + w) - w;
    const y = (0.12 + 0.07 * b) * H;
    faint(0.5, () => {
      block(x, y, w, max(1, sc), b > 2 ? '#ffc890' : '#c87890');
      block(x + 0.2 * w, y + max(1, sc), 0.5 * w, 1, '#ffe0b0');
    });
  }
  return sx;
}

function valley(hz: number, sc: number, sunX: number, clock: number): void {
  // Between two ridges the light of the horizon reaches down to the valley.
  block(0, hz, W, 0.04 * H, SKY[SKY.length - 2]);
  // The ridges are at least 560 pixels wide and centred, so a narrow frame cuts off their sides
  // instead of squeezing the peaks: W 240 starts them at -160.
  const w = max(W, 560);
  const x = -floor((w - W) / 2);
  ridge({ seed: 81, w, h: H, base: hz - 0.02 * H, amp: 0.2 * H, colour: '#a86a86', top: '#c88a96' }, x);
  ridge({ seed: 82, w, h: H, base: hz + 0.02 * H, amp: 0.12 * H, colour: '#6a4466', top: '#8a5a78' }, x);
  faint(0.35, () => block(0, hz - 0.01 * H, W, 0.05 * H, '#ffb890'), 'lighter');
  // The eleven stops are spread over the whole frame from its top, so the first six lie above the
  // filled part and the brightest comes at 0.7 H. The fill begins 0.01 H above the lower edge of
  // the horizon's band, which leaves no gap.
  gradient('c19fv', H, VALLEY, hz + 0.03 * H, H);
  const river = round(0.9 * H);
  block(0, river, W, H - river, '#5a4a72');
  block(0, river, W, 1, '#8a6a8a');
  for (let g = 0; g < 18; g++) {
    // Each glint takes a new place three times a second; the 0.3 * g staggers these jumps, or all
    // would leap at once.
    const gx = sunX - 0.06 * W + 0.12 * W * hash(1.7 * g + floor(3 * clock + 0.3 * g));
    block(gx, river + 1 + floor((H - river - 2) * hash(4.1 * g)), 2 + (g % 3) * sc, 1, '#ffd8a0');
  }
}

/** The station on the far slope, where he is going. Its lamp is lit. */
function farStation(sx: number, sy: number, sc: number, clock: number): void {
  const edge = sx - 14 * sc;
  // At 0.3 H to the left of the edge the slope has already fallen by about 0.54 H, which is below
  // the frame, so nothing farther left needs drawing.
  for (let x = round(max(0, edge - 0.3 * H)); x < W; x++) {
    const y = sy + sc + max(0, round(1.8 * (edge - x) + 0.6 * sin(0.3 * x)));
    if (y < H) block(x, y, 1, H - y, SLOPE);
  }
  block(edge, sy + sc, 0.3 * W, sc, SUNLIT);
  block(sx - 10 * sc, sy - 7 * sc, 20 * sc, sc, SLOPE);
  block(sx - 8 * sc, sy - 6 * sc, sc, 6 * sc, SLOPE);
  block(sx + 7 * sc, sy - 6 * sc, sc, 6 * sc, SLOPE);
  block(sx - 12 * sc, sy, 26 * sc, 2 * sc, SLOPE);
  dot(sx + 2 * sc, sy - 5 * sc, '#ffd890');
  cglow(sx + 2 * sc, sy - 5 * sc, 8 * sc, '#ffc070', 0.6 + 0.1 * sin(2 * clock), 4);
}

function viaduct(dk: number, end: number, span: number, sc: number): void {
  const thick = max(3, 3 * sc);
  for (let x = 0; x < end; x++) {
    // The first 0.14 of a span is a pier down to the frame's bottom, the rest an arch across which
    // v runs from -1 to 1, thinnest at 0. With span 18 and thick 3, columns 0 to 2 are pier,
    // column 3 has v -0.94 and is 8 tall, and column 10 is down to 3.
    const u = (x % span) / span;
    const v = ((u - 0.14) / 0.86) * 2 - 1;
    const h = u < 0.14 ? H - dk : thick + round((1 - sqrt(max(0, 1 - v * v))) * 0.42 * span);
    block(x, dk, 1, h, STONE);
  }
  block(0, dk - 1, end, 1, SUNLIT);
  for (let x = 2; x < end; x += 5 * sc) block(x, dk - 2 * sc, 1, 2 * sc, STONE);
  block(0, dk - 2 * sc, end, 1, STONE);
}

/** One smooth approach, fastest at the start, that ends in rest with the film. */
function arrival(dk: number, seconds: number, sc: number): void {
  const wide = cutWide();
  const length = round(wide ? min(0.3 * H, 0.055 * W) : 0.12 * W);
  const height = round(max(5, 0.28 * length));
  const [from, to] = [-2 * length, (wide ? 0.6 : 0.62) * W];
  const all = cutDur(SHOT);
  // The share of time is capped at 1 because the speed below looks 0.05 seconds past the end,
  // where a negative base raised to 2.2 would give NaN.
  const front = (s: number) => from + (to - from) * (1 - (1 - min(1, s / all)) ** 2.2);
  // The faster he goes, the closer in time the puffs: the trail never tears.
  const speed = (front(seconds + 0.05) - front(seconds - 0.05)) / 0.1;
  // With sc 1 and 60 pixels a second the puffs are 0.05 seconds apart, so about 3 pixels. The
  // lower bound limits how many are drawn when he is fast.
  const apart = clamp((3 * sc) / max(1, speed), 0.01, 0.16);
  // At age 2.2 the opacity 0.55 - 0.25 * age reaches 0, so the trail ends where it can no longer
  // be seen. No puff is older than the shot itself.
  for (let age = 0; age < min(seconds, 2.2); age += apart) {
    const x = front(seconds - age) - 0.3 * length - 6 * age;
    const y = dk - height - 2 * sc - 7 * sc * age;
    const [rx, ry] = [max(1, round(sc * (1 + age))), max(1, round(sc * (0.7 + 0.6 * age)))];
    faint(0.55 - 0.25 * age, () => ell(B, round(x), round(y), rx, ry, '#c8a0a8'));
  }
  const bob = floor(3.2 * seconds) % 4 === 0 ? 1 : 0;
  c19train(round(front(seconds)), dk - 1 - bob, length, height, sc);
}

function birds(seconds: number, sc: number): void {
  for (let b = 0; b < 4; b++) {
    const x = round(wrap(0.6 * W * hash(9.1 * b) + seconds * (8 + 3 * b) * sc, W));
    const y = round((0.24 + 0.18 * hash(2.7 * b)) * H + sc * sin(1.3 * seconds + b));
    const wings = floor(5 * seconds + b) % 2 ? y - 1 : y;
    dot(x, y, SLOPE);
    dot(x - 1, wings, SLOPE);
    dot(x + 1, wings, SLOPE);
  }
}

/** The last shot, with the game's name. */
export function cut19fin(t: number, clock: number): void {
  const wide = cutWide();
  const sc = max(1, round(H / (wide ? 120 : 160)));
  const hz = round((wide ? 0.6 : 0.52) * H);
  const dk = round((wide ? 0.72 : 0.62) * H);
  const sx = round((wide ? 0.86 : 0.8) * W);
  const seconds = t * cutDur(SHOT);
  const sunX = sky(hz, sc, t, clock);
  valley(hz, sc, sunX, clock);
  farStation(sx, round(dk - 0.02 * H), sc, clock);
  viaduct(dk, sx - 12 * sc, round(max(12, (wide ? 0.18 : 0.1) * H)), sc);
  arrival(dk, seconds, sc);
  birds(seconds, sc);
  title(t);
  // Coming last, the evening's warmth also lies over the title; it grows with the shot up to 0.12.
  faint(0.12 * ease(t), () => block(0, 0, W, H, '#ff9a50'), 'lighter');
}
