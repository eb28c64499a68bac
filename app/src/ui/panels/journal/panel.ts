// The journal panel: the day at a glance, and below it what has happened, newest first.
import { CONFIG } from '../../../core/config';
import { goalBlock } from '../../kit/blocks';
import { btn, el, line, write } from '../../kit/dom';
import { curWx, game, labelled, percent, t, wxIcon, wxName } from '../../kit/game';
import { step } from '../../kit/steps';
import type { Panel } from '../../sheet/panel';
import { closeSheet } from '../../sheet/sheet';
import { collectionsButton } from '../collections/panel';
import { departures } from './departures';
import { entryRow, foldAll } from './entries';
import { journalTabs } from './tabs';

const MOST = 120;

function weather(body: HTMLElement): void {
  const { isNight, phase, season } = game();
  const now = curWx();
  const typhoon = now === 'typhoon';
  const text = `${wxIcon(now, isNight() ? 'night' : phase())} ${wxName(now)} · ${t(`season.${season()}`)}`;
  body.append(el('p', typhoon ? 'day-wx warn' : 'day-wx', text));
  if (!typhoon) return;
  const card = el('p', 'day-card', '🌀 ');
  card.append(write(el('span'), 'wx.typhoon.card'));
  body.append(card);
}

function chips(body: HTMLElement): void {
  const { today, train, act } = game().state!;
  // The day counts them when they get off; whoever is aboard is seen already.
  const aboard = act?.id === 'ride' ? (act.data.pax?.length ?? 0) : 0;
  const figures = [
    ['🪙', `+${today?.earned ?? 0}`, 'chip.earned'],
    ['🚂', today?.trips ?? 0, 'chip.trips'],
    ['🧳', (today?.pax ?? 0) + aboard, 'chip.pass'],
    ['🔧', percent(train.condition), 'chip.cond'],
    ['🧽', percent(train.clean), 'chip.clean'],
  ] as const;
  const list = el('dl', 'day-chips');
  for (const [icon, value, name] of figures) {
    const box = el('div');
    const term = el('dt', null, t(name));
    box.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), term, el('dd', null, value));
    list.append(box);
  }
  body.append(list);
}

function doing(): string {
  const { icon, label } = game().activity();
  return label ? `${icon}|${label}` : '';
}

function activityLine(body: HTMLElement): void {
  const { icon, label } = game().activity();
  if (!label) return;
  const row = el('p', null, `${icon} `);
  row.append(el('bdi', null, game().robotName()), labelled('', label));
  body.append(row);
}

function dayAtAGlance(body: HTMLElement): void {
  weather(body);
  step('departure board', departures, body);
  chips(body);
  activityLine(body);
  goalBlock(body);
  body.append(
    btn(`📝 ${t('ui.note')}`, 'wide', () => {
      game().pushPending({ type: 'note' });
      closeSheet(true);
    }),
  );
  step('letters', collectionsButton, body, 'letters');
}

function feed(body: HTMLElement): void {
  const journal = game().state!.journal.slice(0, MOST);
  if (!journal.length) {
    body.append(line('muted', 'ui.journalEmpty'));
    return;
  }
  let day: number | undefined;
  let list = body;
  for (const entry of journal) {
    if (entry.d !== day) {
      day = entry.d;
      list = el('ul', 'feed');
      body.append(el('h3', 'day', t('ui.day', { n: day, total: CONFIG.BAL.daysTotal })), list);
    }
    entryRow(list, entry);
  }
}

function rJournal(body: HTMLElement): void {
  let otherTab = false;
  step('journal tabs', () => {
    otherTab = journalTabs(body);
  });
  if (otherTab) return;
  if (game().state!.tut.done) dayAtAGlance(body);
  feed(body);
}

/** Departure board, letters, diary, week and stories are drawn by others, from these records. */
function othersLive(): string {
  const { v11, v12, v13, f22 } = game().state!;
  return JSON.stringify([v11, v12, v13, f22]);
}

function live(): string {
  const { state, hour, phase } = game();
  if (!state) return '';
  const { journal, today, train, coins, goal, tut } = state;
  const day = [today?.earned, today?.trips, today?.done.length, percent(train.condition), percent(train.clean)];
  const time = [Math.floor(hour()), phase(), curWx()];
  return [journal[0]?.id, journal.length, doing(), ...day, ...time, coins, goal?.id, tut.done, othersLive()].join('|');
}

export const journalPanel: Panel = { render: rJournal, live, close: foldAll };
