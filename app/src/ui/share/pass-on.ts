// Takes a picture out of the game: as a file, or onto the clipboard of the system.
import { btn, el, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { toast } from '../messages/toasts';
import { savePNG } from './png';

/** What was done with pictures since the page opened; kept for nobody but developers. */
interface Step {
  kind: string;
  act: 'open' | 'png' | 'copy';
  via?: 'desk' | 'clipboard' | 'png-fallback' | 'download';
  ok: boolean;
  why?: string;
  err?: string;
  render?: boolean;
}
export const log: Step[] = [];

export function png(canvas: HTMLCanvasElement, name: string, kind: string): void {
  try {
    savePNG(canvas, name);
    log.push({ kind, act: 'png', via: 'download', ok: true });
  } catch (error) {
    log.push({ kind, act: 'png', ok: false, err: String(error) });
  }
}

function copied(kind: string, via: 'desk' | 'clipboard'): void {
  log.push({ kind, act: 'copy', via, ok: true });
  toast(() => t('ui12.copied'), '📋');
  sfx('card');
}

/** The desktop's own clipboard; false where there is none, or where it refuses. */
function copyByDesk(canvas: HTMLCanvasElement): boolean {
  const bridge = globalThis.QMDesk;
  if (!bridge?.copyImage) return false;
  try {
    return bridge.copyImage(canvas.toDataURL('image/png')) !== false;
  } catch (error) {
    console.info('[share] the desktop copies no picture', error);
    return false;
  }
}

async function copyByPage(canvas: HTMLCanvasElement): Promise<void> {
  if (!navigator.clipboard?.write || typeof ClipboardItem !== 'function') throw new Error('no clipboard');
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/png'));
  if (!blob) throw new Error('blob');
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': blob })]);
}

/** Where nothing can be copied the picture is saved, and the player is told so. */
export async function copy(canvas: HTMLCanvasElement, name: string, kind: string): Promise<void> {
  if (copyByDesk(canvas)) {
    copied(kind, 'desk');
    return;
  }
  try {
    await copyByPage(canvas);
    copied(kind, 'clipboard');
  } catch (error) {
    const why = error instanceof Error ? error.message : String(error);
    log.push({ kind, act: 'copy', via: 'png-fallback', ok: false, why });
    toast(() => t('ui12.copyFail'), '📥');
    savePNG(canvas, name);
  }
}

/** Save and Copy, for any picture. */
export function buttons(parent: HTMLElement, canvas: HTMLCanvasElement, name: string, kind: string): HTMLElement {
  const row = el('div', 'btns');
  const save = btn(`📥 ${t('ui12.savePng')}`, 'soft', () => png(canvas, name, kind));
  const take = btn(`📋 ${t('ui12.copy')}`, 'soft', () => void copy(canvas, name, kind));
  save.dataset.share = 'png';
  take.dataset.share = 'copy';
  row.append(save, take);
  parent.append(row);
  return row;
}
