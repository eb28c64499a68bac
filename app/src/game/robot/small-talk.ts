// What he says when nothing else happens.
import { rnd } from '../../core/chance';
import { CHAT, type ChatTopic } from '../../data/robot-lines';
import { phase } from '../clock/time';
import { itemName, shopItem } from '../economy/catalogue';
import { R, state } from '../records';
import { pick } from '../shared/maths';
import { wet } from '../weather/now';
import { remark, saidToday, say, talkQuiet, vk } from './speech';
import { vkHere } from './thoughts/in-view';

const ALMOST = 0.6;

function topics(): ChatTopic[] {
  const { kind, brave } = state.robot;
  // Much of his idle talk is about the platform.
  const list: ChatTopic[] = [R.scene === 'fields' ? 'fields' : 'idle'];
  if (wet()) list.push('rain', 'rain');
  if (state.today?.weather === 'fog') list.push('fog');
  if (phase() === 'evening') list.push('evening');
  if (kind > 30) list.push('kind');
  else if (kind < -30) list.push('strict');
  if (brave > 30) list.push('brave');
  else if (brave < -30) list.push('careful');
  return list;
}

/** Not all of the money for what he saves for, but most of it. */
function almostThere(id: string): boolean {
  const price = shopItem(id)?.price ?? 0;
  return state.coins < price && state.coins >= ALMOST * price;
}

export function chatter(): void {
  if (talkQuiet()) return;
  const { phrase, goal, robot } = state;
  if (rnd() < 0.15 && phrase && !saidToday('chat.phrase')) say('chat.phrase', { phrase }, 4);
  else if (rnd() < 0.25 && goal && almostThere(goal.id) && !saidToday('chat.goal'))
    say('chat.goal', { item: itemName(goal.id) }, 4);
  else if (rnd() < 0.4 && robot.mood < -0.4) remark(vk('chat.low'), null, 3.5);
  else {
    const topic = pick(topics())!;
    const line = vkHere(`chat.${topic}`, CHAT[topic]);
    if (line) remark(line, null, 3.5);
  }
}
