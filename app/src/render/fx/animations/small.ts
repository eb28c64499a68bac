// Small animations at a point: the sparkle of something collected, and the spirit flames that follow a train of yokai.
import { hash, round } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Animation } from './library';

const TURN = 2 * Math.PI;

/** A star of four rays. */
function rays(ctx: Ctx, x: number, y: number, reach: number, colour: string): void {
  R(ctx, x - reach, y, 2 * reach + 1, 1, colour);
  R(ctx, x, y - reach, 1, 2 * reach + 1, colour);
}

const GOLD = ['#ffffff', '#fff2a0', '#ffd24a', '#f0a040'];

const collected: Animation = {
  seconds: 0.6,
  pictures: 12,
  paint(ctx, u) {
    const [cx, cy] = [32, 32];
    if (u < 0.35) {
      const reach = round(7 * Math.sin((u / 0.35) * Math.PI));
      rays(ctx, cx, cy, reach, '#fff2a0');
      if (reach > 2) R(ctx, cx - 1, cy - 1, 3, 3, '#ffffff');
    }
    // Ten sparks fly out, fast at first, and end as dots of darker gold.
    const out = 1 - (1 - u) ** 2.4;
    for (let i = 0; i < 10; i++) {
      const far = i % 2 ? 17 : 23;
      const a = (TURN * i) / 10 - 0.3;
      const [x, y] = [round(cx + far * out * Math.cos(a)), round(cy + far * out * Math.sin(a) + 5 * u * u)];
      const colour = GOLD[Math.min(3, Math.floor(4.4 * u))];
      if (u > 0.15 && u < 0.6 && i % 2 === 0) rays(ctx, x, y, 1, colour);
      else if (u < 0.85 || i % 2) P(ctx, x, y, colour);
    }
  },
};

interface Flame {
  core: string;
  body: string;
}
const FLAMES: readonly Flame[] = [
  { core: '#e8fffa', body: '#5ad8c8' },
  { core: '#f4e8ff', body: '#a078e0' },
  { core: '#e8f8ff', body: '#6ab0f0' },
];

/** A round head, and a tail that trails behind and flickers. */
function flame(ctx: Ctx, x: number, y: number, u: number, { core, body }: Flame): void {
  ctx.globalAlpha = 0.55;
  ctx.drawImage(glow(9, body, 4), x - 9, y - 9);
  ctx.globalAlpha = 1;
  R(ctx, x - 1, y - 2, 3, 5, body);
  R(ctx, x - 2, y - 1, 5, 3, body);
  for (let k = 0; k < 6; k++) {
    const sway = round(1.4 * Math.sin(TURN * (u * 2 - k / 7)) * (k / 5));
    R(ctx, x + 2 + k, y - 2 - k + sway, k < 3 ? 2 : 1, k < 2 ? 2 : 1, body);
  }
  R(ctx, x - 1, y - 1, 2, 3, core);
}

const wisps: Animation = {
  w: 128,
  h: 96,
  seconds: 2.4,
  pictures: 12,
  paint(ctx, u, seed) {
    FLAMES.forEach((look, i) => {
      const [h1, h2] = [hash(3.1 * i + seed), hash(1.9 * i + seed)];
      const x = 20 + 40 * i + 8 * h1 + 3 * Math.cos(TURN * (u + h2));
      const y = 44 + 14 * h2 + 4 * Math.sin(TURN * (u + h1));
      flame(ctx, round(x), round(y), u + h1, look);
    });
  },
};

export const smallAnimations: Readonly<Record<string, Animation>> = {
  'pickups/collect-burst': collected,
  'critters/wisp': wisps,
};
