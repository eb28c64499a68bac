// The part of the X client that the stand-in uses; the package brings no types.
declare module 'x11' {
  // The result is typed as present even on failure, so a listener must look at the error before it
  // touches the result.
  type Reply<T> = (error: Error | null, result: T) => void;
  export interface XEvent {
    name: string;
    wid: number;
    /**
     * Set for events that concern a property, so a listener must allow for it to be missing.
     */
    atom?: number;
  }
  export interface XClient {
    /**
     * With existingOnly set, a name the server has never seen answers 0 instead of being created.
     */
    InternAtom(existingOnly: boolean, name: string, reply: Reply<number>): void;
    QueryTree(wid: number, reply: Reply<{ children: number[] }>): void;
    GetGeometry(wid: number, reply: Reply<{ width: number; height: number }>): void;
    /**
     * Turns a point in one window into a point in another. For a window whose corner lies at
     * 100,50 on the screen, asking from it to the root with 0,0 answers 100,50.
     */
    TranslateCoordinates(
      from: number,
      to: number,
      x: number,
      y: number,
      reply: Reply<{ destX: number; destY: number }>,
    ): void;
    /**
     * Offset and length count units of four bytes, while the data comes back as raw bytes.
     */
    GetProperty(
      remove: number,
      wid: number,
      name: number,
      type: number,
      offset: number,
      length: number,
      reply: Reply<{ data: Buffer }>,
    ): void;
    ChangeProperty(
      mode: number,
      wid: number,
      name: number,
      type: number,
      format: number,
      data: number[] | string,
      reply?: Reply<void>,
    ): void;
    DeleteProperty(wid: number, name: number): void;
    /**
     * The mask replaces the one this client set on the window before, so all wanted events must be
     * joined in one call.
     */
    ChangeWindowAttributes(wid: number, values: { eventMask: number }): void;
    ConfigureWindow(wid: number, values: Record<string, number>): void;
    SendClientMessage(to: number, wid: number, type: number, format: 32, data: number[]): void;
    require(name: 'xinerama', reply: Reply<{ QueryScreens(reply: Reply<ScreenPlace[]>): void }>): void;
    on(event: 'event', listener: (event: XEvent) => void): void;
    on(event: 'error', listener: (error: Error) => void): void;
    terminate(): void;
  }
  export interface ScreenPlace {
    x: number;
    y: number;
    width: number;
    height: number;
  }
  interface Display {
    client: XClient;
    screen: { root: number; pixel_width: number; pixel_height: number }[];
  }
  const x11: {
    createClient(reply: Reply<Display>): XClient;
    eventMask: { PropertyChange: number; StructureNotify: number };
  };
  export default x11;
}
