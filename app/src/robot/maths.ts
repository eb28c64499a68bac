// The small numeric functions that clips, painters and the composition of the robot share.
export { clamp, fract as fr, hash, lerp, round } from '../art/kit';

const unit = (u: number) => Math.max(0, Math.min(u, 1));
/** Smoothstep. */
export const ease = (u: number) => {
  const v = unit(u);
  return v * v * (3 - 2 * v);
};
export const eout = (u: number) => 1 - (1 - unit(u)) ** 2;
export const ein = (u: number) => unit(u) ** 2;
/** 0 outside a..b and 1 inside, with eased edges of length e. */
export const win = (u: number, a: number, b: number, e: number) => ease((u - a) / e) * ease((b - u) / e);
/** The share of the way from a to b. */
export const seg01 = (u: number, a: number, b: number) => unit((u - a) / (b - a));
