// One running game for each player's folder. The first start listens there; a later one only calls it. The same way leads
// to the tray's menu, which has no icon here: "menu" lists it, "menu LABEL" or "menu LABEL/LABEL" chooses an item.
import { rmSync } from 'node:fs';
import { connect, createServer, type Server, type Socket } from 'node:net';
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

/** Answers whether the address was free. One that can't be had at all only lets second starts go unnoticed. */
const listens = (server: Server, address: string) =>
  new Promise<boolean>((resolve) => {
    server.once('error', ({ code }: NodeJS.ErrnoException) => resolve(code !== 'EADDRINUSE'));
    server.listen(address, () => resolve(true)).unref();
  });

const reach = (path: string) =>
  new Promise<Socket | null>((resolve) => {
    const socket = connect(path, () => resolve(socket));
    socket.on('error', () => resolve(null));
  });

export async function claimInstance(folder: string, owner: Owner): Promise<{ held: boolean }> {
  const path = join(folder, 'instance');
  let running = await reach(path);
  // Of two starts at the same moment one gets this name, which Linux takes back by itself; the other waits until it is heard.
  for (let tries = 0; !running && tries < 100 && !(await listens(createServer(), `\0${path}`)); tries++) {
    await new Promise((resolve) => setTimeout(resolve, 50));
    running = await reach(path);
  }
  if (running) {
    running.end('show\n');
    await new Promise((resolve) => running.on('close', resolve).resume());
    return { held: false };
  }
  // Left behind by a game that was killed.
  rmSync(path, { force: true });
  const server = createServer((socket) => {
    let line = '';
    socket.on('error', () => {});
    socket.on('data', (data) => {
      line += data;
      if (line.endsWith('\n')) socket.end(`${answer(line.trim(), owner)}\n`);
    });
  });
  await listens(server, path);
  return { held: true };
}
