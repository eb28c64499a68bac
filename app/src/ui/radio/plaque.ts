// The strip's radio: what plays, with play and next; a press on it opens the list of stations.
import { QM } from '../../core/qm';
import { changed } from '../kit/changes';
import { byId, el } from '../kit/dom';
import { game, inCut, t } from '../kit/game';
import { mini } from '../kit/state';
import { closeMenu, type MenuItem, openMenu } from '../popups/menu';
import { radio, radioNow, radioOff, radioPlay, SIGNATURE, stations, stationTitle } from './control';
import { nowButtons, nowText, radioIcon } from './now-playing';
import { tellRadio } from './tell';

function radio17Open(button: HTMLElement): void {
  const now = radioNow();
  if (!now) return;
  const list = stations();
  const items: MenuItem[] = list.map(({ id }) => ({
    label: stationTitle(id, list),
    sel: now.on && now.id === id,
    on: () => radioPlay(id),
  }));
  if (now.on) items.push({ label: `⏹ ${t('r17.off')}`, cls: 'off', on: radioOff });
  openMenu(button, `📻 ${t('r17.pick')}`, items);
}

function radioMiniBuild(box: HTMLElement): void {
  const plaque = el('button', 'rm-st', null, { type: 'button', 'aria-haspopup': 'menu' });
  plaque.ariaExpanded = 'false';
  plaque.append(radioIcon(), nowText());
  plaque.addEventListener('click', (event) => {
    event.stopPropagation();
    radio17Open(plaque);
  });
  box.append(plaque, ...nowButtons());
}

export function radioSync(): void {
  const box = byId('radioMini');
  const { state } = game();
  if (!box || !state) return;
  const now = radioNow();
  const visible = !!now && mini && state.tut.done && !inCut();
  if (!changed(SIGNATURE, [visible, now?.on, now?.id, now?.track, QM.lang].join('|'))) return;
  if (!visible && !box.hidden && box.querySelector('.open')) closeMenu();
  box.hidden = !visible;
  box.classList.toggle('hidden', !visible);
  if (!now || !radio()) return;
  if (!box.firstChild) radioMiniBuild(box);
  tellRadio(now);
}
