// The small things that the robot draws beside his diary: one colour each, in a child's firm strokes.
import { R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

const MASKS = new Map<string, readonly string[]>(
  Object.entries({
    sun: 'X..X...X/.X....X./...XX.../..XXXX.X/X.XXXX../...XX.../.X....X./X...X..X',
    train: 'XXXXXXX./X.X.X.XX/XXXXXXXX/.XX..XX.',
    cloud: '..XXX.../.X...XX./X......X/.XXXXXX.',
    rain: '..XXX.../.X...XX./X......X/.XXXXXX./..X..X.X/.X..X.X.',
    star: '...X.../XXXXXXX/.XXXXX./.XX.XX./XX...XX',
    heart: '.XX.XX./X..X..X/X.....X/.X...X./..X.X../...X...',
    moon: '.XXX/XX../X.../X.../XX../.XXX',
    cup: '.X..X../..X..X./......./XXXXX../X...XXX/X...X.X/X...XX./.XXX...',
    radish: 'X.X.X/.XXX./.XXX./.X.X./.X.X./.XX../..X..',
    sunset: '...XX.../..XXXX../.XXXXXX./XXXXXXXX/......../.XXXXXX./...XXX..',
    fish: '..XXXX.X/.X....XX/X.X....X/.X....XX/..XXXX.X',
    leaf: '...XXX/..X..X/.X.X.X/.XX.X./.XXX../X.....',
    box: 'XXXXXX/X.XX.X/XXXXXX/X....X/X....X/XXXXXX',
  }).map(([kind, rows]) => [kind, rows.split('/')]),
);

/** A kind that he can't draw is left out. */
export function doodle(ctx: Ctx, kind: string, x: number, y: number, colour: string, scale = 1): void {
  MASKS.get(kind)?.forEach((row, j) => {
    for (let i = 0; i < row.length; i++) if (row[i] === 'X') R(ctx, x + i * scale, y + j * scale, scale, scale, colour);
  });
}
