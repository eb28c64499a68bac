// The workbench before its plank wall, with what the robot is making on it, and a bulb at the window from dusk on.
import { get, lerp } from '../../../../art/kit';
import { ell, glow, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { addDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { laySeen, newSpot, noteSpot } from '../../../light/seen';
import { hitAdd } from '../../metrics';
import { choreEmit } from './bursts';
import type { ChoreEntry } from './entries';
import { type ChorePainter, chShadow, layStill, near } from './kit';

/** Its eave is so low that the canopy's clock shows above it. */
const EAVE = 3;

/** Painted boards: before bare wood nobody would find him who works here. */
function wall(x: Ctx): void {
  R(x, 2, EAVE + 1, 36, 22 - EAVE, '#5f8088');
  for (let r = 8; r < 23; r += 4) R(x, 2, r, 36, 1, '#4f6e78');
  for (const edge of [2, 37]) R(x, edge, EAVE + 1, 1, 33 - EAVE, '#6a4a30');
  R(x, 0, EAVE, 40, 2, '#8a929c');
  R(x, 0, EAVE, 40, 1, '#b4bcc4');
  for (let q = 2; q < 40; q += 4) P(x, q, EAVE + 1, '#5e666e');
  R(x, 27, 6, 8, 8, '#5a3e28');
  R(x, 28, 7, 6, 6, '#a8d0e0');
  R(x, 28, 7, 6, 2, '#d0e8f0');
  R(x, 30, 7, 1, 6, '#5a3e28');
}

/** Saw, hammer and screwdriver. */
function tools(x: Ctx): void {
  R(x, 5, 5, 18, 8, '#c8a070');
  R(x, 5, 5, 18, 1, '#e0bc8c');
  line(x, 7, 7, 12, 7, '#d8dce4');
  line(x, 7, 8, 11, 8, '#a0a6b0');
  R(x, 12, 6, 2, 3, '#7a3a24');
  R(x, 15, 6, 3, 2, '#5a606a');
  R(x, 16, 8, 1, 4, '#8a5a34');
  R(x, 20, 6, 1, 3, '#c8343e');
  R(x, 20, 9, 1, 3, '#b0b6c0');
}

function bench(x: Ctx): void {
  R(x, 1, 22, 38, 3, '#b88a58');
  R(x, 1, 22, 38, 1, '#dcb07c');
  R(x, 1, 24, 38, 1, '#7a5636');
  for (const leg of [4, 33]) R(x, leg, 25, 3, 9, '#8a6240');
  R(x, 7, 29, 26, 1, '#6a4a30');
  R(x, 34, 19, 4, 3, '#4a505a');
  R(x, 35, 18, 3, 1, '#6e7682');
  P(x, 38, 20, '#8a929c');
  R(x, 12, 30, 10, 4, '#7a5636');
  R(x, 12, 30, 10, 1, '#9a7048');
  for (const [at, up] of [
    [13, 2],
    [16, 3],
    [19, 1],
  ])
    R(x, at, 30 - up, 2, up, '#dcb888');
}

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  chShadow(ctx, X, Y + 1, 40);
  layStill(ctx, entry, 'wb', [-20, -33, 40, 34], (x) => {
    wall(x);
    tools(x);
    bench(x);
  });
}

/** Each grows on the bench top with its progress from 0 to 1; (X, Y) is its lower left corner. */
const MADE: Readonly<Record<string, ((x: Ctx, X: number, Y: number, p: number) => void) | undefined>> = {
  birdhouse(x, X, Y, p) {
    R(x, X, Y - 4, 7, 5, '#d8b07c');
    R(x, X, Y, 7, 1, '#a87c4e');
    R(x, X + 3, Y - 3, 1, 2, '#3a2a20');
    if (p > 0.35) for (let r = 0; r < 4; r++) R(x, X - 1 + r, Y - 5 - r, 9 - 2 * r, 1, r % 2 ? '#c8543a' : '#a83e2a');
    if (p > 0.7) R(x, X + 3, Y - 1, 1, 1, '#7a5636');
  },
  lantern(x, X, Y, p) {
    const h = Math.max(2, Math.floor(8 * p + 0.5));
    for (let r = 0; r < h; r++) R(x, X, Y - r, 6, 1, r % 2 ? '#d8c8a0' : p > 0.6 ? '#fbf4de' : '#efe2c0');
    if (p < 1) return;
    R(x, X + 1, Y - h, 4, 1, '#2a2226');
    R(x, X + 2, Y - 5, 2, 2, '#c8343e');
  },
  part(x, X, Y, p) {
    const [cx, cy] = [X + 3, Y - 3];
    for (let k = 0; k < 6 && k / 6 < p; k++) {
      const a = (k * Math.PI) / 3;
      P(x, Math.round(cx + 4 * Math.cos(a)), Math.round(cy + 4 * Math.sin(a)), '#7a828e');
    }
    ell(x, cx, cy, 3, 3, '#9aa2ae');
    ell(x, cx, cy, 1, 1, '#3e444e');
    P(x, cx - 1, cy - 2, '#d0d8e0');
  },
  chair(x, X, Y, p) {
    R(x, X, Y - 4, 8, 1, '#f4d09a');
    R(x, X + 1, Y - 3, 1, 4, '#5a3822');
    if (p > 0.4) R(x, X + 6, Y - 3, 1, 4, '#5a3822');
    if (p > 0.7) R(x, X + 7, Y - 10, 1, 7, '#f4d09a');
  },
};

function moving(x: Ctx, { p }: ChoreEntry, X: number, Y: number): void {
  const { item = 'birdhouse', p: done = 0.5 } = p;
  (Object.hasOwn(MADE, item) ? MADE[item] : undefined)?.(x, X - 4, Y - 12, done);
}

const DUSK = 0.35;
const HALO = 9;
const bulb = newSpot();
const bulbPicture = () =>
  get('workbench bulb', 3, 2, (x) => {
    R(x, 0, 0, 3, 2, '#ffd88a');
    P(x, 1, 0, '#fff8e0');
  });

function figures(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const { p, act } = entry;
  const busy = p.state === 'busy' || (entry.near && act === 'fix');
  if (busy && p.item === 'part') choreEmit(entry, 'spark', 0.7, X - 1, Y - 15);
  else if (busy) choreEmit(entry, 'chip', 0.3, X - 1, Y - 15);
  hitAdd('prop', 'workbench', X - 20, Y - 33, 40, 34);
  if (env.dark <= DUSK) return;
  const [left, top] = [near(entry, X, 5), near(entry, Y, -27)];
  R(ctx, left + 1, top - 3, 1, 3, '#2a2226');
  ctx.drawImage(bulbPicture(), left, top);
  noteSpot(bulb, left, top, 3, 2);
}

/** The bulb keeps its own colour, where nobody stands before it. */
function light(): void {
  if (env.dark <= DUSK || !bulb.live) return;
  const strength = Math.min(1, lerp(0, 1, (env.dark - DUSK) / 0.2));
  addDots(glow(HALO, '#ffb860', 4), bulb.x + 1 - HALO, bulb.y + 1 - HALO, 0.5 * strength);
  laySeen(bulb, bulbPicture(), 1, false);
}

export const workbench: ChorePainter = { still, moving, figures, light };
