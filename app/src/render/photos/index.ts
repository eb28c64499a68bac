// Brings photos to the renderer's interface: the robot's polaroid and the player's picture, in either layout.
import { offer, register } from '../painters';
import { photoOf } from './again';
import { photo, shot } from './layouts';
import { shutter } from './shutter';

offer({ photo, photoOf, shot });
register({ shutter });
