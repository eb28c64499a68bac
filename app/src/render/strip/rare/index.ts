// Rare events in the strip: the merchant and what he leaves behind, the double rainbow, the golden fox-fire, the famous passenger's glint.
// The shower of shooting stars belongs to the weather, the famous passenger himself to the train.
import { register } from '../../painters';
import { wRareGlow } from './glow';
import { wRareStation } from './merchant';
import { wRareDecor } from './pieces';
import { wRainbow } from './rainbow';
import { rareSync } from './state';

register({ rareSync, wRareStation, wRareDecor, wRainbow, wRareGlow });
