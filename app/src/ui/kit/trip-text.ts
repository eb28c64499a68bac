// A trip in a few signs: what it carries and hopes to earn, later what it has earned, and how long it still takes.
import type { ActivityView } from '../../core/records/view';
import { t } from './game';

/** Narrow, and no line breaks there. */
const THIN = '\u202f';
/** Real seconds. The first rides take less than two minutes. */
const SOON = 20;

/** Of the whole trip, there and back: part of it is in the purse long before the last town. */
const ofTrip = (sum: string) => t('v15.trip', { sum: `${sum}\u00a0🪙` });

export function goalLine({ goal, earned }: Pick<ActivityView, 'goal' | 'earned'>): string {
  if (!goal) return earned > 0 ? ofTrip(`+${earned}`) : '';
  const load = [goal.pax ? `🧳${THIN}${goal.pax}` : '', goal.cargo ? `📦${THIN}${goal.cargo}` : ''];
  const coins = goal.coins > 0 ? ofTrip(`~${goal.coins}`) : '';
  return [load.filter(Boolean).join(' '), coins].filter(Boolean).join(' · ');
}

/** Only on the way: `eta` is real seconds. */
export function etaTxt({ id, eta }: Pick<ActivityView, 'id' | 'eta'>): string {
  if ((id !== 'ride' && id !== 'rideHome') || !(eta > 0)) return '';
  return eta <= SOON ? t('v15.etaSoon') : t('v15.eta', { n: Math.ceil(eta / 60) });
}
