// Brings the tall home station into the common table.
import { register } from '../../painters';
import { ensureStation } from './layer';
import { tallLife } from './life';
import { buildStation } from './picture';
import { tallVillage } from './village';

register({ ensureStation, buildStation, tallVillage, tallLife });
