// Light that the tall station gives off itself: windows, lanterns, the vending machine, the platform lamp; and the robot's own lamps,
// which every scene asks for. All of it is added to the lit picture, so that no dusk dims it.
import { clamp, round } from '../../art/kit';
import { glow, P, R, sparkle } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { addDots } from '../layers/onto-frame';
import { LANTERNS_APART } from '../shared/station/garden/plot';
import { houseLit, lampLit } from '../shared/station/repairs';
import { B } from '../surface';
import { robotDraw } from '../traces';
import { env } from './env';
import { eyeLight } from './eyes';
import { GARLAND_X, garlandY } from './garland';
import { isNoted, lightRobot } from './robot-light';
import { shineOnGround } from './shine';

const DOOR = CONFIG.LAYOUT.stationX - 6;
const HUT = CONFIG.LAYOUT.hutX - 12;

type Box = readonly [x: number, y: number, w: number, h: number];

function boxes(ctx: Ctx, alpha: number, colour: string, list: readonly Box[]): void {
  ctx.globalAlpha = alpha;
  for (const [x, y, w, h] of list) R(ctx, x, y, w, h, colour);
}

/** A round glow with its top left corner at (x, y). */
function shine(ctx: Ctx, alpha: number, r: number, colour: string, steps: number, x: number, y: number): void {
  ctx.globalAlpha = alpha;
  ctx.drawImage(glow(r, colour, steps), x, y);
}

const PANES: readonly Box[] = [
  [36, 133, 4, 10],
  [41, 133, 5, 10],
  [49, 133, 4, 10],
  [54, 133, 5, 10],
];
const GLEAMS: readonly Box[] = [
  [37, 133, 2, 3],
  [50, 133, 2, 3],
];
/** The name board hides their upper edge. */
const DOOR_GLASS: readonly Box[] = [
  [DOOR + 1, 138, 4, 10],
  [DOOR + 7, 138, 4, 10],
];

/** The wisteria's beam and leaves hang before the windows. */
const PANES_BEHIND_WISTERIA = PANES.flatMap(([x, , w]): Box[] => [
  [x, 133, w, 4],
  [x, 141, w, 2],
]);

/** Added to the night sky in the glass the light would be white. */
function noSkyIn(ctx: Ctx, a: number, panes: readonly Box[]): void {
  ctx.globalCompositeOperation = 'source-over';
  boxes(ctx, 0.85 * a, '#4a2410', panes);
  ctx.globalCompositeOperation = 'lighter';
}

/** A lamp burns behind the door, even while nobody else lives in the house. */
function houseDoor(ctx: Ctx, a: number): void {
  noSkyIn(ctx, a, DOOR_GLASS);
  boxes(ctx, 0.85 * a, '#a87030', DOOR_GLASS);
  shine(ctx, 0.3 * a, 10, '#ff9a40', 4, DOOR - 4, 132);
}

function houseWindows(ctx: Ctx, a: number, wisteria: boolean): void {
  const panes = wisteria ? PANES_BEHIND_WISTERIA : PANES;
  noSkyIn(ctx, a, panes);
  boxes(ctx, 0.85 * a, '#c88a3a', panes);
  boxes(ctx, 0.4 * a, '#ffe0a0', GLEAMS);
  shine(ctx, 0.3 * a, 12, '#ff9a40', 4, 30, 126);
  shine(ctx, 0.3 * a, 12, '#ff9a40', 4, 44, 126);
}

function windows(ctx: Ctx, dark: number, house: boolean, wisteria: boolean): void {
  const a = Math.min(1, 2.6 * (dark - 0.25));
  if (a <= 0) return;
  houseDoor(ctx, a);
  if (house) houseWindows(ctx, a, wisteria);
  boxes(ctx, a, '#ffc070', [[HUT + 19, 144, 3, 3]]);
  shine(ctx, 0.5 * a, 6, '#ffb860', 3, HUT + 14, 139);
  // He has left a light on behind the curtain of his door.
  boxes(ctx, 0.75 * a, '#b87834', [[HUT + 8, 149, 6, 10]]);
  boxes(ctx, 0.25 * a, '#b87834', [[HUT + 8, 145, 6, 4]]);
  for (const x of [168, 168 - LANTERNS_APART]) {
    boxes(ctx, 0.9 * a, '#ffb050', [[x, 244, 3, 3]]);
    shine(ctx, 0.5 * a, 8, '#ff9a40', 3, x - 7, 237);
  }
}

function homeLights(ctx: Ctx, home: NonNullable<View['home']>, dark: number, t: number): void {
  const a = Math.min(1, 1.8 * (dark - 0.2));
  if (a <= 0) return;
  if (home.home_lanterns) {
    GARLAND_X.forEach((x, i) => {
      const y = round(garlandY(x)) + 3;
      const lit = a * (0.85 + 0.15 * Math.sin(2.3 * t + 1.7 * i));
      const white = i % 2 === 1;
      boxes(ctx, lit, white ? '#fff4d8' : '#ffb070', [[x - 1, y, 3, 2]]);
      shine(ctx, 0.35 * lit, 6, white ? '#ffe0a0' : '#ff7040', 3, x - 6, y - 5);
    });
  }
  if (home.home_ekiben) {
    boxes(ctx, 0.8 * a, '#ffe8b0', [[124, 142, 12, 7]]);
    shine(ctx, 0.35 * a, 10, '#ffc070', 4, 120, 136);
  }
}

const DRINKS = ['#c86a5a', '#6ab0c8', '#d8c070', '#7ac08a'];

function vendingMachine(ctx: Ctx, dark: number): void {
  const a = 0.15 + 0.75 * dark;
  boxes(ctx, 0.45 * a, '#3a6688', [[79, 138, 9, 11]]);
  ctx.globalAlpha = 0.6 * a;
  for (const y of [139, 142, 145]) {
    for (const x of [80, 82, 84, 86]) P(ctx, x, y, DRINKS[((7 * x + 3 * y) >> 1) % 4]);
  }
  shine(ctx, 0.2 * a, 14, '#6aa8e0', 4, 70, 130);
}

const lampFlicker = (dark: number, t: number) =>
  Math.min(1, 1.8 * (dark - 0.2)) * (0.92 + 0.08 * Math.sin(9 * t) * Math.sin(3.3 * t));

function platformLamp(ctx: Ctx, dark: number, t: number): void {
  const a = lampFlicker(dark, t);
  if (a <= 0) return;
  boxes(ctx, a, '#ffe8a0', [[68, 120, 4, 6]]);
  shine(ctx, 0.45 * a, 18, '#ffa040', 5, 52, 105);
  shine(ctx, 0.35 * a, 6, '#fff0c0', 3, 64, 117);
}

/** Middle columns of the lanterns' light on the garden. It ends within the scene, beside which the valley has none. */
const GARDEN_LIGHT = [19, 161];

/** Those that he has set up along the platform's edge shine as far as the grass. */
function nightLanterns({ n20 }: View, strength: number): void {
  for (let i = 0; n20?.on && i < n20.xs.length; i++) {
    if ((n20.andon >> i) & 1) addDots(glow(20, '#ffa040', 6), Math.round(n20.xs[i]) - 20, 175, 0.4 * strength);
  }
}

/** What the lamps throw on the ground, before anybody stands on it: over them it would wash out their colours. */
export function lightOnGround(ctx: Ctx, view: View, t: number): void {
  const lamps = Math.min(1, 2.6 * (env.dark - 0.25));
  if (lamps <= 0) return;
  const { dark } = env;
  for (const x of GARDEN_LIGHT) shineOnGround(glow(20, '#ff9c30', 7), x - 20, 236, 0.4 * lamps);
  shineOnGround(glow(14, '#ff9a40', 5), HUT - 3, 150, 0.4 * lamps);
  nightLanterns(view, lamps);
  ctx.globalCompositeOperation = 'lighter';
  if (dark > 0.3 && inhabited(view)) {
    ctx.globalAlpha = 0.35 * (0.15 + 0.75 * dark) * Math.min(1, 10 * (dark - 0.3));
    ctx.drawImage(glow(14, '#9ad0ff', 4), 70, 152, 29, 14);
  }
  const lamp = lampLit(view) ? lampFlicker(dark, t) : 0;
  if (lamp > 0) {
    ctx.globalAlpha = 0.4 * lamp;
    ctx.drawImage(glow(18, '#ff9a40', 4), 44, 158, 52, 16);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** The glint in the dark gap under the platform, until he is found. */
function hiddenRobot(ctx: Ctx, t: number): void {
  shine(ctx, 0.6 + 0.4 * Math.sin(5 * t), 7, '#fff0a0', 3, 111, 173);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  ctx.drawImage(sparkle('#ffe27a', (1.2 * t) % 1 < 0.5), 115, 177);
}

/** Until he is found nobody is here who could light a lamp. */
const inhabited = (view: View) => view.robotFound || houseLit(view);

export function lights(ctx: Ctx, view: View, t: number, scene: string): void {
  if (scene === 'fields') return;
  const { dark } = env;
  ctx.globalCompositeOperation = 'lighter';
  if (inhabited(view)) windows(ctx, env.dark, houseLit(view), !!view.home.home_wisteria);
  if (view.home) homeLights(ctx, view.home, env.dark, t);
  if (inhabited(view)) vendingMachine(ctx, dark);
  if (lampLit(view)) platformLamp(ctx, dark, t);
  if (scene === 'station' && !view.robotFound) hiddenRobot(ctx, t);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Eyes and hand lantern of the plain sprite, which has no lamp of its own. */
function spriteLamps(ctx: Ctx, arms: string | undefined, dark: number): void {
  const { x, y, hy, head, flip, anim, eyes } = robotDraw;
  if (x === null || y === null || anim === 'sleep' || eyes === 'off' || eyes === 'closed') return;
  const columns = flip ? [x + 14 - head, x + 9 - head] : [x + 9 + head, x + 14 + head];
  for (const column of columns) shine(ctx, 0.9 * (dark - 0.35), 3, '#ffd45e', 3, column - 3, y + 10 + hy);
  if (arms === 'lantern') shine(ctx, 0.8 * dark, 12, '#ffcf70', 4, x + (flip ? 3 : 20) - 12, y + 18 + hy);
}

/** His lamps, and then he in their light: after all that shines around him. */
export function robotLamps(ctx: Ctx, robot: { arms?: string } | null): void {
  const { dark } = env;
  if (dark <= 0.35) {
    if (ctx === B) lightRobot();
    return;
  }
  if (robotDraw.rig && ctx === B && !isNoted()) eyeLight();
  ctx.globalCompositeOperation = 'lighter';
  if (robotDraw.rig) {
    const { lamp } = robotDraw;
    if (lamp) shine(ctx, clamp(0.6 * dark, 0, 1), 12, '#ffcf70', 4, round(lamp[0]) - 12, round(lamp[1]) - 12);
  } else if (robot) spriteLamps(ctx, robot.arms, dark);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  if (ctx === B) lightRobot();
}
