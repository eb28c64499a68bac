// What lies behind an open sheet or card, or is at rest during the rhythm night, is out of reach of the keyboard, too: the focus never
// goes where it can't be seen.
import { changed } from '../kit/changes';
import { byId } from '../kit/dom';
import { game } from '../kit/game';
import { ftOn, mini, sheet } from '../kit/state';

export function syncReach(): void {
  const card = !mini && ftOn;
  const behind = card || (!mini && !!sheet);
  const night = game().isNight();
  if (!changed('reach', `${card}|${behind}|${night}`)) return;
  const rest = { top: behind, hint: behind, actions: behind, arrowL: behind || night, arrowR: behind || night };
  for (const [id, off] of Object.entries({ ...rest, tAct: night, nav: card, sheetBack: card })) {
    const node = byId(id);
    if (node) node.inert = off;
  }
}
