import { defineConfig } from 'vitest/config';

// The page is built with relative addresses, so any static server shows it, and a window can open it from a file.
export default defineConfig({
  root: 'app',
  base: './',
  publicDir: false,
  build: { outDir: '../dist/page', emptyOutDir: true, target: 'es2022', chunkSizeWarningLimit: 8000 },
  // Generous, because many browsers on a busy machine take their time.
  test: { root: '.', include: ['app/**/*.test.ts', 'tools/**/*.test.ts'], testTimeout: 60_000, hookTimeout: 60_000 },
});
