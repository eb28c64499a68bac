/*
 * Draws the station's animals in three states, a ruin by day, a ruin by night and a station with
 * people back, and compares the ids that reach a mocked `drawAnimal`, in the order of the two
 * passes.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { ActorsApi } from '../../../actors/api';
import { Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';
import { ensureEnv } from '../../light/env';
import { WIDE } from '../../shared/metrics';
import { stationLayout } from '../../shared/station/layout';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { dwellers } from './dwellers';

afterEach(() => {
  // The actors and the wide surface are shared state, which the next case would inherit.
  QM.Actors = undefined;
  leaveWide();
});

it.each([
  ['a ruin by day', 0, 12, ['fox', 'deer']],
  ['a ruin by night', 0, 23, []],
  ['a station to which people have come back', 3, 12, []],
])('animals live in %s', (_, stage, hour, who) => {
  const drawAnimal = vi.fn();
  QM.Actors = { drawAnimal } as unknown as ActorsApi;
  const station = {
    buildings: [{ id: 'platform', state: 'ruin', p: 0 }],
    props: [],
    residents: [],
    rev: { stage, k: 1 },
  };
  const view = quietView({ hour, station });
  Object.assign(WIDE, { iw: 960, ih: 100 });
  ensureEnv(view);
  enterWide(stationLayout(view).ww, 100);
  // Trains pass before those who are drawn first.
  for (const beyond of [true, false]) dwellers(new Surface(960, 100).getContext(), view, 1, beyond);
  // The cat comes only if the food cart yields a roof, so these cases leave it out.
  const seen = drawAnimal.mock.calls.map(([, , , id]) => id).filter((id) => id !== 'cat');
  expect(seen).toEqual(who);
});
