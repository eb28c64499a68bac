// The robot's train on the line: its cars, its smoke, and its light as far as one sees it past a halt and out of a tunnel.
import { R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { air } from '../fx/air';
import { hitAdd } from '../shared/metrics';
import { onFrame, throughContext } from '../shared/trains/light';
import { drawOwnTrain } from '../shared/trains/own';
import {
  lampLight,
  ownDark,
  ownLit,
  ownTrainLights,
  trackLight,
  trainSmoke,
  windowLight,
} from '../shared/trains/own-lights';
import { PAXW } from '../shared/trains/riders';
import { W } from '../surface';
import { RARE, RIDE, TRW, V8 } from '../traces';
import { wxGround } from '../weather/ride';
import { between } from './between';
import { opensDoor } from './cab-door';
import type { RideScene } from './scene';
import { speakerAtWindow, speaksFrom } from './speaker';
import { haltInView, pastHalt } from './stops/halt';
import { beforeSignal } from './stops/on-the-track';
import type { Span } from './structures';
import { litInside } from './tunnels/through/inside';
import { openSpans } from './tunnels/through/mouths';
import { particlesTurned, turnedColumn, turnedSpan } from './way-home';

/** Over 37 pixels of every 185 the train takes a joint. */
const lifted = ({ moving, d }: RideScene) => (moving && RIDE.v > 20 && wrap(Math.floor(d / 37), 5) === 0 ? 1 : 0);

function cars(ctx: Ctx, s: RideScene): void {
  const { view, t, rail, x0, len, d } = s;
  ctx.globalAlpha = 0.35;
  R(ctx, x0 + 2, rail + 1, len - 4, 2, '#1a1428');
  ctx.globalAlpha = 1;
  drawOwnTrain(ctx, s.train, x0, rail - lifted(s), {
    wf: Math.floor(d / 6),
    lit: ownLit(s.train) || s.inside > 0.3,
    robot: opensDoor(s),
    mood: view.robot?.mood ?? view.mood,
    t,
    rattle: s.moving,
    view,
    trip: true,
    turned: s.home,
    snowed: s.season === 'winter',
  });
}

export function ownTrain(ctx: Ctx, s: RideScene): void {
  const { view, tall, rail, x0, len } = s;
  PAXW.on = !tall;
  PAXW.n = 0;
  PAXW.speaks = view.paxSay?.text ? view.paxSay.who : null;
  beforeSignal(ctx, () => cars(ctx, s));
  PAXW.on = false;
  speakerAtWindow(ctx, s);
  hitAdd('train', 'own', x0, rail - 45, len, 46);
}

export function smokeAndSpray(ctx: Ctx, s: RideScene): void {
  const { t, dt, rail, x0, len, window, tunnel } = s;
  const inBore = tunnel && window > tunnel.bore[0] - 10 && window < tunnel.bore[1] + 4;
  if (s.moving && RIDE.v > 5 && dt > 0 && !inBore) {
    trainSmoke(s.train, x0, rail, dt, true, -0.55 * RIDE.v + 0.6 * air.wind);
  }
  particlesTurned(s.home, ctx);
  wxGround(ctx, t, rail, x0, len);
}

/** At a bore's mouths the light on the ground ends within so many columns, so many of them a step. */
const [MOUTH, STEP] = [18, 3];

/** The light on the ground between two columns; an end inside the picture is `soft` columns wide. */
function groundLight(ctx: Ctx, { train, x0, rail }: RideScene, [from, to]: Span, soft: number): void {
  const lit = (a: number, b: number, share: number) =>
    between(ctx, [a, b], () =>
      throughContext(ctx, (light) => trackLight(light, train, x0, rail, ownDark(train), share)),
    );
  const [left, right] = [from > 0 ? soft : 0, to < W ? soft : 0];
  lit(from + left, to - right, 1);
  for (let i = 0; i < soft; i += STEP) {
    const share = (i + STEP / 2) / soft;
    if (left) lit(from + i, from + i + STEP, share);
    if (right) lit(to - i - STEP, to - i, share);
  }
}

/** Added to the lit picture. */
export function trainLights(ctx: Ctx, s: RideScene): void {
  const { train, x0, len, rail, t, home, tunnel } = s;
  const dark = ownDark(train);
  // Mostly nothing is before the train, and straight onto the frame is the quicker way.
  if (!home && !tunnel && haltInView(s) === null) {
    windowLight(onFrame, train, x0, rail, dark);
    trackLight(onFrame, train, x0, rail, dark);
    lampLight(onFrame, train, x0, rail, t, dark);
    return;
  }
  const bore = tunnel && tunnel.spec.type !== 'snowshed' ? tunnel.bore : null;
  pastHalt(ctx, s, () => {
    for (const open of tunnel ? openSpans(tunnel.bore, !bore, x0, len) : [[0, W] as const]) {
      between(ctx, open, () => ownTrainLights(ctx, train, x0, rail, t, dark));
      groundLight(ctx, s, open, bore ? MOUTH : 0);
    }
  });
  if (bore) litInside(ctx, { train, X0: x0, length: len, rw: rail }, bore);
}

/** Where it was painted, for the game, for taps and for words. */
export function noteTrain(s: RideScene): void {
  const { x0, len, loco, rail, home, nose } = s;
  Object.assign(TRW, { x: x0, len, kind: 'own' });
  if (RARE.win) RARE.win = [turnedColumn(home, RARE.win[0]), RARE.win[1]];
  const ends = turnedSpan(home, [x0, nose]);
  V8.ride = { X0: x0, len, lpx: loco, rw: rail, back: home, say: speaksFrom(s), ends };
}
