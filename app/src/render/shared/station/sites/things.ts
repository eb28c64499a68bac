// What stands around a building site and who helps there. These are depth items: they are sorted among the people and drawn one by
// one when their row comes.
import { clamp, round } from '../../../../art/kit';
import { R } from '../../../../art/pixels';
import { s16 } from '../../../../art/station/site';
import type { Ctx } from '../../../../art/surface';
import type { Passenger, SiteHelper, SiteView, View } from '../../../../core/records/view';
import { inWide } from '../../../surface';
import { frame, type SiteItem } from '../../../traces';
import type { Anchored } from '../../../types';
import { coming } from '../../coming';
import { shownColumn } from '../../figures/columns';
import { drawPassenger } from '../../figures/people';
import { drawShare } from '../../figures/robot-share';
import { blit, s16Clap, s16Held, s16Item, s16Job, s16X, s16Y } from '../site-things';
import { madeRoom } from './cart';
import { begun, memoryOf, pileOf, type SiteMemory, showing } from './memory';
import { s16Yokai } from './spirits';

/** The cart rolls in from so far away, and takes so long. Empty, it leaves the same way. */
const CART_WAY = 70;
const CART_SEC = 3;
/** It comes into sight and goes out of it on the farthest columns of its way. */
const FADES = 24;
const seenAfter = (way: number) => clamp((CART_WAY - Math.abs(way)) / FADES, 0, 1);
/** How close to the saw horse he stands when he works at it. */
const AT_THE_HORSE = 6;

function piles(site: SiteView, memory: SiteMemory, t: number, wide: boolean): void {
  for (let i = 0; i < site.piles.length; i++) {
    const { kind, n, x, z } = site.piles[i];
    const item = s16Item('pile', s16X(x, wide), s16Y(z, wide), z);
    item.a = showing(pileOf(memory, kind, n), kind, n, s16.pile);
    item.c = begun(memory, t);
  }
}

/** Seconds in which the saw horse is set up or taken away. */
const SETTING_UP = 1;

/** The saw horse where it stands, or stood until a moment ago. */
function sawOf(site: SiteView, { saw }: SiteMemory, t: number): SiteMemory['saw'] | null {
  if (site.saw) {
    saw.x = site.saw.x;
    saw.z = site.saw.z;
  }
  return coming(saw, !!site.saw, t, SETTING_UP) > 0 ? saw : null;
}

function sawHorse(view: View, site: SiteView, memory: SiteMemory, t: number, wide: boolean): void {
  const { phase } = site;
  const saw = sawOf(site, memory, t);
  if (!saw) return;
  let planks = false;
  for (let i = 0; i < site.piles.length; i++) planks ||= site.piles[i].kind === 'plank' && site.piles[i].max > 0;
  const job = s16Job(view, site);
  const near = !!job && Math.abs(view.robot!.x - saw.x) < AT_THE_HORSE;
  const sawing = near && job.step === 'saw';
  const measuring = near && job.step === 'measure';
  const load = !planks ? 'stone' : phase === 'cut' || sawing || measuring ? 'plank' : 'none';
  const item = s16Item('horse', s16X(saw.x, wide), s16Y(saw.z, wide), saw.z);
  item.a = showing(memory.horse, load, sawing ? round(4 * clamp(job.t, 0, 1)) / 4 : 0, s16.horse);
  item.c = saw.k;
  item.d = phase === 'cut' ? round(4 * (site.p || 0)) : 4;
}

/** Once it is empty, the carter pulls his cart away; true while he does. */
function leaves({ cart, helpers }: SiteView, memory: SiteMemory, t: number, wide: boolean): boolean {
  const { carter, cartLeft } = memory;
  for (let i = 0; i < helpers.length && cart; i++) {
    if (helpers[i].id !== 'carter') continue;
    Object.assign(carter, helpers[i]);
    carter.dir = -helpers[i].dir;
    cartLeft.x = cart.x;
    cartLeft.z = cart.z;
    cartLeft.t = t;
    return false;
  }
  const gone = (t - cartLeft.t) / CART_SEC;
  if (!(gone >= 0 && gone < 1)) return false;
  const off = round(gone * gone * CART_WAY) * carter.dir;
  const aside = madeRoom(cartLeft.x, wide);
  const item = s16Item('cart', s16X(cartLeft.x, wide) + aside + off, s16Y(cartLeft.z, wide), cartLeft.z);
  item.a = showing(memory.cart, 0, -carter.dir, s16.cart);
  item.c = off;
  const who = s16Item('person', s16X(carter.x, wide) + aside + off, s16Y(carter.z, wide), carter.z);
  who.a = carter;
  who.c = off;
  return true;
}

function handCart(site: SiteView, memory: SiteMemory, t: number, wide: boolean): void {
  const { cart } = site;
  memory.cartOff = 0;
  if (leaves(site, memory, t, wide)) return;
  if (!cart) {
    memory.cartAt = -1;
    return;
  }
  if (memory.cartAt < 0 || t < memory.cartAt) memory.cartAt = t;
  const left = 1 - clamp((t - memory.cartAt) / CART_SEC, 0, 1);
  memory.cartOff = round(left * left * CART_WAY) * (cart.dir < 0 ? 1 : -1);
  let total = 0;
  for (let i = 0; i < site.piles.length; i++) total += site.piles[i].max;
  const load = total ? round(6 * clamp(cart.left / total, 0, 1)) / 6 : 0;
  const item = s16Item(
    'cart',
    s16X(cart.x, wide) + madeRoom(cart.x, wide) + memory.cartOff,
    s16Y(cart.z, wide),
    cart.z,
  );
  item.a = showing(memory.cart, load, cart.dir < 0 ? -1 : 1, s16.cart);
  item.c = memory.cartOff;
}

function helpers(site: SiteView, memory: SiteMemory, wide: boolean): void {
  for (let i = 0; i < site.helpers.length; i++) {
    const helper = site.helpers[i];
    if (helper.resident && !helper.yokai) continue;
    const carter = site.cart && helper.id === 'carter';
    const rolling = carter ? memory.cartOff : 0;
    // In the full window his column counts that in.
    const aside = carter && wide ? madeRoom(site.cart!.x, wide) : 0;
    const kind = helper.yokai ? 'yokai' : 'person';
    const X = s16X(wide ? helper.x : shownColumn(helper), wide);
    const item = s16Item(kind, X + aside + rolling, s16Y(helper.z, wide), helper.z);
    item.a = helper;
    item.b = site;
    item.c = rolling;
  }
}

/** What lies and stands around a building site. */
export function s16Props(view: View, site: SiteView, t: number, wide: boolean): void {
  const memory = memoryOf(site);
  piles(site, memory, t, wide);
  sawHorse(view, site, memory, t, wide);
  handCart(site, memory, t, wide);
  helpers(site, memory, wide);
}

/** Rigs know people by their names; a helper's is not that of a passenger. */
const names = new Map<string, string>();
function nameOf(id: string): string {
  let name = names.get(id);
  if (!name) {
    name = `c16${id}`;
    names.set(id, name);
  }
  return name;
}

const figure: Partial<Passenger> = {};

/** Draws a person where there is no bench of the tall station to sit on. */
function s16Person(ctx: Ctx, who: Partial<Passenger>, t: number): void {
  const { scene } = frame;
  frame.scene = 'wide';
  try {
    drawPassenger(ctx, who, t);
  } finally {
    frame.scene = scene;
  }
}

function person(ctx: Ctx, { X, wy, z, a, c }: SiteItem, t: number): void {
  const { id, look, dir, anim, hold } = a as SiteHelper;
  figure.id = nameOf(id);
  figure.x = X;
  figure.y = wy;
  figure.z = inWide ? z : 0;
  figure.dir = dir || 1;
  figure.look = look;
  figure.anim = id === 'carter' && Math.abs(c) > 1 ? 'walk' : anim || 'idle';
  ctx.globalAlpha = seenAfter(c);
  s16Person(ctx, figure, t);
  ctx.globalAlpha = 1;
  if (hold) s16Held(ctx, hold, X, wy, dir);
}

/** A resident at a site of the tall view; in the strip the residents have a pass of their own. */
function resident(ctx: Ctx, { X, wy, a, b, c, d }: SiteItem, t: number): void {
  const who = a as Partial<Passenger>;
  ctx.globalAlpha = 1 - d;
  s16Person(ctx, who, t);
  ctx.globalAlpha = 1;
  if (b) s16Held(ctx, b as string, X, wy, who.dir);
  if (c) s16Clap(ctx, X, wy, t, who.id ?? '');
}

function horse(ctx: Ctx, { X, wy, a, c, d }: SiteItem): void {
  ctx.globalAlpha = c;
  ctx.drawImage(s16.dust(d), X - 5, wy - 3);
  blit(ctx, a as Anchored, X, wy);
  ctx.globalAlpha = 1;
}

function cart(ctx: Ctx, { X, wy, a, c }: SiteItem): void {
  const seen = seenAfter(c);
  ctx.globalAlpha = 0.22 * seen;
  R(ctx, X - 14, wy, 28, 1, '#1a1428');
  ctx.globalAlpha = seen;
  blit(ctx, a as Anchored, X, wy);
  ctx.globalAlpha = 1;
}

/** Draws one depth item. */
export function s16Draw(ctx: Ctx, item: SiteItem, t: number): void {
  const { kind, X, wy, a } = item;
  if (kind === 'pile') {
    ctx.globalAlpha = item.c;
    if (a) blit(ctx, a as Anchored, X, wy);
    ctx.globalAlpha = 1;
  } else if (kind === 'shelter') {
    if (a) blit(ctx, a as Anchored, X, wy);
  } else if (kind === 'horse') horse(ctx, item);
  else if (kind === 'cart') cart(ctx, item);
  else if (kind === 'person') person(ctx, item, t);
  else if (kind === 'res') resident(ctx, item, t);
  else if (kind === 'robot') drawShare(ctx, a as never, t, item.c);
  else s16Yokai(ctx, item, t, inWide);
}
