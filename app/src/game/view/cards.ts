// Small records that the interface asks for beside the view: an album photo as a view of its own, the note for tomorrow,
// the data of a share card. New on every call, kept by nobody.
import { CONFIG } from '../../core/config';
import type { AlbumPhoto } from '../../core/records/state';
import type { PhotoView, RobotBody } from '../../core/records/view';
import { own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import type { CardData, NoteData } from '../api';
import { season } from '../clock/season';
import { hm, hour, phaseAt } from '../clock/time';
import { itemName, shopItem } from '../economy/catalogue';
import { noteWantLine } from '../greetings/evening-note';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { T } from '../shared/texts';
import { carriageLight } from '../weather/live';

export const dateText = () => `${T('ui.day', { n: state.day, total: CONFIG.BAL.daysTotal })} · ${hm(hour())}`;

const SPOT_X: Record<string, number> = { landmark: 128, nature: 46 };

/** Photos of older games lack what wasn't kept then: mood, wear, the train's tier. */
function photoRobot(photo: AlbumPhoto): Partial<RobotBody> {
  const { arms, legs, rust, paint, parts, colors, colorsV } = state.robot;
  const ride = photo.scene === 'ride';
  return {
    x: ride ? 40 : (SPOT_X[photo.spot] ?? 88),
    y: ride ? 150 : CONFIG.LAYOUT.feetY,
    dir: photo.spot === 'landmark' ? 1 : -1,
    anim: 'happy',
    mood: photo.mood ?? 0,
    arms,
    legs,
    rust,
    talk: null,
    paint: photo.paint || paint,
    scarf: photo.wear?.neck === 'red_scarf',
    wear: photo.wear ?? {},
    parts,
    colors,
    colorsV,
  };
}

export function photoView(photo: AlbumPhoto): PhotoView {
  const town = own(TOWNS, photo.town);
  const v: PhotoView = {
    t: R.t,
    scene: photo.scene,
    weather: photo.weather,
    season: photo.season,
    mood: photo.mood ?? 0,
    phase: phaseAt(photo.h),
    hour: photo.h % 24,
    robotName: robotName(),
    repairs: state.repairs,
    robotFound: true,
    photoMode: true,
    lowFx: true,
    dim: 0,
    highlight: null,
    night: null,
    car: null,
    train: null,
    passengers: [],
    pickups: [],
    garden: R.gview,
    activity: R.av,
    trainState: {
      ...R.tv,
      ...photo.train,
      tier: photo.tier ?? 0,
      moving: false,
      interiorLight: carriageLight(photo.weather, photo.h % 24),
    },
    walk: { spot: photo.spot, passenger: photo.pid, photo: false },
    robot: photoRobot(photo),
  };
  if (photo.scene === 'ride')
    v.ride = {
      from: 'station',
      to: photo.town,
      progress: 0.5,
      stopped: true,
      town: photo.town,
      region: photo.region,
      stop: 'view',
    };
  else
    v.town = {
      id: photo.town,
      stalls: town?.stalls ?? [],
      crowd: 0.4,
      landmark: photo.spot === 'landmark',
      big: !!town?.big,
      region: town?.region ?? 'local',
    };
  return v;
}

function promises(): string[] {
  const lines: string[] = [];
  for (const [pid, arc] of Object.entries(state.arcs)) {
    if (!arc.stage || !arc.due) continue;
    const ahead = arc.due - state.day;
    const when = ahead <= 1 ? T('note.tomorrow') : T('note.inDays', { n: ahead });
    lines.push(T('note.promise', { who: T(`p.${pid}.name`), when }));
  }
  return lines.length ? lines : [T('note.nobody')];
}

/** The note for tomorrow: tomorrow's plan goes first when there is one. */
export function noteData(): NoteData {
  const { act, goal, today, v11, phrase, day } = state;
  const away = act?.id === 'ride' || act?.id === 'town';
  const lines = [away ? T('note.away', { town: T(`town.${act.town}`) }) : T('note.home')];
  const price = goal && shopItem(goal.id)?.price;
  if (goal && price !== undefined && price !== null)
    lines.push(T('note.goal', { item: itemName(goal.id), c: Math.min(state.coins, price), p: price }));
  lines.push(...promises(), T(`note.garden.${today?.pattern ?? 'none'}`));
  if (v11.note?.day === day + 1) {
    const plan = noteWantLine(v11.note);
    if (plan) lines.unshift(plan);
  }
  if (day >= CONFIG.V11.day100) lines.push(T('v11.note.saved', { n: day }));
  if (phrase) lines.push(T('note.ps', { phrase }));
  return { name: robotName(), lines, dateText: dateText() };
}

export function cardData(): CardData {
  const name = robotName();
  return {
    name,
    robotName: name,
    phrase: state.phrase || '',
    season: season(),
    dateText: dateText(),
    gardenPattern: state.today?.pattern ?? state.lastPattern?.kind ?? null,
    day: state.day,
  };
}
