// Contact sheets of the landmark kit, in every size that towns, postcards and stamps ask for.
import { R } from '../../app/src/art/pixels';
import { type Ctx, Surface } from '../../app/src/art/surface';
import * as landmarks from '../../app/src/render/town/landmarks';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Draws the landmarks on small pictures of sky and ground, at sizes from well over a hundred
 * pixels down to a few. The exported table holds a function, so nothing is painted until the sheet
 * is asked for. It goes through item, which makes the surface and hands the draw callback a
 * context, the middle x and the y to stand on; the callback passes these to one landmark painter.
 * Pictures share no surface, so their order matters only for the sheet.
 */
const { torii, toriiRefl, pagoda, castle, bigHall, bigGate, fuji, buddha, latTower, kotoji, yukitsuri } = landmarks;

function item(label: string, width: number, height: number, draw: (x: Ctx, cx: number, by: number) => void): SheetItem {
  // Callers scale their sizes, so these can be fractions: hall 170 asks for 0.62 * 170 + 14 =
  // 119.4 rows and gets 120. Rounding up keeps the last partial row or column.
  const [w, h] = [Math.ceil(width), Math.ceil(height)];
  const picture = new Surface(w, h);
  const x = picture.getContext();
  R(x, 0, 0, w, h, '#a8cce0');
  R(x, 0, h - 6, w, 6, '#8a9a6c');
  // The ground strip begins at h - 6 and the landmark stands at h - 4, two rows into it, so no sky
  // shows under its foot.
  draw(x, w / 2, h - 4);
  return { label, picture };
}

const gate = (w: number, h: number) =>
  item(`gate ${w}`, w + 24, h + 12, (x, cx, by) => {
    // bigGate takes this kit besides the picture's own context. The emx surface has the picture's
    // size, and what lands there or in the lists is dropped after the call.
    const kit = { emx: new Surface(w + 24, h + 12).getContext(), lights: [], lanterns: [], neon: [] };
    bigGate(kit, x, cx, by, w, h);
  });

export const sheets: Sheets = {
  landmarks: () => [
    ...[104, 40, 24, 9].map((w) =>
      item(`torii ${w}`, w + 40, w + 22, (x, cx, by) => torii(x, cx, by, w, w, '#e0452b')),
    ),
    item('in water', 60, 60, (x, cx) => {
      // This covers the ground strip that item has already painted. The gate then stands at 32,
      // two rows below the waterline, and its reflection starts at 33.
      R(x, 0, 30, 60, 30, '#4a7a9a');
      torii(x, cx, 32, 32, 26, '#e0452b');
      toriiRefl(x, cx, 33, 32, 20, '#e0452b');
    }),
    ...[110, 70, 34].map((h) =>
      item(`pagoda ${h}`, h, h + 12, (x, cx, by) => pagoda(x, cx, by, h, '#8a3a2a', '#4a4a54')),
    ),
    ...[100, 60, 30].map((h) =>
      item(`castle ${h}`, h + 10, h + 12, (x, cx, by) =>
        castle(x, cx, by, h, '#f0ece0', '#3e6a5a', '#d4af37', '#8a867c'),
      ),
    ),
    item('castle, one ink', 34, 30, (x, cx, by) => castle(x, cx, by, 22, '#b23a2a', '#b23a2a', '#b23a2a', '#b23a2a')),
    ...[170, 96, 40].map((w) => item(`hall ${w}`, w + 16, 0.62 * w + 14, (x, cx, by) => bigHall(x, cx, by, w))),
    gate(148, 172),
    gate(66, 60),
    gate(48, 30),
    gate(30, 40),
    ...[0.4, 0.12, 0].map((snow) =>
      item(`fuji ${snow}`, 180, 80, (x, cx, by) => fuji(x, cx, by, 176, 66, snow, '#6a7cb0', 180)),
    ),
    item('fuji, small', 60, 30, (x, cx, by) => fuji(x, cx, by, 54, 22, 0.4, '#6a7cb0', 60)),
    ...[150, 60, 28, 20].map((h) => item(`buddha ${h}`, h + 8, h + 10, (x, cx, by) => buddha(x, cx, by, h))),
    ...[132, 60].map((h) => item(`mast ${h}`, 40, h + 10, (x, cx, by) => void latTower(x, cx, by, h))),
    ...[100, 22].flatMap((h) =>
      [false, true].map((snow) =>
        item(`lantern ${h}`, 1.3 * h + 8, h + 10, (x, cx, by) => void kotoji(x, cx, by, h, snow)),
      ),
    ),
    ...[158, 44].flatMap((h) =>
      [false, true].map((snow) => item(`pine ${h}`, 1.2 * h, h + 12, (x, cx, by) => yukitsuri(x, cx, by, h, snow))),
    ),
  ],
};
