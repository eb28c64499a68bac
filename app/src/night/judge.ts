// What a press is worth, and what a judged note brings: points, combo, charge, guests of the garden, gifts, and their sounds and lights.
import { CONFIG } from '../core/config';
import type { BurstId } from '../render/api';
import { B } from './balance';
import { yokaiRow } from './chart/chance';
import { burst, shake, sound } from './effects';
import { LINE, laneX } from './motion';
import type { Grade, Note } from './notes';
import type { Night } from './state';

/** The clock's own rounding never costs a grade. */
export const NEARLY = 1e-9;
const MOST_GIFTS = 3;
const COMBO_SOUND_EVERY = 10;
const GOLD_FACTOR = 2;
const BOSS_FACTOR = 3;

/**
 * The factors multiply: on hard with a lantern the width is 0.9 × 1.15 = 1.035 of the configured
 * one. Only the hard factor touches the perfect window as well.
 */
export function greatWindow({ diff, options, kindLeft }: Night): number {
  let width = CONFIG.NIGHT.win.great;
  if (diff === 'hard') width *= B.hardWin;
  if (options.lantern) width *= B.lanternWin;
  if (kindLeft > 0) width *= B.kindWin;
  if (options.assist) width *= B.assistWin;
  return width;
}

/** `off`: how far the press was from the note, early or late. */
export function gradeOf(night: Night, off: number): Grade {
  if (off <= CONFIG.NIGHT.win.perfect * (night.diff === 'hard' ? B.hardWin : 1) + NEARLY) return 'perfect';
  return off <= greatWindow(night) + NEARLY ? 'great' : 'miss';
}

/** The words above the lanterns. */
export function showGrade(night: Night, grade: Grade): void {
  night.judged = grade;
  night.judgeWall = night.wall;
}

function countRun(night: Night, { type, cls, gold }: Note, grade: Grade): void {
  const run = night.runs.get(type) ?? { now: 0, most: 0 };
  // A great ends the run just as a miss does. A perfect hit on a boss neither ends nor lengthens
  // it.
  if (grade !== 'perfect') run.now = 0;
  else if (cls !== 'boss') run.most = Math.max(run.most, ++run.now);
  night.runs.set(type, run);
  if (gold && grade !== 'miss') night.goldHit.add(type);
}

function missed(night: Night, note: Note): void {
  night.miss++;
  night.combo = 0;
  const flees = note.cls === 'shy';
  // The state tells the two ends of a missed note apart: a shy yokai flees, others are simply
  // missed.
  note.state = flees ? 'flee' : 'miss';
  if (flees) sound('warashiFlee');
  sound('miss');
  burst('miss', note.ex, note.ey);
  shake(1);
  if (note.cls === 'noisy') night.noisy++;
}

function points({ combo }: Night, { gold, cls, kind }: Note, grade: 'perfect' | 'great'): number {
  // The combo already counts this note, so the tenth hit in a row is the first at double points
  // and the thirtieth reaches the cap of 4. A golden perfect hold at combo 10 gives 300 × 2 × 2 ×
  // 1.5 = 1800.
  let sum = B.score[grade] * Math.min(B.multMax, 1 + Math.floor(combo / B.multStep));
  if (gold) sum *= GOLD_FACTOR;
  if (cls === 'boss') sum *= BOSS_FACTOR;
  if (kind !== 'tap') sum *= B.holdBonus;
  return Math.round(sum);
}

function chargeUp(night: Night): void {
  // Leaving early when full lets the charge sound play once per filling. The cap at exactly 1 is
  // what makes the comparison below hold.
  if (night.charge >= 1) return;
  night.charge = Math.min(1, night.charge + CONFIG.NIGHT.chargePerHit);
  if (night.charge === 1) sound('charge');
}

function intoGarden(night: Night, note: Note, quiet: boolean): void {
  note.state = 'garden';
  night.garden.push(note.gold ? `${note.type}_gold` : note.type);
  sound('kodamaGarden');
  const gift = yokaiRow(note.type)?.gift;
  // Beyond the third gift the yokai still enters the garden but brings nothing.
  if (!gift || night.gifts.length >= MOST_GIFTS) return;
  night.gifts.push(gift);
  if (!quiet) burst('gift', note.ex, note.ey - 8);
}

const BURSTS: Partial<Record<string, BurstId>> = { oni: 'taiko', nurikabe: 'stomp', yuki_onna: 'frost' };

function celebrate({ type, gold, ex, ey }: Note, grade: Grade): void {
  sound(grade);
  burst(grade, ex, ey);
  if (gold) burst('coin', ex, ey - 6);
  const own = BURSTS[type];
  if (own) burst(own, ex, ey);
}

function caught(night: Night, note: Note, grade: 'perfect' | 'great', quiet: boolean): void {
  night[grade]++;
  // The combo must rise before the points are counted, because they depend on it.
  night.combo++;
  night.maxCombo = Math.max(night.maxCombo, night.combo);
  night.score += points(night, note, grade);
  if (note.cls === 'boss') {
    night.bossHits++;
    if (!quiet) {
      shake(2);
      sound(note.type === 'oni' ? 'oni' : 'tengu');
    }
  }
  chargeUp(night);
  if (note.cls === 'kind') intoGarden(night, note, quiet);
  else note.state = 'hit';
  if (!quiet) celebrate(note, grade);
  if (night.combo % COMBO_SOUND_EVERY === 0) sound('combo', night.combo);
}

/** Settles a note for good. `quiet`: many are caught at once, and one sound stands for all. */
export function judge(night: Night, note: Note, grade: Grade, quiet = false): void {
  note.jt = night.wall;
  // The place is set before the note is settled, since the bursts of a hit or a miss are drawn
  // there.
  note.ex = laneX(note.judgeLane);
  note.ey = LINE;
  note.dbl = null;
  countRun(night, note, grade);
  if (grade === 'miss') missed(night, note);
  else caught(night, note, grade, quiet);
  showGrade(night, grade);
  // A missed tutorial note counts too, so the tutorial moves on whatever the player does.
  if (note.tut) night.tutLeft = Math.max(0, night.tutLeft - 1);
}
