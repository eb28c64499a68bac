// How the strip fills its window: sizes, the classes that tell the style sheets how small it is, and what the interface covers of
// the scene. Where the wide scene can't be drawn, crop.ts shows a part of the portrait one.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Box } from '../../render/page/shared';
import { changed, forget } from '../kit/changes';
import { desk } from '../kit/desk';
import { byId } from '../kit/dom';
import { ftOn, mcard, mini, setScale, sheet, wideOn } from '../kit/state';
import { cropLayout } from './crop';

const { STRIP } = CONFIG;
/** Page pixels at the top that glance and messages cover; the window bar's buttons are no higher. */
const MINI_INSET = 30;
const GAP = 4;
const MIDDLE_HEIGHT = 260;

export const stripSize = (w: number, h: number) => {
  const small = h <= STRIP.smallH || w <= STRIP.smallW;
  return { small, mid: !small && h <= MIDDLE_HEIGHT, low: h < STRIP.minH };
};

export const sidePanelWidth = (w: number) =>
  Math.round(Math.max(STRIP.panelW[0], Math.min(STRIP.panelW[1], w * STRIP.panelWk)));

/** The camera keeps the robot beside an open panel. */
export function reservePanel(): void {
  if (QM.Render) QM.Render.widePanel = mini && sheet ? sidePanelWidth(innerWidth) : 0;
}

let small = false;
export const isSmall = () => mini && small;
/** The last size that the wide renderer got. */
let drawnSize = '';
export function redrawStrip(): void {
  drawnSize = '';
}

/** On a small strip the messages share the top row with the glance. */
function placeMessages(): void {
  const box = byId('toasts')!;
  if (small) byId('miniBar')!.append(box);
  else byId('ui')!.insertBefore(box, byId('arrowL'));
}
export function messagesHome(): void {
  small = false;
  placeMessages();
}

function applySize(w: number, h: number): void {
  const size = stripSize(w, h);
  const { classList } = document.body;
  classList.toggle('strip-small', size.small);
  classList.toggle('strip-mid', size.mid);
  classList.toggle('strip-low', size.low);
  if (small !== size.small) {
    small = size.small;
    placeMessages();
  }
  forget('stripHint', 'stripTop', 'stripCards');
}

/** The message that speech bubbles keep clear of. */
let message: Element | null = null;

/** Where something that stands at the top of the strip ends; in a narrow one the top row has a second line. */
function endOf(id: string): number {
  const box = byId(id)!;
  const from = byId('ui')!.getBoundingClientRect().top;
  const { top, bottom, height } = box.getBoundingClientRect();
  return height && top - from < MINI_INSET + GAP ? bottom - from + GAP : 0;
}

/** What else stands over the scene: the radio's line, the side card, what is told the first time, the tour's card and the open menu. */
const CARDS = ['radioMini', 'sideCard', 'ftBack', 'm1Tip', 'm1Grid'];
/**
 * The focus timer, whose words change every second, says itself when it has another place. It comes first: speech bubbles move below the first
 * that they meet, and the radio's line beside it is lower. Whoever reads a panel points at the strip: then the window’s buttons show beside it.
 * Messages may stand below another card.
 */
const cards = () => ['fcMini', ...CARDS, ...(sheet ? ['deskBar'] : []), ...(endOf('toasts') ? [] : ['toasts'])];

function cardBoxes(): Box[] {
  const ui = byId('ui')!.getBoundingClientRect();
  return cards()
    .flatMap((id) => byId(id)?.getBoundingClientRect() ?? [])
    .filter(({ width, height }) => width && height)
    .map(({ left, top, width, height }) => [
      left - ui.left - GAP,
      top - ui.top - GAP,
      width + 2 * GAP,
      height + 2 * GAP,
    ]);
}

/** With the button that a pointer over the strip adds. */
const PLAY_BUTTON = 24;
/** How far something at the left edge reaches. */
function reachOf(id: string, more = GAP): number {
  const { width, right } = byId(id)!.getBoundingClientRect();
  return width && right - byId('ui')!.getBoundingClientRect().left + more;
}
function measureCorner(): void {
  const told = Math.max(reachOf('glanceMini'), reachOf('miniHint'));
  // A message stands in the middle, or beside a long top row.
  byId('ui')!.style.setProperty('--told', `${Math.ceil(told)}px`);
  QM.Render!.wideCorner = Math.max(reachOf('radioMini', PLAY_BUTTON), told);
}

/** Speech bubbles keep clear of the top row, of a card or a long message that stands there, and of the cards below. */
export function reserveRoom(): void {
  if (!wideOn || !QM.Render) return;
  const shown = byId('toasts')!.lastElementChild;
  const same = shown === message;
  const side = byId('sideCard')!.classList.contains('show');
  const radio = byId('radioMini')!;
  const low = ftOn || side ? CARDS.map((id) => byId(id)?.textContent) : radio.textContent;
  const menu = `${byId('m1Tip')?.textContent}|${!!byId('m1Grid')}`;
  if (changed('stripCards', `${ftOn}|${side}|${!!sheet}|${radio.className}|${low}|${menu}`)) {
    QM.Render.wideCards = cardBoxes();
    measureCorner();
  }
  // The status line comes back a moment after the last message has gone.
  const told = document.body.classList.contains('msg-on');
  if (!changed('stripTop', `${mcard?.type}|${told}|${QM.lang}|${byId('miniBar')!.textContent}`) && same) return;
  message = shown;
  measureCorner();
  QM.Render.wideMessage = Math.max(endOf('miniCard'), endOf('toasts'));
  QM.Render.wideTop = Math.max(MINI_INSET, QM.Render.wideMessage, endOf('miniHint'));
}

export function layoutMini(vw: number, vh: number): void {
  const { classList } = document.body;
  classList.toggle('mini-browser', !desk());
  QM.Render?.tallBox(0, 0);
  if (!wideOn) {
    cropLayout(vw, vh);
    return;
  }
  const w = Math.floor(vw);
  const h = Math.floor(desk() ? vh : Math.min(vh, STRIP.h));
  const app = byId('app')!;
  app.style.width = `${w}px`;
  app.style.height = `${h}px`;
  const scale = Math.max(1, h / STRIP.minH);
  setScale(scale);
  app.style.setProperty('--u', String(scale));
  app.style.setProperty('--sh', `${h}px`);
  app.style.setProperty('--spw', `${sidePanelWidth(w)}px`);
  app.classList.remove('letterbox');
  Object.assign(byId('game')!.style, { left: '0', top: '0', width: `${w}px`, height: `${h}px` });
  const size = `${w}x${h}x${globalThis.devicePixelRatio}`;
  if (QM.Render) {
    QM.Render.band = null;
    if (size !== drawnSize)
      try {
        QM.Render.resize(w, h);
      } catch (error) {
        console.warn('[render] resize', error);
      }
  }
  drawnSize = size;
  applySize(w, h);
}

/** The window's own resize event can come before its final size. */
export function observeStrip(): void {
  const app = byId('app')!;
  let waiting = 0;
  new ResizeObserver(() => {
    if (!mini || waiting) return;
    waiting = requestAnimationFrame(() => {
      waiting = 0;
      if (mini) layoutMini(innerWidth, innerHeight);
    });
  }).observe(app);
}
