// What was on screen and in mind belonged to the game before: the next one begins without it.
import { CONFIG } from '../../core/config';
import { forgetFormerGame } from '../../core/new-game';
import { R, state } from '../records';
import type { Runtime } from '../runtime';

export function resetRuntime(): void {
  Object.assign(R, {
    scene: 'station',
    manualT: 0,
    carMode: false,
    carSel: null,
    night: null,
    nightWait: 0,
    nightAuto: null,
    v8r: null,
    v8out: null,
    dialog: null,
    train: null,
    localT: Number.NEGATIVE_INFINITY,
    deedAsk: null,
    lastPhase: null,
    lastPlace: null,
    lastWeather: null,
    lastMusic: null,
    lastSeason: null,
    lastDrum: false,
    lastReal: 0,
    cold: null,
    cut: null,
    look: null,
    life: null,
    tripRes: null,
    glow: null,
    photoT: 0,
    exit: null,
    br21: null,
    depHold: 0,
    paxReply: null,
    paxSay: null,
    rideTalk: null,
    photoCap: null,
    // The night and whom it brought.
    n20: null,
    n20sl: 0,
    n20far: undefined,
    v8place: null,
    v8f: null,
    yk16L: undefined,
    yk16T: undefined,
    yk16f: null,
    yk16now: false,
    // The robot's stall and pack, and his work at a building site.
    st14: null,
    found14: undefined,
    j16: null,
    open16: null,
    j16last: undefined,
    h16: undefined,
    h22: undefined,
  } satisfies Partial<Runtime>);
  R.passengers.length = 0;
  R.resL.length = 0;
  R.pickups.station.length = 0;
  R.pickups.fields.length = 0;
  R.garden.mode = false;
  R.garden.cur = null;
  if (state.robot.awake) Object.assign(R.robot, { x: 100, y: CONFIG.LAYOUT.feetY, mode: 'idle' });
  forgetFormerGame();
}
