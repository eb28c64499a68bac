// The spirits' panel is there once a yokai has ever come along.
import { onNewGame } from '../../../core/new-game';
import { addPanel } from '../../page/navigation';
import { addedPanel } from '../../sheet/added-panels';
import { spirits, spiritsPanel } from './panel';

const PANEL = 'yokai16';

export function showSpirits(): boolean {
  if (addedPanel(PANEL)) return true;
  const known = spirits();
  if (!known?.n && !known?.lamp.length && !known?.home.length) return false;
  return addPanel(PANEL, spiritsPanel);
}
// A loaded game may bring some with it: looked at once it is complete.
onNewGame(() => void setTimeout(showSpirits));
