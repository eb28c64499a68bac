// The glance: in a few signs what the robot does, how he feels, where the train is, and what comes next. It stands in the strip
// and in the full window's top bar; in the strip each sign leads to its panel.
import { now } from '../../core/chance';
import { QM } from '../../core/qm';
import type { GameState } from '../../core/records/state';
import type { TextKey } from '../../text/api';
import { changed } from '../kit/changes';
import { byId, el, label, say, sfx } from '../kit/dom';
import { curWx, game, inCut, labelled, moodWord, percent, t, wxIcon, wxName } from '../kit/game';
import { townIcon } from '../kit/icons';
import { quickLabel } from '../kit/quick-label';
import { mini } from '../kit/state';
import { shownPhase } from '../page/topbar';
import { openFull } from '../sheet/sheet';

const FACES: [above: number, face: string][] = [
  [0.45, '😄'],
  [0.1, '🙂'],
  [-0.25, '😐'],
  [-0.6, '😟'],
];
const face = (mood: number) => FACES.find(([above]) => mood > above)?.[1] ?? '😣';

interface TrainSign {
  icon: string;
  cls: 'ok' | 'mid' | 'bad' | 'park' | 'go';
  key: TextKey;
  town?: string;
  c?: number;
}

function trainGlance({ act, train }: Pick<GameState, 'act' | 'train'>, activity: string): TrainSign {
  const town = act?.town;
  if (act?.id === 'ride') {
    if (activity === 'rideStop') return { icon: '⚠️', cls: 'bad', key: 'glance.trainStop' };
    if (activity === 'rideView') return { icon: '🌄', cls: 'go', key: 'glance.trainView' };
    return { icon: '🚂', cls: 'go', key: 'glance.trainRide', town };
  }
  if (act?.id === 'town') return { icon: townIcon(town ?? ''), cls: 'park', key: 'glance.trainTown', town };
  const { condition } = train;
  const cls = condition < 0.35 ? 'bad' : condition < 0.6 ? 'mid' : 'ok';
  return { icon: '🚃', cls, key: 'glance.trainHome', c: Math.round(condition * 100) };
}

/** A sign of the glance, and the panel to which it leads. */
type Sign = HTMLElement;
interface Glance {
  box: HTMLElement;
  /** It stands in the strip. */
  strip: boolean;
  activity: Sign;
  fill: HTMLElement;
  mood: Sign;
  train: Sign;
  weather: Sign;
  today: Sign;
}

function sign(name: string, leads: (() => string) | null): Sign {
  const node = el(leads ? 'button' : 'span', `gl gl-${name}`, null, leads ? { type: 'button' } : { role: 'img' });
  node.append(el('span', 'ic'));
  if (leads)
    node.addEventListener('click', (event) => {
      event.stopPropagation();
      sfx('ui');
      openFull(leads());
    });
  return node;
}

function trainPanel(): string {
  const id = game().state?.act?.id;
  return id === 'ride' || id === 'town' ? 'map' : 'train';
}

/** In the full window the whole row opens the journal, so only the next event is a button of its own. */
function build(id: string, strip: boolean): Glance | null {
  const box = byId(id);
  if (!box) return null;
  const journal = () => 'journal';
  const inStrip = (leads: () => string) => (strip ? leads : null);
  const glance: Glance = {
    box,
    strip,
    activity: sign('act', inStrip(journal)),
    fill: el('i', 'fill'),
    mood: sign(
      'mood',
      inStrip(() => 'robot'),
    ),
    train: sign('train', inStrip(trainPanel)),
    weather: sign('wx', inStrip(journal)),
    today: sign('today', journal),
  };
  const track = el('span', 'track', null, { 'aria-hidden': 'true' });
  track.append(glance.fill);
  glance.activity.append(track);
  const { activity, mood, train, weather, today } = glance;
  box.replaceChildren(activity, mood, train, weather, today);
  return glance;
}

let glances: Glance[] = [];
/** The one that can be seen. */
const seen = () => glances.filter(({ strip }) => strip === mini);

function write(node: Sign, icon: string, title: string, cls = ''): void {
  say(node.querySelector('.ic')!, icon);
  // In the full window the whole row is one button.
  if (mini) quickLabel(node, title);
  else label(node, title);
  const classes = `${node.className.split(' ', 2).join(' ')} ${cls}`.trim();
  if (node.className !== classes) node.className = classes;
}

/** Half a swing of a sign that moves: the train's on its way, the weather's in a storm. */
const BEAT_MS = 800;

function swing(moving: boolean): void {
  const beat = moving && Math.floor(now() / BEAT_MS) % 2 === 1;
  if (changed('glanceBeat', `${beat}`)) for (const { box } of seen()) box.classList.toggle('beat', beat);
}

export function updateGlance(state: GameState): void {
  const shown = state.tut.done && !inCut();
  const activity = game().activity();
  const { progress } = activity;
  const done = progress > 0 && progress < 1 ? Math.floor(progress * 20 + 1e-6) * 5 : 0;
  const mood = activity.id === 'sleep' ? '😴' : face(state.robot.mood);
  const train = trainGlance(state, activity.id);
  const weather = curWx();
  const warning = weather === 'typhoon' ? 'w-warn' : weather === 'storm' ? 'w-mid' : '';
  swing(train.cls === 'go' || !!warning);
  const sky = wxIcon(weather, shownPhase());
  const today = shown ? game().todayLine(true) : null;
  const told = `${activity.icon}|${activity.label}|${done}|${mood}|${train.icon}${train.cls}${train.key}${train.town}${train.c}`;
  const next = today ? `${today.icon}${today.time}${today.text}` : '';
  if (!changed('glance', `${shown}|${told}|${weather}|${sky}|${next}|${mini}|${QM.lang}`)) return;
  if (!glances.length) glances = [build('glance', false), build('glanceMini', true)].filter((one) => !!one);
  const trainTitle = t(train.key, { town: train.town ? t(`town.${train.town}`) : '', c: train.c ?? '' });
  const share = done ? ` (${percent(done / 100)})` : '';
  for (const one of seen()) {
    one.box.hidden = !shown;
    write(one.activity, activity.icon, labelled(game().robotName(), `${activity.label}${share}`), done ? '' : 'noprog');
    one.fill.style.width = `${done}%`;
    write(one.mood, mood, labelled(t('ui.mood'), moodWord(state.robot.mood)));
    write(one.train, train.icon, trainTitle, `t-${train.cls}`);
    write(one.weather, sky, labelled(t('wx.now'), wxName(weather)), warning);
    one.today.hidden = !today;
    if (!today) continue;
    const { icon, time, text } = today;
    const line = time ? `${time} · ${text}` : text;
    // Without a word of its own the hour would look like the present one.
    write(one.today, labelled(t('v11.next'), `${icon} ${time}`), t('v11.today', { line }));
  }
}
