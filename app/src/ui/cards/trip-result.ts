// The train is home: a receipt in the corner of the full window, a side card and a short line in the strip.
import { steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { TripReceipt } from '../../core/records/view';
import { byId } from '../kit/dom';
import { game, inCut, labelled, t } from '../kit/game';
import { mini } from '../kit/state';
import { tell } from '../messages/toasts';
import { openPanel } from '../sheet/sheet';
import { buildingGoal, receiptParts, receiptSec, townName } from './receipt';
import { sideCard } from './side-card';

let last: { result: TripReceipt; until: number } | null = null;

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

/** The same figures never stand there twice: it waits until the latest notice has left. */
function tellResult(result: TripReceipt): void {
  tell({
    text: () => shortReceipt(result),
    parts: () => receiptParts(result),
    cls: 'trip',
    click: () => void (game().station() && openPanel('station')),
    ms: receiptSec(result) * 1000,
    // The next trip's makes it old news.
    during: () => last?.result === result,
    after: byId('toasts')!.lastElementChild,
  });
}

export function tripResult(result: TripReceipt): void {
  if (inCut()) return;
  last = { result, until: steadyNow() + CONFIG.MESSAGES.tripLineSec * 1000 };
  if (mini) sideCard({ kind: 'trip', res: result });
  else tellResult(result);
}
