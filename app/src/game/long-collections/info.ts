// Finds, letters, collections and small buys as the collections panel shows them.
import { NOTES } from '../../data/finds';
import { POST } from '../../data/letters';
import { COLL } from '../../data/long-collections';
import { keys, own } from '../../data/lookup';
import { f22S } from '../finds/record';
import { unreadLetters } from '../letters/opening';
import { f22Who } from '../letters/pool';
import { f22Prog } from './sets';

/** More than the panel reads; its part of it is `CollectionsInfo`. */
export function f22Info() {
  // The result is built anew on each call, but seasons is handed on as the very object in the
  // record, so whoever receives it must not change it.
  const v = f22S();
  return {
    finds: NOTES.FINDS.map(({ id, cat, g, act = null, ov = null }) => ({
      id,
      cat,
      g,
      act,
      ov,
      e: own(v.seen, id) ?? null,
    })),
    letters: POST.LETTERS.map(({ id, s, town, n, gift = null }) => {
      // A null in e means that the letter has never come; otherwise it is the stored record with
      // its counts and days.
      return { id, s, who: f22Who(s), pass: !s.startsWith('v:'), town, n, gift, e: own(v.letters, id) ?? null };
    }),
    coll: keys(COLL).map((id) => {
      const [have, n] = f22Prog(id);
      const { icon, reward } = COLL[id];
      // Here done is the day of completion, or 0 before it. It can still be 0 while p equals n,
      // until f22CollCheck has run.
      return { id, icon, reward, p: Math.min(have, n), n, done: v.coll[id] ?? 0 };
    }),
    shop: keys(POST.SHOP).map((id) => ({ id, ...POST.SHOP[id], own: v.shop.own[id] ?? 0 })),
    unread: unreadLetters(),
    box: !!v.box,
    spent: v.shop.spent,
    seasons: v.seasons,
    n: v.n,
    groups: NOTES.GROUPS,
    catIcon: NOTES.CAT_ICON,
  };
}
