// Walks all content tables: no id may point nowhere, none may stand twice. Then the values that follow from the configuration.
import { describe, expect, it } from 'vitest';
import { CONFIG } from '../core/config';
import { DATA as D } from './index';
import { own } from './lookup';

/**
 * A list gives its elements and any other object its keys, so lists of ids and tables keyed by id
 * can be mixed in one call.
 */
const set = (...tables: object[]) => new Set(tables.flatMap((t) => (Array.isArray(t) ? t : Object.keys(t))));
const places = set(D.towns);
const materials = set(D.resIcon);
const buildings = set(D.STB);
/**
 * The wards count here beside the buildings, so a `need` may name either, while `tierNeed` and
 * `STB_ORDER` accept buildings alone.
 */
const sites = set(D.STB, D.V8.WARDS);
const achievements = set(D.ACH.map((a) => a.id));

/** What the ids under a field name must belong to, wherever in the tables that field stands. */
const REFERS: Record<string, Set<string>> = {
  town: places,
  towns: places,
  parent: places,
  city: places,
  LOCAL: places,
  BIG: places,
  VIL: places,
  TOWNS: places,
  trip: places,
  goods: set(D.goods),
  pass: set(D.passengers),
  RES_JOB: set(D.passengers),
  PASSENGER_LOOK: set(D.passengers),
  m: materials,
  cost: materials,
  yield: materials,
  SPECIAL: materials,
  MATS: materials,
  COLLECT: materials,
  STB_ORDER: buildings,
  STB_ICON: buildings,
  tierNeed: buildings,
  need: sites,
  WARD_ORDER: sites,
  NOROOF: sites,
  WILD: set(D.yokai),
  KINDS: set(D.yokai),
  yokaiRarity: set(D.yokai),
  ach: achievements,
  wear: set(D.wear),
  wearSlots: set(D.wearSlots),
  premiumCars: set(D.shop),
};
/** Under those names also stand icons and a deed's wish for company. */
const isId = (v: unknown): v is string => typeof v === 'string' && /^[a-z]/.test(v) && v !== 'passenger';
/** Lists to draw from, where an id that stands twice is twice as likely, the week's seven tracks, a street with two food stalls. */
const REPEATS = /SCN_NEXT|V14\.|TRACK\.week|\.stalls/;

/**
 * Goes down depth first and collects findings instead of throwing, so one run names every fault
 * with its path. Functions and plain values end the descent. Nothing remembers visited objects, so
 * a table that contained itself would never finish.
 */
function walk(value: unknown, path: string, found: string[]): void {
  if (typeof value !== 'object' || value === null) return;
  const field = path.slice(path.lastIndexOf('.') + 1);
  const rows = Object.entries(value);
  if (Array.isArray(value)) {
    // Rows that are objects are compared by their `id`. Those without one become undefined and
    // drop out at the string check below, as numbers do.
    const ids = value.map((v) => (typeof v === 'object' && v ? (v as { id?: string }).id : v));
    const twice = ids.filter((id, i) => typeof id === 'string' && ids.indexOf(id) < i);
    if (twice.length && !REPEATS.test(path)) found.push(`${path} has ${twice.join()} twice`);
  }
  for (const [key, row] of rows) {
    // `refers` judges a single value by its own field name, as in `parent: 'nara'`. `inside`
    // judges the members of a list or table that stands under such a name: in `cost: { wood: 2 }`
    // it is the key `wood` that must be a material.
    const refers = own(REFERS, key);
    const inside = own(REFERS, field);
    if (refers && isId(row) && !refers.has(row)) found.push(`${path}.${key}: ${row}`);
    const id = Array.isArray(value) ? row : key;
    if (inside && isId(id) && !inside.has(id)) found.push(`${path}: ${id}`);
    walk(row, `${path}.${key}`, found);
  }
}

describe('the content tables', () => {
  it('hold no id that points nowhere and none twice', () => {
    const found: string[] = [];
    walk(D, 'DATA', found);
    expect(found).toEqual([]);
  });

  it('know every id that the configuration and the map name', () => {
    // Both sides are sorted, so only membership counts; a place listed twice in `open` would still
    // fail by length.
    expect(CONFIG.V20.open.map(([place]) => place).sort()).toEqual([...places].sort());
    expect(Object.keys(D.MAP.nodes).sort()).toEqual(['station', ...places].sort());
    expect(D.MAP.edges.filter(([from, to]) => !own(D.MAP.nodes, from) || !own(D.MAP.nodes, to))).toEqual([]);
    // Not sorted, unlike the checks above: the order of the configuration's keys is part of what
    // is compared.
    expect(D.STB_ORDER).toEqual(Object.keys(CONFIG.V20.build));
    expect(Object.values(D.JOBS).filter((id) => !buildings.has(id))).toEqual([]);
    expect(Object.keys(CONFIG.V20.fest).filter((id) => !own(D.V13.FEST, id))).toEqual([]);
  });

  it('have the values of the shipped configuration', () => {
    // The null holds index 0, so that a tier's number is its index.
    expect(D.tiers).toEqual([
      null,
      { coins: 60, parts: 3, lvl: 2, rep: 6 },
      { coins: 150, parts: 6, lvl: 4, rep: 20 },
      { coins: 400, parts: 8, lvl: 5, rep: 34 },
      { coins: 700, parts: 10, lvl: 6, rep: 50 },
    ]);
    expect(D.shop.tier3).toMatchObject({ price: 400, parts: 8 });
    // An odd amount of material is halved upwards, and one stays one.
    expect(D.STB.depot).toMatchObject({ day: 1, h20: 0, c: 15, h: 0.6, m: { wood: 2, part: 1 } });
    expect(D.STB.platform.m).toEqual({ wood: 1, stone: 1 });
    expect(D.STB.pagoda).toMatchObject({ c: 2200, m: { cedar: 4, tile: 3, stone: 4 }, special: true });
    // The table and `STB_ORDER` run differently: `roof` follows `depot` directly in one, `garden`
    // comes between them in the other.
    expect(Object.keys(D.STB).slice(1, 3)).toEqual(['depot', 'roof']);
    expect(D.STB_ORDER.slice(1, 4)).toEqual(['depot', 'garden', 'roof']);
    expect(D.STATION_BALANCE.nightBuild).toBe(0.5);
  });

  it('give a settlement what its city has', () => {
    // The old ride is Nara's 85 plus a branch of 12. Today's, on the next line, is Nara's 155 plus
    // a long branch of 14. Tier and region are Nara's own.
    expect(D.towns.asuka).toMatchObject({ tier: 4, region: 'kansai', trip: 97, parent: 'nara' });
    expect(D.STATION_BALANCE.trip.asuka).toBe(169);
    expect(D.SPECIAL.cedar.towns.slice(4)).toEqual(['shirakawa', 'odawara', 'miyajima_town']);
    expect(D.SPECIAL.bronze.towns).toEqual(['tokyo', 'osaka', 'kawagoe']);
  });

  it('judge decor by its id and price a part by its level', () => {
    // `constructor` is a name that plain objects inherit, so a careless lookup by id would find a
    // function there. It must come out common, like `plant`.
    expect(['bonsai', 'shamoji', 'torii_mini', 'plant', 'constructor'].map((id) => D.decorRarity(99, id))).toEqual([
      'gold',
      'gold',
      'rare',
      'common',
      'common',
    ]);
    expect([1, 2].map((lv) => [D.PART_UP.c(lv), D.PART_UP.lvl(lv)])).toEqual([
      [{ part: 2, wood: 1 }, 5],
      [{ part: 4, wood: 2, washi: 1 }, 8],
    ]);
  });
});
