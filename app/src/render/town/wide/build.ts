// Paints a whole street into its kit, district by district, in slices: during the ride there, a few milliseconds a frame. A painter
// that fails loses its own piece only; the street is complete without it and isn't begun again.
import { type SeasonId, season as seasonPalette } from '../../../art/sky';
import { keep, putBack, reportOnce } from '../../paint';
import { w21Unique } from '../details/own-place';
import { w21Done, w21Far, w21Init } from '../details/small-kit';
import { p20District } from '../details/street-photo';
import { p20Baked } from '../details/wires';
import { fgRow } from '../foreground';
import { shadeNear } from '../foreground/shade';
import { calmFront } from '../street/calm-front';
import { DB, LMB } from '../street/districts';
import { floodlight, lightWalls } from '../street/floodlight';
import { transition } from '../street/joints';
import { settleBehind, wtNew2 } from '../street/kit';
import { interlock, townStreet } from '../street/paving';
import { wtPlatform } from '../street/platform';
import { strSeed, townGeo, tRng } from '../street/rows';
import { snowLies } from '../street/snow';
import type { DistrictSpan, LayoutDistrict, Painting, StreetKit, StreetStyle } from '../street/types';
import { townFar } from './far';
import { JOINT, styleOf, townLayout } from './layout';

/** All that decides a street's pixels. */
export interface StreetWish {
  id: string;
  season: SeasonId;
  /** Width of the street with the platform, and of the platform. */
  ww: number;
  pl: number;
  /** Rows of street under the houses. */
  D: number;
  /** Rows that belong to a strip of this height; absent: as many. */
  room?: number;
  /** The first row in which the sights are seen. */
  vis: number;
  /** Without the landscape of its region behind it. */
  bare?: boolean;
  /** With one near edge from end to end, and no platform. */
  even?: boolean;
  /** It goes on beside a scene. Its landmark, which that shows, will be cut out: no joint leads there. */
  cut?: boolean;
}

export const streetKey = ({ id, season, ww, pl, D, room, vis }: StreetWish): string =>
  `${id}|${season}|${ww}|${pl}|${D}|${room}|${vis}`;

const spanOf = (kit: StreetKit, d: LayoutDistrict, i: number, st: StreetStyle): DistrictSpan => ({
  x0: d.x0 + (i > 0 ? JOINT : 0),
  x1: d.x1 - (i < kit.dis.length - 1 ? JOINT : 0),
  cx: Math.round((d.x0 + d.x1) / 2),
  st,
  s: kit.season,
  Sn: kit.Sn,
  lm: d.lm,
});

const contexts = (kit: StreetKit) => [kit.bx, kit.fx, kit.emx, kit.gx, kit.gem, kit.behind.emx];

/** Runs one piece of the painting, at once or in the slices that it answers; when it fails, the rest goes on with clean contexts. */
function* piece(kit: StreetKit, name: string, paint: () => unknown): Painting {
  // A house that fails leaves its own layer of windows current.
  const { emx } = kit;
  const all = contexts(kit);
  const before = all.map(keep);
  try {
    const slices = paint() as Painting | undefined;
    if (slices) yield* slices;
  } catch (error) {
    reportOnce(`${name} of ${kit.id}`, error);
  } finally {
    all.forEach((ctx, i) => {
      putBack(ctx, before[i]);
    });
    kit.emx = emx;
  }
  yield;
}

function* district(kit: StreetKit, d: LayoutDistrict, i: number, st: StreetStyle): Painting {
  const { G } = kit;
  kit.curK = d.k;
  const span = spanOf(kit, d, i, st);
  const landmark = d.lm ? LMB[kit.id] : undefined;
  const build = landmark ?? DB[d.k] ?? DB.shops;
  yield* piece(kit, `district ${d.k}`, () => build(kit, span, G));
  if (landmark) kit.lx = span.cx;
  yield* piece(kit, `calm front of ${d.k}`, () => calmFront(kit, d, st));
  yield* piece(kit, `street before ${d.k}`, () => townStreet(kit, d.x0, d.x1, st, d.type, G));
  yield* piece(kit, `things before ${d.k}`, () => fgRow(kit, d.x0, d.x1, st, d.type, G));
  yield* piece(kit, `details of ${d.k}`, () => p20District(kit, d, st, G));
  yield* piece(kit, `the thing of ${d.k}`, () => w21Unique(kit, d));
}

function newKit({ id, season, ww, pl, D, room, vis, even, bare, cut }: StreetWish): StreetKit {
  const kit = wtNew2(ww, 200 + D);
  const x0 = pl + 6;
  return Object.assign(kit, {
    r: tRng(strSeed(id) + 17),
    Sn: seasonPalette(season),
    season,
    id,
    G: townGeo(D, room),
    pl,
    x0,
    lx: Math.round(x0 + 0.6 * (ww - x0)),
    vis,
    even,
    bare,
    cut,
    dis: townLayout(id, x0, ww),
  });
}

export function* paintStreet(wish: StreetWish): Generator<void, StreetKit> {
  const kit = newKit(wish);
  const { id, season, dis, G } = kit;
  const st = styleOf(id);
  w21Init(kit, id);
  if (!wish.bare) yield* piece(kit, 'far country', () => townFar(kit, id, st, season, wish.ww));
  yield* piece(kit, 'far ground', () => w21Far(kit));
  for (let i = 0; i < dis.length; i++) yield* district(kit, dis[i], i, st);
  kit.curK = '';
  for (const { x1 } of dis.slice(0, -1)) yield* piece(kit, 'ground between districts', () => interlock(kit, x1));
  for (const [i, { tr, x1, lm }] of dis.entries()) {
    if (!tr || (kit.cut && (lm || dis[i + 1].lm))) continue;
    yield* piece(kit, `joint ${tr}`, () => transition(kit, x1, tr, st, G));
  }
  yield* piece(kit, 'wires', () => p20Baked(kit));
  if (!kit.even) yield* piece(kit, 'platform', () => wtPlatform(kit, kit.pl, season, id));
  yield* piece(kit, 'fine details', () => w21Done(kit));
  if (kit.Sn.snow) yield* piece(kit, 'snow', () => snowLies(kit));
  if (!kit.even) yield* piece(kit, 'shade on what is near', () => shadeNear(kit.fg));
  settleBehind(kit);
  floodlight(kit);
  lightWalls(kit);
  return kit;
}
