// The time that a save is stamped with. The newest stamp wins at the next start, so a save never looks older than what it
// follows, even when the computer's clock was set back in between.
import { now } from '../chance';

export class SaveClock {
  private last = 0;
  /** How far the stamps run ahead of the computer's clock. */
  private lead = 0;

  saw(stamp: number): void {
    this.last = Math.max(this.last, stamp);
  }

  next(): number {
    const at = now();
    this.lead = Math.max(this.lead, this.last + 1 - at);
    this.last = at + this.lead;
    return this.last;
  }
}
