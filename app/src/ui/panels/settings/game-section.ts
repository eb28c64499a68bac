// A new game, the way back to the last one, and what is new. Both changes of game ask first.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { BackupInfo } from '../../../core/save-api';
import { btn, el, section, sfx, write } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { toast } from '../../messages/toasts';
import { closeSheet, rerender } from '../../sheet/sheet';
import { StripMenu } from '../../strip-menu';
import { openWhatsNew } from '../news/panel';

let ngAsk = false;
/** The backup whose button asks whether to bring it back. */
let restoreAsk = '';
export function resetGameSection(): void {
  ngAsk = false;
  restoreAsk = '';
}

function ask(on: boolean): void {
  ngAsk = on;
  rerender();
}

function question(): HTMLElement {
  const { newGameInfo, newGame } = game();
  const info = newGameInfo();
  const box = el('div', 'ask', null, { id: 'ngAsk', role: 'group' });
  const begin = () => {
    sfx('ui');
    if (newGame()) box.replaceChildren('…');
    else toast(() => t('ui12.ngFail'), '⚠️');
  };
  const yes = btn(`🌱 ${t(info ? 'ui12.ngYes' : 'ui10.newGameYes')}`, 'bad', begin);
  yes.id = 'btnNgYes';
  const row = el('div', 'btns');
  row.append(
    yes,
    btn(t('ui10.cancel'), 'ghost', () => ask(false)),
  );
  const vars = info ? { day: Number(info.day), st: Number(info.st), name: String(info.name) } : {};
  box.append(write(el('p'), info ? 'ui12.ngQ' : 'ui10.newGameQ', vars, info ? { name: vars.name! } : {}));
  if (info) box.append(el('p', 'muted', t('ui12.ngKeep', { d: CONFIG.V12.backupDays })));
  box.append(row);
  return box;
}

function date(ms: number): string {
  try {
    return new Intl.DateTimeFormat(QM.lang, { day: 'numeric', month: 'short' }).format(ms);
  } catch {
    return '';
  }
}

/** Which game a backup holds, and until when. */
export const backupText = ({ day, name, until }: BackupInfo): string =>
  t('ui12.restoreUntil', { day, name: name || t('robot.defaultName'), date: date(until) });

function restoreButton(backup: BackupInfo): HTMLElement[] {
  const info = backupText(backup);
  const sure = restoreAsk === backup.key;
  const button = btn(`↩️ ${sure ? t('ui10.restoreQ', { info }) : t('ui10.restore')}`, '', () => {
    if (sure) {
      sfx('ui');
      game().restoreBackup(backup.key);
      return;
    }
    restoreAsk = backup.key;
    rerender();
  });
  button.id = 'btnRestore';
  button.title = info;
  return [button, el('p', 'muted', info)];
}

export function gameSection(body: HTMLElement): void {
  const { state, backups } = game();
  const box = section(body, 'game', 'ui10.game');
  if (ngAsk) box.append(question());
  else {
    const button = btn(`🌱 ${t('ui10.newGame')}`, '', () => ask(true), !state!.tut.done && !state!.robot.awake);
    button.id = 'btnNewGame';
    box.append(button);
  }
  const newest = backups()[0];
  if (newest) box.append(...restoreButton(newest));
  const news = btn(`✨ ${t('ui10.whatsNew')}`, '', () => {
    closeSheet(true);
    openWhatsNew(true);
  });
  news.id = 'btnWhatsNew';
  box.append(news);
  StripMenu.settingsRow(box);
}
