// What the film paints once and keeps while it runs: ridges, gradients, clouds, the dome. All of it goes when the film ends; a dragged
// window's former sizes go earlier.
import { recent } from '../../art/recent';

const kept = recent<object>(24);

export const keep = <T extends object>(key: string, make: () => T): T => kept.get(key, make) as T;
export const forgetPictures = kept.clear;
