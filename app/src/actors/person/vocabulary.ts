// All that a person can do, by name, with the number and pace of the frames. How each looks is in the poses.

/** Frames and frames per second. */
const ANIMS = {
  idle: [4, 1.3],
  walk: [8, 8],
  run: [6, 12],
  talk: [8, 4],
  listen: [8, 2.2],
  sit: [4, 1.1],
  bow: [10, 5.5],
  wave: [4, 6],
  carry: [8, 7],
  umbrella: [8, 7],
  bike: [8, 9],
  shop: [8, 2.6],
  sweep: [8, 5],
  give: [10, 5],
  take: [10, 5],
  photo: [12, 4],
  point: [8, 4],
} as const satisfies Record<string, readonly [number, number]>;

/** Idle habits: frames, and the seconds over which they play once. Breathing has no clip. */
const HABITS = {
  shift: [8, 3.2],
  look: [8, 3.6],
  hair: [8, 2.4],
  glasses: [6, 1.6],
  phone: [8, 5.5],
  yawn: [8, 2.6],
  stretch: [8, 2.6],
  watch: [6, 2.2],
  fan: [8, 3.2],
  camera: [8, 3.4],
  back: [8, 6],
  read: [8, 6],
  bag: [8, 2.2],
  peer: [8, 3.6],
} as const;

/** Seated acts loop: frames and frames per second. */
const SEATED = {
  rest: [4, 1.1],
  read: [8, 1.6],
  window: [8, 0.8],
  doze: [8, 1.3],
  bento: [8, 2.6],
  chat: [8, 4],
  phone: [8, 2.2],
  drink: [8, 1.6],
  fan: [8, 5],
  knit: [8, 4],
} as const;

/** Shopkeeper acts: frames and frames per second. */
const SHOP = {
  look: [8, 2],
  wipe: [8, 6],
  arrange: [8, 4],
  call: [8, 5],
  fan: [8, 7],
  bow: [10, 5.5],
  show: [8, 4],
  recv: [8, 5],
  hand: [8, 5],
} as const;

/** Clips between two animations: frames and seconds. */
const TRANSITIONS = {
  sitdown: [4, 0.5],
  standup: [4, 0.44],
  umbopen: [5, 0.6],
  umbclose: [5, 0.5],
  notice: [4, 0.64],
  settle: [2, 0.2],
  wave_in: [1, 0.11],
  wave_out: [1, 0.11],
} as const;

export type PersonAnim = keyof typeof ANIMS;
export type HabitId = 'breathe' | keyof typeof HABITS;
export type SeatedActId = keyof typeof SEATED;
export type ShopActId = keyof typeof SHOP;
export type PersonClip = keyof typeof TRANSITIONS;
export type Timing = readonly [frames: number, pace: number];

const table = <K extends string>(rows: Readonly<Record<K, Timing>>) =>
  new Map(Object.entries(rows) as [K, Timing][]) as ReadonlyMap<string, Timing>;
const names = <K extends string>(rows: Readonly<Record<K, Timing>>) => Object.keys(rows) as K[];

export const PNF = table(ANIMS);
export const ICLIP = table(HABITS);
export const SCLIP = table(SEATED);
export const SHOPC = table(SHOP);
export const TCLIP = table(TRANSITIONS);

export const PERSON_ANIMS = names(ANIMS);
export const IDLE_ACTS: HabitId[] = ['breathe', ...names(HABITS)];
export const SIT_ACTS = names(SEATED);
export const SHOP_ACTS = names(SHOP);
export const PERSON_TRANS = names(TRANSITIONS);

const ANIM_ALIASES: Partial<Record<PersonAnim, readonly string[]>> = {
  idle: ['stand', 'look', 'stretch'],
  wave: ['happy', 'cheer'],
  sweep: ['work'],
  bike: ['ride', 'cycle'],
  shop: ['sell', 'trade'],
  umbrella: ['rain'],
  listen: ['nod'],
  walk: ['walk_up', 'walk_down'],
};
const animByName = new Map(
  PERSON_ANIMS.flatMap((id) => [id, ...(ANIM_ALIASES[id] ?? [])].map((name): [string, PersonAnim] => [name, id])),
);

/** The animation that a name means; whoever does something unknown stands. */
export const animOf = (name: string | null | undefined): PersonAnim => animByName.get(name ?? '') ?? 'idle';

export const personFrameCount = (anim: string) => ANIMS[animOf(anim)][0];
