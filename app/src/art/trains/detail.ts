// What lies over a carriage: rivets and seams, the marks of the journeys, and the signs of the train's upgrades.
import { hash, mix, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { ownCar } from './own-car';
import { type CarMeta, ownMeta, type Tier, TRAIN_H, trainCarW } from './records';

/**
 * A count left out means 0. The counts are written into the key as single digits, so they have to
 * stay in the range 0 to 3.
 */
export interface CarDetailOptions {
  /** Scratches, dents and mud, 0 to 3 each. */
  sc?: number;
  dn?: number;
  mud?: number;
  /** Upgrade ids, each set to true. */
  up?: Readonly<Record<string, boolean | undefined>> | null;
  lit?: boolean;
  paint?: string | null;
}

/** The side that the marks cover, and the roof's row. */
interface Box {
  /**
   * The ends x1 and y1 are exclusive: widths are x1 - x0, and the lowest mud lies on row y1 - 1.
   */
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  ry: number;
}

const CAR_BOX: Box = { x0: 2, x1: 54, y0: 9, y1: 35, ry: 5 };
const CLASSIC_BOX: Box = { x0: 3, x1: 40, y0: 10, y1: 32, ry: 7 };
/**
 * Indexed by tier. The classic locomotive, whose tier is null, has its own box above.
 */
const LOCO_BOXES: readonly Box[] = [
  { x0: 3, x1: 45, y0: 13, y1: 33, ry: 9 },
  { x0: 2, x1: 46, y0: 18, y1: 32, ry: 8 },
  { x0: 2, x1: 46, y0: 18, y1: 32, ry: 7 },
  { x0: 2, x1: 44, y0: 12, y1: 33, ry: 9 },
  { x0: 2, x1: 44, y0: 11, y1: 33, ry: 9 },
];

/**
 * Everything a painter needs, built once in ownDetail and handed to each of them. They all draw on
 * the same context, so their order decides what covers what.
 */
interface Overlay extends Box {
  ctx: Ctx;
  loco: boolean;
  tier: Tier;
  /** Makes equal carriages carry equal marks. */
  seed: number;
  record: CarMeta;
  /** The first painted row of the carriage from a row on, at most `reach` below it; null where there is only air. */
  roofAt: (x: number, from: number, reach?: number) => number | null;
}

/**
 * Seams are for carriages only, and tier 3 goes without. With CAR_BOX the rivets stand at columns
 * 4, 8 and on to 52, the seams at 15, 28 and 41.
 */
function rivetsAndSeams({ ctx, loco, tier, x0, x1, y0, y1 }: Overlay): void {
  const rivet = tier === 4 ? '#7a5a2a' : '#4a4a54';
  for (let x = x0 + 2; x < x1 - 1; x += 4) {
    P(ctx, x, y1 - 2, rivet);
    P(ctx, x, y0 + 1, rivet);
  }
  if (loco || tier === 3) return;
  for (let x = x0 + 13; x < x1 - 6; x += 13) {
    R(ctx, x, y0 + 2, 1, y1 - y0 - 4, 'rgba(0,0,0,0.14)');
    P(ctx, x + 1, y0 + 3, 'rgba(255,255,255,0.18)');
  }
}

/**
 * Places come from the seed and the loop index alone, so a redraw gives the same marks, and a
 * higher level adds new ones without moving those already there. The sums rely on hash giving a
 * fraction from 0 to below 1.
 */
function marks({ ctx, seed: s, x0, x1, y0, y1 }: Overlay, sc: number, dn: number, mud: number): void {
  for (let i = 0; i < 4 * sc; i++) {
    // The 6 taken off leaves room for the longest scratch. With CAR_BOX the start is at most 4 +
    // 45 = 49, and five pixels from there end at 53, the last column inside.
    const x = x0 + 2 + Math.floor(hash(s + 3.7 * i) * (x1 - x0 - 6));
    const y = y0 + 3 + Math.floor(hash(s + 5.3 * i) * (y1 - y0 - 7));
    const n = 2 + Math.floor(hash(s + i) * 4);
    const col = i % 2 ? 'rgba(255,255,255,0.45)' : 'rgba(200,200,210,0.5)';
    // Every third pixel drops by a row, which keeps the scratch from being a ruled line.
    for (let k = 0; k < n; k++) P(ctx, x + k, y + ((k + i) % 3 === 0 ? 1 : 0), col);
  }
  for (let j = 0; j < 2 * dn; j++) {
    const x = x0 + 4 + Math.floor(hash(2 * s + 7.1 * j) * (x1 - x0 - 10));
    const y = y0 + 6 + Math.floor(hash(3 * s + 2.9 * j) * (y1 - y0 - 10));
    R(ctx, x, y, 3, 1, 'rgba(0,0,0,0.32)');
    P(ctx, x - 1, y + 1, 'rgba(0,0,0,0.25)');
    R(ctx, x, y + 1, 3, 1, 'rgba(0,0,0,0.12)');
    P(ctx, x + 1, y - 1, 'rgba(255,255,255,0.35)');
  }
  for (let m = 0; m < 16 * mud; m++) {
    const x = x0 + Math.floor(hash(s + 1.3 * m + 9) * (x1 - x0));
    // Squaring pulls the mud down towards the wheels: a hash of 0.5 gives 0.25 * 7, so one row up
    // instead of three. The highest splash is on row y1 - 7.
    const y = y1 - 1 - Math.floor(hash(s + 2.1 * m) ** 2 * 7);
    P(ctx, x, y, m % 3 ? 'rgba(90,70,48,0.7)' : 'rgba(120,96,64,0.6)');
  }
}

/**
 * One wave, indexed by the column modulo 6, so the length of this list and that 6 belong together.
 */
const WAVE_HEIGHT = [0, 1, 2, 2, 1, 0];

function mural({ ctx, x0, x1, y1 }: Overlay): void {
  const m0 = y1 - 9;
  for (let x = x0 + 1; x <= x1 - 2; x++) {
    const u = x % 6;
    const y = m0 + 3 - WAVE_HEIGHT[u];
    P(ctx, x, y, '#f4f0e6');
    if (u === 0) P(ctx, x, y + 2, '#9ac0e8');
  }
  for (let f = 0; f < 4; f++) {
    // The step of 12 is two whole waves. With x0 at 2 the flowers stand at 8, 20, 32 and 44, all
    // on a crest, and the lower petal touches it.
    const x = x0 + 6 + 12 * f;
    P(ctx, x, m0 - 1, '#f6a8c0');
    P(ctx, x - 1, m0, '#f6a8c0');
    P(ctx, x, m0 + 1, '#f6a8c0');
    P(ctx, x + 1, m0, '#ffffff');
  }
}

/**
 * Clearing works because this is an overlay: the hole lets the carriage's own glass show. It also
 * wipes anything drawn there earlier, which is why the curtains come later in ON_SIDE.
 */
function brassTrim({ ctx, loco, record, x0, x1, y0, y1 }: Overlay): void {
  R(ctx, x0, y0 - 1, x1 - x0, 1, '#d8a83a');
  // On the diesels this line meets the cab's window: the glass stays clear.
  if (loco) ctx.clearRect(record.cab![0], y0 - 1, record.cab![2], 1);
  R(ctx, x0, y1 - 4, x1 - x0, 1, '#e8c060');
  P(ctx, x0 + 1, y1 - 4, '#fff2b0');
  R(ctx, x0, y0 + 2, 1, y1 - y0 - 4, '#c89a30');
  R(ctx, x1 - 1, y0 + 2, 1, y1 - y0 - 4, '#c89a30');
}

function curtains({ ctx, loco, tier, record }: Overlay): void {
  const cloth = tier === 4 ? '#8a2a3a' : '#c8343e';
  // A locomotive has curtains only at its cab. The cloth ends one row above the window's bottom,
  // with the gold ties on its last row.
  for (const [x, y, w, h] of loco ? [record.cab!] : record.windows) {
    R(ctx, x, y, 2, h - 1, cloth);
    R(ctx, x + w - 2, y, 2, h - 1, cloth);
    R(ctx, x, y, w, 1, mix(cloth, '#000000', 0.3));
    P(ctx, x + 1, y + h - 2, '#f2c450');
    P(ctx, x + w - 2, y + h - 2, '#f2c450');
  }
}

/**
 * With CAR_BOX the planters start at 5, 14, 23, 32 and 41. One is left out where the roof is not
 * found near ry under both of its test columns.
 */
function roofGarden({ ctx, loco, x0, x1, ry, roofAt }: Overlay): void {
  for (let g = x0 + 3; g < x1 - 5; g += 9) {
    const [left, right] = [roofAt(g + 1, ry - 1), roofAt(g + 4, ry - 1)];
    if (left === null || right === null) continue;
    // A locomotive keeps its stack and its pantograph free.
    if (loco && [0, 1, 2, 3, 4, 5].some((i) => roofAt(g + i, 0, ry - 3) !== null)) continue;
    // Larger rows are lower, so the planter rests at the height of the lower side and does not
    // float there. With ry 5 on a level roof r is 4 and the top leaf is on row 0, so a smaller ry
    // would cut it off.
    const r = Math.max(ry, left, right) - 1;
    R(ctx, g, r - 1, 6, 2, '#8a5a3a');
    R(ctx, g, r - 1, 6, 1, '#a8743e');
    R(ctx, g + 1, r - 3, 4, 2, '#4e9a3a');
    P(ctx, g + 2, r - 4, '#6ab84a');
    P(ctx, g + 4, r - 4, '#8ad860');
    P(ctx, g + 1, r - 3, ['#ff6a8a', '#ffd24a', '#ffffff'][Math.floor(g / 8) % 3]);
  }
}

const PENNANTS = ['#e8402a', '#f4f0e6', '#3a7ac8', '#f2c450'];

/**
 * Pennants follow the roof and are skipped where no roof is found within three rows of ry. Only a
 * locomotive also gets a flagpole.
 */
function flags({ ctx, loco, x0, x1, ry, roofAt }: Overlay): void {
  for (let x = x0; x < x1; x += 3) {
    const y = roofAt(x, ry);
    if (y === null) continue;
    const col = PENNANTS[Math.floor(x / 3) % 4];
    P(ctx, x, y, col);
    P(ctx, x + 1, y + 1, col);
  }
  if (!loco) return;
  const x = x1 - 6;
  // Searches the whole column below ry, because a nose can slope far down, and falls back to ry if
  // it is empty. The pole's six rows end just above the roof.
  const top = (roofAt(x, ry, TRAIN_H) ?? ry) - 6;
  R(ctx, x, top, 1, 6, '#5a5a64');
  R(ctx, x + 1, top, 4, 3, '#f4f0e6');
  P(ctx, x + 2, top + 1, '#c8343e');
}

function bell({ ctx, x0, x1, ry, record, roofAt }: Overlay): void {
  // The bell wants to be over the cab, but the limits keep its five-pixel foot inside the box.
  const b = Math.max(x0 + 2, Math.min(x1 - 6, record.cab![0] + 2));
  const y = roofAt(b + 1, ry, 8) ?? ry;
  P(ctx, b + 1, y - 4, '#5a4a2a');
  R(ctx, b, y - 3, 3, 2, '#e8c060');
  P(ctx, b, y - 3, '#fff2b0');
  R(ctx, b - 1, y - 1, 5, 1, '#c89a30');
}

function plaque({ ctx, tier, x0, y1, record }: Overlay): void {
  const [cx, cy, , ch] = record.cab!;
  const x = Math.max(x0 + 2, cx - 1);
  // Two rows under the cab window, but never so low that the plate's four rows pass y1 - 2.
  const y = Math.min(y1 - 5, cy + ch + 2);
  R(ctx, x, y, 9, 4, '#c89a30');
  R(ctx, x + 1, y + 1, 7, 2, tier === 4 ? '#3a1626' : '#2a3866');
  P(ctx, x + 2, y + 1, '#f2c450');
  P(ctx, x + 4, y + 2, '#f2c450');
  P(ctx, x + 6, y + 1, '#f2c450');
}

function brightHeadlight({ ctx, record }: Overlay): void {
  const [x, y] = record.head!;
  // The housing covers rows y - 2 to y + 1 around the recorded lamp, which it paints over.
  R(ctx, x - 2, y - 2, 4, 4, '#2a2a30');
  R(ctx, x - 1, y - 1, 2, 2, '#f4fbff');
  P(ctx, x - 2, y - 2, '#9aa0a8');
}

function warmLamps({ ctx, loco, record }: Overlay): void {
  if (loco) {
    const [x, y] = record.head!;
    // Starts at y + 3, which leaves one row free under the housing that brightHeadlight draws.
    R(ctx, x - 3, y + 3, 2, 2, '#ffb84a');
    P(ctx, x - 3, y + 3, '#fff2c0');
    return;
  }
  for (let i = 0; i < record.windows.length; i += 2) {
    const [x, y, w] = record.windows[i];
    // Centres three pixels over the window: a width of 9 gives x + 3 to x + 5. Only every second
    // window has a lamp.
    const left = x + Math.floor(w / 2) - 1;
    R(ctx, left, y - 3, 3, 2, '#ffb84a');
    P(ctx, left + 1, y - 4, '#5a4a2a');
  }
}

/** Painted on the side, so only where the carriage is; the others stand on it or hang from it. */
const ON_SIDE: readonly (readonly [string, (o: Overlay) => void, 'any' | 'car' | 'loco'])[] = [
  ['mural', mural, 'car'],
  ['brass_trim', brassTrim, 'any'],
  ['curtains', curtains, 'any'],
];
const FITTED: typeof ON_SIDE = [
  ['roof_garden', roofGarden, 'any'],
  ['flags', flags, 'any'],
  ['bell', bell, 'loco'],
  ['plaque', plaque, 'loco'],
  ['headlight_led', brightHeadlight, 'loco'],
  ['lamps_warm', warmLamps, 'any'],
];

/**
 * Painting follows the order of the list, not of the owned ids. The check on the kind also
 * protects the painters that read the cab or headlamp, which they take for granted on a
 * locomotive.
 */
function mount(o: Overlay, signs: typeof ON_SIDE, owned: readonly string[]): void {
  for (const [id, paint, where] of signs) {
    if (owned.includes(id) && (where === 'any' || (where === 'loco') === o.loco)) paint(o);
  }
}

/**
 * A tier past the end of the table falls back to the classic box.
 */
function boxOf(kind: string, tier: Tier): Box {
  if (kind !== 'loco') return CAR_BOX;
  return tier === null ? CLASSIC_BOX : (LOCO_BOXES[tier] ?? CLASSIC_BOX);
}

/** Marks come and go: those of the last few trains are kept. */
const overlays = recent<Surface>(60);

/** The overlay of a carriage, drawn exactly over `ownCar`'s sprite. */
export function ownDetail(kind: string, tier: Tier, options: CarDetailOptions = {}): Surface {
  const { sc = 0, dn = 0, mud = 0, up, lit, paint } = options;
  // Dropping the false ids and sorting the rest gives equal sets of upgrades the same key,
  // whatever order they were set in.
  const owned = up
    ? Object.keys(up)
        .filter((id) => up[id])
        .sort()
    : [];
  // Anything new that changes the picture must be added here, or an overlay drawn for other
  // options would be returned. A null tier is written as c to keep it apart from tier 0.
  const key = `ownd|${kind}|${tier ?? 'c'}|${sc}${dn}${mud}${lit ? 1 : 0}|${owned.join(',')}|${paint ?? ''}`;
  const width = trainCarW(kind);
  return overlays.get(key, () => {
    const overlay = mk(width, TRAIN_H);
    const ctx = overlay.getContext();
    // Needed only for its outline: roofAt reads its pixels and the clipping below uses its shape.
    const body = ownCar(kind, { tier });
    const o: Overlay = {
      ...boxOf(kind, tier),
      ctx,
      loco: kind === 'loco',
      tier,
      seed: 3.1 * kind.length + (tier ?? 0),
      record: ownMeta(kind, tier),
      // Looks at reach + 1 rows, both ends included, and stops at the sprite's last row. A pixel
      // of 0 counts as air, and the index is right only if the body is exactly width wide.
      roofAt(x, from, reach = 3) {
        for (let y = from; y <= Math.min(from + reach, TRAIN_H - 1); y++) if (body.px[y * width + x]) return y;
        return null;
      },
    };
    rivetsAndSeams(o);
    // Marks go on before the signs, so a mural or curtain covers the scratches beneath it.
    marks(o, sc, dn, mud);
    mount(o, ON_SIDE, owned);
    // Noses slope and boilers are round: nothing may hang in the air beside them.
    ctx.globalCompositeOperation = 'destination-in';
    // Keeps the overlay only where the body has paint. Signs that rise above the roof must
    // therefore wait until after this step.
    ctx.drawImage(body, 0, 0);
    // Without this reset, the next fill would again keep only what lies under it and wipe out the
    // rest of the overlay.
    ctx.globalCompositeOperation = 'source-over';
    mount(o, FITTED, owned);
    return overlay;
  });
}
