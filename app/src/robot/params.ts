// The record that a caller fills before each draw of the robot. The robot reads it and never writes it.
// Which fields mean what to the picture is told where they are read; unset fields may be missing or null.
import type { SiteJob, StallView } from '../core/records/view';

/** A field that a caller may leave unset. */
export type Maybe<T> = T | null | undefined;

interface PartChoice {
  head?: Maybe<string>;
  body?: Maybe<string>;
  arms?: Maybe<string>;
  legs?: Maybe<string>;
  antenna?: Maybe<string>;
}

/** Colour strings or ids of paints. */
interface ColourChoice {
  main?: Maybe<string>;
  accent?: Maybe<string>;
  eye?: Maybe<string>;
}

export interface WearChoice {
  head?: Maybe<string>;
  neck?: Maybe<string>;
  back?: Maybe<string>;
  badge?: Maybe<string>;
}

/** What he carries on his back: item ids, how full it is (0..1), and a frame box or a bag. */
export interface PackChoice {
  items?: Maybe<readonly string[]>;
  full?: Maybe<number>;
  kind?: Maybe<string>;
}

/** The driver's desk: where his hands lie, how he leans and looks. */
export interface CabDesk {
  hN?: Maybe<readonly [number, number]>;
  hF?: Maybe<readonly [number, number]>;
  gN?: Maybe<number>;
  gF?: Maybe<number>;
  /** How far the near arm points out to point and call a signal, and where to. */
  pt?: Maybe<number>;
  ptx?: Maybe<number>;
  pty?: Maybe<number>;
  call?: Maybe<number | boolean>;
  lx?: Maybe<number>;
  ly?: Maybe<number>;
  lean?: Maybe<number>;
  turn?: Maybe<number>;
  hx?: Maybe<number>;
  hy?: Maybe<number>;
  reach?: Maybe<number>;
}

/** What the clips read of his step at a building site. */
export type JobStep = Pick<SiteJob, 'step' | 'item' | 'high' | 'climb' | 'walk' | 'twice' | 'struck' | 'every'>;

export interface RigParams {
  id?: Maybe<string>;
  anim?: Maybe<string>;
  /** Any number that changes whenever the same anim begins anew, as with each tap that strokes him. */
  cue?: Maybe<number>;
  /** World time in seconds. */
  t?: Maybe<number>;
  /** Below 0 he faces left. */
  dir?: Maybe<number>;
  scale?: Maybe<number>;
  turn?: Maybe<number>;
  noState?: Maybe<boolean>;
  shadow?: Maybe<boolean>;
  /** Night glow, 0..1. */
  glow?: Maybe<number>;
  parts?: Maybe<PartChoice>;
  colors?: Maybe<ColourChoice>;
  wear?: Maybe<WearChoice>;
  rust?: Maybe<number>;
  mood?: Maybe<number>;
  holding?: Maybe<string>;
  /** Height of the seat in pixels; 0 is the ground. */
  seat?: Maybe<number>;
  noZ?: Maybe<boolean>;
  pack?: Maybe<PackChoice>;
  name?: Maybe<string>;
  expr?: Maybe<string>;
  eyes?: Maybe<{
    shape?: Maybe<string>;
    lid?: Maybe<number>;
    pupil?: Maybe<{ x?: Maybe<number>; y?: Maybe<number> }>;
    glow?: Maybe<number>;
  }>;
  emote?: Maybe<{ id: string; t?: Maybe<number>; f?: Maybe<number> }>;
  target?: Maybe<{ kind?: Maybe<string>; x?: Maybe<number> }>;
  look?: Maybe<{ kind?: Maybe<string>; x: number; y?: Maybe<number> }>;
  env?: Maybe<{ ph?: Maybe<string>; wx?: Maybe<string>; cd?: Maybe<number>; cx?: Maybe<number> }>;
  cab?: Maybe<CabDesk>;
  job?: Maybe<JobStep>;
  /** His own stall at a market. */
  stall?: Maybe<Pick<StallView, 'phase'>>;
  /** Framing of a portrait. */
  full?: Maybe<boolean>;
  bg?: Maybe<boolean>;
  /** Older callers' ways to say the same: paint, legs, a held broom or lantern, the red scarf. */
  paint?: Maybe<string>;
  legs?: Maybe<string>;
  arms?: Maybe<string>;
  scarf?: Maybe<boolean | string>;
}
