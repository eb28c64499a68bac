// How the timer makes itself heard: a toast, the station's bell and horn, and a desktop notice for who looks elsewhere.
import { QM } from '../../core/qm';
import type { TextKey } from '../../text/api';
import { sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { sheet } from '../kit/state';
import { toast } from '../messages/toasts';
import { openFull } from '../sheet/sheet';
import { focusState } from './record';

export const PANEL = 'focus';
const TOAST_MS = 6000;

/** What fills a text; a function gives its words in the language of the moment. */
export type Values = Record<string, string | number | (() => string)>;

function textWith(key: TextKey, values: Values = {}): string {
  const told = Object.entries(values).map(([name, value]) => [name, typeof value === 'function' ? value() : value]);
  return t(key, { name: game().robotName(), ...Object.fromEntries(told) });
}

export function openFocus(): void {
  if (sheet !== PANEL) openFull(PANEL);
}

export const say = (key: TextKey, icon: string, values?: Values) =>
  toast(() => textWith(key, values), icon, openFocus, TOAST_MS);

/** Bell and horn, where the player wants them. */
export function ring(signal: 'bell' | 'hornSoft'): void {
  if (focusState().set.sound) sfx(signal);
}

export const away = () => document.hidden || !document.hasFocus() || !!QM.Main?.hidden();

/** The player asked for these by starting the timer: no daily limit holds for them. */
export function notice(title: TextKey, body: TextKey, values?: Values): void {
  if (!focusState().set.notify || !away()) return;
  try {
    globalThis.QMDesk?.notify?.(`⏱ ${textWith(title, values)}`, textWith(body, values));
  } catch {
    // The toast tells the same.
  }
}
