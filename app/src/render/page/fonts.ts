// Font stacks for words that the browser writes: which families hold the characters of the current language.
import { QM } from '../../core/qm';

const list = (names: string) =>
  names
    .split(', ')
    .map((name) => (name.includes(' ') ? `"${name}"` : name))
    .join(', ');

export type FontKey = 'zh' | 'ja' | 'x';

export const FONT_SANS: Readonly<Record<FontKey, string>> = {
  zh: list(
    'Microsoft YaHei, PingFang SC, Noto Sans SC, Noto Sans CJK SC, Source Han Sans SC, Hiragino Sans GB, sans-serif, Twemoji',
  ),
  ja: list(
    'Hiragino Sans, Hiragino Kaku Gothic ProN, Yu Gothic UI, Yu Gothic, Meiryo, Noto Sans JP, Noto Sans CJK JP, sans-serif, Twemoji',
  ),
  x: list('system-ui, -apple-system, Segoe UI, Roboto, Noto Sans, Helvetica Neue, Arial, sans-serif, Twemoji'),
};

const FONT_HAND: Readonly<Record<FontKey, string>> = {
  zh: `${list('Kaiti SC, STKaiti, KaiTi')}, ${FONT_SANS.zh}`,
  ja: `${list('Hiragino Maru Gothic ProN, Yu Gothic UI, Yu Gothic, Meiryo, Noto Sans JP')}, ${FONT_SANS.ja}`,
  x: `${list('Segoe Print, Bradley Hand, Comic Sans MS, cursive')}, ${FONT_SANS.x}`,
};

export function langKey(): FontKey {
  const lang = String(QM.lang || 'en').toLowerCase();
  return lang.startsWith('zh') ? 'zh' : lang.startsWith('ja') ? 'ja' : 'x';
}

export const fontFamily = (hand = false): string => (hand ? FONT_HAND : FONT_SANS)[langKey()];
