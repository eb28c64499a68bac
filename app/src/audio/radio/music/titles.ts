// What stations and tracks are called.
import { QM } from '../../../core/qm';
import type { WaveId } from '../../../data/radio';
import type { LanguageId } from '../../../text/api';
import { pk, type Random } from './chance';

/**
 * Names stations and tracks in two separate ways. Station names are fixed and looked up by
 * `title`, which falls back to English and then to the id itself. Track names are put together by
 * `makeTitle` from the word lists of their station, with a seeded generator, so the same seed
 * gives the same name as long as the lists and the order of the draws stay the same. The two share
 * nothing but the station ids.
 */
export const TITLES: Record<WaveId, Record<LanguageId, string>> = {
  morning: { en: 'Morning Run', ru: 'Утренний перегон', ja: '朝の各駅停車', zh: '清晨的慢车', de: 'Morgenstrecke' },
  uji: { en: 'Uji Tea Hills', ru: 'Чайные холмы Удзи', ja: '宇治の茶畑', zh: '宇治茶山', de: 'Teehügel von Uji' },
  fields: { en: 'Cicadas & Fields', ru: 'Цикады и поле', ja: '蝉と田んぼ', zh: '蝉鸣与田野', de: 'Zikaden & Felder' },
  kayabuki: { en: 'Thatched Roofs', ru: 'Соломенные крыши', ja: 'かやぶきの里', zh: '茅草屋顶', de: 'Strohdächer' },
  lofi: {
    en: 'Lo-fi Local Train',
    ru: 'Лофи электричка',
    ja: 'ローファイ電車',
    zh: 'Lo-fi 电车',
    de: 'Lo-fi-Regionalbahn',
  },
  enoden: { en: 'Enoden Wave', ru: 'Энодэн-волна', ja: '江ノ電ウェーブ', zh: '江之电浪潮', de: 'Enoden-Welle' },
  sunset: {
    en: 'Sunset Coast',
    ru: 'Закат на побережье',
    ja: '夕焼け海岸線',
    zh: '海岸日落',
    de: 'Sonnenuntergang an der Küste',
  },
  kawagoe: {
    en: 'Kawagoe Night Jazz',
    ru: 'Ночной джаз Кавагоэ',
    ja: '川越ナイトジャズ',
    zh: '川越夜爵士',
    de: 'Nachtjazz in Kawagoe',
  },
  shinjuku: { en: '25:00 Shinjuku', ru: '25:00, Синдзюку', ja: '25時、新宿', zh: '25点，新宿', de: '25:00 Shinjuku' },
  koto: { en: 'Koto & Rain', ru: 'Кото и дождь', ja: '琴と雨', zh: '琴与雨', de: 'Koto & Regen' },
  shirakawa: { en: 'Shirakawa Snow', ru: 'Снег Сиракавы', ja: '白川の雪', zh: '白川之雪', de: 'Schnee in Shirakawa' },
  moon: { en: 'Moonlit Platform', ru: 'Лунная платформа', ja: '月のホーム', zh: '月光站台', de: 'Mondbahnsteig' },
};

/** English adjectives, nouns and templates; Japanese beginnings and nouns. */
interface TitleWords {
  /**
   * No word here may contain "{n}": this slot is filled first, and the noun would then land inside
   * the adjective.
   */
  a: readonly string[];
  n: readonly string[];
  /**
   * Each slot may stand once in a template, since `replace` with a string changes only the first
   * match and a second "{n}" would stay in the title. Leaving a slot out is fine.
   */
  t: readonly string[];
  /**
   * Each ends in a form that can stand right before a noun, such as の, な or い, because `makeTitle`
   * joins the two without anything between.
   */
  p: readonly string[];
  q: readonly string[];
}

/**
 * No list may be empty, or `pk` returns undefined. Lengthening one renames existing tracks: a draw
 * of 0.9 picks index 5 of six words, but index 6 of seven.
 */
const NAMES: Record<WaveId, TitleWords> = {
  morning: {
    a: ['First', 'Early', 'Paper', 'Quiet', 'Golden', 'Little', 'Dewy', 'Slow'],
    n: ['Light', 'Platform', 'Ticket', 'Window Seat', 'Rice Steam', 'Crossing', 'Bento', 'Hills'],
    t: ['{a} {n}', '{n} at 6:12', 'The {a} Line'],
    p: ['朝の', '始発の', '小さな', '光る', 'はじめての'],
    q: ['ホーム', '切符', '窓', '線路', '田んぼ', '湯気', '坂道'],
  },
  uji: {
    a: ['Green', 'Steeped', 'Misty', 'First', 'Gentle', 'Bright'],
    n: ['Tea Rows', 'Leaves', 'Byodo-in', 'River', 'Matcha', 'Terrace', 'Kettle'],
    t: ['{a} {n}', '{n} Before Noon', 'The {a} Harvest'],
    p: ['宇治の', '新茶の', '朝霧の', '緑の', '川辺の'],
    q: ['茶畑', '茶摘み', '川', '若葉', '縁側', '湯呑み'],
  },
  fields: {
    a: ['Green', 'Humming', 'Long', 'Sleepy', 'Wide', 'Still'],
    n: ['Paddies', 'Afternoon', 'Scarecrow', 'Summer', 'Breeze', 'Path'],
    t: ['{a} {n}', '{n} Without Wind', 'A {a} {n}'],
    p: ['夏の', '青い', '遠い', '眠い', '静かな'],
    q: ['田んぼ', '午後', 'かかし', 'あぜ道', '風', '入道雲'],
  },
  kayabuki: {
    a: ['Straw', 'Old', 'Smoky', 'Village', 'Warm', 'Hand-made'],
    n: ['Roof', 'Hearth', 'Song', 'Well', 'Persimmons', 'Valley', 'Festival'],
    t: ['{a} {n}', '{n} of Miyama', 'Song of the {n}'],
    p: ['かやぶきの', '里の', '古い', '囲炉裏の', '山の'],
    q: ['屋根', '唄', '井戸', '干し柿', '谷', '祭り'],
  },
  lofi: {
    a: ['Rainy', 'Late', 'Sleepy', 'Soft', 'Blue', 'Window'],
    n: ['Commute', 'Kissaten', 'Notebook', 'Umbrella', 'Headphones', 'Transfer'],
    t: ['{a} {n}', '{n} on Line 3', '{n}, {a}'],
    p: ['雨の', '帰りの', 'ねむい', '青い', '窓辺の'],
    q: ['通勤', '喫茶店', 'ノート', '傘', '乗り換え', '午後'],
  },
  enoden: {
    a: ['Salty', 'Summer', 'Sunny', 'Little', 'Green', 'Wavy'],
    n: ['Crossing', 'Shore', 'Surfboard', 'Ramune', 'Island', 'Tram', 'Breakers'],
    t: ['{a} {n}', '{n} at Kamakura-Kokomae', "Surfin' {n}"],
    p: ['湘南の', '夏の', '江ノ島の', '潮風の', '青い'],
    q: ['踏切', '海', '波', 'ラムネ', '電車', '砂浜'],
  },
  sunset: {
    a: ['Orange', 'Coastal', 'Summer', 'Salty', 'Neon', 'Last'],
    n: ['Highway', 'Pier', 'Sunset', 'Postcard', 'Seaside', 'Drive'],
    t: ['{a} {n}', '{n} 1984', 'Plastic {n}'],
    p: ['夕焼けの', '海辺の', '夏の', 'オレンジの', '最後の'],
    q: ['海岸線', '桟橋', 'ドライブ', '絵はがき', 'ハイウェイ', '夕凪'],
  },
  kawagoe: {
    a: ['Lantern', 'Brick', 'Late', 'Velvet', 'Old Town', 'Smoky'],
    n: ['Bell Tower', 'Kura', 'Alley', 'Sweets', 'Blues', 'Waltz', 'Bar Counter'],
    t: ['{a} {n}', '{n} in B-flat', 'Toki no Kane {n}'],
    p: ['小江戸の', '夜の', '蔵の', '路地の', '時の'],
    q: ['鐘', '蔵', '路地', '菓子屋', 'ブルース', 'カウンター'],
  },
  shinjuku: {
    a: ['Midnight', 'Neon', 'Last', 'Empty', 'Velvet', 'Silent'],
    n: ['Train', 'Taxi', 'Kombini', 'Rain', 'Crosswalk', 'Skyline'],
    t: ['{a} {n}', '{n} at 25:00', '{a} {n} Blues'],
    p: ['真夜中の', '終電の', 'ネオンの', '静かな', '眠らない'],
    q: ['街', 'タクシー', 'コンビニ', '雨', '交差点', '高架下'],
  },
  koto: {
    a: ['Wet', 'Mossy', 'Grey', 'Hidden', 'Old', 'Cold'],
    n: ['Temple', 'Eaves', 'Garden', 'Stones', 'Lantern', 'Bamboo'],
    t: ['{a} {n}', 'Rain on the {n}', '{n} in Rain'],
    p: ['雨の', '苔の', '古い', '濡れた', '静かな'],
    q: ['寺', '軒', '庭', '石', '灯籠', '竹林'],
  },
  shirakawa: {
    a: ['White', 'Silent', 'First', 'Deep', 'Soft', 'Blue'],
    n: ['Snow', 'Gassho', 'Eaves', 'Lanterns', 'Footprints', 'Night', 'Hearth'],
    t: ['{a} {n}', '{n} Under Snow', 'The {a} Village'],
    p: ['白川の', '雪の', '初雪の', '静かな', '冬の'],
    q: ['合掌', '屋根', '灯り', '足あと', '夜', '囲炉裏'],
  },
  moon: {
    a: ['Silver', 'Sleeping', 'Pale', 'Distant', 'Quiet', 'Moonlit'],
    n: ['Platform', 'Tide', 'Signal', 'Bench', 'Lighthouse', 'Rails'],
    t: ['{a} {n}', '{n} Under the Moon', 'The {a} {n}'],
    p: ['月の', '夜の', '眠る', '遠い', '銀の'],
    q: ['ホーム', '潮騒', '信号', 'ベンチ', '灯台', 'レール'],
  },
};

export interface TrackTitle {
  en: string;
  ja: string;
}

/** Always five draws, whichever words the template asks for. */
export function makeTitle(station: WaveId, r: Random): TrackTitle {
  const words = NAMES[station];
  // Arguments are evaluated from left to right, so the draws run template, adjective, noun, even
  // if the template drops a word. With every draw at 0.5, `morning` gives "{n} at 6:12", then
  // "Golden", which finds no slot, then "Rice Steam": the title is "Rice Steam at 6:12".
  const en = pk(r, words.t).replace('{a}', pk(r, words.a)).replace('{n}', pk(r, words.n));
  // The last two draws, beginning before noun. Moving them ahead of the English ones would change
  // both titles of every seed.
  return { en, ja: pk(r, words.p) + pk(r, words.q) };
}

/** A station's title, in the language of the interface where none is given. */
export function title(id: string, lang: string = QM.lang ?? 'en'): string {
  // Asks for an own key, so that an id such as "constructor" doesn't find something inherited from
  // the object's prototype. Unknown ids come back unchanged.
  if (!Object.hasOwn(TITLES, id)) return id;
  // Widened to plain string keys because `lang` may be any string, not only a `LanguageId`.
  const titles: Record<string, string> = TITLES[id as WaveId];
  // A language without an entry gets the English name: `title('uji', 'fr')` gives "Uji Tea Hills".
  return titles[lang] ?? titles.en;
}
