// Who keeps something outside the saved game, in module variables, on the page or in the sound, empties it when another game takes the
// running one's place: loaded, imported or begun anew. Here each says how.

const all = new Set<() => void>();

/** `forget` runs whenever another game becomes the running one, before its first moment. */
export const onNewGame = (forget: () => void): void => {
  all.add(forget);
};

/** For whoever enters a game. One that fails keeps none of the others from forgetting. */
export function forgetFormerGame(): void {
  for (const forget of all) {
    try {
      forget();
    } catch (error) {
      console.error('[game] something of the former game stays', error);
    }
  }
}
