// What came of a night, as the game pays for it.
import type { NightRank, NightResult } from './api';
import { B } from './balance';
import { NEARLY } from './judge';
import type { Night } from './state';

/**
 * Takes the first entry whose threshold is reached, so the table has to run from the highest
 * threshold down. NEARLY forgives rounding in the division, and an accuracy below every threshold
 * gives 'C'.
 */
const rankOf = (acc: number): NightRank => B.rank.find(([, from]) => acc >= from - NEARLY)?.[0] ?? 'C';

/**
 * A great counts half a perfect: 6 perfect and 2 great among 10 notes give 0.7. The divisor is at
 * least 1, so a night without notes gets 0 and not NaN. The rank is taken from the unrounded
 * accuracy.
 */
export function resultOf(night: Night): NightResult {
  const { options, notes, perfect, great, garden } = night;
  const acc = (perfect + great / 2) / Math.max(1, notes.length);
  return {
    score: night.score,
    combo: night.maxCombo,
    rank: rankOf(acc),
    perfect,
    great,
    miss: night.miss,
    total: notes.length,
    acc: Math.round(1000 * acc) / 1000,
    yokai: [...night.met],
    garden,
    gold: garden.filter((id) => id.endsWith('_gold')).length,
    gifts: night.gifts,
    noisy: night.noisy,
    boss: night.bossHits > 0,
    difficulty: night.diff,
    nightType: options.nightType ?? 'normal',
    place: options.place ?? 'station',
    track: options.track ?? '',
    lead: options.lead ?? null,
    holds: night.holds,
    doubles: night.doubles,
    catch16: {
      run: Object.fromEntries([...night.runs].filter(([, { most }]) => most).map(([id, { most }]) => [id, most])),
      gold: [...night.goldHit],
    },
  };
}
