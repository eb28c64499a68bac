// The full window's street by night: where its ground is lit.
import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { finish } from '../street/painting';
import { newEdge } from './near-edge';
import { lightTown, litStreet } from './street-light';

it('lights the ground under lamps, and before as many booths as there are', () => {
  const street = new Surface(180, 320);
  street.getContext().fillRect(0, 200, 180, 120);
  const edge = newEdge();
  edge.flights.push([120, 250, 9]);
  edge.foot = 290;
  const dark = { em: new Surface(180, 320), lights: [], lanterns: [] };
  const lit = finish(litStreet({ c: street, t: null, tk: '' }, dark, edge));
  const shines = (stalls: number) => {
    lightTown(lit, 'kyoto', stalls);
    const { px } = lit.layer.street!.ground;
    const before = px.subarray(235 * 180, 260 * 180).some((p) => p !== 0);
    return [before, px[290 * 180 + 120] !== 0];
  };
  expect([shines(0), shines(4), shines(0)]).toEqual([
    [false, true],
    [true, true],
    [false, true],
  ]);
});
