import { expect, test } from 'vitest';
import { Surface } from '../../art/surface';
import { B, buf } from '../surface';
import { hidesSky, landStands, layersStand, rememberSky } from './before-sky';

test('on a ride the land hides the sky, and a lamp that is lit afterwards does not', () => {
  buf.getContext().fillStyle = '#203060';
  B.fillRect(0, 0, buf.width, buf.height);
  rememberSky(100);
  B.fillStyle = '#305030';
  B.fillRect(0, 60, 40, 40);
  landStands();
  B.fillStyle = '#ffffff';
  B.fillRect(0, 0, buf.width, 50);
  const asked = [hidesSky(10, 70), hidesSky(10, 59), hidesSky(50, 70), hidesSky(50, 20), hidesSky(50, 100)];
  expect(asked).toEqual([true, false, false, false, true]);
});

test('in a town its layers and the waiting train hide the sky', () => {
  const houses = new Surface(buf.width, buf.height);
  houses.getContext().fillRect(100, 80, 20, 100);
  layersStand([{ c: houses, t: null, tk: '' }, null], [10, 90, 30]);
  const asked = [hidesSky(110, 90), hidesSky(130, 90), hidesSky(20, 95), hidesSky(20, 85), hidesSky(110, -5)];
  expect(asked).toEqual([true, false, true, false, false]);
});
