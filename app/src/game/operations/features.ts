// Public operations of the features around his life: homecoming, soul, diary, quests, the wider world, pack, finds, the maker's note.
import { QUESTS } from '../../data/quests';
import type { GameFeatures, QuestSummary } from '../api';
import { boardView, todayLine } from '../board/view';
import { stCount } from '../buildings/buildings';
import { ch2Info } from '../day-hundred/branch-line';
import { letter100, letterDone } from '../day-hundred/letter';
import { diaryData } from '../diary/pages';
import { weekData } from '../diary/week-card';
import { noteWantLine } from '../greetings/evening-note';
import { v11GreetText } from '../greetings/greeting';
import { v11Album } from '../keepsakes/album';
import { f22Read } from '../letters/opening';
import { f22Info } from '../long-collections/info';
import { packUp } from '../pack/bigger';
import { itemPrice } from '../pack/prices';
import { invInfo } from '../pack/view';
import { passport } from '../passport/passport';
import { v12Card } from '../passport/share-cards';
import { brakfen16Res, brakfen16S, brakfen16Shown, brakfen16Want } from '../player/maker-note';
import { boardView12 } from '../quests/board-view';
import { questDrop } from '../quests/ending';
import { iconOf } from '../quests/new-quest';
import { qCap } from '../quests/taking';
import { qTitle, qWho } from '../quests/words';
import { radioOn } from '../radio-waves/waves';
import { m11Key } from '../rare-events/merchant';
import { state } from '../records';
import { growStage, soul } from '../robot/character/character';
import { bedStage, bedsSync, wateredToday } from '../robot/chores/beds';
import { robotName } from '../robot/name';
import { translated } from '../shared/texts';
import { arcsInfo } from '../story-arcs/arcs';
import { vilOpen } from '../trips/open-places';
import { festNow, v13Info } from '../view/world-panel';
import { yk16Card } from '../yokai/info';

/** What a new game would leave behind. */
const leftBehind = () => ({
  day: state.day,
  name: robotName(),
  st: state.station ? stCount() : 0,
  tier: state.train.tier,
  stamps: Object.keys(state.v11.stamps).length,
  photos: state.photos.length,
});

/**
 * Joins the stored quests with their icon, title and giver, which are worked out afresh on each
 * call. The history is cut to its first 12 entries, and their words are translated on the way out
 * while the stored ones stay as they are.
 */
function quests(): QuestSummary {
  const { q } = state.v12;
  return {
    act: q.act.map((quest) => ({
      id: quest.id,
      kind: quest.kind,
      icon: iconOf(quest.kind),
      title: qTitle(quest),
      who: qWho(quest),
      town: quest.town,
      to: quest.to ?? null,
      step: quest.step,
      need: quest.need,
      until: quest.until,
      took: quest.took,
    })),
    hist: q.hist.slice(0, 12).map((one) => ({ ...one, t: String(translated({ t: one.t }).t) })),
    // A village may give him one more than he usually holds.
    cap: Math.max(qCap(), q.act.length),
    st: q.st,
  };
}

/**
 * The beds are turned into new small objects, but the pantry is the state's own and changes with
 * the game.
 */
function garden12() {
  return {
    beds: bedsSync().map((bed) => ({ crop: bed.crop, stage: bedStage(bed), wet: wateredToday(bed) })),
    pantry: state.v12.pantry,
    icon: QUESTS.CROP_ICON,
  };
}

/**
 * Most entries are the functions themselves. Arrows stand where a default, a guard or a fixed
 * argument is needed, or where the state must be read at the moment of the call and not when this
 * table is made. The type leaves out focus22, so this object alone is not a complete GameFeatures.
 */
export const featureOperations: Omit<GameFeatures, 'focus22'> = {
  board: boardView,
  todayLine,
  album11: v11Album,
  letter100,
  ch2Info,
  letterDone,
  noteNext: () => state.v11.note,
  noteWantLine,
  m11Key,
  // Without a greeting the answer is an empty text, and v11GreetText isn't called.
  greetText: (greeting) => (greeting ? v11GreetText(greeting) : ''),
  rareNow: () => state.v11.rare.cur,
  famous: () => state.v11.famous,
  // Null until he is awake, so callers must be ready for a missing passport; the soul below
  // follows the same rule.
  passport: () => (state.robot.awake ? passport() : null),
  soul: () => (state.robot.awake ? soul() : null),
  // Hands out the stored diary itself, not a copy; a change made by the caller would be a change
  // to the game.
  diary: () => state.v12.diary,
  weeks: () => state.v12.weeks,
  diaryData,
  // Inside the arrow the name means the imported function, so this doesn't call itself. Without an
  // index it takes the first stored week; an index past the end passes undefined on.
  weekData: (i = 0) => weekData(state.v12.weeks[i]),
  weekNow: () => state.v12.wk,
  diaryVars: translated,
  quests,
  questDrop,
  board12: boardView12,
  garden12,
  // The loose comparison catches null and undefined but not 0, which goes on as '0'. For the other
  // kinds the argument is passed unchanged.
  card12: (kind, arg) => (kind === 'yokai16' ? yk16Card(arg == null ? undefined : String(arg)) : v12Card(kind, arg)),
  newGameInfo: leftBehind,
  v13: v13Info,
  arcs13: arcsInfo,
  // Spread into a new array, so a caller can sort or cut it without touching what radioOn
  // returned.
  radio13: () => [...radioOn()],
  vilOpen,
  festNow,
  growStage,
  inv: invInfo,
  // The argument is fixed here, so nothing a caller passes, such as a click event, can take its
  // place.
  packUp: () => packUp(false),
  itemPrice,
  f22: f22Info,
  f22Read,
  brakfen16: brakfen16Want,
  brakfen16Shown,
  brakfen16Res,
  brakfen16Info() {
    const note = brakfen16S();
    // The spread makes a new object, so h doesn't end up in the stored note. Only full hours
    // count: 7300 gives 2, and 3599 gives 0.
    return { ...note, h: Math.floor(note.act / 3600) };
  },
};
