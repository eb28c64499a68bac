// What a bridge, a tunnel and a cliff above the sea take from the line's land: the ground before the rails, who lives there, and the rain.
import { H } from '../surface';
import { staysDry } from '../weather/shelter';
import { hideAnimals } from './animals';
import type { RideScene } from './scene';
import type { Span } from './structures';
import { BORE_H } from './tunnels/bore/bore';
import { TUN_IN } from './tunnels/kinds';
import { turnedSpan } from './way-home';

/** Where one looks into a hill over the whole height of the strip. A gallery stands open on the land, and before a cliff lies the sea. */
export const cutOpen = ({ tall, tunnel, cliff }: RideScene): Span | null =>
  tall || !tunnel || cliff || tunnel.spec.type === 'snowshed' ? null : tunnel.bore;

/** Where there is no ground before the line. */
export const noGround = (s: RideScene): (Span | null)[] => [s.bridge, s.cliff, cutOpen(s)];

const wider = (span: Span | null | undefined, by: number): Span | null => (span ? [span[0] - by, span[1] + by] : null);

export function keepAnimalsOut(s: RideScene): void {
  const river = wider(s.bridge, 8);
  hideAnimals([wider(s.tunnel?.bore, 40), river], [wider(s.cliff, -10), wider(cutOpen(s), 8), river]);
}

/** In a bore neither rain nor snow falls; a gallery is open to the viewer. */
export function dryInside(s: RideScene): void {
  const rock = cutOpen(s);
  for (const inView of [s.tunnel, s.tunnel2]) {
    if (!inView || inView.spec.type === 'snowshed') continue;
    const { bore } = inView;
    const [from, to] = turnedSpan(s.home, [bore[0] + TUN_IN, bore[1] - TUN_IN]);
    staysDry(from, to, s.rail - BORE_H, rock === bore ? H : s.rail + 3);
  }
}
