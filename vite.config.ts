import { defineConfig } from 'vitest/config';

// The page is built with relative addresses, so any static server shows it, and a window can open it from a file.
export default defineConfig({
  root: 'app',
  base: './',
  publicDir: false,
  build: { outDir: '../dist/page', emptyOutDir: true, target: 'es2022', chunkSizeWarningLimit: 8000 },
  test: { root: '.', include: ['app/**/*.test.ts', 'tools/**/*.test.ts'], testTimeout: 20000 },
});
