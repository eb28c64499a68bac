// Bursts of the tall view on their timers: what the robot's doing and mood give off, steam, chimney smoke, splashes and wisps.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { RobotBody, View } from '../../core/records/view';
import { VISITOR_LENGTH } from '../../data/station-scene';
import { burst } from '../fx/bursts';
import { env } from '../light/env';
import { feetRow } from '../shared/figures/footing';
import { nightRobotX } from '../shared/figures/night-robot';
import { repairsOf } from '../shared/station/repairs';
import { W } from '../surface';
import { frame, S16 } from '../traces';
import { inTheDry } from '../weather/shelter';

/** Seconds until each may fire again. A timer that isn't used runs on, so that it fires at once when its time comes. */
const timers = { steam: 0, robot: 0, smoke: 0, rain: 0, wisp: 0 };

/** Where he is drawn: at the night's gate beside the lanes, before a train, and at a building site below the platform. */
const columnOf = ({ x }: RobotBody) => (frame.scene === 'night' ? nightRobotX(x) : x);
const rowOf = (robot: RobotBody) =>
  Math.max(feetRow(robot), robot.y + (frame.scene === 'station' && S16.tallOn ? Math.round(S16.tallOff) : 0));

/** Fires what his doing gives off and tells how long to wait. */
function robotBurst(robot: RobotBody, view: View): number {
  const x = columnOf(robot);
  const y = rowOf(robot);
  const ahead = robot.dir < 0 ? -1 : 1;
  const mood = robot.mood ?? frame.mood;
  switch (robot.anim || 'idle') {
    case 'work':
      if (robot.arms !== 'broom') return 0.3;
      burst('dust', x + 6 * ahead, y);
      return 0.35;
    case 'happy':
      burst('heart', x + Math.round(10 * rnd() - 5), y - 32);
      return 0.45;
    case 'sleep':
      if (!((view.n20?.sleep ?? -1) >= 1.5)) burst('zzz', x + 5, y - 30);
      return 1.1;
    case 'broken':
      if (rnd() < 0.6) burst('spark', x + 3, y - 26);
      else burst('smoke', x, y - 24);
      return 0.7;
    case 'sad':
      return 1;
    case 'idle':
      if (mood > 0.6) {
        burst('note', x + (ahead < 0 ? -8 : 6), y - 34);
        return 2.4 + rnd();
      }
      if (mood < -0.5) {
        burst('sigh', x + 6 * ahead, y - 24);
        return 3.2 + rnd();
      }
  }
  return 0.3;
}

function splash(scene: string): void {
  const x = rnd() * W;
  const y = scene === 'fields' ? 200 + 80 * rnd() : rnd() < 0.5 ? 165 + 10 * rnd() : 215 + 60 * rnd();
  if (!inTheDry(x, y)) burst('splash', x, y);
}

export function emitters(view: View, dt: number): void {
  timers.steam -= dt;
  timers.robot -= dt;
  timers.smoke -= dt;
  timers.rain -= dt;
  timers.wisp -= dt;
  const { scene } = frame;
  if (view.robot && timers.robot <= 0) timers.robot = robotBurst(view.robot, view);
  if (scene === 'car' || scene === 'ride' || scene === 'town') return;
  const station = scene === 'station';
  if (station && timers.steam <= 0 && repairsOf(view).bench) {
    timers.steam = 0.45;
    burst('steam', 47, 154);
  }
  if (station && env.dark < 0.9 && timers.smoke <= 0) {
    timers.smoke = 1.6;
    burst('smoke', CONFIG.LAYOUT.hutX + 9, 122);
  }
  if (view.weather === 'rain' && timers.rain <= 0) {
    timers.rain = 0.06;
    splash(scene);
  }
  if (view.train?.kind === 'yokai' && timers.wisp <= 0) {
    timers.wisp = 0.25;
    burst('wisp', view.train.x + VISITOR_LENGTH * rnd(), 140 + 10 * rnd());
  }
}
