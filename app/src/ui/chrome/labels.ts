// The signs and names on the frameless window's bar, after a change of mode or language.
import { byId, label } from '../kit/dom';
import { t } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { mini } from '../kit/state';

export function labelWindowBar(): void {
  const mode = byId('dbMode');
  if (!mode) return;
  mode.textContent = mini ? '⤢' : '▭';
  label(mode, t(mini ? 'desk.full' : 'desk.mini'));
  label(byId('dbMin')!, t('desk.min'));
  label(byId('dbClose')!, t('desk.close'));
}

onRelabel(labelWindowBar);
