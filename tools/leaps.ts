// Finds what leaps in a row of pictures: much that changes at once and neither before nor after, or somebody who is suddenly elsewhere.
import { SIDE } from './changes';

/** What a picture tells about movement. */
export interface Still {
  /** How much each square of the picture differs from the one before, 0 to 255, row by row. */
  changes: number[][];
  /** The column of everybody in the view. */
  places: Record<string, number>;
  /** Another value is another scene. */
  scene: string;
  /** What is being said and thought. */
  words: string;
  /** Lightning, or a camera's flash. */
  flash: boolean;
}

/** What leaps, in words, by the picture's number. */
export type Leaps = Record<number, string[]>;

/** How many pictures after one must be known to tell whether it is out of the ordinary. */
export const LATER = 12;
/** With fewer pictures before it nothing is out of the ordinary. */
const SETTLED = 3;
/** Pictures that a new scene may take until it is whole. */
const ARRIVING = 5;
/** Columns a second: nobody walks as fast. */
const FASTEST = 60;
const MUCH = 300;
/** Pictures: nobody reads as fast. */
const TO_READ = 4;

/** Those that tell, without the very next: what flashes changes there and back. */
const beside = (at: number) => [-6, -5, -4, -3, -2, 2, 3, 4, 5, 6].map((by) => at + by);

/** Where the picture changes out of the ordinary, and how much in all. */
function burst(stills: Still[], at: number): { sum: number; where: string } {
  const others = beside(at).flatMap((i) => stills[i] ?? []);
  const found = { sum: 0, most: 0, where: '' };
  stills[at].changes.forEach((squares, row) => {
    squares.forEach((change, column) => {
      const more = change - 2 * Math.max(...others.map(({ changes }) => changes[row]?.[column] ?? 0)) - 6;
      if (more <= 0) return;
      found.sum += more;
      if (more > found.most) Object.assign(found, { most: more, where: `${column * SIDE},${row * SIDE}` });
    });
  });
  return found;
}

/** What leaps in one of the pictures; nothing where the scene changes or something flashes. */
export function leapsAt(stills: Still[], at: number, every: number): string[] {
  const now = stills[at];
  const lately = stills.slice(Math.max(0, at - ARRIVING), at + 1);
  if (at < SETTLED || lately.some(({ scene, flash }) => flash || scene !== now.scene)) return [];
  const found: string[] = [];
  const before = stills[at - 1];
  const speaks = now.words !== before.words;
  if (speaks && now.words && stills.slice(at, at + TO_READ).some(({ words }) => words !== now.words))
    found.push(`words flash up: ${now.words}`);
  // Words come and go at once.
  const { sum, where } = burst(stills, at);
  // Where a train comes in, each picture is a surprise.
  const usual = 2 * Math.max(...beside(at).map((i) => (stills[i] ? burst(stills, i).sum : 0)));
  // And where the camera moves, all of it.
  const moving = 0.05 * now.changes.flat().reduce((all, change) => all + change, 0);
  if (sum > MUCH + usual + moving && !speaks) found.push(`much changes (${sum}) around ${where}`);
  for (const [who, x] of Object.entries(now.places)) {
    const step = Math.abs(x - before.places[who]);
    if (step > (FASTEST * every) / 1000 + 2) found.push(`${who} leaps ${Math.round(step)} columns`);
  }
  return found;
}
