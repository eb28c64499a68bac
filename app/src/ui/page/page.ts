// The fixed elements of the page, by their ids. What fills them is each part's own matter; which of them the strip or the full
// window shows, the style sheets decide by the state classes on the body.
import { byId, el } from '../kit/dom';

/** A button of the frame: its sign and class. Its name comes with the language. */
const button = (id: string, sign = '', cls = '') => el('button', cls, sign, { id, type: 'button' });
const box = (id: string, cls = '', ...inside: (Node | string)[]) => {
  const node = el('div', cls, null, { id });
  node.append(...inside);
  return node;
};

/** Until there is something to say on it. */
function hidden<E extends HTMLElement>(node: E): E {
  node.hidden = true;
  return node;
}

/** Something to read, with more to say in its tooltip. */
const fact = (id: string, cls = '') => el('span', cls, null, { id, role: 'img', tabindex: 0 });

function topBar(): HTMLElement {
  const tip = button('btnTip', '', 'pill');
  tip.append(el('span', 'ic', '💡'), el('span', 'n'));
  const row = el('div', 'row');
  row.append(
    fact('tDay', 'pill'),
    fact('tPhase', 'pill'),
    fact('tWeather', 'pill'),
    tip,
    button('btnMini', '▭', 'pill'),
    button('btnSettings', '⚙️', 'pill'),
  );
  // The row as a whole opens the journal; its buttons are for keyboard and screen reader.
  const activity = box('tAct', 'row', box('glance', 'glance'), button('tActText'));
  return box('top', '', row, fact('tRes'), activity);
}

const NAV = [
  ['robot', '🤖'],
  ['train', '🚃'],
  ['map', '🗺️'],
  ['album', '📖'],
  ['journal', '📜'],
];

/** A button of the navigation bar: a sign over a short label. */
export function navButton(panel: string, icon: string): HTMLButtonElement {
  const node = el('button', 'nav-b', null, { id: `nav-${panel}`, type: 'button', 'data-panel': panel });
  node.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), el('span', 'lb'));
  return node;
}

function navigation(): HTMLElement {
  const nav = el('nav', null, null, { id: 'nav' });
  nav.append(...NAV.map(([panel, icon]) => navButton(panel, icon)));
  return nav;
}

function dialogue(): HTMLElement {
  const text = el('div', 'd-main');
  text.append(
    el('div', 'd-name'),
    el('p', 'd-text', null, { 'aria-hidden': 'true' }),
    el('div', 'd-row'),
    el('span', 'd-more', '▼', { 'aria-hidden': 'true' }),
  );
  const node = el('button', null, null, { id: 'dialog', type: 'button' });
  node.append(el('div', 'd-face'), text);
  return node;
}

function bottomSheet(): HTMLElement[] {
  const head = el('div', 'sheet-head');
  head.append(el('h2', null, null, { id: 'sheetTitle' }), button('sheetFull', '⤢'), button('sheetClose', '✕'));
  const sheet = el('section', 'sheet', null, {
    id: 'sheet',
    role: 'dialog',
    tabindex: '-1',
    'aria-labelledby': 'sheetTitle',
  });
  sheet.append(head, box('sheetBody'), box('sheetFoot'));
  return [box('sheetBack', '', sheet)];
}

/** The strip's own elements. */
function strip(): HTMLElement[] {
  const card = box(
    'miniCard',
    '',
    el('span', 'mc-ic'),
    el('span', 'mc-t'),
    el('input', 'mc-in', null, {
      type: 'text',
      maxlength: '16',
      autocomplete: 'off',
      spellcheck: 'false',
      hidden: true,
    }),
    el('button', 'mc-b', null, { type: 'button' }),
  );
  return [
    box('miniBar', '', box('glanceMini', 'glance'), hidden(button('miniHint'))),
    box('radioMini'),
    box(
      'stripCtl',
      '',
      button('btnFull', '⤢'),
      button('btnNew'),
      button('btnNight', '🏮'),
      box('stripPanels'),
      button('btnZoom', '🔍'),
      button('btnShot', '📷'),
    ),
    hidden(button('wxCard')),
    button('sideCard'),
    box('brakfenCard'),
    card,
  ];
}

function firstTimeCard(): HTMLElement {
  const card = el('section', 'ft-card', null, { role: 'dialog', 'aria-labelledby': 'ftTitle' });
  card.append(
    el('span', 'ft-ic', null, { 'aria-hidden': 'true' }),
    el('h2', 'ft-t', null, { id: 'ftTitle' }),
    el('p', 'ft-d'),
    el('button', 'btn primary ft-ok', null, { type: 'button' }),
  );
  return box('ftBack', '', card);
}

/** Fills the interface layer, from back to front. */
export function buildPage(): void {
  const layer = byId('ui');
  if (!layer || byId('top')) return;
  layer.append(
    box('fade'),
    topBar(),
    button('hint'),
    el('div', null, null, { id: 'toasts', role: 'status' }),
    button('arrowL', '‹', 'arrow'),
    button('arrowR', '›', 'arrow'),
    box('nightBanner', 'nbanner', el('b', 'nb-t'), el('span', 'nb-l'), el('span', 'nb-k')),
    box('actions'),
    dialogue(),
    ...strip(),
    ...bottomSheet(),
    navigation(),
    firstTimeCard(),
    box('cold', '', el('p', 'c-t'), el('p', 'c-s'), button('btnSkip')),
    el('div', 'aloud', null, { id: 'aloud', 'aria-live': 'polite' }),
  );
}
