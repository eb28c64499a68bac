// People, animals and yokai as other modules see them through the namespace. Callers carry on without any member that is
// missing, and draw their own small figures instead.
export type { Look } from './look';
export type { ActorBox, ActorState } from './state';

export type ActorsApi = typeof import('./index').Actors;
