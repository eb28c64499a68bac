// The player's wishes for the radio. They are stored apart from the save, so that the radio starts as he left it.
import { QM } from '../core/qm';
import type { WaveId } from '../data/radio';

const RADIO_KEY = 'quenmoor.radio';
/** The station of the player's own music. */
export const MY = 'my';
export type StationId = WaveId | typeof MY;

interface RadioWishes {
  on: boolean;
  station: StationId | null;
  /** Changes station by the time of day and after a while. */
  auto: boolean;
  /** None: not told yet. */
  unlocked: WaveId[] | null;
}

function stored(): RadioWishes {
  let from: Partial<RadioWishes> | null = null;
  try {
    from = JSON.parse(localStorage.getItem(RADIO_KEY) ?? 'null');
  } catch {
    // Unreadable or not allowed: as on the first day.
  }
  return {
    on: from?.on !== false,
    station: (typeof from?.station === 'string' && from.station) || null,
    auto: from?.auto !== false,
    unlocked: Array.isArray(from?.unlocked) ? [...from.unlocked] : null,
  };
}

export const radioWant = stored();

export function saveRadio(): void {
  const { on, station, auto, unlocked } = radioWant;
  try {
    localStorage.setItem(RADIO_KEY, JSON.stringify({ on, station, auto, unlocked }));
  } catch {
    // Then the choice lasts as long as the page.
  }
}

/** The open stations in the radio's order; those of the start are always open. */
export function radioUnl(): WaveId[] {
  const radio = QM.Radio;
  if (!radio) return radioWant.unlocked ?? [];
  const open = new Set([...(radioWant.unlocked ?? []), ...radio.START]);
  radioWant.unlocked = radio.ORDER.filter((id) => open.has(id));
  return radioWant.unlocked;
}

export const isStation = (id: unknown): id is WaveId => typeof id === 'string' && Object.hasOwn(QM.Radio?.ST ?? {}, id);
