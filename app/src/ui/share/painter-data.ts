// What the renderer's card painters are told: the game's records of each kind, in the painters' own fields.
import { QM } from '../../core/qm';
import { own } from '../../data/lookup';
import type { DiaryPageText } from '../../game/diary/pages';
import type { WeekCardData } from '../../game/diary/week-card';
import type { Passport } from '../../game/passport/passport';
import type { CollectionCard, Day100Card, RareCard } from '../../game/passport/share-cards';
import type { YokaiCard } from '../../game/yokai/types';
import type { CardData, CardRobot, Piece, Stop } from '../../render/cards/data';
import { game, sentences, t } from '../kit/game';

export interface CardRecords {
  passport: Passport;
  week: WeekCardData;
  diary: DiaryPageText;
  collection: CollectionCard;
  rare: RareCard;
  day100: Day100Card;
  yokai16: YokaiCard;
}
export type ShareKind = keyof CardRecords;

/** How the robot looks now. His mood and rust are rounded: a card is painted anew only for a change that can be seen. */
export function robotLook(): CardRobot {
  const { parts, colors, paint, wear, mood, rust } = game().state!.robot;
  const rounded = (value: number) => Math.round(value * 10) / 10;
  return { parts, colors, paint: colors ? null : paint, wear, mood: rounded(mood), rust: rounded(rust) };
}

const townName = (id: string) => t(`town.${id}`);

/** Home first, then every town in the order of its first visit. */
function journey(): Stop[] {
  const { stamps } = game().state!;
  const visited = Object.entries(stamps).filter(([id]) => own(QM.DATA.towns, id));
  const stops = visited.sort(([, a], [, b]) => a - b).map(([id, days]) => ({ id, name: townName(id), days }));
  return [{ id: 'station', name: t('v11.dovurodi'), days: 1 }, ...stops];
}

function passport({ fav, odds, day }: Passport): CardData {
  const { kind, brave } = game().state!.robot;
  const likes = [fav?.thing, fav?.food, fav?.place].filter(Boolean);
  return {
    traits: null,
    axes: { kind: kind || 0, brave: brave || 0 },
    likes,
    path: journey(),
    days: day,
    rarity: odds,
  };
}

function week({ n, from, to, towns, trips, pax, quests, harvest }: WeekCardData): CardData {
  const route = towns.map((id) => ({ id, name: townName(id) }));
  const shown = route.slice(0, 3);
  const figures = [
    ['🚃', trips],
    ['🧳', pax],
    ['📋', quests],
    ['🥬', harvest],
  ] as const;
  return {
    week: n,
    dates: t('ui.dayShort', { n: QM.lang === 'ja' ? `${from}〜${to}` : `${from}–${to}` }),
    dateShort: t('ui.dayShort', { n: to }),
    route,
    photos: shown.map(({ id }) => ({ city: id })),
    captions: shown.map(({ name }) => name),
    stats: figures.map(([label, value]) => ({ label, value: value || 0 })),
  };
}

/** The weather of a page, as the robot can draw it. */
function drawnWeather(id: string | undefined): string | undefined {
  if (/rain|storm|typhoon/.test(id ?? '')) return 'rain';
  if (id === 'clear') return 'clear';
  return /cloud|fog|snow/.test(id ?? '') ? 'cloud' : undefined;
}

const diary = ({ d, wx }: DiaryPageText): CardData => ({
  date: t('ui.dayShort', { n: d }),
  weather: drawnWeather(wx),
});

/** The whole set in the album's order; autographs of famous people belong to none. */
function pieces(set: string): Piece[] | null {
  const album = game().album11();
  if (!album) return null;
  if (set === 'ekiben') return album.ekiben.map(({ id, d }) => ({ id, got: !!d, name: t(`eki.${id}`) }));
  const entries = set === 'cards' ? album.cards.filter(({ famous }) => !famous) : album.stamps;
  return entries.map(({ id, d }) => ({ id, got: !!d }));
}

function collection({ kind = 'stamps', n, max, ids }: CollectionCard): CardData {
  const items = pieces(kind);
  const what = kind === 'cards' ? 'postcards' : kind;
  return { what, items, got: ids, total: items?.length ?? max, count: n };
}

/**
 * What the moment is called stands above already; the game's line about it only repeats that. Nobody has noted its day: the record's is the
 * day of the card.
 */
function rare({ id, text }: RareCard): CardData {
  return { title: t(`v15.rare.${id}`), text: text === t(`v12.rare.${id}`) ? null : text, day: null };
}

/** The parts of the letter of the hundredth day. */
export function letterParts(card: Day100Card): string[] {
  const { met = 0, friends = 0, residents = 0, trips = 0, nights = 0, yokai = 0, fav, favN } = card;
  return [
    t('ui11.l.0'),
    t('ui11.l.met', { n: met, f: friends, r: residents }),
    t('ui11.l.trips', { trips, nights, y: yokai }),
    ...(fav ? [t('ui11.l.fav', { town: townName(fav), n: favN || 1 })] : []),
    t('ui11.l.end'),
  ];
}

const day100 = (card: Day100Card): CardData => ({
  day: card.days || card.day || 100,
  letter: sentences(...letterParts(card)),
});

const FIELDS: { [K in ShareKind]: (card: CardRecords[K]) => CardData } = {
  passport,
  week,
  diary,
  collection,
  rare,
  day100,
  yokai16: () => ({}),
};

/** The record itself stays as it is. */
export function toRender<K extends ShareKind>(kind: K, card: CardRecords[K]): CardData {
  const date = (card as { dateText?: string }).dateText ?? '';
  const common = { lang: QM.lang, robot: robotLook(), date };
  return { ...(card as CardData), ...common, ...FIELDS[kind](card) };
}

/** Whether the renderer has a card of that kind. */
export function renderKnows(kind: string): boolean {
  const render = QM.Render;
  return !!render?.card && !!(render.CARD_KINDS ?? render.cardKinds)?.includes(kind);
}
