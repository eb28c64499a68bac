// The tour of the controls: a ring around one control after the other and a card with a sentence beside it. It begins on a calm screen, while
// he is at the station and somebody is there, and its cards follow one another. It never holds the game, and gives way to whatever else wants
// to be read.
import { steadyNow } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { Hold } from '../../cards/hold';
import { btn, byId, el, sfx } from '../../kit/dom';
import { restart } from '../../kit/effects';
import { game, t } from '../../kit/game';
import { mayCome, mayStay } from '../../kit/may-show';
import { lastInput, mini } from '../../kit/state';
import { markTour, tourDone } from '../badges';
import { cardPlace, cardWidths, type Ground, ringAround } from './place';
import { menuSeen, rail, seen, stepsFor } from './steps';

const { tourDelay, tourStep } = CONFIG.STRIP_MENU;
/** It waits this long for a free screen, then not any more until the page is loaded anew. */
const PATIENCE = 40;
/** Milliseconds for which somebody who has pressed something is still there. */
const THERE = 60_000;
/** The ring glides over small distances and leaps over greater ones. */
const GLIDE = 6;
/** Narrower than this, the card can't be read. */
const NARROWEST = 110;

interface Tour {
  strip: boolean;
  steps: ReturnType<typeof stepsFor>;
  at: number;
  shown: number;
  waited: number;
  lang: string;
  ring: HTMLElement;
  card: HTMLElement;
  head: HTMLElement;
  text: HTMLElement;
  next: HTMLElement;
  bar: HTMLElement;
  /** The ring's last place and step. */
  place: number[];
  watch: ResizeObserver;
  held: Hold;
}
let tour: Tour | null = null;
let calmFor = 0;
let givenUp = false;

/** Developers' pages are not shown round, unless they ask for it. */
function wanted(): boolean {
  const query = new URLSearchParams(location.search);
  return query.get('debug') !== '1' || query.get('tour') === '1';
}

/** On screen, and not waiting behind something else. */
export const tourShows = () => !!tour && !tour.waited;
export const tourOn = () => !!tour;

function drawRing({ ring, at, place }: Tour, { left, top, right, bottom }: Ground['ring']): number[] {
  const now = [at, left, top, right - left, bottom - top];
  const leaps = now[0] !== place[0] || now.some((value, i) => Math.abs(value - place[i]) > GLIDE);
  ring.classList.toggle('leap', leaps);
  const [x, y, w, h] = now.slice(1).map((value) => `${value}px`);
  Object.assign(ring.style, { left: x, top: y, width: w, height: h });
  return now;
}

function drawCard(card: HTMLElement, ground: Ground): void {
  for (const width of cardWidths(ground)) {
    if (width < NARROWEST) continue;
    card.style.maxWidth = `${width}px`;
    const { offsetWidth: w, offsetHeight: h } = card;
    const free = cardPlace(ground, w, h);
    if (!free) continue;
    card.dataset.side = free.side;
    Object.assign(card.style, { left: `${free.x}px`, top: `${free.y}px` });
    // The full window's notices stand below it.
    byId('ui')!.style.setProperty('--tip', `${h}px`);
    return;
  }
  // Not even the smallest card has room: the ring alone tells which control is meant.
  card.dataset.side = 'none';
}

/** Columns between two looks for him, and the share of the height at which his body is. */
const LOOK = 12;
const BODY = 0.65;

function robotIn(left: number, right: number): number | null {
  for (let x = left; x <= right; x += LOOK) if (QM.Render?.pick(x, BODY * innerHeight)?.kind === 'robot') return x;
  return null;
}

function place(): void {
  if (!tour) return;
  const target = tour.steps[tour.at].target();
  const there = seen(target);
  tour.ring.hidden = !there;
  if (!there) return;
  const [width, height] = [innerWidth, innerHeight];
  const box = target.getBoundingClientRect();
  const ring = ringAround(box, width, height);
  tour.place = drawRing(tour, ring);
  const big = tour.strip ? rail()?.getBoundingClientRect() : undefined;
  const status = tour.strip ? 0 : byId('tAct')!.getBoundingClientRect().bottom;
  const around = { target: box, ring, rail: big?.width ? big : null, robotIn, status };
  drawCard(tour.card, { width, height, strip: tour.strip, ...around });
}

function fill(): void {
  if (!tour) return;
  const { steps, at, head, text, next, watch } = tour;
  head.textContent = `🧭 ${t('m1.tourHead', { n: at + 1, m: steps.length })}`;
  text.textContent = t(steps[at].text);
  tour.card.querySelector('.m1t-skip')!.textContent = t('m1.skip');
  next.textContent = at === steps.length - 1 ? t('m1.done') : `${t('m1.next')} ›`;
  restart(text, 'fresh');
  tour.shown = 0;
  tour.lang = QM.lang;
  watch.disconnect();
  for (const node of [steps[at].target(), byId('ui'), byId('stripCtl')]) if (node) watch.observe(node);
  place();
}

function goOn(): void {
  if (!tour) return;
  if (tour.at === tour.steps.length - 1) tourEnd();
  else {
    tour.at++;
    fill();
  }
}

/** Unless it ends quietly, the player has been shown round: nothing that is there by now counts as new. */
export function tourEnd(quiet = false): void {
  document.body.classList.remove('m1tour');
  if (!tour) return;
  tour.watch.disconnect();
  tour.ring.remove();
  tour.card.remove();
  tour = null;
  if (quiet) return;
  markTour();
  game().save();
}

function build(strip: boolean, steps: Tour['steps']): Tour {
  const ring = el('div', 'm1ring', null, { id: 'm1Ring', 'aria-hidden': 'true' });
  const card = el('div', 'm1tip', null, {
    id: 'm1Tip',
    role: 'dialog',
    'aria-live': 'polite',
    'aria-labelledby': 'm1TipH',
  });
  const [head, text, bar] = [el('b', 'm1tip-h', null, { id: 'm1TipH' }), el('p'), el('i', 'm1tip-bar')];
  const row = el('div', 'm1tip-row');
  const button = (cls: string, action: () => void) =>
    btn('', cls, () => {
      sfx('ui');
      action();
    });
  const next = button('m1t-next small primary', goOn);
  row.append(
    button('m1t-skip small ghost', () => tourEnd()),
    next,
  );
  card.append(head, text, row, bar);
  for (const type of ['click', 'pointerdown']) card.addEventListener(type, (event) => event.stopPropagation());
  // The window's own bar lies over the interface.
  document.body.append(ring);
  byId('ui')!.append(card);
  const parts = { ring, card, head, text, next, bar, watch: new ResizeObserver(place), held: new Hold(card) };
  return { strip, steps, at: 0, shown: 0, waited: 0, lang: '', place: [-1, 0, 0, 0, 0], ...parts };
}

export function startTour(): boolean {
  tourEnd(true);
  // The style sheet now shows every control as the tour will.
  document.body.classList.add('m1tour');
  const steps = stepsFor(mini);
  if (!steps.length) {
    document.body.classList.remove('m1tour');
    return false;
  }
  tour = build(mini, steps);
  fill();
  return true;
}

function waitForCalm(dt: number): void {
  if (givenUp || !game().state!.tut.done || tourDone() || !wanted()) return;
  if (!mayCome('tour') || steadyNow() - lastInput > THERE) {
    calmFor = 0;
    return;
  }
  calmFor += dt;
  if (calmFor < tourDelay) return;
  calmFor = 0;
  if (menuSeen(mini)) startTour();
}

function hold(on: boolean): void {
  if (!tour) return;
  tour.ring.classList.toggle('hold', on);
  tour.card.classList.toggle('hold', on);
  tour.card.inert = on;
}

export function tourTick(dt: number): void {
  if (!tour) {
    waitForCalm(dt);
    return;
  }
  if (tour.strip !== mini) {
    tourEnd(true);
    return;
  }
  if (!(tour.waited ? mayCome('tourAgain') : mayStay('tour'))) {
    if (!tour.waited) hold(true);
    tour.waited += dt;
    if (tour.waited <= PATIENCE) return;
    givenUp = true;
    tourEnd(true);
    return;
  }
  if (tour.waited) {
    tour.waited = 0;
    hold(false);
    place();
  }
  if (tour.lang !== QM.lang) fill();
  // Whoever rests the pointer on a card may read it as long as they like.
  if (!tour.card.matches(':hover') && !tour.held.focused) tour.shown += dt;
  tour.bar.style.scale = `${Math.max(0, 1 - tour.shown / tourStep)} 1`;
  if (tour.shown >= tourStep) goOn();
}
