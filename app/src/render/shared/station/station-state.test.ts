/*
 * Checks how building states turn into the still picture's key, how a site being raised shows as a
 * ruin, and what stands in for a missing station.
 */
import { afterEach, describe, expect, it } from 'vitest';
import type { StationView } from '../../../core/records/view';
import { quietView } from '../../testing';
import { S16 } from '../../traces';
import { bState, stationOf, stBKey } from './station-state';

// `S16` is shared by the whole module, so a site hidden in one test would otherwise change the
// next one's key.
afterEach(() => {
  S16.hide = null;
});

describe('the state of the buildings', () => {
  const station = {
    buildings: [
      { id: 'platform', state: 'done', p: 1 },
      { id: 'depot', state: 'build', p: 0.6 },
    ],
  } as unknown as StationView;

  it('makes one short key', () => {
    // Progress 0.6 counts as round(2.4), so the depot adds "dep", "b" and 2.
    expect(stBKey(station)).toBe('pladdepb2');
  });

  it('keeps the ruin while a site raises the building', () => {
    S16.hide = 'depot';
    expect(stBKey(station)).toBe('pladdepr');
    expect(bState(station, 'depot')).toMatchObject({ state: 'ruin', p: 0 });
    expect(bState(station, 'market')).toBeNull();
  });

  it('is that of a half-restored station while the game gives none', () => {
    const done = stationOf(quietView()).buildings.filter((b) => b.state === 'done');
    expect([stationOf(quietView()).buildings.length, done.length]).toEqual([20, 10]);
  });
});
