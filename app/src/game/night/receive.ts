// How he receives the night's yokai when nobody plays: whoever the barrier turns away at the gate beside their train, all others amid the
// platform, where they sit down with him. He lights their way and waves as they go home.
import { CONFIG } from '../../core/config';
import type { RobotBody, Target } from '../../core/records/view';
import { R, state } from '../records';
import { robotPose } from '../robot/body/walk';

const { LAYOUT } = CONFIG;

const gate: Target = { kind: 'gate', id: 'yokai', x: 0 };
const DEPTH = 0.08;
/** The share of the visit after which the first of them turns home; pranksters run off without a greeting. */
const TURNS_HOME = { repelled: 0.36, calm: 0.46, mischief: 1 };
const WAVES = { every: 8, sec: 3 };

export function receiveYokai(r: RobotBody, dt: number, sp: number): void {
  const visit = R.nightAuto;
  const outcome = visit?.res.outcome ?? 'calm';
  const waves = !!visit && visit.t > TURNS_HOME[outcome] && R.t % WAVES.every < WAVES.sec;
  const atGate = !!visit && outcome === 'repelled';
  // Once they have gone he stays where he was.
  const amid = visit || !state.today?.nightDone ? LAYOUT.nightX : r.x;
  const [x, target] = atGate ? [LAYOUT.nightGateX, gate] : [amid, null];
  robotPose(r, x, waves ? 'wave' : 'lantern', waves ? null : 'lantern', target, dt, sp, DEPTH);
}
