// What happened while the player was away, added up from the journal, and which one event stands on top.
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import { own } from '../../data/lookup';
import { comma, game, jtext, jvars, quote, t } from '../kit/game';
import { decorIcon, KIND_ICON, MOD_ICON, townIcon } from '../kit/icons';
import { emoOf } from '../kit/portrait';

const RIDES = new Set(['j.ride', 'j.rideTips', 'j.rideFare']);
/** From this price on a purchase is a golden event. */
const DEAR = 35;

type Extra = Record<string, unknown>;
interface Night {
  rank?: string;
  yokai?: string[];
  gold?: unknown;
}

interface Purchase {
  id: string;
  name: string;
}

export interface Away {
  coins: number;
  tips: number;
  trips: number;
  /** Towns reached, in the order of their first mention. */
  towns: Set<string>;
  buys: Purchase[];
  /** By name. */
  met: Set<string>;
  arcs: Extra[];
  nights: Night[];
  yokai: string[];
  breaks: number;
  got: Map<string, number>;
  newTowns: string[];
  memories: JournalEntry[];
  tier: JournalEntry | null;
  awards: JournalEntry[];
  photos: number;
}

const num = (value: unknown) => Number(value) || 0;
const str = (value: unknown) => String(value);

const COUNT: Record<string, (sum: Away, x: Extra, entry: JournalEntry) => void> = {
  sell(sum, x) {
    sum.coins += num(x.coins);
  },
  trip(sum, x, { key }) {
    sum.coins += num(x.tips);
    sum.tips += num(x.tips);
    if (!RIDES.has(key)) return;
    sum.trips++;
    if (x.town) sum.towns.add(str(x.town));
  },
  tier(sum, _, entry) {
    sum.tier ??= entry;
  },
  ach: (sum, _, entry) => void sum.awards.push(entry),
  photo(sum) {
    sum.photos++;
  },
  errand(sum, x) {
    if (x.done) sum.coins += num(x.coins);
  },
  scene(sum, x) {
    if (!x.pid) return;
    sum.met.add(t(`p.${x.pid}.name`));
    if (x.sc !== 'meet' && x.sc !== 'again') sum.arcs.push(x);
  },
  buy(sum, x, { vars }) {
    // Small things are in no shop, so the entry says what they are called.
    const name = jvars(vars).item ?? (game().shopItem(str(x.id)) && game().itemName(str(x.id)));
    if (x.id && name) sum.buys.push({ id: str(x.id), name: str(name) });
  },
  // What became of the station has lines of its own.
  night: (sum, x) => void ((x.rank || x.yokai) && sum.nights.push(x as Night)),
  yokai: (sum, x) => void (x.id && sum.yokai.push(str(x.id))),
  break(sum) {
    sum.breaks++;
  },
  gather(sum, x) {
    for (const [id, n] of Object.entries((x.got as Record<string, number>) ?? {}))
      sum.got.set(id, (sum.got.get(id) ?? 0) + num(n));
  },
  town: (sum, x) => void (x.town && sum.newTowns.push(str(x.town))),
  memory: (sum, _, entry) => void sum.memories.push(entry),
};

/** Adds up entries, the newest first: so the first of a kind is its newest. */
export function awayAgg(entries: readonly JournalEntry[]): Away {
  const sum: Away = {
    coins: 0,
    tips: 0,
    trips: 0,
    towns: new Set(),
    buys: [],
    met: new Set(),
    arcs: [],
    nights: [],
    yokai: [],
    breaks: 0,
    got: new Map(),
    newTowns: [],
    memories: [],
    tier: null,
    awards: [],
    photos: 0,
  };
  for (const entry of entries)
    if (entry.type && Object.hasOwn(COUNT, entry.type)) COUNT[entry.type](sum, entry.x ?? {}, entry);
  return sum;
}

export interface Hero {
  /** A person or spirit whose picture stands there, else a sign. */
  face?: string;
  icon?: string;
  title: string;
  sub?: string;
  cls: string;
  /** The purchase it tells of. */
  item?: Purchase;
  kind: string;
}

const isBig = (id: string) => !!own(QM.DATA.towns, id)?.big;

function itemIcon(id: string): string {
  const item = game().shopItem(id);
  if (item?.kind === 'decor') return decorIcon(str(item.decor));
  const icon = item?.kind === 'mod' ? MOD_ICON.get(str(item.mod)) : KIND_ICON.get(str(item?.kind));
  return icon ?? '🛍️';
}

const price = (id: string) => num(game().shopItem(id)?.price);

function townHero(id: string, cls: string): Hero {
  return { kind: 'town', icon: townIcon(id), title: t('away.h.town'), sub: t(`town.${id}`), cls };
}

function yokaiHero({ yokai }: Away): Hero {
  return {
    kind: 'yokai',
    face: yokai[0],
    title: t('away.h.yokai'),
    sub: yokai.map((id) => t(`yokai.${id}.name`)).join(comma()),
    cls: `r-${own(QM.DATA.yokaiRarity, yokai[0]) ?? 'common'}`,
  };
}

function buyHero({ buys }: Away): Hero {
  const item = buys.reduce((best, one) => (price(one.id) > price(best.id) ? one : best));
  const cls = price(item.id) >= DEAR ? 'r-gold' : 'r-rare';
  return { kind: 'buy', icon: itemIcon(item.id), title: t('away.h.buy'), sub: item.name, cls, item };
}

/** The rare events: what outshines any purchase. */
function greatHero(sum: Away): Hero | undefined {
  const { tier, awards, yokai, nights, memories, arcs } = sum;
  const gold = 'r-gold';
  if (tier) return { kind: 'tier', icon: '🚄', title: jtext(tier), sub: t(`tier.${tier.x?.tier}.d`), cls: gold };
  const city = sum.newTowns.find(isBig);
  if (city) return townHero(city, gold);
  const [award] = awards;
  if (award) return { kind: 'ach', icon: award.icon, title: jtext(award), sub: t(`ach.${award.x?.id}.d`), cls: gold };
  if (yokai.length) return yokaiHero(sum);
  if (nights.some((night) => night.gold))
    return { kind: 'gold', face: 'kodama', title: t('away.h.gold'), sub: t('away.h.goldS'), cls: gold };
  if (memories.length)
    return { kind: 'memory', icon: '🔮', title: t('away.h.memory'), sub: jtext(memories[0]), cls: 'r-rare' };
  const [arc] = arcs;
  if (!arc) return undefined;
  const who = t(`p.${arc.pid}.name`);
  return {
    kind: 'arc',
    face: str(arc.pid),
    title: t('away.h.arc', { who }),
    sub: quote(t(str(arc.ch))),
    cls: 'r-rare',
  };
}

export function awayHero(sum: Away): Hero {
  const great = greatHero(sum);
  if (great) return great;
  if (sum.buys.length) return buyHero(sum);
  if (sum.newTowns.length) return townHero(sum.newTowns[0], 'r-rare');
  const n = sum.breaks;
  if (n) return { kind: 'break', icon: '⚠️', title: t('away.h.break'), sub: t('away.h.breakS', { n }), cls: 'r-bad' };
  const night = sum.nights.find(({ rank }) => rank === 'S' || rank === 'A');
  if (!night) return { kind: 'quiet', face: 'robot', title: t('away.h.quiet'), cls: 'r-common' };
  const guests = night.yokai ?? [];
  return {
    kind: 'night',
    face: guests[0] ?? 'kodama',
    title: t('away.h.night', { rank: night.rank }),
    sub: guests.map(emoOf).join(' '),
    cls: 'r-rare',
  };
}
