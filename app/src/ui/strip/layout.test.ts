import { expect, it } from 'vitest';
import { sidePanelWidth, stripSize } from './layout';

it.each([
  [900, 95, 'small low'],
  [900, 96, 'small'],
  [900, 150, 'small'],
  [760, 300, 'small'],
  [761, 151, 'mid'],
  [761, 260, 'mid'],
  [761, 261, ''],
])('a strip of %d × %d counts as "%s"', (w, h, classes) => {
  const size = Object.entries(stripSize(w, h));
  expect(size.flatMap(([name, on]) => (on ? [name] : [])).join(' ')).toBe(classes);
});

it('gives the side panel its share of the strip, within bounds', () => {
  expect([800, 1280, 2000].map(sidePanelWidth)).toEqual([300, 461, 620]);
});
