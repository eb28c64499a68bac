// Cards that leave by themselves wait while the player is busy with them.

/**
 * Tells whether the pointer or the keyboard holds a card. A pointer counts only once it has moved over the card since it was
 * shown: a card that comes up under a resting mouse is not held.
 */
export class Hold {
  private moved = false;

  constructor(private readonly node: HTMLElement) {
    node.addEventListener('pointermove', (event) => {
      if (event.pointerType !== 'touch') this.moved = true;
    });
    node.addEventListener('pointerleave', () => {
      this.moved = false;
    });
  }

  /** The card is shown anew. */
  reset(): void {
    this.moved = false;
  }

  get focused(): boolean {
    const active = document.activeElement;
    // A card that only received the focus has not been touched yet.
    return !!active && this.node.contains(active) && active.matches(':focus-visible:not([tabindex="-1"])');
  }

  get held(): boolean {
    return this.moved || this.focused;
  }
}

/** Spoken once, for cards that don't take the focus. */
export function announce(...lines: (string | null | undefined)[]): void {
  const aloud = document.getElementById('aloud');
  if (aloud) aloud.textContent = lines.filter(Boolean).join('. ');
}
