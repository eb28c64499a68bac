/// <reference types="vite/client" />
// Loads the game's rooms in their order, each completely before the next, then starts it. A room that is missing or fails to
// load switches its own feature off: everything else calls it only when it is there.
import './core/config';
import './core/save';
import { bringEmoji } from './core/emoji';
import { startPage } from './core/main';

const ROOMS = ['text', 'data', 'audio', 'art', 'robot', 'actors', 'render', 'game', 'night', 'ui'];
const doors = import.meta.glob('./*/index.ts');
const emoji = bringEmoji().catch((error) => console.error('[start] emoji', error));

for (const room of ROOMS) {
  try {
    await doors[`./${room}/index.ts`]?.();
  } catch (error) {
    console.error(`[start] ${room} failed to load`, error);
  }
}
await emoji;
startPage();
