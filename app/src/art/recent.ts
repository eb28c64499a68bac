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
  const kept = new Map<string, T>();
  let newest: string | undefined;
  const peek = (key: string): T | undefined => {
    const known = kept.get(key);
    if (known === undefined || key === newest) return known;
    kept.delete(key);
    kept.set(key, known);
    newest = key;
    return known;
  };
  return {
    peek,
    get(key, make) {
      const known = peek(key);
      if (known !== undefined) return known;
      const made = make();
      kept.set(key, made);
      newest = key;
      if (kept.size > limit) {
        const [[oldest, thing]] = kept;
        kept.delete(oldest);
        dropped?.(thing);
      }
      return made;
    },
    clear() {
      if (dropped) for (const thing of kept.values()) dropped(thing);
      kept.clear();
      newest = undefined;
    },
  };
}
