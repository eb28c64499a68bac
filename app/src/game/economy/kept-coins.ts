// The coins that building and shopping leave in the purse.
import { CONFIG } from '../../core/config';
import { v20H } from '../clock/play-hours';

const { keepCoins, keepFromH } = CONFIG.PURSE;
/** In the first hours of play, and what prices may take even later. */
export const SMALL_CHANGE = 10;

/** How many coins stay in the purse. */
export const keep21 = () => (v20H() >= keepFromH ? keepCoins : SMALL_CHANGE);
