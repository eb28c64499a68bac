import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { claimInstance } from './instance';

it('lets one of two starts at the same moment play, and tells it of the other, also after a game was killed', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'instance-'));
  writeFileSync(join(folder, 'instance'), '');
  let called = 0;
  const start = () => claimInstance(folder, { secondStart: () => called++, menu: () => [] });
  const claims = await Promise.all([start(), start()]);
  expect(claims.filter(({ held }) => held)).toHaveLength(1);
  expect(called).toBe(1);
  rmSync(folder, { recursive: true });
});
