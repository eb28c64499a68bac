// What the parts of the interface share: window mode, open sheet, running dialogue, scale, last input. Assigned only here.
import { steadyNow } from '../../core/chance';
import type { PendingCard } from '../../core/records/state';

/** The window is the low strip; `wideOn`: drawn as the wide scene. */
export let mini = false;
export let wideOn = false;
export function setStripMode(on: boolean, wide: boolean): void {
  mini = on;
  wideOn = wide;
}

/** The pending card that the strip shows as one line. */
export let mcard: PendingCard | null = null;
export function setStripCard(card: PendingCard | null): void {
  mcard = card;
}

/** The open panel, and the pending card that the `pending` panel shows. */
export let sheet: string | null = null;
export let sheetPending: PendingCard | null = null;
export function setSheet(id: string | null, card?: PendingCard | null): void {
  sheet = id;
  sheetPending = card ?? null;
}

/** A passenger's scene plays in the dialogue box. */
export let dlg = false;
export function setDialogue(on: boolean): void {
  dlg = on;
}

/** A first-time card shows. */
export let ftOn = false;
export function setFirstTime(on: boolean): void {
  ftOn = on;
}

/** The strip's side card shows. */
export let sideOn = false;
export function setSideCard(on: boolean): void {
  sideOn = on;
}

/** The player is being told, or has yet to be, that his game is not saved. */
export let warning = false;
export function setWarning(on: boolean): void {
  warning = on;
}

/** Page pixels for each pixel of the 180 × 320 scene. */
export let u = 2;
export function setScale(scale: number): void {
  u = scale;
}

/** When the player last pressed a key or the pointer (wall clock, ms). */
export let lastInput = steadyNow();
export function noteInput(): void {
  lastInput = steadyNow();
}

const AWAY_MS = 30_000;
/** Without a press or a key for a while, nobody is at the game. */
export const nobodyThere = () => document.hidden || steadyNow() - lastInput > AWAY_MS;
