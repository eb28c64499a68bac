// The train's festive paints and its late cars: which livery it wears today, which car a full train gives up for a new one,
// and what the cars do for the robot each day. Buying them is the shop's.
import { CONFIG } from '../../core/config';
import { CARS } from '../../data/cars';
import { LIVERY, REFIT_FROM } from '../../data/liveries';
import { own } from '../../data/lookup';
import { season } from '../clock/season';
import { held } from '../economy/costs';
import { state } from '../records';
import { kick } from '../robot/kick';

export const carCount = (kind: string | undefined): number => {
  let n = 0;
  for (const car of state.train.cars) if (car === kind) n++;
  return n;
};

/** A seasonal livery in its season, else the city's that was bought last, else none: the usual paint. */
export function livSync(): string | null {
  const { liv } = state.v13;
  const now = season();
  const ofSeason = liv.own.find((id) => own(LIVERY, id)?.season === now);
  const ofCity = [...liv.own, liv.last].findLast((id) => own(LIVERY, id)?.town);
  liv.cur = ofSeason ?? ofCity ?? null;
  return liv.cur;
}

/** The kind of car that a full train has to spare. */
export const refitFrom = (): string | null => REFIT_FROM.find((kind) => carCount(kind) >= 2) ?? null;

/** Each morning: the cars lift his mood, and the garden car grows herbs. */
export function carsDay(): void {
  let mood = 0;
  let herbs = 0;
  for (const kind of state.train.cars) {
    mood += own(CARS, kind)?.mood ?? 0;
    herbs += own(CARS, kind)?.herb ?? 0;
  }
  if (mood) kick(mood * CONFIG.V13.carMoodK);
  if (herbs) state.res.herb = held('herb') + herbs;
  state.v13.carMood = mood;
}
