// Six stories of people whom the robot meets again over weeks: where each of the five episodes happens, the two ways he
// may act in it, how it ends, and the keepsake that stays at the station. The scenes' words are in the text tables.
import type { CityId, SettlementId, TasteId } from './ids';
import { keys } from './lookup';
import type { Look } from './passenger-looks';
import { look } from './settlements';
import { table } from './table';

type Place = 'station' | 'ride' | CityId | SettlementId;
export interface Episode {
  at: Place;
  c: [TasteId, TasteId];
  /** Where it happens while that town is not open. */
  or?: Place;
}
export interface Arc {
  icon: string;
  look: Look;
  /** After the first visit to a town, or from a game day on. */
  start: { town: CityId | SettlementId; day?: undefined } | { day: number; town?: undefined };
  end: 'photo' | 'letter' | 'gift' | 'move';
  eps: [Episode, Episode, Episode, Episode, Episode];
}

const ep = (at: Place, first: TasteId, second: TasteId, or?: Place): Episode =>
  or ? { at, c: [first, second], or } : { at, c: [first, second] };

/** When several are due at one place, the first in this order plays. */
export const ARCS = table<Arc>()({
  aoi: {
    icon: '🎒',
    look: look('teen', 'ponytail', 'school', '#2a3a6a', 'bag'),
    start: { town: 'kyoto' },
    end: 'photo',
    eps: [
      ep('kyoto', 'kind', 'calm'),
      ep('ride', 'brave', 'kind'),
      ep('uji', 'calm', 'kind', 'kyoto'),
      ep('kyoto', 'brave', 'calm'),
      ep('station', 'kind', 'strict'),
    ],
  },
  genzo: {
    icon: '✉️',
    look: look('elder', 'gray', 'hanten', '#3a4a5a', 'cane'),
    start: { town: 'ine' },
    end: 'letter',
    eps: [
      ep('ine', 'calm', 'kind'),
      ep('station', 'kind', 'strict'),
      ep('osaka', 'brave', 'calm'),
      ep('ride', 'kind', 'calm'),
      ep('ine', 'kind', 'brave'),
    ],
  },
  chaya: {
    icon: '🍵',
    look: look('adult', 'short', 'apron', '#5a7a3a', 'box'),
    start: { town: 'uji' },
    end: 'gift',
    eps: [
      ep('uji', 'kind', 'strict'),
      ep('uji', 'calm', 'kind'),
      ep('station', 'kind', 'calm'),
      ep('uji', 'brave', 'kind'),
      ep('uji', 'kind', 'calm'),
    ],
  },
  mio: {
    icon: '🎨',
    look: look('adult', 'long', 'casual', '#b0603a', 'brush'),
    start: { day: 6 },
    end: 'gift',
    eps: [
      ep('station', 'calm', 'kind'),
      ep('ride', 'kind', 'brave'),
      ep('kamakura', 'calm', 'brave', 'station'),
      ep('shirakawa', 'brave', 'calm', 'kanazawa'),
      ep('station', 'kind', 'calm'),
    ],
  },
  sota: {
    icon: '🦝',
    look: look('child', 'short', 'casual', '#3a6ab0', 'bag'),
    start: { day: 4 },
    end: 'move',
    eps: [
      ep('station', 'kind', 'brave'),
      ep('station', 'calm', 'strict'),
      ep('ride', 'brave', 'kind'),
      ep('station', 'kind', 'calm'),
      ep('station', 'kind', 'brave'),
    ],
  },
  kozo: {
    icon: '🏺',
    look: look('elder', 'bald', 'work', '#2a4a7a', 'brush'),
    start: { town: 'kanazawa' },
    end: 'gift',
    eps: [
      ep('kanazawa', 'strict', 'kind'),
      ep('shirakawa', 'kind', 'calm', 'kanazawa'),
      ep('ride', 'brave', 'calm'),
      ep('kanazawa', 'kind', 'strict'),
      ep('kanazawa', 'calm', 'kind'),
    ],
  },
});
export type ArcId = keyof typeof ARCS;
export const ARC_IDS = keys(ARCS);

export const ARC_GIFT: Record<ArcId, string> = {
  aoi: 'aoi_photo',
  genzo: 'genzo_letter',
  chaya: 'tea_tin',
  mio: 'station_painting',
  sota: 'tanuki_friend',
  kozo: 'kutani_plate',
};
