// The names of places as cards print them.
import { QM } from '../../core/qm';
import { type Card, cW } from './context';
import type { Stop } from './data';
import type { CardLang } from './labels';

type Name = readonly [en: string, ru: string, ja: string, zh: string];
const COLUMN: Readonly<Record<CardLang, number>> = { en: 0, ru: 1, ja: 2, zh: 3, de: 0 };
const HOME: Name = ['Dovurodi', 'Довуроди', '山里', '山里'];

const CITY_NM = new Map<string, Name>([
  ['tokyo', ['Tokyo', 'Токио', '東京', '东京']],
  ['kyoto', ['Kyoto', 'Киото', '京都', '京都']],
  ['nara', ['Nara', 'Нара', '奈良', '奈良']],
  ['osaka', ['Osaka', 'Осака', '大阪', '大阪']],
  ['hiroshima', ['Hiroshima', 'Хиросима', '広島', '广岛']],
  ['kamakura', ['Kamakura', 'Камакура', '鎌倉', '镰仓']],
  ['hakone', ['Hakone', 'Хаконэ', '箱根', '箱根']],
  ['kanazawa', ['Kanazawa', 'Канадзава', '金沢', '金泽']],
  ['market', ['Ichiba', 'Ичиба', '市場', '集市小镇']],
  ['harbor', ['Minato', 'Минато', '港町', '渔村']],
  ['onsen', ['Onsen', 'Онсэн', '温泉', '温泉镇']],
  ['station', HOME],
  ['dovurodi', HOME],
  ['kirino', ['Kirino', 'Кирино', '霧野', '雾野']],
]);

/** An id as words. */
function spelled(id: string): string {
  const words = id.replaceAll('_', ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
}

const isId = (id: string, name: string) => name.toLowerCase().replaceAll(' ', '_') === id;

/** The name that comes with the data, unless that is the id written out. */
export function placeName(lang: CardLang, id: string, name?: string | null): string {
  if (name && !isId(id, name)) return name;
  const known = CITY_NM.get(id);
  const key = `town.${id}`;
  return known?.[COLUMN[lang]] ?? QM.TEXTS?.[lang]?.[key] ?? QM.TEXTS?.en?.[key] ?? spelled(id);
}

/** The name of a stop; where that is too long for its place, the card's own short one. */
export function nameWithin(card: Card, { id, name }: Stop, size: number, room: number): string {
  const given = placeName(card.lg, id, name);
  if (cW(card, given, size) <= room) return given;
  const own = placeName(card.lg, id);
  return cW(card, own, size) < cW(card, given, size) ? own : given;
}
