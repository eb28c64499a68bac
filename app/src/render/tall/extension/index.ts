// The full window's surroundings: the interface lays out the box, every tall frame fills it.
import { QM } from '../../../core/qm';
import { register } from '../../painters';
import { tallBox, tallFill } from './box';
import { tallExt } from './surroundings';

register({ tallExt, tallFill });
if (QM.Render) Object.assign(QM.Render, { tallBox });
