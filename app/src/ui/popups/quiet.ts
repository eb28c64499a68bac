// When the small cards that come by themselves may show: never over something that the player is at.
import { byId } from '../kit/dom';
import { game, inCut } from '../kit/game';
import { dlg, ftOn, mcard, sheet } from '../kit/state';

/** The scene belongs to a night, a cut-scene or the opening. */
export const staged = () => game().isNight() || inCut();

/** The lower edge is taken: a receipt stands there, or a card for a first time. */
export const covered = () => ftOn || !!byId('sideCard')!.classList.contains('show');

export const busy = () => !!sheet || dlg || !!mcard || covered() || staged();
