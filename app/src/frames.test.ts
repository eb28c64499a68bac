// Whole frames of both layouts in Node, painted from the view of a running game: what must hold for every picture, whatever it shows.
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { ActorState } from './actors/api';
import './actors/index';
import type { Surface } from './art/surface';
import { QM } from './core/qm';
import type { View } from './core/records/view';
import { Game } from './game/index';
import { playedGame } from './game/testing';
import './render/index';
import { shownPart } from './render/layers/onto-frame';
import { rain } from './render/light/damp';
import { HITS, hitCount, WIDE, wideMetrics } from './render/shared/metrics';
import { wSky } from './render/sky/wide';
import { frameWide } from './render/strip/frame';
import { buf, lastWide } from './render/surface';
import { frameTall } from './render/tall/frame';
import { frame, robotDraw } from './render/traces';
import { wxBegin, wxEnd } from './render/weather/state';
import './robot/index';

vi.mock('./render/sky/wide', { spy: true });
vi.mock('./render/light/damp', { spy: true });

const LAYOUTS = { tall: frameTall, wide: frameWide };
type Layout = keyof typeof LAYOUTS;

function draw(layout: Layout, view: View, dt = 0.1): void {
  frame.view = view;
  wxBegin(view, dt);
  LAYOUTS[layout](view, dt);
  wxEnd(view);
}

const debug = () => Game.debug;

/** A day at the half rebuilt station, looked at three hundred times: work, fields, a train with a passenger. */
function aDay(look: (view: View) => void): void {
  playedGame(3, 7);
  debug().stLevel(3);
  debug().speed(20);
  for (let i = 0; i < 300; i++) {
    // His trips would take up most of the day.
    if (i === 120) debug().fields();
    if (i === 180) debug().passenger();
    for (let k = 0; k < 20; k++) Game.update(0.1);
    look(Game.view() as View);
  }
}

beforeAll(() => wideMetrics(1280, 200));
// A busy machine must not take longer over the first picture of a place.
let clock = 0;
vi.spyOn(performance, 'now').mockImplementation(() => {
  clock += 0.01;
  return clock;
});
beforeEach(() => {
  vi.spyOn(console, 'error')
    .mockClear()
    .mockImplementation(() => undefined);
});

/** All of a view but what painters may note in it: where a train's doors are, riders' ways to them, the rows of figures. */
const lasting = (view: View) =>
  JSON.stringify(view, (key, v) => (['cab', 'dxs', 'rt', 'wy'].includes(key) ? undefined : v));

it.each(['tall', 'wide'] as const)(
  'a %s frame changes nothing in the view, and every painter does its part',
  (layout) => {
    const scenes = new Set<unknown>();
    aDay((view) => {
      scenes.add(view.scene).add(view.train?.kind);
      const before = lasting(view);
      draw(layout, view);
      expect(lasting(view)).toBe(before);
    });
    expect([...scenes]).toEqual(expect.arrayContaining(['station', 'fields', 'ride', 'own', 'local']));
    expect(vi.mocked(console.error).mock.calls).toEqual([]);
  },
);

it.each([12, 20])('the strip lets its backdrop rest, and neither eye nor tap can tell: %i h', (hour) => {
  playedGame(3, hour);
  // He isn't aboard any more, as he was in an earlier game.
  debug().fields();
  debug().stLevel(3);
  debug().weather('clear');
  debug().passenger();
  const skies = vi.mocked(wSky);
  const trains = new Set<unknown>();
  // Above these rows a cloud may take its step a frame or two later.
  const ground = ({ px, width }: Surface) => px.slice(WIDE.skyH * width);
  const shown = () => ({ px: ground(lastWide()!), hits: JSON.stringify(HITS.slice(0, hitCount)) });
  // The village's glows breathe slowly: one step of a channel can't be seen.
  const differ = (a: number, b: number) => [0, 8, 16].some((c) => Math.abs(((a >> c) & 255) - ((b >> c) & 255)) > 1);
  let rested = 0;
  // A lantern that lights up may do so a beat later.
  const late: number[] = [];
  for (let i = 0; i < 600; i++) {
    Game.update(1 / 30);
    // He moves on with every drawing.
    const view = { ...Game.view(), robot: null } as View;
    skies.mockClear();
    draw('wide', view, 1 / 30);
    // The first picture of a place may take a few frames.
    if (i < 9 || skies.mock.calls.length || ++rested % 5) continue;
    trains.add(view.train?.state);
    const quick = shown();
    // The same moment once more is painted in full.
    draw('wide', view, 1e-6);
    const full = shown();
    expect(quick.hits).toBe(full.hits);
    if (quick.px.filter((p, k) => differ(p, full.px[k])).length >= 30) late.push(i);
  }
  expect(late.length, `frames ${late}`).toBeLessThan(4);
  expect(rested).toBeGreaterThan(300);
  expect([...trains]).toEqual(expect.arrayContaining(['in', 'stop']));
});

it.each(['clear', 'fog'] as const)('dawn and dusk come without a jolt: %s', (weather) => {
  playedGame(3, 7);
  const view = { ...Game.view(), scene: 'station', season: 'autumn', weather, robot: null, t: 50 } as View;
  const brightnessAt = (hour: number) => {
    draw('tall', { ...view, hour });
    return buf.px.reduce((sum, p) => sum + (p & 255) + ((p >>> 8) & 255) + ((p >>> 16) & 255), 0) / buf.px.length / 3;
  };
  for (const from of [4.5, 18.9]) {
    let last = 0;
    // A new weather takes its time.
    for (let i = 0; i < 20; i++) last = brightnessAt(from);
    for (let hour = from; hour < from + 1.4; hour += 0.02) {
      const now = brightnessAt(hour);
      expect(Math.abs(now - last), `at ${hour.toFixed(2)}`).toBeLessThan(2);
      last = now;
    }
  }
});

it.each(['tall', 'wide'] as const)(
  'nothing of the former game is left in the first picture of another: %s',
  (layout) => {
    playedGame(3, 12);
    debug().stLevel(3);
    debug().season('summer');
    debug().weather('clear');
    debug().passenger();
    const another = JSON.stringify(Game.state);
    const firstPicture = () => {
      Game.load(JSON.parse(another));
      // Clouds go by the page's clock.
      const view = { ...Game.view(), robot: null, t: 50 } as View;
      draw(layout, view);
      const { left, top, right, bottom } = shownPart();
      const { px, width } = layout === 'tall' ? buf : lastWide()!;
      return Array.from({ length: bottom - top }, (_, y) => [
        ...px.subarray((top + y) * width + left, (top + y) * width + right),
      ]).flat();
    };
    const alone = firstPicture();
    debug().season('winter');
    debug().weather('snow');
    for (let i = 0; i < 60; i++) {
      Game.update(0.1);
      draw(layout, { ...Game.view(), t: 40 + i / 10 } as View);
    }
    const after = firstPicture();
    // A bird may sit elsewhere.
    expect(after.filter((p, i) => p !== alone[i]).length).toBeLessThan(alone.length / 100);
  },
);

it('a train stands before the puddles of the platform', () => {
  playedGame(3, 12);
  const train = { kind: 'local', x: 6, doors: 0, state: 'stop' };
  const view = {
    ...Game.view(),
    scene: 'station',
    weather: 'rain',
    robot: null,
    passengers: [],
    train,
    t: 50,
  } as unknown as View;
  const { mute } = QM.FX!;
  QM.FX!.mute = true;
  const side = () => {
    draw('tall', view);
    return buf.px.slice(167 * 180, 170 * 180);
  };
  // Until the rain falls evenly.
  for (let i = 0; i < 200; i++) side();
  const wet = side();
  vi.mocked(rain).mockImplementation(() => undefined);
  expect(wet).toEqual(side());
  vi.mocked(rain).mockReset();
  QM.FX!.mute = mute;
});

/** The painters of figures as they are before anybody looks on. */
const painters = { ...QM.Actors! };
/** Looks in which somebody hasn't moved: he stands. */
const STANDS = 6;
/** So near, and on rows so close, one is in the other. */
const [NEAR, ROWS] = [8, 10];

it.each(['tall', 'wide'] as const)('nobody stands in another, at home or in a town: %s', (layout) => {
  type Seen = { who: string; x: number; y: number; looks: number };
  let before = new Map<string, Seen>();
  let now = new Map<string, Seen>();
  const see = (who: string, x: number, y: number) => {
    const last = before.get(who);
    now.set(who, { who, x, y, looks: last && Math.abs(last.x - x) < 1 ? last.looks + 1 : 0 });
  };
  for (const name of ['drawPerson', 'drawAnimal'] as const) {
    const draws = painters[name] as (...all: unknown[]) => unknown;
    vi.spyOn(QM.Actors!, name).mockImplementation(((
      ctx: unknown,
      x: number,
      y: number,
      who: unknown,
      state: ActorState,
    ) => {
      // Cats on roofs are painted on a layer of their own, and the station's small animals lie where they like.
      if (state.id && !/^(roofcat|prop)/.test(`${state.id}`)) see(`${state.id}`, x, y);
      return draws(ctx, x, y, who, state);
    }) as never);
  }
  const heaps = new Map<string, number>();
  const look = (view: View) => {
    [before, now] = [now, new Map()];
    draw(layout, view);
    if (view.robot && robotDraw.fx !== null) see('robot', robotDraw.fx, robotDraw.fy!);
    const standing = [...now.values()].filter(({ looks }) => looks >= STANDS);
    for (const [i, a] of standing.entries()) {
      for (const b of standing.slice(i + 1)) {
        if (Math.abs(a.x - b.x) >= NEAR || Math.abs(a.y - b.y) >= ROWS) continue;
        const heap = `${view.scene}: ${a.who}, ${b.who}`;
        heaps.set(heap, (heaps.get(heap) ?? 0) + 1);
      }
    }
  };
  aDay(look);
  for (const town of ['market', 'kyoto', 'uji']) {
    playedGame(30, 12);
    debug().town(town);
    for (let i = 0; i < 100; i++) {
      for (let k = 0; k < 5; k++) Game.update(0.1);
      look(Game.view() as View);
    }
  }
  expect([...heaps].filter(([, looks]) => looks > 3)).toEqual([]);
});
