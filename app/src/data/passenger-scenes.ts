// The small scenes that local passengers play at the home station: their lines, the robot's answers, what comes of them.
// Which scene plays and which answer he picks is the game's; the words are texts.
import type { LocalPassengerId, MemoryId, PhaseId, ResourceId } from './ids';

type StoryFlag =
  'granny_umbrella' | 'granny_tea' | 'granny_hurt' | 'shop_hint' | 'told_legend' | 'fox_riddle' | 'm1touch';

export interface SceneFx extends Partial<Record<ResourceId, number>> {
  trust?: number;
  rep?: number;
  /** His character moves by half of these. */
  kind?: number;
  brave?: number;
  flag?: StoryFlag;
  /** The next scene and the days until it is due. */
  arc?: { stage: string; days: [min: number, max: number] };
  /** How the story ends in the album. */
  end?: string;
  memory?: MemoryId;
}

export interface SceneChoice {
  id: string;
  cost?: Partial<Record<ResourceId, number>>;
  /** Only a strict robot in a bad mood says it. */
  rude?: true;
  /** Only when he really has a task. */
  busy?: true;
  /** The line that it answers, unless it is the last. */
  answers?: number;
  fx: SceneFx;
}

export interface PassengerScene {
  lines: number;
  /** Its words fit only these parts of the day. */
  phases?: PhaseId[];
  /** Lines that read otherwise once a flag is set. */
  alt?: { line: number; flag: StoryFlag; key: string }[];
  /** Lines put in once a flag is set. */
  extra?: { after: number; flag: StoryFlag; key: string }[];
  /** Added to whatever he answers once a flag is set. */
  gift?: { flag: StoryFlag; fx: SceneFx };
  /** What the robot says after the scene once a flag is set: a whole text key. */
  robotAfter?: { flag: StoryFlag; key: string };
  choices: SceneChoice[];
}

const choice = (id: string, fx: SceneFx, rest: Omit<SceneChoice, 'id' | 'fx'> = {}): SceneChoice => ({
  id,
  ...rest,
  fx,
});
const arc = (stage: string, min: number, max: number): SceneFx['arc'] => ({ stage, days: [min, max] });

export const SCENES: Record<LocalPassengerId, Record<string, PassengerScene>> = {
  granny: {
    meet: {
      lines: 4,
      choices: [
        choice('keep', { trust: 2, kind: 6, rep: 1, flag: 'granny_umbrella', arc: arc('return', 2, 3) }),
        choice(
          'tea',
          { trust: 1, kind: 4, rep: 2, flag: 'granny_tea', arc: arc('return', 2, 3) },
          { cost: { herb: 1 } },
        ),
        choice('busy', { kind: -6, flag: 'granny_hurt', arc: arc('hurt', 3, 4) }, { rude: true, busy: true }),
      ],
    },
    return: {
      lines: 4,
      alt: [
        { line: 1, flag: 'granny_tea', key: 'tea' },
        { line: 2, flag: 'granny_umbrella', key: 'keep' },
      ],
      extra: [{ after: 2, flag: 'granny_umbrella', key: 'gift' }],
      gift: { flag: 'granny_umbrella', fx: { stone: 1, trust: 2 } },
      choices: [
        choice('thanks', { herb: 3, trust: 3, rep: 2, flag: 'shop_hint', end: 'happy' }),
        choice('share', { herb: 2, kind: 6, trust: 5, rep: 2, flag: 'shop_hint', end: 'happy' }),
      ],
    },
    hurt: {
      lines: 3,
      choices: [
        choice('sorry', { rep: 2, kind: 4, trust: 1, end: 'mended' }),
        choice('shrug', { kind: -4, end: 'cold' }, { rude: true }),
      ],
    },
    again: {
      lines: 3,
      choices: [choice('chat', { rep: 1, trust: 1 }), choice('help', { kind: 3, rep: 2, wood: 1 })],
    },
  },
  student: {
    meet: {
      lines: 4,
      choices: [
        choice('help', { kind: 5, rep: 1, trust: 1 }),
        choice('hurry', { kind: -5, rep: 1 }),
        choice('race', { brave: 6, trust: 2 }),
      ],
    },
    again: {
      lines: 3,
      choices: [choice('cheer', { kind: 2, rep: 1 }), choice('quiz', { brave: 3, part: 1 })],
    },
  },
  salaryman: {
    meet: {
      lines: 4,
      choices: [
        choice('tea', { kind: 4, rep: 2, trust: 1 }, { cost: { herb: 1 } }),
        choice('wake', { kind: -3, rep: 1 }),
        choice('joke', { brave: 4, rep: 1, trust: 1 }),
      ],
    },
    again: {
      lines: 3,
      choices: [choice('listen', { kind: 3, rep: 1 }), choice('gift', { rep: 3, trust: 1 }, { cost: { stone: 1 } })],
    },
  },
  traveler: {
    meet: {
      lines: 5,
      choices: [
        choice('fields', { rep: 1, brave: 2 }),
        choice('stone', { rep: 3, kind: 2 }, { cost: { stone: 1 } }),
        choice('legend', { brave: 5, rep: 1, flag: 'told_legend' }),
      ],
    },
    again: {
      lines: 3,
      alt: [{ line: 0, flag: 'told_legend', key: 'legend' }],
      robotAfter: { flag: 'told_legend', key: 'robot.legend' },
      choices: [choice('map', { part: 2, rep: 1 }, { answers: 1 }), choice('photo', { rep: 2, trust: 1 })],
    },
  },
  foxlady: {
    meet: {
      lines: 5,
      choices: [
        choice('train', { trust: 2, flag: 'fox_riddle', arc: arc('memory', 2, 4) }),
        choice('moon', { brave: 3, arc: arc('memory', 3, 5) }),
        choice('dunno', { kind: 2, arc: arc('memory', 3, 5) }),
      ],
    },
    memory: {
      lines: 5,
      extra: [{ after: 3, flag: 'fox_riddle', key: 'riddle' }],
      choices: [
        choice('listen', { trust: 8, kind: 3, memory: 'm1', end: 'memory' }),
        choice('ask', { trust: 6, brave: 5, flag: 'm1touch', end: 'mystery' }),
      ],
    },
    again: {
      lines: 3,
      // She greets with “Good evening”, and speaks of the moon.
      phases: ['evening'],
      choices: [choice('bow', { rep: 1, kind: 2 }), choice('follow', { brave: 3, stone: 1 })],
    },
  },
};
