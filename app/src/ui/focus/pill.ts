// The focus pill: a small bar over the scene with the time left and the train on its way, for as long as a focus run exists.
import { QM } from '../../core/qm';
import type { FocusRun } from '../../core/records/focus';
import { forget } from '../kit/changes';
import { byId, el, sfx } from '../kit/dom';
import { game, inCut, t } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { mini, sheet } from '../kit/state';
import { sidePanelWidth } from '../strip/layout';
import { timeLeft } from './clock';
import { focusRun } from './record';
import { openFocus } from './signals';
import { pause, resume } from './timer';
import { drawTrack, trackCanvas, trackKey } from './track';
import { segName, timeText } from './words';

const EDGE = 6;
const GAP = 8;
const BELOW = 4;
/** The window's own buttons, which come up in the first row under a pointer. */
const WINDOW_BUTTONS = 98;
/** What may stand in the first row beside the glance. */
const FIRST_ROW = ['miniHint', 'toasts', 'miniCard', 'stripCtl'];

interface Pill {
  box: HTMLElement;
  main: HTMLElement;
  track: HTMLCanvasElement;
  time: HTMLElement;
  cycle: HTMLElement;
}
let pill: Pill | null = null;
/** What its buttons show; empty while it is hidden. */
let shown = '';
let drawn = '';
let placed = '';

const busy = () => inCut() || game().isNight() || document.body.classList.contains('cutting');

const bounds = (id: string) => byId(id)?.getBoundingClientRect() ?? new DOMRect();

/** Below a status line with a row of its own, or over a side card, it would leave no room for his words: there it joins the glance. */
function besideGlance({ width, height }: DOMRect): [x: number, y: number] | null {
  const layer = bounds('ui');
  const glance = bounds('glanceMini');
  const crowded = bounds('miniBar').bottom > glance.bottom + BELOW || bounds('sideCard').width > 0;
  if (!crowded || sheet || !glance.width) return null;
  const inRow = FIRST_ROW.map(bounds).filter((box) => box.width && box.top < glance.bottom);
  const limit = Math.min(layer.right - WINDOW_BUTTONS, ...inRow.map(({ left }) => left));
  const x = glance.right + GAP;
  return x + width > limit ? null : [x - layer.left, glance.top + (glance.height - height) / 2 - layer.top];
}

/** Where it stands in the strip: beside the radio where there is room, else below what is at the left edge. */
function stripPlace(box: HTMLElement): [x: number, y: number] {
  const layer = bounds('ui');
  const own = box.getBoundingClientRect();
  const { width, height } = own;
  const radio = bounds('radioMini');
  const bar = bounds('miniBar');
  const controls = bounds('stripCtl');
  const beside = radio.width > 4 ? radio : bar;
  if (beside.width <= 4) return [EDGE, EDGE];
  const x = beside.right + (beside === radio ? EDGE : GAP);
  const y = beside.top + (beside.height - height) / 2 - layer.top;
  // An open panel takes more room than the buttons.
  const panel = layer.right - (sheet ? sidePanelWidth(innerWidth) : 0);
  const end = Math.min(panel, controls.width ? controls.left : layer.right);
  // A question may hang down into this row.
  const card = byId('miniCard')!;
  const limit = card.offsetTop + card.offsetHeight > y ? Math.min(end, bounds('miniCard').left) : end;
  if (x + width + GAP <= limit) return [x - layer.left, y];
  const inFirstRow = beside === bar && besideGlance(own);
  return inFirstRow || [EDGE, beside.bottom + BELOW - layer.top];
}

/** In the full window the style sheet knows where the top bar and the hint end. */
function place(): void {
  // Speech bubbles keep clear of it, also when it has just left.
  forget('stripCards');
  if (!pill || !shown) return;
  const [x, y] = mini ? stripPlace(pill.box).map(Math.round) : [];
  const now = x === undefined ? '' : `${x}px ${y}px`;
  if (now === placed) return;
  placed = now;
  const { style } = pill.box;
  [style.left, style.top] = now ? now.split(' ') : ['', ''];
}

/** Whatever it stands beside may grow, shrink or go, and the radio makes room for a question: it is measured only then. */
function watchNeighbours(box: HTMLElement): void {
  const watch = new ResizeObserver(place);
  watch.observe(box);
  for (const id of ['ui', 'radioMini', 'miniBar', 'glanceMini', 'sideCard', ...FIRST_ROW]) watch.observe(byId(id)!);
}

function make(): Pill {
  const box = el('div', 'fcm hidden', null, { id: 'fcMini' });
  for (const type of ['click', 'pointerdown']) box.addEventListener(type, (event) => event.stopPropagation());
  // Before the cards, which come over it.
  byId('sideCard')!.before(box);
  watchNeighbours(box);
  const main = el('button', 'fcm-main', null, { type: 'button' });
  main.addEventListener('click', () => {
    sfx('ui');
    openFocus();
  });
  return { box, main, track: trackCanvas(), time: el('b', 'fcm-t'), cycle: el('span', 'fcm-c') };
}

function smallButton(sign: string, name: string, action: () => void): HTMLElement {
  const button = el('button', 'fcm-b', sign, { type: 'button' });
  button.addEventListener('click', action);
  return quickLabel(button, name);
}

/** A button's words without the sign that leads them. */
const unsigned = (text: string) => text.replace(/^\S+\s+/, '');

function fill({ box, main, track, time, cycle }: Pill, run: FocusRun): void {
  const held = box.contains(document.activeElement);
  const icon = el('span', 'ic', run.seg === 'break' && !run.ask ? '☕' : '⏱', { 'aria-hidden': 'true' });
  if (run.ask) {
    main.replaceChildren(icon, el('span', 'fcm-q', t('fc.t.ask')));
    main.removeAttribute('aria-label');
    box.replaceChildren(
      main,
      smallButton('▶', unsigned(t('fc.ask.go')), () => resume(true)),
      smallButton('✕', t('fc.reset'), () => resume(false)),
    );
  } else {
    main.replaceChildren(icon, track, time, cycle);
    const name = unsigned(t(run.paused ? 'fc.resume' : 'fc.pause'));
    box.replaceChildren(
      main,
      smallButton(run.paused ? '▶' : '⏸', name, () => pause()),
    );
  }
  box.className = ['fcm', run.seg, run.paused && 'paused', run.ask && 'ask'].filter(Boolean).join(' ');
  document.body.classList.add('fc-on');
  if (held) main.focus({ preventScroll: true });
}

function follow({ main, track, time, cycle }: Pill, run: FocusRun): void {
  const left = timeText(timeLeft(run));
  if (time.textContent !== left) {
    time.textContent = left;
    main.ariaLabel = t('fc.tip', { seg: segName(run), t: left });
  }
  const count = run.cycles ? `${run.n}/${run.cycles}` : run.n > 1 ? `×${run.n}` : '';
  if (cycle.textContent !== count) cycle.textContent = count;
  const key = trackKey(run);
  if (key !== drawn) drawTrack(track, run);
  drawn = key;
}

function hide(): void {
  if (!pill || !shown) return;
  shown = '';
  pill.box.classList.add('hidden');
  document.body.classList.remove('fc-on');
}

/** Five times a second. */
export function pillFrame(): void {
  const run = focusRun();
  if (!run || !QM.Game?.state?.tut.done || busy()) {
    hide();
    return;
  }
  pill ??= make();
  const now = [run.seg, run.paused, run.ask, QM.lang, mini].join('|');
  const fresh = now !== shown;
  if (fresh) {
    shown = now;
    drawn = '';
    pill.time.textContent = '';
    fill(pill, run);
  }
  if (!run.ask) follow(pill, run);
  if (fresh) place();
}
