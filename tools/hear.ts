// Ears for who can't listen: renders any sound of the game into a file, with its figures and a picture of it.
//   npm run hear                       lists every name
//   npm run hear -- NAME… OUT.wav [--seconds 20] [--with '{"season":"summer","town":"kyoto","script":[[5,"flash"]]}']
// A name is an effect (`horn`, `departBell:4`), a layer of the ambience (`wind`, `uguisu`), an animal (`crow`, `crow:2`), a station
// (`lofi`), or `ambient:night:rain`, `music:evening`, `track:…`, `script`. Beside OUT.wav lies OUT.png: time to the right, pitch upward.
// Without OUT.wav only the figures are printed; `--all effects` (layers, animals, stations) takes every name of a kind.
//   npm run hear -- --live 2 lofi      lives through two hours of a station and tells how many sources sound at once: a leak only grows
import { writeFileSync } from 'node:fs';
import { NUMBER, oneOf, readOptions } from './options';
import { savePng } from './png';
import { figures } from './sound-figures';
import { openSound, type Recording } from './sound-page';
import { spectrograms } from './spectrogram';

const { values, positionals } = readOptions({
  allowPositionals: true,
  options: {
    seconds: { type: 'string', takes: NUMBER },
    with: { type: 'string', takes: { fits: JSON.parse, named: 'JSON' }, default: '{}' },
    all: { type: 'string', takes: oneOf(['effects', 'voices', 'layers', 'animals', 'stations', 'songs']) },
    live: { type: 'string', takes: NUMBER },
  },
});

function wavOf(recordings: Recording[]): Buffer {
  const [{ rate }] = recordings;
  const frames = recordings.reduce((sum, { left }) => sum + left.length, 0);
  const head = Buffer.alloc(44);
  head.write('RIFF____WAVEfmt ', 'latin1');
  head.writeUInt32LE(36 + frames * 4, 4);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(2, 22);
  head.writeUInt32LE(rate, 24);
  head.writeUInt32LE(rate * 4, 28);
  head.writeUInt16LE(4, 32);
  head.writeUInt16LE(16, 34);
  head.write('data', 36, 'latin1');
  head.writeUInt32LE(frames * 4, 40);
  const body = new Int16Array(frames * 2);
  let at = 0;
  for (const { left, right } of recordings) {
    for (let i = 0; i < left.length; i++) {
      for (const value of [left[i], right[i]]) body[at++] = Math.max(-1, Math.min(1, value)) * 32767;
    }
  }
  return Buffer.concat([head, Buffer.from(body.buffer)]);
}

const sound = await openSound();
const known = await sound.names();
const out = positionals.at(-1)?.endsWith('.wav') ? positionals.pop() : undefined;
const names = [...positionals, ...(values.all ? known[values.all as keyof typeof known] : [])];
if (!names.length) for (const [kind, list] of Object.entries(known)) console.log(`${kind}: ${list.join(' ')}\n`);

if (values.live) {
  const options = { phase: 'day', weather: 'rain', stationLen: 900, ...JSON.parse(values.with), radio: names.shift() };
  const { stats, wall, tracks } = await sound.sim(Number(values.live) * 3600, { statEvery: 300, ...options });
  console.table(stats);
  console.log(`${Object.keys(tracks).length} tracks, ${wall.toFixed(0)} s`);
}

const heard: [string, Recording][] = [];
const cell = (text: string | number) => String(text).padStart(9);
if (names.length)
  console.log(`${'dB, s, Hz'.padEnd(22)}${['peak', 'loudest', 'level', 'from', 'to', 'pitch'].map(cell).join('')}`);
for (const name of names) {
  const recording = await sound.hear(
    name,
    values.seconds ? Number(values.seconds) : undefined,
    JSON.parse(values.with),
  );
  if (!recording) {
    console.log(`${name}: nothing bears that name`);
    continue;
  }
  heard.push([name, recording]);
  const { peak, loudest, level, from, to, pitch, clicks, finite } = figures(recording);
  const row = [peak, loudest, level]
    .map((value) => value.toFixed(1))
    .concat([from, to].map((value) => value.toFixed(2)));
  const odd = [
    finite ? '' : 'NOT FINITE',
    clicks.length ? `clicks at ${clicks.slice(0, 6).map((t) => t.toFixed(3))}` : '',
  ];
  console.log(`${name.padEnd(22)}${[...row, pitch.toFixed(1)].map(cell).join('')}  ${odd.join(' ')}`);
}
if (out && heard.length) {
  writeFileSync(out, wavOf(heard.map(([, recording]) => recording)));
  savePng(spectrograms(heard), out.replace(/wav$/, 'png'));
}
await sound.close();
