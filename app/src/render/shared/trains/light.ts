// Two ways to add light to a picture: straight onto the frame, or through a context, which is slower but keeps to its clip and shift.
import { css, type Triple } from '../../../art/kit';
import type { Ctx, Surface } from '../../../art/surface';
import { addDots, layDots } from '../../layers/onto-frame';
import { shineRect } from '../../light/shine';

export interface Light {
  rect(x: number, y: number, w: number, h: number, colour: Triple, strength: number): void;
  picture(picture: Surface, x: number, y: number, strength: number): void;
  /** Lays it over the picture in its own colours: a lit thing, not a light. */
  cover(picture: Surface, x: number, y: number, strength: number): void;
}

export const onFrame: Light = { rect: shineRect, picture: addDots, cover: layDots };

let onto: Ctx;
const colours = new Map<Triple, string>();
const textOf = (colour: Triple): string => {
  let text = colours.get(colour);
  if (!text) {
    text = css(colour);
    colours.set(colour, text);
  }
  return text;
};
const inContext: Light = {
  rect(x, y, w, h, colour, strength) {
    onto.globalAlpha = Math.min(1, strength);
    onto.fillStyle = textOf(colour);
    onto.fillRect(x, y, w, h);
  },
  picture(picture, x, y, strength) {
    onto.globalAlpha = Math.min(1, strength);
    onto.drawImage(picture, x, y);
  },
  cover(picture, x, y, strength) {
    onto.globalCompositeOperation = 'source-over';
    this.picture(picture, x, y, strength);
    onto.globalCompositeOperation = 'lighter';
  },
};

/** Lets `draw` add its light through a context, which is as before afterwards. */
export function throughContext(ctx: Ctx, draw: (light: Light) => void): void {
  onto = ctx;
  ctx.globalCompositeOperation = 'lighter';
  draw(inContext);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
