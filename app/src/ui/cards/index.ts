// The cards that register themselves: importing this file is enough.
import './first-time';
import './pending-tick';
import './strip-talk';
import './trip-result';
