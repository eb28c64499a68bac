// The quiet things at the edge of the eye, and the corner of the platform with the post box, in both layouts.
import { onNewGame } from '../../../core/new-game';

import { F22H } from '../../traces';

onNewGame(() => Object.assign(F22H, { on: false, box: null, bm: null, sm: null }));
