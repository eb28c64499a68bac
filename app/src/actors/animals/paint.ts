// Hands each animal to its painter.
import { drawBird } from './bird';
import { BIRD, type BirdId } from './birds';
import { drawMonkey } from './monkey';
import { drawQuad } from './quadruped';
import { AQ, type QuadrupedId } from './quadrupeds';
import { drawButterfly, drawDragonfly, drawFirefly, drawFrog, drawKoi } from './small';
import type { AnimalKind, ShownAnim } from './vocabulary';

export const isBird = (id: AnimalKind): id is BirdId => id in BIRD;
export const isQuadruped = (id: AnimalKind): id is QuadrupedId => id in AQ;

/** Paints one frame with the pen that is set on its canvas: feet on the pen's point, facing right. */
export function drawAnimalFrame(id: AnimalKind, anim: ShownAnim, f: number, variant: number): void {
  if (id === 'monkey') drawMonkey(anim, f);
  else if (isQuadruped(id)) drawQuad(id, anim, f, variant);
  else if (isBird(id)) drawBird(id, anim, f);
  else if (id === 'dragonfly') drawDragonfly(anim, f);
  else if (id === 'firefly') drawFirefly(anim, f);
  else if (id === 'frog') drawFrog(anim, f);
  else if (id === 'butterfly') drawButterfly(anim === 'startle' ? 'fly' : anim, f, variant);
  else drawKoi(anim === 'startle' ? 'run' : anim, f, variant);
}
