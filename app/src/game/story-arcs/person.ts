// The person of a story while an episode of it is shown: where they stand beside the robot, at the station and in a town. They keep
// their place and turn to him; when he goes far they walk after him.
import type { EpisodePerson } from '../../core/records/view';
import { R } from '../records';
import { robotHere } from '../robot/body/presence';
import { faceX, xStep, zStep } from '../station/depth';

/** How close they stand, and beyond which distance nobody can talk with him. A town's street is drawn larger. */
const STATION = { beside: 12, far: 34 };
const TOWN = { beside: 8, far: 18 };
/** In a town he first walks out of the station. */
const IN_THE_STREET = 8;
const SPEED = 22;
const DEEPER = 0.04;
const [LEFT_END, RIGHT_END] = [30, 150];

/** Before him, and near the ends of the scene towards its middle. */
function sideOf({ x, dir }: { x: number; dir: number }): 1 | -1 {
  if (x > RIGHT_END) return -1;
  if (x < LEFT_END) return 1;
  return dir < 0 ? -1 : 1;
}

function newPerson(beside: number): EpisodePerson {
  const { robot } = R;
  const side = sideOf(robot);
  return { x: robot.x + beside * side, z: robot.z + DEEPER, dir: -side, walks: false };
}

/** Every frame. */
export function storyPersonUpdate(dt: number): void {
  const shown = R.arc13;
  if (!shown || !robotHere()) return;
  const atStation = shown.at === 'station';
  const { x, z } = R.robot;
  if (R.scene !== (atStation ? 'station' : 'town') || !(atStation || shown.person || x >= IN_THE_STREET)) return;
  const { beside, far } = atStation ? STATION : TOWN;
  shown.person ??= newPerson(beside);
  const { person } = shown;
  person.walks ||= Math.abs(x - person.x) > far;
  if (!person.walks) {
    faceX(person, x, 2);
    return;
  }
  const goal = x + (person.x < x ? -beside : beside);
  const deep = zStep(person, goal, z + DEEPER, dt);
  person.walks = !xStep(person, goal, SPEED * dt, 1) || !deep;
}
