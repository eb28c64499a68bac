// Days that count leave a photo in the album.
import { own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import { season } from '../clock/season';
import { state } from '../records';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { hundredths } from '../shared/maths';
import { photoTrim, trainNow } from './album';

const MILESTONES = [10, 30, 100];
const MILESTONE_HOUR = 16;

/** A starred photo and a journal line on days that count. */
export function ms17Day(): void {
  const { day } = state;
  state.ms17 ??= {};
  if (!MILESTONES.includes(day) || state.ms17[day]) return;
  state.ms17[day] = 1;
  const stamped = Object.keys(state.stamps).filter((id) => Object.hasOwn(TOWNS, id));
  const town = stamped.length ? stamped[day % stamped.length] : (Object.keys(TOWNS)[0] ?? 'market');
  const id = ++state.phid;
  state.photos.unshift({
    id,
    d: day,
    h: MILESTONE_HOUR,
    town,
    spot: 'nature',
    scene: 'ride',
    region: own(TOWNS, town)?.region ?? 'local',
    weather: state.today?.weather ?? 'clear',
    season: season(),
    pid: null,
    wear: { ...state.robot.wear },
    paint: state.robot.paint,
    tier: state.train.tier,
    mood: Math.max(0.6, hundredths(state.robot.mood)),
    train: trainNow(),
    star: true,
    ms: day,
  });
  state.stats.photos++;
  photoTrim();
  journal('ms17.j', { n: day }, '🎞', 'photo', { ph: id });
  toast('ms17.t', { n: day }, '🎞');
}
