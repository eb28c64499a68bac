// The strip's form of a card that waits for the player: one line with a button, now and then with a text field. Some leave by
// themselves after a while; what a field held then is still there when the card comes back.
import { now, steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { PendingCard } from '../../core/records/state';
import type { TextKey } from '../../text/api';
import { byId, el, fieldKeys, inOrder, label, sfx, write } from '../kit/dom';
import { game, t } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { lastInput, mcard, setStripCard } from '../kit/state';
import { openPending } from '../sheet/sheet';
import { announce, Hold } from './hold';
import { take, toFront } from './queue';

interface Face {
  icon: string;
  text(node: HTMLElement): void;
  button(): string;
  field?: { max: number; key: TextKey; value(): string };
  /** Accepts itself when nobody minds it. */
  leaves?: boolean;
  /** Its button opens the whole card. */
  opens?: boolean;
}
const says = (key: TextKey) => (node: HTMLElement) => void write(node, key);

const FACES = new Map<string, Face>([
  [
    'name',
    {
      icon: '🤖',
      text: says('name.title'),
      button: () => `🏷️ ${t('name.btn')}`,
      field: { max: 16, key: 'name.ph', value: () => game().robotName() },
    },
  ],
  [
    'phrase',
    {
      icon: '💬',
      text: says('phrase.title'),
      button: () => `💬 ${t('phrase.btn')}`,
      field: { max: 40, key: 'phrase.ph', value: () => '' },
    },
  ],
  ['intro', { icon: '🚉', text: says('intro10.station'), button: () => t('intro.btn'), leaves: true }],
  ['invite', { icon: '🎫', text: says('inv.0'), button: () => t('inv.btn'), leaves: true }],
  ['robotSetup', { icon: '🔩', text: says('setup.text'), button: () => `🔩 ${t('setup.open')}`, opens: true }],
  ['mig06', { icon: '🏯', text: says('mig06.title'), button: () => t('ui.ok'), leaves: true }],
  [
    'note11',
    {
      icon: '📝',
      text(node) {
        const note = game().noteNext();
        const wants = note && game().noteWantLine(note);
        node.textContent = inOrder([t('ui11.note.t'), wants].filter(Boolean).join(': '));
      },
      button: () => `📝 ${t('ui11.note.btn')}`,
      leaves: true,
      opens: true,
    },
  ],
]);
export const hasStripCard = (card: PendingCard) => FACES.has(card.type);

/** The phrase is asked three times at most, with a pause between. */
const PHRASE_SEC = 45;
const PHRASE_TIMES = 3;
const PHRASE_PAUSE_MS = 8 * 60_000;
const EXTRA_SEC = 2;
const NEXT_MS = 1000;

const drafts = new WeakMap<PendingCard, string>();
let hold: Hold | null = null;
/** When a card that was answered by keyboard left: the next one goes on from there. */
let answeredAt = 0;
let leaveIn = 0;

const part = <E extends HTMLElement>(cls: string) => document.querySelector<E>(`#miniCard .${cls}`)!;
const field = () => part<HTMLInputElement>('mc-in');

function fill(card: PendingCard): void {
  const face = FACES.get(card.type)!;
  part('mc-ic').textContent = face.icon;
  face.text(part('mc-t'));
  part('mc-b').textContent = face.button();
  part('mc-o').hidden = card.type === 'robotSetup';
  label(part('mc-o'), t('strip.open'));
  byId('miniCard')!.title = part('mc-t').textContent!;
  const input = field();
  input.hidden = !face.field;
  if (!face.field) return;
  input.maxLength = face.field.max;
  input.size = Math.min(face.field.max, 22);
  input.placeholder = t(face.field.key);
  input.ariaLabel = t(face.field.key);
}

export function miniCardShow(card: PendingCard): void {
  if (mcard === card) return;
  miniCardHide();
  const face = FACES.get(card.type)!;
  setStripCard(card);
  fill(card);
  if (face.field) field().value = drafts.get(card) ?? face.field.value();
  hold?.reset();
  leaveIn = card.type === 'phrase' ? PHRASE_SEC : CONFIG.MESSAGES.cardSec + EXTRA_SEC;
  document.body.classList.add('mcard-on');
  byId('miniCard')!.classList.add('show');
  sfx('open');
  announce(part('mc-t').textContent);
  // The first question comes while the player is at it: they can type at once.
  if (card.type === 'name' && document.hasFocus() && document.activeElement === document.body) {
    field().focus({ preventScroll: true });
    // The name that he has is typed over; a half-typed one goes on.
    if (field().value === game().robotName()) field().select();
  } else if (steadyNow() - answeredAt < NEXT_MS && document.activeElement === document.body)
    byId('miniCard')!.focus({ preventScroll: true });
}

export function miniCardHide(): void {
  if (!mcard) return;
  if (FACES.get(mcard.type)?.field) drafts.set(mcard, field().value);
  const box = byId('miniCard')!;
  const active = document.activeElement;
  if (active instanceof HTMLElement && box.contains(active)) {
    if (active.matches(':focus-visible')) answeredAt = steadyNow();
    active.blur();
  }
  setStripCard(null);
  box.classList.remove('show');
  document.body.classList.remove('mcard-on');
}

/** The whole card, in the strip's side panel. */
function openWhole(): void {
  const card = mcard;
  if (!card) return;
  sfx('ui');
  miniCardHide();
  toFront(card);
  openPending();
}

function done(card: PendingCard): void {
  sfx('ui');
  miniCardHide();
  drafts.delete(card);
  take(card);
}

/** Accepts the card: by its button, by Enter, or by itself. */
function miniCardOk(byItself = false): void {
  const card = mcard;
  if (!card) return;
  if (FACES.get(card.type)?.opens && !byItself) {
    openWhole();
    return;
  }
  const text = field().value;
  if (card.type === 'name') game().setRobotName(text);
  else if (card.type === 'phrase' && text.trim()) game().setPhrase(text.trim());
  done(card);
}

/** Comes again after a pause, a few times. */
function stepBack(card: Extract<PendingCard, { type: 'phrase' }>): void {
  const times = (card.n ?? 0) + 1;
  miniCardHide();
  take(card);
  Object.assign(card, { n: times, at: now() + PHRASE_PAUSE_MS });
  if (times < PHRASE_TIMES) game().pushPending(card);
}

/** The player is at the question. A half-typed answer nobody goes on with doesn't hold up what waits behind it. */
function answering(): boolean {
  const busy = !!hold?.held || !!field().value;
  const others = (game().state?.pending.length ?? 0) > 1;
  return busy && (!others || steadyNow() - lastInput < PHRASE_SEC * 1000);
}

/** Ten times a second while the card shows. */
export function miniCardTick(card: PendingCard, seconds: number): void {
  const asks = card.type === 'phrase';
  if (!asks && !FACES.get(card.type)?.leaves) return;
  if (asks ? answering() : hold?.held) return;
  leaveIn -= seconds;
  if (leaveIn > 0) return;
  if (asks) stepBack(card);
  else miniCardOk(true);
}

export function bindStripCard(): void {
  const box = byId('miniCard')!;
  box.setAttribute('role', 'group');
  box.tabIndex = -1;
  const whole = el('button', 'mc-o', '⤢', { type: 'button' });
  const controls = el('span', 'mc-row');
  controls.append(field(), part('mc-b'), whole);
  box.append(controls);
  hold = new Hold(box);
  box.addEventListener('click', (event) => event.stopPropagation());
  part('mc-b').addEventListener('click', () => miniCardOk());
  whole.addEventListener('click', openWhole);
  fieldKeys(field(), () => miniCardOk());
}

onRelabel(() => {
  if (mcard) fill(mcard);
});
