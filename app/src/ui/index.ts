// Assembles `QM.UI`: every part registers its own operations, panels and cards when it loads. The station's panels come first, as they do
// in the navigation.
import { QM } from '../core/qm';
import './station';
import './start';
import './effects';
import './toasts';
import './blocks';
import './robot/panel';
import './map/panel';
import './train/panel';
import './album/panel';
import './journal/panel';
import './settings/panel';
import './news/panel';
import './photos/frames';
import './share/photo-mode';
import './share/store-pictures';
import './pending/panel';
import './popups';
import './radio';
import './panels';
import './cards';
import './collections';
import './focus';
import './strip-menu';
import { UI } from './registry';

QM.UI = UI;
