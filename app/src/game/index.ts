// The simulation: assembles `QM.Game` from its public operations.
import { QM } from '../core/qm';
import './connect';
import './debug/index';
import type { GameApi } from './api';
import { tools } from './debug/console';
import { focusWorld } from './focus/world';
import { featureOperations } from './operations/features';
import { moduleOperations } from './operations/module';
import { clockOperations, inputOperations, openingOperations } from './operations/play';
import { economyOperations, robotOperations } from './operations/robot';
import { nightOperations, stationOperations } from './operations/station';
import { R, state } from './records';

/**
 * Joins the operation groups into one object and publishes it as `QM.Game`. Groups are spread in
 * order, so of two operations with the same name the later one wins.
 */
export const Game: GameApi = {
  ...moduleOperations,
  ...clockOperations,
  ...openingOperations,
  ...inputOperations,
  ...robotOperations,
  ...economyOperations,
  ...stationOperations,
  ...nightOperations,
  ...featureOperations,
  // A getter reads the imported binding at each access, so callers get the current object even
  // after `state` has been assigned anew.
  get state() {
    return state;
  },
  get R() {
    return R;
  },
  get debug() {
    return tools;
  },
  get focus22() {
    return focusWorld;
  },
};

QM.Game = Game;
