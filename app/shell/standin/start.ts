// Starts the shell on an installed Chromium: first what Electron would have ready, then the shell's own first line.
import { prepare } from './electron';

prepare()
  .then(() => import('../main'))
  .catch((error) => {
    console.error(`The window could not be opened: ${error.message}`);
    process.exit(1);
  });
