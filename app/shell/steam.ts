// The store platform: achievements and the cloud copy of the save. All of it is optional; without the store every
// operation answers false or null, and nobody is told.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the shell asks of Steamworks. */
interface Steamworks {
  achievement: { isActivated(id: string): boolean; activate(id: string): boolean };
  stats: { store(): boolean };
  cloud: {
    isEnabledForAccount(): boolean;
    isEnabledForApp(): boolean;
    fileExists(name: string): boolean;
    readFile(name: string): string;
    writeFile(name: string, text: string): boolean;
  };
}

/**
 * Both calls may throw: initSteam takes that as the platform or its overlay being absent.
 */
export interface SteamLibrary {
  init(appId: number): Steamworks;
  electronEnableSteamOverlay(): void;
}

const TEST_APP = 480;
const CLOUD_FILE = 'save.json';

/**
 * One shared object, changed in place, so that importers see the outcome of initSteam whenever
 * they look.
 */
export const steam = { available: false, appId: 0, client: null as Steamworks | null };

/**
 * Anything that is no positive number becomes 0, which means no id: "12x" gives 12, "x" and "-5"
 * give 0.
 */
const idIn = (text: string) => Math.max(0, Number.parseInt(text, 10) || 0);

/**
 * The first id above 0 wins: environment, then the folders in their order, then the built-in one.
 * A packaged program without any gets 0, and initSteam then leaves the store alone.
 */
export function resolveAppId(
  env: Record<string, string | undefined>,
  folders: string[],
  built: number,
  packaged: boolean,
): number {
  const named = idIn(env.STEAM_APPID || env.SteamAppId || '');
  if (named) return named;
  for (const folder of folders) {
    try {
      const id = idIn(readFileSync(join(folder, 'steam_appid.txt'), 'utf8').trim());
      if (id) return id;
    } catch {
      // Not here.
    }
  }
  return built > 0 ? built : packaged ? 0 : TEST_APP;
}

/**
 * The library is reached through a function, so it isn't loaded at all without an id.
 */
export function initSteam(appId: number, reach: () => SteamLibrary, overlay: boolean): void {
  Object.assign(steam, { appId, available: false, client: null });
  if (!appId) return;
  try {
    const library = reach();
    // Set before the overlay is tried: if that throws, the client stays usable.
    steam.client = library.init(appId);
    steam.available = true;
    if (overlay) library.electronEnableSteamOverlay();
  } catch {
    // Without the platform, or without its overlay, the game runs the same.
  }
}

/**
 * The one way to the client: no client, or a throw inside the question, gives the fallback.
 */
function ask<T>(question: (client: Steamworks) => T, otherwise: T): T {
  try {
    return steam.client ? question(steam.client) : otherwise;
  } catch {
    return otherwise;
  }
}

/**
 * True means the achievement is held, whether it was unlocked now or earlier.
 */
export const steamAch = (id: string) =>
  ask(({ achievement, stats }) => {
    if (!/^[a-z0-9_]{1,64}$/.test(id)) return false;
    if (achievement.isActivated(id)) return true;
    const unlocked = achievement.activate(id);
    // Asked separately, so that a throw while storing can't turn an unlocked achievement into
    // false.
    ask(() => stats.store(), false);
    return unlocked;
  }, false);

const cloudOn = ({ cloud }: Steamworks) => cloud.isEnabledForAccount() && cloud.isEnabledForApp();

export const steamCloudSave = (text: string) =>
  ask((client) => cloudOn(client) && client.cloud.writeFile(CLOUD_FILE, text), false);

/**
 * Null stands for a cloud that is off, a missing file or a failed read; an empty file would still
 * answer its empty text.
 */
export const steamCloudLoad = () =>
  ask(
    (client) => (cloudOn(client) && client.cloud.fileExists(CLOUD_FILE) ? client.cloud.readFile(CLOUD_FILE) : null),
    null,
  );
