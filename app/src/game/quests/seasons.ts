// Which requests have their season: nobody harvests in the snow.
import { own } from '../../data/lookup';
import { QUESTS, type QuestKind } from '../../data/quests';
import { season } from '../clock/season';

const { QUEST_SEASONS, FIELD_SEASONS } = QUESTS;

/** Whether there is such work in this place now. */
export function inSeason(kind: QuestKind, town: string): boolean {
  const seasons = own(own(QUEST_SEASONS, town) ?? {}, kind) ?? (kind === 'help_field' ? FIELD_SEASONS : null);
  return !seasons || seasons.includes(season());
}
