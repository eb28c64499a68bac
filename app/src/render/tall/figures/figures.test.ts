import { afterEach, describe, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { type Painters, painters, register } from '../../painters';
import { frame } from '../../traces';
import { placeOver } from './bubble';
import './index';
import { nightRobotX } from './night-robot';

const before = { ...painters };
afterEach(() => {
  register(before as Partial<Painters>);
  frame.scene = 'station';
});

describe('people and the robot', () => {
  function drawn(view: object, noRobot = false) {
    const order: unknown[] = [];
    register({
      drawRobot: (_x, r) => order.push(['robot', r.y]),
      drawPassenger: (_x, p) => order.push([p.id, p.y]),
    });
    frame.scene = 'station';
    painters.drawActors!(new Surface(180, 320).getContext(), view as View, 1, noRobot);
    return order;
  }

  it('stand behind those with lower feet, the robot before his neighbours', () => {
    const passengers = [
      { id: 'a', x: 90, y: 178 },
      { id: 'b', x: 100, y: 174 },
      { id: 'c', x: 110, y: 174 },
      { id: 'in the door', x: 110, y: 170, ent: 0.5 },
    ];
    const robot = { x: 120, y: 174 };
    const people = [
      ['b', 174],
      ['c', 174],
      ['a', 178],
    ];
    expect(drawn({ passengers, robot })).toEqual([people[0], people[1], ['robot', 174], people[2]]);
    expect(drawn({ passengers, robot }, true)).toEqual(people);
  });

  it('sit on the bench, not before it', () => {
    const passengers = [
      { id: 'bench', x: 40, y: 174, anim: 'sit' },
      { id: 'floor', x: 100, y: 174, anim: 'sit' },
    ];
    expect(drawn({ passengers, robot: { x: 50, y: 174, anim: 'read' } })).toEqual([
      ['robot', 166],
      ['bench', 168],
      ['floor', 174],
    ]);
  });
});

it.each([
  ['shut', 0, 10],
  ['half open', 0.5, 4],
  ['open', 1, 0],
])('doors of the local train that are %s', (_, doors, leaves) => {
  const picture = new Surface(180, 320);
  const train = { kind: 'local', x: 6, doors } as StationTrain;
  expect(painters.drawTrain!(picture.getContext(), train, 1, {} as View)).toBe(141);
  const row = picture.px.subarray((141 + 8 + 15) * 180);
  const yellow = [...row.subarray(40, 50)].filter((p) => (p & 255) > 0x80).length;
  expect(yellow).toBe(leaves);
});

it.each([
  [100, 167],
  [60, 13],
  [10, 10],
  [170, 170],
])('the robot at %i keeps out of the night lanes at %i', (x, gate) => expect(nightRobotX(x)).toBe(gate));

it.each([
  ['over the head', [40, 14, 90, 140, 24, null], [70, 122]],
  ['inside the scene', [112, 14, 5, 140, 24, null], [2, 122]],
  ['below the buttons', [40, 40, 175, 50, 24, null], [138, 24]],
  ['inside a cropped strip', [40, 14, 90, 140, 101, { top: 100, bottom: 120, lines: 2 }], [70, 105]],
  ['never above it', [40, 30, 90, 140, 101, { top: 100, bottom: 120, lines: 2 }], [70, 101]],
] as const)('his bubble is %s', (_, [w, h, x, y, top, band], place) => {
  expect(placeOver(w, h, x, y, top, band)).toEqual(place);
});
