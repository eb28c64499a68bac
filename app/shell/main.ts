// The program that the player starts: one instance, one window, and the order in which its parts come up.
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { homedir } from 'node:os';
import { dirname, join } from 'node:path';
import { cfg, loadCfg } from './config';
import { fades, host } from './host';
import { openedAtLogin } from './login';
import { answerPage } from './messages';
import { musicFolder, musicResponse } from './music';
import { PAGE_SCHEME, pageResponse } from './page-files';
import { saveFiles } from './save-file';
import { initSteam, resolveAppId, type SteamLibrary, steam } from './steam';
import { buildTray } from './tray';
import { startedOnX11 } from './wayland';
import { create, showWindow, watchScreens, whenChanged } from './window';

const { app, powerMonitor, protocol, session } = host;

/** The app id that the build was made for; 0 for none. */
function builtAppId(): number {
  try {
    return Number(JSON.parse(readFileSync(join(__dirname, 'buildinfo.json'), 'utf8')).steamAppId) || 0;
  } catch {
    return 0;
  }
}

function startSteam(): void {
  const folders = [dirname(app.getPath('exe')), process.cwd(), __dirname];
  const reach = () => {
    // Where no Steam is installed, its library complains aloud.
    if (process.platform === 'linux' && !existsSync(join(homedir(), '.steam'))) throw new Error('no Steam');
    return createRequire(__filename)('steamworks.js') as SteamLibrary;
  };
  initSteam(
    resolveAppId(process.env, folders, builtAppId(), app.isPackaged),
    reach,
    process.env.QM_STEAM_OVERLAY === '1',
  );
}

/** The page may put its share texts and pictures on the clipboard; nothing else is granted. */
function denyPermissions(): void {
  const granted = (permission: string) => permission === 'clipboard-sanitized-write';
  session.defaultSession.setPermissionRequestHandler((_page, permission, answer) => answer(granted(permission)));
  session.defaultSession.setPermissionCheckHandler((_page, permission) => granted(permission));
}

function openGame(): void {
  denyPermissions();
  const page = join(__dirname, '..', 'page');
  protocol.handle(PAGE_SCHEME, (request) => pageResponse(page, request));
  try {
    protocol.handle('qmmusic', (request) => musicResponse(musicFolder(cfg.musicDir), request));
  } catch {
    // Only the player's own music stays silent.
  }
  const autostarted = openedAtLogin();
  const { available, appId } = steam;
  const facts = { autostarted, fades, steam: available, steamAppId: available ? appId : 0, version: app.getVersion() };
  answerPage(facts, saveFiles(app.getPath('userData')));
  whenChanged(buildTray);
  watchScreens();
  // macOS says so at a click in the Dock and at a second start, but also as the program starts, where nothing may take the focus.
  create(autostarted, () => app.on('activate', showWindow));
  buildTray();
}

/** Linux waits for a program that wants to end by itself, and then the page can save. */
function quitAtShutdown(): void {
  if (process.platform !== 'linux') return;
  powerMonitor.on('shutdown', (event) => {
    event?.preventDefault();
    app.quit();
  });
}

function start(): void {
  app.on('second-instance', showWindow);
  app.on('window-all-closed', () => app.quit());
  quitAtShutdown();
  app.setAppUserModelId('game.quenmoor.station');
  startSteam();
  loadCfg(app.getPath('userData'));
  app.whenReady().then(openGame);
}

const privileges = { standard: true, secure: true, supportFetchAPI: true, stream: true, corsEnabled: true };
protocol.registerSchemesAsPrivileged([
  { scheme: PAGE_SCHEME, privileges },
  { scheme: 'qmmusic', privileges },
]);
if (!startedOnX11() && app.requestSingleInstanceLock()) start();
else app.exit(0);
