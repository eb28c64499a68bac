// English: the master set, every key of the game is here. One file beside this one for each family of keys; each is imported and named here.
import { merge } from '../merge';
import { absence } from './absence';
import { achievements } from './achievements';
import { activities } from './activities';
import { animalsAndUpgrades } from './animals-and-upgrades';
import { beginnings } from './beginnings';
import { bestiary } from './bestiary';
import { cards } from './cards';
import { character } from './character';
import { cityGoods } from './city-goods';
import { cityRiders } from './city-riders';
import { diaryAndTasks } from './diary-and-tasks';
import { holidaysAndLiveries } from './holidays-and-liveries';
import { homeStation } from './home-station';
import { keepsakesAndChapters } from './keepsakes-and-chapters';
import { labels } from './labels';
import { lettersAndCollections } from './letters-and-collections';
import { levelsAndDepot } from './levels-and-depot';
import { locals } from './locals';
import { night } from './night';
import { notices } from './notices';
import { onTheWay } from './on-the-way';
import { opening } from './opening';
import { outings } from './outings';
import { packAndFocus } from './pack-and-focus';
import { panels } from './panels';
import { places } from './places';
import { reports } from './reports';
import { returnAndBoard } from './return-and-board';
import { revivalAndMoments } from './revival-and-moments';
import { rideTalk } from './ride-talk';
import { robot } from './robot';
import { robotBody } from './robot-body';
import { settingsAndRadio } from './settings-and-radio';
import { settlements } from './settlements';
import { siteThoughts } from './site-thoughts';
import { stationBuildings } from './station-buildings';
import { stationLife } from './station-life';
import { stories } from './stories';
import { tameYokai } from './tame-yokai';
import { thoughts } from './thoughts';
import { trainAndShop } from './train-and-shop';
import { villagePeople } from './village-people';
import { wardsAndNightRun } from './wards-and-night-run';
import { watcherNotes } from './watcher-notes';
import { weatherAndTyphoon } from './weather-and-typhoon';

/**
 * A table takes part in the game only through this list: importing it above is not enough, since
 * both the merged texts and the key type below are built from here. Thanks to "as const" the list
 * is a readonly tuple in which each place keeps its own table's exact type. The tables reach merge
 * in the order written here.
 */
const families = [
  absence,
  achievements,
  activities,
  animalsAndUpgrades,
  beginnings,
  bestiary,
  cards,
  character,
  cityGoods,
  cityRiders,
  diaryAndTasks,
  holidaysAndLiveries,
  homeStation,
  keepsakesAndChapters,
  labels,
  lettersAndCollections,
  levelsAndDepot,
  locals,
  night,
  notices,
  onTheWay,
  opening,
  outings,
  packAndFocus,
  panels,
  places,
  reports,
  returnAndBoard,
  revivalAndMoments,
  rideTalk,
  robot,
  robotBody,
  settingsAndRadio,
  settlements,
  siteThoughts,
  stationBuildings,
  stationLife,
  stories,
  tameYokai,
  thoughts,
  trainAndShop,
  villagePeople,
  wardsAndNightRun,
  watcherNotes,
  weatherAndTyphoon,
] as const;

/**
 * Takes the keys of each table by itself and joins them. Plain keyof on a union of tables gives
 * just the keys that all of them share, which for separate families is next to nothing; the
 * condition "extends unknown" holds for every type and is there to make TypeScript go through the
 * union member by member. So night and notices together give 'night.n' | 'toast.copied' and so on.
 * The never branch is not reached.
 */
type KeyOf<Family> = Family extends unknown ? keyof Family : never;
/** Every key that has a text. */
export type TextKey = KeyOf<(typeof families)[number]>;

/**
 * Built once, when the module loads; the imported tables are ready by then. The spread hands each
 * family to merge as an argument of its own. What becomes of a key found in two families is up to
 * merge, so give a new key a name no other family uses.
 */
export const en = merge(...families);
