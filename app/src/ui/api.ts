// The interface as other modules see it through the namespace: the operations of `QM.UI`, typed. Every one may be missing:
// its part of the interface is then switched off, and callers carry on without it.
import type { AlbumPhoto, JournalEntry, PendingCard, Point } from '../core/records/state';
import type { HintGlow, TripReceipt } from '../core/records/view';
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
  { kind: 'trip'; res: TripReceipt } | { kind: 'v11'; ic?: string; t: string; s?: string; sec?: number; open?: string };

export interface FirstTimeOptions {
  icon?: string;
  title?: string;
  text?: string;
}

/** Element builders shared with the panels of other modules. */
export interface ElementKit {
  el: typeof import('./kit/dom').el;
  btn: typeof import('./kit/dom').btn;
  section: typeof import('./kit/dom').section;
  sfx(name: string): void;
  meter(icon: string, label: string, fraction: number, cls?: string): HTMLElement;
  bar(label: string, value: number, min: number, max: number, left: string, right: string): HTMLElement;
  portrait(id: string, size: number, options?: Record<string, unknown>): HTMLCanvasElement;
  toast: UiMembers['toast'];
}

export interface UiMembers {
  init(): void;
  layout(): void;
  frame(dt: number): void;

  toast(text: LiveText, icon?: string, click?: (() => void) | null, ms?: number): void;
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
  openFull(panel: string): void;
  fullFrom(): void;
  miniBadge(): void;
  yokaiArrived(): boolean;
  stripTalk(entry: JournalEntry): boolean;
  sideCard(card: SideCard): void;
  tripResult(result: TripReceipt | null): void;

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
  paused(): boolean;
  glow(): HintGlow | null;

  calibrating(): boolean;
  calibTap(): void;

  savePNG(canvas: HTMLCanvasElement, name: string): void;
  makeCard(kind: string, data: unknown): HTMLCanvasElement;
  shotSave(): void;
  shots(): readonly string[];
  photoGet(photo: AlbumPhoto, done: (image: CanvasImageSource | null) => void): void;
  leftText(day: number): string;

  h: ElementKit;
}
export type UiApi = Partial<UiMembers>;

/** What one version of the game brought, as players read it. */
export interface ChangeEntry {
  /** Three numbers joined by points. */
  v: string;
  /** The day it came out, shown as it stands. */
  date?: string;
  /** A list of lines for each language. */
  items?: Partial<Record<LanguageId, readonly string[]>>;
}

/** The album tabs of the keepsake books. */
export interface KeepsakeTabs {
  ids: ReadonlySet<string>;
  /** Id, text key of the name, icon, count. */
  tabs: readonly (readonly [id: string, name: string, icon: string, count: string])[];
  render(id: string, body: HTMLElement): void;
}

export type StripMenuApi = typeof import('./strip-menu').StripMenu;
export type FocusApi = typeof import('./focus').Focus;

export type CollectionsApi = typeof import('./panels/collections').Collections;

/** What the station's panels add to the interface's own panels and cards. */
export interface StationPanelsApi {
  /** Draws a pending card; answers its closing text key, or false when it doesn't know the type. */
  pending?(card: PendingCard, body: HTMLElement, title: HTMLElement, foot: HTMLElement): string | false;
  /** The gift and greeting on the card of a return. */
  giftBlock?(body: HTMLElement, card: PendingCard): void;
  /** The departure board. */
  boardBlock?(body: HTMLElement): void;
  /** Null without the keepsake books. */
  albumTabs?(): KeepsakeTabs | null;
  v12?: Partial<typeof import('./share/overlay').shareCards> & {
    robotBlock?(body: HTMLElement): void;
    tab?(panel: string, tab?: string): void;
    /** The journal's tab row; true when it drew another tab than the journal itself. */
    journal?(body: HTMLElement): boolean;
  };
  yk16?: { share?(key: string): void };
  /** Registers the panel of tame yokai once there are any; true when it is there. */
  yk16Panel?(): boolean;
}
