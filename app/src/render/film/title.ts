// Words that are part of the film's pictures: a station's sign, and the game's name in the evening sky.
import { add } from '../../art/blend';
import { jpImg, jpSize } from '../../art/japanese';
import { clamp, mk } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Surface } from '../../art/surface';
import { B, buf, H, W } from '../surface';
import { cutWide, faint, round } from './brush';
import { keep } from './kept';

const { floor, max, min, PI, sin } = Math;

/** A Japanese text in the sign font's size that fits a height. */
export const pixText = (text: string, height: number, colour: string, out?: string): Surface =>
  jpImg(text, jpSize(height), colour, { out });

/** The game's name in letters of its own: at this height the sign font's N and M could be taken for others. */
const NAME = [
  ' #  # # ### #  # #   #  #   #  ## ',
  '# # # # #   ## # ## ## # # # # # #',
  '# # # # ##  # ## # # # # # # # ## ',
  '##  # # #   #  # #   # # # # # # #',
  ' ## ### ### #  # #   #  #   #  # #',
];
const SUNSET = ['#fff2c8', '#ffd890', '#ffb060', '#f08048', '#d05a70'];
const EDGE = '#1a0e10';
const GLEAM = [0xff, 0xf0, 0xc0];

function nameOfTheGame(sc: number): Surface {
  const picture = mk(NAME[0].length * sc + 2, NAME.length * sc + 2);
  const ctx = picture.getContext();
  const letters = (dx: number, dy: number, colourOf: (row: number) => string) => {
    NAME.forEach((row, y) => {
      for (let x = 0; x < row.length; x++) if (row[x] === '#') R(ctx, dx + x * sc, dy + y * sc, sc, sc, colourOf(y));
    });
  };
  for (let i = 0; i < 9; i++) letters(i % 3, floor(i / 3), () => EDGE);
  letters(1, 1, (row) => SUNSET[row]);
  return picture;
}

/** A leaning band of light that runs over the letters only. */
function gleam(letters: Surface, x: number, y: number, from: number, thick: number, alpha: number): void {
  const [r, g, b] = GLEAM.map((v) => round(v * alpha));
  const ink = (b << 16) | (g << 8) | r;
  for (let row = 0; row < letters.height; row++) {
    const start = round(from) - floor(row / 2);
    for (let col = max(start, x, 0); col < min(start + thick, x + letters.width, W); col++) {
      const i = (y + row) * W + col;
      if (letters.px[row * letters.width + col - x]) buf.px[i] = add(ink, buf.px[i] | 0);
    }
  }
  buf.touch();
}

export function title(t: number): void {
  const shown = round(8 * clamp((t - 0.36) / 0.22, 0, 1)) / 8;
  if (shown === 0) return;
  const wide = cutWide();
  const sc = H >= 130 ? 3 : 2;
  const middle = (wide ? 0.36 : 0.5) * W;
  const top = round((wide ? 0.1 : 0.14) * H);
  const name = keep(`title|${sc}`, () => nameOfTheGame(sc));
  const japanese = pixText('クェンモア', max(11, min(16, (wide ? 0.11 : 0.04) * H)), '#fff0d8', EDGE);
  const x = round(middle - name.width / 2);
  faint(shown, () => {
    B.drawImage(name, x, top);
    B.drawImage(japanese, round(middle - japanese.width / 2), top + name.height + max(1, sc));
  });
  const g = (t - 0.6) / 0.25;
  if (g <= 0 || g >= 1) return;
  const width = max(name.width, japanese.width);
  gleam(name, x, top, middle - width / 2 + g * (width + 20) - 10, sc + 1, 0.55 * sin(g * PI));
}
