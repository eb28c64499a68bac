// What a settlement makes of a quest on its board: one of its own three kinds, asked by one of its own people.
import { rnd } from '../../core/chance';
import type { Quest } from '../../core/records/state';
import { own } from '../../data/lookup';
import { QUESTS } from '../../data/quests';
import { VIL } from '../../data/settlements';
import { inSeason } from '../quests/seasons';
import { pick, weighted } from '../shared/maths';

/** Shapes a new quest; whatever the kind still needs is left for the board to fill in. */
export function vilQuest(quest: Quest, id: string): Quest {
  const place = own(VIL, id);
  if (!place) return quest;
  const kinds = place.qk.filter((kind) => kind === 'photo' || inSeason(kind, id));
  const kind = weighted(kinds, (one) => QUESTS.QUEST[one].w, rnd);
  quest.kind = kind;
  // Once its flowers are over, a photo of the place will do: that is asked in the words of any town.
  if (inSeason(kind, id)) quest.vq = 1;
  quest.f = pick(place.folk)!.id;
  quest.need = 1;
  for (const field of ['pid', 'g', 'to', 'm', 'n'] as const) delete quest[field];
  return quest;
}
