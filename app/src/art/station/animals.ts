// The station's own animals as small still frames; their livelier bodies are the actors'. All face right.
import { map } from '../pixels';
import type { Ctx } from '../surface';

/**
 * Letters are case-sensitive, and a dot has no colour in any palette here. O and t occur in the
 * grooming frame alone. The frames share one size, so a low pose has empty rows on top: asleep,
 * the cat leaves rows 0 to 3 blank and still rests on row 9 like the sitting one.
 */
const CAT = { w: '#f6f0e6', s: '#d8cdbd', o: '#e88a3a', O: '#c86e2a', e: '#2a2230', p: '#f09aa0', t: '#f0707e' };
/** 14 × 10 each: sit, sit with the tail up, asleep, stretch, groom, two steps. */
const CAT_FRAMES: readonly (readonly string[])[] = [
  [
    '.......o..w...',
    '.......ow.ww..',
    '.......oooww..',
    '.......oewew..',
    '......owwwpw..',
    '.....oowwww...',
    '....ooowwww...',
    '....ooowwwws..',
    'oo..ooowswws..',
    '.ooooowwswws..',
  ],
  [
    '.o.....o..w...',
    'oo.....ow.ww..',
    'o......oooww..',
    'oo.....oewew..',
    '.oo...owwwpw..',
    '..oo.oowwww...',
    '...oooowwww...',
    '....ooowwwws..',
    '....ooowswws..',
    '....oowwswws..',
  ],
  [
    '..............',
    '..............',
    '..............',
    '..............',
    '........o..w..',
    '...ooo..ow.ww.',
    '.ooooowwooowww',
    'oooowwwwoewwew',
    'owwwwwwwwwwpww',
    '.sswwwwwsswws.',
  ],
  [
    '.o............',
    'oo............',
    'o.............',
    'oooo..........',
    '.ooooow.......',
    '.owooowww.o.w.',
    '.ww.owwwwwowww',
    '.ws..wwwwwewew',
    '.ws...swwwwwpw',
    '.ww....wwwwww.',
  ],
  [
    '..............',
    '.......o..w...',
    '.......ow.ww..',
    '.......oooww..',
    '......oOOwew..',
    '.....oowwwpww.',
    '....ooowwwtws.',
    '....ooowwwws..',
    'oo..ooowswws..',
    '.ooooowwswws..',
  ],
  [
    'o.........o.w.',
    'o.........owww',
    'oo........oooe',
    '.o.ooowwwwwwwp',
    '..oooowwoowww.',
    '..ooowwwoowws.',
    '..owwwwwwwws..',
    '..ws.ww..wws..',
    '.ws...ww.w.ws.',
    '.w.....w.w..w.',
  ],
  [
    '.o........o.w.',
    'oo........owww',
    'o.........oooe',
    'o..ooowwwwwwwp',
    '.ooooowwoowww.',
    '..ooowwwoowws.',
    '..owwwwwwwws..',
    '...wws...ws...',
    '...sws...sw...',
    '...w.w...ww...',
  ],
];

/**
 * The two steps also use a capital E, which is missing from this palette; SHEETS adds it with the
 * colour of e. Painting those frames with DOG alone would leave that letter without a colour.
 */
const DOG = { b: '#d8884a', B: '#b06a34', c: '#f4e4cc', s: '#dcc8aa', e: '#2a2230', r: '#c8343e' };
/** 15 × 11 each: sit, wag, two steps, lie. */
const DOG_FRAMES: readonly (readonly string[])[] = [
  [
    '.......b..b....',
    '.......bbbbb...',
    '.......bbebbc..',
    '.......bbbcccee',
    '......bbcccccc.',
    '.....bbrrrrr...',
    '....bbbbccc....',
    '...bbbbbccc....',
    '.bbbbbbBccc....',
    '.bcbbbbBcbc....',
    '..bbbbccccc....',
  ],
  [
    '.......b..b....',
    '.......bbbbb...',
    '.bb....bbebbc..',
    'bcb....bbbcccee',
    'bb....bbcccccc.',
    '.bb..bbrrrrr...',
    '..bbbbbbccc....',
    '...bbbbbccc....',
    '...bbbbBccc....',
    '...bbbbBcbc....',
    '...bbbccccc....',
  ],
  [
    '..........b.b..',
    '.bb.......bbbb.',
    'bcb.......bbeb.',
    'bb........bbccc',
    '.bbbbbbbbbbcccE',
    '.bbbbbbbbbbccc.',
    '.bbbbbbbbbbc...',
    '.bbbBccccbcc...',
    '.bb.cc...bbc...',
    'bc...cc..b.cc..',
    'c.....c..c..c..',
  ],
  [
    '..........b.b..',
    '.bb.......bbbb.',
    'bcb.......bbeb.',
    'bb........bbccc',
    '.bbbbbbbbbbcccE',
    '.bbbbbbbbbbccc.',
    '.bbbbbbbbbbc...',
    '.bbbBccccbcc...',
    '..bbc....bcc...',
    '..bcc....bbc...',
    '..c.c....cc....',
  ],
  [
    '...............',
    '...............',
    '...............',
    '...............',
    '.........b..b..',
    '.........bbbbb.',
    '..bbbbbbbbbebcc',
    '.bbbbbbbbbbccce',
    'bbcbbbbbbbccccc',
    'bcBbbbbBcccccs.',
    '.bbbccccsccccs.',
  ],
];

/**
 * Serves the far crows as well, whose frames use no w. In both sets the first two frames have
 * feet, f, on the last row, and the two flying ones have none.
 */
const CROW = { k: '#22222c', h: '#3a3a4a', b: '#8a8e96', w: '#ffffff', f: '#6a6e78' };
/** 9 × 8 each: stand, peck, wings up, wings down. */
const CROW_FRAMES: readonly (readonly string[])[] = [
  ['.....kk..', '....kkwkb', '....kkkbb', '..khkkk..', '.khhkkk..', 'kkkkkk...', 'k..f.f...', '...f.f...'],
  ['.........', '.........', '..kkkkk..', '.khhkkkk.', 'kkhkkkwk.', 'k.kkk.kkb', '...f.f.bb', '...f.f...'],
  ['..k......', '..kk.....', '..khk....', '...khk.kk', 'k..khkkwk', 'kkkkkkkkb', '..kkkkk..', '.........'],
  ['.........', '.........', 'k.....kk.', 'kkkkkkkwk', '..khkkkkb', '..khkk...', '.khk.....', '.kk......'],
];

/** 7 × 5 each: one on a wire far off. */
const FAR_CROW_FRAMES: readonly (readonly string[])[] = [
  ['....kk.', '...kkkb', '.khkk..', 'kkkk...', '...f...'],
  ['...kk..', '..bkkk.', '.khkk..', 'kkkk...', '...f...'],
  ['.k.....', '.kk..k.', '..hkkkb', 'kkkkk..', '.......'],
  ['.......', 'k....k.', 'kkkkkkb', '.hkk...', '.kk....'],
];

/**
 * The frames have to keep the crow's order, stand, peck, wings up, wings down, because SHEETS
 * sends both birds to index 3 beyond their last frame.
 */
const SPARROW = { n: '#8a5a3a', d: '#5e3a26', c: '#c8a878', y: '#e8b040', e: '#2a2230' };
/** 6 × 5 each, like the crow's. */
const SPARROW_FRAMES: readonly (readonly string[])[] = [
  ['...nn.', '..nney', '.nncc.', 'dnccc.', '...d..'],
  ['......', '..nn..', '.nnnn.', 'dnccey', '..d.c.'],
  ['.n....', '.nn.n.', '..nnen', 'dnnccy', '...cc.'],
  ['......', 'd..nn.', '.nnney', '.nccc.', '.nn...'],
];

/**
 * Each entry holds the frames, their colours and the index to fall back on. That index must exist
 * among the frames, as nothing checks it before painting: 0 is a sitting cat or dog, 3 a bird with
 * its wings down.
 */
const SHEETS: ReadonlyMap<string, readonly [readonly (readonly string[])[], Record<string, string>, beyond: number]> =
  new Map([
    ['cat', [CAT_FRAMES, CAT, 0]],
    ['dog', [DOG_FRAMES, { ...DOG, E: DOG.e }, 0]],
    ['crows', [CROW_FRAMES, CROW, 3]],
    ['far_crows', [FAR_CROW_FRAMES, CROW, 3]],
    ['sparrows', [SPARROW_FRAMES, SPARROW, 3]],
  ]);

/** Paints a frame of an animal; frames beyond its last sit, or fly on. False when `id` is none. */
export function animal(x: Ctx, id: string, frame: number): boolean {
  // Nothing has been painted when this returns false, so a caller is free to try another painter.
  // As SHEETS is a Map, a name such as 'constructor' is unknown too.
  const sheet = SHEETS.get(id);
  if (!sheet) return false;
  const [frames, colours, beyond] = sheet;
  // The fallback takes over whenever there is no frame at that index: past the end, but also for a
  // negative number or a fraction. The dog has frames 0 to 4, so 5 shows it sitting at 0; the
  // crows have 0 to 3, so 4 stays at 3. A looping animation has to wrap its number before the
  // call, or it freezes on that one frame.
  map(x, frames[frame] ?? frames[beyond], colours);
  return true;
}
