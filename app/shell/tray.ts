// The tray icon and its menu. Without a tray the program runs as well.
import { join } from 'node:path';
import { cfg, opacityOf } from './config';
import { fades, type HostTray, host, type MenuItem } from './host';
import { getAutostart, LOGIN_LABEL, setAutostart } from './login';
import { applyMode, iconPath, resetStrip, setOnTop, setOpacity, showWindow, TITLE } from './window';

const { app, Menu, nativeImage, Tray } = host;
const OPACITIES = [1, 0.85, 0.7, 0.55, 0.4];

let tray: HostTray | null = null;

/** Whoever chooses how the window lies wants to see it. */
const inSight = (change: () => void) => () => {
  change();
  showWindow();
};

function menuItems(): MenuItem[] {
  const strip = cfg.mode === 'mini';
  const opacity = opacityOf(cfg.opacity);
  const login: MenuItem = {
    label: LOGIN_LABEL,
    type: 'checkbox',
    checked: getAutostart(),
    click: (item) => {
      setAutostart(item.checked);
      buildTray();
    },
  };
  const fading: MenuItem = {
    label: 'Opacity (mini)',
    submenu: OPACITIES.map((value) => ({
      label: `${Math.round(value * 100)}%`,
      type: 'radio',
      checked: Math.abs(opacity - value) < 0.01,
      click: () => setOpacity(value),
    })),
  };
  return [
    { label: TITLE, enabled: false },
    { label: 'Show', click: showWindow },
    { label: strip ? 'Full window' : 'Bottom strip', click: inSight(() => applyMode(strip ? 'full' : 'mini', true)) },
    { label: 'Reset strip to bottom', click: inSight(resetStrip) },
    {
      label: 'Always on top (mini)',
      type: 'checkbox',
      checked: !!cfg.onTop,
      click: (item) => setOnTop(item.checked),
    },
    ...(fades ? [fading] : []),
    ...(app.isPackaged ? [login] : []),
    { type: 'separator' },
    { label: 'Quit', click: () => app.quit() },
  ];
}

/** Windows scales its tray, and finds a picture for each size in an icon file only. */
const icon = () =>
  process.platform === 'win32'
    ? nativeImage.createFromPath(join(__dirname, 'tray.ico'))
    : nativeImage.createFromPath(iconPath).resize({ width: 16, height: 16 });

export function buildTray(): void {
  try {
    if (!tray) {
      tray = new Tray(icon());
      tray.setToolTip(TITLE);
      // On macOS a click opens the menu, and nothing else should come forward with it.
      if (process.platform !== 'darwin') tray.on('click', showWindow);
    }
    tray.setContextMenu(Menu.buildFromTemplate(menuItems()));
  } catch {
    // Some desktops have no tray.
  }
}
