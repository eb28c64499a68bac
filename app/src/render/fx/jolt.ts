// What shakes and flashes the whole picture. The frames move their buffer by the offset and lay the flash over it.
import { rnd } from '../../core/chance';
import { air } from './air';

const SHAKE = 0.35;

/** A weaker shake never calms a running one. */
export function shake(power = 3): void {
  if (air.lod < 1) return;
  air.shakeP = Math.max(power, air.shakeT > 0 ? air.shakeP : 0);
  air.shakeT = SHAKE;
}

export function flash(colour = '#ffffff'): void {
  air.flashCol = colour;
  air.flashA = 1;
}

/** This frame's shake in whole pixels. */
export function offset(out: [number, number]): [number, number] {
  const power = air.shakeT > 0 ? (air.shakeP * air.shakeT) / SHAKE : 0;
  out[0] = power && Math.round(power * (2 * rnd() - 1));
  out[1] = power && Math.round(power * (2 * rnd() - 1));
  return out;
}

export function calm(dt: number): void {
  if (air.shakeT > 0) air.shakeT -= dt;
  if (air.flashA > 0) air.flashA = Math.max(0, air.flashA - 4 * dt);
}
