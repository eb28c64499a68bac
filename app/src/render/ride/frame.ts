// The picture of a ride: the land, the line with all that stands and moves on it, and then what shines. Whatever comes later hides what was
// there before. Each step is guarded, so that one that fails leaves only its own part out.
import { clamp } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { outOfTime } from '../layers/arriving';
import { landStands } from '../layers/before-sky';
import { env, nightIn } from '../light/env';
import { robotLamps } from '../light/lamps';
import { clearWx } from '../light/moving-layer';
import { godRays } from '../light/shafts';
import { lightInTheStreet } from '../night/light/work';
import { guarded, paint } from '../paint';
import { f22Find } from '../shared/finds/find';
import { hitCount, turnHits } from '../shared/metrics';
import { B, Wx } from '../surface';
import { robotDraw } from '../traces';
import { wRays, wWeather } from '../weather/air';
import { rainBehind } from '../weather/overlay';
import { outdoors } from '../weather/shelter';
import { WXS } from '../weather/state';
import { crossingState } from './crossings/state';
import { dryInside, keepAnimalsOut } from './gaps';
import { landScenery, nearMist } from './land/bands';
import { lampsAlongTheLine } from './line/lamps';
import { noteTrain, ownTrain, smokeAndSpray, trainLights } from './own-train';
import { robotAtTheTrain, robotInTheGrass, tapsOnFigures } from './robot';
import { nextScene, type RideScene } from './scene';
import { causeBeyond, causeInHeadLamp, causeOnRails } from './stops/cause';
import { wHalt } from './stops/halt';
import {
  behindTheLine,
  coast,
  crossingBeyond,
  lifeBefore,
  lifeBeyond,
  nearEdge,
  oncomingTrain,
  overTheLine,
  polesAndWires,
  rails,
  trainInTunnel,
  tunnelFronts,
} from './track';
import { drawTurned, layTurned } from './way-home';

/**
 * By night `land` lies in a light of its own, and all else stands out before it. Beside the full window's scene land and line go on, but its
 * `life` doesn't.
 */
type Kind = 'land' | 'line' | 'life';

const LINE: readonly (readonly [kind: Kind, name: string, layer: (ctx: Ctx, s: RideScene) => void])[] = [
  ['land', 'rivers, hills and stations behind the line', behindTheLine],
  ['land', 'poles and wires', polesAndWires],
  ['line', 'the rails', rails],
  ['line', 'a signal or a sign', causeBeyond],
  ['line', 'a crossing beyond the train', crossingBeyond],
  ['life', 'who lives beyond the train', lifeBeyond],
  ['line', 'the coast', coast],
  ['line', 'a train that comes towards it', oncomingTrain],
  ['line', 'the train', ownTrain],
  ['line', 'a halt', wHalt],
  ['line', 'what lies on the rails', causeOnRails],
  ['life', 'the robot at the train', robotAtTheTrain],
  ['life', 'animals before the train', lifeBefore],
  ['line', 'the train in a tunnel', trainInTunnel],
  ['land', 'what hides the train in a tunnel', tunnelFronts],
  ['land', 'the near edge of the line', nearEdge],
  ['life', 'a car that comes over a crossing', overTheLine],
  ['life', 'the robot in the grass', robotInTheGrass],
  ['life', 'smoke and spray', smokeAndSpray],
];

/** The line as it is in the scene, or beside it. */
export function paintLine(s: RideScene, beside = false): void {
  const night = nightIn(env) > 0;
  let inLandLight = false;
  const lay = () => layTurned(s.home, inLandLight ? env.tintCss : undefined);
  clearWx();
  for (const [kind, name, layer] of LINE) {
    if (outOfTime()) return;
    if (beside && kind === 'life') continue;
    if (night && inLandLight !== (kind === 'land')) {
      lay();
      inLandLight = !inLandLight;
    }
    guarded(name, layer, [Wx, s]);
  }
  lay();
}

/** Added to the finished picture, or the evening would dim it. */
export function paintLights(s: RideScene): void {
  drawTurned(s.home, B, () => {
    guarded('lamps along the line', lampsAlongTheLine, [B, s]);
    guarded("the train's lights", trainLights, [B, s]);
  });
  guarded('deer in the head lamp', causeInHeadLamp, [Wx, s]);
}

function sunShafts(t: number, s: RideScene): void {
  const through = clamp(1 - s.inside, 0, 1);
  if (s.tall) paint(godRays, B, t, through, 'ride');
  else paint(wRays, B, t, through);
}

function rideLand(view: View, t: number, dt: number, tall: boolean): void {
  const s = nextScene(view, t, dt, tall);
  const firstHit = hitCount;
  keepAnimalsOut(s);
  dryInside(s);
  paint(landScenery, view, t, s);
  if (WXS.fogK > 0) paint(nearMist, tall);
  paint(rainBehind, t);
  // In both layouts: the game's bells ring by it.
  paint(crossingState, view, s.crossing, s.x0, s.len, s.home);
  paintLine(s);
  if (outOfTime()) return;
  landStands();
  paintLights(s);
  if (s.home) turnHits(firstHit);
  tapsOnFigures(s);
  if (s.out > 0 && robotDraw.x !== null) {
    paint(lightInTheStreet, view);
    paint(robotLamps, B, view.robot);
  }
  sunShafts(t, s);
  noteTrain(s);
}

export const frameRide = (view: View, t: number, dt: number): void => rideLand(view, t, dt, true);

export function wRide(view: View, t: number, dt: number): void {
  rideLand(view, t, dt, false);
  paint(f22Find, B, view, t, 'ride', true);
  outdoors(() => void paint(wWeather, B, view, t, null));
}
