// Access to the saved records of later features: each call gives the live record and makes it when it is missing.
// Their first values are in fresh.ts; what stands in them belongs to their features.
import type { YokaiState } from '../core/records/state';
import { v7Fresh, v8Fresh, v11Fresh, v12Fresh, v13Fresh, v14Fresh } from './fresh';
import { hook, provide } from './hooks';
import { state } from './records';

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

/** An older game starts silently at the stage that its progress already owes. */
export function rev21S() {
  state.rev21 ??= { st: state.tut.done ? (hook.rev21Want?.() ?? 0) : 0, d: {}, wx: {} };
  state.rev21.wx ??= {};
  return state.rev21;
}

provide({ v7Fresh, v7S, v8Fresh, v8S, v11Fresh, v11S, v12Fresh, v12S, v13Fresh, v13S, v14Fresh, v14S, yk16S, rev21S });
