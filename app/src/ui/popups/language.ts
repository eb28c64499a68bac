// The language menu and its two buttons: in the full window's top row and in the strip's column.
import { QM } from '../../core/qm';
import { byId, el, label } from '../kit/dom';
import { game, t } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { onRelabel } from '../kit/relabel';
import { applyLang } from '../page/language';
import { closeMenu, openMenu } from './menu';

function choose(id: (typeof QM)['lang']): void {
  // Picking the language already in use changes nothing, so neither the game nor the page is
  // touched.
  if (id === QM.lang) return;
  game().setLang(id);
  applyLang();
}

function openLanguages(button: HTMLElement): void {
  // Languages without loaded texts are not offered.
  const offered = QM.LANGS.filter(({ id }) => QM.TEXTS[id]);
  openMenu(
    button,
    `🌐 ${t('ui.lang')}`,
    offered.map(({ id, label: name }) => ({
      label: `${id.toUpperCase()} · ${name}`,
      sel: id === QM.lang,
      on: () => choose(id),
    })),
  );
}

/**
 * The button is made without text. `relabel` finds it by the class `lang17` and fills it in.
 */
function languageButton(id: string, cls: string): HTMLButtonElement {
  const button = el('button', `${cls} lang17`, null, { id, type: 'button', 'aria-haspopup': 'menu' });
  button.ariaExpanded = 'false';
  button.addEventListener('click', (event) => {
    // Keeps the click that opens the menu from reaching handlers further up the page.
    event.stopPropagation();
    openLanguages(button);
  });
  return button;
}

function relabel(): void {
  // An open menu would still show its entries in the former language.
  closeMenu();
  for (const button of document.querySelectorAll<HTMLElement>('.lang17')) {
    // Shows the code in capitals, such as FR; while no language is set it shows EN.
    button.textContent = (QM.lang || 'en').toUpperCase();
    (button.id === 'btnLangS' ? quickLabel : label)(button, t('ui.lang'));
  }
}

export function addLanguageButtons(): void {
  // A second call would otherwise add both buttons again. The two neighbours used below must
  // already be on the page.
  if (byId('btnLang')) return;
  byId('btnSettings')!.before(languageButton('btnLang', 'pill'));
  byId('stripPanels')!.after(languageButton('btnLangS', 'mbtn'));
  relabel();
}

onRelabel(relabel);
