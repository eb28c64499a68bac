// Live water behind the street, banners before it, and the lights of the things at its near edge.
import { clamp, get } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { addDots, layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { drawSea } from '../../light/water';
import { B, H } from '../../surface';
import { robotDraw, VR } from '../../traces';
import { fogHalo } from '../../weather/air';
import { WXS } from '../../weather/state';
import { drawCanal, shineAt } from '../pieces';
import type { StreetKit } from '../street/types';
import { SHIP_LAMPS } from './moving-things';
import type { StreetPicture } from './picture';
import { townLit } from './town';

function inColumns(x0: number, x1: number, draw: () => void): void {
  if (VR.on && (x1 < VR.x || x0 > VR.x + VR.w)) return;
  B.save();
  B.beginPath();
  B.rect(x0, 0, x1 - x0, H);
  B.clip();
  draw();
  B.restore();
}

/** Sea and canal, seen where the street's still picture has holes. */
export function townWater(kit: StreetKit, t: number, dy: number): void {
  for (const [x0, x1, y0, y1] of kit.waterX) inColumns(x0, x1, () => drawSea(B, y0 + dy, y1 + dy, t, WXS.fogK));
  if (!kit.canalX) return;
  const [x0, x1, y0, y1] = kit.canalX;
  kit.canal = [y0, y1];
  inColumns(x0, x1, () => drawCanal(B, [y0 + dy, y1 + dy], t));
}

const WHITE = '#f4f0e6';
const ROWS = 20;

/** Tall banners on poles, waving more toward their lower end. */
export function townFlags(ctx: Ctx, { flags }: StreetKit, t: number, dy: number): void {
  for (const [x, y, colour, phase] of flags) {
    const top = y + dy;
    R(ctx, x, top - 1, 5, 1, '#8a8e96');
    for (let r = 0; r < ROWS; r++) {
      const at = x + Math.round((Math.sin(3.1 * t + 0.35 * r + phase) * 1.2 * r) / ROWS);
      R(ctx, at, top + r, 4, 1, r < 2 ? WHITE : colour);
      if (r > 5 && r < 16 && r % 3 === 0) P(ctx, at + 1, top + r, colour === WHITE ? '#2a2420' : '#f4ecd8');
    }
  }
}

/** What a lamp throws on the ground around it. */
const pool = () => get('town-pool', 32, 14, (x) => x.drawImage(glow(16, '#ffb860', 4), 0, 0, 32, 14));

/** The glow of what stands along a street's near edge, whose row 0 lies on row `dy`; `foot` is the ground before it, where light still falls on it. */
export function edgeGlow(
  { flights, vend }: Pick<StreetKit, 'flights' | 'vend'>,
  foot: number | null,
  t: number,
  lit: number,
  dy = 0,
): void {
  for (let i = 0; i < flights.length; i++) {
    const [x, y, r] = flights[i];
    if (VR.on && (x + 20 < VR.x || x - 20 > VR.x + VR.w)) continue;
    shineAt(x, y + dy, r, '#ffd890', 4, lit * (0.45 + 0.05 * Math.sin(2 * t + i)));
    fogHalo(x, y + dy, lit);
    if (foot !== null) addDots(pool(), x - 16, foot - 18 + dy, 0.18 * lit);
  }
  const cool = glow(8, '#9ad0ff', 4);
  for (const [x, y] of vend) addDots(cool, x - 6, y - 5 + dy, 0.2 + 0.6 * env.dark);
}

/** A ship's lamp, drawn out on the waves below it. */
const lampOnWaves = () =>
  get('lamp on waves', 13, 8, (x) => {
    for (let y = 0; y < 8; y += 2) {
      x.globalAlpha = 0.9 - 0.1 * y;
      R(x, 6 - ((3 * y) % 5), y, 3 + y, 1, '#ffc878');
    }
  });

/** Half of him with his things: a lamp out on the water shines past him, not through him. */
const HIM = 13;

/** On the light water of a grey day a lamp isn't seen, though it burns. */
const DUSK = 0.3;
function shipLamps(t: number, lit: number): void {
  const strength = lit * clamp(2.5 * (env.dark - DUSK), 0, 1);
  for (const { x, y, foot } of SHIP_LAMPS) {
    if (robotDraw.vis && Math.abs(x - robotDraw.x! - 12) < HIM) continue;
    shineAt(x, y, 8, '#ffc870', 4, 0.9 * strength);
    if (foot) addDots(lampOnWaves(), x - 6 + Math.round(Math.sin(1.4 * t + x)), foot, 0.7 * strength);
  }
}

export function townFgLights({ kit, gem, dy }: StreetPicture, t: number): void {
  const lit = townLit();
  if (lit === 0) return;
  shipLamps(t, lit);
  layDots(gem, 0, 0, lit);
  edgeGlow(kit, kit.th, t, lit, dy);
}
