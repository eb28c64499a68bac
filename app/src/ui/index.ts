// Assembles `QM.UI`: every part registers its own operations, panels and cards when it loads.
import { QM } from '../core/qm';
import './start';
import './effects';
import './toasts';
import './blocks';
import './robot/panel';
import './settings/panel';
import './pending/panel';
import './panels';
import './cards';
import { UI } from './registry';

QM.UI = UI;
