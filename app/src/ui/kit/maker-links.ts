// The makers' own pages, offered in the settings and on their note. A link without an address is not shown.
import { el } from './dom';

interface MakerLink {
  label: string;
  url: string;
}
export const MAKER_LINKS: MakerLink[] = [];

/** Opens outside the game: the shell hands new windows to the system's browser. */
export const linkButton = ({ label, url }: MakerLink): HTMLAnchorElement =>
  el('a', 'btn ghost', label, { href: url, target: '_blank', rel: 'noopener noreferrer' });
