// The generative radio joins the page here, as `QM.Radio`.
import { QM } from '../../core/qm';
import { RADIO } from '../../data/radio';
import { CONF } from './balance';
import { INSTR } from './band';
import { ORDER, PHASE_ST, ST, UNLOCK_HINT } from './music/stations';
import { TITLES, title } from './music/titles';
import { Radio } from './player';

// Puts the radio's tables, its titles and a factory for players on the shared `QM` object as soon
// as the module is imported.
QM.Radio = {
  CONF,
  ST,
  ORDER,
  PHASE_ST,
  TITLES,
  START: RADIO.start,
  UNLOCK_HINT,
  INSTR,
  PHRASERS: ['melody', 'solo', 'sparse', 'pickup'],
  // Each call makes a new player for the engine it is given; none is kept here.
  create: (E) => new Radio(E),
  title,
};
