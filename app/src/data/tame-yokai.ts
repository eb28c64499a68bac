// The yokai that may become friends: what each does and makes at the station, what the robot calls them, and where
// their shelter and their decorations stand. The given names are the only display words among the content tables.
import type { LanguageId } from '../text/api';
import type { YokaiId } from './ids';
import { keys } from './lookup';

type TameYokaiId = Exclude<YokaiId, 'tengu' | 'oni' | 'yuki_onna' | 'hitotsume' | 'tsurube_otoshi'>;

export interface FriendSkill {
  fx: 'herb' | 'water' | 'barrier' | 'coins' | 'rainBuild' | 'sturdy' | 'luck' | 'build' | 'mood' | 'wear' | 'light';
  /** Its size at full friendship. */
  v: number;
  /** What the friend makes, in turn. */
  decor: string[];
  /** Game days in the lantern until it is tame. */
  tame: number;
  act: 'decorate' | 'carry' | 'glow' | 'help' | 'play';
  icon: string;
  /** It glows from dusk to dawn. */
  light?: 1;
}

/** The order gives each kind its name and its home spot. */
const SKILL: Record<TameYokaiId, FriendSkill> = {
  kodama: { fx: 'herb', v: 0.3, decor: ['moss', 'sapling'], tame: 1, act: 'decorate', icon: '🌱' },
  kappa: { fx: 'water', v: 1, decor: ['water_jar', 'reeds'], tame: 2, act: 'carry', icon: '💧' },
  chochin: { fx: 'barrier', v: 0.05, decor: ['paper_lantern'], tame: 2, act: 'glow', icon: '🏮', light: 1 },
  tanuki: { fx: 'coins', v: 4, decor: ['leaf_pile'], tame: 2, act: 'carry', icon: '🍃' },
  karakasa: { fx: 'rainBuild', v: 0.08, decor: ['umbrella'], tame: 1, act: 'help', icon: '☂️' },
  nekomata: { fx: 'sturdy', v: 0.15, decor: ['cat_cushion'], tame: 3, act: 'play', icon: '🐾' },
  warashi: { fx: 'luck', v: 0.15, decor: ['pinwheel', 'temari'], tame: 3, act: 'play', icon: '🎎' },
  bakezori: { fx: 'build', v: 0.05, decor: ['sandals'], tame: 2, act: 'carry', icon: '🩴' },
  ittan_momen: { fx: 'mood', v: 0.02, decor: ['banner', 'flags'], tame: 3, act: 'decorate', icon: '🎏' },
  nurikabe: { fx: 'wear', v: 0.15, decor: ['stone_wall'], tame: 3, act: 'help', icon: '🧱' },
  kitsune: { fx: 'light', v: 0.03, decor: ['foxfire'], tame: 2, act: 'glow', icon: '🔥', light: 1 },
};

/** One name for each kind, in their order, then three spare ones. A place means the same in every language. */
const NAMES: Record<LanguageId, string[]> = {
  en: [
    'Moss',
    'Droplet',
    'Glow',
    'Dumpling',
    'Brolly',
    'Purr',
    'Bead',
    'Flip',
    'Ribbon',
    'Pebble',
    'Spark',
    'Button',
    'Leaf',
    'Pumpkin',
  ],
  ru: [
    'Мошок',
    'Капелька',
    'Огонёк',
    'Пельмешек',
    'Зонтик',
    'Мурлыка',
    'Бусинка',
    'Шлёпик',
    'Ленточка',
    'Камешек',
    'Искорка',
    'Пуговка',
    'Листик',
    'Тыковка',
  ],
  ja: [
    'こけまる',
    'しずく',
    'ほのか',
    'だんご',
    'かさぼう',
    'ごろにゃん',
    'ビーだま',
    'ぺたり',
    'リボン',
    'こいし',
    'ひのこ',
    'ボタン',
    'このは',
    'かぼちゃ',
  ],
  zh: ['苔苔', '露珠', '微光', '团子', '小伞', '呼噜', '珠珠', '啪嗒', '丝带', '石子', '火花', '纽扣', '小叶', '南瓜'],
  de: [
    'Moosi',
    'Tröpfchen',
    'Schimmer',
    'Knödel',
    'Schirmchen',
    'Schnurri',
    'Perle',
    'Schlappi',
    'Schleifchen',
    'Kiesel',
    'Fünkchen',
    'Knöpfchen',
    'Blättchen',
    'Kürbis',
  ],
};

/** The tame yokai: kinds, skills, names, and where they and their decorations are. */
export const V16Y = {
  KINDS: keys(SKILL),
  SKILL,
  NAMES,
  /** Spots for their decorations on the station's 0..180 axis, in the order in which free ones are taken. */
  DECOR_X: [10, 22, 34, 150, 162, 172, 46, 138, 58, 126, 70, 114, 18, 156, 82, 100],
  /** The paper lantern on the platform where they grow tame. */
  LAMP: { x: 132, z: 0.62 },
};
