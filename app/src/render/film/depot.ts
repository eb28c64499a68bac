// The third shot: a dark depot, in which first one and then the other of the robot's lamp-eyes lights up.
import { hash } from '../../art/kit';
import { ell, polygon } from '../../art/pixels';
import { wrap } from '../../core/wrap';
import { B, H, W } from '../surface';
import { block, cutBot, cutWide, disc, dot, ease, faint, gradient, round } from './brush';
import { cglow, darkAround } from './glow';

const { cos, floor, max, min, PI, sin } = Math;
const WALL = ['#0c0e16', '#12141e', '#181a24', '#14161e'];

/** The planks he stands on, where his feet are in the picture; ever wider toward the viewer. */
function floorBoards(feet: number, sc: number): void {
  // In a tall enough strip the floor lies below the frame: with H 270 and sc 4 his feet are at
  // 296.6 and the boards would begin at row 277.
  const top = round(feet - 5 * sc);
  if (top >= H) return;
  block(0, top, W, H - top, '#12131a');
  block(0, top, W, 1, '#22242e');
  for (let y = top + 5, gap = 6; y < H; y += gap, gap += 2) block(0, y, W, 1, '#0c0d12');
  ell(B, round(W / 2), round(feet), 9 * sc, sc, '#08090d');
}

/**
 * `i` is 0 for the left window and 1 for the right. It turns the light on the floor toward the
 * middle and gives each pane its own columns of drops.
 */
interface Pane {
  x: number;
  y: number;
  w: number;
  h: number;
  i: number;
}

function beamAndBoards(by: number, sc: number): void {
  // The gradient writes whole rows straight into the frame, down to the bottom, so it has to come
  // before all other strokes; it also covers whatever the frame held.
  gradient('c5', H, WALL);
  for (let x = 0; x < W; x += 6) block(x, 0, 1, H, hash(0.37 * x) > 0.5 ? '#161822' : '#11131b');
  for (let x = 0; x < W; x += 40) block(x, 0, 3, H, '#0e1016');
  block(0, by, W, max(3, 2 * sc), '#1e1a1e');
  block(0, by, W, 1, '#2a2428');
}

function drops({ x, y, w, h, i }: Pane, t: number, count: number, colour: string, alpha: number): void {
  faint(alpha, () => {
    for (let d = 0; d < count; d++) {
      // The first drop falls 40 pixels a second and each further one 7 more, starting over at the
      // top. Near the lower edge a drop is shortened so that it doesn't hang out of the pane.
      const fall = floor(wrap(t * (40 + 7 * d) + h * hash(d), h));
      block(x + floor(w * hash(3.1 * d + i)), y + fall, 1, min(3, h - fall), colour);
    }
  });
}

function mullions({ x, y, w, h }: Pane, colour: string): void {
  block(x + w / 2, y, 1, h, colour);
  block(x, y + h / 2, w, 1, colour);
}

function tallWindow(pane: Pane, t: number): void {
  const { x, y, w, h, i } = pane;
  block(x - 2, y - 2, w + 4, h + 4, '#0a0a10');
  block(x, y, w, h, '#1a2236');
  for (let row = 0; row < h; row += 2) faint(0.25 + (0.2 * row) / h, () => block(x, y + row, w, 1, '#26324c'));
  drops(pane, t, 7, '#6a7a9a', 0.35);
  mullions(pane, '#0a0a10');
  const [top, aside] = [y + h + 2, (i ? -1.6 : 1.6) * w];
  const patch = [x, top, x + w, top, x + w + aside, H, x + aside, H];
  faint(0.12, () => polygon(B, patch, '#6a7aa8'));
}

/** Brighter than the room, so that the rainy night shows through the dark. */
function glassInTheDark(pane: Pane, t: number): void {
  const { x, y, w, h } = pane;
  faint(0.55, () => block(x, y, w, h, '#1e2a44'));
  for (let row = 0; row < h; row += 3) faint((0.25 * row) / h, () => block(x, y + row, w, 1, '#3a4a6a'));
  // With the same pane and clock these six drops fall exactly on the first six that tallWindow
  // drew, so they brighten those instead of adding others.
  drops(pane, t, 6, '#8a9ab8', 0.45);
  mullions(pane, '#06060a');
}

function deadLamp(x: number, by: number): void {
  const y = round(by + 0.12 * H);
  block(x, 0, 1, y, '#1a1a20');
  block(x - 4, y, 9, 3, '#24242a');
  block(x - 2, y + 3, 5, 1, '#3a3628');
}

/** The nose of his old train looks into the picture. */
function trainNose(): void {
  const [x, y] = [round(0.93 * W), round(0.5 * H)];
  block(x, y, W - x, H - y, '#121a16');
  block(x, y, W - x, 2, '#1a241e');
  block(x + 6, y + 8, 10, 8, '#0c1210');
  disc(x + 14, H - 6, 5, '#0a0e0c');
}

/** The eyes flicker before they hold; the light opens once both do. */
function eyesAt(t: number): { left: boolean; right: boolean; open: number } {
  // The hash changes only 16 times in the shot while the bar it must pass sinks from 0.62 to about
  // 0.17, so the eye tends to be lit more often until it stays on at 0.36. The right eye does the
  // same between 0.44 and 0.6.
  const left = t >= 0.36 || (t >= 0.08 && hash(floor(16 * t)) > 0.62 - 1.6 * (t - 0.08));
  const right = t >= 0.6 || (t >= 0.44 && hash(floor(18 * t) + 7) > 0.55 - 2.4 * (t - 0.44));
  // A flicker of both eyes before 0.6 opens nothing, since ease clamps the negative share to 0.
  // From there the light grows to its full width at 0.95.
  return { left, right, open: left && right ? ease((t - 0.6) / 0.35) : 0 };
}

function lampEye(x: number, y: number, on: boolean, sc: number, t: number): void {
  if (!on) {
    if (t > 0.05) faint(0.25, () => block(x - 1, y - 1, 2, 2, '#2a4a50'), 'lighter');
    return;
  }
  cglow(x, y, 6 * sc, '#5af0ff', 0.5, 5);
  cglow(x, y, 2 * sc, '#c8ffff', 0.9, 3);
  faint(1, () => block(x - floor(sc / 2), y - floor(sc / 2), sc, sc, '#ffffff'), 'lighter');
}

function glint(x: number, y: number, sc: number, u: number): void {
  if (u <= 0 || u >= 1) return;
  const [gx, gy] = [x - 5 * sc + 12 * sc * u, y - 7 * sc];
  faint(
    0.8 * sin(u * PI),
    () => {
      block(gx, gy, sc, sc, '#ffffff');
      block(gx + sc, gy + sc, sc, sc, '#c8f0ff');
    },
    'lighter',
  );
}

function dust(mx: number, my: number, radius: number, t: number): void {
  for (let k = 0; k < 18; k++) {
    const a = t * (0.2 + 0.3 * hash(k)) + 2.1 * k;
    const r = (0.25 + 0.75 * hash(3.3 * k)) * (0.7 * radius + 10);
    const alpha = 0.5 * (0.5 + 0.5 * sin(2 * t + k));
    faint(alpha, () => dot(mx + cos(a) * r, my + 0.5 * sin(1.3 * a) * r, '#d8f8ff'), 'lighter');
  }
}

/** The third shot, the robot in his depot. */
export function cut14s5(t: number, clock: number): void {
  const wide = cutWide();
  const sc = max(2, min(4, round(H / (wide ? 58 : 60))));
  const feet = wide ? 0.98 * H + (H < 260 ? 4 : 8) * sc : 0.68 * H + 8 * sc;
  const cx = round(W / 2);
  const by = round(0.18 * H);
  const w = round(max(14, (wide ? 0.16 : 0.1) * H));
  const h = round(0.42 * H);
  const panes = [0, 1].map((i) => {
    const middle = (wide ? [0.16, 0.84] : [0.12, 0.88])[i] * W;
    return { x: round(middle - w / 2), y: by + max(6, 3 * sc), w, h, i };
  });
  beamAndBoards(by, sc);
  floorBoards(feet, sc);
  for (const pane of panes) tallWindow(pane, clock);
  deadLamp(round((wide ? 0.62 : 0.7) * W), by);
  if (wide) trainNose();

  const { left, right, open } = eyesAt(t);
  const awake = open > 0.4;
  // Until the light is half open, at t 0.775, he gets a clock that stands at 0; his lids lift a
  // little earlier, at about 0.75. If no rig has drawn him, the eyes are taken to be 26 sc above
  // his feet.
  const eyes = cutBot(cx, feet, open > 0.5 ? clock : 0, {
    anim: 'idle',
    scale: sc,
    rust: 0.6,
    mood: 0.2,
    eyes: { lid: awake ? 0 : 1, glow: awake ? 1 : 0 },
  }) ?? [cx - 4 * sc, feet - 26 * sc, cx + 4 * sc, feet - 26 * sc];
  // cutBot hands out one array that its next call overwrites, so the numbers are taken out at
  // once.
  const [lx, ly, rx, ry] = eyes;
  const [mx, my] = [floor((lx + rx) / 2), floor((ly + ry) / 2)];

  const light = (left ? 6 * sc : 0) + (right ? 4 * sc : 0) + open * max(0.3 * W, 0.9 * H);
  // The radius moves in steps of 6: with sc 2 both eyes give 20, which becomes 18; fully open with
  // W 960 and H 100 it is 308, which becomes 306.
  const radius = 6 * round(light / 6);
  // The dark goes over everything painted so far. The glass, the eyes and the dust come after it,
  // or they would be dimmed with the room.
  darkAround(mx, my, radius, '#04050a', 0.78, 7);
  for (const pane of panes) glassInTheDark(pane, clock);
  lampEye(lx, ly, left, sc, t);
  lampEye(rx, ry, right, sc, t);
  if (open > 0.2) {
    cglow(mx, my, 6 * max(1, round((0.6 * radius) / 6)), '#ffd8a0', 0.18 * open, 6);
    glint(lx, ly, sc, (t - 0.62) / 0.25);
  }
  if (left) dust(mx, my, radius, clock);
}
