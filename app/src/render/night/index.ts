// Brings the night into the common table: the watch at the station, dreams, wards and their barrier, the yokai's visit, the night ride.
import { register } from '../painters';
import { n20Glow } from './light/glow';
import { v8Post } from './ride/after-scene';
import { v8RideNight } from './ride/ride';
import { v8DrawVisit } from './visit/draw';
import { v8Visiting } from './visit/plan';
import { v8DomeFar, v8StationBack, v8StationGlow, v8StationLayer, v8TallFront } from './wards/frames';
import { n20Train } from './watch/far-train';
import { n20Before, n20Props } from './watch/props';

register({ n20Train, n20Props, n20Before, n20Glow });
register({ v8DomeFar, v8StationBack, v8StationLayer, v8TallFront, v8StationGlow, v8Visiting, v8DrawVisit });
register({ v8Post, v8RideNight });
