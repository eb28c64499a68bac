// The person of a story while an episode of it is shown: where they stand beside the robot, at the station and in a town. They keep
// their place and turn to him; when he goes far they walk after him.
import { QM } from '../../core/qm';
import type { EpisodePerson } from '../../core/records/view';
import { R } from '../records';
import { robotHere } from '../robot/body/presence';
import { faceX, xStep, zStep } from '../station/depth';

/** How close they stand, nearer than what one hides the other, and beyond which distance nobody can talk with him. The strip draws a town's street
 * larger. */
const STATION = { beside: 12, close: 6, far: 34 };
const STREET = { beside: 8, close: 7, far: 18 };
const TALL_STREET = { beside: 20, close: 17, far: 38 };
/** In a town he first walks out of the station. */
const IN_THE_STREET = 8;
const SPEED = 22;
const DEEPER = 0.04;
const [LEFT_END, RIGHT_END] = [30, 150];

/** His own stall opens before him: there they would stand in it. From this column on they are in the picture. */
const IN_VIEW = 14;

/** Before him, and near the ends of the scene towards its middle. */
function sideOf({ x, dir }: { x: number; dir: number }): 1 | -1 {
  if (x > RIGHT_END) return -1;
  if (x < LEFT_END) return 1;
  return dir < 0 ? -1 : 1;
}

function newPerson(beside: number): EpisodePerson {
  const { robot, st14 } = R;
  if (st14) return { x: Math.max(IN_VIEW, robot.x - beside), z: robot.z + DEEPER, dir: 1, walks: false };
  const side = sideOf(robot);
  return { x: robot.x + beside * side, z: robot.z + DEEPER, dir: -side, walks: false };
}

/** Every frame. */
export function storyPersonUpdate(dt: number): void {
  const shown = R.arc13;
  if (!shown || !robotHere()) return;
  const atStation = shown.at === 'station';
  const { x, z, anim } = R.robot;
  if (R.scene !== (atStation ? 'station' : 'town') || !(atStation || shown.person || x >= IN_THE_STREET)) return;
  const { beside, close, far } = atStation ? STATION : QM.Render?.getMode() === 'tall' ? TALL_STREET : STREET;
  shown.person ??= newPerson(beside);
  const { person } = shown;
  const apart = Math.abs(x - person.x);
  person.walks ||= apart > far || (apart < close && anim !== 'walk');
  if (!person.walks) {
    faceX(person, x, 2);
    return;
  }
  const goal = x + (person.x < x ? -beside : beside);
  const deep = zStep(person, goal, z + DEEPER, dt);
  person.walks = !xStep(person, goal, SPEED * dt, 1) || !deep;
}
