// The sixteen yokai of the nights: how each behaves, when it shows up, and the frame its picture gets in the album.
// Which of them may become friends, and what they do at the station then, is in tame-yokai.ts.
import type { Rarity, ResourceId, SeasonId, YokaiId } from './ids';

interface Yokai {
  /** shifty changes lane, shy flees on a miss, noisy wakes the passengers, kind joins the garden, heavy brings hold notes, flyer double ones. */
  cls: 'shifty' | 'shy' | 'noisy' | 'kind' | 'heavy' | 'flyer' | 'boss';
  /** The kind of note that it wears as its skin. */
  chart: 'tanuki' | 'warashi' | 'kodama' | 'hold' | 'double';
  /** It comes from this count of nights played. */
  nights: number;
  /** Weight as the lead of a night; bosses come by their own calendar and have 0. */
  w: number;
  /** What it leaves when it was kind and met well; a kind yokai without one leaves a herb. */
  gift?: ResourceId;
  where: 'station' | 'train' | 'both';
  season?: SeasonId;
}

export const yokai: Record<YokaiId, Yokai> = {
  tanuki: { cls: 'shifty', chart: 'tanuki', nights: 0, w: 3, where: 'both' },
  kitsune: { cls: 'shifty', chart: 'tanuki', nights: 2, w: 2, where: 'both' },
  warashi: { cls: 'shy', chart: 'warashi', nights: 0, w: 3, where: 'both' },
  nekomata: { cls: 'shy', chart: 'warashi', nights: 4, w: 2, where: 'both' },
  bakezori: { cls: 'noisy', chart: 'kodama', nights: 3, w: 1, where: 'station' },
  chochin: { cls: 'noisy', chart: 'kodama', nights: 3, w: 1, where: 'station' },
  kodama: { cls: 'kind', chart: 'kodama', nights: 0, w: 3, where: 'both' },
  kappa: { cls: 'kind', chart: 'kodama', nights: 2, w: 1, gift: 'fish', where: 'both' },
  karakasa: { cls: 'kind', chart: 'kodama', nights: 1, w: 1, gift: 'wood', where: 'both' },
  tengu: { cls: 'boss', chart: 'tanuki', nights: 6, w: 0, where: 'both' },
  hitotsume: { cls: 'shifty', chart: 'tanuki', nights: 5, w: 2, where: 'both' },
  ittan_momen: { cls: 'flyer', chart: 'double', nights: 3, w: 1, where: 'both' },
  nurikabe: { cls: 'heavy', chart: 'hold', nights: 2, w: 1, where: 'train' },
  yuki_onna: { cls: 'shy', chart: 'warashi', nights: 4, w: 2, where: 'both', season: 'winter' },
  tsurube_otoshi: { cls: 'noisy', chart: 'kodama', nights: 6, w: 1, where: 'station' },
  oni: { cls: 'boss', chart: 'tanuki', nights: 10, w: 0, where: 'both' },
};

export const yokaiRarity: Record<YokaiId, Rarity> = {
  tanuki: 'common',
  kitsune: 'rare',
  warashi: 'common',
  nekomata: 'rare',
  bakezori: 'rare',
  chochin: 'rare',
  kodama: 'common',
  kappa: 'rare',
  karakasa: 'rare',
  tengu: 'gold',
  hitotsume: 'common',
  ittan_momen: 'rare',
  nurikabe: 'rare',
  yuki_onna: 'gold',
  tsurube_otoshi: 'rare',
  oni: 'gold',
};
