// What the places of the world are called on their signs, stamps and tickets, in characters of the sign font.

export const JPNAME: Readonly<Record<string, string>> = {
  station: '山里',
  dovurodi: '山里',
  kirino: '霧野',
  market: '市場',
  harbor: '港町',
  onsen: '温泉',
  tokyo: '東京',
  kyoto: '京都',
  osaka: '大阪',
  nara: '奈良',
  hiroshima: '広島',
  kanazawa: '金沢',
  kamakura: '鎌倉',
  hakone: '箱根',
  uji: '宇治',
  ohara: '大原',
  kurama: '鞍馬',
  miyama: '美山',
  ine: '伊根',
  enoshima: '江ノ島',
  shirakawa: '白川郷',
  odawara: '小田原',
  miyajima_town: '宮島口',
  asuka: '飛鳥',
  kawagoe: '川越',
  hakone_yumoto: '湯本',
};

const nameOf = (id: string) => (Object.hasOwn(JPNAME, id) ? JPNAME[id] : '');

/** A place's name, or the empty text. An id may carry more after a colon. */
export function jpName(placeId?: string | null): string {
  const id = placeId || '';
  return nameOf(id) || nameOf(id.split(':')[0]);
}
