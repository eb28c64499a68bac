// What stands on the day's departure board: his trips and returns, the local train, visitors, the weather, and the day's events.
import { CONFIG } from '../../core/config';
import type { BoardRow, WeatherId } from '../../core/records/state';
import { V11 as KEEPSAKES } from '../../data/album';
import { hm } from '../clock/time';
import { goodsCount } from '../economy/specialities';
import { comesIn } from '../passengers/next-scene';
import { state } from '../records';
import { K } from '../shared/texts';
import { HOME_STAMP, placeOf, visited } from '../trips/places';
import { wxAt } from '../weather/now';
import { tens, tripHours } from './plan';

/**
 * Draws up the day's rows in three steps: planned trips, passengers, weather and events each yield
 * drafts, the drafts are merged by hour and trimmed to the configured size, and only then does
 * each get its written time and its open state. Drafts hold text keys and values, so the wording
 * is left to whoever shows the board. A departure and its return share the trip number `i`, by
 * which board.ts finds them again later.
 */
const { V11 } = CONFIG;
/** Who comes home later is not announced. */
const LAST_RETURN = 21.5;
const NOTABLE: Partial<Record<WeatherId, string>> = { rain: '🌧️', snow: '❄️', storm: '⛈️', fog: '🌫️', typhoon: '🌀' };
const SPELLS = 2;

type Draft = Omit<BoardRow, 'time' | 'done'>;
const home = (kind: BoardRow['kind'], h: number, icon: string, k: string, more: Partial<Draft> = {}): Draft => ({
  h,
  to: HOME_STAMP,
  note: 'special',
  kind,
  icon,
  k,
  v: null,
  ...more,
});

/**
 * An empty icon falls back to the train as well, which `??` would let through.
 */
export const iconOf = (town: string) => placeOf(town)?.icon || '🚃';
const laden = (town: string) => goodsCount() > 0 || state.errands.some((errand) => errand.to === town);

/**
 * The reasons rank: a famous passenger, then a big place never visited, then cargo, then plain
 * passengers. A small place never visited still gets the ordinary text.
 */
function departure(town: string, h: number, i: number, first: boolean): Draft {
  const famous = first && state.v11.famous?.stage === 0;
  const unseen = !!placeOf(town)?.big && !visited(town);
  return {
    h,
    to: town,
    note: famous || unseen ? 'special' : laden(town) ? 'cargo' : 'pax',
    kind: 'dep',
    i,
    icon: iconOf(town),
    k: famous ? 'v11.b.famous' : unseen ? 'v11.b.new' : 'v11.b.dep',
    v: { town: K(`town.${town}`) },
  };
}

/**
 * Numbers go on from the trips already made. With one trip behind him, the first planned town gets
 * `i` 1, which is what `today.trips` holds when boardDeparture looks for its row.
 */
function trips(towns: string[], hours: number[]): Draft[] {
  const before = state.today?.trips ?? 0;
  return towns.flatMap((town, n) => {
    const i = before + n;
    const out = departure(town, hours[n], i, n === 0);
    const h = tens(hours[n] + tripHours(town));
    // Leaving at 19.5 for a two-hour trip gives 21.5, so the departure stands alone and
    // boardReturn later finds no row to tick.
    if (h >= LAST_RETURN) return [out];
    return [out, home('arr', h, '🏠', 'v11.b.arr', { note: 'pax', i, v: { town: K(`town.${town}`) } })];
  });
}

function people(): Draft[] {
  const rows: Draft[] = [];
  const queue = state.today?.queue ?? [];
  if (queue.length) {
    // The first in the queue sets the hour for all; the row only counts the others.
    const h = comesIn(queue[0], 'morning') ? 9.5 : comesIn(queue[0], 'day') ? 13 : 17.5;
    rows.push(home('local', h, '🚃', 'v11.b.local', { note: 'pax', v: { n: queue.length }, approx: true }));
  }
  for (const [pid, arc] of Object.entries(state.arcs))
    if (arc.stage && arc.due === state.day)
      rows.push(
        home('visit', 16, '🧳', 'v11.b.visit', { note: 'visitor', v: { who: K(`p.${pid}.name`) }, approx: true }),
      );
  return rows;
}

/** The first two spells of weather that one plans for. */
function weather(): Draft[] {
  const rows: Draft[] = [];
  if (!state.today?.wplan) return rows;
  let before: WeatherId | null = null;
  for (let h = 6; h <= 21 && rows.length < SPELLS; h += 0.5) {
    const now = wxAt('local', h);
    // Heavy rain counts as rain, so a shower that thickens stays one spell.
    const id = now === 'heavy_rain' ? 'rain' : now;
    const icon = NOTABLE[id];
    if (id !== before && icon) rows.push(home('wx', h, icon, `v11.b.wx.${id}`, { to: id, note: 'weather' }));
    // Dry hours are remembered too: rain at 8, clear at 10 and rain at 12 make two rows, at 8 and
    // 12.
    before = id;
  }
  return rows;
}

function events(): Draft[] {
  const { rare, ch2 } = state.v11;
  const rows: Draft[] = [];
  if (rare.mDay === state.day) rows.push(home('merchant', rare.mH ?? 10, '🛒', 'v11.b.merchant'));
  if (state.cosy?.fest === state.day) rows.push(home('fest', 18, '🎆', 'v11.b.fest'));
  if (state.day === V11.day100) rows.push(home('d100', 18, '🏮', 'v11.b.d100'));
  if (ch2?.st === 'build') {
    const v = { p: Math.round(100 * ch2.p) };
    const { halt } = KEEPSAKES.CH2;
    rows.push(home('ch2', 12, '🛤️', 'v11.b.ch2', { to: halt, note: 'cargo', v, approx: true }));
  }
  return rows;
}

/**
 * Equal hours keep the order in which the rows were joined, since the sort is stable.
 */
const byHour = (a: Pick<BoardRow, 'h'>, b: Pick<BoardRow, 'h'>) => a.h - b.h;
export const sortRows = (rows: BoardRow[]) => rows.sort(byHour);

/** Departures and the great day stay; of the others the latest goes first. */
function cut(rows: Draft[]): void {
  // Needs rows sorted by hour. With a limit of four, dep 8, arr 10, wx 12, dep 13 and d100 18 lose
  // the weather. The search stops at index 0, so each round removes a row and the loop ends.
  while (rows.length > V11.boardRows[1]) {
    let i = rows.length - 1;
    while (i > 0 && (rows[i].kind === 'dep' || rows[i].kind === 'd100')) i--;
    rows.splice(i, 1);
  }
}

export function boardRows(towns: string[], hours: number[]): BoardRow[] {
  const rows = [...trips(towns, hours), ...people(), ...weather(), ...events()].sort(byHour);
  cut(rows);
  // Comes after the cut, and adds a single row however short the board is. The second sort is
  // needed because a return may be later than 20.5.
  if (rows.length < V11.boardRows[0]) rows.push(home('last', 20.5, '🌙', 'v11.b.quiet', { note: 'pax' }));
  return rows.sort(byHour).map((row) => ({ ...row, time: hm(row.h), done: false }));
}
