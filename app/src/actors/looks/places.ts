// Which kinds of people walk about in each place, and where summer is the time for yukata.
import { wrap } from '../../core/wrap';
import { own } from '../../data/lookup';
import { hash, strSeed } from '../tones';

/**
 * The table of rules in archetypes.ts must cover each of these names, so a new one needs an entry
 * there as well.
 */
export type Archetype =
  | 'office'
  | 'student'
  | 'tourist'
  | 'local'
  | 'elder'
  | 'staff'
  | 'merchant'
  | 'monk'
  | 'surfer'
  | 'hiker'
  | 'fisher'
  | 'farmer'
  | 'cyclist';

/** One of every so many: the order counts, as the crowd is drawn from the list in strides. */
type Mix = Partial<Record<Archetype, number>>;

/**
 * The numbers are shares of the place's own total. Tokyo adds up to 13, so 4 of every 13 people in
 * a row are office workers. The market also serves every place that has no mix here.
 */
const ARCH_MIX = {
  tokyo: { office: 4, student: 2, tourist: 2, local: 3, elder: 1, staff: 1 },
  osaka: { local: 4, office: 2, merchant: 2, tourist: 2, elder: 1, staff: 1 },
  kyoto: { tourist: 4, local: 2, student: 2, elder: 2, monk: 1, merchant: 1 },
  nara: { tourist: 3, student: 3, monk: 1, elder: 2, local: 1 },
  kamakura: { tourist: 3, local: 2, surfer: 1, student: 2, monk: 1, elder: 1 },
  hakone: { tourist: 4, local: 1, elder: 2, hiker: 1 },
  kanazawa: { local: 3, tourist: 3, elder: 2, student: 1, merchant: 1 },
  hiroshima: { local: 3, student: 2, tourist: 2, office: 2, elder: 1, fisher: 1 },
  market: { local: 3, merchant: 2, elder: 2, student: 2, farmer: 1 },
  harbor: { fisher: 4, local: 2, elder: 2, student: 1 },
  onsen: { tourist: 4, local: 2, elder: 1, merchant: 1 },
  ohara: { farmer: 4, elder: 2, tourist: 2, monk: 1, student: 1 },
  kurama: { tourist: 3, hiker: 3, monk: 1, elder: 1, local: 1 },
  miyama: { farmer: 4, elder: 2, student: 1, tourist: 2 },
  uji: { tourist: 3, merchant: 2, student: 2, local: 2, elder: 1 },
  ine: { fisher: 4, elder: 2, student: 1, tourist: 2, local: 1 },
  enoshima: { tourist: 4, surfer: 1, local: 2, student: 2, merchant: 1 },
  shirakawa: { tourist: 4, farmer: 2, elder: 1, student: 1, local: 1 },
  odawara: { local: 3, office: 2, student: 2, merchant: 1, elder: 2 },
  miyajima_town: { tourist: 4, merchant: 2, student: 2, monk: 1, elder: 1 },
  asuka: { farmer: 3, cyclist: 3, elder: 2, student: 2 },
  kawagoe: { tourist: 3, local: 2, student: 2, merchant: 2, elder: 1 },
  hakone_yumoto: { tourist: 4, elder: 2, local: 1, hiker: 1 },
} satisfies Record<string, Mix>;

export const PLACES = Object.keys(ARCH_MIX);

const YUKATA = new Set([
  'kyoto',
  'uji',
  'kawagoe',
  'miyajima_town',
  'enoshima',
  'hakone',
  'onsen',
  'hakone_yumoto',
  'kanazawa',
  'nara',
  'osaka',
  'market',
]);
export const wearsYukata = (place: string) => YUKATA.has(place);

interface Walk {
  list: Archetype[];
  stride: number;
  offset: number;
}
/**
 * A place's list is built at its first use and then kept, as archAt is asked once for each throw
 * of each person.
 */
const walks = new Map<string, Walk>();

function walkOf(place: string): Walk {
  let walk = walks.get(place);
  if (!walk) {
    const mix: Mix = own(ARCH_MIX, place) ?? ARCH_MIX.market;
    const list = Object.entries(mix).flatMap(([arch, n]) => Array<Archetype>(n).fill(arch as Archetype));
    const n = list.length;
    // The stride must share no factor with the list's length, or some entries would never be
    // reached. A length of 13 takes 7, a length of 14 would take 5. From offset 0, Tokyo's 13
    // entries are visited as 0, 7, 1, 8, which gives office, tourist, office, local.
    const stride = [7, 5].find((step) => n % step) ?? 3;
    walk = { list, stride, offset: Math.floor(hash(strSeed(place) * 0.71) * n) };
    walks.set(place, walk);
  }
  return walk;
}

/** What the k-th person of a place is. Strides keep people of one kind from coming in runs. */
export function archAt(place: string, k: number): Archetype {
  const { list, stride, offset } = walkOf(place);
  const n = list.length;
  // A crowd id may carry a minus sign, so k can be negative, and a plain remainder would then
  // point below the list.
  return list[wrap(k * stride + offset, n)];
}
