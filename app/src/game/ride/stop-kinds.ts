// What may stop a train on the way.
import { rnd } from '../../core/chance';
import type { WeatherId } from '../../core/records/state';
import { own } from '../../data/lookup';
import { RIDE_EVENTS } from '../../data/ride-events';
import { phase } from '../clock/time';
import { weighted } from '../shared/maths';
import { upFx } from '../train/effects';

const KINDS = ['halt', 'deer', 'view', 'signal', 'weather'] as const;
const DEER_LAND = new Set(['local', 'fuji', 'kansai']);
const BAD_WEATHER: Partial<Record<WeatherId, number>> = { heavy_rain: 4, storm: 4, snow: 1.5, rain: 0.8 };

/** Weather that a train may have to wait out. */
export const isBad = (w: WeatherId) => w === 'typhoon' || (BAD_WEATHER[w] ?? 0) > 0;

/** Draws what may stop a train on such a stretch, in such weather. */
export function stopKind(seg: string | null, w: WeatherId, region: string, used: readonly string[]): string {
  const { STOP_AT } = RIDE_EVENTS;
  const weight = (kind: (typeof KINDS)[number]): number => {
    if (used.includes(kind)) return 0;
    if (kind === 'weather') return BAD_WEATHER[w] ?? 0;
    if (kind === 'view' && w === 'fog') return 0;
    const here = own(STOP_AT[kind], seg) ?? 0;
    if (kind !== 'deer') return here;
    const shy = phase() === 'day' ? 1 : 1.4;
    return here * (DEER_LAND.has(region) ? 1.3 : 1) * shy * (1 - upFx('safe'));
  };
  return weighted(KINDS, weight, rnd, 'signal');
}
