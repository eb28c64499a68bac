// Where a yokai is on its way from the door to the lanterns: 0 at the door, 1 at the line.
import { CONFIG } from '../core/config';
import { clamp } from './maths';
import { type Note, shifts } from './notes';
import type { Night } from './state';

const { nightLanes, nightSpawnY, nightJudgeY } = CONFIG.LAYOUT;
export const DOOR = nightSpawnY;
export const LINE = nightJudgeY;
const WAY = LINE - DOOR;

/** The part of the way on which a shifting yokai changes lanes. */
export const SHIFT_FROM = 0.45;
const SHIFT_LONG = 0.18;

export const laneX = (lane: number): number => nightLanes[0] + lane * (nightLanes[1] - nightLanes[0]);
export const laneAtX = (x: number): number => (x - nightLanes[0]) / (nightLanes[1] - nightLanes[0]);

/** Seconds that the walk takes now. */
export const walkTime = ({ travel, slow }: Night): number => travel * slow;

export const progressAt = (night: Night, t: number): number => 1 - (t - night.songT) / walkTime(night);

/** They hurry a little towards the line. */
export function heightAt(p: number): number {
  if (p > 1) return LINE + WAY * 1.2 * (p - 1);
  return p < 0 ? DOOR : DOOR + WAY * p * (0.8 + 0.2 * p);
}

export function laneAt(note: Note, p: number): number {
  if (!shifts(note)) return note.lane;
  const k = clamp((p - SHIFT_FROM) / SHIFT_LONG, 0, 1);
  return note.lane + (note.to! - note.lane) * k * k * (3 - 2 * k);
}
