// Only one page plays the game: the one that was opened last. Two of them, saving in turns, would undo each other's days.

/** Takes the game over from any other page, and tells when another one does the same to this one. */
export function takeOver(lost: () => void): void {
  const held = () => new Promise<never>(() => undefined);
  globalThis.navigator?.locks?.request('quenmoor', { steal: true }, held).catch((error: DOMException) => {
    if (error.name === 'AbortError') lost();
  });
}
