// Nobody can listen while building: every layer is rendered in the browser, and its figures are checked.
import { expect, it } from 'vitest';
import { figures } from '../../../../tools/sound-figures';
import { openSound } from '../../../../tools/sound-page';
import { LAYERS } from './layers';

/** Wood, stones and clapping hands are ticks by nature, and rails are heard on the ride only. */
const TICKS = ['creak', 'wxCreak', 'seats', 'gravel', 'rattle', 'suzu'];

it('renders every layer audible, below full scale, and without a click', async () => {
  const sound = await openSound();
  const odd: string[] = [];
  const listen = async (name: string) => {
    const { finite, peak, loudest, clicks } = figures((await sound.hear(`${name}:ev`, 5))!);
    const clicked = clicks.length && !TICKS.includes(name);
    if (!finite || peak > -3 || loudest < -62 || clicked) odd.push(name);
  };
  const names = Object.keys(LAYERS).filter((name) => name !== 'rails');
  while (names.length) await Promise.all(names.splice(0, 8).map(listen));
  await sound.close();
  expect(odd).toEqual([]);
});
