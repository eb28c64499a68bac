// What is saved of the tame yokai as a whole. The yokai themselves are in `state.yokaiFriends`.
import type { YokaiState } from '../../core/records/state';
import { state } from '../records';

/** The record of the tame yokai, made when it is first asked for; older games have only a part of it. */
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
