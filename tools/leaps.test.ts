import { expect, it } from 'vitest';
import { leapsAt, type Still } from './leaps';

const AT = 10;

/** Twenty pictures in which nothing happens, but for what the case says of some of them. */
function row(different: Record<number, Partial<Still>>): Still[] {
  const still = { changes: [[0, 4]], places: { robot: 50 }, scene: 'station', words: '', flash: false };
  return Array.from({ length: 20 }, (_, i) => ({ ...still, ...different[i] }));
}

const burst = { changes: [[400, 4]] };
/** The same in each picture from the tenth on. */
const fromNowOn = (what: Partial<Still>) => Object.fromEntries(row({}).map((_, i) => [i, i < AT ? {} : what]));
const walk = (leap: number) =>
  Object.fromEntries(row({}).map((_, i) => [i, { places: { robot: 2 * i + (i < AT ? 0 : leap) } }]));

it.each<[string, Record<number, Partial<Still>>, string?]>([
  ['much that changes at once', { 10: burst }, 'much changes (394) around 0,0'],
  ['what shows in one picture only', { 10: burst, 11: burst }, 'much changes (394) around 0,0'],
  ['no train that begins to move', fromNowOn(burst)],
  ['no other scene', { ...fromNowOn({ scene: 'ride' }), 10: { scene: 'ride', ...burst } }],
  ['no lightning', { 10: { flash: true, ...burst } }],
  ['no bubble that appears', { ...fromNowOn({ words: 'Rain!' }), 10: { words: 'Rain!', ...burst } }],
  ['words that nobody can read', { 10: { words: 'Rain!' } }, 'words flash up: Rain!'],
  ['nobody who runs', walk(0)],
  ['somebody who is suddenly elsewhere', walk(20), 'robot leaps 22 columns'],
])('names %s', (_, different, found) => {
  expect(leapsAt(row(different), AT, 66)).toEqual(found ? [found] : []);
});
