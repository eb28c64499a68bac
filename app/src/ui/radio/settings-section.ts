// The radio in the settings: what plays, all stations, whether they change by themselves, and the folder of the player's own music.
import type { RadioControl } from '../../audio/radio-control';
import { forget } from '../kit/changes';
import { btn, el, line, section, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { checkBox } from '../panels/settings/controls';
import { rerender } from '../sheet/sheet';
import { radio, radioNow, radioPlay, SIGNATURE, stations, stationTitle } from './control';
import { nowButtons, nowText, radioIcon } from './now-playing';
import { tellRadio } from './tell';

const STILL_READING_MS = 400;

function redraw(): void {
  forget(SIGNATURE);
  rerender();
}

function stationButtons(): HTMLElement[] {
  const list = stations();
  if (!list.length) return [];
  const row = el('div', 'btns rst', null, { role: 'group', 'aria-label': t('radio.stations') });
  for (const { id } of list) {
    const button = btn(stationTitle(id, list), 'rst-b', () => {
      sfx('ui');
      radioPlay(id);
    });
    button.dataset.st = id;
    row.append(button);
  }
  return [el('h4', null, t('radio.stations')), row];
}

type OwnMusic = RadioControl['my'];

/** The folder's path and its files' names come from outside: they are written as text only. */
function folderLines(my: OwnMusic, folder: string): HTMLElement[] {
  if (!folder) return [line('muted small', 'my18.help')];
  const n = my.count();
  const path = el('p', 'muted small my18-path', null, { title: folder });
  path.append(el('bdi', null, folder));
  return [path, n ? el('p', null, t('my18.count', { n })) : line('muted', 'my18.empty')];
}

function fillOwnMusic(box: HTMLElement, my: OwnMusic): void {
  const folder = my.folder();
  const row = el('div', 'btns');
  const action = (key: 'my18.pick' | 'my18.change' | 'my18.open' | 'my18.clear', work: () => void) => {
    const sounding = () => {
      sfx('ui');
      work();
    };
    row.append(btn(t(key), '', sounding));
  };
  action(folder ? 'my18.change' : 'my18.pick', () => {
    my.pick().then(redraw, () => fillOwnMusic(box, my));
  });
  if (folder) {
    action('my18.open', () => my.open());
    // The shell forgets the folder in its own time; only then is there something new to draw.
    action('my18.clear', () => void my.clear().finally(redraw));
  }
  box.replaceChildren(el('h4', null, t('my18.title')), ...folderLines(my, folder), row);
}

function myMusicBlock(parent: HTMLElement, my: OwnMusic | undefined): void {
  if (!my?.available()) return;
  const box = el('div', null, null, { id: 'my18' });
  fillOwnMusic(box, my);
  parent.append(box);
  if (!my.loaded()) setTimeout(() => box.isConnected && redraw(), STILL_READING_MS);
}

export function radioSection(body: HTMLElement): void {
  const control = radio();
  const now = radioNow();
  if (!control || !now) return;
  const box = section(body, 'radio', 'radio.title');
  const row = el('div', 'rnow');
  row.append(radioIcon(), nowText(), ...nowButtons());
  const auto = checkBox('cb_radioAuto', 'radio.auto', control.auto, (on) => {
    try {
      control.auto = on;
    } catch (error) {
      console.warn('[radio]', error);
    }
  });
  box.append(row, ...stationButtons(), auto, line('muted small', 'radio.autoHelp'));
  myMusicBlock(box, control.my);
  tellRadio(now);
}
