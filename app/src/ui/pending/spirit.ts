// The card of a yokai that has come along to the lantern, or out of it to stay.
import type { PendingCard } from '../../core/records/state';
import { el, typed } from '../kit/dom';
import { t } from '../kit/game';
import { findSpirit, spiritPicture } from '../panels/spirits/panel';
import { shareButton } from '../share/button';
import type { CardDrawing } from './drawing';
import { heading, small, story } from './parts';

type SpiritCard = Extract<PendingCard, { type: 'yk16' }>;

/**
 * A friend's tale uses his own name and ignores `why`. Otherwise only 'ask' has its own text, and
 * any other reason reads as a catch.
 */
function tale({ kind, why }: SpiritCard, who: string, yokai: string): HTMLElement {
  if (kind === 'friend') return story('y16.card.friend', null, { who });
  return story(why === 'ask' ? 'y16.card.ask' : 'y16.card.catch', { yokai });
}

/**
 * `card.key` finds the one spirit, while `card.id` names its kind for texts and picture. That is
 * why the card can still be drawn when the spirit is no longer found.
 */
export const spiritCard: CardDrawing<'yk16'> = (body, card, title) => {
  title.textContent = t(card.kind === 'friend' ? 'y16.card.t' : 'y16.card.catchT');
  // It may have gone home meanwhile.
  const friend = findSpirit(card.key);
  const yokai = t(`yokai.${card.id}.name`);
  const name = heading('');
  // With a friend the heading reads "name · yokai"; without one it is the yokai's name alone.
  name.append(...(friend ? [typed(friend.name), ` · ${yokai}`] : [yokai]));
  const skill = t(`y16.skill.${card.id}`);
  const picture = el('div', 'hero');
  picture.append(spiritPicture(card.id, 'yk16-hero'));
  body.append(
    picture,
    name,
    tale(card, friend?.name ?? yokai, yokai),
    small(friend ? `${friend.icon} ${skill}` : skill),
  );
  // Sharing needs the spirit behind `card.key`, so the button is left out when it was not found.
  if (friend) body.append(shareButton(`📤 ${t('ui12.share')}`, 'wide soft', 'yokai16', card.key));
  return 'ui.ok';
};
