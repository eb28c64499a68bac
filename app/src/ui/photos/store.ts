// Where the pictures of the album are kept: small JPEGs in one entry of the local store, beside the save. The save itself holds
// only what a photo is of, from which the renderer can draw it again.
import { CONFIG } from '../../core/config';
import { game } from '../kit/game';

const QUALITY = 0.82;
const ATTEMPTS = 20;
const KEY = `${CONFIG.SAVE_KEY}.photos`;
/** Whose photos these are: every game counts its own from 1. */
const GAME = 'game';

type Pictures = Map<string, string>;
const gameId = () => String(game().state?.created ?? '');

export function phLoad(): Pictures {
  try {
    const all: unknown = JSON.parse(localStorage.getItem(KEY) ?? '{}');
    const rows = Object.entries(all ?? {}).filter((row): row is [string, string] => typeof row[1] === 'string');
    const pictures = new Map(rows);
    const owner = pictures.get(GAME);
    return owner === undefined || owner === gameId() ? pictures : new Map();
  } catch {
    return new Map();
  }
}

function write(pictures: Pictures): boolean {
  try {
    localStorage.setItem(KEY, JSON.stringify(Object.fromEntries(pictures)));
    return true;
  } catch {
    return false;
  }
}

/** Keeps a picture, and drops those of photos that left the album; when the store is full, the oldest ones too. */
export function phStore(id: number, canvas: HTMLCanvasElement): void {
  let jpeg = '';
  try {
    jpeg = canvas.toDataURL('image/jpeg', QUALITY);
  } catch {
    return;
  }
  const album = new Set((game().state?.photos ?? []).map((photo) => String(photo.id)));
  const pictures = new Map([...phLoad()].filter(([key]) => album.has(key)));
  const own = String(id);
  pictures.set(GAME, gameId()).set(own, jpeg);
  for (let i = 0; i < ATTEMPTS && !write(pictures); i++) {
    const others = [...pictures.keys()].filter((key) => key !== own && key !== GAME).map(Number);
    if (!others.length) return;
    pictures.delete(String(Math.min(...others)));
  }
}

export function phDrop(id: number): void {
  const pictures = phLoad();
  if (pictures.delete(String(id))) write(pictures);
}
