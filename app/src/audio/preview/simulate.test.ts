// The long simulation is the only watch for sources that nobody stops. It runs at a rate that only a real browser can refuse.
import { expect, it } from 'vitest';
import { openSound } from '../../../../tools/sound-page';

it('lives through station and radio at its own low rate', async () => {
  const sound = await openSound();
  const { stats } = await sound.sim(6, { phase: 'day', radio: 'moon', statEvery: 2 });
  await sound.close();
  expect(stats).toHaveLength(3);
  expect(stats[2]).toMatchObject({ station: 'moon' });
  expect(stats[2].live).toBeGreaterThan(5);
});
