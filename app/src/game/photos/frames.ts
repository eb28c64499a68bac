// Frames for the album that the robot doesn't take on a trip: the station before and after a change, rare weather, the seasons.
import type { AlbumPhoto } from '../../core/records/state';
import type { Key } from '../../text/api';
import { R, state } from '../records';
import { live } from '../shared/calls';
import { placeOf } from '../trips/places';
import { putInAlbum, takePhoto } from './album';

/** The interface keeps the frame as the picture before, or stores it under a photo: alone, or beside the one before. */
export interface FrameRequest {
  part: 'a' | 'b';
  id?: number;
  pair?: boolean;
  /** It is of something in the sky. */
  sky?: boolean;
}

export function townNow(): string {
  const { act, lastTown } = state;
  return act?.town ?? (placeOf(lastTown) ? lastTown! : 'market');
}

type Marks = Pick<AlbumPhoto, 'star' | 'rev' | 'wx21' | 'se22'>;

/** Puts a frame of now into the album, under a caption; null while nobody watches. */
export function photo21<K extends string>(caption: Key<K>, marks: Marks = {}): AlbumPhoto | null {
  if (!live()) return null;
  const scene = R.scene === 'town' ? 'town' : 'ride';
  const photo = { ...takePhoto({ town: townNow(), spot: 'nature', scene, pid: null }), k21: caption, ...marks };
  putInAlbum(photo);
  return photo;
}
