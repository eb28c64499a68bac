// Brings the night into the common table: the watch at the station, dreams, wards and their barrier, the yokai's visit, the night ride.
import { register } from '../painters';
import { n20Glow } from './light/glow';
import { n20Train } from './watch/far-train';
import { n20Before, n20Props } from './watch/props';

register({ n20Train, n20Props, n20Before, n20Glow });
