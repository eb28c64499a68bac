// Light that adds to the picture instead of covering it: lamps, glowing eyes, a lantern's circle.
import { glowSprite } from '../held/things';
import { blit, G } from './frame';

/** From here on, what is drawn adds its colour to what lies below, until `coverAgain`. */
export function lighten(opacity: number): void {
  G.globalCompositeOperation = 'lighter';
  G.globalAlpha = opacity;
}

export function coverAgain(): void {
  G.globalAlpha = 1;
  G.globalCompositeOperation = 'source-over';
}

/** A soft round light about one of his pixels. */
export function shine(colour: string, x: number, y: number, opacity: number): void {
  lighten(opacity);
  blit(glowSprite(colour), x, y);
  coverAgain();
}
