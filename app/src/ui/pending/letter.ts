// The robot's letter on the evening of day one hundred. Closing it begins the second chapter: until then it waits for its reader.
import { el, typed, write } from '../kit/dom';
import { game, t } from '../kit/game';
import { mini } from '../kit/state';
import { albumPicture } from '../photos/album-picture';
import type { CardDrawing } from './drawing';
import { story } from './parts';

export const letterCard: CardDrawing<'letter100'> = (body, _card, title) => {
  write(title, 'ui11.letter.t');
  const letter = game().letter100();
  if (!letter) return false;
  const { name, met, friends, residents, trips, nights, yokai, fav, favN, phrase, photo } = letter;
  const paper = el('article', 'v11-letter');
  paper.append(
    story('ui11.l.0'),
    story('ui11.l.met', { n: met, f: friends, r: residents }),
    story('ui11.l.trips', { trips, nights, y: yokai }),
  );
  if (fav) paper.append(story('ui11.l.fav', { town: t(`town.${fav}`), n: favN || 1 }));
  if (phrase) {
    const remembered = story('ui11.l.phrase', null, { phrase });
    remembered.classList.add('quote');
    paper.append(remembered);
  }
  const picture = albumPicture(photo, { width: 240, height: 180, cls: 'v11-photo' });
  if (picture) {
    paper.append(el('p', 'muted small', t('ui11.l.photo')));
    // The strip has room beside the words, not below them.
    if (mini) paper.prepend(picture);
    else paper.append(picture);
  }
  const signature = el('p', 'v11-sign', '— ');
  signature.append(typed(name), ' 🤖');
  paper.append(story('ui11.l.end'), signature);
  body.append(paper);
  return 'ui11.letter.btn';
};
