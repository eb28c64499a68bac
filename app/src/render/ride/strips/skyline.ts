// The city at the end of a trip: its towers, castle or temples rise on the horizon over the last stretch.
import { overFaded } from '../../../art/blend';
import { clamp, hash, hex, mix, smooth } from '../../../art/kit';
import { drift } from '../../../art/land/brush';
import { R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { shownPart } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { litPixel } from '../../light/hour-light';
import { lightThrough } from '../../light/lay-lit';
import { widerThanScene } from '../../page/box';
import { W } from '../../surface';
import { torii } from '../../town/landmarks/gates';
import { kzCastle } from '../../town/landmarks/kanazawa-castle';
import { bigHall, castle, pagoda, roofBand } from '../../town/landmarks/roofs';
import { buddha, latTower } from '../../town/landmarks/statues';
import { snowRange } from '../../town/pieces/hills';
import { stripCols } from './kit';

const { sin, exp, floor, max, min, round, PI } = Math;
const WIDTH = 110;
const FOOT = 70;

type Hill = (c: number, w: number, h: number, colour: string) => void;
type Towers = (from: number, to: number, height: (i: number) => number) => void;

/** What a season makes of a wood's summer green. */
const IN_SEASON: Readonly<Record<string, readonly [colour: string, share: number] | undefined>> = {
  autumn: ['#a07e44', 0.5],
  winter: ['#dce5ee', 0.8],
};

/** Paints wooded hills. Each ends within the picture, or its end would be an upright edge. */
const hillsIn =
  (x: Ctx, season: string): Hill =>
  (c, w, h, colour) => {
    const top = (X: number) => FOOT - (1 - ((X - c) / w) ** 2) * h + hash(floor(X / 2)) - 0.5;
    const [toward, share] = IN_SEASON[season] ?? [colour, 0];
    const body = mix(colour, toward, share);
    const light = mix(body, '#ffffff', 0.1);
    stripCols(x, c - w, c + w, top, FOOT, (X, Y) => (drift(X, 2 * Y, w) > 0.55 ? light : body));
  };

/** A tower's left edge, width and top row, and its number. */
type Tower = (left: number, w: number, top: number, i: number) => void;

const eachTower =
  (draw: Tower): Towers =>
  (from, to, height) => {
    for (let i = 0, left = from; left < to; i++) {
      const w = min(to - left, 5 + floor(5 * hash(5.3 * i + 1)));
      draw(left, w, FOOT - height(i), i);
      left += w + (hash(3.7 * i) < 0.4 ? 1 : 0);
    }
  };

const mastOf = (i: number) => (hash(7.1 * i) < 0.45 ? 3 : 0);

const byDay = (x: Ctx): Towers =>
  eachTower((left, w, top, i) => {
    const glass = hash(2.9 * i) < 0.5 ? '#7a8b99' : '#8a96a8';
    R(x, left, top, w, FOOT - top, glass);
    R(x, left, top, 1, FOOT - top, mix(glass, '#ffffff', 0.3));
    R(x, left + w - 1, top, 1, FOOT - top, mix(glass, '#3a4a66', 0.35));
    for (let y = top + 2; y < FOOT; y += 3) R(x, left + 1, y, w - 2, 1, mix(glass, '#4a5e7a', 0.4));
    R(x, left + (w >> 1), top - mastOf(i), 1, mastOf(i), '#6a7486');
  });

const WINDOWS = ['#ffd890', '#ffe8b4', '#ffc878', '#cfe6ff'];

/** Their windows, and the red lamps on the roofs. */
const byNight = (x: Ctx): Towers =>
  eachTower((left, w, top, i) => {
    for (let y = top + 2; y < FOOT; y += 3) {
      for (let X = left + 1; X < left + w - 1; X++) {
        const v = hash(1.7 * X + 4.1 * y) / 0.6;
        if (v < 1) R(x, X, y, 1, 1, WINDOWS[floor(v * WINDOWS.length)]);
      }
    }
    if (mastOf(i) || i % 3 === 0) R(x, left + (w >> 1), top - max(1, mastOf(i)), 1, 1, '#ff4a38');
  });

export const CITIES: Readonly<Record<string, (x: Ctx, hill: Hill, towers: Towers, land: Ctx) => void>> = {
  tokyo(x, _hill, towers) {
    towers(0, WIDTH, (i) => 14 + floor(30 * hash(3.1 * i)));
    latTower(x, 80, FOOT, 64);
  },
  osaka(x, hill, towers) {
    hill(28, 28, 14, '#4e7a4a');
    castle(x, 28, 58, 34, '#f4f2ec', '#3e8e7e', '#e8c040', '#9a948a');
    towers(56, WIDTH, (i) => 18 + floor(22 * hash(i)));
  },
  kyoto(x, hill) {
    hill(55, 55, 22, '#3e5a3e');
    pagoda(x, 50, 66, 52, '#6a3a28', '#3a3a44');
    roofBand(x, 86, 60, 3, 10, 20, '#3a3a44');
  },
  nara(x, hill) {
    hill(34, 34, 20, '#8aa860');
    bigHall(x, 56, 68, 54);
    pagoda(x, 96, 68, 40, '#3a2a22', '#4a4a54');
  },
  kanazawa(x, hill, _towers, land) {
    const high = (X: number) => 36 - 6 * sin(0.08 * X) + 10 * exp(-(((X - 70) / 14) ** 2));
    const ridge = (X: number) => FOOT - high(X) * sin((PI * clamp(X, 0, WIDTH)) / WIDTH) ** 0.7;
    snowRange(land, 0, WIDTH, ridge, FOOT, '#8a9ccc', 8, true);
    hill(40, 39, 14, '#3e6a44');
    kzCastle(x, 40, 62, 60, false);
  },
  kamakura(x, hill) {
    hill(34, 34, 22, '#3e6a4a');
    hill(80, 30, 14, '#4e7a5a');
    buddha(x, 34, 66, 18);
    roofBand(x, 78, 58, 3, 8, 16, '#4a5a5a');
  },
  hakone(x, hill) {
    hill(31, 31, 30, '#2e5e4e');
    hill(77, 33, 22, '#24483a');
    for (let i = 0; i < 4; i++) {
      R(x, 30 + 14 * i, 58, 10, 12, '#3a2a20');
      roofBand(x, 35 + 14 * i, 55, 3, 8, 13, '#2e2a26');
    }
  },
  hiroshima(x, hill) {
    hill(66, 44, 26, '#3e6a5a');
    torii(x, 26, 68, 12, 14, '#e0452b');
    pagoda(x, 72, 56, 26, '#e0452b', '#3a3a44');
  },
};

/** A city by day, and what of it shines by night: its windows, and its great buildings lit from below. */
interface Skyline {
  day: Surface;
  night: Surface;
}

const LAMPLIGHT = hex('#ffd08a');
const nothing = () => {};

function atNight(id: string): Surface {
  const [night, great] = [new Surface(WIDTH, FOOT), new Surface(WIDTH, FOOT)];
  const unlit = new Surface(WIDTH, FOOT).getContext();
  CITIES[id](unlit, nothing, byNight(night.getContext()), unlit);
  CITIES[id](great.getContext(), nothing, nothing, unlit);
  great.px.forEach((p, i) => {
    if (p >>> 24 < 255) return;
    const [r, g, b] = LAMPLIGHT.map((lamp, c) => round((0.22 + (0.68 * ((p >>> (8 * c)) & 255)) / 255) * lamp));
    great.px[i] = (0xff000000 | (b << 16) | (g << 8) | r) >>> 0;
  });
  great.touch();
  night.getContext().drawImage(great, 0, 0);
  return night;
}

const skylines = recent<Skyline>(2);

function skyline(id: string, season: string): Skyline {
  return skylines.get(`${id}|${season}`, () => {
    const day = new Surface(WIDTH, FOOT);
    const x = day.getContext();
    const hill = hillsIn(x, season);
    if (Object.hasOwn(CITIES, id)) {
      CITIES[id](x, hill, byDay(x), x);
      return { day, night: atNight(id) };
    }
    hill(55, 50, 18, '#5a7a5a');
    return { day, night: new Surface(WIDTH, FOOT) };
  });
}

/** A city's skyline, 110 × 70, standing on its lowest row. */
export const citySil = (id: string, season = 'summer'): Surface => skyline(id, season).day;

/** How far the city has come into sight (0..1); nothing when the ride leads to none, or isn't so far yet. */
function risen({ ride }: View, start: number): number {
  if (!ride || !Object.hasOwn(CITIES, ride.to) || !(ride.progress > start)) return 0;
  return smooth((ride.progress - start) / (1 - start));
}

/** It lies far beyond the hills: with less air before it it would float over the trees. */
const HAZE = 0.42;

const lit = new Surface(WIDTH, FOOT);

/** The skyline from column `x0` on, in the light and the haze that the land behind it has. */
function litAt({ ride, season }: View, x0: number): Surface {
  const { day, night } = skyline(ride!.to, season);
  const { times, plus } = lightThrough(HAZE);
  const lamps = round(230 * clamp((env.dark - 0.25) / 0.4, 0, 1));
  for (let i = 0; i < day.px.length; i++) {
    const column = times.length > 1 ? max(0, min(W - 1, x0 + (i % WIDTH))) : 0;
    lit.px[i] = litPixel(day.px[i] | 0, times[column], plus[column]);
    if (lamps && night.px[i]) lit.px[i] = overFaded(night.px[i], lit.px[i], lamps);
  }
  lit.touch();
  return lit;
}

/** It slides in from the window's edge. Where the land goes on beyond the scene's, that would cut it in two: there it stands, and grows clear. */
export function approachCity(x: Ctx, view: View): void {
  const e = risen(view, 0.85);
  if (!e) return;
  const stands = widerThanScene();
  const left = stands ? W - 4 - WIDTH : round(W - 4 - 100 * e);
  x.globalAlpha = stands ? e : 1;
  x.drawImage(litAt(view, left), left, 152 - FOOT);
  x.globalAlpha = 1;
}

/** Rows that stay free above a skyline. */
const SKY = 3;
/** Of Tokyo the towers fill the picture, and the mast leaves it. */
const crownOf = (id: string, picture: Surface): number => (id === 'tokyo' ? 24 : picture.fromY);

/** Rows that the trip's skyline would lack above it, standing on `foot`. */
function tooHigh({ ride, season }: View, foot: number): number {
  return max(0, FOOT - crownOf(ride!.to, citySil(ride!.to, season)) + shownPart().top + SKY - foot);
}

/** Whether the strip has sky enough for the skyline on the horizon, whose row is `foot`. */
export const fitsBehindHills = (view: View, foot: number): boolean => !risen(view, 0.8) || !tooHigh(view, foot);

/**
 * The strip's skyline also rises and grows clear; `foot` is the row it ends on. Where the sky is too low for it, it stands deeper, behind
 * the land: a castle is known by its roofs.
 */
export function wApproach(x: Ctx, view: View, foot: number): void {
  const e = risen(view, 0.8);
  if (!e) return;
  const left = round(W - 10 - (110 + 0.25 * W) * e);
  x.globalAlpha = 0.25 + 0.75 * e;
  x.drawImage(litAt(view, left), left, foot + tooHigh(view, foot) + round(16 * (1 - e)) - FOOT);
  x.globalAlpha = 1;
}
