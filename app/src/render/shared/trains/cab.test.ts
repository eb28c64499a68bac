import { expect, it } from 'vitest';
import '../../../robot/index';
import { Surface } from '../../../art/surface';
import { quietView } from '../../testing';
import { frame } from '../../traces';
import type { TrainLike } from './layout';
import { drawOwnTrain } from './own';

const TIERS = [null, 0, 1, 2, 3, 4];

it.each(TIERS.flatMap((tier) => [true, false].map((moving) => [tier, moving] as const)))(
  'at the controls he keeps inside his engine: tier %s, under way %s',
  (tier, moving) => {
    const robot = { x: 100, y: 170, dir: 1, anim: 'idle', wear: { head: 'straw_hat' } };
    // Another place, or the engine before would still be fading.
    frame.scene = `${tier}`;
    frame.view = quietView({ robot });
    const picture = (driven: boolean) => {
      const surface = new Surface(60, 60);
      const train = { cars: ['loco'], tier, condition: 1 } as TrainLike;
      drawOwnTrain(surface.getContext(), train, 0, 50, { wf: 0, lit: false, t: 1, robot: driven, rattle: moving });
      return surface.px;
    };
    const [driven, empty] = [picture(true), picture(false)];
    const his = [...driven.keys()].filter((i) => driven[i] !== empty[i]);
    expect(his.length).toBeGreaterThan(25);
    expect(his.filter((i) => !empty[i])).toEqual([]);
  },
);
