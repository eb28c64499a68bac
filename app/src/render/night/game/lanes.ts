// The three neon lanes from the train's doors to the lantern line: floors, edges that flow, chevrons on the beat, and the rings in which
// the yokai are judged.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { NightView } from '../../../core/records/view-night';
import { DOOR, fade, LANES, LINE, light, ring, WIDTH } from './brush';

const LANE_COL = ['#5af0ff', '#ff5ad8', '#ffd24a'];
const HEIGHT = LINE - DOOR;
const DASH_EVERY = 8;
const CHEVRON = [
  [-3, 3],
  [-2, 2],
  [-1, 0, 1],
];

/** 1 on the beat, and quickly less. */
export const pulseOf = ({ beat }: NightView): number => (1 - beat) ** 2.2;

function floor(ctx: Ctx, x: number, colour: string, pressed: number): void {
  fade(ctx, 0.32);
  R(ctx, x - 10, DOOR, 21, HEIGHT, '#0c0420');
  if (pressed <= 0) return;
  ctx.globalCompositeOperation = 'lighter';
  fade(ctx, 0.3 * pressed);
  R(ctx, x - 10, DOOR, 21, HEIGHT, colour);
  ctx.globalCompositeOperation = 'source-over';
}

function edges(ctx: Ctx, x: number, colour: string, pressed: number, pulse: number, t: number): void {
  for (let y = DOOR + ((40 * t) % DASH_EVERY); y < LINE; y += DASH_EVERY) {
    const near = (y - DOOR) / HEIGHT;
    fade(ctx, (0.25 + 0.55 * pulse) * (0.35 + 0.65 * near) + 0.4 * pressed);
    R(ctx, x - 11, Math.round(y), 1, 4, colour);
    R(ctx, x + 11, Math.round(y), 1, 4, colour);
  }
}

function chevrons(ctx: Ctx, x: number, colour: string, beat: number, pulse: number): void {
  fade(ctx, 0.3 + 0.5 * pulse);
  for (let k = 0; k < 3; k++) {
    const top = Math.round(DOOR + 12 + ((beat + k / 3) % 1) * (HEIGHT - 30));
    for (const [row, columns] of CHEVRON.entries()) for (const dx of columns) R(ctx, x + dx, top + row, 1, 1, colour);
  }
}

function portal(ctx: Ctx, x: number, colour: string, pulse: number): void {
  light(ctx, x, DOOR - 3, 9, colour, 0.35 + 0.25 * pulse);
  fade(ctx, 0.5);
  R(ctx, x - 4, DOOR - 8, 9, 11, '#1a0a30');
  fade(ctx, 0.9);
  R(ctx, x - 5, DOOR - 9, 11, 1, colour);
  R(ctx, x - 5, DOOR - 9, 1, 12, colour);
  R(ctx, x + 5, DOOR - 9, 1, 12, colour);
  fade(ctx, 1);
}

const DUSK = { colour: '#120626', alpha: 0.28, from: DOOR - 6, to: LINE + 20 };
/**
 * It sets in softly, or its edge would stand in the picture like a frame, and leaves the scene's outermost columns as they are: the land
 * beside them takes its light from there.
 */
const SOFT = { beside: 12, steps: 5, columns: 6, rows: 3 };

/** The night is a little darker where they play. */
function dusk(ctx: Ctx): void {
  const { beside, steps, columns, rows } = SOFT;
  let [x, y, w, h] = [beside, DUSK.from, WIDTH - 2 * beside, DUSK.to - DUSK.from];
  for (let i = 1; i <= steps; i++) {
    fade(ctx, (DUSK.alpha * i) / (steps + 1));
    R(ctx, x, y, w, rows, DUSK.colour);
    R(ctx, x, y + h - rows, w, rows, DUSK.colour);
    for (const side of [x, x + w - columns]) R(ctx, side, y + rows, columns, h - 2 * rows, DUSK.colour);
    [x, y, w, h] = [x + columns, y + rows, w - 2 * columns, h - 2 * rows];
  }
  fade(ctx, DUSK.alpha);
  R(ctx, x, y, w, h, DUSK.colour);
}

export function drawLanes(ctx: Ctx, night: NightView, t: number): void {
  const pulse = pulseOf(night);
  dusk(ctx);
  LANES.forEach((x, i) => {
    const colour = LANE_COL[i];
    const held = night.holding[i] ? 0.55 + 0.15 * Math.sin(12 * t) : 0;
    const pressed = Math.max(night.lanePress[i], held);
    floor(ctx, x, colour, pressed);
    edges(ctx, x, colour, pressed, pulse, t);
    chevrons(ctx, x, colour, night.beat, pulse);
    portal(ctx, x, colour, pulse);
  });
  LANES.forEach((x, i) => {
    const pressed = night.lanePress[i];
    const r = 8 + Math.round(2 * pulse) + (pressed > 0.5 ? 1 : 0);
    light(ctx, x, LINE, 14, LANE_COL[i], 0.35 + 0.4 * pulse + 0.4 * pressed);
    ring(ctx, x, LINE, r, LANE_COL[i], 0.9);
    ring(ctx, x, LINE, r - 2, '#ffffff', 0.5);
  });
}
