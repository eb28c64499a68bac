import { expect, it, vi } from 'vitest';
import { COUNT, listOf, NUMBER, oneOf, readOptions } from './options';

const options = {
  days: { type: 'string', takes: COUNT, default: '30' },
  hour: { type: 'string', takes: listOf(NUMBER) },
  season: { type: 'string', takes: oneOf(['spring', 'autumn']) },
} as const;

it('reads what fits', () => {
  const args = ['--hour', '6,18.5', '--season=autumn'];
  expect(readOptions({ args, options }).values).toEqual({ days: '30', hour: '6,18.5', season: 'autumn' });
});

it.each([
  [['--dys', '3'], "Unknown option '--dys'"],
  [['--days', 'abc'], "'abc' is nothing for --days, which takes a whole number from 1 on"],
  [['--hour', '6,noon'], "'6,noon' is nothing for --hour, which takes a number"],
  [['--season', 'autum'], "'autum' is nothing for --season, which takes spring, autumn"],
])('ends the tool at %j', (args, says) => {
  const exit = vi.spyOn(process, 'exit').mockImplementation(() => undefined as never);
  const error = vi.spyOn(console, 'error').mockReturnValue();
  readOptions({ args, options });
  expect(exit).toHaveBeenCalledWith(1);
  expect(error.mock.lastCall?.[0]).toContain(`${says}. `);
  vi.restoreAllMocks();
});
