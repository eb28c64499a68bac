/*
 * Checks the music module against real files: a temporary folder with songs, a subfolder, links
 * and a file just outside it. The tree is built once before the tests, which share it and only
 * read it, and is deleted afterwards. Requests go straight to musicResponse without Electron, so
 * status, headers and body can be compared with the bytes that were written.
 */
import { mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { musicFolder, musicList, musicResponse } from './music';

let home = '';
let folder = '';
/**
 * The pattern repeats after 251 bytes, so a piece cut at the wrong place shows: byte 290 is 39,
 * byte 291 is 40.
 */
const bytes = Buffer.from(Array.from({ length: 300 }, (_, i) => i % 251));

beforeAll(() => {
  home = mkdtempSync(join(tmpdir(), 'music-'));
  folder = join(home, 'songs');
  mkdirSync(join(folder, 'sub'), { recursive: true });
  for (const name of ['a.MP3', 'b.flac', 'c.txt', 'sub/x.mp3', '../secret.mp3', '夜 #1%.ogg']) {
    writeFileSync(join(folder, name), bytes);
  }
  writeFileSync(join(folder, 'empty.wav'), '');
  // One link leads out of the folder, one into its subfolder, and one to a song directly in it;
  // only the last may be served.
  symlinkSync(join(home, 'secret.mp3'), join(folder, 'out.mp3'));
  symlinkSync(join(folder, 'sub/x.mp3'), join(folder, 'deep.mp3'));
  symlinkSync(join(folder, 'b.flac'), join(folder, 'in.mp3'));
});
afterAll(() => rmSync(home, { recursive: true, force: true }));

const ask = (address: string, range?: string) =>
  musicResponse(folder, { url: `qmmusic://${address}`, headers: new Headers(range ? { range } : {}) });

describe('own music', () => {
  it('lists the audio files of the folder itself', () => {
    // Links are not listed, since a directory entry for a link does not count as a file, though
    // in.mp3 can be fetched by name.
    expect(musicList(folder)).toEqual(['a.MP3', 'b.flac', 'empty.wav', '夜 #1%.ogg']);
    expect(musicFolder(join(folder, 'a.MP3'))).toBe('');
    expect(musicFolder(join(home, 'gone'))).toBe('');
    expect(musicList('')).toEqual([]);
  });

  // An address that cannot be decoded or has another host gives 400; a name that is decoded but
  // not allowed or not found gives 404.
  it.each([
    ['track/a.MP3', 200],
    [`track/${encodeURIComponent('夜 #1%.ogg')}`, 200],
    ['track/in.mp3', 200],
    ['track/out.mp3', 404],
    ['track/deep.mp3', 404],
    ['track/c.txt', 404],
    ['track/sub/x.mp3', 404],
    ['track/sub%2Fx.mp3', 404],
    ['track/..%2Fsecret.mp3', 404],
    ['track/%2e%2e/secret.mp3', 404],
    ['track/..%5Csecret.mp3', 404],
    ['track/a.MP3%00.mp3', 404],
    ['track/%2Fetc%2Fpasswd.mp3', 404],
    ['track/', 404],
    ['track/%E0%A4%A', 400],
    ['other/a.MP3', 400],
  ])('answers %s with %i', (address, status) => {
    expect(ask(address).status).toBe(status);
  });

  // Ends are clamped to the file: the last 500 of 300 bytes start at 0, and 290-999 stops at 299.
  // Several ranges or an empty one are ignored, so the whole file comes with 200.
  it.each([
    ['bytes=0-', 206, 0, 299],
    ['bytes=-500', 206, 0, 299],
    ['bytes=-10', 206, 290, 299],
    ['bytes=20-29', 206, 20, 29],
    ['bytes=290-999', 206, 290, 299],
    ['bytes=0-1,5-6', 200, 0, 299],
    ['bytes=-', 200, 0, 299],
  ])('sends the range %s', async (range, status, first, last) => {
    const answer = ask('track/a.MP3', range);
    expect(answer.status).toBe(status);
    expect(answer.headers.get('content-range')).toBe(status === 206 ? `bytes ${first}-${last}/300` : null);
    expect(answer.headers.get('content-length')).toBe(String(last - first + 1));
    expect(Buffer.from(await answer.arrayBuffer())).toEqual(bytes.subarray(first, last + 1));
  });

  // The last 0 bytes would start at 300, one past the final byte 299.
  it.each(['bytes=-0', 'bytes=300-', 'bytes=50-10'])('refuses the range %s', (range) => {
    const answer = ask('track/a.MP3', range);
    expect([answer.status, answer.headers.get('content-range')]).toEqual([416, 'bytes */300']);
  });

  // With size 0 the range is ignored, as no first byte exists to send.
  it('sends an empty file as empty', async () => {
    const answer = ask('track/empty.wav', 'bytes=0-');
    expect([answer.status, answer.headers.get('content-length'), await answer.text()]).toEqual([200, '0', '']);
  });
});
