// What a kept picture was painted for. Its owner notes the same facts in the same order whenever he shows it; comparing them writes no text.

export class Facts {
  private readonly known: unknown[] = [];
  private at = 0;
  /** None of the facts noted since `begin` differs from the time before. */
  same = true;

  begin(): void {
    this.at = 0;
    this.same = true;
  }

  note(fact: unknown): void {
    if (this.known[this.at] !== fact) {
      this.known[this.at] = fact;
      this.same = false;
    }
    this.at++;
  }
}
