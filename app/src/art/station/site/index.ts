// The building site kit, and what tame yokai make, live in and carry, in the same cache and palette.
import { decor } from './decor';
import { clear } from './kit';
import { nobori, ribbon } from './opening';
import { pile } from './piles';
import { measure, ref } from './reference';
import { shelter, yprop } from './spirits';
import { deck, stage } from './stages';
import { cart, dust, held, horse } from './tools';

/** All that stands, lies and moves at a building site, and the tame yokai's things. */
export const s16 = {
  ref,
  measure,
  stage,
  deck,
  clear,
  pile,
  cart,
  horse,
  dust,
  held,
  nobori,
  ribbon,
  decor,
  shelter,
  yprop,
};
