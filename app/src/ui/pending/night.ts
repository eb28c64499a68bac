// The result of a night that the player played: rank, figures, guests, gains, and a picture to share.
import { QM } from '../../core/qm';
import type { NightCard } from '../../core/records/state';
import { btn, el, write } from '../kit/dom';
import { game, labelled, t } from '../kit/game';
import { resIcon } from '../kit/icons';
import { emoOf } from '../kit/portrait';
import { cardBlock } from '../share/cards';
import { share } from '../share/overlay';
import type { CardDrawing } from './drawing';
import { centred, small, story } from './parts';

/** A save may bring the result of an earlier version, which has fewer figures. */
type Result = Partial<NightCard['res']>;

const FIGURES = ['perfect', 'great', 'miss', 'combo'] as const;

function figures(result: Result): HTMLElement {
  const row = el('dl', 'figures');
  for (const id of FIGURES) {
    const value = result[id];
    if (value == null) continue;
    const box = el('div');
    // These words are the same in every language, as on the rhythm game's own screen.
    box.append(el('dd', null, value), el('dt', null, id[0].toUpperCase() + id.slice(1)));
    row.append(box);
  }
  return row;
}

function guests({ yokai = [], garden = [] }: Result, herb: number): string {
  const met = yokai.length ? labelled(t('night.met'), yokai.map(emoOf).join(' ')) : '';
  return [met, garden.length ? `🌳 ${t('night.garden', { n: garden.length, herb })}` : ''].filter(Boolean).join(' · ');
}

/** The yokai that came along to the robot's paper lantern. */
function friendBlock({ key, id, why }: NonNullable<NightCard['yk16']>): HTMLElement {
  const box = el('div', 'night-friend', null, { id: 'yk16Night' });
  const told = el('p', null, '🏮 ');
  told.append(write(el('span'), why === 'gold' ? 'y16.night.gold' : 'y16.night.run', { yokai: t(`yokai.${id}.name`) }));
  const button = btn(`📤 ${t('ui12.share')}`, 'small', () => share('yokai16', key));
  box.append(told, el('p', 'muted', t('y16.night.next')), button);
  return box;
}

function gains(gain: NightCard['gain']): HTMLElement {
  const row = el('p', 'gains');
  for (const [id, n] of Object.entries(gain ?? {})) if (n) row.append(el('span', 'chip-s', `${resIcon(id)} +${n}`));
  return row;
}

function shareCard(body: HTMLElement, card: NightCard, result: Result): void {
  const { score = 0, combo = 0, rank = '-', perfect = 0, great = 0, miss = 0, yokai = [] } = result;
  const data = { ...game().cardData(), score, combo, rank, perfect, great, miss, yokai, day: card.day };
  cardBlock(body, 'night', data, `quenmoor-night-${card.day}.png`);
}

export const nightCard: CardDrawing<'night'> = (body, card, title) => {
  const result: Result = card.res ?? {};
  title.textContent = t('night.title');
  body.append(el('div', 'rank', result.rank ?? '★'), figures(result));
  if (result.score != null) body.append(centred(labelled(t('night.score'), result.score.toLocaleString(QM.lang))));
  const came = guests(result, card.gain?.herb ?? 0);
  if (came) body.append(small(came));
  if (card.noisy) body.append(centred(`🩴 ${t('night.noisy', { n: Number(card.noisy) })}`));
  if (card.mult) body.append(el('p', 'mid good', t('night.mult', { x: card.mult })));
  if (card.text) body.append(story(card.text));
  if (card.yk16) body.append(friendBlock(card.yk16));
  shareCard(body, card, result);
  body.append(gains(card.gain));
  return 'ui.ok';
};
