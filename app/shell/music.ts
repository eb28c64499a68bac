// The player's own music: lists the picked folder and serves its audio files in pieces. Nothing but plain files directly
// in that folder can be reached.
import { readdirSync, realpathSync, statSync } from 'node:fs';
import { type FileHandle, open } from 'node:fs/promises';
import { basename, extname, isAbsolute, join, relative } from 'node:path';

const MUSIC_MAX = 2000;
const PIECE = 256 * 1024;
const MUSIC_MIME = new Map([
  ['.mp3', 'audio/mpeg'],
  ['.ogg', 'audio/ogg'],
  ['.wav', 'audio/wav'],
  ['.m4a', 'audio/mp4'],
  ['.flac', 'audio/flac'],
]);
const mimeOf = (name: string) => MUSIC_MIME.get(extname(name).toLowerCase());

/** The folder in use: the picked one while it exists, else empty text. */
export function musicFolder(picked: unknown): string {
  try {
    return typeof picked === 'string' && picked && statSync(picked).isDirectory() ? picked : '';
  } catch {
    return '';
  }
}

export function musicList(folder: string): string[] {
  if (!folder) return [];
  try {
    return readdirSync(folder, { withFileTypes: true })
      .filter((entry) => entry.isFile() && mimeOf(entry.name))
      .map((entry) => entry.name)
      .sort((a, b) => a.localeCompare(b))
      .slice(0, MUSIC_MAX);
  } catch {
    return [];
  }
}

function musicFile(folder: string, name: string): { path: string; size: number; mime: string } | null {
  const mime = mimeOf(name);
  if (!folder || !mime || name !== basename(name) || /[/\\\0]/.test(name) || name === '.' || name === '..') return null;
  try {
    // Links are followed first, so that none leads out of the folder.
    const home = realpathSync(folder);
    const path = realpathSync(join(folder, name));
    const inside = relative(home, path);
    if (!inside || inside.startsWith('..') || isAbsolute(inside) || /[/\\]/.test(inside)) return null;
    const facts = statSync(path);
    return facts.isFile() ? { path, size: facts.size, mime } : null;
  } catch {
    return null;
  }
}

/** The bytes from start to end, read only as fast as they are played. */
function bytes(path: string, start: number, end: number): ReadableStream<Uint8Array> {
  let file: FileHandle | null = null;
  let at = start;
  const close = async () => {
    await file?.close();
    file = null;
  };
  return new ReadableStream(
    {
      async pull(stream) {
        try {
          file ??= await open(path);
          const piece = new Uint8Array(Math.min(PIECE, end + 1 - at));
          const { bytesRead } = await file.read(piece, 0, piece.length, at);
          if (!bytesRead) throw new Error('The file has become shorter');
          at += bytesRead;
          stream.enqueue(piece.subarray(0, bytesRead));
          if (at <= end) return;
        } catch (error) {
          await close();
          throw error;
        }
        await close();
        stream.close();
      },
      cancel: close,
    },
    { highWaterMark: 0 },
  );
}

/** First and last byte of a range header; null when it asks for nothing that is understood, so the whole file goes out. */
function rangeOf(header: string | null, size: number): [start: number, end: number] | null {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!size || !(first || last)) return null;
  if (!first) return [Math.max(0, size - Number(last)), size - 1];
  return [Number(first), last ? Math.min(size - 1, Number(last)) : size - 1];
}

export function musicResponse(folder: string, request: Pick<Request, 'url' | 'headers'>): Response {
  let name: string;
  try {
    const url = new URL(request.url);
    if (url.host !== 'track') throw new Error('unknown host');
    name = decodeURIComponent(url.pathname.slice(1));
  } catch {
    return new Response('bad request', { status: 400 });
  }
  const file = musicFile(folder, name);
  if (!file) return new Response('not found', { status: 404 });

  const { size } = file;
  const headers = new Headers({
    'Content-Type': file.mime,
    'Accept-Ranges': 'bytes',
    'Access-Control-Allow-Origin': '*',
    'Cache-Control': 'no-store',
  });
  const range = rangeOf(request.headers.get('range'), size);
  const [start, end] = range ?? [0, size - 1];
  if (range && (start > end || start >= size)) {
    headers.set('Content-Range', `bytes */${size}`);
    return new Response(null, { status: 416, headers });
  }
  if (range) headers.set('Content-Range', `bytes ${start}-${end}/${size}`);
  headers.set('Content-Length', String(size ? end - start + 1 : 0));
  return new Response(size ? bytes(file.path, start, end) : null, { status: range ? 206 : 200, headers });
}
