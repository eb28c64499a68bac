// How a quest reads: its title, who asks, and what it brought.
import type { Quest, QuestGains } from '../../core/records/state';
import { resIcon } from '../economy/costs';
import { inEnglish, K, T, translated } from '../shared/texts';

/** Where people go who are brought home. */
export const HOME = 'station';
const townName = (id: string | undefined) => (!id ? '' : K(id === HOME ? 'v11.dovurodi' : `town.${id}`));

const whoKey = ({ f, pid, g }: Quest) => (f ? `v13.folk.${f}` : pid ? `p.${pid}.name` : `v12.giver.${g}`);
export const qWho = (quest: Quest): string => T(whoKey(quest));

/** A settlement names its own quests. One that had to become another kind has the words of any town. */
function titleKey({ vq, town, kind, tv }: Quest): string {
  const own = `v13.q.${town}.${kind}`;
  return vq && inEnglish(own) ? own : `v12.q.${kind}.${tv}`;
}

const titleValues = (quest: Quest) => ({
  town: townName(quest.town),
  to: townName(quest.to),
  who: K(whoKey(quest)),
  n: quest.n ?? quest.need,
  mat: quest.m ? K(`res.${quest.m}`) : '',
});
export const qTitle = (quest: Quest): string => T(titleKey(quest), translated(titleValues(quest)));

/** The same as records keep it, to be read in whatever language is spoken then. */
export const qTitleKept = (quest: Quest): string => K(titleKey(quest), titleValues(quest));

export function qGotText({ c, up, ...goods }: QuestGains): string {
  const parts = [`+${c}🪙`];
  for (const [id, n] of Object.entries(goods)) if (n) parts.push(`+${n}${resIcon(id)}`);
  if (up) parts.push('🚃✨');
  return parts.join(' ');
}
