// For tests of the interface as the player has it: the built page in Chromium, opened anew for each test, which must log neither an error
// nor a warning.
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import { type OpenPage, openPage, servePage } from '../../../tools/page';
import { stage, type Wishes } from '../../../tools/stage';
import type { Namespace } from '../core/qm';

declare const QM: Required<Namespace>;

/** Answers how a test opens its page: brought into the wished state, with no card waiting unless it is a new player's. */
export function inPage(): (window: Parameters<typeof openPage>[1], wishes?: Wishes) => Promise<OpenPage> {
  let server: Awaited<ReturnType<typeof servePage>>;
  let open: OpenPage | undefined;
  beforeAll(async () => {
    server = await servePage();
  });
  afterAll(() => server.close());
  afterEach(async () => {
    await open?.close();
    expect(open?.complaints).toEqual([]);
  });
  return async (window, wishes = { level: 0 }) => {
    open = await openPage(server.url, window);
    await stage(open.page, wishes, 0.3);
    if (!wishes.fresh) await open.page.evaluate(() => QM.Game.state!.pending.splice(0));
    return open;
  };
}
