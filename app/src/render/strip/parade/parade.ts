// In the yokai night they leave their train one by one and stroll along the platform, while the robot stands by with his lantern.
import { clamp, hash } from '../../../art/kit';
import { ell } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { yokai, yokaiBox } from '../../../art/yokai';
import type { RobotBody, View } from '../../../core/records/view';
import { wRobot } from '../../shared/figures/actors';
import { acYokai } from '../../shared/figures/people';
import { hitAdd, mapX } from '../../shared/metrics';
import type { StationRows } from '../../shared/station/layout';
import { W } from '../../surface';
import { refill, TRW, WNP } from '../../traces';

const { floor, max, round, sin } = Math;

const USUAL = ['kodama', 'tanuki', 'chochin', 'kitsune', 'kodama', 'warashi'] as const;
const NOBODY: readonly string[] = [];
/** From one carriage's door to the next, and from the carriage's end to its door. */
const PITCH = 82;
const DOOR = 39;
/** Share of the night's walk that each of them takes. */
const WALK = 0.42;

interface Walker {
  id: string;
  i: number;
  name: string;
  x: number;
  y: number;
  dir: number;
  al: number;
  frame: number;
}
const pool: Walker[] = [];
/** Those who walk now, the far ones first. */
const walking: Walker[] = [];

function whoWalks({ nightAuto, night }: View): readonly string[] {
  if (nightAuto?.yokai?.length) return nightAuto.yokai;
  return night ? NOBODY : USUAL;
}

function doorOf(i: number): number {
  if (TRW.kind !== 'yokai' || !(TRW.len > 0)) return 0.5 * W;
  const doors = max(1, round((TRW.len + 4) / PITCH));
  return TRW.x + PITCH * (i % doors) + DOOR;
}

const fading = (p: number) => (p < 0.08 ? p / 0.08 : p > 0.85 ? (1 - p) / 0.15 : 1);

function insert(walker: Walker): void {
  let at = walking.length;
  walking.push(walker);
  for (; at > 0 && walking[at - 1].y > walker.y; at--) walking[at] = walking[at - 1];
  walking[at] = walker;
}

function gather(view: View, t: number, { f0, f1 }: StationRows): void {
  const ids = whoWalks(view);
  const u = view.nightAuto ? clamp(view.nightAuto.t, 0, 1) : (0.02 * t) % 1;
  walking.length = 0;
  for (let i = 0; i < ids.length; i++) {
    const p = (u - (0.7 * (i + 0.5)) / (ids.length + 0.5)) / WALK;
    if (!(p > 0 && p < 1)) continue;
    pool[i] ??= { id: '', i, name: `nr|${i}`, x: 0, y: 0, dir: 1, al: 1, frame: 0 };
    const walker = pool[i];
    walker.id = ids[i];
    walker.dir = i % 2 ? 1 : -1;
    walker.x = doorOf(i) + walker.dir * p * max(80, 0.45 * W);
    // Down the step of the carriage, then along a row of his own.
    walker.y = f0 + 2 + floor(hash(3.7 * i) * (f1 - f0 - 2)) - (p < 0.12 ? round((0.12 - p) * 40) : 0);
    walker.al = fading(p);
    walker.frame = floor(12 * t + i) % 8;
    insert(walker);
  }
}

const options = { anim: 'come', t: 0, dir: 1, id: '', alpha: 1, shadow: false };

/** The art kit's sprite hops along where there is no rig. */
function plain(ctx: Ctx, { id, i, x, y, dir, frame }: Walker, t: number): void {
  const { w, h, cx, fy } = yokaiBox(id);
  const [left, top] = [round(x - cx), round(y - fy) - (sin(6 * t + i) > 0.6 ? 1 : 0)];
  ctx.save();
  ctx.translate(dir < 0 ? left + w : left, top);
  if (dir < 0) ctx.scale(-1, 1);
  ctx.drawImage(yokai(id, frame), 0, 0);
  ctx.restore();
  hitAdd('yokai', id, left, top, w, h);
}

function drawWalker(ctx: Ctx, walker: Walker, t: number): void {
  const { id, name, x, y, dir, al } = walker;
  ctx.globalAlpha = 0.3 * al;
  ell(ctx, round(x), y, 6, 1, '#140c24');
  options.t = t;
  options.dir = dir;
  options.id = name;
  options.alpha = al;
  ctx.globalAlpha = 1;
  const box = acYokai(ctx, x, y, id, options);
  if (box?.w) hitAdd('yokai', id, box.x, box.y, box.w, box.h);
  else if (!box) {
    ctx.globalAlpha = al;
    plain(ctx, walker, t);
    ctx.globalAlpha = 1;
  }
}

const him = {} as RobotBody;

function drawHim(ctx: Ctx, robot: RobotBody, t: number, row: number): void {
  refill(him, robot);
  him.mood ??= 0.6;
  him.arms = 'lantern';
  him.dir = 1;
  him.anim = !walking.length ? 'idle' : t % 4 < 1.2 ? 'cheer' : 'shine';
  wRobot(ctx, him, clamp(mapX(robot.x), 20, W - 20), row, t);
}

export function wNightParade(ctx: Ctx, view: View, t: number, rows: StationRows): void {
  gather(view, t, rows);
  const row = rows.f1 - 1;
  let robot = view.robot;
  for (let i = 0; i < walking.length; i++) {
    if (robot && walking[i].y > row) {
      drawHim(ctx, robot, t, row);
      robot = null;
    }
    drawWalker(ctx, walking[i], t);
  }
  if (robot) drawHim(ctx, robot, t, row);
  WNP.list.length = 0;
  for (let i = 0; i < walking.length; i++) WNP.list.push(walking[i]);
}
