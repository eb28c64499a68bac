// What sets clips apart for those who run them: posture, who may move, look around or pass a thing on.

type Names = ReadonlySet<string>;

/** Clips that walk. */
export const LOCO: Names = new Set(['walk', 'run', 'walk_up', 'walk_down']);
/** Clips that may also play on the move. */
export const MOVE_OK: Names = new Set(['carry', 'lantern', 'sad', 'talk', 'wave']);
export const SEATED: Names = new Set(['sit', 'sleep', 'rest', 'board', 'drive']);
/** Clips in which he kneels or squats. */
export const CROUCH21: Names = new Set([
  'fix',
  'pet',
  'b16_measure',
  'b16_saw',
  'b16_hammer',
  'b16_tile',
  'b16_fetch',
  'b16_put',
]);
/** Clips in which he has company. */
export const SOC21: Names = new Set(['talk', 'listen', 'wave', 'bow', 'give', 'take']);
/** Clips in which his eyes may follow an event. */
export const LOOK_OK: Names = new Set([
  'idle',
  'sit',
  'rest',
  'think',
  'listen',
  'wave',
  'lantern',
  'walk',
  'carry',
  'b16_admire',
  'b16_tea',
]);
/** Things that pass from hand to hand, and those that take both arms and a squat. */
export const GIFT21: Names = new Set(['postcard', 'photo', 'furoshiki', 'parcel', 'coin']);
export const HEAVY: Names = new Set(['crate', 'stone', 'log', 'tile']);

/** Pixels a second for clips that step in place when nobody moves him. */
export const DEF_SPEED: ReadonlyMap<string, number> = new Map([
  ['walk', 13],
  ['run', 30],
  ['board', 13],
  ['walk_up', 11],
  ['walk_down', 11],
]);
