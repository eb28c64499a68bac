// What he says when nothing else happens.
import { rnd } from '../../core/chance';
import { CHAT, type ChatTopic } from '../../data/robot-lines';
import { phase } from '../clock/time';
import { itemName } from '../economy/catalogue';
import { R, state } from '../records';
import { pick } from '../shared/maths';
import { wet } from '../weather/now';
import { remark, saidLately, say, talkQuiet, vk } from './speech';
import { vkHere } from './thoughts/in-view';

function topics(): ChatTopic[] {
  const { kind, brave } = state.robot;
  const list: ChatTopic[] = ['idle'];
  if (wet()) list.push('rain', 'rain');
  if (state.today?.weather === 'fog') list.push('fog');
  if (phase() === 'evening') list.push('evening');
  if (R.scene === 'fields') list.push('fields');
  if (kind > 30) list.push('kind');
  else if (kind < -30) list.push('strict');
  if (brave > 30) list.push('brave');
  else if (brave < -30) list.push('careful');
  return list;
}

export function chatter(): void {
  if (talkQuiet()) return;
  const { phrase, goal, robot } = state;
  if (rnd() < 0.15 && phrase && !saidLately('chat.phrase')) say('chat.phrase', { phrase }, 4);
  else if (rnd() < 0.25 && goal && !saidLately('chat.goal')) say('chat.goal', { item: itemName(goal.id) }, 4);
  else if (rnd() < 0.4 && robot.mood < -0.4) remark(vk('chat.low'), null, 3.5);
  else {
    const topic = pick(topics())!;
    const line = vkHere(`chat.${topic}`, CHAT[topic]);
    if (line) remark(line, null, 3.5);
  }
}
