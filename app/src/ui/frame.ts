// The interface's heartbeat. Every frame runs what must move with the scene; ten times a second the game is asked for everything
// that shows, and only what has changed is written. Each step fails for itself.
import { ftTick } from './cards/first-time';
import { pendingTick } from './cards/pending-tick';
import { sideTick } from './cards/side-card';
import { updateDebug } from './debug/panel';
import { sceneTick } from './dialogue/scene';
import { focusFrame } from './focus';
import { fadeTick } from './kit/effects';
import { game } from './kit/game';
import { dlg, mini, wideOn } from './kit/state';
import { step } from './kit/steps';
import { noticeTick } from './messages/toasts';
import { unsavedTick } from './messages/unsaved';
import { updateActions, updateBanner } from './page/actions';
import { pageColor } from './page/colour';
import { cutSync } from './page/cut';
import { updateHint } from './page/hint';
import { followLang } from './page/language';
import { updateModes } from './page/modes';
import { updateActivity, updateTip, updateTop } from './page/topbar';
import { whatsNewTick } from './panels/news/panel';
import { cap21, photoCapture } from './photos/frames';
import { autostartAsk } from './popups/autostart';
import { makerNote } from './popups/maker-note';
import { weatherCard } from './popups/typhoon-card';
import { radioSync } from './radio/plaque';
import { syncReach } from './sheet/reach';
import { followGame } from './sheet/sheet';
import { stripSync } from './strip/controls';
import { miniCrop } from './strip/crop';
import { updateGlance } from './strip/glance';
import { stripHint } from './strip/status-line';
import { stripMenuFrame } from './strip-menu';

const POLL_SEC = 0.1;
const COLOR_SEC = 0.25;
/** The strip's picture covers the page but for the moment of a new size. */
const COVERED_SEC = 30;
const FOLLOW_SEC = 2;

let pollIn = 0;
let colorIn = 0;
let followIn = FOLLOW_SEC;
let inStrip = false;

/** `seconds` have passed since the last time. */
function poll(seconds: number): void {
  const { state } = game();
  if (!state) return;
  step('language', followLang);
  if (!mini) {
    step('top bar', updateTop, state);
    step('activity', updateActivity, state);
    step('tip of the day', updateTip, state);
  }
  step('hint', updateHint);
  step('actions', updateActions);
  step('modes', updateModes);
  step('reach', syncReach);
  step('banner of the night', updateBanner);
  step('glance', updateGlance, state);
  step('typhoon', weatherCard);
  step('radio', radioSync);
  if (mini) {
    if (!wideOn) step('crop of the strip', miniCrop);
    step('controls of the strip', stripSync);
  }
  step('note of the makers', makerNote, seconds);
  step('start with the system', autostartAsk, seconds);
  step('warning', unsavedTick);
  step('waiting cards', pendingTick, state, seconds);
  // A card that has just opened is read first.
  step('notices', noticeTick);
  // A notice takes room from it.
  if (mini) step('line of the strip', stripHint);
  followIn -= seconds;
  if (followIn <= 0) {
    followIn = FOLLOW_SEC;
    step('open panel', followGame);
  }
  step('debug', updateDebug);
}

export function frame(dt: number): void {
  step('photographs', photoCapture);
  step('remembered moments', cap21);
  step('cut-scene', cutSync);
  step('change of place', fadeTick);
  step('first-time card', ftTick, dt);
  step('side card', sideTick, dt);
  step('news of the version', whatsNewTick);
  step('menu', stripMenuFrame, dt);
  step('focus timer', focusFrame, dt);
  if (mini !== inStrip) {
    // What nobody saw has not been written since.
    inStrip = mini;
    colorIn = pollIn = 0;
  }
  colorIn -= dt;
  if (colorIn <= 0) {
    colorIn = wideOn ? COVERED_SEC : COLOR_SEC;
    step('colour of the page', pageColor);
  }
  if (dlg) step('dialogue', sceneTick, dt);
  pollIn -= dt;
  if (pollIn > 0) return;
  const seconds = POLL_SEC - pollIn;
  pollIn = POLL_SEC;
  poll(seconds);
}
