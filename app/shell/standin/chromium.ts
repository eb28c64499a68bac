// Runs an installed Chromium and speaks to it over a pipe, so that no port is open for anybody else.
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { replaceFile } from '../save-file';

/** The start command names the browser it found; else the system knows the usual name. */
const PROGRAM = process.env.CHROMIUM || 'chromium';

/** The player's language, where every desktop program finds it. */
const { LANGUAGE, LC_ALL, LC_MESSAGES, LANG } = process.env;
const [language] = /^[a-z]+(_[A-Z]+)?/.exec(LANGUAGE || LC_ALL || LC_MESSAGES || LANG || '') ?? ['en'];

const FLAGS = [
  '--remote-debugging-pipe',
  '--no-first-run',
  '--no-default-browser-check',
  '--test-type',
  '--disable-sync',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-background-timer-throttling',
  '--disable-backgrounding-occluded-windows',
  '--disable-renderer-backgrounding',
  '--autoplay-policy=no-user-gesture-required',
  '--password-store=basic',
  '--class=Quenmoor',
  '--ozone-platform=x11',
  // The shell counts in screen pixels.
  '--force-device-scale-factor=1',
  // A new game begins in this language. Some systems bring the browser itself in English only.
  `--accept-lang=${language.replace('_', '-')}`,
];

/** 2 is "blocked" in the browser's own numbering. */
const BLOCKED = ['geolocation', 'notifications', 'media_stream_camera', 'media_stream_mic', 'midi_sysex', 'sensors'];
const PREFERENCES = {
  browser: { custom_chrome_frame: false },
  profile: { default_content_setting_values: Object.fromEntries(BLOCKED.map((name) => [name, 2])) },
};

export interface DevtoolsEvent {
  method: string;
  sessionId?: string;
  // biome-ignore lint/suspicious/noExplicitAny: each event has a form of its own, read where it is used
  params: any;
}

type Waiting = { resolve: (result: unknown) => void; reject: (error: Error) => void };

/**
 * The browser's news of each photo would lie over the strip. In a profile that has been in use the rest stays to the letter: written anew
 * from its values, whole numbers would no longer be those that the browser expects.
 */
function withoutNews(preferences: string): string {
  if (preferences.includes('"partial_view_enabled":')) return preferences;
  const quiet = '"partial_view_enabled":false';
  const added = preferences.replace(/"download_bubble":\{(?=")/, `$&${quiet},`);
  return added === preferences ? preferences.replace(/^\{(?=")/, `{"download_bubble":{${quiet}},`) : added;
}

/** What can't be read, or is damaged, counts as none: the browser would complain of it over the game, and forget what the game has set there. */
function readPreferences(path: string): string {
  try {
    const text = readFileSync(path, 'utf8');
    JSON.parse(text);
    return text;
  } catch {
    return '';
  }
}

export function makeProfile(profile: string): void {
  const path = join(profile, 'Default', 'Preferences');
  const before = readPreferences(path);
  const after = withoutNews(before || JSON.stringify(PREFERENCES));
  if (after === before) return;
  try {
    mkdirSync(dirname(path), { recursive: true });
    replaceFile(path, after);
  } catch {
    // On a full disk the game opens all the same, with the browser's settings as they are.
  }
}

export class Chromium {
  private last = 0;
  private waiting = new Map<number, Waiting>();
  private pieces: Buffer[] = [];
  private process: ChildProcess;
  onEvent = (_event: DevtoolsEvent) => {};

  constructor(profile: string, flags: string[], onExit: () => void) {
    // The browser refuses to run sandboxed as root, and only then.
    const sandbox = process.getuid?.() === 0 ? ['--no-sandbox'] : [];
    this.process = spawn(PROGRAM, [`--user-data-dir=${profile}`, ...FLAGS, ...sandbox, ...flags], {
      stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
      // The bare window shows before any page does, in the theme's colour.
      env: { GTK_THEME: 'Adwaita:dark', ...process.env },
      // A Ctrl+C in the terminal is the shell's to answer, so that the page can save first. The browser ends with the pipe.
      detached: true,
    });
    this.process.on('error', onExit);
    this.process.on('exit', onExit);
    (this.process.stdio[3] as Writable).on('error', () => {});
    (this.process.stdio[4] as Readable).on('data', (data: Buffer) => this.read(data));
  }

  private read(data: Buffer): void {
    let from = 0;
    for (let end = data.indexOf(0); end >= 0; end = data.indexOf(0, from)) {
      this.pieces.push(data.subarray(from, end));
      const message = JSON.parse(Buffer.concat(this.pieces).toString());
      this.pieces = [];
      from = end + 1;
      const asked = this.waiting.get(message.id);
      if (!asked) this.onEvent(message);
      else {
        this.waiting.delete(message.id);
        if (message.error) asked.reject(new Error(message.error.message));
        else asked.resolve(message.result);
      }
    }
    this.pieces.push(data.subarray(from));
  }

  // biome-ignore lint/suspicious/noExplicitAny: each command answers in a form of its own, named by its caller
  send<T = any>(method: string, params: object = {}, sessionId?: string): Promise<T> {
    const id = ++this.last;
    return new Promise<T>((resolve, reject) => {
      this.waiting.set(id, { resolve: resolve as Waiting['resolve'], reject });
      (this.process.stdio[3] as Writable).write(`${JSON.stringify({ id, method, params, sessionId })}\0`);
    });
  }
}
