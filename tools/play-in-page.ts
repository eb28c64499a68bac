// What the playing tool does inside the page: it lets time fly with pictures and interface, presses what a player could press, and notes
// what no player should ever meet. Each function is sent into the page, so it uses nothing of this file but the others through `playing`.
import type { Namespace } from '../app/src/core/qm';
import type { GameState } from '../app/src/core/records/state';

/** The game as it runs in the page. */
export type Live = Required<Namespace> & {
  Game: { state: GameState };
};

export interface Playing {
  /** What was found, and when first. */
  found: Record<string, string>;
  /** The slowest save in milliseconds, and its characters. */
  saving: { ms: number; chars: number };
  note(what: string): void;
  /** Lives on for so many game minutes; gives up after a while of real time. */
  fly(minutes: number): Promise<boolean>;
  /** Presses something that can be pressed now. */
  press(): string;
  /** Puts away whatever is open, as a player would. */
  leave(): string;
  look(): void;
  /** A day passes on the computer's calendar; only now and then does the game learn that it was left alone. */
  nextDate(): void;
}

/** Runs before the page's own scripts: chance from a seed, and a clock that can be moved, and stands still while the page is closed. */
export function ownClockAndChance(seed: number): void {
  const real = Date.now;
  const page = globalThis as unknown as { ahead: number };
  page.ahead = Number(sessionStorage.getItem('closedAt') ?? real()) - real();
  addEventListener('pagehide', () => sessionStorage.setItem('closedAt', `${Date.now()}`));
  Date.now = () => real() + page.ahead;
  let s = seed >>> 0;
  Math.random = () => {
    s = (s + 0x6d2b79f5) >>> 0;
    let t = Math.imul(s ^ (s >>> 15), s | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** Runs in the page once it has started. */
export function install(): void {
  const page = globalThis as unknown as { QM: Live; ahead: number; playing: Playing };
  const { QM } = page;
  const STEP = 0.2;
  const AT_ONCE = 100;
  const RAW = /undefined|\bNaN\b|\[object|\{\w+\}|^[a-z]+\d*\.[a-z][\w.]*$/im;
  /** Saved numbers that may be below zero. */
  const SIGNED =
    /mood|Mood|kick|\.mem\.|lastMis|autoDay|sign$|dir$|\.got\.|\.(x|y|dx|dy|last|trip|d0)$|arc|soul|brave|kind$|char|trait|taste|off/;
  const when = () => {
    const { state, R } = QM.Game;
    return `day ${state?.day} ${Math.floor(QM.Game.hour())}h ${state?.act?.id ?? '-'}/${R.scene} ${QM.lang}`;
  };
  const playing: Playing = {
    found: {},
    saving: { ms: 0, chars: 0 },
    note(what) {
      playing.found[what] ??= when();
    },
    async fly(minutes) {
      const { Game, UI } = QM;
      const until = Game.state.gt + minutes;
      const from = performance.now();
      let lateSteps = 0;
      while (Game.state.gt < until) {
        await new Promise((done) => requestAnimationFrame(done));
        for (let i = 0; i < AT_ONCE && Game.state.gt < until && !UI.paused(); i++) {
          page.ahead += STEP * 1000;
          Game.update(STEP);
        }
        if (UI.paused()) return false;
        const act = Game.state.act;
        const late = act ? Game.state.gt - act.t0 : 0;
        // A night that is being played lasts as long as its song, however fast the clock.
        const overdue = act && !Game.R.night && late > Math.max(2 * act.dur, act.dur + 120) && late > 240;
        // Where the computer's clock counts, time may leap; whatever is over by then ends in the next step.
        lateSteps = overdue ? lateSteps + 1 : 0;
        if (act && lateSteps > 1)
          playing.note(`stuck: ${act.id} for ${Math.round(late / 60)} h, planned ${Math.round(act.dur)} min`);
        if (UI.sheet === 'pending' || performance.now() - from > 20000) return false;
      }
      return true;
    },
    press() {
      if (Math.random() < 0.25) {
        const scene = document.getElementById('game')!;
        const at = { clientX: Math.random() * innerWidth, clientY: Math.random() * innerHeight, bubbles: true };
        scene.dispatchEvent(new PointerEvent('pointerdown', at));
        scene.dispatchEvent(new PointerEvent('pointerup', at));
        return `the scene at ${Math.round(at.clientX)}, ${Math.round(at.clientY)}`;
      }
      const can = [
        ...document.querySelectorAll<HTMLElement>('button, [role="button"], summary, select, input, a'),
      ].filter((node) => {
        if ((node as HTMLButtonElement).disabled || !node.checkVisibility({ visibilityProperty: true })) return false;
        const box = node.getBoundingClientRect();
        const top = document.elementFromPoint(box.left + box.width / 2, box.top + box.height / 2);
        return !!top && (node.contains(top) || top.contains(node));
      });
      const node = can[Math.floor(Math.random() * can.length)];
      if (!node) return '';
      const name = `${node.tagName.toLowerCase()}#${node.id}.${node.className} "${node.textContent?.trim().slice(0, 24)}"`;
      // A new game, another one, or another window would end this life.
      if (/🌱|📥|♻|⤢|✖️|🚪/u.test(name) || /Full|^db/.test(node.id)) return '';
      node.click();
      return name;
    },
    leave() {
      const shared = () => (document.getElementById('share12') ? ' a picture to share' : '');
      const card = () => document.querySelector('#miniCard.show .mc-t')?.textContent ?? '';
      const open = () =>
        `${QM.UI.sheet ?? ''}${QM.UI.paused() ? ' paused' : ''}${QM.UI.dialogOpen ? ' dialog' : ''}${card()}${shared()}`;
      const ways =
        '.ft-ok, #btnPending, .mc-b, #sheetClose, .mc-x, #dlg button, .dialog button, #btnSkip, #share12 .soft';
      for (let i = 0; i < 40 && open(); i++) {
        const ends = [...document.querySelectorAll<HTMLButtonElement>(ways)].filter(
          (node) => !node.disabled && node.checkVisibility({ visibilityProperty: true }),
        );
        if (QM.UI.dialogOpen) QM.UI.sceneTap();
        else (ends[Math.floor(Math.random() * ends.length)] ?? document.body).click();
        QM.UI.frame(0.2);
      }
      return open();
    },
    nextDate() {
      page.ahead += 23.5 * 3600000;
      if (Math.random() < 0.9) QM.Game.R.lastReal = Date.now();
      else QM.Game.R.lastReal = Date.now() - 3600000;
    },
    look() {
      // biome-ignore lint/performance/useDomNodeTextContent: only what is really shown, line by line
      for (const line of document.body.innerText.split('\n')) if (RAW.test(line.trim())) playing.note(`shown: ${line}`);
      for (const node of document.querySelectorAll('[title], [aria-label], [placeholder]'))
        for (const name of ['title', 'aria-label', 'placeholder'])
          if (RAW.test(node.getAttribute(name) ?? '')) playing.note(`${name}: ${node.getAttribute(name)}`);
      const walk = (value: unknown, path: string, say: (value: unknown, path: string) => void, depth = 9) => {
        if (!value || typeof value !== 'object') say(value, path);
        else if (depth && !(value instanceof Node))
          for (const [key, part] of Object.entries(value))
            walk(part, `${path}.${Number.isNaN(Number(key)) ? key : '#'}`, say, depth - 1);
      };
      walk(QM.Game.state, '', (value, path) => {
        if (typeof value === 'number' && !Number.isFinite(value)) playing.note(`saved${path} is ${value}`);
        else if (typeof value === 'number' && value < 0 && !SIGNED.test(path)) playing.note(`saved${path} below zero`);
      });
      const said = (value: unknown, path: string) => {
        if (typeof value === 'number' && Number.isNaN(value)) playing.note(`seen${path} is NaN`);
        if (typeof value === 'string' && /undefined|\bNaN\b|\[object|\{\w+\}/.test(value))
          playing.note(`seen${path}: ${value}`);
      };
      walk(QM.Game.view(), '', said, 5);
      const from = performance.now();
      QM.Game.save();
      const chars = Object.keys(localStorage).reduce((sum, key) => sum + localStorage[key].length, 0);
      playing.saving = { ms: Math.max(playing.saving.ms, performance.now() - from), chars };
    },
  };
  page.playing = playing;
}
