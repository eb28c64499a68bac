// The panel of the station's spirits: yokai that get used to the robot in the paper lantern, and those that live at the station. The
// player may give them names, let a tame one out, and let any of them go home.
import type { YokaiPanelInfo, YokaiRow } from '../../../game/yokai/types';
import type { AddedPanel } from '../../api';
import { btn, el, fieldKeys, label, line, sfx, typing } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { portrait } from '../../kit/portrait';
import { shareButton } from '../../share/button';
import { rerender } from '../../sheet/sheet';
import { bar, head, note, titled } from '../station/parts';

const NAME = 14;
const FACE = 48;

export const spirits = (): YokaiPanelInfo | null => game().yk16();
export const findSpirit = (key: string): YokaiRow | undefined => {
  const { lamp = [], home = [] } = spirits() ?? {};
  return [...lamp, ...home].find((spirit) => spirit.key === key);
};

export function spiritPicture(id: string, cls = 'yk16-pt'): HTMLCanvasElement {
  const canvas = portrait(id, FACE);
  canvas.className = cls;
  return canvas;
}

function nameField({ key, name }: YokaiRow): HTMLInputElement {
  const field = el('input', 'yk16-nm', null, {
    id: `yk-${key}`,
    type: 'text',
    value: name,
    maxlength: NAME,
    spellcheck: 'false',
    autocomplete: 'off',
    dir: 'auto',
  });
  label(field, t('y16.p.rename'));
  field.addEventListener('change', () => {
    const wanted = field.value.trim();
    const now = findSpirit(key)?.name ?? name;
    if (!wanted || wanted === now) {
      field.value = now;
      return;
    }
    field.value = game().yk16Rename(key, wanted) ?? now;
    field.defaultValue = field.value;
    sfx('ui');
  });
  fieldKeys(field, () => field.blur());
  field.addEventListener('click', (event) => event.stopPropagation());
  return field;
}

/** Letting go takes two presses of the same button, with nothing drawn anew in between. */
function goodbye(key: string): HTMLButtonElement {
  let sure = false;
  const button = btn(`🍃 ${t('y16.p.bye')}`, 'small soft', () => {
    if (sure) {
      game().yk16Bye(key);
      sfx('ui');
      rerender();
      return;
    }
    sure = true;
    button.textContent = `🍃 ${t('y16.p.byeQ')}`;
    button.classList.add('bad');
  });
  button.id = `bye-${key}`;
  button.dataset.ykBye = key;
  return button;
}

function letOut({ key, canFree }: YokaiRow): HTMLButtonElement {
  const free = () => {
    if (!game().yk16Free(key)) return;
    sfx('ui');
    rerender();
  };
  const button = btn(`🌸 ${t('y16.p.free')}`, 'small soft', free, !canFree);
  button.dataset.ykFree = key;
  return button;
}

/** How far a guest is, or how good a friend. */
function closeness({ home, canFree, left, tame, bond, act }: YokaiRow): [text: string, meter: HTMLElement] {
  if (home === 'lantern') {
    const text = canFree ? t('y16.p.ready') : t('y16.p.taming', { d: left });
    return [text, bar(tame, text)];
  }
  const name = t('y16.p.bond');
  return [`${name} · ${t(`y16.act.${act ?? 'idle'}`)}`, bar(bond, name)];
}

function spiritRow(spirit: YokaiRow): HTMLElement {
  const { key, id, icon, home } = spirit;
  const item = el('li', 'yk16-row', null, { 'data-yk': key });
  const words = el('div', 'qmst-tx');
  const [text, meter] = closeness(spirit);
  const kind = `${t(`yokai.${id}.name`)} · ${icon} ${t(`y16.skill.${id}`)}`;
  words.append(nameField(spirit), el('small', 's', kind), el('small', 's', text), meter);
  const buttons = el('div', 'yk16-b');
  if (home === 'lantern') buttons.append(letOut(spirit));
  else buttons.append(label(shareButton(`📤 ${t('ui12.share')}`, 'small soft', 'yokai16', key), t('ui12.share')));
  buttons.append(goodbye(key));
  item.append(spiritPicture(id), words, buttons);
  return item;
}

function group(body: HTMLElement, heading: string, rows: YokaiRow[]): HTMLElement {
  const box = titled(body, heading);
  const names = el('ul', 'qmst-list');
  names.append(...rows.map(spiritRow));
  box.append(names);
  return box;
}

function render(body: HTMLElement): void {
  const all = spirits();
  if (!all) {
    body.append(note('—'));
    return;
  }
  const { lamp, home, max, kinds, decor } = all;
  const made = decor ? ` · ${t('y16.p.decor', { n: decor })}` : '';
  const figures = `${t('y16.p.kinds', { n: kinds, all: all.all })}${made}`;
  body.append(head('🏮', t('y16.p.head', { n: home.length, max }), figures));
  if (!lamp.length && !home.length) {
    body.append(line('qmst-note', 'y16.p.empty'));
    return;
  }
  if (lamp.length)
    group(body, `🏮 ${t('y16.p.lamp')}`, lamp).firstElementChild!.after(line('yk16-lamp', 'y16.p.lampHelp'));
  if (home.length) group(body, `🌸 ${t('y16.p.home')}`, home);
  body.append(line('qmst-note', 'y16.p.help'));
}

let told = '';
/** Who is writing a name, or is asked whether to let one go, is not disturbed. */
function live(): string {
  if (!typing() && !document.querySelector('.yk16-b .bad')) told = JSON.stringify(spirits());
  return told;
}

export const spiritsPanel: AddedPanel = { icon: '🏮', title: 'y16.p.title', render, live };
