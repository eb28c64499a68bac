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

/** Lines by their keys: some of the English words, so that none is taken for another, and whether what they speak of is there. */
type Conditions = Record<string, readonly [words: string, there: () => boolean]>;

/** What is there only sometimes, or in some places. */
export const THERE: Conditions = {
  'v12.th.town.2': ['request board is full', () => boardShows(state.act?.town)],
  'v12.th.town.4': ['all in a hurry', inCity],
  'v12.th.town.6': ['only umbrellas', inCity],
  'v12.th.town.10': ['Neon hums', () => NEON.has(state.act?.town ?? '')],
  'chat.idle.0': ['more than yesterday', notNew],
  // He wonders whether a train has arrived from which nobody got off.
  'chat.idle.1': ['has the train still arrived', () => !R.passengers.length],
  'chat.idle.2': ['I oiled the door', notNew],
  'chat.idle.3': ['over the platform', atHome],
  'chat.idle.4': ['The clock says tick', atHome],
  'chat.kind.1': ['If you’re cold', notIn('spring', 'rainy', 'summer')],
  'chat.fields.0': ['frogs are rehearsing', growing],
  'chat.fields.2': ['Rice grows', notIn('winter')],
  'chat.strict.1': ['8:10 came at 8:11', () => hour() > 8.2],
  'chat.evening.0': ['The sun left', () => hour() >= SUNSET],
  'chat.evening.1': ['light the lanterns', lampsWaitYet],
  'rsay.st.morning.1': ['platform is still wet', notIn('winter')],
  'rsay.st.evening.1': ['lanterns will be lit', lampsWaitYet],
  'rsay.st.day.0': ['Noon. The rails', () => noon() && warmGround()],
  'rsay.st.day.1': ['midday train', () => hour() < 13],
  'rsay.st.late.1': ['Only crickets', () => !between(6, 18) && notIn('spring', 'winter')() && !wet()],
  'rsay.st.late.2': ['It’s them', () => phase() === 'night'],
  'v12.th.morning.2': ['Dew on my bolts', notIn('winter')],
  'v12.th.morning.6': ['The sun is on time', blueSky],
  'v12.th.day.1': ['platform is warm', warmGround],
  'v12.th.day.4': ['Noon. My shadow', () => noon() && blueSky()],
  'v12.th.food.3': ['I smell dinner', () => hour() >= 16],
  'v12.th.evening.0': ['sky is rusting', blueSky],
  'v12.th.evening.1': ['sunset seat', blueSky],
  'v12.th.evening.2': ['Soon the lamps', lampsWaitYet],
  'v12.th.evening.3': ['My shadow is longer', blueSky],
  'v12.th.evening.5': ['Orange everywhere', blueSky],
  'v12.th.night.0': ['stars are on', blueSky],
  'v12.th.night.1': ['yokai are quiet', () => R.nightAuto?.res.outcome !== 'mischief'],
  'v12.th.night.5': ['moths like me', warmGround],
  'v12.th.garden.3': ['worm has right of way', notIn('winter')],
  'v12.th.fest.1': ['I’m guarding this', besideHolidayThings],
  'v12.th.fest.4': ['Lanterns make', () => hour() >= 15],
  'v12.th.rain.3': ['frogs are doing overtime', growing],
  'v12.th.clear.0': ['A few clouds', blueSky],
  'v12.th.clear.3': ['Very blue', blueSky],
  'v12.th.clear.4': ['Sun on the rivets', blueSky],
  'v12.th.player.3': ['day is complete', () => hour() >= 16],
  'v12.th.player.5': ['Welcome home', atHome],
  'v12.th.b16deliver.2': ['half a house', house],
  'v12.th.b16layout.1': ['The door will be here', house],
  'v12.th.b16layout.2': ['That’s the window', house],
  'v12.th.b16layout.4': ['A house, flat', house],
  'v12.th.b16layout.5': ['walked through a wall', house],
  'v12.th.b16frame.2': ['The rooms are full', house],
  'v12.th.b16frame.4': ['leave through any wall', house],
  'v12.th.b16frame.5': ['From inside', house],
  'v12.th.b16paint.2': ['A coat for the house', house],
  'v12.th.b16paint.5': ['The house is blushing', house],
  'v12.th.b16open.1': ['One more window', house],
  'v12.th.b16open.2': ['Hello, house', house],
  'v12.th.b16open.3': ['opened the door first', house],
};

/** Whoever looks into the train sees none of it. */
export const rideShows = (sight: RideSight, region?: string): boolean =>
  !R.carMode && !!ask('what the ride shows', () => QM.Render?.rideShows(sight, region));

const rolling = () => RD.v >= 5;
const beside = (sight: RideSight) => () => !RD.tun && rideShows(sight);
const passing = (sight: RideSight) => () => rolling() && beside(sight)();
const never = () => false;

/** What else a ride must have for them. */
export const ON_A_RIDE: Conditions = {
  'v12.th.ride.0': ['Ta-dum', rolling],
  'v12.th.ride.1': ['fields are running', passing('fields')],
  'v12.th.ride.3': ['Hello, crossing', beside('crossing')],
  'v12.th.ride.5': ['A scarecrow saluted', beside('scarecrow')],
  'v12.th.ride.8': ['A dog raced us', passing('dog')],
  'v12.th.ride.10': ['waved from a rice field', beside('farmer')],
  // Under way nobody gets on, and in his cab there are no steps in the snow and no flakes on his antenna.
  'v12.th.pax.0': ['A stranger got on', never],
  'v12.th.snow.0': ['my steps are on record', never],
  'v12.th.snow.1': ['antenna is wearing a hat', never],
  'v12.th.snow.2': ['I’ll walk around it', never],
  'v12.th.snow.4': ['A flake sat down on me', never],
  'v12.th.fog.1': ['I hear the train', never],
};

const fits = (conditions: Conditions, key: string) => own(conditions, key)?.[1]() ?? true;

/** Whether the picture has what the words of a thought speak of. */
export const inView = (key: string): boolean => (R.scene !== 'ride' || fits(ON_A_RIDE, key)) && fits(THERE, key);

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
