import { expect, it } from 'vitest';
import { forgetFormerGame } from '../../core/new-game';
import { quietView } from '../testing';
import { frame } from '../traces';
import { comesIn, coming, goesOut, watchStation } from './coming';

it('what is put up at the station while the player looks on comes little by little, else it is there', () => {
  const at = (t: number, ...names: string[]) => {
    watchStation(t);
    return names.map((name) => comesIn(name, t, 1));
  };
  expect(at(10, 'bench')).toEqual([1]);
  expect(at(10.5, 'bench', 'box')).toEqual([1, 0]);
  expect(at(10.75, 'bench', 'box')).toEqual([1, 0.25]);
  expect(at(10.75, 'bench', 'box')).toEqual([1, 0.25]);
  watchStation(11);
  expect([goesOut('box', 11, 1), goesOut('box', 11, 1)]).toEqual([0, 0]);
  expect(goesOut('bench', 11, 1)).toBe(0.75);
  // He has looked elsewhere meanwhile.
  expect(at(30, 'bench', 'box', 'cart')).toEqual([1, 1, 1]);
});

it('nothing of another game is still on its way in the running one', () => {
  const puddles = { k: 0, t: Number.NaN };
  const seen = [coming(puddles, true, 40, 1), coming(puddles, false, 40.25, 1)];
  frame.view = quietView({ t: 40.25 });
  forgetFormerGame();
  seen.push(coming(puddles, false, 40.5, 1));
  frame.view = null;
  expect(seen).toEqual([1, 0.75, 0]);
});
