// What a simulated life holds for its player: new places, coins that are spent, promises kept, and nothing told too often. It is shown every
// minute and every line of the journal, and prints one line for each question. The tables of hours and days are in sim.ts.
import type { JournalEntry, Quest, RareEvent } from '../app/src/core/records/state';
import { keys } from '../app/src/data/lookup';
import { SHOP } from '../app/src/data/shop';
import { shopItem } from '../app/src/game/economy/catalogue';
import { available, owned } from '../app/src/game/economy/shop';
import { Game } from '../app/src/game/index';
import { state } from '../app/src/game/records';

const DAY = 1440;
/** By then he knows the country, and habits would show. */
const SETTLED = 41;
/** From here down the train looks dirty. */
const DIRTY = 0.6;

const THINGS = keys(SHOP).filter((id) => SHOP[id].kind !== 'tier' && !SHOP[id].retired);

class Counter extends Map<string, number> {
  add(key: string): void {
    this.set(key, (this.get(key) ?? 0) + 1);
  }
  sum = () => [...this.values()].reduce((all, n) => all + n, 0);
  n = (key: string) => this.get(key) ?? 0;
  most = () => [...this].reduce((a, b) => (b[1] > a[1] ? b : a), ['–', 0]);
}

/** The longest stretch of game minutes that something lasted. */
class Stretch {
  longest = 0;
  what = '';
  private since = 0;
  private now: string | null = null;
  see(what: string | null): void {
    if (what !== this.now) Object.assign(this, { now: what, since: state.gt });
    if (what === null || state.gt - this.since <= this.longest) return;
    this.longest = state.gt - this.since;
    this.what = what;
  }
  days = () => (this.longest / DAY).toFixed(1);
}

const percent = (part: number, whole: number) => `${Math.round((100 * part) / (whole || 1))} %`;

const places = new Counter();
const quests = new Counter();
const merchant = new Counter();
const train = new Counter();
const talks = new Counter();
const rich = new Stretch();
const waiting = new Stretch();
const complete = new Set<Quest>();
let taken: Quest[] = [];
let lastCart: RareEvent | null = null;

/** Coins for three of what he saves for, while it is for sale. */
function purse(): void {
  const { goal, coins } = state;
  const item = goal && available(goal.id) ? shopItem(goal.id) : null;
  const plenty = !!item && coins > 3 * item.price;
  rich.see(plenty ? 'coins' : null);
  waiting.see(plenty ? goal!.id : null);
}

function promises(): void {
  const { act } = state.v12.q;
  for (const quest of taken)
    if (quest.kind === 'collect' && quest.st !== 'act') quests.add(`${quest.st}${complete.has(quest) ? '+' : ''}`);
  for (const quest of act)
    if (quest.kind === 'collect' && (state.res[quest.m ?? ''] ?? 0) >= (quest.n ?? 0)) complete.add(quest);
  taken = [...act];
}

/** Whether the robot has seen the cart that stands at the station. */
function cart(): void {
  const { cur } = state.v11.rare;
  if (cur?.id !== 'merchant' || !cur.bought || cur === lastCart) return;
  lastCart = cur;
  merchant.add('met');
}

export function seeMinute(): void {
  cart();
  purse();
  promises();
  train.add(state.train.clean < DIRTY ? 'dirty' : 'clean');
  // A player reads the letter as soon as it is there.
  if (state.v11.d100?.st === 'letter') Game.letterDone();
}

export function seeEntry({ key, type, x }: JournalEntry): void {
  if (key === 'j.ride' && state.day >= SETTLED) places.add(String(x?.town));
  else if (type === 'scene') talks.add(`${x?.pid} ${x?.sc}`);
  else if (key === 'j11.rare.merchant') merchant.add('came');
  else if (key === 'j11.merchantBuy') merchant.add('bought');
}

/** How many of the shop's things he has. */
export const thingsOwned = (): string => `${THINGS.filter(owned).length}/${THINGS.length}`;

function branchLine(): string {
  const line = state.v11.ch2;
  if (!line) return 'the letter is still to come';
  const since = (line.done ?? state.day) - line.day;
  return line.done ? `open ${since} days after the letter` : `${Math.round(100 * line.p)} % after ${since} days`;
}

export function printFigures(): void {
  const [town, n] = places.most();
  const lines = {
    [`Places from day ${SETTLED} on`]: `${places.size}, most often ${town} (${percent(n, places.sum())} of ${places.sum()} trips)`,
    'Could pay his goal three times over': `${rich.days()} days on end, one thing for ${waiting.days()} days at most (${waiting.what || '–'})`,
    Quests: `${state.v12.q.st.done} done, ${state.v12.q.st.exp} expired`,
    'Collecting quests': `${quests.n('done') + quests.n('done+')} done, ${quests.n('exp')} expired, ${quests.n('exp+')} more though he had the goods`,
    'Branch line': branchLine(),
    'Wandering merchant': `met ${merchant.n('met')} of ${merchant.n('came')} times, ${merchant.n('bought')} things bought`,
    'Clean train': percent(train.n('clean'), train.sum()),
    'Same talk': talks.most().join(' × '),
  };
  for (const [name, value] of Object.entries(lines)) console.log(`${name}: ${value}`);
}
