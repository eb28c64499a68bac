// Start-up and frame loop as other modules see them through the namespace.
export interface MainApi {
  /** Frames a second over the last whole second; 0 while hidden. */
  fps: number;
  /** The document is hidden, or the shell reported the window minimised or in the tray. */
  hidden(): boolean;
  setDeskHidden(hidden: boolean): void;
}
