// The train is home: a receipt in the corner of the full window, a side card and a short line in the strip.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { TripReceipt } from '../../core/records/view';
import { el } from '../kit/dom';
import { game, inCut, labelled, t } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { mini } from '../kit/state';
import { showNext } from '../messages/toasts';
import { openPanel } from '../sheet/sheet';
import { buildingGoal, receiptParts, receiptSec, townName } from './receipt';
import { sideCard } from './side-card';

let last: { result: TripReceipt; until: number; node?: HTMLElement } | null = null;

onNewGame(() => {
  last = null;
});

function shortReceipt(result: TripReceipt): string {
  const town = townName(result.town);
  const takings = `+${result.coins || 0} 🪙 · 🧳${result.pax || 0}`;
  const got = town ? labelled(town, takings) : takings;
  const goal = buildingGoal(result);
  if (!goal) return `🧾 ${got}`;
  return `🧾 ${got} → ${t(`st.${result.for!.id}`)}${goal.count ? ` ${goal.count} 🪙` : ''}`;
}

/** What the strip's status line tells of the last trip; empty once it is old. */
export function tripLine(): string {
  if (last && steadyNow() >= last.until) last = null;
  return last ? shortReceipt(last.result) : '';
}

function notice(result: TripReceipt): HTMLElement {
  const node = el('button', 'toast click trip', null, { type: 'button' });
  node.append(...receiptParts(result));
  node.addEventListener('click', (event) => {
    event.stopPropagation();
    node.remove();
    if (game().station()) openPanel('station');
  });
  showNext(node, receiptSec(result) * 1000);
  return node;
}

export function tripResult(result: TripReceipt): void {
  if (inCut()) return;
  last = { result, until: steadyNow() + CONFIG.MESSAGES.tripLineSec * 1000 };
  if (mini) sideCard({ kind: 'trip', res: result });
  else last.node = notice(result);
}

onRelabel(() => last?.node?.replaceChildren(...receiptParts(last.result)));
