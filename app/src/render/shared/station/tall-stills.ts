// The still pictures of home in the full window. They are painted in tall/static.ts; what passes before the sky asks
// them where it is.
import { Surface } from '../../../art/surface';
import type { CachedLayer } from '../../light/still-layers';
import { TALL_H, TALL_W } from '../../surface';

interface Still extends CachedLayer {
  key: string;
}
const still = (): Still => ({ c: new Surface(TALL_W, TALL_H), t: null, tk: '', key: '' });
export const station = still();
export const fields = still();

/** The still picture of a scene of home, in daylight: where it is empty one sees hills and sky. */
export const stillOf = (scene: string): Surface => (scene === 'fields' ? fields.c : station.c);
