// The parts the robot is built from, their effects, and what crafting and upgrading them takes.
// How the parts look is the robot rig's, under the same ids.
import type {
  AntennaId,
  ArmsId,
  BodyId,
  HeadId,
  LegsId,
  MaterialId,
  ModuleId,
  PartSlot,
  RobotPartId,
  TasteId,
} from './ids';

export type PartFxKey =
  | 'cargo'
  | 'sturdy'
  | 'speed'
  | 'rest'
  | 'gatherPart'
  | 'gather'
  | 'water'
  | 'wash'
  | 'repair'
  | 'build'
  | 'climb'
  | 'photo'
  | 'ward'
  | 'mood'
  | 'nightMood'
  | 'far'
  | 'friend'
  | 'tea'
  | 'radio';

export interface RobotPart {
  /** Robot level needed to craft it, 1 when absent. */
  lvl?: number;
  /** Materials; none for the parts he starts with. */
  c?: Partial<Record<MaterialId, number>>;
  fx?: Partial<Record<PartFxKey, number>>;
}

export const PART_SLOTS: PartSlot[] = ['head', 'body', 'arms', 'legs', 'antenna'];

const head: Record<HeadId, RobotPart> = {
  box: {},
  round: {},
  tv: { fx: { friend: 0.2 } },
  dome: { lvl: 5, c: { part: 3, stone: 2 }, fx: { photo: 0.15 } },
  lantern: { lvl: 8, c: { part: 4, washi: 2 }, fx: { ward: 0.15, nightMood: 0.1 } },
};
const body: Record<BodyId, RobotPart> = {
  barrel: { fx: { cargo: 6 } },
  box: { fx: { sturdy: 0.2 } },
  slim: { fx: { speed: 0.15 } },
  stove: { lvl: 6, c: { part: 4, stone: 3 }, fx: { tea: 0.1, rest: 0.25 } },
};
const arms: Record<ArmsId, RobotPart> = {
  hands: { fx: { friend: 0.1 } },
  pincer: { lvl: 2, c: { part: 2, wood: 1 }, fx: { gatherPart: 0.3 } },
  long: { lvl: 3, c: { part: 2, wood: 3 }, fx: { water: 0.25, wash: 0.2 } },
  tool: { lvl: 4, c: { part: 4, wood: 2 }, fx: { repair: 0.35 } },
};
const legs: Record<LegsId, RobotPart> = {
  legs: {},
  wheels: { lvl: 2, c: { part: 3 }, fx: { speed: 0.5 } },
  treads: { lvl: 5, c: { part: 5, wood: 2 }, fx: { build: 0.3 } },
  springs: { lvl: 7, c: { part: 5, stone: 2 }, fx: { gather: 0.1, climb: 1 } },
};
const antenna: Record<AntennaId, RobotPart> = {
  single: {},
  none: {},
  double: { lvl: 3, c: { part: 2 }, fx: { mood: 0.05 } },
  dish: { lvl: 9, c: { part: 5, washi: 1 }, fx: { far: 0.08, radio: 1 } },
};

export const PARTS = { head, body, arms, legs, antenna };

/** What each slot starts with. */
export const PART_DEF = {
  head: 'box',
  body: 'barrel',
  arms: 'hands',
  legs: 'legs',
  antenna: 'single',
} satisfies Record<PartSlot, RobotPartId>;

/** The choices of the first setup, which every robot owns. */
export const PART_SETUP: { head: HeadId[]; body: BodyId[] } = {
  head: ['box', 'round', 'tv'],
  body: ['barrel', 'box', 'slim'],
};

export const PART_ICON: Record<PartSlot, string> = { head: '🙂', body: '🛢️', arms: '🦾', legs: '🦿', antenna: '📡' };

/** The side of his character that wants the part. */
export const PART_TASTE: Partial<Record<RobotPartId, TasteId>> = {
  tool: 'strict',
  long: 'kind',
  pincer: 'calm',
  wheels: 'brave',
  treads: 'strict',
  springs: 'brave',
  dish: 'brave',
  double: 'kind',
  dome: 'calm',
  lantern: 'brave',
  stove: 'kind',
  round: 'kind',
  tv: 'calm',
};

/** Upgrading a worn part from level `lv` to the next. */
export const PART_UP = {
  max: 3,
  c: (lv: number): Partial<Record<MaterialId, number>> =>
    lv >= 2 ? { part: 2 + lv, wood: lv, washi: 1 } : { part: 2, wood: 1 },
  lvl: (lv: number): number => 2 + 3 * lv,
};

/** Add-ons of the first workshop. They are no longer sold, but saves that own one still wear it. */
export const MODULES: Record<ModuleId, { slot: 'arms' | 'legs' }> = {
  broom: { slot: 'arms' },
  lantern: { slot: 'arms' },
  wheels: { slot: 'legs' },
  springs: { slot: 'legs' },
};
