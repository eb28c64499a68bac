// Measures how late the player's taps come through his speakers and keys: sixteen steady clicks, eight taps along, and the middle of
// their offsets becomes the rhythm night's latency.
import { soundTime as now } from '../../../core/sound-clock';
import { btn, byId, el, section, sfx } from '../../kit/dom';
import { t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';
import { store } from './controls';

/** Times in seconds. */
const CAL = { period: 0.7, clicks: 16, lead: 3, need: 8 };
const FIRST_AFTER = 0.8;
const REST = 0.2;
const TICK_MS = 4;
const FEWEST = 6;
/** Taps all over the place tell nothing. */
const WIDEST = 0.09;
const BOUNDS = [-300, 340];

interface Run {
  /** When the first click sounds. */
  first: number;
  clicks: number;
  /** How late each tap was. */
  taps: number[];
  /** Milliseconds that were saved. */
  res: number | null;
  fail: boolean;
  timer: ReturnType<typeof setInterval> | undefined;
}
let cal: Run | null = null;

export const calibrating = (): boolean => cal?.timer !== undefined;

export function calibStop(): void {
  if (!cal) return;
  clearInterval(cal.timer);
  cal.timer = undefined;
}

export function calibStart(): void {
  calibStop();
  cal = { first: now() + FIRST_AFTER, clicks: 0, taps: [], res: null, fail: false, timer: undefined };
  cal.timer = setInterval(calibTick, TICK_MS);
  rerender();
}

function calibTick(): void {
  if (!cal) return;
  const at = now();
  while (cal.clicks < CAL.clicks && at >= cal.first + cal.clicks * CAL.period) {
    cal.clicks++;
    sfx('tap');
    byId('calPad')?.animate([{ transform: 'scale(1.07)', borderColor: 'var(--text)' }, {}], 250);
  }
  if (cal.clicks === CAL.clicks && at > cal.first + CAL.clicks * CAL.period + REST) calibFinish();
}

const count = () => `${cal?.taps.length ?? 0}/${CAL.need}`;

export function calibTap(): void {
  if (!cal || !calibrating() || cal.clicks < CAL.lead) return;
  const at = now() - cal.first;
  cal.taps.push(at - Math.round(at / CAL.period) * CAL.period);
  const shown = byId('calN');
  if (shown) shown.textContent = count();
  if (cal.taps.length >= CAL.need) calibFinish();
}

const middle = (values: readonly number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

/** The latency in milliseconds, or null when the taps don't agree. */
export function latencyOf(taps: readonly number[]): number | null {
  if (taps.length < FEWEST) return null;
  const median = middle(taps);
  if (middle(taps.map((tap) => Math.abs(tap - median))) > WIDEST) return null;
  return Math.min(BOUNDS[1], Math.max(BOUNDS[0], Math.round(1000 * median)));
}

function calibFinish(): void {
  if (!cal) return;
  calibStop();
  cal.res = latencyOf(cal.taps);
  cal.fail = cal.res === null;
  if (cal.res !== null) store('latency', cal.res);
  rerender();
}

/** The press counts, not the click that follows it. */
function pad(): HTMLButtonElement {
  const button = el('button', 'cal-pad', null, { id: 'calPad', type: 'button', 'aria-label': t('calib.tap') });
  button.append(el('b', null, t('calib.tap')), el('span', null, count(), { id: 'calN' }));
  button.addEventListener('pointerdown', (event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
    calibTap();
  });
  return button;
}

/** `leave` brings the settings back. */
export function rCalib(body: HTMLElement, leave: () => void): void {
  const box = section(body, 'calib', 'calib.title');
  box.append(el('p', null, t('calib.help')), pad());
  if (typeof cal?.res === 'number') box.append(el('p', 'cal-end good', t('calib.done', { ms: cal.res })));
  else if (cal?.fail) box.append(el('p', 'cal-end bad', t('calib.fail')));
  const back = () => {
    calibStop();
    cal = null;
    leave();
  };
  const row = el('div', 'btns');
  row.append(btn(`← ${t('ui.back')}`, 'soft', back), btn(`↻ ${t('calib.again')}`, 'soft', calibStart));
  box.append(row);
}
