// Finished pictures side by side on labelled sheets, each at its full size; a new sheet begins where one would grow too high to be judged.
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';

export interface Photo {
  name: string;
  path: string;
  width: number;
  height: number;
  /** All that is shown of it. */
  part?: { x: number; y: number; width: number; height: number };
}

const GAP = 8;
const WORDS = 18;

const shown = ({ part, width, height }: Photo) => part ?? { x: 0, y: 0, width, height };

/** The pictures in rows, and the rows on sheets. */
function sheetsOf(photos: Photo[], width: number, height: number): Photo[][] {
  const sheets: Photo[][] = [];
  let [x, bottom, row] = [width, height, 0];
  // Alike ones together leave the fewest holes.
  for (const photo of photos.toSorted((a, b) => shown(a).height - shown(b).height)) {
    const [w, h] = [shown(photo).width + GAP, shown(photo).height + WORDS + GAP];
    if (x + w > width || h > row) {
      [x, row] = [0, h];
      bottom += h;
      if (bottom > height) {
        sheets.push([]);
        bottom = h;
      }
    }
    x += w;
    sheets.at(-1)!.push(photo);
  }
  return sheets;
}

function figure(photo: Photo): string {
  const { x, y, width, height } = shown(photo);
  return `<figure style="width:${width}px"><img src="data:image/png;base64,${readFileSync(photo.path, 'base64')}"
    style="width:${width}px;height:${height}px;object-position:${-x}px ${-y}px">${photo.name}</figure>`;
}

/** Writes `FOLDER/sheet-1.png` and so on; answers their paths. */
export async function savePhotoSheets(
  page: Page,
  photos: Photo[],
  folder: string,
  [width, height] = [1936, 1200],
): Promise<string[]> {
  const paths: string[] = [];
  for (const sheet of sheetsOf(photos, width, height)) {
    await page.setViewportSize({ width, height: 100 });
    await page.setContent(`<style>
      body { display: flex; flex-wrap: wrap; gap: ${GAP}px; margin: 0; background: #30343c }
      figure { margin: 0; font: 13px/${WORDS}px sans-serif; color: #fff; white-space: nowrap; overflow: hidden }
      img { display: block; object-fit: none }
    </style>${sheet.map(figure).join('')}`);
    const path = `${folder}/sheet-${paths.length + 1}.png`;
    await page.screenshot({ path, fullPage: true });
    paths.push(path);
  }
  return paths;
}
