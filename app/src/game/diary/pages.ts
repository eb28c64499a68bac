// The robot's diary: each morning he writes a page about the day before, of the one to three things that moved him most. Pages keep text
// keys and values, so they read in whatever language the player has now.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { DayFacts, DiaryPage, JournalValues, SeasonId, WeatherId } from '../../core/records/state';
import { FEST } from '../../data/holidays';
import { own } from '../../data/lookup';
import { season } from '../clock/season';
import { state } from '../records';
import { growStage, soul } from '../robot/character/character';
import { robotName } from '../robot/name';
import { hundredths } from '../shared/maths';
import { K, T, translated } from '../shared/texts';

interface Line {
  id: string;
  /** How much it moved him. */
  w: number;
  v: JournalValues | null;
}

const line = (id: string, w: number, v: JournalValues | null = null): Line => ({ id, w, v });
const when = (fact: unknown, id: string, w: number): Line[] => (fact ? [line(id, w)] : []);
const place = (id: string) => K(`town.${id}`);
const person = (id: string) => K(`p.${id}.name`);

function travels({ trip = [], newTown }: DayFacts): Line[] {
  const town = trip.at(-1);
  if (!town) return [];
  return [newTown ? line('town', 9, { town: place(newTown) }) : line('trip', 5, { town: place(town), n: trip.length })];
}

function passengers({ story, pax = [] }: DayFacts): Line[] {
  const last = pax.at(-1);
  if (story) return [line('story', 7, { who: person(story) })];
  return last ? [line('pax', 4, { who: person(last), n: pax.length })] : [];
}

function work({ quest = [], qdrop, build, harvest }: DayFacts): Line[] {
  const list: Line[] = [];
  if (quest.length) list.push(line('quest', 6, { what: quest.at(-1), n: quest.length }));
  list.push(...when(qdrop, 'qdrop', 5));
  if (build) list.push(line('build', 8, { b: K(`st.${build}`) }));
  if (harvest) list.push(line('harvest', 5, { crop: K(`v12.crop.${harvest}`) }));
  return list;
}

const moods = ({ storm, tunnel, sunset, tea, patrol }: DayFacts): Line[] => [
  ...when(storm, 'storm', 6),
  ...when(tunnel, 'tunnel', 4),
  ...when(sunset, 'sunset', 3),
  ...when(tea, 'tea', 2),
  ...when(patrol, 'patrol', 3),
];

function company({ playerMiss, player, rain, snow, cat, res }: DayFacts): Line[] {
  const list = when(playerMiss, 'playerMiss', 8);
  if (!playerMiss && player) list.push(line('player', 5, { n: player }));
  list.push(...when(rain, 'rain', 2), ...when(snow, 'snow', 4), ...when(cat, 'cat', 2));
  if (res) list.push(line('res', 3, { who: person(res) }));
  return list;
}

function moments({ night, photo, rare, grow, fest, vilFirst, vilNew, arc }: DayFacts): Line[] {
  const list = [...when(night, 'night', 3), ...when(photo, 'photo', 3)];
  if (rare) list.push(line('rare', 9, { what: K(`v12.rare.${rare}`) }));
  list.push(...when(grow, 'grow', 7));
  const food = own(FEST, fest)?.food;
  if (fest && food) list.push(line('fest', 10, { fest: K(`v13.fest.${fest}`), food: K(`v13.food.${food}`) }));
  if (vilFirst) list.push(line('vil', 9, { vil: place(vilFirst) }));
  else if (vilNew) list.push(line('vilNew', 6, { vil: place(vilNew) }));
  if (arc) list.push(line('arc', 8, { who: K(`v13.arc.${arc}.who`) }));
  return list;
}

/** Everything that he could write about, in the order of the day. */
function candidates(facts: DayFacts): Line[] {
  const list = [travels, passengers, work, moods, company, moments].flatMap((of) => of(facts));
  if (rnd() < 0.3) list.push(line('fav', 2, { fav: K(`v12.thing.${soul().thing}`) }));
  return list.length ? list : [line('quiet', 1)];
}

/** What he wrote on the last pages moves him less, and what he has told twice rests: he has no third way to say it. */
const HABIT = 1.5;
const LAST_PAGES = 5;
const about = (id: string) => (entry: DiaryPage['e'][number]) => entry.k.split('.')[2] === id;

const toldLately = (id: string) => state.v12.diary.slice(0, LAST_PAGES).filter((page) => page.e.some(about(id))).length;

/** There are two ways to say it: they take turns. A holiday takes its own, or each would be told alike every year. */
function wording({ id, v }: Line): string {
  const told = state.v12.diary.flatMap((page) => page.e).filter(about(id));
  const last = told.find((entry) => entry.v?.fest === v?.fest) ?? told[0];
  const first = last ? last.k.endsWith('.1') : rnd() < 0.5;
  return `v12.d.${id}.${first ? 0 : 1}`;
}

function howMany(lines: number): number {
  if (lines >= 3 && rnd() < 0.45) return 3;
  return Math.min(2, lines);
}

/** Writes the page of a day. */
export function v12Diary(day: number): DiaryPage {
  const { log, diary } = state.v12;
  const lines = candidates(log.d === day ? log.f : {});
  for (const one of lines) one.w -= HABIT * toldLately(one.id) ** 2;
  // What moved him nearly as much may come first.
  lines.sort((a, b) => b.w - a.w + 3 * rnd() - 1.5);
  const page: DiaryPage = {
    d: day,
    wx: state.today?.weather ?? 'clear',
    se: season(),
    mood: hundredths(state.robot.mood),
    st: growStage(),
    e: lines.slice(0, howMany(lines.length)).map((one) => ({ k: wording(one), v: one.v })),
  };
  diary.unshift(page);
  if (diary.length > CONFIG.V12.diaryKeep) diary.length = CONFIG.V12.diaryKeep;
  return page;
}

export const lineText = ({ k, v }: DiaryPage['e'][number]) => T(k, translated(v));

/** A page as it is shown. */
export interface DiaryPageText {
  d: number;
  name: string;
  lines: string[];
  wx: WeatherId;
  season: SeasonId;
  mood: number;
  stage: number;
  dateText: string;
}

/** 0 is the newest. */
export function diaryData(index: number): DiaryPageText | null {
  const page = state.v12.diary[index];
  if (!page) return null;
  const { d, wx, se, mood, st, e } = page;
  return {
    d,
    name: robotName(),
    lines: e.map(lineText),
    wx,
    season: se,
    mood,
    stage: st,
    dateText: T('ui.dayShort', { n: d }),
  };
}
