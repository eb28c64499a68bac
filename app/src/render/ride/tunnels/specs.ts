// The tunnels of a trip. Each is made once for the place where it begins and then holds for picture and sound alike: they ask here.
import { hash, round } from '../../../art/kit';
import { onNewGame } from '../../../core/new-game';
import type { RideAnchors, View } from '../../../core/records/view';
import { frame, RIDE } from '../../traces';
import type { TunnelSpec } from '../structures';
import { isKind, TCITY16, TREG16, TT16, TUN_M, TUN_PXS } from './kinds';

/** What the trip's tunnels depend on, and those that there are. */
export const TUN16 = {
  /** The trip. */
  key: '',
  /** By the place where they begin. */
  map: new Map<number, TunnelSpec>(),
  /** Those that the game has put on the line, the last four, in the order of the line. */
  seen: [] as TunnelSpec[],
  /** Places that the game wanted too close behind another. */
  rej: new Set<number>(),
  /** The game's places in this frame. */
  anch: null as RideAnchors | null,
  region: 'local',
  /** The trip's town. */
  to: '',
  /** 0 to 1. */
  p: 0.5,
  back: false,
  /** How far the ride had come in the last frame. */
  lastD: 0,
  /** The train's length. */
  tlen: 106,
  /** The last frame's land offset. */
  left: 0,
  /** Developers want tunnels of one kind, and of so many seconds. */
  force: null as { type: string; sec?: number } | null,
};

function tunReset(key: string): void {
  TUN16.key = key;
  TUN16.map.clear();
  TUN16.seen.length = 0;
  TUN16.rej.clear();
}

onNewGame(() => {
  tunReset('');
  TUN16.anch = null;
});

/** Once a ride frame, before anything of the line is looked for. */
export function tunCtx({ ride }: View, region: string, d: number, trainLength: number): void {
  const T = TUN16;
  const key = `${ride?.from ?? ''}>${ride?.to ?? ''}|${ride?.region ?? ''}`;
  // By the ride's own way: the land's offset jumps when the window's layout changes.
  if (key !== T.key || RIDE.d < T.lastD - 300) tunReset(key);
  T.lastD = RIDE.d;
  T.anch = ride?.anch ?? null;
  T.region = region;
  T.back = ride?.to === 'station';
  T.to = (T.back ? ride?.from : ride?.to) ?? '';
  T.p = ride?.progress ?? 0.5;
  T.tlen = trainLength;
  T.left = d;
}

/** The kind of a new tunnel. */
export function tunPickType(t0: number): string {
  const { region, to, back } = TUN16;
  const fromHome = back ? 1 - TUN16.p : TUN16.p;
  const home = fromHome < 0.28;
  const L = region.length;
  if (!home && fromHome > 0.75 && TCITY16.has(to) && hash(0.0137 * t0 + 3.1 * L + 0.5) < 0.6) return 'concrete_modern';
  const kinds = (home ? null : TREG16[region]) ?? TREG16.local;
  let u = hash(0.0071 * t0 + 17.3 + L) * kinds.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [kind, weight] of kinds) {
    u -= weight;
    if (u < 0) return kind;
  }
  return kinds[0][0];
}

const seconds = (len: number) => Math.round((10 * len) / TUN_PXS) / 10;

/** Three seconds. */
const SHORTEST = 186;
/** The rails lie free between a tunnel's hill and the next bridge. */
const CLEAR = TUN_M + 40;

function lengthOf(t0: number, type: string): number {
  const { force } = TUN16;
  const [from, to] = isKind(type) ? TT16[type].s : TT16.stone_arch.s;
  const sec = force?.sec ?? from + hash(0.0293 * t0 + 4.7) * (to - from);
  return 2 * round((sec * TUN_PXS) / 2);
}

function endBefore(bridge: number | null | undefined, t0: number, len: number): number {
  if (bridge == null || bridge <= t0 || bridge >= t0 + len + CLEAR) return len;
  return Math.max(SHORTEST, bridge - CLEAR - t0);
}

/** The tunnel that begins at a place, made at the first question; `fix` is a length that it must have. */
export function tunSpec(t0: number, fix?: number): TunnelSpec {
  const known = TUN16.map.get(t0);
  if (known) return known;
  const type = TUN16.force?.type ?? tunPickType(t0);
  const len = fix ?? endBefore(TUN16.anch?.br, t0, lengthOf(t0, type));
  const n = 1 + Math.floor(31 * hash(0.051 * t0 + 2.2));
  const spec: TunnelSpec = { t0, len, type, n, sec: seconds(len) };
  // A photo must not leave its tunnels on the line.
  if (!frame.stateless) TUN16.map.set(t0, spec);
  return spec;
}

/** Ends a tunnel before a bridge that was put on the line after it, as long as its exit is far from being seen. */
export function tunBridgeCut(spec: TunnelSpec, bridge: number, d: number, width: number): void {
  const len = endBefore(bridge, spec.t0, spec.len);
  if (len === spec.len || spec.t0 + spec.len - d <= width + TUN_M + 4) return;
  spec.hill ??= spec.len;
  spec.len = len;
  spec.sec = seconds(len);
  spec.cut = 1;
}

/** Remembers the tunnel that the game has put on the line. */
export function tunSeen(anch: RideAnchors | null | undefined): void {
  const { seen, rej } = TUN16;
  const t = anch?.tn;
  if (t == null || frame.stateless || rej.has(t) || seen.some((q) => q.t0 === t)) return;
  if (seen.some((q) => t > q.t0 - 300 && t < q.t0 + q.len + 2 * TUN_M + 40)) {
    rej.add(t);
    return;
  }
  seen.push(tunSpec(t));
  seen.sort((a, b) => a.t0 - b.t0);
  if (seen.length > 4) seen.shift();
}
