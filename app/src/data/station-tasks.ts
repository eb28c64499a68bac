// The robot's micro-tasks while he lives at the home station, in real seconds. The order is the order of the draw.
// Weights, effects and the places behind the place words are the game's.
import type { BuildingId, LifeTaskId, PropId, TasteId } from './ids';

/** Clips and things of the robot rig that the tasks use. */
type TaskClip =
  | 'sweep'
  | 'fix'
  | 'carry'
  | 'water'
  | 'feed'
  | 'pet'
  | 'talk'
  | 'read'
  | 'rest'
  | 'sit'
  | 'wave'
  | 'think'
  | 'kick'
  | 'break'
  | 'lantern'
  | 'photo';
type TaskItem = 'broom' | 'wrench' | 'crate' | 'can' | 'feed' | 'book' | 'cup' | 'lantern' | 'camera' | 'furoshiki';
export type PlaceWord =
  | 'done'
  | 'worn'
  | 'cur'
  | 'garden'
  | 'cat'
  | 'res'
  | 'bench'
  | 'tea'
  | 'roof'
  | 'ruin'
  | 'bucket'
  | 'prop'
  | 'broken'
  | 'here'
  | 'animal';

interface LifeTask {
  anim: TaskClip;
  hold?: TaskItem;
  dur: [min: number, max: number];
  at: PlaceWord | BuildingId | PropId | number;
  /** The side of his character that likes it. */
  taste?: TasteId;
  /** Chores whose weight, place and effect come from their own rules. */
  v12?: true;
  v13?: true;
}

type Row = LifeTask & { icon: string };

const ROWS: Record<LifeTaskId, Row> = {
  sweep: { icon: '🧹', anim: 'sweep', hold: 'broom', dur: [12, 21], at: 'done' },
  fixB: { icon: '🔨', anim: 'fix', hold: 'wrench', dur: [14, 22], at: 'worn' },
  build: { icon: '🏗️', anim: 'fix', hold: 'wrench', dur: [15, 27], at: 'cur' },
  carry: { icon: '📦', anim: 'carry', hold: 'crate', dur: [10, 16], at: 'cur' },
  water: { icon: '🪴', anim: 'water', hold: 'can', dur: [12, 18], at: 'garden' },
  feedBirds: { icon: '🐦', anim: 'feed', hold: 'feed', dur: [10, 16], at: 'bird_feeder', taste: 'kind' },
  feedCat: { icon: '🐟', anim: 'feed', hold: 'feed', dur: [9, 14], at: 'cat', taste: 'kind' },
  petCat: { icon: '🐈', anim: 'pet', dur: [8, 14], at: 'cat', taste: 'kind' },
  talkRes: { icon: '💬', anim: 'talk', dur: [12, 21], at: 'res' },
  helpRes: { icon: '🧺', anim: 'carry', hold: 'crate', dur: [12, 18], at: 'res', taste: 'kind' },
  read: { icon: '📖', anim: 'read', hold: 'book', dur: [18, 30], at: 'bench', taste: 'calm' },
  bench: { icon: '🪑', anim: 'rest', dur: [15, 24], at: 'bench' },
  tea: { icon: '🍵', anim: 'sit', hold: 'cup', dur: [15, 24], at: 'tea' },
  climb: { icon: '🧗', anim: 'wave', dur: [10, 16], at: 'roof', taste: 'brave' },
  explore: { icon: '🔦', anim: 'think', hold: 'lantern', dur: [12, 20], at: 'ruin', taste: 'brave' },
  kick: { icon: '🪣', anim: 'kick', dur: [4, 8], at: 'bucket', taste: 'strict' },
  breakIt: { icon: '💥', anim: 'break', dur: [4, 8], at: 'prop', taste: 'strict' },
  fixProp: { icon: '🔧', anim: 'fix', hold: 'wrench', dur: [9, 14], at: 'broken' },
  grumble: { icon: '💢', anim: 'think', dur: [6, 10], at: 'here', taste: 'strict' },
  lamps: { icon: '🏮', anim: 'lantern', hold: 'lantern', dur: [12, 18], at: 'lamp_row' },
  photo: { icon: '📷', anim: 'photo', hold: 'camera', dur: [8, 12], at: 'done' },
  wave: { icon: '👋', anim: 'wave', dur: [4, 8], at: 'here' },
  animal: { icon: '🐾', anim: 'pet', dur: [8, 14], at: 'animal' },
  tend: { icon: '🥬', anim: 'water', hold: 'can', dur: [12, 18], at: 'veg_bed', v12: true },
  harvest: { icon: '🧺', anim: 'carry', hold: 'crate', dur: [10, 15], at: 'veg_bed', v12: true },
  feedAnimals: { icon: '🌾', anim: 'feed', hold: 'feed', dur: [10, 15], at: 'feeder', taste: 'kind', v12: true },
  teaRes: { icon: '🍵', anim: 'sit', hold: 'cup', dur: [16, 26], at: 'tea_table', v12: true },
  craft: { icon: '🔧', anim: 'fix', hold: 'wrench', dur: [14, 22], at: 'workbench', v12: true },
  fprep: { icon: '🏮', anim: 'carry', hold: 'lantern', dur: [12, 18], at: 'festival_prep', v12: true },
  yclean: { icon: '🧹', anim: 'sweep', hold: 'broom', dur: [12, 18], at: 'here', v12: true },
  laundry: { icon: '👕', anim: 'carry', hold: 'furoshiki', dur: [10, 14], at: 'laundry', taste: 'kind', v12: true },
  ritual: { icon: '✨', anim: 'sit', hold: 'cup', dur: [18, 26], at: 'here', v12: true },
  fest13: { icon: '🎐', anim: 'carry', hold: 'lantern', dur: [14, 22], at: 'here', v13: true },
};

export type TaskTopic = 'work' | 'rest' | 'cat' | 'res' | 'garden';

/** What a task is to him. */
interface Feeling {
  /** Which words of his character fit it. Rest draws him when he is sad or tired, and in a typhoon. */
  tone?: 'work' | 'greet' | 'rest';
  /** The mood in which he does it more often. */
  mood?: 'glad' | 'cross';
  /** Too good, or too bad, to pass in silence. */
  strong?: true;
  /** What he thinks about meanwhile. */
  topics?: TaskTopic[];
}

export const LIFE_FEEL: Record<LifeTaskId, Feeling> = {
  sweep: { tone: 'work', topics: ['work'] },
  fixB: { tone: 'work', topics: ['work'] },
  build: { tone: 'work', topics: ['work'] },
  carry: { tone: 'work', topics: ['work'] },
  water: { tone: 'work', topics: ['garden'] },
  feedBirds: {},
  feedCat: { topics: ['cat'] },
  petCat: { topics: ['cat'] },
  talkRes: { tone: 'greet', topics: ['res'] },
  helpRes: { tone: 'work', topics: ['res'] },
  read: { tone: 'rest', topics: ['rest'] },
  bench: { tone: 'rest', topics: ['rest'] },
  tea: { tone: 'rest', topics: ['rest'] },
  climb: { mood: 'glad', strong: true },
  explore: {},
  kick: { mood: 'cross', strong: true },
  breakIt: { strong: true },
  fixProp: { topics: ['work'] },
  grumble: { mood: 'cross', strong: true },
  lamps: { tone: 'work', topics: ['work'] },
  photo: { mood: 'glad' },
  wave: { tone: 'greet', mood: 'glad' },
  animal: {},
  tend: { topics: ['garden'] },
  harvest: { topics: ['garden'] },
  feedAnimals: { topics: ['garden'] },
  teaRes: { topics: ['rest', 'res'] },
  craft: { topics: ['work'] },
  fprep: {},
  yclean: { topics: ['work'] },
  laundry: { topics: ['work'] },
  ritual: { topics: ['rest'] },
  fest13: {},
};

const rows = Object.entries(ROWS) as [LifeTaskId, Row][];

export const LIFE = Object.fromEntries(rows.map(([id, { icon: _, ...task }]) => [id, task])) as Record<
  LifeTaskId,
  LifeTask
>;

export const LIFE_ICON = Object.fromEntries(rows.map(([id, { icon }]) => [`life_${id}`, icon])) as Record<
  `life_${LifeTaskId}`,
  string
>;

/** What he says at each task. */
export const LIFE_LINES = 2;
