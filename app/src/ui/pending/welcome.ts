// How the robot welcomes the player back, at the top of the card of a return: what he brought, and what he says.
import type { AwayCard, ReturnGift } from '../../core/records/state';
import { V11 } from '../../data/album';
import { own } from '../../data/lookup';
import { el, typed, write } from '../kit/dom';
import { game, quote, sentences, t } from '../kit/game';
import { postcardPicture } from '../panels/album/keepsakes/pictures';
import { albumPicture } from '../photos/album-picture';

/**
 * Shared by the photo and its empty frame, so the card keeps its layout whichever is shown.
 */
const SIZE = { width: 160, height: 120 };

const souvenirIcon = (id: string | number) => own(V11.SOUV_ICON, id) ?? '🎁';

/**
 * Whatever is neither a postcard nor a photo is drawn as a souvenir. `gifted` sorts the kinds the
 * same way, so a new kind needs a branch in both.
 */
function picture({ k, id }: ReturnGift): HTMLElement {
  if (k === 'postcard') return postcardPicture(String(id), true, 'v11-pc');
  // A photo that has left the album leaves its empty frame.
  if (k === 'photo') return albumPicture(id, { ...SIZE, cls: 'v11-pc' }) ?? el('canvas', 'v11-pc', null, SIZE);
  // Hidden from screen readers because `gifted` names the souvenir in words beside it.
  return el('span', 'v11-souv', souvenirIcon(id), { 'aria-hidden': 'true' });
}

function gifted({ k, id }: ReturnGift): string {
  if (k === 'postcard') return t('ui11.gift.postcard', { town: t(`town.${id}`) });
  return k === 'photo' ? t('ui11.gift.photo') : t('ui11.gift.souv', { item: t(`souv.${id}`) });
}

/**
 * Gift and greeting are independent: either may be missing. Without a gift the robot's name takes
 * the headline, and without both it is all that the box shows.
 */
export function welcome(body: HTMLElement, { gift, greet }: AwayCard): void {
  const { greetText, robotName, state } = game();
  const box = el('div', 'v11-gift');
  const words = el('div', 'v11-gt');
  const name = el('b');
  words.append(name);
  if (gift) {
    box.append(picture(gift));
    words.append(el('p', 'v11-gs', gifted(gift)));
    write(name, 'ui11.gift.t');
  } else name.append(typed(robotName()));
  if (greet) {
    words.append(el('p', 'v11-say', quote(greetText(greet))));
    // Each part is a list of one or none, so a missing one adds nothing to the sentences. The
    // phrase needs both the greeting's wish to recall it and a saved phrase.
    const time = greet.tod ? [t(`greet.tod.${greet.tod}`)] : [];
    const recalls = greet.phrase && state?.phrase ? [t('greet.phrase', { phrase: state.phrase })] : [];
    const rest = sentences(...time, ...recalls);
    if (rest) words.append(el('p', 'v11-tod', rest));
  }
  box.append(words);
  body.append(box);
}
