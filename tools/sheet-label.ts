// The words below the pictures of a contact sheet.
import { label } from '../app/src/art/label';
import type { Ctx } from '../app/src/art/surface';

const SCALE = 2;
export const labelWidth = (text: string) => text.length * 4 * SCALE;
export const LABEL_HEIGHT = 6 * SCALE;

export function sheetLabel(ctx: Ctx, text: string, x: number, y: number): void {
  ctx.drawImage(label(text.replaceAll('_', '-'), { sc: SCALE }), x, y);
}
