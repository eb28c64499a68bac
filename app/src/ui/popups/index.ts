// The small things that come up over both forms of the window.
import { provide } from '../registry';
import './autostart';
import { addLanguageButtons } from './language';
import './maker-note';
import { bindMenus } from './menu';
import './notify';
import { bindTyphoonCard } from './typhoon-card';

provide({
  popupsInit() {
    bindMenus();
    addLanguageButtons();
    bindTyphoonCard();
  },
});
