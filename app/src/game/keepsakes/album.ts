// The album of things brought home, page by page, and how far its collections are.
import type { ById } from '../../core/records/state';
import { type StampId, V11 } from '../../data/album';
import { own } from '../../data/lookup';
import { state } from '../records';

export interface KeepsakeAlbum {
  /** `d`: the day of the first one, 0 without it. */
  stamps: { id: StampId; icon: string; d: number; s: ById<number | undefined> }[];
  ekiben: { id: string; icon: string; town: string | null; season: string | null; region: string | null; d: number }[];
  /** Autographs of famous passengers follow the towns. */
  cards: { id: string; d: number; famous?: string }[];
  souv: string[];
  finds: string[];
  decor: string[];
  seasons: readonly string[];
}

/** All pages of the album. */
export function v11Album(): KeepsakeAlbum {
  const { stamps, ekiben, cards, auto, souv, finds, decor } = state.v11;
  return {
    stamps: V11.STAMPS.map((id) => {
      const stamp = own(stamps, id);
      return { id, icon: V11.STAMP_ICON[id], d: stamp?.d ?? 0, s: stamp?.s ?? {} };
    }),
    ekiben: V11.EKIBEN.map(({ id, icon, town = null, season = null, region = null }) => {
      return { id, icon, town, season, region, d: own(ekiben, id) ?? 0 };
    }),
    cards: [
      ...V11.TOWNS.map((id) => ({ id, d: own(cards, id) ?? 0 })),
      ...Object.entries(auto).map(([famous, d]) => ({ id: `famous:${famous}`, famous, d })),
    ],
    souv: Object.keys(souv),
    finds: Object.keys(finds),
    decor: Object.keys(decor),
    seasons: V11.SEASONS,
  };
}

/** Asked every few seconds for each that is still open. */
const PROGRESS = new Map<string, () => number>([
  ['stamp_book', () => Object.keys(state.v11.stamps).length],
  [
    'stamp_seasons',
    () => Object.values(state.v11.stamps).reduce((most, { s }) => Math.max(most, Object.keys(s).length), 0),
  ],
  ['ekiben_book', () => V11.EKIBEN.filter(({ id, town }) => town && own(state.v11.ekiben, id) !== undefined).length],
  ['postcard_book', () => V11.TOWNS.filter((id) => own(state.v11.cards, id) !== undefined).length],
  ['rare_five', () => Object.keys(state.v11.rare.seen).length],
  ['saved_100', () => (state.v11.d100 ? 1 : 0)],
  ['new_lines', () => (state.v11.ch2?.st === 'done' ? 1 : 0)],
]);

/** How far an achievement of the album is. */
export const v11Ach = (id: string): number => PROGRESS.get(id)?.() ?? 0;
