// The dot that says that the journal has something new: on its own button, and on the way out of the strip to it.
import { byId } from './dom';

export const badgeJournal = () => byId('nav-journal')?.classList.add('badge');
export function miniBadge(): void {
  byId('btnFull')?.classList.add('badge');
  badgeJournal();
}
