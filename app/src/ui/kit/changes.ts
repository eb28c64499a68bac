// Polled elements are written only when what they show has changed: each keeps the signature of its last redraw here.
const last = new Map<string, string>();

/** Whether this element must be written again; remembers the new signature. */
export function changed(element: string, signature: string): boolean {
  if (last.get(element) === signature) return false;
  last.set(element, signature);
  return true;
}

/** These elements are written on their next poll, whatever they show. */
export function forget(...elements: string[]): void {
  for (const element of elements) last.delete(element);
}
export const forgetAll = () => last.clear();
