// Chinese: what the player hears after being away: the card on coming back, desktop notifications, and the card for games begun before the robot lived on his own.
import type { TextTable } from '../api';

export const absence: TextTable = {
  'away.title': '你不在的时候',
  'away.time': '{real} · 游戏中{game}',
  'away.days': '第{a}天 → 第{b}天',

  'away.h.yokai': '新的妖怪！',
  'away.h.gold': '金色木灵！',
  'away.h.goldS': '夜里来了位稀客。',
  'away.h.memory': '机器人想起了什么',
  'away.h.arc': '{who}回来了',
  'away.h.buy': '新买的东西',
  'away.h.town': '新的城镇',
  'away.h.break': '半路抛锚',
  'away.h.breakS': '列车停了{n}次——机器人都修好了。',
  'away.h.night': '评级{rank}的夜晚',
  'away.h.quiet': '车站平静的一天',

  'away.say.good': '今天可真精彩！我想你了。',
  'away.say.ok': '一切都好。车站还在。',
  'away.say.bad': '今天不容易……你回来就好。',

  'away.g.coins': '收入',
  'away.g.tips': '小费{n}',
  'away.g.trips': '出车',
  'away.g.buy': '买了',
  'away.g.met': '遇见',
  'away.g.night': '夜晚',
  'away.g.nightV': '评级{rank} · {n}只妖怪',
  'away.g.gather': '采集',
  'away.g.break': '抛锚',
  'away.all': '完整日志',

  'notif.arc.t': '乘客回来了',
  'notif.arc.b': '{who}又到车站来了。',
  'notif.break.t': '半路抛锚',
  'notif.break.b': '列车停了。{name}正在修。',
  'notif.buy.t': '新买的东西',
  'notif.buy.b': '{name}带回家的：{item}。',
  'notif.yokai.t': '新的妖怪',
  'notif.yokai.b': '{yokai}来到了车站。',
  'notif.gold.t': '金色木灵！',
  'notif.gold.b': '难得的夜间来客。去图鉴看看。',

  'mig.title': '昆摩尔 0.3',
  'mig.0': '{name}现在自己过日子：采集、开自己的列车进城、做买卖、迎接夜晚。',
  'mig.1': '你呢，看着他、摸摸头、出出主意。一切都在📜日志里。',
  'mig.2': '进度都还在。硬币🪙是镇上店铺用的新钱。',
};
