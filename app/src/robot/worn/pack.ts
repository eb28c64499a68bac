// The pack on his back: what pokes out of it, the wooden frame box or the bag, and where it hangs.
// Its straps belong to the composition.
import { map } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { RigConfig } from '../config';
import { numberOf } from '../config';
import { clamp, lerp, round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { blit } from '../paint/frame';
import { Px, R, type RigSprite, spr } from '../paint/sprites';
import type { Maybe, RigParams } from '../params';

type PackLook = 'bundle' | 'fish' | 'bottle' | 'basket' | 'book';

/** The looks in the order in which an empty list shows them. */
const PKL = ['bundle', 'fish', 'bottle', 'basket', 'book'] as const satisfies readonly PackLook[];
/** Each look's letter in a pack's signature. */
const PKCH: Readonly<Record<PackLook, string>> = { bundle: 'u', fish: 'f', bottle: 'b', basket: 'k', book: 'o' };

/** Which goods look like what. The order decides which part of a longer id counts. */
const PKMAP: ReadonlyMap<string, PackLook> = new Map(
  (
    [
      ['fish', 'fish saba ayu tai'],
      ['bottle', 'bottle sake milk tea ramune oil'],
      ['basket', 'basket veg fruit kabu daikon negi imo tomato apple persimmon mikan'],
      ['book', 'book letter map diary postcard'],
      ['bundle', 'bundle furoshiki parcel gift souvenir'],
    ] as const
  ).flatMap(([look, ids]) => ids.split(' ').map((id) => [id, look] as const)),
);

/** The look of any item; an unknown one gets a look of its own that never changes. */
export function pkKind(id: string): PackLook {
  const known = PKMAP.get(id);
  if (known) return known;
  for (const [part, look] of PKMAP) if (id.includes(part)) return look;
  let h = 0;
  for (let i = 0; i < id.length; i++) h = (Math.imul(h, 31) + id.charCodeAt(i)) | 0;
  return PKL[(h >>> 0) % PKL.length];
}

/** The pack of the robot being drawn, refilled for every draw. */
export const PK = {
  on: 0,
  /** 1 for a bag, 0 for the frame box. */
  bag: 0,
  /** How many things poke out. */
  n: 0,
  /** Their letters, one for each. */
  sig: '',
  /** The look of the first item, which a trade takes out first. */
  first: 'bundle' as PackLook,
};

const BAGS: ReadonlySet<Maybe<string>> = new Set(['bag', 'backpack', 'rucksack']);
const signatures = new Map<string, string>();

function signature(items: readonly string[], n: number): string {
  const key = `${items.slice(0, 5).join(',')}|${n}`;
  let sig = signatures.get(key);
  if (sig === undefined) {
    sig = '';
    for (let i = 0; i < n; i++) sig += PKCH[items.length ? pkKind(items[i % items.length]) : PKL[i]];
    signatures.set(key, sig);
  }
  return sig;
}

export function packCfg(st: RigParams): void {
  const { pack } = st;
  PK.on = pack ? 1 : 0;
  const items = pack?.items ?? [];
  const full = clamp(numberOf(pack?.full) ?? 0, 0, 1);
  PK.bag = BAGS.has(pack?.kind) ? 1 : 0;
  PK.n = full <= 0.001 ? 0 : clamp(Math.ceil(5 * full - 0.001), 1, 5);
  PK.sig = signature(items, PK.n);
  PK.first = items.length ? pkKind(items[0]) : 'bundle';
}

interface Icon {
  rows: readonly string[];
  colours: Readonly<Record<string, string>>;
}

const PKI: ReadonlyMap<string, Icon> = new Map<string, Icon>([
  ['f', { rows: ['.bbb.t', 'bebbtt', '.bbb.t'], colours: { b: '#8ab0d0', e: '#16131e', t: '#5a7a9a' } }],
  ['b', { rows: ['.c.', '.g.', 'ggg', 'glg', 'ggg'], colours: { c: '#a8743e', g: '#4a8a5a', l: '#9ad8a8' } }],
  ['k', { rows: ['.gg..', 'grgg.', 'wwwww', '.www.'], colours: { g: '#5aa84a', r: '#e8584a', w: '#c8945a' } }],
  ['o', { rows: ['cccp', 'cccp', 'dddp'], colours: { c: '#3a6ab0', d: '#2a4a80', p: '#f0e4c4' } }],
  ['u', { rows: ['.k.k.', 'ccccc', 'cwccc', '.ccc.'], colours: { k: '#1c4e4e', c: '#2b6e6e', w: '#f4f0e6' } }],
]);

/** Paints the icon of a letter with its left column at x and its lowest row at `bottom`. */
function pkIcon(ctx: Ctx, letter: string, x: number, bottom: number): void {
  const icon = PKI.get(letter);
  if (icon) map(ctx, icon.rows, icon.colours, x, bottom - icon.rows.length + 1);
}

/** A thing out of the pack as it is held in the hand. */
export function pkHeldSprite(look: string): RigSprite {
  const letter = Object.hasOwn(PKCH, look) ? PKCH[look as PackLook] : PKCH.bundle;
  const { rows } = PKI.get(letter)!;
  return spr(`PKH|${letter}`, rows[0].length, rows.length, rows[0].length >> 1, 0, (ctx) =>
    pkIcon(ctx, letter, 0, rows.length - 1),
  );
}

function frameBox(ctx: Ctx, back: boolean): void {
  R(ctx, 2, 8, 7, 7, K.wood);
  R(ctx, 2, 8, 1, 7, K.woodL);
  R(ctx, 2, 11, 7, 1, K.woodD);
  R(ctx, 2, 14, 7, 1, K.woodD);
  Px(ctx, 4, 9, K.woodL);
  Px(ctx, 6, 12, K.woodL);
  Px(ctx, 7, 9, K.woodD);
  for (const x of [1, 9]) {
    R(ctx, x, 6, 1, 10, K.woodD);
    Px(ctx, x, 6, K.woodL);
  }
  R(ctx, 2, 8, 7, 1, '#7a5228');
  for (const [x, y] of [
    [3, 10],
    [5, 9],
    [7, 10],
    [5, 13],
  ])
    Px(ctx, x, y, '#e8d8a0');
  if (back) {
    R(ctx, 4, 9, 3, 2, K.woodD);
    Px(ctx, 5, 9, K.gold);
  }
}

function bag(ctx: Ctx): void {
  R(ctx, 2, 7, 7, 9, '#6a7a3a');
  R(ctx, 1, 8, 9, 7, '#6a7a3a');
  R(ctx, 1, 8, 1, 7, '#8a9a4a');
  R(ctx, 2, 15, 7, 1, '#4a5426');
  R(ctx, 9, 8, 1, 7, '#4a5426');
  R(ctx, 2, 7, 7, 3, '#5a6630');
  R(ctx, 2, 10, 7, 1, '#4a5426');
  Px(ctx, 5, 10, K.gold);
  Px(ctx, 5, 11, K.goldD);
  R(ctx, 3, 12, 5, 2, '#7a8a44');
  Px(ctx, 3, 12, '#9aaa5a');
}

const SLOT_X = [3, 6, 1, 5, 2];

export const packSprite = (isBag: number, sig: string, back: boolean): RigSprite =>
  spr(`PK|${isBag}|${sig}|${back ? 1 : 0}`, 12, 16, 10, 16, (ctx) => {
    for (let i = sig.length - 1; i >= 0; i--) pkIcon(ctx, sig[i], SLOT_X[i], i < 3 ? 8 : 7);
    if (isBag) bag(ctx);
    else frameBox(ctx, back);
  });

/** What the robot's memory tells of the pack: the inertia spring with its target, and the bob a beat after his step. */
interface PackSway {
  iv: number;
  ivT: number;
  pkO: number;
}

/** Draws the pack behind him, sliding to his back as he turns aside. */
export function drawPack(
  c: Pick<RigConfig, 'bw'>,
  sway: PackSway | null,
  bodyX: number,
  bodyB: number,
  back: boolean,
  turn: number,
): void {
  const lag = sway ? round(clamp(-0.8 * (sway.iv - sway.ivT), -1, 1)) : 0;
  const aside = clamp((turn - 0.1) / 0.5, 0, 1);
  const x = back ? bodyX + 5 : round(lerp(bodyX + 5, bodyX - Math.floor(c.bw / 2) + 3, aside));
  blit(packSprite(PK.bag, PK.sig, back), x + lag, bodyB + (sway?.pkO ?? 0) + (back ? 1 : 0));
}
