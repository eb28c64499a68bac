// The radio waves that are open. A new game hears three; the others open one at a time, as the robot's life goes on. A wave that
// belongs to a place waits for it; what opens a wave without having one of its own borrows that of a place still far away.
import { rnd } from '../../core/chance';
import { QM } from '../../core/qm';
import { own } from '../../data/lookup';
import { RADIO } from '../../data/radio';
import { referToWave } from '../../text/references';
import { state } from '../records';
import { robotHere } from '../robot/body/presence';
import { v12Push } from '../robot/thoughts/express';
import { ask, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { townOpen } from '../trips/open-places';

type Table = Record<string, string | null>;

/** Known from the tables alone, for a page without a radio. */
const WRITTEN = [...RADIO.start, ...RADIO.old, ...Object.values(RADIO.towns), ...Object.values(RADIO.events)];
const FROM_TABLES = [...new Set(WRITTEN.filter((id) => id !== null))];

/** The player's own music is no wave. */
export function radioAll(): string[] {
  const rows = QM.Audio?.radio?.list({ all: true }).filter(({ my }) => !my) ?? [];
  return rows.length ? rows.map(({ id }) => id) : order();
}
const order = (): string[] => [...(QM.Radio?.ORDER ?? FROM_TABLES)];

/** The live list. Empty, it gets the waves of the first day. */
export function radioOn(): string[] {
  const { radio } = state.v13;
  if (radio.on?.length) return radio.on;
  const all = radioAll();
  const start: readonly string[] = QM.Radio?.START ?? RADIO.start;
  const first = [...new Set([...start.filter((id) => all.includes(id)), ...all])];
  radio.on = first.slice(0, 3);
  return radio.on;
}

/** A game from before the waves had to be won keeps those it had. */
export function keepOlderWaves(): void {
  const { radio } = state.v13;
  if (radio.on?.length) return;
  const all = radioAll();
  radio.on = RADIO.old.filter((id) => all.includes(id));
}

/** The save decides what the radio plays from. */
export const radioSync = () => void ask('radio waves', () => QM.Audio?.radio?.setUnlocked([...radioOn()]));

/** Which wave fits which place and event: the tables, and the radio's own hints over them. */
function radioPrefs(): { towns: Table; events: Table } {
  const towns: Table = { ...(RADIO.towns as Table) };
  const events: Table = { ...RADIO.events };
  for (const [wave, from] of Object.entries(QM.Radio?.UNLOCK_HINT ?? {})) {
    if (from.startsWith('part:')) events.antenna = wave;
    else towns[from] = wave;
  }
  return { towns, events };
}

function choose(trigger: string, wish?: string): string | undefined {
  const { towns, events } = radioPrefs();
  const on = radioOn();
  const { got } = state.v13.radio;
  const reserved = new Set<string>();
  const lendable = new Set<string>();
  for (const [town, wave] of Object.entries(towns)) {
    if (!wave || own(got, `town:${town}`)) continue;
    reserved.add(wave);
    if (!townOpen(town)) lendable.add(wave);
  }
  for (const [event, wave] of Object.entries(events)) if (wave && !own(got, event)) reserved.add(wave);

  const [kind, place] = trigger.split(':');
  const its = wish ?? (kind === 'town' ? own(towns, place) : own(events, trigger));
  if (its && !on.includes(its) && radioAll().includes(its)) return its;
  const closed = order().filter((id) => !on.includes(id));
  return closed.find((id) => !reserved.has(id)) ?? closed.find((id) => lendable.has(id));
}

/** What opens a wave does so once in a game. Returns the wave that it opened. */
export function radioUnlock(trigger: string, wish?: string): string | null {
  const { got } = state.v13.radio;
  if (own(got, trigger)) return null;
  got[trigger] = state.day;
  const id = choose(trigger, wish);
  if (!id) return null;
  radioOn().push(id);
  radioSync();
  const st = referToWave(id);
  const [kind, town] = trigger.split(':');
  const why = K(town ? `town.${town}` : `v13.rwhy.${kind.replace(/^dbg\d+$/, 'dbg')}`);
  journal('j13.radio', { st, why }, '📻', 'radio', { id, trig: trigger });
  toast('v13.toast.radio', { st }, '📻');
  if (robotHere() && rnd() < 0.5) v12Push('fav', 'dance', null, 1);
  return id;
}

/** The first visit to some places opens a wave. */
export function radioTown(id: string): void {
  if (Object.hasOwn(radioPrefs().towns, id)) radioUnlock(`town:${id}`);
}

const WIDE_EARS = new Set(['dish', 'double']);

export function radioDay(): void {
  if (WIDE_EARS.has(state.robot.parts?.antenna ?? '')) radioUnlock('antenna');
  if (state.stats.nights) radioUnlock('night');
  if (state.v11.d100) radioUnlock('day100');
}
