// Whoever the robot turns to on the strip's platform, a person or an animal, has one place with him, wide enough for both. It is found as he sets
// out, and kept until they part: both go there, and everybody else finds it taken.
import { onNewGame } from '../../../core/new-game';
import type { RobotBody, View } from '../../../core/records/view';
import { W } from '../../surface';
import { mapX } from '../metrics';
import { passengerWithHim, personKey, seenAt, type Who } from './aside';
import { hisRoom } from './his-room';
import { lastSeen } from './robot-way';

export interface Together {
  /** Whoever is with him, and where the game has that one, in a picture so wide. */
  who: Who;
  X: number;
  W: number;
  his: number;
  /** Null once that one has walked off again. */
  theirs: number | null;
}
let place: Together | null = null;
onNewGame(() => {
  place = null;
});

/** So far from him a person stands, and an animal, which is to be at his hand. */
const PERSON = 18;
const ANIMAL = 16;

interface Companion {
  who: Who;
  x: number;
  apart: number;
}

/** Whom he has asked to tea comes to him, and an animal on a wire or a roof stays there. */
function companion(view: View, robot: RobotBody): Companion | null {
  const { station, animals } = view;
  const { target, holding } = robot;
  const passenger = passengerWithHim(view, robot);
  if (passenger) return { who: personKey('passenger', passenger), x: passenger.x, apart: PERSON };
  const asks = target?.kind === 'resident' && holding !== 'cup';
  const resident = asks && station?.residents.find(({ id }) => id === target.id);
  if (resident) return { who: personKey('resident', resident), x: resident.x, apart: PERSON };
  const toCat = target?.kind === 'prop' && target.id === 'cat';
  const cat = toCat && station?.props.find(({ id, roof }) => id === 'cat' && !roof);
  if (cat) return { who: 'pet cat', x: cat.x, apart: ANIMAL };
  const animal = target?.kind === 'animal' && animals.find(({ key, y }) => key === target.key && y === null);
  return animal ? { who: animal.key, x: animal.x, apart: ANIMAL } : null;
}

/** So far away somebody has walked off. */
const OFF = 60;

/** Their place, if he is with somebody or on his way there. He follows whoever walks on, but not once he has come. */
export function together(view: View, robot: RobotBody): Together | null {
  const other = companion(view, robot);
  if (!other) {
    place = null;
    return null;
  }
  const { who, x, apart } = other;
  const X = mapX(x);
  const follows = robot.anim === 'walk' || robot.anim === 'run';
  if (place?.who === who && place.W === W && (place.X === X || !follows)) {
    if (Math.abs(X - place.X) > OFF) place.theirs = null;
    return place;
  }
  const seen = seenAt(who, X);
  // He stays on the side on which the player sees him: neither walks past the other.
  const aside = (lastSeen(view.t) ?? mapX(robot.x)) < seen ? apart : -apart;
  const his = hisRoom(view, seen - aside, robot.target, null, aside);
  place = { who, X, W, his, theirs: his + aside };
  return place;
}
