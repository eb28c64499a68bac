// The places on a song's stage: one bus for each group of instruments, most of them a little to one side, some with an echo of the room,
// and the tempo echo behind the arpeggios.
import type { Engine } from '../engine/types';
import { F, G, P } from '../kit/nodes';

const PLACES = {
  drum: { pan: 0, room: 0 },
  ka: { pan: 0.15, room: 0 },
  hat: { pan: 0.3, room: 0 },
  bass: { pan: 0, room: 0 },
  sham: { pan: -0.25, room: 0 },
  shaku: { pan: 0.2, room: 0.35 },
  pad: { pan: 0, room: 0 },
  arp: { pan: 0.35, room: 0 },
  perc: { pan: -0.35, room: 0 },
  koto: { pan: -0.15, room: 0.2 },
  lead: { pan: 0.2, room: 0.25 },
  water: { pan: 0.3, room: 0 },
  choir: { pan: 0, room: 0.5 },
};
export type BusName = keyof typeof PLACES;
export type Buses = Record<BusName, AudioNode>;

const LONGEST_ECHO = 1.5;

export interface Stage {
  bus: Buses;
  /** All that the buses send into the room passes here. */
  room: GainNode;
  /** Cuts every connection; what is let go of so costs nothing more. */
  clear(): void;
}

function tempoEcho(E: Engine, from: AudioNode, dest: AudioNode, seconds: number): AudioNode[] {
  const delay = E.ctx.createDelay(LONGEST_ECHO);
  delay.delayTime.value = seconds;
  const dull = F(E, 'lowpass', 2500, 0.5);
  const again = G(E, 0.32, delay);
  const back = G(E, 0.4, dest);
  from.connect(delay).connect(dull);
  dull.connect(again);
  dull.connect(back);
  return [delay, dull, again, back];
}

export function trackBuses(E: Engine, dest: AudioNode, echoSeconds: number): Stage {
  const room = G(E, 1, E.verb);
  const nodes: AudioNode[] = [room];
  const open = ({ pan, room: share }: (typeof PLACES)[BusName]): AudioNode => {
    const bus = pan ? P(E, pan, dest) : G(E, 1, dest);
    nodes.push(bus);
    if (share) {
      const send = G(E, share, room);
      bus.connect(send);
      nodes.push(send);
    }
    return bus;
  };
  const bus = Object.fromEntries(Object.entries(PLACES).map(([name, place]) => [name, open(place)])) as Buses;
  nodes.push(...tempoEcho(E, bus.arp, dest, echoSeconds));
  return {
    bus,
    room,
    clear: () => {
      for (const node of nodes) node.disconnect();
    },
  };
}
