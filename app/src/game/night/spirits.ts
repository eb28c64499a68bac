// Kind yokai that stay at the station for good, as neighbours: who may stay, how they come, and what they bring each morning.
import { rnd } from '../../core/chance';
import { V8 } from '../../data/wards';
import { held } from '../economy/costs';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import type { NightResult } from './types';

const { ids, max, mood, p } = V8.spirit;
const PLACES = [28, 140, 64];

/** Kinds that could still move in. */
export function spiritGuests(): string[] {
  const { spirits } = state.v8;
  return ids.filter((id) => !spirits.some((spirit) => spirit.id === id));
}
export const spiritRoom = () => state.v8.spirits.length < max;

/** The kind moves in; returns where it lives. */
export function spiritStays(id: string): number {
  const { spirits } = state.v8;
  const x = PLACES[spirits.length % PLACES.length];
  spirits.push({ id, day: state.day, x });
  journal('j.spirit', { yokai: K(`yokai.${id}.name`), name: robotName() }, '🌱', 'yokai', { spirit: id });
  return x;
}

/** After a night that the player played, somebody from the garden may stay. */
export function spiritMaybe({ rank, garden = [] }: NightResult): void {
  if (rank === 'C' || !spiritRoom()) return;
  const guests = spiritGuests();
  const id = garden.map((kind) => kind.replace(/_gold$/, '')).find((kind) => guests.includes(kind));
  if (!id || rnd() >= (R.v8f?.spirit ? 1 : p)) return;
  const x = spiritStays(id);
  toast('toast.spirit', { yokai: K(`yokai.${id}.name`) }, '🌱');
  firstTime('first_spirit', { x, y: 160 });
}

export function spiritDay(): void {
  const v8 = state.v8;
  const n = v8.spirits.length;
  if (!n) return;
  const sum = v8.sAcc + n * (V8.spirit.yield.herb ?? 0);
  const herbs = Math.floor(sum + 1e-9);
  v8.sAcc = Math.max(0, sum - herbs);
  if (herbs) state.res.herb = held('herb') + herbs;
  kick(mood * n);
}
