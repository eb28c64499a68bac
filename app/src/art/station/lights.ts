// What a painted building tells its scene: where lamps glow, which windows light up at night, where smoke rises.

/** Centre, radius and colour of a glow; the paper of a `lantern` shines itself, and one looks into a `room`, which is as wide as its glow. */
export type Light = [x: number, y: number, r: number, colour: string, kind?: 'lantern' | 'room'];
export type Window = [x: number, y: number, w: number, h: number];

export interface Lights {
  lights: Light[];
  wins: Window[];
  smoke: [x: number, y: number] | null;
}

export const noLights = (): Lights => ({ lights: [], wins: [], smoke: null });

export function lamp(L: Lights, x: number, y: number, r: number, colour: string): void {
  L.lights.push([x, y, r, colour]);
}

const REMEMBERED: ReadonlySet<string> = new Set(['roof', 'ticket_office', 'waiting_room', 'ramen_stand']);
/** What shines on a building that has been forgotten: somebody still lights the lanterns along the
 * platform, the lamp in the waiting room, and the shrine's lanterns. */
export function stillLit(id: string, { lights }: Pick<Lights, 'lights'>): Lights {
  if (id === 'shrine')
    return { ...noLights(), lights: lights.map(([x, y, r, colour]) => [x, y, r, colour, 'lantern']) };
  return { ...noLights(), lights: REMEMBERED.has(id) ? lights.filter(([, , , , kind]) => kind) : [] };
}

/** Enters a paper lantern by the corner at which it was painted. */
export function lantern(L: Lights, X: number, Y: number, r: number, colour: string): void {
  L.lights.push([X + 2, Y + 3, r, colour, 'lantern']);
}

/** Enters an open front or door, nine rows high, behind which a lamp burns all night. */
export function room(L: Lights, X: number, Y: number, w: number): void {
  L.lights.push([X + (w >> 1), Y + 4, w >> 1, '#ffb860', 'room']);
}

/** Enters a window that is lit at night. */
export function lit(L: Lights, X: number, Y: number, w: number, h: number): void {
  L.wins.push([X, Y, w, h]);
  lamp(L, X + (w >> 1), Y + (h >> 1), Math.max(6, w + 3), '#ffb860');
}
