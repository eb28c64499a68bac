// The interface as other rooms see it through the namespace: the operations of `QM.UI`, typed. index.ts fills them.
import type { SfxId } from '../audio/api';
import type { AlbumPhoto, JournalEntry, Point } from '../core/records/state';
import type { TripReceipt } from '../core/records/view';
import type { LanguageId } from '../text/api';

/** A text, or a function that gives it anew in the language of the moment. */
export type LiveText = string | (() => string);

/** A panel that another module adds to the bottom sheet. */
export interface AddedPanel {
  icon?: string;
  /** A text key or a plain text. */
  title?: LiveText;
  render(body: HTMLElement, foot: HTMLElement): void;
  /** What the panel shows, as one line: while it is open it is drawn again when this changes. */
  live?(): string;
}

/** A card of the strip: a trip's receipt, or short news that may lead to a panel ("journal" or "journal:week"). */
export type SideCard =
  | { kind: 'trip'; res: TripReceipt }
  | {
      kind: 'v11';
      ic?: string;
      t: LiveText;
      s?: LiveText;
      sec?: number;
      open?: string;
      /** The card shows only while this holds. */
      during?: () => boolean;
    };

export interface FirstTimeOptions {
  icon?: string;
  title?: LiveText;
  text?: LiveText;
}

/** Element builders shared with the panels of other modules. */
interface ElementKit {
  el: typeof import('./kit/dom').el;
  btn: typeof import('./kit/dom').btn;
  section: typeof import('./kit/dom').section;
  sfx(id: SfxId): void;
  meter(icon: string, label: string, fraction: number, cls?: string): HTMLElement;
  bar(label: string, value: number, min: number, max: number, left: string, right: string): HTMLElement;
  portrait(id: string, size: number, options?: Record<string, unknown>): HTMLCanvasElement;
  toast: UiMembers['toast'];
}

export interface UiMembers {
  init(): void;
  layout(): void;
  frame(dt: number): void;

  /** `during`: it shows only while this holds. */
  toast(text: LiveText, icon?: string, click?: (() => void) | null, ms?: number, during?: () => boolean): void;
  float(text: string, x: number, y: number): void;
  flashFade(): void;
  carSlide(direction: number): void;
  notify(kind: string, title: string, body: string): boolean;
  achToast(id: string): boolean;

  isOpen(): boolean;
  isMini(): boolean;
  isWide(): boolean;
  isSmall(): boolean;
  setMini(on: boolean, fromDesk?: boolean): void;
  nightPlay(): void;
  /** The yokai train comes in. True in the strip, where he receives them before the player's eyes. */
  yokaiArrived(): boolean;
  openFull(panel: string): void;
  miniBadge(): void;
  fullFrom(): void;
  sideCard(card: SideCard): void;
  tripResult(result: TripReceipt): void;
  /** A chat on the way, as messages; true when the strip shows it. */
  stripTalk(entry: JournalEntry): boolean;

  openPanel(id: string, section?: string): void;
  closeSheet(silent?: boolean): void;
  rerender(): void;
  addPanel(id: string, panel: AddedPanel): boolean;
  panels(): string[];
  panelInfo(id: string): { icon: string; title: string } | null;
  openWhatsNew(all?: boolean): void;
  albumTo(tab: string): void;
  applyLang(): void;
  readonly sheet: string | null;
  readonly dialogOpen: boolean;

  playScene(entry: JournalEntry): boolean;
  sceneTap(): void;
  closeScene(): void;

  cold(on?: boolean): void;
  inCut(): boolean;
  skipCut(): void;

  firstTime(id: string, at?: Partial<Point> | null, options?: FirstTimeOptions): boolean;
  ftClose(): void;
  ftSeen(id: string): boolean;
  readonly ftOn: boolean;
  /** A card holds the game. */
  paused(): boolean;
  /** Where the subject of the card stands that shows, or that comes next. */
  glow(): Point | null;

  calibrating(): boolean;
  calibTap(): void;

  makeCard(kind: string, data: unknown): HTMLCanvasElement;
  savePNG(canvas: HTMLCanvasElement, name: string): void;
  shotSave(): void;
  shots(): readonly string[];
  photoGet(photo: AlbumPhoto, done: (image: CanvasImageSource | null) => void): void;
  leftText(day: number): string;

  h: ElementKit;
}

/** What one version of the game brought, as players read it. */
export interface ChangeEntry {
  /** Three numbers joined by points. */
  v: string;
  /** The day it came out, shown as it stands. */
  date?: string;
  /** A list of lines for each language. */
  items?: Partial<Record<LanguageId, readonly string[]>>;
}

export type StripMenuApi = typeof import('./strip-menu').StripMenu;
export type FocusApi = typeof import('./focus').Focus;

export type CollectionsApi = typeof import('./panels/collections/panel').Collections;

export type StationPanelsApi = typeof import('./station').StationPanels;
