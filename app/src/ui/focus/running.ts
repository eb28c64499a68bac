// The panel's card of a running focus: its time, track and the robot's whereabouts follow while the rest stands still.
import type { FocusRun } from '../../core/records/focus';
import { btn, el, write } from '../kit/dom';
import { t } from '../kit/game';
import { rerender } from '../sheet/sheet';
import { timeLeft } from './clock';
import { focusRun } from './record';
import { pause, resume, skip, stop } from './timer';
import { drawTrack, trackCanvas, trackKey } from './track';
import { segName, timeText, whereText } from './words';
import { whereabouts } from './world';

interface Live {
  time: HTMLElement;
  track: HTMLCanvasElement;
  where: HTMLElement;
  drawn: string;
  told: string;
}
let live: Live | null = null;

export function dropLive(): void {
  live = null;
}

export function updateLive(): void {
  if (!live) return;
  const run = focusRun();
  if (!live.time.isConnected || !run || run.ask) {
    live = null;
    return;
  }
  const time = timeText(timeLeft(run)) + (run.paused ? ` · ${t('fc.paused')}` : '');
  if (live.time.textContent !== time) live.time.textContent = time;
  const drawn = trackKey(run);
  if (live.drawn !== drawn) drawTrack(live.track, run);
  live.drawn = drawn;
  const { key, values } = whereText(whereabouts);
  const told = `${key}|${Object.values(values ?? {})}`;
  if (live.told !== told) write(live.where, key, values);
  live.told = told;
}

/** A button of the timer. The panel shows at once what has become of it. */
export const control = (label: string, cls: string, action: () => void): HTMLButtonElement =>
  btn(label, cls, () => {
    action();
    rerender();
  });

function runningCard(body: HTMLElement, run: FocusRun): void {
  const card = el('section', `fc-card ${run.seg}`);
  const head = el('h3', 'fc-head', `${run.seg === 'break' ? '☕' : '⏱'} ${segName(run)}`);
  const cycle = run.cycles ? t('fc.cycle', { n: run.n, m: run.cycles }) : t('fc.cycleInf', { n: run.n });
  head.append(el('span', 'fc-cycle', cycle));
  live = {
    time: el('div', 'fc-time', null, { role: 'timer' }),
    track: trackCanvas(),
    where: el('p', 'muted'),
    drawn: '',
    told: '',
  };
  const row = el('div', 'btns');
  row.append(
    control(t(run.paused ? 'fc.resume' : 'fc.pause'), 'primary', () => pause()),
    control(t('fc.skip'), 'soft', skip),
    control(t('fc.stop'), 'soft', () => stop()),
  );
  card.append(head, live.time, live.track, live.where, row);
  body.append(card);
  updateLive();
}

function question(body: HTMLElement, run: FocusRun): void {
  const card = el('section', 'fc-card ask');
  const told = { seg: segName(run), t: timeText(run.rem) };
  const row = el('div', 'btns');
  row.append(
    control(t('fc.ask.go'), 'primary', () => resume(true)),
    control(t('fc.reset'), 'soft', () => resume(false)),
  );
  card.append(
    el('h3', 'fc-head', `⏱ ${t('fc.ask.t')}`),
    el('p', null, t(run.over ? 'fc.ask.over' : 'fc.ask.left', told)),
    row,
  );
  body.append(card);
}

export const runCard = (body: HTMLElement, run: FocusRun) => (run.ask ? question : runningCard)(body, run);
