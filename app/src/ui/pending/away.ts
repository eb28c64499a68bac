// The card of a return: gift and greeting, how long the player was away, the one big event, and the rest in a few lines.
import type { AwayCard } from '../../core/records/state';
import { btn, el } from '../kit/dom';
import { comma, game, quote, t } from '../kit/game';
import { resIcon, townIcon } from '../kit/icons';
import { portrait } from '../kit/portrait';
import { step } from '../kit/steps';
import { closeSheet, openPanel } from '../sheet/sheet';
import { type Away, awayAgg, awayHero, type Hero } from './away-sum';
import type { CardDrawing } from './drawing';
import { small } from './parts';
import { welcome } from './welcome';

const MOST_LINES = 6;
const PORTRAIT = 96;

export function durText(ms: number): string {
  const m = Math.round(ms / 60000);
  return m >= 60 ? t('ui.hm', { h: Math.floor(m / 60), m: m % 60 }) : t('ui.min', { m });
}

type Line = [icon: string, label: string, value: string];

/** Earned and spent, so that both purse and journal are right; older cards only know what was earned. */
export function coinLine({ coins, tips }: Pick<Away, 'coins' | 'tips'>, c0?: number, c1?: number): Line | null {
  if (c0 == null || c1 == null) {
    const more = tips ? ` (${t('away.g.tips', { n: tips })})` : '';
    return coins ? ['🪙', t('away.g.coins'), `+${coins}${more}`] : null;
  }
  const delta = c1 - c0;
  const spent = Math.max(0, coins - delta);
  const earned = coins + Math.max(0, delta - coins);
  return earned || spent ? ['🪙', t('away.g.net'), t('away.g.netV', { a: earned, b: spent })] : null;
}

function nightLine({ nights }: Away): Line {
  const ranks = nights.map(({ rank }) => rank || '🌙').reverse();
  const n = nights.reduce((all, { yokai }) => all + (yokai?.length ?? 0), 0);
  const times = nights.length > 1 ? ` ×${nights.length}` : '';
  return ['🌙', `${t('away.g.night')}${times}`, t('away.g.nightV', { rank: ranks.join(comma()), n })];
}

export function awayLines(sum: Away, hero: Hero, c0?: number, c1?: number): Line[] {
  const lines: Line[] = [];
  const coins = coinLine(sum, c0, c1);
  if (coins) lines.push(coins);
  if (sum.trips)
    lines.push([
      '🚂',
      t('away.g.trips'),
      `${sum.trips} · ${[...sum.towns].map(townIcon).join('')}`.replace(/ · $/, ''),
    ]);
  // What stands on top isn't told again.
  const buys = sum.buys.filter((one) => one !== hero.item);
  if (buys.length) lines.push(['🛍️', t('away.g.buy'), buys.map(({ name }) => name).join(comma())]);
  if (sum.met.size) lines.push(['🧳', t('away.g.met'), [...sum.met].join(comma())]);
  if (sum.nights.length) lines.push(nightLine(sum));
  const got = [...sum.got].filter(([, n]) => n).map(([id, n]) => `${resIcon(id)}${n}`);
  if (got.length) lines.push(['🌾', t('away.g.gather'), got.join(' ')]);
  if (sum.photos) lines.push(['📸', t('ui.tabPhotos'), String(sum.photos)]);
  if (sum.awards.length > (hero.icon === sum.awards[0]?.icon ? 1 : 0))
    lines.push(['🏆', t('ui.tabAch'), sum.awards.map(({ icon }) => icon).join(' ')]);
  if (sum.breaks && hero.kind !== 'break') lines.push(['⚠️', t('away.g.break'), String(sum.breaks)]);
  return lines.slice(0, MOST_LINES);
}

function heroBlock({ face, icon, title, sub, cls }: Hero): HTMLElement {
  const box = el('div', `away-hero ${cls}`);
  const words = el('div', 'away-words');
  words.append(el('b', null, title));
  if (sub) words.append(el('span', null, sub));
  box.append(face ? portrait(face, PORTRAIT) : el('span', 'away-ic', icon, { 'aria-hidden': 'true' }), words);
  return box;
}

function group(lines: Line[]): HTMLElement {
  const rows = el('ul', 'away-group');
  for (const [icon, label, value] of lines) {
    const row = el('li', null, null, { title: label });
    row.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), el('span', 'lb', label), el('b', null, value));
    rows.append(row);
  }
  return rows;
}

function awayBlock(body: HTMLElement, card: AwayCard): void {
  const { state } = game();
  const { day, journal, robot } = state!;
  const { ms, gm, d0 = day, d1 = day, mood = robot.mood } = card;
  const sum = awayAgg(journal.filter(({ id }) => id > card.j0 && id <= card.j1));
  // The journal keeps the last days only.
  sum.trips = Math.max(sum.trips, card.trips ?? 0);
  sum.photos = Math.max(sum.photos, card.photos ?? 0);
  if (card.gift || card.greet) step('welcome', welcome, body, card);
  const time = t('away.time', { real: durText(ms), game: durText(gm * 60000) });
  body.append(small(d1 > d0 ? `${time} · ${t('away.days', { a: d0, b: d1 })}` : time));
  const hero = awayHero(sum);
  body.append(heroBlock(hero));
  if (!card.greet) {
    const said = t(`away.say.${mood > 0.3 ? 'good' : mood < -0.3 ? 'bad' : 'ok'}`);
    body.append(el('p', 'mid story', `🤖 ${quote(said)}`));
  }
  const lines = awayLines(sum, hero, card.c0, card.c1);
  if (lines.length) body.append(group(lines));
  body.append(btn(`📜 ${t('away.all')}`, 'soft wide', openJournal));
}

function openJournal(): void {
  closeSheet(true, true);
  openPanel('journal');
}

export const awayCard: CardDrawing<'away'> = (body, card, title) => {
  title.textContent = t('away.title');
  awayBlock(body, card);
  return 'ui.ok';
};
