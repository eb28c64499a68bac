// The quiet things at the edge of the eye, and the corner of the platform with the post box, in both layouts.
import { onNewGame } from '../../../core/new-game';
import { offer, register } from '../../painters';
import { F22H } from '../../traces';
import { f22Before, f22Box, f22Station } from './corner';
import { f22Find } from './find';
import { f22Vis } from './in-view';
import { f22Glow } from './lights';

register({ f22Find, f22Before, f22Station, f22Glow });
offer({ f22Vis, f22Box });
onNewGame(() => Object.assign(F22H, { on: false, box: null, bm: null, sm: null }));
