// What the album shows. News that lead there choose its tab first.

export const shown = {
  tab: 'yokai',
  /** The entry seen closely; it belongs to the tab that shows. */
  entry: null as string | null,
  /** The photo seen closely; 0 for none. */
  photo: 0,
};

export function albumTo(tab: string): void {
  Object.assign(shown, { tab: tab === 'mem' ? 'pass' : tab, entry: null, photo: 0 });
}
