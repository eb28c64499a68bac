// Damaged games: on loading, whatever has the wrong shape is replaced by its fresh value, by one rule for all saved records. What a
// new game doesn't hold begins empty, and so does what an entry of a list or a map lacks; an entry that can't be told any more is left
// out. Unknown fields stay as they are, and a sound game comes through unchanged.
import { isRecord } from '../is-record';
import type { Shape } from '../records/shapes';

type Fields = Record<string, unknown>;

const PLAIN = {
  number: ['number'],
  text: ['string'],
  flag: ['boolean', 'number'],
  scalar: ['number', 'string', 'boolean'],
};

/** Taken for an id, it would lead into what all records share. */
const FORBIDDEN = '__proto__';

const fits = (value: unknown, { kind }: Shape) =>
  kind in PLAIN && PLAIN[kind as keyof typeof PLAIN].includes(typeof value) && value !== FORBIDDEN;

/** Its value in a new game, or an empty one; undefined where there is neither, as for a text. */
function standIn(shape: Shape, fresh: unknown): unknown {
  if (fresh !== undefined || shape.opt) return fresh;
  if (shape.nil) return null;
  if (shape.kind === 'record' && !shape.whole) {
    const parts = Object.entries(shape.fields).filter(([, part]) => !part.opt);
    const record = Object.fromEntries(parts.map(([name, part]) => [name, standIn(part, undefined)]));
    return Object.values(record).includes(undefined) ? undefined : record;
  }
  const empty: Partial<Record<Shape['kind'], unknown>> = { number: 0, flag: false, list: [], map: {} };
  return empty[shape.kind];
}

class Mender {
  /** How many values were damaged. */
  found = 0;

  private replace(shape: Shape, fresh: unknown): unknown {
    this.found++;
    return standIn(shape, fresh);
  }

  private list(entries: unknown[], of: Shape): void {
    let kept = 0;
    for (const entry of entries) {
      const sound = this.value(entry, of, undefined, true);
      if (sound !== undefined) entries[kept++] = sound;
    }
    entries.length = kept;
  }

  private map(entries: Fields, of: Shape, fresh: unknown): void {
    for (const [id, entry] of Object.entries(entries)) {
      const sound = this.value(entry, of, isRecord(fresh) ? fresh[id] : undefined, true);
      if (sound === undefined) delete entries[id];
      else entries[id] = sound;
    }
  }

  /** False when a field that it can't do without is lost. */
  private record(record: Fields, fields: Record<string, Shape>, fresh: unknown): boolean {
    for (const [name, shape] of Object.entries(fields)) {
      if (record[name] === undefined) {
        // What a new game has is completed from there.
        const empty = isRecord(fresh) ? undefined : standIn(shape, undefined);
        if (empty !== undefined) record[name] = empty;
        continue;
      }
      const sound = this.value(record[name], shape, isRecord(fresh) ? fresh[name] : undefined);
      if (sound !== undefined) record[name] = sound;
      else if (shape.opt || fresh !== undefined) delete record[name];
      else return false;
    }
    return true;
  }

  /** The value, mended inside, or what takes its place. Undefined: nothing does. */
  value(value: unknown, shape: Shape, fresh: unknown, entry = false): unknown {
    if (shape.kind === 'any' || (value === null && shape.nil)) return value;
    const before = this.found;
    if (shape.kind === 'list' && Array.isArray(value)) this.list(value, shape.of);
    else if (shape.kind === 'map' && isRecord(value)) this.map(value, shape.of, fresh);
    else if (shape.kind === 'record' && isRecord(value)) {
      const usable = this.record(value, shape.fields, fresh);
      if (!usable || (shape.whole && this.found > before)) return this.replace(shape, fresh);
    } else if (!fits(value, shape)) {
      // Entries are counted by their places where each is a list of its own.
      const stays = !entry || shape.kind === 'list';
      this.found++;
      return stays ? standIn(shape, fresh) : fresh;
    }
    return value;
  }
}

/** Mends the game in place, and tells how many damaged values it held. */
export function mend(game: object, shapes: Record<string, Shape>, fresh: object): number {
  const mender = new Mender();
  mender.value(game, { kind: 'record', fields: shapes }, fresh);
  return mender.found;
}
