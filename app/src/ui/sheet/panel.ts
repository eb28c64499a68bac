// What a panel of the bottom sheet is. The sheet lies below its panels, which close it and have it drawn again: so it is handed them once,
// by ui/index.ts. Panels that have buttons of their own are in added-panels.ts.

/** It draws into emptied elements each time. */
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

/** The panels that the page itself and the game open. */
export type PanelId = 'robot' | 'map' | 'train' | 'album' | 'journal' | 'settings' | 'pending' | 'whatsnew';

export let panels: ReadonlyMap<string, Panel> = new Map();
export function setPanels(all: Readonly<Record<PanelId, Panel>>): void {
  panels = new Map(Object.entries(all));
}
