// The flower beds stand at the platform's front edge, nearer than anybody can walk. They belong to the still picture, over which the
// figures are drawn; so where a bed is, the figures are taken away again.
import type { Ctx, Surface } from '../../../art/surface';
import { wc } from '../../surface';
import { WSTB } from '../../traces';

export function changedSince(before: Uint32Array, px: Uint32Array): Uint32Array {
  const changed: number[] = [];
  for (let i = 0; i < px.length; i++) if (px[i] !== before[i]) changed.push(i);
  return Uint32Array.from(changed);
}

/** The pixels that a painter changes, in the order of the rows. */
export function paintedBy(x: Ctx, paint: () => void): Uint32Array {
  const { px } = (x as Ctx & { canvas: Surface }).canvas;
  const before = px.slice();
  paint();
  return changedSince(before, px);
}

let behind = new Uint32Array(0);

/** Notes the dynamic layer as it is where the beds stand, before any figure is drawn. */
export function keepBeds(): void {
  const { near } = WSTB;
  if (behind.length < near.length) behind = new Uint32Array(near.length);
  const [{ px }, into] = [wc, behind];
  for (let i = 0; i < near.length; i++) into[i] = px[near[i]];
}

/** Whoever was drawn since then stands behind the beds. */
export function putBedsBefore(): void {
  const { near } = WSTB;
  const [{ px }, from] = [wc, behind];
  for (let i = 0; i < near.length; i++) px[near[i]] = from[i];
}
