// Brings the strip's towns into the common table, and answers what the game and the interface ask about their streets.
import { onNewGame } from '../../../core/new-game';
import { offer, register } from '../../painters';
import { forgetStreets, townAhead } from './picture';
import { wTown } from './scene';
import { forgetStalls, stallsAt } from './stalls';
import { districtAt, TWN, townDistricts } from './town';

register({ wTown, townAhead });
offer({ districtAt, townDistricts, stallsAt, _twn: TWN });

onNewGame(() => {
  forgetStreets();
  forgetStalls();
  TWN.T = null;
});
