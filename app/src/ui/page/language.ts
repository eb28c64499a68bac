// Writes every label in the current language: at the start, when the player picks a language, and after an import.
import { QM } from '../../core/qm';
import type { TextKey } from '../../text/api';
import { forgetAll } from '../kit/changes';
import { byId, label } from '../kit/dom';
import { t } from '../kit/game';
import { relabelAll } from '../kit/relabel';

const LABELS: [id: string, key: TextKey][] = [
  ['arrowL', 'ui.left'],
  ['arrowR', 'ui.right'],
  ['btnMini', 'mini.on'],
  ['btnFull', 'mini.off'],
  ['btnSettings', 'nav.settings'],
];

/** The language that the labels are in. */
let spoken = '';

/** Follows a language that was changed elsewhere. */
export function followLang(): void {
  if (QM.lang !== spoken) applyLang();
}

export function applyLang(): void {
  spoken = QM.lang;
  document.documentElement.lang = QM.lang || 'en';
  document.title = t('title');
  for (const [id, key] of LABELS) {
    const node = byId(id);
    if (node) label(node, t(key));
  }
  forgetAll();
  relabelAll();
}
