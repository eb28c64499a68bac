// What he wears below the head: scarf or cloth at the neck, a badge on the chest. The coat belongs to body/shell.ts.
import { map } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { COLORS as K } from '../paint/colours';
import { Px, R, type RigSprite, spr } from '../paint/sprites';

function redScarf(ctx: Ctx, w: number): void {
  R(ctx, 1, 0, w, 1, K.scarf);
  R(ctx, 1, 1, w, 1, K.scarfD);
  R(ctx, 2, 2, 2, 3, K.scarf);
  Px(ctx, 2, 4, K.scarfD);
  Px(ctx, 3, 5, K.scarf);
}

function furoshiki(ctx: Ctx, w: number): void {
  const cloth = '#2b6e6e';
  R(ctx, 1, 0, w, 1, cloth);
  R(ctx, 1, 1, w, 1, '#1c4e4e');
  Px(ctx, 2, 0, '#f4f0e6');
  Px(ctx, 5, 0, '#f4f0e6');
  Px(ctx, w - 2, 1, '#e88aa0');
  R(ctx, w - 1, 1, 2, 2, cloth);
  Px(ctx, w - 1, 1, '#d4af37');
  Px(ctx, w + 1, 0, cloth);
  Px(ctx, w + 1, 3, cloth);
}

/** Neck wear for a body `w` wide; its lower row lies on the body's top row. */
export const neckWearSprite = (id: string, w: number): RigSprite =>
  spr(`WN|${id}|${w}`, w + 2, 6, Math.floor(w / 2) + 1, 1, (ctx) => {
    if (id === 'red_scarf') redScarf(ctx, w);
    if (id === 'furoshiki') furoshiki(ctx, w);
  });

const BADGES: ReadonlyMap<string, readonly [readonly string[], Readonly<Record<string, string>>]> = new Map([
  [
    'momiji_pin',
    [
      ['.a.', 'bcb', 'ded', '.s.'],
      { a: '#e8502a', b: '#d8402a', c: '#ff8a3a', d: '#ff6a2a', e: '#ffb04a', s: '#8a3a1a' },
    ],
  ],
  ['ajisai', [['.v.', 'bv.', 'dlb', '.g.'], { v: '#9a7ad8', b: '#7fa7d9', d: '#5a86d0', l: '#c4a8f0', g: '#5e9a4a' }]],
  ['gold_leaf', [['...', 'lgg', 'gyg', 'ggd'], { g: '#d4af37', l: '#fff2b0', y: '#ffe27a', d: '#a8862a' }]],
]);

export const badgeSprite = (id: string): RigSprite =>
  spr(`WG|${id}`, 3, 4, 0, 0, (ctx) => {
    const badge = BADGES.get(id);
    if (badge) map(ctx, badge[0], badge[1]);
  });
