// Public operations of play: clock, opening and cards, input and camera, and the small summaries of what goes on.
import type { GameClock, GameInput, GameOpening } from '../api';
import { season } from '../clock/season';
import { clockHour, fastDay, hm, hour, nowMs, phase } from '../clock/time';
import { letterDone } from '../day-hundred/letter';
import { drag, wantsDrag } from '../garden/raking';
import { nightType } from '../garden/robot-raking';
import { greets } from '../greetings/meeting';
import { coldEnd } from '../intro/cold-open';
import { finishTutorial } from '../intro/tutorial';
import { rateEntry } from '../passengers/ratings';
import { sceneDone } from '../passengers/scenes';
import { act, actions } from '../player/actions';
import { canGo, swipe } from '../player/camera';
import { carStep, setCarMode } from '../player/car-view';
import { canHint } from '../player/hint-now';
import { hint } from '../player/hints';
import { tap } from '../player/taps';
import { giveHint } from '../player/tips';
import { camStep, camZoom, zoomSteps } from '../player/zoom';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { save } from '../saved-game/save';
import { journal } from '../shared/journal';
import { v20Info } from '../trips/open-places';
import { activityInfo } from '../view/activity';
import { cardData, noteData } from '../view/cards';

/**
 * Gathers what the outside needs during play into three tables: the clock, the opening with its
 * waiting cards, and input with camera and hints. Most entries pass straight on to the function
 * that does the work; the small ones read R or state at the time of the call. Waiting cards form a
 * queue in state.pending, filled by pushPending and emptied by popPending.
 */
export const clockOperations: GameClock = {
  phase,
  hour,
  hm,
  season,
  nowMs,
  clockHour,
  fastDay,
  pause(on) {
    R.paused = on;
  },
  // Before the first pause the field may be unset; !! makes that a plain false.
  paused: () => !!R.paused,
  v20: v20Info,
  nightType,
};

export const openingOperations: GameOpening = {
  isCold: () => !!R.cold,
  skipCold: coldEnd,
  skipCut: coldEnd,
  lookOn: () => !!R.look,
  setupDone() {
    // Stores the day on which the setup ended instead of a mere true.
    state.flags.setup = state.day;
    journal('j.setup', { name: robotName() }, '🤖');
    save();
  },
  // Asks whether the key exists, whatever its value, and isn't misled by inherited names such as
  // toString.
  firstSeen: (id) => Object.hasOwn(state.ft, id),
  // Takes the oldest card. Two kinds have a consequence, which is carried out before saving so
  // that the shortened queue and its result are stored together. An empty queue gives null.
  popPending() {
    const card = state.pending.shift() ?? null;
    if (card?.type === 'intro') finishTutorial();
    if (card?.type === 'letter100') letterDone();
    save();
    return card;
  },
  // Adds at the end, so cards come out in the order they went in. It doesn't save by itself.
  pushPending(card) {
    state.pending.push(card);
  },
};

export const inputOperations: GameInput = {
  tap,
  swipe,
  wantsDrag,
  canGo,
  drag,
  cam: () => R.cam,
  camZoom,
  camStep,
  zoomSteps,
  setCarMode,
  carStep,
  carMode: () => R.carMode,
  dialog: () => R.dialog,
  sceneDone,
  rateEntry,
  hint: () => hint() ?? null,
  actions,
  act,
  giveHint,
  canHint,
  // A hint holds only for the day and phase in its key, such as '4:night'; once either changes the
  // answer is null, though the old hint is still stored.
  hintNow: () => (state.hintd && state.hintd.key === `${state.day}:${phase()}` ? state.hintd.id : null),
  activity: activityInfo,
  tripResult: () => R.tripRes,
  noteData,
  greets,
  cardData,
};
