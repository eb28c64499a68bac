// The clock on which songs, notes and the player's presses meet, in seconds: the sound's own; without sound the page's.
import { QM } from './qm';

export const soundTime = (): number => QM.Audio?.now() ?? performance.now() / 1000;
