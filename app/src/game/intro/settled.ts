// Whether the reasons to come back are there yet: departure board, notes, gifts, keepsakes, rare events, day one hundred.
import { state } from '../records';

/** From the second day on, or once the first steps are done. */
export const v11On = (): boolean => state.tut.done && !!state.station && (state.ob.step === 'done' || state.day > 1);
