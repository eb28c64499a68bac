import { afterEach, beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../../art/surface';
import type { BoardViewRow } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { buf, enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { clearHits, HITS, hitCount, WIDE } from '../../metrics';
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

const show = (h: number, board: object | null) => {
  Object.assign(WIDE, { iw: 640, ih: h });
  const view = quietView({ board, season: 'summer' });
  stationLayout(view);
  enterWide(640, h);
  wBoard(new Surface(640, h).getContext(), view, wLay());
};

it.each([
  [70, 2],
  [71, 3],
  [93, 4],
  [118, 5],
])('a strip %i rows high has room for %i plates', (h, plates) => {
  show(h, { visible: true, rows: Array(6).fill(row('arr')) });
  expect(BRD.c.height).toBe(27 + 9 * plates);
  expect(HITS[hitCount - 1]).toMatchObject({ kind: 'board', id: 'board', h: BRD.c.height });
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
