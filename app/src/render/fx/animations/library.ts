// Painted animations: each is a rule that paints any moment of it. They are played once at a point, or baked into a loop piece by
// piece, so that no frame waits for them. The animations themselves are in the files beside this one.
import { mk } from '../../../art/kit';
import type { Ctx, Surface } from '../../../art/surface';
import { airLoops } from './air';
import { smallAnimations } from './small';

export interface Animation {
  w?: number;
  h?: number;
  /** The point of the picture that is put onto the wished point; its middle when absent. */
  origin?: readonly [number, number];
  seconds?: number;
  /** Pictures in one playing; a loop is baked with as many as its user wants. */
  pictures?: number;
  /** Paints the moment `u`, from 0 up to 1, onto an empty picture. */
  paint(ctx: Ctx, u: number, seed: number): void;
}

/** All known animations by name. */
export const library: ReadonlyMap<string, Animation> = new Map(Object.entries({ ...airLoops, ...smallAnimations }));

interface About {
  size: readonly [number, number];
  origin: readonly [number, number];
  seconds: number;
}
export function aboutOf(name: string): About | null {
  const known = library.get(name);
  if (!known) return null;
  const { w = 64, h = 64, seconds = 1 } = known;
  return { size: [w, h], origin: known.origin ?? [w >> 1, h >> 1], seconds };
}

export interface PlayOptions {
  seed?: number;
}

/** The pictures of an animation, painted one after the other. */
class Reel {
  private readonly pictures: Surface[] = [];
  constructor(
    private readonly animation: Animation,
    private readonly length: number,
    private readonly seed: number,
  ) {}

  get ready(): boolean {
    return this.pictures.length >= this.length;
  }

  /** Paints the next picture. */
  step(): void {
    if (this.ready) return;
    const { w = 64, h = 64 } = this.animation;
    const picture = mk(w, h);
    this.animation.paint(picture.getContext(), this.pictures.length / this.length, this.seed);
    this.pictures.push(picture);
  }

  /** The picture at a share of the playing time. */
  show(u: number): Surface {
    const i = Math.min(this.length - 1, Math.floor(u * this.length));
    while (this.pictures.length <= i) this.step();
    return this.pictures[i];
  }
}

export interface Player {
  /** Goes on by some seconds and gives the picture to show. */
  advance(dt: number): Surface;
}

const played = new Map<string, Reel>();

export function play(name: string, { seed = 1 }: PlayOptions = {}): Player | null {
  const animation = library.get(name);
  if (!animation) return null;
  const key = `${name}|${seed}`;
  const reel = played.get(key) ?? new Reel(animation, animation.pictures ?? 12, seed);
  played.set(key, reel);
  let age = 0;
  return {
    advance(dt) {
      age += dt;
      return reel.show(age / (animation.seconds ?? 1));
    },
  };
}

export interface Loop {
  readonly ready: boolean;
  /** Does a slice of the work. */
  step(): void;
  /** The picture of a time in seconds; the loop repeats for ever. */
  at(t: number): Surface;
}

export function bake(name: string, { seed = 1 }: PlayOptions, pictures: number): Loop | null {
  const animation = library.get(name);
  if (!animation) return null;
  const reel = new Reel(animation, pictures, seed);
  const { seconds = 1 } = animation;
  return {
    get ready() {
      return reel.ready;
    },
    step: () => reel.step(),
    at(t) {
      const u = t / seconds;
      return reel.show(u - Math.floor(u));
    },
  };
}
