// The tame yokai at the station: what they made lies on the ground, their lantern shelter and they themselves join the depth order.
import { clamp } from '../../../../art/kit';
import { s16 } from '../../../../art/station/site';
import type { LitProp } from '../../../../art/station/site/decor';
import type { Ctx } from '../../../../art/surface';
import type { SiteHelper, View, YokaiFriendView } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { TALL_W } from '../../../surface';
import { S16 } from '../../../traces';
import { shownColumn } from '../../figures/columns';
import { hitAdd } from '../../metrics';
import { blit, s16Item, s16X, s16Y } from '../site-things';
import { type Shown, showing, shown } from './memory';
import { shineAt } from './spirit-glow';

/** Adds a picture's lights where it stands. */
function shine({ c, ax, glow }: LitProp, X: number, ground: number, strength: number): void {
  for (let i = 0; i < glow.length; i++) {
    const [x, y, r, colour] = glow[i];
    shineAt(X - ax + x, ground - c.height + 1 + y, r, colour, strength);
  }
}

/** The pictures of the last frame, by the things' places in the list; they hold for one season. */
const made: Shown<LitProp>[] = [];
let season = '';
const decorOf = (id: string, f: number) => s16.decor(id, season, f);

function decorations(ctx: Ctx, view: View, f: number, wide: boolean): void {
  const list = view.station?.yokaiDecor;
  if (!list) return;
  const now = view.season || 'autumn';
  if (now !== season) made.length = 0;
  season = now;
  for (let i = 0; i < list.length; i++) {
    const { id, x, z } = list[i];
    made[i] ??= shown();
    const picture = showing(made[i], id, f, decorOf)!;
    const [X, ground] = [s16X(x, wide), s16Y(z, wide)];
    blit(ctx, picture, X, ground);
    shine(picture, X, ground, 0.6);
  }
}

type Lamp = { x?: number; z?: number; lit?: boolean; guests?: readonly unknown[]; n?: number };

const home = shown<LitProp>();
const shelterOf = (look: number, lit: boolean) => s16.shelter(look >> 2, look & 3, lit);

function shelter(view: View, f: number, wide: boolean): void {
  const station = view.station as (View['station'] & { yokaiLantern?: Lamp | null }) | null | undefined;
  const lamp: Lamp | null | undefined = station?.yokaiLamp ?? station?.yokaiLantern;
  if (!lamp) return;
  const lit = env.dark > 0.3 || !!lamp.lit;
  const guests = Math.min(3, lamp.guests?.length ?? lamp.n ?? 0);
  const z = lamp.z ?? 0.92;
  const [X, ground] = [s16X(lamp.x ?? 172, wide), s16Y(z, wide)];
  const picture = showing(home, 4 * f + guests, lit, shelterOf)!;
  s16Item('shelter', X, ground, z).a = picture;
  if (lit) shine(picture, X, ground, 0.8);
  if (wide) hitAdd('yokaiHome', 'lantern', X - 10, ground - 34, 22, 35);
}

/** Half of the widest: at the platform's ends the full window shows each of them whole. */
const HALF = 14;
const friendX = (friend: YokaiFriendView, wide: boolean): number =>
  s16X(wide ? friend.x : clamp(shownColumn(friend), HALF, TALL_W - HALF), wide);

/** Whoever works at a site is already there among its helpers. */
function helps({ key }: { key: string }): boolean {
  for (let i = 0; i < S16.n; i++) {
    const { kind, a } = S16.items[i];
    if (kind === 'yokai' && (a as SiteHelper).key === key) return true;
  }
  return false;
}

/** Tame yokai: those who live at the station join the depth items; each of them, and each who helps, is drawn as one. */
export function s16Friends(ctx: Ctx, view: View, t: number, wide: boolean): void {
  const f = Math.floor(2 * t) & 3;
  decorations(ctx, view, f, wide);
  shelter(view, f, wide);
  const friends = view.station?.yokaiFriends;
  if (!friends) return;
  for (let i = 0; i < friends.length; i++) {
    if (helps(friends[i])) continue;
    const z = friends[i].z;
    s16Item('friend', friendX(friends[i], wide), s16Y(z, wide), z).a = friends[i];
  }
}
