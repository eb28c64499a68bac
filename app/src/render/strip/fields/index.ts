// Brings the strip's terraced fields into the common table.
import { register } from '../../painters';
import { wFields } from './scene';

register({ wFields });
