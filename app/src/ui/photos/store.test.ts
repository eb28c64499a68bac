/*
 * Runs the stored pictures and the ones at hand against a fake local store. `text` is its single
 * entry and `room` the number of characters it accepts, while `album` fakes the game whose photos
 * count. The store tests write with `phStore` and read back through `phLoad`, so pruning and the
 * check of the owner are exercised together; the last test goes through `keep` and `photoSrc`
 * instead.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import type { AlbumPhoto } from '../../core/records/state';
import { keep, photoSrc } from './pictures';
import { phDrop, phLoad, phStore } from './store';

const KEY = 'quenmoor.save.photos';
/**
 * Only `toDataURL` is needed, and its length decides how much room a picture takes.
 */
const canvas = (size: number) => ({ toDataURL: () => 'x'.repeat(size) }) as unknown as HTMLCanvasElement;
const kept = () => [...phLoad().keys()].filter((key) => key !== 'game');

let text: string | null;
let room: number;
const album = (created: number, ...ids: number[]) => {
  QM.Game = { state: { created, photos: ids.map((id) => ({ id })) } } as never;
};

beforeEach(() => {
  text = null;
  room = 1000;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => (key === KEY ? text : null),
    setItem(_key: string, value: string) {
      if (value.length > room) throw new Error('full');
      text = value;
    },
  });
});
afterEach(() => {
  vi.unstubAllGlobals();
  QM.Game = undefined;
});

it('follows the album, and gives up the oldest pictures when the store is full', () => {
  album(1, 2, 9, 10);
  for (const id of [2, 9, 10]) phStore(id, canvas(100));
  expect(kept()).toEqual(['2', '9', '10']);
  album(1, 9, 10, 11);
  phStore(11, canvas(100));
  expect(kept()).toEqual(['9', '10', '11']);
  // Four pictures of 100 characters do not fit in 300, nor do three with their keys and quotes. So
  // 9 goes, then 10, and 11 and 12 remain.
  room = 300;
  phStore(12, canvas(100));
  expect(kept()).toEqual(['11', '12']);
  phDrop(11);
  expect(kept()).toEqual(['12']);
});

it('keeps what it has when a picture is too large for the store', () => {
  album(1, 1);
  phStore(1, canvas(100));
  // Picture 1 is given up in vain here, but only in the working copy: no write succeeds, so the
  // stored entry stays as it was.
  phStore(2, canvas(2000));
  expect(kept()).toEqual(['1']);
});

it('shows no picture of another game, and survives a broken entry', () => {
  album(1, 1);
  phStore(1, canvas(10));
  album(2, 1);
  expect(kept()).toEqual([]);
  // Unparsable text, null and a value that is not a string all come out as no pictures.
  for (text of ['{', 'null', '[3]']) expect(phLoad().size).toBe(0);
});

it('has the latest pictures at hand, and draws older ones again', () => {
  const drawn = canvas(1);
  album(1);
  Object.assign(QM.Game!, { photoView: () => ({}) });
  QM.Render = { photoOf: () => drawn } as never;
  // With 60 kept and 40 at hand, 0 to 19 have been pushed out: 59 is the very canvas taken, 0
  // comes from the renderer.
  const taken = Array.from({ length: 60 }, () => canvas(1));
  taken.forEach((picture, id) => void keep(id, picture));
  const at = (id: number) => photoSrc({ id } as AlbumPhoto);
  expect([at(59) === taken[59], at(0) === drawn]).toEqual([true, true]);
  QM.Render = undefined;
});
