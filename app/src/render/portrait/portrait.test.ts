/*
 * Checks the portrait service by the pixels it leaves on real surfaces and by the identity of the
 * pictures it returns, as a picture asked for twice must be the same object. The robot's and the
 * yokai's rigs are replaced by fakes hung on QM, which show when a rig is called, with what state,
 * and what happens when it gives nothing. QM, the current frame and the two mocked functions are
 * shared by the tests, so they are reset after each one.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { pixelOf } from '../../art/blend';
import { Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import type { View } from '../../core/records/view';
import { acOk, acYokai } from '../shared/figures/people';
import { frame } from '../traces';
import { PORTRAIT, passengerFrom, portrait } from './service';

// With spy the real functions stay in place and can be given other answers by a single test.
vi.mock('../shared/figures/people', { spy: true });

/**
 * The alpha value is the top byte of a pixel. The index assumes a row of 48 pixels, so this
 * doesn't suit pictures of another width.
 */
const alphaAt = (picture: unknown, x: number, y: number) => (picture as Surface).px[y * 48 + x] >>> 24;

afterEach(() => {
  QM.Actors = QM.Game = QM.Robot = undefined;
  frame.view = null;
  vi.mocked(acOk).mockReset();
  vi.mocked(acYokai).mockReset();
});

it('paints every bust once, framed, and as a dark shape without its background', () => {
  for (const id of Object.keys(PORTRAIT)) {
    const bust = portrait(id);
    expect(portrait(id), id).toBe(bust);
    // The corner is cut out by pframe, while (24, 2) is background and must be opaque.
    expect([alphaAt(bust, 0, 0), alphaAt(bust, 24, 2)], id).toEqual([0, 255]);
    const shape = portrait(id, null, { silhouette: true }) as Surface;
    // No frame corner reaches (2, 2), so a clear pixel there shows that the background was wiped.
    expect([alphaAt(shape, 2, 2), shape.px.some((p) => p >>> 24 === 255)], id).toEqual([0, true]);
  }
});

it('gives the kodama for whom it does not know, and a look its own bust', () => {
  // Plain objects inherit a member called constructor, so a careless lookup would find something
  // under this name.
  expect(portrait('constructor')).toBe(portrait('kodama'));
  expect(portrait('nobody', null, { look: { body: 'child' } })).not.toBe(portrait('kodama'));
});

// Width and height, then the expected left, top and side. Above 48 the side is a whole multiple,
// centred: 100 × 60 holds it once, at (100 - 48) / 2 = 26 and (60 - 48) / 2 = 6.
it.each([
  [36, 36, 0, 0, 36],
  [64, 64, 8, 8, 48],
  [96, 96, 0, 0, 96],
  [100, 60, 26, 6, 48],
])('fits a canvas of %i × %i', (w, h, x, y, side) => {
  const canvas = portrait('granny', new Surface(w, h)) as Surface;
  const rows = [...canvas.px.keys()].filter((i) => canvas.px[i]).map((i) => Math.floor(i / w));
  const columns = [...canvas.px.keys()].filter((i) => canvas.px[i]).map((i) => i % w);
  const range = (list: number[]) => [Math.min(...list), Math.max(...list)];
  expect([range(columns), range(rows)]).toEqual([
    [x, x + side - 1],
    [y, y + side - 1],
  ]);
});

it('shows the robot in what he wears, and never his rig as a shape', () => {
  const bare = portrait('robot', null, { wear: { head: '', neck: '', back: '', badge: '' } });
  expect(bare).toBe(portrait('robot', null, { wear: null }));
  expect(portrait('robot', null, { wear: { head: 'straw_hat' } })).not.toBe(bare);
  const rig = vi.fn((canvas: Surface) => canvas);
  QM.Robot = { portrait: rig } as unknown as typeof QM.Robot;
  const canvas = new Surface(72, 72);
  expect(portrait('robot', canvas, { robot: { rust: 0.4 } })).toBe(canvas);
  expect(rig).toHaveBeenCalledWith(canvas, expect.objectContaining({ rust: 0.4, mood: 0.3, t: 0.4, noState: true }));
  frame.view = { robot: null, car: { robot: { rust: 0.7 } } } as View;
  portrait('robot', canvas);
  expect(rig).toHaveBeenLastCalledWith(canvas, expect.objectContaining({ rust: 0.7 }));
  // He has boarded, and nobody looks into his train.
  frame.view = { robot: null, car: null } as View;
  QM.Game = { state: { robot: { rust: 0.2 } } } as unknown as typeof QM.Game;
  portrait('robot', canvas);
  expect(rig).toHaveBeenLastCalledWith(canvas, expect.objectContaining({ rust: 0.2 }));
  portrait('robot', canvas, { silhouette: true });
  // The three calls with a canvas and no silhouette are counted; the dark shape adds none.
  expect(rig).toHaveBeenCalledTimes(3);
});

describe('the yokai rig', () => {
  const red = '#ff0000';
  const drawn = (w: number, h: number, id: string) => {
    QM.Actors = { YOKAI: [id] } as unknown as typeof QM.Actors;
    vi.mocked(acOk).mockReturnValue(true);
    // The fake rig paints a box that stands on (x, y), scaled as asked, and reports its bounds.
    vi.mocked(acYokai).mockImplementation((ctx, x, y, _id, o) => {
      const k = Number(o?.scale);
      ctx.fillStyle = red;
      ctx.fillRect(x - (w * k) / 2, y - h * k, w * k, h * k);
      return { x: x - (w * k) / 2, y: y - h * k, w: w * k, h: h * k };
    });
    return (portrait(id) as Surface).px.filter((p) => p === pixelOf(red)).length;
  };

  it('shows small ones at twice their size, in the middle', () => {
    // 20 × 22 doubled is 40 × 44 and fits into 48, so four times the pixels are red. 30 × 28 would
    // become 60 × 56 and stays single.
    expect(drawn(20, 22, 'kitsune')).toBe(4 * 20 * 22);
    expect(drawn(30, 28, 'oni')).toBe(30 * 28);
  });

  it('gives way to the painted bust when it fails', () => {
    // Taken before the rig exists, so this is the painted bust to compare with.
    const painted = portrait('kappa');
    QM.Actors = { YOKAI: ['kappa'] } as unknown as typeof QM.Actors;
    vi.mocked(acOk).mockReturnValue(true);
    vi.mocked(acYokai).mockReturnValue(null);
    expect(portrait('kappa')).toBe(painted);
  });
});

it('draws a small person as large as whole pixels allow', () => {
  const canvas = passengerFrom({}, null, new Surface(36, 60)) as Surface;
  const sprite = passengerFrom({}) as Surface;
  // Twice the size in both directions makes four times the painted pixels.
  expect(canvas.px.filter(Boolean)).toHaveLength(4 * sprite.px.filter(Boolean).length);
});
