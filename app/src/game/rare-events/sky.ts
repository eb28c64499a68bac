// What the sky may bring, each tried once a day: a double rainbow after the rain, falling stars on a summer night, and a golden
// yokai, hardly ever.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Today } from '../../core/records/state';
import { se4 } from '../clock/season';
import { hour } from '../clock/time';
import { state } from '../records';
import { pick } from '../shared/maths';
import { wet } from '../weather/now';
import { yk16Fx } from '../yokai/friends';
import { rareStart } from './events';

const { V11 } = CONFIG;
const GOLDEN = ['kitsune', 'tanuki', 'kodama', 'bakeneko'];

/** A tame yokai at the station brings luck. */
const lucky = (chance: number) => rnd() < chance * (1 + yk16Fx('luck'));

function rainbow(today: Today, h: number): boolean {
  const { wplan } = today;
  if (today.rb11 || !wplan || (wplan.base !== 'rain' && wplan.base !== 'heavy_rain')) return false;
  if (h < wplan.r1 + 0.1 || h >= Math.min(wplan.r1 + 1, 18) || wet()) return false;
  today.rb11 = 1;
  if (!lucky(V11.rainbow2)) return false;
  rareStart('rainbow2', 45);
  return true;
}

function stars(today: Today, h: number): boolean {
  if (today.st11 || h < 21.5 || h >= 26 || se4() !== 'summer') return false;
  today.st11 = 1;
  if (wet() || today.weather === 'fog' || !lucky(V11.stars)) return false;
  rareStart('stars', 40);
  return true;
}

function goldenYokai(today: Today, h: number): void {
  if (today.gy11 || h < 22.5 || h >= 27) return;
  today.gy11 = 1;
  if (lucky(V11.goldYokai)) rareStart('gold_yokai', 25, { yokai: pick(GOLDEN) });
}

/** Every minute without a rare event. */
export function skyMinute(): void {
  const { today } = state;
  if (!today) return;
  const h = hour();
  if (!rainbow(today, h) && !stars(today, h)) goldenYokai(today, h);
}
