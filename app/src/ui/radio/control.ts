// What the sound module's radio says, and the player's wishes to it. The interface keeps no copy of the radio's state: it asks ten
// times a second.
import type { RadioControl, RadioNow, StationRow } from '../../audio/radio-control';
import { QM } from '../../core/qm';
import { forget } from '../kit/changes';
import { textOf } from '../kit/game';
import { tellRadio } from './tell';

export const SIGNATURE = 'radio';

/** The sound module's radio; none while it can't even list and play. */
export function radio(): RadioControl | undefined {
  const control = QM.Audio?.radio;
  return typeof control?.list === 'function' && typeof control.play === 'function' ? control : undefined;
}

/** The station last heard or chosen: what ▶ goes on with. */
let radioLast: string | null = null;

export interface Now {
  /** The player wants the radio on. */
  on: boolean;
  id: string | null;
  station: string;
  track: string;
}

export function stations(): StationRow[] {
  try {
    const list = radio()?.list();
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

export const stationTitle = (id: string, list = stations()): string =>
  textOf(`radio.st.${id}`) ?? list.find((row) => row.id === id)?.title ?? id;

type Answer = Partial<Omit<RadioNow, 'station'>> & { station?: unknown; id?: unknown };

function stationOf({ station, id }: Answer): string | null {
  const named = station || id;
  const plain = named && typeof named === 'object' ? (named as { id?: unknown }).id : named;
  return plain ? String(plain) : null;
}

export function radioNow(): Now | null {
  const control = radio();
  if (!control) return null;
  let answer: Answer = {};
  try {
    answer = control.current() ?? {};
  } catch {
    // Then nothing plays.
  }
  const id = stationOf(answer);
  const on = answer.on ?? !!id;
  if (id) radioLast = id;
  return { on, id, station: id ? answer.stationTitle || stationTitle(id) : '', track: (on && answer.title) || '' };
}

function act(work: (control: RadioControl) => void): void {
  const control = radio();
  if (!control) return;
  try {
    work(control);
  } catch (error) {
    console.warn('[radio]', error);
  }
  // Every control says at once what came of it; the next poll looks again.
  forget(SIGNATURE);
  const now = radioNow();
  if (now) tellRadio(now);
}

export const radioToggle = () => act((control) => (radioNow()?.on ? control.stop() : control.play(radioLast)));

export const radioNext = () =>
  act((control) => {
    control.next();
    if (!radioNow()?.on) control.play(radioLast);
  });

export const radioPlay = (id: string) =>
  act((control) => {
    control.play(id);
    radioLast = id;
  });

export const radioOff = () => act((control) => control.stop());
