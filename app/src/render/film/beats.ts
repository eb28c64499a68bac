// How long a shot of the film lasts: as long as its beats.
import { CUTS } from '../../data/intro';

const WITHOUT_BEATS = 5;

export const cutDur = (shot: number): number =>
  CUTS.intro.beats.reduce((sum, beat) => sum + (beat.s === shot ? beat.sec : 0), 0) || WITHOUT_BEATS;
