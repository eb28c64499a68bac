// The strip's side card: a trip's receipt, a find, a visitor. It goes away by itself, and a click leads to its panel.
import { steadyNow } from '../../core/chance';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { phrases } from '../../text/phrases';
import type { SideCard } from '../api';
import { byId, el, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { inSight, mayStay } from '../kit/may-show';
import { onRelabel } from '../kit/relabel';
import { mini, setSideCard } from '../kit/state';
import { over, textNow } from '../messages/notice';
import { toast } from '../messages/toasts';
import { albumTo } from '../panels/album/shown';
import { chooseTab } from '../panels/journal/tabs';
import { openFull } from '../sheet/sheet';
import { isSmall } from '../strip/layout';
import { announce, Hold } from './hold';
import { receiptParts, receiptSec } from './receipt';

const SECONDS = 10;
/** Letters of a line that a small strip has room for. */
const SMALL_LINE = 64;
/** A receipt that waited behind other cards for this long is old news. */
const STALE_MS = 45_000;

let current: SideCard | null = null;
let seconds = 0;
/** On a small strip a long line is told part by part. */
let parts: string[] = [];
let total = 0;
let since = 0;
let hold: Hold | null = null;

/** Page pixels from the strip's left edge that a card ahead of the train takes. */
const AHEAD = 240;
/** A long train reaches so far that a card there would hide the driver. */
const landAhead = () => QM.Render?.pick(AHEAD, innerHeight / 2)?.kind !== 'train';

/** On the way home his train fills the strip's right side: a card then stands over the land ahead, where there is any. */
export function keepOffTrain(box: HTMLElement): void {
  const { R, state } = game();
  box.classList.toggle('ahead', R.scene === 'ride' && state?.act?.data.to === 'station' && landAhead());
}

function fill(card: SideCard): void {
  const box = byId('sideCard')!;
  if (card.kind === 'trip') {
    parts = [];
    box.replaceChildren(...receiptParts(card.res));
    return;
  }
  const column = el('span', 'col');
  column.append(el('b', null, textNow(card.t)));
  if (card.s) column.append(el('span', 'ln', textNow(card.s)));
  box.replaceChildren(el('span', 'ic', card.ic ?? '✨', { 'aria-hidden': 'true' }), column);
  parts = isSmall() ? phrases(textNow(card.s ?? ''), SMALL_LINE) : [];
}

function showPart(): void {
  const part = parts[Math.min(parts.length - 1, Math.floor(parts.length * (1 - seconds / total)))];
  const line = parts.length > 1 ? byId('sideCard')!.querySelector('.ln') : null;
  if (line && line.textContent !== part) line.textContent = part;
}

export function sideCard(card: SideCard): void {
  if (card.kind === 'v11' && !mini) {
    sideHide();
    const { t: title, s: line } = card;
    const text = () => (line ? t('ui.remark', { a: textNow(title), b: textNow(line) }) : textNow(title));
    toast(text, card.ic, null, undefined, card.during);
    return;
  }
  current = card;
  since = steadyNow();
  seconds = card.kind === 'v11' ? (card.sec ?? SECONDS) : receiptSec(card.res);
  setSideCard(true);
  hold?.reset();
  fill(card);
  const box = byId('sideCard')!;
  keepOffTrain(box);
  box.classList.add('show');
  announce(...[...box.querySelectorAll('b, .ln')].map((line) => line.textContent));
  total = seconds;
  showPart();
}

export function sideHide(): void {
  if (!current) return;
  current = null;
  setSideCard(false);
  byId('sideCard')!.classList.remove('show');
}

export function sideTick(dt: number): void {
  if (!current) return;
  if (!hold?.held && inSight('sideCard')) seconds -= dt;
  showPart();
  const past = current.kind === 'v11' && over(current);
  if (seconds <= 0 || past || !mini || !mayStay('sideCard') || steadyNow() - since > STALE_MS) sideHide();
}

/** Where the card leads: a panel, or a panel and its tab. */
function follow(target: string | undefined): void {
  if (!target) {
    if (game().station()) openFull('station');
    return;
  }
  const [panel, tab] = target.split(':');
  if (tab && panel === 'album') albumTo(tab);
  else if (tab) chooseTab(panel, tab);
  openFull(panel);
}

export function bindSideCard(): void {
  const box = byId('sideCard')!;
  hold = new Hold(box);
  box.addEventListener('click', (event) => {
    event.stopPropagation();
    const card = current;
    if (!card) return;
    sfx('ui');
    sideHide();
    follow(card.kind === 'v11' ? card.open : undefined);
  });
}

onNewGame(sideHide);
onRelabel(() => {
  if (current) fill(current);
});
