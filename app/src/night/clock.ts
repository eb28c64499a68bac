// The clock on which the song, the notes and the presses meet, in seconds: the sound's own; without sound the page's.
import { QM } from '../core/qm';

export const now = (): number => QM.Audio?.now?.() ?? performance.now() / 1000;
