// What the modules of the first robots are as parts.
import type { PartSlot } from '../../../core/records/state';

/** Older modules as parts: broom and lantern were held, wheels and springs carried him. */
export const MODULE_PARTS: Record<string, [slot: PartSlot, part: string]> = {
  broom: ['arms', 'long'],
  lantern: ['head', 'lantern'],
  wheels: ['legs', 'wheels'],
  springs: ['legs', 'springs'],
};
export const modulePart = (id: string) => (Object.hasOwn(MODULE_PARTS, id) ? MODULE_PARTS[id] : undefined);
