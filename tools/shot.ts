// A picture of the real page in a wished state. Prints what the page complained about.
//   npm run shot -- [--strip 1280x200 | --tall 540x960] [--hour 18.5] [--season autumn] [--weather rain] [--level 3]
//                   [--scene station|ride:hakone|home:hakone|town:kyoto|film:12.5|visit|night] [--lang ja] [--fresh] [--wait 1.5] [--run "debug.…"]
//                   [--car passenger+lounge] [--zoom 1] [--bare] OUT.png
//   npm run shot -- --chance 20 [--seed 7] FOLDER     so many moments drawn by lot, without interface, and sheets of them all;
//                                                     with --weather rain,fog only those of them in these weathers
//   npm run shot -- --stretch 60 [--every 66] [--part robot | --part 400,0,320,200] [--keep 50] [--then "10:debug.weather('rain')"] … FOLDER
//                                                     so many pictures of the wished state, so many milliseconds of the page's own time
//                                                     apart, on sheets in order; names those in which something leaps. Of a long one every
//                                                     50th is kept, and what surrounds a leap. `--then` runs its text before that picture
// Several scenes, hours, seasons, weathers or trains joined by commas make one picture each, named by their values. `--bare` leaves the
// interface out.

import type { Page } from 'playwright-core';
import { CARS } from '../app/src/data/cars';
import { TOWNS } from '../app/src/data/towns';
import { WEATHER } from '../app/src/data/weather';
import { LANGS } from '../app/src/text/lookup';
import { takeChanceMoments } from './chance';
import { COUNT, like, listOf, NUMBER, oneOf, readOptions, SIZE } from './options';
import { openPage, servePage } from './page';
import { hideInterface, pictureOf, runText, stage } from './stage';
import { pass, takeStretch } from './stretch';

const towns = Object.keys(TOWNS);
const SCENE = like(
  new RegExp(`^(station|fields|visit|night(:\\w+)?|film:[\\d.]+|(ride|home|town):(${towns.join('|')}))$`),
  `station, fields, visit, night, film:12.5, or ride:, home: or town: and one of ${towns.join(', ')}`,
);
const { values, positionals } = readOptions({
  allowPositionals: true,
  options: {
    strip: { type: 'string', takes: SIZE },
    tall: { type: 'string', takes: SIZE },
    hour: { type: 'string', takes: listOf(NUMBER) },
    season: { type: 'string', takes: listOf(oneOf(['spring', 'rainy', 'summer', 'autumn', 'winter'])) },
    weather: { type: 'string', takes: listOf(oneOf(Object.keys(WEATHER.WX))) },
    level: { type: 'string', takes: NUMBER },
    scene: { type: 'string', takes: listOf(SCENE) },
    lang: { type: 'string', takes: oneOf(LANGS.map(({ id }) => id)) },
    fresh: { type: 'boolean' },
    wait: { type: 'string', takes: NUMBER, default: '1.5' },
    run: { type: 'string' },
    car: { type: 'string', takes: listOf(listOf(oneOf(Object.keys(CARS)), '+')) },
    zoom: { type: 'string', takes: NUMBER },
    bare: { type: 'boolean' },
    chance: { type: 'string', takes: COUNT },
    seed: { type: 'string', takes: COUNT, default: '1' },
    stretch: { type: 'string', takes: COUNT },
    every: { type: 'string', takes: COUNT, default: '66' },
    part: { type: 'string', takes: like(/^(robot|\d+,\d+,\d+,\d+)$/, 'robot, or x,y,width,height') },
    keep: { type: 'string', takes: COUNT, default: '1' },
    // biome-ignore lint/suspicious/noThenProperty: an option's name
    then: { type: 'string', takes: like(/^\d+:/, 'the number of a picture, a colon, and what runs'), multiple: true },
  },
});
const out = positionals[0] ?? 'shot.png';
const [width, height] = (values.tall ?? values.strip ?? '1280x200').split('x').map(Number);
const each = (list?: string): (string | undefined)[] => (list ? list.split(',') : [undefined]);
const server = await servePage();

/** What `--then` wishes before the picture of this number. */
async function change(number: number, page: Page): Promise<void> {
  for (const wish of values.then ?? []) {
    const [, at, run] = /^(\d+):(.*)$/s.exec(wish) ?? [];
    if (Number(at) === number) await page.evaluate(runText, run);
  }
}

async function takeWished(): Promise<void> {
  const moving = values.stretch !== undefined;
  const still = moving ? { still: true, seed: Number(values.seed) } : {};
  const open = await openPage(server.url, { width, height, strip: !values.tall, ...still });
  const { page, complaints, close } = open;
  if (values.bare) await hideInterface(page);
  const many = [values.scene, values.hour, values.season, values.weather, values.car].some((v) => v?.includes(','));
  for (const scene of each(values.scene)) {
    for (const season of each(values.season)) {
      for (const weather of each(values.weather)) {
        for (const [hour, car] of each(values.hour).flatMap((h) => each(values.car).map((c) => [h, c]))) {
          const { lang, fresh, run } = values;
          const [level, zoom] = [values.level, values.zoom].map((v) => (v === undefined ? undefined : Number(v)));
          const wishes = { season, weather, scene, car, lang, fresh, run, level, zoom };
          await stage(
            page,
            { ...wishes, hour: hour === undefined ? undefined : Number(hour) },
            Number(values.wait),
            moving ? (ms) => pass(page, ms) : undefined,
          );
          const named = [scene?.replace(':', '-'), season, weather, hour, car].filter(Boolean).join('-');
          if (moving) {
            const [count, every, keep] = [values.stretch, values.every, values.keep].map(Number);
            const { part } = values;
            await takeStretch(open, { count, every, keep, part, before: change }, many ? `${out}/${named}` : out);
            continue;
          }
          const name = many ? out.replace(/(\.png)?$/, `-${named}.png`) : out;
          await page.screenshot({ path: name, ...(values.bare && pictureOf(!values.tall, width, height)) });
          console.log(name);
        }
      }
    }
  }
  for (const line of complaints) console.log(line);
  await close();
}

if (values.chance) await takeChanceMoments(server.url, Number(values.chance), Number(values.seed), out, values.weather);
else await takeWished();
await server.close();
