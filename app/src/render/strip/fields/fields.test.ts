/*
 * Draws whole frames of the fields into a small strip and checks the numbers and pixels they leave
 * behind. Each frame passes through `draw`, which sets the size, readies the light and hands back
 * a copy of the picture, while `WFL` and `robotDraw` keep what the painters noted on the way. The
 * cache test asks the layer's builder directly.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { ensureEnv } from '../../light/env';
import { mapX, mapY, WIDE } from '../../shared/metrics';
import { buf, enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { robotDraw } from '../../traces';
import '../../../robot/index';
import { WFL, wFieldsBuild } from './layer';
import { wFields } from './scene';
import { terraceTop } from './terraces';

const [W, H] = [480, 100];
const robot = { x: 90, y: 230, z: 0.4, dir: 1, anim: 'idle', mood: 0.3, target: null, ent: 0 };

/**
 * The light must stand before `wFields`, since the water reads `env`. The buffer is emptied first,
 * so a 0 left in it marks a pixel nobody painted.
 */
function draw(more: object, t = 1): Uint32Array {
  const view = quietView({ season: 'spring', hour: 12, scene: 'fields', weather: 'clear', robot, ...more });
  Object.assign(WIDE, { iw: W, ih: H });
  ensureEnv(view);
  enterWide(W, H);
  buf.px.fill(0);
  wFields(view, t);
  return buf.px.slice();
}
afterEach(leaveWide);

describe('the fields in the strip', () => {
  // At 100 rows the hills end at 40 and the path starts at 86, hence 44 and 42; the second terrace
  // starts at 44 + round(42 * 0.25 ** 1.3) = 51.
  it('step down in four terraces that widen towards the viewer', () => {
    draw({});
    expect([WFL.yb, WFL.tot]).toEqual([44, 42]);
    expect([0, 1, 2, 3, 4].map((i) => terraceTop(44, 42, i))).toEqual([44, 51, 61, 73, 86]);
  });

  it.each([
    ['spring', 4],
    ['rainy', 4],
    ['summer', 0],
    ['autumn', 2],
    ['winter', 0],
  ])('in %s flood %i of them, and leave no hole in the picture', (season, flooded) => {
    const picture = draw({ season });
    expect(WFL.water.length).toBe(flooded);
    // The sky has its painter elsewhere; from the foot of the hills down everything is covered.
    expect(picture.indexOf(0, W * 44)).toBe(-1);
  });

  it('keep their picture until size or season change', () => {
    const first = wFieldsBuild({ season: 'summer' }, W, H);
    expect(wFieldsBuild({ season: 'summer' }, W, H)).toBe(first);
    expect(wFieldsBuild({ season: 'winter' }, W, H)).not.toBe(first);
  });

  it('have the robot on their own rows from the first frame on', () => {
    draw({});
    expect([mapX(0), mapX(180)]).toEqual([10, W - 10]);
    expect([mapY(200), mapY(290)]).toEqual([H - 10, H - 3]);
    expect(robotDraw.fy).toBeGreaterThanOrEqual(H - 10);
    expect(robotDraw.fy).toBeLessThanOrEqual(H - 3);
  });
});
