// A copy that is written at most once per period: the newest text waits its turn. The shell's file and the cloud copy.
import { now } from '../chance';
import { warn } from './copies';

const SHORTEST_WAIT = 1000;

export class SlowCopy {
  /** The last write went wrong. */
  failing = false;
  private lastWrite = 0;
  private waiting: string | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;

  /** `send` answers false when the text could not be written. */
  constructor(
    private readonly period: number,
    private readonly send: (text: string) => unknown,
    private readonly complaint: string,
  ) {}

  /** Writes now, whatever the period. A failed write counts for the period too: the next save brings a newer text. */
  write(text: string): boolean {
    this.drop();
    this.lastWrite = now();
    try {
      this.failing = this.send(text) === false;
    } catch (error) {
      warn(this.complaint, error);
      this.failing = true;
    }
    return !this.failing;
  }

  /** Writes when the period has passed, else lets the text wait. True when it was written or waits. */
  offer(text: string, writeByItself: boolean): boolean {
    const since = now() - this.lastWrite;
    // A clock that was set back must not hold up the copy for hours.
    if (since >= this.period || since < 0) return this.write(text);
    this.waiting = text;
    if (writeByItself && !this.timer) {
      this.timer = setTimeout(
        () => {
          this.timer = undefined;
          this.flush();
        },
        Math.max(SHORTEST_WAIT, this.period - since),
      );
    }
    return true;
  }

  flush(): void {
    if (this.waiting !== undefined) this.write(this.waiting);
  }

  drop(): void {
    this.waiting = undefined;
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
