// The platform at a street's left end, where the player's train stands: edge, floor, canopy, name board, and the concourse before it.
import { jpDraw, jpH, jpName, jpW } from '../../../art/japanese';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { w21Platform } from '../details/concourse';
import { paintAmid } from './amid';
import { lampOver } from './floodlight';
import { onConcourse } from './rows';
import type { StreetKit } from './types';

const PALE = '#f4f0e6';
const STEEL = '#5a5e6a';
const BRASS = '#c8a040';

function floor(kit: StreetKit, pl: number): void {
  const { bx, fx } = kit;
  R(bx, 0, 196, pl, 4, '#6a625a');
  R(bx, 0, 199, pl, 1, '#5a5a64');
  R(bx, 0, 198, pl, 1, '#d4d4dc');
  R(fx, 0, 200, pl, 8, '#c9c1ae');
  R(fx, 0, 200, pl, 1, '#f2efe6');
  R(fx, 0, 201, pl, 2, '#e8c040');
  for (let x = 0; x < pl; x += 3) P(fx, x, 201, '#c8a028');
  R(fx, 0, 208, pl, 2, '#8e887c');
}

function concourse(ctx: Ctx, pl: number, K: number): void {
  R(ctx, 0, 210, pl, K - 210, '#b4ac9c');
  for (let y = 214, n = 0; y < K; y += 6, n++) {
    R(ctx, 0, y, pl, 1, '#a09888');
    for (let x = n % 2 ? 7 : 0; x < pl; x += 14) R(ctx, x, y - 5, 1, 5, '#a09888');
  }
  R(ctx, 0, 210, pl, 1, '#6e685e');
  for (let x = 4; x < pl; x += 9) R(ctx, x, 211, Math.min(5, pl - x), 1, '#5a544a');
  R(ctx, pl, 196, 8, K - 196, '#a8a090');
  R(ctx, pl, 196, 1, K - 196, '#8e887c');
  R(ctx, pl + 7, 196, 1, K - 196, '#c8c0b0');
  for (let y = 200; y <= 208; y += 2) R(ctx, pl + 1, y, 6, 1, y % 4 ? '#b8b0a0' : '#9a9282');
  R(ctx, 0, 213, pl, 2, '#e0b838');
  for (let x = 0; x < pl; x += 3) P(ctx, x, 213, '#c8a028');
}

function vendingMachine({ emx }: StreetKit, ctx: Ctx, v: number, foot: number, body: string): void {
  const top = foot - 18;
  R(ctx, v, top, 9, 18, body);
  R(ctx, v + 1, top + 2, 7, 6, '#b8d8f0');
  R(emx, v + 1, top + 2, 7, 6, '#c8e8ff');
  R(ctx, v + 1, top + 3, 1, 2, '#e8402a');
  R(ctx, v + 3, top + 5, 1, 2, '#3a8ae8');
  R(ctx, v + 5, top + 3, 1, 2, '#f0c040');
  R(ctx, v + 1, top + 10, 7, 1, '#2a2a30');
  R(ctx, v + 2, top + 14, 5, 2, '#3a3a42');
}

function rack(ctx: Ctx, foot: number): void {
  for (const x of [8, 19, 30, 41, 52]) stn.bicycle(ctx, x, foot);
  R(ctx, 4, foot - 1, 58, 1, '#8a8e96');
  R(ctx, 4, foot - 8, 1, 8, '#8a8e96');
  R(ctx, 61, foot - 8, 1, 8, '#8a8e96');
}

function furniture(kit: StreetKit, pl: number): void {
  const foot = onConcourse(kit.G, 232);
  paintAmid(kit, (ctx) => rack(ctx, foot));
  const v = Math.max(70, pl - 44);
  paintAmid(kit, (ctx) => {
    vendingMachine(kit, ctx, v, foot, '#e8e8ec');
    vendingMachine(kit, ctx, v + 10, foot, '#c8343e');
  });
}

const BUSHES: Readonly<Record<string, string | undefined>> = { winter: '#e8eef6', autumn: '#c8642a' };
const BLOOMS: Readonly<Record<string, string | undefined>> = { spring: '#f8b0c8', summer: '#ffd23a' };

function tubs(ctx: Ctx, box: number, season: string): void {
  const bloom = BLOOMS[season];
  for (const x of [14, 54, 94]) {
    R(ctx, x, box, 14, 6, '#8a7a64');
    R(ctx, x, box, 14, 1, '#a8987e');
    oval(ctx, x + 7, box - 2, 6, 3, BUSHES[season] ?? '#4e8a3a');
    if (bloom) for (let f = 0; f < 4; f++) P(ctx, x + 3 + 3 * f, box - 3, bloom);
  }
}

function nearGround(kit: StreetKit, pl: number, season: string): void {
  const { fx: ctx, G } = kit;
  paintAmid(kit, (x) => tubs(x, onConcourse(G, 248), season));
  const lid = onConcourse(G, 262);
  oval(ctx, pl - 20, lid, 7, 3, '#6a645a');
  oval(ctx, pl - 20, lid, 6, 2, '#7a7468');
  P(ctx, pl - 22, lid, BRASS);
  P(ctx, pl - 19, lid - 1, BRASS);
  P(ctx, pl - 17, lid, BRASS);
}

function canopy(kit: StreetKit, pl: number): void {
  const { fx: ctx, emx } = kit;
  R(ctx, 0, 146, pl + 6, 3, '#4a4e5a');
  R(ctx, 0, 146, pl + 6, 1, '#6a6e7a');
  R(ctx, 0, 149, pl + 6, 1, '#2a2e36');
  for (let x = 6; x < pl + 4; x += 64) {
    R(ctx, x, 149, 2, 51, STEEL);
    P(ctx, x, 149, '#7a7e8a');
    R(ctx, x - 3, 150, 8, 2, '#e8e4d8');
    R(emx, x - 3, 150, 8, 2, '#fff8e0');
    kit.lights.push([x + 1, 152, 8, '#fff2c0']);
  }
}

function nameBoard(kit: StreetKit, pl: number, id: string): void {
  const { fx: ctx } = kit;
  const name = jpName(id) || '駅';
  const size = jpW(name, 9) <= 22 ? 9 : 7;
  const [pw, ph] = [jpW(name, size), jpH(name, size)];
  R(ctx, pl - 30, 172 - ph, 26, ph + 4, PALE);
  R(ctx, pl - 30, 172 - ph, 26, 1, '#ffffff');
  R(ctx, pl - 30, 175, 26, 3, '#2a3a6a');
  P(ctx, pl - 28, 176, PALE);
  P(ctx, pl - 7, 176, PALE);
  jpDraw(ctx, name, pl - 17 - (pw >> 1), 174 - ph, '#1a1a24', size);
  for (const x of [pl - 26, pl - 9]) R(ctx, x, 178, 1, 22, STEEL);
  lampOver(kit, pl - 30, 172 - ph, 26, ph + 6);
}

/** The platform `pl` columns wide and what stands before it. It covers whatever reached its columns, so it is painted last. */
export function wtPlatform(kit: StreetKit, pl: number, season: string, id: string): void {
  const { room } = kit.G;
  floor(kit, pl);
  concourse(kit.fx, pl, kit.th);
  if (room > 34) furniture(kit, pl);
  if (room > 50) nearGround(kit, pl, season);
  canopy(kit, pl);
  nameBoard(kit, pl, id);
  if (season === 'winter') R(kit.fx, 0, 145, pl + 6, 1, '#ffffff');
  w21Platform(kit, pl, season, id);
}
