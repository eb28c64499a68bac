// Set up before the tests of each file. The runner reports an error when a worker hasn't listened to it for a minute, and on a busy machine
// several tests without a pause take as long: between two of them the worker listens.
import { afterEach } from 'vitest';

/** Taken before any test puts a clock of its own in its place. */
const next = setImmediate;

afterEach(() => new Promise<void>((done) => void next(done)));
