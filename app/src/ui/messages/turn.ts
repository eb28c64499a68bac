// One voice at a time, in the strip as in the full window. News of the game hears out whoever speaks in the picture, and him while he thinks;
// he holds back his small talk while there is something to read (`letsExplain` in the simulation). Neither waits for ever. An answer to the
// player waits for nobody: news that shows steps back for it, and is told again unless it has been read.
import { steadyNow } from '../../core/chance';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { ftOn } from '../kit/state';

/** So long, at most, news waits for others to finish. */
const HEAR_OUT_MS = 12_000;
/** After a shorter silence a talk goes on: the next has his say, or he thinks about it. */
const BREATH_MS = 2500;
/** Whoever hasn't asked for so long waits no more. */
const GONE_MS = 1000;

/** Since when news waits for others to finish, and when it last asked. */
let from = 0;
let asked = Number.NEGATIVE_INFINITY;
/** When somebody last spoke. */
let spokeAt = Number.NEGATIVE_INFINITY;

/** Ten times a second. */
export function listen(): void {
  if (game().someoneSpeaks()) spokeAt = steadyNow();
}

/** Asked again and again by news that could show but for this: whether it still hears somebody out. */
export function hearsOut(): boolean {
  const at = steadyNow();
  if (!game().someoneSpeaks() && at - spokeAt > BREATH_MS) return false;
  if (at - asked > GONE_MS) from = at;
  const waits = at - from < HEAR_OUT_MS;
  asked = waits ? at : Number.NEGATIVE_INFINITY;
  return waits;
}

/** News that shows: since when, for how long, and whether nobody has spoken since. */
export interface ShownNews {
  from: number;
  ms: number;
  silent?: boolean;
}

/** Asked in every tick: whether somebody has only now begun to speak beside it. */
export function interrupted(shown: ShownNews): boolean {
  const speaks = game().someoneSpeaks();
  const begins = speaks && !!shown.silent;
  shown.silent = !speaks;
  return begins;
}

/** Whoever has looked for half its time has seen what it is about. */
export const halfRead = ({ from, ms }: ShownNews) => steadyNow() - from >= ms / 2;

/** There is something to read. */
export const shows = () =>
  ftOn || !!byId('toasts')?.childElementCount || !!byId('sideCard')?.classList.contains('show');

/** There is, or will be as soon as he has finished. */
export const tells = () => shows() || steadyNow() - asked < GONE_MS;
