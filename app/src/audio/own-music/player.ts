// Plays the files of the player's own music folder, one after another. When it plays is decided by the radio's control; the folder
// itself belongs to the shell, which hands out each file by its bare name.
import type { MusicBridge } from '../../core/bridge';
import { QM } from '../../core/qm';
import { G } from '../kit/nodes';
import { hold } from '../kit/ramps';
import { live } from '../state';
import { Bag } from './bag';

const LEVELS = { level: 0.42, fadeIn: 1.2, fadeOut: 0.6 };
const levels = () => ({ ...LEVELS, ...QM.CONFIG?.MYMUSIC });
/** After so many failures in a row the folder is read again. */
const TOO_MANY = 4;
const ignore = () => undefined;

/** The shell's way to the folder; none in a plain browser. */
export function myApi(): MusicBridge | undefined {
  const music = globalThis.QMDesk?.music;
  return typeof music?.list === 'function' && typeof music.url === 'function' ? music : undefined;
}

class OwnMusic {
  files: string[] = [];
  /** The folder has been read, or there is none to read. */
  loaded = !myApi();
  folder = '';
  on = false;
  /** The file in the player, and how many have been started. */
  name = '';
  n = 0;
  /** Told of every change of what plays, and of the list; set by the radio's control. */
  changed: () => void = ignore;
  listed: () => void = ignore;
  private element: HTMLAudioElement | undefined;
  private gain: GainNode | undefined;
  private readonly bag = new Bag();
  private failures = 0;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Files that can't be played stay out until the player picks a folder again: reading it would only bring them back. */
  private readonly broken = new Set<string>();

  get position(): number {
    return this.element?.currentTime ?? 0;
  }
  get duration(): number {
    const length = this.element?.duration ?? 0;
    return Number.isFinite(length) ? length : 0;
  }

  /** The list that the shell gave; anything that is not a name is left out. */
  set(list: unknown): void {
    const names = Array.isArray(list) ? list.filter((name) => typeof name === 'string' && name) : [];
    this.files = names.filter((name) => !this.broken.has(name));
    this.bag.keepOnly(this.files);
    this.loaded = true;
    this.askFolder();
    this.failures = 0;
    this.listed();
    // Of the former folder's files only what was already read could be heard.
    if (this.files.length && !this.files.includes(this.name)) this.next();
  }

  askFolder(): string {
    try {
      this.folder = myApi()?.folder() ?? '';
    } catch {
      this.folder = '';
    }
    return this.folder;
  }

  async refresh(): Promise<string[]> {
    this.set(await Promise.resolve(myApi()?.list()).catch(ignore));
    return [...this.files];
  }

  /** Another folder, or the same one anew: every file gets its chance again. */
  setPicked(list: unknown): void {
    this.broken.clear();
    this.set(list);
  }

  async clear(): Promise<void> {
    this.bag.empty();
    await Promise.resolve(myApi()?.clear()).catch(ignore);
    this.setPicked([]);
    this.folder = '';
    this.changed();
  }

  /** From the present level through each of these in turn. */
  private fade(...ways: [to: number, seconds: number][]): void {
    let t = live?.ctx.currentTime;
    if (!this.gain || t === undefined) return;
    const { gain } = this.gain;
    const from = gain.value;
    hold(gain, t);
    gain.setValueAtTime(from, t);
    for (const [to, seconds] of ways) {
      t += Math.max(0.01, seconds);
      gain.linearRampToValueAtTime(to, t);
    }
  }

  private failed(): void {
    if (!this.on || !this.name) return;
    this.broken.add(this.name);
    this.files = this.files.filter((name) => name !== this.name);
    this.bag.keepOnly(this.files);
    if (++this.failures >= TOO_MANY || !this.files.length) {
      this.on = false;
      this.refresh();
    } else this.play(this.bag.draw(this.files), 0.3);
  }

  /** The element follows the engine: it rests while the page is hidden or silent, and goes on where it was. */
  private follow(): void {
    if (!this.on) return;
    if (live?.ctx.state === 'running') this.element?.play().catch(ignore);
    else this.element?.pause();
  }

  private ready(): HTMLAudioElement | undefined {
    if (this.element || !live) return this.element;
    const element = new Audio();
    element.crossOrigin = 'anonymous';
    element.preload = 'auto';
    try {
      this.gain = G(live, 0, live.master);
      (live.ctx as AudioContext).createMediaElementSource(element).connect(this.gain);
    } catch {
      return undefined;
    }
    element.addEventListener('ended', () => this.on && this.play(this.bag.draw(this.files), 0.3));
    element.addEventListener('playing', () => {
      this.failures = 0;
    });
    element.addEventListener('error', () => this.failed());
    live.ctx.addEventListener('statechange', () => this.follow());
    this.element = element;
    return element;
  }

  private play(name: string | undefined, fade?: number): void {
    const element = this.ready();
    const api = myApi();
    if (!element || !api || !name) {
      if (this.on && !this.files.length) this.refresh();
      return;
    }
    clearTimeout(this.timer);
    this.name = name;
    this.n++;
    element.src = api.url(name);
    this.follow();
    const { level, fadeIn } = levels();
    this.fade([0, 0.01], [level, fade ?? fadeIn]);
    this.changed();
  }

  run(on: boolean, fade?: number): void {
    if (on === this.on) return;
    this.on = on;
    if (on) {
      this.play(this.bag.draw(this.files));
      return;
    }
    const seconds = fade ?? levels().fadeOut;
    this.fade([0, seconds]);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.on || this.element?.pause(), (seconds + 0.1) * 1000);
    this.changed();
  }

  next(): void {
    if (!this.on) return;
    this.fade([0, 0.25]);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.on && this.play(this.bag.draw(this.files), 0.6), 280);
  }
}

export const ownMusic = new OwnMusic();
