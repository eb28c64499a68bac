// What the game asks of the ride's tunnels, so that they sound exactly where the picture shows the train entering and leaving them.
import type { RideAnchors } from '../../../core/records/view';
import type { TunnelSpec } from '../structures';
import { isKind, TT16, TUN_FACE, TUN_NOSE, TUN_PXS } from './kinds';
import { TUN16, tunSeen, tunSpec } from './specs';

export const tunnelLen = (t0: number | null | undefined): number => (t0 == null ? 0 : tunSpec(Math.round(t0)).len);

/** The tunnel that holds the train's nose when its front window is at `p`. */
export function tunnelAt(p: number, anch?: RideAnchors | null): TunnelSpec | null {
  tunSeen(anch ?? TUN16.anch);
  const nose = p + TUN_NOSE;
  const at = TUN16.seen.find(({ t0, len }) => nose > t0 - TUN_FACE && nose < t0 + len + TUN_FACE);
  if (!at) return null;
  const { t0, len, type, n, sec } = at;
  return { t0, len, type, n, sec };
}

export const inTunnel = (d: number, x: number, anch?: RideAnchors | null): boolean => !!tunnelAt(d + x, anch);

export const tunnelTypes = (): readonly string[] => Object.keys(TT16);

/** For a look from the console: the tunnels it remembers, with their columns in the last frame. */
export function rideTunnel() {
  const { seen, left, region, to, p } = TUN16;
  const list = seen.map(({ t0, len, type, n, sec }) => {
    return { t0, len, type, n, sec, x0: Math.round(t0 - left), x1: Math.round(t0 + len - left) };
  });
  return { list, region, to, p, nose: TUN_NOSE, face: TUN_FACE, pxs: TUN_PXS };
}

/** From now on every new tunnel is of this kind and length; without a kind, as the line has it. */
export function _tunForce(type?: string, sec?: number): void {
  TUN16.force = isKind(type) ? { type, sec } : null;
}
