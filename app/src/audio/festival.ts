// The soft drums of a festival at the station.
import { taikoHit } from './kit/voices';
import { audible } from './state';

const BEAT_MS = 1300;
const MAT = { on: false, timer: undefined as ReturnType<typeof setInterval> | undefined, n: 0 };

function beat(): void {
  const E = audible();
  // Without an engine the place is undefined, so this returns as well. The timer keeps running,
  // and the drums come back by themselves at the station.
  if (!MAT.on || E?.amb.place !== 'station') return;
  const t = E.ctx.currentTime + 0.05;
  // Four beats make a pattern of 1, 2, 1 and 3 strokes.
  const k = MAT.n++ % 4;
  taikoHit(E, t, 0.16, E.sfxBus);
  if (k % 2) taikoHit(E, t + 0.32, 0.1, E.sfxBus);
  if (k === 3) taikoHit(E, t + 0.48, 0.12, E.sfxBus);
}

export function matsuri(on: boolean): void {
  MAT.on = !!on;
  if (!on) {
    clearInterval(MAT.timer);
    MAT.timer = undefined;
  } else if (MAT.timer === undefined) {
    beat();
    MAT.timer = setInterval(beat, BEAT_MS);
  }
}
