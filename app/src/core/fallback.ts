// A flat drawing of the view for when there is no renderer: coloured blocks on the same layout, so that the game can still be
// played. Reads the view and changes nothing.
import { CONFIG } from './config';
import { byId } from './config/shapes';
import type { Point } from './records/state';
import type { View } from './records/view';

type Ctx = OffscreenCanvasRenderingContext2D;
const { W, H, LAYOUT } = CONFIG;
const SKY = byId({ morning: '#f3b27a', day: '#8fd0f0', evening: '#e0705a', night: '#1c1840' });
const PICKUP = byId({ herb: '#6fd36f', part: '#c0c8d0', stone: '#8a8a96', wood: '#b07a4a', firefly: '#fff27a' });
const PAINT = byId({ green: '#3f7a4a', red: '#b8433a', blue: '#3d5f9e', cream: '#e8dcc0' });
const TRAIN_HEIGHT = LAYOUT.railY - LAYOUT.trainTop;

function box(ctx: Ctx, color: string, x: number, y: number, w: number, h: number): void {
  ctx.fillStyle = color;
  ctx.fillRect(x, y, w, h);
}

function robot(ctx: Ctx, at: Point | null): void {
  if (at) box(ctx, '#b5653a', at.x - 6, at.y - 18, 12, 18);
}

function ring(ctx: Ctx, view: View, more: number): void {
  if (!view.highlight) return;
  const { x, y, r } = view.highlight;
  ctx.strokeStyle = '#ff6a13';
  ctx.lineWidth = 1;
  ctx.beginPath();
  ctx.arc(x, y, Math.max(0, r + more), 0, 2 * Math.PI);
  ctx.stroke();
}

function dim(ctx: Ctx, view: View): void {
  if (view.dim > 0) box(ctx, `rgba(0,0,0,${view.dim})`, 0, 0, W, H);
}

function car(ctx: Ctx, inside: NonNullable<View['car']>): void {
  box(ctx, '#5a4030', 0, 60, W, 150);
  for (let i = 0; i < 4; i++) box(ctx, '#8fd0f0', 14 + 42 * i, 76, 30, 26);
  box(ctx, '#3a2a20', 0, LAYOUT.carFloorY, W, 8);
  for (const { slot } of inside.decor ?? []) {
    const at = LAYOUT.carSlots[slot];
    if (at) box(ctx, '#ffd27a', at.x - 5, at.y - 5, 10, 10);
  }
  const people = inside.passengers ?? [];
  for (let i = 0; i < people.length; i++) box(ctx, '#e8c890', 30 + 34 * i, LAYOUT.carFloorY - 20, 8, 20);
  robot(ctx, inside.robot && { x: inside.robot.x, y: LAYOUT.carFloorY });
}

function ride(ctx: Ctx, view: View): void {
  const offset = view.trainState?.moving ? Math.floor((view.t * 40) % 40) : 0;
  box(ctx, '#4f7a46', 0, LAYOUT.skyBottom, W, H - LAYOUT.skyBottom);
  for (let x = -offset; x < W; x += 40) box(ctx, '#2e4a2a', x, LAYOUT.skyBottom - 20, 20, 20);
  box(ctx, '#555', 0, LAYOUT.railY, W, 2);
  box(ctx, PAINT[view.trainState?.paint] ?? PAINT.green, 20, LAYOUT.trainTop, 140, TRAIN_HEIGHT);
  box(ctx, '#fff', 20, 120, Math.round(140 * (view.ride?.progress ?? 0)), 3);
}

function town(ctx: Ctx, view: View): void {
  box(ctx, '#8a7a6a', 0, LAYOUT.platformTop, W, H - LAYOUT.platformTop);
  const stalls = view.town?.stalls ?? [];
  for (let i = 0; i < stalls.length; i++) box(ctx, '#c84a3a', (LAYOUT.townStallX[i] ?? 30) - 14, 120, 28, 30);
}

function away(ctx: Ctx, view: View): void {
  if (view.scene === 'car' && view.car) car(ctx, view.car);
  else if (view.scene === 'ride') ride(ctx, view);
  else town(ctx, view);
  if (view.scene !== 'car') robot(ctx, view.robot);
  ring(ctx, view, 0);
}

function platform(ctx: Ctx, view: View): void {
  const { x, y, w, h } = LAYOUT.gardenRect;
  box(ctx, '#8a7a6a', 0, LAYOUT.platformTop, W, 16);
  box(ctx, '#555', 0, LAYOUT.railY, W, 2);
  box(ctx, '#d8d0b8', x, y, w, h);
  ctx.strokeStyle = '#8a8070';
  ctx.lineWidth = 1;
  for (const line of view.garden?.lines ?? []) {
    ctx.beginPath();
    for (const point of line) ctx.lineTo(point.x, point.y);
    ctx.stroke();
  }
  for (const stone of view.garden?.stones ?? []) box(ctx, '#666', stone.x - 3, stone.y - 2, 6, 4);
}

function home(ctx: Ctx, view: View): void {
  const ground = view.phase === 'night' ? '#20283a' : '#4f7a46';
  box(ctx, ground, 0, LAYOUT.skyBottom, W, H - LAYOUT.skyBottom);
  if (view.scene !== 'fields') platform(ctx, view);
  const { train } = view;
  if (train) box(ctx, train.kind === 'yokai' ? '#7a3cff' : '#d0d8e0', train.x, LAYOUT.trainTop, 160, TRAIN_HEIGHT);
  for (const { kind, x, y } of view.pickups ?? []) box(ctx, PICKUP[kind] ?? '#fff', x - 3, y - 3, 6, 6);
  for (const { x, y } of view.passengers ?? []) box(ctx, '#e8c890', x - 4, y - 20, 8, 20);
  robot(ctx, view.robot);
  if (!view.robotFound) box(ctx, `rgba(255,255,200,${0.5 + 0.5 * Math.sin(5 * view.t)})`, 116, 178, 4, 4);
  const night = view.night;
  for (const note of night?.notes ?? []) {
    const x = LAYOUT.nightLanes[Math.round(note.lane)];
    if (x !== undefined) box(ctx, '#fff', x - 4, note.y - 4, 8, 8);
  }
  ring(ctx, view, 2 * Math.sin(4 * view.t));
}

export function drawFallback(ctx: Ctx, view: View): void {
  box(ctx, SKY[view.phase] ?? '#555', 0, 0, W, H);
  if (view.scene === 'ride' || view.scene === 'town' || view.scene === 'car') away(ctx, view);
  else home(ctx, view);
  dim(ctx, view);
}
