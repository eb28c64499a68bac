// Brings the strip's weather into the common table.
import { QM } from '../../../core/qm';
import { register } from '../../painters';
import { wFog, wRays, wWeather, wWisps } from './air';
import { baked } from './loops';

register({ wWeather, wFog, wRays, wWisps });
// For a look from the console.
if (QM.Render) Object.defineProperty(QM.Render, '_pfx', { value: baked });
