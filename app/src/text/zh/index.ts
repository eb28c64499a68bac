// Chinese. One file beside this one for each family of keys; each is imported and named here.
import { merge } from '../merge';
import { cards } from './cards';
import { labels } from './labels';
import { locals } from './locals';
import { night } from './night';
import { notices } from './notices';
import { robot } from './robot';

export const zh = merge(cards, labels, locals, night, notices, robot);
