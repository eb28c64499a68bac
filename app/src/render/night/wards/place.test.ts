// Wards in the full window: a narrow window cuts off the scene's edges, and no ward may lie there.
import { expect, it } from 'vitest';
import type { WardId } from '../../../data/ids';
import { V8 } from '../../../data/wards';
import { quietView } from '../../testing';
import { v8PlaceWards } from './place';
import { V8N } from './record';

const { WARDS, WARD_ORDER } = V8;

const span = (ids: readonly WardId[]) => {
  const items = ids.map((id) => ({ id, x: WARDS[id].x, state: 'done', lit: false }));
  v8PlaceWards(quietView({ station: { wards: { items } } }), false);
  return V8N.wards.map(({ id, X, o }) => ({ id, X, from: X - o.ax, to: X - o.ax + o.c.width }));
};

it('each but the bell tower, which stays at its own column, stands whole where a narrow window shows it', () => {
  for (const { id, X, from, to } of span(WARD_ORDER)) {
    if (id === 'bell_tower') expect(X).toBe(WARDS.bell_tower.x);
    else {
      expect(from, id).toBeGreaterThan(6);
      expect(to, id).toBeLessThan(174);
    }
  }
});
