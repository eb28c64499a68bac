// Serves the built page to the window under the shell's own scheme: the page's files and nothing else, each with the
// content policy that keeps foreign code out.
import { readFile } from 'node:fs/promises';
import { extname, isAbsolute, join, relative } from 'node:path';

export const PAGE_SCHEME = 'quenmoor';
export const PAGE_URL = `${PAGE_SCHEME}://game/index.html`;

const MIME: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
};

const POLICY = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "img-src 'self' data: blob:",
  "font-src 'self' data:",
  "media-src 'self' data: blob: qmmusic:",
  "connect-src 'self' data: blob: qmmusic:",
  "base-uri 'none'",
  "form-action 'none'",
].join('; ');

/** Whether an address is the game's own page. */
export function isPage(address: string): boolean {
  return address.split(/[?#]/, 1)[0] === PAGE_URL;
}

export async function pageResponse(folder: string, request: Pick<Request, 'url'>): Promise<Response> {
  try {
    const { host, pathname } = new URL(request.url);
    const path = join(folder, decodeURIComponent(pathname));
    const inside = relative(folder, path);
    if (host !== 'game' || !inside || inside.startsWith('..') || isAbsolute(inside)) throw new Error('outside');
    const headers = {
      'Content-Type': MIME[extname(path)] ?? 'application/octet-stream',
      'Content-Security-Policy': POLICY,
      'X-Content-Type-Options': 'nosniff',
    };
    return new Response(await readFile(path), { headers });
  } catch {
    return new Response('not found', { status: 404 });
  }
}
