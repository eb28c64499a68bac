// The colour of the page around the scene, and of the browser's own frame: the renderer names it, else the time of day does.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { changed } from '../kit/changes';
import { el } from '../kit/dom';
import { game } from '../kit/game';

const PAGE_COLOR = { morning: '#4a3550', day: '#3a5f86', evening: '#5a2f45', night: '#0f0c22' };

function themeColor(): HTMLMetaElement {
  const there = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (there) return there;
  const meta = el('meta', null, null, { name: 'theme-color' });
  document.head.append(meta);
  return meta;
}

export function pageColor(): void {
  const view = game().R.view;
  if (!view?.phase) return;
  let color: string | undefined;
  try {
    color = QM.Render?.pageColor(view);
  } catch {
    // The phase tells it as well.
  }
  color ||= PAGE_COLOR[view.scene === 'night' ? 'night' : view.phase] ?? CONFIG.UI.bg;
  if (!changed('page', color)) return;
  document.documentElement.style.setProperty('--page', color);
  themeColor().content = color;
}
