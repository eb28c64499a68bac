// A stay in a town lasts long: between the stalls the robot goes to see the landmark, rests with a cup of tea, bows at the temple, looks at the
// green corner or listens to the street.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import type { RobotBody, Target } from '../../core/records/view';
import type { SpotId } from '../../data/ids';
import type { EmoteId } from '../../data/soul';
import { TOWN_Z } from '../../data/station-scene';
import type { RobotAnim } from '../../robot/api';
import { R } from '../records';
import { actProgress } from '../robot/activity/current';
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
  /** The landmark's column where the picture has its own. */
  landmark?: number | null;
}

const FIRST_ROUND = 0.7;
const SCENE_SHARE = 0.55;
const PRAYER = [14, 20] as const;
const ANIM_SEC = 5;
const REST_Z = 0.86;
/** He looks past where he stands. */
const SEES: Record<SpotId, number> = { landmark: 20, nature: -14, street: 0 };

/** The strip's longer street has the landmark where its districts put it. */
function landmarkColumn(): number | null {
  const there = QM.Render?.getMode() === 'wide' && QM.Render.townDistricts().find(({ landmark }) => landmark);
  return there ? Math.round((there.u0 + there.u1) / 2) : null;
}

function next(scene: TownScene, a: Activity): void {
  scene.n++;
  scene.landmark = landmarkColumn();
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
const seat: Target = { kind: 'spot', id: null, x: 0 };

/** Beside the sight he looks at it. */
const BESIDE = 4;

/** Where hot water steams beside the street he sits down at its edge. */
function rest(r: RobotBody, dt: number): void {
  const bath = QM.Render?.getMode() === 'wide' ? QM.Render.townBath() : null;
  const x = bath ?? SCENES.rest.x;
  seat.kind = bath === null ? 'spot' : 'bath';
  seat.x = x;
  if (robotPose(r, x, 'sit', null, seat, dt, BAL.robotSpeed * spk17(), REST_Z)) r.holding = 'cup';
}

function see(r: RobotBody, { landmark }: TownScene, kind: SceneId, dt: number): void {
  const { spot, x: usual, anims } = SCENES[kind];
  const x = spot === 'landmark' && landmark != null ? landmark - BESIDE : usual;
  const anim = anims[Math.floor(R.t / ANIM_SEC) % 2];
  sight.id = spot;
  sight.x = x + SEES[spot];
  robotPose(r, x, anim, null, sight, dt, BAL.robotSpeed * spk17(), TOWN_Z[spot]);
}

const RESTS_FROM = 0.6;
/** In places to rest he does so towards the end of his stay. */
export const restsHere = (a: Activity, progress = actProgress(a)) => !!placeOf(a.town)?.rest && progress > RESTS_FROM;

/** True while a scene poses him; false leaves him to the stalls. */
export function d20Town(r: RobotBody, a: Activity, dt: number): boolean {
  if (!DIRECTOR.on || !live()) return false;
  if (R.tm20?.t0 !== a.t0) R.tm20 = { t0: a.t0, kind: 'stalls', t: FIRST_ROUND * between(DIRECTOR.townScene), n: 0 };
  const scene = R.tm20;
  scene.t -= dt;
  if (scene.t <= 0) next(scene, a);
  const kind = scene.kind === 'stalls' && restsHere(a) ? 'rest' : scene.kind;
  if (kind === 'stalls') return false;
  if (kind === 'rest') rest(r, dt);
  else see(r, scene, kind, dt);
  return true;
}
