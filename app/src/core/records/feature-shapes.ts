// The saved shapes of the records in features.ts and focus.ts. saved-shapes.ts names the field that each stands in.
import {
  any,
  counts,
  dayCount,
  flag,
  list,
  map,
  nil,
  number,
  opt,
  record,
  scalar,
  text,
  values,
  whole,
} from './shapes';

/** A building site, and a ward. */
export const site = record({
  st: text,
  p: number,
  t0: opt(number),
  d0: opt(number),
  due: opt(number),
  c: opt(number),
  day: opt(number),
  w: opt(number),
  ph: opt(number),
  pl: opt(counts),
  dl: opt(number),
});

/**
 * Mirrors `WeatherState` field by field: `opt` stands where the type has a question mark, `nil`
 * where it allows null. The two are written separately, so a new or changed field has to be
 * entered in both.
 */
export const weather = record({
  puddles: number,
  cover: number,
  ty: record({ n: counts, last: number, until: number }),
  tyOn: flag,
  tyN: opt(number),
  cancel: opt(number),
  debris: number,
  branch: flag,
  secured: number,
  upDay: number,
  giftDay: number,
  gifted: opt(counts),
  deco: nil(whole({ key: text, id: text })),
  matsuri: counts,
  spent: number,
  bodyDay: number,
  wetDay: number,
  lastW: opt(list(text)),
  scenes: opt(number),
  tripsN: opt(number),
  tripsStop: opt(number),
  scTrip: opt(number),
});

/**
 * `vary` is both `opt` and `nil`, because the type tells three cases apart: missing, null and a
 * text. `force` and `run` are always there but may be null, and for `force` null is not the same
 * as 0.
 */
export const wards = record({
  w: map(site),
  cur: nil(text),
  lastMis: number,
  mis: number,
  rep: number,
  calm: number,
  damage: list(record({ id: text, kind: text, x: number })),
  spirits: list(record({ id: text, day: number, x: number })),
  run: nil(whole({ blk: number, days: list(number) })),
  runs: number,
  runOk: number,
  force: nil(number),
  sAcc: number,
  mendDay: number,
  vary: opt(nil(text)),
  visitDay: opt(number),
});

/**
 * Used twice in `homecoming`, inside the day's board and on its own, so a change here reaches both
 * places. A null `want` is a valid plan, namely to stay at home.
 */
const note = whole({ day: number, want: nil(text), from: number });
/**
 * `note` and `kind` are plain texts here; the words they may hold are listed only in `BoardRow`.
 * `chg` is likewise just a number, though the type knows only 1 or nothing.
 */
const boardRow = record({
  h: number,
  time: text,
  to: text,
  note: text,
  kind: text,
  i: opt(number),
  icon: text,
  k: text,
  v: values,
  approx: opt(flag),
  done: flag,
  chg: opt(number),
});
/**
 * The lists and `yokai` are optional because one shape serves different kinds of event: `stock`
 * and `bought` belong to the merchant. `g0` and `g1` are game minutes, not the hours that a board
 * row keeps in `h`.
 */
const rareEvent = whole({
  id: text,
  g0: number,
  g1: number,
  stock: opt(list(text)),
  bought: opt(list(text)),
  yokai: opt(text),
});

/**
 * Built from `note`, `boardRow` and `rareEvent`, which must stay above it: a const read before its
 * own line has run throws while the module loads. A gift's `id` is a `scalar` because the type
 * allows a string or a number. Under `stamps` the inner map takes `opt(number)`, as a place need
 * not have a stamp for each season.
 */
export const homecoming = record({
  board: nil(whole({ day: number, rows: list(boardRow), note: nil(note) })),
  note: nil(note),
  gifts: list(record({ k: text, id: scalar, town: opt(text), d: number, at: number, focus: opt(number) })),
  cards: counts,
  auto: counts,
  stamps: map(record({ d: number, s: map(opt(number)) })),
  ekiben: counts,
  souv: counts,
  finds: counts,
  findDay: number,
  decor: counts,
  towns: counts,
  recent: list(record({ id: text, g: number })),
  rare: record({ seen: counts, mDay: number, mH: opt(number), fNext: number, cur: nil(rareEvent) }),
  famous: nil(whole({ id: text, stage: number, day: number })),
  d100: nil(record({ day: number, st: text })),
  ch2: nil(record({ st: text, p: number, paid: counts, day: number, done: opt(number) })),
  greet: nil(whole({ g: record({ b: text, style: text, tod: text, phrase: flag, k: text }), at: number, ms: number })),
  mig11: opt(number),
});

/**
 * One shape for a quest on a town's board and for one in the `act` list; `st` tells how far it has
 * come.
 */
const quest = whole({
  id: text,
  kind: text,
  town: text,
  tv: number,
  st: text,
  made: number,
  until: number,
  step: number,
  need: number,
  pid: opt(text),
  g: opt(text),
  f: opt(text),
  vq: opt(number),
  to: opt(text),
  m: opt(text),
  n: opt(number),
  spot: opt(text),
  took: opt(number),
  dd: opt(number),
  got: opt(record({ c: number, up: opt(text) })),
});
/**
 * `hist` keeps a shorter record of its own instead of a full `quest`, with the outcome in `r`.
 */
const quests = record({
  act: list(quest),
  hist: list(record({ id: text, kind: text, town: text, t: text, d: number, r: text })),
  boards: map(record({ day: number, list: list(quest) })),
  n: number,
  st: record({ taken: number, done: number, drop: number, exp: number, days: counts, c: opt(number) }),
});

/**
 * Every field is optional, so an empty object is a valid log for a day on which nothing has been
 * noted yet.
 */
const facts = record({
  trip: opt(list(text)),
  pax: opt(list(text)),
  quest: opt(list(text)),
  newTown: opt(text),
  story: opt(text),
  build: opt(text),
  harvest: opt(text),
  res: opt(text),
  rare: opt(text),
  fest: opt(text),
  vilFirst: opt(text),
  vilNew: opt(text),
  arc: opt(text),
  season: opt(text),
  qdrop: opt(number),
  storm: opt(number),
  tunnel: opt(number),
  tea: opt(number),
  sunset: opt(number),
  patrol: opt(number),
  player: opt(number),
  playerMiss: opt(number),
  rain: opt(number),
  snow: opt(number),
  cat: opt(number),
  night: opt(number),
  photo: opt(number),
  grow: opt(number),
});
/**
 * A bare object and not yet a `record`, so that `soul` can use it as it is for the running week
 * and spread it into the closed ones. A counter added here therefore enters both `wk` and `weeks`.
 */
const week = {
  from: number,
  trips: number,
  towns: counts,
  pax: number,
  quests: number,
  harvest: number,
  built: list(text),
  photos: number,
  nights: number,
  tea: number,
  sunsets: number,
};

/**
 * `shared` is a map of `any` because its type leaves the values unknown; nothing is laid down here
 * about what they hold.
 */
export const soul = record({
  soul: nil(whole({ thing: text, place: text, food: text, habits: list(text), born: number, seed: number })),
  diary: list(
    record({ d: number, wx: text, se: text, mood: number, st: number, e: list(record({ k: text, v: values })) }),
  ),
  log: record({ d: number, f: facts }),
  rit: counts,
  q: quests,
  beds: list(record({ crop: nil(text), d0: number, wd: number, bonus: number })),
  pantry: record({ veg: number, tea: number }),
  craft: dayCount,
  fed: dayCount,
  wk: nil(record(week)),
  weeks: list(record({ ...week, n: number, to: number, st: number, tier: number, lvl: number })),
  miss: number,
  mile: counts,
  shared: map(any),
  laundryD: opt(number),
  grow: opt(number),
  joy: opt(number),
});

/**
 * `radio.on` may be null, which the type keeps apart from an empty list. An arc's `st` is any text
 * here, its three words standing only in `StoryArc`.
 */
export const world = record({
  vil: map(record({ open: number, n: number })),
  radio: record({ on: nil(list(text)), got: counts }),
  liv: record({ own: list(text), cur: nil(text), last: nil(text) }),
  arcs: map(record({ ep: number, st: text, next: number, picks: list(number), last: number, done: number })),
  arcDay: number,
  arcN: number,
  fest: map(text),
  festDone: number,
  gifts: list(text),
  refit: counts,
  carMood: number,
  festR: opt(map(text)),
  festDay: opt(number),
});

/**
 * A single tame yokai, while the totals over them are in `yokai`. `out` is null or a number, so 0
 * must not be taken for null.
 */
export const friend = record({
  key: text,
  id: text,
  name: text,
  bond: number,
  home: text,
  skill: text,
  day: number,
  gt: number,
  tame: number,
  need: number,
  out: nil(number),
  dec: number,
  decT: number,
  why: text,
});

/**
 * `box` may be missing as well as null, so a reader has to allow for both. `read` is a number, 0
 * or 1 by its type, and not a flag.
 */
export const finds = record({
  t: opt(number),
  seen: map(record({ d: number, n: number, sc: text, town: nil(text), se: text, h: number, wx: text })),
  mq: list(record({ s: text, due: number, day: number })),
  box: opt(nil(whole({ id: text, s: text, d: number, w: number, tw: number }))),
  lt: opt(number),
  round: opt(number),
  letters: map(record({ d: number, d2: number, n: number, r: number, read: number })),
  met: counts,
  shop: record({
    own: counts,
    t: nil(number),
    feed: number,
    bloom: number,
    n: number,
    spent: number,
    pt: opt(number),
  }),
  coll: counts,
  seasons: counts,
  tamed: counts,
  n: record({ shown: number, got: number, miss: number, mail: number }),
});

/**
 * `dir` is a number because it carries a sign, 1 or −1, where the other two-way fields are flags.
 * `seg` is the exception, a text for work or break.
 */
const focusRun = whole({
  work: number,
  brk: number,
  cycles: number,
  seg: text,
  n: number,
  paused: flag,
  rem: number,
  end: number,
  last: number,
  done: number,
  any: number,
  dir: number,
  ask: flag,
  over: flag,
  rode: flag,
});

export const pack = record({
  pack: record({ lv: number }),
  st: record({ got: number, sold: number, coins: number, lost: number, src: counts }),
  day: record({ d: number, n: number, full: number }),
});

/**
 * `tend` names its day `day`, unlike the `d` in the type of `craft` and `fed`, so it has a record
 * of its own.
 */
export const yokai = record({
  n: number,
  freed: number,
  kinds: counts,
  decor: list(record({ id: text, x: number, z: number, by: text, key: text, day: number })),
  autoDay: number,
  uid: number,
  tend: record({ day: number, n: number }),
  acc: counts,
  coins: number,
});

export const makerNote = record({ act: number, since: number, n: number, last: number, res: nil(text) });

export const playHours = record({
  act: number,
  open: counts,
  last: nil(number),
  trip: number,
  mig: number,
  y0: number,
  d0: number,
});

export const revival = record({ st: number, d: counts, wx: map(text) });

/**
 * The inner map of `seen` takes `scalar` because numbers and a text stand side by side: after ids
 * a and b of a pool were shown, it holds a: 1, b: 1 and `_l`: b.
 */
export const director = record({
  bags: map(record({ n: number, q: list(number), l: number })),
  seen: map(map(scalar)),
  n: record({ big: number, quiet: number, beat: opt(number), town: opt(number) }),
  bt: opt(number),
  qt: opt(number),
});

export const cosy = record({ own: counts, gift: number, fest: number, n: number, spent: number });

/**
 * `cur` is null while no run is kept. `set` holds the choices and `focusRun` has its own `work`,
 * `brk` and `cycles`, so the saved run does not depend on the choices to tell its lengths.
 */
export const focus = record({
  set: record({ sound: flag, notify: flag, work: number, brk: number, cycles: number }),
  cur: nil(focusRun),
  stats: record({ total: number, sessions: number, segs: number, days: counts }),
  stamps: number,
  cards: number,
  gift: opt(whole({ key: text, icon: text })),
});
