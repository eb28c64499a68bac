// The words printed on the cards in each of the five languages. Cards are pictures for people outside the game, so these short labels
// are made for their layouts, and every language has them all.
type Words<K extends string> = Readonly<Record<K, string>>;

/**
 * Every key is required, so a label added here has to be added to all five tables before the code
 * compiles. Words in braces, such as {n} or {a}, are places for values and must keep their names
 * in each translation, while their position in the sentence is free.
 */
export interface CardLabels
  extends Words<
    | 'passport'
    | 'name'
    | 'model'
    | 'character'
    | 'habits'
    | 'likes'
    | 'fears'
    | 'path'
    | 'days'
    | 'day'
    | 'rarity'
    | 'week'
    | 'weekN'
    | 'collection'
    | 'stamps'
    | 'ekiben'
    | 'postcards'
    | 'got'
    | 'rare'
    | 'odds'
    | 'day100'
    | 'd100s'
    | 'letter'
  > {
  /** The units of the figures. */
  readonly st: Words<'trips' | 'pax' | 'km' | 'coins' | 'stamps' | 'photos' | 'quests'>;
  /**
   * The keys are plain strings, so the compiler doesn't notice an unknown id, and looking one up
   * gives undefined. The tables fill this through rareNames, where nine ids share five names:
   * merchant and trader, for example, print the same words.
   */
  readonly rareN: Readonly<Record<string, string>>;
}

/** The rare moments, under the ids of the game and those of the renderer. */
const rareNames = (merchant: string, famous: string, rainbow: string, stars: string, gold: string) => ({
  merchant,
  trader: merchant,
  famous,
  celeb: famous,
  rainbow2: rainbow,
  rainbow,
  stars,
  meteors: stars,
  gold_yokai: gold,
});

/**
 * In st the words follow a figure, and statsOf picks them by the counter's key: 12 trips become
 * the value 12 with the label "trips". Its keys must therefore match the counters there. With 3
 * and 12, the got label reads "3 of 12 collected".
 */
const en: CardLabels = {
  passport: 'ROBOT PASSPORT',
  name: 'NAME',
  model: 'BUILD',
  character: 'CHARACTER',
  habits: 'HABITS',
  likes: 'Loves',
  fears: 'Fears',
  path: 'JOURNEY',
  days: 'd',
  day: 'Day',
  rarity: 'This combination comes up 1 in ~{n}',
  week: 'WEEK IN REVIEW',
  weekN: 'Week {n}',
  collection: 'COLLECTION',
  stamps: 'Station stamps',
  ekiben: 'Ekiben',
  postcards: 'Postcards',
  got: '{a} of {b} collected',
  rare: 'RARE ENCOUNTER',
  odds: 'Happens about once in {n} days',
  day100: 'DAY',
  d100s: 'The station is saved!',
  letter: 'A letter from the robot',
  st: {
    trips: 'trips',
    pax: 'passengers',
    km: 'km',
    coins: 'coins',
    stamps: 'stamps',
    photos: 'photos',
    quests: 'quests',
  },
  rareN: rareNames('Wandering merchant', 'Famous passenger', 'Double rainbow', 'Shooting stars', 'Golden yokai'),
};

/**
 * The units in st are mostly in the genitive plural, the form that goes with numbers such as 5 or
 * 12. The day label is in the nominative, because dayText puts it before the number with a space:
 * "День 12".
 */
const ru: CardLabels = {
  passport: 'ПАСПОРТ РОБОТА',
  name: 'ИМЯ',
  model: 'СБОРКА',
  character: 'ХАРАКТЕР',
  habits: 'ПРИВЫЧКИ',
  likes: 'Любит',
  fears: 'Страхи',
  path: 'ПУТЬ',
  days: 'дн.',
  day: 'День',
  rarity: 'Такое сочетание выпадает 1 раз из ~{n}',
  week: 'ИТОГИ НЕДЕЛИ',
  weekN: 'Неделя {n}',
  collection: 'КОЛЛЕКЦИЯ',
  stamps: 'Станционные печати',
  ekiben: 'Экибэн',
  postcards: 'Открытки',
  got: 'Собрано {a} из {b}',
  rare: 'РЕДКАЯ ВСТРЕЧА',
  odds: 'Бывает примерно раз в {n} дней',
  day100: 'ДЕНЬ',
  d100s: 'Станцию отстояли!',
  letter: 'Письмо от робота',
  st: {
    trips: 'поездок',
    pax: 'пассажиров',
    km: 'км пути',
    coins: 'монет',
    stamps: 'печатей',
    photos: 'фото',
    quests: 'заданий',
  },
  rareN: rareNames('Бродячий торговец', 'Знаменитый пассажир', 'Двойная радуга', 'Звездопад', 'Золотой ёкай'),
};

/**
 * The units carry their Japanese counters, so they join the figure directly: 5 and "回の旅" read as
 * one phrase. For the day, dayText adds 日目 after the number by itself and prints the day label in
 * front without a space; any text put into that label would appear before the number. The night
 * card doesn't use this label but has its own, which is a suffix.
 */
const ja: CardLabels = {
  passport: 'ロボット旅券',
  name: '名前',
  model: '構成',
  character: '性格',
  habits: '習慣',
  likes: '好き',
  fears: '苦手',
  path: '旅路',
  days: '日',
  // The number comes first: 12日目.
  day: '',
  rarity: 'この組み合わせは約{n}分の1',
  week: '週のまとめ',
  weekN: '第{n}週',
  collection: 'コレクション',
  stamps: '駅スタンプ',
  ekiben: '駅弁',
  postcards: '絵はがき',
  got: '{a} / {b} 集めた',
  rare: 'めずらしい出会い',
  odds: '約{n}日に一度',
  day100: '日目',
  d100s: '駅を守り抜いた！',
  letter: 'ロボットからの手紙',
  st: {
    trips: '回の旅',
    pax: '人の乗客',
    km: 'km',
    coins: '枚のコイン',
    stamps: '個のスタンプ',
    photos: '枚の写真',
    quests: '件の頼みごと',
  },
  rareN: rareNames('行商人', '有名な乗客', '二重の虹', '流れ星', '金色の妖怪'),
};

/**
 * Here day is only the first half of the expression. For 12, dayText joins 第, the number and a 天
 * of its own into "第12天", so adding 天 to this label would print it in the wrong place. As in
 * Japanese, the units in st begin with measure words that stand right after the figure.
 */
const zh: CardLabels = {
  passport: '机器人护照',
  name: '名字',
  model: '构成',
  character: '性格',
  habits: '习惯',
  likes: '喜欢',
  fears: '害怕',
  path: '旅程',
  days: '天',
  day: '第',
  rarity: '这种组合约 {n} 个中才有 1 个',
  week: '周报',
  weekN: '第{n}周',
  collection: '收藏',
  stamps: '车站印章',
  ekiben: '铁路便当',
  postcards: '明信片',
  got: '已收集 {a} / {b}',
  rare: '难得的相遇',
  odds: '大约 {n} 天一次',
  day100: '天',
  d100s: '车站守住了！',
  letter: '机器人的来信',
  st: {
    trips: '次旅行',
    pax: '位乘客',
    km: '公里',
    coins: '枚硬币',
    stamps: '个印章',
    photos: '张照片',
    quests: '件委托',
  },
  rareN: rareNames('流浪商人', '有名的乘客', '双彩虹', '流星', '金色妖怪'),
};

/**
 * German takes the general branch of dayText, as English and Russian do: "Tag 12", with a space.
 * Many of its words are longer than the English ones, so a changed label should be checked against
 * the room its card gives it.
 */
const de: CardLabels = {
  passport: 'ROBOTERPASS',
  name: 'NAME',
  model: 'BAU',
  character: 'CHARAKTER',
  habits: 'GEWOHNHEITEN',
  likes: 'Mag',
  fears: 'Ängste',
  path: 'REISE',
  days: 'T.',
  day: 'Tag',
  rarity: 'Diese Kombination gibt es 1-mal unter ~{n}',
  week: 'WOCHENRÜCKBLICK',
  weekN: 'Woche {n}',
  collection: 'SAMMLUNG',
  stamps: 'Bahnhofsstempel',
  ekiben: 'Ekiben',
  postcards: 'Postkarten',
  got: '{a} von {b} gesammelt',
  rare: 'SELTENE BEGEGNUNG',
  odds: 'Etwa einmal in {n} Tagen',
  day100: 'TAG',
  d100s: 'Der Bahnhof ist gerettet!',
  letter: 'Ein Brief vom Roboter',
  st: {
    trips: 'Fahrten',
    pax: 'Fahrgäste',
    km: 'km',
    coins: 'Münzen',
    stamps: 'Stempel',
    photos: 'Fotos',
    quests: 'Aufgaben',
  },
  rareN: rareNames('Wanderhändler', 'Berühmter Fahrgast', 'Doppelter Regenbogen', 'Sternschnuppen', 'Goldener Yokai'),
};

/**
 * The tables are typed one by one as CardLabels, and this object only gathers them under their
 * language codes. A new language starts here. Code that compares the language with ja and zh, such
 * as dayText, will treat it like English until it gets a branch there.
 */
export const CT = { en, ru, ja, zh, de } as const;
/**
 * Derived from the keys above, so the list of languages is kept in one place. The friend and night
 * labels are records over this type, and both stop compiling until a new language has its words
 * there too.
 */
export type CardLang = keyof typeof CT;

/** The card of a new yokai friend. */
export const FRIEND_LABELS: Readonly<
  Record<CardLang, Words<'t' | 'who' | 'skill' | 'bond' | 'kind'> & { readonly home: Words<'station' | 'lantern'> }>
> = {
  en: {
    t: 'A NEW YOKAI FRIEND',
    who: '{who} made a friend',
    skill: 'Can do',
    bond: 'Friendship',
    kind: 'yokai',
    home: { station: 'lives at the station', lantern: 'a guest in the lantern' },
  },
  ru: {
    t: 'НОВЫЙ ДРУГ-ЁКАЙ',
    who: '{who} подружился с ним',
    skill: 'Что умеет',
    bond: 'Дружба',
    kind: 'ёкай',
    home: { station: 'живёт на станции', lantern: 'гостит в фонаре-приюте' },
  },
  ja: {
    t: '新しい妖怪の友だち',
    who: '{who}と友だちになった',
    skill: 'とくい',
    bond: 'なかよし',
    kind: '妖怪',
    home: { station: '駅に住んでいる', lantern: '提灯の宿にいる' },
  },
  zh: {
    t: '新的妖怪朋友',
    who: '和{who}成了朋友',
    skill: '本领',
    bond: '友情',
    kind: '妖怪',
    home: { station: '住在车站', lantern: '在灯笼里做客' },
  },
  de: {
    t: 'NEUER YOKAI-FREUND',
    who: '{who} hat einen Freund',
    skill: 'Kann',
    bond: 'Freundschaft',
    kind: 'Yokai',
    home: { station: 'wohnt am Bahnhof', lantern: 'Gast in der Laterne' },
  },
};

/** The card of a rhythm night. */
export const NIGHT_LABELS: Readonly<
  Record<CardLang, Words<'t' | 'score' | 'combo' | 'perfect' | 'great' | 'miss' | 'day'>>
> = {
  en: {
    t: 'A NIGHT AT THE STATION',
    score: 'Score',
    combo: 'Best combo',
    perfect: 'Perfect',
    great: 'Great',
    miss: 'Miss',
    day: 'Day',
  },
  ru: {
    t: 'НОЧЬ НА СТАНЦИИ',
    score: 'Очки',
    combo: 'Лучшее комбо',
    perfect: 'Идеально',
    great: 'Хорошо',
    miss: 'Мимо',
    day: 'День',
  },
  ja: {
    t: '駅の夜',
    score: 'スコア',
    combo: '最大コンボ',
    perfect: 'パーフェクト',
    great: 'グレート',
    miss: 'ミス',
    day: '日目',
  },
  zh: {
    t: '车站之夜',
    score: '分数',
    combo: '最大连击',
    perfect: '完美',
    great: '很好',
    miss: '失误',
    day: '天',
  },
  de: {
    t: 'EINE NACHT AM BAHNHOF',
    score: 'Punkte',
    combo: 'Beste Kombo',
    perfect: 'Perfekt',
    great: 'Gut',
    miss: 'Daneben',
    day: 'Tag',
  },
};
