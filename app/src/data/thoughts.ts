// What the robot may think about: each topic with its number of lines, the emotes that go with it and its icon; and the
// kinds of line in his diary. The words are in the text tables: a new line there needs its topic's count raised here.
import type { EmoteId } from './soul';
import { table } from './table';

/**
 * The form of a row in all three tables below. A field added here reaches the rest of the game
 * only once `THOUGHTS` gives it a column, since the tables themselves are not exported.
 */
interface Topic {
  /** Lines `v12.th.<topic>.0` up to this count. */
  lines: number;
  /**
   * Checked against the ids in soul.ts, so a misspelt emote fails to compile.
   */
  emotes: EmoteId[];
  icon: string;
}

/**
 * The empty first call fixes the row type and the second infers the ids from the keys. TypeScript
 * cannot infer one type argument while another is given by hand, so a single call would lose the
 * exact ids.
 */
const everyday = table<Topic>()({
  morning: { lines: 8, emotes: ['yawn', 'stretch', 'tea'], icon: '🌅' },
  day: { lines: 8, emotes: ['hum', 'nod', 'cloudwatch'], icon: '☀️' },
  evening: { lines: 8, emotes: ['sunset', 'sigh', 'hum'], icon: '🌇' },
  night: { lines: 8, emotes: ['sleepy', 'yawn', 'cloudwatch'], icon: '🌙' },
  rain: { lines: 8, emotes: ['cloudwatch', 'hum', 'sigh'], icon: '🌧️' },
  snow: { lines: 6, emotes: ['dance', 'cloudwatch', 'laugh'], icon: '❄️' },
  fog: { lines: 5, emotes: ['headscratch', 'cloudwatch'], icon: '🌫️' },
  storm: { lines: 6, emotes: ['startle', 'worry'], icon: '⛈️' },
  clear: { lines: 5, emotes: ['stretch', 'hum'], icon: '🌤️' },
  work: { lines: 8, emotes: ['wipe', 'proud', 'hum'], icon: '🔧' },
  rest: { lines: 8, emotes: ['tea', 'sigh', 'cloudwatch'], icon: '🍵' },
  cat: { lines: 6, emotes: ['laugh', 'blush', 'hug'], icon: '🐈' },
  res: { lines: 6, emotes: ['nod', 'laugh', 'hum'], icon: '🏡' },
  pax: { lines: 8, emotes: ['nod', 'cry', 'laugh'], icon: '🧳' },
  ride: { lines: 12, emotes: ['hum', 'cloudwatch', 'nod'], icon: '🚃' },
  tunnel: { lines: 5, emotes: ['worry', 'startle'], icon: '🕳️' },
  town: { lines: 12, emotes: ['headscratch', 'laugh', 'proud'], icon: '🏙️' },
  player: { lines: 8, emotes: ['hug', 'blush', 'laugh'], icon: '💜' },
  fav: { lines: 10, emotes: ['blush', 'hum', 'dance'], icon: '💭' },
  food: { lines: 5, emotes: ['laugh', 'blush'], icon: '🍙' },
  garden: { lines: 6, emotes: ['proud', 'wipe', 'hum'], icon: '🥬' },
  quest: { lines: 10, emotes: ['proud', 'headscratch', 'nod'], icon: '📋' },
  home: { lines: 6, emotes: ['sigh', 'hum'], icon: '🏠' },
  grow: { lines: 5, emotes: ['proud', 'nod', 'blush'], icon: '🌱' },
  lonely: { lines: 6, emotes: ['sigh', 'cloudwatch'], icon: '🍂' },
  vil: { lines: 6, emotes: ['laugh', 'headscratch', 'proud'], icon: '🏞️' },
  fest: { lines: 6, emotes: ['dance', 'laugh', 'proud'], icon: '🎐' },
  sfood: { lines: 5, emotes: ['blush', 'laugh', 'hum'], icon: '🍡' },
});

/** At a building site: one topic for each phase, then one for each trait. */
const site = table<Topic>()({
  b16deliver: { lines: 6, emotes: ['nod', 'hum'], icon: '🛒' },
  b16layout: { lines: 6, emotes: ['headscratch', 'nod'], icon: '📐' },
  b16cut: { lines: 6, emotes: ['wipe', 'hum'], icon: '🪚' },
  b16frame: { lines: 6, emotes: ['proud', 'wipe'], icon: '🏗️' },
  b16walls: { lines: 6, emotes: ['hum', 'nod'], icon: '🔨' },
  b16roof: { lines: 6, emotes: ['proud', 'hum'], icon: '🏯' },
  b16paint: { lines: 6, emotes: ['hum', 'proud'], icon: '🖌️' },
  b16open: { lines: 6, emotes: ['proud', 'dance', 'laugh'], icon: '🎀' },
  b16careful: { lines: 6, emotes: ['headscratch', 'nod'], icon: '📏' },
  b16tired: { lines: 6, emotes: ['wipe', 'sigh'], icon: '💦' },
  b16brave: { lines: 6, emotes: ['proud', 'laugh'], icon: '🪜' },
  b16kind: { lines: 6, emotes: ['tea', 'hug'], icon: '🍵' },
});

/** On the night watch: by weather, by season, the day behind him, the yokai about. */
const watch = table<Topic>()({
  nstar: { lines: 6, emotes: ['cloudwatch', 'hum'], icon: '✨' },
  nrain: { lines: 3, emotes: ['cloudwatch', 'sigh'], icon: '🌧️' },
  nsnow: { lines: 2, emotes: ['cloudwatch', 'hum'], icon: '❄️' },
  nfog: { lines: 2, emotes: ['headscratch', 'cloudwatch'], icon: '🌫️' },
  nspring: { lines: 2, emotes: ['hum', 'cloudwatch'], icon: '🌸' },
  nsummer: { lines: 2, emotes: ['hum', 'cloudwatch'], icon: '🎐' },
  nautumn: { lines: 2, emotes: ['cloudwatch', 'sigh'], icon: '🍁' },
  nwinter: { lines: 2, emotes: ['cloudwatch', 'sigh'], icon: '⛄' },
  nday: { lines: 5, emotes: ['nod', 'hum', 'yawn'], icon: '📓' },
  nyk: { lines: 5, emotes: ['hum', 'nod'], icon: '👻' },
});

/**
 * In a spread, a later row silently replaces an earlier one of the same name. The prefixes keep
 * the tables apart: `rain` by day and `nrain` on the watch are two topics, and both survive.
 */
const topics = { ...everyday, ...site, ...watch };
/**
 * Taken from the merged rows, so a new row in any of the three tables widens the type without a
 * second list to keep in step.
 */
export type ThoughtTopic = keyof typeof topics;

/**
 * Picks one value out of each topic and keeps it under the topic's id. `Object.fromEntries`
 * forgets the exact keys, so the cast restores them; it holds because the entries come from
 * `topics` itself, with none filtered out.
 */
const column = <V>(value: (topic: Topic) => V) =>
  Object.fromEntries(Object.entries(topics).map(([id, topic]) => [id, value(topic)])) as Record<ThoughtTopic, V>;

/**
 * The rows are split here into parallel tables with the same keys: `rain` becomes `[8,
 * ['cloudwatch', 'hum', 'sigh']]` in `TH` and its cloud in `TH_ICON`. Its 8 lines are numbered 0
 * to 7, so a count raised without the matching text would point at a line that does not exist. The
 * emote lists are the rows' own arrays, not copies: sorting or changing one in place changes it
 * for every reader.
 */
export const THOUGHTS = {
  TH: column((topic): [lines: number, emotes: EmoteId[]] => [topic.lines, topic.emotes]),
  TH_ICON: column((topic) => topic.icon),
  /** Kinds of diary line, two variants each. */
  DIARY: [
    'trip',
    'town',
    'pax',
    'story',
    'quest',
    'qdrop',
    'build',
    'harvest',
    'tea',
    'sunset',
    'patrol',
    'storm',
    'tunnel',
    'rain',
    'snow',
    'player',
    'playerMiss',
    'cat',
    'res',
    'night',
    'quiet',
    'fav',
    'photo',
    'rare',
    'grow',
    'fest',
    'vil',
    'vilNew',
    'arc',
  ],
};
