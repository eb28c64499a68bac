// The developer's console object, `QM.Game.debug`: operations that put the game into a wished situation at once, and what
// they share. Each topic's file adds its own; ordinary play uses none of them.
import { QM } from '../../core/qm';
import { advance } from '../clock/advance';
import { skipTutorial } from '../intro/tutorial';
import { endRunningNight } from '../night/break-off';
import { clearLiveStation } from '../passengers/platform';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { ui } from '../shared/calls';
import { silently } from '../shared/silently';

// biome-ignore lint/suspicious/noExplicitAny: a console takes what a developer types
type Tool = (...args: any[]) => any;
/** Operations by name, and the record of what runs. */
export type Console = Record<string, Tool> & { readonly R?: typeof R };

export const tools: Console = {};
Object.defineProperty(tools, 'R', { get: () => R, enumerable: true });

export function addTools(more: Record<string, Tool>): void {
  Object.assign(tools, more);
}

/** Operations that change the saved game: it is saved after each. */
export function addChanges(more: Record<string, Tool>): void {
  for (const [name, change] of Object.entries(more))
    tools[name] = (...args) => {
      const result = change(...args);
      save();
      return result;
    };
}

/** Past the tutorial. */
export function stage(): void {
  if (!state.tut.done) skipTutorial();
}

/** Past the first days too: the train is out of its vines, and nothing is held back for a newcomer. */
export function settled(): void {
  stage();
  state.ob.step = 'done';
  state.train.vines = 0;
}

/** Out of whatever the robot is doing, before he is put somewhere else. */
export function leave(): void {
  R.carMode = false;
  silently(endRunningNight);
  state.act = null;
}

/** Moves the clock as an absence would: every rule runs, nothing is shown. */
export function shiftHours(hours: number): void {
  silently(() => {
    advance(hours * 60);
    clearLiveStation();
  });
  R.snapSky = true;
  save();
}

addTools({
  shiftHours,
  skipTutorial: () => skipTutorial(),
  shots: () => ui('shots'),
  /** A new game: nothing is saved any more until the page has loaded again. */
  reset() {
    R.resetting = true;
    QM.Save?.clear();
    globalThis.location?.reload();
  },
});
