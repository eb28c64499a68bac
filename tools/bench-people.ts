// What a platform full of walkers costs: forty people drawn for twenty seconds, once their frames are painted.
//   npx tsx tools/bench-people.ts
import { cacheSize } from '../app/src/actors/frames';
import { drawPerson } from '../app/src/actors/person/draw';
import { Surface } from '../app/src/art/surface';

const PEOPLE = 40;
const SECONDS = 20;
const FPS = 30;
const who = Array.from({ length: PEOPLE }, (_, k) => `tf|kyoto|autumn|${k}`);
const ctx = new Surface(1280, 120).getContext();
const state = { anim: 'walk', id: '', t: 0, dir: 1, z: 0, shadow: true };

/** Everybody's walk from one end to the other; answers the time of each frame. */
function stroll(): number[] {
  const times: number[] = [];
  for (let frame = 0; frame < SECONDS * FPS; frame++) {
    const from = performance.now();
    for (let k = 0; k < PEOPLE; k++) {
      state.id = who[k];
      state.t = frame / FPS;
      state.dir = k % 2 ? 1 : -1;
      state.z = (k % 5) / 5;
      const way = (frame / FPS) * 16 + k * 31;
      drawPerson(ctx, k % 2 ? way % 1280 : 1280 - (way % 1280), 100 + (k % 5), who[k], state);
    }
    times.push(performance.now() - from);
  }
  return times.sort((a, b) => a - b);
}

const first = stroll().reduce((sum, ms) => sum + ms, 0);
const times = stroll();
const at = (share: number) => times[Math.floor(share * (times.length - 1))].toFixed(3);
console.log(`${PEOPLE} people: ${at(0.5)} ms a frame (median), ${at(0.95)} ms in the slowest twentieth`);
console.log(`painting them the first time took ${first.toFixed(0)} ms for ${cacheSize()} frames`);
