// Assembles `QM.UI`: every part registers its own operations when it loads.
import { QM } from '../core/qm';
import './panels';
import './cards';
import { UI } from './registry';

QM.UI = UI;
