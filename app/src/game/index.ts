// The simulation: assembles `QM.Game` from its public operations. Feature files register themselves in the table of hooks
// when they load; features.ts imports them.
import { QM } from '../core/qm';
import './features';
import type { GameApi } from './api';
import { debugConsole, focusTimer, laterOperations } from './operations/later';
import { moduleOperations } from './operations/module';
import { clockOperations, inputOperations, openingOperations } from './operations/play';
import { economyOperations, robotOperations } from './operations/robot';
import { nightOperations, stationOperations } from './operations/station';
import { R, state } from './records';

export const Game: GameApi = {
  ...moduleOperations,
  ...clockOperations,
  ...openingOperations,
  ...inputOperations,
  ...robotOperations,
  ...economyOperations,
  ...stationOperations,
  ...nightOperations,
  ...laterOperations,
  get state() {
    return state;
  },
  get R() {
    return R;
  },
  get debug() {
    return debugConsole();
  },
  get focus22() {
    return focusTimer();
  },
};

QM.Game = Game;
