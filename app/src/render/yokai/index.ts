// Offers the drawing of yokai to other rooms.
import { offer } from '../painters';
import { ykDraw } from './draw';

offer({ ykDraw });
