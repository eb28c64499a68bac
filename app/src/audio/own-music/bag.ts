// The order of the player's own tracks: every one once a round, and none twice in a row.
import { rnd } from '../../core/chance';

export class Bag {
  private left: string[] = [];
  private last = '';

  /** Names that are gone from the list are not drawn any more. */
  keepOnly(list: readonly string[]): void {
    this.left = this.left.filter((name) => list.includes(name));
  }

  private refill(list: readonly string[]): void {
    const left = [...list];
    for (let i = left.length - 1; i > 0; i--) {
      const j = Math.floor(rnd() * (i + 1));
      [left[i], left[j]] = [left[j], left[i]];
    }
    this.left = left;
  }

  draw(list: readonly string[]): string | undefined {
    if (!this.left.length) this.refill(list);
    const { left } = this;
    const end = left.length - 1;
    if (end > 0 && left[end] === this.last) [left[0], left[end]] = [left[end], left[0]];
    const name = left.pop();
    if (name) this.last = name;
    return name;
  }

  empty(): void {
    this.left = [];
  }
}
