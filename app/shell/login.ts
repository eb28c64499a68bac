// Start at login, in each system's own way: Windows and macOS keep a list of login items, Linux desktops a folder of starters.
import { existsSync, mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { host } from './host';
import { programFile } from './program';

const { app } = host;
const SWITCH = '--autostart';
const { platform } = process;

export const LOGIN_LABEL = platform === 'win32' ? 'Start with Windows' : 'Start at login';

/** Whether the system opened the program and not the player. macOS passes no switch but can be asked once the program is ready. */
export const openedAtLogin = (): boolean =>
  process.argv.includes(SWITCH) || (platform === 'darwin' && !!app.getLoginItemSettings().wasOpenedAtLogin);

const starter = () => join(process.env.XDG_CONFIG_HOME || join(homedir(), '.config'), 'autostart', 'quenmoor.desktop');

/** A word of a starter's command, which no desktop may take apart or fill in. */
const quoted = (word: string) =>
  `"${word
    .replace(/["`$\\]/g, '\\$&')
    .replace(/\\/g, '\\\\')
    .replace(/%/g, '%%')}"`;

export const starterText = (program = programFile()) =>
  ['[Desktop Entry]', 'Type=Application', 'Name=Quenmoor', `Exec=${quoted(program)} ${SWITCH}`, ''].join('\n');

function writeStarter(on: boolean): void {
  rmSync(starter(), { force: true });
  if (!on) return;
  mkdirSync(join(starter(), '..'), { recursive: true });
  writeFileSync(starter(), starterText());
}

export function getAutostart(): boolean {
  try {
    if (platform === 'linux') return existsSync(starter());
    // Without quotes, Electron takes a path for one that ends at its first space.
    const path = `"${process.execPath}"`;
    const { openAtLogin, executableWillLaunchAtLogin } = app.getLoginItemSettings({ path, args: [SWITCH] });
    // On Windows, the Task Manager can switch the program off without taking it from the list.
    return openAtLogin && (platform !== 'win32' || !!executableWillLaunchAtLogin);
  } catch {
    return false;
  }
}

/** Answers whether the system took the change; a run from the sources registers nothing. */
export function setAutostart(on: boolean): boolean {
  if (!app.isPackaged) return false;
  try {
    if (platform === 'linux') writeStarter(on);
    else app.setLoginItemSettings({ openAtLogin: on, path: process.execPath, args: [SWITCH] });
    return getAutostart() === on;
  } catch {
    return false;
  }
}
