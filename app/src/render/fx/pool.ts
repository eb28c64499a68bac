// The particles: one pool of parallel arrays, used as a ring, so that a frame allocates nothing. How they move is here; how they
// look is in shapes.ts.
import { rnd } from '../../core/chance';
import type { ParticleLayer } from '../api';
import { air } from './air';

/** Other modules emit by number: the codes never change. */
export const PIX = 0;
export const SPARK = 1;
export const LEAF = 2;
export const PETAL = 3;
export const SNOW = 4;
export const GLOW = 5;
export const HEART = 6;
export const STAR = 7;
export const COIN = 8;
export const RING = 9;
export const PUFF = 10;
export const ZZZ = 11;
export const DROP = 12;
export const CONF = 13;
export const CLOUD = 14;
export const NOTE = 15;

/** Takes the light of the hour among the figures, or keeps its own colours above the finished scene. */
export const WORLD: ParticleLayer = 0;
export const TOP: ParticleLayer = 1;

export const SIZE = 700;
const floats = () => new Float32Array(SIZE);
export const px = floats();
export const py = floats();
export const vx = floats();
export const vy = floats();
/** Seconds left, and those it was born with; a slot without any is free. */
export const life = floats();
export const max = floats();
const grav = floats();
const drag = floats();
/** Drives flutter, twinkle and flicker. */
export const ph = floats();
export const typ = new Uint8Array(SIZE);
export const lay = new Uint8Array(SIZE);
export const sz = new Uint8Array(SIZE);
/** Comes into sight little by little, because nothing in the picture explains where it came from. */
export const soft = new Uint8Array(SIZE);
export const col: string[] = new Array(SIZE).fill('#fff');

/** The slot that the next particle takes, free or not: a full pool gives up its oldest. */
let cur = 0;
let alive = 0;

/** Starts a particle and tells its slot; −1 when it was left out. */
export function emit(
  type: number,
  layer: ParticleLayer,
  x: number,
  y: number,
  speedX: number,
  speedY: number,
  seconds: number,
  colour: string,
  size?: number,
  gravity?: number,
  damping?: number,
): number {
  if (air.mute) return -1;
  if (air.lod < 1 && !air.keep && rnd() > air.lod) return -1;
  const i = cur;
  cur = (cur + 1) % SIZE;
  typ[i] = type;
  lay[i] = layer;
  px[i] = x;
  py[i] = y;
  vx[i] = speedX;
  vy[i] = speedY;
  life[i] = max[i] = seconds;
  col[i] = colour;
  sz[i] = size || 1;
  grav[i] = gravity || 0;
  drag[i] = damping || 0;
  ph[i] = 6.28 * rnd();
  soft[i] = 0;
  return i;
}

/** A small cloud of smoke or steam. */
export const puff = (
  x: number,
  y: number,
  speedX: number,
  speedY: number,
  colour: string,
  seconds: number,
  size?: number,
  damping?: number,
  top?: boolean,
): number => emit(CLOUD, top ? TOP : WORLD, x, y, speedX, speedY, seconds, colour, size ?? 2, 0, damping ?? 0.8);

export const count = (): number => alive;

export function freeAll(): void {
  life.fill(0);
  alive = 0;
}

/** What lands on the ground fades there. */
const LANDED = 0.6;

function flutter(i: number, dt: number): void {
  ph[i] += 3 * dt;
  vx[i] += Math.sin(ph[i]) * 40 * dt;
  if (vy[i] > 16) vy[i] = 16;
}

function wander(i: number, dt: number): void {
  ph[i] += dt;
  vx[i] += Math.sin(1.7 * ph[i]) * 14 * dt;
  vy[i] += Math.cos(1.3 * ph[i]) * 10 * dt;
}

function move(i: number, dt: number): void {
  const type = typ[i];
  const settles = type === LEAF || type === PETAL || type === SNOW;
  life[i] -= dt;
  if (type === SNOW) {
    ph[i] += 1.6 * dt;
    vx[i] = Math.sin(ph[i]) * 6 + 0.5 * air.wind;
  } else if (settles) flutter(i, dt);
  else if (type === GLOW && grav[i] === 0) wander(i, dt);
  vy[i] += grav[i] * dt;
  if (drag[i] !== 0) {
    const slowed = Math.max(0, 1 - drag[i] * dt);
    vx[i] *= slowed;
    vy[i] *= slowed;
  }
  px[i] += vx[i] * dt;
  py[i] += vy[i] * dt;
  if (settles && py[i] > air.groundY && life[i] > LANDED) life[i] = LANDED;
}

/** Long frames are walked in steps of this many a second: a coin flies as high at 15 frames a second as at 60. */
const STEPS = 60;

/** Moves every particle by one frame. */
export function moveAll(dt: number): void {
  const steps = Math.max(1, Math.round(dt * STEPS));
  alive = 0;
  for (let i = 0; i < SIZE; i++) {
    if (!(life[i] > 0)) continue;
    alive++;
    for (let step = 0; step < steps && life[i] > 0; step++) move(i, dt / steps);
  }
}
