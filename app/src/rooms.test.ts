// Who may import whom stands in the table of ARCHITECTURE.md. Types may come from everywhere: they are gone when the page runs.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, it } from 'vitest';

const src = dirname(fileURLToPath(import.meta.url));
const named = (cell: string) => [...cell.matchAll(/`(\w+)\/?`/g)].map(([, name]) => name);

/** Each room with those that it may import. */
const rooms = new Map<string, string[]>();
for (const line of readFileSync(join(src, '../../ARCHITECTURE.md'), 'utf8').split('\n')) {
  const [, room = '', , may = ''] = line.split('|');
  if (/^ `\w+\/`/.test(room)) for (const name of named(room)) rooms.set(name, named(may));
}

const IMPORT = /^(?:import|export) (?!type )(?:([^;']*?) from )?'(\.[^']*)';/gm;
/** `{ type A, type B }` brings nothing in. */
const onlyTypes = (names = '') => /^\{(\s*type [^,}]+,?)+\s*\}$/.test(names);

/** The rooms beside its own from which a file takes values. */
function importedBy(file: string): string[] {
  const found = [...readFileSync(join(src, file), 'utf8').matchAll(IMPORT)];
  return found
    .filter(([, names]) => !onlyTypes(names))
    .map(([, , path]) => relative(src, join(src, dirname(file), path)).split(sep)[0]);
}

it('every room imports only what the table of rooms lets it', () => {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).filter(
    (file) => file.endsWith('.ts') && file.includes(sep) && !/(\.test|testing[\w-]*)\.ts$/.test(file),
  );
  const wrong = files.flatMap((file) => {
    const room = file.split(sep)[0];
    const may = rooms.get(room) ?? [];
    return importedBy(file)
      .filter((other) => other !== room && !may.includes(other))
      .map((other) => `${file} imports ${other}/`);
  });
  expect([...new Set(files.map((file) => file.split(sep)[0]))].filter((room) => !rooms.has(room))).toEqual([]);
  expect(wrong).toEqual([]);
});
