// Where one can look or go: the scenes at home, and the towns by their kind.
import { QM } from '../../../core/qm';
import { own } from '../../../data/lookup';
import { btn, choose, el, lock, section } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { pickRow, row, tag } from '../../kit/rows';
import { closeSheet } from '../../sheet/sheet';
import { isOpen, robotPlace } from './schematic';
import { branchText, needText, rideText } from './town-card';

type HomeScene = 'station' | 'fields';

/** Shows a scene at home, also out of the train's cars. */
function look(place: HomeScene, direction: number): void {
  const { carMode, setCarMode, swipe, R } = game();
  if (carMode()) setCarMode(false);
  if (R.scene !== place) swipe(direction);
  closeSheet();
}

function sceneRow(icon: string, place: HomeScene, direction: number): HTMLElement {
  const { R, carMode, canGo } = game();
  const atHome = R.scene === 'station' || R.scene === 'fields';
  const end: HTMLElement[] = [];
  if (R.scene === place && !carMode()) end.push(tag(t('ui.here')));
  else {
    // While he is away there is nothing to look at from here.
    const free = carMode() ? atHome : canGo(direction);
    end.push(btn(t('ui.look2'), 'small', () => look(place, direction), !free));
  }
  return row(el('li'), icon, t(`loc.${place}`), [t(`loc.${place}.d`)], ...end);
}

function townRow(id: string, chosen: boolean, pick: (id: string) => void): HTMLElement {
  const { state } = game();
  const town = own(QM.DATA.towns, id)!;
  const open = isOpen(id);
  const lines = [
    [open ? t(`town.${id}.d`) : needText(id), branchText(town)].filter(Boolean).join(' · '),
    open && `${rideText(id)} · ⭐${own(state!.townRep, id) ?? 0}`,
  ];
  const name = `${t(`town.${id}`)}${own(state!.stamps, id) ? ' 📮' : ''}`;
  const button = el('button', null, null, { type: 'button', id: `town-${id}` });
  button.addEventListener('click', () => pick(id));
  row(button, open ? town.icon : '🔒', name, lines, ...(robotPlace() === id ? [tag('🤖')] : []));
  return pickRow(lock(choose(button, chosen), !open));
}

export function placesSection(body: HTMLElement, chosen: string | null, pick: (id: string) => void): void {
  const box = section(body, 'loc', 'ui.locations');
  const home = el('ul', 'rows');
  home.append(sceneRow('🚉', 'station', -1), sceneRow('🌾', 'fields', 1));
  box.append(home);
  const { LOCAL, BIG, VIL } = QM.DATA;
  const groups: [title: string, ids: readonly string[]][] = [
    ['map.local', LOCAL],
    ['map.big', BIG],
    ['map.vil', VIL],
  ];
  for (const [title, ids] of groups) {
    const list = el('ul', 'rows places');
    list.append(...ids.map((id) => townRow(id, id === chosen, pick)));
    box.append(el('h4', null, t(title)), list);
  }
}
