// Beside a ride its own land goes by, and beside the carriage that one looks into the next ones do.
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { emptyCarriage } from '../../interior/tall/scene';
import { rememberSky } from '../../layers/before-sky';
import { fadeBeside } from '../../layers/turning';
import { paint } from '../../paint';
import { farBeside, hillsBeside, lineBeside, nearBeside } from '../../ride/land/beside';
import { LG } from '../../ride/land/geometry';
import { shownRide } from '../../ride/scene';
import { oncomingInSight } from '../../ride/stops/oncoming';
import { B, besideScene, buf, onSpareBuffers, sceneFrom, TALL_H, TALL_W, W } from '../../surface';
import { RIDE, VR } from '../../traces';
import { EVERY_OTHER, finish, type Land, pieces, underSky } from './land-beside';
import { streetAhead } from './street';

const { min } = Math;

/** The sky beside a ride as it was looked at last, and what lies far on it; only what is near passes between two looks. */
const far = { sky: new Surface(1, 1), land: new Surface(1, 1) };

/** On both sides of the scene; what the scene hides is left out. */
function onBothSides(top: number, draw: () => void): void {
  const after = sceneFrom + TALL_W;
  for (const [x, w] of [
    [0, sceneFrom],
    [after, W - after],
  ]) {
    Object.assign(VR, { on: true, x, y: top, w, h: TALL_H - top });
    draw();
  }
  VR.on = false;
}

function layFar(t: number): void {
  if (far.sky.width !== W) Object.assign(far, { sky: new Surface(W, TALL_H), land: new Surface(W, TALL_H) });
  far.sky.px.set(buf.px);
  // Far lakes mirror it, too.
  rememberSky(LG.hor + 1);
  onBothSides(0, () => paint(farBeside, t, sceneFrom));
  fadeBeside(t);
  onBothSides(0, () => paint(hillsBeside, t, sceneFrom));
  far.land.px.set(buf.px);
}

/** The first row of the last picture that went by: the fields', or higher up a tunnel's hill's. */
let lastFrom = TALL_H;

/** The first row that is another now: where a hill was, the land is painted once more. */
function passesFrom(): number {
  const { tunnel, tunnel2 } = shownRide();
  const top = min(LG.nearY, tunnel?.y ?? LG.nearY, tunnel2?.y ?? LG.nearY);
  const from = min(top, lastFrom);
  lastFrom = top;
  return from;
}

/** It is shown for two of the scene's frames, and lies between them. */
const HALF_FRAME = 1 / 60;

/** Answers the first row that it changes. */
function layNear(t: number): number {
  const ahead = RIDE.v * HALF_FRAME;
  const { px } = buf;
  // Lakes and paddies mirror the sky alone.
  px.set(far.sky.px.subarray(0, (LG.hor + 1) * W));
  rememberSky(LG.hor + 1);
  px.set(far.land.px.subarray(LG.nearY * W), LG.nearY * W);
  onBothSides(LG.nearY, () => paint(nearBeside, t, sceneFrom, ahead));
  const from = passesFrom();
  px.set(far.land.px.subarray(0, LG.nearY * W));
  paint(lineBeside, sceneFrom, ahead);
  return from;
}

/** Quiet mode shows fewer pictures of it. */
const pace = ({ lowFx }: View): number | null => (RIDE.v > 1 ? (lowFx ? 4 : 1) * EVERY_OTHER : null);

export const ride: Land = {
  paint(view, t, width, before) {
    const { season = 'autumn' } = view;
    // By the arrival the street is there. While he still leaves another town, that one's is shown.
    if (view.ride && view.ride.to !== 'station') {
      streetAhead({ id: view.ride.to, season, before, after: width - before - TALL_W });
    }
    return underSky(view, t, width, before, () => {
      layFar(t);
      layNear(t);
    });
  },
  // The scene shows another part of an oncoming train, and more of it, in every frame.
  pace: (view) => (oncomingInSight(view) ? 0 : pace(view)),
  pass: (view, t, width, before) => besideScene(width, before, () => finish(view, layNear(t))),
};

/** The next carriage is like this one, and wall, seats and floor meet; behind its windows the land goes on. */
export const carriage: Land = {
  paint: (view, t, width, before) =>
    besideScene(width, before, () => {
      for (const x of pieces(width, before)) {
        const next = onSpareBuffers(() => {
          paint(emptyCarriage, view, t, x - before);
          return buf;
        });
        B.drawImage(next, x, 0);
      }
      return finish(view);
    }),
  pace,
};
