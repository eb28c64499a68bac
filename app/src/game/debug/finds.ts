// Console operations on finds, letters, long collections and small buys.
import { V11 } from '../../data/album';
import { NOTES } from '../../data/finds';
import { POST } from '../../data/letters';
import { COLL } from '../../data/long-collections';
import { isKey, own } from '../../data/lookup';
import { V16Y } from '../../data/tame-yokai';
import { checkAch } from '../achievements/achievements';
import { f22Buy, f22ShopPick } from '../economy/small-buys';
import { f22FindOk, f22Notice, f22Spawn, f22Tap } from '../finds/finds';
import { f22Ctx, f22Fits, f22Pick } from '../finds/fitting';
import { f22Act, f22On, f22R, f22S } from '../finds/record';
import { f22FetchOk } from '../letters/mail';
import { f22LetterGot } from '../letters/opening';
import { f22Met } from '../letters/pool';
import { f22CollCheck } from '../long-collections/sets';
import { R, state } from '../records';
import { ALIVE, rev21S } from '../revival/stages';
import { wxTick } from '../weather/minute';
import { addChanges, addTools, settled } from './console';

const SOON = 3;
const SEASONS = ['spring', 'summer', 'autumn', 'winter'];

function f22() {
  const v = f22S();
  const { cur, m, log } = f22R();
  const fits = NOTES.FINDS.filter((find) => f22Fits(find, f22Ctx())).map(({ id }) => id);
  return {
    on: f22On(),
    ok: f22FindOk(),
    t: v.t && Math.round(v.t),
    cur: cur && { id: cur.id, st: cur.st, x: cur.x, pl: cur.pl, left: Math.round(cur.until - R.t) },
    box: v.box,
    m: m?.ph,
    mq: v.mq,
    seen: Object.keys(v.seen).length,
    letters: Object.keys(v.letters).length,
    shop: v.shop,
    coll: v.coll,
    n: v.n,
    fits,
    log: log.slice(-40),
  };
}

function f22Find(wanted?: string): string | undefined {
  settled();
  const live = f22R();
  Object.assign(live, { cur: null, last: null });
  const id = isKey(NOTES.FIND, wanted) ? wanted : f22Pick(f22Ctx(), true);
  if (!id) return;
  const find = f22Spawn(id);
  find.note = false;
  return find.id;
}

function f22Letter(wanted?: string): string {
  settled();
  const v = f22S();
  const { LETTERS } = POST;
  const letter =
    LETTERS.find(({ id, s }) => id === wanted || s === wanted) ??
    LETTERS.find(({ id }) => !own(v.letters, id)) ??
    LETTERS[0];
  const { id, s } = letter;
  f22Met(s);
  v.mq = v.mq.filter((queued) => queued.s !== s);
  v.box = { id, s, d: state.day, w: 0, tw: 0 };
  return id;
}

function f22Got(id?: string): string | null {
  if (id || !f22S().box) f22Letter(id);
  return f22LetterGot();
}

function checked() {
  f22CollCheck();
  checkAch();
  return f22S().coll;
}

function allNotes(): void {
  const { seen } = f22S();
  for (const { id, sc, town, se } of NOTES.FINDS) {
    const season = se?.[0] === 'rainy' ? 'summer' : (se?.[0] ?? 'spring');
    const place = sc[0] === 'town' ? (town?.[0] ?? 'market') : null;
    seen[id] ??= { d: state.day, n: 1, sc: sc[0], town: place, se: season, h: 12, wx: 'clear' };
  }
}

function allLetters(): void {
  for (const { id } of POST.LETTERS) if (!own(f22S().letters, id)) f22Got(id);
}

function f22All(what?: 'notes' | 'letters') {
  settled();
  if (what !== 'letters') allNotes();
  if (what !== 'notes') allLetters();
  return checked();
}

function today(record: Record<string, number>, ids: readonly string[]): void {
  for (const id of ids) record[id] ??= state.day;
}

const FILL: Record<keyof typeof COLL, () => void> = {
  ekiben: () =>
    today(
      state.v11.ekiben,
      V11.EKIBEN.filter(({ town }) => town).map(({ id }) => id),
    ),
  stamps() {
    for (const id of V11.STAMPS) state.v11.stamps[id] ??= { d: state.day, s: {} };
  },
  notes: allNotes,
  letters: allLetters,
  seasons: () => today(f22S().seasons, SEASONS),
  friends: () => today(f22S().tamed, V16Y.KINDS),
};

function f22Coll(id?: string) {
  settled();
  if (isKey(COLL, id)) FILL[id]();
  else for (const fill of Object.values(FILL)) fill();
  return checked();
}

function buy(wanted?: string) {
  const id = isKey(POST.SHOP, wanted) ? wanted : f22ShopPick(f22S());
  if (!id) return;
  state.coins = Math.max(state.coins, POST.SHOP[id].price);
  return f22Buy(id, (state.act?.id === 'town' && state.act.town) || 'market');
}

addChanges({
  f22Find,
  f22Tap: () => f22Tap(),
  f22Notice() {
    const { cur } = f22R();
    if (cur) f22Notice(cur);
    return !!R.gz21;
  },
  f22Letter,
  f22Fetch() {
    const { box } = f22S();
    if (box) box.w = Number.MAX_SAFE_INTEGER;
    return f22FetchOk();
  },
  f22Got,
  f22Met(sender = 'granny') {
    f22Met(sender);
    return f22S().mq;
  },
  f22All,
  f22Coll,
  f22Buy: buy,
  f22Soon() {
    const v = f22S();
    v.t = v.shop.t = SOON;
    v.lt = Number.MIN_SAFE_INTEGER;
    for (const letter of v.mq) letter.due = f22Act();
    return f22();
  },
  f22Stage() {
    rev21S().st = ALIVE;
    if (state.today?.wplan) state.today.wplan.force = 'clear';
    wxTick(0);
    f22R().st = 0;
    return ALIVE;
  },
});
addTools({
  f22,
});
