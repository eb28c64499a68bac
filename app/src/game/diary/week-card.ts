// A closed week as a card to look at and to share.
import type { SeasonId, WeekCard } from '../../core/records/state';
import { season } from '../clock/season';
import { state } from '../records';
import { robotName } from '../robot/name';
import { T } from '../shared/texts';
import { dateText } from '../view/cards';
import { lineText } from './pages';

export interface WeekCardData extends Omit<WeekCard, 'towns'> {
  name: string;
  /** Most visited first. */
  towns: string[];
  townsText: string[];
  builtText: string[];
  /** What he wrote about it. */
  line: string;
  season: SeasonId;
  dateText: string;
}

/** Without a week, the newest. */
export function weekData(week: WeekCard | undefined = state.v12.weeks[0]): WeekCardData | null {
  if (!week) return null;
  const towns = Object.keys(week.towns).sort((a, b) => week.towns[b] - week.towns[a]);
  const page = state.v12.diary.find(({ d }) => d >= week.from && d <= week.to);
  return {
    ...week,
    name: robotName(),
    towns,
    townsText: towns.map((id) => T(`town.${id}`)),
    builtText: week.built.map((id) => T(`st.${id}`)),
    line: page?.e.length ? lineText(page.e[0]) : '',
    season: season(),
    dateText: dateText(),
  };
}
