// The vegetable beds at the end of the station panel, and what the pantry holds.
import { own } from '../../../data/lookup';
import { el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { titled } from './parts';

export function vegetableBeds(body: HTMLElement): void {
  const garden = game().garden12();
  // Covers both a missing garden and one without beds; in either case not even the heading is
  // drawn.
  if (!garden?.beds.length) return;
  const { beds, icon, pantry } = garden;
  const row = el('ul', 'v12-beds');
  for (const { crop, stage, wet } of beds) {
    const tile = el('li', `v12-bed ${stage}`);
    // A dry bed with no crop shows its stage alone; a wet, planted one reads as crop, stage and a
    // drop.
    const grown = `${crop ? `${t(`v12.crop.${crop}`)} · ` : ''}${t(`ui12.bed.${stage}`)}${wet ? ' 💧' : ''}`;
    // A crop without an icon of its own falls back to the seedling, and an empty bed shows bare
    // soil.
    const sign = crop ? (own(icon, crop) ?? '🌱') : '🟫';
    tile.append(el('span', 'ic', sign, { 'aria-hidden': 'true' }), el('small', null, grown));
    row.append(tile);
  }
  const box = titled(body, `🥬 ${t('ui12.garden')}`, 'sec-garden');
  box.classList.add('v12-garden');
  box.append(row, el('p', 'muted', t('ui12.pantry', { ...pantry })));
}
