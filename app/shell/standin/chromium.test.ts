// The browser's profile: made for the game, and mended where an older version of the game made it.
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { makeProfile } from './chromium';

const QUIET = '"partial_view_enabled":false';

it.each([
  ['new', '', expect.stringContaining(`{"download_bubble":{${QUIET}},"browser":`)],
  ['never seen any', '{"zoom":3.0}', `{"download_bubble":{${QUIET}},"zoom":3.0}`],
  ['seen two', '{"download_bubble":{"seen":2},"zoom":3.0}', `{"download_bubble":{${QUIET},"seen":2},"zoom":3.0}`],
  ['mended before', `{"download_bubble":{${QUIET}}}`, `{"download_bubble":{${QUIET}}}`],
  ['empty', '{}', '{}'],
  ['damaged', '{"zoom":3.', expect.stringContaining(`{"download_bubble":{${QUIET}},"browser":`)],
  ['on a full disk', '{"zoom":3.0}', '{"zoom":3.0}', true],
])('keeps news of downloads off the strip, and all else in the profile as it was: %s', (_, before, after, full?) => {
  const profile = mkdtempSync(join(tmpdir(), 'profile-'));
  onTestFinished(() => rmSync(profile, { recursive: true }));
  const path = join(profile, 'Default', 'Preferences');
  mkdirSync(join(profile, 'Default'));
  if (before) writeFileSync(path, before);
  // Nothing can be written there.
  if (full) mkdirSync(`${path}.tmp`);
  makeProfile(profile);
  expect(readFileSync(path, 'utf8')).toEqual(after);
});
