// Wards in the full window: a narrow window cuts off the scene's edges, and no ward may lie there. In the strip none hides.
import { expect, it } from 'vitest';
import type { WardId } from '../../../data/ids';
import { V8 } from '../../../data/wards';
import { WIDE, WM } from '../../shared/metrics';
import { choreColumn } from '../../shared/station/chores/table';
import { SLAY, stationLayout } from '../../shared/station/layout';
import { quietView } from '../../testing';
import { v8PlaceWards } from './place';
import { V8N } from './record';

const { WARDS, WARD_ORDER } = V8;

const span = (ids: readonly WardId[], wide = false) => {
  const items = ids.map((id) => ({ id, x: WARDS[id].x, state: 'done', lit: false }));
  v8PlaceWards(quietView({ station: { wards: { items } } }), wide);
  return V8N.wards.map(({ id, X, o }) => ({ id, from: X - o.ax, to: X - o.ax + o.c.width }));
};

it('each stands whole where a narrow window shows it, and the bell makes room for the large shrine', () => {
  const all = span(WARD_ORDER);
  for (const { id, from, to } of [...WARD_ORDER.flatMap((ward) => span([ward])), ...all]) {
    expect(from, id).toBeGreaterThan(6);
    expect(to, id).toBeLessThan(174);
  }
  const bell = all.find(({ id }) => id === 'bell_tower')!;
  expect(all.filter(({ from, to }) => from < bell.to && to > bell.from)).toEqual([bell]);
});

it('in the strip the gate of charms looks out beside the workbench', () => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  stationLayout(quietView({}));
  Object.assign(WM, { sc: 'station', ax0: SLAY.pc0, aw: 0.86 * SLAY.T });
  const [{ from, to }] = span(['ofuda_gate'], true);
  expect((from + to) / 2).toBeLessThan(choreColumn('workbench', 0) - 20);
});
