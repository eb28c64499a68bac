// The line beside the strip's glance: the first steps, the last trip's receipt, the yokai that wait, or where the train goes. Empty
// whenever the glance says enough.
import { tripLine } from '../cards/trip-result';
import { changed } from '../kit/changes';
import { byId, inOrder, onClick } from '../kit/dom';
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

const SEPARATOR = ' · ';

/** Beside a message or a panel there may be room for some of its parts only. They go from the end on, but for when he arrives: that stays. */
function writeWhatFits(line: HTMLElement, text: string): void {
  const parts = text.split(SEPARATOR);
  const eta = etaTxt(game().activity());
  line.textContent = text;
  while (parts.length > 1 && line.scrollWidth > line.clientWidth) {
    parts.splice(parts.at(-1) === eta ? -2 : -1, 1);
    line.textContent = parts.join(SEPARATOR);
  }
}

export function stripHint(): void {
  const text = inOrder(lineNow());
  const acts = !!text && hintActs();
  const room = `${document.body.className}|${byId('glanceMini')!.offsetWidth}`;
  if (!changed('stripHint', `${text}|${acts}|${room}`)) return;
  const line = byId<HTMLButtonElement>('miniHint')!;
  line.title = text;
  line.disabled = !acts;
  line.classList.toggle('acts', acts);
  line.hidden = !text;
  writeWhatFits(line, text);
}

export const bindStripLine = () => onClick('miniHint', tapByHint);
