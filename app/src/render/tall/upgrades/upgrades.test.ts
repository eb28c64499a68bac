import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { HomeView } from '../../../core/records/view';
import { buildHome } from './by-depth';

const DEPTHS = ['back', 'sign', 'mid', 'garland', 'low'];
const depthsOf = (id: string) =>
  DEPTHS.filter((depth) => {
    const picture = new Surface(180, 320);
    buildHome(picture.getContext(), 'autumn', { [id]: true } as unknown as HomeView, depth);
    return picture.px.some(Boolean);
  });

it.each([
  ['home_sakura', ['back']],
  ['home_sign', ['sign']],
  ['home_ekiben', ['mid']],
  ['home_wisteria', ['mid']],
  ['home_lanterns', ['garland']],
  ['home_temizuya', ['low']],
  ['home_moss', ['low']],
  ['home_cat', []],
])('%s stands at its depth only', (id, depths) => {
  expect(depthsOf(id)).toEqual(depths);
});
