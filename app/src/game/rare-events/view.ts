// The rare event that the player sees now: a famous passenger on the ride, the merchant at the station, a sight in the sky.
import type { RareEvent } from '../../core/records/state';
import type { RareView } from '../../core/records/view';
import { FAMOUS_LOOK } from '../../data/passenger-looks';
import { state } from '../records';
import { rideProg } from '../ride/progress';
import { clamp } from '../shared/maths';
import { famousOf } from './famous';

const view: RareView = { id: '', t: 0, who: null, look: null, yokai: null, stock: null };

const BY_NIGHT = new Set(['station', 'night', 'ride']);
const suits = ({ id }: RareEvent, scene: string): boolean =>
  id === 'merchant'
    ? scene === 'station'
    : id === 'rainbow2'
      ? scene !== 'night' && scene !== 'car'
      : BY_NIGHT.has(scene) || (id === 'stars' && scene === 'town');

function aboard(scene: string): boolean {
  const { act } = state;
  const famous = (scene === 'ride' || scene === 'car') && act?.id === 'ride' && famousOf(act.data.famous);
  if (!famous) return false;
  view.id = 'famous';
  view.t = rideProg(act).p;
  view.who = famous.id;
  view.look = FAMOUS_LOOK[famous.id];
  view.yokai = view.stock = null;
  return true;
}

/** Every frame. */
export function rareView(scene: string): RareView | null {
  if (aboard(scene)) return view;
  const event = state.v11.rare.cur;
  if (!event || state.gt >= event.g1 || !suits(event, scene)) return null;
  view.id = event.id;
  view.t = clamp((state.gt - event.g0) / Math.max(1, event.g1 - event.g0), 0, 1);
  view.who = view.look = null;
  view.yokai = event.yokai ?? null;
  view.stock = event.stock ?? null;
  return view;
}
