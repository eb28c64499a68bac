// German. One file beside this one for each family of keys; each is imported and named here.
import { merge } from '../merge';
import { absence } from './absence';
import { activities } from './activities';
import { beginnings } from './beginnings';
import { bestiary } from './bestiary';
import { cards } from './cards';
import { labels } from './labels';
import { locals } from './locals';
import { night } from './night';
import { notices } from './notices';
import { panels } from './panels';
import { places } from './places';
import { reports } from './reports';
import { robot } from './robot';
import { trainAndShop } from './train-and-shop';

export const de = merge(
  absence,
  activities,
  beginnings,
  bestiary,
  cards,
  labels,
  locals,
  night,
  notices,
  panels,
  places,
  reports,
  robot,
  trainAndShop,
);
