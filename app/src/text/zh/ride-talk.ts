// Chinese: the talk on the train: what the locals say on the way, how the robot answers, and the favours that passengers ask of him.
import type { TextTable } from '../api';

export const rideTalk: TextTable = {
  'p.granny.ride': '晃得跟从前那列车一个样。孩子，我马上就要睡着了。',
  'p.student.ride': '再快一点我就不会迟到了！这可是头一回！',
  'p.salaryman.ride': '不好意思……到站能叫醒我吗？下一站也行……',
  'p.traveler.ride': '我在四十个车站过过夜，这里的长椅最好。我有排行榜！',
  'p.foxlady.ride': '我们在这趟车上见过的。……啊，不，是将要见。呵，失言了。',

  'rr.kind.0': '我来安排，包您坐得舒服。',
  'rr.kind.1': '谢谢您告诉我。',
  'rr.kind.2': '喝茶吗？我去泡。',
  'rr.brave.0': '太好了！后来呢？',
  'rr.brave.1': '换我也会试一把！',
  'rr.brave.2': '抓稳了——要加速了！',
  'rr.calm.0': '明白了。外面也很安静。',
  'rr.calm.1': '我会记住的。',
  'rr.calm.2': '路长一点，挺好。',

  'thing.0': '一把伞',
  'thing.1': '一台旧相机',
  'thing.2': '一只手套',
  'thing.3': '店铺的钥匙',
  'thing.4': '一本诗集',
  'thing.5': '一个木头玩具',

  'j.talk': '路上聊天：{who}。',
  'j.story': '一段故事讲完了：{who}。⭐+5',

  'j.errand.parcel': '{who}：“能带个包裹去{town}吗？”机器人答应了。',
  'j.errand.find': '{who}：“能在{town}帮我找{thing}吗？”机器人会记着的。',
  'j.errand.escort': '送{who}去{town}。机器人答应了。',
  'j.errand.fix': '{who}：“{thing}，能修吗？”机器人带回家了。',
  'j.errandDone.parcel': '包裹送到了（{town}）——{who}道了谢。+{coins} 🪙',
  'j.errandDone.find': '找到了{thing}（{town}）——{who}道了谢。+{coins} 🪙',
  'j.errandDone.escort': '把{who}送到了{town}。+{coins} 🪙',
  'j.errandDone.fix': '修好了{thing}——{who}道了谢。+{coins} 🪙',
  'j.errandLate': '没赶上帮忙：{who}。⭐−1',
  'toast.errand': '{who}想请人帮忙——{name}答应了',
  'toast.errandDone': '{name}办好了委托（{who}）+{coins} 🪙',

  'map.errands': '乘客的委托',
  'map.noErrands': '还没有人开口。',
  'er.parcel': '📦 包裹 → {town} · {who} · 还剩{d}天',
  'er.find': '🔎 找{thing} → {town} · {who} · 还剩{d}天',
  'er.escort': '🧒 送{who} → {town} · 还剩{d}天',
  'er.fix': '🔧 修{thing} · {who} · 还剩{d}天',
};
