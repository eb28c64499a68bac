// The six long collections, each of many hours, and the keepsake that stands at the station once one is complete.
import type { AchievementId } from './ids';
import { table } from './table';

/** The keepsakes' places on the station's 0..180 axis. */
export const REWARD_X = { mail_wall: 50, eki_case: 68, stamp_board: 86, birdhouse: 106, prints: 128, yokai_lamp: 152 };
type KeepsakeId = keyof typeof REWARD_X;

export interface LongCollection {
  icon: string;
  reward: KeepsakeId;
  ach: AchievementId;
}

/** In the panel's order. */
export const COLL = table<LongCollection>()({
  ekiben: { icon: '🍱', reward: 'eki_case', ach: 'c22_ekiben' },
  stamps: { icon: '🔴', reward: 'stamp_board', ach: 'c22_stamps' },
  notes: { icon: '🔭', reward: 'birdhouse', ach: 'c22_notes' },
  letters: { icon: '✉️', reward: 'mail_wall', ach: 'c22_letters' },
  seasons: { icon: '🖼️', reward: 'prints', ach: 'c22_seasons' },
  friends: { icon: '🏮', reward: 'yokai_lamp', ach: 'c22_friends' },
});
export type LongCollectionId = keyof typeof COLL;
