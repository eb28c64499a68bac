// What a trip brought, as the strip's side card and the full window's notice show it.
import type { TripReceipt } from '../../core/records/view';
import { el } from '../kit/dom';
import { labelled, t } from '../kit/game';

export const townName = (town?: string | null) => (town ? t(`town.${town}`) : '');

/** How far the savings for a building have come: `share` in whole percent while coins are missing. */
export function buildingGoal({ for: goal }: TripReceipt): { text: string; share?: number; count?: string } | null {
  if (goal?.kind !== 'build') return null;
  const b = t(`st.${goal.id}`);
  const { have, need, building } = goal;
  if (building) return { text: t('res.forBuild', { b }) };
  if (!(need > 0) || have >= need) return { text: t('goal.for.build', { b }) };
  const share = Math.min(100, Math.round((have / need) * 100));
  return { text: t('res.for', { b, have, need }), share, count: `${have}/${need}` };
}

/** Icon and lines of the receipt, for a card of any kind. */
export function receiptParts(result: TripReceipt): HTMLElement[] {
  const column = el('span', 'col');
  const town = townName(result.town);
  column.append(
    el('b', null, town ? labelled(t('res.title'), town) : t('res.title')),
    el('span', 'ln', t('res.line', { coins: result.coins || 0, pax: result.pax || 0 })),
  );
  const goal = buildingGoal(result);
  if (goal) column.append(el('span', 'ln goal-ln', goal.text));
  if (goal?.share !== undefined) {
    const track = el('span', 'track', null, { 'aria-hidden': 'true' });
    const fill = el('i', 'fill');
    fill.style.width = `${goal.share}%`;
    track.append(fill);
    column.append(track);
  }
  return [el('span', 'ic', '🧾', { 'aria-hidden': 'true' }), column];
}

const LEAST_SEC = 6;
export const receiptSec = ({ t: seconds }: TripReceipt) => Math.max(LEAST_SEC, seconds);
