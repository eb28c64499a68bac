// The portals of tunnels: six kinds, each painted on two layers, behind the train and before it. `QM.Art.tun16`.
import type { Ctx } from '../../surface';
import { brickPortal } from './brick';
import { concretePortal } from './concrete';
import type { Mouth, PortalOptions } from './mouth';
import { cliffPortal, stonePortal } from './rock';
import { shrinePortal } from './shrine';
import { timberPortal } from './timber';

export type { LightAt, PortalOptions } from './mouth';
export { plate } from './plaque';
export { hokora, torii } from './shrine';
export { slopeGrid } from './slope';

/** The kinds of tunnels. A snowshed is a gallery and has no portals. */
export const TYPES = [
  'snowshed',
  'stone_arch',
  'brick_meiji',
  'coastal_rock',
  'shrine_portal',
  'timber',
  'concrete_modern',
] as const;
export type TunnelKind = (typeof TYPES)[number];

const PORTALS: Readonly<Record<string, ((mouth: Mouth) => void) | undefined>> = {
  stone_arch: stonePortal,
  brick_meiji: brickPortal,
  coastal_rock: cliffPortal,
  shrine_portal: shrinePortal,
  timber: timberPortal,
  concrete_modern: concretePortal,
};

/** The entry (sd 0) or the exit (1) of a tunnel, its mouth from column m0 to m1. A kind without a portal paints nothing. */
export function portal(
  behind: Ctx,
  near: Ctx,
  kind: string,
  sd: 0 | 1,
  m0: number,
  m1: number,
  base: number,
  season: string,
  options: PortalOptions,
): void {
  const snow = season === 'winter';
  const ivy = season === 'spring' || season === 'rainy' || season === 'summer';
  const [mc, mr, hw0, hw1] = [(m0 + m1) / 2, (m1 - m0) / 2, m0 - 7, m1 + 7];
  PORTALS[kind]?.({ behind, near, sd, m0, m1, mc, mr, hw0, hw1, base, season, snow, ivy, options });
}
