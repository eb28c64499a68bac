// What stands under a photo, and the photo as it is looked at and saved.
import type { AlbumPhoto } from '../../core/records/state';
import { el } from '../kit/dom';
import { game, t } from '../kit/game';
import { photoSrc } from './pictures';

const FULL = { width: 480, height: 360 };
const FONT = 'system-ui, "Hiragino Sans", "Noto Sans JP", "Microsoft YaHei", sans-serif, Twemoji';

const subject = ({ k21, rev, ms, scene, region, town, spot }: AlbumPhoto): string => {
  if (k21) return t(k21, { stage: rev ? t(`rev21.s.${rev}`) : '' });
  if (ms) return t('ms17.cap', { n: ms });
  return scene === 'ride' ? t(`spot.view.${region}`) : `${t(`town.${town}`)} · ${t(`spot.${town}.${spot}`)}`;
};

export function photoCaption(photo: AlbumPhoto): [string, string] {
  const { d, h, pid, k21, ms } = photo;
  const when = `${t('ui.dayShort', { n: d })} · ${game().hm(h)}`;
  const who = pid && !k21 && !ms ? ` · ${t('photo.with', { who: t(`p.${pid}.name`) })}` : '';
  return [subject(photo), when + who];
}

/** As much as there is room for, up to the end of a word where the language parts them. */
export const wholeWords = (text: string, most: number) =>
  text.match(new RegExp(`^.{0,${most}}(?!\\S)|^.{${most}}`, 'u'))![0];

/** With the picture's own band as the place of the caption. */
export function photoFull(photo: AlbumPhoto): HTMLCanvasElement {
  const canvas = el('canvas', 'photo-full');
  Object.assign(canvas, FULL);
  const ctx = canvas.getContext('2d')!;
  ctx.fillStyle = '#f7f2e6';
  ctx.fillRect(0, 0, FULL.width, FULL.height);
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(photoSrc(photo), 0, 0, FULL.width, FULL.height);
  const [what, when] = photoCaption(photo);
  ctx.textAlign = 'center';
  ctx.font = `600 17px ${FONT}`;
  ctx.fillStyle = '#2a2430';
  ctx.fillText(wholeWords(what, 64), 240, 318, 456);
  ctx.font = `13px ${FONT}`;
  ctx.fillStyle = '#6a6070';
  ctx.fillText(`${wholeWords(when, 60)}  ·  #Quenmoor`, 240, 342, 456);
  return canvas;
}
