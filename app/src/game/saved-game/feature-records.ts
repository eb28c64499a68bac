// Access to the saved records of later features: each call gives the live record and makes it when it is missing.
// Their first values are in fresh.ts; what stands in them belongs to their features.
import type { YokaiState } from '../../core/records/state';
import { state } from '../records';
import { v7Fresh, v8Fresh, v11Fresh, v12Fresh, v13Fresh, v14Fresh } from './fresh';

export const v7S = () => (state.v7 ??= v7Fresh());
export const v8S = () => (state.v8 ??= v8Fresh());
export const v11S = () => (state.v11 ??= v11Fresh());
export const v12S = () => (state.v12 ??= v12Fresh());
export const v13S = () => (state.v13 ??= v13Fresh());
export const v14S = () => (state.v14 ??= v14Fresh());

export function yk16S(): YokaiState {
  state.v16y ??= {
    n: 0,
    freed: 0,
    kinds: {},
    decor: [],
    autoDay: -99,
    uid: 0,
    tend: { day: 0, n: 0 },
    acc: {},
    coins: 0,
  };
  const yokai = state.v16y;
  yokai.acc ??= {};
  yokai.tend ??= { day: 0, n: 0 };
  yokai.decor ??= [];
  yokai.kinds ??= {};
  return yokai;
}
