// Late at night, when a village sleeps, two small yokai keep him company in its street, as they do at home: they stand at his sides,
// each in a light of its own.
import { clamp, hash } from '../../../art/kit';
import { flipped, glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox } from '../../../art/yokai';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { W } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather/state';
import { strSeed } from '../street/rows';
import { TWN } from './town';

/** Elsewhere people are out at any hour. */
const VILLAGES = new Set(['ohara', 'miyama', 'kurama', 'shirakawa', 'ine', 'asuka', 'uji', 'hakone']);
const KINDS = ['kodama', 'chochin', 'kitsune', 'tanuki', 'karakasa'] as const;
/** Columns from him to each, and how many a second they walk after him. */
const PLACES = [-31, 29];
const PACE = 22;
/** The hours between which nobody else is awake, and how quickly they appear. */
const [FROM, TO, SOON] = [22.5, 4.8, 5];

const guests = PLACES.map((aside) => ({
  aside,
  id: '',
  x: Number.NaN,
  picture: null as Surface | null,
  spot: newSpot(),
}));
const last = { t: Number.NaN, town: '' };

const late = (hour: number) => clamp(SOON * (hour > 12 ? hour - FROM : TO - hour), 0, 1);
const strength = () => (VILLAGES.has(TWN.id) && WXS.rainK < 0.5 && !frame.low ? late(env.hour) : 0);

/** Before the street's people are drawn; `him` is his column, or null while he isn't in the street. */
export function nightCompany(ctx: Ctx, him: number | null, t: number): void {
  const shown = him === null ? 0 : strength();
  const passed = t - last.t;
  const anew = last.town !== TWN.id || !(passed >= 0 && passed < 1);
  if (!frame.stateless) Object.assign(last, { t, town: TWN.id });
  guests.forEach((guest, i) => {
    guest.picture = null;
    if (him === null || shown === 0) {
      guest.x = Number.NaN;
      return;
    }
    const to = him + guest.aside;
    if (Number.isNaN(guest.x) || (anew && !frame.stateless)) guest.x = to;
    const way = to - guest.x;
    if (!anew && !frame.stateless) guest.x += clamp(way, -PACE * passed, PACE * passed);
    if (guest.x < (TWN.T?.x0 ?? 0) + 8 || guest.x > W - 8) return;
    guest.id = KINDS[(strSeed(TWN.id) + 2 * i) % KINDS.length];
    const walks = Math.abs(way) > 1;
    const blinks = (t + 2 * i) % 5 < 0.15;
    const sprite = yokai(guest.id, Math.floor((walks ? 9 : 1.6) * t + i) % (walks ? 8 : 2), blinks ? 'blink' : '');
    guest.picture = (walks ? way : -guest.aside) >= 0 ? sprite : flipped(sprite);
    const { w, h, cx, fy } = yokaiBox(guest.id);
    const [left, top] = [Math.round(guest.x) - cx, TWN.farY + 5 + Math.round(3 * hash(i)) - fy];
    ctx.globalAlpha = shown;
    ctx.drawImage(guest.picture, left, top);
    ctx.globalAlpha = 1;
    noteSpot(guest.spot, left, top, w, h);
  });
}

/** Over the finished picture. */
export function companyGlows(): void {
  for (const { id, picture, spot } of guests) {
    if (!picture || !spot.live) continue;
    const middle = spot.x + (spot.w >> 1);
    addDots(glow(20, YOKAI_GLOW[id] ?? '#7affe0', 6), middle - 20, spot.y - 8, 0.34 * strength());
    laySeen(spot, picture, 0.75 * strength(), false);
  }
}
