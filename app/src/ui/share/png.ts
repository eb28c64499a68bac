// Saves pictures as PNG files through the browser's ordinary download, with the game's caption put on the clipboard beside it.
import { el, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { toast } from '../messages/toasts';

export const CAPTION = '#Quenmoor #クェンモア';
const RELEASE_MS = 5000;

function offer(url: string, name: string): void {
  const link = el('a', null, null, { href: url, download: name, rel: 'noopener', hidden: true });
  document.body.append(link);
  link.click();
  link.remove();
  if (url.startsWith('blob:')) setTimeout(() => URL.revokeObjectURL(url), RELEASE_MS);
  sfx('card');
  toast(() => t('toast.saved'), '📥');
}

export function savePNG(canvas: HTMLCanvasElement, name: string): void {
  navigator.clipboard?.writeText(CAPTION).catch(() => {});
  try {
    canvas.toBlob((blob) => {
      try {
        offer(blob ? URL.createObjectURL(blob) : canvas.toDataURL('image/png'), name);
      } catch (error) {
        console.error('[png]', error);
      }
    }, 'image/png');
  } catch (error) {
    console.error('[png]', error);
  }
}
