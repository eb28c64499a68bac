// A cache with a limit, for what depends on a size, a place or a light: dragging the window's edge or visiting every town must not fill
// the memory. What was used longest ago goes first. Small sprites of a limited number belong into the kit's `get`, which never forgets.

export interface Recent<T> {
  /** The thing of a key, made when it isn't there. */
  get(key: string, make: () => T): T;
  /** The same without making one. */
  peek(key: string): T | undefined;
  clear(): void;
}

/** `dropped` hears of what has to go. */
export function recent<T>(limit: number, dropped?: (thing: T) => void): Recent<T> {
  // Most are asked for in every frame, and new ones are rare: so uses are counted, and the oldest is sought only when one has to go.
  const kept = new Map<string, { thing: T; used: number }>();
  let uses = 0;
  const peek = (key: string): T | undefined => {
    const known = kept.get(key);
    if (!known) return undefined;
    known.used = ++uses;
    return known.thing;
  };
  function dropOldest(): void {
    let [oldest, least] = ['', Number.POSITIVE_INFINITY];
    for (const [key, { used }] of kept) if (used < least) [oldest, least] = [key, used];
    const { thing } = kept.get(oldest)!;
    kept.delete(oldest);
    dropped?.(thing);
  }
  return {
    peek,
    get(key, make) {
      const known = peek(key);
      if (known !== undefined) return known;
      const thing = make();
      kept.set(key, { thing, used: ++uses });
      if (kept.size > limit) dropOldest();
      return thing;
    },
    clear() {
      if (dropped) for (const { thing } of kept.values()) dropped(thing);
      kept.clear();
    },
  };
}
