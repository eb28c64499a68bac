// The rock garden as the map tells of it: today's pattern and what it promises, or the way to the rake.
import type { GardenPattern } from '../../../core/records/state';
import { btn, el, line, section } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { PAT_ICON } from '../../kit/icons';
import { row } from '../../kit/rows';
import { mini } from '../../kit/state';
import { closeSheet } from '../../sheet/sheet';
import { setMini } from '../../strip/mode';

const PATTERNS: GardenPattern[] = ['waves', 'circles', 'lines', 'chaos'];

/** The low strip has no room for the garden: there the rake waits in the full window. */
function takeRake(): void {
  const { R, swipe, gardenOpen } = game();
  if (R.scene !== 'station') swipe(-1);
  closeSheet(true);
  if (mini) setMini(false);
  gardenOpen();
}

export function gardenSection(body: HTMLElement): void {
  const { state, R, gardenAllowed, canGo } = game();
  const box = section(body, 'garden', 'nav.garden');
  const { gardenDone, pattern } = state!.today ?? {};
  if (gardenDone && pattern)
    box.append(
      el('p', null, `${PAT_ICON.get(pattern)} ${t(`garden.pat.${pattern}`)}`),
      el('p', null, t(`garden.pred.${pattern}`)),
    );
  else if (gardenAllowed())
    box.append(btn(`🪨 ${t('act.garden')}`, 'wide primary', takeRake, R.scene !== 'station' && !canGo(-1)));
  else box.append(line('muted', 'garden.robotLater'));
  const list = el('ul', 'rows');
  list.append(
    ...PATTERNS.map((id) => row(el('li'), PAT_ICON.get(id) ?? '', t(`garden.pat.${id}`), [t(`garden.eff.${id}`)])),
  );
  box.append(list);
}
