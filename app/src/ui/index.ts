// Assembles `QM.UI`: every part registers its own operations, panels and cards when it loads. The station's panels come first, as they do
// in the navigation.
import { QM } from '../core/qm';
import './station';
import './start';
import './kit/effects';
import './messages/toasts';
import './kit/blocks';
import './panels/robot/panel';
import './panels/map/panel';
import './panels/train/panel';
import './panels/album/panel';
import './panels/journal/panel';
import './panels/settings/panel';
import './panels/news/panel';
import './photos/frames';
import './share/photo-mode';
import './share/store-pictures';
import './pending/panel';
import './popups';
import './radio';
import './strip/controls';
import './strip/mode';
import './cards';
import './panels/collections';
import './focus';
import './strip-menu';
import { UI } from './registry';

QM.UI = UI;
