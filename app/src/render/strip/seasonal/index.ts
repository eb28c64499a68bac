// Brings the strip's small signs of season and weather into the common table: snow on the roofs, sun on the rails, insects.
import { register } from '../../painters';
import { wCritters } from './critters';
import { wRails } from './rails';
import { wSnowCaps } from './snow-caps';

register({ wSnowCaps, wRails, wCritters });
