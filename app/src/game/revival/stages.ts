// How far the station has come back to life, from abandoned to alive: what hours of play and its buildings stand for, and what drawing sees.
import { CONFIG } from '../../core/config';
import type { StationView } from '../../core/records/view';
import { stLevel } from '../buildings/buildings';
import { v20H } from '../clock/play-hours';
import { R, state } from '../records';
import { clamp } from '../shared/maths';

const { h, lv, pre } = CONFIG.REVIVE21;
export const ALIVE = 7;
const BLEND_SEC = 2.5;

/** The stage that the game has earned by now. */
export function rev21Want(): number {
  if (!state.station) return 0;
  const hours = v20H();
  let stage = 0;
  for (let i = 0; i < h.length; i++) if (hours >= h[i]) stage = i;
  const built = lv[Math.min(stLevel(), lv.length - 1)];
  return Math.min(ALIVE, Math.max(stage, built));
}

/** An older game starts silently at the stage that its progress already owes. */
export function rev21S() {
  state.rev21 ??= { st: state.tut.done ? rev21Want() : 0, d: {}, wx: {} };
  state.rev21.wx ??= {};
  return state.rev21;
}

const view = { stage: 0, from: 0, k: 1 };

/** Once the change has come, the new stage fades in over the old one. */
export function rev21View(): NonNullable<StationView['rev']> {
  const change = R.rev21;
  view.stage = rev21S().st;
  view.from = change ? change.from : view.stage;
  view.k = change?.cut ? Math.round(100 * clamp((change.t - pre) / BLEND_SEC, 0, 1)) / 100 : 1;
  return view;
}
