import { spawn } from 'node:child_process';
import {
  chmodSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { saveFiles } from './save-file';

let folder = '';
const at = (name: string) => join(folder, name);
const textIn = (name: string) => readFileSync(at(name), 'utf8');

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'save-'));
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true, force: true });
});

describe('the save file', () => {
  it('keeps states about ten minutes apart, not the last three saves', () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-01T08:00:00Z') });
    const saves = saveFiles(folder);
    for (let second = 0; second <= 3600; second += 30) {
      vi.setSystemTime(new Date('2026-03-01T08:00:00Z').getTime() + second * 1000);
      expect(saves.write(JSON.stringify({ second }))).toBe(true);
      if (second === 0) expect(readdirSync(folder)).toEqual(['save.json']);
    }
    const kept = ['save.json', 'save.json.bak1', 'save.json.bak2', 'save.json.bak3'].map(
      (name) => JSON.parse(textIn(name)).second,
    );
    expect(kept).toEqual([3600, 3150, 2520, 1890]);
  });

  it('reads the newest copy that is whole, and a reset marker as it stands', () => {
    const saves = saveFiles(folder);
    expect(saves.read()).toBeNull();
    writeFileSync(at('save.json'), '{"half":');
    writeFileSync(at('save.json.bak2'), '{"old":1}');
    expect(saves.read()).toBe('{"old":1}');
    saves.write('{"reset":1,"savedAt":5}');
    expect([saves.read(), saves.read(1)]).toEqual(['{"reset":1,"savedAt":5}', '{"old":1}']);
  });

  it('says so when it could not write, and a copy that fails does not keep the game from being saved', () => {
    const saves = saveFiles(folder);
    saves.write('{"n":1}');
    mkdirSync(at('save.json.bak1.tmp'));
    writeFileSync(at('save.json.bak2'), 'old');
    expect(saves.write('{"n":2}')).toBe(true);
    expect([saves.read(), textIn('save.json.bak2')]).toEqual(['{"n":2}', 'old']);
    mkdirSync(at('save.json.tmp'));
    expect(saves.write('{"n":3}')).toBe(false);
    expect(saves.read()).toBe('{"n":2}');
  });

  it.runIf(existsSync('/dev/full'))('answers false on a full disk', () => {
    const saves = saveFiles(folder);
    saves.write('{"n":1}');
    symlinkSync('/dev/full', at('save.json.tmp'));
    expect([saves.write('{"n":2}'), saves.read()]).toEqual([false, '{"n":1}']);
  });

  it.skipIf(process.platform === 'win32')('answers false in a folder that may only be read', () => {
    const saves = saveFiles(folder);
    saves.write('{"n":1}');
    chmodSync(folder, 0o555);
    const root = process.getuid?.() === 0;
    // Root may write anywhere, so the test gives that right away for a moment.
    if (root) process.seteuid?.(65534);
    const answers = [saves.write('{"n":2}'), saves.writeBackup('{"n":2}'), saves.read()];
    if (root) process.seteuid?.(0);
    chmodSync(folder, 0o755);
    expect(answers).toEqual([false, false, '{"n":1}']);
  });

  it('keeps the five newest backups and leaves other files alone', () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-01T08:00:00.007Z') });
    const saves = saveFiles(folder);
    expect(saves.readBackup()).toBeNull();
    for (let i = 0; i < 7; i++) {
      expect(saves.writeBackup(`{"n":${i}}`)).toBe(true);
      if (i === 0) writeFileSync(at('backups/notes.txt'), '');
      vi.advanceTimersByTime(1000);
    }
    const names = readdirSync(at('backups')).sort();
    expect(names).toHaveLength(6);
    expect(names.slice(0, 2)).toEqual(['notes.txt', 'save-2026-03-01T08-00-02-007Z.json']);
    expect(saves.readBackup()).toBe('{"n":6}');
    vi.setSystemTime(new Date('2001-01-01T00:00:00Z'));
    saves.writeBackup('{"clock":"set back"}');
    expect(saves.readBackup()).toBe('{"clock":"set back"}');
    saves.writeBackup('{"half a bac');
    expect(saves.readBackup()).toBe('{"clock":"set back"}');
  });

  it('leaves a good save whenever the program is killed', async () => {
    const source = `
      import { saveFiles } from ${JSON.stringify(pathToFileURL(join(import.meta.dirname, 'save-file.ts')).href)};
      const saves = saveFiles(process.argv[1]);
      for (let n = 1; ; n++) {
        saves.write(JSON.stringify({ n, filling: 'x'.repeat(200000) }));
        process.stdout.write(n + '\\n');
      }`;
    const killOnce = async (run: number) => {
      const home = at(`run${run}`);
      mkdirSync(home);
      const writer = spawn(process.execPath, ['--import', 'tsx', '--input-type=module', '-e', source, home]);
      let told = '';
      let trouble = '';
      writer.stderr.on('data', (data) => {
        trouble += data;
      });
      await new Promise<void>((resolve) => {
        writer.on('close', () => resolve());
        writer.stdout.on('data', (data) => {
          if (!told) setTimeout(() => writer.kill('SIGKILL'), (run * 37) % 100);
          told += data;
        });
      });
      expect(trouble).toBe('');
      const acknowledged = Number(told.trim().split('\n').at(-1));
      expect(JSON.parse(saveFiles(home).read() ?? 'null').n).toBeGreaterThanOrEqual(acknowledged);
    };
    await Promise.all(Array.from({ length: 8 }, (_, run) => killOnce(run)));
  });
});
