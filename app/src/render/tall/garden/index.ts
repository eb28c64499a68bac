// Brings the raked sand garden before the tall station into the common table.
import { register } from '../../painters';
import { ensureGarden, gardenActive, gardenKey } from './layer';

register({ ensureGarden, gardenKey, gardenActive });
