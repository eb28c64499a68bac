// Brings the strip's weather into the common table.
import { offer, register } from '../../painters';
import { wFog, wRays, wWeather, wWisps } from './air';
import { baked } from './loops';

register({ wWeather, wFog, wRays, wWisps });
// For a look from the console.
offer({ _pfx: baked });
