// The tram of a wide street: it waits before the station, leaves along the street, and comes back. It stands among the people, and its
// windows are lit at night wherever nobody is before them.
import { get, round } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { darker, lighter } from '../../scenery/shades';
import { yZ } from '../../shared/metrics';
import type { StreetKit, TramLine } from '../street/types';
import type { Figure } from './people';
import { townLit } from './town';

const CAR = 50;
const GANGWAY = 2;
export const TRAM_LENGTH = 2 * CAR + GANGWAY;
/** Rows of the current collector, and of all. */
const WIRE = 8;
const HIGH = WIRE + 30;
const STEEL = '#3a3a42';

const PANES = [10, 18, 26, 34];

/** One car with its cab at the right end; `x` may be mirrored. */
function car(x: Ctx, { col, cream }: TramLine): void {
  const top = WIRE;
  R(x, 2, top, CAR - 4, 3, '#8a8e96');
  R(x, 3, top, CAR - 6, 1, '#b4b8c0');
  R(x, 0, top + 3, CAR, 11, cream);
  R(x, 0, top + 14, CAR, 11, col);
  R(x, 0, top + 14, CAR, 1, lighter(col, 0.3));
  R(x, 0, top + 20, CAR, 1, cream);
  R(x, 1, top + 25, CAR - 2, 2, STEEL);
  for (const at of [8, 36]) {
    R(x, at, top + 26, 8, 3, '#2a2a30');
    R(x, at + 1, top + 29, 2, 1, '#1a1a20');
    R(x, at + 5, top + 29, 2, 1, '#1a1a20');
  }
  for (const at of PANES) R(x, at, top + 5, 6, 7, '#4a6a8a');
  for (const at of PANES) R(x, at, top + 5, 6, 1, '#7a9ab8');
  R(x, 2, top + 5, 6, 19, darker(col, 0.25));
  R(x, 3, top + 6, 4, 10, '#4a6a8a');
  R(x, CAR - 7, top + 5, 7, 8, '#2e4258');
  R(x, CAR - 1, top + 3, 1, 22, darker(col, 0.2));
  P(x, CAR - 2, top + 17, '#fff2c0');
}

function twoCars(x: Ctx, tram: TramLine): void {
  x.save();
  x.translate(CAR, 0);
  x.scale(-1, 1);
  car(x, tram);
  x.restore();
  R(x, CAR, WIRE + 5, GANGWAY, 20, STEEL);
  x.save();
  x.translate(CAR + GANGWAY, 0);
  car(x, tram);
  x.restore();
  line(x, CAR + 16, WIRE - 1, CAR + 21, 1, STEEL);
  line(x, CAR + 26, WIRE - 1, CAR + 21, 1, STEEL);
  R(x, CAR + 17, 0, 9, 1, STEEL);
}

const picture = (tram: TramLine): Surface =>
  get(`street tram|${tram.col}|${tram.cream}`, TRAM_LENGTH, HIGH, (x) => twoCars(x, tram));

const litWindows = (): Surface =>
  get('street tram windows', TRAM_LENGTH, 10, (x) => {
    for (const at of PANES) {
      R(x, at + CAR + GANGWAY, 0, 6, 7, '#ffe2a0');
      R(x, CAR - at - 6, 0, 6, 7, '#ffe2a0');
    }
    R(x, CAR + GANGWAY + 3, 1, 4, 9, '#ffd890');
    R(x, CAR - 7, 1, 4, 9, '#ffd890');
  });

/**
 * Shares of a round: it waits, leaves, is away, and comes back. At its stop it hides the station, and so it doesn't wait long, and has just
 * left when he arrives.
 */
const [WAITS, LEFT, RETURNS] = [0.06, 0.34, 0.72];
/** Its left edge at some second: it gathers speed as it leaves, and loses it as it comes. */
export function tramAt({ a, b, per }: TramLine, t: number): number {
  const u = (t % per) / per;
  if (u < WAITS) return a;
  if (u < LEFT) return a + (b - a) * ((u - WAITS) / (LEFT - WAITS)) ** 2;
  if (u < RETURNS) return b;
  return a + (b - a) * (1 - (u - RETURNS) / (1 - RETURNS)) ** 2;
}

const figure: Figure = { kind: 'tram', k: 0, x: 0, wy: 0, z: 0, v: 0, f: 0, dir: 1, al: 1 };
let running: TramLine | null = null;

export function pushTram(list: Figure[], { tram, front }: StreetKit, t: number, dy: number): void {
  running = tram;
  if (!tram) return;
  figure.wy = tram.y + dy;
  figure.x = round(tramAt(tram, t + LEFT * tram.per));
  if (figure.x >= front.width) return;
  figure.z = yZ(figure.wy);
  list.push(figure);
}

/** The row of its near rail, also while it is away; null in a street without a tram. */
export const nearRail = (): number | null => running && figure.wy;

const spot = newSpot();

export function drawTram(ctx: Ctx, { x, wy }: Figure): void {
  if (!running) return;
  ctx.globalAlpha = 0.25;
  R(ctx, x + 2, wy, TRAM_LENGTH - 4, 1, '#1a1428');
  ctx.globalAlpha = 1;
  const top = wy - HIGH + 1;
  ctx.drawImage(picture(running), x, top);
  if (townLit() > 0.1) noteSpot(spot, x, top + WIRE + 5, TRAM_LENGTH, 10);
}

/** Over the finished picture. */
export function tramLights(): void {
  if (spot.live) laySeen(spot, litWindows(), 0.9 * townLit(), false);
}
