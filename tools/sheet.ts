// Contact sheets: every picture of a family, painted in Node, enlarged and labelled.
//   npm run sheet                     lists the families
//   npm run sheet -- NAME… [--scale 4] [--width 1400] [--only TEXT] [--dir out]
// Each file in tools/sheets/ offers families by exporting `sheets`.
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { R } from '../app/src/art/pixels';
import { Surface } from '../app/src/art/surface';
import { COUNT, readOptions } from './options';
import { savePng } from './png';
import { LABEL_HEIGHT, labelWidth, sheetLabel } from './sheet-label';

/** One picture of a sheet with the words below it. */
export interface SheetItem {
  label: string;
  picture: Surface;
}
export type Sheets = Record<string, () => SheetItem[] | Promise<SheetItem[]>>;

const here = dirname(fileURLToPath(import.meta.url));
const { values, positionals } = readOptions({
  allowPositionals: true,
  options: {
    scale: { type: 'string', takes: COUNT, default: '4' },
    width: { type: 'string', takes: COUNT, default: '1400' },
    only: { type: 'string' },
    dir: { type: 'string', default: 'out' },
    ground: { type: 'string', default: '#6f8a9c' },
  },
});

async function families(): Promise<Sheets> {
  const found: Sheets = {};
  for (const file of readdirSync(join(here, 'sheets'))) {
    try {
      const part = (await import(pathToFileURL(join(here, 'sheets', file)).href)) as { sheets: Sheets };
      Object.assign(found, part.sheets);
    } catch (error) {
      console.warn(`sheets of ${file} can't be painted:`, error);
    }
  }
  return found;
}

function compose(items: SheetItem[], scale: number, width: number, ground: string): Surface {
  const gap = 6;
  const places: { x: number; y: number }[] = [];
  let [x, y, rowHeight] = [gap, gap, 0];
  for (const { picture, label } of items) {
    const w = Math.max(picture.width * scale, labelWidth(label) + 2);
    if (x > gap && x + w + gap > width) {
      x = gap;
      y += rowHeight + gap;
      rowHeight = 0;
    }
    places.push({ x, y });
    x += w + gap;
    rowHeight = Math.max(rowHeight, picture.height * scale + LABEL_HEIGHT + 3);
  }
  const sheet = new Surface(width, y + rowHeight + gap);
  const ctx = sheet.getContext();
  R(ctx, 0, 0, sheet.width, sheet.height, ground);
  items.forEach(({ picture, label }, i) => {
    const at = places[i];
    ctx.drawImage(picture, at.x, at.y, picture.width * scale, picture.height * scale);
    sheetLabel(ctx, label, at.x, at.y + picture.height * scale + 3);
  });
  return sheet;
}

const all = await families();
if (!positionals.length) console.log(Object.keys(all).sort().join('\n'));
for (const name of positionals) {
  const make = all[name];
  if (!make) {
    console.error(`no sheet "${name}"`);
    process.exitCode = 1;
    continue;
  }
  const began = performance.now();
  let items = await make();
  if (values.only) items = items.filter((item) => item.label.includes(values.only!));
  mkdirSync(values.dir, { recursive: true });
  const path = join(values.dir, `${name}.png`);
  savePng(compose(items, Number(values.scale), Number(values.width), values.ground), path);
  console.log(`${path}: ${items.length} pictures in ${Math.round(performance.now() - began)} ms`);
}
