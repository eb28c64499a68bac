// How he receives the night's yokai when nobody plays: amid the platform, where they come to him. He turns to each, lights its way, and
// waves as it goes home.
import { CONFIG } from '../../core/config';
import type { RobotBody, Target } from '../../core/records/view';
import { attendedAt, sideOf } from '../../data/night-visit';
import { R, state } from '../records';
import { robotPose } from '../robot/body/walk';

const { LAYOUT } = CONFIG;

const visitors: Target = { kind: 'visit', x: LAYOUT.nightX };
const DEPTH = 0.08;
const WAVES_SEC = 3;

export function receiveYokai(r: RobotBody, dt: number, sp: number): void {
  const visit = R.nightAuto;
  // Once they have gone he stays where he was.
  const x = visit || !state.today?.nightDone ? LAYOUT.nightX : r.x;
  const outcome = visit?.res.outcome ?? 'calm';
  const { i, goes, since } = attendedAt(outcome, visit?.res.yokai.length ?? 0, visit?.t ?? 0);
  // Pranksters run off without a greeting.
  const waves = !!visit && goes && outcome !== 'mischief' && (visit.t - since) * visit.dur < WAVES_SEC;
  const there = robotPose(r, x, waves ? 'wave' : 'lantern', waves ? null : 'lantern', visitors, dt, sp, DEPTH);
  if (there && visit) r.dir = sideOf(i);
}
