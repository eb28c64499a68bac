// The director of moments: what the rest of the simulation calls of him.
import { provide } from '../hooks';
import { d20Update } from './director';
import { d20GuestMeet } from './guest';
import { d20Beat, d20Beats, d20RidePlan } from './ride-beats';
import { d20Town } from './town-scenes';

provide({ d20Update, d20GuestMeet, d20RidePlan, d20Beats, d20Beat, d20Town });
