// What the seasons and the night send through the air by themselves: leaves, petals, flakes, fireflies and wisps.
import { clamp } from '../../art/kit';
import { season } from '../../art/sky';
import { rnd } from '../../core/chance';
import type { View } from '../../core/records/view';
import { columnsBeside, WIDE_ROOM } from '../page/box';
import { TALL_H, TALL_W } from '../surface';
import { air } from './air';
import { emit, GLOW, LEAF, PETAL, SNOW, soft, TOP, WORLD } from './pool';

const any = (from: number, to: number) => from + (to - from) * rnd();
const oneOf = (list: readonly string[]) => list[Math.floor(list.length * rnd())];

const WISPS = ['#7affe0', '#c08aff', '#ff7ad8'];
const DAMP_AND_WARM = new Set(['summer', 'rainy']);

/** The field of this frame, and how many tall fields it is wide. */
const field = { wide: false, w: TALL_W, h: TALL_H, k: 1 };

/** Nobody saw where it came from: it comes into sight little by little. */
function drift(slot: number): void {
  if (slot >= 0) soft[slot] = 1;
}

/** Most leaves of the tall view come from the trees at its edges. */
function leaf(scene: string): void {
  const { wide, w, h } = field;
  let x = any(-10, w);
  let y = wide ? any(0, 0.4 * h) : any(20, 60);
  if (!wide && scene !== 'fields' && rnd() < 0.6) {
    x = rnd() < 0.7 ? any(150, 180) : any(0, 14);
    y = any(100, 130);
  }
  const down = any(6, 12) * (wide ? 0.6 : 1);
  drift(emit(LEAF, WORLD, x, y, any(-14, -4), down, any(7, 11), oneOf(season(air.season).fall), wide ? 2 : 1, 3));
}

function petal(): void {
  const { wide, w, h } = field;
  const y = wide ? any(0, 0.5 * h) : any(10, 120);
  const down = any(5, 10) * (wide ? 0.6 : 1);
  drift(emit(PETAL, WORLD, any(-10, w + 10), y, any(-16, -6), down, any(8, 12), oneOf(season(air.season).fall), 1, 2));
}

function flake(): void {
  const { wide, w } = field;
  const down = any(10, 22) * (wide ? 0.6 : 1);
  const colour = rnd() < 0.8 ? '#ffffff' : '#dfe8ff';
  drift(emit(SNOW, TOP, any(-10, w + 20), wide ? -2 : 14, 0, down, any(12, 18), colour, rnd() < 0.2 ? 2 : 1));
}

function firefly(scene: string): void {
  const { wide, w, h } = field;
  const y = wide ? any(0.55 * h, h - 6) : any(scene === 'fields' ? 150 : 190, 270);
  drift(emit(GLOW, TOP, any(0, w), y, any(-4, 4), any(-3, 3), any(4, 7), '#d8ff6a'));
}

function wisp(): void {
  const { wide, w, h } = field;
  const y = wide ? any(0.4 * h, h - 8) : any(150, 270);
  drift(emit(GLOW, TOP, any(0, w), y, 0, any(-6, -2), any(2, 4), oneOf(WISPS)));
}

function firefliesASecond(scene: string): number {
  const warm = DAMP_AND_WARM.has(air.season);
  if (scene === 'station') return warm ? 1.2 : 0;
  if (scene !== 'fields') return 0;
  return warm ? 3 : air.season === 'autumn' ? 0.8 : 1.5;
}

/** One step of the ambience: each kind sends at most one particle. */
export function ambient(view: View, env: { dark: number }, dt: number): void {
  const scene = view.scene || 'station';
  air.season = view.season || 'autumn';
  air.wind = 6 * Math.sin(0.3 * (view.t || 0)) - 4;
  const wide = !!air.map;
  field.wide = wide;
  field.w = wide ? air.W : TALL_W;
  field.h = wide ? air.H : TALL_H;
  field.k = field.w / TALL_W;
  if (!wide) air.groundY = scene === 'fields' ? 280 : 282;
  if (scene === 'car' || view.cut || view.weather === 'rain') return;

  const { k } = field;
  const density = air.lod < 1 ? 0.5 : 1;
  const comes = (aSecond: number) => rnd() < aSecond * dt;
  // The strip has painted sheets of petals and snow, which reduced effects leave out.
  const sheets = wide && air.lod === 1;
  if (air.season === 'autumn' && comes((scene === 'night' ? 1.2 : 2.2) * k * (wide ? 0.22 : 1) * density)) leaf(scene);
  if (air.season === 'spring' && !sheets && comes(4 * k * density)) petal();
  // Where the land goes on beside the scene they would hang as a curtain in the middle.
  const flakes = air.season === 'winter' && columnsBeside() < WIDE_ROOM;
  if (flakes && !sheets && comes(22 * k * density * (wide ? 0.6 : 1))) flake();
  const dusk = clamp(env.dark, 0, 1) > 0.35 && air.season !== 'winter';
  if (dusk && comes(firefliesASecond(scene) * k)) firefly(scene);
  if (scene === 'night' && comes(2.5 * k * (wide ? 0.35 : 1))) wisp();
}
