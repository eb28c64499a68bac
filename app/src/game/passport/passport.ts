// The robot's passport: who he is, how far he has come, and how rarely a robot like him comes up, counted from the game's own tables.
import { QM } from '../../core/qm';
import type { BodyColors, PartSlot, SeasonId } from '../../core/records/state';
import { ROBOT_COLORS } from '../../data/robot-colors';
import { PART_DEF, PART_SLOTS, PARTS } from '../../data/robot-parts';
import { type RitualId, SOUL } from '../../data/soul';
import { stCount } from '../buildings/buildings';
import { season } from '../clock/season';
import { state } from '../records';
import { fearLv, fears, growStage, RIT_W, soul } from '../robot/character/character';
import { robotName, styleOf } from '../robot/name';
import { T } from '../shared/texts';
import { placeOf } from '../trips/places';
import { dateText } from '../view/cards';

/** From this liking on a ritual is one of his own. */
const HIS_OWN = 0.7;
const STRONG = 30;
/**
 * They stand on the passport in this order. Whatever is added here needs a weight for each style
 * in RIT_W and a text under `v12.rit`.
 */
const RITUALS: RitualId[] = ['tea', 'sunset', 'patrol'];

export interface Passport {
  name: string;
  style: string;
  styleText: string;
  lvl: number;
  day: number;
  stage: number;
  parts: { slot: PartSlot; id: string }[];
  partsText: string[];
  color: string | null;
  colors: BodyColors | null;
  traits: string[];
  fav: { thing: string; place: string; food: string; ids: { thing: string; place: string; food: string } };
  habits: string[];
  habitIds: string[];
  fears: string[];
  fearLv: { storm: number; tunnel: number };
  rituals: string[];
  path: {
    days: number;
    trips: number;
    pax: number;
    nights: number;
    towns: number;
    townIds: string[];
    quests: number;
    station: number;
  };
  odds: number;
  oddsText: string;
  phrase: string;
  season: SeasonId;
  dateText: string;
}

/**
 * The result ends a text key such as `v12.trait.kind.2`, so each trait needs three texts. The
 * limits themselves still count as the middle: 30 gives 1, 31 gives 2, -31 gives 0.
 */
const side = (value: number) => (value > STRONG ? 2 : value < -STRONG ? 0 : 1);

/** One robot in so many, to two digits. */
function odds(style: ReturnType<typeof styleOf>): number {
  const { STYLE_P, FAV_THING, FAV_FOOD } = SOUL;
  const looks = Object.keys(PARTS.head).length * Object.keys(PARTS.body).length * ROBOT_COLORS.length;
  // Dividing by the style's share makes a rare style count for more: 1000 combinations at 0.1 give
  // 10000, at 0.05 they give 20000. A style missing from the table counts as 0.1, and the result
  // is never below 2.
  const exact = Math.max(2, Math.round((looks * FAV_THING.length * FAV_FOOD.length) / (STYLE_P[style] ?? 0.1)));
  // The unit leaves two digits standing: 12345 has five, so the unit is 1000 and 12000 comes out.
  // Below 100 the unit is 1 and nothing is rounded.
  const unit = 10 ** Math.max(0, String(exact).length - 2);
  return Math.round(exact / unit) * unit;
}

/**
 * `toLocaleString` throws a RangeError for a malformed language tag; plain digits then take its
 * place, so the passport still gets made.
 */
function grouped(n: number): string {
  try {
    return n.toLocaleString(QM.lang);
  } catch {
    return String(n);
  }
}

function path(): Passport['path'] {
  const { day, stats, stamps, station } = state;
  // Stamps of places that `placeOf` doesn't know are left out, and `towns` counts this same list,
  // so the number and the ids agree.
  const townIds = Object.keys(stamps).filter((id) => placeOf(id));
  return {
    days: day,
    trips: stats.trips,
    pax: stats.pax,
    nights: stats.nights,
    towns: townIds.length,
    townIds,
    quests: state.v12.q.st.done,
    station: station ? stCount() : 0,
  };
}

function likes(): Pick<Passport, 'fav' | 'habits' | 'habitIds'> {
  const { thing, place, food, habits } = soul();
  return {
    fav: {
      thing: T(`v12.thing.${thing}`),
      place: T(`v12.place.${place}`),
      food: T(`v12.food.${food}`),
      ids: { thing, place, food },
    },
    habits: habits.map((id) => T(`v12.habit.${id}`)),
    habitIds: [...habits],
  };
}

/**
 * `colors` is handed on as the robot's own object, not as a copy: whoever writes to it changes the
 * saved robot.
 */
function build(): Pick<Passport, 'parts' | 'partsText' | 'color' | 'colors'> {
  const { parts: worn, colorId, paint, colors } = state.robot;
  // An empty or missing part falls back to the default of its slot, so each slot has exactly one
  // entry.
  const parts = PART_SLOTS.map((slot) => ({ slot, id: worn?.[slot] || PART_DEF[slot] }));
  return {
    parts,
    partsText: parts.map(({ slot, id }) => T(`part.${slot}.${id}`)),
    color: colorId || paint || null,
    colors: colors ?? null,
  };
}

export function passport(): Passport {
  const { robot, day, phrase } = state;
  // Worked out once, because its text, the odds and the rituals must all speak of the same style.
  const style = styleOf();
  const { storm, tunnel } = fears();
  const [stormLv, tunnelLv] = [fearLv(storm), fearLv(tunnel)];
  const rare = odds(style);
  return {
    name: robotName(),
    style,
    styleText: T(`v12.style.${style}`),
    lvl: robot.lvl || 1,
    day,
    stage: growStage(),
    ...build(),
    traits: [T(`v12.trait.kind.${side(robot.kind)}`), T(`v12.trait.brave.${side(robot.brave)}`)],
    ...likes(),
    fears: [T(`v12.fear.storm.${stormLv}`), T(`v12.fear.tunnel.${tunnelLv}`)],
    fearLv: { storm: stormLv, tunnel: tunnelLv },
    rituals: RITUALS.filter((id) => RIT_W[id][style] >= HIS_OWN).map((id) => T(`v12.rit.${id}`)),
    path: path(),
    odds: rare,
    oddsText: T('v12.odds', { n: grouped(rare) }),
    phrase: phrase || '',
    season: season(),
    dateText: dateText(),
  };
}
