// Which of his words speak of something that the player should see with him, and whether it is there: a place, a season, an hour. A thought
// of what isn't in the picture stays a gesture, and of his remarks another comes.
import { QM } from '../../../core/qm';
import type { SeasonId } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import type { RideSight } from '../../../render/api';
import { site16 } from '../../buildings/site/active';
import { season } from '../../clock/season';
import { hour, phase } from '../../clock/time';
import { boardShows } from '../../quests/slip-walk';
import { R, state } from '../../records';
import { RD } from '../../ride/record';
import { ask } from '../../shared/calls';
import { lampsBurn } from '../../station/lamps';
import { placeOf } from '../../trips/places';
import { wet } from '../../weather/now';
import { vk, vkN } from '../speech';

const NEON = new Set(['tokyo', 'osaka']);
const blueSky = () => state.today?.weather === 'clear';
const between = (from: number, till: number) => hour() >= from && hour() < till;
const noon = () => between(11.5, 13.5);
const notIn =
  (...seasons: SeasonId[]) =>
  () =>
    !seasons.includes(season());
/** Frogs and rice have their months. */
const growing = notIn('autumn', 'winter');
const warmGround = () => season() !== 'winter' && !wet();
const SUNSET = 18.8;
const lampsWaitYet = () => !lampsBurn();
const inCity = () => !!placeOf(state.act?.town)?.big;
/** Two days are compared, or something has been done before. */
const notNew = () => state.day > 1;
const atHome = () => R.scene === 'station';
/** The strip has a holiday's things past the canopy; the full window always shows them. */
const PAST_CANOPY = 125;
const besideHolidayThings = () =>
  QM.Render?.getMode() === 'tall' || R.robot.x > PAST_CANOPY || R.robot.target?.id === 'fest13';
/** What he builds gets rooms, walls and a door; a platform or a garden doesn't. */
const house = () => !!site16()?.sd.roof;

/** What is there only sometimes, or in some places. */
const THERE: Record<string, () => boolean> = {
  'v12.th.town.2': () => boardShows(state.act?.town),
  'v12.th.town.4': inCity,
  'v12.th.town.6': inCity,
  'v12.th.town.10': () => NEON.has(state.act?.town ?? ''),
  'chat.idle.0': notNew,
  // He wonders whether a train has arrived from which nobody got off.
  'chat.idle.1': () => !R.passengers.length,
  'chat.idle.2': notNew,
  'chat.idle.3': atHome,
  'chat.idle.4': atHome,
  'chat.kind.1': notIn('spring', 'rainy', 'summer'),
  'chat.fields.0': growing,
  'chat.fields.2': notIn('winter'),
  'chat.strict.1': () => hour() > 8.2,
  'chat.evening.0': () => hour() >= SUNSET,
  'chat.evening.1': lampsWaitYet,
  'rsay.st.morning.1': notIn('winter'),
  'rsay.st.evening.1': lampsWaitYet,
  'rsay.st.day.0': () => noon() && warmGround(),
  'rsay.st.day.1': () => hour() < 13,
  'rsay.st.late.1': () => !between(6, 18) && notIn('spring', 'winter')() && !wet(),
  'rsay.st.late.2': () => phase() === 'night',
  'v12.th.morning.2': notIn('winter'),
  'v12.th.morning.6': blueSky,
  'v12.th.day.1': warmGround,
  'v12.th.day.4': () => noon() && blueSky(),
  'v12.th.food.3': () => hour() >= 16,
  'v12.th.evening.0': blueSky,
  'v12.th.evening.1': blueSky,
  'v12.th.evening.2': lampsWaitYet,
  'v12.th.evening.3': blueSky,
  'v12.th.evening.5': blueSky,
  'v12.th.night.0': blueSky,
  'v12.th.night.1': () => R.nightAuto?.res.outcome !== 'mischief',
  'v12.th.night.5': warmGround,
  'v12.th.garden.3': notIn('winter'),
  'v12.th.fest.1': besideHolidayThings,
  'v12.th.fest.4': () => hour() >= 15,
  'v12.th.rain.3': growing,
  'v12.th.clear.0': blueSky,
  'v12.th.clear.3': blueSky,
  'v12.th.clear.4': blueSky,
  'v12.th.player.3': () => hour() >= 16,
  'v12.th.player.5': atHome,
  'v12.th.b16deliver.2': house,
  'v12.th.b16layout.1': house,
  'v12.th.b16layout.2': house,
  'v12.th.b16layout.4': house,
  'v12.th.b16layout.5': house,
  'v12.th.b16frame.2': house,
  'v12.th.b16frame.4': house,
  'v12.th.b16frame.5': house,
  'v12.th.b16paint.2': house,
  'v12.th.b16paint.5': house,
  'v12.th.b16open.1': house,
  'v12.th.b16open.2': house,
  'v12.th.b16open.3': house,
};

/** What he may see beside the line, and what he thinks of it. */
const BESIDE_THE_LINE: Record<string, RideSight> = {
  'v12.th.ride.1': 'fields',
  'v12.th.ride.3': 'crossing',
  'v12.th.ride.5': 'scarecrow',
  'v12.th.ride.8': 'dog',
  'v12.th.ride.10': 'farmer',
};
const OF_THE_WHEELS = new Set(['v12.th.ride.0', 'v12.th.ride.1', 'v12.th.ride.8']);
/** Under way nobody gets on, and in his cab there are no steps in the snow and no flakes on his antenna. */
const NOT_IN_THE_CAB = new Set([
  'v12.th.pax.0',
  'v12.th.snow.0',
  'v12.th.snow.1',
  'v12.th.snow.2',
  'v12.th.snow.4',
  'v12.th.fog.1',
]);

/** Whoever looks into the train sees none of it. */
export const rideShows = (sight: RideSight, region?: string): boolean =>
  !R.carMode && !!ask('what the ride shows', () => QM.Render?.rideShows(sight, region));

function seenFromTheTrain(key: string): boolean {
  if (NOT_IN_THE_CAB.has(key) || (OF_THE_WHEELS.has(key) && RD.v < 5)) return false;
  const sight = own(BESIDE_THE_LINE, key);
  return !sight || (!RD.tun && rideShows(sight));
}

/** Whether the picture has what the words of a thought speak of. */
export function inView(key: string): boolean {
  if (R.scene === 'ride' && !seenFromTheTrain(key)) return false;
  return own(THERE, key)?.() ?? true;
}

/** The next variant of a line that fits the moment; none when none does. */
export function vkHere(prefix: string, n = vkN(prefix)): string | null {
  for (let i = 0; i < n; i++) {
    const key = vk(prefix, n);
    if (inView(key)) return key;
  }
  return null;
}

const names = (list: string) => new Set(list.split(' '));
/** Places of a walk that no street shows, and those that one of the two windows doesn't. */
const OUT_OF_SIGHT = {
  both: names(
    'market.nature kanazawa.nature tokyo.nature kyoto.nature kurama.nature shirakawa.nature kawagoe.nature odawara.nature enoshima.nature asuka.street',
  ),
  tall: names('market.landmark osaka.street ohara.nature kurama.street miyama.street'),
  wide: names('harbor.nature kamakura.nature hakone.nature osaka.nature miyama.nature'),
};

/** Whether one sees the place that he walks to in a town. */
export function townShows(town: string, spot: string): boolean {
  const place = `${town}.${spot}`;
  const mode = QM.Render?.getMode() === 'tall' ? 'tall' : 'wide';
  return !OUT_OF_SIGHT.both.has(place) && !OUT_OF_SIGHT[mode].has(place);
}
