// The line beside the strip's glance: the first steps, the last trip's receipt, the yokai that wait, or where the train goes. Empty
// whenever the glance says enough.
import { tripLine } from '../cards/trip-result';
import { changed } from '../kit/changes';
import { byId, el, inOrder, onClick } from '../kit/dom';
import { game, inCut, t } from '../kit/game';
import { etaTxt, goalLine } from '../kit/trip-text';
import { hintActs, tapByHint } from '../page/hint';
import { isSmall } from './layout';

/** Whatever he does next, his train is on its way. */
const ON_THE_WAY = new Set(['ride', 'rideHome']);

function tripNow(): string {
  const activity = game().activity();
  const goal = goalLine(activity);
  const eta = etaTxt(activity);
  if (!goal && game().state?.act?.id !== 'ride' && !ON_THE_WAY.has(activity.id)) return '';
  return [activity.label, isSmall() ? '' : goal, eta].filter(Boolean).join(' · ');
}

function lineNow(): string {
  if (inCut()) return '';
  const { state, hint, nightOffer, nightWaitS } = game();
  if (nightOffer()) return `🏮 ${t('strip.yokaiS', { s: nightWaitS() })}`;
  if (state?.tut.done) return tripLine() || tripNow();
  const step = hint();
  return step ? t(step.key, step.vars) : '';
}

export function stripHint(): void {
  const text = inOrder(lineNow());
  const acts = !!text && hintActs();
  if (!changed('stripHint', `${text}|${acts}`)) return;
  const line = byId<HTMLButtonElement>('miniHint')!;
  // Where a message needs the room, it is kept to the last when he arrives.
  const eta = etaTxt(game().activity());
  const end = eta && text.endsWith(` · ${eta}`) ? -eta.length - 3 : text.length;
  line.replaceChildren(el('span', 'first', text.slice(0, end)), text.slice(end));
  line.title = text;
  line.disabled = !acts;
  line.classList.toggle('acts', acts);
  line.hidden = !text;
}

export const bindStripLine = () => onClick('miniHint', tapByHint);
