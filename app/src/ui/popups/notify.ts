// Notifications of the system, for what happens while the player isn't looking at the full window: a few a day, and only when the
// player allows them.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { desk } from '../kit/desk';
import { game } from '../kit/game';
import { mini } from '../kit/state';

const DAY = 86_400_000;

/** The strip lies beside other work: there the player doesn't count as looking. */
const looking = () => !mini && !document.hidden && document.hasFocus();

export function notify(_kind: string, title: string, body: string): boolean {
  const shell = desk();
  const { state } = game();
  if (!shell?.notify || !state?.settings.notify || looking()) return false;
  const time = now();
  state.notifLog = state.notifLog.filter((sent) => Math.abs(time - sent) < DAY);
  if (state.notifLog.length >= CONFIG.NOTIFY.perDay) return false;
  state.notifLog.push(time);
  try {
    shell.notify(title, body);
  } catch (error) {
    console.warn('[notify]', error);
  }
  return true;
}
