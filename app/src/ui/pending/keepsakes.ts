// Cards that tell something once: the opening letter, news of an older save, the ticket, a memory, a garden pattern, the note
// for tomorrow.
import { el } from '../kit/dom';
import { game, t } from '../kit/game';
import { PAT_ICON } from '../kit/icons';
import { cardBlock } from '../share/cards';
import { rerender } from '../sheet/sheet';
import type { CardDrawing } from './drawing';
import { face, heading, hero, quoted, small, story } from './parts';

export const introCard: CardDrawing<'intro'> = (body, _card, title) => {
  title.textContent = t('intro.title');
  body.append(hero('🚉'), story('intro.0'), story('intro.1'), story('intro.3'));
  return 'intro.btn';
};

export const migratedCard: CardDrawing<'migrated'> = (body, _card, title) => {
  title.textContent = t('mig.title');
  body.append(hero('🚂'), story('mig.0'), story('mig.1'), story('mig.2'));
  return 'ui.ok';
};

export const citiesCard: CardDrawing<'mig05'> = (body, { big }, title) => {
  title.textContent = t('mig05.title');
  body.append(hero('🗾'), story('mig05.card'), story(big ? 'mig05.big' : 'mig05.ticket'), small(t('mig05.2')));
  return 'ui.ok';
};

export const ticketCard: CardDrawing<'invite'> = (body, _card, title) => {
  title.textContent = t('inv.title');
  body.append(face('p_tokyo_0'), quoted('inv.0'), story('inv.1'));
  return 'inv.btn';
};

export const memoryCard: CardDrawing<'memory'> = (body, { id }, title) => {
  title.textContent = t('mem.title');
  body.append(hero('🔮'), heading(t(`mem.${id}.title`)), quoted(`mem.${id}.text`));
  return 'ui.ok';
};

export const gardenCard: CardDrawing<'garden'> = (body, { kind }, title) => {
  title.textContent = t('garden.title');
  const sign = hero(PAT_ICON.get(kind) ?? '');
  body.append(sign, heading(t(`garden.pat.${kind}`)), story(`garden.pred.${kind}`), small(t(`garden.eff.${kind}`)));
  return 'ui.ok';
};

/** Notes whose picture to share has been unfolded. It is painted only then. */
const unfolded = new WeakSet<object>();

/** The robot's note for tomorrow, on paper. */
function noteBlock(body: HTMLElement, card: object): void {
  const { cardData, noteData, state } = game();
  const data = { ...cardData(), ...noteData() };
  const paper = el('article', 'paper');
  const list = el('ul');
  list.append(...(data.lines ?? []).map((text) => el('li', null, text)));
  const signature = el('p', 'sign');
  signature.append('— ', el('bdi', null, data.name), ' 🤖');
  paper.append(el('h3', null, t('note.title')), list, signature, el('small', null, data.dateText));
  body.append(paper);
  const open = unfolded.has(card);
  const fold = el('details', 'fold', null, { id: 'noteShare', open });
  const turn = (event: Event) => {
    event.preventDefault();
    if (open) unfolded.delete(card);
    else unfolded.add(card);
    rerender();
  };
  fold.append(el('summary', null, `🖼️ ${t('ui12.share')}`, { on: turn }));
  if (open) cardBlock(fold, 'note', data, `quenmoor-note-day${state!.day}.png`);
  body.append(fold);
}

export const noteCard: CardDrawing<'note'> = (body, card, title) => {
  title.textContent = t('note.title');
  noteBlock(body, card);
  return 'ui.ok';
};
