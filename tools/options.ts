// The words behind a tool's name on the command line. A mistyped option or value ends the tool and is named, without a stack trace.
import { type ParseArgsConfig, parseArgs } from 'node:util';

/** What a value may be, and how that is said. */
interface Takes {
  fits(value: string): unknown;
  named: string;
}
export const like = (pattern: RegExp, named: string): Takes => ({ fits: (value) => pattern.test(value), named });

export const COUNT = like(/^[1-9]\d*$/, 'a whole number from 1 on');
export const NUMBER = like(/^\d+(\.\d+)?$/, 'a number');
export const SIZE = like(/^\d+x\d+$/, 'a size like 1280x200');
export const oneOf = (names: readonly string[]): Takes => ({
  fits: (value) => names.includes(value),
  named: names.join(', '),
});
/** Several of them, with commas or what else is between. */
export const listOf = ({ fits, named }: Takes, between = ','): Takes => ({
  fits: (value) => value.split(between).every(fits),
  named,
});

/** As Node's own reader; an option may say what it `takes`. */
export const readOptions: typeof parseArgs = (config) => {
  try {
    const read = parseArgs(config);
    for (const [name, option] of Object.entries((config as ParseArgsConfig).options ?? {})) {
      const { takes } = option as { takes?: Takes };
      for (const value of [(read.values as Record<string, string | string[]>)[name] ?? []].flat())
        if (takes && !takes.fits(value))
          throw new Error(`'${value}' is nothing for --${name}, which takes ${takes.named}`);
    }
    return read;
  } catch (error) {
    console.error(
      `${(error as Error).message.split(/\.\s/)[0]}. The tool's file in tools/ says its options at the top.`,
    );
    process.exit(1);
  }
};
