// Brings keepsakes to the renderer's interface: station stamps, postcards and station lunch boxes.
import { offer } from '../painters';
import { SOUV_IDS } from './ids';
import { ekiben } from './lunch/box';
import { EKIBEN_IDS } from './lunch/recipes';
import { postcard } from './postcards/card';
import { stamp } from './stamps/stamp';

offer({ SOUV_IDS, EKIBEN_IDS, ekiben, postcard, stamp });
