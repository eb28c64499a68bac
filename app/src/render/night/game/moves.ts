// The robot's two moves as light: the beam of his lantern over the lanes, and waves with petals that soothe.
import { hash } from '../../../art/kit';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { rnd } from '../../../core/chance';
import type { View } from '../../../core/records/view';
import { emit, PETAL, TOP } from '../../fx/pool';
import { feetRow } from '../../shared/figures/footing';
import { nightRobotX } from '../../shared/figures/night-robot';
import { DOOR, fade, LANES, LINE, lay, light, WIDTH } from './brush';

/**
 * Paints the robot's two moves, both placed from the spot where his lantern hangs, which follows
 * his drawn column and feet. The beam is worked out pixel by pixel for one lantern place, kept
 * under that place, and laid with a flickering opacity. Its dust and the rings of the wave are
 * computed afresh from `t` in each frame. Petals are handed to the particle pool instead, and
 * `lastPetal` remembers between frames when one was last sent.
 */
const { cos, floor, hypot, PI, round, sin } = Math;
/** Where he would stand. */
const AT_THE_GATE = 167;
const MIDDLE = LANES[1];

/** The column where he is drawn; null without him. */
export const robotColumn = ({ robot }: View): number | null => (robot ? round(nightRobotX(robot.x)) : null);

/** His lantern, held out towards the lanes. */
function lantern(view: View): readonly [x: number, y: number] {
  const x = robotColumn(view) ?? AT_THE_GATE;
  // Without a robot, 167 lies right of the middle lane, so the lantern hangs at column 160.
  return [x + (x > MIDDLE ? -7 : 7), (view.robot ? round(feetRow(view.robot)) : LINE) - 24];
}

/**
 * The beam's surface runs from 20 rows above the doors to 20 below the line.
 */
const TOP_ROW = DOOR - 20;
const HEIGHT = LINE - DOOR + 40;
/** The beam's half angle, as a cosine, and how much farther than the doors it reaches. */
const EDGE = 0.86;
const REACH = 1.15;

function paintBeam(ox: number, oy: number): Surface {
  const beam = new Surface(WIDTH, HEIGHT);
  const data = new Uint8ClampedArray(4 * WIDTH * HEIGHT);
  const [ax, ay] = [MIDDLE - ox, DOOR + 4 - oy];
  const length = hypot(ax, ay);
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < WIDTH; x++) {
      const [dx, dy] = [x - ox, y + TOP_ROW - oy];
      const far = hypot(dx, dy);
      // Cosine of the angle to the beam's axis. On the lantern's own pixel this is 0 / 0, which
      // `far < 2` throws out.
      const straight = (dx * ax + dy * ay) / (far * length);
      const left = 1 - far / (REACH * length);
      if (far < 2 || straight < EDGE || left <= 0) continue;
      // Full across the beam from a cosine of 0.9475 inwards, then weaker with distance. The step
      // below rounds up to fifths: 0.5 becomes 0.6, an alpha of 66.
      const strength = Math.min(1, (1.6 * (straight - EDGE)) / (1 - EDGE)) * (0.35 + 0.65 * left);
      const colour = left > 0.6 ? [255, 236, 170] : [255, 196, 110];
      data.set([...colour, (Math.ceil(5 * strength) / 5) * 110], 4 * (y * WIDTH + x));
    }
  }
  beam.getContext().putImageData({ data, width: WIDTH, height: HEIGHT }, 0, 0);
  return beam;
}

const beams = recent<Surface>(4);

function dust(ctx: Ctx, ox: number, oy: number, t: number): void {
  const [ax, ay] = [MIDDLE - ox, DOOR + 4 - oy];
  for (let m = 0; m < 16; m++) {
    const u = (hash(3.7 * m) + t * (0.05 + 0.06 * hash(m))) % 1;
    // Measured at right angles to the axis and growing with `u`, so the dust spreads as the beam
    // widens.
    const aside = (hash(9.1 * m) - 0.5) * 0.5 * u;
    fade(ctx, 0.5 + 0.5 * sin(4 * t + 2 * m));
    ctx.fillStyle = m % 3 ? '#fff2c0' : '#ffd27a';
    ctx.fillRect(round(ox + ax * u - ay * aside), round(oy + ay * u + ax * aside + 2 * sin(2 * t + m)), 1, 1);
  }
  fade(ctx, 1);
}

export function braveBeam(ctx: Ctx, view: View, t: number): void {
  const [x, y] = lantern(view);
  ctx.globalCompositeOperation = 'lighter';
  const beam = beams.get(`beam|${x}|${y}|${DOOR}`, () => paintBeam(x, y));
  lay(ctx, beam, 0, TOP_ROW, 0.75 + 0.12 * sin(5 * t) + 0.06 * sin(13 * t));
  ctx.globalCompositeOperation = 'source-over';
  dust(ctx, x, y, t);
  light(ctx, x, y, 9, '#ffcf70', 0.9);
}

const FLAT = 0.62;

/** A flat ring of dots that leaves the lanes' part of the picture alone elsewhere. */
function wave(ctx: Ctx, cx: number, cy: number, r: number): void {
  const n = 30 + r;
  for (let k = 0; k < n; k++) {
    const a = (2 * PI * k) / n;
    const [x, y] = [round(cx + r * cos(a)), round(cy + FLAT * r * sin(a))];
    if (x < 0 || x >= WIDTH || y < DOOR - 10 || y > LINE + 14) continue;
    ctx.fillRect(x, y, 2, k % 2 ? 2 : 1);
  }
}

const PETAL_EVERY = 0.035;
let lastPetal = 0;

function petals(t: number): void {
  // A clock that has jumped back also lets a petal through and resets `lastPetal`; otherwise none
  // would come until the old time was passed.
  if (t >= lastPetal && t - lastPetal <= PETAL_EVERY) return;
  lastPetal = t;
  const x = -10 + 200 * rnd();
  const y = DOOR - 8 + 30 * rnd();
  const colour = rnd() < 0.7 ? '#ffc0dc' : '#ffffff';
  emit(PETAL, TOP, x, y, -8 - 10 * rnd(), 8 + 8 * rnd(), 3 + 2 * rnd(), colour, 1, 2);
}

export function kindWave(ctx: Ctx, view: View, t: number): void {
  const [ox, oy] = lantern(view);
  const [cx, cy] = [ox + (ox > MIDDLE ? 4 : -4), oy + 10];
  for (let w = 0; w < 4; w++) {
    // Four rings a quarter of a cycle apart; each lives about 1.8 seconds and fades as it grows
    // from radius 6 to 156.
    const phase = (0.55 * t + w / 4) % 1;
    fade(ctx, 0.9 * (1 - phase));
    ctx.fillStyle = w % 2 ? '#ffc8e6' : '#b8ffe0';
    wave(ctx, cx, cy, floor(6 + 150 * phase + 0.5));
  }
  fade(ctx, 1);
  light(ctx, cx, cy, 22, '#ff9ad0', 0.45 + 0.15 * sin(4 * t));
  petals(t);
}
