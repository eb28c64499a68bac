// What the night lets be heard and seen beside its notes. A part that is missing or fails changes nothing in the night.
import type { SfxId } from '../audio/api';
import { QM } from '../core/qm';
import type { BurstId } from '../render/api';

const reported = new Set<string>();

function quietly(what: string, work: () => void): void {
  try {
    work();
  } catch (error) {
    if (!reported.has(what)) console.warn(`[night] ${what}`, error);
    reported.add(what);
  }
}

export const sound = (id: SfxId, arg?: number): void => quietly('sound', () => QM.Audio?.sfx(id, arg));
export const burst = (kind: BurstId, x: number, y: number): void => quietly('burst', () => QM.FX?.burst(kind, x, y));
export const shake = (strength: number): void => quietly('shake', () => QM.FX?.shake(strength));
export const flash = (colour: string): void => quietly('flash', () => QM.FX?.flash(colour));
export const stopSong = (): void => quietly('stopTrack', () => QM.Audio?.stopTrack());
