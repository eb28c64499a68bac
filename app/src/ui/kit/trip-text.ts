// A trip in a few signs: what it carries and hopes to earn, and how long it still takes.
import type { ActivityView } from '../../core/records/view';
import { t } from './game';

/** Narrow, and no line breaks there. */
const THIN = '\u202f';
export function goalLine({ goal }: Pick<ActivityView, 'goal'>): string {
  if (!goal) return '';
  const load = [goal.pax ? `🧳${THIN}${goal.pax}` : '', goal.cargo ? `📦${THIN}${goal.cargo}` : ''];
  const coins = goal.coins > 0 ? `~${goal.coins}\u00a0🪙` : '';
  return [load.filter(Boolean).join(' '), coins].filter(Boolean).join(' · ');
}

/** Only on the way: `eta` is real seconds. */
export function etaTxt({ id, eta }: Pick<ActivityView, 'id' | 'eta'>): string {
  if ((id !== 'ride' && id !== 'rideHome') || !(eta > 0)) return '';
  const n = Math.ceil(eta / 60);
  return n > 1 ? t('v15.eta', { n }) : t('v15.etaSoon');
}
