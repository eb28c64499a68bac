// Whatever the robot thinks, writes down or promises reads as words, in every language.
import { expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import '../../text/index';
import type { DayFacts, Quest } from '../../core/records/state';
import { keys } from '../../data/lookup';
import { QUESTS } from '../../data/quests';
import { VIL, VIL_IDS } from '../../data/settlements';
import { THOUGHTS } from '../../data/thoughts';
import type { LanguageId } from '../../text/api';
import { tools } from '../debug/console';
import { qTitle, qTitleKept } from '../quests/words';
import { R, state } from '../records';
import { retellThought } from '../robot/thoughts/express';
import { T, translated } from '../shared/texts';
import { chance } from '../testing';
import { play } from '../testing-live';
import { diaryData, v12Diary } from './pages';

const LANGUAGES: LanguageId[] = ['en', 'ru', 'ja', 'zh', 'de'];
/** A placeholder, a text key or a value that is missing. */
const RAW = /[{}@]|\b[a-z]\w*\.[a-z]\w*\b|undefined|null|NaN/;

/**
 * Takes a function, since the texts must be made anew after each switch of language. It returns
 * the faulty texts themselves, so a failing test shows them, and it leaves the last language
 * switched on.
 */
function inEveryLanguage(shown: () => string[]): string[] {
  return LANGUAGES.flatMap((lang) => {
    QM.lang = lang;
    return shown().filter((text) => !text || RAW.test(text));
  });
}

/**
 * No set yields more than three lines of its own, because a page holds three at most and a crowded
 * day would leave some untested. The empty set is there for the quiet day.
 */
const FACTS: DayFacts[] = [
  { trip: ['market', 'harbor'], newTown: 'harbor' },
  { trip: ['market', 'uji'], pax: ['granny'] },
  { story: 'granny', pax: ['granny'], quest: ['x'] },
  { qdrop: 1, build: 'tea_house', harvest: 'imo' },
  { storm: 1, tunnel: 1, sunset: 1 },
  { tea: 1, patrol: 1, playerMiss: 90 },
  { player: 2, rain: 1, snow: 1 },
  { cat: 1, res: 'granny', night: 1 },
  { photo: 1, rare: 'rainbow2', grow: 1 },
  { fest: 'obon', vilFirst: 'uji', arc: 'aoi' },
  { vilNew: 'uji' },
  {},
];

it('has no raw key or placeholder in a thought, a diary page or a quest', () => {
  play({ settled: true });
  state.today!.fest13 = 'obon';
  const thoughts = () =>
    keys(THOUGHTS.TH).flatMap((ctx) =>
      Array.from({ length: THOUGHTS.TH[ctx][0] }, (_, i) => {
        // The text starts empty, so a thought that `retellThought` does not fill is caught as
        // well.
        R.v12.th = { icon: '', text: '', ctx, key: `${ctx}.${i}`, vars: null };
        retellThought();
        return R.v12.th.text;
      }),
    );
  expect(inEveryLanguage(thoughts)).toEqual([]);

  // A draw of 0 adds the line about his favourite thing and allows three lines; 0.99 leaves it out
  // and allows two. Together they give 32 + 21 = 53 lines.
  for (const draw of [0, 0.99])
    for (const f of FACTS) {
      chance(draw);
      // The day must match the one passed to `v12Diary`, or the facts would be ignored and the
      // page would be written as for an empty day.
      state.v12.log = { d: 1, f };
      v12Diary(1);
    }
  // Pages hold keys and values, so the same ones are read again in each language without being
  // rewritten.
  const pages = () => state.v12.diary.flatMap((_, i) => diaryData(i)!.lines);
  expect(pages().length).toBeGreaterThan(40);
  expect(inEveryLanguage(pages)).toEqual([]);

  const quest = { to: 'station', m: 'wood', n: 2, need: 1, g: 'monk' } as Quest;
  const titles = () => [
    ...QUESTS.QUEST_KINDS.flatMap((kind) => [0, 1, 2].map((tv) => qTitle({ ...quest, kind, tv, town: 'market' }))),
    ...VIL_IDS.flatMap((town) =>
      [...VIL[town].qk, 'photo'].map((kind) => qTitle({ ...quest, kind, tv: 0, town, vq: 1, f: VIL[town].folk[0].id })),
    ),
  ];
  expect(inEveryLanguage(titles)).toEqual([]);

  // One that was written down follows a later change of language.
  const task = { ...quest, kind: 'photo', tv: 0, town: 'market' };
  // Made once, before the loop, and then compared with a title made afresh in each language. The
  // loop assigns the global language directly.
  const kept = qTitleKept(task);
  for (QM.lang of LANGUAGES) expect(translated({ kept }).kept).toBe(qTitle(task));
});

it('writes a page a day through weeks of play, and a journal of words', () => {
  const errors = vi.spyOn(console, 'error');
  play();
  const lines: { key: string; vars: Parameters<typeof translated>[0] }[] = [];
  for (let day = 0; day < 16; day++) {
    tools.sim(1);
    // Looks back over two days, so an entry can be collected twice; neither the set of keys nor
    // the search for raw text minds that.
    for (const { d, key, vars } of state.journal)
      if (d >= state.day - 1 && key.startsWith('j12.')) lines.push({ key, vars });
  }
  expect(state.v12.diary.map(({ d }) => d)).toEqual(Array.from({ length: 16 }, (_, i) => 16 - i));
  // Sixteen days close two weeks, on the mornings of days 8 and 15. A third would need the morning
  // of day 22.
  expect(state.v12.weeks.map(({ n, from, to }) => [n, from, to])).toEqual([
    [2, 8, 14],
    [1, 1, 7],
  ]);
  expect(new Set(lines.map(({ key }) => key)).size).toBeGreaterThan(4);
  expect(inEveryLanguage(() => lines.map(({ key, vars }) => T(key, translated(vars))))).toEqual([]);
  // Catches failures that were only logged and did not stop the simulation.
  expect(errors).not.toHaveBeenCalled();
  errors.mockRestore();
});
