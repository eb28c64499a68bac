// Assembles the particle effects' public operations, `QM.FX`. The renderer's own files import what they call.
import { QM } from '../../core/qm';
import type { FxApi } from '../api';
import { air } from './air';
import { ambient } from './ambience';
import { burst, burstAt } from './bursts';
import { flash, offset, shake } from './jolt';
import { drawOneShots, dropOneShots, pfx } from './one-shots';
import { count, emit, puff } from './pool';
import { draw, ringPx } from './shapes';
import { clearParticles, update } from './steps';

const FX: FxApi = Object.assign(air, {
  emit,
  puff,
  count,
  clear: clearParticles,
  shake,
  flash,
  offset,
  update,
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
