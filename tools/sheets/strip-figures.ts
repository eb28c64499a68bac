// What moves in the strip's station, frame by frame: steps through a door, trains on their way in, the robot's sizes and doings, the
// own train in each of its tiers, and the windows of the night train.
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { QM } from '../../app/src/core/qm';
import type { View } from '../../app/src/core/records/view';
import { ensureEnv } from '../../app/src/render/light/env';
import { wActors } from '../../app/src/render/shared/figures/actors';
import { depthSet, WIDE, WM } from '../../app/src/render/shared/metrics';
import { SLAY, stationLayout } from '../../app/src/render/shared/station/layout';
import { e22Draw } from '../../app/src/render/shared/trains/boarding';
import { drawOwnTrain } from '../../app/src/render/shared/trains/own';
import { ownTrainLights } from '../../app/src/render/shared/trains/own-lights';
import { wTrain } from '../../app/src/render/shared/trains/station';
import { ykWin } from '../../app/src/render/shared/trains/yokai';
import { enterWide, leaveWide } from '../../app/src/render/surface';
import { quietView } from '../../app/src/render/testing';
import { frame } from '../../app/src/render/traces';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Draws the moving figures and trains of the strip's station on a bare ground. Each sheet first
 * waits in loaded for the robot and the actors; its maker then builds a view and gives scene a
 * drawing function. scene fills in the shared metrics that the drawing code reads, runs the
 * function and returns the picture. The rows here are common to all of them: the rail at 66, and
 * the floor's depth between 75 and 89 of 100.
 */
const H = 100;
const RAIL = 66;
const FAR = 75;
const NEAR = 89;

const robot = { x: 90, y: 174, z: 0.5, dir: 1, anim: 'idle', mood: 0.3, arms: 'none', legs: 'none', rust: 0.2, ent: 0 };
/**
 * more is spread last, so the empty station without robot or passengers holds only where a caller
 * names neither.
 */
const viewOf = (hour: number, more: object) =>
  quietView({
    season: 'autumn',
    hour,
    scene: 'station',
    weather: 'clear',
    robotFound: true,
    passengers: [],
    robot: null,
    trainState: { cars: ['loco', 'passenger'], tier: 0, condition: 0.7, clean: 0.9 },
    ...more,
  });

/** Lays the station's ground under a picture of these columns and draws into it. */
function scene(view: View, left: number, width: number, draw: (x: ReturnType<Surface['getContext']>) => void): Surface {
  // WIDE, frame and WM are shared objects, not arguments of the drawing calls, so they are filled
  // in before draw runs.
  Object.assign(WIDE, { iw: 640, ih: H });
  ensureEnv(view);
  frame.view = view;
  frame.scene = 'station';
  enterWide(stationLayout(view).ww, H);
  Object.assign(WM, { sc: 'station', ax0: SLAY.pc0, aw: 273, f0: FAR, f1: NEAR, ty0: 164, ty1: 186 });
  depthSet(NEAR, FAR);
  const picture = new Surface(width, H);
  const x = picture.getContext();
  // After this shift the callers draw in station columns, and the picture shows only its own
  // stretch: left 218 and width 90 give columns 218 to 307. The ground is therefore laid from left
  // and not from 0.
  x.translate(-left, 0);
  R(x, left, RAIL + 2, width, H, '#b8b0a0');
  R(x, left, RAIL, width, 1, '#c8c8d0');
  draw(x);
  leaveWide();
  return picture;
}

const people = ['granny', 'student', 'salaryman', 'traveler', 'foxlady'];
/**
 * The nine steps go through the five people in turn, so the sixth is granny again. x and brd are
 * the same 31.6 as the passenger listed in the train.
 */
const passenger = (ent: number, i: number) => ({
  id: people[i % 5],
  x: 31.6,
  y: 174,
  z: 0.04,
  tz: 0.5,
  dir: 1,
  anim: 'walk',
  state: 'arrive',
  ent,
  brd: 31.6,
});

function steps(): SheetItem[] {
  // ent falls from 1 to just above 0, so the pictures follow one way through the door.
  return [1, 0.85, 0.7, 0.6, 0.5, 0.42, 0.3, 0.15, 0.001].map((ent, i) => {
    const train = { kind: 'local', x: 6, state: 'stop', doors: 1, in22: [{ id: 'student', x: 31.6 }] };
    const view = viewOf(12, { train, passengers: [passenger(ent, i)] });
    const picture = scene(view, 218, 90, (x) => {
      wTrain(x, view, 3, RAIL);
      e22Draw(x, view, 3, RAIL, true);
      // The order makes the layers: the platform is laid from row 68 down over whatever the train
      // and e22Draw left there, and the actors come last so that it does not cover them.
      R(x, 200, RAIL + 2, 300, 1, '#f4f0e6');
      R(x, 200, RAIL + 3, 300, H, '#b8b0a0');
      wActors(x, view, 3);
    });
    return { label: `in the door ${ent}`, picture };
  });
}

function robotSizes(): SheetItem[] {
  return [0, 0.2, 0.4, 0.6, 0.8, 1].flatMap((z) =>
    ['idle', 'walk', 'sweep'].map((anim) => {
      const view = viewOf(12, { robot: { ...robot, z, anim, holding: anim === 'sweep' ? 'broom' : null } });
      // Only the call at t = 3 gives the picture. The earlier ones, a tenth apart and one column
      // wide, are thrown away; they lead up to it for whatever wActors carries from frame to
      // frame.
      for (let t = 0; t < 3; t += 0.1) scene(view, 320, 1, (x) => wActors(x, view, t));
      return { label: `${anim} ${z}`, picture: scene(view, 320, 56, (x) => wActors(x, view, 3)) };
    }),
  );
}

function trains(hour: number): SheetItem[] {
  // null shows the train without a tier, next to tier 0, which is a value of its own.
  return [null, 0, 1, 2, 3, 4].map((tier) => {
    const cars = ['loco', 'passenger', 'tea_car', 'observation'];
    // The cast lets this partial record pass as the state that both train functions ask for.
    const state = { cars, tier, condition: 0.9, clean: 0.9, lamps: true, upgrades: ['mural', 'flags'] } as never;
    const view = viewOf(hour, { trainState: state, robot: { ...robot } });
    const picture = scene(view, 0, 236, (x) => {
      // Both sheets share this code and the hour decides the light: 12 gives an unlit train and a
      // strength of 0, 21 a lit one and 0.9.
      drawOwnTrain(x, state, 4, RAIL, { wf: 0, lit: hour > 18, robot: true, t: 3, mood: 0.5 });
      ownTrainLights(x, state, 4, RAIL, 3, hour > 18 ? 0.9 : 0);
    });
    return { label: `tier ${tier}`, picture };
  });
}

function nightWindows(): SheetItem[] {
  const view = viewOf(23, {});
  const picture = scene(view, 0, 200, (x) => {
    R(x, 0, 0, 200, H, '#181030');
    // c sets the row as well as being passed on: the three rows start at -6, 14 and 34, the first
    // partly above the picture. The twelve windows of a row run from column 4 to 180.
    for (let c = 0; c < 3; c++) for (let j = 0; j < 12; j++) ykWin(x, 4 + 16 * j, 20 * c - 6, c, j, 2, true);
  });
  return [{ label: 'riders', picture }];
}

/** The robot and the people bring their rigs as they do in the page. */
async function loaded(paint: () => SheetItem[]): Promise<SheetItem[]> {
  // The two modules are loaded for what they register, not for what they export.
  await import('../../app/src/robot/index');
  await import('../../app/src/actors/index');
  // Stopping here turns a robot that did not register into an error instead of sheets painted
  // without it.
  if (!QM.Robot) throw new Error('no robot');
  return paint();
}

export const sheets: Sheets = {
  'figures-boarding': () => loaded(steps),
  'figures-robot': () => loaded(robotSizes),
  'figures-trains': () => loaded(() => trains(12)),
  'figures-trains-night': () => loaded(() => trains(21)),
  'figures-yokai-windows': () => loaded(nightWindows),
};
