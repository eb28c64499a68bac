// One running game for each player's folder. The first start listens there; a later one only calls it. The same way leads
// to the tray's menu, which has no icon here: "menu" lists it, "menu LABEL" or "menu LABEL/LABEL" chooses an item.
import { mkdirSync, rmSync } from 'node:fs';
import { connect, createServer, type Socket } from 'node:net';
import { join } from 'node:path';
import type { MenuItem } from '../host';

interface Owner {
  secondStart(): void;
  menu(): MenuItem[];
}

function choose(items: MenuItem[], [label, ...rest]: string[]): void {
  const item = items.find((candidate) => candidate.label === label);
  if (!item || item.enabled === false) return;
  if (rest.length) choose(item.submenu ?? [], rest);
  else item.click?.({ checked: item.type === 'radio' || !item.checked });
}

function answer(line: string, owner: Owner): string {
  const [, , labels] = /^menu( (.*))?$/.exec(line) ?? [];
  if (!line.startsWith('menu')) owner.secondStart();
  else if (labels) choose(owner.menu(), labels.split('/'));
  return JSON.stringify(owner.menu());
}

const reach = (path: string) =>
  new Promise<Socket | null>((resolve) => {
    const socket = connect(path, () => resolve(socket));
    socket.on('error', () => resolve(null));
  });

const listen = (path: string, owner: Owner) =>
  new Promise<void>((resolve) => {
    const server = createServer((socket) => {
      let line = '';
      socket.on('error', () => {});
      socket.on('data', (data) => {
        line += data;
        if (line.endsWith('\n')) socket.end(`${answer(line.trim(), owner)}\n`);
      });
    });
    server.on('error', () => resolve()); // a folder that can't hold it: only second starts go unnoticed
    server.listen(path, resolve).unref();
  });

/** Of two starts at the same moment one looks and listens first. A turn lasts milliseconds: one of two seconds was killed in it. */
async function takeTurn(turn: string): Promise<void> {
  for (let tries = 0; tries < 40; tries++) {
    try {
      return mkdirSync(turn);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') return;
    }
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

export async function claimInstance(folder: string, owner: Owner): Promise<{ held: boolean }> {
  const path = join(folder, 'instance');
  const turn = `${path}.turn`;
  await takeTurn(turn);
  const running = await reach(path);
  if (!running) {
    // Left behind by a game that was killed.
    rmSync(path, { force: true });
    await listen(path, owner);
  }
  rmSync(turn, { recursive: true, force: true });
  if (!running) return { held: true };
  running.end('show\n');
  await new Promise((resolve) => running.on('close', resolve).resume());
  return { held: false };
}
