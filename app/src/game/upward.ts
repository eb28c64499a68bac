// The few calls that go up: a low file asks for what a higher one decides, and an import would make a circle. connect.ts names who answers.
export interface Upward {
  /** An activity begins with what its own feature sets up: a stay in a town, a night on watch. */
  stayStart: typeof import('./town/stay').stayStart;
  startNightAct: typeof import('./night/station').startNightAct;
  /** Where the animals and the chores of the moment are. */
  anTarget: typeof import('./animals/with-robot').anTarget;
  v12Where: typeof import('./robot/chores/planning').v12Where;
  /** The passengers of the day come by train; one of them may be the guest of a moment. */
  callTrain: typeof import('./station/trains').callTrain;
  d20GuestMeet: typeof import('./moments/guest').d20GuestMeet;
  /** The trip on the board, and the small things that happen on the way. */
  v11Planned: typeof import('./board/plan').v11Planned;
  d20RidePlan: typeof import('./moments/ride-beats').d20RidePlan;
  d20Beats: typeof import('./moments/ride-beats').d20Beats;
}

export let up: Upward;
export function connect(answers: Upward): void {
  up = answers;
}
