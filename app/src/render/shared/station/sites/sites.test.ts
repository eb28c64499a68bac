import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SiteJob, SiteView, View } from '../../../../core/records/view';
import { burstAt } from '../../../fx/bursts';
import { paint } from '../../../paint';
import { enterWide, leaveWide, Wx, wc } from '../../../surface';
import { quietView } from '../../../testing';
import { S16 } from '../../../traces';
import { findColumns, shownColumn } from '../../figures/columns';
import { feetRow, findFooting, worksAtSite } from '../../figures/footing';
import { walkThere } from '../../figures/robot-column';
import { clearHits, depthSet, HITS, hitCount, WIDE, WM } from '../../metrics';
import { memoryOf, s16Prep } from './memory';
import { s16Tall, s16Wide } from './passes';

const site = (more: object = {}): SiteView =>
  ({
    kind: 'building',
    id: 'tea_house',
    phase: 'frame',
    p: 0.5,
    x: 90,
    z: 0.84,
    done: false,
    left: 16,
    piles: [{ kind: 'plank', n: 4, max: 6, x: 120, z: 0.5 }],
    saw: { x: 70, z: 0.4 },
    cart: null,
    helpers: [],
    ...more,
  }) as unknown as SiteView;

const viewOf = (sites: SiteView[], job?: Partial<SiteJob>, x = 90) =>
  quietView({
    scene: 'station',
    season: 'summer',
    station: { buildings: [], residents: [], site: sites[0] ?? null, sites },
    robot: {
      x,
      y: 174,
      z: 0.84,
      anim: 'idle',
      job: job && { site: 'tea_house', kind: 'building', high: 0, t: 0, ...job },
    },
  });

vi.mock('../../../fx/bursts', { spy: true });
const burst = vi.mocked(burstAt);
function draw(view: View, t: number): string[] {
  clearHits();
  wc.px.fill(0);
  paint(s16Prep, view);
  paint(s16Wide, Wx, view, t, 0.03);
  return HITS.slice(0, hitCount).map(({ kind, id }) => `${kind} ${id}`);
}
const itemsOf = (kind: string) => S16.items.slice(0, S16.n).filter((item) => item.kind === kind);
const bursts = () => burst.mock.calls.map(([kind]) => kind);

beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  enterWide(680, 100);
  Object.assign(WM, { sc: 'station', ax0: 212, aw: 273, f0: 79, f1: 91 });
  depthSet(91, 79);
  burst.mockClear();
});
afterEach(() => {
  draw(viewOf([]), 0);
  leaveWide();
});

describe('a building site', () => {
  it('keeps what it raises in ruins elsewhere, until it is done', () => {
    const ward = site({ kind: 'ward', id: 'torii_small' });
    expect(draw(viewOf([site(), site({ id: 'house2', second: true }), ward]), 1)).toContain('ward torii_small');
    expect([S16.hide, S16.hide2, S16.hideW]).toEqual(['tea_house', 'house2', 'torii_small']);
    draw(viewOf([site({ done: true })]), 1);
    expect([S16.hide, S16.hide2, S16.hideW]).toEqual([null, null, null]);
  });

  it('puts up its scaffold little by little in the player’s sight, else at once', () => {
    const inked = (t: number, phase: string) => {
      draw({ ...viewOf([site({ phase, p: 0, saw: null, piles: [] })]), t }, t);
      return wc.px.filter((p) => p !== 0).length;
    };
    const [before, still, up] = [inked(9, 'cut'), inked(9.1, 'frame'), inked(11, 'frame')];
    expect([still, up > before]).toEqual([before, true]);
    expect([inked(20, 'cut'), inked(29, 'frame')]).toEqual([before, up]);
  });

  it('comes after a moment when it is begun in the player’s sight, else at once', () => {
    const inked = (t: number, sites: SiteView[]) => {
      draw({ ...viewOf(sites), t }, t);
      return wc.px.some((p) => p !== 0);
    };
    const begun = [site({ phase: 'layout', saw: null })];
    expect([1, 1.5].map((t) => inked(t, []))).toEqual([false, false]);
    expect([2, 2.9, 3.7].map((t) => inked(t, begun))).toEqual([false, false, true]);
    expect([inked(4, []), inked(9, begun)]).toEqual([false, true]);
  });

  it('raises no second canopy under the one that stands', () => {
    const inked = (id: string) => {
      draw(viewOf([site({ id, phase: 'paint', piles: [], saw: null })]), 1);
      return wc.px.some((p) => p !== 0);
    };
    expect(['roof', 'waiting_room', 'pagoda'].map(inked)).toEqual([false, true, true]);
  });

  it('stays for a while after the opening, then fades away', () => {
    const view = viewOf([site({ phase: 'open', p: 1, done: true })]);
    expect([10, 22.9, 25.9, 26.1].map((t) => draw(view, t).length)).toEqual([1, 1, 1, 0]);
    draw(viewOf([]), 27);
    const seenLate = (left: number) => draw(viewOf([site({ phase: 'open', p: 1, done: true, left })]), 28).length;
    expect([0.1, 0].map(seenLate)).toEqual([1, 0]);
  });

  it('remembers two ladders of a phase', () => {
    const view = (x: number, phase = 'frame') => viewOf([site({ phase })], { step: 'hammer', climb: true }, x);
    for (const x of [80, 80.4, 90, 100]) draw(view(x), 1);
    expect(memoryOf(view(0).station!.site!).ladders).toEqual([90, 100]);
    draw(view(70, 'walls'), 1);
    expect(memoryOf(view(0).station!.site!).ladders).toEqual([70]);
  });

  it('rolls its cart in from the side', () => {
    const view = viewOf([site({ phase: 'deliver', cart: { x: 60, z: 0.5, dir: 1, left: 3, kind: 'plank' } })]);
    const at = [10, 11.5, 13].map((t) => {
      draw(view, t);
      return itemsOf('cart')[0].X;
    });
    expect(at.map((X) => X - at[2])).toEqual([-70, -18, 0]);
  });

  it('has its empty cart pulled away', () => {
    const carter = { id: 'carter', x: 54, z: 0.5, dir: 1, anim: 'idle' };
    const cart = { x: 60, z: 0.5, dir: 1, left: 0, kind: 'plank' };
    for (const t of [15, 20]) draw(viewOf([site({ phase: 'deliver', cart, helpers: [carter] })]), t);
    const start = itemsOf('cart')[0].X;
    const at = [20.1, 21.5, 22.9, 23].map((t) => {
      draw(viewOf([site()]), t);
      return [...itemsOf('cart'), ...itemsOf('person')].map(({ X }) => X - start);
    });
    expect(at).toEqual([[0, -9], [-18, -27], [-65, -74], []]);
  });

  it('shows a tame yokai that lends a hand once', () => {
    const view = viewOf([site({ helpers: [{ id: 'kappa', key: 'y1', yokai: true, act: 'help', x: 84, z: 0.5 }] })]);
    const friends = ['y1', 'y2'].map((key) => ({ id: 'kappa', key, act: 'help', x: 84, z: 0.5, dir: 1 }));
    draw({ ...view, station: { ...view.station!, yokaiFriends: friends } } as View, 1);
    expect([itemsOf('yokai').length, itemsOf('friend').map(({ a }) => (a as { key: string }).key)]).toEqual([
      1,
      ['y2'],
    ]);
  });

  it('shows him in every frame on his way back from it', () => {
    leaveWide();
    const shown = Array.from({ length: 60 }, (_, i) => {
      const view = viewOf([site()], i < 5 ? { step: 'hammer' } : undefined);
      const onPlatform = !S16.tallOn && !worksAtSite(view);
      paint(s16Tall, Wx, view, 50 + i / 30, 1 / 30);
      return Number(onPlatform) + itemsOf('robot').length;
    });
    expect([S16.tallOn, new Set(shown)]).toEqual([false, new Set([1])]);
  });

  it.each([4, 176])('shows him whole in a narrow window, too, while he works at its edge, at %i', (x) => {
    const view = viewOf([site({ x })], { step: 'hammer' }, x);
    findColumns(view, 60, 'station');
    paint(s16Tall, Wx, view, 60, 1 / 30);
    expect(Math.abs(itemsOf('robot')[0].X - 90)).toBe(72);
  });

  it.each([
    ['is left for the platform', 174, 26, 45],
    ['is left for the roof of the house', 158, 26, 25],
  ])('%s at a walking pace where his train moves him aside', (_, y, first, last) => {
    const train = { kind: 'own', state: 'park', x: 20 };
    const columns = Array.from({ length: 180 }, (_, i) => {
      const view = { ...viewOf([site({ x: 20 })], i < 5 ? { step: 'hammer' } : undefined, 26), train } as View;
      if (i > 90) Object.assign(view.robot!, { y, up: y < 174 });
      findFooting(view, 50 + i / 30, 'station');
      findColumns(view, 50 + i / 30, 'station');
      return shownColumn(view.robot!);
    });
    const steps = columns.slice(1).map((x, i) => Math.abs(x - columns[i]));
    expect([columns[0], Math.max(...steps) <= 1.5]).toEqual([first, true]);
    expect(columns[179]).toBeGreaterThan(last);
  });

  it('is left facing the way that he is seen to go, also while his own steps lead back', () => {
    const him = { x: 0, y: 0, anim: 'walk' as const, dir: -1 };
    const columns = Array.from({ length: 20 }, (_, i) => {
      const job = i < 5 ? { step: 'hammer' } : undefined;
      const train = { kind: 'own', state: 'park', x: 20 };
      const view = { ...viewOf([site({ x: 20 })], job, 40 - i / 2), train } as View;
      findFooting(view, 80 + i / 30, 'station');
      findColumns(view, 80 + i / 30, 'station');
      walkThere(him);
      return shownColumn(view.robot!);
    });
    expect([columns[19] > columns[10], him.dir]).toEqual([true, 1]);
  });

  it('has him at its foot and up on its scaffold, whether his train is parked there or not', () => {
    const train = { kind: 'own', state: 'park', x: 20 };
    const rows = [{}, { train }].map((more, i) =>
      [0, 0.4].map((high) => {
        const view = { ...viewOf([site({ x: 40 })], { step: 'hammer', high }, 40), ...more } as View;
        Object.assign(view.robot!, { y: 174 - 14 * high, up: false });
        findFooting(view, 130 + 10 * i, 'station');
        paint(s16Tall, Wx, view, 130 + 10 * i, 1 / 30);
        return (itemsOf('robot')[0].a as { y: number }).y;
      }),
    );
    expect(rows).toEqual([0, 1].map(() => [211, 211 - 14 * 0.4]));
  });

  it('has him look at his work on the ladder, too, where he came from the other side', () => {
    const job = { step: 'hammer', climb: false };
    const { robot, ...view } = viewOf([site()], job, 100);
    const seen = Array.from({ length: 40 }, (_, i) => {
      const anim = i < 10 || i >= 20 ? 'walk' : 'fix';
      Object.assign(robot!, { x: Math.max(90, 100 - i), goal: 88.5, anim, dir: i < 10 ? -1 : 1 });
      Object.assign(robot!.job!, { climb: i >= 20 });
      findColumns({ ...view, robot }, 150 + i / 30, 'station');
      const him = { x: 0, y: 0, anim: robot!.anim, dir: robot!.dir };
      walkThere(him);
      return him.dir;
    });
    expect([seen[5], seen[15], seen[25], seen[39]]).toEqual([-1, 1, 1, 1]);
  });

  it('has him climb down first where he comes from the roof of the house', () => {
    const view = viewOf([site()], undefined, 26);
    const robot = Object.assign(view.robot!, { y: 158, up: true });
    const rows = Array.from({ length: 150 }, (_, i) => {
      if (i > 5)
        Object.assign(robot, { y: Math.min(174, robot.y + 1), up: false, job: { site: 'tea_house', high: 0 } });
      findFooting(view, 90 + i / 30, 'station');
      paint(s16Tall, Wx, view, 90 + i / 30, 1 / 30);
      return S16.tallOn ? (itemsOf('robot')[0].a as { y: number }).y : feetRow(robot);
    });
    const steps = rows.slice(1).map((row, i) => Math.abs(row - rows[i]));
    expect([rows[0], rows[149], Math.max(...steps) <= 3]).toEqual([107, 211, true]);
  });

  it('throws dust where a pile shrinks, and only then', () => {
    draw(viewOf([site()]), 1);
    draw(viewOf([site()]), 2);
    expect(bursts()).toEqual([]);
    draw(viewOf([site({ piles: [{ kind: 'plank', n: 3, max: 6, x: 120, z: 0.5 }] })]), 3);
    expect(bursts()).toEqual(['dust']);
  });
});

describe('the ribbon', () => {
  const open = site({ phase: 'open', p: 1, done: true });
  const FIRST = ['ribbon16', 'confetti16', 'petals', 'petals'];

  it('falls when he has cut it', () => {
    const cutting = (t: number) => viewOf([open], { step: 'admire', item: 'ribbon', t });
    draw(cutting(0.61), 1);
    expect(bursts()).toEqual([]);
    draw(cutting(0.62), 1.1);
    expect(bursts()).toEqual(FIRST);
  });

  it('falls by itself at once when nobody is there, and soon when he is busy', () => {
    draw(viewOf([open]), 1);
    expect(bursts()).toEqual(FIRST);
    draw(viewOf([]), 2);
    burst.mockClear();
    draw(viewOf([open], { step: 'hammer' }), 3);
    draw(viewOf([open], { step: 'hammer' }), 3.7);
    expect(bursts()).toEqual([]);
    draw(viewOf([open], { step: 'hammer' }), 3.9);
    expect(bursts()).toEqual(FIRST);
  });

  it('lets confetti fly twice a second for six seconds, however fast the frames come', () => {
    for (const rate of [20, 60]) {
      burst.mockClear();
      for (let i = 0; i < 10 * rate; i++) draw(viewOf([open]), 100 + i / rate);
      expect(bursts().length - FIRST.length).toBe(11);
      draw(viewOf([]), 200);
    }
  });
});
