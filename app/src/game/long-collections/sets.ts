// Six long collections, each of many hours. A complete one puts its reward at the station.
import type { FindsState } from '../../core/records/state';
import { V11 } from '../../data/album';
import { NOTES } from '../../data/finds';
import { POST } from '../../data/letters';
import { COLL, type LongCollectionId } from '../../data/long-collections';
import { isKey, keys, own } from '../../data/lookup';
import { V16Y } from '../../data/tame-yokai';
import { SEASONS } from '../clock/game-year';
import { f22Log, f22On, f22S } from '../finds/record';
import { state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { HOME_STAMP } from '../trips/places';

type Progress = readonly [have: number, need: number];

/**
 * The ids that count are worked out once, when the module loads. Lunch boxes without a town, the
 * home stamp and letters from v: senders are left out, so having them neither helps nor is needed.
 */
const IDS = {
  ekiben: V11.EKIBEN.filter(({ town }) => town).map(({ id }) => id),
  stamps: V11.STAMPS.filter((id) => id !== HOME_STAMP),
  notes: NOTES.FINDS.map(({ id }) => id),
  letters: POST.LETTERS.filter(({ s }) => !s.startsWith('v:')).map(({ id }) => id),
  seasons: SEASONS,
  friends: V16Y.KINDS,
} satisfies Record<LongCollectionId, readonly string[]>;

/**
 * Functions, because the records must be looked up at the moment of counting. Their values differ
 * in kind, and counting needs just their keys.
 */
const RECORDS: Record<LongCollectionId, (v: FindsState) => object> = {
  ekiben: () => state.v11.ekiben,
  stamps: () => state.v11.stamps,
  notes: (v) => v.seen,
  letters: (v) => v.letters,
  seasons: (v) => v.seasons,
  friends: (v) => v.tamed,
};

/** How many pieces of a long collection he has, and how many there are. */
export function f22Prog(id: string): Progress {
  // The need is 1 and not 0, so an unknown id can never look complete.
  if (!isKey(COLL, id)) return [0, 1];
  const record = RECORDS[id](f22S());
  let have = 0;
  // Going through the ids of the set, not through the record, leaves out entries that do not
  // belong. Being present is enough: a stored 0 would count too.
  for (const one of IDS[id]) if (own(record, one) !== undefined) have++;
  // An empty set would give 0 of 1 and so stay incomplete.
  return [have, IDS[id].length || 1];
}

function complete(id: LongCollectionId): void {
  const { icon, reward } = COLL[id];
  // The day is also the mark that f22CollCheck tests, which keeps the journal entry and the toast
  // from coming twice.
  f22S().coll[id] = state.day;
  const [coll, thing] = [`c22.${id}`, `c22.r.${reward}`];
  journal('j22.coll', { name: robotName(), coll: K(coll), reward: K(thing) }, icon, 'coll22', { id });
  toast('f22.toast.coll', { coll: K(coll), reward: K(thing) }, icon);
  kick(0.1);
  f22Log('coll', id);
}

/** Completes what is full. */
export function f22CollCheck(): void {
  // f22LetterGot calls this before checkAch, so a letter that fills a set can earn its award in
  // the same step.
  if (!f22On()) return;
  const { coll } = f22S();
  for (const id of keys(COLL)) {
    if (coll[id]) continue;
    const [have, need] = f22Prog(id);
    if (have >= need) complete(id);
  }
}

/** Progress of the collections' achievements. */
export function f22Ach(id: string): number | null {
  // For c22_notes this leaves notes. An id without the prefix comes through unchanged, so a bare
  // notes would pass as a collection if the prefix were not tested as well. Null means that the id
  // is not one of these; 0 means not yet complete.
  const set = id.replace('c22_', '');
  if (!id.startsWith('c22_') || !isKey(COLL, set)) return null;
  return state.f22?.coll?.[set] ? 1 : 0;
}
