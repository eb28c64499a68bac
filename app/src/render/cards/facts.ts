// The small facts that cards print: the passport's number, figures with their units, the day in each language, and what a page of the
// diary speaks of.
import type { Card } from './context';
import type { CardData, Stat } from './data';

/** A number of his own, the same for the same robot. */
export function serialOf({ serial, name, robot }: CardData): string {
  if (serial) return serial;
  const text = (name ?? '') + JSON.stringify(robot?.parts ?? {});
  let h = 7;
  for (let i = 0; i < text.length; i++) h = (h * 31 + text.charCodeAt(i)) % 999983;
  return `QM-${String(h % 100000).padStart(5, '0')}`;
}

const COUNTERS = ['trips', 'pax', 'km', 'coins', 'stamps', 'photos', 'quests'] as const;

/** At most four figures: the given ones, else those of the counters that there are. */
export function statsOf({ d, L }: Pick<Card, 'd' | 'L'>): Stat[] {
  if (d.stats?.length) return d.stats.slice(0, 4);
  const counted = COUNTERS.flatMap((key) => {
    const value = d[key];
    return typeof value === 'number' ? [{ label: L.st[key], value }] : [];
  });
  return counted.slice(0, 4);
}

/** "Day 12", "12日目", "第12天". */
export function dayText({ lg, L }: Pick<Card, 'lg' | 'L'>, day: number): string {
  if (lg === 'ja') return `${L.day}${day}日目`;
  if (lg === 'zh') return `${L.day}${day}天`;
  return `${L.day} ${day}`;
}

export type Doodle = 'cup' | 'radish' | 'sunset' | 'train' | 'fish' | 'leaf' | 'box' | 'rain' | 'heart';

const EVENTS: readonly (readonly [Doodle, ...string[]])[] = [
  ['cup', 'чай', 'чая', 'tea', '茶', 'tee'],
  ['radish', 'дайкон', 'daikon', '大根', 'огород', 'грядк', 'garden', '畑', 'rettich'],
  ['sunset', 'закат', 'sunset', '夕日', '夕焼', 'sonnenunter'],
  ['train', 'поезд', 'рейс', 'ездил', 'train', 'ride', '電車', '列車', 'zug'],
  ['fish', 'рыб', 'fish', '魚', 'fisch'],
  ['leaf', 'лист', 'клён', 'maple', '紅葉', 'blatt'],
  ['box', 'груз', 'посылк', 'ящик', 'parcel', 'crate', '荷', 'paket'],
  ['rain', 'дожд', 'rain', '雨', 'regen'],
  ['heart', 'бабушк', 'друг', 'friend', '友', 'granny', 'おばあ'],
];

/** One to three things that a page speaks of. */
export function diaryEvents(lines: readonly string[] | null | undefined): Doodle[] {
  const text = (lines ?? []).join(' ').toLowerCase();
  // There is rain in every "train".
  const dry = text.replaceAll('train', ' ');
  const found = EVENTS.filter(([kind, ...words]) =>
    words.some((word) => (kind === 'rain' ? dry : text).includes(word)),
  ).slice(0, 3);
  return found.length ? found.map(([kind]) => kind) : ['train'];
}
