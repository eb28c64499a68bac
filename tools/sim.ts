// Lives through days of the game without a page and prints what they were like.
//   npm run sim -- [--days 100] [--seed 1] [--tell 40-60] [--json]
// The same seed gives the same life. --tell prints journal and diary of some days, as the player reads them. With --json the full rows of the
// console's `sim` are printed, one a line.
import { rng, useSource } from '../app/src/core/chance';
import '../app/src/text/index';
import '../app/src/data/index';
import type { DayRow } from '../app/src/game/debug/day-rows';
import { sim } from '../app/src/game/debug/simulation';
import { Game } from '../app/src/game/index';
import { jtext } from '../app/src/ui/kit/game';
import { COUNT, like, readOptions } from './options';
import { printFigures, seeEntry, seeMinute, thingsOwned } from './sim-figures';

const { values } = readOptions({
  options: {
    days: { type: 'string', takes: COUNT, default: '30' },
    seed: { type: 'string', takes: COUNT, default: '1' },
    tell: { type: 'string', takes: like(/^\d+(-\d+)?$/, 'days like 40-60') },
    json: { type: 'boolean' },
  },
});
const days = Number(values.days);
const [tellFrom, tellTill = tellFrom] = values.tell?.split('-').map(Number) ?? [];

/** Real milliseconds that a game minute lasts at the usual pace. */
const MINUTE_MS = 15000;
let wall = new Date(2026, 3, 10, 6).getTime();
useSource({ now: () => wall, rnd: rng(Number(values.seed)) });

/** Minutes of each activity in each hour of the day. */
const minutes = new Map<string, number[]>();
interface DayCount {
  trains: number;
  met: number;
  mood: number;
  low: number;
  energy: number;
  n: number;
  cars: number;
  things: string;
}
const counts: DayCount[] = [];
let count: DayCount;
let day = 0;
let waiting = 0;
let told = 0;

const clock = (h: number) => `${Math.floor(h % 24)}:${String(Math.floor((h % 1) * 60)).padStart(2, '0')}`;
const asked = (d: number) => d >= tellFrom && d <= tellTill;

/** The page that he wrote this morning about the day before. */
function diary(): void {
  const page = Game.diaryData(0);
  if (page && asked(page.d)) console.log(`\n${page.dateText}: ${page.lines.join(' ')}\n`);
}

/** What has been written since the last look. */
function journal(): void {
  const { journal, jid } = Game.state!;
  for (const entry of journal.slice(0, jid - told).reverse()) {
    const { d, h, icon } = entry;
    seeEntry(entry);
    if (asked(d)) console.log(`${d} ${clock(h).padStart(5)}  ${icon} ${jtext(entry)}`);
  }
  told = jid;
}

function look(): void {
  const s = Game.state!;
  wall += MINUTE_MS;
  journal();
  seeMinute();
  if (s.day !== day) {
    day = s.day;
    diary();
    count = { trains: 0, met: 0, mood: 0, low: 1, energy: 0, n: 0, cars: 0, things: '' };
    counts.push(count);
    waiting = s.today!.queue.length;
  }
  const hours = minutes.get(s.act?.id ?? 'none') ?? new Array<number>(24).fill(0);
  minutes.set(s.act?.id ?? 'none', hours);
  hours[Math.floor(Game.hour()) % 24]++;
  // A local train takes people out of the day's queue.
  if (s.today!.queue.length < waiting) count.trains++;
  waiting = s.today!.queue.length;
  count.met = s.today!.done.length;
  count.mood += s.robot.mood;
  count.low = Math.min(count.low, s.robot.mood);
  count.energy += s.robot.energy;
  count.n++;
  count.cars = s.train.cars.length;
  count.things = thingsOwned();
}

function table(head: string[], rows: (string | number)[][]): void {
  const all = [head, ...rows.map((row) => row.map(String))];
  const widths = head.map((_, i) => Math.max(...all.map((row) => row[i].length)));
  for (const row of all)
    console.log(row.map((cell, i) => (i ? cell.padStart(widths[i]) : cell.padEnd(widths[i]))).join('  '));
  console.log('');
}

function printHours(): void {
  const clock = Array.from({ length: 24 }, (_, i) => (i + 5) % 24);
  const all = (list: number[]) => list.reduce((sum, n) => sum + n, 0);
  const inHour = clock.map((h) => all([...minutes.values()].map((hours) => hours[h])));
  const total = all(inHour);
  const share = (n: number, of: number) => (n ? String(Math.round((100 * n) / of) || '·') : '');
  console.log('What he does, in percent of each hour');
  table(
    ['', ...clock.map(String), 'all'],
    [...minutes]
      .sort((a, b) => all(b[1]) - all(a[1]))
      .map(([id, hours]) => [id, ...clock.map((h, i) => share(hours[h], inHour[i])), share(all(hours), total)]),
  );
}

/** At most twenty rows: a long life is told in stretches of days. */
function printDays(rows: DayRow[]): void {
  const stretch = Math.ceil(rows.length / 20);
  const lines: (string | number)[][] = [];
  for (let i = 0; i < rows.length; i += stretch) {
    const part = rows.slice(i, i + stretch);
    const lived = counts.slice(i, i + stretch);
    const sum = (of: (c: DayCount) => number) => lived.reduce((all, c) => all + of(c), 0);
    const n = sum((c) => c.n) || 1;
    const last = part[part.length - 1];
    lines.push([
      part.length > 1 ? `${part[0].day - 1}–${last.day - 1}` : last.day - 1,
      sum((c) => c.trains),
      sum((c) => c.met),
      part.reduce((all, row) => all + row.trips.length, 0),
      last.st,
      last.stLvl,
      last.tier,
      last.lvl,
      lived[lived.length - 1].cars,
      lived[lived.length - 1].things,
      last.coins,
      ...last.mats.split(' ').slice(0, 3),
      last.rep,
      (sum((c) => c.mood) / n).toFixed(2),
      Math.min(...lived.map((c) => c.low)).toFixed(2),
      (sum((c) => c.energy) / n).toFixed(2),
    ]);
  }
  table(
    [
      'days',
      'local trains',
      'passengers',
      'trips',
      'buildings',
      'level',
      'train tier',
      'robot',
      'cars',
      'things',
      'coins',
      'wood',
      'stone',
      'parts',
      'reputation',
      'mood',
      'lowest',
      'charge',
    ],
    lines,
  );
}

Game.load();
const rows = sim(days, look);
if (values.json) for (const row of rows) console.log(JSON.stringify(row));
else {
  printHours();
  printDays(rows);
  printFigures();
}
// Messages that the game has put off would keep the program alive.
process.stdout.write('', () => process.exit());
