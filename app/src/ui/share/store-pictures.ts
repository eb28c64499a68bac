// The pictures for the store's page, taken one after another from the developer's console.
import { game } from '../kit/game';
import { mini } from '../kit/state';
import { setMini } from '../strip/mode';
import { shotSave } from './photo-mode';

const SETTLE_MS = 2600;
const AFTER_MS = 1400;

type Tools = Record<string, (...args: unknown[]) => unknown>;

const STEPS: readonly [name: string, stage: (debug: Tools) => void][] = [
  [
    'ride',
    (debug) => {
      debug.ride('kamakura', true);
      debug.setPhase('day');
      debug.weather('clear');
      debug.passenger('granny');
    },
  ],
  [
    'town',
    (debug) => {
      debug.teleport('kyoto');
      debug.setPhase('day');
    },
  ],
  [
    'night',
    (debug) => {
      debug.wards(8);
      debug.spirit('kodama');
      debug.stationNight(1, false);
    },
  ],
  [
    'station',
    (debug) => {
      debug.nightEnd();
      debug.stLevel(6);
      debug.setPhase('day');
      debug.weather('clear');
      debug.passenger('granny');
    },
  ],
];

const pause = (ms: number) => new Promise((next) => setTimeout(next, ms));

async function run(): Promise<void> {
  for (const [name, stage] of STEPS) {
    try {
      stage(game().debug as Tools);
    } catch (error) {
      console.warn(`[shots] ${name}`, error);
    }
    await pause(SETTLE_MS);
    shotSave();
    await pause(AFTER_MS);
  }
}

export function shots(): readonly string[] {
  if (!mini) setMini(true);
  void run();
  return STEPS.map(([name]) => name);
}
