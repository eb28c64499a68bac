// A passenger's encounter as the steps of a dialogue: who says what, with which note and which gains.
import type { JournalEntry } from '../../core/records/state';
import { game, quote, t } from '../kit/game';
import { resIcon } from '../kit/icons';
import { type Told, toldIn } from './told';

export interface SceneStep {
  who: string;
  name: string;
  text: string;
  note?: string;
  chips?: string[];
}

const signed = (n: number) => (n > 0 ? `+${n}` : String(n));

/** What an encounter brought, each as number and sign. */
export function gains({ got, trust, repu }: Pick<Told, 'got' | 'trust' | 'repu'>): string[] {
  const chips = Object.entries(got ?? {})
    .filter(([, n]) => n)
    .map(([id, n]) => `${signed(n)} ${resIcon(id)}`);
  if (trust) chips.push(`+${trust} 💜`);
  if (repu) chips.push(`+${repu} ⭐`);
  return chips;
}

export function sceneSteps(entry: JournalEntry): SceneStep[] {
  const x = toldIn(entry)!;
  const robot = { who: 'robot', name: game().robotName() };
  const guest = { who: x.pid, name: t(`p.${x.pid}.name`) };
  const steps: SceneStep[] = (x.lines ?? []).map((key) => ({ ...guest, text: t(key) }));
  const chips = gains(x);
  if (x.talk) {
    if (x.gift) chips.push(`🎁 ${t(`good.${x.gift}`)}`);
    if (x.jokes) chips.push(`🎤 ×${x.jokes}`);
    steps.push({ ...robot, text: x.rr ? t(x.rr) : '', ...(chips.length ? { chips } : {}) });
    return steps;
  }
  const note = t('scene.chose', { name: robot.name, why: t(`why.${x.why}`) });
  steps.push({ ...robot, text: quote(t(x.ch ?? '')), note }, { ...guest, text: t(x.rep ?? '') });
  if (chips.length || x.after) steps.push({ ...robot, text: t(x.after || 'scene.done'), chips });
  return steps;
}

/** Seconds that a step stays once its line is written out. */
export const stepWait = ({ text, note, chips }: SceneStep): number =>
  1.4 + Math.min(3.2, 0.035 * text.length) + (note ? 1.2 : 0) + (chips ? 1 : 0);
