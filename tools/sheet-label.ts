// The words below the pictures of a contact sheet.
import { label } from '../app/src/art/label';
import type { Ctx } from '../app/src/art/surface';

export function sheetLabel(ctx: Ctx, text: string, x: number, y: number): void {
  ctx.drawImage(label(text.toUpperCase(), '#ffffff'), x, y);
}
