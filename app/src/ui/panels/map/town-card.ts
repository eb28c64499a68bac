// What is known of one town: the way there, its wares, walks, souvenirs and people, or what it still takes to go there.
import { QM } from '../../../core/qm';
import { own } from '../../../data/lookup';
import type { Town } from '../../../data/towns';
import { el } from '../../kit/dom';
import { comma, game, labelled, t, textOf } from '../../kit/game';
import { decorIcon } from '../../kit/icons';
import { row, tag } from '../../kit/rows';
import { isOpen } from './schematic';

/** What a closed place still needs, as one text; empty for an open one. */
export function needText(id: string): string {
  const needs = game().townNeeds(id);
  if (!needs.length) return '';
  return t('need.list', { list: needs.map(({ k, need }) => t(`need.${k}`, { n: String(need) })).join(comma()) });
}

/** How long the ride is, by the station's clock. */
export const rideText = (id: string) => t('map.road', { min: game().tripLen(id) });

const branchOf = (parent: string) => t('ui13.vilOf', { town: t(`town.${parent}`) });
/** What follows a town's line in the lists when it lies on a branch. */
export const branchText = ({ vil, parent }: Town) => (vil && parent ? branchOf(parent) : '');

function wareLine({ goods }: Town): string {
  const wares = goods.map((id) => `${t(`good.${id}`)} ${QM.DATA.goods[id].price}\u00a0🪙`);
  return wares.length ? `🛍️ ${labelled(t('map.goods'), wares.join(comma()))}` : '';
}

function walkLine(id: string, { spots }: Town): string {
  return spots.length ? `📷 ${labelled(t('map.walks'), spots.map((spot) => t(`spot.${id}.${spot}`)).join(' · '))}` : '';
}

function souvenirLine({ big, wear, walkWear, decor }: Town): string {
  const worn = [wear, big && walkWear].filter((id) => !!id);
  if (!worn.length) return '';
  const items = worn.map((id) => `${own(QM.DATA.wear, id as string)?.icon ?? ''} ${t(`wear.${id}`)}`);
  return `🎁 ${items.join(comma())}${decor ? ` · ${decorIcon(decor)} ${t(`decor.${decor}`)}` : ''}`;
}

function riderLine({ pass }: Town): string {
  const { met } = game().state!;
  return pass?.length ? `🧳 ${pass.map((id) => (own(met, id) ? t(`p.${id}.name`) : '???')).join(comma())}` : '';
}

function folkLine(id: string, { parent }: Town): string {
  const village = own(QM.DATA.V13.VIL, id);
  if (!village || !parent) return '';
  return `👥 ${labelled(t('ui13.folk'), village.folk.map((who) => t(`v13.folk.${who.id}`)).join(comma()))} · ${branchOf(parent)}`;
}

const wayLine = (id: string, { big, tier }: Town) => `🚂 ${rideText(id)}${big ? ` · ${t(`tier.${tier}`)}` : ''}`;

export function cityCard(body: HTMLElement, id: string): void {
  const town = own(QM.DATA.towns, id);
  if (!town) return;
  const open = isOpen(id);
  const stamped = !!own(game().state!.stamps, id);
  const card = el('section', `town${open ? '' : ' locked'}`, null, { 'aria-label': t(`town.${id}`) });
  card.append(
    row(
      el('div'),
      open ? town.icon : '🔒',
      t(`town.${id}`),
      [t(`town.${id}.d`)],
      ...(stamped ? [tag(t('map.stamp'))] : []),
    ),
  );
  const legend = stamped ? textOf(`legend.${id}`) : undefined;
  const lines = [
    open ? wayLine(id, town) : needText(id),
    wareLine(town),
    walkLine(id, town),
    souvenirLine(town),
    riderLine(town),
    folkLine(id, town),
    legend && `🏮 ${legend}`,
  ];
  for (const line of lines) if (line) card.append(el('p', null, line));
  body.append(card);
}
