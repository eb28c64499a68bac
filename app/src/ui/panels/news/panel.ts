// What's new: after an update once, and on request, what each version brought.
import { CONFIG } from '../../../core/config';
import { btn, el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { mayCome } from '../../kit/may-show';
import { sheet } from '../../kit/state';
import type { Panel } from '../../sheet/panel';
import { closeSheet, openPanel } from '../../sheet/sheet';
import './log';
import { changesSince, chItems, verCmp } from './versions';

/** Every version, not only the unseen ones. */
let wnAll = false;
/** Opened as news: closing it marks them as seen. */
let wnOpen = false;
let wnChecked = false;

export function openWhatsNew(all = false): void {
  wnAll = all;
  openPanel('whatsnew');
  // Refused while someone talks.
  wnOpen = sheet === 'whatsnew';
}

function rWhatsNew(body: HTMLElement, _title: HTMLElement, foot: HTMLElement): void {
  const seen = game().lastSeenVersion();
  const unseen = changesSince(wnAll ? '0' : seen);
  const news = unseen.length ? unseen : changesSince('0').slice(0, 1);
  if (!wnAll && unseen.length && seen) body.append(el('p', 'muted', t('ui10.since', { v: seen })));
  for (const entry of news) {
    const { v, date } = entry;
    const box = el('section', 'sec news', null, { 'data-v': v });
    const title = el('h3', null, t('ui10.whatsNewT', { v }));
    if (date) title.append(el('small', null, ` · ${date}`));
    const list = el('ul');
    list.append(...chItems(entry).map((item) => el('li', null, item)));
    box.append(title, list);
    body.append(box);
  }
  foot.append(btn(t('ui10.ok'), 'wide primary', () => closeSheet()));
}

/** Every frame until it has run once. */
export function whatsNewTick(): void {
  if (wnChecked || !game().state?.tut.done || !mayCome('news')) return;
  wnChecked = true;
  const { lastSeenVersion, seenVersion } = game();
  const seen = lastSeenVersion();
  if (verCmp(CONFIG.VERSION, seen) <= 0) return;
  if (changesSince(seen).length) openWhatsNew();
  else seenVersion(CONFIG.VERSION);
}

export const newsPanel: Panel = {
  title: () => `✨ ${t('ui10.whatsNew')}`,
  render: rWhatsNew,
  close() {
    if (!wnOpen) return;
    wnOpen = false;
    game().seenVersion(CONFIG.VERSION);
  },
};
