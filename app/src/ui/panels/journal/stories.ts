// The people whom the robot meets again and again, story by story, and what the line has opened.
import type { ArcInfo } from '../../../game/story-arcs/arcs';
import { el, line, write } from '../../kit/dom';
import { game, sentences, t } from '../../kit/game';
import { titled } from '../station/parts';

/** Episodes that are told again. */
const RECENT = 3;

function lineState(body: HTMLElement): void {
  const world = game().v13();
  if (!world) return;
  const { vil, radio, radioAll, livery, festNow } = world;
  const told = [
    t('ui13.vil', { n: vil.filter(({ open }) => open).length, all: vil.length }),
    t('ui13.radio', { n: radio.length, all: Math.max(radio.length, radioAll.length) }),
    t('ui13.livery', { l: livery ? t(`v13.liv.${livery}`) : t('ui13.liveryNone') }),
  ];
  body.append(el('p', 'muted small', told.join(' · ')));
  if (festNow) body.append(el('p', 'small', `🎐 ${t('ui13.festNow', { fest: t(`v13.fest.${festNow}`) })}`));
}

function episode({ id, picks }: ArcInfo, index: number): HTMLElement {
  const text = el('p', 'v13-ep', sentences(t(`v13.arc.${id}.${index}`), ''));
  text.append(write(el('span'), `v13.arc.${id}.${index}.${picks[index] ?? 0}`));
  return text;
}

function ending(id: string): HTMLElement {
  const text = el('p', 'v13-end', '🎁 ');
  text.append(write(el('span'), `v13.arc.${id}.end`));
  return text;
}

function whereNext({ at, next }: ArcInfo): string {
  const place = at === 'station' || at === 'ride' ? t(`ui13.at.${at}`) : at ? t(`town.${at}`) : '';
  const waits = t('ui13.arcWait', { at: place });
  if (next <= game().state!.day) return waits;
  return `${waits} · ${t('ui13.arcSoon', { when: t('ui.dayShort', { n: next }) })}`;
}

function whenItBegins({ start }: ArcInfo): string {
  return start.town ? t('ui13.start.town', { town: t(`town.${start.town}`) }) : t('ui13.start.day', { n: start.day });
}

function arcBox(arc: ArcInfo): HTMLElement {
  const { id, icon, st, ep, n } = arc;
  const begun = st !== 'off';
  const box = el('article', `v13-arc ${st}`);
  const top = el('div', 'v12-head');
  const dots = el('span', 'v13-dots', '●'.repeat(ep) + '○'.repeat(n - ep), { role: 'img', 'aria-label': `${ep}/${n}` });
  top.append(el('b', null, `${begun ? icon : '❔'} ${begun ? t(`v13.arc.${id}.t`) : '…'}`), dots);
  box.append(top);
  if (!begun) box.append(el('p', 'muted small', whenItBegins(arc)));
  else for (let i = Math.max(0, ep - RECENT); i < ep; i++) box.append(episode(arc, i));
  if (st === 'done') box.append(ending(id));
  if (st === 'on') box.append(el('p', 'muted small', whereNext(arc)));
  return box;
}

export function storiesTab(body: HTMLElement): void {
  const { arcs13, v13 } = game();
  lineState(body);
  const arcs = arcs13();
  if (arcs.every(({ st }) => st === 'off')) body.append(line('muted', 'ui13.storiesEmpty'));
  body.append(...arcs.map(arcBox));
  const gifts = v13()?.gifts ?? [];
  if (!gifts.length) return;
  titled(body, `🎁 ${t('ui13.gifts')}`).append(el('p', 'small', gifts.map((id) => t(`v13.gift.${id}`)).join(' · ')));
}
