// The focus panel: quick starts and the player's own times while nothing runs, else the running focus; below it the pass, the minutes and
// the signals.
import { CONFIG } from '../../core/config';
import type { FocusChoices } from '../../core/records/focus';
import type { AddedPanel } from '../api';
import { btn, byId, choose, el, fieldKeys, line, section, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { sheet } from '../kit/state';
import { checkBox } from '../panels/settings/controls';
import { rerender } from '../sheet/sheet';
import { sums } from './minutes';
import { focusRun, focusState, revision, store } from './record';
import { control, dropLive, runCard, updateLive } from './running';
import { PANEL, ring } from './signals';
import { stampPicture } from './stamp';
import { start } from './timer';

const { presets, workMin, workMax, brkMin, brkMax, cyclesMax, stamps } = CONFIG.FOCUS;
const ENDLESS = 0;

/** The record's revision that the panel shows. */
let shown = -1;

function presetButtons(): HTMLElement {
  const row = el('div', 'fc-pre');
  for (const [w, b] of presets) {
    const button = control('', 'primary', () => start(w, b, focusState().set.cycles));
    button.append(el('b', null, t('fc.pre', { w, b })), el('small', null, t('fc.min')));
    button.ariaLabel = t('fc.preS', { w, b });
    row.append(button);
  }
  return row;
}

interface Field {
  key: 'work' | 'brk';
  name: string;
  min: number;
  max: number;
  step: number;
}
const FIELDS = (): Field[] => [
  { key: 'work', name: t('fc.work'), min: workMin, max: workMax, step: 5 },
  { key: 'brk', name: t('fc.break'), min: brkMin, max: brkMax, step: 1 },
];

/** Takes what was typed, as far as it is a number; what was set before stands otherwise. */
function take({ key, min, max }: Field): void {
  const input = byId<HTMLInputElement>(`fcIn-${key}`);
  if (!input) return;
  const { set } = focusState();
  const wanted = Math.round(input.valueAsNumber);
  if (Number.isFinite(wanted)) set[key] = Math.max(min, Math.min(max, wanted));
  input.value = String(set[key]);
}

function numberField(field: Field): HTMLElement {
  const { key, name, min, max, step } = field;
  const box = el('label', 'fc-field', name);
  const input = el('input', null, null, { type: 'number', id: `fcIn-${key}`, inputmode: 'numeric', min, max, step });
  input.value = String(focusState().set[key]);
  input.defaultValue = input.value;
  input.addEventListener('change', () => take(field));
  input.addEventListener('click', (event) => event.stopPropagation());
  fieldKeys(input, () => take(field));
  box.append(input, el('small', null, t('fc.min')));
  return box;
}

function cycleChips(): HTMLElement {
  const row = el('div', 'fc-cyc', null, { role: 'group', 'aria-label': t('fc.cyc') });
  const counts = [...Array.from({ length: cyclesMax }, (_, i) => i + 1), ENDLESS];
  const chips = counts.map((n) => {
    const chip = btn(n ? String(n) : '∞', 'small', () => {
      focusState().set.cycles = n;
      sfx('ui');
      for (const [i, other] of chips.entries()) choose(other, counts[i] === n);
    });
    chip.ariaLabel = n ? `${t('fc.cyc')} ${n}` : t('fc.inf');
    if (!n) chip.title = t('fc.inf');
    return choose(chip, n === focusState().set.cycles);
  });
  row.append(el('span', null, t('fc.cyc'), { 'aria-hidden': 'true' }), ...chips);
  return row;
}

function beginning(body: HTMLElement): void {
  body.append(line('muted', 'fc.lead'), presetButtons());
  const own = section(body, 'fc-own', 'fc.custom');
  const fields = FIELDS();
  const row = el('div', 'fc-fields');
  row.append(...fields.map(numberField));
  const go = () => {
    for (const field of fields) take(field);
    const { work, brk, cycles } = focusState().set;
    start(work, brk, cycles);
  };
  own.append(row, cycleChips(), control(t('fc.start'), 'primary wide', go));
}

function pass(body: HTMLElement): void {
  const record = focusState();
  const box = section(body, 'fc-pass');
  const head = el('h3', 'fc-head', `🎫 ${t('fc.pass')}`);
  const count = t('fc.passN', { n: record.stamps });
  head.append(el('span', 'fc-cycle', count));
  const cells = Array.from({ length: stamps }, (_, i) => {
    const cell = el('span', 'fc-cell');
    if (i === stamps - 1) cell.append('🎁');
    else if (i < record.stamps) {
      cell.append(stampPicture());
      cell.style.rotate = `${((i * 37) % 13) - 6}deg`;
    }
    return cell;
  });
  const card = el('div', 'fc-cells', null, { role: 'img', 'aria-label': count });
  card.append(...cells);
  box.append(head, card, el('p', 'muted', t('fc.passD')));
  const { cards, gift } = record;
  const past = [
    cards && t('fc.passC', { n: cards }),
    gift && t('fc.lastGift', { item: `${gift.icon} ${t(gift.key)}` }),
  ].filter(Boolean);
  if (past.length) box.append(el('p', 'muted', past.join(' · ')));
}

function minutes(body: HTMLElement): void {
  const { today, week, total, sessions } = sums();
  const box = section(body, 'fc-stats', 'fc.stats');
  const list = el('dl', 'fc-sums');
  for (const [n, name] of [
    [today, t('fc.s.today')],
    [week, t('fc.s.week')],
    [total, t('fc.s.total')],
  ] as const) {
    const figure = el('div');
    figure.append(el('dd', null, n), el('dt', null, name));
    list.append(figure);
  }
  box.append(list, el('p', 'muted', t('fc.s.sess', { n: sessions })));
}

function signals(body: HTMLElement): void {
  const box = section(body, 'fc-set', 'fc.set');
  const setting = (key: keyof FocusChoices & ('sound' | 'notify')) =>
    checkBox(`fcSet-${key}`, `fc.set.${key}`, focusState().set[key], (on) => {
      focusState().set[key] = on;
      if (key === 'sound' && on) ring('bell');
      store();
    });
  box.append(setting('sound'), setting('notify'));
}

function render(body: HTMLElement): void {
  shown = revision;
  dropLive();
  const run = focusRun();
  if (run) runCard(body, run);
  else beginning(body);
  pass(body);
  minutes(body);
  signals(body);
}

/** Follows the running time; everything else only when it has changed. */
export function panelFrame(): void {
  if (sheet !== PANEL) return;
  if (shown !== revision) rerender();
  else updateLive();
}

export const focusPanel: AddedPanel = {
  icon: '⏱',
  title: 'fc.title',
  render,
  live: () => Object.values(sums()).join(),
};
