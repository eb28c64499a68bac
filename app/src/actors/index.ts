// Assembles the drawing of all who live here and registers it: one import and one line for each kind of figure.
import { YOKAI, YOKAI_GLOW } from '../art/yokai';
import { QM } from '../core/qm';
import { animalFrameCount, animalSpeed, drawAnimal } from './animals/draw';
import { ANIMAL_ANIMS, ANIMALS } from './animals/vocabulary';
import { cacheSize, clearCache } from './frames';
import type { Look } from './look';
import { lookKey } from './look';
import { LOCAL_LOOKS } from './looks/body';
import { placeLook, resolveLook } from './looks/resolve';
import { personSpec } from './looks/spec';
import { drawPerson } from './person/draw';
import { duo } from './person/pair';
import { EXPRS } from './person/pose';
import { shopDuo } from './person/sale';
import { IDLE_ACTS, PERSON_ANIMS, PERSON_TRANS, PNF, personFrameCount, SHOP_ACTS, SIT_ACTS } from './person/vocabulary';
import { portrait } from './portrait';
import { mix } from './tones';
import { resetTravel } from './travel';
import { drawYokai } from './yokai/draw';
import { YOKAI_FRAMES, YOKAI_STATES } from './yokai/motion';

/** The ground speed, in pixels a second, at which a person's cycle that runs on time matches the ground. */
function personSpeed(who: Look | string, anim?: string): number {
  const look = resolveLook(who);
  const { v } = personSpec(look, lookKey(look));
  return anim === 'run' ? 2 * v * PNF.get('run')![1] : v * PNF.get('walk')![1];
}

function speed(kind: string, who: Look | string, anim?: string): number {
  if (kind === 'person') return personSpeed(who, anim);
  return kind === 'animal' ? animalSpeed(String(who), anim) : 12;
}

export const Actors = {
  drawPerson,
  PERSON_ANIMS,
  personFrameCount,
  EXPRS,
  IDLE_ACTS,
  SIT_ACTS,
  SHOP_ACTS,
  PERSON_TRANS,
  placeLook,
  LOCAL_LOOKS,
  duo,
  shopDuo,
  portrait,
  drawAnimal,
  ANIMALS,
  ANIMAL_ANIMS,
  animalSpeed,
  animalFrameCount,
  drawYokai,
  YOKAI,
  YOKAI_STATES,
  YOKAI_GLOW,
  yokaiFrameCount: () => YOKAI_FRAMES,
  speed,
  cacheSize,
  clearCache,
  resetTravel,
  mix,
};
QM.Actors = Actors;
