// The subtitles of a cut-scene and of the opening, with their Skip button. The game leads the timing and gives the words; while
// they show, the rest of the interface steps back. Right after a new game the last one can still be brought back here.
import { now } from '../../core/chance';
import { QM } from '../../core/qm';
import type { CutView } from '../../core/records/view';
import { miniCardHide } from '../cards/strip-card';
import { changed, forget } from '../kit/changes';
import { btn, byId, label, onClick, sfx } from '../kit/dom';
import { restart } from '../kit/effects';
import { cutNow, game, inCut, t, textOf } from '../kit/game';
import { backupText } from '../panels/settings/game-section';
import { closeSheet } from '../sheet/sheet';

/** For how long after a new game the last one is offered again. */
const UNDO_MS = 86_400_000;
const DARKEST = 0.35;

/** Undecided until the first frame: the page opens as in a cut-scene. */
let cutOn: boolean | undefined;

function cutText(cut: CutView | null): string {
  if (!cut) return t('cold.text');
  const { text, id, shot } = cut;
  if (text) return text;
  return textOf(`cut.${id}.${Math.floor(shot)}`) ?? textOf(`ui6.${id}.${Math.floor(shot)}`) ?? '';
}

export function skipCut(): void {
  sfx('ui');
  try {
    if (cutNow()) game().skipCut();
    else if (game().isCold()) game().skipCold();
  } catch (error) {
    console.warn('[cut] skip', error);
  }
}

/** "Bring back the last game" asks once before it does. */
function undoSync(on: boolean): void {
  byId('btnUndo12')?.remove();
  const { state, backups, restoreBackup } = game();
  const newest = on && !state?.tut.done ? backups()[0] : undefined;
  if (!newest || now() - newest.at >= UNDO_MS) return;
  const words = `↩️ ${t('ui10.restore')}`;
  let asked = false;
  const button = btn(words, 'ghost', () => {
    if (asked) {
      sfx('ui');
      restoreBackup(newest.key);
    } else button.textContent = `${words}?`;
    asked = true;
  });
  button.id = 'btnUndo12';
  button.title = backupText(newest);
  byId('cold')!.append(button);
}

function turn(on: boolean): void {
  cutOn = on;
  byId('cold')!.classList.toggle('on', on);
  byId('ui')!.classList.toggle('cold', on);
  document.body.classList.toggle('cutting', on);
  undoSync(on);
  if (on) {
    closeSheet(true);
    miniCardHide();
  }
  forget('stripHint');
}

/** Each line is written once, however many shots it spans. */
function tell(cut: CutView | null): void {
  const text = cutText(cut);
  if (!changed('cut', `${cut?.id ?? 'cold'}|${text}|${QM.lang}`)) return;
  const line = document.querySelector<HTMLElement>('#cold .c-t')!;
  line.textContent = text;
  restart(line, 'in');
  const skip = byId('btnSkip')!;
  skip.textContent = `${t('ui6.skip')} ⏭`;
  label(skip, `${t('ui6.skip')} (Esc)`);
}

function fade(cut: CutView | null): void {
  const out = !!cut && (cut.beat === null ? cut.t > 0.93 : cut.bt > 0.94);
  const dark = cut && cut.dark > 0 ? Math.min(DARKEST, cut.dark * 0.6) : 0;
  if (!changed('cutFade', `${out}|${dark}`)) return;
  document.querySelector('#cold .c-t')!.classList.toggle('out', out);
  byId('cold')!.style.setProperty('--dark', String(dark));
}

export function cutSync(): void {
  const on = inCut();
  if (on !== cutOn) turn(on);
  if (!on) {
    forget('cut');
    return;
  }
  const cut = cutNow();
  tell(cut);
  fade(cut);
}

export const bindSkip = () => onClick('btnSkip', skipCut);

/** Looks at once, not only with the next frame. */
export function cold(): void {
  forget('cut');
  if (byId('cold')) cutSync();
}
