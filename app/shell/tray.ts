// The tray icon, its menu, and the start at login. Without a tray the program runs as well.
import { cfg, opacityOf } from './config';
import { type HostTray, host, type MenuItem } from './host';
import { applyMode, iconPath, resetStrip, setOnTop, setOpacity, showWindow, TITLE } from './window';

const { app, Menu, nativeImage, Tray } = host;
const LOGIN_ARGS = ['--autostart'];
const OPACITIES = [1, 0.85, 0.7, 0.55, 0.4];

let tray: HostTray | null = null;

export function getAutostart(): boolean {
  try {
    return app.getLoginItemSettings({ args: LOGIN_ARGS }).openAtLogin;
  } catch {
    return false;
  }
}

/** Answers whether the system took the change; a run from the sources registers nothing. */
export function setAutostart(on: boolean): boolean {
  if (!app.isPackaged) return false;
  try {
    app.setLoginItemSettings({ openAtLogin: on, path: process.execPath, args: LOGIN_ARGS });
    return getAutostart() === on;
  } catch {
    return false;
  }
}

function menuItems(): MenuItem[] {
  const strip = cfg.mode === 'mini';
  const opacity = opacityOf(cfg.opacity);
  const login: MenuItem = {
    label: 'Start with Windows',
    type: 'checkbox',
    checked: getAutostart(),
    click: (item) => {
      setAutostart(item.checked);
      buildTray();
    },
  };
  return [
    { label: TITLE, enabled: false },
    { label: 'Show', click: showWindow },
    { label: strip ? 'Full window' : 'Bottom strip', click: () => applyMode(strip ? 'full' : 'mini', true) },
    { label: 'Reset strip to bottom', click: resetStrip },
    {
      label: 'Always on top (mini)',
      type: 'checkbox',
      checked: !!cfg.onTop,
      click: (item) => setOnTop(item.checked),
    },
    {
      label: 'Opacity (mini)',
      submenu: OPACITIES.map((value) => ({
        label: `${Math.round(value * 100)}%`,
        type: 'radio',
        checked: Math.abs(opacity - value) < 0.01,
        click: () => setOpacity(value),
      })),
    },
    ...(app.isPackaged ? [login] : []),
    { type: 'separator' },
    { label: 'Quit', click: () => app.quit() },
  ];
}

export function buildTray(): void {
  try {
    if (!tray) {
      tray = new Tray(nativeImage.createFromPath(iconPath).resize({ width: 16, height: 16 }));
      tray.setToolTip(TITLE);
      tray.on('click', showWindow);
    }
    tray.setContextMenu(Menu.buildFromTemplate(menuItems()));
  } catch {
    // Some desktops have no tray.
  }
}
