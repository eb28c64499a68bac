// Console operations on what lives and stands outside the platform: the ride's bridges and tunnels.
import { RD, rideLoco } from '../ride/record';
import { rideVisScn } from '../ride/structures';
import { addTools } from './console';

addTools({
  /** A bridge (`br`) or tunnel (`tn`) at a distance ahead of the engine's window. */
  rideAnch(kind: 'br' | 'tn' = 'br', distance = 300) {
    RD.anch ??= { br: null, tn: null };
    RD.anch[kind] = Math.round(RD.d + rideLoco() + distance);
    return RD.anch;
  },
  rideRD: () => ({ d: RD.d, v: RD.v, loco: RD.d + rideLoco(), anch: RD.anch, passes: rideVisScn() }),
});
