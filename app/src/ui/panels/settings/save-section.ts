// The save code: takes a game along to another computer.
import { QM } from '../../../core/qm';
import type { GameState } from '../../../core/records/state';
import { btn, el, fieldKeys, section, write } from '../../kit/dom';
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
  const result = game().importCode(code);
  if (result !== 'loaded') {
    toast(() => t(result === 'noRoom' ? 'ui12.ngFail' : 'toast.badCode'), '⚠️');
    return;
  }
  applyLang();
  closeSheet();
  toast(() => t('toast.imported'), '✅');
}

/** Asks in place of the buttons, for the code that was read. */
function ask(field: HTMLTextAreaElement, buttons: HTMLElement, { day, robot }: GameState): void {
  const code = field.value;
  const box = el('div', 'ask', null, { id: 'importAsk', role: 'group' });
  const cancel = btn(t('ui10.cancel'), 'ghost', () => {
    field.readOnly = false;
    box.replaceWith(buttons);
  });
  const row = el('div', 'btns');
  row.append(
    btn(`⬇️ ${t('ui.import')}`, 'bad', () => load(code)),
    cancel,
  );
  const name = robot.name || t('robot.defaultName');
  box.append(write(el('p'), 'ui12.importQ', { day, name }, { name }), row);
  field.readOnly = true;
  buttons.replaceWith(box);
  cancel.focus({ preventScroll: true });
  box.scrollIntoView({ block: 'nearest' });
}

function importFrom(field: HTMLTextAreaElement, buttons: HTMLElement): void {
  const code = field.value.trim();
  const found = QM.Save?.importCode(code);
  if (!code) toast(() => t('ui.pasteCode'), '📋');
  // Before the game has begun there is nothing to lose.
  else if (found && game().state!.tut.done) ask(field, buttons, found);
  else load(code);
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
    btn(`⬇️ ${t('ui.import')}`, '', () => importFrom(field, row)),
  );
  box.append(el('p', 'muted', t('ui.saveHelp')), field, row);
}
