// The album's photos: small pictures, newest first, and one of them seen closely, to keep, save or throw away.
import { CONFIG } from '../../core/config';
import type { AlbumPhoto } from '../../core/records/state';
import { btn, byId, choose, el, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { townIcon } from '../kit/icons';
import { shown } from '../panels/album/shown';
import { savePNG } from '../share/png';
import { rerender } from '../sheet/sheet';
import { photoCaption, photoFull } from './captions';
import { phForget, photoGet } from './pictures';

/**
 * A share of the maximum: if that were 100, the notice would appear from 80 photos on.
 */
const NEARLY_FULL = 0.8;
const THUMB = { width: 120, height: 90 };

/**
 * An id of 0 means the list. The focus is set by element id after the redraw: to the back button
 * when a photo opens, to the thumbnail last looked at when the list returns. Only the return may
 * scroll, so that this thumbnail comes into view.
 */
function open(id: number): void {
  const before = shown.photo;
  shown.photo = id;
  rerender();
  byId(id ? 'photoBack' : `photo-${before}`)?.focus({ preventScroll: !!id });
}

// One picture a frame: some have to be drawn anew, and the list stays smooth.
const waiting: (() => void)[] = [];
/**
 * Takes one piece of work off the queue, runs it, and books another frame only while something is
 * left.
 */
function step(): void {
  waiting.shift()?.();
  if (waiting.length) requestAnimationFrame(step);
}
function inTurn(work: () => void): void {
  waiting.push(work);
  // Only the first entry starts the chain. With more waiting, a frame is already booked, and a
  // second chain would draw two pictures a frame.
  if (waiting.length === 1) requestAnimationFrame(step);
}

/** Its picture is asked for when the thumbnail comes into sight. */
function thumbnail(photo: AlbumPhoto): HTMLCanvasElement {
  const canvas = el('canvas', null, null, { 'aria-hidden': 'true' });
  Object.assign(canvas, THUMB);
  const draw = () => {
    // The list may have been redrawn while this waited its turn; a canvas no longer on the page is
    // not worth a picture.
    if (!canvas.isConnected) return;
    photoGet(photo, (picture) => {
      const ctx = canvas.getContext('2d');
      if (!ctx) return;
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(picture, 0, 0, THUMB.width, THUMB.height);
    });
  };
  const seen = new IntersectionObserver(([{ isIntersecting }]) => {
    if (!isIntersecting) return;
    // Stops watching at the first sight, so scrolling back and forth cannot queue the same
    // thumbnail twice.
    seen.disconnect();
    inTurn(draw);
  });
  seen.observe(canvas);
  return canvas;
}

function thumb(photo: AlbumPhoto): HTMLElement {
  const { id, d, scene, town, star } = photo;
  const button = btn('', star ? 'shot star' : 'shot', () => {
    sfx('ui');
    open(id);
  });
  // `open` looks for this id to give the focus back.
  button.id = `photo-${id}`;
  button.ariaLabel = `${star ? '⭐ ' : ''}${photoCaption(photo).join(' · ')}`;
  const place = scene === 'ride' ? '🌄' : townIcon(town);
  button.append(thumbnail(photo), el('small', null, `${place} ${t('ui.dayShort', { n: d })}`));
  if (star) button.append(el('span', 'mark', '⭐', { 'aria-hidden': 'true' }));
  return button;
}

function closely(body: HTMLElement, photo: AlbumPhoto): void {
  const { id, d, star } = photo;
  const frame = el('div', 'photo', null, { role: 'img', 'aria-label': photoCaption(photo).join(' · ') });
  // `photoFull` needs its picture at once and would have it drawn again if it were not at hand.
  // Waiting for `photoGet` lets a stored picture be decoded first.
  photoGet(photo, () => frame.replaceChildren(photoFull(photo)));
  const keep = () => {
    game().photoStar(id);
    rerender();
  };
  const save = () => savePNG(photoFull(photo), `quenmoor-photo-${d}-${id}.png`);
  const drop = () => {
    const { photos } = game().state!;
    // The position must be read before the photo is deleted; afterwards it could not be looked up.
    const at = photos.indexOf(photo);
    game().photoDel(id);
    phForget(id);
    // The next one takes its place in the list.
    shown.photo = (photos[at] ?? photos.at(-1))?.id ?? 0;
    // `shown.photo` was set to the neighbour not to open it: `open` reads it as the place to
    // return the focus to, then shows the list. In an empty album it is 0 and no thumbnail is
    // found.
    open(0);
  };
  const row = el('div', 'btns');
  row.append(
    choose(btn(`${star ? '⭐' : '☆'} ${t('photo.star')}`, '', keep), !!star),
    btn(`💾 ${t('photo.save')}`, 'primary', save),
    btn(`🗑️ ${t('photo.del')}`, 'ghost', drop),
  );
  const back = btn(`← ${t('ui.back')}`, 'soft wide', () => open(0));
  back.id = 'photoBack';
  body.append(frame, row, back);
}

export function photosTab(body: HTMLElement): void {
  const { photos } = game().state!;
  const max = CONFIG.PHOTO.max;
  body.append(el('p', 'muted', t('photo.count', { n: photos.length, max })));
  if (photos.length >= max * NEARLY_FULL) body.append(el('p', 'muted small', t('v101.photoAuto')));
  // Looked up afresh at every drawing. An id that no longer matches a photo falls through to the
  // list and is reset to 0 below.
  const chosen = photos.find(({ id }) => id === shown.photo);
  if (chosen) {
    closely(body, chosen);
    return;
  }
  shown.photo = 0;
  if (!photos.length) {
    body.append(el('p', 'muted mid', t('photo.none')));
    return;
  }
  const grid = el('div', 'shots');
  grid.append(...photos.map(thumb));
  body.append(grid);
}
