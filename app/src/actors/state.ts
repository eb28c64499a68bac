// What callers say about a figure with every drawing: one record, refilled for each call. Null counts as missing.
type Maybe<T> = T | null | undefined;

export interface ActorState {
  anim?: Maybe<string>;
  /** A yokai's state, where `anim` is missing. */
  state?: Maybe<string>;
  /** The caller's clock in seconds. */
  t?: Maybe<number>;
  /** 1 faces right, a negative value left. */
  dir?: Maybe<number>;
  /** Depth from 0, near, to 1, far. */
  z?: Maybe<number>;
  /** Whole numbers magnify; below 0.97 a reduced copy is drawn. */
  scale?: Maybe<number>;
  /** Who it is: turns on the memories of way, transitions, reactions and habits. */
  id?: Maybe<string | number>;
  /** An explicit frame. */
  f?: Maybe<number>;
  /** The distance walked in frame pixels, where the caller knows it. */
  dist?: Maybe<number>;
  /** False: stands. */
  moving?: Maybe<boolean>;
  /** Haze colour of far figures. */
  haze?: Maybe<string>;
  /** Seat height in pixels. */
  seat?: Maybe<number>;
  shadow?: Maybe<boolean>;
  alpha?: Maybe<number>;
  expr?: Maybe<string | { id: string }>;
  emote?: Maybe<string | { id: string }>;
  /** A habit, a seated act or "auto", a shopkeeper's act, or `bow` or `wave` under the umbrella. */
  activity?: Maybe<string>;
  /** Seconds since the shopkeeper's act began. */
  u?: Maybe<number>;
  /** Something is close; `reactDir` says on which side. */
  react?: Maybe<number | boolean>;
  reactDir?: Maybe<number>;
  /** False keeps the umbrella from being opened step by step. */
  trans?: Maybe<boolean>;
  /** Coat of an animal. */
  variant?: Maybe<number>;
  gold?: Maybe<boolean>;
  fx?: Maybe<boolean>;
}

/** A figure as drawn, in the target's pixels. */
export interface ActorBox {
  x: number;
  y: number;
  w: number;
  h: number;
}
