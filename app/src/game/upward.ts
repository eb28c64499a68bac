// The two calls that go up: an activity begins, low down, with what its own feature sets up, and an import would make a circle.
// connect.ts names who answers.
interface Upward {
  /** A stay in a town. */
  stayStart: typeof import('./town/stay').stayStart;
  /** A night at the station. */
  startNightAct: typeof import('./night/station').startNightAct;
}

export let up: Upward;
export function connect(answers: Upward): void {
  up = answers;
}
