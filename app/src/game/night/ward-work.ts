// What the robot does by day for the station's protection: he mends in the morning what mischief has left, and lends a hand at
// the ward under construction.
import { now, rnd } from '../../core/chance';
import type { Activity } from '../../core/records/state';
import type { RobotBody, Target } from '../../core/records/view';
import { isKey, own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { site16 } from '../buildings/site/active';
import { siteWork } from '../buildings/site/work';
import { state } from '../records';
import { setAct } from '../robot/activity/begin';
import { type Pose, spotPose } from '../robot/body/walk';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { clamp, rint } from '../shared/maths';
import { K } from '../shared/texts';

const MOST_A_DAY = 2;

/** The day plan's rule for this work: mending in the morning, now and then a hand at the ward. */
export function v8Plan(h: number): Activity | null {
  const v8 = state.v8;
  const { today, day, robot } = state;
  if (v8.damage.length && h >= 6 && h < 13 && v8.mendDay !== day) {
    v8.mendDay = day;
    return setAct('mend', rint(...V8.mendMin));
  }
  const worked = today?.wardAct ?? 0;
  if (!v8.cur || h < 7 || h >= 19 || worked >= MOST_A_DAY) return null;
  if (rnd() >= 0.3 + 0.25 * clamp(-robot.brave / 100, 0, 1)) return null;
  if (today) today.wardAct = worked + 1;
  return setAct('ward', rint(...V8.wardAct), { data: { ward: v8.cur } });
}

function mended(): void {
  const v8 = state.v8;
  const n = v8.damage.length;
  if (n) {
    journal('j.mend', { name: robotName(), n }, '🧹', 'station', { mend: n });
    kick(0.05);
    if (state.station) state.station.dirt = Math.max(0, state.station.dirt - 0.05);
  }
  v8.damage = [];
}

/** What this work has brought when it is over. */
export function v8ActEnd(a: Activity): void {
  const { ward } = a.data;
  if (a.id === 'mend') mended();
  else if (a.id === 'ward' && ward) journal('j.wardWork', { name: robotName(), w: K(`ward.${ward}`) }, '⛩️', 'ward');
}

const SWEEP: Pose = ['sweep', 'broom'];
const FIX: Pose = ['fix', 'wrench'];
const CARRY: Pose = ['carry', 'crate'];
const FALLBACK_X = 90;

const mark: Target = { kind: 'damage', id: 'bucket', x: 0 };
const wardTgt: Target = { kind: 'ward', id: null, x: 0 };
const spots: number[] = [];

function mendPose(r: RobotBody, dt: number, sp: number): void {
  const { damage } = state.v8;
  spots.length = 0;
  for (const { x } of damage) spots.push(x);
  if (!spots.length) spots.push(FALLBACK_X);
  const at = (x: number, i: number) => {
    mark.id = damage[i]?.id ?? 'bucket';
    mark.x = x;
    return mark;
  };
  spotPose(r, 'mend', spots, (i) => (i % 2 ? SWEEP : FIX), at, dt, sp);
}

/** Most of the time he works; now and then he fetches something. */
const wardPose = (): Pose => ((now() / 1000) % 10 < 7 ? FIX : CARRY);

function buildWard(r: RobotBody, dt: number, sp: number): void {
  const site = site16('ward');
  if (site) {
    siteWork(r, dt, site);
    return;
  }
  const { cur } = state.v8;
  const id = isKey(V8.WARDS, cur) ? cur : 'shimenawa';
  const x = own(V8.WARDS, id)!.x;
  wardTgt.id = id;
  wardTgt.x = x;
  spots.length = 0;
  spots.push(x - 5, x + 5);
  spotPose(r, 'ward', spots, wardPose, wardTgt, dt, sp * 0.8);
}

/** Moves his body while he mends or builds. */
export function v8Pose(r: RobotBody, id: string, dt: number, sp: number): void {
  if (id === 'mend') mendPose(r, dt, sp);
  else buildWard(r, dt, sp);
}
