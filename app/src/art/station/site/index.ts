// The building site kit. The spirits' decorations join the same object, cache and palette.
import { clear } from './kit';
import { nobori, ribbon } from './opening';
import { pile } from './piles';
import { ref } from './reference';
import { deck, stage } from './stages';
import { cart, dust, held, horse } from './tools';

export const s16 = { ref, stage, deck, clear, pile, cart, horse, dust, held, nobori, ribbon };
