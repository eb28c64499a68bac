// The still picture in front of the trains: the ground along the line, the platform, what stands on and beside it, the stream that
// runs out to the viewer, lamps, flower beds and the yard below.
import { hash } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import { bld15 } from '../../../art/station/buildings';
import { stoneLantern } from '../../../art/station/pieces';
import { jizo } from '../../../art/station/props';
import type { Ctx, Surface } from '../../../art/surface';
import type { GardenView } from '../../../core/records/view';
import { paint } from '../../paint';
import { p20Tanuki } from '../../scenery';
import { forgetHidden, type Ground, noteLights, put, stateOf } from '../../shared/station/ground';
import { bedAt, bedHas, SLAY, type SpecialItem } from '../../shared/station/layout';
import { changedSince, paintedBy } from '../../shared/station/near';
import { type Paved, pavedOf, platform } from '../../shared/station/platform';
import { rev21Wide } from '../../shared/station/revival/platform-details';
import { wGardenBed, wShrub } from '../../shared/station/small-props';
import { spPut } from '../../shared/station/specials/places';
import { WST, WSTB } from '../../traces';
import { quiet } from './quiet';
import { wYard15, yardGround } from './yard';
import { LANE, lane, rightYards, wYard } from './yard-ends';

/**
 * Paints the still layer before the trains from back to front, with paintProps as the entry that
 * calls the other painters in a fixed order. It is a generator and hands control back between
 * steps, so the layer is finished only once it has been run to its end. Positions come from SLAY
 * and the ground's layout. While drawing, the painters also push lights into WSTB and rectangles
 * into WST, so a skipped painter loses those entries too. Snapshots of the pixels taken along the
 * way tell quiet which ones the furniture covers.
 */
function groundStrip(x: Ctx, { ww, hh, lay, pal, snow }: Ground): void {
  const { plat, front } = lay;
  // Where there is no yard below, the ground reaches down to the strip's edge.
  const h = (hh - front > 8 ? front + 6 : hh) - plat;
  R(x, 0, plat, ww, h, snow ? '#c8d4e0' : pal.grassD);
  for (let X = 0; X < ww; X += 2) {
    // Tufts begin at plat + 2, clear of the two edge rows painted last.
    if (hash(3.1 * X) > 0.5) P(x, X, plat + 2 + Math.floor((h - 2) * hash(1.7 * X)), snow ? '#dfe7f0' : pal.grass);
  }
  R(x, 0, plat, ww, 2, '#6a625a');
}

function stream(x: Ctx, { hh, lay }: Ground): void {
  for (let y = lay.plat; y < hh; y++) {
    // Runs from 0 at the platform towards 1 at the bottom row. At 0 the water is 14 wide and
    // starts 7 left of SLAY.stream; halfway it is 25 wide and its middle has swung about 4 to the
    // right.
    const u = (y - lay.plat) / (hh - lay.plat);
    const w = Math.round(14 + 22 * u);
    const left = Math.round(SLAY.stream + 4 * Math.sin(3 * u) - w / 2);
    R(x, left, y, w, 1, y % 3 ? '#4a6a8a' : '#557696');
    P(x, left - 1, y, '#6a5e4e');
    P(x, left + w, y, '#6a5e4e');
    // Since 7 and 5 share no factor, this picks every fifth row. The width is at least 14, so w -
    // 8 stays positive and the glint keeps between the banks.
    if ((7 * y) % 5 === 0) R(x, left + 3 + Math.floor((w - 8) * hash(y)), y, 3, 1, '#9abad8');
  }
  for (let k = 0; k < 6; k++) {
    const y = hh - 3 - (k % 2);
    ell(x, SLAY.stream - 22 + 9 * k, y, 2, 1, '#8a867c');
    P(x, SLAY.stream - 23 + 9 * k, y - 1, '#aaa69c');
  }
}

/** At the bridge's far end a stone lantern burns all night, as in the garden on this side; the water mirrors both. */
function bridgeLanterns(x: Ctx, { lay: { front } }: Ground): void {
  const X = SLAY.stream + 32;
  stoneLantern(x, X, front - 1, 11);
  noteLights(x, { lights: [[X, front - 8, 5, '#ffc870', 'lantern']] }, 0, 0, 'bridge');
  // The kind 'water' makes lights.ts draw these as streaks, 14 rows deep from this row down,
  // instead of as glows.
  for (const side of [-7, 8]) WSTB.lights.push([SLAY.stream + side, front - 9, 14, '#ffa850', 'water']);
}

function lamps(x: Ctx, g: Ground): void {
  const { state, p } = stateOf(g, 'lamp_row');
  const ground = g.lay.plat + 3;
  SLAY.lamps.forEach((X, i) => {
    // Of the dead ones every third is bent.
    const bent = state === 'ruin' && i % 3 === 1;
    // During building the odd lamps already stand finished while the even ones show the progress
    // p.
    const sprite = bld15('lamp_row', state === 'build' && i % 2 ? 'done' : state, g.season, p, bent ? 1 : 0);
    if (!sprite) return;
    const { c, ax, lights } = sprite;
    x.drawImage(c, X - ax, ground - c.height + 1);
    // A bent lamp is drawn but leaves neither a light nor a rectangle; the return only moves on to
    // the next lamp.
    if (bent) return;
    if (lights.length) WSTB.lights.push([X + 5, ground - c.height + 1 + lights[0][1], 15, '#ffc060', 'lamp']);
    WST.hh.push(['building', 'lamp_row', X, g.lay.plat - 36, 10, 38]);
  });
}

function wateringCan(x: Ctx, X: number, G: number): void {
  R(x, X, G - 3, 5, 4, '#5a8aa8');
  R(x, X, G - 3, 5, 1, '#7aaac8');
  P(x, X + 5, G - 2, '#5a8aa8');
  P(x, X + 6, G - 3, '#5a8aa8');
  R(x, X + 1, G - 4, 3, 1, '#3e6a88');
}

function clayPot(x: Ctx, X: number, G: number, grows: boolean): void {
  R(x, X, G - 2, 4, 3, '#a8603a');
  R(x, X, G - 2, 4, 1, '#c07848');
  if (!grows) return;
  R(x, X + 1, G - 4, 1, 2, '#4e8a3a');
  P(x, X + 2, G - 4, '#5e9a42');
  P(x, X + 1, G - 5, '#f0d040');
}

function flowerBeds(x: Ctx, g: Ground): void {
  const { state, p } = stateOf(g, 'flower_beds');
  const sprite = bld15('flower_beds', state, g.season, p);
  if (!sprite) return;
  const { c, ax } = sprite;
  const ground = g.lay.front - 1;
  SLAY.beds.forEach((bed, i) => {
    const X = bedAt(i);
    x.save();
    x.translate(X - ax, ground - c.height + 1);
    // Odd beds are mirrored. The shift by the full width must come before the flip, or the picture
    // would land to the left of its place.
    if (i % 2) {
      x.translate(c.width, 0);
      x.scale(-1, 1);
    }
    x.drawImage(c, 0, 0);
    x.restore();
    const beside = bedHas(i);
    if (state === 'done' && beside === 'can') wateringCan(x, X + 29, ground);
    // The pot stands there in every state, but something grows in it only beside finished beds
    // without snow.
    if (beside === 'pot') clayPot(x, X - 4, ground, state === 'done' && !g.snow);
    WST.hh.push(['building', 'flower_beds', bed, g.lay.front - 11, 28, 11]);
  });
}

function* frontRow(x: Ctx, g: Ground): Generator<void> {
  for (const it of SLAY.items) {
    if (it.row !== 'front') continue;
    // The stream goes down just before the bridge, so that the bridge spans it; without a bridge
    // item there is no stream.
    if (it.id === 'bridge') stream(x, g);
    put(x, g, it);
    yield;
  }
}

function yardEnds(x: Ctx, g: Ground, under: number, specials: readonly SpecialItem[]): void {
  const { lay, ww, hh, season } = g;
  const bottom = under > 8 ? lay.front + 6 : hh;
  const top = lay.plat + 3;
  wYard(x, [2, SLAY.pc0 - 116, 1], top, bottom, season);
  if (ww - SLAY.stream <= 70) return;
  const yards = rightYards(specials, ww);
  for (const yard of yards) wYard(x, yard, top, bottom, season);
  // A lane lies to the left of each right-hand yard but the first, so three yards get two lanes.
  for (const [x0] of yards.slice(1)) lane(x, x0 - LANE, top, bottom, season);
}

/** The raked bed shows only what the player has raked. */
function garden(x: Ctx, g: Ground, raked: GardenView | undefined): void {
  const anchor = SLAY.anchors.garden;
  // A missing anchor, an unfinished garden or a record with neither lines nor stones draws
  // nothing.
  if (!anchor || stateOf(g, 'garden').state !== 'done' || !(raked?.lines?.length || raked?.stones?.length)) return;
  wGardenBed(x, anchor - 29, g.lay.front - 4, 50, 3, raked, g.season);
}

/** The revival's traces go onto this layer and onto the one behind the trains. */
function revival(x: Ctx, back: Ctx, g: Ground, { p0, pEnd, state }: Paved): void {
  if (g.stage < 0) return;
  const { lay, season, snow } = g;
  paint(rev21Wide, x, back, g.stage, {
    Ly: lay,
    p0,
    p1: pEnd,
    pS: state,
    season,
    snow,
    stOf: (id) => stateOf(g, id),
  });
}

export function* paintProps(
  x: Ctx,
  back: Ctx,
  g: Ground,
  specials: readonly SpecialItem[],
  raked: GardenView | undefined,
): Generator<void> {
  const { ww, hh, lay, season, station } = g;
  const under = hh - lay.front;
  groundStrip(x, g);
  const open = station.buildings.filter((b) => b.state !== 'done').length;
  // The share of buildings not yet done: 3 of 12 give 0.25. A station without buildings gets 0
  // instead of a division by zero.
  WSTB.ruinK = station.buildings.length ? open / station.buildings.length : 0;
  yield;
  if (under > 8) yardGround(x, ww, lay.front + 6, hh, season);
  yield;
  const paved = pavedOf(g);
  platform(x, g, paved);
  yield;
  const { px } = (x as Ctx & { canvas: Surface }).canvas;
  // This has to be a copy, because px goes on changing with the canvas. It holds the ground and
  // platform before anything stands on them.
  const bare = px.slice();
  yield* frontRow(x, g);
  const great = paintedBy(x, () => {
    for (const it of specials) if (it.row === 'front') paint(spPut, x, it, season, it.x, lay.front - 1);
  });
  // Taking the specials into the snapshot keeps them out of furniture, except where something
  // later paints over them.
  for (const i of great) bare[i] = px[i];
  lamps(x, g);
  WSTB.near = paintedBy(x, () => flowerBeds(x, g));
  yield;
  revival(x, back, g, paved);
  // Compared here, before the yards, statues and garden are drawn, so that those do not count as
  // furniture.
  const furniture = changedSince(bare, px);
  yield;
  yardEnds(x, g, under, specials);
  // The bridge lanterns note their lights after this call, so it does not deal with them.
  forgetHidden(x);
  bridgeLanterns(x, g);
  x.drawImage(jizo(), SLAY.pc0 - 110, lay.front - 13);
  x.drawImage(jizo(), SLAY.pc0 - 100, lay.front - 13);
  x.drawImage(p20Tanuki(), SLAY.pc0 - 134, lay.front - 27);
  garden(x, g, raked);
  quiet(px, furniture);
  if (under > 8) {
    yield;
    yield* wYard15(x, ww, lay.front + 6, hh, season, WSTB.ruinK);
    return;
  }
  // Only a strip with no yard below gets shrubs in its bottom corners; they come after quiet,
  // which therefore leaves them as drawn.
  for (let X = 0; X < 40; X += 3) wShrub(x, X, hh - 1, 6, season);
  for (let X = ww - 30; X < ww; X += 3) wShrub(x, X, hh - 1, 6, season);
}
