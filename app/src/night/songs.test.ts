// Every song of the night, played to the end by somebody who never errs.
import { expect, it } from 'vitest';
import { QM } from '../core/qm';
import { play, results, until } from './testing';

/**
 * Kept at load, because play() puts its own small song in the place of QM.TRACKS.
 */
const songs = QM.TRACKS!;
const cases = Object.keys(songs).flatMap((id) =>
  (['easy', 'normal', 'hard'] as const).map((level) => [id, level] as const),
);

/**
 * Both lanes of a double go down under one finger name, so a single release lets go of both.
 */
function press(lanes: readonly number[], finger: string): void {
  for (const lane of lanes) QM.Night!.input!(lane, finger);
}

it.each(cases)('exact presses on %s, %s, earn the highest rank', (track, difficulty) => {
  // Run for its set-up only: it empties the results and installs the fake clock and sound. The
  // real songs are then put back and a second night starts.
  play([]);
  QM.TRACKS = songs;
  QM.Night!.start!({ track, difficulty, tutorial: false, onEnd: (result) => void results.push(result) });
  // Each note has its own finger name, so letting go of one never ends a hold of another.
  const presses = QM.Night!.state!.notes.flatMap(({ t, d, judgeLane, lane2 }, i) => [
    { t, act: () => press(lane2 === null ? [judgeLane] : [judgeLane, lane2], `n${i}`) },
    { t: t + d, act: () => QM.Night!.release!(`n${i}`) },
  ]);
  for (const { t, act } of presses.sort((a, b) => a.t - b.t)) {
    until(t);
    act();
  }
  until(songs[track]!.duration + 1);
  expect(results).toMatchObject([{ rank: 'S', track, miss: 0, great: 0, total: QM.Night!.state!.notes.length }]);
});
