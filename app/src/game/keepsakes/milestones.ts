// Every third stamp, lunch box and postcard is a small event, and so is the last one.
import { V11 } from '../../data/album';
import { state } from '../records';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { type KeepsakeAlbum, v11Album } from './album';

const STEP = 3;

type CollectionId = 'stamps' | 'ekiben' | 'cards';
interface Collection {
  /** Its page in the album. */
  tab: string;
  max: number;
  entries(album: KeepsakeAlbum): readonly { id: string; d: number }[];
}

export const COLLECTIONS: Record<CollectionId, Collection> = {
  stamps: { tab: 'stamps', max: V11.STAMPS.length, entries: (album) => album.stamps },
  ekiben: { tab: 'eki', max: V11.EKIBEN.length, entries: (album) => album.ekiben },
  cards: { tab: 'cards', max: V11.TOWNS.length, entries: (album) => album.cards.filter(({ famous }) => !famous) },
};

/** Announces the first collection that has come further; the others wait for the next town. */
export function v12Mile(): CollectionId | null {
  const { mile } = state.v12;
  const album = v11Album();
  for (const [id, { tab, max, entries }] of Object.entries(COLLECTIONS) as [CollectionId, Collection][]) {
    const got = entries(album).filter(({ d }) => d).length;
    const n = got >= max ? max : got - (got % STEP);
    if (n < STEP || n <= (mile[id] ?? 0)) continue;
    mile[id] = n;
    journal('j12.mile', { what: K(`v12.col.${id}`), n, max }, '🏅', 'collection', { col: id, n });
    const t = () => T('v12.mile.t', { what: T(`v12.col.${id}`) });
    if (live()) ui('sideCard', { kind: 'v11', ic: '🏅', t, s: `${n}/${max}`, sec: 12, open: `album:${tab}` });
    return id;
  }
  return null;
}
