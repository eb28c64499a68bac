// Building blocks that several panels share: the axis, the meter, and what the robot is saving for.
import { el, line, write } from './dom';
import { comma, game, t } from './game';
import { townIcon } from './icons';

const wholePercent = (fraction: number) => Math.round(Math.max(0, Math.min(1, fraction || 0)) * 100);

/** A value between two ends. */
export function bar(label: string, value: number, min: number, max: number, left: string, right: string): HTMLElement {
  const box = el('div', 'axis', null, {
    role: 'meter',
    'aria-label': label,
    'aria-valuemin': min,
    'aria-valuemax': max,
    'aria-valuenow': Math.round(value),
    'aria-valuetext': `${Math.round(value)} (${left} – ${right})`,
  });
  const head = el('div', 'axis-head');
  head.append(el('span', null, left), el('b', null, label), el('span', null, right));
  const track = el('div', 'track');
  const dot = el('i', 'dot');
  dot.style.left = `${((value - min) / (max - min)) * 100}%`;
  track.append(dot);
  box.append(head, track);
  return box;
}

/** How full something is. Its label tells the value, or the filled share does. */
export function meter(icon: string, label: string, fraction: number, cls = ''): HTMLElement {
  const share = wholePercent(fraction);
  const box = el('div', `meter${cls && ` ${cls}`}`, null, {
    role: 'meter',
    'aria-label': label,
    'aria-valuemin': 0,
    'aria-valuemax': 100,
    'aria-valuenow': share,
    'aria-valuetext': /\d/.test(label) ? label : `${label} (${share}%)`,
  });
  const track = el('div', 'track');
  const fill = el('i', 'fill');
  fill.style.width = `${share}%`;
  track.append(fill);
  box.append(el('span', 'ic', icon), el('span', 'lb', label), track);
  return box;
}

const full = (have: number, need: number) => `${Math.min(have, need)}/${need}`;

export function goalBlock(parent: HTMLElement): void {
  const { state, goal, shopItem, itemName } = game();
  const now = goal();
  const item = now && shopItem(now.id);
  if (!now || !item) {
    parent.append(line('muted', 'ui.goalNone'));
    return;
  }
  const box = el('div', 'goal');
  box.append(el('b', null, `${now.wish ? '⭐' : '🎯'} ${t('ui.saving', { item: itemName(now.id) })}`));
  const price = item.price;
  const coins = state!.coins;
  box.append(meter('🪙', full(coins, price), price ? coins / price : 1, 'coin'));
  if (item.kind === 'tier') {
    const need = item.parts ?? 0;
    const parts = state!.res.part ?? 0;
    box.append(meter('🔩', full(parts, need), need ? parts / need : 1, 'cond'));
    const help = el('p', 'muted');
    help.append('🏗️ ', write(el('span'), 'ui.depotHelp'));
    box.append(help);
  } else if (item.kind === 'home') box.append(el('p', 'muted', `🏡 ${t('ui.homeBuy')}`));
  else {
    const towns = item.towns.map((id) => `${townIcon(id)} ${t(`town.${id}`)}`);
    box.append(el('p', 'muted', t('ui.soldIn', { towns: towns.join(comma()) })));
  }
  parent.append(box);
}
