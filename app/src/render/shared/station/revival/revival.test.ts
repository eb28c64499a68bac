/*
 * Checks how a station's stage shows in its pictures, from the number read off a view to single
 * buildings, the name board and the moving details. The building tests compare object identity
 * where the art kit's picture must come through untouched, and raw pixels where a stage must
 * change it. The station tests paint the whole wide scene through `draw` and then read what it
 * left in `REV21` and `WSTB`. That state is shared by the module, as are the surfaces, so each
 * test draws afresh before it looks, and the wide mode is left again after each one.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { pixelOf } from '../../../../art/blend';
import { BLD_IDS, bld, bld15 } from '../../../../art/station/buildings';
import { VINE } from '../../../../art/station/palettes';
import type { View } from '../../../../core/records/view';
import { ensureEnv } from '../../../light/env';
import { wStation } from '../../../strip/station/scene';
import { buf, enterWide, leaveWide, Wx, wc } from '../../../surface';
import { quietView } from '../../../testing';
import { REV21, WSTB, WVIS } from '../../../traces';
import { WIDE } from '../../metrics';
import { stationLayout } from '../layout';
import { rev21Bld } from './buildings';
import { type LiveDetails, rev21Dyn } from './live';
import { rev21Sign } from './name-board';
import { rev21Seed, rev21Sg } from './stages';
import { rev21Tall } from './tall';

/**
 * A `stage` of null leaves out the record altogether, which is not the same as stage 0. Every
 * building is finished except those named in `ruins`.
 */
const viewAt = (stage: number | null, ruins: readonly string[] = []) =>
  quietView({
    season: 'summer',
    hour: 12,
    scene: 'station',
    weather: 'clear',
    robotFound: true,
    station: {
      buildings: BLD_IDS.map((id) => ({ id, state: ruins.includes(id) ? 'ruin' : 'done', p: 1 })),
      props: [],
      residents: [],
      cosy: [],
      rev: stage === null ? undefined : { stage, from: stage, k: 1 },
    },
  });

/**
 * The sizes and the light have to be set before the scene is drawn. The details are read last,
 * because `live.ts` puts a new set into `REV21.wide` only once the strip's key has changed.
 */
function draw(view: View): LiveDetails {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  ensureEnv(view);
  enterWide(stationLayout(view).ww, 100);
  WVIS.full = true;
  wStation(view, 4, 0.016, false);
  return REV21.wide as LiveDetails;
}
afterEach(() => {
  WVIS.full = false;
  leaveWide();
});

it('the stage is off without a record, and never beyond its ends', () => {
  // No record gives −1; −3 is raised to 0, 2.9 loses its fraction and 12 is cut to 7.
  expect([null, -3, 2.9, 12].map((stage) => rev21Sg(viewAt(stage)))).toEqual([-1, 0, 2, 7]);
  // Each character code is weighted by its place: 97 · 1 + 98 · 2 + 99 · 3 = 590. Ids with the
  // same letters in another order thus tend to differ.
  expect(rev21Seed('abc')).toBe(590);
});

describe('a building at a stage', () => {
  const own = (id: string, state: 'ruin' | 'build' | 'done', tall = false) =>
    tall ? bld(id, state, 'summer', 1) : bld15(id, state, 'summer', 1);

  it.each([
    ['house1', 'ruin', -1, false],
    ['house1', 'ruin', 0, false],
    ['house1', 'build', 2, false],
    ['house1', 'done', 3, false],
    ['house1', 'done', 5, true],
    ['workshop', 'done', 5, false],
    ['bridge', 'ruin', 5, false],
  ] as const)("%s %s at stage %i is the art kit's own (tall: %s)", (id, state, stage, tall) => {
    // `toBe` asks for the very same object, so a copy with equal pixels would fail.
    expect(rev21Bld(id, state, 'summer', 1, undefined, stage, tall)).toBe(own(id, state, tall));
  });

  it('looks different at every stage that changes it, and a ruin has only its lanterns', () => {
    const ruins = [1, 2, 3, 5, 7].map((stage) => rev21Bld('ticket_office', 'ruin', 'summer', 0, undefined, stage)!);
    // Pictures become strings of their pixels, and the set drops equal ones; its size falls short
    // as soon as two stages look alike.
    expect(new Set(ruins.map(({ c }) => c.px.join())).size).toBe(ruins.length);
    for (const { lights, wins, smoke } of ruins) {
      expect(lights.length).toBeGreaterThan(0);
      expect(lights.every(([, , , , kind]) => kind === 'lantern')).toBe(true);
      expect([wins, smoke]).toEqual([[], null]);
    }
    const homes = [0, 1, 2, 3, 4, 5].map((stage) => rev21Bld('ticket_office', 'done', 'summer', 1, undefined, stage)!);
    expect(new Set(homes.map(({ c }) => c.px.join())).size).toBe(homes.length);
    expect(homes.every(({ wins }) => wins.length > 0)).toBe(true);
  });

  it('is overgrown less and less while it is a ruin, and at last not at all', () => {
    const greens = VINE.map(pixelOf);
    const green = [1, 2, 3, 5, 7].map((stage) => {
      const { px } = rev21Bld('house2', 'ruin', 'summer', 0, undefined, stage)!.c;
      return px.filter((p) => greens.includes(p)).length;
    });
    // The set makes the decrease strict: counts of 9, 5, 5, 0 would shrink to 9, 5, 0 and no
    // longer match.
    expect(green).toEqual([...new Set(green)].sort((p, q) => q - p));
    expect(green.at(-1)).toBe(0);
  });

  it.each([
    [2, 'broken', '#1c1820'],
    [3, 'boarded up', '#7a5c3c'],
    [5, 'shut', '#5c4a3a'],
  ] as const)('has at stage %i windows that are %s while it is a ruin', (stage, _, colour) => {
    const { c } = rev21Bld('house2', 'ruin', 'summer', 0, undefined, stage)!;
    // A ruin lists no windows of its own, so the places to look at come from the finished house,
    // which must therefore have the same layout.
    for (const [x, y, w, h] of own('house2', 'done')!.wins) {
      // Walks the window row by row: in one 4 wide, `i` = 5 is the second pixel of the second row.
      // One pixel of the colour is enough to pass.
      const pane = Array.from({ length: w * h }, (_, i) => c.px[(y + Math.floor(i / w)) * c.width + x + (i % w)]);
      expect(pane).toContain(pixelOf(colour));
    }
  });
});

it('the name board stays as it is once it is painted', () => {
  expect(rev21Sign(7, 'summer')).toBe(rev21Sign(4, 'summer'));
  expect(rev21Sign(2, 'summer').px).not.toEqual(rev21Sign(3, 'summer').px);
});

describe('the station of a late stage', () => {
  it('has a cat in the window, a stove that smokes and bunting between its lamps', () => {
    const { cat, lines } = draw(viewAt(7));
    expect(cat).not.toBeNull();
    // In the wide strip the stove's smoke is an entry that `chimney` pushes to `WSTB.smoke`;
    // `LiveDetails.smoke` is set only for the tall picture.
    expect(WSTB.smoke.some(([, , from]) => from === 'house')).toBe(true);
    expect(lines.length).toBeGreaterThan(0);
    for (const [x0, , x1] of lines) expect(x1 - x0).toBeLessThanOrEqual(60);
  });

  it('has none of them where nothing stands that could carry them', () => {
    // Without finished lamps there is no bunting, and the cat looks for a sill in just these two
    // buildings.
    const { cat, lines } = draw(viewAt(7, ['lamp_row', 'ticket_office', 'waiting_room']));
    expect([cat, lines]).toEqual([null, []]);
  });

  it('keeps the details of each layout apart', () => {
    const { lines } = draw(viewAt(7));
    const tall = buf.getContext();
    // Painting the tall picture with its station house in ruins must replace the tall set alone
    // and leave the wide one as `draw` left it.
    rev21Tall(tall, 7, 'summer', viewAt(7, ['ticket_office']).station);
    REV21.tsg = 7;
    expect((REV21.tall as LiveDetails).cat).toBeNull();
    // Wiped first, so that a pixel found below can only come from this live pass.
    wc.px.fill(0);
    rev21Dyn(Wx, viewAt(7), 1, true);
    // The sag is zero at either end, so the cord's first pixel lies exactly on the line's starting
    // point.
    const [x0, y0] = lines[0];
    expect(wc.px[y0 * wc.width + x0]).not.toBe(0);
  });
});
