// The way of a train's single sounds to the listener: muffled inside the carriage, with the bore's echo in a tunnel.
import type { Engine } from '../engine/types';
import { F, G } from '../kit/nodes';

export const inCarriage = ({ amb }: Engine) => amb.place === 'car' || amb.inside === true;

export function trDest(E: Engine): AudioNode {
  const heard = inCarriage(E) ? F(E, 'lowpass', 900, 0.5, G(E, 0.8, E.sfxBus)) : E.sfxBus;
  if (!E.amb.tunnel || !E.tunSend) return heard;
  const way = G(E, 1, heard);
  way.connect(G(E, 0.25, E.tunSend));
  return way;
}
