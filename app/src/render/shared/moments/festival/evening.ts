// A festival evening on the platform: lanterns from end to end, two stalls, a stage where none has been built, and the guests.
import { get } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { FestivalView, Passenger, View } from '../../../../core/records/view';
import { seenAtEdge } from '../../../page/box';
import { frame } from '../../../traces';
import type { Anchored } from '../../../types';
import { type Coming, coming } from '../../coming';
import { stepsTo } from '../../figures/aside';
import { shownColumn } from '../../figures/columns';
import { crossing, feetRow, type Side, sideOf } from '../../figures/footing';
import { drawPassenger } from '../../figures/people';
import { PERSON, stepAside } from '../../figures/room';
import { seenAtEnds } from '../../figures/rows';
import { hitAdd, mapX, yZ } from '../../metrics';
import { blit, standsAmong } from '../../station/site-things';
import { spArt } from '../../station/specials/pictures';
import { d100On } from '../day-hundred/today';
import { lanternAt, V7S } from './lanterns';
import { round, someRow, V7M } from './places';
import { type Line, v7String } from './strings';

const WOOD = '#8a5e3e';

const stall: { it: Anchored | null } = { it: null };

/** A food stall under a striped awning. */
export function yataiArt(): Anchored {
  const c = get('festival stall', 20, 18, (x) => {
    for (const X of [1, 18]) R(x, X, 4, 1, 14, WOOD);
    for (let i = 0; i < 10; i++) R(x, 2 * i, 2, 2, 4, i % 2 ? '#f6f2ea' : '#d83a30');
    R(x, 0, 1, 20, 1, '#7a2420');
    R(x, 2, 11, 16, 7, '#a4744a');
    R(x, 2, 11, 16, 1, '#d0a070');
    R(x, 4, 13, 12, 3, '#f4e8cc');
    for (const X of [6, 9, 12]) R(x, X, 14, 2, 1, '#a02a24');
    R(x, 5, 8, 3, 3, '#e8a848');
    P(x, 5, 8, '#ffe0a0');
    R(x, 12, 8, 3, 3, '#c85a3a');
    P(x, 12, 8, '#f0a080');
  });
  stall.it ??= { c, ax: 10 };
  return stall.it;
}

function steam(x: Ctx, X: number, t: number): void {
  const { globalAlpha } = x;
  for (let i = 0; i < 2; i++) {
    const rise = (0.6 * t + 0.5 * i) % 1;
    x.globalAlpha = 0.5 * (1 - rise) * globalAlpha;
    R(x, X - 3 + 4 * i, V7M.back - 18 - round(8 * rise), 2, 2, '#ffffff');
  }
  x.globalAlpha = globalAlpha;
}

/** The stage that is put up for this evening only. */
function borrowedStage(x: Ctx, season: string): void {
  const picture = spArt('festival_stage', season);
  const [X, ground] = [round(mapX(92)), V7M.back - 1];
  blit(x, picture, X, ground);
  const top = ground - picture.c.height + 1;
  for (const [lx, ly] of picture.lights) V7S.glow.push(X - picture.ax + lx, top + ly);
}

type Guests = FestivalView['guests'];

/** One record for each place in the list of guests. */
const MGQ: Partial<Passenger>[] = [];

function guestAt(i: number, guest: Guests[number], t: number): Partial<Passenger> {
  MGQ[i] ??= {};
  const who = MGQ[i];
  who.id = guest.id;
  who.look = guest.look;
  who.dir = guest.dir;
  who.anim = guest.anim || 'idle';
  const key = `guest ${guest.id}`;
  who.x = V7M.wide ? stepAside(key, round(mapX(guest.x)), t, PERSON) : round(shownColumn(guest));
  who.y = someRow(4.1 * i + 2, 2, 3);
  who.z = V7M.wide ? yZ(who.y) : 0;
  const way = stepsTo(key);
  if (way) Object.assign(who, { anim: 'walk', dir: way });
  if (V7M.wide) return who;
  who.y = feetRow(guest, who.y);
  if (crossing(guest)) who.anim = 'walk';
  return who;
}

/** In the strip all of them, in the full window those on this side. */
function guests(x: Ctx, list: Guests, t: number, side: Side): void {
  const { scene } = frame;
  // The bench of the tall station is not for them.
  frame.scene = 'wide';
  try {
    for (let i = 0; i < list.length; i++) {
      const guest = list[i];
      if (!V7M.wide && sideOf(guest) !== side) continue;
      const seen = V7M.wide ? seenAtEnds(guest) : seenAtEdge(shownColumn(guest));
      if (!seen) continue;
      const who = guestAt(i, guest, t);
      if (V7M.wide) {
        standsAmong(who, seen);
        hitAdd('passenger', guest.id, who.x! - 9, who.y! - 29, 18, 30);
        continue;
      }
      x.globalAlpha = seen;
      drawPassenger(x, who, t);
      x.globalAlpha = 1;
    }
  } finally {
    frame.scene = scene;
  }
}

const LANTERNS: Line = { span: 70, sag: 5, step: 12, cord: '#3a2a30', sways: lanternAt };
const FEWEST = 8;
/** On a day of celebration the full window has lanterns and stalls, too; the strip dresses the whole platform. */
const GREAT_DAY: FestivalView = { t: 0, stage: false, lanterns: 16, guests: [] };

/** Seconds in which all is put up, and taken down. */
const PUTTING_UP = 2.5;
const up: Coming = { k: 0, t: Number.NaN };
/** How the last festival was dressed up. */
const last = { lanterns: 0, stage: false };

/** The festival evening. */
export function v7Matsuri(x: Ctx, view: View, t: number): void {
  const { station, season } = view;
  const festival = station?.matsuri ?? (!V7M.wide && (station?.fest || d100On(view)) ? GREAT_DAY : null);
  if (festival) {
    last.lanterns = festival.lanterns;
    last.stage = festival.stage;
  }
  const share = coming(up, !!festival, t, PUTTING_UP);
  V7S.share = share;
  if (share) {
    x.globalAlpha = share;
    dressUp(x, season, t);
    x.globalAlpha = 1;
  }
  if (festival) guests(x, festival.guests, t, 'behind');
}

function dressUp(x: Ctx, season: string, t: number): void {
  const { string, back } = V7M;
  const [from, to] = [mapX(-6), mapX(186)];
  const length = to - from;
  for (const X of [round(from) - 1, round(to)]) R(x, X, string - 2, 2, back - string + 3, WOOD);
  LANTERNS.span = Math.max(30, length / Math.max(2, round(length / 70)));
  LANTERNS.step = Math.max(5, Math.floor(length / Math.max(FEWEST, last.lanterns || 12)));
  v7String(x, from, to, string, LANTERNS, t);
  for (const place of [12, 168]) {
    const X = round(mapX(place));
    blit(x, yataiArt(), X, back);
    steam(x, X, t);
  }
  if (!last.stage) borrowedStage(x, season || 'autumn');
}

/** In the full window, once the train is drawn, or the wards are too. */
export function guestsBefore(x: Ctx, { station }: View, t: number, side: Side): void {
  if (station?.matsuri) guests(x, station.matsuri.guests, t, side);
}
