// Gives every note its yokai: who walks on it and how it behaves, who leads the night, the boss who takes over the end, and gold.
import type { NoteClass } from '../../core/records/view-night';
import type { BossId } from '../api';
import { B } from '../balance';
import type { Lane } from '../track';
import { type Draw, pickYokai, yokaiRow, yokaiRows } from './chance';
import type { ChartedNote } from './copy';
import { canJumpTo } from './playable';

type Column = 'tanuki' | 'warashi' | 'kodama';

const COLUMN: Partial<Record<string, Column>> = {
  tanuki: 'tanuki',
  shifty: 'tanuki',
  boss: 'tanuki',
  warashi: 'warashi',
  shy: 'warashi',
};
const CLASS: Readonly<Record<Column, NoteClass>> = { tanuki: 'shifty', warashi: 'shy', kodama: 'kind' };
const FIRST: readonly string[] = ['tanuki', 'warashi', 'kodama'];
const LEAD_SHARE = 0.4;
const NOISY_SHARE = 0.12;
const NOISY_NIGHT_SHARE = 0.35;
/** The boss comes in the last part of the song, on every third note, at most so often. */
const BOSS_FROM = 0.72;
const BOSS_EVERY = 3;
const BOSS_NOTES = 8;

interface Guests {
  pool?: readonly string[] | null;
  lead?: string | null;
  nightType: string;
  assist: boolean;
}

/** Holds and doubles bring yokai of their own, whoever else is invited. */
function anyOf(cls: string, draw: Draw): string {
  const ids = Object.keys(yokaiRows()).filter((id) => yokaiRow(id)?.cls === cls);
  return ids.length ? ids[Math.floor(draw() * ids.length)] : 'kodama';
}

export function dress(notes: readonly ChartedNote[], guests: Guests, draw: Draw): void {
  const invited = guests.pool?.length ? guests.pool : FIRST;
  const pool = invited.filter((id) => yokaiRow(id) || FIRST.includes(id));
  const noisy = pool.filter((id) => yokaiRow(id)?.cls === 'noisy');
  const noisyShare = guests.nightType === 'noisy' ? NOISY_NIGHT_SHARE : NOISY_SHARE;
  const lead = guests.lead && yokaiRow(guests.lead) ? guests.lead : null;

  const fitting = (column: Column) =>
    pool.filter((id) => {
      const row = yokaiRow(id);
      return row ? row.chart === column && row.cls === CLASS[column] : id === column;
    });
  const candidates = { tanuki: fitting('tanuki'), warashi: fitting('warashi'), kodama: fitting('kodama') };
  const makeNoisy = (note: ChartedNote) => {
    note.cls = 'noisy';
    note.type = pickYokai(noisy, draw);
  };

  for (const note of notes) {
    if (note.kind !== 'tap') {
      note.cls = note.kind === 'hold' ? 'heavy' : 'flyer';
      note.type = anyOf(note.cls, draw);
      continue;
    }
    if (note.chart === 'noisy' && noisy.length) {
      makeNoisy(note);
      continue;
    }
    let column = COLUMN[note.chart] ?? 'kodama';
    if (guests.assist && column === 'warashi') column = 'kodama';
    note.cls = CLASS[column];
    if (note.cls === 'kind' && noisy.length && draw() < noisyShare) {
      makeNoisy(note);
      continue;
    }
    const able = candidates[column];
    if (lead && able.includes(lead) && draw() < LEAD_SHARE) note.type = lead;
    else note.type = able.length ? pickYokai(able, draw) : column;
  }
}

/** The tengu jumps to another lane if one is free, the oni stays in his and beats his drum. */
export function bossTakesOver(notes: readonly ChartedNote[], boss: BossId, draw: Draw): void {
  const from = BOSS_FROM * (notes[notes.length - 1]?.t ?? 0);
  const end = notes.filter(({ t, kind }) => t > from && (boss === 'oni' || kind === 'tap'));
  for (const note of end.filter((_, i) => i % BOSS_EVERY === 0).slice(0, BOSS_NOTES)) {
    note.cls = 'boss';
    note.type = boss;
    if (boss === 'oni') note.to = undefined;
    else if (note.to === undefined || note.to === note.lane) {
      const others = [(note.lane + 1) % 3, (note.lane + 2) % 3] as Lane[];
      const lanes = others.filter((lane) => canJumpTo(lane, note, notes));
      note.to = lanes[Math.floor(draw() * lanes.length)];
    }
  }
}

const GOLD_A_STONE = 0.08;

/** Golden ones are spread evenly over the kind yokai. */
export function gild(notes: readonly ChartedNote[], nightType: string, stones: number, draw: Draw): void {
  const wanted = nightType === 'rare' ? B.rareGold : draw() < Math.min(0.5, GOLD_A_STONE * stones) ? 1 : 0;
  const kind = notes.filter(({ cls }) => cls === 'kind');
  for (let g = 0; g < wanted && kind.length; g++) {
    kind[Math.floor((kind.length * (g + 1)) / (wanted + 1))].gold = true;
  }
}
