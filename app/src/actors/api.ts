// People, animals and yokai as other modules see them through the namespace. Callers carry on without any member that is
// missing, and draw their own small figures instead.
import type { Ctx } from '../art/surface';
import type { ActorBox, ActorState } from './state';

export type { Look } from './look';
export type { ActorBox, ActorState } from './state';

type DrawById = (ctx: Ctx, x: number, y: number, id: string, st?: ActorState | null) => ActorBox | null;

export interface ActorsApi extends Partial<typeof import('./index').Actors> {
  drawYokai?: DrawById;
}
