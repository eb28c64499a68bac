// One voice at a time, in the strip as in the full window. News of the game hears out whoever speaks in the picture, and him while he thinks;
// he holds back his small talk while there is something to read (`letsExplain` in the simulation). Neither waits for ever.
import { steadyNow } from '../../core/chance';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { ftOn } from '../kit/state';

/** So long, at most, news waits for others to finish. */
const HEAR_OUT_MS = 8000;
/** Whoever hasn't asked for so long waits no more. */
const GONE_MS = 1000;

/** Since when news waits for others to finish, and when it last asked. */
let from = 0;
let asked = Number.NEGATIVE_INFINITY;

/** Asked again and again by news that could show but for this: whether it still hears somebody out. */
export function hearsOut(): boolean {
  if (!game().someoneSpeaks()) return false;
  const at = steadyNow();
  if (at - asked > GONE_MS) from = at;
  const waits = at - from < HEAR_OUT_MS;
  asked = waits ? at : Number.NEGATIVE_INFINITY;
  return waits;
}

/** There is something to read. */
export const shows = () =>
  ftOn || !!byId('toasts')?.childElementCount || !!byId('sideCard')?.classList.contains('show');

/** There is, or will be as soon as he has finished. */
export const tells = () => shows() || steadyNow() - asked < GONE_MS;
