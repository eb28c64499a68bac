// What the page is about at the moment, as classes that the style sheets read: the night, the train's cars, where one can look,
// a landmark that is being looked at.
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { dlg, sheet } from '../kit/state';

const flags = new Map<string, boolean>();
/** Sets a class only when it changes, and says so: reading it back from the page each time costs more than the comparison. */
function flag(node: Element | null, cls: string, on: boolean): boolean {
  const key = `${node?.id}.${cls}`;
  if (flags.get(key) === on) return false;
  flags.set(key, on);
  node?.classList.toggle(cls, on);
  return true;
}

/** What opens a panel of the full window. */
const OPENERS = '#nav > :not(#nav-train), #btnTip, #btnSettings';

/** During a talk no panel opens, and their buttons look like it. */
function switchOff(): void {
  if (!flag(byId('ui'), 'talks', dlg)) return;
  for (const button of document.querySelectorAll(OPENERS)) button.ariaDisabled = dlg ? 'true' : null;
}

export function updateModes(): void {
  const { canGo, isNight, carMode, R, state } = game();
  const car = carMode();
  flag(byId('arrowL'), 'off', !canGo(-1));
  flag(byId('arrowR'), 'off', !canGo(1));
  flag(byId('ui'), 'night', isNight());
  const train = byId('nav-train');
  if (flag(train, 'in-cars', car && !sheet) && train) train.ariaPressed = String(car && !sheet);
  switchOff();
  flag(document.body, 'car-on', car && !sheet && !dlg);
  flag(document.body, 'sight-on', R.scene === 'town' && state?.act?.walk?.spot === 'landmark');
}
