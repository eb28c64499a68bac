// Who may import whom stands in the table of ARCHITECTURE.md. Types may come from everywhere: they are gone when the page runs.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';

const src = dirname(fileURLToPath(import.meta.url));
const named = (cell: string) => [...cell.matchAll(/`([\w/]+?)\/?`/g)].map(([, name]) => name);

/** Each room with those that it may import. */
const rooms = new Map<string, string[]>();
/** Folders of a room with those beside them that they may not import. */
const apart = new Map<string, string[]>();
for (const line of readFileSync(join(src, '../../ARCHITECTURE.md'), 'utf8').split('\n')) {
  const [, room = '', , may = ''] = line.split('|');
  if (/^ `\w+\/`/.test(room)) for (const name of named(room)) rooms.set(name, named(may));
  if (/^ `\w+\/\w+\/`/.test(room)) apart.set(named(room)[0], named(may.split('without')[1]));
}

const IMPORT = /^(?:import|export) (?!type )(?:([^;']*?) from )?'(\.[^']*)';/gm;
/** `{ type A, type B }` brings nothing in. */
const onlyTypes = (names = '') => /^\{(\s*type [^,}]+,?)+\s*\}$/.test(names);

/** The files, or folders, from which a file takes values. */
function importedBy(file: string): string[] {
  const found = [...readFileSync(join(src, file), 'utf8').matchAll(IMPORT)];
  return found
    .filter(([, names]) => !onlyTypes(names))
    .map(([, , path]) => relative(src, join(src, dirname(file), path)));
}

/** The first folders of a path: the room, or with two its part. */
const folder = (path: string, deep = 1) => path.split(sep).slice(0, deep).join('/');

function mayImport(file: string, other: string): boolean {
  const [from, to] = [folder(file), folder(other)];
  if (from !== to) return !!rooms.get(from)?.includes(to);
  return !apart.get(folder(file, 2))?.includes(folder(other, 2));
}

it('every room imports only what the table of rooms lets it', () => {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter(
    (file) => file.endsWith('.ts') && file.includes(sep) && !/(\.test|testing[\w-]*)\.ts$/.test(file),
  );
  const wrong = files.flatMap((file) =>
    importedBy(file)
      .filter((other) => !mayImport(file, other))
      .map((other) => `${file} imports ${other}`),
  );
  expect([...new Set(files.map((file) => folder(file)))].filter((room) => !rooms.has(room))).toEqual([]);
  expect([...apart.keys()]).toContain('render/strip');
  expect(wrong).toEqual([]);
});
