// Answers the page's messages. Only the game's own page in the game's own window is heard.
import type { AsyncMessages, LaunchFacts, OneWayMessages, SyncMessages } from '../src/core/bridge';
import { cfg, saveCfg } from './config';
import { host, type Sender } from './host';
import { getAutostart, setAutostart } from './login';
import { musicFolder, musicList } from './music';
import { isPage } from './page-files';
import type { saveFiles } from './save-file';
import { steamAch, steamCloudLoad, steamCloudSave } from './steam';
import { buildTray } from './tray';
import { applyMode, iconPath, live, setBounds, setOnTop, setOpacity, showWindow, TITLE } from './window';

const { app, ClipboardItem, clipboard, dialog, ipcMain, nativeImage, Notification, shell } = host;

/**
 * Each entry of SyncMessages is indexed like a pair, and its item 1 is the type of the reply.
 */
type Answer<M extends keyof SyncMessages> = SyncMessages[M][1];
/**
 * The mapped type demands one answer for each synchronous message, so a message added to the
 * bridge does not compile until it is answered here. Arguments stay unknown because they come from
 * the page, and each answer has to check or convert its own.
 */
type Answers = { [M in keyof SyncMessages]: (argument: unknown) => Answer<M> | Promise<Answer<M>> };
type Deeds = { [M in keyof OneWayMessages]: (...args: unknown[]) => void };
type LaterAnswers = { [M in keyof AsyncMessages]: () => AsyncMessages[M] | Promise<AsyncMessages[M]> };

/**
 * Without the test for a missing sender, undefined would equal the undefined of a window that is
 * gone, and the message would be heard.
 */
const fromWindow = ({ sender }: Sender) => !!sender && sender === live()?.webContents;

/**
 * The sender must be the window's main frame, so a frame embedded in the page is refused, and its
 * address must still be that of the game.
 */
const fromPage = (event: Sender) =>
  attempt(() => {
    const frame = event.senderFrame;
    return fromWindow(event) && !!frame && frame === live()?.webContents.mainFrame && isPage(frame.url);
  }, false); // a frame that has just gone refuses to be looked at

const ownFolder = () => musicFolder(cfg.musicDir);
/**
 * Anything but text is answered with false and never reaches the writer.
 */
const textOnly = (write: (text: string) => boolean) => (text: unknown) => typeof text === 'string' && write(text);

/**
 * Whatever format the data URL holds, it goes out as PNG. One that yields no picture is answered
 * with false at once; otherwise the reply comes when the clipboard has been written.
 */
function copyImage(dataURL: unknown): boolean | Promise<boolean> {
  const image = nativeImage.createFromDataURL(String(dataURL));
  if (image.isEmpty()) return false;
  const picture = new Blob([new Uint8Array(image.toPNG())], { type: 'image/png' });
  return clipboard.write([new ClipboardItem({ [picture.type]: picture })]).then(() => true);
}

/**
 * Electron lets go of a notification that nobody holds, and a click on it then does nothing. Windows calls one closed that
 * has only moved to its list, where it can still be clicked: so the latest are held, whatever has become of them.
 */
const notes: object[] = [];
const NOTES_HELD = 20;

function notify(title: unknown, body: unknown): void {
  if (!Notification.isSupported()) return;
  const note = new Notification({
    title: String(title || TITLE),
    body: String(body || ''),
    silent: true,
    icon: iconPath,
  });
  notes.push(note);
  // The 21st note pushes out the first, so the list cannot grow without end.
  if (notes.length > NOTES_HELD) notes.shift();
  note.on('click', showWindow);
  note.show();
}

async function pickMusic(): Promise<AsyncMessages['qm-music-pick']> {
  const parent = live();
  if (!parent) throw new Error('no window');
  const { canceled, filePaths } = await dialog.showOpenDialog(parent, {
    properties: ['openDirectory'],
    defaultPath: ownFolder() || app.getPath('music'),
  });
  // A cancelled dialog changes nothing, and the page still gets the present folder and its list.
  if (!canceled && filePaths[0]) {
    cfg.musicDir = filePaths[0];
    saveCfg();
  }
  return { folder: ownFolder(), files: musicList(ownFolder()), canceled };
}

const answersOf = (facts: LaunchFacts, saves: ReturnType<typeof saveFiles>): Answers => ({
  'qm-info': () => facts,
  'qm-save': textOnly(saves.write),
  'qm-load': (older) => saves.read(Number(older) || 0),
  'qm-backup': textOnly(saves.writeBackup),
  'qm-backup-load': saves.readBackup,
  'qm-mode-get': () => cfg.mode,
  'qm-bounds-get': () => live()?.getBounds() ?? null,
  'qm-copy-image': copyImage,
  'qm-ontop-get': () => !!cfg.onTop,
  'qm-autostart-get': getAutostart,
  'qm-autostart-set': (on) => {
    const took = setAutostart(!!on);
    buildTray();
    return took;
  },
  'qm-music-folder': ownFolder,
  'qm-steam-ach': textOnly(steamAch),
  'qm-steam-save': textOnly(steamCloudSave),
  'qm-steam-load': steamCloudLoad,
});

const deeds: Deeds = {
  'qm-mode': (mode) => applyMode(mode, false),
  'qm-ontop': setOnTop,
  'qm-opacity': setOpacity,
  'qm-notify': notify,
  'qm-bounds-set': setBounds,
  'qm-minimize': () => live()?.minimize(),
  'qm-close': () => live()?.close(),
  'qm-quit': () => app.quit(),
  'qm-music-open': () => {
    // The folder is looked up again at each call: with none picked, or one that has since gone, it
    // is empty text and nothing opens.
    if (ownFolder()) void shell.openPath(ownFolder());
  },
};

const laterAnswers: LaterAnswers = {
  'qm-music-pick': pickMusic,
  'qm-music-list': () => musicList(ownFolder()),
  'qm-music-clear': () => {
    // Empty text counts as no folder in musicFolder, so the next list is empty.
    cfg.musicDir = '';
    saveCfg();
    return true;
  },
};

/**
 * Must run once, and before the page sends its first message: Electron refuses a second handler
 * for the same invoked message.
 */
export function answerPage(facts: LaunchFacts, saves: ReturnType<typeof saveFiles>): void {
  for (const [message, answer] of Object.entries(answersOf(facts, saves))) {
    // The launch facts are asked for while the window is still on its way to the page.
    const heard = message === 'qm-info' ? fromWindow : fromPage;
    ipcMain.on(message, (event, argument) => {
      // The page waits for this reply, so one comes whatever happens.
      const reply = heard(event) ? attempt<unknown>(() => answer(argument), false) : null;
      const send = (value: unknown) => {
        event.returnValue = value;
      };
      // A synchronous message keeps the page blocked until returnValue is set, so a promise sets
      // it when it settles, and a rejected one sends false.
      if (reply instanceof Promise) reply.then(send, () => send(false));
      else send(reply);
    });
  }
  for (const [message, act] of Object.entries(deeds)) {
    ipcMain.on(message, (event, ...args) => {
      if (fromPage(event)) attempt(() => act(...args), undefined);
    });
  }
  for (const [message, answer] of Object.entries(laterAnswers)) {
    ipcMain.handle(message, (event) => {
      // The throw rejects the promise that the page holds, so here a refusal arrives as an error
      // and not as a value.
      if (!fromPage(event)) throw new Error('not the game');
      return answer();
    });
  }
}

/**
 * Catches only what is thrown during the call itself. A promise that rejects later passes through,
 * which is why answerPage handles rejection on its own.
 */
function attempt<T>(work: () => T, otherwise: T): T {
  try {
    return work();
  } catch {
    return otherwise;
  }
}
