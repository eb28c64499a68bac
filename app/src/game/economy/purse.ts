// How many of his coins the robot may spend: a little always stays in the purse, and the station's next building goes first.
import { purse, stReserve } from '../buildings/choice';

/** Coins for the train and for things. */
export const spendable = () => Math.max(0, purse() - stReserve());
