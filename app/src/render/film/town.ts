// The first shot: a town at night below its dome of light, and the lights of the yokai outside it.
import { domeSpr } from '../../art/dome';
import { hash } from '../../art/kit';
import { sparkle } from '../../art/pixels';
import { wrap } from '../../core/wrap';
import { B, H, W } from '../surface';
import { block, cutWide, dot, faint, gradient, moon, ridge, round, stars } from './brush';
import { cglow } from './glow';
import { house } from './house';

const { abs, cos, floor, max, min, PI, sin } = Math;
const SKY = ['#0a0a24', '#141238', '#22204e', '#30285e', '#3e3068'];

interface Place {
  cx: number;
  /** The horizon, on which the dome stands, and half the dome's width and its height. */
  hor: number;
  rx: number;
  ry: number;
}

function farLand({ cx, hor, ry }: Place): void {
  const far = { seed: 31, w: W + 300, h: H, base: hor - 1, amp: 0.18 * H };
  ridge({ ...far, colour: '#22204a', top: '#34306a', snow: '#6a64a0' }, 0);
  // The glow's size moves in steps of 8, so a ry of 134 gives 17 * 8 = 136. The ground must follow
  // it, or the glow's lower half would shine on the land below the horizon.
  cglow(cx, hor, 8 * round(ry / 8), '#ffd88a', 0.22, 6);
  block(0, hor, W, H - hor, '#14122a');
}

function backRow({ cx, hor, rx }: Place, t: number): void {
  // About one house for every 14 pixels of the dome's foot. With rx 83 that makes 12, about 11.9
  // apart, so a house 12 or more wide overlaps the next.
  const n = round((2 * rx) / 14);
  for (let i = 0; i < n; i++) {
    house(
      {
        x: round(cx - 0.86 * rx + (i * 1.72 * rx) / n),
        base: hor - 2,
        w: 9 + floor(5 * hash(5.9 * i)),
        h: 5 + round(6 * hash(3.7 * i)) + (hash(9.1 * i) > 0.85 ? 7 : 0),
        roof: hash(1.9 * i) > 0.5 ? '#2a2440' : '#33284a',
        seed: i + 11,
      },
      t,
    );
  }
}

function pagoda(x: number, hor: number): void {
  block(x, hor - 30, 1, 5, '#1a1830');
  for (let p = 0; p < 5; p++) {
    const [half, top] = [3 + 1.4 * p, hor - 26 + 4.4 * p];
    block(x - half - 1, top, 2 * half + 2, 1, '#2a2440');
    block(x - half + 1, top + 1, 2 * half - 2, 3, '#1e1c34');
    dot(x - 0.5, top + 1.5, '#ffc870');
  }
}

function castle(x: number, hor: number): void {
  // From the lowest storey up. A wall ends just where the roof beneath it begins: for q = 1 it
  // fills hor - 15 to hor - 10.
  for (let q = 0; q < 3; q++) {
    const [half, top] = [9 - 2.5 * q, hor - 10 - 6 * q];
    block(x - half - 1, top, 2 * half + 2, 1, '#3a3450');
    block(x - half, top + 1, 2 * half, 5, '#1e1c34');
    block(x - 1, top + 2, 2, 2, '#ffd890');
  }
}

function street({ cx, hor }: Place, t: number): void {
  block(cx - 62, hor + 6, 124, 1, '#3a3450');
  block(cx - 62, hor + 7, 124, 3, '#1e1a30');
  for (let f = -3; f <= 3; f++) {
    // A negative odd f gives -1, which counts as true too, so the roofs alternate on both sides of
    // the middle.
    const roof = f % 2 ? '#6a4a52' : '#4a4a6a';
    house({ x: cx + 16 * f - 7, base: hor + 6, w: 14, h: 10, roof, seed: f + 43, big: true }, t);
  }
  const gate = '#e8482a';
  block(cx + 64, hor - 6, 1, 12, gate);
  block(cx + 72, hor - 6, 1, 12, gate);
  block(cx + 62, hor - 8, 13, 1, gate);
  block(cx + 63, hor - 6, 11, 1, gate);
  for (let j = 0; j < 4; j++) {
    const x = cx - 56 + 37 * j;
    block(x, hor - 4, 1, 10, '#2a2238');
    block(x - 1, hor - 6, 3, 3, '#e86040');
    cglow(x, hor - 5, 3, '#ffb860', 0.4 + 0.1 * sin(5 * t + j), 3);
  }
}

/** The land that nobody enters at night, with the line from town to town. */
function outside({ cx, hor, rx }: Place, t: number): void {
  block(0, hor + 7, W, H - hor - 7, '#100e22');
  for (let x = 0; x < W; x += 3) {
    const h = 1 + floor(3 * hash(0.71 * x));
    block(x, hor + 10 - h, 1, h, hash(x) > 0.5 ? '#1c1a36' : '#16142c');
  }
  const rail = hor + 17;
  // In the full window the meadow comes up to the viewer, its tufts ever larger.
  for (let y = rail + 9, size = 2; y < H + 8; y += 3 + size, size += 0.25) {
    for (let x = -floor(size * hash(y)); x < W; x += 2 + size) {
      const h = 1 + floor(1.5 * size * hash(0.71 * x + y));
      block(x, y - h, 1, h, hash(x + y) > 0.5 ? '#1c1a36' : '#16142c');
    }
  }
  block(0, rail + 1, W, 3, '#1a1830');
  // Bars 5 apart slide left by 2 pixels a second. After 2.5 seconds they have moved one whole gap
  // and the shift returns to 0, so no jump shows.
  for (let x = -40; x < W + 40; x += 5) block(x - wrap(2 * t, 5), rail + 1, 3, 1, '#2a2640');
  block(0, rail, W, 1, '#6a5e7a');
  faint(0.55, () => block(cx - rx, rail, 2 * rx, 1, '#c8a86a'));
  const span = 0.62 * rx;
  for (let k = -3; k <= 3; k++) {
    const x = cx + span * k;
    block(x, hor - 4, 1, 14, '#0c0a1c');
    block(x - 2, hor - 4, 5, 1, '#0c0a1c');
    if (k === 3) continue;
    faint(0.7, () => {
      for (let u = 0; u < 1; u += 0.05) dot(x + u * span, hor - 3 + 1.6 * sin(u * PI), '#0c0a1c');
    });
  }
}

/** They bob against the shell, each at its own pace; where one touches, it sparks. */
function yokaiLights({ cx, hor, rx, ry }: Place, t: number, count: number): void {
  for (let l = 0; l < count; l++) {
    const a = PI * hash(4.1 * l) + 0.15 * sin(0.5 * t + l);
    // From 1.06 to 1.31 times the dome's radii. The abs turns the swing into bounces that turn
    // back sharply near the shell instead of passing through it.
    const far = 1.06 + 0.25 * abs(sin(t * (0.6 + 0.8 * hash(l)) + 2 * l));
    const [x, y] = [round(cx + cos(a) * rx * far), round(hor - sin(a) * ry * far)];
    // The sway can carry an angle just below 0 or beyond PI, where the sine is negative and the
    // light would lie on the ground.
    if (y > hor - 1) continue;
    cglow(x, y, 4, l % 3 ? '#c08aff' : '#5af0e0', 0.45, 3);
    faint(0.9, () => dot(x, y, '#f4f0ff'), 'lighter');
    // Touching means abs(sin) below 0.12, as 1.06 + 0.25 * 0.12 = 1.09. The spark sits on the
    // dome's outline, not at the light.
    if (far >= 1.09) continue;
    const spark = sparkle('#fffbe0', true);
    const [sx, sy] = [round(cx + cos(a) * rx), round(hor - sin(a) * ry)];
    faint(0.9, () => B.drawImage(spark, sx - 3, sy - 3), 'lighter');
  }
}

/** The sacred rope with its paper streamers. */
function rope({ cx, hor, rx, ry }: Place): void {
  const end = round(0.35 * rx);
  const apart = max(4, round(rx / 8));
  for (let k = -end; k <= end; k++) {
    // Follows the curve of the dome: at 0.35 of its half width an ellipse has sunk by about 0.063
    // of its height, close to the 0.06 here. The 1 keeps the divisor above zero.
    const y = round(hor - ry + 2 + (abs(k) / (0.35 * rx + 1)) ** 2 * 0.06 * ry);
    dot(cx + k, y, k % 2 ? '#e8d8a8' : '#c8b078');
    if (k % apart) continue;
    block(cx + k, y + 1, 1, 2, '#ffffff');
    block(cx + k + 1, y + 3, 1, 2, '#ffffff');
  }
}

/** The first shot, a town at night. */
export function cut14s1(_t: number, clock: number): void {
  const wide = cutWide();
  // A tall frame of 180 by 320 gives cx 90, hor 211, rx 83 and ry 134. In a wide one 2.2 * H caps
  // rx, so that a very broad window doesn't flatten the dome.
  const place: Place = {
    cx: round(W / 2),
    hor: round((wide ? 0.8 : 0.66) * H),
    rx: round(wide ? min(0.3 * W, 2.2 * H) : 0.46 * W),
    ry: round((wide ? 0.7 : 0.42) * H),
  };
  const { cx, hor, rx, ry } = place;
  gradient('c1sky', H, SKY);
  stars(clock, hor, 0.8, 160);
  moon(0.12 * W, 0.2 * H, 5, '#eef0ff', '#a8b8ff');
  farLand(place);
  backRow(place, clock);
  pagoda(round(cx - 0.45 * rx), hor);
  castle(round(cx + 0.42 * rx), hor);
  street(place, clock);
  outside(place, clock);
  // Added as light onto the finished town, so it must come after the houses and the ground. The
  // rope follows because it hangs on the shell.
  const dome = domeSpr(2 * rx, ry);
  faint(0.75 + 0.1 * sin(1.3 * clock), () => B.drawImage(dome.c, cx - rx, hor - ry), 'lighter');
  yokaiLights(place, clock, wide ? 22 : 10);
  rope(place);
}
