// The album: what a photo keeps of its moment, how many there are at most, and the player's star on them.
// The picture itself is grabbed by the interface, or drawn later from the record.
import { CONFIG } from '../../core/config';
import type { AlbumPhoto } from '../../core/records/state';
import { season } from '../clock/season';
import { hour } from '../clock/time';
import { fact } from '../diary/facts';
import { wk } from '../diary/week';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { live, sfx } from '../shared/calls';
import { hundredths } from '../shared/maths';
import { regionOf } from '../trips/places';

const { PHOTO } = CONFIG;

type Moment = Pick<AlbumPhoto, 'town' | 'spot' | 'scene' | 'pid'> & { region?: string };

export function trainNow(): NonNullable<AlbumPhoto['train']> {
  const { paint, cars } = state.train;
  return { paint, livery: state.v13.liv.cur ?? null, cars: [...cars] };
}

/** A photo of now. */
export function takePhoto({ town, spot, scene, pid, region }: Moment): AlbumPhoto {
  const { robot, train } = state;
  return {
    id: ++state.phid,
    d: state.day,
    h: hundredths(hour()),
    town,
    spot,
    scene,
    region: region ?? regionOf(town),
    weather: state.today?.weather ?? 'clear',
    season: season(),
    pid,
    wear: { ...robot.wear },
    paint: robot.paint,
    tier: train.tier,
    mood: hundredths(robot.mood),
    train: trainNow(),
    star: false,
  };
}

const group = ({ town, spot, season: time }: AlbumPhoto) => `${town || spot || '?'}|${time || '?'}`;

/** Starred photos stay, and the oldest of each place and season: a collection never loses its first. */
function kept(): Set<AlbumPhoto> {
  const oldest = new Map(state.photos.map((photo) => [group(photo), photo]));
  return new Set([...oldest.values(), ...state.photos.filter((photo) => photo.star)]);
}

/** Brings the album down to its limit, oldest first. Returns how many photos went. */
export function photoTrim(): number {
  const { photos } = state;
  let over = photos.length - PHOTO.max;
  if (over <= 0) return 0;
  const stay = kept();
  const before = photos.length;
  for (let i = before - 1; i >= 0 && over > 0; i--) {
    if (stay.has(photos[i])) continue;
    photos.splice(i, 1);
    over--;
  }
  const gone = before - photos.length;
  state.photoAuto = (state.photoAuto ?? 0) + gone;
  return gone;
}

export function putInAlbum(photo: AlbumPhoto): void {
  state.photos.unshift(photo);
  state.stats.photos++;
  fact('photo');
  wk('photos');
  photoTrim();
}

/** The shutter, for whoever watches: the interface grabs the picture that is on screen. */
export function shutter(photo: AlbumPhoto): void {
  if (!live()) return;
  R.photoT = PHOTO.flash;
  R.photoCap = photo.id;
  sfx('shutter');
}

export function photoStar(id: number): boolean {
  const photo = state.photos.find((p) => p.id === id);
  if (!photo) return false;
  photo.star = !photo.star;
  sfx('ui');
  save();
  return true;
}

export function photoDel(id: number): boolean {
  const i = state.photos.findIndex((p) => p.id === id);
  if (i < 0) return false;
  state.photos.splice(i, 1);
  save();
  return true;
}

/** The camera's flash fades. */
export function flashUpdate(dt: number): void {
  if (R.photoT > 0) R.photoT -= dt;
}
