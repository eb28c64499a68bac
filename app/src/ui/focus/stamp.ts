// The red station stamp that a finished work stretch leaves on the focus pass: a train's face on its rails, in a ring.
import { el } from '../kit/dom';

const INK = '#d2402f';
const STAMP = [
  '.....#######.....',
  '...##.......##...',
  '..#...........#..',
  '.#....#####....#.',
  '.#...#######...#.',
  '#....#..#..#....#',
  '#....#..#..#....#',
  '#....#######....#',
  '#....#######....#',
  '#....#.###.#....#',
  '#....#######....#',
  '#.....#...#.....#',
  '.#...#######...#.',
  '.#..#.......#..#.',
  '..#...........#..',
  '...##.......##...',
  '.....#######.....',
];

export function stampPicture(): HTMLCanvasElement {
  const canvas = el('canvas', 'fc-ink', null, { 'aria-hidden': 'true' });
  canvas.width = STAMP[0].length;
  canvas.height = STAMP.length;
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  ctx.fillStyle = INK;
  STAMP.forEach((row, y) => {
    for (let x = 0; x < row.length; x++) if (row[x] === '#') ctx.fillRect(x, y, 1, 1);
  });
  return canvas;
}
