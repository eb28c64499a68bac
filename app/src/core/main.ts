// The spine of the page: starts game, interface and renderer in this order, binds input, runs the frame loop, and stores the game
// whenever the player might be about to leave.
import { CONFIG } from './config';
import { bindInput } from './input';
import { Loop } from './loop';
import type { MainApi } from './main-api';
import { game, ui } from './neighbours';
import { takeOver } from './one-page';
import { showNotice } from './page-notice';
import { Picture } from './picture';
import { QM } from './qm';

let deskHidden = false;
let loop: Loop | undefined;

function saveNow(): void {
  try {
    game().save?.();
    QM.Save?.flush();
  } catch (error) {
    console.warn('[save]', error);
  }
}

/** The window goes out of sight, maybe for good. */
function leave(): void {
  loop?.rest();
  try {
    game().onHide?.();
  } catch (error) {
    console.warn('[hide]', error);
  }
  saveNow();
}

const Main: MainApi = {
  fps: 0,
  hidden: () => document.hidden || deskHidden,
  setDeskHidden(hidden) {
    deskHidden = hidden;
    if (hidden) leave();
    else loop?.wake();
  },
};
QM.Main = Main;

function startInterface(): void {
  try {
    ui().init?.();
  } catch (error) {
    console.error('[ui] init failed', error);
  }
}

const layout = () => {
  try {
    ui().layout?.();
  } catch (error) {
    console.error('[ui] layout failed', error);
  }
};

function watchForLeaving(): void {
  document.addEventListener('visibilitychange', () => (document.hidden ? leave() : loop?.wake()));
  try {
    globalThis.QMDesk?.onVis?.((visible) => Main.setDeskHidden(!visible));
  } catch {
    // Without the shell's word only the document's own visibility counts.
  }
  addEventListener('pagehide', saveNow);
  addEventListener('beforeunload', saveNow);
  setInterval(saveNow, CONFIG.SAVES.fileSec * 1000);
}

/** Another page has the game now: this one saves nothing more, and falls silent. */
function stepBack(): void {
  QM.Save = undefined;
  loop?.stop();
  loop = undefined;
  QM.Audio?.setMuted(true);
  // Gone for everyone who would make it sound again.
  QM.Audio = undefined;
  showNotice('elsewhere', () => location.reload());
}

/** Runs once, when every module is there. */
export function startPage(): void {
  takeOver(stepBack);
  try {
    game().init?.();
  } catch (error) {
    // Without a game nothing may run on, least of all a save.
    console.error('[game] init failed', error);
    showNotice('failed');
    return;
  }
  startInterface();
  const picture = new Picture(document.getElementById('game') as HTMLCanvasElement);
  picture.start();
  // After the renderer, which may have resized the canvas; and after its own listener on every later resize.
  layout();
  addEventListener('resize', layout);
  bindInput(picture);
  loop = new Loop({
    picture,
    hidden: Main.hidden,
    saveNow,
    measured: (fps) => {
      Main.fps = fps;
    },
  });
  watchForLeaving();
  loop.start();
}
