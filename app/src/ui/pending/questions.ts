// Cards that ask the player something: the robot's name, a phrase for him, help in the night.
import { el } from '../kit/dom';
import { game, t } from '../kit/game';
import { closeSheet } from '../sheet/sheet';
import type { CardDrawing } from './drawing';
import { answers, face, hero, mainButton, story, textField } from './parts';

const NAME = 16;
const PHRASE = 40;

/**
 * The field starts with the current name, so confirming untouched saves the same one again. Both
 * the field and the button get the same `confirm`.
 */
export const nameCard: CardDrawing<'name'> = (body, _card, title, foot) => {
  title.textContent = t('name.title');
  // `field` is declared further down, so `confirm` must not run before that line has been reached;
  // reading it earlier would throw.
  const confirm = () => {
    game().setRobotName(field.value);
    closeSheet();
  };
  const field = textField({
    id: 'nameInput',
    max: NAME,
    value: game().robotName(),
    placeholder: t('name.ph'),
    confirm,
  });
  body.append(face('robot'), story('name.text'), field);
  foot.append(mainButton(`🏷️ ${t('name.btn')}`, confirm, 'wide'));
  return undefined;
};

export const phraseCard: CardDrawing<'phrase'> = (body, _card, title, foot) => {
  title.textContent = t('phrase.title');
  // Stores without closing the sheet. The field's own way adds the closing in `confirm`, while
  // `answers` gets the bare `save`.
  const save = () => game().setPhrase(field.value);
  const confirm = () => {
    save();
    closeSheet();
  };
  const field = textField({ id: 'phraseInput', max: PHRASE, value: '', placeholder: t('phrase.ph'), confirm });
  const counter = el('p', 'count', `0/${PHRASE}`);
  // Counts the way `length` does, in UTF-16 units: "abc" gives 3/40, and one 💬 alone gives 2/40.
  field.addEventListener('input', () => {
    counter.textContent = `${field.value.length}/${PHRASE}`;
  });
  body.append(face('robot'), story('phrase.text'), field, counter);
  answers(foot, t('phrase.skip'), `💬 ${t('phrase.btn')}`, save);
  return undefined;
};

export const assistCard: CardDrawing<'assist'> = (body, _card, title, foot) => {
  title.textContent = t('assist.title');
  body.append(hero('🏮'), story('assist.text'));
  // Only the second answer carries an action; the first leaves the setting as it was.
  answers(foot, t('assist.no'), `🌸 ${t('assist.on')}`, () => game().setSetting('assist', true));
  return undefined;
};
