// The letters in the post box, and the small things that the robot buys himself in the towns to put around it.
// When letters come and what he can afford is the game's.
import type { CityPassengerId, LocalPassengerId, TownId } from './ids';
import type { Look } from './passenger-looks';
import { table } from './table';

export type LetterGift =
  | { k: 'coin' | 'herb'; n: number }
  | { k: 'seeds' | 'photo' }
  /** The recipe of a lunch box, for the album. */
  | { k: 'eki'; id: string };

export interface Letter {
  id: string;
  /** A passenger, or `v:` and a resident of a settlement. */
  s: LocalPassengerId | CityPassengerId | `v:${string}`;
  /** Lines of its text. */
  n: number;
  /** The postmark. */
  town: TownId;
  /** Only with the first arrival. */
  gift?: LetterGift;
}

const coins = (n: number): LetterGift => ({ k: 'coin', n });
const herbs = (n: number): LetterGift => ({ k: 'herb', n });
const recipe = (id: string): LetterGift => ({ k: 'eki', id });
const seeds: LetterGift = { k: 'seeds' };
const photo: LetterGift = { k: 'photo' };

const letter = (id: string, s: Letter['s'], n: number, town: TownId, gift?: LetterGift): Letter =>
  gift ? { id, s, n, town, gift } : { id, s, n, town };

/** A sender's letters come in this order. */
const LETTERS: Letter[] = [
  letter('granny', 'granny', 3, 'market', seeds),
  letter('student', 'student', 3, 'market'),
  letter('salaryman', 'salaryman', 2, 'market', coins(30)),
  letter('traveler', 'traveler', 3, 'harbor', photo),
  letter('foxlady', 'foxlady', 2, 'onsen', herbs(3)),
  letter('kanazawa_0', 'p_kanazawa_0', 3, 'kanazawa', coins(60)),
  letter('kanazawa_1', 'p_kanazawa_1', 2, 'kanazawa', recipe('masu_zushi')),
  letter('kanazawa_2', 'p_kanazawa_2', 2, 'kanazawa'),
  letter('tokyo_0', 'p_tokyo_0', 3, 'tokyo', coins(40)),
  letter('tokyo_1', 'p_tokyo_1', 2, 'tokyo', photo),
  letter('tokyo_2', 'p_tokyo_2', 3, 'tokyo'),
  letter('kamakura_0', 'p_kamakura_0', 2, 'kamakura', photo),
  letter('kamakura_1', 'p_kamakura_1', 2, 'kamakura', herbs(2)),
  letter('kamakura_2', 'p_kamakura_2', 2, 'kamakura'),
  letter('hakone_0', 'p_hakone_0', 3, 'hakone', coins(50)),
  letter('hakone_1', 'p_hakone_1', 2, 'hakone', recipe('ikameshi')),
  letter('hakone_2', 'p_hakone_2', 3, 'hakone', photo),
  letter('kyoto_0', 'p_kyoto_0', 2, 'kyoto', recipe('kamameshi')),
  letter('kyoto_1', 'p_kyoto_1', 3, 'kyoto'),
  letter('kyoto_2', 'p_kyoto_2', 3, 'kyoto', photo),
  letter('osaka_0', 'p_osaka_0', 2, 'osaka', recipe('gyutan_box')),
  letter('osaka_1', 'p_osaka_1', 2, 'osaka', seeds),
  letter('osaka_2', 'p_osaka_2', 3, 'osaka'),
  letter('nara_0', 'p_nara_0', 2, 'nara', coins(45)),
  letter('nara_1', 'p_nara_1', 3, 'nara', photo),
  letter('nara_2', 'p_nara_2', 2, 'nara', herbs(3)),
  letter('hiroshima_0', 'p_hiroshima_0', 2, 'hiroshima'),
  letter('hiroshima_1', 'p_hiroshima_1', 2, 'hiroshima', coins(40)),
  letter('hiroshima_2', 'p_hiroshima_2', 3, 'hiroshima', seeds),
  letter('v_uji', 'v:uji_master', 2, 'uji', herbs(2)),
  letter('v_miyama', 'v:miyama_yoshi', 2, 'miyama', seeds),
  letter('v_ine', 'v:ine_taku', 2, 'ine'),
  letter('v_shirakawa', 'v:shira_jiro', 3, 'shirakawa', photo),
  letter('v_kawagoe', 'v:kawa_tome', 2, 'kawagoe', coins(25)),
  letter('v_enoshima', 'v:eno_keeper', 2, 'enoshima'),
];

interface SmallBuy {
  price: number;
  /** Decor is bought once and stays by the post box; the rest is used up. */
  kind: 'decor' | 'use';
  icon: string;
}

const SHOP = table<SmallBuy>()({
  pot: { price: 30, kind: 'decor', icon: '🪴' },
  teru: { price: 35, kind: 'decor', icon: '🌂' },
  furin: { price: 45, kind: 'decor', icon: '🎐' },
  kazaguruma: { price: 60, kind: 'decor', icon: '🎏' },
  andon: { price: 150, kind: 'decor', icon: '🏮' },
  seeds: { price: 30, kind: 'use', icon: '🌱' },
  postcard: { price: 35, kind: 'use', icon: '✉️' },
  feed: { price: 40, kind: 'use', icon: '🌾' },
});
export type SmallBuyId = keyof typeof SHOP;

export const POST = {
  LETTERS,
  SHOP,
  /** How the postman looks. */
  MAN: { body: 'adult', hair: 'cap', outfit: 'work', color: '#2f5b4a', acc: 'bag' } as Look,
  /** The post box, where the renderer has not said where it drew it. */
  MBX: 18,
};
