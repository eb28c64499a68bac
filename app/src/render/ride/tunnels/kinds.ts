// The seven kinds of tunnels and where each of them is found. How their portals look is art/land/portals.
import type { TunnelKind } from '../../../art/land/portals';

interface Kind {
  /** Shortest and longest, in seconds of a ride. */
  s: readonly [number, number];
  /** The hill that it leads through. */
  terr: 'slope' | 'rock' | 'forest' | 'coast' | 'urban';
  /** Pixels from one lamp in the bore to the next, and their colour. */
  lamp: number;
  lc: string;
}

/** Every kind of tunnel by its id. */
export const TT16: Readonly<Record<TunnelKind, Kind>> = {
  snowshed: { s: [6, 14], terr: 'slope', lamp: 46, lc: '#ffd890' },
  stone_arch: { s: [4, 10], terr: 'rock', lamp: 44, lc: '#ffc870' },
  brick_meiji: { s: [5, 12], terr: 'forest', lamp: 48, lc: '#ffb860' },
  coastal_rock: { s: [3, 5], terr: 'coast', lamp: 40, lc: '#e8f0ff' },
  shrine_portal: { s: [3, 7], terr: 'forest', lamp: 44, lc: '#ffb070' },
  timber: { s: [3, 6], terr: 'forest', lamp: 60, lc: '#ffa850' },
  concrete_modern: { s: [8, 20], terr: 'urban', lamp: 30, lc: '#f0f6ff' },
};

export const isKind = (id: string | undefined): id is TunnelKind => !!id && Object.hasOwn(TT16, id);

type Weighted = readonly (readonly [kind: TunnelKind, weight: number])[];

/** What a region's tunnels are; `local` also near the home station. */
export const TREG16: Readonly<Record<string, Weighted | undefined>> & { readonly local: Weighted } = {
  hokuriku: [
    ['snowshed', 6],
    ['stone_arch', 2],
    ['concrete_modern', 2],
  ],
  fuji: [
    ['stone_arch', 6],
    ['timber', 2],
    ['brick_meiji', 2],
  ],
  kanto: [
    ['brick_meiji', 6],
    ['concrete_modern', 3],
    ['timber', 1],
  ],
  shonan: [
    ['coastal_rock', 6],
    ['brick_meiji', 2],
    ['stone_arch', 2],
  ],
  chugoku: [
    ['coastal_rock', 5],
    ['timber', 3],
    ['stone_arch', 2],
  ],
  kansai: [
    ['shrine_portal', 5],
    ['brick_meiji', 2],
    ['concrete_modern', 2],
    ['stone_arch', 1],
  ],
  local: [
    ['timber', 6],
    ['stone_arch', 2],
    ['brick_meiji', 2],
  ],
};

/** Cities whose trains arrive through modern tunnels. */
export const TCITY16: ReadonlySet<string> = new Set(['tokyo', 'osaka']);

/** The mountain reaches this far beyond each end of the bore; a portal's mouth so far out of it and into it. */
export const TUN_M = 84;
export const TUN_MO = 14;
export const TUN_IN = 6;
/** A tunnel is entered when the nose is so near to its bore, and left when it is so far past it. */
export const TUN_FACE = 10;
/** Pixels a second that make seconds into lengths. */
export const TUN_PXS = 62;
/** The nose is so far ahead of the front window. */
export const TUN_NOSE = 38;
