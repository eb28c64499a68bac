// A chat on the way, where the strip has no room for speech bubbles: the passenger's line, then the robot's, as messages.
import type { JournalEntry } from '../../core/records/state';
import { toldIn } from '../dialogue/told';
import { game, labelled, quote, t } from '../kit/game';
import { mini } from '../kit/state';
import { tell } from '../messages/toasts';

const LINE_MS = 5200;
const REPLY_AFTER_MS = 4300;

const say = (icon: string, text: () => string) => tell({ text, icon, ms: LINE_MS, cls: 'talk' });

/** True when it shows. */
export function stripTalk(entry: JournalEntry): boolean {
  const chat = toldIn(entry);
  const line = chat?.lines?.[0];
  if (!mini || !chat?.talk || !line) return false;
  say('💬', () => labelled(t(`p.${chat.pid}.name`), quote(t(line))));
  const { rr } = chat;
  if (rr) setTimeout(() => mini && say('🤖', () => labelled(game().robotName(), quote(t(rr)))), REPLY_AFTER_MS);
  return true;
}
