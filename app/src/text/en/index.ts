// English: the master set, every key of the game is here. One file beside this one for each family of keys; each is imported and named here.
import { merge } from '../merge';

export const en = merge();
