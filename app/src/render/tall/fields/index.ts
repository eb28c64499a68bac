// Brings the terraced fields of the full window into the common table.
import { register } from '../../painters';
import { fieldsCritters } from './dragonflies';
import { ensureFields } from './layer';
import { drawWater } from './water';

register({ ensureFields, drawWater, fieldsCritters });
