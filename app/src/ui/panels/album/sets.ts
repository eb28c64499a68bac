// The album's three collections: who and what there is, what is known of it, and the hint for what isn't yet.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { Rarity } from '../../../data/ids';
import { keys, own } from '../../../data/lookup';
import { game, t } from '../../kit/game';
import { townIcon } from '../../kit/icons';

/**
 * These ids double as tab ids in the panel.
 */
export type SetId = 'yokai' | 'decor' | 'pass';
/**
 * `known` decides between the picture and the outline. `rar` is filled in for unknown entries too.
 */
export interface Entry {
  id: string;
  known: boolean;
  rar: Rarity;
}

export const RAR_STAR: Record<Rarity, string> = { common: '★', rare: '★★', gold: '★★★' };

/**
 * The shop lists a decoration under its id with 'd_' in front. One that isn't sold has no row, so
 * callers need a fallback.
 */
const shopRow = (decor: string) => own(QM.DATA.shop, `d_${decor}`);

/**
 * Needs a loaded state. Entries keep the order of the data, which becomes the order of the cards.
 * Known means something different in each set: a sighting count above 0, a decoration owned, or a
 * record of having met.
 */
export function albumSets(): Record<SetId, Entry[]> {
  const { yokai, yokaiRarity, decor, decorRarity, passengers } = QM.DATA;
  const { state, owned } = game();
  const { bestiary, met } = state!;
  return {
    yokai: keys(yokai).map((id) => ({ id, known: !!own(bestiary, id), rar: yokaiRarity[id] ?? 'common' })),
    decor: keys(decor).map((id) => {
      // Rarity is worked out from the price, with 0 for a decoration that isn't sold.
      const rar = decorRarity(shopRow(id)?.price ?? 0, id);
      return { id, known: owned(`d_${id}`), rar };
    }),
    pass: keys(passengers).map((id) => ({ id, known: !!own(met, id), rar: passengers[id].rarity ?? 'common' })),
  };
}

/** Text key of an entry's name. */
export const nameKey = (set: SetId, id: string) =>
  set === 'decor' ? `decor.${id}` : `${set === 'pass' ? 'p' : 'yokai'}.${id}.name`;

function yokaiHint(id: string): string {
  const yokai = own(QM.DATA.yokai, id);
  if (yokai?.cls === 'boss') return t('album.hintBoss', { n: CONFIG.BAL.bossEvery });
  // The text names the night after `nights`: 2 gives n 3. With 0 or nothing set, the hint for the
  // first night is used.
  return yokai?.nights ? t('album.hintYokai', { n: yokai.nights + 1 }) : t('album.hintFirst');
}

function riderHint(id: string): string {
  const { city, minDay } = own(QM.DATA.passengers, id) ?? {};
  // A home town is the better hint and wins over the first day, even when both are set.
  if (city) return `🚂 ${townIcon(city)} ${t(`town.${city}`)}`;
  return minDay ? t('album.hintPass', { day: minDay }) : t('album.hintPass0');
}

/** How to find what is still an outline. */
export function albumHint(set: SetId, id: string): string {
  if (set === 'yokai') return yokaiHint(id);
  if (set === 'pass') return riderHint(id);
  // Without a shop row the hint has no towns and a price of 0.
  const { towns = [], price = 0 } = shopRow(id) ?? {};
  return t('album.hintDecor', { towns: towns.map(townIcon).join(' '), p: price });
}
