// What the robot talks about: how many lines each topic has, the deeds the player may judge, tips, memories, skills.
// The words are texts; counts here say how many of them there are.
import type { DeedId, HintId, MemoryId, SkillId, SpeechStyleId, StyleLineId } from './ids';

interface Deed {
  id: DeedId;
  /** The side of his character that a judgement moves, and which way a good one moves it. */
  axis: 'kind' | 'brave';
  sign: 1 | -1;
  scene?: 'station' | 'fields';
  need?: 'passenger';
}

export const DEEDS: Deed[] = [
  { id: 'sweep', axis: 'kind', sign: 1, scene: 'station' },
  { id: 'cat', axis: 'kind', sign: 1, scene: 'station' },
  { id: 'crow', axis: 'brave', sign: 1, scene: 'fields' },
  { id: 'stare', axis: 'brave', sign: 1, need: 'passenger' },
  { id: 'climb', axis: 'brave', sign: 1, scene: 'station' },
  { id: 'hide', axis: 'brave', sign: -1, scene: 'station' },
  { id: 'share', axis: 'kind', sign: 1, need: 'passenger' },
  { id: 'scold', axis: 'kind', sign: -1, scene: 'station' },
];

/** The player's tips of the day. */
export const HINTS: HintId[] = ['kind', 'brave', 'rest'];

export const MEMORIES: MemoryId[] = ['m1', 'm2'];

interface Skill {
  /** Robot level that brings it. */
  lvl: number;
  id: SkillId;
}

export const SKILLS: Skill[] = [
  { lvl: 3, id: 'trader' },
  { lvl: 5, id: 'host' },
  { lvl: 7, id: 'mech' },
  { lvl: 9, id: 'photo' },
  { lvl: 12, id: 'diplomat' },
  { lvl: 15, id: 'driver' },
  { lvl: 18, id: 'yokai' },
];

/** Chatter lines by topic. */
export const CHAT = { idle: 5, rain: 2, fog: 2, evening: 2, fields: 3, kind: 2, brave: 2, careful: 2, strict: 2 };
export type ChatTopic = keyof typeof CHAT;

/** Lines for each of the three tiers of petting. */
export const PET = 3;

export const STYLES: SpeechStyleId[] = ['shy', 'warm', 'gruff', 'bold', 'calm', 'wise'];
export const STYLE_KINDS: StyleLineId[] = ['greet', 'work', 'rest', 'done', 'low'];
