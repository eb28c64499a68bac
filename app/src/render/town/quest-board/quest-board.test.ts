import { afterEach, beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { TownView } from '../../../core/records/view';
import { clearHits, depthSet, HITS, hitCount } from '../../shared/metrics';
import { enterWide, leaveWide } from '../../surface';
import { TQB } from '../../traces';
import type { LayoutDistrict, StreetKit } from '../street/types';
import type { TownFigure } from '../wide/people';
import { STLW, STLX, stallSpans } from '../wide/stalls';
import { TWN } from '../wide/town';
import { boardPlace, townBoard } from './board';
import { boardClear, boardSpot } from './place';

const district = (k: string, x0: number, x1: number, lm = false) => ({ k, x0, x1, lm }) as LayoutDistrict;
const kit = {
  x0: 100,
  dis: [district('station', 90, 260), district('machiya', 260, 400), district('shrine', 400, 600, true)],
} as unknown as StreetKit;

const kinds = ['delivery', 'find', 'repair', 'escort', 'photo', 'collect', 'festival'];
const quests = (taken: string[] = []) => kinds.map((kind) => ({ id: `q ${kind}`, kind, taken: taken.includes(kind) }));

beforeEach(() => {
  Object.assign(TWN, { ax0: 110, aw: 500 });
  STLX.length = STLW.length = 0;
  TQB.on = false;
  enterWide(640, 100);
  depthSet(97, 79);
});
afterEach(leaveWide);

const show = (board: object, robot: TownFigure | null = null) =>
  townBoard(new Surface(640, 100).getContext(), { board } as unknown as TownView, kit, 1, 0.03, 80, robot);

function draw(board: object): string[] {
  clearHits();
  show(board);
  return HITS.slice(0, hitCount).map(({ id }) => String(id));
}

it.each([
  [undefined, 198],
  ['shop', 340],
  ['shrine', 412],
])('beside %s it stands at %i', (at, x) => {
  expect(boardSpot(kit, at)).toBe(x);
});

it('makes room for stalls', () => {
  const beside = (...stalls: number[]) => {
    STLX.splice(0, 9, ...stalls);
    return boardClear(198.4, null, stallSpans());
  };
  expect(beside()).toBe(198);
  expect(beside(190, 240)).toBe(138);
  expect(beside(130, 240)).toBe(188);
});

it('leaves what makes the place in sight, and hides the least of it where all is taken', () => {
  const sights: [number, number][] = [[190, 230]];
  expect(boardClear(198, { sights, lm: [240, 0, 200, 0], calm: [] }, [])).toBe(141);
  expect(boardClear(198, { sights: [[110, 225]], lm: [250, 0, 370, 0], calm: [] }, [])).toBe(201);
});

it('rather stands before an open door than far from the station', () => {
  const between = {
    sights: [[230, 290]] as [number, number][],
    lm: [100, 0, 97, 0] as [number, number, number, number],
  };
  expect(boardClear(198, { ...between, calm: [] }, [])).toBe(291);
  expect(boardClear(198, { ...between, calm: [[230, 290, 260]] }, [])).toBe(198);
});

it('six slips can be tapped, a torn off one cannot, and the game is told where to take them', () => {
  expect(boardPlace()).toBeNull();
  expect(draw({ quests: quests(['find']) })).toEqual([
    'quest_board',
    ...kinds
      .slice(0, 6)
      .filter((k) => k !== 'find')
      .map((k) => `q ${k}`),
  ]);
  expect(boardPlace()).toEqual({ x: Math.round(((222 + 8 - 110) / 500) * 180), z: 0.9, wx: 222 });
});

it.each([
  [0.5, 'fix', undefined],
  [0.56, 'idle', 'postcard'],
  [0.9, 'happy', 'postcard'],
])('at %s of the taking he is seen to %s', (t, anim, holding) => {
  const robot = { kind: 'robot', x: 0, wy: 0 } as TownFigure;
  expect(show({ quests: quests(), take: { id: 'q find', t } }, robot)).toBe(227);
  expect(robot).toMatchObject({ z: 0.9, dir: -1, anim });
  expect((robot as { holding?: string }).holding).toBe(holding);
});

it('stays before the slip that he has taken until he leaves the board', () => {
  const place = (more: object, take?: object) =>
    show({ quests: quests(), take }, { kind: 'robot', x: 230, wy: 0, ...more } as TownFigure);
  expect(place({}, { id: 'q delivery', t: 0.1 })).toBe(214);
  expect(place({ anim: 'idle', target: { kind: 'board' } })).toBe(214);
  expect(place({ anim: 'walk', target: { kind: 'board' } })).toBeNull();
});
