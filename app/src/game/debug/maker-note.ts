// Console operations on the makers' note: due at once, after hours of play, or days after it was last shown.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { brakfen16S, brakfen16Want } from '../player/maker-note';
import { R } from '../records';
import { addChanges } from './console';

const DAY = 86400000;

/** Due until it has been shown, however often that was before. */
function brakfen(): boolean {
  const note = brakfen16S();
  note.since = Math.max(note.since, CONFIG.MAKERS_NOTE.activeH * 3600);
  R.brakfen16f = true;
  return brakfen16Want();
}

addChanges({
  brakfen,
  brakfenAct(seconds = 3600) {
    const note = brakfen16S();
    note.act += seconds;
    note.since += seconds;
    return brakfen16Want();
  },
  brakfenAgo(days = 0) {
    brakfen16S().last = now() - days * DAY;
    return brakfen16Want();
  },
});
