// The dark moment between two places.
import { afterEach, expect, it, vi } from 'vitest';
import { useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import { fadeTick, flashFade } from './effects';

afterEach(() => {
  vi.unstubAllGlobals();
  useSource();
  QM.Render = undefined;
});

it.each([
  ['until the new place is painted', 900, 900],
  ['for a moment at least', 0, 160],
  ['not for ever, should it never be', 99_999, 8160],
])('stays dark %s', (_, painted, until) => {
  const classes = new Set<string>();
  const classList = { add: (name: string) => classes.add(name), remove: (name: string) => classes.delete(name) };
  vi.stubGlobal('document', { getElementById: () => ({ classList }) });
  vi.stubGlobal('requestAnimationFrame', (shown: () => void) => shown());
  let now = 0;
  useSource({ now: () => now });
  QM.Render = { stillElsewhere: () => now < painted } as typeof QM.Render;
  flashFade();
  for (; classes.size && now < 9999; now += 20) fadeTick();
  expect(now - 20).toBe(until);
});
