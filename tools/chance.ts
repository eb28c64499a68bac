// Moments that nobody chose, as a player meets them who looks up now and then: drawn by lot, half of them at home, half on rides and in
// towns. The same seed draws the same ones.
import { mkdirSync } from 'node:fs';
import { rng } from '../app/src/core/chance';
import { TOWNS } from '../app/src/data/towns';
import { openPage } from './page';
import { type Photo, savePhotoSheets } from './photo-sheet';
import { hideInterface, pictureOf, stage, type Wishes } from './stage';

interface Moment {
  /** Its values, as they stand in its file's name. */
  name: string;
  strip: boolean;
  width: number;
  height: number;
  wishes: Wishes;
}

const SEASONS = ['spring', 'summer', 'autumn', 'winter'];
/** Each comes up as often as it stands here. */
const WEATHERS = ['clear', 'clear', 'clear', 'clear', 'cloudy', 'cloudy', 'rain', 'rain', 'heavy_rain', 'storm', 'fog'];
const WINTER = [...WEATHERS.slice(0, 7), 'fog', 'snow', 'snow', 'snow', 'snow'];
const STRIPS = [1280, 1366, 1536, 1920].map((width) => ({ strip: true, width, height: 200 }));
const WINDOWS = [
  { strip: false, width: 506, height: 900 },
  { strip: false, width: 540, height: 960 },
];
/** Hours of play that belong to a rebuilt level of the station, and how many neighbours have moved in by then. */
const PLAYED = [0.2, 1.5, 3, 6, 11, 18, 30];
const NEIGHBOURS = [0, 0, 0, 0, 0, 2, 4];

/** What he does at home by day, as often as he does it. */
const DOING = ['station', 'station', 'rest', 'chores', 'station', 'craft', 'rest', 'fix'];

/** What he rakes comes from his heart. */
const HEARTS = [{}, { kind: 40 }, { brave: 40 }];

/** Runs in the page, as text: the station looks as long lived in as it is rebuilt, a ride is somewhere on its way, and all that moves has
 * had a while to do so, at the same hour: a while of its own each time. Talks are heard out, or trains would wait for their end, and he keeps
 * his comments to himself: talks are over in no time here, and his words would stand in every picture. Nothing is new here: its light would
 * shine without the card that explains it. */
const livedIn = (hours: number, neighbours: number, onTheWay: number) => `
  for (const id of QM.DATA.FIRST) QM.Game.state.ftSeen[id] = 1;
  for (let i = 0; i < ${neighbours}; i++) debug.resident();
  // All the sparks and hearts of these minutes would burst in one picture.
  QM.FX.mute = true;
  Object.assign(QM.Game.state.robot, ${JSON.stringify(HEARTS[Math.round(70 * onTheWay) % HEARTS.length])});
  if (${hours} > 1) debug.rake();
  const daytime = QM.Game.hour() > 6 && QM.Game.hour() < 21;
  if (daytime && QM.Game.R.scene === 'station') debug.act14('${DOING[Math.round(100 * onTheWay) % DOING.length]}');
  debug.act20(${hours});
  delete QM.Game.state.rev21;
  const act = QM.Game.state.act;
  if (act?.id === 'ride') act.t0 -= ${onTheWay} * act.dur;
  const noComment = () => {
    const heard = QM.Game.R.dialog?.entry?.x;
    if (heard) heard.after = null;
  };
  const { gt } = QM.Game.state;
  for (let i = 0; i < ${Math.round(600 + 800 * onTheWay)}; i++) {
    QM.Game.update(0.1);
    QM.Game.state.gt = gt;
    QM.Game.state.pending.length = 0;
    noComment();
    if (i % 100 === 99) QM.Game.sceneDone();
  }
  QM.Game.sceneDone();
  QM.FX.mute = false;
  // Half a second after a talk he says how it was.
  setTimeout(() => {
    QM.Game.R.robot.talk = null;
  }, 900);
  // Nothing is asked of the player: a question darkens the whole picture.
  setInterval(() => {
    QM.Game.state.pending.length = 0;
    if (document.querySelector('#sheetBack.open')) document.querySelector('#sheetClose').click();
  }, 200);
  // A talk that finds no room is over within a frame.
  setInterval(noComment, 5);`;

function draw(count: number, seed: number): Moment[] {
  const next = rng(seed);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)];
  const towns = Object.keys(TOWNS);
  return Array.from({ length: count }, (_, i) => {
    const hour = Math.floor(next() * 240) / 10;
    const season = pick(SEASONS);
    const weather = pick(season === 'winter' ? WINTER : WEATHERS);
    const away = `${pick(['ride', 'ride', 'home', 'town', 'town'])}:${pick(towns)}`;
    const scene = i % 2 ? away : 'station';
    const level = Math.floor(next() * PLAYED.length);
    const size = pick(next() < 0.7 ? STRIPS : WINDOWS);
    const run = livedIn(PLAYED[level], NEIGHBOURS[level], 0.1 + Math.floor(next() * 80) / 100);
    const number = String(i + 1).padStart(3, '0');
    const values = [
      scene.replace(':', '-'),
      `${hour}h`,
      season,
      weather,
      `level${level}`,
      `${size.width}x${size.height}`,
    ];
    return { ...size, name: [number, ...values].join(' '), wishes: { scene, hour, season, weather, level, run } };
  });
}

/** Seconds until the picture has come to rest. */
const SETTLED = 2.5;
const SIDE_BY_SIDE = 3;

/** Each in a game of its own. */
async function take(url: string, seed: number, moment: Moment, folder: string): Promise<Photo> {
  const { name, wishes, ...window } = moment;
  const { page, complaints, close } = await openPage(url, { ...window, seed });
  await hideInterface(page);
  await stage(page, wishes, SETTLED);
  const path = `${folder}/${name.replaceAll(' ', '-').replace(':', '-')}.png`;
  await page.screenshot({ path, ...pictureOf(window.strip, window.width, window.height) });
  await close();
  for (const line of complaints) console.log(name, line);
  return { name, path, ...window };
}

/** With weathers named, only the moments in these are taken. */
export async function takeChanceMoments(
  url: string,
  count: number,
  seed: number,
  folder: string,
  weathers?: string,
): Promise<void> {
  mkdirSync(folder, { recursive: true });
  const left = draw(count, seed).filter(
    ({ wishes }) => !weathers || weathers.split(',').includes(wishes.weather ?? ''),
  );
  const photos: Photo[] = [];
  const takeOn = async () => {
    for (let moment = left.shift(); moment; moment = left.shift()) photos.push(await take(url, seed, moment, folder));
  };
  await Promise.all(Array.from({ length: SIDE_BY_SIDE }, takeOn));
  photos.sort((a, b) => (a.name < b.name ? -1 : 1));
  const { page, close } = await openPage(url, { width: 100, height: 100, strip: true });
  for (const path of await savePhotoSheets(page, photos, folder)) console.log(path);
  await close();
}
