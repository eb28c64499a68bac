// Contact sheets of the animals: each kind once, every clip as a film strip, coats, and walks along the ground.
import { drawAnimal } from '../../app/src/actors/animals/draw';
import { coatsOf } from '../../app/src/actors/animals/quadrupeds';
import { ANF, ANIMALS, animalAnim } from '../../app/src/actors/animals/vocabulary';
import type { ActorState } from '../../app/src/actors/state';
import * as small from '../../app/src/art/animals';
import { R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';

const W = 32;
const GROUND = 27;

/** Animals side by side on a line of ground. */
function strip(id: string, states: readonly ActorState[], width = W): Surface {
  const sheet = new Surface(width * states.length, W);
  const ctx = sheet.getContext();
  R(ctx, 0, GROUND + 1, sheet.width, 1, '#5a7284');
  states.forEach((state, i) => void drawAnimal(ctx, width * i + 16, GROUND, id, state));
  return sheet;
}

const frames = (anim: string): ActorState[] => Array.from({ length: ANF.get(anim)![0] }, (_, f) => ({ anim, f }));

const clips = (ids: readonly string[]): SheetItem[] =>
  ids.flatMap((id) =>
    [...ANF.keys()]
      .filter((anim) => animalAnim(id as (typeof ANIMALS)[number], anim) === anim)
      .map((anim) => ({ label: `${id} ${anim}`, picture: strip(id, frames(anim)) })),
  );

/** Each as one meets it most. */
const USUAL: Partial<Record<string, string>> = { kite: 'fly', butterfly: 'fly', koi: 'walk', cat: 'walk' };
/** Wings open, and the lantern lit. */
const BEST: Partial<Record<string, number>> = { butterfly: 0, firefly: 3 };
const usual = (id: string) => USUAL[id] ?? 'idle';

/** Drawn at each pixel of a way, so that a foot on the ground must stay in its column. */
function way(id: string): Surface {
  const steps = 12;
  const sheet = new Surface(60, 26 * steps);
  const ctx = sheet.getContext();
  for (let i = 0; i < steps + 4; i++) {
    // The first steps only set it going.
    const y = 26 * Math.max(0, i - 4) + 24;
    if (i <= 4) R(ctx, 0, 0, 60, 26, '#6f8a9c');
    R(ctx, 0, y + 1, 60, 1, '#5a7284');
    for (let x = 4; x < 60; x += 8) R(ctx, x, y + 1, 1, 1, '#d8e4ea');
    drawAnimal(ctx, 16 + i, y, id, { id: `way|${id}`, anim: 'walk', t: i / 16 });
  }
  return sheet;
}

/** Every frame of the small sprites, and the sika deer's poses. */
const SMALL_ANIMS = ['idle', 'walk', 'run', 'eat', 'fly', 'look', 'sit', 'sleep'];
function smallSprites(): SheetItem[] {
  const row = (sprites: readonly Surface[]): Surface => {
    const [{ width, height }] = sprites;
    const sheet = new Surface((width + 2) * sprites.length, height);
    sprites.forEach((sprite, i) => void sheet.getContext().drawImage(sprite, (width + 2) * i, 0));
    return sheet;
  };
  const four = [0, 1, 2, 3];
  const frameOf = (id: string, anim: string, f: number): Surface => {
    let t = 0;
    while (t < 3 && small.animalFrame(anim, t) !== f) t += 0.01;
    return small.animal(id, anim, t);
  };
  return [
    ...small.ANIMALS.map((id) => ({
      label: id,
      picture: row(SMALL_ANIMS.flatMap((anim) => four.map((i) => frameOf(id, anim, i)))),
    })),
    ...['stand', 'walk', 'bow', 'graze'].map((pose) => ({
      label: pose,
      picture: row(four.map((f) => small.deer(f, pose, f > 1))),
    })),
  ];
}

/** Near and far, as scenes draw them on stone. */
function depths(id: string): Surface {
  const sheet = new Surface(200, W);
  const ctx = sheet.getContext();
  R(ctx, 0, 0, 200, W, '#c9bda0');
  [0, 0.25, 0.5, 0.75, 1].forEach((z, i) => {
    drawAnimal(ctx, 20 + 40 * i, GROUND, id, { anim: usual(id), f: 1, z, dir: i % 2 ? -1 : 1, shadow: true });
  });
  return sheet;
}

export const sheets: Sheets = {
  'animals-far': () => ANIMALS.map((id) => ({ label: id, picture: depths(id) })),
  'animals-plain': smallSprites,
  animals: () => ANIMALS.map((id) => ({ label: '', picture: strip(id, [{ anim: usual(id), f: BEST[id] ?? 1 }]) })),
  'animals-four-legs': () => clips(['deer', 'fox', 'tanuki', 'boar', 'cat', 'dog', 'monkey']),
  'animals-birds': () => clips(['crane', 'heron', 'crow', 'sparrow', 'kite', 'owl']),
  'animals-small': () => clips(['frog', 'butterfly', 'koi', 'dragonfly', 'firefly']),
  'animals-coats': () =>
    ANIMALS.filter((id) => coatsOf(id) > 1).map((id) => ({
      label: id,
      picture: strip(
        id,
        Array.from({ length: coatsOf(id) }, (_, variant) => ({ anim: usual(id), f: 1, variant })),
      ),
    })),
  'animals-way': () => ['deer', 'fox', 'cat', 'boar', 'crane'].map((id) => ({ label: id, picture: way(id) })),
};
