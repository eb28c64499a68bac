// A stay in a town lasts long: between the stalls the robot goes to see the landmark, rests with a cup of tea, bows at the temple, looks at the
// green corner or listens to the street.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import type { RobotBody, Target } from '../../core/records/view';
import type { SpotId } from '../../data/ids';
import type { EmoteId } from '../../data/soul';
import { TOWN_Z } from '../../data/station-scene';
import type { RobotAnim } from '../../robot/api';
import { R } from '../records';
import { robotPose } from '../robot/body/walk';
import { v12On } from '../robot/character/character';
import { bagNext } from '../robot/speech';
import { v12Push } from '../robot/thoughts/express';
import { live } from '../shared/calls';
import { between } from '../shared/maths';
import { spk17 } from '../station/depth';
import { placeOf } from '../trips/places';
import { d20Log } from './record';

const { BAL, DIRECTOR } = CONFIG;

interface Scene {
  spot: SpotId;
  x: number;
  anims: readonly [RobotAnim, RobotAnim];
  emote: EmoteId;
}
const SCENES = {
  landmark: { spot: 'landmark', x: 126, anims: ['think', 'wave'], emote: 'proud' },
  rest: { spot: 'street', x: 66, anims: ['sit', 'sit'], emote: 'tea' },
  nature: { spot: 'nature', x: 44, anims: ['feed', 'think'], emote: 'cloudwatch' },
  street: { spot: 'street', x: 96, anims: ['listen', 'wave'], emote: 'laugh' },
  pray: { spot: 'landmark', x: 122, anims: ['bow', 'think'], emote: 'nod' },
} satisfies Record<string, Scene>;
type SceneId = keyof typeof SCENES;
const EVERYWHERE: SceneId[] = ['landmark', 'rest', 'nature', 'street'];
const WITH_TEMPLE: SceneId[] = [...EVERYWHERE, 'pray'];

export interface TownScene {
  /** The beginning of the stay that it belongs to. */
  t0: number;
  kind: SceneId | 'stalls';
  /** Seconds left. */
  t: number;
  /** Scenes and rounds of the stalls so far. */
  n: number;
}

const FIRST_ROUND = 0.7;
const SCENE_SHARE = 0.55;
const PRAYER = [14, 20] as const;
const ANIM_SEC = 5;
const REST_Z = 0.86;
/** He looks past where he stands. */
const SEES: Record<SpotId, number> = { landmark: 20, nature: -14, street: 0 };

function next(scene: TownScene, a: Activity): void {
  scene.n++;
  if (scene.kind !== 'stalls') {
    scene.kind = 'stalls';
    scene.t = between(DIRECTOR.townScene);
    return;
  }
  const temple = !!placeOf(a.town)?.temple;
  const kinds = temple ? WITH_TEMPLE : EVERYWHERE;
  const kind = kinds[bagNext(`tm20:${temple ? 1 : 0}`, kinds.length)];
  scene.kind = kind;
  scene.t = kind === 'pray' ? between(PRAYER) : SCENE_SHARE * between(DIRECTOR.townScene);
  if (v12On()) v12Push('town', SCENES[kind].emote, null, 1);
  d20Log('town', kind);
}

const sight: Target = { kind: 'landmark', id: null, x: 0 };

function act(r: RobotBody, kind: SceneId, dt: number): void {
  const { spot, x, anims } = SCENES[kind];
  const anim = anims[Math.floor(R.t / ANIM_SEC) % 2];
  sight.id = spot;
  sight.x = x + SEES[spot];
  const z = kind === 'rest' ? REST_Z : TOWN_Z[spot];
  if (robotPose(r, x, anim, null, sight, dt, BAL.robotSpeed * spk17(), z) && anim === 'sit') r.holding = 'cup';
}

/** True while a scene poses him; false leaves him to the stalls. */
export function d20Town(r: RobotBody, a: Activity, dt: number): boolean {
  if (!DIRECTOR.on || !live()) return false;
  if (R.tm20?.t0 !== a.t0) R.tm20 = { t0: a.t0, kind: 'stalls', t: FIRST_ROUND * between(DIRECTOR.townScene), n: 0 };
  const scene = R.tm20;
  scene.t -= dt;
  if (scene.t <= 0) next(scene, a);
  if (scene.kind === 'stalls') return false;
  act(r, scene.kind, dt);
  return true;
}
