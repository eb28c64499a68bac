// Finished pictures side by side on labelled sheets, each at its full size; a new sheet begins where one would grow too high to be judged.
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';

export interface Photo {
  name: string;
  path: string;
  width: number;
  height: number;
}

const WIDTH = 1936;
const HEIGHT = 1200;
const GAP = 8;
const WORDS = 18;

/** The pictures in rows, and the rows on sheets. */
function sheetsOf(photos: Photo[]): Photo[][] {
  const sheets: Photo[][] = [];
  let [x, bottom, row] = [WIDTH, HEIGHT, 0];
  // Alike ones together leave the fewest holes.
  for (const photo of photos.toSorted((a, b) => a.height - b.height)) {
    const [w, h] = [photo.width + GAP, photo.height + WORDS + GAP];
    if (x + w > WIDTH || h > row) {
      [x, row] = [0, h];
      bottom += h;
      if (bottom > HEIGHT) {
        sheets.push([]);
        bottom = h;
      }
    }
    x += w;
    sheets.at(-1)!.push(photo);
  }
  return sheets;
}

const figure = ({ name, path, width }: Photo) =>
  `<figure style="width:${width}px"><img src="data:image/png;base64,${readFileSync(path, 'base64')}">${name}</figure>`;

/** Writes `FOLDER/sheet-1.png` and so on; answers their paths. */
export async function savePhotoSheets(page: Page, photos: Photo[], folder: string): Promise<string[]> {
  const paths: string[] = [];
  for (const sheet of sheetsOf(photos)) {
    await page.setViewportSize({ width: WIDTH, height: 100 });
    await page.setContent(`<style>
      body { display: flex; flex-wrap: wrap; gap: ${GAP}px; margin: 0; background: #30343c }
      figure { margin: 0; font: 13px/${WORDS}px sans-serif; color: #fff; white-space: nowrap; overflow: hidden }
      img { display: block }
    </style>${sheet.map(figure).join('')}`);
    const path = `${folder}/sheet-${paths.length + 1}.png`;
    await page.screenshot({ path, fullPage: true });
    paths.push(path);
  }
  return paths;
}
