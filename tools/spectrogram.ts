// A picture of sound: time to the right, pitch upward in octaves, brighter where it is louder.
import { Surface } from '../app/src/art/surface';
import { sheetLabel } from './sheet-label';
import { fft, mono } from './sound-figures';
import type { Recording } from './sound-page';

const [LOW, OCTAVES, PER_OCTAVE] = [40, 9, 36];
const HEIGHT = OCTAVES * PER_OCTAVE;
const SIZE = 4096;
/** Quietest that is drawn, in dB. */
const FLOOR = -100;

const COLOURS = ['#0b0d1f', '#2a1e5c', '#7b2a7d', '#d4515a', '#f6a04d', '#fdf3c0'].map((text) =>
  [1, 3, 5].map((at) => Number.parseInt(text.slice(at, at + 2), 16)),
);

function colour(share: number): [number, number, number] {
  const place = Math.min(0.9999, Math.max(0, share)) * (COLOURS.length - 1);
  const [from, to] = [COLOURS[Math.floor(place)], COLOURS[Math.floor(place) + 1]];
  return [0, 1, 2].map((i) => Math.round(from[i] + (to[i] - from[i]) * (place % 1))) as [number, number, number];
}

function spectrogram(recording: Recording, width = 1200): Surface {
  const wave = mono(recording);
  const { rate } = recording;
  const picture = new Surface(width, HEIGHT);
  const ctx = picture.getContext();
  const image = ctx.getImageData(0, 0, width, HEIGHT);
  const re = new Float64Array(SIZE);
  const im = new Float64Array(SIZE);
  for (let x = 0; x < width; x++) {
    const from = Math.round(((x + 0.5) / width) * wave.length - SIZE / 2);
    im.fill(0);
    for (let i = 0; i < SIZE; i++) re[i] = (wave[from + i] ?? 0) * (0.5 - 0.5 * Math.cos((2 * Math.PI * i) / SIZE));
    fft(re, im);
    for (let y = 0; y < HEIGHT; y++) {
      const f = LOW * 2 ** ((HEIGHT - 1 - y) / PER_OCTAVE);
      const [a, b] = [f, f * 2 ** (1 / PER_OCTAVE)].map((hz) => Math.round((hz / rate) * SIZE));
      let most = 0;
      for (let k = a; k <= Math.max(a, b - 1) && k < SIZE / 2; k++) most = Math.max(most, re[k] ** 2 + im[k] ** 2);
      const level = 10 * Math.log10(most / (SIZE / 4) ** 2 + 1e-20);
      image.data.set([...colour(1 - level / FLOOR), 255], (y * width + x) * 4);
    }
  }
  ctx.putImageData(image, 0, 0);
  return picture;
}

/** All of them below each other, with their names. */
export function spectrograms(heard: [name: string, recording: Recording][], width = 1200): Surface {
  const row = HEIGHT / (heard.length > 4 ? 2 : 1) + 16;
  const sheet = new Surface(width, row * heard.length);
  const ctx = sheet.getContext();
  ctx.fillStyle = '#3a4660';
  ctx.fillRect(0, 0, width, sheet.height);
  heard.forEach(([name, recording], i) => {
    ctx.drawImage(spectrogram(recording, width), 0, 0, width, HEIGHT, 0, i * row, width, row - 16);
    sheetLabel(ctx, `${name} ${(recording.left.length / recording.rate).toFixed(0)}s`, 2, i * row + row - 14);
  });
  return sheet;
}
