// The guard around each layer of a picture.
import { guarded } from './guard';

/** Paints one layer. When it fails it is left out, and the context stands as before; nothing is answered then. */
export const paint = <A extends unknown[], T>(painter: (...args: A) => T, ...args: A): T | undefined =>
  guarded(painter.name, painter, args);
