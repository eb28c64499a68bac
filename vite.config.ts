import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

/** The page's files: one for each room, since a hundred small ones take longer to fetch than to run. */
function fileOf(id: string): string | undefined {
  const [, room] = /\/app\/src\/(\w+)\//.exec(id) ?? [];
  if (room) return room;
  // What the builder itself adds is needed from the start.
  return id.includes('/app/') ? undefined : 'core';
}

/** Rooms are run one after the other, but nothing keeps them from being fetched all at once. */
const fetchAhead: Plugin = {
  name: 'fetch-ahead',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle }) =>
      Object.values(bundle ?? {})
        .filter((file) => file.type === 'chunk' && !html.includes(file.fileName))
        .map(({ fileName }) => ({
          tag: 'link',
          attrs: { rel: 'modulepreload', crossorigin: true, href: `./${fileName}` },
          injectTo: 'head' as const,
        })),
  },
};

/**
 * A single letter beyond Latin would double the memory that a whole file of code takes. The builder spells them out in texts (`charset`),
 * but leaves patterns as they are.
 */
const oneByteLetters: Plugin = {
  name: 'one-byte-letters',
  enforce: 'post',
  renderChunk: (code) =>
    code.replace(/[^\0-\xff]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`),
};

// The page is built with relative addresses, so any static server shows it, and a window can open it from a file.
export default defineConfig({
  root: 'app',
  base: './',
  publicDir: false,
  plugins: [fetchAhead, oneByteLetters],
  build: {
    outDir: '../dist/page',
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 8000,
    cssCodeSplit: false,
    modulePreload: { polyfill: false, resolveDependencies: () => [] },
    rollupOptions: { output: { manualChunks: fileOf } },
  },
  // Players' logs name the step that failed.
  esbuild: { minifyIdentifiers: false, minifySyntax: true, minifyWhitespace: true, charset: 'ascii' },
  // Generous, because many browsers on a busy machine take their time.
  test: {
    root: '.',
    include: ['app/**/*.test.ts', 'tools/**/*.test.ts'],
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
