import { afterEach, beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../../art/surface';
import type { BoardViewRow, StationView } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { shared } from '../../../page/shared';
import { buf, enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { clearHits, HITS, hitCount, WIDE } from '../../metrics';
import { cosyDraw } from '../decorations';
import { stationLayout, wLay } from '../layout';
import { behindBoard, wBoard, wBoardGlow } from './board';
import './board';
import { boardLabel } from './labels';
import { BRD, boardArt } from './picture';

const row = (kind: string, to = 'dovurodi', more: object = {}) =>
  ({ time: '9:30', kind, to, note: 'pax', done: false, changed: false, ...more }) as BoardViewRow;

beforeEach(clearHits);
afterEach(leaveWide);

it.each([
  ['a trip', row('dep', 'tokyo'), '東京'],
  ['the way home', row('arr'), '到着'],
  ['weather', row('wx', 'snow'), '雪'],
  ['weather without a word', row('wx', 'clear'), ''],
  ['the great day', row('d100'), '百日祭'],
  ['an unknown place', row('dep', 'nowhere'), ''],
])('says %s', (_what, line, word) => {
  expect(boardLabel(line)).toBe(word);
});

it('is painted anew when a row is over or has been changed, and only then', () => {
  const rows = [row('arr'), row('local')];
  const first = boardArt(rows, 2, 'autumn').c;
  expect(boardArt([{ ...rows[0] }, rows[1]], 2, 'autumn').c).toBe(first);
  const changed = boardArt([{ ...rows[0], changed: true }, rows[1]], 2, 'autumn').c;
  expect(changed).not.toBe(first);
  expect(boardArt([{ ...rows[0], done: true }, rows[1]], 2, 'autumn').c).not.toBe(changed);
});

it('shows the earliest rows where there is no room for all', () => {
  const rows = [row('dep', 'tokyo', { done: true }), row('local'), row('dep', 'nara')];
  const picture = (lines: BoardViewRow[], n: number) => boardArt(lines, n, 'autumn').c.px.join();
  expect(picture(rows, 2)).toBe(picture(rows.slice(0, 2), 2));
});

const show = (h: number, board: object | null, zoom = 1) => {
  Object.assign(WIDE, { iw: 640, ih: h, bh: h * WIDE.k0 });
  const view = quietView({ board, season: 'summer', cam: { zoom } });
  stationLayout(view);
  enterWide(640, h);
  wBoard(new Surface(640, h).getContext(), view, wLay());
};

it.each([
  [60, 1, 2],
  [100, 1, 5],
  [100, 1.5, 2],
  [100, 2, 1],
  [150, 1.5, 4],
])('in a strip %i rows high at zoom %f its roof is seen over %i plates', (h, zoom, plates) => {
  show(h, { visible: true, rows: Array(6).fill(row('arr')) }, zoom);
  expect(BRD.c.height).toBe(27 + 9 * plates);
  expect(HITS[hitCount - 1]).toMatchObject({ kind: 'board', id: 'board', h: BRD.c.height });
});

it('makes room for the line of what the radio plays', () => {
  shared.wideCards = [[4, 32, 330, 29]];
  show(100, { visible: true, rows: Array(6).fill(row('arr')) });
  shared.wideCards = [];
  expect(BRD.y + 7).toBeGreaterThan(20);
});

it('its lamp goes out with it', () => {
  const before = env.dark;
  env.dark = 0.7;
  const glows = () => {
    buf.px.fill(0);
    wBoardGlow();
    return buf.px.some(Boolean);
  };
  show(100, { visible: true, rows: [row('arr')] });
  expect(glows()).toBe(true);
  show(100, { visible: false, rows: [row('arr')] });
  expect([glows(), hitCount]).toEqual([false, 1]);
  env.dark = before;
});

it('hides the lamps behind it while it stands there', () => {
  show(100, { visible: true, rows: [row('arr')] });
  const [x, y] = [BRD.x + 20, BRD.y + 12];
  expect([behindBoard(x, y), behindBoard(x - 40, y), behindBoard(x, y - 40)]).toEqual([true, false, false]);
  show(100, { visible: false, rows: [row('arr')] });
  expect(behindBoard(x, y)).toBe(false);
});

it('isn’t covered by the carp streamers of spring', () => {
  show(100, { visible: true, rows: Array(6).fill(row('arr')) });
  const picture = new Surface(640, 100);
  const station = { cosy: ['koinobori'] } as unknown as StationView;
  cosyDraw(picture.getContext(), quietView({ station }), 0, wLay(), false);
  const columns = Array.from(picture.px.keys(), (i) => (picture.px[i] ? i % 640 : 0)).filter(Boolean);
  expect(columns.length).toBeGreaterThan(100);
  expect(Math.max(...columns)).toBeLessThan(BRD.x);
});
