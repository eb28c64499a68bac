// Who the robot is: his character is drawn once, from the moment the game began, his name and his parts, and never again. Around it,
// his fears and how grown up he is follow what he goes through.
import { hash, rng } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { Soul } from '../../../core/records/state';
import { type FearId, type RitualId, SOUL } from '../../../data/soul';
import { state } from '../../records';
import { clamp } from '../../shared/maths';
import type { styleOf } from '../name';

const { growDays, growLvl } = CONFIG.V12;

/** How much he likes his rituals, by the way he speaks: also the chance of each, every day. */
export const RIT_W: Record<RitualId, Record<ReturnType<typeof styleOf>, number>> = {
  tea: { warm: 1, calm: 0.9, shy: 0.9, wise: 0.8, bold: 0.5, gruff: 0.6 },
  sunset: { warm: 0.8, calm: 0.9, shy: 0.7, wise: 1, bold: 0.6, gruff: 0.5 },
  patrol: { warm: 0.5, calm: 0.5, shy: 0.3, wise: 0.7, bold: 1, gruff: 0.9 },
};

/** His inner life shows only once he is awake and on his own. */
export const v12On = (): boolean => state.tut.done && state.robot.awake;

function drawSoul(): Soul {
  const { name, parts } = state.robot;
  const seed = hash(`soul:${state.created}:${name ?? ''}:${JSON.stringify(parts ?? {})}`);
  const chance = rng(seed);
  const one = <T>(list: readonly T[]) => Math.floor(chance() * list.length);
  const left = [...SOUL.HABITS];
  const habits = [...left.splice(one(left), 1), ...left.splice(one(left), 1)];
  return {
    thing: SOUL.FAV_THING[one(SOUL.FAV_THING)],
    place: SOUL.FAV_PLACE[one(SOUL.FAV_PLACE)],
    food: SOUL.FAV_FOOD[one(SOUL.FAV_FOOD)],
    habits,
    born: state.day,
    seed,
  };
}

export function soul(): Soul {
  const v12 = state.v12;
  v12.soul ??= drawSoul();
  return v12.soul;
}

/** 0 to 1. The braver he gets, the smaller they are. */
export function fear(id: FearId): number {
  const [base, slope] = SOUL.FEARS[id];
  return clamp(base - (slope * state.robot.brave) / 100, 0, 1);
}
export const fears = (): Record<FearId, number> => ({ storm: fear('storm'), tunnel: fear('tunnel') });
export const fearLv = (strength: number) => (strength < 0.34 ? 0 : strength < 0.67 ? 1 : 2);

/** 0 to 3, by his days or by his level, whichever is further. */
export function growStage(): number {
  let stage = 0;
  for (let i = 0; i < growDays.length; i++)
    if (state.day >= growDays[i] || (state.robot.lvl || 1) >= growLvl[i]) stage = i + 1;
  return stage;
}
