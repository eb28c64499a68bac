// The small passenger's hair and hats. Row 1 below the head's top row is the brow; the face is six columns wide.
import { map, P, R } from '../pixels';
import type { Figure } from './figure';
import { dk, lt } from './resolve';

const TIE = '#e0303c';

/**
 * Paints the hair that hangs behind the body, so it has to run before the torso and arms. Other
 * styles have nothing here; hair adds the part on the head later.
 */
export function hairBehind({ ctx, look: { hs, hc }, dx, hy }: Figure): void {
  if (hs === 'long') {
    R(ctx, 4 + dx, hy + 2, 3, 9, hc);
    R(ctx, 4 + dx, hy + 10, 3, 1, dk(hc));
  } else if (hs === 'ponytail') {
    R(ctx, 3 + dx, hy + 2, 2, 5, hc);
    R(ctx, 3 + dx, hy + 6, 2, 1, dk(hc));
  }
}

/** Eight columns from the back of the head; h hair, H its light, d its shade, a tie or pin, s skin light. */
const STYLES: Record<string, { rows: string[]; up: number }> = {
  short: { up: 0, rows: ['.hHHHhh.', 'hhHHhhhh', 'hhhhhhhh', 'hh....hh', 'h.......'] },
  long: {
    up: 0,
    rows: ['.hHHHhh.', 'hhHHhhhh', 'hhhhhhhh', 'hhh..h.h', 'hh......', 'hh......', 'hh......', 'hh......'],
  },
  bob: {
    up: 0,
    rows: ['.hHHHhh.', 'hhHHhhhh', 'hhhhhhhh', 'hh....hh', 'hh.....h', 'hh.....h', 'hh.....h', 'dd.....d'],
  },
  bun: {
    up: 3,
    rows: ['..hHh...', '..hhha..', '..dhd...', '.hHHHhh.', 'hhHHhhhh', 'hhhhhhhh', 'hh....hh', 'h.......'],
  },
  ponytail: { up: 0, rows: ['.hHHHhh.', 'hhHHhhhh', 'thhhhhhh', 'th....hh', 'h.......'] },
  bald: { up: 0, rows: ['..ssss..', '.sSSsss.'] },
  spiky: { up: 2, rows: ['.h..h.h.', '.hh.hhhh', 'hhHHhHhh', 'hhhhhhhh', 'hhhhhhhh', 'hh..h..h', 'h.......'] },
  curly: {
    up: 1,
    rows: ['.hh.hh.h.', 'hHHhHHhhh', 'hhHhhHhhh', 'hhhhhhhhh', 'hhh...hhh', 'hh.....hh', 'hh.....hh', '.h.....h.'],
  },
  pigtails: { up: 0, rows: ['.hHHHhh.', 'hhHHhhhh', 'hhhhhhhh', 'hh....hh', 'h......h'] },
};

function cap({ ctx, look, dx, hy, capColor }: Figure): void {
  const x = 5 + dx;
  // Hair at the back of the head. The cap covers its first row, so two rows stay visible below.
  R(ctx, x, hy + 2, 2, 3, look.hc);
  R(ctx, x + 1, hy, 6, 1, capColor);
  R(ctx, x, hy + 1, 8, 2, capColor);
  // The peak starts inside the cap and reaches three columns past its front edge, to show which
  // way the person faces.
  R(ctx, x + 5, hy + 2, 6, 1, dk(capColor, 0.45));
  R(ctx, x + 2, hy, 2, 1, lt(capColor, 0.4));
}

function strawHat({ ctx, look, dx, hy }: Figure): void {
  const x = 5 + dx;
  R(ctx, x, hy + 2, 2, 3, look.hc);
  R(ctx, x + 1, hy - 1, 6, 2, '#d8c08a');
  R(ctx, x + 2, hy - 1, 2, 1, '#f0d8a0');
  R(ctx, x + 1, hy + 1, 6, 1, '#8a5a3a');
  // The brim comes last, over the first row of hair, and stands out two columns on either side of
  // the crown's base at columns 5 to 12.
  R(ctx, x - 2, hy + 2, 12, 1, '#c8b078');
}

function headTowel({ ctx, look, dx, hy }: Figure): void {
  const x = 5 + dx;
  R(ctx, x, hy + 2, 2, 3, look.hc);
  R(ctx, x + 1, hy, 6, 1, '#f4f4f0');
  R(ctx, x, hy + 1, 8, 2, '#f4f4f0');
  R(ctx, x - 1, hy + 2, 1, 3, '#d8d8e0');
  P(ctx, x + 2, hy + 1, '#4a6fa5');
  P(ctx, x + 5, hy + 1, '#4a6fa5');
}

/**
 * Headwear is chosen by the hair style word, so a person has either a hat or one of the STYLES.
 * The towel here is tied round the head; the accessory of the same name hangs on the torso.
 */
const HATS: Partial<Record<string, (f: Figure) => void>> = { cap, hat: strawHat, towel: headTowel };

export function hair(f: Figure, shine: string): void {
  const { ctx, look, dx, hy } = f;
  const { hs, hc, skin, body } = look;
  const hat = HATS[hs];
  if (hat) {
    hat(f);
    return;
  }
  // A style without rows of its own, such as ":red", is drawn as short hair.
  const { rows, up } = Object.hasOwn(STYLES, hs) ? STYLES[hs] : STYLES.short;
  const pin = '#d4af37';
  // Styles that rise above the head start higher by their up rows: a bun begins at hy - 3, so its
  // fourth row lies on the head's top row like the first row of short hair.
  map(ctx, rows, { h: hc, H: shine, d: dk(hc), a: pin, t: TIE, s: skin, S: '#fff6e8' }, 5 + dx, hy - up);
  // A bald elder keeps a strip of hair at the back of the head.
  if (hs === 'bald' && body === 'elder') R(ctx, 5 + dx, hy + 3, 1, 3, hc);
  if (hs !== 'pigtails') return;
  // One tail on each side of the head, at columns 3 and 13, each with a bulge pointing outwards at
  // columns 2 and 14.
  for (const x of [3, 13]) {
    P(ctx, x + dx, hy + 3, TIE);
    R(ctx, x + dx, hy + 4, 1, 4, hc);
    R(ctx, x + (x < 9 ? -1 : 1) + dx, hy + 5, 1, 2, hc);
  }
}
