// A picture to share, large over everything else, with its buttons beside it. One at a time. While it is open the keyboard is its own:
// Escape closes it and nothing beneath.
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { btn, byId, composing, el, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { toast } from '../messages/toasts';
import { type CardRecords, renderKnows, type ShareKind, toRender } from './painter-data';
import { buttons, copy, log, png } from './pass-on';
import { plainShareCard } from './plain-share-card';

/** The renderer's card, else a plain one. */
function make<K extends ShareKind>(kind: K, card: CardRecords[K]): HTMLCanvasElement {
  if (renderKnows(kind)) {
    try {
      const picture = QM.Render!.card!(kind, toRender(kind, card));
      if (picture) return picture;
    } catch (error) {
      console.warn('[card12]', error);
    }
  }
  return plainShareCard(kind, card);
}

const TITLE: { [K in ShareKind]: (card: CardRecords[K]) => string } = {
  passport: () => `🪪 ${t('ui12.passportT')}`,
  week: ({ n }) => `🗓 ${t('v12.week.t', { n })}`,
  diary: ({ d }) => `📔 ${t('ui12.page', { d })}`,
  collection: ({ title }) => `🏅 ${title}`,
  rare: () => `✨ ${t('ui12.share')}`,
  day100: () => `🏮 ${t('ui12.share')}`,
  yokai16: () => `🏮 ${t('y16.card.t')}`,
};

let overlay: HTMLElement | null = null;
/** What had the focus before, and how to find its like if it has been drawn anew since. */
let before: { node: HTMLElement; same: string } | null = null;

function returnFocus(): void {
  const target = before?.node.isConnected
    ? before.node
    : before?.same && document.querySelector<HTMLElement>(before.same);
  before = null;
  (target || byId('sheet'))?.focus({ preventScroll: true });
}

function close(): void {
  if (!overlay) return;
  const focused = overlay.contains(document.activeElement) || document.activeElement === document.body;
  overlay.remove();
  overlay = null;
  document.body.classList.remove('share12-on');
  if (focused) returnFocus();
}

/** The focus goes round among the buttons. */
function nextButton(back: boolean): void {
  const all = [...overlay!.querySelectorAll('button')];
  const at = all.indexOf(document.activeElement as HTMLButtonElement);
  const next = at < 0 ? 0 : at + (back ? -1 : 1);
  all.at(next % all.length)?.focus();
}

// Heard before everybody else: this file loads before the interface binds its keys.
globalThis.addEventListener?.(
  'keydown',
  (event) => {
    if (!overlay) return;
    const { key, shiftKey } = event as KeyboardEvent;
    if (key === 'Escape' && !composing(event as KeyboardEvent)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      close();
    } else {
      event.stopPropagation();
      if (key !== 'Tab') return;
      event.preventDefault();
      nextButton(shiftKey);
    }
  },
  true,
);
onNewGame(close);

function build(title: string, canvas: HTMLCanvasElement, name: string, kind: string): HTMLElement {
  const layer = el('div', null, null, {
    id: 'share12',
    role: 'dialog',
    'aria-modal': 'true',
    'aria-labelledby': 'share12T',
  });
  const box = el('div', 'share12-box');
  const side = el('div', 'share12-side');
  canvas.classList.add('share12-card');
  canvas.role = 'img';
  canvas.ariaLabel = title;
  side.append(el('h3', null, title, { id: 'share12T' }));
  buttons(side, canvas, name, kind);
  side.append(
    btn(`✕ ${t('ui12.close')}`, 'soft', () => {
      sfx('close');
      close();
    }),
  );
  box.append(canvas, side);
  layer.append(box);
  layer.addEventListener('click', (event) => {
    event.stopPropagation();
    if (event.target === layer) close();
  });
  return layer;
}

/** Opens a picture; answers it, or nothing when the game has none of that kind yet. */
export function share<K extends ShareKind>(kind: K, arg?: string | number): HTMLCanvasElement | undefined {
  const card = game().card12(kind, arg) as CardRecords[K] | null;
  if (!card) {
    toast('…', '🗒');
    return undefined;
  }
  const active = document.activeElement;
  const held = overlay ? before : null;
  close();
  const canvas = make(kind, card);
  const title = TITLE[kind](card);
  before = held ?? (active instanceof HTMLElement ? { node: active, same: `[data-share="${kind}"]` } : null);
  overlay = build(title, canvas, `quenmoor-${kind}-day${game().state!.day}.png`, kind);
  (byId('ui') ?? document.body).append(overlay);
  document.body.classList.add('share12-on');
  overlay.querySelector('button')?.focus({ preventScroll: true });
  sfx('open');
  log.push({ kind, act: 'open', ok: true, render: renderKnows(kind) });
  return canvas;
}

/** Leads to the picture of a whole collection: stamps, lunch boxes or postcards. */
export function colButton(parent: HTMLElement, set: 'stamps' | 'ekiben' | 'cards'): void {
  const button = btn(`🏅 ${t('ui12.colShare')}`, 'wide soft', () => share('collection', set));
  button.dataset.share = 'collection';
  parent.append(button);
}

/** What `QM.UIStation.v12` offers of all this. */
export const shareCards = {
  kinds: ['passport', 'week', 'diary', 'collection', 'rare', 'day100'],
  log,
  share,
  close,
  buttons,
  png,
  copy,
  colButton,
  make,
  toRender,
  renderKnows,
} as const;
