// The colour of the page around the scene: sky and ground of the moment, darkened toward night.
import { clamp, mix3, mul3, type Triple } from '../../art/kit';
import { env as lightOf, season as paletteOf } from '../../art/sky';
import type { View } from '../../core/records/view';

const last = { scene: '', season: '', weather: '', step: -1, colour: '#111113' };

function ground(scene: string, season: string, dark: number): Triple {
  const { grass } = paletteOf(season);
  if (scene === 'fields') return mix3(grass, '#b89a6a', 0.4);
  if (scene === 'town') return mix3('#c8b490', '#c8b490', 0);
  if (scene === 'car') return mix3('#9a7a54', '#ffe2b8', dark * 0.5);
  return mix3(grass, '#9a9080', 0.35);
}

/** Around a film it is dark. */
const CINEMA = '#07060c';

export function pageColor(view?: Partial<View> | null): string {
  if (view?.cut?.id) return CINEMA;
  const scene = view?.scene || 'station';
  const season = view?.season || 'autumn';
  const weather = view?.weather || 'clear';
  // One step in 1.2 game minutes: the interface asks four times a second.
  const step = Math.floor((view?.hour ?? 12) * 50 + 0.5);
  if (last.step === step && last.scene === scene && last.season === season && last.weather === weather) {
    return last.colour;
  }
  const e = lightOf(step / 50, season, weather, scene);
  const mean = (i: 0 | 1 | 2) => (e.top[i] + e.mid[i] + e.hor[i]) / 3;
  const sky: Triple = [mean(0), mean(1), mean(2)];
  const light = scene === 'car' ? mix3(e.tint, '#ffe2b8', e.dark * 0.85) : e.tint;
  const world = mix3(sky, mul3(ground(scene, season, e.dark), light), 0.42);
  const around = mix3(world, '#0a0814', 0.32 + 0.18 * e.dark);
  const digits = around.map((v) => Math.floor(clamp(v, 0, 255) + 0.5).toString(16));
  const colour = `#${digits.map((d) => d.padStart(2, '0')).join('')}`;
  Object.assign(last, { scene, season, weather, step, colour });
  return colour;
}
