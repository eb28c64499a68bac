// Finds, post box, small decor and the rewards of collections as drawing sees them: one record, refilled in every frame.
import type { FindsView } from '../../core/records/view';
import { POST } from '../../data/letters';
import { COLL, REWARD_X } from '../../data/long-collections';
import { keys } from '../../data/lookup';
import { R, state } from '../records';
import { clamp, count } from '../shared/maths';
import { type Find, f22On, f22S, type MailWalk } from './record';

const GOES_SEC = 1.4;

type Shown = NonNullable<FindsView['find']>;
const find = {} as Shown;
const mail = { x: POST.MBX, flag: false, open: false };
const own: string[] = [];
const rewards: string[] = [];
const view: FindsView = { find: null, mail, own, bloom: false, rewards, rx: REWARD_X, feed: false };
/** Whose lists these are, and how long they were. */
const listed = { of: null as unknown, own: -1, rewards: -1 };

function showFind(cur: Find): Shown {
  find.id = cur.id;
  find.cat = cur.cat;
  find.act = cur.act;
  find.ov = cur.ov;
  find.pl = cur.pl;
  find.mv = cur.mv;
  find.x = cur.x;
  find.z = cur.z;
  find.air = cur.air;
  find.dir = cur.dir;
  find.st = cur.st;
  find.seed = cur.seed;
  find.isNew = cur.isNew;
  find.age = R.t - cur.t0;
  find.k = cur.st === 'on' ? 0 : clamp((R.t - cur.gt) / GOES_SEC, 0, 1);
  return find;
}

/** The flag drops as he opens the box, and the lid stays up until he has begun to read. */
function showMail(waits: boolean, walk: MailWalk | null | undefined): void {
  const { ph, t } = walk ?? { ph: null, t: 0 };
  mail.open = ph === 'open' || (ph === 'read' && t < 0.5);
  mail.flag = waits && (ph === null || ph === 'go' || (ph === 'open' && t < 1));
}

function fillLists(): void {
  const saved = f22S();
  const bought = count(saved.shop.own);
  const done = count(saved.coll);
  if (listed.of === saved && listed.own === bought && listed.rewards === done) return;
  own.length = rewards.length = 0;
  own.push(...Object.keys(saved.shop.own));
  for (const id of keys(COLL)) if (saved.coll[id]) rewards.push(COLL[id].reward);
  Object.assign(listed, { of: saved, own: bought, rewards: done });
}

/** What drawing gets of finds and letters. */
export function f22View(): FindsView | null {
  if (!state.f22 || !f22On()) return null;
  const { shop, box } = f22S();
  const cur = R.f22?.cur;
  view.find = cur ? showFind(cur) : null;
  showMail(!!box, R.f22?.m);
  fillLists();
  view.bloom = shop.bloom >= state.day;
  view.feed = shop.feed > 0;
  return view;
}
