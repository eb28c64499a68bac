// Brings the strip's towns into the common table, and answers what the game and the interface ask about their streets.
import { onNewGame } from '../../../core/new-game';

import { forgetStreets } from './picture';
import { forgetStalls } from './stalls';
import { TWN } from './town';

onNewGame(() => {
  forgetStreets();
  forgetStalls();
  TWN.T = null;
});
