// The row of action buttons under the scene, and the banner of the rhythm night.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { NightBanner } from '../../night/controls';
import { changed, forget } from '../kit/changes';
import { byId, el, label } from '../kit/dom';
import { game, t } from '../kit/game';
import { dlg, mini, sheet, u } from '../kit/state';
import { pulseAgain } from './hint';

const NONE: never[] = [];

function actionButton({ id, icon, label: text, kind }: { id: string; icon: string; label: string; kind?: string }) {
  const button = el('button', `act ${kind ?? ''}`, null, { id: `act-${id}`, type: 'button' });
  button.disabled = button.classList.contains('off');
  button.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }));
  if (text) button.append(el('span', 'lb', text));
  else label(button, t(`aria.${id}`));
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    game().act(id);
    forget('actions', 'hint');
  });
  return button;
}

/** While the player rakes, the row stands above the rock garden, wherever the scene lies in the window. */
function gardenTop(): number | null {
  if (mini || !game().R.garden.mode) return null;
  return Math.round(CONFIG.LAYOUT.gardenRect.y * u + (QM.Render?.tallOff ?? 0));
}

export function updateActions(): void {
  const actions = sheet || dlg ? NONE : game().actions();
  const top = gardenTop();
  let signature = `${QM.lang}${top}`;
  for (const { id, label: text, kind } of actions) signature += `|${id}|${text}|${kind}`;
  if (!changed('actions', signature)) return;
  const row = byId('actions')!;
  const focused = row.contains(document.activeElement) ? document.activeElement!.id : '';
  row.replaceChildren(...actions.map(actionButton));
  row.classList.toggle('over', top !== null);
  row.style.top = top === null ? '' : `${top}px`;
  if (focused) byId(focused)?.focus({ preventScroll: true });
  pulseAgain();
}

function nightBanner(): NightBanner | null {
  if (!game().isNight()) return null;
  try {
    return QM.Night?.banner() ?? null;
  } catch {
    return null;
  }
}

export function updateBanner(): void {
  const banner = nightBanner();
  const { kind = '', title = '', sub = '', keys = '' } = banner ?? {};
  if (!changed('banner', `${kind}|${title}|${sub}|${keys}`)) return;
  const box = byId('nightBanner')!;
  box.className = `nbanner${banner ? ` show ${kind}` : ''}`;
  document.body.classList.toggle('nb-on', !!banner);
  [title, sub, keys].forEach((text, i) => {
    box.children[i].textContent = text;
  });
}
