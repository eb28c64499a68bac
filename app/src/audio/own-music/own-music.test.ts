// The player's own music beside the radio, with a folder, files and a loudspeaker that the test plays itself.
import { beforeEach, expect, it, vi } from 'vitest';
import { FakeContext } from '../fake-context';
import { Bag } from './bag';

const folder = { path: '', files: [] as string[] };
const bridge = {
  list: async () => folder.files,
  url: (name: string) => `own:${name}`,
  folder: () => folder.path,
  pickFolder: async () => ({ folder: folder.path, files: folder.files, canceled: !folder.path }),
  clear: async () => {
    // The object is changed in place, because the bridge's other functions read this same one at
    // each call.
    Object.assign(folder, { path: '', files: [] });
    return true;
  },
  open() {},
};

/** Plays whatever doesn't have "broken" in its name. */
class Loudspeaker extends EventTarget {
  static last: Loudspeaker;
  played: string[] = [];
  paused = true;
  currentTime = 0;
  duration = 100;
  #source = '';
  constructor() {
    super();
    Loudspeaker.last = this;
  }
  set src(address: string) {
    // Cuts off the "own:" that url() put in front, so that played holds bare file names.
    this.#source = address.slice(4);
    // The answer waits for a microtask, as a real element's would come later. Sent at once, an
    // error would start the next file while play() is still busy with this one.
    queueMicrotask(() => this.dispatchEvent(new Event(this.#source.includes('broken') ? 'error' : 'playing')));
    this.played.push(this.#source);
  }
  async play() {
    this.paused = false;
  }
  pause() {
    this.paused = true;
  }
  end() {
    this.dispatchEvent(new Event('ended'));
  }
}

const stored = new Map<string, string>();
vi.stubGlobal('localStorage', {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, text: string) => stored.set(key, text),
});
vi.stubGlobal('document', Object.assign(new EventTarget(), { hidden: false }));
vi.stubGlobal('AudioContext', FakeContext);
vi.stubGlobal('Audio', Loudspeaker);
vi.stubGlobal('QMDesk', { music: bridge });

// Loaded only now, since the player looks for the shell's bridge while its module is being
// evaluated. A static import would run before the stubs above.
await import('..');
const { QM } = await import('../../core/qm');
const radio = QM.Audio!.radio!;
/**
 * A timer fires after the waiting microtasks, so a whole chain of failing files has run by then.
 */
const settled = () => new Promise((done) => setTimeout(done, 5));
const pick = (...files: string[]) => {
  Object.assign(folder, { path: '/music', files });
  return radio.my.pick();
};

beforeEach(async () => {
  await radio.my.clear();
  QM.Audio!.music!('day');
  QM.Audio!.unlock!();
  radio.play('lofi');
});

it('plays every file once a round, and none twice in a row', () => {
  const files = ['a', 'b', 'c'];
  const bag = new Bag();
  const order = Array.from({ length: 300 }, () => bag.draw(files));
  for (let i = 0; i < 300; i += 3) expect(new Set(order.slice(i, i + 3)).size).toBe(3);
  // Looks across the borders of the rounds too, where a fresh shuffle could begin with the name
  // just drawn.
  expect(order.filter((name, i) => name === order[i + 1])).toEqual([]);
  // The 300 draws used up their last round, so the new list counts at once. A single name has to
  // repeat, and an empty list gives undefined.
  expect([bag.draw(['x']), bag.draw(['x']), new Bag().draw([])]).toEqual(['x', 'x', undefined]);
});

it('takes the place of the radio, goes from file to file, and gives it back when the folder is removed', async () => {
  expect(radio.current()).toMatchObject({ station: 'lofi', playing: true });
  expect(await pick('one.two.mp3', 'b.mp3')).toBe(2);
  await settled();
  // This is the loudspeaker's own array, so it also shows the files started later.
  const { played } = Loudspeaker.last;
  const first = played.at(-1)!;
  expect(radio.current()).toMatchObject({ station: 'my', playing: true, file: first, dur: 100 });
  // Only the ending goes: "one.two.mp3" keeps its inner dot.
  expect(radio.current().title).toBe(first.replace('.mp3', ''));
  Loudspeaker.last.end();
  expect(played.at(-1)).not.toBe(first);
  expect(radio.list().at(-1)).toMatchObject({ id: 'my', my: true });
  expect(JSON.parse(stored.get('quenmoor.radio')!)).toMatchObject({ station: 'my', on: true });
  await radio.my.clear();
  expect(radio.current()).toMatchObject({ playing: true });
  expect(radio.current().station).not.toBe('my');
});

it('leaves a folder of broken files to the radio, and never tries one twice', async () => {
  // Nine files pass the limit of four failures twice, so the folder is read again in between and
  // must not bring the broken ones back.
  const files = Array.from({ length: 9 }, (_, i) => `broken${i}.mp3`);
  await pick(...files);
  await settled();
  const tried = Loudspeaker.last.played.filter((name) => name.includes('broken'));
  // A file tried twice would make the sorted list longer than the folder's.
  expect([...tried].sort()).toEqual(files);
  expect(radio.current()).toMatchObject({ playing: true });
  expect(radio.current().station).not.toBe('my');
  // Picking clears the memory of broken files, so broken1.mp3 counts again although it failed
  // before.
  expect(await pick('broken1.mp3', 'good.mp3')).toBe(2);
  await settled();
  expect(radio.current()).toMatchObject({ station: 'my', title: 'good' });
});

it('rests with the sound and goes on with the same file', async () => {
  await pick('a.mp3', 'b.mp3');
  await settled();
  const [context] = FakeContext.made;
  const { file } = radio.current();
  await context.suspend();
  expect(Loudspeaker.last.paused).toBe(true);
  await context.resume();
  // The same file shows that the element was resumed, not given a new draw.
  expect([Loudspeaker.last.paused, radio.current().file]).toEqual([false, file]);
});
