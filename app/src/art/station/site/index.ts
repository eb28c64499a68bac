// The building site kit. Its loose props and the spirits' decorations join the same object, cache and palette.
import { clear } from './kit';
import { ref } from './reference';
import { deck, stage } from './stages';

export const s16 = { ref, stage, deck, clear };
