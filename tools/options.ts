// The words behind a tool's name on the command line. A mistyped one ends the tool and is named, without a stack trace.
import { parseArgs } from 'node:util';

export const readOptions: typeof parseArgs = (config) => {
  try {
    return parseArgs(config);
  } catch (error) {
    console.error(`${(error as Error).message.split('. ')[0]}. The tool's file in tools/ says its options at the top.`);
    process.exit(1);
  }
};
