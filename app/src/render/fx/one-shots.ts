// Painted animations that play once at a point, above the scene and below the top particles.
import type { Ctx } from '../../art/surface';
import { air } from './air';
import { aboutOf, type Player, type PlayOptions, play } from './animations/library';

interface Live {
  player: Player;
  /** The picture's top left corner. */
  x: number;
  y: number;
  age: number;
  dur: number;
}
const LIVE: Live[] = [];
const MOST = 4;
/** The last picture stays a moment longer. */
const LINGER = 0.1;

/** Plays an animation with its origin at a point; null when it is unknown or enough are playing. */
export function pfx(name: string, x: number, y: number, options: PlayOptions = {}): Player | null {
  const about = aboutOf(name);
  if (air.mute || !about || LIVE.length >= MOST) return null;
  const player = play(name, options);
  if (!player) return null;
  const [left, top] = about.origin;
  LIVE.push({ player, x: Math.round(x - left), y: Math.round(y - top), age: 0, dur: about.seconds });
  return player;
}

export function drawOneShots(ctx: Ctx, dt: number): void {
  for (let i = LIVE.length - 1; i >= 0; i--) {
    const shot = LIVE[i];
    shot.age += dt;
    if (shot.age > shot.dur + LINGER) LIVE.splice(i, 1);
    else ctx.drawImage(shot.player.advance(dt), shot.x, shot.y);
  }
}

export function dropOneShots(): void {
  LIVE.length = 0;
}
