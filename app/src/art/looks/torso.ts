// The small passenger's upper body: the cut and pattern of each outfit, eight columns wide.
import { hex } from '../kit';
import { P, R } from '../pixels';
import type { Figure } from './figure';
import { dk, lt } from './resolve';

/**
 * Paints an outfit's details over the plain torso, whose upper left corner is at x, y.
 */
type Marks = (f: Figure, x: number, y: number) => void;

const vCollar: Marks = ({ ctx }, x, y) => {
  P(ctx, x + 2, y, '#f6eee2');
  P(ctx, x + 5, y, '#f6eee2');
  R(ctx, x + 3, y + 1, 2, 1, '#f6eee2');
  P(ctx, x + 3, y + 2, '#f6eee2');
};

/**
 * Measured from the lower edge, so the sash sits at the waist of tall and short bodies alike; two
 * plain rows stay below it.
 */
const sash = ({ ctx, th }: Figure, x: number, y: number, colour: string) => {
  R(ctx, x, y + th - 4, 8, 2, colour);
  R(ctx, x, y + th - 3, 8, 1, dk(colour, 0.2));
};

/**
 * The school outfit is not listed because torso sends it to gakuran or sailor. Outfits without an
 * entry, such as farm and haori, get the jacket's cut.
 */
const OUTFITS: Partial<Record<string, Marks>> = {
  jacket({ ctx, th, look }, x, y) {
    R(ctx, x + 3, y, 3, th, '#f4f0e6');
    R(ctx, x + 2, y, 1, th, look.cD);
  },
  suit({ ctx, tie, look }, x, y) {
    R(ctx, x + 3, y, 3, 4, '#f4f4f8');
    P(ctx, x + 3, y + 3, look.c);
    P(ctx, x + 5, y + 3, look.c);
    // The tie has to follow the shirt front, which would cover it.
    R(ctx, x + 4, y + 1, 1, 4, tie);
    R(ctx, x + 2, y + 1, 1, 3, look.cL);
    P(ctx, x + 4, y + 6, look.cD);
  },
  yukata(f, x, y) {
    vCollar(f, x, y);
    P(f.ctx, x + 1, y + 2, '#f4f0e6');
    P(f.ctx, x + 6, y + 3, '#f4f0e6');
    // The sash is chosen to stand out from the cloth: dark blue when the first value of the cloth
    // colour is above 150, otherwise yellow.
    sash(f, x, y, hex(f.look.c)[0] > 150 ? '#2a3a6a' : '#e8c040');
  },
  kimono(f, x, y) {
    vCollar(f, x, y);
    sash(f, x, y, '#eabc4c');
  },
  monk({ ctx, th }, x, y) {
    P(ctx, x + 3, y, '#f6eee2');
    P(ctx, x + 4, y, '#f6eee2');
    // A band two columns wide runs down across the chest. The limit of 6 keeps it inside the eight
    // columns: in an adult's last row, 1 + floor(8 * 0.8) = 7 becomes 6.
    for (let r = 0; r < th; r++) R(ctx, x + Math.min(6, 1 + Math.floor(r * 0.8)), y + r, 2, 1, '#c8a050');
  },
  work({ ctx, th }, x, y) {
    R(ctx, x + 2, y, 4, 1, '#f4f0e6');
    R(ctx, x + 5, y + 3, 2, 1, '#f4f0e6');
    R(ctx, x, y + th - 2, 8, 1, '#8a6a3a');
    P(ctx, x + 4, y + th - 2, '#d4af37');
  },
  apron({ ctx, th }, x, y) {
    P(ctx, x + 2, y, '#f4f0e6');
    P(ctx, x + 5, y, '#f4f0e6');
    R(ctx, x + 1, y + 1, 6, th - 1, '#f4f0e6');
    R(ctx, x + 6, y + 2, 1, th - 2, '#dcd8d0');
    R(ctx, x + 1, y + th - 3, 6, 1, '#dcd8d0');
  },
  coat({ ctx, th, look, p }, x, y) {
    R(ctx, x + 2, y, 4, 1, look.cL);
    R(ctx, x + 4, y + 1, 1, th - 1, look.cD);
    P(ctx, x + 3, y + 3, '#d4af37');
    P(ctx, x + 3, y + 5, '#d4af37');
    // The skirt hangs two rows below the torso, over legs already painted. Seated, the lap lies
    // there and must stay visible.
    if (p.sit) return;
    // The coat's skirt, open in front.
    R(ctx, x, y + th, 8, 2, look.c);
    R(ctx, x + 4, y + th, 1, 2, look.cD);
    R(ctx, x + 7, y + th, 1, 2, look.cD);
  },
  hanten({ ctx, th, look }, x, y) {
    // Three layers, each narrower than the last, leave a dark edge on both sides of the light
    // front and a dark line down its middle.
    R(ctx, x + 2, y, 5, th, '#2a2226');
    R(ctx, x + 3, y, 3, th, '#e8e0cc');
    R(ctx, x + 4, y + 2, 1, th - 2, '#2a2226');
    P(ctx, x + 1, y + 2, look.cL);
    P(ctx, x + 1, y + 5, look.cL);
    R(ctx, x, y + th - 1, 8, 1, look.cD);
  },
  cardigan({ ctx, th, look }, x, y) {
    R(ctx, x + 3, y, 2, th, '#f4f0e6');
    // Buttons stay clear of the hem row: a child's torso of 5 rows keeps those at 1 and 3 and
    // drops the one at 5.
    for (const r of [1, 3, 5]) if (r < th - 1) P(ctx, x + 5, y + r, look.cL);
    for (let i = 0; i < 8; i += 2) P(ctx, x + i, y + th - 1, look.cD);
  },
};

function gakuran({ ctx }: Figure, x: number, y: number): void {
  R(ctx, x + 2, y, 4, 1, '#2e2e3a');
  for (const r of [1, 3, 5]) P(ctx, x + 4, y + r, '#d4af37');
}

function sailor({ ctx, scarfTie }: Figure, x: number, y: number): void {
  R(ctx, x, y, 8, 1, '#283a72');
  R(ctx, x + 1, y + 1, 2, 1, '#283a72');
  R(ctx, x + 5, y + 1, 2, 1, '#283a72');
  R(ctx, x + 3, y + 1, 2, 2, scarfTie);
  P(ctx, x + 3, y + 3, scarfTie);
}

/**
 * Lays down the cloth with a light back edge and a dark front edge, then the details on top. It
 * must run after the legs, since a bowed or lowered torso overlaps them.
 */
export function torso(f: Figure): void {
  const { ctx, dx, ty, th, top, topD, look } = f;
  const x = 5 + dx;
  R(ctx, x, ty, 8, th, top);
  R(ctx, x + 7, ty, 1, th, topD);
  R(ctx, x, ty, 1, th, lt(top, 0.25));
  if (f.gakuran) gakuran(f, x, ty);
  else if (f.sailor) sailor(f, x, ty);
  else (OUTFITS[look.out] ?? OUTFITS.jacket)?.(f, x, ty);
}
