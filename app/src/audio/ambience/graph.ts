// The ambience's part of the audio graph: four groups, each behind its own filter, and the tunnel's echo.
import type { Engine } from '../engine/types';
import { F, G, inStereo } from '../kit/nodes';
import { rec } from '../kit/ramps';
import type { GroupId, SceneSound } from './types';

/** The nodes whose values the mix moves. */
interface AmbientGraph {
  ambDuck: GainNode;
  natLP: BiquadFilterNode;
  natG: GainNode;
  placeLP: BiquadFilterNode;
  wxLP: BiquadFilterNode;
  wxG: GainNode;
  trainLP: BiquadFilterNode;
  /** What comes back from the tunnel's walls. */
  echo: GainNode;
  echoing: boolean;
}

const graphs = new WeakMap<Engine, AmbientGraph>();
export const graphOf = (E: Engine): AmbientGraph => graphs.get(E)!;

const silentScene = (): SceneSound => ({
  phase: null,
  place: 'station',
  town: 'market',
  season: 'autumn',
  weather: 'clear',
  wx: {},
  speed: 60,
  tunnel: false,
  duck: 1,
  tier: 2,
  scratches: 0,
  inside: null,
  scenery: null,
  seg: 'rice',
  curve: 0,
  cars: 3,
  xing: null,
  ta: null,
  lastThunder: -99,
  animalT: {},
  animals: [],
  L: {},
  cho: {},
  ends: [],
  recs: {
    placeLP: rec(12000),
    natLP: rec(9000),
    natG: rec(1),
    trainLP: rec(3200),
    wxLP: rec(7000),
    wxG: rec(1),
    duck: rec(1),
    tun: rec(0),
  },
});

const sharedLowpass = (E: Engine, cutoff: number, q: number, dest: AudioNode): BiquadFilterNode =>
  inStereo(F(E, 'lowpass', cutoff, q, dest));

function delay(E: Engine, seconds: number, room: number): DelayNode {
  const node = inStereo(E.ctx.createDelay(room));
  node.delayTime.value = seconds;
  return node;
}

/** In a tunnel the train is heard again every 45 ms, dying away, and once more, darker, from the far wall. */
function tunnelEcho(E: Engine, out: AudioNode): GainNode {
  const send = G(E, 0);
  const echo = delay(E, 0.045, 0.2);
  const dull = sharedLowpass(E, 1400, 0.5, out);
  send.connect(echo).connect(dull);
  dull.connect(G(E, 0.5, echo));
  const wall = delay(E, 0.12, 0.3);
  send.connect(wall).connect(G(E, 0.3, sharedLowpass(E, 900, 0.5, out)));
  return send;
}

export function initAmbient(E: Engine): SceneSound {
  const ambDuck = G(E, 1, E.ambFilter);
  const natG = G(E, 1, ambDuck);
  const natLP = sharedLowpass(E, 9000, 0.5, natG);
  const placeLP = sharedLowpass(E, 12000, 0.5, ambDuck);
  const wxG = G(E, 1, ambDuck);
  const wxLP = sharedLowpass(E, 7000, 0.5, wxG);
  const trainLP = sharedLowpass(E, 3200, 0.6, ambDuck);
  const echo = G(E, 1, ambDuck);
  E.tunSend = tunnelEcho(E, echo);
  trainLP.connect(E.tunSend);
  Object.assign(E, { natIn: natLP, placeIn: placeLP, wxIn: wxLP, trainIn: trainLP });
  graphs.set(E, { ambDuck, natLP, natG, placeLP, wxLP, wxG, trainLP, echo, echoing: true });
  E.amb = silentScene();
  return E.amb;
}

const ECHO_DIES = 2;

/** An echo is computed round and round, also in silence: outside tunnels it is taken out. */
export function tendEcho(E: Engine, now: number): void {
  const graph = graphOf(E);
  const needed = E.amb.tunnel || now < E.amb.recs.tun.t1 + ECHO_DIES || !!E.preRender;
  if (needed === graph.echoing) return;
  graph.echoing = needed;
  if (needed) graph.echo.connect(graph.ambDuck);
  else graph.echo.disconnect();
}

/** The input of a group; anything unfamiliar belongs to the place. */
export function groupIn(E: Engine, group: GroupId | string): AudioNode {
  if (group === 'nat') return E.natIn;
  if (group === 'train') return E.trainIn;
  return group === 'wx' ? E.wxIn : E.placeIn;
}
