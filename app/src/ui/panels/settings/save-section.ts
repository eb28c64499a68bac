// The save code: takes a game along to another computer.
import { QM } from '../../../core/qm';
import { btn, el, fieldKeys, section } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { toast } from '../../messages/toasts';
import { applyLang } from '../../page/language';
import { closeSheet } from '../../sheet/sheet';

async function exportTo(field: HTMLTextAreaElement): Promise<void> {
  field.value = game().exportCode();
  field.select();
  try {
    await navigator.clipboard.writeText(field.value);
    toast(() => t('toast.copied'), '📋');
  } catch {
    // The code stays selected in its field.
  }
}

function load(code: string): void {
  const imported = game().importCode(code);
  if (!imported) {
    toast(() => t(imported === null ? 'ui12.ngFail' : 'toast.badCode'), '⚠️');
    return;
  }
  applyLang();
  closeSheet();
  toast(() => t('toast.imported'), '✅');
}

function importFrom(field: HTMLTextAreaElement): void {
  const code = field.value.trim();
  if (code) load(code);
  else toast(() => t('ui.pasteCode'), '📋');
}

export function saveSection(body: HTMLElement): void {
  const box = section(body, 'save', 'ui.saveCode');
  if (QM.Save?.hasFile()) box.append(el('p', null, t('ui6.saveFile')));
  const field = el('textarea', null, null, {
    id: 'saveCode',
    rows: 3,
    spellcheck: 'false',
    placeholder: t('ui.pasteCode'),
    'aria-label': t('ui.saveCode'),
  });
  fieldKeys(field);
  const row = el('div', 'btns');
  row.append(
    btn(`⬆️ ${t('ui.export')}`, '', () => void exportTo(field)),
    btn(`⬇️ ${t('ui.import')}`, '', () => importFrom(field)),
  );
  box.append(el('p', 'muted', t('ui.saveHelp')), field, row);
}
