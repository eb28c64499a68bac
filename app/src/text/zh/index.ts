// Chinese. One file beside this one for each family of keys; each is imported and named here.
import { merge } from '../merge';

export const zh = merge();
