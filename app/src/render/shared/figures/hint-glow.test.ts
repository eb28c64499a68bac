import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { ensureEnv } from '../../light/env';
import { quietView } from '../../testing';
import { tallHintGlow } from './hint-glow';

it('the light around what is new is brighter by night, and breathes on while the game is held', () => {
  const shine = (hour: number, dt: number) => {
    ensureEnv(quietView({ hour }));
    const picture = new Surface(60, 60);
    tallHintGlow(picture.getContext(), { x: 30, y: 30 }, dt);
    return picture.px.reduce((sum, p) => sum + (p >>> 24), 0);
  };
  const [noon, night] = [shine(12, 0), shine(23, 0)];
  expect(night).toBeGreaterThan(1.4 * noon);
  expect(shine(23, 0.4)).not.toBe(night);
});
