// Plays a passenger's encounter in the dialogue box of the full window: lines are typed out, steps follow by themselves, a tap
// is quicker. What is said is in scene-steps.ts; the game has settled the outcome before.
import type { JournalEntry } from '../../core/records/state';
import { forget } from '../kit/changes';
import { byId, calm, el, inOrder, sfx } from '../kit/dom';
import { game } from '../kit/game';
import { portrait } from '../kit/portrait';
import { onRelabel } from '../kit/relabel';
import { dlg, mini, setDialogue, sheet } from '../kit/state';
import { type SceneStep, sceneSteps, stepWait } from './scene-steps';

const TYPE_MS = 28;
const PORTRAIT = 64;

interface Playing {
  entry: JournalEntry;
  steps: SceneStep[];
  i: number;
  /** Seconds since the line was written out, and how many it stays. */
  t: number;
  wait: number;
}
let scene: Playing | null = null;
let line: { text: string; shown: number; timer: number } | null = null;
let face = '';

const part = (cls: string) => document.querySelector<HTMLElement>(`#dialog .${cls}`);

function write(units: number): void {
  if (!line) return;
  const { text } = line;
  // Never half of a sign that takes two units.
  const split = text.codePointAt(units - 1)! > 0xffff;
  line.shown = Math.min(text.length, split ? units + 1 : units);
  const node = part('d-text');
  if (node) node.textContent = text.slice(0, line.shown);
  if (line.shown === text.length) stopTyping();
}

function stopTyping(): void {
  if (line) clearInterval(line.timer);
  line = null;
}

function type(text: string): void {
  stopTyping();
  sfx('talk');
  line = { text, shown: 0, timer: window.setInterval(() => write(line!.shown + 2), TYPE_MS) };
  write(calm() ? text.length : 0);
}

function show(step: SceneStep): void {
  if (step.who !== face) {
    face = step.who;
    part('d-face')?.replaceChildren(portrait(step.who, PORTRAIT));
  }
  part('d-name')!.replaceChildren(el('bdi', null, step.name));
  const row = part('d-row')!;
  row.replaceChildren();
  if (step.note) row.append(el('p', 'scene-note', step.note));
  if (step.chips) {
    const chips = el('div', 'scene-chips');
    chips.append(...step.chips.map((chip) => el('span', 'chip-s', chip)));
    row.append(chips);
  }
  const box = byId('dialog')!;
  box.classList.toggle('robot-says', step.who === 'robot');
  // Spoken once and whole; the letters that come one by one are only for the eye.
  const heard = [`${step.name}: ${step.text}`, step.note, ...(step.chips ?? [])].filter(Boolean).join('. ');
  box.ariaLabel = heard;
  byId('aloud')!.textContent = heard;
  type(inOrder(step.text));
}

function nextStep(): void {
  if (!scene) return;
  scene.i++;
  const step = scene.steps[scene.i];
  if (!step) {
    endScene(true);
    return;
  }
  scene.t = 0;
  scene.wait = stepWait(step);
  show(step);
}

function endScene(done: boolean): void {
  if (!scene) return;
  scene = null;
  setDialogue(false);
  stopTyping();
  face = '';
  byId('dialog')!.classList.remove('open', 'auto', 'robot-says');
  const aloud = byId('aloud');
  if (aloud) aloud.textContent = '';
  forget('hint', 'actions');
  if (done) game().sceneDone();
}

export function playScene(entry: JournalEntry): boolean {
  const box = byId('dialog');
  if (sheet || dlg || mini || !entry?.x || !box) return false;
  scene = { entry, steps: sceneSteps(entry), i: -1, t: 0, wait: 0 };
  setDialogue(true);
  box.classList.add('open', 'auto');
  nextStep();
  return true;
}

/** Every frame while a scene plays. */
export function sceneTick(dt: number): void {
  if (!scene || line) return;
  scene.t += dt;
  if (scene.t >= scene.wait) nextStep();
}

export function sceneTap(): void {
  if (!scene) return;
  if (line) write(line.text.length);
  else nextStep();
}

export const closeScene = () => endScene(false);

/** The line that shows goes on in the new language. */
onRelabel(() => {
  if (!scene) return;
  scene.steps = sceneSteps(scene.entry);
  const step = scene.steps[scene.i];
  if (!step) return;
  show(step);
  if (line) write(line.text.length);
});
