// Where the parts of the interface meet: operations that one offers and others call, panels of the bottom sheet, drawings
// of pending cards, and who must be labelled anew when the language changes. Each file registers its own when it loads, so
// a missing part switches off only itself. Panels that other modules add at run time are in added-panels.ts.
import type { GameState, PendingCard } from '../core/records/state';
import type { UiApi } from './api';

/** `QM.UI`, filled by `expose`. Inside the interface higher parts are called through it: `UI.openFull?.('journal')`. */
export const UI: UiApi = {};

/** Makes operations members of `QM.UI`; getters stay getters. */
export function expose(members: UiApi): void {
  Object.defineProperties(UI, Object.getOwnPropertyDescriptors(members));
}

/** What only the interface's own frame, poll, layout and start call; in the order in which they run. */
export interface UiHooks {
  // once, at the end of the start
  stripInit(): void;
  ftInit(): void;
  deskInit(): void;
  popupsInit(): void;

  // every frame
  photoStep(): void;
  cutSync(): void;
  ftTick(dt: number): void;
  sideTick(dt: number): void;
  whatsNewTick(): void;
  stripMenuFrame(dt: number): void;
  focusFrame(dt: number): void;

  // ten times a second
  updateGlance(state: GameState): void;
  weatherCard(state: GameState): void;
  radioSync(state: GameState): void;
  miniCrop(): void;
  stripSync(): void;
  stripHint(state: GameState): void;
  makerNote(state: GameState): void;
  autostartAsk(state: GameState): void;
  pendingTick(state: GameState): void;
  miniCardHide(): void;

  /** The strip's layout for a window of this size. */
  layoutMini(width: number, height: number): void;
  /** Builds a menu in place of the strip's panel buttons; true when it did. */
  stripMenu(box: HTMLElement): boolean;

  // blocks of other parts inside the settings and the cards
  radioSection(body: HTMLElement): void;
  tourRow(body: HTMLElement): void;
  /** A picture to share, with its save button. */
  cardBlock(body: HTMLElement, kind: string, data: object, fileName: string): void;
}
export const part: Partial<UiHooks> = {};

const reported = new Set<string>();

// biome-ignore lint/suspicious/noExplicitAny: the table holds functions of every shape
type AnyFunction = (...args: any[]) => unknown;

/** Registers hooks. A failing one is logged once for each message: most run many times a second. */
export function provide(hooks: Partial<UiHooks>): void {
  for (const [name, fn] of Object.entries(hooks) as [string, AnyFunction][])
    (part as Record<string, AnyFunction>)[name] = (a, b, c, d) => {
      try {
        return fn(a, b, c, d);
      } catch (error) {
        const line = `${name}: ${error}`;
        if (!reported.has(line)) console.error(`[ui] ${name}`, error);
        reported.add(line);
        return undefined;
      }
    };
}

/** A panel of the interface's own. It draws into emptied elements each time. */
export interface Panel {
  /** The title where it isn't the text `nav.<id>`; `render` may set the title element itself. */
  title?(): string;
  render(body: HTMLElement, title: HTMLElement, foot: HTMLElement): void;
  /** This panel goes out of sight: the sheet closes or shows another one. */
  leave?(): void;
  /** The sheet closes, whichever panel it showed: forget what was selected. */
  close?(was: string): void;
  /** What the panel shows, as one line: while it is open it is drawn again when this changes, looked at every two seconds. */
  live?(): string;
}
export const panels = new Map<string, Panel>();
export const registerPanel = (id: string, panel: Panel) => panels.set(id, panel);

/**
 * Draws a pending card into the sheet. Answers the text key of its one closing button, nothing when it fills the foot itself,
 * or false when there is nothing to show.
 */
export type CardDrawing<C extends PendingCard = PendingCard> = (
  body: HTMLElement,
  card: C,
  title: HTMLElement,
  foot: HTMLElement,
) => string | false | undefined;
export const cards = new Map<string, CardDrawing>();
export const registerCard = <T extends PendingCard['type']>(
  type: T,
  draw: CardDrawing<Extract<PendingCard, { type: T }>>,
) => cards.set(type, draw as unknown as CardDrawing);

const relabels: (() => void)[] = [];
/** Runs when the language has changed: writes labels again that no poll writes. */
export const onRelabel = (relabel: () => void) => void relabels.push(relabel);
export function relabelAll(): void {
  for (const relabel of relabels)
    try {
      relabel();
    } catch (error) {
      console.warn('[ui] relabel', error);
    }
}
