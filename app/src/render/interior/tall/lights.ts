// Light that the carriage gives off itself, added to the lit picture: ceiling lamps, instruments, the headlight on the line, lanterns.
import { round } from '../../../art/kit';
import { glow, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { DecorItem } from '../../../core/records/state';
import { env } from '../../light/env';
import { cabGlow } from '../cab/older';
import { cab19Glow } from '../desk/live';
import { on19 } from '../desk/places';
import type { CarLayout, CarriageKind } from '../layouts';
import { carSlot, slotOf } from '../slots';

function ceilingLamps(
  x: Ctx,
  { lamps, lampY }: CarLayout,
  kind: CarriageKind,
  worn: boolean,
  t: number,
  bump: number,
): void {
  const shine = glow(18, kind === 'lounge' ? '#ffcf80' : '#fff0c8', 5);
  const faulty = 1 % lamps.length;
  lamps.forEach((cx, i) => {
    const fails = worn && i === faulty && Math.sin(13 * t) * Math.sin(3.7 * t) > 0.25;
    const flicker = fails ? 0.25 : 1;
    x.globalAlpha = (0.05 + 0.5 * env.dark) * flicker;
    x.drawImage(shine, cx - 18, lampY + 4 + bump - 18);
    // The cab has its strip light in the picture.
    if (kind === 'loco') return;
    x.globalAlpha = 0.6 * flicker;
    R(x, cx - 6, lampY - 2 + bump, 12, 2, '#fff8e0');
  });
}

function headlightBeam(x: Ctx, bump: number): void {
  if (env.dark <= 0.35) return;
  for (let y = 92; y <= 113; y++) {
    const u = (y - 92) / 22;
    const half = round(3 + 34 * u);
    x.globalAlpha = (env.dark - 0.35) * 0.5 * (0.35 + 0.65 * u);
    R(x, 90 - half, y + bump, 2 * half, 1, '#fff2c0');
  }
}

/** Colour, strength by day, and what the dark adds. */
const SHINING: Readonly<Record<string, readonly [string, number] | undefined>> = {
  lantern: ['#ff8a3a', 0.25],
  takoyaki_lantern: ['#ff8a3a', 0.25],
  tokyo_neon: ['#ff5ad8', 0.15],
};

function decorLights(x: Ctx, decor: readonly DecorItem[], bump: number): void {
  for (const item of decor) {
    const light = SHINING[item.id];
    if (!light) continue;
    const at = carSlot(slotOf(item));
    x.globalAlpha = Math.min(1, light[1] + 0.6 * env.dark);
    x.drawImage(glow(10, light[0], 4), round(at.x) - 10, round(at.y) - 10 + bump);
  }
}

export function carLights(
  x: Ctx,
  layout: CarLayout,
  kind: CarriageKind,
  worn: boolean,
  decor: readonly DecorItem[],
  t: number,
  bump: number,
): void {
  x.globalCompositeOperation = 'lighter';
  ceilingLamps(x, layout, kind, worn, t, bump);
  if (kind === 'loco') {
    if (on19()) cab19Glow(x, bump);
    else cabGlow(x, 0.12 + 0.6 * env.dark, bump);
    headlightBeam(x, bump);
  }
  decorLights(x, decor, bump);
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}
