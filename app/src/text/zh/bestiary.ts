// Chinese: the seven spirits that come later, what each class does in the night, the album’s hints and frames, and the night’s later lines.
import type { TextTable } from '../api';

export const bestiary: TextTable = {
  'yokai.kitsune.name': '妖狐',
  'yokai.kitsune.kind': '狡猾',
  'yokai.kitsune.desc':
    '替稻荷神当差的狐狸精灵。年纪越大尾巴越多，最多九条。受了恩从不忘，走路却从不走直线，它觉得那样有趣。',
  'yokai.nekomata.name': '猫又',
  'yokai.nekomata.kind': '害羞',
  'yokai.nekomata.desc':
    '尾巴老得分成两条的猫。老故事里，它半夜顶着手巾跳舞。念着养大它的人。可一被撞见，它就从没来过。',
  'yokai.bakezori.name': '化草履',
  'yokai.bakezori.kind': '吵闹',
  'yokai.bakezori.desc':
    '在柜子里躺了一百年、活过来的草鞋。一只眼，两条细腿，一首歌。夜里满屋子跑着唱。不害人，就是吵。',
  'yokai.chochin.name': '提灯妖怪',
  'yokai.chochin.kind': '吵闹',
  'yokai.chochin.desc':
    '一盏旧纸灯笼。有天纸破了，裂口成了嘴，伸出长舌头。专从黑处跳出来大吼，再哈哈大笑。就这点本事，可是真响。',
  'yokai.kappa.name': '河童',
  'yokai.kappa.kind': '善良',
  'yokai.kappa.desc':
    '河里的居民，头顶一碟水。太讲礼貌，见人鞠躬必还礼，水就洒了。爱吃黄瓜，爱摔跤。谁对它好，第二天门口就有鱼。',
  'yokai.karakasa.name': '唐伞小僧',
  'yokai.karakasa.kind': '善良',
  'yokai.karakasa.desc':
    '一只眼、一条腿、舌头老长的旧纸伞。下雨天蹦着追人，只是想再被人撑起来。让它到檐下避雨，它会留几根竹骨。',
  'yokai.tengu.name': '天狗',
  'yokai.tengu.kind': '山主',
  'yokai.tengu.desc':
    '红脸长鼻，一扇就起风暴的山中精灵。山路条条认得，会指迷路的人下山。骄傲的人，就放到最高的杉树顶上好好想想。',

  'ycls.shifty.d': '夜里走到一半会换道。',
  'ycls.shy.d': '没接到就跑掉，答应改天再来。',
  'ycls.noisy.d': '没接到就会吵醒乘客：舒适度下降。',
  'ycls.kind.d': '及时接到，它会留在庭院里，还留下礼物。',
  'ycls.boss.d': '每7夜来一次。在几条道之间跳来跳去，分数 ×3。',

  'ui.tabDecor': '装饰',
  'album.total': '收藏 {n}/{max}',
  'album.hintBoss': '山主每{n}夜来一次',
  'album.hintYokai': '第{n}夜起会来',
  'album.hintFirst': '第一夜就会来',
  'album.hintDecor': '哪里有卖：{towns} · {p} 🪙',
  'album.hintPass': '第{day}天起会出现',
  'album.hintPass0': '坐慢车来',
  'album.decorComfort': '舒适度+{n}%',
  'album.goldKodama': '见过的金色木灵：{n}',
  'album.tapHint': '点剪影看提示',
  'rar.common': '普通',
  'rar.rare': '稀有',
  'rar.gold': '金色',

  'night.ready': '充好了！{name}的绝招：下面的按钮',
  'night.readyKeys': '充好了！{name}的绝招：下面的按钮、空格键或双击',
  'night.noisy': '吵醒乘客的吵闹妖怪：{n}只',
  'night.mult': '亲自上场：奖励 ×{x}',
  'night.boss': '天狗之夜',
  'night.bossSub': '每7夜一次。天狗在几条道之间跳来跳去——分数 ×3',
};
