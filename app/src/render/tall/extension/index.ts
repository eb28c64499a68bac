// The full window's surroundings: the interface lays out the box, every tall frame fills it.
import { offer, register } from '../../painters';
import { tallBox, tallFill } from './box';
import { tallExt } from './surroundings';

register({ tallExt, tallFill });
offer({ tallBox });
