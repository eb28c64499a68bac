/*
 * Paints whole frames of the station strip and checks what they leave behind for the great
 * buildings: their places, lit windows, tap areas and fish. The helper `show` sets the strip's
 * width, lays out the station and paints it once, which fills the shared SLAY, WST, WSTB and WSL
 * that the tests then read. A frame 640 wide is painted before each test, and a test that needs
 * another width or state calls `show` again before it looks.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { BLD_IDS } from '../../../../art/station/buildings';
import { Surface } from '../../../../art/surface';
import type { StationView } from '../../../../core/records/view';
import { ensureEnv } from '../../../light/env';
import { wStation } from '../../../strip/station/scene';
import { enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { WST, WSTB } from '../../../traces';
import { clearHits, WIDE } from '../../metrics';
import { SLAY, stationLayout } from '../layout';
import { WSL } from '../still-layers';
import { v7Koi } from './fish';
import { spArtState } from './pictures';
import { spLayout } from './places';

const IDS = ['koi_pond', 'sakura_row', 'festival_stage', 'observatory', 'pagoda', 'guest_inn'];
/**
 * Only the great buildings take the given state and progress; the ordinary ones are always done.
 * The order of IDS carries through spLayout, so expected lists follow it.
 */
const station = (state = 'done', p = 1) =>
  ({
    buildings: [
      ...BLD_IDS.map((id) => ({ id, state: 'done', p: 1 })),
      ...IDS.map((id) => ({ id, state, p, special: true })),
    ],
    props: [],
    residents: [],
    cosy: [],
  }) as unknown as StationView;

/** Shows the station in a strip of this width, and answers what of the great buildings was noted. */
function show(width: number, of = station()) {
  Object.assign(WIDE, { iw: width, ih: 100 });
  const view = quietView({ season: 'summer', station: of });
  ensureEnv(view);
  enterWide(stationLayout(view).ww, 100);
  clearHits();
  wStation(view, 4, 0.016, false);
  leaveWide();
}

beforeEach(() => show(640));
afterEach(leaveWide);

// Progress is rounded to a step from 0 to 4: 0.1 gives step 0 and 20% of 62 rows, 12; 0.5 gives
// step 2 and 60%, 37; 1 gives all 62.
it.each([
  [0.1, 12],
  [0.5, 37],
  [1, 62],
])('at %f of the work the pagoda has grown by %i rows inside its scaffold', (p, rows) => {
  const { c, wins, lights } = spArtState('pagoda', 'summer', 'build', p);
  const built = spArtState('pagoda', 'summer', 'done', 1).c;
  // A row counts as grown if at least one painted pixel of the finished picture is still seen
  // there, since the scaffold covers others.
  const grown = Array.from({ length: 62 }, (_, y) => y).filter((y) =>
    built.px.subarray(30 * y, 30 * y + 30).some((px, x) => px !== 0 && px === c.px[30 * y + x]),
  );
  expect(62 - grown[0]).toBeGreaterThan(rows - 5);
  expect(62 - grown[0]).toBeLessThanOrEqual(rows);
  expect([...wins, ...lights]).toEqual([]);
});

it.each([640, 1200])('in a strip of %i columns no great building hides behind another or behind a house', (width) => {
  show(width);
  const houses = SLAY.items.filter(({ row, lv }) => row === 'back' && lv === 0);
  // Houses give their left column but great buildings their middle one, so both are turned into
  // spans. Once sorted by left edge, comparing neighbours is enough.
  const row = [
    ...houses.map(({ x, w }) => [x, x + w]),
    ...spLayout(station()).flatMap(({ row, x, w }) => (row === 'hill' ? [[x - (w >> 1), x + (w >> 1)]] : [])),
  ].sort((a, b) => a[0] - b[0]);
  for (let i = 1; i < row.length; i++) expect(row[i][0]).toBeGreaterThan(row[i - 1][1]);
  expect(row.at(-1)![1]).toBeLessThan(SLAY.ww);
});

it('a wide strip has free ground past the stream for pond, stage and inn', () => {
  show(1220);
  const free = SLAY.stream + 34;
  const past = spLayout(station()).filter(({ row }) => row === 'front');
  // `x` is the middle, so half of each width is added: the pond, 46 wide, starts at `free`, and
  // the stage at 54, eight columns past the pond's end.
  expect(past.map(({ id, x }) => [id, x])).toEqual([
    ['koi_pond', free + 23],
    ['festival_stage', free + 54 + 16],
    ['guest_inn', free + 94 + 26],
  ]);
});

it('only a finished building shines, but a site can be tapped too', () => {
  const noted = () => WST.hh.filter(([, id]) => id === 'guest_inn').length;
  show(1220);
  const lit = WSTB.wins.length;
  expect([noted(), WSTB.koi?.behind]).toEqual([1, false]);
  show(1221, station('build', 0.5));
  // spPut sets `koi` only for a finished pond, so null also shows that the note from the earlier
  // frame is gone.
  expect([noted(), WSTB.koi]).toEqual([1, null]);
  expect(WSTB.wins.length).toBeLessThan(lit);
});

it('fish swim where water is seen and nowhere else', () => {
  const fish = (behind: boolean) => {
    const sheet = new Surface(SLAY.ww, 100);
    for (let t = 0; t < 60; t++) v7Koi(sheet.getContext(), t, behind);
    return Array.from(sheet.px.keys()).filter((i) => sheet.px[i]);
  };
  show(1000);
  expect(fish(true)).toEqual([]);
  const seen = fish(false);
  expect(seen.length).toBeGreaterThan(60);
  // One opaque black pixel, not a water colour, covers a spot where a fish was seen. Running the
  // same times again must now leave that spot empty.
  WSL.props!.c.px.fill(0xff000000, seen[0], seen[0] + 1);
  expect(fish(false)).not.toContain(seen[0]);
});
