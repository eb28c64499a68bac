// A week closes after seven days and becomes a card that the player can look back on.
import { stCount } from '../buildings/buildings';
import { state } from '../records';
import { robotName } from '../robot/name';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { T } from '../shared/texts';
import { newWeek } from './week';

const DAYS = 7;
const KEPT = 12;

/** Each morning. */
export function weekDay(): void {
  const v12 = state.v12;
  const { wk: week, weeks } = v12;
  if (!week) {
    v12.wk = newWeek();
    return;
  }
  // A week begun on day 1 is still open on day 7 and closes on the morning of day 8, with 7 as its
  // last day.
  if (state.day - week.from < DAYS) return;
  // Counts on from the newest card, so numbers keep rising after old cards are dropped.
  const n = (weeks[0]?.n ?? 0) + 1;
  weeks.unshift({
    ...week,
    n,
    to: state.day - 1,
    st: state.station ? stCount() : 0,
    tier: state.train.tier,
    lvl: state.robot.lvl || 1,
  });
  if (weeks.length > KEPT) weeks.length = KEPT;
  // `week` still points to the closed counts, which the card below reads.
  v12.wk = newWeek();
  journal('j12.week', { n, name: robotName() }, '🗓️', 'week', { n });
  // The journal entry above is written in any case; only the side card needs live play.
  if (!live()) return;
  ui('sideCard', {
    kind: 'v11',
    ic: '🗓️',
    t: () => T('v12.week.t', { n }),
    s: () => T('v12.week.s', { trips: week.trips, q: week.quests }),
    sec: 14,
    open: 'journal:week',
  });
}
