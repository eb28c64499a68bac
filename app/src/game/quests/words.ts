// How a quest reads: its title, who asks, and what it brought.
import type { Quest, QuestGains } from '../../core/records/state';
import { resIcon } from '../economy/costs';
import { inEnglish, T } from '../shared/texts';

/** Where people go who are brought home. */
export const HOME = 'station';
const townName = (id: string | undefined) => (!id ? '' : T(id === HOME ? 'v11.dovurodi' : `town.${id}`));

export function qWho({ f, pid, g }: Quest): string {
  return T(f ? `v13.folk.${f}` : pid ? `p.${pid}.name` : `v12.giver.${g}`);
}

/** A settlement names its own quests. One that had to become another kind has the words of any town. */
function titleKey({ vq, town, kind, tv }: Quest): string {
  const own = `v13.q.${town}.${kind}`;
  return vq && inEnglish(own) ? own : `v12.q.${kind}.${tv}`;
}

export function qTitle(quest: Quest): string {
  const { town, to, m, n, need } = quest;
  return T(titleKey(quest), {
    town: townName(town),
    to: townName(to),
    who: qWho(quest),
    n: n ?? need,
    mat: m ? T(`res.${m}`) : '',
  });
}

export function qGotText({ c, up, ...goods }: QuestGains): string {
  const parts = [`+${c}🪙`];
  for (const [id, n] of Object.entries(goods)) if (n) parts.push(`+${n}${resIcon(id)}`);
  if (up) parts.push('🚃✨');
  return parts.join(' ');
}
