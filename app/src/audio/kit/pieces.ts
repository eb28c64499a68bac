// Work that may rest: a function that answers a generator is done in pieces, any other at once.
export function* inPieces(work: () => unknown): Generator {
  const pieces = work();
  if (pieces && typeof pieces === 'object' && 'next' in pieces) yield* pieces as Generator;
}
