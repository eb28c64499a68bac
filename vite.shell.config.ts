// Builds the desktop shell to dist/shell. In the mode "standin" the same code is built once more for an installed
// Chromium, with the stand-in in Electron's place.
import { copyFileSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { defineConfig, type Plugin } from 'vite';

const shell = (path: string) => resolve(import.meta.dirname, 'app/shell', path);
const out = resolve(import.meta.dirname, 'dist/shell');

const standinForElectron: Plugin = {
  name: 'standin-for-electron',
  enforce: 'pre',
  resolveId(id, importer = '') {
    // The page's end runs in the browser, where it can load no second file: it gets a copy of what both ends share.
    if (id === './wire' && importer.endsWith('page.ts')) return `${shell('standin/wire.ts')}?page`;
    if (id !== 'electron') return null;
    return shell(importer.endsWith('preload.ts') ? 'standin/page.ts' : 'standin/electron.ts');
  },
};

/** The files that lie beside the program: its icons, and for which store app it was built. */
const besideProgram: Plugin = {
  name: 'beside-program',
  writeBundle() {
    for (const icon of ['icon.png', 'tray.ico']) copyFileSync(shell(icon), resolve(out, icon));
    const steamAppId = Number(process.env.STEAM_APPID) || 0;
    writeFileSync(resolve(out, 'buildinfo.json'), JSON.stringify({ steamAppId }));
  },
};

const electronInputs: Record<string, string> = { main: shell('main.ts'), preload: shell('preload.ts') };
const standinInputs: Record<string, string> = {
  standin: shell('standin/start.ts'),
  'standin-bridge': shell('preload.ts'),
};

export default defineConfig(({ mode }) => {
  const standin = mode === 'standin';
  return {
    publicDir: false,
    plugins: standin ? [standinForElectron] : [besideProgram],
    build: {
      ssr: true,
      outDir: out,
      emptyOutDir: !standin,
      target: 'node20',
      rollupOptions: {
        input: standin ? standinInputs : electronInputs,
        external: standin ? ['x11'] : ['electron'],
        output: {
          format: 'cjs',
          entryFileNames: ({ name }) => (name === 'standin-bridge' ? '[name].js' : '[name].cjs'),
          chunkFileNames: 'standin-[name].cjs',
        },
      },
    },
  };
});
