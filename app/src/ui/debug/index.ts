// The developer's panel in the full window: buttons for the console object's operations and one line of figures. It exists only on
// pages opened with the debug switch; the game adds its own buttons for building sites and yokai (game/debug/page-buttons.ts).
import { debugAsked } from '../../core/debug-switch';
import { stationButtons } from './station-buttons';

export { buildDebug } from './panel';

// The station's buttons look for the panel by themselves, since it is built only once the game has loaded.
if (debugAsked()) setTimeout(stationButtons, 300);
