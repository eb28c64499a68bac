// Brings the walk of the yokai along the strip's platform into the common table.
import { register } from '../../painters';
import { wNightGlow } from './glow';
import { wNightParade } from './parade';

register({ wNightParade, wNightGlow });
