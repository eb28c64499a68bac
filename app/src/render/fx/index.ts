// Assembles the particle effects and registers them.
import { QM } from '../../core/qm';
import type { FxApi } from '../api';
import { air } from './air';
import { ambient } from './ambience';
import { burst, burstAt } from './bursts';
import { calm, flash, offset, shake } from './jolt';
import { drawOneShots, dropOneShots, pfx } from './one-shots';
import { count, emit, freeAll, moveAll, puff } from './pool';
import { draw, ringPx } from './shapes';

/** After a stall everything goes on from where it was. */
const LONGEST_STEP = 0.1;

const FX: FxApi & { _dt: number } = Object.assign(air, {
  emit,
  puff,
  count,
  clear() {
    freeAll();
    dropOneShots();
  },
  shake,
  flash,
  offset,
  update(dt: number) {
    air._dt = dt;
    const step = Math.min(dt, LONGEST_STEP);
    calm(step);
    moveAll(step);
  },
  draw,
  ringPx,
  burst,
  _burst: burstAt,
  ambient,
  pfx,
  pfxDraw: drawOneShots,
  pfxClear: dropOneShots,
});
QM.FX = FX;
