// Presses, swipes, rake lines and keys, and what they ask of the game.
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { gesture, ScenePointer } from './input';
import { keyDown, keyUp, skipKeys } from './keys';
import { QM } from './qm';

const calls: unknown[][] = [];
const note =
  (name: string) =>
  (...args: unknown[]) =>
    void calls.push([name, ...args]);

function scene(game: object = {}, ui: object = {}): void {
  const names = ['tap', 'swipe', 'drag', 'act', 'release', 'camStep', 'setSetting', 'skipCold'];
  QM.Game = { ...Object.fromEntries(names.map((name) => [name, note(name)])), ...game } as never;
  QM.UI = { skipCut: note('skipCut'), ftClose: note('ftClose'), ...ui } as never;
}
beforeEach(() => {
  calls.length = 0;
  scene();
});
afterEach(() => {
  QM.Game = QM.UI = QM.Render = undefined;
});

it.each([
  [0, 13, 100, 'tap'],
  [0, 14, 100, undefined],
  [-60, 0, 600, 'left'],
  [60, 0, 699, 'right'],
  [60, 0, 700, undefined],
  [60, 45, 100, undefined],
  [50, 0, 100, undefined],
  [3, 3, 5000, 'tap'],
])('a way of %i, %i in %i ms is %s', (dx, dy, ms, what) => {
  expect(gesture(dx, dy, ms)).toBe(what);
});

describe('pointer', () => {
  const canvas = {
    getBoundingClientRect: () => ({ left: 100, top: 0, width: 360, height: 640 }),
    setPointerCapture: () => undefined,
  };
  const at = (clientX: number, clientY: number) => ({ clientX, clientY, pointerId: 7 }) as PointerEvent;
  const pointer = () => new ScenePointer({ canvas: canvas as never, rendered: true });

  it('taps the point of the press, with what lies under the release', () => {
    QM.Render = { pick: (x: number, y: number) => ({ kind: 'cat', x, y }) } as never;
    const p = pointer();
    p.down(at(200, 100));
    p.up(at(205, 100));
    expect(calls).toEqual([['tap', 50, 50, { kind: 'cat', x: 205, y: 100 }]]);
  });

  it('shows the whole strip on a double click, but not when one half of it closed a card or was for a thing', () => {
    let answers = true;
    scene({ camZoom: note('camZoom'), tap: () => answers }, { isWide: () => true });
    const p = pointer();
    const event = { preventDefault: () => undefined } as MouseEvent;
    p.down(at(200, 100));
    p.doubleClick(event);
    expect(calls).toEqual([]);
    const twice = () => {
      for (const point of [at(200, 100), at(201, 100)]) {
        p.down(point);
        p.up(point);
      }
      p.doubleClick(event);
    };
    twice();
    expect(calls).toEqual([]);
    answers = false;
    twice();
    expect(calls).toEqual([['camZoom', 1]]);
  });

  it('gives the rhythm night its press at once and nothing on release', () => {
    scene({ isNight: () => true });
    const p = pointer();
    p.down(at(200, 100));
    p.up(at(300, 100));
    expect(calls).toEqual([['tap', 50, 50, null, 'p7']]);
  });

  it('draws a rake line that ends even when the press is cancelled', () => {
    scene({ wantsDrag: () => true });
    const p = pointer();
    p.down(at(200, 100));
    for (const x of [202, 204, 240]) p.move(at(x, 100));
    p.cancel();
    expect(calls.map(([name, line, done]) => [name, (line as object[]).length, done])).toEqual([
      ['drag', 3, false],
      ['drag', 3, false],
      ['drag', 3, false],
      ['drag', 3, true],
    ]);
  });

  it('knows no place in the wide strip, where the wheel moves the camera a step at a time', () => {
    scene({}, { isWide: () => true });
    vi.spyOn(performance, 'now').mockReturnValue(9000);
    const p = pointer();
    p.down(at(200, 100));
    p.up(at(200, 100));
    const wheel = { deltaY: -3, preventDefault: vi.fn() };
    p.wheel(wheel as never);
    p.wheel(wheel as never);
    expect(wheel.preventDefault).toHaveBeenCalledTimes(2);
    expect(calls).toEqual([
      ['tap', undefined, undefined, null],
      ['camStep', 1],
    ]);
    vi.restoreAllMocks();
  });
});

describe('keys', () => {
  /** A key as the window sees it: first the one who skips cut-scenes, then the others. */
  function press(key: string, repeat = false): boolean {
    let stopped = false;
    const event = {
      key,
      code: key === ' ' ? 'Space' : '',
      repeat,
      defaultPrevented: false,
      preventDefault() {
        this.defaultPrevented = true;
      },
      stopImmediatePropagation() {
        stopped = true;
      },
    };
    skipKeys(event);
    if (!stopped) keyDown(event);
    return stopped;
  }

  it('skips a cut-scene once, and the held key does nothing to what follows', () => {
    let cut = true;
    const ui = { inCut: () => cut, paused: () => true, skipCut: () => void calls.push(['skipCut']) };
    scene({}, ui);
    expect([press('x'), press('Escape')]).toEqual([false, true]);
    cut = false;
    expect(press('Escape', true)).toBe(true);
    expect(calls).toEqual([['skipCut']]);
    keyUp({ key: 'Escape' });
    press('Escape');
    expect(calls[1]).toEqual(['ftClose']);
  });

  it.each([
    ['ArrowLeft', ['tap', 48, 262, null, 'k0']],
    ['S', ['tap', 90, 262, null, 'k1']],
    ['3', ['tap', 132, 262, null, 'k2']],
    [' ', ['act', 'skill']],
    ['Escape', ['act', 'nightPause']],
    ['constructor', undefined],
  ])('in the rhythm night, %s once', (key, call) => {
    scene({ isNight: () => true });
    press(key);
    press(key, true);
    expect(calls).toEqual(call ? [call] : []);
  });

  it('turns pages with the arrows, not while a panel is open', () => {
    press('ArrowRight');
    press('ArrowLeft', true);
    scene({}, { isOpen: () => true });
    press('ArrowRight');
    expect(calls).toEqual([
      ['swipe', 1],
      ['swipe', -1],
    ]);
  });
});
