// How loud each layer is, and what sounds by nature at each time of the day.
import type { PhaseId } from '../../../data/ids';
import type { LayerName } from '../layers';

/** 1 is a layer's own loudness; a missing layer is silent. */
export type Levels = Partial<Record<LayerName, number>>;

export const BIRDS: readonly LayerName[] = ['sparrows', 'uguisu', 'crows', 'tonbi', 'owl'];
export const INSECTS: readonly LayerName[] = [
  'minmin',
  'minminBed',
  'higurashi',
  'crickets',
  'cricketBed',
  'suzumushi',
];

export const NATURE: Record<PhaseId, Levels> = {
  morning: {
    ...{ wind: 0.6, sparrows: 1, uguisu: 1, crows: 0.5, tonbi: 0.2, higurashi: 0.5, minmin: 0.35, minminBed: 0.25 },
    ...{ crickets: 0.15, frogs: 0.25, furin: 0.5, farTrain: 1 },
  },
  day: {
    ...{ wind: 0.8, sparrows: 0.35, uguisu: 0.3, crows: 0.3, tonbi: 0.7, minmin: 1, minminBed: 1 },
    ...{ frogs: 0.1, furin: 1, farTrain: 1 },
  },
  evening: {
    ...{ wind: 0.5, sparrows: 0.1, crows: 0.8, higurashi: 1, minmin: 0.2, minminBed: 0.25 },
    ...{ crickets: 0.45, cricketBed: 0.35, suzumushi: 0.3, frogs: 0.6, furin: 0.7, farTrain: 1 },
  },
  night: {
    ...{ wind: 0.35, crickets: 1, cricketBed: 1, suzumushi: 1, frogs: 0.8, owl: 1, furin: 0.2, farTrain: 0.5 },
  },
};

/** Layers that are silent stay so. */
export function scale(lv: Levels, names: readonly LayerName[], k: number): void {
  for (const name of names) if (lv[name]) lv[name] *= k;
}

/** What the mix asks of all layers and of the filters of their groups. */
export interface Mix {
  lv: Levels;
  natLP: number;
  natG: number;
  trainLP: number;
  wxLP: number;
  wxG: number;
  placeLP: number;
}
